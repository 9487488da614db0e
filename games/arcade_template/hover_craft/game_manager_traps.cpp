// What lies in wait on a pack of the path.
#include <algorithm>

#include "engine/scene/random.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/arcade_template/hover_craft/player_controller.h"

namespace vt::hover_craft {
namespace {

using Tiles = std::vector<Object*>;

/// All tiles of a pack in any order.
Tiles shuffled(const Object& pack) {
    Tiles tiles;
    for (const auto& tile : pack.children()) tiles.push_back(tile.get());
    Random::shuffle(tiles);
    return tiles;
}

// The number drawn is used as an index at once, so the pack must have at least one tile.
vec3 any_place(const Object& pack) {
    return pack.child(Random::range(0, pack.child_count())).transform().position();
}

/// One that has neighbours to both sides; null when there is none.
const Object* any_inner_tile(const Object& pack) {
    Tiles tiles = shuffled(pack);
    // What is left keeps its shuffled order, so the first one is already a random pick.
    std::erase_if(
        tiles, [](const Object* tile) { return tile->name() == "LastLeft" || tile->name() == "LastRight"; });
    return tiles.empty() ? nullptr : tiles.front();
}

}  // namespace

Object& MagluntGameManager::place(MagluntObstacleType type, vec3 position) {
    // The type's number is the index, so the pools have to stand in the order of the enum.
    return obstacles_[static_cast<std::size_t>(type)].take(position);
}

vec3 MagluntGameManager::at_craft_height(vec3 position) const {
    position.y = playerController->transform().position().y;
    return position;
}

void MagluntGameManager::CreateTrap(Object& pack) {
    using enum MagluntObstacleType;
    // Pyramids hold two of the numbers, 4 and 8, so they come twice as often as a trap with one
    // number.
    switch (Random::range(0, 11)) {
        case 0:
            return HideGround(pack);
        case 1:
            place(BOXES, pack.transform().position());
            return;
        case 2:
            // The rock's origin is its middle: half its size lifts it onto the tile.
            place(ROLLING_ROCK, any_place(pack) + vec3(0, rock_size / 2, 0));
            return;
        case 3:
            return CreateBarrier(pack);
        case 4:
        case 8:
            return CreatePyramid(pack);
        case 5:
            place(ROTATING_WALL, any_place(pack));
            return;
        case 6:
            return CreateSpindle(pack);
        case 7:
            return CreateHinge(pack);
        case 9:
            return CreateBombs(pack);
        default:
            return CreateRollingBall(pack);
    }
}

/// One tile is missing, or two.
void MagluntGameManager::HideGround(Object& pack) {
    Tiles tiles = shuffled(pack);
    // The minimum matters when a pack has fewer tiles: resize would pad the list with nulls, which
    // the loop follows.
    tiles.resize(std::min<std::size_t>(tiles.size(), Random::chance(0.5f) ? 1 : 2));
    for (Object* tile : tiles) tile->set_active(false);
}

void MagluntGameManager::CreateBarrier(const Object& pack) {
    const bool left = Random::chance(0.5f);
    place(left ? MagluntObstacleType::LEFT_BARRIER : MagluntObstacleType::RIGHT_BARRIER,
          pack.transform().position() + vec3(0, 0, left ? path_edge : -path_edge));
}

/// Still flat.
void MagluntGameManager::CreatePyramid(const Object& pack) {
    // The height is set on each take, as a piece from the pool may have been used before. Being
    // 0.1 below the tile's top keeps it out of sight.
    place(MagluntObstacleType::PYRAMID, any_place(pack) + vec3(0, -0.1f, 0))
        .transform()
        .set_local_scale({1, 0, 1});
}

void MagluntGameManager::CreateSpindle(const Object& pack) {
    if (const Object* tile = any_inner_tile(pack))
        place(MagluntObstacleType::SPINDLE, tile->transform().position());
}

/// Over two lanes.
void MagluntGameManager::CreateHinge(const Object& pack) {
    const Object* tile = any_inner_tile(pack);
    if (!tile) return;
    // MiddleLeft moves towards +z, the side of the left barrier, and other inner tiles the other
    // way. Either way the hinge is centred between two neighbouring lanes.
    const float aside = tile->name() == "MiddleLeft" ? lane_width / 2 : -lane_width / 2;
    place(MagluntObstacleType::HINGE, tile->transform().position() + vec3(0, 0, aside));
}

/// One, two, or in all lanes but two.
void MagluntGameManager::CreateBombs(const Object& pack) {
    Tiles tiles = shuffled(pack);
    const auto most = static_cast<int>(tiles.size());
    const int counts[] = {1, 2, most - 2};
    // With five tiles the choice is 1, 2 or 3. With a single tile it is 1, 2 or -1, which the
    // clamp turns into 1, 1 or 0.
    tiles.resize(static_cast<std::size_t>(std::clamp(Random::pick(counts), 0, most)));
    for (const Object* tile : tiles)
        place(MagluntObstacleType::BOMB, at_craft_height(tile->transform().position()));
}

void MagluntGameManager::CreateRollingBall(const Object& pack) {
    // It starts in an outer lane; a pack without a tile of that name gets no ball.
    if (const Object* tile = pack.find(Random::chance(0.5f) ? "LastLeft" : "LastRight"))
        place(MagluntObstacleType::ROLLING_BALL, at_craft_height(tile->transform().position()));
}

}  // namespace vt::hover_craft
