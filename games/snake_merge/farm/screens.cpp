/*
 * Runs the title, the chooser and the buttons around the board. A change to another scene is
 * handed to a fade, which loads it when done; a restart reloads at once. The chooser's page number
 * runs against the opponents' numbers, so the two are turned into each other by 4 - n, in
 * on_enabled and in continueLevel. The choice goes into GV_GameData::mapType, which the pieces and
 * pictures read, and into the preferences.
 */
#include "games/snake_merge/farm/screens.h"

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "games/snake_merge/farm/game_data.h"

namespace vt::farm {
namespace {

constexpr const char* title_words = "动物农场合体物语";

struct Opponent {
    const char* name;
    const char* words;
};

/// As the chooser shows them from its first page on.
constexpr Opponent opponent_words[] = {
    {"雪企鹅", "南极的企鹅可是被人类抓光的。\n所以现在我来这里你们没意见吧。"},
    {"无尾猴", "什么？农庄里木有香蕉。不开森！不开森！\n"},
    {"黄漠虎", "沙暴！嗷嗷！不吃素,嗷嗷！\n"},
};

}  // namespace

void GV_MainMenu::on_started() {
    GV_GameManager::getInstance().init();
}

void GV_MainMenu::OnClickbtnGC() {
    settlement->SetEndDate(nScore, title_words, false, UGUI_Settlement::GameType::Persevering,
                           static_cast<int>(GV_GameData::getInstance().cCoin));
    log_info("btnGC");
}

void GV_MainMenu::loadLevelMenu() {
    ui::fade_out(object(), 1, [] {
        // nScore is static and would outlive the scene. Cleared here, it makes the result panel
        // get 0 if the player comes back without having ended a game.
        nScore = 0;
        Scenes::load(scenes::chooser);
    });
}

void GV_LevelMenu::on_enabled() {
    GV_GameData& data = GV_GameData::getInstance();
    data.resetData();
    // Opponent 1 is on page 3, opponent 2 on page 2 and opponent 3 on page 1, so the chooser opens
    // at the last choice.
    cIndex = 4 - GV_GameData::mapType;
    lbTotalScore->text = "最佳分数:" + std::to_string(data.bestScore);
    lbTotalCoin->text = Preferences::text("Harlowcoin", "0");
    switch_page();
}

void GV_LevelMenu::turn_to(int index) {
    // A turn is ignored while the frames still slide, and also beyond the first or last page, so
    // cIndex always fits opponent_words.
    if (switching || index < 1 || index > opponents) return;
    cIndex = index;
    switch_page();
}

void GV_LevelMenu::switch_page() {
    switching = true;
    const Opponent& opponent = opponent_words[cIndex - 1];
    lbCharactorName->text = opponent.name;
    lbCharactorDetail->text = opponent.words;
    // The left button raises cIndex, so it goes away on the last page, and the right one on the
    // first.
    btnLeft->set_active(cIndex < opponents);
    btnRight->set_active(cIndex > 1);
    // On page 2 the frames go to -330, 0 and 330; on page 1 to -660, -330 and 0, which puts
    // opponent 3 in the middle. All slides take equally long, so whichever ends first may release
    // switching.
    for (int i = 0; i < opponents; ++i)
        move_x_to(*levelframe[i], page * static_cast<float>(cIndex - opponents + i), 0.3f).then([this] {
            switching = false;
        });
}

void GV_LevelMenu::continueLevel() {
    GV_GameData::mapType = 4 - cIndex;
    Preferences::set("mapType", GV_GameData::mapType);
    ui::fade_out(object(), 0.7f, [] { Scenes::load(scenes::board); });
}

void GV_LevelMenu::backMain() {
    ui::fade_out(object(), 0.7f, [] { Scenes::load(scenes::title); });
}

void GV_MainScript::on_started() {
    ui::fade_in(object(), 1);
}

void GV_MainScript::buttonHandler(const std::string& name) {
    if (name == "btnPause") {
        // isLock is 1 while an item is on offer, so the pause window can't open over that panel.
        if (GV_GameData::getInstance().isLock == 0) pause->open();
        return;
    }
    // The other buttons first close the pause window. A name that matches none of the three below
    // does nothing more.
    pause->object().set_active(false);
    if (name == "btnMain") ui::fade_out(object(), 1, [] { Scenes::load(scenes::title); });
    if (name == "btnLevel") ui::fade_out(object(), 1, [] { Scenes::load(scenes::chooser); });
    if (name == "btnRestart") Scenes::reload();
}

}  // namespace vt::farm
