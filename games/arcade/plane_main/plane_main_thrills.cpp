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
namespace {

/// Whether an obstacle between those depths leaves a plane that keeps its place less room than that.
bool stands_near(const Object& holder, float from, float to, float room) {
    const vec2 plane = holder.at("plane").transform().position();
    for (const char* tag : {"zhangai", "zhangaiDestroy"})
        for (const Object* thing : all_tagged(tag)) {
            const vec3 place = thing->transform().position();
            if (place.z < from || place.z > to) continue;
            const float touching = (thing->need<BoxCollider3>().size.x + plane_size.x) / 2;
            if (glm::distance(vec2(place), plane) < touching + room) return true;
        }
    return false;
}

}  // namespace

void Thrills::on_started() {
    player_ = need<playerControl>();
    game_ = find_tagged("gameManage")->need<gameManage>();
}

void Thrills::on_frame() {
    if (player_->gameOverDO) return;
    const float z = transform().position().z;
    if (const int now = stretch_at(z); now != stretch_) enter(now);
    constexpr float behind = 2, narrow = 0.6f;
    const int passed = static_cast<int>(std::floor((z - obstacle_depth - behind) / segment_length));
    if (passed <= passed_) return;
    passed_ = passed;
    const float row = segment_length * static_cast<float>(passed) + obstacle_depth;
    if (!stands_near(object(), row - 1, row + 1, narrow)) return;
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

void FirstTurn::on_started() {
    constexpr float until_read = 0.8f;
    player_ = find_tagged("player")->need<playerControl>();
    shown_from_ = Time::now() + until_read;
}

void FirstTurn::on_frame() {
    constexpr int learnt = 10;  // points
    constexpr float near = 14, slow = 0.3f;
    const bool steers = player_->roll() != 0;
    const bool begins = Preferences::integer(best_key) < learnt;
    if (player_->gameOverDO || (steers && !begins)) return set_enabled(false);
    const float z = player_->transform().position().z;
    const bool in_way = begins && !steers && stands_near(player_->object(), z, z + near, 0);
    Time::set_scale(in_way ? slow : 1);
    turned_ = turned_ || steers;
    const bool shows = !steers && (in_way || (!turned_ && Time::now() > shown_from_));
    if (shows && !hand_) hand_ = show_hand(object(), Gesture::hold, {20, 10});
    if (!shows && hand_) destroy(*hand_);
}

void FirstTurn::on_disabled() {
    if (hand_) destroy(*hand_);
    Time::set_scale(1);
}

}  // namespace vt::plane_main
