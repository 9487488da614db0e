/*
 * Builds solids and judges them by numbers: enclosed volume, bounds, paired edges, vertex counts,
 * normals and colours. watertight() reads the parts of a Solid, where neighbouring triangles share
 * numbered points, while volume() reads the finished Mesh, where a sharp edge has separate
 * vertices for each face. The two complete each other, as one finds holes and the other tells
 * which way the triangles face, so shapes and cuts are put through both.
 */
#include "engine/model/solids.h"

#include <gtest/gtest.h>

#include <map>

namespace vt {
namespace {

using namespace solids;

vec3 corner(const Mesh& mesh, std::size_t index) {
    return mesh.vertices()[mesh.indices()[index]].position;
}

// Normals are stored in whole steps of 1/127, so a normal along an axis comes back exactly, while
// a slanted one has a length merely close to 1.
vec3 normal_of(const MeshVertex& vertex) {
    return vec3(vertex.normal[0], vertex.normal[1], vertex.normal[2]) / 127.0f;
}

/// The volume that the triangles enclose: below 0 when they face inwards.
float volume(const Mesh& mesh) {
    // Each triangle spans a tetrahedron with the origin, of volume a · (b × c) / 6. Those on faces
    // turned towards the origin count negative, so for a closed mesh the sum is right wherever the
    // origin lies.
    float sum = 0;
    for (std::size_t i = 0; i < mesh.indices().size(); i += 3)
        sum += glm::dot(corner(mesh, i), glm::cross(corner(mesh, i + 1), corner(mesh, i + 2))) / 6;
    return sum;
}

/// Whether every edge has one triangle on each side, running in opposite directions.
bool watertight(const Solid& solid) {
    for (const Solid::Part& part : solid.parts()) {
        // Edges are counted with their direction: triangle 0, 1, 2 gives 0-1, 1-2 and 2-0, and its
        // neighbour must give 1-0. A count of 2 means that two triangles run the same way along an
        // edge. The map starts afresh for each part, whose points have their own numbers.
        std::map<std::pair<int, int>, int> edges;
        for (const auto& triangle : part.triangles)
            for (std::size_t i = 0; i < 3; ++i) ++edges[{triangle.points[i], triangle.points[(i + 1) % 3]}];
        for (const auto& [edge, count] : edges)
            if (count != 1 || !edges.contains({edge.second, edge.first})) return false;
    }
    return true;
}

TEST(Solids, AreClosedFaceOutwardsAndHaveTheirSize) {
    struct Case {
        const char* name;
        Solid solid;
        vec3 size;
        // Flat facets lie inside the round form they stand for, so the upper bound sits close to
        // the exact volume: a ball of radius 1 has 4.19, and the range is 4 to 4.2. A shape turned
        // inside out would come out negative and fail the lower bound.
        float least_volume, most_volume;
    };
    const Case cases[] = {
        {"box", box({1, 2, 3}), {1, 2, 3}, 5.7f, 6},
        {"ball", ball(1, 3), {2, 2, 2}, 4, 4.2f},
        {"globe", globe(1), {2, 2, 2}, 3.7f, 4.2f},
        {"cylinder", cylinder(1, 2), {2, 2, 2}, 5.8f, 6.3f},
        {"cone", cone(1, 3), {2, 3, 2}, 2.8f, 3.2f},
        {"capsule", capsule(0.5f, 2), {1, 2, 1}, 1.2f, 1.4f},
        {"ring", ring(1, 0.5f), {2.5f, 0.5f, 2.5f}, 1, 1.3f},
        {"star", extrude(star(5, 1, 0.5f), 0.5f), {1.9f, 1.8f, 0.5f}, 0.5f, 0.8f},
        {"clockwise outline", extrude({{0, 0}, {0, 1}, {1, 1}, {1, 0}}, 1, 0.001f), {1, 1, 1}, 0.99f, 1.01f},
        {"rounded outline",
         extrude(rounded({{-1, -1}, {1, -1}, {1, 1}, {-1, 1}}, 0.5f), 1),
         {2, 2, 1},
         3.2f,
         4},
        {"tube", tube(curve({{0, 0, 0}, {0, 2, 0}, {2, 3, 0}}), 0.2f), {2.3f, 3.3f, 0.4f}, 0.3f, 0.6f},
        {"mirrored", box({1, 1, 1}).at({2, 0, 0}).scaled({-1, 1, 1}), {1, 1, 1}, 0.9f, 1},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        EXPECT_TRUE(watertight(test.solid));
        const MeshPtr mesh = test.solid.mesh();
        EXPECT_GE(volume(*mesh), test.least_volume);
        EXPECT_LE(volume(*mesh), test.most_volume);
        EXPECT_LT(glm::distance(mesh->bounds().size(), test.size), 0.25f);
    }
}

TEST(Solids, GroundFacesUpAndItsBaseClosesIt) {
    const MeshPtr flat = plane({2, 4}, 3).mesh();
    for (const MeshVertex& vertex : flat->vertices()) EXPECT_EQ(normal_of(vertex), vec3(0, 1, 0));
    const MeshPtr island = terrain(
                               {2, 2}, 4, 4, [](float x, float) { return 0.5f + x * 0.1f; }, 1)
                               .mesh();
    // The slope cancels out between x = -1 and 1, which leaves a mean height of 0.5 above a base 1
    // below zero.
    EXPECT_NEAR(volume(*island), 2 * 2 * 1.5f, 0.01f);
}

TEST(Solids, LightRunsSmoothlyOverSoftEdgesAndStopsAtSharpOnes) {
    // The large faces of a soft box stay all but flat; its narrow edges take the turn.
    const MeshPtr soft = box({1, 1, 1}).mesh();
    for (const MeshVertex& vertex : soft->vertices()) {
        const vec3 normal = glm::abs(normal_of(vertex));
        EXPECT_GT(std::max({normal.x, normal.y, normal.z}), 0.97f);
    }
    const auto count = [](const Solid& solid) { return solid.mesh()->vertices().size(); };
    EXPECT_EQ(count(box({1, 1, 1}, 0)), 24u);
    // A closed ball with 162 shared points has 2 * 162 - 4 = 320 triangles; with facets each of
    // them gets three vertices of its own, 960 in all.
    EXPECT_EQ(count(ball(1, 2)), 162u);
    EXPECT_EQ(count(ball(1, 2).faceted()), 960u);
}

TEST(Solids, NooksAreDarkerThanOpenPlaces) {
    const Color white = Color::white;
    const MeshPtr mesh =
        (plane({4, 4}, 16).coloured(white) + box({1, 2, 1}).at({0, 1, 0}).coloured(white)).mesh();
    int beside = 255, far = 255;
    for (const MeshVertex& vertex : mesh->vertices()) {
        if (vertex.position.y > 0.001f || normal_of(vertex).y < 0.9f) continue;
        // The larger of the two distances gives square rings around the box, whose walls stand at
        // 0.5. The darkest vertex of the near ring is compared with the darkest far out.
        const float distance = std::max(std::abs(vertex.position.x), std::abs(vertex.position.z));
        if (distance > 0.7f && distance < 0.8f) beside = std::min<int>(beside, vertex.colour[1]);
        if (distance > 1.6f) far = std::min<int>(far, vertex.colour[1]);
    }
    EXPECT_LT(beside, 240);
    EXPECT_GT(far, 250);
}

TEST(Solids, ColoursFollowPlaceAndFacing) {
    const Solid snowy = box({1, 1, 1}, 0).painted([](vec3, vec3 facing) {
        return facing.y > 0.5f ? Color::white : Color::black;
    });
    for (const auto& triangle : snowy.parts()[0].triangles) {
        // The top's corners lie at 0.5 and add up to 1.5; a triangle on a side reaches 0.5 at
        // most.
        const float height = snowy.parts()[0].points[triangle.points[0]].y +
                             snowy.parts()[0].points[triangle.points[1]].y +
                             snowy.parts()[0].points[triangle.points[2]].y;
        EXPECT_EQ(triangle.colours[0].r, height > 1.4f ? 1 : 0);
    }
}

TEST(Solids, BadArgumentsAreRefused) {
    EXPECT_THROW(lathe({{1, 0}}), std::invalid_argument);
    EXPECT_THROW(extrude({{0, 0}, {1, 0}}, 1), std::invalid_argument);
    EXPECT_THROW(tube({{0, 0, 0}}, 1), std::invalid_argument);
    EXPECT_THROW(ball(1, 9), std::invalid_argument);
}

TEST(Solids, AreCutAcrossAndStayWhole) {
    const Solid body = cylinder(1, 10).turned({90, 0, 0}).at({0.3f, 0, 7}) +
                       box({2, 1, 9}).shaded(Color::black, Color::white);
    const Solid cut = body.cut({0.8f, 0, 2.5f});
    EXPECT_TRUE(watertight(cut));
    EXPECT_NEAR(volume(*cut.mesh()), volume(*body.mesh()), 1e-3f);
    for (const Solid::Part& part : cut.parts())
        for (const auto& triangle : part.triangles) {
            float low = 1e9f, high = -1e9f;
            for (const int point : triangle.points) {
                low = std::min(low, part.points[point].z);
                high = std::max(high, part.points[point].z);
            }
            // Counts the slabs of 2.5 that a triangle touches. From 2.5 to 5 gives 2 - 1 = 1, but
            // from 2 to 3 gives 2 - 0 = 2, an uncut one. The 1e-3 keeps rounding at a cut from
            // counting as a crossing.
            EXPECT_LE(std::ceil(high / 2.5f - 1e-3f) - std::floor(low / 2.5f + 1e-3f), 1);
        }
}

}  // namespace
}  // namespace vt
