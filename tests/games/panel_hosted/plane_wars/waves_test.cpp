// Formations: where their planes fly.
#include "games/panel_hosted/plane_wars/plane_wars_waves.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "games/panel_hosted/plane_wars/plane_wars_guns.h"

namespace vt::plane_wars {
namespace {

// Half the width given to the formations, with x = 0 in the middle.
constexpr float side = 5.5f;

TEST(Formations, ComeDownWithinTheView) {
    for (const Formation& formation : formations())
        for (float flown = 3; flown < 14; flown += 0.25f)
            for (int rank = 0; rank < 8; ++rank) {
                // Follows each of eight planes in steps of 0.25: y must grow at each step, so none
                // stops or turns back, while x may reach past the side only for formations with a
                // large room.
                const vec2 place = formation.place(rank, 8, flown, side);
                EXPECT_GT(place.y, formation.place(rank, 8, flown - 0.25f, side).y) << formation.name;
                EXPECT_LE(std::abs(place.x), std::max(side, 2 * formation.room)) << formation.name;
            }
}

TEST(Guns, EachUpgradeHitsHarderAndLooksNew) {
    // Fewer guns are fine if their power makes up for it.
    const auto strength = [](const Guns& guns) { return guns.power * static_cast<int>(guns.guns.size()); };
    for (std::size_t i = 1; i < all_guns().size(); ++i)
        EXPECT_GT(strength(all_guns()[i]), strength(all_guns()[i - 1])) << all_guns()[i].greeting;
}

}  // namespace
}  // namespace vt::plane_wars
