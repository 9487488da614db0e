#include "games/arcade/plane_main/plane_main_thrills.h"

#include <cmath>

#include "engine/physics/collider3.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade/plane_main/plane_main_manager.h"
#include "games/arcade/plane_main/plane_main_planes.h"
#include "games/arcade/plane_main/plane_main_segments.h"
#include "games/arcade/plane_main/plane_main_view.h"
#include "games/common/gesture.h"
#include "hub/game.h"

namespace vt::plane_main {

void Thrills::on_started() {
    player_ = need<playerControl>();
    game_ = find_tagged("gameManage")->need<gameManage>();
}

void Thrills::on_frame() {
    if (player_->gameOverDO) return;
    const float z = transform().position().z;
    if (const int now = stretch_at(z); now != stretch_) enter(now);
    constexpr float behind = 2;
    const int passed = static_cast<int>(std::floor((z - obstacle_depth - behind) / segment_length));
    if (passed <= passed_) return;
    passed_ = passed;
    if (!narrowly_missed(segment_length * static_cast<float>(passed) + obstacle_depth)) return;
    game_->say_beside_plane("好险！");
    hub::play("Whoosh", 0.7f);
}

void Thrills::enter(int stretch) {
    static constexpr const char* names[stretches] = {"蓝色隧道", "金色隧道", "紫色隧道", "青色隧道",
                                                     "粉色隧道"};
    stretch_ = stretch;
    game_->announce(std::string("进入") + names[stretch % stretches] + "！");
    first_of<PlaneFlight>()->rush(14);
    hub::play("TunnelFaster");
}

bool Thrills::narrowly_missed(float depth) const {
    constexpr float narrow = 0.6f;
    const vec3 plane = object().at("plane").transform().position();
    for (const char* tag : {"zhangai", "zhangaiDestroy"})
        for (const Object* thing : all_tagged(tag)) {
            const vec3 place = thing->transform().position();
            if (std::abs(place.z - depth) > 1) continue;
            const float touching = (thing->need<BoxCollider3>().size.x + plane_size.x) / 2;
            if (glm::distance(vec2(place), vec2(plane)) < touching + narrow) return true;
        }
    return false;
}

void FirstTurn::on_started() {
    constexpr float until_read = 0.8f;
    player_ = find_tagged("player")->need<playerControl>();
    shown_from_ = Time::now() + until_read;
}

void FirstTurn::on_frame() {
    constexpr float slow_from = -18, slow = 0.25f;
    if (player_->roll() != 0 || player_->gameOverDO) return set_enabled(false);
    if (!hand_ && Time::now() > shown_from_) hand_ = show_hand(object(), Gesture::hold, {20, 10});
    if (player_->transform().position().z > slow_from && Preferences::integer(best_key) == 0)
        Time::set_scale(slow);
}

void FirstTurn::on_disabled() {
    if (hand_) destroy(*hand_);
    Time::set_scale(1);
}

}  // namespace vt::plane_main
