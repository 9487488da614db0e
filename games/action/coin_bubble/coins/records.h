#pragma once

#include <string>
#include <vector>

#include "engine/ui/image.h"
#include "games/action/coin_bubble/common/templates.h"

/// The plain records of the coin-collecting game.
namespace vt::coin_bubble {

/// The ground that is played on: x from `x` to `width`, z from `height`, the near edge, to `y`, the far one.
struct GameArea {
    float x = -6;
    float y = 6;
    float width = 6;
    float height = -2;

    vec3 clamp(vec3 place) const;
    vec3 any_place() const;
};

struct DBXLevel {
    int scoreToNextLevel = 200;
    int enemyLimit = 1;
};

struct DBXSpawn {
    Template spawnObject;
    int spawnChance = 1;
};

/// Asks the controller for something when it begins, and again when its time is over.
struct DBXPowerup {
    std::string startFunction = "SetScoreMultiplier";
    float startParamater = 2;
    float duration = 10;  // while the game runs, the seconds that are left
    std::string endFunction = "SetScoreMultiplier";
    float endParamater = 1;
    Ref<Image> icon;
    float durationMax = 0;
};

/// What a touch does: an operation of the first object with a tag, or of the one that touched.
struct DBXTouchFunction {
    std::string functionName = "ChangeScore";
    std::string targetTag = "GameController";
    float functionParameter = 0;
};
void call_touch_functions(const std::vector<DBXTouchFunction>& functions, const Object& toucher);

}  // namespace vt::coin_bubble
