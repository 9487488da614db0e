/*
 * Fills the pack list, the level list and the top bar from the game manager, and passes on what
 * the player picks. A chosen bundle goes out as an event that the top bar keeps for its header. A
 * chosen pack goes out as another event, which the level list screen hears, and then that screen
 * is shown. A level that isn't locked is started through the manager. The top bar follows along by
 * listening to screen switches and to the same event manager.
 */
#include "games/level_packs/connect_dots/screens.h"

#include "engine/motion/tween.h"
#include "games/level_packs/connect_dots/game_events.h"
#include "games/level_packs/connect_dots/game_manager.h"
#include "games/level_packs/framework/popups.h"
#include "hub/game.h"

namespace vt::connect_dots {

using namespace level_packs;
using Events = LinePuzzleGame_GameEventManager;

namespace {

constexpr const char* game_title = "dova";
constexpr float swap_seconds = 0.5f;

// Dereferenced unchecked, so the manager must exist before anything here is filled or pressed.
LinePuzzleGame_GameManager& game() {
    return *LinePuzzleGame_GameManager::Instance();
}

/// The result panel doesn't lie over another card.
void show_screen(bool shown) {
    const LinePuzzleGame_ScreenManager& screens = *LinePuzzleGame_ScreenManager::Instance();
    // Acts on whichever screen is current at the call, so hiding and showing again must happen
    // with the same screen current.
    screens.GetScreenById(screens.CurrentScreenId())->SetVisibility(shown);
}

}  // namespace

void LinePuzzleGame_PackListItem::Setup(const PackInfo& packInfo) {
    nameText->set_text(packInfo.packName);
    descriptionText->set_text(packInfo.packDescription);
    const bool locked = game().IsPackLocked(packInfo);
    lockedContainer->set_active(locked);
    starsLockedContainer->set_active(locked);
    progressBarContainer->object().set_active(!locked);
    // Leaves early: the progress bar of a locked pack is hidden, so only the stars it asks for are
    // written.
    if (locked) return starAmountText->set_text("收集 " + std::to_string(packInfo.unlockStarsAmount) + " ");
    progressBarContainer->SetProgress(game().GetPackProgress(packInfo));
    progressText->set_text(std::to_string(game().GetNumCompletedLevels(packInfo)) + " / " +
                           std::to_string(packInfo.levelFiles.size()));
}

int LinePuzzleGame_BundleScreen::bundle_count() const {
    return static_cast<int>(game().BundleInfos().size());
}

// The index isn't checked here; it must lie between 0 and bundle_count() - 1.
std::string LinePuzzleGame_BundleScreen::bundle_name(int bundle) const {
    return game().BundleInfos()[bundle].bundleName;
}

void LinePuzzleGame_BundleScreen::selected(int bundle) {
    // The top bar keeps this pointer after the event is over, so the bundles must stay where they
    // are in memory.
    const BundleInfo* info = &game().BundleInfos()[bundle];
    Events::Instance()->SendEvent(Events::EventId_BundleSelected, {info});
}

void LinePuzzleGame_BundleScreen::fill(int bundle, ObjectPool& items, Object& container) {
    int place = 0;
    for (PackInfo& pack : game().bundleInfos[bundle].packInfos) {
        auto& item = items.GetObject<LinePuzzleGame_PackListItem>(container);
        item.Setup(pack);
        // Two signs to a bundle: the second pack of bundle 1 gets sign_3. With a third pack in a
        // bundle the numbers would run into those of the next one.
        item.emblem->picture = hub::picture("connect_dots", "sign_" + std::to_string(2 * bundle + place++));
        // Stored as a plain PackInfo*, the exact type that any_cast asks for below; a pointer to
        // const would make it throw. That is why the loop goes over packs that can be changed.
        item.Data = &pack;
        item.OnListItemClicked = [this](int, const std::any& data) {
            OnPackItemSelected(*std::any_cast<PackInfo*>(data));
        };
    }
}

void LinePuzzleGame_BundleScreen::OnPackItemSelected(PackInfo& packInfo) {
    // Asked again at the press. A locked pack only brings up the popup: no event is sent and the
    // screen stays.
    if (game().IsPackLocked(packInfo)) return LinePuzzleGame_PopupManager::Instance()->Show("pack_locked");
    // The level list learns its pack from this event, so it goes out before that screen is asked
    // for.
    Events::Instance()->SendEvent(Events::EventId_PackSelected, {&packInfo});
    LinePuzzleGame_ScreenManager::Instance()->Show("pack_levels");
}

void LinePuzzleGame_LevelListItem::Setup(LinePuzzleGame_LevelData* const& levelData) {
    // LevelIndex counts from 0, the list from 1.
    levelNumberText->set_text(std::to_string(levelData->LevelIndex + 1));
    // The first that holds wins: a completed level with its star shows only the star, and the lock
    // is considered only for a level without either.
    const Ref<Object>& sign = game().HasEarnedStar(*levelData)      ? starIcon
                              : game().IsLevelCompleted(*levelData) ? completeIcon
                              : game().IsLevelLocked(*levelData)    ? lockedIcon
                                                                    : playIcon;
    for (const Ref<Object>& icon : {starIcon, completeIcon, lockedIcon, playIcon})
        icon->set_active(icon == sign);
}

void LinePuzzleGame_LevelListScreen::Initialize() {
    Events::Instance()->RegisterEventHandler(Events::EventId_PackSelected,
                                             EventHandler([this](const std::string&, const Data& data) {
                                                 // One star gets at the pointer stored in the event's
                                                 // data, the other at the pack it points to.
                                                 OnPackSelected(**data_at<PackInfo*>(data, 0));
                                             }));
}

std::vector<LinePuzzleGame_LevelData*> LinePuzzleGame_LevelListScreen::levels_of(PackInfo& packInfo) {
    std::vector<LinePuzzleGame_LevelData*> levels;
    // Collects addresses, not copies, so the pack's levels must stay in place while the list uses
    // them.
    for (LinePuzzleGame_LevelData& level : packInfo.LevelDatas()) levels.push_back(&level);
    return levels;
}

void LinePuzzleGame_LevelListScreen::OnLevelListItemClicked(PackInfo& packInfo,
                                                            LinePuzzleGame_LevelData& levelData) {
    // A press on a locked level does nothing, without the popup that a locked pack brings up.
    if (!game().IsLevelLocked(levelData)) game().StartLevel(packInfo, levelData);
}

void LinePuzzleGame_TopBar::on_started() {
    // There is no way back from the home screen, so the button starts unseen and deaf; the first
    // switch away from home brings it in.
    backButton->opacity = 0;
    backButton->takes_presses = false;
    UpdateStarsText();
    LinePuzzleGame_ScreenManager::Instance()->OnSwitchingScreens +=
        [this](const std::string& from, const std::string& to) { OnSwitchingScreens(from, to); };
    const auto hear = [](const char* event, auto&& action) {
        Events::Instance()->RegisterEventHandler(
            event, EventHandler([action](const std::string&, const Data& data) { action(data); }));
    };
    // Undoes the hiding in OpenSettlement() once the panel calls its delegate.
    Settlement->MyDelegate += [] { show_screen(true); };
    hear(Events::EventId_BundleSelected,
         [this](const Data& data) { selectedBundleInfo = *data_at<const BundleInfo*>(data, 0); });
    hear(Events::EventId_LevelStarted, [this](const Data&) { OnLevelStarted(); });
    hear(Events::EventId_StarsIncreased, [this](const Data&) {
        UpdateStarsText();
        punch_scale(starAmountText->object(), 0.5f, 0.5f);
    });
}

void LinePuzzleGame_TopBar::OnSwitchingScreens(const std::string& fromScreenId,
                                               const std::string& toScreenId) {
    const std::string& home = LinePuzzleGame_ScreenManager::Instance()->HomeScreenId();
    // Only a switch from or to home changes the button: from bundles to pack_levels it stays as it
    // is.
    if (fromScreenId == home || toScreenId == home) {
        const bool away = fromScreenId == home;
        // Set at once and not after the fade, so a button that is fading out can't be pressed any
        // more.
        backButton->takes_presses = away;
        UIAnimation& fade = UIAnimation::Alpha(*backButton, away ? 1 : 0, 0.35f);
        fade.style = UIAnimation::Style::EaseOut;
        fade.Play();
    }
    UpdateHeaderText(toScreenId);
}

void LinePuzzleGame_TopBar::UpdateHeaderText(const std::string& toScreenId) {
    if (toScreenId == "main") UIAnimation::SwapText(*headerText, game_title, swap_seconds);
    if (toScreenId == "bundles") UIAnimation::SwapText(*headerText, "关卡模式", swap_seconds);
    // Without a bundle chosen so far the header stays as it was. The game screen isn't handled
    // here, since OnLevelStarted() writes its header.
    if (toScreenId == "pack_levels" && selectedBundleInfo)
        UIAnimation::SwapText(*headerText, selectedBundleInfo->bundleName, swap_seconds);
}

void LinePuzzleGame_TopBar::OnLevelStarted() {
    const std::string header = "关卡 " + std::to_string(game().ActiveLevelData()->LevelIndex + 1);
    // With the game screen already up the new number appears at once; coming from another screen
    // it is swapped in over half a second.
    if (LinePuzzleGame_ScreenManager::Instance()->CurrentScreenId() == "game")
        headerText->set_text(header);
    else
        UIAnimation::SwapText(*headerText, header, swap_seconds);
}

void LinePuzzleGame_TopBar::UpdateStarsText() {
    starAmountText->set_text(std::to_string(game().StarAmount()));
}

void LinePuzzleGame_TopBar::OpenSettlement() {
    show_screen(false);
    Settlement->object().set_active(true);
    Settlement->SetEndDate(game().StarAmount(), game_title, false, UGUI_Settlement::GameType::PassLevel,
                           UGUI_Settlement::none);
}

}  // namespace vt::connect_dots
