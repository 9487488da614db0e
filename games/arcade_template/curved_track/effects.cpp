/*
 * Shows a burst of flying pieces, and a beating ring around what ended the run. A Burst makes its
 * models once, in on_created; play resets and shows them, so a new call cuts short a burst still
 * under way. on_frame then moves, shrinks and finally hides them. The ring has no end and is
 * placed anew before the camera in each late frame.
 */
#include "games/arcade_template/curved_track/effects.h"

#include "engine/draw/camera.h"
#include "engine/model/solids.h"
#include "engine/motion/easing.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/curved_track/models.h"
#include "games/common/models.h"

namespace vt::curved_track {
namespace {

using namespace solids;

Solid ring_solid() {
    return (ring(1, 0.26f, 36, 8).coloured(ink) +
            ring(1, 0.15f, 36, 8).at({0, 0.09f, 0}).coloured(Color::white))
        .glowing(1)
        .turned({-90, 0, 0});
}

/// Faces the viewer from before the ball, so that the ground cuts nothing off, and beats.
struct FatalRing : Component {
    static constexpr int run_order = 2;  // after the camera

    vec3 around{0};
    float radius = 1;

    void on_late_frame() override {
        constexpr float before = 7;
        const Transform& camera = Camera::main()->transform();
        const vec3 to_camera = camera.position() - around;
        const float distance = glm::length(to_camera);
        beat_ += Time::step() * 5;
        // Seven units nearer to the camera. At a distance of 70 the ring is scaled by 0.9 to
        // match, so that it looks as large as it would at the ball. The camera has to be more than
        // 7 away.
        transform().set_position(around + to_camera * (before / distance));
        transform().set_rotation(camera.rotation());
        transform().set_local_scale(radius * (1.32f + 0.06f * std::sin(beat_)) * (1 - before / distance));
    }

  private:
    float beat_ = 0;
};

}  // namespace

void Burst::on_created() {
    for (int i = 0; i < pieces; ++i) {
        Model& model = Model::make("Piece", nullptr, &object());
        model.glow = 0.5f;
        model.rim = 0;
        model.object().set_active(false);
        pieces_.push_back({.model = model});
    }
}

void Burst::play(vec3 place, const MeshPtr& mesh, Color color, vec3 drift) {
    transform().set_position(place);
    age_ = 0;
    drift_ = drift;
    for (std::size_t i = 0; i < pieces_.size(); ++i) {
        Piece& piece = pieces_[i];
        // Each piece has its own slice, 36 degrees for ten pieces, and chance moves it within the
        // first 25 of them, so that no side stays empty.
        const float angle =
            6.2831853f * (static_cast<float>(i) + Random::real(0, 0.7f)) / static_cast<float>(pieces);
        const float pace = speed * Random::real(0.5f, 1);
        // The share of y is at least 0.3, so no piece sets off downwards.
        piece.way =
            vec3(std::cos(angle), 0.3f + std::abs(std::sin(angle)), 0.4f * std::sin(angle * 3)) * pace;
        piece.spin = vec3(Random::real(-500, 500), Random::real(-500, 500), 0);
        piece.model->mesh = mesh;
        piece.model->tint = i % 3 == 2 ? Color::lerp(color, Color::white, 0.7f) : color;
        piece.model->transform().set_local_position(vec3(0));
        piece.model->transform().set_local_scale(size);
        piece.model->object().set_active(true);
    }
}

void Burst::on_frame() {
    if (age_ >= seconds) return;
    age_ += Time::step();
    const float share = age_ / seconds;
    transform().move(drift_ * Time::step());
    for (Piece& piece : pieces_) {
        if (share >= 1) {
            piece.model->object().set_active(false);
            continue;
        }
        Transform& each = piece.model->transform();
        // out_quad starts with a slope of 2, so the halving makes a piece set off at just the
        // speed of its way. At 30 for 0.45 seconds it comes to rest 6.75 units out.
        each.set_local_position(piece.way * (seconds * ease::out_quad(share) / 2));
        each.set_local_scale(size * (1 - ease::in_quad(share)));
        each.turn(piece.spin * Time::step());
    }
}

void ring_fatal(Object& ball, float radius) {
    Model& ring = Model::make("FatalRing", mesh_of(ring_solid));
    ring.rim = 0;
    ring.object().add<FatalRing>([&](FatalRing& it) {
        // Copied once: the ring stays where the ball was at this moment.
        it.around = ball.transform().position();
        it.radius = radius;
    });
}

}  // namespace vt::curved_track
