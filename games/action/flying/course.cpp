/*
 * Turns the legs of a course into the places of its rings, and holds the table of courses. Each
 * place builds on the one before, so a change to one leg moves all later rings.
 */
#include "games/action/flying/course.h"

namespace vt::flying {

std::vector<vec3> Course::rings() const {
    std::vector<vec3> places;
    // The far end of the platform: 60 - 14 = 46 ahead of the plane.
    vec3 place(0, 0, platform_length - behind_plane);
    float heading = 0;
    for (const Leg& leg : way) {
        // Turns add up, climbs do not: the third ring of the first course lies on a heading of 0 +
        // 12 + 18 = 30 degrees.
        heading += leg.turn;
        place += from_degrees({-leg.climb, heading, 0}) * vec3(0, 0, leg.length);
        places.push_back(place);
    }
    return places;
}

// clang-format off
const std::vector<Course>& courses() {
    // Built at the first call and shared from then on.
    static const std::vector<Course> all{
        {.way = {
         {0, 4, 250}, {12, 3, 250}, {18, -1, 260}, {19, -4, 270}, {19, 2, 280}, {16, 6, 280},
         {19, 0, 270}, {19, -5, 300}, {18, 2, 300}, {19, 5, 280}, {18, -1, 280}},
         .consumption_rate = 1, .gauge = Gauge::bar},
        {.way = {
         {0, 5, 260}, {24, 6, 270}, {32, -4, 280}, {34, -9, 300}, {29, 3, 320}, {33, 9, 300},
         {33, 3, 280}, {30, -8, 320}, {34, -6, 300}, {32, 6, 340}, {20, 10, 380}, {-22, -3, 400},
         {-33, -9, 380}, {-32, 4, 340}},
         .consumption_rate = 2, .gauge = Gauge::ring},
        {.way = {
         {0, 6, 320}, {28, 9, 360}, {32, -4, 400}, {34, -10, 380}, {32, 4, 420}, {34, 10, 400},
         {32, -3, 440}, {34, -10, 420}, {32, 4, 400}, {28, 12, 480}, {12, 8, 500}, {-30, -6, 420},
         {-34, -12, 380}, {-31, 2, 360}, {-34, 10, 380}, {-32, -4, 360}, {-34, -10, 400}, {-32, 4, 400}},
         .consumption_rate = 2, .gauge = Gauge::dial},
    };
    return all;
}
// clang-format on

}  // namespace vt::flying
