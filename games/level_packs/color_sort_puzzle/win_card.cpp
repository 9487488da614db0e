/*
 * Builds the hidden panel of a won level and plays its result once it is shown. build_win_card()
 * chooses between one treat and the grid of all treats, then hands the manager, the goal and that
 * choice to LevelResult. When enabled, that component reads the final count of pours, writes the
 * line below the stars and schedules the stars by delays. It finds its labels and rows by name, so
 * the names here must agree.
 */
#include "games/level_packs/color_sort_puzzle/win_card.h"

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "hub/game.h"

namespace vt::color_sort {
namespace {

using ui::Corner;
using ui::Style;

/// Tells how the level went, once it is won: the stars come one after another.
class LevelResult : public Component {
  public:
    Ref<ColorSortPuzzleGameManager> manager;
    Goal goal;

    bool last = false;  // of all levels

    void on_enabled() override {
        const int pours = manager->pours();
        const int stars = goal.stars(pours);
        std::string words = "倒了" + std::to_string(pours) + "次";
        if (stars < 3) words += "，" + std::to_string(goal.most_pours(3)) + "次以内有三颗星";
        object().at("Pours").need<Label>().text = words;
        // Three stars light up after 1.95, 2.3 and 2.65 seconds; each call lights the row up to
        // its own star.
        for (int lit = 1; lit <= stars; ++lit)
            delay(1.6f + 0.35f * static_cast<float>(lit), [this, lit] { light(lit); });
        // Behind the card nobody could press them.
        for (const char* button : {"Levels", "Music", "Restart"})
            object().parent()->parent()->at(button).set_active(false);
        // After the last level it celebrates at 3, 5.5, 8 and 10.5 seconds, so the first time
        // falls after the third star.
        for (float feast = 3; last && feast < 12; feast += 2.5f)
            delay(feast, [this] { ui::celebrate(*object().parent()); });
    }

  private:
    void light(int stars) {
        Object& row = object().at("Stars");
        ui::light_stars(row, stars);
        punch_scale(row.child(stars - 1), 0.5f, 0.4f);
        hub::play("StarEarned", 0.8f, Sound::pitch_of_note(stars - 1));
    }
};

void show_treat(Object& card, int level) {
    ui::banner(card, "Title", "全部分好啦！", Style::good);
    ui::image(card, "Treat", treat_of(level)).size(300, 300).at(Corner::top, {0, -96});
}

void show_all_treats(Object& card, int levels) {
    ui::banner(card, "Title", std::to_string(levels) + "关全部完成！", Style::warm);
    // Nine fields and their gaps take 9 * 92 + 8 * 12 = 924 of the 940 units.
    Object& all = ui::grid(card, "Treats", {92, 92}, {12, 6}, 9).size(940, 590).at(Corner::top, {0, -84});
    for (int i = 0; i < levels; ++i) ui::image(all, "Treat", treat_of(i)).size(92, 92);
}

}  // namespace

std::shared_ptr<const Picture> treat_of(int level) {
    // Levels count from 0 but pictures from 1: level 0 has treat_1.
    return hub::picture("color_sort_puzzle", "treat_" + std::to_string(level + 1));
}

void build_win_card(Object& canvas, ColorSortPuzzleGameManager& manager, const Goal& goal) {
    ColorSortPuzzleLevelHandler& handler = *manager.LevelHandler;
    const int levels = static_cast<int>(handler.Levels.size());
    const bool last = handler.currentLevel + 1 == levels;
    Object& panel = ui::box(canvas, "Win").fill().hidden().keep(manager.Win);
    ui::veil(panel)->tint = Color::clear;
    Object& card =
        ui::card(panel, "Ground").size(last ? 1080 : 860, last ? 1080 : 800).at(Corner::centre, {0, -20});
    last ? show_all_treats(card, levels) : show_treat(card, handler.currentLevel);
    // Starts with no star lit, as light() adds them one by one.
    ui::stars(card, "Stars", 0, 3, 96).at(Corner::bottom, {0, 290});
    ui::text(card, "Pours", "", 48).size(800, 70).at(Corner::bottom, {0, 216});
    ui::button(card, "Next", last ? "从第1关再玩" : "下一关", Style::good)
        .at(Corner::bottom, {0, 50})
        .click([&handler] { handler.Next(); });
    card.add<LevelResult>([&](LevelResult& result) {
        result.manager = manager;
        result.goal = goal;
        result.last = last;
    });
}

}  // namespace vt::color_sort
