// What stands where in the game of five differences.
#include "games/common/board_room.h"
#include "games/panel_hosted/spot_the_difference/manager.h"
#include "hub/game.h"

namespace vt::spot_the_difference {
namespace {

constexpr float gap = 24;   // between the pictures
constexpr float side = 70;  // left of them and right, for the moving pattern on a narrow screen

// For the shadow, the cross and the badge, which don't belong to a pair; things and grounds come
// from the pair's own bundle through Pair::picture.
std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("spot_the_difference", name);
}

/// Hears the taps on a picture that hit no difference.
class Ground : public Component {
  public:
    Ref<FindingFaultItem> pair;
    void on_pointer_down(const PointerEvent& event) override { pair->ChooseFalse(event); }
};

void add_image(Object& half, const char* name, std::shared_ptr<const Picture> picture, const Area& area,
               const Color& tint, bool mirrored = false) {
    auto image = ui::image(half, name, std::move(picture)).size(area.size);
    image.rect().set_position(area.middle);
    // Lets a tap through to the clear image that carries Ground, or to the area of a difference.
    image->takes_presses = false;
    image->tint = tint;
    // Mirrors by a negative width, about the middle, so the position stays as it is.
    if (mirrored) image.object().transform().set_local_scale({-1, 1, 1});
}

void add_shadow(Object& half, const Thing& thing) {
    // A thing of 200 by 100 gets a shadow of 208 by 20, its middle 4 units off the thing's base.
    const vec2 size = thing.area.size * vec2(1.04f, 0.2f);
    add_image(half, "Shadow", picture("shadow"), {{thing.area.middle.x, thing.area.base() + 4}, size},
              Color::white);
}

void add_thing(Object& half, const Thing& thing, const Pair& pair) {
    // The picture is laid in a square of the longer side around the same middle: an area of 120 by
    // 98 gets an image of 120 by 120.
    const vec2 side(std::max(thing.area.size.x, thing.area.size.y));
    const Color& hour = pair.scene.light;
    // The light of the place times the thing's own, so a thing with light 0.8 is a fifth darker
    // than its surroundings.
    const Color light{hour.r * thing.light, hour.g * thing.light, hour.b * thing.light};
    add_image(half, "Thing", pair.picture(thing.icon), {thing.area.middle, side}, light, thing.mirrored);
}

Object& make_half(Object& parent, const Pair& pair, FindingFaultItem& item, bool right) {
    const Scene& scene = pair.scene;
    Object& frame = ui::card(parent, right ? "Right" : "Left")
                        .size(picture_size + 20.0f)
                        .at(right ? ui::Corner::right : ui::Corner::left, {right ? -side : side, 0});
    auto taps = ui::image(frame, "Picture").size(picture_size);
    // Not seen, but still there to take the taps that Ground hears.
    taps->tint = Color::clear;
    Object& half = taps;
    half.add<Ground>().pair = item;
    add_image(half, "Ground", pair.picture(scene.ground), {vec2(0), picture_size}, scene.light,
              scene.mirrored);
    // The bool is the index: 0 is the left half, 1 the right one.
    const std::vector<Thing>& things = scene.halves[right];
    // All shadows are added before the first thing, so that none of them falls over a neighbour. A
    // thing that is gone from this half gets neither shadow nor picture.
    for (const Thing& thing : things)
        if (thing.stands && !thing.gone) add_shadow(half, thing);
    for (const Thing& thing : things)
        if (!thing.gone) add_thing(half, thing, pair);
    return half;
}

/// The ring around a found difference.
Object& make_mark(Object& half, const Area& difference) {
    // The longer side makes it a circle around the whole difference. With a width of 100 the gold
    // ring has radius 50 and the dark edge around it 55. It starts hidden, until ChooseTrue
    // activates it.
    const float width = std::max(difference.size.x, difference.size.y);
    auto ring = ui::well(half, "Mark").size(vec2(width)).hidden().with([width](RoundBox& box) {
        box.set_color(Color::clear);
        box.radius = width / 2;
        box.border = 14;
        box.border_color = look::gold;
        box.takes_presses = false;
    });
    ring.rect().set_position(difference.middle);
    ui::well(ring.object(), "Edge").fill(vec4(-5)).with([width](RoundBox& box) {
        box.set_color(Color::clear);
        box.radius = width / 2 + 5;
        box.border = 5;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    return ring;
}

/// Goes on taking presses once its difference is found: they are no wrong taps.
void make_area(Object& half, const Area& difference, const std::function<void()>& found) {
    auto area = ui::image(half, "Difference").size(difference.size).click(found);
    area->tint = Color::clear;
    area.rect().set_position(difference.middle);
}

FindingFaultItem& make_pair(Object& parent, const Pair& pair, FindingFaultManager& manager) {
    Object& both = ui::box(parent, "Pair" + std::to_string(pair.number)).fill().object();
    FindingFaultItem& item = both.add<FindingFaultItem>();
    item.Manager = manager;
    Object& left = make_half(both, pair, item, false);
    Object& right = make_half(both, pair, item, true);
    for (const Area& difference : pair.scene.differences) {
        const std::vector<Ref<Object>> marks{make_mark(left, difference), make_mark(right, difference)};
        // Both areas share this function, so a difference counts once, whichever picture is
        // tapped. The left mark speaks for both, as ChooseTrue shows them together. If the game
        // isn't running the marks stay hidden and the difference can still be found. item may be
        // held by reference because it sits on the object above these areas.
        const auto found = [&item, marks] {
            if (!marks[0]->active_self()) item.ChooseTrue(marks);
        };
        make_area(left, difference, found);
        make_area(right, difference, found);
    }
    return item;
}

// Belongs to the canvas and not to the room, so hiding BG doesn't hide it, and FalseAnim can place
// the cross by canvas coordinates.
Object& make_badge(Object& canvas, const char* name, const char* file, float side) {
    auto badge = ui::image(canvas, name, picture(file)).size(vec2(side)).hidden();
    badge->takes_presses = false;
    return badge;
}

void build_scene() {
    Object& canvas = ui::canvas("Canvas");
    Object::make("GameManager").add<FindingFaultManager>([&](FindingFaultManager& game) {
        // Each frame is 20 larger than its picture and stands side away from its end of the room,
        // which leaves exactly gap between the two: 2 * 70 + 24 = 164 units of the width are free.
        Object& room =
            ui::box(canvas, "BG").size(2 * (picture_size.x + 20 + side) + gap, picture_size.y + 20);
        room.add<BoardRoom>().share = 0.62f;
        game.BG = room;
        game.make_pair = make_pair;
        game.False = make_badge(canvas, "False", "cross", 150);
        game.success = make_badge(canvas, "success", "solved", 420);
        game.gameBase = add_game_bar();
        // on_started adds to this panel's delegate, so it has to be set before that runs.
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
    });
}

const GameScene scene{"FindingFault", "Two pictures differ in five places, which are to be found",
                      build_scene};

}  // namespace
}  // namespace vt::spot_the_difference
