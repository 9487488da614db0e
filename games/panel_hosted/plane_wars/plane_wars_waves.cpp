/*
 * Sends squads of small enemies down the sky in formations. begin starts come, which waits, calls
 * send for one squad after the other and shortens the pauses. A squad is one entry in squads_ with
 * the distance it has flown; on_frame advances that, and place works out from it where the plane
 * of a given rank belongs. Planes know their squad by its index, so entries must keep their
 * position during a run. shot_down counts losses and pays for a whole squad.
 */
#include "games/panel_hosted/plane_wars/plane_wars_waves.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

constexpr float fly_in = 4;      // units a second, until the first ones are in view
constexpr float in_view = 2.2f;  // below the upper edge
constexpr int most = 10;         // planes of a squad
constexpr float shortest = 4;    // seconds between two squads
constexpr int bonus = 50;        // for a whole squad
constexpr int stars_of_a_squad = 3;
constexpr float wide = 8;  // a view has room for more planes

/// From the middle plane of a squad.
float beside(int rank, int planes) {
    // Five planes get -2 to 2, four get -1.5 to 1.5, so both kinds of squad are centred.
    return static_cast<float>(rank) - 0.5f * static_cast<float>(planes - 1);
}

// Like the other formations, gives the way to the side and the way down from the start, not a
// height. The tip leads: a plane two places from the middle is 3.5 aside and 2.2 behind.
vec2 wedge(int rank, int planes, float flown, float) {
    const float k = beside(rank, planes);
    return {1.75f * k + 0.8f * std::sin(0.7f * flown), flown - 1.1f * std::abs(k)};
}

vec2 row(int rank, int planes, float flown, float) {
    return {2.5f * beside(rank, planes) + 1.4f * std::sin(0.8f * flown),
            flown - 0.5f * static_cast<float>(rank % 2)};
}

vec2 snake(int rank, int, float flown, float side) {
    // Every plane flies the same curve, 1.6 units after the one before it.
    const float down = flown - 1.6f * static_cast<float>(rank);
    return {side * std::sin(0.55f * down), down};
}

vec2 ring(int rank, int planes, float flown, float) {
    constexpr float widest = 3.3f, closest = 1.6f;
    // The ring closes from 3.3 to 1.6, which it reaches after 8.5 units. Taking widest off the way
    // down keeps its lowest plane from starting below the others' start.
    const float radius = std::max(closest, widest - 0.2f * flown);
    const float angle = 6.2832f * static_cast<float>(rank) / static_cast<float>(planes) + 0.35f * flown;
    return {radius * std::cos(angle), flown - widest + radius * std::sin(angle)};
}

vec2 scissors(int rank, int, float flown, float side) {
    // Ranks 0 and 1 are a pair at one height, 2 and 3 the next. The partners start on opposite
    // sides and cross in the middle.
    const float down = flown - 1.8f * static_cast<float>(rank / 2);
    return {(rank % 2 ? side : -side) * std::cos(0.33f * down), down};
}

}  // namespace

const std::vector<Formation>& formations() {
    // The last number is the room needed on each side of the middle. With 0 the formation spans
    // the view by itself and isn't moved towards the player.
    static const std::vector<Formation> all = {{"大雁队来了！", wedge, 4.5f},
                                               {"长蛇队来了！", snake, 0},
                                               {"一字队来了！", row, 5.5f},
                                               {"剪刀队来了！", scissors, 0},
                                               {"圆圈队来了！", ring, 3.3f}};
    return all;
}

void Waves::begin() {
    run(come());
}

Sequence Waves::come() {
    const Level& level = level_of(gameManager->difficulty());
    co_await seconds(level.first_squad);
    for (int number = 0; gameManager->running(); ++number) {
        send(number);
        // Each pause is 0.6 s shorter than the last: one of 10 s would be down to the shortest, 4
        // s, after ten squads.
        co_await seconds(std::max(shortest, level.between_squads - 0.6f * static_cast<float>(number)));
    }
}

void Waves::send(int number) {
    const vec2 half = gameManager->half_view();
    const Level& level = level_of(gameManager->difficulty());
    // The first ones come in their order; then anything may.
    const auto& all = formations();
    const std::size_t kind = number < static_cast<int>(all.size())
                                 ? static_cast<std::size_t>(number)
                                 : static_cast<std::size_t>(Random::range(0, static_cast<int>(all.size())));
    Squad squad{.formation = &all[kind]};
    // One plane more with every second squad, and one in a wide view, up to ten.
    squad.planes = std::min(level.squad_planes + number / 2 + (half.x > wide ? 1 : 0), most);
    squad.speed = level.squad_speed * (1 + level.rush * static_cast<float>(number));
    if (const float room = squad.formation->room; room > 0) {
        // Not below 0, or in a narrow view the limits of the clamp below would change places.
        const float side = std::max(0.0f, half.x - room - 1);
        squad.middle =
            std::clamp(gameManager->planeWars->transform().position().x + Random::real(-4, 4), -side, side);
    }
    gameManager->announce(squad.formation->name);
    hub::play("Whoosh", 0.5f);
    const int index = static_cast<int>(squads_.size());
    // Must come before the planes are taken, since place reads the squad by this index. An index
    // also stays good when the vector grows and moves its entries.
    squads_.push_back(squad);
    for (int rank = 0; rank < squad.planes; ++rank) {
        // From the third squad on, ranks 1, 4 and 7 come from the second pool.
        const bool shooter = number > 1 && rank % 3 == 1;
        gameManager->enemies[shooter ? 1 : 0].take(vec3(place(index, rank), 0), [&](Object& plane) {
            // Whole division: with tougher at 3, squads 0 to 2 get nothing extra and 3 to 5 one
            // hit point.
            plane.need<PlaneWars_Enemy>().join(index, rank, number / level.tougher);
        });
    }
}

void Waves::on_frame() {
    if (!gameManager->running()) return;
    // Advanced once for the whole squad, so its planes can't drift apart. The first 2.2 units go
    // at the fixed speed, which brings slow squads into view quickly.
    for (Squad& squad : squads_) squad.flown += (squad.flown < in_view ? fly_in : squad.speed) * Time::step();
}

vec2 Waves::place(int squad, int rank) const {
    const Squad& own = squads_[static_cast<std::size_t>(squad)];
    const vec2 half = gameManager->half_view();
    const vec2 place = own.formation->place(rank, own.planes, own.flown, std::min(half.x - 1.2f, 8.5f));
    // Turns the way down into a height: 0 is one unit above the upper edge.
    return {own.middle + place.x, half.y + 1 - place.y};
}

void Waves::shot_down(int squad, vec3 place) {
    Squad& own = squads_[static_cast<std::size_t>(squad)];
    // Pays when the count reaches the number of planes; a squad with a loss fewer brings nothing.
    if (++own.shot_down < own.planes) return;
    hub::play("Cheer", 0.7f);
    gameManager->announce("整队打跑！+" + std::to_string(bonus));
    gameManager->AddScore(bonus, place);
    gameManager->stars->drop(place, stars_of_a_squad);
}

}  // namespace vt::plane_wars
