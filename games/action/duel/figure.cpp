/*
 * Builds a fighter out of layered pictures and sets up the animation states that move them. build
 * makes the parts without pictures, show fills them in, and add_states gives the animator its
 * clips and the ways between them. Idle loops, a shot runs through Shoot and Recoil back to Idle,
 * and a hit goes through Hurt. The clips find the parts by path, such as "Figure/Gun", so the
 * names given in build and those in the clips have to agree.
 */
#include "games/action/duel/figure.h"

#include "games/action/duel/effects.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

constexpr vec2 middle{0, 0.18f};    // of the pictures, seen from the fighter
constexpr float eye_height = 0.3f;  // above that
constexpr float windup_seconds = 0.05f;

/// A clip always sets all that any of them moves, so that each begins where it should.
struct Pose {
    // The defaults are the resting values, with a single key at time 0. A clip that leaves a track
    // out therefore puts that part back to rest.
    std::vector<Key> gun = {{0, 0}};   // along the barrel
    std::vector<Key> lean = {{0, 0}};  // degrees
    std::vector<Key> size = {{0, 1}};
    std::vector<Key> height = {{0, 0}};
    std::vector<Key> back = {{0, 0}};  // degrees
    std::vector<Key> lids = {{0, 1}};  // 1: open
    // Swaps the eyes for the "Ouch" part as long as the clip plays.
    bool hurt = false;
};
std::shared_ptr<const Clip> clip(float seconds, const Pose& pose, bool loops = false, bool shoots = false) {
    // The lids' value becomes the height of the eyes: 1 is open, 0.1 nearly shut.
    const auto open = [](Object& eyes, float amount) { eyes.transform().set_local_scale({1, amount, 1}); };
    Clip clip = Clip(seconds, loops)
                    .x(pose.gun, "Figure/Gun")
                    .turn(pose.lean, "Figure")
                    .scale(pose.size, "Figure")
                    .y(pose.height, "Figure")
                    .turn(pose.back, "Figure/Back")
                    .value(pose.lids, open, "Figure/Eyes")
                    .shown({{0, pose.hurt ? 0.0f : 1.0f}}, "Figure/Eyes")
                    .shown({{0, pose.hurt ? 1.0f : 0.0f}}, "Figure/Ouch");
    if (shoots) std::move(clip).event(windup_seconds, "Shoot");
    return std::make_shared<const Clip>(std::move(clip));
}

}  // namespace

void add_states(Animator& animator, const Motion& motion) {
    const float breath = motion.breath;
    // Two breaths make one loop, so the back can swing to one side in the first and to the other
    // in the second. With a breath of 1.8 the loop lasts 3.6 seconds, and the eyes shut at 1.87
    // and are open again at 1.96.
    const auto idle = clip(
        2 * breath,
        {.gun = {{0, 0}, {breath / 2, 0.02f}, {breath, 0}, {1.5f * breath, 0.02f}, {2 * breath, 0}},
         .height = {{0, 0}, {breath / 2, 0.05f}, {breath, 0}, {1.5f * breath, 0.05f}, {2 * breath, 0}},
         .back =
             {{0, 0}, {breath / 2, motion.sway}, {breath, 0}, {1.5f * breath, -motion.sway}, {2 * breath, 0}},
         .lids = {{0, 1}, {breath, 1}, {breath + 0.07f, 0.1f}, {breath + 0.16f, 1}}},
        true);
    // Lasts 0.01 seconds longer than the moment of the "Shoot" event, so the event falls inside
    // the clip and not on its end.
    const auto windup = clip(
        windup_seconds + 0.01f,
        {.gun = {{0, 0}, {windup_seconds, 0.05f}}, .size = {{0, 1}, {windup_seconds, 0.95f}}}, false, true);
    // The first keys already hold the full recoil, so the gun jumps back as soon as the shot has
    // left and then eases home. The tracks are at rest by 0.26 seconds, ready for Idle.
    const auto recoil = clip(0.26f, {.gun = {{0, -motion.recoil}, {0.22f, 0, ease::out_back}},
                                     .lean = {{0, motion.kick}, {0.24f, 0, ease::out_quad}},
                                     .size = {{0, 1.08f}, {0.2f, 1}},
                                     .back = {{0, -2 * motion.sway}, {0.26f, 0}}});
    const auto hurt = clip(0.4f, {.lean = {{0, 0}, {0.05f, 14}, {0.15f, -10}, {0.26f, 6}, {0.4f, 0}},
                                  .size = {{0, 0.82f}, {0.12f, 1.1f}, {0.3f, 1}},
                                  .back = {{0, 0}, {0.1f, 3 * motion.sway}, {0.4f, 0}},
                                  .hurt = true});
    // A hit waits until the shot has left the gun, or that one would be lost.
    animator.state("Idle", idle).state("Shoot", windup).state("Recoil", recoil).state("Hurt", hurt);
    // Both triggers play the same clip. What differs after a refreshed shot is the cooldown, which
    // the fighter handles itself.
    animator.on_trigger("Shoot", "Shoot").on_trigger("RefreshedShoot", "Shoot");
    for (const char* from : {"Idle", "Recoil", "Hurt"}) animator.on_trigger("PlayerHit", "Hurt", from);
    animator.at_end("Shoot", "Recoil").at_end("Recoil", "Idle").at_end("Hurt", "Idle").start_in("Idle");
}

Sprite& Figure::add_part(const char* name, const char* file, int order, bool rim) {
    Sprite& part = add_sprite(object(), name, middle, nullptr, width, depth::figure + order);
    parts_.push_back({file, part, nullptr});
    // The rim is a child of its part and moves with it. All rims lie at the figure's base depth
    // and the parts 1 to 4 above it, so a rim shows around the outline and never across another
    // part.
    if (rim) parts_.back().rim = add_sprite(part.object(), "Rim", {0, 0}, nullptr, width, depth::figure);
    return part;
}

void Figure::build() {
    add_part("Back", "back", 1, true);
    add_part("Body", "body", 2, true);
    for (const auto& [name, file] : {std::pair("Eyes", "eyes"), std::pair("Ouch", "ouch")}) {
        Sprite& part = add_part(name, file, 3, false);
        part.transform().set_local_position(vec3(middle + vec2(0, eye_height), 0));
        // The part is raised by eye_height and its pivot by the same share of the picture, 0.3 /
        // 2.4 = 0.125. The picture stays where it was, but blinking now squeezes it towards the
        // line of the eyes.
        part.pivot.y += eye_height / width;
    }
    add_part("Gun", "gun", 4, true);
    object().at("Ouch").set_active(false);
}

void Figure::show(const std::string& pictures, bool opponent) {
    const std::string rims = pictures + (opponent ? "_foe_" : "_own_");
    // The key holds both character and side, so a change of either loads the pictures again. build
    // has to come first: with no parts yet, the key would be stored and the same call later would
    // do nothing.
    if (std::exchange(shown_, rims) == rims) return;
    for (const Part& part : parts_) {
        // With pictures "cat" the gun is "cat_gun", and its rim is "cat_own_gun" or "cat_foe_gun".
        part.picture->picture = hub::picture("duel", pictures + "_" + part.file);
        if (part.rim) part.rim->picture = hub::picture("duel", rims + part.file);
    }
}

}  // namespace vt::duel
