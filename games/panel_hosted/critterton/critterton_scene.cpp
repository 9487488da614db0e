// What stands where in the game of animals and a paper window.
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "games/common/pause_window.h"
#include "games/panel_hosted/critterton/critterton_feast.h"
#include "games/panel_hosted/critterton/critterton_manager.h"
#include "hub/game.h"
#include "hub/panel_hosted/ugui_canvas.h"
#include "hub/panel_hosted/ugui_game_base.h"

namespace vt::critterton {
namespace {

// Values without a number count on from the one before: shade 3, hideout 4, window 5, aim 6,
// bubble 7. The gap at 1 is where Followers puts its row, by follower_order in
// critterton_window.cpp; a new layer must not slip in there unnoticed.
enum Order {
    ground_order,
    animal_order = 2,  // those who follow the window lie below it
    shade_order,
    hideout_order,
    window_order,
    aim_order,
    bubble_order,
    success_order = 15
};

constexpr float picture_side = 2.3f;
constexpr float least_grip = 0.8f;  // from its middle: so far the window can be taken, however small it is

// The object starts switched off, so whoever needs it has to activate it. Without a file the
// sprite begins with no picture, as the background does.
Sprite& make_picture(const char* name, const char* file, vec2 place, float width, Order order) {
    Object& object = Object::make(name);
    object.transform().set_local_position(vec3(place, 0));
    object.set_active(false);
    return add_sprite(object, file ? hub::picture("critterton", file) : nullptr, width, order);
}

/// The hardest choice lets the animal sway.
void add_sway(Object& animal) {
    // Made at the first call and shared by later ones. The last key equals the first, -18 at 0 and
    // at 1.2 seconds, so one round joins the next without a jump.
    static const auto sway =
        std::make_shared<const Clip>(Clip(1.2f, true).turn({{0, -18}, {0.6f, 18}, {1.2f, -18}}));
    // Added but switched off: the animal stands still until the animator is enabled.
    animal.add<Animator>([](Animator& animator) { animator.state("Sway", sway).start_in("Sway"); })
        .set_enabled(false);
}

/// Takes presses around the window too: its size in the world stays, however small the picture gets.
class Grip : public BoxCollider2 {
  public:
    void on_frame() override {
        // Divided by the scale because the size is multiplied by it again in the world. At a scale
        // of 0.25, 1.6 / 0.25 = 6.4 is larger than 2.3 and gives 1.6 in the world. Above a scale
        // of about 0.7 the picture's own side wins. It is worked out each frame, since the scale
        // changes during a run.
        size = vec2(std::max(2 * least_grip / transform().local_scale().x, picture_side));
    }
};

/// Below the level, a star for each animal that it asks for, which gives way to the animal.
Object& add_catches(Object& plate) {
    // The length of the row comes from the same constant that Progress::catch_one counts up to, so
    // the stars and the rule change together.
    return ui::stars(plate, "Catches", 0, catches_a_level, 56).at(ui::Corner::bottom, {0, 14});
}

// Builds the animal to be caught and the strangers of the crowd alike, so a part added here
// appears on all of them. The measures are shares of picture_side and follow it when it changes.
CrittertonPlayer& add_player(const char* name, vec2 place) {
    Sprite& animal = make_picture(name, "farm_8", place, picture_side, animal_order);
    Object& object = animal.object();
    return object.add<CrittertonPlayer>([&](CrittertonPlayer& player) {
        player.sprite = animal;
        player.side = picture_side;
        // As large as the animal and one layer above it, to cover it fully. It has no picture yet.
        player.shade = add_sprite(object, "Shade", {0, 0}, nullptr, picture_side, shade_order);
        // The bush is about 3.1 wide and sits 0.74 below the middle. Its layer lies above animal
        // and shade, so it can hide both.
        player.hideout = add_sprite(object, "Hideout", {0, -0.32f * picture_side},
                                    hub::picture("critterton", "bush"), 1.35f * picture_side, hideout_order);
        player.hideout->object().set_active(false);
        player.crown = add_crown(object, picture_side, animal_order);
        player.crown->set_active(false);
    });
}

// Must come after add_player and add_window: it takes over the animal and the window from the
// game, and both references have to be filled by then.
void add_crowd(CrittertonGameManager& game) {
    game.crowd = Object::make("Crowd").add<Crowd>([&](Crowd& crowd) {
        crowd.animal = game.crittertonPlayer;
        crowd.window = game.crittertonMove->object();
        for (const char* name : {"Stranger1", "Stranger2", "Stranger3"})
            crowd.strangers.push_back(Ref<CrittertonPlayer>(add_player(name, {0, 0})));
        // The bushes live on the crowd's own object, and need the window as well.
        crowd.bushes = crowd.object().add<Bushes>();
        crowd.bushes->window = crowd.window;
    });
}

void add_window(CrittertonGameManager& game) {
    Sprite& window = make_picture("Window", "window", {3, -1}, picture_side, window_order);
    window.object().add<Grip>();
    game.crittertonMove = window.object().add<CrittertonMove>();
    // Needed before the first press, because CrittertonMove reports each hold through it.
    game.crittertonMove->Instance = game;
    // It hangs on the window and so moves and shrinks with it. Its middle is about 0.97 to the
    // left and 0.83 up, near the window's upper left corner.
    game.crittertonMove->lantern =
        add_sprite(window.object(), "Lantern", vec2(-0.42f, 0.36f) * picture_side,
                   hub::picture("critterton", "lantern"), 0.42f * picture_side, window_order)
            .object();
    // An object of its own rather than a part of the window, so it doesn't shrink along. The width
    // of 1 is only a start: Bubble::on_frame sets size and place anew each frame.
    Sprite& paper = make_picture("Bubble", "wanted", {0, 0}, 1, bubble_order);
    game.bubble = paper.object().add<Bubble>([&](Bubble& bubble) {
        bubble.window = window.object();
        bubble.paper = paper;
        bubble.face = add_sprite(paper.object(), "Face", {0, 0}, nullptr, 1, bubble_order);
    });
    game.followers = Object::make("Followers").add<Followers>();
    game.followers->window = window.object();
}

/// The way out of a run.
Object& add_pause(Object& canvas) {
    PauseWindow& window = add_pause_window(ugui_canvas(), {{"Menu", "主菜单", [] {
                                                                UGUI_GameBase::IsMain = true;
                                                                Scenes::reload();
                                                            }}});
    // The click keeps a reference to the pause window, which therefore has to live as long as the
    // button.
    return ui::icon_button(canvas, "Pause", "pause", ui::Style::plain)
        .at(ui::Corner::top_right, {-28, -24})
        .hidden()
        .click([&window] { window.open(); });
}

void build_scene() {
    add_camera();
    Object& canvas = ui::canvas("Canvas");
    // This plate fills the upper left corner that Field::ceiling keeps free. If it grows, the
    // measure in critterton_rules.cpp has to grow, too.
    Object& plate = ui::value(canvas, "Level", "关卡", "")
                        .at(ui::Corner::top_left, {28, -24})
                        .size(392, 222)
                        .hidden()
                        .with([](RoundBox& box) { box.takes_presses = false; });
    // The order inside matters: the sway needs the animal, the crowd needs animal and window, and
    // the album button and journey need the start panel.
    Object::make("GameManager").add<CrittertonGameManager>([&](CrittertonGameManager& game) {
        game.side = picture_side;
        game.canvas = canvas;
        game.CurrentlevelText = plate.at("Value").need<Label>();
        game.CurrentlevelText->need<Rect>().set_position({0, 76});
        game.catches = add_catches(plate);
        game.aim = make_picture("Aim", "ring", {0, 0}, 1, aim_order);
        game.BgSpriteRenderer = make_picture("Background", nullptr, {0, 0}, 1, ground_order);
        game.crittertonPlayer = add_player("Animal", {-3, 0});
        add_sway(game.crittertonPlayer->object());
        add_window(game);
        add_crowd(game);
        // Far above the other layers, so nothing of the game covers it.
        game.SuccessSprite = make_picture("Success", "success", {0, -0.5f}, 2.5f, success_order).object();
        game.mainBase = add_start_panel();
        add_album_button(*game.mainBase);
        add_journey(*game.mainBase);
        game.pause = add_pause(canvas);
    });
}

// Constructed with the program's globals; build_scene is handed over as a function and not called
// here.
const GameScene scene{"Critterton", "A paper window is laid over an animal to catch it", build_scene};

}  // namespace
}  // namespace vt::critterton
