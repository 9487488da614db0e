// The animal that is called for and the strangers about it: where they are, and what a level lets them do.
#pragma once

#include <vector>

#include "engine/motion/tween.h"
#include "games/panel_hosted/critterton/critterton_bushes.h"
#include "games/panel_hosted/critterton/critterton_journey.h"
#include "games/panel_hosted/critterton/critterton_player.h"
#include "games/panel_hosted/critterton/critterton_rules.h"

namespace vt::critterton {

class Crowd : public Component {
  public:
    Ref<CrittertonPlayer> animal;
    std::vector<Ref<CrittertonPlayer>> strangers;
    Ref<Object> window;
    Ref<Bushes> bushes;
    Field field;

    /// Their side, and the window's.
    float size() const;

    void begin_level(const Task& task, int difficulty);
    /// They leave the view until the next level.
    void end_level();
    /// A new animal of the set is called for: all get their places, among strangers of the same set.
    void come_out(int set, int number);
    /// It has reason to run from the held window.
    void fear_window();
    /// It darts off: who comes late is late.
    bool darting() const { return dart_.running(); }
    /// Whoever in view is nearest to the window, if anybody is.
    const CrittertonPlayer* next_to_window() const;
    /// A stranger in view below the window.
    CrittertonPlayer* stranger_below_window() const;

    void on_frame() override;

  private:
    void RangePosition1();
    void MoveLevel(Ease way = ease::in_out_sine);
    void wander(int stranger, Ease way);
    void choose_strangers(int set, int number);
    void dart();

    Task task_;
    int difficulty_ = 0;
    int breath_ = 0;           // so often it can still run away
    std::vector<vec2> goals_;  // where the animal and each stranger wander to
    Tween dart_;
};

}  // namespace vt::critterton
