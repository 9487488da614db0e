/*
 * Checks that outlined() appends a second shell whose vertices sit 0.1 outside the corners of a
 * sharp box.
 */
#include "engine/model/outline.h"

#include <gtest/gtest.h>

#include "engine/model/solids.h"

namespace vt {
namespace {

TEST(Outline, LiesAroundTheWholeBodyWithoutTearingAtSharpEdges) {
    const MeshPtr box = solids::box(vec3(1), 0).mesh();
    const MeshPtr lined = outlined(*box, 0.1f, Color::black);
    ASSERT_EQ(lined->vertices().size(), 2 * box->vertices().size());
    for (std::size_t i = 0; i < box->vertices().size(); ++i) {
        const vec3 corner = box->vertices()[i].position;
        const vec3 line = lined->vertices()[box->vertices().size() + i].position;
        // Along the face normals a corner's three vertices would part ways; the shared diagonal
        // keeps them together.
        EXPECT_LT(glm::distance(line, corner + glm::normalize(corner) * 0.1f), 0.01f);
    }
}

}  // namespace
}  // namespace vt
