/*
 * Connects the sliding-block screens to the game manager: lists are filled from its packs and
 * levels, and taps are answered with events, popups or a started level. Choosing a pack sends
 * PackSelected before the pack_levels screen is shown, and the level list takes its pack from that
 * event. LevelStarted is heard twice, by the game screen, which sets up the board, and by the top
 * bar, which writes the level's number. Locks, stars and progress are not stored in these classes
 * but asked of the manager when an item is set up.
 */
#include "games/level_packs/sliding_blocks/screens.h"

#include "engine/ui/build.h"
#include "games/level_packs/framework/popups.h"
#include "games/level_packs/framework/utilities.h"
#include "games/level_packs/sliding_blocks/game_manager.h"

namespace vt::sliding_blocks {

using namespace level_packs;

namespace {

ShuntboxGameManager& game() {
    return *ShuntboxGameManager::Instance();
}

ShuntboxGameEventManager& events() {
    return *ShuntboxGameEventManager::Instance();
}

std::string of(int done, std::size_t all) {
    return std::to_string(done) + " / " + std::to_string(all);
}

}  // namespace

// The packs.

void ShuntboxPackListItem::draw_emblem(ShuntboxPackInfo& packInfo) {
    // An item from the pool may be set up again for another pack, so its earlier blocks have to go
    // or two boards would overlap.
    ShuntboxUtilities::DestroyAllChildren(*emblem);
    // The check for an empty list must come before back() is read. A last level that cannot be
    // played yet leaves the emblem bare.
    if (packInfo.LevelDatas().empty() || !packInfo.LevelDatas().back()->can_be_played()) return;
    ShuntboxLevelData& level = *packInfo.LevelDatas().back();
    const vec2 margin(8);
    // The margin is taken off twice here and added once to each block's position below, which
    // leaves 8 units free on every side.
    const BoardPlaces places{emblem->need<Rect>().size() - 2.0f * margin, level.GridSize(), 4};
    for (const auto& block : level.Blocks()) {
        // The first block is recognised by its address, so the loop variable has to stay a
        // reference; a copy would never match.
        const bool marked = &block == &level.Blocks().front();
        Object& view = ui::well(*emblem, "Block").size(places.size(block)).with([marked](RoundBox& box) {
            box.set_color(marked ? look::gold : Color::hex(0xf3dcb8));
            box.radius = 7;
            box.takes_presses = false;
        });
        // With anchor and pivot both at {0, 0}, a position counts from the emblem's own corner, as
        // the margin above assumes.
        view.need<Rect>().set_anchor({0, 0});
        view.need<Rect>().set_pivot({0, 0});
        view.need<Rect>().set_position(places.place(block.pos) + margin);
    }
}

void ShuntboxPackListItem::Setup(ShuntboxPackInfo& packInfo) {
    draw_emblem(packInfo);
    nameText->text = packInfo.packName;
    descriptionText->text = packInfo.packDescription;
    const bool locked = game().IsPackLocked(packInfo);
    lockedContainer->set_active(locked);
    progressBarContainer->object().set_active(!locked);
    // Both containers are set whatever the lock, since a reused item may still show the other one.
    coinsLockedContainer->set_active(locked && packInfo.unlockType == PackUnlockType::Coins);
    starsLockedContainer->set_active(locked && packInfo.unlockType == PackUnlockType::Stars);
    if (locked) {
        Label& amount =
            packInfo.unlockType == PackUnlockType::Coins ? *coinsUnlockAmountText : *starsUnlockAmountText;
        amount.text = std::to_string(packInfo.unlockAmount);
        return;
    }
    progressBarContainer->SetProgress(game().GetPackProgress(packInfo));
    progressText->text = of(game().GetNumCompletedLevels(packInfo), packInfo.levelFiles.size());
}

void ShuntboxBundleScreen::Initialize() {
    BundleScreen::Initialize();
    const bool several = bundle_count() > 1;
    leftBundleButton->object().set_active(several);
    rightBundleButton->object().set_active(several);
}

int ShuntboxBundleScreen::bundle_count() const {
    return static_cast<int>(game().BundleInfos().size());
}

std::string ShuntboxBundleScreen::bundle_name(int bundle) const {
    return game().BundleInfos()[bundle].bundleName;
}

ObjectTemplate ShuntboxBundleScreen::item_template(int bundle) const {
    return game().BundleInfos()[bundle].packListItemTemplate;
}

void ShuntboxBundleScreen::selected(int bundle) {
    // The event carries the address of the manager's own entry, not a copy, so the entry must stay
    // in place while handlers use it.
    events().SendEvent(ShuntboxGameEventManager::BundleSelected, {&game().BundleInfos()[bundle]});
}

void ShuntboxBundleScreen::fill(int bundle, ObjectPool& items, Object& container) {
    for (ShuntboxPackInfo& pack : game().BundleInfos()[bundle].packInfos) {
        auto& item = items.GetObject<ShuntboxPackListItem>(container);
        item.Setup(pack);
        // Stored as a plain ShuntboxPackInfo*. The any_cast in the click handler must name exactly
        // this type, or it throws.
        item.Data = &pack;
        item.OnListItemClicked = [this](int, const std::any& data) {
            OnPackItemSelected(*std::any_cast<ShuntboxPackInfo*>(data));
        };
    }
}

// An open pack is entered at once, a pack locked by stars only brings a notice, and any other lock
// leads to the purchase popup.
void ShuntboxBundleScreen::OnPackItemSelected(ShuntboxPackInfo& packInfo) {
    if (!game().IsPackLocked(packInfo)) return open(packInfo);
    if (packInfo.unlockType == PackUnlockType::Stars)
        return ShuntboxPopupManager::Instance()->Show("not_enough_stars");
    ShuntboxBundleInfo* bundle = &game().BundleInfos()[current_bundle()];
    ShuntboxPopupManager::Instance()->Show(
        "purchase_pack", {bundle, &packInfo},
        [this](bool cancelled, const Data& outData) { OnPurchasePackPopupClosed(cancelled, outData); });
}

void ShuntboxBundleScreen::open(ShuntboxPackInfo& packInfo) {
    // Sent before the screen is shown, so that the level list has been told its pack by then.
    events().SendEvent(ShuntboxGameEventManager::PackSelected, {&packInfo});
    ShuntboxScreenManager::Instance()->Show("pack_levels");
}

void ShuntboxBundleScreen::OnPurchasePackPopupClosed(bool cancelled, const Data& outData) {
    // The pack is expected at place 0 of what the popup returns, although it stood second, after
    // the bundle, in what the popup was given.
    ShuntboxPackInfo* const* pack = data_at<ShuntboxPackInfo*>(outData, 0);
    if (cancelled || !pack) return;
    if (!game().TryUnlockPackWithCoins(**pack))
        return ShuntboxPopupManager::Instance()->Show("not_enough_coins");
    // Refreshes the list after the purchase, so that the pack is not still drawn as locked when
    // the player comes back.
    UpdateUI(false);
    open(**pack);
}

// The levels.

void ShuntboxLevelListItem::Setup(ShuntboxLevelData* const& levelData) {
    levelNumberText->text = levelNumberPrefix + std::to_string(levelData->LevelIndex() + 1);
    const bool completed = game().IsLevelCompleted(*levelData);
    const bool star = completed && game().HasEarnedStar(*levelData);
    // A completed level never counts as locked here, so exactly one of the three images shows: the
    // star, the blank star or the lock.
    const bool locked = !completed && game().IsLevelLocked(*levelData);
    starBlankImage->set_active(!star && !locked);
    starImage->set_active(star);
    lockedIcon->set_active(locked);
}

void ShuntboxLevelListScreen::Initialize() {
    events().RegisterEventHandler(ShuntboxGameEventManager::PackSelected,
                                  EventHandler([this](const std::string&, const Data& data) {
                                      // Whoever sends PackSelected must put a ShuntboxPackInfo* at
                                      // place 0, because it is dereferenced at once.
                                      OnPackSelected(**data_at<ShuntboxPackInfo*>(data, 0));
                                  }));
}

std::vector<ShuntboxLevelData*> ShuntboxLevelListScreen::levels_of(ShuntboxPackInfo& packInfo) {
    // The pointers are borrowed: the pack keeps its levels, and the result holds only as long as
    // they do.
    return ShuntboxUtilities::Map(packInfo.LevelDatas(), [](const auto& level) { return level.get(); });
}

void ShuntboxLevelListScreen::OnLevelListItemClicked(ShuntboxPackInfo& packInfo,
                                                     ShuntboxLevelData& levelData) {
    if (!game().IsLevelLocked(levelData)) game().StartLevel(packInfo, levelData);
}

// The game.

void ShuntboxGameScreen::Initialize() {
    hintCostText->text = std::to_string(game().HintCoinCost());
    gameArea->Initialize();
    gameArea->OnLevelCompleted += [] { events().SendEvent(ShuntboxGameEventManager::ActiveLevelCompleted); };
    events().RegisterEventHandler(
        ShuntboxGameEventManager::LevelStarted, EventHandler([this](const std::string&, const Data&) {
            // The event's own data is ignored. Level and saved state come from the manager, and
            // the check guards both dereferences below.
            if (game().IsActiveDataAvailable())
                gameArea->SetupLevel(*game().ActiveLevelData(), *game().ActiveLevelSaveData());
        }));
}

void ShuntboxGameScreen::OnHintClicked() {
    // The board is reset only when the hint was granted; a refused one leaves the moves made so
    // far untouched.
    if (game().TryUseHint()) gameArea->ResetActiveGame();
}

void ShuntboxTopBar::on_started() {
    backButton->opacity = 0;
    // Opacity alone would leave an unseen button that still answers presses.
    backButton->takes_presses = false;
    ShuntboxScreenManager::Instance()->OnSwitchingScreens +=
        [this](const std::string& from, const std::string& to) { switching(from, to); };
    events().RegisterEventHandler(
        ShuntboxGameEventManager::LevelStarted,
        EventHandler([this](const std::string&, const Data&) { OnLevelStarted(); }));
}

void ShuntboxTopBar::switching(const std::string& from, const std::string& to) {
    const std::string& home = ShuntboxScreenManager::Instance()->HomeScreenId();
    // Only a switch to or from the home screen changes the button. From "pack_levels" to "game" it
    // stays as it is. Presses are switched at once, without waiting for the fade to end.
    if (from == home || to == home) {
        UIAnimation& fade = UIAnimation::Alpha(*backButton, to == home ? 0 : 1, 0.35f);
        fade.style = UIAnimation::Style::EaseOut;
        fade.Play();
        backButton->takes_presses = to != home;
    }
    if (from == "game") UIAnimation::SwapText(*headerText, "", 0.5f);
}

void ShuntboxTopBar::OnLevelStarted() {
    const std::string header = "第" + std::to_string(game().ActiveLevelData()->LevelIndex() + 1) + "关";
    // When the next level starts on the game screen itself the number changes at once; on the way
    // in from another screen it is swapped by an animation. Index 0 reads as level 1.
    if (ShuntboxScreenManager::Instance()->CurrentScreenId() == "game")
        headerText->text = header;
    else
        UIAnimation::SwapText(*headerText, header, 0.5f);
}

}  // namespace vt::sliding_blocks
