/*
 * Works out what a line brings and how far rocket and camera move, from plain numbers and without
 * touching the scene.
 */
#include "games/arcade/space_lanes/rules.h"

#include "engine/scene/random.h"

namespace vt::space_lanes {

LineContent draw_line(int minObstacles, int maxObstacles, float coinSpawnRate, float FruitSpawnRate) {
    LineContent line;
    // The lanes still free. Each rock takes its own out, so no later rock, coin or fruit can land
    // on it; one must remain for the coin and the fruit, so at most four rocks fit.
    std::vector<int> lanes{-2, -1, 0, 1, 2};
    for (int count = Random::range(minObstacles, maxObstacles); count > 0; --count) {
        const int place = Random::range(0, static_cast<int>(lanes.size()));
        line.obstacles.push_back(lanes[place]);
        lanes.erase(lanes.begin() + place);
    }
    if (Random::real(0, 1) < coinSpawnRate) line.coin = Random::pick(lanes);
    if (Random::real(0, 1) < FruitSpawnRate) line.fruit = Random::pick(lanes);
    return line;
}

float glide(float duration, float frame_seconds, float changeLanesSpeed) {
    // A speed of 1 gives 0.1 s; from 2 upwards no time is left and the change is done at once.
    const float seconds = (2 - changeLanesSpeed) / 10;
    // Also in a frame of no length, as while the host pauses.
    return seconds > 0 ? duration + frame_seconds / seconds : 1;
}

float lean(float camera, float rocket, float offset, float share) {
    constexpr float most = 0.25f;
    // At the limit the camera stops only outwards: at 0.25 it stays for a rocket at 1 but moves
    // for one at -1 or 0.
    const bool moves = (rocket < 0 && camera > -most) || (rocket > 0 && camera < most) || rocket == 0;
    return moves ? camera + (rocket + offset - camera) * share : camera;
}

}  // namespace vt::space_lanes
