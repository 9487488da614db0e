/*
 * Keeps one shared instance for each kind of manager: a manager derived from Only puts itself into
 * a static reference when it is created, and other code reaches it through Instance().
 */
#pragma once
// provisional
#include <functional>
#include <vector>

#include "engine/scene/object.h"
#include "engine/storage/preferences.h"

namespace vt::trailkin {
class TK_GameSessionController;
template <class T> struct Only : Component {
    static constexpr int run_order = -5;
    static inline Ref<T> it;
    static T* Instance() { return it.get(); }
    // A later instance takes the place of an earlier one here, so Instance() gives whichever was
    // created last.
    void on_created() override { it = static_cast<T&>(*this); }
};
struct TK_ScoreManager : Only<TK_ScoreManager> { int Score = 0; void AddScore(int n) { Score += n; } };
struct TK_CharacterData { std::function<Object&()> Leader, Follower; };
struct TK_CharacterManager : Only<TK_CharacterManager> {
    std::vector<TK_CharacterData> characters;
    int CurrentCharacterIndex() const { return Preferences::integer("TOVRIC_CURRENT_CHARACTER"); }
};
struct TK_GameManager : Only<TK_GameManager> { float coinFrequency = 0.1f; };
enum class Tone { jump, zippy, call };
void play(Tone tone);
}  // namespace vt::trailkin
