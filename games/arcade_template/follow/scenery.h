#pragma once

#include "games/arcade_template/follow/environment.h"

/// What the meadow is made of.
namespace vt::follow {

/// A piece of ground whose first cell lies at its origin, with its edges open where the way comes in and
/// leads on.
TK_EnvironmentChunkVisualController& make_ground_piece(Object& container, TurnType turn);

void add_obstacle(Object& piece, Obstacle kind, vec3 place);

/// The marks on the wall below a piece move along or up and down without end.
class SideMarks : public Component {
  public:
    void on_started() override;
    void on_frame() override;
};
inline constexpr int marks_pictures = 3;
inline const vec2 marks_period{0.9f, 0.35f};

}  // namespace vt::follow
