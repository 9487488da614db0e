/*
 * Runs a climb in which a tap hops the character one step up to the left or right while the steps
 * wear out, sink and break. The player controller reads the press, moves the character and reports
 * the hop, the landing or the fall to the manager, which lays new steps, counts points, moves the
 * camera and ends the run. The steps in turn ask the manager how fast their time runs. Steps,
 * diamonds and clouds come from pools and are switched off when done, so a step has to be reset
 * whenever it is enabled again.
 */
#include "games/chrome_hosted/stairvex/stairvex_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/draw/world_text.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/choice.h"
#include "games/common/gesture.h"
#include "games/common/rising_word.h"
#include "games/common/swipe.h"
#include "hub/game.h"

namespace vt::stairvex {
namespace {

constexpr const char* themes[] = {"grass", "sand", "ice", "candy"};
constexpr const char* skins[] = {"chick", "panda", "tiger", "pig"};

// on_started() calls DecidePath() this often, and later each hop calls it once, so the path stays
// four steps ahead of the character; reached() counts on that.
constexpr int steps_ahead = 5;
constexpr float out_of_view = 6;  // below the camera
constexpr float gravity = 19.6f;
// A step's last seconds, by what is left of its time.
constexpr float crack_seconds = 3, tremble_seconds = 1.2f;
constexpr float sink_seconds = 1;  // so long it still carries somebody
constexpr float sink_depth = 0.3f;
constexpr float drop_height = 3.4f;  // of steps that wait above the view
constexpr float drop_seconds = 0.22f;
constexpr float held_pace = 0.2f;  // of the steps' time, at the first point
constexpr float creak_seconds = 0.45f;
constexpr float patience = 1;  // seconds on a step before the hand helps
constexpr float hop_gravity = 30;
constexpr float standing = 0.42f;   // of the character's middle above a step
constexpr float half_step = 0.28f;  // it stands so far from a step's middle at most
// It lands 0.2 s after the press: what is tapped meanwhile is lost.
constexpr float rise_seconds = 0.09f, cross_seconds = 0.15f;
// The top of the hop is 0.6 above the next step's place and the character stands at 0.42, so it
// falls 0.18. Under hop_gravity that takes sqrt(2 * 0.18 / 30), about 0.11 s, and with
// rise_seconds makes the 0.2 s. Changing one of these values changes the length of a hop.
constexpr float rise = 0.6f;  // above the next step
constexpr float end_seconds = 1;
constexpr int quick_hops = 10;  // so many without a rest make sparks fly
constexpr float quick_seconds = 0.6f;
constexpr vec2 hand_place{640, -200};  // on the right half, from the middle
constexpr float camera_seconds = 0.05f;
constexpr float camera_lead = 0;

// The places of the values on the bar.
enum Value { score_value, diamond_value, goal_value, level_value, next_value };

Stairvex_GameManager& game() {
    return *Stairvex_GameManager::Instance;
}

constexpr const char* collapsed = "台阶塌了，跳快一点";

// In the theme "sand" a common step shows sand_flower, a themed one sand_stone and the others
// plain sand. The theme must therefore be picked before the first step is laid.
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

// The object may have been another step before, so flags, picture, name, obstacle, crack and flag
// are all set anew. `step`, `number` and `drops` are read here; DecidePath() fills them in.
void Stairvex_PlatFormScript::on_enabled() {
    broken_ = left_ = false;
    need<Sprite>().picture = hub::picture("stairvex", picture_of(step));
    object().set_name(step.kind == Step::Kind::false_branch ? "FalseStep" : "Step");  // for scripts that play
    Object& obstacle = object().at("Obstacle");
    obstacle.set_active(step.obstacle != 0);
    object().at("Crack").set_active(false);
    Object& flag = object().at("Flag");
    // A step is a station if it is the next one as seen from the step before it. Testing number >
    // 0 leaves out the false branches and the very first step.
    flag.set_active(number > 0 && number == next_station(number - 1));
    if (flag.active()) flag.at("Number").need<WorldText>().text = std::to_string(number);
    // obstacle is -1, 0 or 1, the same signs as a hop's side, so the spikes lie where a hop to
    // that side would end.
    obstacle.transform().set_local_position({step_way.x * step.obstacle, step_way.y + 0.2f, 0});
    // A dropping step begins above its place and skips the growing; on_frame() brings it down.
    if (drops) return transform().set_position(vec3(step.place + vec2(0, drop_height), 0));
    transform().set_local_scale(0.4f);
    scale_to(object(), 1, 0.2f).ease(ease::out_back);
}

void Stairvex_PlatFormScript::crack() {
    // From now on wear() leaves the crack's size alone; otherwise it would shrink back to what the
    // remaining time calls for.
    left_ = true;
    object().at("Crack").set_active(true);
    object().at("Crack").transform().set_local_scale(1);
    shake(object(), 0.05f, 0.25f);
}

// Stays true below zero as well, so a sinking step counts as trembling too.
bool Stairvex_PlatFormScript::trembles() const {
    return fallTime < tremble_seconds;
}

vec2 Stairvex_PlatFormScript::top() const {
    // Until the time is up this is the place plus 0.42. At fallTime -0.5 the step has sunk by 0.5
    // / 1 * 0.3 = 0.15, so it is the place plus 0.27.
    return step.place - vec2(0, std::max(-fallTime, 0.0f) / sink_seconds * sink_depth - standing);
}

void Stairvex_PlatFormScript::on_frame() {
    // number - reached() is how many steps ahead this one lies: number 12 is 3 ahead when the
    // character is at 9. A step whose time is nearly up comes down regardless of the distance.
    if (drops && (number - game().reached() <= drop_distance(number) || trembles())) {
        drops = false;
        move_to_world(object(), vec3(step.place, 0), drop_seconds).ease(ease::out_quad);
    }
    // Time stands still until the first hop and again once the run is over.
    if (game().moving()) wear(Time::step() * game().pace());
    if (transform().position().y < game().camera_height() - out_of_view) object().set_active(false);
}

void Stairvex_PlatFormScript::wear(float seconds) {
    const float before = fallTime;
    fallTime -= seconds;
    if (fallTime > crack_seconds) return;
    if (!left_) {
        Object& crack = object().at("Crack");
        crack.set_active(true);
        // The crack grows as the time runs out: a quarter of its size at first, half at 1.5 s
        // left, all of it at 0.
        crack.transform().set_local_scale(std::clamp(1 - fallTime / crack_seconds, 0.25f, 1.0f));
    }
    // It trembles in short bursts, each stronger than the last.
    constexpr float burst = 0.3f;
    // True in the frame in which the time passes a multiple of 0.3, for instance from 0.91 to
    // 0.89, so each burst starts once however short the frames are. The strength rises to 0.048 at
    // 0.3 s left.
    if (trembles() && std::floor(before / burst) != std::floor(fallTime / burst))
        shake(object(), 0.03f + 0.02f * (tremble_seconds - fallTime), burst);
    if (!sinks()) return;
    // top() is where the character's middle belongs, so `standing` is taken off again to get the
    // step's own middle.
    transform().set_position(vec3(top() - vec2(0, standing), 0));
    if (fallTime < -sink_seconds) break_up();
}

void Stairvex_PlatFormScript::break_up() {
    // The character may still refer to this step: stands() turning false is what makes stand() let
    // it fall, and step_at() no longer finds it. The mark stays until the next on_enabled().
    broken_ = true;
    object().set_active(false);
    throw_particles(transform().position(), 8,
                    {.life = {0.4f, 0.7f},
                     .speed = {0.5f, 1.6f},
                     .size = {0.1f, 0.24f},
                     .colors = {Color::white, Color::hex(0xc98a62)},
                     .gravity = {0, -7, 0}});
}

void Stairvex_PlayerController::set_skin(int skin) {
    object().at("Picture").need<Sprite>().picture = hub::picture("stairvex", picked(skins, skin));
}

// Must come before the run begins, since on_frame() uses ground_ without testing it.
void Stairvex_PlayerController::stand_on(Stairvex_PlatFormScript& step) {
    ground_ = step;
    transform().set_position(vec3(step.step.place + vec2(0, standing), 0));
}

void Stairvex_PlayerController::on_frame() {
    // Tested before running(), because the fall has to go on after the game has ended.
    if (dead_) {
        speed_ += gravity * Time::step();
        transform().set_position(transform().position() - vec3(0, speed_ * Time::step(), 0));
        return;
    }
    if (!game().running() || Time::scale() == 0) return;
    const Way side = pressed_half();
    // hop() sets hop_time_ to 0, so the hop already moves in the frame of the press. A press in
    // mid-hop fails the test and isn't kept for later.
    if (side != Way::none && hop_time_ < 0 && ground_->stands()) hop(side == Way::left);
    if (hop_time_ >= 0)
        move(Time::step());
    else
        stand();
}

void Stairvex_PlayerController::stand() {
    if (!ground_->stands()) return fall(collapsed);
    // Follows the step down while it sinks; a hop from there starts at the lowered height.
    transform().set_position(vec3(ground_->top(), 0));
    stood_ += Time::step();
    if (ground_->trembles()) look_down();
    if (ground_->trembles() || stood_ > patience) game().help(ground_->step.place);
}

/// The step creaks, higher each time, and words below it say what to do.
void Stairvex_PlayerController::look_down() {
    // hop() sets creak_ to 0, so the first creak on a new step comes at once and the next ones
    // 0.45 s apart.
    creak_ -= Time::step();
    if (creak_ > 0) return;
    creak_ = creak_seconds;
    // The pitch goes 1, 1.12, 1.24 and stops rising at 1.96. creaks_ has already gone up when the
    // tilt below is chosen, so the first tilt is -14 and the sides then alternate.
    hub::play("StairCreak", 1, 1 + 0.12f * static_cast<float>(std::min(creaks_++, 8)));
    Object& picture = object().at("Picture");
    turn_to(picture, {0, 0, creaks_ % 2 ? -14 : 14}, 0.15f);
    punch_scale(picture, 0.12f, 0.3f);
    raise_word(vec3(ground_->step.place - vec2(0, 0.62f), 0), "快跳！",
               {.size = 0.36f, .way = {0, 0.06f}, .seconds = creak_seconds});
}

void Stairvex_PlayerController::hop(bool left) {
    // Goes first: it makes the path grow and updates the count of quick hops before the rest of
    // the hop looks at the steps.
    game().PlayerMove();
    hub::play("Jump1", 1, game().hop_pitch());
    from_ = vec2(transform().position());
    const int side = left ? -1 : 1;
    // Measured from the step's laid place, not from the character, which may have sunk with the
    // step; otherwise step_at() could miss the next one.
    target_ = ground_->step.place + vec2(side * step_way.x, step_way.y);
    const vec2 other = ground_->step.place + vec2(-side * step_way.x, step_way.y);
    // Decided at take-off. If there was a step at the target and it breaks during the hop, land()
    // says that it collapsed and not that the side was wrong.
    wrong_side_ = !game().step_at(target_) && game().step_at(other);
    blocked_ = ground_->step.obstacle == side;
    ground_->crack();
    hop_time_ = 0;
    // move() adds up speed_ after the top of the hop, so what the last hop left in it must go.
    speed_ = stood_ = creak_ = 0;
    creaks_ = 0;
    // The whole character is mirrored to face its way, while stretching and tilting act on the
    // child "Picture"; on one object the two scales would overwrite each other.
    transform().set_local_scale({static_cast<float>(side), 1, 1});
    Object& picture = object().at("Picture");
    turn_to(picture, {0, 0, 0}, 0.1f);
    picture.transform().set_local_scale({0.85f, 1.2f, 1});
    scale_to(picture, 1, 0.25f).ease(ease::out_back);
}

/// Up in an even curve, then down onto the next step, if there is one.
void Stairvex_PlayerController::move(float seconds) {
    hop_time_ += seconds;
    const float across = std::min(hop_time_ / cross_seconds, 1.0f);
    // x is worked out afresh from the start and the target, but y begins as the current height,
    // because the falling half only takes off from it.
    vec2 place{from_.x + (target_.x - from_.x) * ease::out_quad(across), transform().position().y};
    if (hop_time_ <= rise_seconds) {
        place.y = from_.y + (target_.y + rise - from_.y) * ease::out_quad(hop_time_ / rise_seconds);
    } else {
        speed_ += hop_gravity * seconds;
        place.y -= speed_ * seconds;
    }
    transform().set_position(vec3(place, 0));
    // 0.6 of the 0.15 s across is 0.09 s, just when the rise ends, so the character meets the
    // spikes at the top of its hop.
    if (blocked_ && across >= 0.6f) return hit_obstacle();
    // Looked up in every frame of the hop, as the step may sink or break meanwhile. Without a step
    // the floor is where one would carry the character, so a miss shows at the same height as a
    // landing.
    Stairvex_PlatFormScript* step = game().step_at(target_);
    const float floor = step ? step->top().y : target_.y + standing;
    if (hop_time_ > rise_seconds && place.y <= floor) land(step);
}

void Stairvex_PlayerController::land(Stairvex_PlatFormScript* step) {
    // The cloud is tested before the general miss, so that the player reads the reason that fits
    // best.
    if (!step && game().cloud_at(target_)) {
        throw_particles(vec3(target_, 0), 16,
                        {.life = {0.4f, 0.8f}, .speed = {0.6f, 2}, .size = {0.12f, 0.3f}, .spread = 360});
        return fall("云朵踩不住，跳另一边");
    }
    if (!step) return fall(wrong_side_ ? "跳错边了，看准再跳" : collapsed);
    ground_ = step;
    // Back to standing before the manager hears of it: sinks(), and with it pace(), depend on this
    // value.
    hop_time_ = -1;
    transform().set_position(vec3(step->top(), 0));
    Object& picture = object().at("Picture");
    picture.transform().set_local_scale({1.2f, 0.8f, 1});
    scale_to(picture, 1, 0.2f).ease(ease::out_back);
    throw_particles(vec3(target_ + vec2(0, 0.15f), 0), 4,
                    {.life = {0.2f, 0.35f},
                     .speed = {0.6f, 1.4f},
                     .size = {0.06f, 0.14f},
                     .spread = 160,
                     .gravity = {0, -3, 0}});
    game().landed(target_);
    if (step->step.diamond) {
        // Cleared so that this step can't pay out a second time.
        step->step.diamond = false;
        game().collect_diamond(target_);
    }
}

void Stairvex_PlayerController::fall(const char* why) {
    // on_frame() takes over the falling from here. speed_ is kept, so a missed hop falls on
    // without a jerk.
    dead_ = true;
    hub::play("Deal");
    hub::play("FallDown");
    game().end(why);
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
    // ground_ is still the step that was hopped from, and that one carries the spikes.
    punch_scale(ground_->object().at("Obstacle"), 0.6f, 0.5f);
    game().end("撞到刺了，跳另一边");
}

void Stairvex_GameManager::on_started() {
    // The order matters: the steps need the theme for their pictures, the player needs a step at
    // {0, 0} to stand on, and the camera's offset needs the player in its place.
    theme_ = Random::pick(themes);
    for (int i = 0; i < steps_ahead; ++i) DecidePath();
    player->stand_on(*step_at({0, 0}));
    offset_ = vec2(player->transform().position() - camera->transform().position());
    player->set_skin(0);
    FGUI = add_chrome(object(), "Stairvex", [this] { Init(); });
}

void Stairvex_GameManager::Init() {
    hub::play("ButtonClick");
    // The run now counts as running and presses are taken, but the steps don't wear until
    // PlayerMove() sets IsPlayMove.
    IsGameStarted = true;
    FGUI->SetGameValue(score_value, "0", false);
    FGUI->SetGameValue(diamond_value, "0", false);
    const Level& first = levels().front();
    FGUI->SetGameValue(goal_value, first.goal, false);
    FGUI->SetGameValue(level_value, first.name, false);
    FGUI->SetGameValue(next_value, first.next, false);
    player->set_skin(FGUI->selectIndexs[1]);
    show_side({0, 0});
    show_goal();
}

/// A hand taps on the half of the screen that leads on, until the path has turned once.
void Stairvex_GameManager::show_side(vec2 place) {
    const bool left = step_at(place + vec2(-step_way.x, step_way.y)) != nullptr;
    // Read before the hand is destroyed. A hand on the left is shown anew at each landing; after
    // one on the right half the next call only removes it.
    const bool turned = hand_ && hand_->transform().local_position().x > 0;
    if (hand_) destroy(*hand_);
    if (turned) return;
    hand_ = show_hand(*canvas, Gesture::tap, left ? vec2(-hand_place.x, hand_place.y) : hand_place);
}

void Stairvex_GameManager::help(vec2 place) {
    // stand() calls this in every frame while it applies, so a hand that is there must not be
    // built again.
    if (!hand_) show_side(place);
}

float Stairvex_GameManager::pace() const {
    if (!player->sinks()) return 1;
    // While the character sinks, time runs at 0.2 with no points, 0.6 at 250 and fully from 500
    // on. This slows all steps, not just the one under it.
    return std::min(held_pace + (1 - held_pace) * static_cast<float>(GameScore) / 500, 1.0f);
}

void Stairvex_GameManager::DecidePath() {
    for (const Step& step : path_.next(IsPlayMove)) {
        platforms.take(vec3(step.place, 0), [&](Object& object) {
            Stairvex_PlatFormScript& platform = object.need<Stairvex_PlatFormScript>();
            platform.step = step;
            // False branches get no number, so laid_ counts the true path alone. It starts at -1,
            // which makes the first step number 0. The share of drops below already uses the
            // raised count.
            platform.number = step.kind == Step::Kind::false_branch ? 0 : ++laid_;
            // A new level's time holds for steps laid from then on; those already lying keep
            // theirs.
            platform.fallTime = FallTime;
            platform.drops = platform.number > 0 && Random::real(0, 1) < drop_share(laid_);
        });
        if (step.kind != Step::Kind::false_branch) lay_cloud(step);
        if (step.diamond) diamonds.take(vec3(step.place + vec2(0, 0.5f), 0));
    }
}

void Stairvex_GameManager::lay_cloud(const Step& step) {
    // Exchanged before any return, or the next cloud would be mirrored about an older step.
    const Step before = std::exchange(last_, step);
    if (before.obstacle != 0 || Random::real(0, 1) >= cloud_share(laid_)) return;
    // The next step's place mirrored about the one before: from x 0 with the next step at 1, the
    // cloud lies at -1, on the same height. If the step before has spikes, no cloud is laid.
    clouds.take(vec3(2 * before.place.x - step.place.x, step.place.y, 0));
}

int Stairvex_GameManager::reached() const {
    // After the start laid_ is 4 and this gives 0. It goes up at take-off, since PlayerMove() lays
    // a step then.
    return laid_ - (steps_ahead - 1);
}

bool Stairvex_GameManager::cloud_at(vec2 place) const {
    for (const Object* cloud : clouds.taken())
        if (glm::length(vec2(cloud->transform().position()) - place) < half_step) return true;
    return false;
}

void Stairvex_GameManager::PlayerMove() {
    IsPlayMove = true;
    // Hops less than 0.6 s apart count up and a longer rest sets 0. The hop that opens a streak
    // counts 0, so the eleventh brings quick_ to 10.
    quick_ = Time::now() - hopped_ < quick_seconds ? quick_ + 1 : 0;
    hopped_ = Time::now();
    DecidePath();
}

Stairvex_PlatFormScript* Stairvex_GameManager::step_at(vec2 place) const {
    for (Object* object : platforms.taken()) {
        Stairvex_PlatFormScript& platform = object->need<Stairvex_PlatFormScript>();
        if (platform.stands() && glm::length(platform.step.place - place) < half_step) return &platform;
    }
    return nullptr;
}

void Stairvex_GameManager::landed(vec2 place) {
    // Goes first, as all that follows reads the new GameScore. A station takes precedence over the
    // cheer due at every 15 points, and show_goal() comes after it to measure from the new
    // station.
    AddGameScore();
    if (GameScore == next_station(station_))
        reach_station();
    else if (GameScore % cheer_every == 0)
        praise->cheer();
    show_goal();
    if (hand_) show_side(place);
    if (quick_ < quick_hops) return;
    // The word appears just once in a streak, while the sparks come with each further landing.
    if (quick_ == quick_hops) ui::floating_text(*canvas, {-640, -330}, "飞快！", look::gold, 120);
    throw_particles(vec3(place, 0), 6,
                    {.life = {0.3f, 0.6f},
                     .speed = {1, 3},
                     .size = {0.08f, 0.2f},
                     .colors = {Color::white, look::spark},
                     .gravity = {0, -4, 0}});
}

void Stairvex_GameManager::show_goal() {
    const int next = next_station(station_);
    // With the last station at 20 and the next at 50, a score of 35 fills half the bar and leaves
    // 15 steps. next_station() has to return more than it is given, or this divides by zero.
    goal->show(static_cast<float>(GameScore - station_) / static_cast<float>(next - station_),
               "还有" + std::to_string(next - GameScore) + "级",
               hub::picture("stairvex", stage_of(next).things[0]));
}

void Stairvex_GameManager::reach_station() {
    station_ = GameScore;
    sky->step = GameScore;
    friends->join(stage_of(GameScore).things[0]);
    friends->cheer();
    hub::play("StarEarned");
    throw_particles(player->transform().position(), 30,
                    {.life = {0.5f, 1},
                     .speed = {1.5f, 4},
                     .size = {0.08f, 0.2f},
                     .colors = {Color::white, look::spark, Color::hex(0x9ff0ff)},
                     .gravity = {0, -4, 0}});
    const std::string news =
        GameScore < steps_a_stage ? "来了新伙伴！" : std::string("到了") + stage_of(GameScore).name;
    ui::floating_text(*canvas, {640, -330}, news, look::gold, 120);
    const char* warning = GameScore == clouds_from  ? "云朵踩不住！"
                          : GameScore == drops_from ? "台阶从天上来！"
                                                    : nullptr;
    if (!warning) return;
    // Waits so that the news can be read first; the run may end meanwhile, hence the second look
    // at running().
    delay("Warning", 1.1f, [this, warning] {
        if (running()) ui::floating_text(*canvas, {690, -330}, warning, Color::white, 92);
    });
}

void Stairvex_GameManager::AddGameScore() {
    FGUI->SetGameValue(score_value, std::to_string(++GameScore), true);
    const Level* level = level_of(GameScore);
    // Levels are told apart by their FallTime alone: two in a row with the same time would pass
    // without a celebration. The first level takes over its time silently.
    if (!level || level->FallTime == FallTime) return;
    FallTime = level->FallTime;
    if (level == &levels().front()) return;
    hub::play("LevelUp");
    ui::celebrate(*canvas);
    ui::floating_text(*canvas, {0, 380}, level->name, look::gold, 150);
    FGUI->SetGameValue(goal_value, level->goal, false);
    FGUI->SetGameValue(level_value, level->name, false);
    FGUI->SetGameValue(next_value, level->next, false);
}

void Stairvex_GameManager::collect_diamond(vec2 place) {
    for (Object* diamond : diamonds.taken())
        if (glm::length(vec2(diamond->transform().position()) - place) < 0.8f) diamond->set_active(false);
    hub::play("Diamond");
    friends->cheer();
    throw_particles(vec3(place + vec2(0, 0.5f), 0), 10,
                    {.life = {0.3f, 0.6f},
                     .speed = {1, 2.6f},
                     .size = {0.06f, 0.18f},
                     .colors = {look::spark, Color::white}});
    FGUI->SetGameValue(diamond_value, std::to_string(++GameDiamond), false);
}

void Stairvex_GameManager::end(const char* why) {
    // Only the first reason counts; later calls change nothing.
    if (std::exchange(IsGameOver, true)) return;
    if (hand_) destroy(*hand_);
    ui::floating_text(*canvas, {0, -330}, why, look::gold, 90);
    FGUI->told = why;
    FGUI->wait = end_seconds;
    FGUI->ended(GameScore, GameDiamond);
}

/// The camera rises with the character and follows sideways meanwhile; it never sinks.
void Stairvex_GameManager::on_late_frame() {
    // The camera stays where it is while the character falls out of view.
    if (IsGameOver) return;
    const vec3 place = camera->transform().position();
    const vec2 wanted = vec2(player->transform().position()) - offset_ - vec2(0, camera_lead);
    const vec2 next = smooth_damp(vec2(place), wanted, camera_speed_, camera_seconds, Time::step());
    // Sideways movement is applied only together with a rise, so a character sinking with its step
    // doesn't move the view.
    if (next.y > place.y) camera->transform().set_position({next, place.z});
    // Steps switch themselves off in on_frame(); diamonds and clouds have no script of their own,
    // so it is done for them here.
    for (const Pool* pool : {&diamonds, &clouds})
        for (Object* thing : pool->taken())
            if (thing->transform().position().y < place.y - out_of_view) thing->set_active(false);
}

}  // namespace vt::stairvex
