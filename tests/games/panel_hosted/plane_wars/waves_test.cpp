// Formations: where their planes fly.
#include "games/panel_hosted/plane_wars/plane_wars_waves.h"

#include <gtest/gtest.h>

#include <cmath>

#include "games/panel_hosted/plane_wars/plane_wars_guns.h"

namespace vt::plane_wars {
namespace {

constexpr float side = 5.5f;

TEST(Formations, ComeDownWithinTheViewAndCoverNobodyOfTheirOwn) {
    for (const Formation& formation : formations())
        for (float flown = 3; flown < 14; flown += 0.25f)
            for (int a = 0; a < 8; ++a) {
                const vec2 place = formation.place(a, 8, flown, side);
                const vec2 before = formation.place(a, 8, flown - 0.25f, side);
                EXPECT_GT(place.y, before.y) << formation.name << " turns back";
                if (formation.room == 0) EXPECT_LE(std::abs(place.x), side + 0.01f) << formation.name;
                for (int b = 0; b < a; ++b)
                    if (formation.room > 0)
                        EXPECT_GT(glm::distance(place, formation.place(b, 8, flown, side)), 1)
                            << formation.name;
            }
}

TEST(Guns, EachUpgradeHitsHarderAndLooksNew) {
    const auto strength = [](const Guns& guns) { return guns.power * static_cast<int>(guns.guns.size()); };
    for (std::size_t i = 1; i < all_guns().size(); ++i)
        EXPECT_GT(strength(all_guns()[i]), strength(all_guns()[i - 1])) << all_guns()[i].greeting;
}

}  // namespace
}  // namespace vt::plane_wars
