/*
 * Decides what an item does to the run: ItemGet chooses by typeItem and changes GameAttribute or
 * the timers in Controller. The zones that go with the runner wake items before he touches them,
 * and start the sequences that move obstacles or pull coins. A pulled coin counts through HitCoin
 * at the end of absorb, without ItemGet.
 */
#include "games/arcade/lane_runner/items.h"

#include <algorithm>
#include <cmath>

#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/arcade/lane_runner/controller.h"
#include "games/arcade/lane_runner/follow_camera.h"
#include "games/arcade/lane_runner/game_controller.h"
#include "games/arcade/lane_runner/sound_manager.h"

namespace vt::lane_runner {

// Items are switched off and on again, so each time one starts still and unturned, until
// CoinRotation calls PlayCoin.
void ItemRotate::on_enabled() {
    animation->set_enabled(false);
    animation->transform().set_local_degrees(vec3(0));
}

void ItemRotate::PlayCoin() {
    animation->set_enabled(true);
}

void EndlessRunItem::ItemGet() {
    switch (typeItem) {
        case TypeItem::Null:
            return;
        case TypeItem::Coin:
            HitCoin();
            return Parkour_SoundManager::Instance->PlayingSound("GetCoin");
        case TypeItem::Obstacle_Roll:
            // A roll gets him past; otherwise this hits like the plain obstacles below.
            if (Controller::Instance->isRoll()) return;
            [[fallthrough]];
        case TypeItem::Obstacle:
        case TypeItem::Moving_Obstacle:
            HitObstacle();
            return Parkour_SoundManager::Instance->PlayingSound("HitOBJ");
        default:
            take_power_up();
    }
}

void EndlessRunItem::take_power_up() {
    Controller& runner = *Controller::Instance;
    if (typeItem == TypeItem::ItemJump) runner.JumpDouble(duration);
    if (typeItem == TypeItem::ItemSprint) runner.Sprint(itemEffectValue, duration);
    if (typeItem == TypeItem::ItemMagnet) runner.Magnet(duration);
    if (typeItem == TypeItem::ItemMultiply) {
        runner.Multiply(duration);
        // Stays set when the time is over, which is why HitCoin asks isMultiply() before it
        // multiplies.
        GameAttribute::Instance->multiplyValue = itemEffectValue;
    }
    Parkour_SoundManager::Instance->PlayingSound("GetItem");
    HideObj();
    initEffect();
}

void EndlessRunItem::HitCoin() {
    GameAttribute& run = *GameAttribute::Instance;
    run.coin += Controller::Instance->isMultiply() ? scoreAdd * run.multiplyValue : scoreAdd;
    initEffect();
    HideObj();
}

void EndlessRunItem::HitObstacle() {
    // In a sprint the obstacle vanishes and costs nothing. Otherwise it stays and takes lives, and
    // UpdateAction ends the run once none are left.
    if (Controller::Instance->timeSprint <= 0) {
        GameAttribute::Instance->lives -= static_cast<float>(decreaseLife);
    } else {
        initEffect();
        HideObj();
    }
    CameraFollow::Instance->ActiveShake();
}

void EndlessRunItem::initEffect() const {
    // Belongs to the runner and not to the item, which HideObj switches off while the effect still
    // shows.
    Object& effect = Object::make("Effect", Controller::Instance->object());
    effect.transform().set_local_position({0, 0.5f, 0});
    effect
        .add<Particles>([&](Particles& particles) {
            particles.look = effectHit.look;
            particles.along = Controller::Instance->object();
        })
        .burst(effectHit.count);
    destroy(effect, effectHit.time);
}

Sequence EndlessRunItem::MovingItem() {
    for (;;) {
        transform().move(-transform().forward() * (speedMove * Time::step()));
        co_await next_frame();
    }
}

Sequence EndlessRunItem::absorb(Ref<Object> target) {
    for (;;) {
        const vec3 goal = target->transform().position();
        // The share grows with the run: at speed 8 and 60 frames a second it is 2 * 8 / 60 = 0.27.
        // Behind a target that runs at this same speed the gap settles below 0.5, so the coin does
        // get within the 0.6 that ends the pull.
        const float share = std::min(2 * GameAttribute::Instance->speed * Time::smooth_step(), 1.0f);
        transform().set_position(glm::mix(transform().position(), goal, share));
        if (glm::distance(transform().position(), goal) < 0.6f) break;
        co_await next_frame();
    }
    Parkour_SoundManager::Instance->PlayingSound("GetCoin");
    HitCoin();
}

void SeenThrough::on_frame() {
    // The track is laid before the player is made, so there may be no runner yet.
    if (!Controller::Instance) return;
    const vec3 way = transform().position() - Controller::Instance->transform().position();
    // Faded from half a unit ahead of him on backwards. The limit of 1 sideways is less than the
    // 1.8 between lanes, so what stands in the next lane stays solid while he keeps to his own.
    model->tint.a = way.z < 0.5f && std::abs(way.x) < 1 ? 0.3f : 1;
}

void CoinRotation::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Item") return;
    if (ItemRotate* turning = contact.other.get<ItemRotate>()) turning->PlayCoin();
    EndlessRunItem& item = contact.other.need<EndlessRunItem>();
    if (item.typeItem == EndlessRunItem::TypeItem::Moving_Obstacle) item.UseMovingItem();
}

void Magnet::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Item") return;
    EndlessRunItem& item = contact.other.need<EndlessRunItem>();
    if (item.typeItem == EndlessRunItem::TypeItem::Coin) item.UseAbsorb(object());
}

}  // namespace vt::lane_runner
