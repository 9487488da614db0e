// Juice in glasses: pour them from one into another until each holds one colour. What stands where.
#include <algorithm>
#include <set>

#include "engine/assets/resources.h"
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/common/how_to_play_plate.h"
#include "games/common/texts.h"
#include "games/level_packs/colour_sort/counter.h"
#include "games/level_packs/colour_sort/game_manager.h"
#include "hub/game.h"

namespace vt::colour_sort {
namespace {

using ui::Corner;
using ui::Style;

// 2.73 units; the colliders and the width of the row for the camera follow from it, too.
constexpr float step = 2.1f * glass::size;  // from tube to tube

// From back to front: the liquid lies between the two pictures of the glass, and the stream and
// the cork come between the liquid and the front.
enum Order { back, liquid, falling, stopper, front };

Sprite& add_picture(Object& parent, const char* name, const char* picture, float width, int order) {
    // Keeps the rim in place when the picture grows: a point 2.5 above its middle comes to 2.5 *
    // 1.3 = 3.25, and the shift of -0.75 takes it back to 2.5.
    const vec2 middle{0, glass::rim * (1 - glass::size)};
    return add_sprite(parent, name, middle, hub::picture("colour_sort", picture), width * glass::size, order);
}

/// With a tube's collider, which stays where the tube rests: one that flies by takes no press from others.
class TubePlace : public Component {
  public:
    Ref<ColorSortPuzzleTubeController> tube;

    void on_pointer_down(const PointerEvent&) override {
        // A full tube is out of play, so it can be neither lifted nor chosen as a target.
        if (!tube->isFull()) tube->GM->TubeClicked(*tube);
    }
};

/// A layer object is named after its colour; those that aren't held yet have none.
Object& build_layer(Object& pivot, Object& tube, int index, Liquid colour) {
    Object& layer = Object::make(colour == 0 ? "Layer" : std::to_string(colour), pivot);
    layer.transform().set_local_position({0, static_cast<float>(index) * glass::layer, 0});
    // The image inside is glass::filled high, 4.55; a quarter of that is 1.1375, just the distance
    // between two layers. Changing the scale alone would leave gaps or overlaps.
    layer.transform().set_local_scale({1, 1.0f / Layers::most, 1});
    LiquidImage& image = Object::make("LiquidImage", layer).add<LiquidImage>();
    image.tube = tube;
    image.lowest = index == 0;
    image.order_in_layer = liquid;
    layer.add<ColorSortPuzzle_LiquiDPivot>();
    // Layers that the tube doesn't hold yet exist all the same, switched off, so the controller
    // has an object for each of the four places.
    layer.set_active(colour != 0);
    return layer;
}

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
    // The stream gets hold of its drops here, as they are its sibling and not its child.
    stream.drops = drops;
    return stream;
}

// Makes two objects for a tube: the glass with its liquid, which moves, and a place with the
// collider, which doesn't. Both start at the same position in the level.
void build_tube(Object& level, const Layers& layers, vec2 place, ColorSortPuzzleGameManager& manager) {
    Object& object = Object::make("Tube", level);
    object.transform().set_local_position(vec3(place, 0));
    add_picture(object, "Back", "glass_back", 2, back);
    auto& tube = object.add<ColorSortPuzzleTubeController>();
    tube.GM = manager;
    tube.ColorsPivot = Object::make("ColorsPivot", object);
    // Goes through all four places from the ground up; those above the held layers get colour 0.
    for (int i = 0; i < Layers::most; ++i)
        tube.ColorObjects[i] =
            build_layer(*tube.ColorsPivot, object, i, i < layers.count() ? layers.at(i) : 0);
    add_picture(object, "Glass", "glass", 2, front);
    Sprite& cork = add_picture(object, "Cork", "cork", 1.75f, stopper);
    cork.transform().set_local_position({0, glass::rim + 0.2f * glass::size, 0});
    cork.object().set_active(false);
    tube.cork = cork.object();
    // Belongs to the level and not to the tube, so the stream doesn't tilt along with the glass.
    tube.PourSprite = build_stream(level);

    Object& own = Object::make("Place", level);
    own.transform().set_local_position(vec3(place, 0));
    // As wide as the step, so that neighbouring boxes meet and a tap between two glasses still
    // hits one. It reaches from the foot to the rim of a lifted tube, and the offset is the middle
    // between these two heights.
    own.add<BoxCollider2>([](BoxCollider2& box) {
        constexpr float top = glass::rim + ColorSortPuzzleTubeController::lifted;
        box.size = {step, top - glass::foot};
        box.offset = {0, (top + glass::foot) / 2};
    });
    own.add<TubePlace>().tube = tube;
}

Object& build_level(Object& parent, const Tubes& tubes, ColorSortPuzzleGameManager& manager) {
    return build_asleep([&]() -> Object& {
        Object& level = Object::make("Level", parent);
        // Centres the row on the level's origin: five tubes stand at -5.46, -2.73, 0, 2.73 and
        // 5.46.
        const float first = -step * static_cast<float>(tubes.size() - 1) / 2;
        for (std::size_t i = 0; i < tubes.size(); ++i)
            build_tube(level, tubes[i], {first + step * static_cast<float>(i), 0}, manager);
        return level;
    });
}

Object& build_level_button(Object& parent, int number, bool unlocked) {
    const std::string shown = std::to_string(number);
    Object& button = ui::button(parent, "Level" + shown, shown, unlocked ? Style::accent : Style::quiet);
    if (!unlocked) ui::icon(button, "Lock", "lock").size(38, 38).at(Corner::top_right, {-12, -6});
    return button;
}

/// Lies above the counter, whose buttons go on working. Without a card below the fields: the moving pattern
/// shows between them.
void build_level_list(Object& canvas, ColorSortPuzzleGameManager& manager, Counter& counter) {
    ColorSortPuzzleLevelHandler& handler = *manager.LevelHandler;
    Object& panel = ui::box(canvas, "LevelHome").fill().hidden();
    Object& title = ui::plate(panel, "Title").size(520, 120).at(Corner::top, {0, -28});
    ui::text(title, "Text", "选关卡", 76, Color::white).fill()->style.weight = Weight::title;
    ui::grid(panel, "Content", {160, 124}, {40, 24}, 9)
        .fill({60, Counter::height, 60, 150})
        .keep(handler.Content);
    // The handlers refer to the panel, the manager and the counter, so these must live as long as
    // the buttons.
    ui::icon_button(panel, "Close", "cross", Style::plain).at(Corner::top_right, {-32, -24}).click([&] {
        panel.set_active(false);
        counter.show_fruit(true);
        // The list can be opened after a win as well; then the win panel comes back, as the level
        // has to stay hidden.
        manager.isGameOver ? manager.Win->set_active(true) : handler.play();
    });
    // Looks up the button that build_tools() has made, so that must run first.
    canvas.at("Levels").need<Button>().on_click_do([&] {
        handler.pause();
        counter.show_fruit(false);
        manager.Win->set_active(false);
        // ShowLevelHome() adds its buttons anew at each call, so it runs only while the list is
        // empty.
        if (handler.Content->child_count() == 0) handler.ShowLevelHome();
        panel.set_active(true);
    });
}

/// A glass as it stands there in the end; `unit` is one of its drawing.
void build_full_glass(Object& row, Liquid colour, float unit) {
    const auto add = [unit](Object& parent, const char* name, const std::string& picture, vec2 size) {
        return ui::image(parent, name, hub::picture("colour_sort", picture)).size(size * unit);
    };
    Object& glass = ui::box(row, "Glass").size(vec2(200, 560) * unit);
    add(glass, "Back", "glass_back", {200, 560});
    Object& juice =
        ui::column(glass, "Juice", 0).size(vec2(142, 352) * unit).at(Corner::bottom, {0, 38 * unit});
    juice.add<RoundBox>([&](RoundBox& box) {
        box.set_color(color_of(colour));
        box.radius = 50 * unit;
    });
    // Four signs of 88 make 352, the height of the juice, so each marks one layer.
    for (int layer = 0; layer < Layers::most; ++layer)
        add(juice, "Sign", "sign_" + std::to_string(colour), vec2(88));
    add(glass, "Front", "glass", {200, 560});
    add(glass, "Cork", "cork", {175, 140}).at(Corner::top, {0, 50 * unit});
}

/// The level's juices, sorted.
void build_win(Object& canvas, ColorSortPuzzleGameManager& manager, const Tubes& level) {
    // A set, as each colour is spread over several tubes but gets one glass; it also puts them in
    // the order of their numbers.
    std::set<Liquid> colours;
    for (const Layers& tube : level)
        for (int layer = 0; layer < tube.count(); ++layer) colours.insert(tube.at(layer));
    const float count = static_cast<float>(colours.size());
    // Up to seven colours keep the unit of 0.8; nine shrink it to 0.62. With its gap a glass takes
    // 220 units of the drawing, so from seven on the card stays 5.6 * 220 + 160 = 1392 wide, and
    // with three it falls back to 900.
    const float unit = std::min(0.8f, 5.6f / count);

    Object& panel = ui::box(canvas, "Win").fill().hidden().keep(manager.Win);
    Object& card = ui::card(panel, "Ground")
                       .size(std::max(900.0f, 220 * count * unit + 160), 560 * unit + 400)
                       .at(Corner::centre, {0, 60});
    ui::banner(card, "Title", "全部分好啦！", Style::good);
    Object& glasses = ui::row(card, "Glasses", 20 * unit).fill({60, 240, 60, 110});
    for (const Liquid colour : colours) build_full_glass(glasses, colour, unit);
    ui::button(card, "Next", "下一关", Style::good).at(Corner::bottom, {0, 60}).click([&manager] {
        manager.LevelHandler->Next();
    });
}

/// What lies on the counter: buttons, what to do, and which level it is.
void build_tools(Object& canvas, ColorSortPuzzleGameManager& manager) {
    const auto button = [&](const char* name, const char* icon, float place, Style style) {
        return ui::icon_button(canvas, name, icon, style).at(Corner::bottom_left, {place, Counter::margin});
    };
    button("Restart", "retry", 36, Style::accent).click([&] { manager.LevelHandler->Restart(); });
    // Gets its click only in build_level_list(), which needs the panel for it.
    button("Levels", "list", 200, Style::plain);
    button("Music", "music", 364, Style::plain).click([&] { manager.Button_MusicOnClick(); });

    constexpr float height = 124, above = Counter::margin + 6;
    add_how_to_play(canvas, "ColorSortPuzzle").at(Corner::bottom, {72, above});
    Object& sign = ui::plate(canvas, "Sign").size(320, height).at(Corner::bottom_right, {-36, above});
    ui::text(sign, "Level", level_text(manager.LevelHandler->currentLevel + 1), 76, Color::white)
        .fill({20, 0, 20, 0})
        .with([](Label& label) { label.style.weight = Weight::title; });
}

// The order counts: the levels must be read before the current one is looked up, and LevelHandler
// must be set before the tools and the list use it. The current level is static, so it's still
// known when the scene is loaded again.
void build_scene() {
    Camera& camera = add_camera();
    Object& canvas = ui::canvas("Canvas");
    auto& manager = Object::make("Manager").add<ColorSortPuzzleGameManager>();
    manager.audioSource = hub::add_music(manager.object());
    auto& handler = Object::make("LevelHandler").add<ColorSortPuzzleLevelHandler>();
    handler.Levels = read_levels(Resources::text("Levels/ColorSortPuzzle").value_or(""));
    // Called later, when the handler starts. It refers to the manager, which belongs to the scene
    // and not to this function.
    handler.build = [&](Object& parent, const Tubes& tubes) -> Object& {
        return build_level(parent, tubes, manager);
    };
    handler.level_button = build_level_button;
    manager.LevelHandler = handler;

    // Without a text there are no levels, and at() throws here.
    const Tubes& level = handler.Levels.at(handler.currentLevel);
    Counter& counter = Object::make("Counter").add<Counter>();
    counter.camera = camera;
    counter.canvas = canvas;
    // Measured between the middles of the outer tubes: five of them give 4 * 2.73 = 10.92.
    counter.row = step * static_cast<float>(level.size() - 1);
    build_tools(canvas, manager);
    build_win(canvas, manager, level);
    build_level_list(canvas, manager, counter);
}

// Restart() loads the scene by this name, so both must change together.
const GameScene scene{"ColorSortPuzzle", "Juices are poured until each glass holds one colour", build_scene};

}  // namespace
}  // namespace vt::colour_sort
