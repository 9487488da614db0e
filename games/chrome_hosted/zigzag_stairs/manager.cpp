/*
 * Plays one run up the staircase: a manager lays steps from a Path into pooled platforms, a
 * character hops over them, and each platform counts down to its own collapse. A hop calls
 * PlayerMove, which lays one more step of the path, and from then on the platforms' clocks run.
 * The character finds the step it comes down on by place, through step_at, and scores as soon as
 * it is above it. A fall or an obstacle ends the run through end(), which stops input at once and
 * tells the chrome a second later. The theme must be picked before the first step is laid, and the
 * first step laid before the character stands.
 */
#include "games/chrome_hosted/zigzag_stairs/manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/choice.h"
#include "games/common/swipe.h"
#include "hub/game.h"

namespace vt::zigzag_stairs {
namespace {

constexpr const char* themes[] = {"grass", "sand", "ice", "candy"};
constexpr const char* skins[] = {"chick", "panda", "tiger", "pig"};

constexpr int steps_ahead = 5;
constexpr vec2 player_start{0, -1.5f};
constexpr float out_of_view = 6;  // below the camera
constexpr float hide_seconds = 1;
constexpr float gravity = 9.8f;
constexpr float standing = 0.42f;  // of the character's middle above a step
constexpr float rise_seconds = 0.15f, cross_seconds = 0.2f;
constexpr float rise = 0.8f;   // above the next step
constexpr float sight = 1;     // so far below it the character finds a step
// Wide enough to absorb rounding, yet well below the 0.85 or so between neighbouring steps, so at
// most one step matches a place.
constexpr float near = 0.28f;  // of a step's place
constexpr float end_seconds = 1;
constexpr float camera_seconds = 0.05f;
constexpr float camera_lead = 2;

// The places of the values on the bar.
enum Value { score_value, diamond_value, goal_value, level_value, next_value };

Stairvex_GameManager& game() {
    return *Stairvex_GameManager::Instance;
}

// A step of a false branch gets the same bare theme picture as a plain one, so the picture does
// not give it away.
std::string picture_of(const Step& step) {
    const std::string& theme = game().theme();
    switch (step.kind) {
        case Step::Kind::common:
            return theme + "_flower";
        case Step::Kind::themed:
            return theme + "_stone";
        default:
            return theme;
    }
}

}  // namespace

// Sets a pooled platform up for its new use from step, which therefore has to be filled in before
// the object is switched on.
void Stairvex_PlatFormScript::on_enabled() {
    speed_ = 0;
    need<Sprite>().picture = hub::picture("zigzag_stairs", picture_of(step));
    object().set_name(step.kind == Step::Kind::false_branch ? "FalseStep" : "Step");  // for scripts that play
    Object& obstacle = object().at("Obstacle");
    obstacle.set_active(step.obstacle != 0);
    // Over the place where a hop to that side would land: an obstacle of -1 puts it at x -0.554, y
    // 0.845 from this step.
    obstacle.transform().set_local_position({step_way.x * step.obstacle, step_way.y + 0.2f, 0});
    transform().set_local_scale(0.4f);
    scale_to(object(), 1, 0.2f).ease(ease::out_back);
}

vec2 Stairvex_PlatFormScript::top() const {
    return vec2(transform().position()) + vec2(0, standing);
}

void Stairvex_PlatFormScript::on_frame() {
    // Before the first hop no time runs out, so the player may wait at the start as long as they
    // like.
    if (!game().moving()) return;
    // Remembered before the subtraction, so that collapse() runs just in the frame in which the
    // time passes below 0, while the falling below goes on in each later frame.
    const bool stood = fallTime >= 0;
    fallTime -= Time::step();
    if (fallTime < 0) {
        if (stood) collapse();
        speed_ += gravity * Time::step();
        transform().set_position(transform().position() - vec3(0, speed_ * Time::step(), 0));
    }
    if (game().is_lost(object())) hide_soon();
}

void Stairvex_PlatFormScript::collapse() {
    object().at("Crack").set_active(true);
    throw_particles(transform().position(), 8,
                    {.life = {0.4f, 0.7f},
                     .speed = {0.5f, 1.6f},
                     .size = {0.1f, 0.24f},
                     .colors = {Color::white, Color::hex(0xc98a62)},
                     .gravity = {0, -7, 0}});
    hide_soon();
}

void Stairvex_PlatFormScript::hide_soon() {
    // on_frame asks again in every frame while the step is lost; a hiding that is pending already
    // is left to run its second.
    if (!is_pending("Hide")) delay("Hide", hide_seconds, [this] { object().set_active(false); });
}

void Stairvex_PlayerController::set_skin(int skin) {
    object().at("Picture").need<Sprite>().picture = hub::picture("zigzag_stairs", picked(skins, skin));
}

void Stairvex_PlayerController::stand_on(Stairvex_PlatFormScript& step) {
    // Later hops start from ground_, so this has to come before the first of them.
    ground_ = step;
    transform().set_position(vec3(step.top(), 0));
}

void Stairvex_PlayerController::on_frame() {
    // Comes before the check for a running game, because the character should go on dropping after
    // end() has stopped the run.
    if (dead_) {
        speed_ += gravity * Time::step();
        transform().set_position(transform().position() - vec3(0, speed_ * Time::step(), 0));
        return;
    }
    if (!game().running() || Time::scale() == 0) return;
    // Standing is settled before input: the character is first moved along with its step, or falls
    // if that step has gone.
    if (hop_time_ < 0) stand();
    // stand() may just have ended the run; without this a press in the same frame could still
    // start a hop.
    if (dead_) return;
    const Way side = pressed_half();
    if (side != Way::none && hop_time_ < 0) hop(side == Way::left);
    if (hop_time_ >= 0) move(Time::step());
    // Catches a character that rides a collapsed step out of view; move() may have ended the run
    // already, and it must not end twice.
    if (!dead_ && game().is_lost(object())) fall();
}

void Stairvex_PlayerController::stand() {
    if (!ground_->object().active()) return fall();
    // Taken anew each frame, so that the character sinks together with a step that falls.
    transform().set_position(vec3(ground_->top(), 0));
}

void Stairvex_PlayerController::hop(bool left) {
    // Comes first so that the path grows before the character leaves. ground_ stays the old step
    // until another is reached.
    game().PlayerMove();
    hub::play("Jump1");
    from_ = vec2(transform().position());
    const int side = left ? -1 : 1;
    // Measured from where the step was laid, not from where it is now, so a hop off a sinking step
    // still aims at the next one exactly.
    target_ = ground_->step.place + vec2(side * step_way.x, step_way.y);
    // side is -1 or 1, so a step without an obstacle, which has 0, never blocks.
    blocked_ = ground_->step.obstacle == side;
    hop_time_ = speed_ = 0;
    transform().set_local_scale({static_cast<float>(side), 1, 1});
    Object& picture = object().at("Picture");
    picture.transform().set_local_scale({0.85f, 1.2f, 1});
    scale_to(picture, 1, 0.25f).ease(ease::out_back);
}

/// Up and across, then down onto the next step, if there is one.
void Stairvex_PlayerController::move(float seconds) {
    // Asked before the time is added, so the frame that passes 0.15 s still rises and puts the
    // character exactly at the peak.
    const bool rises = hop_time_ < rise_seconds;
    hop_time_ += seconds;
    // Grows during the rise too, so the way down begins at about 9.8 * 0.15 = 1.47. From a step at
    // height 0 the peak is 0.645 + 0.8 = 1.445 and the next standing height 1.065; those 0.38 take
    // some 0.17 s, and the whole hop about 0.32 s.
    speed_ += gravity * seconds;
    const float across = std::min(hop_time_ / cross_seconds, 1.0f);
    const float up = std::min(hop_time_ / rise_seconds, 1.0f);
    const float height =
        rises ? from_.y + (target_.y + rise - from_.y) * up : transform().position().y - speed_ * seconds;
    transform().set_position({from_.x + (target_.x - from_.x) * across, height, 0});
    // Reached after 0.12 s, which is still within the rise, so this has to stand before the return
    // below.
    if (blocked_ && across >= 0.6f) return hit_obstacle();
    if (rises) return;
    Stairvex_PlatFormScript* step = game().step_at(target_);
    // At the peak an unmoved step's standing height is 0.8 - 0.42 = 0.38 below the character, so a
    // step is out of sight there once it has sunk by more than 0.62.
    if (!step || height - step->top().y > sight) return fall();
    sink_onto(*step);
}

/// What lies on a step is the character's as soon as it is above it.
void Stairvex_PlayerController::sink_onto(Stairvex_PlatFormScript& step) {
    // True once per hop, in the first frame above the new step; later frames of the same descent
    // neither score nor collect again.
    if (&*ground_ != &step) {
        ground_ = step;
        game().AddGameScore();
        if (std::exchange(step.step.diamond, false)) game().collect_diamond(target_);
    }
    if (transform().position().y <= step.top().y) land();
}

void Stairvex_PlayerController::land() {
    // Below 0 means standing, so the next frame may start another hop.
    hop_time_ = -1;
    transform().set_position(vec3(ground_->top(), 0));
    Object& picture = object().at("Picture");
    picture.transform().set_local_scale({1.2f, 0.8f, 1});
    scale_to(picture, 1, 0.2f).ease(ease::out_back);
    throw_particles(vec3(target_ + vec2(0, 0.15f), 0), 4,
                    {.life = {0.2f, 0.35f},
                     .speed = {0.6f, 1.4f},
                     .size = {0.06f, 0.14f},
                     .spread = 160,
                     .gravity = {0, -3, 0}});
}

/// Past all steps below.
void Stairvex_PlayerController::fall() {
    dead_ = true;
    hub::play("Deal");
    hub::play("FallDown");
    // Below the order of the platforms, which begins at 1, so the character drops behind the
    // steps.
    object().at("Picture").need<Sprite>().order_in_layer = 0;
    game().end();
}

void Stairvex_PlayerController::hit_obstacle() {
    dead_ = true;
    hub::play("Deal");
    hub::play("HitSoft");
    object().at("Picture").set_active(false);
    throw_particles(transform().position(), 30,
                    {.life = {0.5f, 0.9f},
                     .speed = {1.5f, 4},
                     .size = {0.08f, 0.24f},
                     .colors = {Color::white, look::spark, Color::hex(0xff8a7a)}});
    // The hop was cut short before sink_onto, so ground_ is still the step it left, the one that
    // bears the obstacle.
    punch_scale(ground_->object().at("Obstacle"), 0.6f, 0.5f);
    game().end();
}

void Stairvex_GameManager::on_started() {
    // Has to precede DecidePath, since platforms ask for the theme when they choose their picture.
    theme_ = Random::pick(themes);
    // The step lies 0.42 lower, at -1.92, so that the character on it stands at player_start.
    const vec2 first = player_start - vec2(0, standing);
    path_ = Path(first);
    for (int i = 0; i < steps_ahead; ++i) DecidePath();
    player->stand_on(*step_at(first));
    // The distance that the camera keeps to measure by; it needs the character in its first place.
    offset_ = vec2(player->transform().position() - camera->transform().position());
    player->set_skin(0);
    FGUI = add_chrome(object(), "Stairvex", [this] { Init(); });
}

void Stairvex_GameManager::Init() {
    hub::play("ButtonClick");
    IsGameStarted = true;
    FGUI->SetGameValue(score_value, "0", false);
    FGUI->SetGameValue(diamond_value, "0", false);
    const Level& first = levels().front();
    FGUI->SetGameValue(goal_value, first.goal, false);
    FGUI->SetGameValue(level_value, first.name, false);
    FGUI->SetGameValue(next_value, first.next, false);
    player->set_skin(FGUI->selectIndexs[1]);
}

// Lays one step of the path, and beside it one of a false branch if there is one. Five calls at
// the start and one per hop keep four steps of the true path ahead of a standing character.
void Stairvex_GameManager::DecidePath() {
    for (const Step& step : path_.next(IsPlayMove)) {
        platforms.take(vec3(step.place, 0), [&](Object& object) {
            Stairvex_PlatFormScript& platform = object.need<Stairvex_PlatFormScript>();
            platform.step = step;
            // A step keeps the time it was laid with; a new level shortens only those laid after
            // it.
            platform.fallTime = FallTime;
        });
        if (step.diamond) diamonds.take(vec3(step.place + vec2(0, 0.5f), 0));
    }
}

void Stairvex_GameManager::PlayerMove() {
    // Set before the path grows, so that the step laid by the very first hop may already bear a
    // diamond.
    IsPlayMove = true;
    DecidePath();
}

Stairvex_PlatFormScript* Stairvex_GameManager::step_at(vec2 place) const {
    for (Object* object : platforms.taken()) {
        Stairvex_PlatFormScript& platform = object->need<Stairvex_PlatFormScript>();
        if (glm::length(platform.step.place - place) < near) return &platform;
    }
    return nullptr;
}

bool Stairvex_GameManager::is_lost(const Object& thing) const {
    return thing.transform().position().y < camera->transform().position().y - out_of_view;
}

void Stairvex_GameManager::AddGameScore() {
    FGUI->SetGameValue(score_value, std::to_string(++GameScore), true);
    const Level* level = level_of(GameScore);
    // Levels are told apart by their FallTime, so two neighbours in the table must differ in it.
    // At score 500 there is no level, and at 501 the time goes from 6 to 5.
    if (!level || level->FallTime == FallTime) return;
    FallTime = level->FallTime;
    // The first point brings the time from 7 to 6, but Init has shown this level already, so it
    // passes without a sound.
    if (level == &levels().front()) return;
    hub::play("LevelUp");
    FGUI->SetGameValue(goal_value, level->goal, false);
    FGUI->SetGameValue(level_value, level->name, false);
    FGUI->SetGameValue(next_value, level->next, false);
}

void Stairvex_GameManager::collect_diamond(vec2 place) {
    for (Object* diamond : diamonds.taken())
        if (glm::length(vec2(diamond->transform().position()) - place) < 0.8f) diamond->set_active(false);
    hub::play("Diamond");
    throw_particles(vec3(place + vec2(0, 0.5f), 0), 10,
                    {.life = {0.3f, 0.6f},
                     .speed = {1, 2.6f},
                     .size = {0.06f, 0.18f},
                     .colors = {Color::hex(0x9ff0ff), Color::white}});
    FGUI->SetGameValue(diamond_value, std::to_string(++GameDiamond), false);
}

void Stairvex_GameManager::end() {
    IsGameOver = true;
    delay("End", end_seconds, [this] { FGUI->ended(GameScore, GameDiamond); });
}

/// The camera rises with the character and follows sideways meanwhile; it never sinks.
void Stairvex_GameManager::on_late_frame() {
    const vec3 place = camera->transform().position();
    // The lead puts the goal 2 below the camera at first, so the camera rests until the character
    // has climbed more than that.
    const vec2 wanted = vec2(player->transform().position()) - offset_ - vec2(0, camera_lead);
    const vec2 next = smooth_damp(vec2(place), wanted, camera_speed_, camera_seconds, Time::step());
    // Both coordinates move together or not at all, so a sideways step alone does not shift the
    // view.
    if (next.y > place.y) camera->transform().set_position({next, place.z});
    for (Object* diamond : diamonds.taken())
        if (is_lost(*diamond)) diamond->set_active(false);
}

}  // namespace vt::zigzag_stairs
