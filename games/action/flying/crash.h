#pragma once

#include "engine/scene/callbacks.h"
#include "engine/sound/sound_source.h"
#include "games/action/flying/end_fades.h"

namespace vt::flying {

/// Puts its object back to where it stood at first, at rest.
class ObjectResetter : public Component {
  public:
    Callbacks<> was_reset;

    void DelayedReset(float seconds);

    void on_started() override;

  private:
    vec3 position_{0};
    quat rotation_{1, 0, 0, 0};
};

/// On the plane: the white lines behind its wing tips.
class AirplaneTrails : public Component {
  public:
    Ref<Object> trailsContainer;

    virtual void ActivateTrails();
    virtual void DeactivateTrails();
    virtual void ClearTrails();
};

/// On the plane: what it runs into.
class CrashController : public Component {
  public:
    float crashImpulse = 10;
    float hitImpulse = 5;
    /// A hit plays the one held in `crash`, a crash the other one.
    std::shared_ptr<const SoundClip> crash, hit;

    void on_contact_enter(const Contact& contact) override;

  private:
    void register_hit();
    void register_crash();
    Sequence disturb_picture();
};

/// On the plane: who leaves all of the level's bounds comes back to the start.
class LevelBroundsTracker : public Component {
  public:
    const char* levelBoundsTag = "";
    std::shared_ptr<const SoundClip> resetSound;

    void on_started() override { usual_bloom_.remember(); }
    void on_trigger_enter(const Contact& contact) override;
    void on_trigger_exit(const Contact& contact) override;

  private:
    void abandon_level();
    Sequence flash();

    int current_sensors_count_ = 0;
    UsualBloom usual_bloom_;
};

}  // namespace vt::flying
