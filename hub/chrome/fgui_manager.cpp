/*
 * Leads a game's chrome through start, play, result and pause. BindGame loads the options and ties
 * the buttons to callbacks in currentGameConfig; a start saves the choices, shows the playing
 * panel and calls the game's begin_. GameEnd records the score and shows the result, from which a
 * button reloads the scene. ChangeGameState sets the state and picks the panel for it, while
 * on_late_frame lays the pause panel over it and takes it away again. The start panel has to be
 * built first, since the later steps work on the component that uiPanel shows.
 */
#include "hub/chrome/fgui_manager.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "hub/chrome/path_util.h"
#include "hub/how_to_play.h"
#include "hub/outcome.h"
#include "hub/play_record.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr int most_choices = 3;
constexpr int most_values = 5;
constexpr int outcome_new_record = 4;
// The index is the gameState code: 1 lost, 2 passed, 3 ended, 4 new record. Entry 0 only fills the
// place, and ShowResult starts at 1.
constexpr Outcome outcomes_by_code[] = {
    {}, Outcome::lost, Outcome::passed, Outcome::ended, Outcome::new_record};
constexpr const char* fallback_game = "Whirlmond";
constexpr float skipped_start_delay = 0.1f;
constexpr float result_stands = 0.5f;  // seconds after it came
constexpr float points_start = -265;  // of points that rise to a value: they end below it

std::string numbered(const char* name, int number) {
    return name + std::to_string(number);
}

// A panel may lack the part, or have it without a Button; then the handler is dropped silently.
void on_press(Object& panel, std::string_view part, const std::function<void()>& handler) {
    Object* button = PanelPackage::find(panel, part);
    if (button && button->get<Button>()) button->need<Button>().on_click_do(handler);
}

/// The marked item's place, or the first.
int marked_item(const std::vector<std::string>& items) {
    // Also 0 for an empty list, so check that there are items before using the result as an index.
    const auto marked = std::find_if(items.begin(), items.end(),
                                     [](const std::string& item) { return item.find('*') != item.npos; });
    return marked == items.end() ? 0 : static_cast<int>(marked - items.begin());
}

std::string without_mark(std::string item) {
    std::erase(item, '*');
    return item;
}

}  // namespace

// GameStart replaces currentGameConfig as a whole, callbacks included, so the handlers must be
// added after it. The buttons that it has wired by then still work, because they look up the
// callback when pressed.
void FGUIManager::BindGame(const std::string& gameName, std::function<void()> begin) {
    begin_ = std::move(begin);
    GameStart(gameName);
    currentGameConfig.startGameCallback += [this] { PressStart(); };
    currentGameConfig.refreshGameCallback += [this] { RefreshGameCallback(); };
    currentGameConfig.chooseCallback += [this] { ChooseCallback(); };
    currentGameConfig.switchMusicCallback += [this] { SwitchMusicCallback(); };
    currentGameConfig.continueGameCallback += [this] { ContinueGameCallback(); };
}

void FGUIManager::on_started() {
    // After a retry the start panel is hidden, so nobody can press start; the run begins by itself
    // after 0.1 seconds.
    if (!IsMainPanel) delay("StartGameCallback", skipped_start_delay, [this] { PressStart(); });
}

/// A run starts once, also where the game itself starts it before the wait is over.
void FGUIManager::PressStart() {
    // Looks below the pause, so the delayed start also works if time was stopped meanwhile, and
    // does nothing once the state is Playing or End.
    if (StateBelowPause() == FGUIGameState::Start) StartGameCallback();
}

FGUIGameState FGUIManager::StateBelowPause() const {
    const FGUIGameState state = currentGameConfig.fguiGameState;
    return state == FGUIGameState::Suspended ? SuspendedGameState : state;
}

void FGUIManager::GameStart(const std::string& gameName) {
    GameConfig config;
    // A missing or unreadable option file leads to the fallback game's options. That second read
    // is not guarded: if it fails too, the exception leaves this method.
    try {
        config = FromYAML<GameConfig>(PathUtil::readStringFile(gameName));
        config.gameName = gameName;
    } catch (const std::exception& failure) {
        log_info(std::string("异常") + failure.what());
        config = FromYAML<GameConfig>(PathUtil::readStringFile(fallback_game));
        config.gameName = fallback_game;
    }
    GameStart(std::move(config));
}

void FGUIManager::GameStart(GameConfig config) {
    currentGameConfig = std::move(config);
    has_config_ = true;
    Object* panel = ChangeGameState(FGUIGameState::Start);
    // The panel is built and filled even when hidden, since the code below and the state Start
    // rely on it.
    panel->set_active(IsMainPanel);  // a retry skips it
    PanelPackage::set_text(*panel, "gameName",
                           currentGameConfig.游戏名字.empty() ? "打" : currentGameConfig.游戏名字);
    if (Object* row = PanelPackage::find(*panel, "howToPlay"))
        show_how_to_play(*row, currentGameConfig.gameName);
    ShowChoices(*panel);
    on_press(*panel, "startGame", [this] { currentGameConfig.startGameCallback(); });
}

void FGUIManager::ShowChoices(Object& panel) {
    GameConfig::OptionGroups& groups = currentGameConfig.游戏选项;
    for (int i = 0; i < most_choices; ++i) {
        // Groups past the third get no list on the panel, but SaveStartConfig still goes through
        // them.
        const bool visible = i < static_cast<int>(groups.size());
        for (const char* part : {"chooseGroup", "chooseText", "chooseList"})
            PanelPackage::set_visible(panel, numbered(part, i + 1), visible);
        if (!visible) continue;

        const auto& [key, items] = groups[i];
        // The label is what stands before the first "@": "Map@0" shows "Map". A key without "@"
        // gets the general caption.
        PanelPackage::set_text(panel, numbered("chooseText", i + 1),
                               key.find('@') == key.npos ? "选择" : key.substr(0, key.find('@')));
        Object* list = PanelPackage::find(panel, numbered("chooseList", i + 1));
        if (!list) continue;
        std::vector<std::string> shown;
        for (const std::string& item : items) shown.push_back(without_mark(item));
        DropDown& drop_down = list->need<DropDown>();
        drop_down.set_options(std::move(shown));
        // The index is taken from the items with their marks; the texts in the list have lost
        // theirs. The handler is added after this, so presetting the value does not run it.
        drop_down.set_value(marked_item(items));
        drop_down.changed +=
            [this, i](int chosen) { setDefaultValue(currentGameConfig.游戏选项[i].second, chosen); };
    }
}

/// Marks the chosen item, and it alone.
void FGUIManager::setDefaultValue(std::vector<std::string>& values, int index) {
    // With {"A*", "B", "C"} and index 2 this gives {"A", "B", "C*"}. An index out of range leaves
    // no mark, which marked_item reads as the first item.
    for (std::string& value : values) value = without_mark(value);
    if (index >= 0 && index < static_cast<int>(values.size())) values[index] += '*';
}

// The order matters: saving fills selectIndexs, which the game reads when its run begins, and the
// playing panel must be up before begin_, because SetGameValue writes to the panel in the state
// Playing alone.
void FGUIManager::StartGameCallback(bool isPlayMusic) {
    SaveStartConfig();
    GamePlaying(isPlayMusic);
    if (begin_) begin_();
}

void FGUIManager::SaveStartConfig() {
    if (!has_config_) return;
    PlayerDatManager& record = PlayerDatManager::GetInstance();
    record.AddStartGameTimeList(PlayerDatManager::GetTimeStamp());
    for (const auto& [key, items] : currentGameConfig.游戏选项) {
        if (items.empty()) continue;
        const int chosen = marked_item(items);
        const std::string& text = items[chosen];
        // The kind is what follows the last "@": "Map@2" gives "2". Without an "@", rfind returns
        // npos, and npos + 1 is 0, so the whole key is taken as the kind.
        const std::string kind = key.substr(key.rfind('@') + 1);
        if (kind == "0")
            record.AddLevelNameList(text);
        else if (kind == "1")
            record.AddSkinNameList(text);
        else if (kind == "2")
            record.AddDifficultyList(text);
        else
            continue;
        // Only "0", "1" and "2" get this far, so the digit is a valid place in the three entries
        // of selectIndexs.
        selectIndexs[kind[0] - '0'] = chosen;
    }
    // Writes the marks back to the saved copy, so that the next start panel opens with the same
    // choices.
    PathUtil::writeStringFile(currentGameConfig.gameName, ToYAML(currentGameConfig));
}

void FGUIManager::GamePlaying(bool isPlayMusic) {
    Object* panel = ChangeGameState(FGUIGameState::Playing);
    const std::vector<std::string>& captions = currentGameConfig.游戏中选项;
    for (int i = 0; i < most_values; ++i) {
        // The number of captions decides how many of the five lines are seen. The part names count
        // from 1, the captions from 0.
        const bool visible = i < static_cast<int>(captions.size());
        PanelPackage::set_visible(*panel, numbered("keyValue", i + 1), visible);
        if (!visible) continue;
        PanelPackage::set_text(*panel, numbered("key", i + 1), captions[i]);
        PanelPackage::set_text(*panel, numbered("value", i + 1), "");
    }
    on_press(*panel, "refresh", [this] { currentGameConfig.refreshGameCallback(); });
    on_press(*panel, "chooseClose", [this] { currentGameConfig.chooseCallback(); });
    on_press(*panel, "switchMusic", [this] { currentGameConfig.switchMusicCallback(); });
    PanelPackage::set_visible(*panel, "switchMusic", isPlayMusic);
    BGAudioSource->set_enabled(isPlayMusic);
}

void FGUIManager::SetGameValue(int index, const std::string& value, bool IsScore) {
    // The score is kept in every state, since retry and back record it; the text reaches the panel
    // only while playing.
    if (IsScore) score = value;
    if (currentGameConfig.fguiGameState == FGUIGameState::Playing && uiPanel->ui())
        PanelPackage::set_text(*uiPanel->ui(), numbered("value", index + 1), value);
}

void FGUIManager::ShowPoints(int index, int points) {
    Object* value =
        uiPanel->ui() ? PanelPackage::find(*uiPanel->ui(), numbered("keyValue", index + 1)) : nullptr;
    if (value) floating_points(*value, {0, points_start}, points);
}

// Ends the run once: records the raw score, then works on with a score of at least 0. With a
// stored best of 120, a run of 150 stores 150 and turns the state into 4, even if the game
// reported a loss. A run of 120 changes neither.
void FGUIManager::GameEnd(int gameState, int bureauScore, int gold) {
    // Also when retry or back was pressed in this very frame: the record holds that end.
    if (StateBelowPause() == FGUIGameState::End || Scenes::loading())
        return log_warning("the run has ended already");

    PlayerDatManager::GetInstance().add_end(std::to_string(bureauScore));
    currentGameConfig.gameState = gameState;
    currentGameConfig.gold = gold;
    currentGameConfig.bureauScore = std::max(bureauScore, 0);
    const std::string key = currentGameConfig.gameName + "_Score";
    const bool first = !Preferences::has(key);
    currentGameConfig.highestScore = Preferences::integer(key);
    // The first run stores its score even if that is 0, so that the key exists from then on, but
    // it does not count as a new record.
    if (first || currentGameConfig.bureauScore > currentGameConfig.highestScore) {
        Preferences::set(key, currentGameConfig.bureauScore);
        currentGameConfig.highestScore = currentGameConfig.bureauScore;
        if (!first) currentGameConfig.gameState = outcome_new_record;
    }
    ShowResult(bureauScore != none);
}

void FGUIManager::ShowResult(bool has_score) {
    Object* panel = ChangeGameState(FGUIGameState::End);
    const auto show = [panel](const char* part, int value, bool visible) {
        PanelPackage::set_text(*panel, part, std::to_string(value));
        PanelPackage::set_visible(*panel, part, visible);
    };
    // The outcomes are added under their codes as names, "1" to "4", which must match the text set
    // on gameState below.
    if (Object* outcomes = PanelPackage::find(*panel, "gameState"))
        for (std::size_t code = 1; code < std::size(outcomes_by_code); ++code)
            add_outcome(*outcomes, std::to_string(code), outcomes_by_code[code]);
    PanelPackage::set_text(*panel, "gameState", std::to_string(currentGameConfig.gameState));
    show("bureauScore", currentGameConfig.bureauScore, has_score);
    show("highestScore", currentGameConfig.highestScore, has_score);
    PanelPackage::set_visible(*panel, "bureauScoreTitle", has_score);
    PanelPackage::set_visible(*panel, "highestScoreTitle", has_score);
    PanelPackage::set_text(*panel, "gold", std::to_string(currentGameConfig.gold));
    PanelPackage::set_visible(*panel, "goldGroup", currentGameConfig.gold != none);
    on_press(*panel, "continueGame", [this] { currentGameConfig.continueGameCallback(); });
    // The button rests for half a second, so that a press still meant for the game does not close
    // the result at once.
    if (Object* button = PanelPackage::find(*panel, "continueGame"))
        button->need<Button>().rest(result_stands);
}

// Sets the state and returns the panel that belongs to it. Start and End build the background anew
// and lay their panel on it; Playing is a root of its own; Suspended keeps the root, so that what
// lies below the pause survives. InitUI destroys the former root, so pointers into earlier panels
// must not be kept.
Object* FGUIManager::ChangeGameState(FGUIGameState gameState) {
    currentGameConfig.fguiGameState = gameState;
    switch (gameState) {
        case FGUIGameState::Start:
            InitUI(panelwickNameConfig.游戏背景);
            return CreateUI(panelwickNameConfig.游戏开始);
        case FGUIGameState::Playing:
            return InitUI(panelwickNameConfig.游戏中);
        case FGUIGameState::End:
            InitUI(panelwickNameConfig.游戏背景);
            return CreateUI(panelwickNameConfig.游戏结算);
        case FGUIGameState::Suspended:
            return CreateUI(panelwickNameConfig.游戏暂停);
        case FGUIGameState::Loading:
            break;
    }
    return uiPanel->ui();
}

Object* FGUIManager::InitUI(const std::string& packageName) {
    if (packageName != currentPackageName) {
        currentPackageName = packageName;
        uiPanel->packageName = uiPanel->componentName = packageName;
    }
    // Built anew even when the name is the same, so a panel never starts with what an earlier one
    // left on it.
    uiPanel->CreateUI();
    return uiPanel->ui();
}

Object* FGUIManager::CreateUI(const std::string& packageName) {
    // Needs a shown root, so InitUI must have run before. A panel already lying on the root is
    // returned instead of a second one.
    Object& root = *uiPanel->ui();
    if (Object* there = root.find(packageName)) return there;
    return &PanelPackage::make(packageName, root);
}

void FGUIManager::Reload(bool showMainPanel) {
    // IsMainPanel is static and so outlives the scene; it tells the chrome of the next one whether
    // to show its start panel.
    IsMainPanel = showMainPanel;
    ResourceManager::GetInstance().LoadLocalSceneAsync(false);
}

// A second press while the scene is about to be loaded anew does nothing: the record holds each press once.

void FGUIManager::RefreshGameCallback() {
    if (Scenes::loading()) return;
    log_info("刷新按钮");
    PlayerDatManager& record = PlayerDatManager::GetInstance();
    record.AddRetryGameList(PlayerDatManager::GetTimeStamp());
    record.add_end(score);
    Reload(false);
}

void FGUIManager::ChooseCallback() {
    if (Scenes::loading()) return;
    log_info("主界面");
    PlayerDatManager::GetInstance().add_end(score);
    Reload(true);
}

// Adds no end to the play record, unlike retry and back, because GameEnd has already done so for
// this run.
void FGUIManager::ContinueGameCallback() {
    if (Scenes::loading()) return;
    log_info("继续游戏按钮");
    Reload(true);
}

/// The pause panel lies over whatever is shown while time stands still, but for a game's own pause window.
void FGUIManager::on_late_frame() {
    if (!has_config_) return;
    FGUIGameState& state = currentGameConfig.fguiGameState;
    // Only a scale of exactly 0 pauses and only exactly 1 resumes; at 0.5, say, the state stays as
    // it is.
    if (Time::own_scale() == 0 && state != FGUIGameState::Suspended) {
        // Must be kept before ChangeGameState overwrites it. If the run ends during a pause, the
        // state becomes End and the next late frame lays the pause panel over the result, with End
        // as the state to return to.
        SuspendedGameState = state;
        // An open list would lie over the pause panel.
        for (DropDown* list : uiPanel->ui()->all_in_children<DropDown>()) list->close();
        ChangeGameState(FGUIGameState::Suspended);
    } else if (Time::own_scale() == 1 && state == FGUIGameState::Suspended) {
        if (Object* pause = uiPanel->ui()->find(panelwickNameConfig.游戏暂停)) {
            pause->set_active(false);
            destroy(*pause);
        }
        state = SuspendedGameState;
    }
}

void floating_points(Object& part, vec2 place, int points) {
    // Found by name, so the part holds one rising text at a time. 10 shows as "+10" in gold; -10
    // brings its own sign, and 0 shows as a plain "0" in the colour of a loss.
    if (Object* old = part.find("FloatingText")) destroy(*old);
    ui::floating_text(part, place, (points > 0 ? "+" : "") + std::to_string(points),
                      points > 0 ? look::gold : look::bad, 90);
}

FGUIManager& add_chrome(Object& game, const std::string& options, std::function<void()> begin) {
    // BindGame already needs the uiPanel and the panel names that FGUIBase::Init sets when the
    // component is created.
    FGUIManager& chrome = Object::make("Chrome", game).add<FGUIManager>();
    chrome.BindGame(options, std::move(begin));
    return chrome;
}

}  // namespace vt
