/*
 * Animates one tile by its own flags and timers: on_frame grows it, then turns it, then lets it
 * fall, and each step ends itself. Callers start a turn with BeginRotation and the flight with
 * fly_off, once each, while slide_to has to be called every frame until it returns true. Scale,
 * turn and place are kept apart, so a tile can slide while its face turns.
 */
#include "games/level_packs/ball_path/tile.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/level_packs/ball_path/pictures.h"

namespace vt::ball_path {

void BS_Tile::on_created() {
    if (is_start(tile.kind) || is_goal(tile.kind)) return;
    // Above 0 this also means that the tile has not finished growing. Start and goal keep it at 0
    // and are seen at full size at once.
    randomTime = Random::real(0.2f, 0.6f);
    transform().set_local_scale(0);
}

void BS_Tile::on_frame() {
    ScaleAnim();
    if (rotating) turn();
    if (flies_) fall();
}

void BS_Tile::ScaleAnim() {
    constexpr float first = 0.1f, growth = 3;
    if (randomTime <= 0) return;
    if (!scaleAnim) {
        timer += Time::step();
        if (timer <= randomTime) return;
        scaleAnim = true;
        return transform().set_local_scale(first);
    }
    // From 0.1 to 1 at 3 a second takes 0.3 seconds. The limit makes the last size exactly 1, so
    // the comparison below can end the growth.
    const float size = std::min(transform().local_scale().x + growth * Time::step(), 1.0f);
    transform().set_local_scale(size);
    if (size == 1) randomTime = 0;
}

void BS_Tile::BeginRotation() {
    if (rotating) return;
    rotation = 0;
    targetZ = -90;
    rotating = true;
}

void BS_Tile::turn() {
    // Held at the target, so a long frame can't turn too far; -90 degrees at 900 a second take 0.1
    // seconds.
    rotation = std::max(rotation - Time::step() * rotationSpeed, targetZ);
    rotating = rotation > targetZ;
    if (!rotating) {
        // From here on the picture of the turned track has the light on the right side.
        rotation = 0;
        tile.kind = turned(tile.kind);
        groove->picture = track_picture(tile.kind);
    }
    // At the end this puts the face back to 0, because the new picture already shows the quarter
    // turn.
    face->transform().set_local_degrees({0, 0, rotation});
}

bool BS_Tile::slide_to(vec2 place) {
    const vec2 at = vec2(transform().local_position());
    if (at == place) return true;
    const vec2 way = place - at;
    const float step = movSpeed * Time::step();
    // The last step lands exactly on the place, so the next call finds both equal and returns
    // true. At 15 units a second a frame of 0.02 seconds covers 0.3 units.
    transform().set_local_position(
        vec3(glm::length(way) <= step ? place : at + glm::normalize(way) * step, 0));
    return false;
}

void BS_Tile::show_held(bool held) {
    // While the tile still grows, ScaleAnim sets the scale each frame, so a second animation would
    // fight with it.
    if (randomTime <= 0) scale_to(object(), held ? 1.05f : 1.0f, 0.08f).ease(ease::out_quad);
}

void BS_Tile::refuse() {
    shake(object(), 0.07f, 0.2f);
}

void BS_Tile::fly_off() {
    // A second call would raise the sprites by another 20 and throw the tile anew.
    if (flies_) return;
    flies_ = true;
    const float sideways = Random::real(2.0f, 6.0f);
    // A tile right of the middle flies left and the others fly right, so they cross the tray.
    speed_ = {transform().position().x > 0 ? -sideways : sideways, Random::real(4.0f, 8.0f)};
    for (Sprite* sprite : object().all_in_children<Sprite>(true)) sprite->order_in_layer += 20;
}

void BS_Tile::fall() {
    constexpr float gravity = 9.8f, spin = 360, lowest = -20;
    speed_.y -= gravity * Time::step();
    transform().move(vec3(speed_ * Time::step(), 0));
    transform().turn({0, 0, spin * Time::step()});
    if (transform().position().y < lowest) object().set_active(false);
}

}  // namespace vt::ball_path
