// The home screen: a log with the chosen knife in it, and the way to play, shop, settings and gift.
#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/ui/make_part.h"
#include "games/arcade/knife_throw/knife_shop.h"
#include "games/arcade/knife_throw/main_menu.h"
#include "games/arcade/knife_throw/play_manager.h"
#include "games/arcade/knife_throw/setting_ui.h"
#include "games/arcade/knife_throw/sound_manager.h"
#include "games/arcade/knife_throw/steps_back.h"
#include "games/common/how_to_play_plate.h"
#include "games/common/parts.h"
#include "games/common/title_blocks.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

using ui::Corner;
using ui::Style;

constexpr float log_width = 620;
constexpr vec2 log_place{0.5f, 0.458f}, log_offset{0, -164};
constexpr float edge = 40;  // between a corner's button and the corner

/// A place on the log's rim, for what stands upright there when it is turned by as many degrees from the top.
Object& rim_place(Object& log, const char* name, float degrees) {
    Object& place = ui::box(log, name).size(0, 0);
    // The log and this box have no size, so any anchor in them is the same point, the log's
    // centre. A child moved straight up or down from there swings round the log when this box is
    // turned.
    place.transform().set_local_degrees({0, 0, degrees});
    return place;
}

void build_log(JabwoodMainMenu& menu, Object& front) {
    Object& log = ui::box(front, "Log").size(0, 0).at(log_place, log_offset);
    Object& knife = rim_place(log, "Knife", 118);
    // The offset puts the middle of the knife at 310 + 0.3 * 520 = 466 from the centre. Its near
    // end is then at 206, which is 104 inside the rim of 310, a fifth of its length. The offset
    // points down, so the knife is on the side opposite to its angle of 118.
    constexpr float length = 520, in_wood = 0.2f;
    ui::image(knife, "Chosen")
        .size(length / 4, length)
        .at(vec2(0.5f), {0, -log_width / 2 - (0.5f - in_wood) * length})
        .keep(menu.selectedKnifeImage);
    // An apple's middle is 354 from the centre and half its size is 62, so it reaches 18 into the
    // wood.
    for (const float degrees : {28.0f, 62.0f, 98.0f})
        ui::icon(rim_place(log, "Place", degrees), "Apple", "apple")
            .size(124, 124)
            .at(vec2(0.5f), {0, log_width / 2 + 44});
    // Made after the knife and the apples, so that it covers the ends that reach into it.
    ui::image(log, "Wood", hub::picture("knife_throw", "log_wood")).size(log_width, log_width);
    // A child of front and not of the log: the light stays still while the wood swings under it.
    ui::image(front, "Light", hub::picture("knife_throw", "light"))
        .size(log_width, log_width)
        .at(log_place, log_offset);
    // The swing starts from here and goes to 5 and back, so it is even about the upright.
    log.transform().set_local_degrees({0, 0, -5});
    turn_to(log, {0, 0, 5}, 2.4f).ease(ease::in_out_sine).repeat(-1, true);

    // Also outside the log, so the button keeps upright at the same place.
    Object& play = ui::icon_button(front, "Play", "play", Style::good).at(log_place, log_offset).click([] {
        Scenes::load(play_scene);
    });
    enlarge(play, 310);
    breathe(play);
}

void build_gift(JabwoodMainMenu& menu, Object& front) {
    // The clear box is the area to press. The plate with the time lies over its lower part as a
    // sibling and takes no presses, so a press there still reaches this button.
    Object& button = ui::make<RoundBox>(front, "Gift", vec2(380, 330))
                         .with([](RoundBox& box) { box.set_color(Color::clear); })
                         .at(Corner::bottom_right, {-edge, edge});
    ui::icon(button, "Box", "gift_red").size(240, 240).at(Corner::top);
    Object& plate = ui::plate(front, "GiftTime")
                        .size(380, 92)
                        .at(Corner::bottom_right, {-edge, edge})
                        .with([](RoundBox& box) {
                            box.radius = 46;
                            box.takes_presses = false;
                        });
    menu.giftLable = ui::number(plate, "Text", "", 50, look::spark).fill({20, 0, 20, 0}).part();
    menu.giftLableCanvasGroup = menu.giftLable->object().add<Group>();
    // The click holds the menu by reference, so the menu has to live as long as the button.
    menu.giftButton = button.add<Button>([&menu](Button& it) {
        it.sounds = true;
        it.on_click_do([&menu] { menu.OnGiftClick(); });
    });
}

void build_scene() {
    Object::make("SoundManager").add<JabwoodSoundManager>();
    add_camera();
    Object& canvas = ui::canvas("Home");
    Object& front = ui::box(canvas, "Front").fill();
    Object& black_screen = ui::veil(canvas, "GiftScreen").hidden();
    // The shop comes before the menu. Its first UpdateUI writes to the menu's selectedKnifeImage
    // if a menu exists, and that reference is filled only later, in build_log.
    JabwoodKnifeShop& shop = add_knife_shop(canvas);
    JabwoodSettingUI& settings = add_settings(canvas);

    JabwoodMainMenu& menu = Object::make("MainMenu").add<JabwoodMainMenu>();
    // Takes the three panels themselves, so they have to be built by now.
    step_back(front, {shop.shopUIParent, settings.UIParent, black_screen});
    menu.giftBlackScreen = black_screen;
    menu.apples = canvas.at("Apples");
    Object& title = add_title_blocks(front, hub::title(home_scene)).at(vec2(0.5f, 1), {0, -170});
    drop_in(title);
    add_how_to_play(front, home_scene).at(Corner::top, {0, -306});
    build_log(menu, front);
    build_gift(menu, front);
    Object& to_shop = ui::icon_button(front, "ToShop", "shop", Style::accent)
                          .at(Corner::bottom_left, {edge, edge})
                          .click([&shop] { shop.ShowShop(); });
    enlarge(to_shop, 220);
    ui::icon_button(front, "ToSettings", "settings", Style::plain)
        .at(Corner::top_right, {-28, -24})
        .click([&settings] { settings.ShowUI(); });
}

const GameScene scene{home_scene, "Knives are thrown into a turning log", build_scene};

}  // namespace
}  // namespace vt::knife_throw
