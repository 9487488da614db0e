/*
 * Builds the player's craft and sets the price table for them. Hull plans are turned into outlined
 * meshes on first use and kept, so that making a craft only picks its mesh and hangs empty marks
 * on it. The plans, the meshes and the shop's entries are lists matched by position alone: a
 * craft's number is its index.
 */
#include "games/arcade/maglunt/maglunt_crafts.h"

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "games/arcade/template/maglunt.h"
#include "games/common/hulls.h"

namespace vt::maglunt {
namespace {

// Built on the first call and shared from then on. The order is what counts, since make_craft and
// meshes() go by index; a plan put in the middle would shift the number of each craft after it.
const std::vector<Hull>& hulls() {
    static const std::vector<Hull> all{{.length = 2,
                                        .width = 0.74f,
                                        .height = 0.5f,
                                        .nose = 0.35f,
                                        .span = 0,
                                        .fins = 1,
                                        .engines = 1,
                                        .pads = 2,
                                        .paint = Color::hex(0xff9a3d)},
                                       {.length = 1.9f,
                                        .width = 0.74f,
                                        .height = 0.42f,
                                        .nose = 0.15f,
                                        .tail = 0.7f,
                                        .span = 0,
                                        .fins = 2,
                                        .pads = 2,
                                        .paint = Color::hex(0x58c4f0)},
                                       {.length = 2.3f,
                                        .width = 0.6f,
                                        .height = 0.42f,
                                        .nose = 0.9f,
                                        .span = 1.1f,
                                        .chord = 0.9f,
                                        .sweep = 0.5f,
                                        .taper = 0.4f,
                                        .fins = 2,
                                        .engines = 1,
                                        .pads = 2,
                                        .paint = Color::hex(0xffd84d)},
                                       {.length = 2.3f,
                                        .width = 0.7f,
                                        .height = 0.36f,
                                        .nose = 0.7f,
                                        .tail = 0.8f,
                                        .span = 0,
                                        .fins = 2,
                                        .engines = 2,
                                        .pads = 3,
                                        .paint = Color::hex(0xc9b6ff),
                                        .glow = Color::hex(0xfff2a0)}};
    return all;
}

// One mesh for each plan, in the same order. The work is done on the first call, and all crafts of
// one number share the mesh.
const std::vector<MeshPtr>& meshes() {
    static const std::vector<MeshPtr> made = [] {
        std::vector<MeshPtr> all;
        // Turned by 90 degrees about y so that the length runs along x, which is where make_craft
        // looks for the nose and the tail.
        for (const Hull& plan : hulls())
            all.push_back(outlined(*hull(plan).turned({0, 90, 0}).mesh(), 0.04f, Color::hex(0x1a2038)));
        return all;
    }();
    return made;
}

}  // namespace

// Four entries, as there are four hulls. A fifth needs a plan in hulls() too, or make_craft would
// have nothing to build for its number.
const Shop crafts(shop_table(arcade::maglunt_copy,
                             {{"SKIMMER"}, {"RAYWING", 50}, {"GLOWDART", 150}, {"NIGHTSLED", 400}}));

Object& make_craft(int number) {
    constexpr float half_width = 0.6f;
    // The checked access comes first: a negative number becomes a huge index and throws here like
    // one past the end, so the unchecked access to meshes() below is within its range.
    const Hull& plan = hulls().at(static_cast<std::size_t>(number));
    Model& craft = Model::make("Craft", meshes()[static_cast<std::size_t>(number)]);
    craft.rim = 0;
    const auto mark = [&](const char* name, vec3 place) -> Object& {
        Object& object = Object::make(name, craft.object());
        object.transform().set_local_position(place);
        return object;
    };
    mark("Trail", {-plan.length / 2, 0, 0}).set_tag("Trail");
    // The marks are measured from the plan, so they fit hulls of different lengths. With a length
    // of 2.3 the trail sits at x = -1.15 and the three lasers at x = 1.15, with z at 0.6, 0 and
    // -0.6.
    for (const float z : {half_width, 0.0f, -half_width}) mark("Laser", {plan.length / 2, 0, z});
    return craft.object();
}

}  // namespace vt::maglunt
