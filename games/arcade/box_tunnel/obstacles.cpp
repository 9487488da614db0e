/*
 * Keeps a ring of obstacle sets and a ring of items, and sends the sets towards the camera one
 * after another. The manager's spawn sequence switches a set on, which makes the set choose and
 * show a layout; the set then moves itself each frame and switches itself off when it gets to the
 * camera. In mode PickUp a shown layout also borrows an item from the manager. The score comes
 * back through OnPoint and shortens the wait between sets. Hitting an obstacle ends the game,
 * touching an item adds a point.
 */
#include "games/arcade/box_tunnel/obstacles.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/physics/contact.h"
#include "engine/physics/physics3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/box_tunnel/events.h"
#include "games/arcade/box_tunnel/game_manager.h"

namespace vt::box_tunnel {
namespace {

constexpr int items = 10;

bool is_player(const Object& object) {
    return object.name().find("Player") != std::string::npos;
}

bool is_free(vec3 place) {
    static std::vector<Collider3*> found;
    // Asks for obstacle_layer alone, so what lies on other layers does not make a place count as
    // taken.
    Physics3::in_box(place, vec3(4), {1, 0, 0, 0}, found, {.layers = layers::mask(obstacle_layer)});
    return found.empty();
}

zr_GameMode mode() {
    return zr_GameManager::Instance()->mode();
}

}  // namespace

void zr_Obstacle::place_item() {
    // The item from the last showing goes back first; otherwise it would come along again if no
    // free place is found now.
    take_back_item();
    constexpr int checks = 12;
    for (int i = 0; i < checks; ++i) {
        const vec3 place = CalculatePosition();
        if (!is_free(place)) continue;
        Object& item = zr_ObstaclesManager::Instance()->GetItem();
        item.set_active(false);
        item.set_parent(&object());
        item.transform().set_position(place);
        item.set_active(true);
        cacheObject = item;
        return;
    }
}

void zr_Obstacle::take_back_item() {
    // GetItem goes round without asking who holds an item, so another layout may have it by now.
    // Then it is left alone.
    if (!cacheObject || cacheObject->parent() != &object()) return;
    cacheObject->set_active(false);
    cacheObject->set_parent(zr_ObstaclesManager::Instance()->ItemParent.get());
}

/// On the left, right or upper wall.
vec3 zr_Obstacle::CalculatePosition() const {
    const vec2 across = m_Root->HorizontalLimit, up = m_Root->VerticalLimit;
    const float z = transform().position().z;
    switch (Random::range(0, 3)) {
        case 0:
            return {across.x, Random::real(up.x, up.y), z};
        case 1:
            return {across.y, Random::real(up.x, up.y), z};
        default:
            return {Random::real(across.x, across.y), up.y, z};
    }
}

void zr_ObstacleRoot::on_enabled() {
    for (const Ref<zr_Obstacle>& each : AllObstacles) each->object().set_active(false);
    PickupEffect->set_active(false);
    zr_ObstaclesManager& manager = *zr_ObstaclesManager::Instance();
    // Has to come before SetLastObstacle: the choice is made with the layout shown before this
    // one.
    const int id = manager.SelectNext();
    for (const Ref<zr_Obstacle>& each : AllObstacles) {
        if (each->layout->ID != id) continue;
        each->object().set_active(true);
        manager.SetLastObstacle(*each->layout);
        // Comes after the layout is switched on, because the search for a free place looks for
        // colliders.
        if (mode() == zr_GameMode::PickUp) each->place_item();
    }
}

void zr_ObstacleRoot::on_frame() {
    const float speed =
        zr_ObstaclesManager::Instance()->SpeedMultiplier * zr_GameManager::Instance()->ScrollSpeed() * 5;
    transform().move_local({0, 0, -Time::step() * speed});
    const Camera* camera = Camera::main();
    if (!camera) return;
    // Gone as soon as it is less than 1 unit ahead of the camera. In mode Free, getting this far
    // is what earns the points.
    if (transform().position().z - camera->transform().position().z >= 1) return;
    if (mode() == zr_GameMode::Free)
        zr_GameManager::Instance()->SetProgresivePoint(
            zr_ObstaclesManager::Instance()->ProgresivePointsPerObstacles);
    object().set_active(false);
}

void zr_ObstacleRoot::OnPickUp(vec3 place) {
    // Off and on again, so that a pickup while the effect still shows enables it anew at the new
    // place.
    PickupEffect->set_active(false);
    PickupEffect->transform().set_position(place);
    PickupEffect->set_active(true);
}

void zr_ObstacleRoot::DoExplosion(vec3 place) const {
    throw_particles(place, 60, explosion);
}

void zr_ObstaclesManager::on_created() {
    choice_ =
        LayoutChoice(mode() == zr_GameMode::Free ? SpaceBetweenSecuences : SpaceBetweenSecuencesInfinity);
    zr_GlobalEvents::OnStartPlay.tell(*this, [this] { OnStartPlay(); });
    zr_GlobalEvents::OnFailGame.tell(*this, [this] { stop_all(); });
    zr_GlobalEvents::OnPoint.tell(*this, [this](int point) {
        Score = point;
        // A score of 0 is taken over but not counted as a point for the choice.
        if (point > 0) choice_.count_point();
    });
}

void zr_ObstaclesManager::on_started() {
    const auto make_hidden = [](const auto& build, const Ref<Object>& parent) -> Object& {
        return build_asleep([&]() -> Object& {
            Object& made = build(*parent);
            // Switched off within build_asleep, since a set that is enabled would already choose a
            // layout and change LastObstacle.
            made.set_active(false);
            return made;
        });
    };
    for (int i = 0; i < maxObstacles * 2; ++i)
        PoolArray.emplace_back(make_hidden(ObstacleTemplate, SpawnObtacles));
    for (int i = 0; i < items; ++i) PoolItemArray.emplace_back(make_hidden(ItemTemplate, ItemParent));
}

void zr_ObstaclesManager::OnStartPlay() {
    RemoveAllObstacles();
    stop_all();
    run(spawn());
}

void zr_ObstaclesManager::RemoveAllObstacles() {
    for (const Ref<Object>& set : PoolArray) set->set_active(false);
}

Sequence zr_ObstaclesManager::spawn() {
    co_await seconds(1.5);
    for (;;) {
        // The ring must be long enough for a set to be off again when its turn comes: only
        // switching it on makes it choose a new layout.
        CurrenPoolObject = (CurrenPoolObject + 1) % PoolArray.size();
        Object& set = *PoolArray[CurrenPoolObject];
        set.transform().set_position(SpawnObtacles->transform().position());
        set.transform().set_local_rotation({1, 0, 0, 0});
        set.set_active(true);
        // Read after the set is on, so that the extra time is that of the layout just chosen.
        co_await seconds(wait());
        co_await next_frame();
    }
}

float zr_ObstaclesManager::wait() const {
    const float most =
        mode() == zr_GameMode::PickUp ? maxWaitBetweenObstacles : maxWaitBetweenObstaclesInfinity;
    const float extra = LastObstacle ? static_cast<float>(LastObstacle->ExtraSpaceTime) / 10 : 0;
    // With most = 2, score 5 gives 1.5 seconds; from score 14 on the floor of 2 / 3 holds. An
    // ExtraSpaceTime of 5 adds 0.5 to either.
    return std::max(most - static_cast<float>(Score) / 10, most / 3) + extra;
}

Object& zr_ObstaclesManager::GetItem() {
    CurrenItemObject = (CurrenItemObject + 1) % PoolItemArray.size();
    return *PoolItemArray[CurrenItemObject];
}

void zr_ObstacleCollision::on_trigger_enter(const Contact& contact) {
    if (!is_player(contact.other)) return;
    object().get_in_parents<zr_ObstacleRoot>()->DoExplosion(contact.other.transform().position());
    zr_GameManager::Instance()->GameOver();
}

void zr_ItemPickUp::on_trigger_enter(const Contact& contact) {
    if (!is_player(contact.other)) return;
    zr_GameManager& game = *zr_GameManager::Instance();
    game.set_point(game.point() + 1);
    // Relies on place_item: the item's parent is the layout, and the layout's parent must carry
    // the zr_ObstacleRoot.
    object().parent()->parent()->need<zr_ObstacleRoot>().OnPickUp(transform().position());
    object().set_active(false);
}

}  // namespace vt::box_tunnel
