/*
 * Builds the look of the crafts and the table they are sold from. A craft's number runs through
 * everything: it picks the hull plan, the finished mesh and the place in the shop. Plans are
 * modelled with the nose along z and turned once when the meshes are made, so that marks and
 * flight can use x. A portrait is the same craft set on a podium.
 */
#include "games/arcade_template/hover_craft/crafts.h"

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "games/arcade_template/hover_craft/variant.h"
#include "games/common/hulls.h"

namespace vt::hover_craft {
namespace {

// The order is that of the shop table below: a new craft needs an entry in both, at the same
// place. Fields left out keep the defaults of Hull, and those named must follow the order of its
// declaration.
const std::vector<Hull>& hulls() {
    static const std::vector<Hull> all{{.length = 2,
                                        .width = 0.66f,
                                        .height = 0.5f,
                                        .nose = 0.35f,
                                        .span = 0,
                                        .engines = 1,
                                        .paint = Color::hex(0xff9a3d)},
                                       {.length = 1.9f,
                                        .width = 0.7f,
                                        .height = 0.44f,
                                        .nose = 0.1f,
                                        .tail = 0.6f,
                                        .span = 0,
                                        .fins = 2,
                                        .engines = 1,
                                        .paint = Color::hex(0x58c4f0)},
                                       {.length = 2.4f,
                                        .width = 0.5f,
                                        .height = 0.42f,
                                        .nose = 0.95f,
                                        .span = 1.15f,
                                        .chord = 0.9f,
                                        .sweep = 0.6f,
                                        .rise = 0.2f,
                                        .taper = 0.4f,
                                        .fins = 2,
                                        .engines = 1,
                                        .paint = Color::hex(0xffd84d)},
                                       {.length = 2.4f,
                                        .width = 0.6f,
                                        .height = 0.36f,
                                        .nose = 0.7f,
                                        .tail = 0.5f,
                                        .span = 0,
                                        .fins = 2,
                                        .engines = 1,
                                        .paint = Color::hex(0xc9b6ff),
                                        .glow = Color::hex(0xfff2a0)}};
    return all;
}

/// What it hovers on: a float to each side, with light below.
Solid floats(const Hull& plan) {
    using namespace solids;
    // The floats grow with the hull: a length of 2 gives 1.32.
    const float length = plan.length * 0.66f;
    // Modelled around its own middle, lying along z. The stripe sits towards the nose, the light
    // strip runs underneath, and a glowing ball closes the tail end.
    const Solid one =
        (capsule(0.13f, length, 10).turned({90, 0, 0}).coloured(plan.paint) +
         cylinder(0.135f, length * 0.16f, 0, 10)
             .turned({90, 0, 0})
             .at({0, 0, length * 0.2f})
             .coloured(plan.stripe) +
         box({0.16f, 0.06f, length * 0.8f}, 0.02f).at({0, -0.11f, 0}).coloured(plan.glow).glowing(1) +
         ball(0.1f, 1).at({0, 0, -length / 2}).coloured(plan.glow).glowing(1))
            .glossy(0.6f);
    const Solid strut = box({0.3f, 0.06f, 0.2f}, 0.02f).coloured(Color::hex(0x2e3448));
    Solid all;
    // Mirrors the float by its place alone. A strut is 0.3 wide around 0.3, so it reaches from
    // 0.15 to 0.45 and ends inside the float, whose inner edge is at 0.46 - 0.13 = 0.33. No gap
    // shows between them.
    for (const float side : {-1.0f, 1.0f})
        all += one.at({side * 0.46f, -0.14f, 0}) + strut.at({side * 0.3f, -0.1f, 0.35f}) +
               strut.at({side * 0.3f, -0.1f, -0.35f});
    return all;
}

// The first call builds the meshes for all the hulls, and later ones reuse them. The turn comes
// after hull and floats are joined, so both swing from z to x together.
const std::vector<MeshPtr>& meshes() {
    static const std::vector<MeshPtr> made = [] {
        std::vector<MeshPtr> all;
        for (const Hull& plan : hulls())
            all.push_back(outlined(*(hull(plan) + floats(plan)).turned({0, 90, 0}).mesh(), 0.035f,
                                   Color::hex(0x1a2038)));
        return all;
    }();
    return made;
}

}  // namespace

// The place in this list is the number that make_craft expects. The first craft is listed without
// a price.
const Shop crafts(shop_table(variant, {{"SKIMMER"}, {"RAYWING", 40}, {"GLOWDART", 120}, {"NIGHTSLED", 300}}));

Object& make_craft(int number) {
    constexpr float half_width = 0.6f;
    // The checked access comes first: a number outside 0 to 3 throws here, before the unchecked
    // index into the meshes.
    const Hull& plan = hulls().at(static_cast<std::size_t>(number));
    Model& craft = Model::make("Craft", meshes()[static_cast<std::size_t>(number)]);
    craft.rim = 0;
    // An empty child that moves with the craft. Whoever adds the trail or the lasers finds the
    // place by tag or name.
    const auto mark = [&](const char* name, vec3 place) -> Object& {
        Object& object = Object::make(name, craft.object());
        object.transform().set_local_position(place);
        return object;
    };
    // The marks follow the length of the hull: with a length of 2 the trail begins at x = -1 and
    // the lasers at x = 1, in three lines at z = 0.6, 0 and -0.6.
    mark("Trail", {-plan.length / 2, 0, 0}).set_tag("Trail");
    for (const float z : {half_width, 0.0f, -half_width}) mark("Laser", {plan.length / 2, 0, z});
    return craft.object();
}

Object& make_portrait(int number) {
    using namespace solids;
    // The narrower disc is the thicker one, 0.16 to 0.12, so that its glow stands out of the wider
    // disc instead of being buried in it.
    static const MeshPtr podium =
        (cylinder(0.95f, 0.12f, 0.03f, 32).coloured(Color::hex(0x54649c)) +
         cylinder(0.75f, 0.16f, 0.03f, 32).coloured(Color::hex(0xa9f0ff)).glowing(0.7f))
            .standing()
            .mesh();
    Object& portrait = Model::make("Portrait", podium).object();
    Object& craft = make_craft(number);
    // The local place and turn are set after the craft has its parent, since they are measured
    // from the podium.
    craft.set_parent(&portrait, false);
    craft.transform().set_local_position({0, 0.75f, 0});
    craft.transform().set_local_degrees({0, 55, -12});
    return portrait;
}

}  // namespace vt::hover_craft
