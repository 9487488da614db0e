/*
 * Builds all that lies over a level on one canvas: the touch controls, the hearts and counters
 * with the tutorial, the pause window, the result and the loading screen. Each builder makes its
 * objects and hands references to them to the component that works them, and PA_MenuManager holds
 * the panels themselves. Fingers on the controls go through HeldPart to PA_UI_Controller, whereas
 * clicks on buttons call the menu manager.
 */
#include "games/action/penguin/level_panels.h"

#include "engine/ui/build.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/loading.h"
#include "games/action/penguin/menu_manager.h"
#include "games/action/penguin/player.h"
#include "games/common/gesture.h"

namespace vt::penguin {
namespace {

using ui::Corner;
using ui::Style;

/// Tells when a finger comes and goes.
struct HeldPart : Component {
    // Only `released` has a default. `pressed` must be set before a finger comes, since calling an
    // empty std::function throws.
    std::function<void()> pressed, released = [] {};

    void on_pointer_down(const PointerEvent&) override {
        scale_face(0.9f);
        pressed();
    }
    void on_pointer_up(const PointerEvent&) override {
        scale_face(1);
        released();
    }

  private:
    void scale_face(float size) {
        // Only the child shrinks, while the part that takes the finger keeps its size. An object
        // without a face just stays as it is.
        if (Object* face = object().find("Face")) face->transform().set_local_scale(size);
    }
};

constexpr float thumb = 250;  // what a thumb hits without looking
// Throw starts at 60 + 250 = 310, so that it moves along when the thumb grows.
constexpr vec2 slide_place{50, 50}, throw_place{60 + thumb, 50};
// Counted from the lower right corner, hence the negative x.
constexpr vec2 jump_place{-90, 50};

/// A round plate with a picture that gives below the finger.
void add_face(Object& parent, const char* shown) {
    Object& face = ui::plate(parent, "Face").size(thumb, thumb).with([](RoundBox& box) {
        // Half the size as radius makes a circle: 125 for 250.
        box.radius = thumb / 2;
        box.border = 8;
        box.border_color = Color::white;
        // The plate and the picture on it let the finger through to the parent, where HeldPart
        // listens.
        box.takes_presses = false;
    });
    ui::image(face, "Picture", picture(shown)).size(190, 190)->takes_presses = false;
}

void add_thumb(
    Object& parent, const char* name, const char* shown, vec2 place, std::function<void()> pressed,
    std::function<void()> released = [] {}) {
    // The part that is pressed is this clear image, 20 larger than the face, so that a finger just
    // beside the face still counts.
    Object& button = ui::image(parent, name)
                         .size(thumb + 20, thumb + 20)
                         .at(Corner::bottom_left, place)
                         .with([](Image& image) { image.tint = Color::clear; });
    add_face(button, shown);
    button.add<HeldPart>([&](HeldPart& part) {
        part.pressed = std::move(pressed);
        part.released = std::move(released);
    });
}

Object& build_controller(Object& canvas) {
    Object& all = ui::box(canvas, "Controller").fill();
    PA_UI_Controller& controller = all.add<PA_UI_Controller>();
    Image& half = ui::image(all, "Jump").fill();
    half.tint = Color::clear;
    half.covers_screen = true;
    // The whole right half of the screen jumps, not just the face. With a size delta of zero the
    // part is exactly as large as the area between its anchors.
    half.rect().set_anchors({0.5f, 0}, {1, 1});
    half.rect().set_size_delta({0, 0});
    half.object().add<HeldPart>([&](HeldPart& part) {
        // Refers to the component on `all`, the parent of this button, and not to a local of this
        // function, so it still holds when the finger comes.
        part.pressed = [&controller] { controller.JumpOn(); };
        part.released = [&controller] { controller.JumpOff(); };
    });
    add_face(half.object(), "do_jump");
    Rect& face = half.object().at("Face").need<Rect>();
    face.set_anchor({1, 0});
    // Leads from the lower right corner of the face to its middle: (-90, 50) becomes (-215, 175).
    face.set_position(jump_place + vec2(-thumb, thumb) / 2.0f);
    add_thumb(
        all, "Slide", "do_slide", slide_place, [&controller] { controller.SlideOn(); },
        [&controller] { controller.SlideOff(); });
    // Without a last argument the release does nothing, as a throw needs only the press.
    add_thumb(all, "Throw", "do_throw", throw_place, [&controller] { controller.Attack(); });
    return all;
}

Label& add_counter(Object& parent, const char* name, const char* shown, float x) {
    Object& counter = ui::counter(parent, name, "star").at(Corner::top_left, {x, -30});
    // Replaces the icon that ui::counter made with the game's own picture.
    counter.at("Icon").need<Image>().picture = picture(shown);
    return counter.at("Value").need<Label>();
}

/// Shows which finger does what, until the first press.
Object& build_tutorial(Object& canvas) {
    Object& all = ui::box(canvas, "Tutorial").fill();
    struct Lesson {
        const char* words;
        vec2 anchor;
        vec2 place;
        Gesture gesture;
    };
    // With a thumb of 250 this is 380, which puts each lesson above its button. Sideways they aim
    // at the middle: Slide is 270 wide from 50 on, and its lesson stands at 50 + 125 + 10 = 185.
    const float up = thumb + 130;
    const Lesson lessons[] = {
        {"滑行", {0, 0}, slide_place + vec2(thumb / 2 + 10, up), Gesture::hold},
        {"扔雪球", {0, 0}, throw_place + vec2(thumb / 2 + 10, up), Gesture::tap},
        {"跳跃", {1, 0}, jump_place + vec2(-thumb / 2, up), Gesture::tap},
    };
    for (const Lesson& lesson : lessons) {
        // A box without size serves as a point that the plate and the hand are both placed from.
        Object& place = ui::box(all, "Lesson").size(0, 0).at(lesson.anchor, lesson.place);
        Object& plate = ui::plate(place, "Plate").size(220, 96);
        ui::text(plate, "Words", lesson.words, 54, Color::white).fill();
        show_hand(place, lesson.gesture, {40, -210}, {40, -210});
    }
    // Comes after all lessons are built, so that it reaches each plate, word and hand. The
    // tutorial fills the screen and would otherwise keep the fingers from the controls it
    // explains.
    for (UiPart* part : all.all_in_children<UiPart>(true)) part->takes_presses = false;
    return all;
}

Object& build_hud(Object& canvas) {
    Object& all = ui::box(canvas, "UI").fill();
    PA_Menu_UI& shown = all.add<PA_Menu_UI>();
    // Also the upper limit in PA_GameManager::SetHearts; raise both together.
    constexpr int most = 7;
    constexpr float heart = 78, margin = 24;
    Object& plate = ui::plate(all, "Hearts")
                        .size(most * heart + 2 * margin, 112)
                        .at(Corner::top_left, {30, -30})
                        .with([](RoundBox& box) {
                            box.radius = 56;
                            box.takes_presses = false;
                        });
    for (int i = 0; i < most; ++i) {
        // Each icon is 72 wide in a slot of 78, and the 3 added to the margin centre it there: the
        // first begins at 27, the second at 105.
        Object& icon = ui::image(plate, "heart" + std::to_string(i + 1), picture("heart"))
                           .size(heart - 6, heart - 6)
                           .at(Corner::left, {margin + 3 + heart * static_cast<float>(i), 0});
        icon.need<Image>().takes_presses = false;
        shown.hearts.emplace_back(icon);
    }
    shown.stars = add_counter(all, "Stars", "star", 660);
    shown.bullets = add_counter(all, "Bullets", "snowball", 960);
    shown.tutorial = build_tutorial(all);
    return all;
}

Object& build_complete(Object& canvas, PA_MenuManager& menus) {
    constexpr vec2 wide{600, 140};
    Object& panel = ui::veil(canvas, "LevelComplete");
    PA_Menu_Complete& complete = panel.add<PA_Menu_Complete>();
    Object& card = ui::card(panel, "Card").size(900, 1090).at(Corner::centre, {0, -30});
    ui::banner(card, "Title", "到达城堡");
    for (int i = 0; i < 3; ++i) {
        // The middle star is larger and stands 40 higher than its neighbours, which lie 230 to
        // either side.
        const float size = i == 1 ? 230 : 190;
        const vec2 place{static_cast<float>(i - 1) * 230, i == 1 ? -90 : -130};
        // Has the same place and size as the gold star, so that it marks the spot where that one
        // is not shown.
        ui::icon(card, "Empty", "gold_star_empty").size(size, size).at(Corner::top, place);
        Object& star = ui::icon(card, "Star" + std::to_string(i + 1), "gold_star")
                           .size(size, size)
                           .at(Corner::top, place);
        complete.Stars.emplace_back(star);
    }
    const auto add_number = [&](const char* name, const char* caption, float x) -> Label& {
        Object& well = ui::well(card, name).size(370, 150).at(Corner::top, {x, -350});
        ui::text(well, "Caption", caption, look::small_size, look::faint_ink)
            .size(340, 50)
            .at(Corner::top, {0, -10});
        return ui::number(well, "Value", "0", 76).size(340, 90).at(Corner::bottom, {0, 6});
    };
    complete.Score = add_number("Score", "得分", -200);
    complete.Best = add_number("Best", "最高分", 200);
    // Those that show stand in the middle of their room.
    Object& buttons =
        ui::column(card, "Buttons").size(wide.x, 3 * wide.y + 2 * look::gap + 20).at(Corner::bottom, {0, 56});
    const auto add_button = [&](const char* name, const char* words, Style style,
                                void (PA_MenuManager::*go)()) {
        // The click comes long after this call, so `go` is copied, being a parameter that ends
        // with it. `menus` may be a reference because it names the component itself.
        auto button =
            ui::button(buttons, name, words, style).size(wide).click([&menus, go] { (menus.*go)(); });
        return Ref<Object>(button.object());
    };
    complete.Next = add_button("Next", "下一关", Style::good, &PA_MenuManager::NextLevel);
    complete.Restart = add_button("Restart", "再玩一次", Style::accent, &PA_MenuManager::Restart);
    complete.Menu = add_button("Menu", "主菜单", Style::quiet, &PA_MenuManager::MainMenu);
    return panel;
}

}  // namespace

// Makes the canvas with the menu manager and fills in its panels. The HUD must be built before the
// pause button, which is placed inside it.
void build_level_panels() {
    Object& canvas = ui::canvas("Canvas");
    canvas.add<PA_MenuManager>([&](PA_MenuManager& menus) {
        menus.Controller = build_controller(canvas);
        menus.UI = build_hud(canvas);
        ui::icon_button(*menus.UI, "Pause", "pause", Style::plain)
            .at(Corner::top_right, {-30, -26})
            .click([&menus] { menus.Pause(); });
        menus.GamePause = add_pause_window(canvas, {{"Restart", "重新开始", [&menus] { menus.Restart(); }},
                                                    {"Menu", "主菜单", [&menus] { menus.MainMenu(); }}});
        menus.LevelComplete = build_complete(canvas, menus);
        menus.Loading = add_loading(canvas);
    });
}

}  // namespace vt::penguin
