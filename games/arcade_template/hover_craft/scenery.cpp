/*
 * Builds the scenery beside the path and packs it into environments of makers for the left and the
 * right side. Small modelling functions describe the pieces; a cache turns a function into a mesh
 * on first use, and both sides share that mesh. The right side is the left one mirrored, so a
 * piece is modelled only once.
 */
#include "games/arcade_template/hover_craft/scenery.h"

#include <map>

#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "games/arcade_template/hover_craft/models.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/common/models.h"

namespace vt::hover_craft {

using namespace solids;

namespace {

const Color dark = Color::hex(0x2e3450), grey = Color::hex(0x8490b4), shine = Color::hex(0xd8e2ff);

// All are made for the left side: the path's edge is at the origin, and they stand beyond it.

Solid on_islet(const Solid& thing, vec3 place, float size) {
    // Islet and thing are scaled together before they are placed, so size does not shift the
    // place.
    return (models::islet(1.1f) + thing).scaled(size).at(place);
}
// Places a little below zero let the islets float lower than the path.
Solid firs() {
    return on_islet(models::fir_tree(), {0, -1.5f, 5}, 2.4f) + on_islet(models::crag(), {14, -3, 9}, 2);
}
Solid trees() {
    return on_islet(models::round_tree(), {3, -2.2f, 6.5f}, 2.2f) +
           on_islet(models::poplar(), {16, -1.2f, 4.6f}, 2);
}
Solid birches() {
    return on_islet(models::birch(), {-2, -2, 4.8f}, 2.2f) + on_islet(models::bush(), {11, -1, 8}, 1.8f);
}

// Ring and glowing ball share the height 6.4, so the ball sits in the ring's middle. The box at
// the foot is an arm that points back to the path: 2.4 long, it takes a mast at z = 2.2 to -0.2,
// just under the edge.
Solid mast() {
    return cylinder(0.16f, 9, 0, 8).at({0, 1.5f, 0}).coloured(dark) +
           ring(1.3f, 0.22f, 20, 6).turned({0, 0, 90}).at({0, 6.4f, 0}).coloured(grey) +
           ball(0.34f, 1).at({0, 6.4f, 0}).coloured(shine).glowing(1) +
           box({0.5f, 0.5f, 2.4f}, 0.08f).at({0, -0.6f, -1.2f}).coloured(dark);
}
Solid masts() {
    return mast().at({0, 0, 2.2f}) + mast().scaled(0.7f).at({15, 0, 3.4f});
}
Solid dishes() {
    const Solid dish = lathe({{0, 0}, {0.9f, 0.25f}, {1.5f, 0.8f}}, 14).coloured(grey) +
                       cylinder(0.07f, 1.2f, 0, 6).at({0, 0.6f, 0}).coloured(dark) +
                       ball(0.16f, 1).at({0, 1.2f, 0}).coloured(shine).glowing(1);
    const Solid stand = cylinder(0.18f, 4, 0, 8).at({0, -2, 0}).coloured(dark);
    // The dish is tilted before the stand is added, so the stand remains upright.
    return (dish.turned({0, 0, 50}) + stand).at({4, 2.6f, 4}) +
           (dish.turned({40, 0, 40}) + stand).at({18, 1.6f, 5.5f});
}

// Two six-sided cones meet base to base at height 0. For height 5 the upper one rises 5, the lower
// one hangs 2 down, and both have radius 1.
Solid crystal(float height) {
    return cone(0.2f * height, height, 0.05f, 0, 6)
               .at({0, height / 2, 0})
               .faceted()
               .shaded(Color::hex(0x3e4f96), Color::hex(0xa9c4f0))
               .glossy(0.8f) +
           cone(0.2f * height, height * 0.4f, 0, 0, 6)
               .turned({180, 0, 0})
               .at({0, -height * 0.2f, 0})
               .faceted()
               .coloured(Color::hex(0x3e4f96));
}
Solid crystals() {
    return crystal(4.4f).turned({8, 0, 0}).at({0, -1, 4}) +
           crystal(2.6f).turned({-14, 0, 10}).at({3, -1.5f, 5.4f}) +
           crystal(3.2f).turned({4, 0, -8}).at({15, -1.4f, 3.6f});
}
Solid prisms() {
    return crystal(3).at({5, 0.5f, 5.2f}) + crystal(5.2f).turned({10, 0, -4}).at({18, -2, 6}) +
           crystal(2).turned({-10, 0, 0}).at({-4, 0, 3.4f});
}

// Keyed by the modelling function, so a model is built once and kept until the program ends. The
// reference stays valid because a std::map does not move its elements when it grows.
const MeshPtr& seen_from_path(Solid (*model)()) {
    static std::map<Solid (*)(), MeshPtr> made;
    MeshPtr& mesh = made[model];
    // The range is where the camera can be in the piece's own z. The path's middle lies at -7.5
    // and the camera strays up to 7 from it, which gives -14.5 to -0.5.
    if (!mesh) mesh = passed_by(*model().mesh(), {-path_edge - camera_aside, -path_edge + camera_aside});
    return mesh;
}

Pool::Make piece(Solid (*model)(), bool left, Color tint) {
    return [model, left, tint]() -> Object& {
        Model& made = Model::make("Scenery", seen_from_path(model));
        made.tint = tint;
        // The negative scale turns the left piece into its mirror image, standing beyond the right
        // edge.
        if (!left) made.transform().set_local_scale({1, 1, -1});
        add_trigger(made.object(), vec3(0.5f));
        return made.object();
    };
}

}  // namespace

// look picks one tint for all three sceneries and must lie from 0 to scenery_looks - 1, as it is
// used as an index unchecked.
std::vector<MagluntEnvironment> make_environments(int look) {
    const Color tints[scenery_looks] = {Color::hex(0xd2dcff), Color::hex(0xffd6c6), Color::hex(0xc8ffe2)};
    const std::vector<std::vector<Solid (*)()>> sceneries{
        {firs, trees, birches}, {masts, dishes}, {crystals, prisms}};
    std::vector<MagluntEnvironment> all;
    for (const auto& pieces : sceneries) {
        // This reference holds only until the next emplace_back(), so both lists are filled before
        // the loop goes on.
        MagluntEnvironment& made = all.emplace_back();
        for (const auto& each : pieces) {
            made.left.push_back(piece(each, true, tints[look]));
            made.right.push_back(piece(each, false, tints[look]));
        }
    }
    return all;
}

}  // namespace vt::hover_craft
