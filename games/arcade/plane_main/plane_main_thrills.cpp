/*
 * Watches a flight frame by frame and comments on it. Thrills turns the distance flown into a
 * stretch number and a row number and reacts when one of them changes, while Lessons looks ahead
 * and slows the plane until a beginner steers or the way is clear. Both find obstacles through
 * standing_near, by tag and by distance across the tunnel, and both rely on the player that
 * on_started looked up.
 */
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
#include "games/common/notice.h"
#include "hub/game.h"

namespace vt::plane_main {
namespace {

/// The nearest obstacle between those depths that leaves a plane that keeps its place less room than that.
const Object* standing_near(const Object& holder, float from, float to, float room) {
    const vec2 plane = holder.at("plane").transform().position();
    const Object* nearest = nullptr;
    for (const char* tag : {"zhangai", "zhangaiDestroy"})
        for (const Object* thing : all_tagged(tag)) {
            const vec3 place = thing->transform().position();
            if (place.z < from || place.z > to) continue;
            // Half of both widths is where the two just touch: a box 1.1 wide and the plane's 0.9
            // give 1, so with a room of 0.6 whatever is closer than 1.6 counts.
            const float touching = (thing->need<BoxCollider3>().size.x + plane_size.x) / 2;
            if (glm::distance(vec2(place), plane) >= touching + room) continue;
            if (!nearest || place.z < nearest->transform().position().z) nearest = thing;
        }
    return nearest;
}

}  // namespace

void Thrills::on_started() {
    player_ = need<playerControl>();
    game_ = find_tagged("gameManage")->need<gameManage>();
}

void Thrills::on_frame() {
    if (player_->gameOverDO) return;
    const float z = transform().position().z;
    // stretch_ starts at 0, so the first stretch goes unannounced; the first change comes at z
    // 300.
    if (const int now = stretch_at(z); now != stretch_) enter(now);
    constexpr float behind = 2, narrow = 0.6f;
    // A row counts once the plane is 2 units past it: at z 24.4 this is still 0, at 24.5 it is 1,
    // whose row stands at 22.5. Before 9.5 it is -1, as passed_ starts.
    const int passed = static_cast<int>(std::floor((z - obstacle_depth - behind) / segment_length));
    if (passed <= passed_) return;
    passed_ = passed;
    const float row = segment_length * static_cast<float>(passed) + obstacle_depth;
    if (!standing_near(object(), row - 1, row + 1, narrow)) return;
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

bool is_beginner() {
    constexpr int learnt = 15;  // points
    return Preferences::integer(best_key) < learnt;
}

void Lessons::on_started() {
    player_ = find_tagged("player")->need<playerControl>();
}

void Lessons::on_frame() {
    constexpr float seen = 34, near = 14, slow = 0.2f;
    if (player_->gameOverDO || !is_beginner()) return set_enabled(false);
    const float z = player_->transform().position().z;
    // A roll other than 0 means no thing ahead, so the hint goes and the pace is back at 1 as soon
    // as the player turns. A room of 0 leaves out what the plane clears anyway.
    const Object* ahead = player_->roll() == 0 ? standing_near(player_->object(), z, z + seen, 0) : nullptr;
    player_->pace = ahead && ahead->transform().position().z < z + near ? slow : 1;
    if (!ahead) return show(nullptr, "");
    if (ahead->tag() == "zhangaiDestroy" && player_->bulletCountTemp > 0)
        show(fire_button.get(), "按住“开火”，打碎有裂缝的障碍");
    else
        show(turn_button.get(), "按住“左转”或“右转”，绕开障碍");
}

void Lessons::show(Object* button, const char* text) {
    // The button stands for the whole hint: this is called frame after frame, and the same button
    // again keeps what is shown, whatever the text.
    if (button == shown_) return;
    shown_ = button;
    for (const Ref<Object>& part : {hand_, words_})
        if (part) destroy(*part);
    if (!button) return;
    show_notice(object(), text).at(ui::Corner::top, {0, -190}).keep(words_);
    hand_ = show_hand(*button, Gesture::hold, {20, 10});
}

void Lessons::on_disabled() {
    // Without a player on_started has not run, and there is no hint or pace to undo.
    if (!player_) return;
    show(nullptr, "");
    player_->pace = 1;
}

}  // namespace vt::plane_main
