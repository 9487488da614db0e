/*
 * Drives the snake's head and the links behind it. Once the game plays, one sequence feels ahead,
 * moves, steers and draws the body along frame by frame, at a speed that a second sequence sets.
 * Both the growing and the losing go through one list, whose front is the head's own link: new
 * links join at the back, and a collision takes out the second link and puts the head in its
 * place. With the head alone left, a collision ends the run.
 */
#include "games/snake_merge/snake/player_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/physics3.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/snake_merge/snake/effects.h"
#include "games/snake_merge/snake/ingame_manager.h"
#include "games/snake_merge/snake/ingame_view.h"
#include "games/snake_merge/snake/pool_manager.h"
#include "games/snake_merge/snake/services.h"
#include "games/snake_merge/snake/things.h"
#include "games/snake_merge/snake/track.h"

namespace vt::snake {
namespace {

constexpr const char* best_distance = "BEST_DISTANCE";
constexpr float speed_up_seconds = 2;
constexpr float wave_step = 0.05f;  // seconds from one link to the next
constexpr float dead_zone = 0.1f;   // in which a finger doesn't steer
constexpr float finger_depth = 10;

bool playing() {
    return K_V_IngameManager::Instance->IngameState() == K_V_IngameState::Ingame_Playing;
}

}  // namespace

void K_V_BodyPartController::on_created() {
    Model& worn = Model::make("Shield", shieldMesh, &object());
    worn.rim = 0;
    shield = worn.object();
    cast_shadow(1);
}

void K_V_BodyPartController::cast_shadow(float distance_to_next) {
    need<Model>().shadow = 0.8f * std::min(distance_to_next, 1.0f);
}

// A link that is taken from the pool while the shield holds has to wear it at once, since
// show_shields only goes over the links it found when it began.
void K_V_BodyPartController::on_enabled() {
    SetActiveShield(K_V_PlayerController::Instance && K_V_PlayerController::Instance->IsImmortal());
}

void K_V_BodyPartController::Scale(float upFactor, float scalingTime) {
    // The way back ends at the size where the swelling began, so a link still swollen from an
    // earlier wave has to start from 1.
    transform().set_local_scale(1);
    scale_to(object(), upFactor, scalingTime).repeat(2, true);
}

void K_V_PlayerController::on_created() {
    Instance = this;
    K_V_IngameManager::GameStateChanged.tell(*this, [this](K_V_IngameState state) {
        if (state == K_V_IngameState::Ingame_Playing) begin();
    });
}

void K_V_PlayerController::on_started() {
    listActiveBodyPartControl = {need<K_V_BodyPartController>()};
    for (int i = 1; i < originalBodySize; ++i) AddBodyPart();
    run(CRSpeedUp());
}

// Called each time the game goes over to playing, but only the change out of Player_Prepare starts
// the sequence; a second one running beside it would move the head twice a frame.
void K_V_PlayerController::begin() {
    if (std::exchange(playerState, K_V_PlayerState::Player_Living) == K_V_PlayerState::Player_Prepare)
        run(CRMoveBodyParts());
}

void K_V_PlayerController::on_frame() {
    if (playerState != K_V_PlayerState::Player_Living) return;
    textMesh->text = std::to_string(listActiveBodyPartControl.size());
    textMesh->transform().set_degrees({lean, 0, 0});  // upright, however the head turns
}

// ---- its body

void K_V_PlayerController::AddBodyPart() {
    // The new link lies exactly in the last one, and follow draws it out once that one has moved
    // on.
    const Transform& last = listActiveBodyPartControl.back()->transform();
    Object& part = K_V_PoolManager::Instance->bodyParts.take(last.position());
    part.transform().set_rotation(last.rotation());
    listActiveBodyPartControl.emplace_back(part.need<K_V_BodyPartController>());
}

void K_V_PlayerController::ScaleAllBodies() {
    stop("wave");
    run(CRScaleAllBodies(), "wave");
}

Sequence K_V_PlayerController::CRScaleAllBodies() {
    for (std::size_t i = 0; i < listActiveBodyPartControl.size(); ++i) {
        listActiveBodyPartControl[i]->Scale(bodyPartScaleFactor, wave_step);
        co_await seconds(wave_step);
    }
}

Sequence K_V_PlayerController::CREnableAllShields() {
    // The flag changes before the wave of shields starts, because links that are enabled meanwhile
    // read it in on_enabled.
    isImmortal = true;
    co_await show_shields(true);
    co_await seconds(activeShieldTime);
    isImmortal = false;
    co_await show_shields(false);
}

/// One link a frame, of those that it has now: the snake may lose some meanwhile, and none is to be left out.
Sequence K_V_PlayerController::show_shields(bool active) {
    const std::vector<Ref<K_V_BodyPartController>> links = listActiveBodyPartControl;
    for (const Ref<K_V_BodyPartController>& link : links) {
        link->SetActiveShield(active);
        co_await next_frame();
    }
}

void K_V_PlayerController::SetMagetMode(bool isActive) {
    isOnMagnetMode = isActive;
    if (isActive) K_V_PlayingViewController::Instance->CountDownMagnetMode(magnetModeTime);
}

// ---- its way

Sequence K_V_PlayerController::CRSpeedUp() {
    // Rises evenly from 0 to 12 over two seconds of play, then goes by the score: 95 points give
    // 12 + 95 / 30 = 15. At 540 points it reaches 30, the sequence ends and the speed stays.
    const auto slowest = static_cast<float>(moving_speed.minimum);
    for (float t = 0; t < speed_up_seconds; co_await next_frame()) {
        if (!playing()) continue;
        t += Time::step();
        currentMovingSpeed = slowest * std::min(t / speed_up_seconds, 1.0f);
    }
    for (; currentMovingSpeed < static_cast<float>(moving_speed.maximum); co_await next_frame())
        currentMovingSpeed = static_cast<float>(moving_speed.at(services().ScoreManager.CurrentScore));
}

Sequence K_V_PlayerController::CRMoveBodyParts() {
    Model& head = need<Model>();
    while (playerState == K_V_PlayerState::Player_Living) {
        if (!playing()) {
            co_await next_frame();
            continue;
        }
        // In a long frame it would run into a block, and its rays leave out what they start in.
        const float way = currentMovingSpeed * Time::smooth_step();
        // The rays reach half the head's length and 0.1, or the whole step if that is longer: a
        // head 1.1 long feels 0.65 ahead, but a step of 0.05 s at speed 30 needs 1.5.
        if (const Hit hit = ahead(std::max(0.1f + 0.5f * seen_size(head).z, way))) {
            if (auto* block = hit.object().get<K_V_BlockController>()) {
                block->CountDownBrokenNumber();
                // No frame passes here: the rays go out again at once and count the block down
                // until they no longer meet it. So the loop relies on CountDownBrokenNumber to
                // take the block out of their way in the end.
                if (isImmortal) continue;
            }
            K_V_EffectManager::Instance->CreateBodyPartExplode(transform().position());
            head.set_enabled(false);
            if (listActiveBodyPartControl.size() == 1) co_return PlayerDie();
            // The head stays hidden for one frame and comes back where the second link was. The
            // test for the last link has to come first, as there is then no such place.
            co_await next_frame();
            take_next_place();
            continue;
        }
        transform().move(transform().forward() * way);
        steer();
        follow();
        co_await next_frame();
        // The camera waits while something stands within about two head lengths, so it doesn't run
        // on while a block holds the head up.
        if (!ahead(0.1f + 2 * seen_size(head).z)) camera->FollowPlayer();
    }
}

// The rays run parallel, the outer ones a third of the head's width aside along the world's x. The
// middle one goes first, and the first that hits decides, even if another would meet something
// nearer.
Hit K_V_PlayerController::ahead(float length) const {
    const Model& head = need<Model>();
    const vec3 middle = transform().to_world(head.mesh->bounds().centre());
    const float aside = seen_size(head).x / 3;
    // The place to which the head falls back may touch a block's corner.
    const Seen seen{.layers = layers::mask(track_layers::solids), .start = false};
    for (const float side : {0.0f, -aside, aside})
        if (const Hit hit = Physics3::ray(middle + vec3(side, 0, 0), transform().forward(), length, seen))
            return hit;
    return {};
}

float K_V_PlayerController::finger_x() const {
    const Camera& lens = *Camera::main();
    return lens.to_world(Input::pointer().position, finger_depth).x - lens.transform().position().x;
}

void K_V_PlayerController::steer() {
    const Pointer& pointer = Input::pointer();
    if (!pointer.down) return;
    const float x = finger_x();
    if (pointer.pressed) {
        firstInputX = x;
        return;
    }
    if (std::abs(std::abs(x) - std::abs(firstInputX)) <= dead_zone) return;
    const float way = x > firstInputX ? 1.0f : -1.0f;
    transform().turn({0, way * rotatingSpeed * Time::step(), 0});
    vec3 degrees = transform().degrees();
    // Brings the angle to between -180 and 180 before the clamp: 350 becomes -10 and stays, where
    // it would otherwise be cut to 30.
    const float yaw = std::remainder(degrees.y, 360.0f);
    degrees.y = std::clamp(yaw, -limitRotatingAngle, limitRotatingAngle);
    transform().set_degrees(degrees);
    // Moved on only after a turn, so a slow finger adds up: from 0.50 to 0.56 nothing happens, at
    // 0.62 the head turns.
    firstInputX = x;
}

void K_V_PlayerController::follow() {
    // From front to back, so that each link goes after one that has already moved in this frame.
    for (std::size_t i = 1; i < listActiveBodyPartControl.size(); ++i) {
        const Transform& before = listActiveBodyPartControl[i - 1]->transform();
        Transform& part = listActiveBodyPartControl[i]->transform();
        const vec3 target(before.position().x, transform().position().y, before.position().z);
        const float distance = glm::distance(part.position(), before.position());
        // The further a link hangs back, the faster it catches up: at speed 12 and a step of 0.02
        // s it goes 0.24 of the way from a distance of 1.8, and 0.12 from 0.9. The cap keeps a
        // long frame from putting it onto the one before.
        const float share = std::min(distance * Time::step() / bodyDistance * currentMovingSpeed, 0.5f);
        part.set_position(glm::mix(part.position(), target, share));
        part.set_rotation(glm::slerp(part.rotation(), before.rotation(), share));
        listActiveBodyPartControl[i]->cast_shadow(distance);
    }
}

// Needs at least two links. The head takes over the place alone and keeps its own direction.
void K_V_PlayerController::take_next_place() {
    const Ref<K_V_BodyPartController> next = listActiveBodyPartControl[1];
    transform().set_position(next->transform().position());
    next->object().set_active(false);
    listActiveBodyPartControl.erase(listActiveBodyPartControl.begin() + 1);
    need<Model>().set_enabled(true);
    services().SoundManager.PlayOneSound(K_V_SoundManager::destroyBody);
}

// ---- its end

void K_V_PlayerController::PlayerDie() {
    playerState = K_V_PlayerState::Player_Dead;
    textMesh->object().set_active(false);
    need<K_V_BodyPartController>().SetActiveShield(false);
    delay(0.5f, [] { K_V_IngameManager::Instance->GameOver(); });
    services().SoundManager.PlayOneSound(K_V_SoundManager::playerDead);
    const float distance = transform().position().z;
    if (distance >= GetBestDistance()) Preferences::set(best_distance, distance);
}

float K_V_PlayerController::GetBestDistance() {
    return Preferences::real(best_distance);
}

}  // namespace vt::snake
