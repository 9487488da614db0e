// A tray of tiles with pieces of track: when they lead from the start to the goal, the ball rolls home. What
// stands where in its four scenes.
#include <algorithm>
#include <array>

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "games/level_packs/ball_path/level_loader.h"
#include "games/level_packs/ball_path/menus.h"
#include "games/level_packs/ball_path/screens.h"
#include "games/level_packs/ball_path/sound_manager.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::ball_path {

using ui::Corner;

namespace {

/// The two that live on from scene to scene; the first of the four that is shown makes them.
BS_GameManager& need_manager() {
    // Each scene's builder calls this first, so it doesn't matter which scene is opened first. The
    // object outlives its scene, and later calls find the same manager.
    if (BS_GameManager::instance) return *BS_GameManager::instance;
    Object& object = Object::make("BallSlidingManager");
    object.survive_scenes();
    object.add<BS_SoundManager>();
    return object.add<BS_GameManager>();
}

/// Toys at the lower corners, as large as there is room beside what stands in the middle, or below it. They
/// stand on the screen's edge, below cutouts too.
class Scenery : public Component {
  public:
    float middle = 800;  // what the middle of the screen needs
    Ref<Rect> above;     // a part of the other canvas, if they may stand below it

    // The sizes are worked out anew in each frame, so the toys follow a change of the screen or of
    // the part above them.
    void on_frame() override {
        const vec2 room = need<Rect>().size();
        const float beside = (room.x - middle) / 2;
        // This is the height left under the lower edge of that part: on a canvas 1080 high, an
        // edge 380 below the middle leaves 160. Without such a part it is 0, which also keeps the
        // size from turning negative when the screen is narrower than the middle.
        const float below = above ? room.y / 2 + above->transform().local_position().y + above->low().y : 0;
        constexpr vec2 usual(620, 420);
        // The roomier of the two places decides, up to 1.45 times the usual size. With 1920
        // across, a middle of 1060 and nothing above, 430 are left at each side, so the toys are
        // about 430 by 291.
        const vec2 size = usual * std::min(std::max(beside / usual.x, below / usual.y), 1.45f);
        // The insets are divided by the scale to get canvas units; moving each toy outwards by
        // them brings it to the real edge.
        const vec4 cut = Surface::insets() / need<Canvas>().scale();
        place("Left", size, {-cut.x, -cut.y});
        place("Right", size, {cut.z, -cut.y});
    }

  private:
    void place(const char* name, vec2 size, vec2 position) {
        Rect& part = object().at(name).need<Rect>();
        part.set_size(size);
        part.set_position(position);
    }
};

void add_scenery(float middle, Object* above = nullptr) {
    Object& scenery = ui::canvas("Scenery", -1);
    // Scenery looks up both pictures by these names in each frame.
    ui::image(scenery, "Left", game_picture("village_left")).at(Corner::bottom_left);
    ui::image(scenery, "Right", game_picture("village_right")).at(Corner::bottom_right);
    // The toys are decoration, so a press on them must be left to whatever else lies there.
    for (UiPart* part : scenery.all_in_children<UiPart>(true)) part->takes_presses = false;
    scenery.add<Scenery>([&](Scenery& toys) {
        toys.middle = middle;
        if (above) toys.above = above->need<Rect>();
    });
}

Object& build_screen() {
    add_camera();
    return ui::canvas("Canvas");
}

/// The board at the top.
Object& build_sign(Object& canvas) {
    return plank(canvas, "Sign").size(760, 150).at(Corner::top, {0, -24});
}

void build_heading(Object& canvas, const std::string& words) {
    ui::text(build_sign(canvas), "Text", words, 84, dark_wood).fill({40, 0, 40, 0})->style.weight =
        Weight::title;
}

void build_back_button(Object& canvas, std::function<void()> leave) {
    round_button(canvas, "Back", "back").at(Corner::top_left, {32, -24}).click(std::move(leave));
}

/// A mode, with a corner of its board and what the finger does there.
void build_mode(Object& parent, const char* name, const char* words, const Board& board, const char* hand,
                vec2 hand_place, std::function<void()> chosen) {
    Object& button = plank(parent, name).size(600, 560);
    // The board is three cells wide, so each cell is 160, and the hand's place is measured from
    // the middle of this picture.
    Object& picture = draw_board(button, board, 480);
    picture.need<Rect>().set_position({0, 72});
    ui::icon(picture, "Hand", hand).size(160, 160).at(Corner::centre, hand_place);
    ui::text(button, "Text", words, 84, dark_wood)
        .size(500, 120)
        .at(Corner::bottom, {0, 44})
        .with([](Label& label) { label.style.weight = Weight::title; });
    // The picture, hand and text must be on the plank by now, so that a press on them counts as
    // one on the plank.
    make_button(button, std::move(chosen));
}

/// Three by two cells, row by row.
Board corner_of_board(const std::array<Tile, 6>& tiles) {
    // The first three tiles are the upper row, so index 4 lies right below index 1.
    Board board(3, 2);
    for (const Cell cell : board.cells()) board.set(cell, tiles[board.cells().index(cell)]);
    return board;
}

/// What to do, with its small picture.
void build_rule(Object& canvas) {
    const HowToPlay how = how_to_play(scenes::home);
    Object& rule = plank(canvas, "HowToPlay").size(1020, 140).at(Corner::bottom, {0, 36});
    ui::icon(rule, "Picture", how.picture).size(100, 100).at(Corner::left, {40, 0});
    ui::text(rule, "Line", how.line, 50, dark_wood).fill({150, 0, 40, 0});
}

void build_home() {
    BS_GameManager& manager = need_manager();
    Object& canvas = build_screen();
    build_heading(canvas, "小球滚滚");
    // Two planks of 600 with 80 between them take 1280 of this width.
    Object& modes = ui::row(canvas, "Modes", 80).size(1300, 560).at(Corner::centre, {0, -20});
    // The start in the lower middle opens upwards and the goal at the upper right opens to the
    // left. Both examples therefore lack a right_down in the upper middle.
    const Tile wood{.kind = Kind::solid}, start{.kind = Kind::start_up, .fixed = true};
    const Tile goal{.kind = Kind::goal_left, .fixed = true};
    // A slide to the right, or one turn, and the track is whole.
    const Board slides = corner_of_board({Tile{.kind = Kind::right_down}, Tile{}, goal, wood, start, wood});
    // The up_right piece is already in its place but opens away from the start; a quarter turn
    // makes it right_down.
    const Board turns =
        corner_of_board({wood, Tile{.kind = Kind::up_right, .turns = true}, goal, wood, start, wood});
    build_mode(modes, "Standard", "滑一滑", slides, "hand_drag", {-80, -5},
               [&manager] { manager.LoadStandartModePacks(); });
    build_mode(modes, "Rotation", "滑一滑，转一转", turns, "hand_tap", {70, 10},
               [&manager] { manager.LoadRotationModePacks(); });
    build_rule(canvas);
    // This is less than the planks take, so the toys may reach up to 110 past the outer edge of
    // each.
    add_scenery(1060);
    auto sound = round_button(canvas, "SoundButton", "sound").at(Corner::top_right, {-32, -24});
    // The pictures are given while the component is added, because its on_started already shows
    // one of them.
    BS_SoundButton& button = sound.object().add<BS_SoundButton>([](BS_SoundButton& button) {
        button.soundButtonEnabled = ui::icon_picture("sound");
        button.soundButtonDisabled = ui::icon_picture("sound_off");
    });
    sound.click([&button] { button.ToggleSoundButton(); });
}

void build_packs() {
    BS_GameManager& manager = need_manager();
    Object& canvas = build_screen();
    build_heading(canvas, "选关卡");
    build_back_button(canvas, [&manager] { manager.LoadHomeScene(); });
    // BS_SelectLevelPack looks for this name when it starts. Four packs of 430 with gaps of 50
    // take 1870 and fit in.
    Object& packs = ui::row(canvas, "ButtonsPanel", 50).size(1940, 660).at(Corner::centre, {0, -50});
    // The row leaves little room at its sides, so the toys may also use the space below it.
    add_scenery(1940, &packs);
    canvas.add<BS_SelectLevelPack>();
}

void build_levels() {
    BS_GameManager& manager = need_manager();
    Object& canvas = build_screen();
    build_heading(canvas, "关卡 " + std::to_string(BS_GameManager::currentPack));
    build_back_button(canvas, [&manager] { manager.LoadSelectLevelPackScene(); });
    // Up to 20 levels stand in 5 columns and 4 rows, 1226 by 972. Beyond that, smaller cells in 8
    // columns take 1600 across, and five rows, enough for 40 levels, are 988 high.
    const bool many = BS_GameManager::currentMode_maxLevels > 20;
    Object& levels =
        ui::grid(canvas, "Buttons-Panel", vec2(many ? 172 : 210), vec2(many ? 32 : 44), many ? 8 : 5)
            .size(1800, many ? 990 : 980)
            .at(Corner::top, {0, -194});
    // Each width is that of the columns in use plus a small margin.
    add_scenery(many ? 1640 : 1260, &levels);
    // The script comes last, as it needs the grid and reads the cell size from it.
    canvas.add<BS_SelectLevel>();
}

void build_play() {
    BS_GameManager& manager = need_manager();
    Object& canvas = build_screen();
    add_scenery(800);
    Object& sign = build_sign(canvas);
    ui::text(sign, "LevelPackText", "", 60, dark_wood).size(300, 120).at(Corner::left, {50, 0});
    ui::text(sign, "LevelText", "", 84, dark_wood)
        .size(360, 120)
        .at(Corner::right, {-50, 0})
        .with([](Label& label) {
            label.style.weight = Weight::title;
            label.wraps = false;
        });
    build_back_button(canvas, [&manager] { manager.LoadSelectLevelScene(); });
    round_button(canvas, "Restart", "retry").at(Corner::top_left, {214, -24}).click([&manager] {
        manager.RestartLevel();
    });
    // BS_Hint finds the button by this name and attaches its click there, which is why no click is
    // given here.
    Object& hint = plank(canvas, "Hint-Button").size(340, 150).at(Corner::top_right, {-32, -24});
    ui::icon(hint, "Icon", "hint", dark_wood).size(76, 76).at(Corner::left, {36, 0});
    ui::text(hint, "Text", "", 60, dark_wood).fill({110, 0, 24, 0}).with([](Label& label) {
        label.wraps = false;
    });
    // BS_Hint needs this Button to be present when it starts.
    hint.add<Button>();
    // The first object builds the level as it is created, and the second sets it up when it
    // starts, so the board already stands by then.
    Object::make("Level").add<BS_LoadLevelTemplates>();
    Object::make("LevelLoader").add<BS_LevelLoader>();
}

// Each entry ties a scene's name to its builder; the same constants are used to load the scenes,
// so the two can't drift apart.
const GameScene home_scene{scenes::home, "Tiles of track are slid until a ball can roll home", build_home};
const GameScene packs_scene{scenes::packs, "The rolling ball's packs of levels", build_packs};
const GameScene levels_scene{scenes::levels, "The rolling ball's levels of one pack", build_levels};
const GameScene play_scene{scenes::play, "The rolling ball's board", build_play};

}  // namespace
}  // namespace vt::ball_path
