#include "games/action/ball_slicing/screen.h"

#include "engine/motion/animator.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/action/ball_slicing/combo.h"
#include "games/action/ball_slicing/effects.h"
#include "games/common/switch_icon.h"
#include "hub/game.h"

namespace vt::ball_slicing {
namespace {

using ui::Corner;
using ui::Style;

/// Shows the parts of the mode that is played, and hides those of the other.
class BallSlicingShowCutBallUI : public Component {
  public:
    std::vector<Ref<Object>> regularModeCutBallText;
    std::vector<Ref<Object>> chillModeCutBallText;

    void on_started() override {
        const bool regular = BallSlicingGameController::Instance()->regular();
        for (const Ref<Object>& part : regularModeCutBallText) part->set_active(regular);
        for (const Ref<Object>& part : chillModeCutBallText) part->set_active(!regular);
    }
};

/// The words with which a round begins, until they have faded.
class BallSlicingGenericUIElementFade : public Component {
  public:
    Ref<Label> amtText, secondsText, goText;

    void on_started() override {
        if (BallSlicingGameController::Instance()->regular()) {
            for (const Ref<Label>& label : {amtText, secondsText}) {
                label->set_text("");
                label->set_color(Color::clear);
            }
            run(FadeRoundStartText(*goText, 1, 0.6f));
        } else {
            run(FadeRoundStartText(*amtText, 2.4f, 0.6f));
            run(FadeRoundStartText(*secondsText, 2.4f, 0.6f));
            run(FadeRoundStartText(*goText, 3.3f, 0.6f));
        }
    }

  private:
    Sequence FadeRoundStartText(Label& label, float initFadeDelay, float aTime) {
        co_await seconds(initFadeDelay);
        const float from = label.color().a;
        for (float t = 0; t < 1; t += Time::step() / aTime) {
            const float alpha = from * (1 - t);
            label.set_color(label.color().with_alpha(alpha > 0.1f ? alpha : 0));
            co_await next_frame();
        }
        label.set_color(Color::clear);  // a long last frame would leave a trace of it
    }
};

constexpr float panel_width = 960, panel_inside = 840;

Label& add_number(Object& row, const char* name, const char* caption) {
    Object& well = ui::well(row, name).size(404, 150);
    ui::text(well, "Caption", caption, 40, look::faint_ink).size(374, 54).at(Corner::top, {0, -14});
    return ui::number(well, "Value", "0", 72).size(374, 84).at(Corner::bottom, {0, 8});
}

/// Green with the knob on the right while there is music. The slider's 1 stands for silence, so it is turned
/// around, and its filling covers the green.
void add_music_switch(Object& card, BallSlicingSettingsAndPauseMenu& menu) {
    auto row = ui::well(card, "Music").size(panel_inside, 136).click([&menu] { menu.MuteAudio(); });
    ui::icon(row, "Icon", "music", look::ink).size(84, 84).at(Corner::left, {44, 0});
    show_switch(row, "music", [&menu] { return !menu.musicASource->muted(); });
    ui::text(row, "Caption", "音乐", 56).size(140, 100).at(Corner::left, {152, 0});
    Object& slider = ui::slider(row, "Switch", 0).size(110, 64).at(vec2(1, 0.5f), {-130, 0});
    slider.add<Group>().takes_presses = false;
    slider.need<RoundBox>().set_color(look::good);
    slider.at("Filling").need<RoundBox>().set_color(look::quiet);
    slider.transform().set_local_scale({-1, 1, 1});
}

ui::Made<Label> add_call(Object& parent, const char* name, const char* words, float size, vec2 place) {
    return ui::text(parent, name, words, size, Color::white)
        .size(900, size * 1.3f)
        .at(Corner::centre, place)
        .with([](Label& label) {
            label.style.weight = Weight::title;
            label.style.outline = 14;
        });
}

void add_scores(Object& canvas, BallSlicingGameController& game) {
    BallSlicingShowCutBallUI& shown = canvas.add<BallSlicingShowCutBallUI>();
    const auto add = [&](const char* name, const char* caption, float x, Ref<Label>& text,
                         std::vector<Ref<Object>>& mode) {
        Object& value = ui::value(canvas, name, caption, "0").at(Corner::top_left, {x, -24});
        text = value.at("Value").need<Label>();
        mode.emplace_back(value);
    };
    constexpr float first = 176, second = 464;
    add("RegularScore", "得分", first, game.regularModeText, shown.regularModeCutBallText);
    add("RegularBest", "最高分", second, game.regularModeHighestText, shown.regularModeCutBallText);
    add("ChillScore", "得分", first, game.chillModeText, shown.chillModeCutBallText);
    add("ChillBest", "最高分", second, game.chillModeHighestText, shown.chillModeCutBallText);

    static const auto cut = std::make_shared<const Clip>(
        Clip(0.3f)
            .scale({{0, 1}, {0.08f, 1.3f, ease::out_quad}, {0.3f, 1, ease::out_back}})
            .turn({{0, 0}, {0.08f, -14}, {0.3f, 0}}));
    Object& icon = ui::image(canvas, "BallIcon", hub::picture("ball_slicing", "cut_ball"))
                       .size(132, 132)
                       .at(vec2(0, 1), {94, -92});
    icon.set_tag(BallSlicingTags::ballTweenIcon);
    icon.add<Animator>()
        .state(BallSlicingTags::cutBallAnimTrigger, cut)
        .on_trigger(BallSlicingTags::cutBallAnimTrigger, BallSlicingTags::cutBallAnimTrigger);
}

void add_lives(Object& canvas, BallSlicingGameController& game) {
    constexpr float size = 118, gap = 20;
    for (int i = 0; i < BallSlicingGameController::lives; ++i) {
        const vec2 place((static_cast<float>(i) - 1) * (size + gap), -34);
        const auto add = [&](const char* name, const char* picture) {
            return ui::image(canvas, name + std::to_string(i + 1), hub::picture("ball_slicing", picture))
                .size(size, size)
                .at(Corner::top, place)
                .hidden();
        };
        add("Life", "life").keep(game.blueXRegMode[i]);
        add("Lost", "lost").keep(game.redXRegMode[i]);
        add_spring(*game.redXRegMode[i]);
    }
}

}  // namespace

void add_settings_menu(Object& canvas, bool in_round) {
    Object& root = ui::box(canvas, "Menu").fill();
    BallSlicingSettingsAndPauseMenu& menu = root.add<BallSlicingSettingsAndPauseMenu>();
    menu.musicASource = hub::add_music(root, hub::random_music());
    ui::icon_button(root, "Pause", in_round ? "pause" : "settings", Style::plain)
        .at(Corner::top_right, {-28, -24})
        .keep(menu.open)
        .click([&menu] { menu.CallPauseAndMenu(); });
    ui::veil(root, "Background").hidden().keep(menu.tintedColorBG);

    auto card = ui::card(root, "Panel").size(panel_width, 0).stacked(look::gap, {60, 60, 60, 70});
    menu.pauseMenu = card.object().add<Group>();
    if (in_round) {
        menu.slideFromPosition = {0, -1500};
        menu.slideToPosition = {0, -130};
    } else {  // over the title, so that the balls stay in view
        card.at(Corner::top);
        menu.slideFromPosition = {0, 600};
        menu.slideToPosition = {0, -36};
    }
    Object& row = ui::row(card, "Values", look::gap).size(panel_inside, 150);
    menu.menuScoreField = add_number(row, "Experience", "经验");
    menu.menuLevelField = add_number(row, "Level", "等级");
    add_music_switch(card, menu);
    if (in_round) {
        ui::button(card, "Replay", "再玩一次", Style::good).size(panel_inside, 150).click([&menu] {
            menu.FaderReloadLevel();
        });
        ui::button(card, "Home", "主菜单", Style::quiet).size(panel_inside, 150).click([&menu] {
            menu.FaderLoadMainMenu();
        });
    }
    ui::icon_button(card, "Close", "cross", Style::quiet)
        .at(Corner::top_right, in_round ? vec2(44) : vec2(68, 20))
        .floating()
        .keep(menu.close)
        .click([&menu] { menu.CallPauseAndMenu(); });
}

void add_round_parts(Object& canvas, BallSlicingGameController& game, BallSlicingCountdownTimer& timer) {
    add_scores(canvas, game);
    add_lives(canvas, game);
    ui::number(canvas, "Time", "", 132, Color::white)
        .size(420, 150)
        .at(Corner::top, {0, -20})
        .keep(timer.uiText)
        ->style.outline = 12;
    timer.startColor = Color::white;
    timer.flashingColor = look::gold;

    Object& start = ui::box(canvas, "RoundStart").fill();
    start.add<BallSlicingGenericUIElementFade>([&](BallSlicingGenericUIElementFade& words) {
        const float line = game.regular() ? 0 : 130;  // from the middle
        add_call(start, "Amount", "90", 260, {-90, line}).keep(words.amtText);
        add_call(start, "Seconds", "秒", 170, {170, line - 20}).keep(words.secondsText);
        add_call(start, "Go", "开始", 220, {0, -line}).keep(words.goText);
    });

    add_call(canvas, "GameOver", game.regular() ? "游戏结束" : "时间到", 150, {0, 386})
        .keep(game.gameOverPanel);
    add_spring(*game.gameOverPanel);
}

void add_combo_display() {
    static const auto tween =
        std::make_shared<const Clip>(Clip(0.4f)
                                         .scale({{0, 0.4f}, {0.18f, 1.25f, ease::out_quad}, {0.4f, 1}})
                                         .turn({{0, -16}, {0.18f, 7}, {0.4f, 0}}));
    static const auto still = std::make_shared<const Clip>(Clip(0));
    Object& canvas = ui::canvas("Combo", -1);
    canvas.set_tag(BallSlicingTags::comboCanvasTag);
    canvas.add<Group>().opacity = 0;
    Object& place = ui::box(canvas, "Place").size(0, 0);
    Object& shown = ui::box(place, "Shown").size(0, 0);
    shown.add<Animator>()
        .state("Still", still)
        .state(BallSlicingTags::comboAnimStringToHash, tween)
        .start_in("Still")
        .on_trigger(BallSlicingTags::comboAnimStringToHash, BallSlicingTags::comboAnimStringToHash)
        .at_end(BallSlicingTags::comboAnimStringToHash, "Still");
    add_call(shown, "Number", "", 230, {-120, 0}).with([](Label& label) {
        label.set_color(look::gold);
        label.object().set_tag(BallSlicingTags::comboNumTag);
    });
    add_call(shown, "Words", "连切", 120, {90, -20});
    canvas.add<BallSlicingBallDestroyCombo>();
}

}  // namespace vt::ball_slicing
