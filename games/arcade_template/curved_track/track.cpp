/*
 * Decides when things on the track are out of sight and recycles or destroys them, and bends the
 * picture towards the slab below the player. is_left_behind is the test that both slabs and loose
 * objects ask in each frame; a slab that passes it goes to the player's ReUsePlane, a loose object
 * is destroyed. Air runs after the player and eases the bend, while the fog takes the sky's colour
 * directly.
 */
#include "games/arcade_template/curved_track/track.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/motion/easing.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/arcade_template/curved_track/models.h"
#include "games/arcade_template/curved_track/player_controller.h"

namespace vt::curved_track {

bool is_left_behind(const Model& thing) {
    const Transform& place = thing.transform();
    const Wendrow_GameManager* game = Wendrow_GameManager::Instance.get();
    if (!game || !game->playerController) return false;
    // A cheap test first: what is level with the player or ahead stays, wherever the camera looks.
    if (place.position().z >= game->playerController->transform().position().z) return false;
    const Transform& camera = Camera::main()->transform();
    const Mesh::Bounds& bounds = thing.mesh->bounds();
    // Starts with the depth of the box's centre along the view and adds half of each side as seen
    // in that direction, which gives the depth of its foremost corner. A centre 3 behind the
    // camera with a reach of 5 gives 2, so the thing is kept.
    float nearest = glm::dot(camera.forward(), place.to_world(bounds.centre()) - camera.position());
    for (int axis = 0; axis < 3; ++axis)
        nearest += std::abs(glm::dot(camera.forward(), vec3(place.world()[axis]))) * bounds.size()[axis] / 2;
    return nearest < 0;
}

void Wendrow_CreateMesh::createMesh(float width, float length) {
    need<Model>().mesh = slab_mesh(width, length);
    Model::make("Kerbs", kerbs_mesh(width, length), &object()).rim = 0;
}

void Wendrow_CreateMesh::on_frame() {
    // A true result means that the game and its player exist, so both are used below without a
    // test.
    if (!is_left_behind(need<Model>())) return;
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    // After the run has ended the slabs stay where they are.
    if (game.GameState() == Wendrow_GameState::GameOver) return;
    log_info(object().name());
    game.playerController->ReUsePlane(object());
}

void Wendrow_DestroyObject::on_frame() {
    if (is_left_behind(need<Model>()) && Wendrow_GameManager::Instance->playerController->isPlay)
        destroy(object());
}

void Air::on_frame() {
    constexpr float distance = 800;
    constexpr vec2 at_that_distance{0.25f, 0.06f};
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    Environment& air = need<Environment>();
    // Divides by the square of the distance because the bend grows with it: a sideways value of 40
    // becomes a shift of 10 at 800.
    const vec2 wanted = game.playerController->bend_below() * at_that_distance / (distance * distance);
    // changing_ holds the speed of the change between frames, so the bend doesn't jump when the
    // player reaches another slab.
    air.bend = smooth_damp(air.bend, wanted, changing_, 1, Time::step());
    air.fog = game.SkyMaterial->color();
}

Object& make_slab(Object& parent) {
    // The slab has no mesh yet. createMesh must supply one before the slab falls behind the
    // player, as is_left_behind then reads its bounds.
    Model& model = Model::make("Plane", nullptr, &parent);
    model.rim = 0;
    model.object().set_tag("Plane");
    model.object().add<Wendrow_CreateMesh>();
    return model.object();
}

}  // namespace vt::curved_track
