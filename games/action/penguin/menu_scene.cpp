// What stands where on the penguin's title, the choice of worlds and the maps of levels.
#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/home_screen.h"
#include "games/action/penguin/loading.h"
#include "games/action/penguin/menu_manager.h"
#include "games/action/penguin/sound_manager.h"
#include "games/common/how_to_play_plate.h"
#include "hub/game.h"

namespace vt::penguin {
namespace {

using ui::Corner;
using ui::Style;

// Both tables are indexed by world - 1.
constexpr const char* world_names[] = {"雪原", "冰洞", "星夜群岛"};
// scene_after and the worlds of the level scenes hold the same counts; a change here has to be
// made there too, or the map offers levels that don't exist.
constexpr int levels_of[] = {15, 3, 3};

/// The way back, where each screen has it.
void add_back(Object& screen, PA_Menu_HomeScreen& home) {
    ui::icon_button(screen, "Back", "back", Style::plain).at(Corner::top_left, {30, -26}).click([&home] {
        home.Menu();
    });
}

/// Islands and clouds that float beside the buttons.
void add_islands(Object& screen) {
    struct Island {
        const char* name;
        vec2 share;  // of the screen
        vec2 size;
    };
    constexpr Island islands[] = {{"island_left", {0.17f, 0.4f}, {640, 526}},
                                  {"island_right", {0.83f, 0.46f}, {640, 526}},
                                  {"high_1", {0.1f, 0.86f}, {330, 132}},
                                  {"high_1", {0.92f, 0.8f}, {270, 108}}};
    // Grows by 0.3 with each picture, so the hero takes 2 s, the first island 2.3 s and so on, and
    // they don't bob in step.
    float seconds = 2;
    const auto float_at = [&](const Island& island, float high) {
        // A box without size holds the spot as a share of the screen. The picture moves inside it,
        // so the tween changes only its height above that spot.
        Object& place = ui::box(screen, "Place").size(0, 0).at(island.share);
        Object& image = ui::image(place, island.name, picture(island.name)).size(island.size);
        // Decoration takes no presses, so it can't catch one meant for a button that it overlaps.
        image.need<Image>().takes_presses = false;
        move_y_to(image, high, seconds).ease(ease::in_out_sine).repeat(-1, true);
        seconds += 0.3f;
    };
    float_at({"hero", {0.5f, 0.505f}, {485, 560}}, 20);
    for (const Island& island : islands) float_at(island, 36);
}

Object& build_main_menu(Object& canvas, PA_Menu_HomeScreen& home) {
    Object& screen = ui::box(canvas, "MainMenu").fill();
    add_islands(screen);
    Object& title = ui::image(screen, "Title", picture("title")).size(1180, 300).at(Corner::top, {0, -70});
    title.need<Image>().takes_presses = false;
    ui::text(title, "Words", "企鹅大冒险", 150, Color::white).fill({0, 0, 0, 36}).with([](Label& label) {
        label.style.weight = Weight::bold;
        label.style.outline = 12;
        label.wraps = false;
    });
    ui::button(screen, "Play", "开始", Style::good)
        .size(560, 170)
        .at(Corner::bottom, {0, 210})
        .click([&home] { home.Play(); });
    add_how_to_play(screen, menu_scene_name).at(Corner::bottom, {0, 46});
    return screen;
}

/// The world's ground along the lower edge, with a castle at its end.
void add_ground(Object& screen, int world) {
    constexpr float high = 110;
    constexpr float beside = 1024;  // as far as a cutout may reach
    struct Sight {
        const char* name;
        vec2 size;
        float x;  // from the left edge, or, below 0, from the right one
    };
    // One row for each world, in order. Made once, at the first call, and kept for later screens.
    static const std::vector<Sight> of_worlds[] = {{{"pine", {230, 230}, 160},
                                                    {"igloo", {270, 180}, 330},
                                                    {"snowman", {130, 130}, 520},
                                                    {"pine", {160, 160}, -400}},
                                                   {{"crystal_1", {200, 210}, 140},
                                                    {"crystal_2", {150, 157}, 300},
                                                    {"boulder_2", {150, 106}, 450},
                                                    {"crystal_3", {140, 146}, -400}},
                                                   {{"palm", {240, 240}, 150},
                                                    {"tent", {200, 200}, 340},
                                                    {"flowers", {110, 110}, 500},
                                                    {"palm", {190, 190}, -400}}};
    const std::string suffix = "_" + std::to_string(world);
    const auto place = [&](const std::string& name, vec2 size, float x) {
        Rect& sight = ui::image(screen, "Sight", picture(name)).size(size).rect();
        sight.object().need<Image>().takes_presses = false;
        // The pivot is at the foot, so pictures of different heights stand on one line.
        sight.set_pivot({0.5f, 0});
        // A negative x hangs the picture from the right edge: -400 stays 400 from that edge
        // however wide the screen is.
        sight.set_anchor({x < 0 ? 1 : 0, 0});
        // The feet are at 96 while the ground picture's top edge is at 130, so the two overlap by
        // 34 and no gap shows between them.
        sight.set_position({x, high - 14});
    };
    for (const Sight& sight : of_worlds[world - 1]) place(sight.name, sight.size, sight.x);
    // The gate and the castle share one x, so that the gate sits in the middle of the castle. Move
    // them together.
    place("gate", {78, 101}, -190);
    place("castle" + suffix, {270, 244}, -190);
    Image& ground = ui::image(screen, "Ground", picture("ground" + suffix));
    ground.fill = Image::Fill::tiled;
    ground.takes_presses = false;
    // Pivoted at its top edge and placed at 130, the picture of height 192 runs 62 below the
    // screen's lower edge.
    ground.rect().set_pivot({0.5f, 1});
    ground.rect().set_anchors({0, 0}, {1, 0});
    // The anchors already span the screen's width; this adds 1024 to it, 512 on either side.
    ground.rect().set_size_delta({beside, 192});
    ground.rect().set_position({0, high + 20});
}

// Half the size as radius makes the plate round, and the icon takes 0.6 of it: 120 of 200. The
// lock is handed back through the reference, for the component that shows or hides it.
void add_lock(Object& parent, Ref<Object>& lock, float size) {
    Object& made = ui::plate(parent, "Lock").size(size, size).with([&](RoundBox& box) {
        box.radius = size / 2;
        box.takes_presses = false;
    });
    ui::icon(made, "Icon", "lock").size(size * 0.6f, size * 0.6f)->takes_presses = false;
    lock = made;
}

Object& build_world_choice(Object& canvas, PA_Menu_HomeScreen& home) {
    constexpr vec2 size{500, 700};
    Object& screen = ui::box(canvas, "WorldChoose").fill();
    PA_Menu_WorldChoose& choice = screen.add<PA_Menu_WorldChoose>();
    add_ground(screen, 1);
    add_back(screen, home);
    // Takes the method to call as a pointer to a member, so one lambda builds all three cards. It
    // returns the place and not the card, because the lock is laid over the place.
    const auto add_world = [&](int world, void (PA_Menu_HomeScreen::*show)()) -> Object& {
        Object& place = ui::box(screen, "World" + std::to_string(world))
                            .size(size)
                            .at(Corner::centre, {static_cast<float>(world - 2) * (size.x + 70), -20});
        ui::card(place, "Ground").fill();  // a closed world shows this one through
        // home is held by reference and must outlive the card; show is a parameter of add_world,
        // so it has to be copied.
        Object& card = ui::card(place, "Card").fill().click([&home, show] { (home.*show)(); });
        ui::image(card, "Picture", picture("world_" + std::to_string(world)))
            .size(440, 480)
            .at(Corner::top, {0, -30})
            ->takes_presses = false;
        ui::title(card, "Name", world_names[world - 1]).size(460, 110).at(Corner::bottom, {0, 36});
        return place;
    };
    add_world(1, &PA_Menu_HomeScreen::ShowWorld1);
    Object& second = add_world(2, &PA_Menu_HomeScreen::ShowWorld2);
    Object& third = add_world(3, &PA_Menu_HomeScreen::ShowWorld3);
    // Worlds 2 and 3 hand over a button and a lock. World 1 has neither, so the choice component
    // can't close it. The name "Card" must match the one given in add_world.
    choice.World2 = second.at("Card").need<Button>();
    choice.World3 = third.at("Card").need<Button>();
    add_lock(second, choice.Lock2, 200);
    add_lock(third, choice.Lock3, 200);
    return screen;
}

/// A level on the map: its number, its stars and its lock.
void add_level(Object& parent, int world, int number, vec2 place) {
    constexpr float size = 230, star = 76;
    constexpr vec2 island{400, 227};
    // The same form of name that the level scenes are registered under.
    const std::string scene = "W" + std::to_string(world) + "-" + std::to_string(number);
    Object& stop = ui::box(parent, scene).size(size, size);
    stop.need<Rect>().set_position(place);
    static const std::vector<const char*> growth[] = {{"pine", "snowman", "boulder_1"},
                                                      {"crystal_1", "crystal_2", "crystal_3"},
                                                      {"palm", "flowers", "boulder_3"}};
    const auto& kinds = growth[world - 1];
    for (const int side : {0, 1}) {
        // Takes two neighbours from a list of three, so the sides differ and the pair changes from
        // stop to stop. Level 1 of world 1 has a snowman on the left and a boulder on the right.
        const char* kind = kinds[static_cast<std::size_t>(number + side) % kinds.size()];
        ui::image(stop, "Growth", picture(kind))
            .size(96, 96)
            .at(Corner::centre, {side == 0 ? -146 : 146, -66})
            ->takes_presses = false;
    }
    ui::image(stop, "Island", picture("low_" + std::to_string(world)))
        .size(island)
        .at(Corner::centre, {0, -150})
        ->takes_presses = false;
    Object& button = ui::image(stop, "Button", picture("stop_" + std::to_string(world))).size(size, size);
    ui::number(button, "Number", std::to_string(number), 96, Color::white)
        .fill({0, 20, 0, 0})
        .with([](Label& label) { label.style.outline = 8; });
    PA_Level& level = stop.add<PA_Level>();
    level.button = button.add<Button>();
    level.level = number;
    Object& rating =
        ui::plate(stop, "Stars").size(3 * star + 36, star + 12).at(Corner::centre, {0, -size / 2 - 16});
    rating.need<RoundBox>().radius = star / 2 + 6;
    rating.need<RoundBox>().takes_presses = false;
    for (int i = 0; i < 3; ++i) {
        // Gives -76, 0 and 76, so the stars touch side by side.
        const vec2 at(static_cast<float>(i - 1) * star, 0);
        // The empty star lies at the same spot as the lit one and is seen whenever the lit one is
        // hidden.
        ui::icon(rating, "Place", "gold_star_empty").size(star, star).at(Corner::centre, at)->takes_presses =
            false;
        Object& lit = ui::icon(rating, "Star" + std::to_string(i + 1), "gold_star")
                          .size(star, star)
                          .at(Corner::centre, at);
        lit.need<Image>().takes_presses = false;
        // Filled from left to right, so the index in Stars is the star's rank.
        level.Stars.emplace_back(lit);
    }
    // As large as the button and made after it, so it covers the button and its number.
    Object& locked = ui::image(stop, "Lock", picture("stop_locked")).size(size, size);
    ui::icon(locked, "Icon", "lock").size(104, 104).at(Corner::centre, {0, -12});
    level.Locked = locked;
    level.button->on_click_do([&level] { level.LoadLevel(); });
}

/// Stones that lead from a level to the next, up or down.
void add_steps(Object& block, vec2 from, vec2 to) {
    // The offsets are measured from the lower of the two stops. If the way goes up, that is the
    // left one and the stones lead right; if it goes down, it is the right one and they lead left.
    // From (-630, -130) to (-315, 190) the first stone is at (-496, -124) and the last at (-432,
    // -8). This needs from to be the left stop.
    const vec2 low = from.y < to.y ? from : to;
    const float side = from.y < to.y ? 1 : -1;
    for (const vec2 stone : {vec2(134, 6), vec2(158, 42), vec2(180, 80), vec2(198, 122)})
        ui::image(block, "Step", picture("step"))
            .size(36, 36)
            .rect()
            .set_position(low + vec2(side * stone.x, stone.y));
}

constexpr int on_page = 5;
// Just wide enough for five stops: the outer ones are at 630 from the middle, and their islands
// reach 200 further, to 830, which is half of 1660. Wider spacing or a sixth stop would be cut off
// by the window's mask.
constexpr vec2 page_size{1660, 900};

/// Levels on a winding way.
void add_page(Object& strip, int world, int first, int count, float x) {
    Object& page = ui::box(strip, "Page").size(page_size);
    page.need<Rect>().set_position({x, 0});
    // Centres the row whatever its count, and puts stops by turns low and high: three stops stand
    // at x -315, 0 and 315, at heights -130, 190 and -130.
    const auto place = [&](int i) {
        constexpr float apart = 315;
        return vec2((static_cast<float>(i) - static_cast<float>(count - 1) / 2) * apart,
                    i % 2 == 0 ? -130.0f : 190.0f);
    };
    // The steps are made before the stops so that they lie beneath them. There is one flight fewer
    // than stops, and none for a single stop.
    for (int i = 0; i + 1 < count; ++i) add_steps(page, place(i), place(i + 1));
    for (int i = 0; i < count; ++i) add_level(page, world, first + i, place(i));
}

/// Pages side by side, of which one is in view.
Object& build_world(Object& canvas, PA_Menu_HomeScreen& home, int world) {
    constexpr float middle = 30;
    constexpr float step = page_size.x + 200;  // the next page waits beyond the screen
    Object& screen = ui::box(canvas, "World" + std::to_string(world)).fill();
    PA_World_1& pages = screen.add<PA_World_1>();
    const int levels = levels_of[world - 1];
    // Rounds up: 15 levels make 3 pages and 3 levels make 1.
    pages.howManyBlocks = (levels + on_page - 1) / on_page;
    pages.step = step;
    add_ground(screen, world);
    add_back(screen, home);
    Object& sign = ui::image(screen, "Title", picture("title")).size(708, 180).at(Corner::top, {0, -16});
    sign.need<Image>().takes_presses = false;
    ui::text(sign, "Words", world_names[world - 1], look::title_size, Color::white)
        .fill({0, 0, 0, 20})
        .with([](Label& label) { label.style.outline = 6; });
    Object& window = ui::box(screen, "Window").size(page_size).at(Corner::centre, {0, middle});
    window.add<ClipMask>();
    Object& strip = ui::box(window, "BlockLevel").size(page_size).keep(pages.BlockLevel);
    // The first level of page i is i * 5 + 1, so the second page starts at 6. The last page takes
    // what remains, which may be fewer than five.
    for (int i = 0; i < pages.howManyBlocks; ++i)
        add_page(strip, world, i * on_page + 1, std::min(on_page, levels - i * on_page),
                 static_cast<float>(i) * step);
    // A world with a single page has nothing to turn to and gets no arrows.
    if (pages.howManyBlocks > 1) {
        ui::icon_button(screen, "Pre", "arrow_left")
            .at(Corner::centre, {-page_size.x / 2 - 90, middle})
            .click([&pages] { pages.Pre(); });
        ui::icon_button(screen, "Next", "arrow_right")
            .at(Corner::centre, {page_size.x / 2 + 90, middle})
            .click([&pages] { pages.Next(); });
    }
    return screen;
}

void build_menu() {
    add_camera();
    // The menu belongs to no world, so it takes the sound of the first.
    add_sound_manager(1);
    Object& canvas = ui::canvas("Canvas");
    // All screens are built at once, and the component gets a reference to each, so that it can
    // change between them without loading a scene.
    canvas.add<PA_Menu_HomeScreen>([&](PA_Menu_HomeScreen& home) {
        home.MainMenu = build_main_menu(canvas, home);
        home.WorldChoose = build_world_choice(canvas, home);
        home.World1 = build_world(canvas, home, 1);
        home.World2 = build_world(canvas, home, 2);
        home.World3 = build_world(canvas, home, 3);
        // Made last, because it has to lie over the screens built before it.
        home.Loading = add_loading(canvas);
    });
}

const GameScene menu_scene{menu_scene_name, "A penguin that never stops running jumps, slides and throws",
                           build_menu};

}  // namespace
}  // namespace vt::penguin
