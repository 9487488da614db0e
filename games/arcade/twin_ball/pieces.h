// What a ball meets on the course. Each is a trigger that looks for objects tagged "Player".
#pragma once

#include <string>
#include <vector>

#include "engine/scene/object.h"

namespace vt::twin_ball {

inline constexpr const char* player_tag = "Player";
inline constexpr const char* controller_tag = "GameController";

/// Lets balls of its colour pass; any other dies.
class PR_Block : public Component {
  public:
    int colorIndex = 0;
    void on_started() override;
    void on_trigger_enter(const Contact& contact) override;
};

/// Every ball dies.
class PR_ObstacleBlock : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

/// Completes the level.
class PR_FinishBlock : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

/// Gives the balls another colour, once.
class PR_ColorBall : public Component {
  public:
    std::vector<int> possibleColors;
    void on_trigger_enter(const Contact& contact) override;

  private:
    bool is_touched_ = false;
};

/// What a pickup does: an operation of an object, by its name.
struct PR_TouchFunction {
    std::string functionName = "ChangeScore";
    std::string targetTag = controller_tag;  // "TouchTarget": the ball that touched it
    float functionParameter = 0;
};

/// A pickup. It counts once.
class PR_Item : public Component {
  public:
    std::vector<PR_TouchFunction> touchFunctions;
    void on_trigger_enter(const Contact& contact) override;

  private:
    bool is_picked_up_ = false;
};

/// Puts a pickup where it stands, onto the course.
class PR_ItemSpawner : public Component {
  public:
    void on_started() override;
};

}  // namespace vt::twin_ball
