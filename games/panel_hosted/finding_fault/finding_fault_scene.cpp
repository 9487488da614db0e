// What stands where in the game of five differences.
#include "games/common/board_room.h"
#include "games/panel_hosted/finding_fault/finding_fault_manager.h"
#include "hub/game.h"

namespace vt::finding_fault {
namespace {

constexpr float gap = 24;   // between the pictures
// Both frames are set in from the outer edges by this much, and the width of the room in
// build_scene() counts it twice.
constexpr float side = 70;  // left of them and right, for the moving pattern on a narrow screen

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("finding_fault", name);
}

/// Hears the taps on a picture that hit no difference.
class Ground : public Component {
  public:
    // Both halves of a pair point to the same item, so a wrong tap counts alike on either picture.
    Ref<FindingFaultItem> pair;
    void on_pointer_down(const PointerEvent& event) override { pair->ChooseFalse(event); }
};

void add_thing(Object& half, const Thing& thing) {
    // The image is a square with the longer side of the thing, whether that is its width or its
    // height.
    const float width = std::max(thing.area.size.x, thing.area.size.y);
    auto image = ui::image(half, "Thing", picture(thing.icon)).size(vec2(width));
    image.rect().set_position(thing.area.middle);
    // Presses go through a thing, so that a tap on an unchanged one reaches the ground and counts
    // as wrong.
    image->takes_presses = false;
    image->tint = {thing.light, thing.light, thing.light};
    // A scale of -1 across flips the image about its own middle, so its position stays right.
    if (thing.mirrored) image.object().transform().set_local_scale({-1, 1, 1});
}

// Makes one picture of the pair. Both calls walk through the same list of things; with changed
// set, a thing that has a difference is replaced by its changed form or, if gone, left out. The
// replacement is added at the same point of the order, so what overlaps what stays the same.
Object& make_half(Object& parent, const Scene& scene, FindingFaultItem& pair, bool changed) {
    Object& frame = ui::card(parent, changed ? "Right" : "Left")
                        .size(picture_size + 20.0f)
                        .at(changed ? ui::Corner::right : ui::Corner::left, {changed ? -side : side, 0});
    auto ground = ui::image(frame, "Picture", picture(scene.ground)).size(picture_size);
    ground->tint = scene.light;
    Object& half = ground;
    // The ground is the parent of all that follows, and positions in the scene are counted from
    // its middle.
    half.add<Ground>().pair = pair;
    for (std::size_t i = 0; i < scene.things.size(); ++i) {
        // Stays null for a thing that is the same in both pictures. No thing has two differences,
        // as each of them lies in another line.
        const Difference* difference = nullptr;
        for (const Difference& other : scene.differences)
            if (other.thing == i) difference = &other;
        if (!changed || !difference)
            add_thing(half, scene.things[i]);
        else if (!difference->gone)
            add_thing(half, difference->changed);
    }
    return half;
}

/// The ring around a found difference; it goes on taking presses, so that they are never wrong.
Object& make_mark(Object& half, const Difference& difference) {
    // The longer side makes the ring enclose the area's full width and height: an area of 170 by
    // 150 gets a ring 170 wide with a radius of 85.
    const float width = std::max(difference.area.size.x, difference.area.size.y);
    auto ring = ui::well(half, "Mark").size(vec2(width)).hidden().with([width](RoundBox& box) {
        box.set_color(Color::clear);
        box.radius = width / 2;
        box.border = 14;
        box.border_color = look::gold;
        box.takes_presses = false;
    });
    ring.rect().set_position(difference.area.middle);
    // A thin dark rim outside the gold ring; its radius is 5 larger to stay concentric with it.
    ui::well(ring.object(), "Edge").fill(vec4(-5)).with([width](RoundBox& box) {
        box.set_color(Color::clear);
        box.radius = width / 2 + 5;
        box.border = 5;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    return ring;
}

// Lays an invisible field over the difference. It is as large as the area and not as the thing, so
// small things can be hit too.
void make_area(Object& half, const Difference& difference, const std::function<void()>& found) {
    auto area = ui::image(half, "Difference").size(difference.area.size).click(found);
    area->tint = Color::clear;
    area.rect().set_position(difference.area.middle);
}

FindingFaultItem& make_pair(Object& parent, int number, FindingFaultManager& manager) {
    // Composed once and used for both halves, which therefore agree in everything but the
    // differences.
    const Scene scene = compose(number);
    Object& pair = ui::box(parent, "Pair" + std::to_string(number)).fill().object();
    pair.add<Group>();
    FindingFaultItem& item = pair.add<FindingFaultItem>();
    item.Manager = manager;
    Object& left = make_half(pair, scene, item, false);
    Object& right = make_half(pair, scene, item, true);
    for (const Difference& difference : scene.differences) {
        const std::vector<Ref<Object>> marks{make_mark(left, difference), make_mark(right, difference)};
        // One entry for each difference, in the order of the scene: the left mark, then the right
        // one.
        item.marks.push_back(marks);
        // Shared by the fields on both pictures, so a difference can be tapped on either. A
        // visible mark means that it is found already; the field stays in place and swallows
        // further taps, which would otherwise reach the ground as wrong ones.
        const auto found = [&item, marks] {
            if (!marks[0]->active_self()) item.ChooseTrue(marks);
        };
        make_area(left, difference, found);
        make_area(right, difference, found);
    }
    return item;
}

Object& make_badge(Object& canvas, const char* name, const char* file, float side) {
    auto badge = ui::image(canvas, name, picture(file)).size(vec2(side)).hidden();
    // A badge lies over the pictures and must not catch taps meant for them.
    badge->takes_presses = false;
    return badge;
}

void build_scene() {
    Object& canvas = ui::canvas("Canvas");
    Object::make("GameManager").add<FindingFaultManager>([&](FindingFaultManager& game) {
        // Two frames of 960 with 70 beside each and 24 between them make 2 * 1030 + 24 = 2084
        // units, by 1020 in height.
        Object& room =
            ui::box(canvas, "BG").size(2 * (picture_size.x + 20 + side) + gap, picture_size.y + 20);
        room.add<BoardRoom>();
        game.BG = room;
        // No pair is built here; the manager gets the function with which to build one for a
        // number.
        game.make_pair = make_pair;
        game.False = make_badge(canvas, "False", "cross", 150);
        game.success = make_badge(canvas, "success", "solved", 420);
        game.gameBase = add_game_bar();
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
        game.settlement->wait = 2.2f;  // what was missed is to be seen
    });
}

const GameScene scene{"FindingFault", "Two pictures differ in five places, which are to be found",
                      build_scene};

}  // namespace
}  // namespace vt::finding_fault
