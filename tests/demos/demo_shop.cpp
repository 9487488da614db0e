// The two ways to sell models for coins: a row or a ring that is swiped, and one model between two arrows.
#include "engine/draw/camera.h"
#include "engine/model/solids.h"
#include "engine/scene/scenes.h"
#include "games/common/character_selection.h"
#include "hub/moving_pattern.h"

namespace vt {
namespace {

// The ball has no price of its own. The first 300 coins pay for the box or the ring but not for
// both, which cost 350, and not for the cone, so bought, affordable and too dear goods can all be
// seen.
const Shop shapes{{.coins = "DemoCoins",
                   .chosen = "DemoShape",
                   .goods = {{"DEMO BALL"}, {"DEMO BOX", 100}, {"DEMO RING", 250}, {"DEMO CONE", 500}},
                   .first_coins = 300}};

// The index must be 0 to 3. Solids and colours follow the order of the goods in shapes, so a new
// good needs an entry in both lists and in the meshes of make_shape.
MeshPtr shape_mesh(int shape) {
    using namespace solids;
    const Solid solid[] = {ball(0.7f), box({1.1f, 1.1f, 1.1f}), ring(0.6f, 0.3f).turned({70, 0, 0}),
                           cone(0.7f, 1.4f)};
    const std::uint32_t colours[] = {0xff8f70, 0x66d9f2, 0xffd84d, 0xaaf07c};
    const Solid podium = cylinder(0.9f, 0.2f).coloured(Color::hex(0xc5cede)).at({0, 0.1f, 0});
    // The shape is raised by 0.2, the podium's height, to stand on top of it. Each part is
    // coloured before they are joined, so each keeps its own colour.
    return (solid[shape].standing().at({0, 0.2f, 0}).coloured(Color::hex(colours[shape])) + podium).mesh();
}

Object& make_shape(int shape) {
    // Built on the first call and then shared by the table and both selections.
    static const std::vector<MeshPtr> meshes{shape_mesh(0), shape_mesh(1), shape_mesh(2), shape_mesh(3)};
    return Model::make("Shape", meshes[static_cast<std::size_t>(shape)]).object();
}

void build_selection(ScrollerStyle style) {
    const bool ring = style == ScrollerStyle::Circle;
    Object& screen = ui::canvas(ring ? "Ring" : "Selection", ring ? 1 : 2);
    std::vector<CharacterScroller::Copy> copies;
    // The number is captured by value, since the function is called after the loop variable has
    // changed or gone.
    for (int shape = 0; shape < shapes.count(); ++shape)
        copies.push_back([shape]() -> Object& { return make_shape(shape); });
    // The last argument hides this canvas alone; the other selection and the table stay as they
    // are.
    CharacterScroller& scroller =
        add_character_selection(screen, "选择形状", shapes, copies, [&screen] { screen.set_active(false); });
    // The row keeps the scroller's own settings, and only the ring needs a radius and a camera
    // that looks down on it.
    if (!ring) return;
    scroller.scrollerStyle = style;
    scroller.characterScrollerRadius = 2.6f;
    Showcase& card = scroller.need<Showcase>();
    card.camera().field_of_view = 22;
    card.look_down(12, {0, 0.55f, 0});
}

void build_table() {
    Object& card = ui::card(ui::canvas("Table", -1), "Card").size(1200, 700);
    Turntable& table = add_turntable(card, "Shapes").fill(vec4(40));
    table.count = shapes.count();
    table.make = make_shape;
    table.need<Showcase>().camera().size = 2;
    table.need<Showcase>().look_down(12, {0, 0.9f, 0});
    // Comes after count and make, because showing a model needs both.
    table.show(0);
}

void build_demo_shop() {
    Object::make("Camera").add<Camera>();
    Object::make("Pattern").add<BackgroundRunning>();
    build_table();
    build_selection(ScrollerStyle::Circle);
    build_selection(ScrollerStyle::Line);
}

const SceneEntry entry{"DemoShop", build_demo_shop};

}  // namespace
}  // namespace vt
