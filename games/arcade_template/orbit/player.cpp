/*
 * Turns the held screen into flight, and contacts into landing, swimming, death and a held magnet.
 * on_frame sets the velocity and decides through pulled_ whether on_fixed_step applies gravity;
 * the fixed step also keeps the body on the rig's vertical axis, so the rig carries it around the
 * planet. on_late_frame then shifts the children to a height between two steps. Ground contacts
 * set SpindrelGameManager::isPlayerWalking, which picks the flight speed and the motion and also
 * drives the planting of trees.
 */
#include "games/arcade_template/orbit/player.h"

#include "engine/input/input.h"
#include "engine/physics/collider2.h"
#include "engine/scene/clocks.h"
#include "engine/scene/time.h"
#include "games/arcade_template/orbit/cameras.h"
#include "games/arcade_template/orbit/effects.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/items.h"
#include "hub/game.h"

namespace vt::orbit {
namespace {

/// Hidden while a magnet is held.
Object& range_ring(const Object& creature) {
    return creature.child(1).child(0);
}

}  // namespace

void SpindrelPlayerController::on_created() {
    SpindrelGameManager::GameStateChanged.tell(*this, [this](SpindrelGameState state, SpindrelGameState) {
        if (state != SpindrelGameState::Playing) return;
        object().set_parent(&SpindrelGameManager::Instance->targetCameraController->object());
        // Read after the change of parent, since the height is measured in the rig's frame from
        // here on.
        height_before_ = transform().local_position().y;
    });
    playerRigidbody = need<Body2>();
    figure_ = object().get_in_children<Figure>(true);
    figure_->motion = Figure::Motion::flies;
    splash_ = object().get_in_children<Particles>(true);
}

void SpindrelPlayerController::on_started() {
    isDead = false;
    pointCenter = vec3(0);
}

vec2 SpindrelPlayerController::outwards() const {
    return glm::normalize(vec2(transform().position() - pointCenter));
}

void SpindrelPlayerController::on_frame() {
    if (!SpindrelGameManager::is_playing()) return;
    const Pointer& finger = Input::pointer();
    const bool flies = !isDead && (finger.down || finger.pressed);
    // Back to true each frame; only fly() can clear it, so letting go or dying brings gravity
    // back.
    pulled_ = true;
    if (flies && finger.pressed) take_off();
    if (flies) fly();
    if (!isDead) move_limbs(flies);
}

void SpindrelPlayerController::take_off() {
    hub::play("SpindrelFlap", 0.6f);
    figure_->squash(0.12f);
    if (SpindrelGameManager::isPlayerWalking && !in_water_) show_dust(foot_place());
}

vec3 SpindrelPlayerController::foot_place() const {
    return shown_place() - vec3(outwards() * 0.55f, 0);
}

void SpindrelPlayerController::fly() {
    constexpr float below_ceiling = 0.5f;
    // Walking lasts until the ground trigger is left, so the faster start of 9 holds until then,
    // and 6 after it.
    if (SpindrelGameManager::isPlayerWalking) return playerRigidbody->set_velocity(outwards() * forceGround);
    // From a local height of 4 (4.5 less 0.5) it gets neither speed nor gravity, and hovers for as
    // long as the screen is held.
    pulled_ = transform().local_position().y < maxFlyHeight - below_ceiling;
    playerRigidbody->set_velocity(pulled_ ? outwards() * force : vec2(0));
}

void SpindrelPlayerController::move_limbs(bool flies) {
    using Motion = Figure::Motion;
    const bool walks = SpindrelGameManager::isPlayerWalking && !flies;
    // Tested in this order: flying wins, and water counts only for a creature that is on the
    // ground.
    figure_->motion = flies       ? Motion::flies
                      : !walks    ? Motion::sinks
                      : in_water_ ? Motion::swims
                                  : Motion::walks;
}

void SpindrelPlayerController::on_fixed_step() {
    if (!SpindrelGameManager::is_playing()) return;
    // Kept before the step moves the body, because shown_place() mixes it with the new height.
    height_before_ = transform().local_position().y;
    transform().set_local_position({0, height_before_, 0});
    if (pulled_) enableGravity();
}

void SpindrelPlayerController::enableGravity() {
    playerRigidbody->add_force(glm::normalize(-vec2(transform().position())) * gravityForce);
}

void SpindrelPlayerController::on_late_frame() {
    if (!SpindrelGameManager::is_playing()) return;
    // The body itself stays where physics left it; only the children are shifted.
    const vec3 shown = transform().to_local(shown_place());
    for (const int part : {0, 1}) object().child(part).transform().set_local_position(shown);
}

vec3 SpindrelPlayerController::shown_place() const {
    const Object* rig = object().parent();
    if (!rig) return transform().position();
    const Clocks& clocks = Clocks::current();
    // With 0.005 s owed of a 0.02 s step the share is 0.25, so a climb from 2 to 2.4 is shown at
    // 2.1.
    const float share = static_cast<float>(clocks.owed / clocks.fixed_step);
    const float height = glm::mix(height_before_, transform().local_position().y, share);
    return rig->transform().to_world({0, height, 0});
}

void SpindrelPlayerController::on_trigger_enter(const Contact& contact) {
    // The range around it is heard here as well.
    if (&contact.own_collider.object() != &object()) return;
    const std::string& tag = contact.other.tag();
    // Enemies that ride on one another touch it together: it dies once.
    if (tag == "Enemy" && !isDead) {
        SpindrelGameManager::Instance->DestroyEnemys();
        run(Die());
    }
    if (tag == "Magnet") {
        // Must come before the new magnet is attached, or that one would be destroyed as well.
        drop_held_magnets();
        run(MagnetActive(contact.other));
    }
    if (tag == "Ground" && !isDead) Walking();
    if (tag == "Water") {
        in_water_ = true;
        show_splash(shown_place());
    }
}

void SpindrelPlayerController::on_trigger_stay(const Contact& contact) {
    if (&contact.own_collider.object() != &object() || isDead || contact.other.tag() != "Water") return;
    // Spray comes only while it flies or sinks through the water, not while it walks on the
    // bottom.
    splash_->rate = SpindrelGameManager::isPlayerWalking ? 0 : 60;
}

void SpindrelPlayerController::on_trigger_exit(const Contact& contact) {
    if (&contact.own_collider.object() != &object()) return;
    if (contact.other.tag() == "Ground") SpindrelGameManager::isPlayerWalking = false;
    if (contact.other.tag() == "Water") {
        in_water_ = false;
        splash_->rate = 0;
    }
}

void SpindrelPlayerController::Walking() {
    if (!in_water_) {
        figure_->squash(-0.14f);
        show_dust(foot_place());
        hub::play("Land", 0.3f);
    }
    // Set before the event, so that listeners find it true.
    SpindrelGameManager::isPlayerWalking = true;
    PlayerWalking();
}

Sequence SpindrelPlayerController::Die() {
    isDead = true;
    transform().turn({0, 0, -180});
    figure_->motion = Figure::Motion::dazed;
    SpindrelGameManager::isPlayerWalking = false;
    splash_->rate = 0;
    // Thrown up once; on_frame no longer lets it fly, so gravity then brings it down.
    playerRigidbody->set_velocity(outwards() * force);
    SpindrelSoundManager& sounds = *SpindrelSoundManager::Instance;
    if (!sounds.background.empty()) sounds.StopMusic();
    sounds.PlaySound(sounds.gameOver);
    co_await seconds(2);
    PlayerDied();
}

bool SpindrelPlayerController::CanMagnetActive(const Ref<Object>& magnet) const {
    constexpr float near = 0.5f;
    // True means keep waiting: the magnet exists and is still more than half a unit away. Its own
    // on_trigger_stay brings it closer.
    return magnet && glm::distance(magnet->transform().position(), transform().position()) > near;
}

bool SpindrelPlayerController::CheckChildrenObjectByTag(std::string_view nameTag) const {
    // A destroyed child can still be in the list, so doomed ones don't count.
    for (const auto& child : object().children())
        if (child->tag() == nameTag && !child->doomed()) return true;
    return false;
}

void SpindrelPlayerController::drop_held_magnets() {
    for (const auto& child : object().children())
        if (child->tag() == "Magnet") destroy(*child);
}

Sequence SpindrelPlayerController::MagnetActive(Ref<Object> magnet) {
    constexpr double lasts = 10;
    while (CanMagnetActive(magnet)) co_await next_frame();
    if (magnet) {
        SpindrelSoundManager& sounds = *SpindrelSoundManager::Instance;
        sounds.PlaySound(sounds.collectItem);
        magnet->set_parent(&object());
        magnet->need<SpindrelMagnet>().be_held();
        range_ring(object()).set_active(false);
        co_await real_seconds(lasts);
    }
    // It may be gone by now: a magnet caught 6 s later has destroyed it. The check at the end then
    // finds the newer one and leaves the ring hidden until that one's own 10 s are over.
    if (magnet) {
        destroy(*magnet);
        co_await end_of_frame();
    }
    if (!CheckChildrenObjectByTag("Magnet")) range_ring(object()).set_active(true);
}

}  // namespace vt::orbit
