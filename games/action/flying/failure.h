#pragma once

#include "engine/scene/holds_time.h"
#include "engine/ui/part.h"
#include "games/action/flying/end_fades.h"
#include "games/common/event.h"

namespace vt::flying {

/// Passes the wish for a second try on, and then the answer.
class RevivePermissionProvider : public Component {
  public:
    static inline Event<> OnReviveRequested, OnReviveGranted;

    void RequestRevive() { OnReviveRequested(); }
    void GrantRevive() { OnReviveGranted(); }
};

/// The tank is empty: time slows to a standstill while the fail menu appears.
class LevelFailController : public Component {
  public:
    bool showLevelFailMenu = true;  // else the level begins anew at once
    Ref<Group> levelFailMenu;

    virtual void HandleLevelFailed();
    /// Nothing is left of the failure: the fade, the menu and the standstill end.
    void leave();

    void on_created() override;
    void on_started() override { usual_bloom_.remember(); }
    void on_disabled() override;

  private:
    Sequence fail();

    Ref<HoldsTime> standstill_;
    UsualBloom usual_bloom_;
};

}  // namespace vt::flying
