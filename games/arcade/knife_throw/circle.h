#pragma once

#include <string>

#include "engine/physics/body2.h"
#include "games/arcade/knife_throw/knife.h"
#include "games/arcade/knife_throw/logs.h"

namespace vt::knife_throw {

/// The log that turns: takes the knives that hit it, and bursts at the last one.
class JabwoodCircle : public Component {
  public:
    Log plan;
    bool isBoss = false;
    float circleScale = 1;  // its full size

    /// Called by a thrown knife that touches it.
    void OnJabwood(JabwoodKnife& knife);

    void on_started() override;

  private:
    void ApplyRotation();
    void SpawnApple(const LevelVariation& level);
    void SpawnKnife(const LevelVariation& level);
    Sequence RelaseAllKnife();

    int hitedKnife = 0;  // so many were thrown into it
    std::size_t currentRoationIndex = 0;
};

/// On the rim of a log; a knife that touches it collects it.
class JabwoodApple : public Component {
  public:
    void fall(int order);
    void on_trigger_enter(const Contact& contact) override;

  private:
    bool hit_ = false;
};

/// A new log, with the picture of that name.
JabwoodCircle& make_log(Object& parent, const Log& plan, const std::string& picture);

/// What falls out of a bursting log spins and is thrown up to `aside` to either side.
void let_fall(Body2& body, float aside);

}  // namespace vt::knife_throw
