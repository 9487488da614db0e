/*
 * Builds the turning log and runs it until it bursts. make_log assembles it with its plan, from
 * which on_started begins an endless chain of turns and sets out a randomly drawn layout of apples
 * and knives. Thrown knives arrive through OnJabwood, which counts and scores them. The one that
 * reaches plan.totalKnife starts a sequence that drops everything on the log and, after a pause,
 * asks the game for the next level.
 */
#include "games/arcade/knife_throw/circle.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/ui/build.h"
#include "games/arcade/knife_throw/effects.h"
#include "games/arcade/knife_throw/game_manager.h"
#include "games/arcade/knife_throw/play_manager.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

constexpr float radius = 2;
constexpr int log_order = 10;
constexpr const char* apple_tag = "Apple";

/// Puts something on the rim, at an angle clockwise from the right, `space` above the wood.
void SetPosInCircle(Object& object, float angle, float space, float turn) {
    // Minus the sine makes the angle run clockwise: with no space, 0 is (2,0) and 90 is (0,-2),
    // the bottom.
    const float way = glm::radians(angle), distance = radius + space;
    object.transform().set_local_position({distance * std::cos(way), -distance * std::sin(way), 0});
    // Turning back by the same angle keeps the object's lean to the rim: a knife with turn 90
    // stands at 90 degrees at angle 0, and at 0 degrees at angle 90.
    object.transform().set_local_degrees({0, 0, turn - angle});
}

/// Light and shade on the log, which don't turn with it.
class StandingLight : public Component {
  public:
    // Resets the world rotation in every late frame, because the log carries its children round.
    void on_late_frame() override { transform().set_rotation({1, 0, 0, 0}); }
};

}  // namespace

JabwoodCircle& make_log(Object& parent, const Log& plan, const std::string& picture) {
    Object& made = build_asleep([&]() -> Object& {
        Object& object = Object::make("Log", parent);
        add_sprite(object, hub::picture("knife_throw", picture), 2 * radius, log_order);
        Object& light =
            add_sprite(object, "Light", {0, 0}, hub::picture("knife_throw", "light"), 2 * radius, log_order)
                .object();
        light.add<StandingLight>();
        object.add<CircleCollider2>().radius = radius;
        object.add<JabwoodCircle>().plan = plan;
        return object;
    });
    return made.need<JabwoodCircle>();
}

void JabwoodCircle::on_started() {
    ApplyRotation();
    // The result is used as an index, so RandomLevels must not be empty.
    const int drawn = Random::range(0, static_cast<int>(plan.RandomLevels.size()));
    log_info("Current Level" + std::to_string(drawn));
    const LevelVariation& level = plan.RandomLevels[static_cast<std::size_t>(drawn)];
    // One draw decides for all apples of the layout: they come together or not at all.
    if (level.applePosibility > Random::real(0, 1)) SpawnApple(level);
    SpawnKnife(level);
}

void JabwoodCircle::ApplyRotation() {
    // Moves on before reading, so three entries play in the order 1, 2, 0, 1. The list must not be
    // empty, as the remainder would divide by zero.
    currentRoationIndex = (currentRoationIndex + 1) % plan.RandomRotation.size();
    const RotationVariation& move = plan.RandomRotation[currentRoationIndex];
    // The end of each turn starts the next, until RelaseAllKnife stops the tweens.
    turn_by(object(), move.z, move.time).ease(move.curve).then([this] { ApplyRotation(); });
}

void JabwoodCircle::SpawnApple(const LevelVariation& level) {
    for (const float angle : level.AppleAngles) {
        Object& apple = build_asleep([&]() -> Object& {
            Object& object = Object::make(apple_tag, this->object());
            object.set_tag(apple_tag);
            add_sprite(object, ui::icon_picture("apple"), 0.72f, log_order - 1);
            add_trigger(object, 0.28f);
            object.add<JabwoodApple>();
            return object;
        });
        // The space equals the trigger's radius, so the apple's circle just touches the wood.
        SetPosInCircle(apple, angle, 0.28f, -90);
    }
}

// These knives are stuck in directly, not through OnJabwood, so they neither score nor count
// towards totalKnife.
void JabwoodCircle::SpawnKnife(const LevelVariation& level) {
    for (const float angle : level.KnifeAngles) {
        JabwoodKnife& knife = make_knife(0, object());
        SetPosInCircle(knife.object(), angle, 0, 90);
        // Divided by the log's full size, which scales its children too: 0.9 on a log of 1.5
        // becomes 0.6, and shows as 0.9.
        knife.stick_in(object(), JabwoodGamePlayManager::Instance()->knifeScale / circleScale);
    }
}

void JabwoodCircle::OnJabwood(JabwoodKnife& knife) {
    JabwoodGamePlayManager& game = *JabwoodGamePlayManager::Instance();
    knife.stick_in(object(), game.knifeScale / circleScale);
    ++hitedKnife;
    const bool blue = !isBoss && is_blue(game.Stage());
    throw_chips(knife.transform().position(), blue);
    move_y_to(object(), 0.1f, 0.05f).repeat(2, true);
    if (hitedKnife < plan.totalKnife) {
        throw_splash(object().parent()->transform().position(), 2 * radius * transform().local_scale().x / 10,
                     blue);
        hub::play("KnifeWood");
    } else {
        run(RelaseAllKnife());
        hub::play("KnifeLogBursts");
    }
    game.SetScore(game.score() + 1);
}

Sequence JabwoodCircle::RelaseAllKnife() {
    // Comes first, as a turn that ended later would start another one on the burst log.
    Tweens::stop(object());
    burst_log(need<Sprite>(), !isBoss && is_blue(JabwoodGamePlayManager::Instance()->Stage()));
    // Only the picture goes: the object still holds the knives and apples that are to fall.
    need<Sprite>().set_enabled(false);
    object().at("Light").set_active(false);
    co_await seconds(0.02);
    for (const auto& child : object().children()) {
        if (JabwoodKnife* knife = child->get<JabwoodKnife>()) knife->fall(log_order + 1);
        if (JabwoodApple* apple = child->get<JabwoodApple>()) apple->fall(log_order + 1);
    }
    need<CircleCollider2>().set_enabled(false);
    co_await seconds(1.5);
    JabwoodGamePlayManager::Instance()->NextLevel();
}

void let_fall(Body2& body, float aside) {
    body.type = BodyType::dynamic;
    body.gravity_scale = 2.5f;
    body.turns = true;
    body.set_turn_speed(Random::real(-20, 20) * 35);
    // The upward part is at least 3, so things hop up before they drop.
    body.add_impulse({Random::real(-aside, aside), Random::real(3, 10)});
}

void JabwoodApple::fall(int order_in_layer) {
    // A falling apple can no longer be collected.
    need<CircleCollider2>().set_enabled(false);
    need<Sprite>().order_in_layer = order_in_layer;
    // The body is added only now; until then the apple simply rides on the log.
    let_fall(object().add<Body2>(), 6);
}

void JabwoodApple::on_trigger_enter(const Contact& contact) {
    // The exchange runs only for knives and lets just the first through, so a second contact can't
    // earn twice.
    if (contact.other.tag() != knife_tag || std::exchange(hit_, true)) return;
    hub::play("KnifeApple");
    knives.earn(1);
    split_apple(transform().position());
    destroy(object());
}

}  // namespace vt::knife_throw
