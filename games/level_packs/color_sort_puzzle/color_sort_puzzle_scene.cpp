// Juice in glasses: pour them from one into another until each holds one colour. What stands where.
#include <algorithm>

#include "engine/assets/resources.h"
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/common/texts.h"
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_game_manager.h"
#include "games/level_packs/color_sort_puzzle/counter.h"
#include "games/level_packs/color_sort_puzzle/guide.h"
#include "games/level_packs/color_sort_puzzle/win_card.h"
#include "hub/game.h"

namespace vt::color_sort {
namespace {

using ui::Corner;
using ui::Style;

// Also the width of a tube's tap room, so neighbouring rooms meet without a gap.
constexpr float step = 2.1f * glass::size;  // from tube to tube

// Drawing order: the numbers rise from the back of the glass to its front, so liquid, stream and
// cork lie between the two.
enum Order { back, liquid, falling, stopper, front };

Sprite& add_picture(Object& parent, const char* name, const char* picture, float width, int order) {
    // Shrinks the picture towards the rim: what lies at rim height stays there at any size. With a
    // rim at 3 and a size of 0.8 the middle moves to 0.6, and 0.6 + 0.8 * 3 is 3 again.
    const vec2 middle{0, glass::rim * (1 - glass::size)};
    return add_sprite(parent, name, middle, hub::picture("color_sort_puzzle", picture), width * glass::size,
                      order);
}

/// The room in which a tap means a tube, wherever the tube is just then.
class TubeRoom : public Component {
  public:
    Ref<ColorSortPuzzleTubeController> tube;

    void on_pointer_down(const PointerEvent&) override {
        // A full tube takes no taps, neither as the one to lift nor as a target.
        if (!tube->isFull()) tube->GM->TubeClicked(*tube);
    }
};

/// A layer object is named after its colour; those that aren't held yet have none.
Object& build_layer(Object& pivot, Object& tube, int index, Liquid colour) {
    Object& layer = Object::make(colour == 0 ? "Layer" : std::to_string(colour), pivot);
    layer.transform().set_local_position({0, static_cast<float>(index) * glass::layer, 0});
    // The layer is scaled to its share of the tube, and the image below it inherits that: with
    // room for four layers the height is a quarter.
    layer.transform().set_local_scale({1, 1.0f / Layers::most, 1});
    LiquidImage& image = Object::make("LiquidImage", layer).add<LiquidImage>();
    image.tube = tube;
    image.lowest = index == 0;
    image.order_in_layer = liquid;
    layer.add<ColorSortPuzzle_LiquiDPivot>();
    // An empty place has its object too, only switched off, so the tube has one for each index up
    // to the most it can hold.
    layer.set_active(colour != 0);
    return layer;
}

// Stream and drops are separate objects under the given parent. build_tube passes the level, so
// they do not move or tilt with the tube.
Stream& build_stream(Object& parent) {
    Stream& stream = Object::make("PourSprite", parent).add<Stream>();
    stream.order_in_layer = falling;
    Particles& drops = Object::make("Drops", parent).add<Particles>();
    drops.order_in_layer = falling;
    drops.look = {.life = {0.2f, 0.4f},
                  .speed = {2, 4.5f},
                  .size = {0.14f, 0.3f},
                  .spread = 110,
                  .gravity = {0, -14, 0}};
    stream.drops = drops;
    return stream;
}

void build_tube(Object& level, const Layers& layers, vec2 place, ColorSortPuzzleGameManager& manager) {
    Object& object = Object::make("Tube", level);
    object.transform().set_local_position(vec3(place, 0));
    add_picture(object, "Back", "glass_back", 2, back);
    auto& tube = object.add<ColorSortPuzzleTubeController>();
    // TubeRoom reaches the manager through this reference, so a tap needs it to be set.
    tube.GM = manager;
    tube.ColorsPivot = Object::make("ColorsPivot", object);
    // Indices count from the bottom. Those past the tube's count get colour 0, which means nothing
    // is held there.
    for (int i = 0; i < Layers::most; ++i)
        tube.ColorObjects[i] =
            build_layer(*tube.ColorsPivot, object, i, i < layers.count() ? layers.at(i) : 0);
    add_picture(object, "Glass", "glass", 2, front);
    Sprite& cork = add_picture(object, "Cork", "cork", 1.75f, stopper);
    // Overrides the place that add_picture gave it: the cork sits a little above the rim, and is
    // hidden at first.
    cork.transform().set_local_position({0, glass::rim + 0.2f * glass::size, 0});
    cork.object().set_active(false);
    tube.cork = cork.object();
    tube.PourSprite = build_stream(level);

    // A child of the level and not of the tube, so the tap room stays where it is while the tube
    // is lifted or tilted.
    Object& room = Object::make("Room", level);
    room.transform().set_local_position(vec3(place, 0));
    room.add<BoxCollider2>([](BoxCollider2& box) {
        constexpr float top = 5.2f, bottom = glass::foot - 0.8f;
        // Top and bottom are heights measured from the tube's middle, so the offset is their mean.
        // With a bottom of -3 the box is 8.2 high and its middle lies at 1.1.
        box.size = {step, top - bottom};
        box.offset = {0, (top + bottom) / 2};
    });
    room.add<TubeRoom>().tube = tube;
}

Object& build_level(const Tubes& tubes, ColorSortPuzzleGameManager& manager) {
    return build_asleep([&]() -> Object& {
        Object& level = Object::make("Level");
        // Centres the row on 0: five tubes stand at -2, -1, 0, 1 and 2 steps.
        const float first = -step * static_cast<float>(tubes.size() - 1) / 2;
        for (std::size_t i = 0; i < tubes.size(); ++i)
            build_tube(level, tubes[i], {first + step * static_cast<float>(i), 0}, manager);
        return level;
    });
}

/// One that was won bears its treat.
Object& build_level_button(Object& parent, int level, bool unlocked, bool won) {
    const bool current = level == ColorSortPuzzleLevelHandler::currentLevel;
    const std::string number = std::to_string(level + 1);
    // The first match counts: a closed level is quiet whatever else holds, and the current one is
    // warm even when it was won.
    const Style style = !unlocked ? Style::quiet : current ? Style::warm : won ? Style::accent : Style::good;
    Object& button = ui::button(parent, "Level" + number, number, style).size(160, 124);
    if (!unlocked) ui::icon(button, "Lock", "lock").size(38, 38).at(Corner::top_right, {-12, -6});
    if (!won) return button;
    // Relies on the button's own label being its first child. It is made smaller and kept 92 away
    // from the right side, which leaves room for the treat.
    Label& label = button.child(0).need<Label>();
    label.style.size = 44;
    label.rect().fill({10, 0, 92, 0});
    ui::image(button, "Treat", treat_of(level)).size(92, 92).at(Corner::right, {-6, 2});
    return button;
}

void build_level_list(Object& canvas, ColorSortPuzzleLevelHandler& handler, Object& opener) {
    Object& panel = ui::box(canvas, "LevelHome").fill().hidden();
    ui::veil(panel)->tint = Color::clear;
    Object& title = ui::plate(panel, "Title").size(520, 120).at(Corner::top, {0, -28});
    ui::text(title, "Text", "选关卡", 76, Color::white).fill()->style.weight = Weight::title;
    // Without a card below them: the moving pattern shows between the buttons.
    ui::grid(panel, "Content", {160, 124}, {40, 24}, 9)
        .fill({60, Counter::height, 60, 150})
        .keep(handler.Content);
    // Undoes what the opener did: the panel goes and the level that was hidden comes back. The
    // click uses references to scene objects, not locals of this function.
    ui::icon_button(panel, "Close", "cross", Style::plain).at(Corner::top_right, {-32, -24}).click([&] {
        panel.set_active(false);
        handler.play();
    });
    opener.need<Button>().on_click_do([&] {
        handler.pause();
        // Filled at the first opening only, because each call of ShowLevelHome would add all
        // buttons once more. Progress changes with a load, which builds a new list.
        if (handler.Content->child_count() == 0) handler.ShowLevelHome();
        ui::open_screen(panel);
    });
}

void build_scene() {
    Camera& camera = add_camera();
    Object& canvas = ui::canvas("Canvas");
    auto& manager = Object::make("Manager").add<ColorSortPuzzleGameManager>();
    manager.audioSource = hub::add_music(manager.object());
    auto& handler = Object::make("LevelHandler").add<ColorSortPuzzleLevelHandler>();
    // The handler builds its level from Levels and build when it starts, so both have to be set in
    // this function.
    handler.Levels = read_levels(Resources::text("Levels/ColorSortPuzzle").value_or(""));
    handler.build = [&](const Tubes& tubes) -> Object& { return build_level(tubes, manager); };
    handler.level_button = build_level_button;
    manager.LevelHandler = handler;

    Counter& counter = Object::make("Counter").add<Counter>();
    counter.camera = camera;
    counter.canvas = canvas;
    // at() throws when currentLevel is not in the list, so a wrong index ends here and not in a
    // half-built scene.
    const Goal goal(handler.Levels.at(handler.currentLevel));
    // The distance between the middles of the first and last tube: five tubes make four steps.
    counter.row = step * static_cast<float>(handler.Levels.at(handler.currentLevel).size() - 1);

    // The three buttons differ in place by 164 each: 36, 200 and 364 from the left.
    const auto button = [&](const char* name, const char* icon, float place, Style style) {
        return ui::icon_button(canvas, name, icon, style).at(Corner::bottom_left, {place, Counter::margin});
    };
    button("Restart", "retry", 36, Style::accent).keep(manager.restart_button).click([&] {
        handler.Restart();
    });
    Object& levels = button("Levels", "list", 200, Style::plain);
    button("Music", "music", 364, Style::plain).click([&] { manager.Button_MusicOnClick(); });
    Object& sign =
        ui::plate(canvas, "Sign").size(320, 124).at(Corner::bottom_right, {-36, Counter::margin + 6});
    // Levels count from 0 in the code and from 1 for the player.
    ui::text(sign, "Level", level_text(handler.currentLevel + 1), 76, Color::white)
        .fill({20, 0, 20, 0})
        .with([](Label& label) { label.style.weight = Weight::title; });
    // The sign reaches 36 + 320 = 356 in from the right edge, so 380 leaves a gap of 24.
    add_pour_count(canvas, manager, goal).at(Corner::bottom_right, {-380, Counter::margin + 6});
    manager.praise = add_praise(canvas, {0, 380});
    build_level_list(canvas, handler, levels);
    build_win_card(canvas, manager, goal);
    Guide& guide = manager.object().add<Guide>();
    guide.canvas = canvas;
    // The number of pours for which the guide helps at once. A first level that was already won
    // gets none, like the later levels.
    guide.lessons = handler.currentLevel == 0 && !handler.is_won(0) ? 3 : 0;
}

// The handler loads the scene by this name to restart or change levels, so the two have to stay
// the same.
const GameScene scene{"ColorSortPuzzle", "Juices are poured until each glass holds one colour", build_scene};

}  // namespace
}  // namespace vt::color_sort
