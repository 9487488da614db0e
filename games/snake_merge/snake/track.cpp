/*
 * Fills the tiles of the track and runs what stands on them. A tile draws free points for its
 * filling, then has the game manager create one thing a frame. Blocks count down when they are
 * hit; body parts and items react to the first touch of the object tagged "Player" and pass other
 * contacts on to Cleared, which switches them off at the "Respawn" zone. Objects are switched off
 * and not destroyed, so InitValues has to set up the state of a thing before each use.
 */
#include "games/snake_merge/snake/track.h"

#include <array>
#include <string_view>

#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/physics/query.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/snake_merge/snake/effects.h"
#include "games/snake_merge/snake/ingame_manager.h"
#include "games/snake_merge/snake/player_controller.h"
#include "games/snake_merge/snake/services.h"

namespace vt::snake {
namespace {

// Over the full reach of 20 a coin needs 0.4 seconds to a head that stands still.
constexpr float magnet_reach = 20, magnet_speed = 50;
constexpr float shrink_seconds = 0.15f;

/// Where things may stand on a tile, seen from above, the nearest row first: B blocks, O obstacles, I what
/// the snake takes.
constexpr std::array<std::string_view, 6> points{"B.BOIOI", "OO.IIBB", ".BOIBOI",
                                                 "OIIBB.O", "IIOBO.B", "B.BIOIO"};
// Width and depth of a cell. Seven columns and six rows around the tile's middle reach from -6 to
// 6 in x and from -6.25 to 6.25 in z.
constexpr vec2 cell{2, 2.5f};

// Returns the points in world space, row by row. The first B, in row 0 and column 0, lies at the
// tile's position plus (-6, 0, -6.25). Each of the three letters occurs 12 times, which is the
// most that a tile can hold of its kind.
std::vector<vec3> points_of(char kind, vec3 tile) {
    std::vector<vec3> found;
    for (std::size_t row = 0; row < points.size(); ++row)
        for (std::size_t column = 0; column < points[row].size(); ++column)
            if (points[row][column] == kind)
                found.push_back(tile + vec3((static_cast<float>(column) - 3) * cell.x, 0,
                                            (static_cast<float>(row) - 2.5f) * cell.y));
    return found;
}

using Create = void (K_V_IngameManager::*)(vec3);
struct Placement {
    Create create;
    vec3 place;
};

/// What comes where, in this order, never two at one point. It ends where a kind finds no point that is free;
/// a shield or magnet is left out instead.
std::vector<Placement> plan(const TileFilling& filling, vec3 tile) {
    using Game = K_V_IngameManager;
    std::vector<Placement> all;
    std::vector<vec3> free;
    // Draws up to count points from those still free and tells whether the count was met. A count
    // of 0 is met at once, also when nothing is free. The two flags are passed as a count of 0 or
    // 1.
    const auto put = [&](int count, Create create) {
        for (; count > 0 && !free.empty(); --count) {
            const auto drawn = free.begin() + Random::range(0, static_cast<int>(free.size()));
            all.push_back({create, *drawn});
            // Taking the point out keeps a second thing from landing on it. It comes last because
            // it makes the iterator drawn invalid.
            free.erase(drawn);
        }
        return count <= 0;
    };
    free = points_of('I', tile);
    if (!put(filling.bodyPartAdderNumber, &Game::CreateBodyPartAdder) ||
        !put(filling.coinNumber, &Game::CreateCoinItem))
        return all;
    put(filling.isCreateShield, &Game::CreateShieldItem);
    put(filling.isCreateMagnet, &Game::CreateMagnetItem);
    free = points_of('B', tile);
    if (!put(filling.blockNumber, &Game::CreateBlock)) return all;
    free = points_of('O', tile);
    put(filling.obstacleNumber, &Game::CreateObstacle);
    return all;
}

}  // namespace

void track_layers::arrange() {
    // First switches off all ten pairs of the four layers, each layer with itself included; the
    // three lines after the loop switch back on those that are to meet. A new layer has to lie
    // within this range and needs its pairs listed there.
    for (int one = solids; one <= clean_up; ++one)
        for (int other = one; other <= clean_up; ++other) LayerPairs::ignore(one, other);
    LayerPairs::ignore(goods, snake, false);
    LayerPairs::ignore(solids, clean_up, false);
    LayerPairs::ignore(goods, clean_up, false);
}

vec3 seen_size(const Model& model) {
    const mat4& world = model.transform().world();
    const vec3 size = model.mesh->bounds().size();
    // Each column of the matrix is one of the model's axes in the world, scale included. The
    // absolute values add up how far the turned bounds reach along each world axis: a 2 by 1 by 1
    // box turned 45 degrees about y gives about 2.12 by 1 by 2.12.
    return glm::abs(vec3(world[0])) * size.x + glm::abs(vec3(world[1])) * size.y +
           glm::abs(vec3(world[2])) * size.z;
}

void Cleared::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == "Respawn") object().set_active(false);
}

// ---- tiles

void K_V_GroundController::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Respawn") return;
    // The tile is already inactive when the manager is asked for the next one.
    object().set_active(false);
    K_V_IngameManager::Instance->CreateGround(true);
}

// The filling is taken by value because the sequence lives on over many frames, while
// CreateObjects only has a reference to its caller's.
Sequence K_V_GroundController::CRCreateObjects(TileFilling filling) {
    // The plan is drawn once, from the tile's position at that moment, so the tile must be in
    // place before CreateObjects is called.
    for (const Placement& each : plan(filling, transform().position())) {
        (K_V_IngameManager::Instance.get()->*each.create)(each.place);
        co_await next_frame();
    }
}

// ---- blocks

void K_V_BlockController::InitValues(int blockNumber) {
    currentBrokenNumber = blockNumber;
    textMesh->text = std::to_string(currentBrokenNumber);
}

void K_V_BlockController::CountDownBrokenNumber() {
    --currentBrokenNumber;
    services().ScoreManager.AddCurrentScore(1);
    textMesh->text = std::to_string(currentBrokenNumber);
    punch_scale(object(), 0.12f, 0.12f);
    // A block that starts at 3 shows 2, 1 and 0 and breaks on the third hit. The score has gone up
    // by one for each hit, the last included.
    if (currentBrokenNumber >= 1) return;
    services().SoundManager.PlayOneSound(K_V_SoundManager::destroyBlock);
    object().set_active(false);
    const vec3 place = transform().position();
    K_V_EffectManager::Instance->CreateBlockExplode(blockType, place);
    K_V_IngameManager::Instance->CreateFadingText(place + vec3(0, seen_size(need<Model>()).y + 0.1f, 0),
                                                  blockType);
}

// ---- what the snake takes

void K_V_BodyPartAdder::InitValues(int number) {
    bodyPartNumber = number;
    textMesh->text = std::to_string(number);
    isHitPlayer = false;
}

void K_V_BodyPartAdder::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Player") return Cleared::on_trigger_enter(contact);
    // The object stays active while it shrinks, so it can be touched again. The flag lets only the
    // first touch count until InitValues clears it.
    if (std::exchange(isHitPlayer, true)) return;
    textMesh->object().set_active(false);
    K_V_PlayerController& snake = *K_V_PlayerController::Instance;
    for (int i = 0; i < bodyPartNumber; ++i) snake.AddBodyPart();
    // Switched off only when the shrinking is over, or it would vanish at once.
    scale_to(object(), 0, shrink_seconds).then([this] { object().set_active(false); });
    snake.ScaleAllBodies();
    services().SoundManager.PlayOneSound(K_V_SoundManager::collectBody);
}

void K_V_ItemController::InitValues() {
    rotatingSpeed = Random::real(minRotatingSpeed, maxRotatingSpeed);
    isHitPlayer = false;
    // itemType must be set before InitValues, since only a coin starts to watch for the magnet
    // here.
    if (itemType == K_V_ItemType::COIN) run(CRWaitForMagnetMode());
}

void K_V_ItemController::on_frame() {
    transform().turn({0, rotatingSpeed * Time::step(), 0});
}

void K_V_ItemController::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Player") return Cleared::on_trigger_enter(contact);
    if (std::exchange(isHitPlayer, true)) return;
    // The position and size of the item are read in take(), before it is switched off.
    take();
    object().set_active(false);
}

void K_V_ItemController::take() {
    K_V_PlayerController& snake = *K_V_PlayerController::Instance;
    const K_V_SoundManager& sound = services().SoundManager;
    const vec3 above = transform().position() + vec3(0, seen_size(*meshRender).y, 0);
    switch (itemType) {
        case K_V_ItemType::MAGNET:
            sound.PlayOneSound(K_V_SoundManager::enableMagnetMode);
            // The sound plays in any case, but a magnet taken while another is on does not start
            // the mode again. The shield below is handled likewise, by IsImmortal().
            if (!snake.IsOnMagnetMode()) snake.SetMagetMode(true);
            break;
        case K_V_ItemType::SHIELD:
            sound.PlayOneSound(K_V_SoundManager::enableShield);
            K_V_EffectManager::Instance->CreateShieldCollectEffect(above);
            if (!snake.IsImmortal()) snake.EnableAllShields();
            break;
        case K_V_ItemType::COIN:
            sound.PlayOneSound(K_V_SoundManager::collectCoin);
            ++services().CoinManager.CollectedCoins;
            K_V_EffectManager::Instance->CreateCoinCollectEffect(above);
            break;
    }
}

/// A coin ahead flies to the head once the magnet has caught it, also when the magnet ends meanwhile.
Sequence K_V_ItemController::CRWaitForMagnetMode() {
    const auto head = [] { return K_V_PlayerController::Instance->transform().position(); };
    // Asks for the head's place anew on each call, as the snake moves on. A coin level with the
    // head or behind it is not caught.
    const auto caught = [this, head] {
        const vec3 place = transform().position();
        return K_V_PlayerController::Instance->IsOnMagnetMode() && place.z > head().z &&
               glm::distance(place, head()) <= magnet_reach;
    };
    co_await next_frame();
    while (!caught()) co_await next_frame();
    // Has no end of its own: the coin flies until it touches the snake and on_trigger_enter
    // switches it off. At 60 frames a second it moves about 0.83 units a frame.
    for (;; co_await next_frame())
        transform().set_position(move_towards(transform().position(), head(), magnet_speed * Time::step()));
}

}  // namespace vt::snake
