/*
 * Builds the player's box figure from shared meshes and turns it. Late in the frame the figure
 * eases its feet to the current wall and leans against the sliding value; a separate component
 * spins its object steadily about the z axis.
 */
#include "games/arcade/box_tunnel/figure.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "games/arcade/box_tunnel/camera.h"
#include "games/arcade/box_tunnel/models.h"
#include "games/arcade/box_tunnel/player.h"

namespace vt::box_tunnel {

Object& make_figure(Object& player, const PaintPtr& box, const PaintPtr& edges) {
    // Static, so the meshes are built once and shared by later figures.
    static const MeshPtr inner = box_mesh(), outer = edges_mesh(), eyes = face_mesh();
    Object& figure = Object::make("Figure", player);
    Object& body = Object::make("Body", figure);
    const auto add = [&](const char* name, const MeshPtr& mesh, vec3 place) -> Model& {
        Model& model = Model::make(name, mesh, &body, place);
        model.rim = 0;
        return model;
    };
    add("Box", inner, vec3(0)).paint = box;
    add("Edges", outer, vec3(0)).paint = edges;
    add("Face", eyes, {0, 0.05f, -box_half});
    return figure;
}

void RollsWithWall::on_late_frame() {
    constexpr float seconds = 0.12f, most_lean = 14;
    const float aim = roll_of(zr_ChangerManager::Instance()->Side());
    // The remainder picks the short way round: from 180 to an aim of -90 it gives 90, so the roll
    // heads for 270. roll_ may therefore leave the range of one turn.
    roll_ =
        smooth_damp(roll_, roll_ + std::remainder(aim - roll_, 360.0f), roll_speed_, seconds, Time::step());
    const auto way = static_cast<float>(zr_PlayerController::Instance()->MovementValue());
    lean_ += (-way * most_lean - lean_) * std::min(Time::step() * 12, 1.0f);
    transform().set_local_degrees({0, 0, roll_ + lean_});
}

Sequence zr_AutoRotate::turn() {
    for (;;) {
        co_await end_of_frame();
        const quat turn = from_degrees({0, 0, Time::step() * Speed});
        // Multiplying from the left turns about the world's z axis; normalizing stops rounding
        // errors from piling up.
        transform().set_rotation(glm::normalize(turn * transform().rotation()));
    }
}

}  // namespace vt::box_tunnel
