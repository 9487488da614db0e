/*
 * Builds the world around the flight: fog, a take-off deck and floating islands beside the way
 * from ring to ring. Small functions put the models together from coloured solids, the islands at
 * a radius of 1, and add_island turns one of them into a mesh, scales it and uses the same mesh as
 * its collider. add_islands proposes places along each leg, and is_free turns down those too close
 * to any leg. Nothing is random: places, sizes, kinds and angles follow from the rings and from
 * running counts, so equal rings give an equal landscape.
 */
#include "games/action/flying/landscape.h"

#include <cmath>

#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "games/action/flying/colours.h"
#include "games/action/flying/course.h"
#include "games/action/flying/plane.h"
#include "games/action/flying/tags.h"
#include "games/common/models.h"
#include "games/common/surfaces.h"

namespace vt::flying {
namespace {

using namespace solids;

const Color slate = Color::hex(0x3a3f52), roof = Color::hex(0xd9534a);

// Islands are drawn for a radius of 1.

Solid house(Color wall) {
    // The gable starts at 0.1, the height of the walls, and is 0.18 wide over walls of 0.15, so
    // the eaves hang over by 0.015 on each side.
    const Solid gable =
        extrude({{-0.09f, 0}, {0.09f, 0}, {0, 0.08f}}, 0.2f, 0).at({0, 0.1f, 0}).coloured(roof);
    return box({0.15f, 0.1f, 0.18f}, 0).standing().coloured(wall) + gable +
           box({0.04f, 0.06f, 0.19f}, 0).standing().coloured(slate) +
           box({0.025f, 0.07f, 0.025f}, 0).at({0.045f, 0.17f, 0.05f}).coloured(slate);
}

Solid lighthouse() {
    Solid tower;
    for (int i = 0; i < 5; ++i) {
        const float low = 0.09f * static_cast<float>(i);
        // Each section starts with the radius at which the one below ends: the first narrows from
        // 0.1 to 0.091, the second from 0.091 to 0.082. Both radius terms need the same slope, or
        // steps appear between the colours.
        tower += cone(0.1f - 0.1f * low, 0.09f, 0.091f - 0.1f * low, 0, 12)
                     .standing()
                     .at({0, low, 0})
                     .coloured(i % 2 ? roof : pale);
    }
    return tower + cylinder(0.085f, 0.015f, 0, 12).at({0, 0.457f, 0}).coloured(slate) +
           cylinder(0.045f, 0.07f, 0, 10).at({0, 0.5f, 0}).coloured(Color::hex(0xfff3c4)).glowing(1) +
           cone(0.065f, 0.05f, 0, 0, 10).standing().at({0, 0.535f, 0}).coloured(slate);
}

Solid windmill() {
    // The arm is 0.22 long and centred at 0.11, so its foot lies at the origin. That is the hub
    // about which the four copies are turned, which has to happen before they are moved up to the
    // tower.
    const Solid sail = box({0.012f, 0.22f, 0.008f}, 0).at({0, 0.11f, 0}).coloured(slate) +
                       box({0.05f, 0.17f, 0.006f}, 0).at({0.028f, 0.135f, 0}).coloured(pale);
    Solid sails;
    for (int i = 0; i < 4; ++i) sails += sail.turned({0, 0, 20.0f + 90 * static_cast<float>(i)});
    return cone(0.1f, 0.26f, 0.065f, 0, 8).standing().coloured(pale) +
           cone(0.08f, 0.08f, 0, 0, 8).standing().at({0, 0.26f, 0}).coloured(roof) +
           sails.at({0, 0.26f, -0.1f});
}

/// A tree or rock on an island.
Solid plant(Solid (*model)(), float x, float z, float size = 0.2f) {
    // The angle comes from the place, so equal models on one island don't look like copies: the
    // grove's birches get -47 and 41.5 degrees. The small drop of 0.01 sinks the foot into the
    // ground.
    return model().scaled(size).turned({0, 70 * x + 200 * z, 0}).at({x, -0.01f, z});
}

Solid grove() {
    return models::islet() + plant(models::round_tree, -0.4f, 0.2f, 0.26f) +
           plant(models::round_tree, 0.1f, 0.45f) + plant(models::birch, -0.1f, -0.2f) +
           plant(models::birch, 0.45f, 0.05f, 0.24f) + plant(models::bush, 0.25f, -0.4f) +
           plant(models::rocks, -0.5f, -0.35f, 0.3f);
}
Solid mountain() {
    return models::islet() + plant(models::crag, -0.1f, 0.05f, 0.75f) +
           plant(models::fir_tree, 0.5f, -0.25f, 0.24f) + plant(models::fir_tree, 0.55f, 0.2f) +
           plant(models::fir_tree, -0.2f, -0.6f, 0.26f) + plant(models::fir_tree, -0.6f, -0.2f);
}
Solid village() {
    return models::islet() + house(pale).scaled(1.5f).turned({0, 30, 0}).at({-0.3f, 0, -0.1f}) +
           house(Color::hex(0xf3d9a4)).scaled(1.4f).turned({0, -50, 0}).at({0.25f, 0, -0.35f}) +
           house(pale).scaled(1.2f).turned({0, 100, 0}).at({0.2f, 0, 0.35f}) +
           plant(models::poplar, -0.6f, 0.25f) + plant(models::poplar, -0.45f, 0.45f, 0.23f) +
           plant(models::round_tree, 0.6f, 0.1f);
}
Solid cape() {
    return models::islet() + lighthouse().scaled(1.5f).at({0.2f, 0, 0.1f}) +
           plant(models::rocks, 0.55f, -0.3f, 0.35f) + plant(models::bush, -0.2f, -0.5f, 0.25f) +
           plant(models::birch, -0.5f, 0.2f, 0.24f);
}
Solid mill() {
    return models::islet() + windmill().scaled(1.7f).turned({0, 25, 0}).at({-0.15f, 0, 0.1f}) +
           plant(models::poplar, 0.5f, 0.25f, 0.22f) + plant(models::poplar, 0.55f, -0.05f) +
           plant(models::bush, -0.6f, -0.3f, 0.25f);
}

// Islands take these in turn, so the order here is the order in which the kinds follow each other
// along the way.
Solid (*const looks[])() = {grove, mountain, village, cape, mill};
constexpr int look_count = static_cast<int>(std::size(looks));

/// A deck with a bright rim and a runway's marks, on a rock that floats.
Solid platform() {
    constexpr float width = 16;
    Solid all = surfaces::tile({width, 2, platform_length}, Color::hex(0x6d7690), pale, 0.7f) +
                surfaces::dashes(platform_length - 12, 8, {0.7f, 4});
    // The deck is centred on its origin, so these bars lie 8 units in from its rear edge.
    for (const float x : {-5.5f, -3.7f, 3.7f, 5.5f})
        all += box({0.9f, 0.06f, 5}, 0).at({x, 0.02f, 8 - platform_length / 2}).coloured(pale);
    // The rock is stretched to a half-width of 8, like the deck's, and its ground at -1.9 reaches
    // 0.1 into the deck, whose underside is at -2, so no gap shows.
    return all + models::islet().scaled({8, 13, 30}).at({0, -1.9f, 0});
}

/// Whether an island of that size leaves room to fly on all legs of the way.
bool is_free(vec3 place, float radius, const std::vector<vec3>& rings) {
    // Free space kept between an island's radius and the line of flight; an island of radius 38
    // must have its centre at least 88 from every leg.
    constexpr float room = 50;
    vec3 from(0);
    for (const vec3& ring : rings) {
        const vec3 way = ring - from;
        // Finds the nearest point of the leg, as a share of its length from 0 to 1; the clamp
        // keeps it from running on beyond the rings. The division needs neighbouring rings to
        // differ, and the first to lie away from the origin, where the way begins.
        const float along = glm::clamp(glm::dot(place - from, way) / glm::dot(way, way), 0.0f, 1.0f);
        if (glm::distance(place, from + way * along) < radius + room) return false;
        from = ring;
    }
    return true;
}

}  // namespace

void add_air() {
    Object::make("Air").add<Environment>([](Environment& air) {
        air.fog_start = 900;
        // Stays below the camera's far plane of 1600, so that the fog is at its full strength
        // before anything is cut off.
        air.fog_end = 1500;
        air.fog = Color::hex(0xdfe9f7, 0.35f);
    });
}

void add_island(vec3 place, float radius, int look) {
    // The remainder lets the count run on past the table, but it must not be negative.
    const MeshPtr& mesh = mesh_of(looks[look % look_count]);
    Object& island = Model::make("Island", mesh, nullptr, place).object();
    island.transform().set_local_scale(radius);
    // Kinds repeat after five, but the angle doesn't: looks 0 and 5 share a model and stand at 0
    // and 685 degrees, which is 325.
    island.transform().set_local_degrees({0, 137.0f * static_cast<float>(look), 0});
    island.add<MeshCollider3>([&](MeshCollider3& surface) { surface.mesh = mesh; });
}

void add_islands(const std::vector<vec3>& rings) {
    int look = 0;
    const auto add = [&](vec3 place, float radius) {
        // The count moves on only when an island is really placed, so a rejected place doesn't
        // skip a kind.
        if (is_free(place, radius, rings)) add_island(place, radius, look++);
    };
    // These two flank the start. With a first leg straight along z at height 0, the first lies
    // about 92 from it, just more than the 88 it needs.
    add({-70, -60, 60}, 38);
    add({80, -75, 130}, 46);
    vec3 from(0), way_before(0, 0, 1);
    for (std::size_t i = 0; i < rings.size(); ++i) {
        // Only the horizontal part gives the direction to the side, so a leg must not be vertical:
        // its length here would be zero.
        const vec3 way = rings[i] - from, ahead = glm::normalize(way * vec3(1, 0, 1));
        // The near one lies on the inner side of the bend: planes are carried to the outer one.
        const bool to_the_right = glm::cross(way_before, way).y >= 0;
        // Perpendicular to the leg in the horizontal plane. Coming along z and turning towards x,
        // the cross product's y is positive and this gives -z, the inside of the bend. A straight
        // way counts as a bend to the right.
        const vec3 inward = vec3(ahead.z, 0, -ahead.x) * (to_the_right ? 1.0f : -1.0f);
        // Spreads sizes evenly without chance: the first three legs get radii of 32, about 45.6
        // and about 37.2.
        const float more = glm::fract(static_cast<float>(i) * 0.618f), radius = 32 + 22 * more;
        const vec3 middle = from + way * 0.55f;
        // The 55 beyond the radius exceeds the room of 50, so the near island passes the test
        // against its own leg; only other legs can rule it out.
        add(middle + inward * (radius + 55) - vec3(0, 22 + 20 * more, 0), radius);
        // The far one stays within 300 sideways and 60 down of its leg. The level's bounds count
        // on islands not reaching further than 400, so larger numbers here need a larger margin
        // there.
        add(middle - inward * (210 + 90 * more) + vec3(0, 50 * more - 60, 0), radius * 1.3f);
        from = rings[i];
        way_before = way;
    }
}

void add_platform() {
    Object& deck = Object::make("Platform");
    deck.set_tag(Tags::TakeOffPlatform);
    // The deck's top is at its own height 0, so half the plane's height puts it under the wheels
    // of a plane centred on the origin. In z the rear edge ends up at -behind_plane.
    deck.transform().set_position({0, -plane_height / 2, platform_length / 2 - behind_plane});
    deck.add<BoxCollider3>([](BoxCollider3& box) {
        box.size = {16, 2, platform_length};
        // Half the thickness down, which brings the top of the box level with the object's origin.
        box.offset = {0, -1, 0};
        box.material.friction = 0;
    });
    Model::make("Look", mesh_of(platform), &deck);
}

}  // namespace vt::flying
