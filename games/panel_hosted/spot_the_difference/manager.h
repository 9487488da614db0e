#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/assets/bundle.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/countdown.h"
#include "games/panel_hosted/spot_the_difference/scenes.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::spot_the_difference {

class FindingFaultManager;

/// The current pair of pictures.
class FindingFaultItem : public Component {
  public:
    Ref<FindingFaultManager> Manager;
    int Index = difference_count;  // to be found
    int id = 0;                    // found

    /// One of the differences was tapped: its marks light up in both pictures.
    void ChooseTrue(const std::vector<Ref<Object>>& marks);
    void ChooseFalse(const PointerEvent& event);
};

/// What a pair shows, with its pictures: they go when the pair does.
struct Pair {
    int number = 0;
    Scene scene;
    std::shared_ptr<Bundle> pictures;

    std::shared_ptr<const Picture> picture(const std::string& name) const {
        return pictures ? pictures->load<Picture>(name) : nullptr;
    }
};

/// Runs the game.
class FindingFaultManager : public Component {
  public:
    /// Makes a pair below a parent.
    std::function<FindingFaultItem&(Object& parent, const Pair& pair, FindingFaultManager& manager)>
        make_pair;
    Ref<Object> BG;       // holds the pictures
    Ref<Object> False;    // the cross of a wrong tap
    Ref<Object> success;  // the badge of a solved pair
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_Settlement> settlement;

    void on_started() override;
    void on_frame() override;

    void StartGame();
    void NetLevel();
    /// A tap beside the differences, there on the screen.
    void FalseAnim(vec2 screen);
    void show_left(int differences);
    /// Opens the next pair's pictures, so that they are read while nothing else is to do and it appears
    /// without a halt.
    void prepare_next();
    /// Whether the clock runs, and taps count: not while the host holds the game.
    bool running() const { return IsGame && Time::scale() != 0; }

  private:
    void show_pair();
    void prepare(std::size_t place);
    void GameOver();

    std::vector<int> LevelPrefabs;  // the numbers of the pairs, in this run's order
    Pair next_;
    Ref<FindingFaultItem> Go;
    std::size_t CurIevle = 0;
    Countdown Timer;
    bool IsGame = false;
    bool IDOScale = false;  // the cross shows
};

}  // namespace vt::spot_the_difference
