/*
 * Keeps a supply of clouds and balloons drifting past on both sides of the track. At the start one
 * pool is made for each entry in a list of makers, and the stretch up to view is filled at once.
 * After that each frame first switches off what is left behind, then adds at most one new object
 * when the player comes within view of next_. float_by carries the shared state forward: it flips
 * the side and moves next_ on.
 */
#include "games/arcade_template/curved_track/scenery.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/scene/random.h"
#include "games/arcade_template/curved_track/game_manager.h"
#include "games/arcade_template/curved_track/player_controller.h"
#include "games/arcade_template/curved_track/track.h"
#include "games/common/models.h"

namespace vt::curved_track {
namespace {

using namespace solids;

// One spacing is gap times 0.8 to 1.2, so neighbours lie 60 to 90 apart along z.
constexpr float view = 420, gap = 75;

/// Striped, with a basket; its middle lies at the origin.
Solid balloon(Color light, Color dark) {
    const auto stripes = [=](vec3 place, vec3) {
        // The angle runs from -pi to pi, which gives -6 to 6; adding 12 makes it 6 to 18, so the
        // remainder is never negative and the stripes alternate without a seam. Angle 0 gives 12,
        // a light stripe.
        const int stripe = static_cast<int>(std::floor(std::atan2(place.z, place.x) / 6.2831853f * 12 + 12));
        return stripe % 2 ? dark : light;
    };
    const Solid hull =
        lathe({{1.4f, -7}, {3.4f, -4.6f}, {5.2f, -1.6f}, {5.8f, 1}, {5.2f, 3.6f}, {3.2f, 5.4f}, {0, 6}}, 24)
            .smooth()
            .painted(stripes);
    const Solid basket = box({2, 1.6f, 2}, 0.3f).at({0, -10, 0}).coloured(Color::hex(0xb98a58));
    Solid ropes;
    for (const vec2 corner : {vec2(1, 1), vec2(1, -1), vec2(-1, 1), vec2(-1, -1)})
        ropes += tube({vec3(corner.x * 0.9f, -9.3f, corner.y * 0.9f), vec3(corner.x, -7, corner.y)}, 0.12f,
                      0.12f, 4);
    return hull + basket + ropes.coloured(Color::hex(0x6a5a50));
}
Solid violet_balloon() {
    return balloon(Color::hex(0xf4ecff), Color::hex(0xa58be0));
}
Solid blue_balloon() {
    return balloon(Color::hex(0xfff6e0), Color::hex(0x6fa8e8));
}
Solid cloud() {
    return models::cloud().scaled(13);
}
Solid small_cloud() {
    // The negative x mirrors the cloud, so it doesn't look like a smaller copy of the large one.
    return models::cloud().scaled({-9, 7, 9});
}

}  // namespace

void Scenery::on_started() {
    // Plain clouds are listed twice and so fill two of the five pools.
    for (const auto make : {cloud, small_cloud, violet_balloon, cloud, blue_balloon})
        kinds_.emplace_back([make]() -> Object& { return Model::make("Scenery", mesh_of(make)).object(); },
                            &object());
    while (next_ < view) float_by(next_);
}

void Scenery::on_frame() {
    // Runs before anything new is placed, so that what has just been switched off is out of the
    // way first.
    for (const Pool& kind : kinds_)
        for (Object* each : kind.taken())
            if (is_left_behind(each->need<Model>())) each->set_active(false);
    const float here = Wendrow_GameManager::Instance->playerController->transform().position().z;
    if (next_ < here + view) float_by(next_);
}

void Scenery::float_by(float z) {
    side_ = -side_;
    next_ = z + gap * Random::real(0.8f, 1.2f);
    Random::pick(kinds_).take({side_ * Random::real(55, 105), Random::real(-22, 16), z});
}

}  // namespace vt::curved_track
