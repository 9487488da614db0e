// Whack the figures: they look out of holes for a moment. Those with a face want to be hit, things don't.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/physics/collider2.h"
#include "hub/chrome_hosted/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::whack_mole {

/// One difficulty.
struct WhackMoleConfig {
    int Level = 0;            // in the table; the player chooses the map
    int Score = 0;            // at the start
    int PassScore = 0;        // wins
    float RandTimeRange = 0;  // the longest wait before a figure comes
    float ClickWaitTime = 0;  // so long it stays, also after a hit
};

constexpr int figures = 5;
constexpr int targets = 3;  // the first ones; the others are better left alone
constexpr int points = 10;

/// One hole. Its children are the mark of a hit, the hammer and the rays of a golden figure; its own sprite
/// shows the figure.
class WhackMole_Item : public Component {
  public:
    /// The golden one was hit: a hammer strikes the face that looks out here, and whoever waits comes out.
    void rouse();

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_pointer_down(const PointerEvent&) override;

  private:
    enum class Phase { waiting, opening, up, struck, closing };
    /// What a figure does while it is up.
    enum class Manner { stands, ducks, hops, sways };

    void Init();
    void SetOpenColorImage();
    void SetCloseColorImage();
    void sink(float depth);
    void fidget();
    /// Shows a figure, whose name the hole bears meanwhile.
    void show(const std::string& figure);
    void hit();
    void tell(bool target);
    void strike();
    Object& lift_hammer();

    std::string skin_;  // the first part of its figures' names
    Ref<Sprite> sr;
    Ref<Collider2> box;
    Phase phase_ = Phase::waiting;
    Manner manner_ = Manner::stands;
    bool golden_ = false;
    bool early_ = false;  // pressed while the figure was rising
    int Id = 0;           // the figure shown
    float timer = 0;
    float randTime = 0;
    float hammer_height_ = 0;
};

/// Runs the game.
class WhackMole_GameManager : public MonoSingleton<WhackMole_GameManager> {
  public:
    std::vector<Ref<Object>> mapObjList;  // by level

    void on_started() override;
    void on_frame() override;

    /// Begins a run with the player's choices.
    void Init();
    void UpdateScore(bool isAdd);
    /// Faces hit in a row, without a thing between them.
    int row() const { return row_; }
    /// Whether the next face is a golden one: once for every few in a row.
    bool take_golden() { return std::exchange(golden_due_, false); }
    /// Hammers come down on all other faces, and the next ones come at once.
    void hammer_rain(const WhackMole_Item& golden);

    bool IsStartGame() const { return isStartGame; }
    const WhackMoleConfig& config() const { return config_; }
    int skin() const { return whackMole_FGUI->selectIndexs[1]; }

  private:
    Object& map_of(int level) const;
    void OpenLevel(int level);
    int first_burrows() const;
    /// Another burrow opens now and then, on the way to the goal: so a run begins calmly and ends in a rush.
    void dig();

    Ref<FGUIManager> whackMole_FGUI;
    WhackMoleConfig config_;
    std::vector<Ref<Object>> burrows_;  // of the map, in the order in which they open
    int open_ = 0;                      // so many of them are
    int score = 0;
    int gift_ = 0;  // what the run began with, until the first stroke tells
    int row_ = 0;
    bool golden_due_ = false;
    bool isStartGame = false;
    bool hit_ = false;  // by the press of this frame
};

}  // namespace vt::whack_mole
