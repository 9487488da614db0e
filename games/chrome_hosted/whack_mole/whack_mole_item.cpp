#include "games/chrome_hosted/whack_mole/whack_mole_item.h"

#include <cmath>
#include <utility>

#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/chrome_hosted/whack_mole/whack_mole_manager.h"
#include "games/common/choice.h"
#include "games/common/praise.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::whack_mole {
namespace {

constexpr const char* skins[] = {"animal", "sea", "monster", "toy"};

constexpr Color faint_red = Color::hex(0xffa0a0);  // seen through a red and a green glass

constexpr float climb_seconds = 0.5f;  // up, and down again
constexpr float strike_seconds = 0.15f;
constexpr float shortest_wait = 0.5f;
constexpr float sunk = 1.1f;       // so far below its place a figure hides, as a share of its height
constexpr float dazed = 0.22f;     // a struck one hangs so deep
constexpr float long_stuck = 1;    // in an empty hole: from so many seconds on it says why
constexpr float forgiven = 0.15f;  // a hole counts as empty so long after the last one has gone

enum Part { mark, hammer, rays, stars };

/// 0 at both ends of the stretch from `from` to `to`, 1 in its middle.
float bump(float at, float from, float to) {
    if (at <= from || at >= to) return 0;
    const float wave = std::sin((at - from) / (to - from) * 3.1416f);
    return wave * wave;
}

}  // namespace

void WhackMole_Item::on_created() {
    skin_ = picked(skins, WhackMole_GameManager::Instance->skin());
    sr = need<Sprite>();
    sink(1);
    for (const auto& child : object().children()) child->set_active(false);
}

void WhackMole_Item::on_started() {
    hammer_height_ = object().child(hammer).transform().local_position().y;
    Init();
}

void WhackMole_Item::Init() {
    object().set_name("Item");
    timer = 0;
    randTime = Random::real(shortest_wait, WhackMole_GameManager::Instance->config().RandTimeRange);
    phase_ = Phase::waiting;
}

void WhackMole_Item::on_frame() {
    WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    if (!game.IsStartGame()) return;
    if (has_face()) game.end_lull();
    timer += Time::step();
    if (phase_ == Phase::waiting && timer > randTime && !blocked_) SetOpenColorImage();
    if (phase_ == Phase::up) fidget();
    if ((phase_ == Phase::up || phase_ == Phase::struck) && timer > game.config().ClickWaitTime)
        SetCloseColorImage();
}

/// Each has its way of waiting. It can be hit all the time, also while it hides.
void WhackMole_Item::fidget() {
    const float stay = timer / WhackMole_GameManager::Instance->config().ClickWaitTime;
    switch (manner_) {
        case Manner::ducks:
            return sink(0.6f * bump(stay, 0.25f, 0.75f));
        case Manner::hops:
            return sink(-0.12f * (bump(stay, 0.1f, 0.4f) + bump(stay, 0.4f, 0.7f)));
        case Manner::sways:
            sr->pivot.x = 0.5f + 0.07f * std::sin(stay * 12.566f);
            return;
        case Manner::stands:
            return;
    }
}

void WhackMole_Item::SetOpenColorImage() {
    phase_ = Phase::opening;
    Id = Random::range(0, std::exchange(invited_, false) ? targets : figures);
    early_ = rained_on_ = rained_on_ && Id < targets;
    if (early_) lift_hammer();
    manner_ = static_cast<Manner>(Random::range(0, 4));
    golden_ = Id < targets && !early_ && WhackMole_GameManager::Instance->take_golden();
    show(skin_ + "_" + std::to_string(Id));
    if (golden_) {
        Object& shine = object().child(rays);
        shine.set_active(true);
        shine.transform().set_local_scale(0);
        scale_to(shine, 1, climb_seconds).ease(ease::out_back);
        turn_by(shine, 360, 6).repeat(-1);
        hub::play("PowerUp");
        explain("快打我！", 1.6f);
    }
    // Quickly out at first: it can be aimed at from its first moment.
    change_value(*this, 1, 0, climb_seconds, [this](float depth) { sink(depth); })
        .ease(ease::out_cubic)
        .then([this] {
            // From now on it can be hit, and its hop says so.
            phase_ = Phase::up;
            timer = 0;
            if (early_) return hit();
            punch_scale(object(), 0.16f, 0.25f);
        });
}

/// 0: all of it looks out of the burrow; 1: nothing does.
void WhackMole_Item::sink(float depth) {
    sr->pivot.y = 0.5f + sunk * depth;
}

void WhackMole_Item::show(const std::string& figure) {
    object().set_name(figure);
    sr->picture = hub::picture("whack_mole", figure);
}

void WhackMole_Item::SetCloseColorImage() {
    const float depth = phase_ == Phase::struck ? dazed : 0;
    phase_ = Phase::closing;
    object().child(mark).set_active(false);
    object().child(rays).set_active(false);
    sr->pivot.x = 0.5f;
    change_value(*this, depth, 1, climb_seconds, [this](float depth) { sink(depth); })
        .ease(ease::in_cubic)
        .then([this] { Init(); });
}

void WhackMole_Item::on_pointer_down(const PointerEvent&) {
    WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    if (!game.IsStartGame() || Time::scale() == 0) return;
    if (!game.take_hammer()) return;
    if (phase_ == Phase::up) return hit();
    if (phase_ == Phase::waiting && timer > forgiven) return miss();
    if (phase_ != Phase::opening) return;
    // Still rising: the hammer waits above it and strikes when it is up.
    early_ = true;
    lift_hammer();
}

void WhackMole_Item::call() {
    if (phase_ == Phase::waiting) randTime = shortest_wait;
}

bool WhackMole_Item::invite() {
    if (phase_ != Phase::waiting || blocked_ || timer < shortest_wait) return false;
    randTime = 0;
    return invited_ = true;
}

void WhackMole_Item::rain() {
    if (!WhackMole_GameManager::Instance->IsStartGame()) return;
    call();
    rained_on_ = phase_ == Phase::waiting || (Id < targets && phase_ <= Phase::up);
    if (!rained_on_ || phase_ == Phase::waiting) return;
    if (phase_ == Phase::up) return hit();
    early_ = true;
    lift_hammer();
}

void WhackMole_Item::hit() {
    WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    if (!game.IsStartGame()) return object().child(hammer).set_active(false);
    const bool target = Id < targets;
    if (target)
        praise_aloud();
    else
        hub::play("Wrong1");
    show(object().name() + "_hit");
    phase_ = Phase::struck;
    timer = 0;
    sr->pivot.x = 0.5f;
    sink(0);
    change_value(*this, 0, dazed, 0.2f, [this](float depth) { sink(depth); }).delay(strike_seconds);
    strike(target ? 0 : game.lose_hammer(*this));
    if (!rained_on_) game.count_hit(target);
    game.UpdateScore(target);
    tell(target);
    if (golden_) game.hammer_rain(*this);
}

/// The hammer comes down on an empty hole.
void WhackMole_Item::miss() {
    blocked_ = true;
    strike(WhackMole_GameManager::Instance->lose_hammer(*this));
}

/// Its points rise beside the figure; a thing says that it should be left alone.
void WhackMole_Item::tell(bool target) {
    const vec3 place = transform().position();
    raise_word(
        place + vec3(0.9f, 0.3f, 0), target ? "+10" : "-10",
        {.size = 0.8f, .color = target ? look::gold : faint_red, .outline = look::ink, .way = {0, 1.1f}});
    if (!target) explain("东西别碰", 1.1f);
}

/// Words on the rim, where they hide nobody.
void WhackMole_Item::explain(const char* words, float seconds) {
    const vec3 hole = object().parent()->transform().position();
    raise_word(hole + 0.8f * (hole - transform().position()), words,
               {.size = 0.6f, .outline = look::ink, .way = {0, 0.1f}, .seconds = seconds});
}

Object& WhackMole_Item::lift_hammer() {
    Object& tool = object().child(hammer);
    tool.set_active(true);
    tool.transform().set_local_position({tool.transform().local_position().x, hammer_height_, 0});
    tool.transform().set_local_degrees({0, 0, -50});
    return tool;
}

void WhackMole_Item::strike(float stuck) {
    Object& tool = lift_hammer();
    turn_to(tool, {0, 0, 25}, strike_seconds).ease(ease::in_quad);
    // Into an empty hole it falls deeper.
    const float depth = blocked_ ? -0.3f * sr->size.x : 0;
    move_y_to(tool, depth, strike_seconds).ease(ease::in_quad).then([this, &tool, stuck] {
        tool.set_active(stuck > 0);
        if (stuck > 0) return stick(stuck);
        object().child(mark).set_active(true);
        punch_scale(object().child(mark), 0.4f, 0.25f);
        shake(object(), 0.012f, 0.25f);
    });
}

void WhackMole_Item::stick(float seconds) {
    hub::play("Bounce", 0.7f);
    shake(object().child(hammer), 0.02f, seconds);
    if (blocked_ && seconds >= long_stuck) {
        hub::play("PowerDown", 0.5f);
        explain("看准再打", seconds);
    }
    Object& dizzy = object().child(stars);
    dizzy.set_active(true);
    turn_by(dizzy, 360 * seconds, seconds);
    delay(seconds, [this] {
        object().child(hammer).set_active(false);
        object().child(stars).set_active(false);
        blocked_ = false;
        WhackMole_GameManager::Instance->free_hammer();
    });
}

void WhackMole_Item::quiver() {
    hub::play("HitSoft", 0.6f);
    punch_scale(object().child(hammer), 0.3f, 0.2f);
}

}  // namespace vt::whack_mole
