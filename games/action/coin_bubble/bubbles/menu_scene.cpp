// What stands where on the title of the bubble-splitting game.
#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "games/action/coin_bubble/bubbles/stage_selector.h"
#include "games/action/coin_bubble/bubbles/things.h"
#include "games/action/coin_bubble/common/sound_button.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::coin_bubble {
namespace {

/// Each name says how heavy the bubbles fall.
const std::vector<FZKStage> all_stages = {
    {"羽毛", -4, "Level1", 0},    {"雪花", -4.5f, "Level2", 1}, {"树叶", -5, "Level3", 2},
    {"皮球", -5.5f, "Level4", 3}, {"苹果", -6, "Level5", 4},    {"石头", -7, "Level6", 5},
    {"铁球", -8, "Level7", 6},    {"陨石", -9, "Level8", 7},
};

/// Golden stars over empty ones: how wide their row is says how many are won.
void add_stars(Object& card, FZKStageSelector& selector) {
    // Stars stand edge to edge, so a whole number of them is a whole fraction of the row: two of
    // three are 240 of 360. A gap between them would make ChangeStage's widths cut through a star.
    constexpr float star = 120;
    constexpr vec2 size{3 * star, star};
    // Places are counted from the left edge, at 0, 120 and 240, so the stars stay where they are
    // when the row gets narrower.
    const auto fill = [](Object& row, const char* picture) {
        for (int i = 0; i < 3; ++i)
            ui::icon(row, "Star", picture)
                .size(star, star)
                .at(ui::Corner::left, {static_cast<float>(i) * star, 0});
    };
    Object& bar = ui::box(card, "Stars").size(size);
    fill(bar, "gold_star_empty");
    // Built at full width on purpose: the selector's on_started takes this size as that of three
    // stars and later sets fractions of it. The mask then hides the stars beyond the width, and
    // the empty row below shows through.
    Object& lit = ui::box(bar, "StarBar").size(size).at(ui::Corner::left).keep(selector.starBar);
    lit.add<ClipMask>();
    fill(lit, "gold_star");
}

// The texts start empty because the selector fills them in its first ChangeStage. What is kept
// here is what that method writes to, apart from the start button, which on_started also connects.
void build_card(Object& canvas, FZKStageSelector& selector) {
    Object& card = ui::card(canvas, "Card").size(900, 0).stacked(20, {60, 60, 60, 110});
    card.need<Rect>().set_position({0, 30});
    ui::image(card, "StagePicture").size(250, 250).keep(selector.stagePicture);
    ui::title(card, "StageText", "").size(780, 110).keep(selector.starTextObject);
    add_stars(card, selector);
    Object& best = ui::well(card, "Best").size(520, 100);
    ui::text(best, "Caption", "最高分", 44, look::faint_ink).size(200, 80).at(ui::Corner::left, {30, 0});
    ui::number(best, "HighScoreText", "", 60)
        .size(240, 90)
        .at(ui::Corner::right, {-36, 0})
        .with([](Label& label) { label.style.align = TextStyle::Align::right; })
        .keep(selector.highScoreText);
    ui::button(card, "ButtonStart", "开始", ui::Style::good).size(560, 160).keep(selector.buttonStartGame);
    ui::banner(card, "Title", "泡泡射击");
}

/// Bubbles that rise and sink beside the card.
void build_bubbles(float half_width) {
    struct Place {
        vec2 share;  // of the room beside the card, and of the height
        float scale;
    };
    constexpr Place places[] = {{{0.2f, 0.55f}, 0.5f},
                                {{0.7f, 0.62f}, 0.24f},
                                {{0.55f, -0.5f}, 0.62f},
                                {{0.15f, -0.75f}, 0.26f},
                                {{0.9f, 0.1f}, 0.2f}};
    constexpr float card = 3.6f;
    for (const int side : {-1, 1})
        for (const Place& place : places) {
            Object& bubble = Object::make("Bubble");
            // Spreads the bubbles over the room between the card's edge at 3.6 and the screen's
            // edge. With a half width of 8, a share of 0.2 gives 3.6 + 4.4 * 0.2 = 4.48. On a
            // screen narrower than the card the room turns negative and the bubbles move behind
            // it.
            const float x = card + (half_width - card) * place.share.x;
            // The side turns the height round as well, so the two halves are not mirror images: a
            // share of 0.55 lies at -2.75 on the left and at 2.75 on the right.
            const vec3 at(static_cast<float>(side) * x, place.share.y * static_cast<float>(side) * 5, 0);
            bubble.transform().set_local_position(at);
            bubble.transform().set_local_scale(place.scale);
            const BubbleLook look = add_bubble_look(bubble);
            choose_look(look.body, look.gloss);
            // Large bubbles drift more slowly, 3.86 at scale 0.62 against 2.6 at scale 0.2, which
            // also keeps the sizes out of step with each other.
            move_y_to(bubble, at.y + 0.4f, 2 + 3 * place.scale).ease(ease::in_out_sine).repeat(-1, true);
        }
}

void build_menu() {
    build_bubbles(add_camera().half_extent().x);
    make_music();
    make_effects_source();
    Object& canvas = ui::canvas("Canvas");
    // The selector gets its stages and parts here because its on_started reads the stages,
    // connects the buttons and measures the star bar.
    canvas.add<FZKStageSelector>([&](FZKStageSelector& selector) {
        selector.stages = all_stages;
        build_card(canvas, selector);
        ui::icon_button(canvas, "ButtonPrev", "arrow_left")
            .at(ui::Corner::centre, {-620, 30})
            .keep(selector.buttonPrevStage);
        ui::icon_button(canvas, "ButtonNext", "arrow_right")
            .at(ui::Corner::centre, {620, 30})
            .keep(selector.buttonNextStage);
    });
    add_sound_button(canvas).at(ui::Corner::top_right, {-30, -26});
    Object& how = ui::card(canvas, "How").size(960, 120).at(ui::Corner::bottom, {0, 30});
    show_how_to_play(ui::row(how, "HowToPlay", 16).fill(), "FZK_StartMenu");
}

// The name is the key by which the stage's controller and its pause window load this scene, so it
// must stay the same in all three places.
const GameScene menu_scene{"FZK_StartMenu", "Bubbles are shot smaller before they fall through the floor",
                           build_menu};

}  // namespace
}  // namespace vt::coin_bubble
