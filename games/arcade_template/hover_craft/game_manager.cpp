/*
 * Lays the endless path ahead of the craft and runs what belongs to it: scenery, traps, items, sky
 * and explosions. PrepareGame fills the pools, lays the first packs and starts the sky; CreatePath
 * then adds one pack at a time beyond currentPath. A pack gets its scenery, then its contents, and
 * last the depths below it, because these depend on which tiles are missing. Coin paths reach over
 * several packs through a counter that fill looks at first.
 */
#include "games/arcade_template/hover_craft/game_manager.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/hover_craft/effects.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/arcade_template/hover_craft/player_controller.h"

namespace vt::hover_craft {
namespace {

// Indices below these counts are cast straight to the enums, so they must agree with the number of
// enumerators, and those must run from 0 without gaps.
constexpr int obstacle_kinds = 10, item_kinds = 3;

/// Copies of the templates by turns.
Pool make_side(const std::vector<Pool::Make>& templates, int count) {
    // The maker keeps its own copy of the templates and its own counter. Three templates come as
    // 0, 1, 2, 0 and so on. The list must not be empty, as the remainder by zero is undefined.
    return Pool([templates, next = std::size_t(
                                0)]() mutable -> Object& { return templates[next++ % templates.size()](); },
                nullptr, count);
}

}  // namespace

void MagluntGameManager::on_created() {
    MagluntSoundManager& sounds = *MagluntSoundManager::Instance;
    sounds.item = {"CoinCollect"};
    sounds.objectExplore = {"ExplosionSmall"};
    MagluntPlayerController::PlayerDied.tell(*this, [this] { GameOver(); });
}

void MagluntGameManager::PrepareGame() {
    // CreatePath measures from currentPath, so this must be set before the first pack, and the
    // pools must exist before any scenery is taken from them.
    currentPath = firstPathPack;
    create_pools();
    environmentIndex = Random::range(0, static_cast<int>(environments.size()));
    place_scenery(firstPathPack->transform().position());
    for (int i = 0; i < firstPathNumber; ++i) CreatePath(true);
    for (int i = 0; i < initialPath; ++i) CreatePath(false);
    currentSkyColorIndex = Random::range(0, static_cast<int>(skyColors.size()));
    show_sky(skyColors[static_cast<std::size_t>(currentSkyColorIndex)]);
    run(change_sky());
    GameManager::PrepareGame();
}

void MagluntGameManager::create_pools() {
    constexpr int obstacleNumber = 10, coinNumber = 20, otherItemNumber = 5;
    const int pathPackNumber = firstPathNumber + initialPath + 5;
    listPathPack = Pool(pathPackPrefab, nullptr, pathPackNumber);
    listBlackHole = Pool(blackHolePrefab, nullptr, pathPackNumber);
    for (MagluntEnvironment& each : environments) {
        each.listLeftBG = make_side(each.left, pathPackNumber);
        each.listRightBG = make_side(each.right, pathPackNumber);
    }
    for (int i = 0; i < obstacle_kinds; ++i) {
        const auto type = static_cast<MagluntObstacleType>(i);
        using enum MagluntObstacleType;
        const bool barrier = type == LEFT_BARRIER || type == RIGHT_BARRIER;
        // Barriers get 5, bombs 20 and other kinds 10.
        const int count = barrier ? obstacleNumber / 2 : type == BOMB ? obstacleNumber * 2 : obstacleNumber;
        // The makers hold this manager's address, so it must stay in place as long as the pools.
        obstacles_.emplace_back([this, type]() -> Object& { return obstaclePrefab(type); }, nullptr, count);
    }
    for (int i = 0; i < item_kinds; ++i) {
        const auto type = static_cast<MagluntItemType>(i);
        const int count = type == MagluntItemType::COIN ? coinNumber : otherItemNumber;
        items_.emplace_back([this, type]() -> Object& { return itemPrefab(type); }, nullptr, count);
    }
    listHitObstacle = Pool(make_explosion, nullptr, coinNumber);
    listHitItem = Pool(make_sparkle, nullptr, coinNumber + otherItemNumber);
}

// The new pack lies one pack_length further along x than the last and becomes the one that the
// next is measured from. With createPathOnly it stays without traps and items.
void MagluntGameManager::CreatePath(bool createPathOnly) {
    const vec3 position = currentPath->transform().position() + vec3(pack_length, 0, 0);
    Object& pack = listPathPack.take(position);
    currentPath = pack;
    CreateEnvironment(pack);
    Object& black_hole = listBlackHole.take(position + vec3(0, -3, 0));
    if (!createPathOnly) fill(pack);
    show_depths(pack, black_hole);
}

void MagluntGameManager::fill(Object& pack) {
    // While a coin path is running it replaces traps and items altogether.
    if (coinPathNumber > 0) return lay_coin_path(pack);
    CreateTrap(pack);
    add_item(pack);
}

/// The path hides them all but where a tile is missing: through the gap they are seen as far as the fog,
/// which is three packs on.
void MagluntGameManager::show_depths(const Object& pack, Object& black_hole) {
    const auto missing = [](const auto& tile) { return !tile->active_self(); };
    // Counts this pack and the three after it. A gap in pack 10 shows the depths of 10 to 13 and
    // hides those of 14, unless another gap has set the count to 4 again.
    if (std::any_of(pack.children().begin(), pack.children().end(), missing)) open_packs_ = 4;
    const bool seen = open_packs_ > 0;
    for (const auto& depth : black_hole.children()) depth->set_active(seen);
    if (seen) --open_packs_;
}

void MagluntGameManager::CreateEnvironment(const Object& pack) {
    const int score = MagluntScoreManager::Instance->Score();
    // Zero is a multiple of everything and is left out, or laying packs at the start would already
    // change the scenery and speed up the craft. The divisor must not be zero.
    if (score > 0 && score % changeEnvironmentScore == 0) {
        environmentIndex = (environmentIndex + 1) % static_cast<int>(environments.size());
        playerController->IncreaseSpeed();
    }
    place_scenery(pack.transform().position());
}

void MagluntGameManager::place_scenery(vec3 place) {
    MagluntEnvironment& environment = environments[static_cast<std::size_t>(environmentIndex)];
    environment.listLeftBG.take(place + vec3(0, 0, path_edge));
    environment.listRightBG.take(place - vec3(0, 0, path_edge));
}

void MagluntGameManager::add_item(const Object& pack) {
    using enum MagluntItemType;
    // CreateTrap has run by now, so tiles that it switched off are not among the choices, and no
    // item hangs over a gap.
    std::vector<const Object*> ground;
    for (const auto& tile : pack.children())
        if (tile->active()) ground.push_back(tile.get());
    if (ground.empty()) return;
    const Object& tile = *Random::pick(ground);
    // With a coinFrequency of 0.4, the other 0.6 is shared evenly, 0.2 for each case. A
    // laserFrequency of 0.5 then gives a laser on 0.1 of the packs that have ground.
    if (Random::chance(coinFrequency)) return CreateItem(tile, COIN, 1);
    switch (Random::range(0, item_kinds)) {
        case 2:
            return CreateItem(tile, LASER, laserFrequency);
        case 1:
            return CreateItem(tile, MAGNET, magnetFrequency);
        default:
            if (Random::chance(coinPathFrequency)) CreateCoinPath();
    }
}

void MagluntGameManager::CreateItem(const Object& tile, MagluntItemType type, float chance) {
    if (!Random::chance(chance)) return;
    // The place of a tile is its near end, so half a pack along x leads to its middle.
    const vec3 middle = tile.transform().position() + vec3(pack_length / 2, 0, 0);
    items_[static_cast<std::size_t>(type)].take(at_craft_height(middle));
}

void MagluntGameManager::CreateCoinPath() {
    // The upper bound is excluded: 5 and 10 give 5 to 9 packs. They begin with the next pack that
    // is filled, and the lane is drawn once so that the path runs straight on.
    coinPathNumber = Random::range(minCoinPathNumber, maxCoinPathNumber);
    pathChildIndex = Random::range(0, lane_count);
}

/// One lane alone, with a coin.
void MagluntGameManager::lay_coin_path(Object& pack) {
    const Object& lane = pack.child(pathChildIndex);
    CreateItem(lane, MagluntItemType::COIN, 1);
    // The tiles switched off here count as missing in show_depths, which runs right after.
    for (const auto& tile : pack.children())
        if (tile.get() != &lane) tile->set_active(false);
    --coinPathNumber;
}

void MagluntGameManager::show_sky(Color color) {
    skyBox->sky = color;
    // The alpha of the fog has its own setting and must survive the change of colour.
    skyBox->fog = color.with_alpha(skyBox->fog.a);
}

Sequence MagluntGameManager::change_sky() {
    while (!is_playing()) co_await next_frame();
    const auto color = [this] { return skyColors[static_cast<std::size_t>(currentSkyColorIndex)]; };
    // Play is checked between fades, so a fade under way when play stops still runs to its end.
    while (is_playing()) {
        const float duration = Random::real(minSkyColorLerpTime, maxSkyColorLerpTime);
        const Color from = color();
        currentSkyColorIndex = (currentSkyColorIndex + 1) % static_cast<int>(skyColors.size());
        for (float t = 0; t < duration;) {
            t += Time::step();
            // The last step may overshoot the duration; the cap makes the fade end exactly on the
            // new colour, from which the next one starts.
            show_sky(Color::lerp(from, color(), std::min(t / duration, 1.0f)));
            co_await next_frame();
        }
    }
}

void MagluntGameManager::ItemExplore(vec3 position) {
    run(Exploding(listHitItem, position, false, 0));
}

void MagluntGameManager::ObstacleExplore(vec3 position) {
    run(Exploding(listHitObstacle, position, false, 0));
}

void MagluntGameManager::PlayerExplodes(vec3 position, float delay) {
    run(Exploding(listHitObstacle, position, true, delay));
}

// Position and delay are copied into the sequence, but the pool is held by reference and must
// outlive the wait.
Sequence MagluntGameManager::Exploding(Pool& listParticle, vec3 position, bool isPlayerDie, float delay) {
    if (delay > 0) co_await seconds(delay);
    MagluntSoundManager& sounds = *MagluntSoundManager::Instance;
    // The pool tells what was hit: obstacles and the craft share one and are heard here, while
    // items make no sound at this point.
    if (&listParticle == &listHitObstacle) sounds.PlaySound(sounds.objectExplore);
    const Ref<Object> effect = listParticle.take(position);
    // The effect stays on until its last particle can be gone, and is then switched off rather
    // than destroyed, because it belongs to the pool.
    co_await seconds(burst(*effect, isPlayerDie));
    effect->set_active(false);
}

}  // namespace vt::hover_craft
