// What stands where in the game of sliding bars.
#include "engine/draw/world_text.h"
#include "engine/motion/tween.h"
#include "games/common/gesture.h"
#include "games/panel_hosted/sliding_bars/game_controller.h"
#include "games/panel_hosted/sliding_bars/screen_manager.h"
#include "games/panel_hosted/sliding_bars/sound_manager.h"
#include "hub/game.h"

namespace vt::sliding_bars {
namespace {

using ui::Corner;

// Cells are centred on whole numbers, so row 9 ends at 9.5 and row -1 begins at -1.5. The size is
// half the height seen: 3.75 plus and minus 5.8 shows -2.05 to 9.55, which just holds both.
constexpr vec3 view{3.5f, 3.75f, -10};  // rows 0 to 9 and the next one, and no more
constexpr float view_size = 5.8f;
// Halfway between the centres of the first and the last column: with 8 columns (8 - 1) / 2 = 3.5,
// the x of the view above. A board of another width needs another view.
constexpr float board_middle = (gridWidth - 1) / 2.0f;
constexpr float board_top = warning_row + 0.5f;
constexpr float panel_width = 384;

std::shared_ptr<const Clip> clip(Clip&& made) {
    return std::make_shared<const Clip>(std::move(made));
}

// All plates get a local z of 0, so the order decides which covers which: the frame has 0 and 1,
// the guide 2 and 3, the lesson's target 8 and the warning 15.
Plate& add_plate(Object& parent, const char* name, vec2 place, const Shape& shape, const Color& color,
                 int order) {
    Plate& plate = Object::make(name, parent).add<Plate>();
    plate.transform().set_local_position({place, 0});
    plate.shape = shape;
    plate.set_color(color);
    plate.order_in_layer = order;
    return plate;
}

/// Keys that lead away from a value and back to it.
std::vector<Key> around(float value, std::vector<Key> keys) {
    // The keys came in by value, so the caller's list stays as it is. The clips need positions,
    // not steps: around 3.5 a key of 0.2 becomes 3.7, and a last key of 0 ends exactly at 3.5
    // again.
    for (Key& key : keys) key.value += value;
    return keys;
}

/// Keeps a part of the canvas beside the board, in line with its upper or its lower edge.
class BesideBoard : public Component {
  public:
    vec2 corner{1};    // of the board: 1 right and above, -1 left and below
    float offset = 0;  // from that edge towards the middle

    // Places the part only when the canvas has changed its size; canvas_ begins at 0, so the first
    // real size counts as a change. A new size, corner or offset of the part itself has no effect
    // until the canvas changes again.
    void on_frame() override {
        const Object& canvas = *object().parent();
        if (canvas.need<Rect>().size() == canvas_) return;
        canvas_ = canvas.need<Rect>().size();
        constexpr float gap = 36, wall = 0.17f;
        const float y = corner.y > 0 ? board_top + wall : -0.5f - wall;
        const vec2 edge = place_on(canvas, {board_middle + corner.x * (gridWidth / 2.0f + wall), y, 0});
        const vec2 half = need<Rect>().size() / 2.0f;
        // The signs of the corner mirror one sum for all four places. A card of 384 by 330 with
        // corner {1, -1} and offset 300 gets its middle 36 + 192 = 228 to the right of the edge
        // and 165 + 300 = 465 above it, so its lower side lies 300 above that edge.
        need<Rect>().set_position(edge + corner * vec2(gap + half.x, -half.y - offset));
    }

  private:
    vec2 canvas_{0};  // its size then
};

void put_beside(Object& part, vec2 corner, float offset = 0) {
    part.add<BesideBoard>([&](BesideBoard& place) {
        place.corner = corner;
        place.offset = offset;
    });
}

/// A light line with dark edges, to be seen over any pattern.
void add_line(Object& parent, const char* name, vec2 place, vec2 size) {
    // The dark plate is 0.07 larger both ways and shows as a rim of 0.035. Dark plates have order
    // 0 and light ones 1, so where two lines meet, no dark rim cuts through the white.
    add_plate(parent, name, place, {.size = size + 0.07f, .radius = 0.1f}, Color::hex(0x141c34), 0);
    add_plate(parent, name, place, {.size = size, .radius = 0.08f}, Color::white, 1);
}

void build_frame(Object& board) {
    // The middles of the walls lie 0.1 outside the outer cells. Half the line takes 0.05 of that
    // and the dark rim 0.035, which leaves 0.015 free between the frame and the cells.
    constexpr float thick = 0.1f, half = gridWidth / 2.0f + thick;
    constexpr float low = -0.5f - thick;
    for (const float x : {-half, half})
        add_line(board, "Wall", {board_middle + x, (low + board_top) / 2}, {thick, board_top - low + thick});
    add_line(board, "Floor", {board_middle, low}, {2 * half + thick, thick});
    add_line(board, "Limit", {board_middle, board_top + thick / 2}, {2 * half + thick, thick});
}

/// Light and dark stripes in the row above which there is no more room.
Object& build_warning(Object& board) {
    Object& warning = Object::make("WarningArea", board);
    warning.transform().set_local_position({board_middle, warning_row, 0});
    Plate& glow =
        add_plate(warning, "Glow", {0, 0}, {.size = {gridWidth, 1}, .radius = 0.2f, .border = 0.14f},
                  Color::hex(0xffe27a), 15);
    glow.object()
        .add<Animator>()
        .state("Pulse", clip(Clip(0.8f, true).alpha<Plate>({{0, 1}, {0.4f, 0.45f}, {0.8f, 1}})))
        .start_in("Pulse");
    for (const float x : {-1.0f, 1.0f}) {
        WorldText& mark = Object::make("Mark", warning).add<WorldText>();
        // Measured from the middle of the warning row: 1.05 up puts the marks above the limit
        // line, which runs from 0.5 to 0.6 up.
        mark.transform().set_local_position({x * (gridWidth / 2.0f - 0.3f), 1.05f, 0});
        mark.text = "!";
        mark.style = {.size = 0.9f, .weight = Weight::bold, .color = Color::hex(0xffe27a), .outline = 0.08f};
        mark.order_in_layer = 15;
    }
    warning.set_active(false);
    return warning;
}

Object& build_magnet(Object& board, const char* name) {
    Sprite& magnet = Object::make(name, board).add<Sprite>();
    magnet.picture = hub::picture("sliding_bars", "magnet");
    magnet.size = vec2(2.4f);
    magnet.order_in_layer = 40;
    magnet.object().set_active(false);
    return magnet.object();
}

void build_board(Barquell_GameController& game) {
    Object& board = game.object();
    build_frame(board);
    const float height = board_top + 0.5f;
    // Lines only, since the moving pattern is to be seen between them.
    game.MoveGuide =
        add_plate(board, "MoveGuide", {0, height / 2 - 0.5f},
                  {.size = {1, height}, .radius = 0.25f, .border = 0.14f}, Color::hex(0x141c34), 2);
    // As a child it moves and hides with the dark guide, but its shape is its own: a change of the
    // guide's width has to be made on both.
    add_plate(game.MoveGuide->object(), "Light", {0, 0},
              {.size = {1, height}, .radius = 0.25f, .border = 0.08f}, Color::white, 3);
    game.MoveGuide->object().set_active(false);
    game.lesson_target = add_plate(board, "LessonTarget", {0, 0},
                                   {.size = {1, 1}, .radius = 0.3f, .border = 0.12f}, Color::white, 8);
    game.lesson_target->object().set_active(false);
    game.UI_WarningArea = build_warning(board);
    game.UI_Magnetic = build_magnet(board, "Magnetic");
    game.UI_Magnetic_Get = build_magnet(board, "MagneticGet");
    WorldText& count = Object::make("Count", *game.UI_Magnetic_Get).add<WorldText>();
    count.transform().set_local_position({1.7f, -0.6f, 0});
    count.style = {.size = 1.3f, .weight = Weight::bold, .outline = 0.1f};
    count.order_in_layer = 41;
}

/// The score over the best one, which bears a trophy.
void build_scores(Object& canvas, Barquell_GameController& game) {
    Object& score = ui::card(canvas, "Score").size(panel_width, 380);
    put_beside(score, {-1, 1});
    ui::text(score, "Caption", "得分", 48, look::faint_ink).at(Corner::top, {0, -20}).size(300, 64);
    ui::number(score, "CurrentScore", "0", 120)
        .at(Corner::top, {0, -80})
        .size(panel_width - 40, 140)
        .keep(game.UI_CurrentScore);
    Object& best = ui::well(score, "Best").size(panel_width - 56, 120).at(Corner::bottom, {0, 28});
    Object& trophy = ui::box(best, "BestTrophy").size(96, 96).at(Corner::left, {12, 0});
    ui::well(trophy, "Light").size(112, 112).hidden().with([](RoundBox& light) {
        light.radius = 56;
        light.set_color(Color::hex(0xffe27a));
    });
    ui::icon(trophy, "Picture", "trophy", look::warm_low).size(76, 76);
    // 112 on the left keeps the number clear of the trophy, which ends at 12 + 96 = 108.
    ui::number(best, "BestScore", "0", 64, look::faint_ink).fill({112, 0, 20, 0}).keep(game.UI_BestScore);
    // Default sets the same turn, scale and light that Beaten animates, so going back to it puts
    // the trophy upright, at its full size and without light, wherever Beaten was.
    game.UI_BestTrophy =
        trophy.add<Animator>()
            .state("Default", clip(Clip(0.1f).turn({{0, 0}}).scale({{0, 1}}).shown({{0, 0}}, "Light")))
            .state("Beaten", clip(Clip(1.2f, true)
                                      .turn({{0, 0}, {0.15f, 14}, {0.45f, -14}, {0.6f, 0}})
                                      .scale({{0, 1}, {0.3f, 1.15f}, {0.6f, 1}})
                                      .shown({{0, 1}}, "Light")))
            .start_in("Default");
}

void build_magnet_button(Object& canvas, Barquell_GameController& game) {
    Object& button =
        ui::card(canvas, "BtnItemMagnetic").size(260, 260).click([&game] { game.Item_Magnetic(); });
    put_beside(button, {1, -1});
    // The clips below animate Face alone, so the card and the counter at its corner keep still.
    Object& face = ui::box(button, "Face").size(190, 190);
    const auto picture = hub::picture("sliding_bars", "magnet");
    ui::image(face, "Off", picture).fill()->tint = Color(0.25f, 0.3f, 0.42f, 0.35f);
    ui::image(face, "BtnItemMagetic_On", picture).fill();
    Object& count =
        ui::well(button, "Count").size(92, 92).at(Corner::bottom_right, {16, -16}).with([](RoundBox& box) {
            box.radius = 46;
            box.set_color(look::accent);
        });
    ui::number(count, "ItemCounter", "0", 60, Color::white).fill();
    button.add<Animator>()
        .state("Default", clip(Clip(0.1f).turn({{0, 0}}, "Face").scale({{0, 1}}, "Face")))
        .state("BtnItemMagetic",
               clip(Clip(0.4f).turn({{0, 0}, {0.1f, 12}, {0.2f, -12}, {0.3f, 8}, {0.4f, 0}}, "Face")))
        .state("BtnItemMagetic2", clip(Clip(0.8f, true).scale({{0, 1}, {0.4f, 1.2f}, {0.8f, 1}}, "Face")))
        .start_in("Default");
    game.UI_Magnetic_Item_Btn = button;

    Object& explain = ui::card(canvas, "MagneticExplain").size(panel_width, 330);
    // The card is unseen through its opacity of 0 but stays active, so without this it could catch
    // presses while nothing shows there.
    explain.need<RoundBox>().takes_presses = false;
    // The magnet button in the same corner is 260 high, so an offset of 300 leaves 40 between the
    // two.
    put_beside(explain, {1, -1}, 300);
    // Says that 5, 15 or 30 rows cleared in a run earn a magnet, which pulls away 5 bars. The
    // numbers are plain text and have to be kept in step with the rules by hand.
    ui::text(explain, "Text", "连消满5、15\n或30行送磁铁\n能吸走5个方块", 46).fill(vec4(20));
    game.UI_Magnetic_Explain = explain.add<Group>([](Group& group) { group.opacity = 0; });
}

void build_settings(Object& canvas, Barquell_ScreenManager& screen) {
    Object& open = ui::icon_button(canvas, "BtnSettings", "settings", ui::Style::plain).click([&screen] {
        screen.OpenPopup();
    });
    put_beside(open, {1, 1});

    // On a canvas of its own, so the settings don't depend on the game's canvas, which starts
    // inactive and is switched off when a game ends.
    Object& popup = ui::box(ui::canvas("BarquellPopup", 50), "Popup").fill().hidden();
    screen.PopupObjs = popup;
    // Clear, since the moving pattern is to be seen; it keeps presses from the game.
    ui::veil(popup, "BG").click([&screen] { screen.ClosePopup(); });
    Object& box = ui::card(popup, "Inbox").size(900, 500);
    ui::banner(box, "Title", "设置");
    ui::icon(box, "Music", "music", look::accent).size(96, 96).at(Corner::top_left, {70, -122});
    ui::slider(box, "SoundSlider", 0.5f)
        .size(590, 40)
        .at(Corner::top_right, {-90, -150})
        .keep(screen.SoundSlider);
    // The call of keep() above has to come first, since it fills the SoundSlider used here. The
    // 0.5 that the slider is built with gives way to the saved volume in OpenPopup.
    screen.SoundSlider->changed += [](float power) {
        if (Barquell_SoundManager* sound = Barquell_SoundManager::Instance()) sound->SoundPower(power);
    };
    ui::button(box, "BtnClose", "继续", ui::Style::good)
        .at(Corner::bottom, {192, 76})
        .size(355, 150)
        .click([&screen] { screen.ClosePopup(); });
    screen.tutorial = ui::button(box, "BtnTutorial", "教学")
                          .at(Corner::bottom, {-192, 76})
                          .size(355, 150)
                          .click([&screen] { screen.BtnTutorial(); })
                          .part();
}

// The order matters: the controller must exist before build_board fills its fields, and the screen
// manager must have its popup and both panels before its on_started and on_frame run, which use
// them without a check.
void build_scene() {
    Camera& camera = Object::make("Camera").add<Camera>();
    camera.transform().set_local_position(view);
    camera.size = view_size;
    Object& board = Object::make("Board");
    Barquell_GameController& game = board.add<Barquell_GameController>();
    game.camera = camera;
    game.camera_animator =
        camera.object()
            .add<Animator>()
            .state("CameraShake",
                   clip(Clip(0.4f).x(around(
                       view.x, {{0.05f, 0.2f}, {0.13f, -0.16f}, {0.22f, 0.1f}, {0.3f, -0.05f}, {0.4f, 0}}))))
            .state("Nudge", clip(Clip(0.2f).y(around(view.y, {{0.05f, 0.1f}, {0.12f, -0.04f}, {0.2f, 0}}))));
    build_board(game);
    // A child of the camera, so a shake moves the board on the screen but not the scenery. Its z
    // of 10 cancels the camera's -10 and puts it at 0 in the world.
    Sprite& scenery = Object::make("Scenery", camera.object()).add<Sprite>();
    scenery.transform().set_local_position({0, -1.3f, 10});  // for the grass to grow below the board
    scenery.order_in_layer = -10;
    game.scenery = scenery;

    Barquell_SoundManager& sound = Object::make("Sounds").add<Barquell_SoundManager>();
    sound.BGAudioSource = hub::add_music(sound.object());

    Object& canvas = ui::canvas("Barquell");
    canvas.set_active(false);
    game.canvas = canvas;
    build_scores(canvas, game);
    build_magnet_button(canvas, game);
    Object& words = ui::card(canvas, "Lesson").size(panel_width, 230).hidden();
    put_beside(words, {-1, -1});
    ui::text(words, "Text", "", 46).fill(vec4(20));
    game.lesson_words = words;

    Barquell_ScreenManager& screen = Object::make("Screens").add<Barquell_ScreenManager>();
    screen.game_manager = game;
    game.screen_manager = screen;
    build_settings(canvas, screen);
    screen.uGUI_MainBase = add_start_panel();
    screen.uGUI_Settlement = add_result_panel();
}

const GameScene scene{"Barquell", "Sliding bars fall and clear the rows that they fill", build_scene};

}  // namespace
}  // namespace vt::sliding_bars
