/*
 * Compares strokes that grow point by point with the same points smoothed in one go, and checks
 * how finely curves are split, how a resting finger is ignored and how paint runs down. smoothed
 * gives the curve for a whole list, while the fixture's stroke() gives a line fed through
 * AddPoint, whose drawn points are read back from the Line beside it.
 */
#include "games/board/drawing/stroke.h"

#include <cmath>

#include "games/board/drawing/bezier_path.h"
#include "tests/engine/engine_fixture.h"

namespace vt::drawing {
namespace {

/// What a stroke draws when it is smoothed as a whole.
std::vector<vec3> smoothed(const std::vector<vec3>& points) {
    DrawingAndColoring_BezierPath path;
    path.Interpolate(points, 0.3f);
    std::vector<vec3> drawn{points.front()};
    for (int curve = 0; curve < path.curveCount(); ++curve) {
        const std::vector<vec3> found = path.FindDrawingPoints(curve);
        // Each curve begins where the one before it ended, so its first point is left out; the
        // stroke's own first point is put in beforehand, which is why the list may not be empty.
        drawn.insert(drawn.end(), found.begin() + 1, found.end());
    }
    return drawn;
}

TEST(BezierPathTest, StraightStretchesGetFewPointsAndBendsMany) {
    EXPECT_EQ(smoothed({{0, 0, 0}, {3, 0, 0}}).size(), 3u) << "the ends and the middle";
    EXPECT_EQ(smoothed({{0, 0, 0}, {0.09f, 0, 0}}).size(), 2u) << "too short to be split";
    const auto zigzag = smoothed({{0, 0, 0}, {1, 1, 0}, {2, 0, 0}, {3, 1, 0}});
    EXPECT_GT(zigzag.size(), 12u);
    for (const vec3& corner : {vec3(1, 1, 0), vec3(2, 0, 0)})
        EXPECT_TRUE(std::any_of(zigzag.begin(), zigzag.end(),
                                [&](const vec3& point) { return glm::distance(point, corner) < 1e-5f; }));
}

class StrokeTest : public EngineTest {
  protected:
    DrawingAndColoring_Line& stroke() {
        Object& object = Object::make("Line");
        object.add<Line>();
        return object.add<DrawingAndColoring_Line>();
    }
};

TEST_F(StrokeTest, GrowsPointByPointToTheSameCurveAsAWhole) {
    DrawingAndColoring_Line& line = stroke();
    std::vector<vec3> points;
    for (int i = 0; i < 60; ++i) {
        const float way = static_cast<float>(i) * 0.3f;
        points.emplace_back(way * 0.5f, std::sin(way) * 2, 0);
        line.AddPoint(vec2(points.back()));
        if (i == 0) continue;
        // The whole is smoothed anew after every point, so a difference shows at the point that
        // causes it.
        const std::vector<vec3> whole = smoothed(points);
        const std::vector<vec3>& drawn = line.need<Line>().points;
        ASSERT_EQ(drawn.size(), whole.size()) << i;
        for (std::size_t p = 0; p < whole.size(); ++p)
            ASSERT_LT(glm::distance(drawn[p], whole[p]), 1e-4f) << i;
    }
}

TEST_F(StrokeTest, AFingerThatRestsAddsNothingAfterItsSecondPoint) {
    DrawingAndColoring_Line& line = stroke();
    for (int i = 0; i < 10; ++i) line.AddPoint({1, 1});
    EXPECT_EQ(line.GetPointsCount(), 2);
    // The step of 0.04 is too small to count. The next is measured from the last kept point at 1,
    // not from 1.04, so 0.06 is enough for a third.
    line.AddPoint({1.04f, 1});
    EXPECT_EQ(line.GetPointsCount(), 2);
    line.AddPoint({1.06f, 1});
    EXPECT_EQ(line.GetPointsCount(), 3);
}

TEST_F(StrokeTest, PaintRunsDownAndComesToRest) {
    DrawingAndColoring_Line& line = stroke();
    line.createPaintLines = true;
    line.need<Line>().width = 1;
    for (int i = 0; i < 60; ++i) {
        line.AddPoint({static_cast<float>(i), 2});
        frames(1);
    }
    const int drips = line.object().child_count();
    EXPECT_GE(drips, 5);
    EXPECT_LE(drips, 7) << "one every 0.15 seconds at most";
    pass_seconds(90);
    for (const auto& drip : line.object().children()) {
        const Line& paint = drip->need<Line>();
        // Front minus back, so a drip that runs downwards has a positive length.
        const float drop = paint.points.front().y - paint.points.back().y;
        EXPECT_GE(drop, 0.19f);
        EXPECT_LE(drop, 1.31f);
        EXPECT_LE(paint.end_width, 0.41f);
    }
}

}  // namespace
}  // namespace vt::drawing
