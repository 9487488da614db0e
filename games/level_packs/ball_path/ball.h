#pragma once

#include <vector>

#include "engine/draw/line.h"

namespace vt::ball_path {

/// The ball: it rolls from tile to tile along the finished track and picks up the stars that lie on it.
class BS_Ball : public Component {
  public:
    static constexpr float movSpeed = 6;  // units a second

    bool move = false;
    Ref<Line> trail;  // lights up in the track behind it

    void AddWaypoint(vec2 position) { waypoints.push_back(position); }
    void ClearWaypoints() { waypoints.clear(); }

    void on_frame() override;

  private:
    void roll();
    void pick_up_stars();
    void arrive();

    std::vector<vec2> waypoints;  // in the world
    std::size_t targetWaypointNum = 0;
    float timer = 0;  // seconds since the goal
};

/// A painted wooden ball; whichever way it moves, it rolls.
class RollingBall : public Drawable {
  public:
    float size = 0.6f;

    void on_started() override { last_ = transform().position(); }
    void on_late_frame() override;
    void draw(Batch& batch, const View& view) override;

  private:
    vec3 last_{0};
    quat turn_{1, 0, 0, 0};
};

/// Lays the ball on the tile where it starts.
BS_Ball& build_ball(Object& tile, float cell);

}  // namespace vt::ball_path
