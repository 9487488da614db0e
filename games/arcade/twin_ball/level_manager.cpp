/*
 * Fills the level list and the shop from the saved game, and acts on presses there. Which of the
 * two is built depends on levelType, read once at the start. The buttons become children of the
 * manager's own object, in the order of the saved entries. A press stores the choice first and
 * then loads the play scene, which reads it from the saved game.
 */
#include "games/arcade/twin_ball/level_manager.h"

#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "games/arcade/twin_ball/character_manager.h"
#include "games/arcade/twin_ball/pictures.h"
#include "games/arcade/twin_ball/progress.h"
#include "games/arcade/twin_ball/scenes.h"
#include "hub/game.h"

namespace vt::twin_ball {
namespace {

using ui::Corner;

void GotoLevelScene(int level) {
    // Saved before loading, because the game controller asks for the active level when it starts.
    PR_SaveLoad::SaveActiveLevel(level);
    Scenes::load(play_scene);
}

/// A level's field; one that is locked can't be pressed.
Object& make_level_button(Object& list, const PR_LevelItem& item, bool is_next) {
    // An unlocked level is shown as finished. The next one is still locked in the saved game but
    // can be played, so it gets a number and a click like the finished ones, only without the
    // check mark.
    const char* look = !item.IsLocked ? "level_finished" : is_next ? "level_next" : "level_locked";
    auto field = ui::image(list, "Level" + item.Id, picture(look));
    if (item.IsLocked && !is_next) return field;
    ui::number(field, "Text", item.Id, 78, Color::white).fill({8, 44, 8, 20}).with([is_next](Label& label) {
        if (is_next) label.style.outline = look::words_outline * label.style.size;
    });
    if (!item.IsLocked) ui::icon(field, "Checked", "check").at(Corner::bottom, {0, 24}).size(52, 52);
    // Copies the number into the handler, which then doesn't depend on the item.
    field.click([level = item.Value] { GotoLevelScene(level); });
    return field;
}

int shop_price(const PR_CharacterInfo& character) {
    // Used for the label as well as the purchase, so both agree: a stored price of 50 is shown and
    // charged as 100.
    return 2 * character.price;
}

/// Shows either the picture or the price.
void ToogleShowInButton(const Object& button, bool isLocked) {
    button.at("PlayerImage").set_active(!isLocked);
    button.at("LockPanel").set_active(isLocked);
}

Object& make_character_button(Object& list, const PR_CharacterInfo& character,
                              std::shared_ptr<const Picture> picture) {
    Object& button = ui::button(list, "Character" + character.id, "", ui::Style::plain);
    ui::image(button, "PlayerImage", std::move(picture)).size(150, 150);
    Object& lock = ui::box(button, "LockPanel").fill();
    ui::icon(lock, "Lock", "lock", look::quiet).at(Corner::top, {0, -20}).size(80, 80);
    ui::icon(lock, "Coin", "gold_coin").at(Corner::bottom_left, {34, 22}).size(56, 56);
    ui::number(lock, "Text", std::to_string(shop_price(character)), 54)
        .at(Corner::bottom_right, {-30, 18})
        .size(110, 64);
    ToogleShowInButton(button, !character.isUnlocked);
    return button;
}

}  // namespace

void PR_LevelManager::on_started() {
    if (levelType == PR_LevelType::GamePlay) return GenerateSplitLevelUI();
    UpdateScoreText();
    GeneratePlayButtons();
}

void PR_LevelManager::GenerateSplitLevelUI() {
    const auto& levels = PR_SaveLoad::savedGame.splitLevels;
    const int finished = PR_SaveLoad::GetCurrentLevel();
    const std::string count = std::to_string(levels.size());
    log_info("当前：" + std::to_string(finished) + "  一共：" + count);
    levelText->text = std::to_string(finished) + "/" + count;
    for (const PR_LevelItem& item : levels) {
        // With 5 levels finished, level 6 is the next one if it is still locked. When no entry
        // fits, no field is marked and the scroll view keeps its usual beginning.
        const bool is_next = item.IsLocked && item.Value == finished + 1;
        const Object& button = make_level_button(object(), item, is_next);
        if (is_next) scroll->begins_at = button.need<Rect>();
    }
}

void PR_LevelManager::UpdateScoreText() {
    CoinText->text = std::to_string(PR_SaveLoad::savedGame.coins);
}

void PR_LevelManager::GeneratePlayButtons() {
    const auto& pictures = PR_CharacterManager::Instance()->characterSprites;
    const auto& characters = PR_SaveLoad::savedGame.charInfos;
    // Stops at the shorter list, so a character without a picture, or a picture without a
    // character, gets no button. The handler keeps the index, which UnlockCharacter() uses for
    // both the saved entry and the child button; other children placed before these would break
    // that match.
    for (std::size_t i = 0; i < std::min(characters.size(), pictures.size()); ++i)
        make_character_button(object(), characters[i], pictures[i]).need<Button>().on_click_do([this, i] {
            UnlockCharacter(i);
        });
}

// A character already owned is chosen and play begins. Otherwise this buys it, if the coins
// suffice, and stays in the shop: at a shop price of 60, 59 coins change nothing and 60 leave 0.
void PR_LevelManager::UnlockCharacter(std::size_t charIndex) {
    const PR_CharacterInfo& character = PR_SaveLoad::savedGame.charInfos[charIndex];
    if (character.isUnlocked) {
        PR_SaveLoad::SaveCurrentCharId(character.id);
        return Scenes::load(play_scene);
    }
    int& coins = PR_SaveLoad::savedGame.coins;
    if (coins < shop_price(character)) return;
    // The coins are taken from the saved game directly, so SaveCoin() and the label below both
    // work with the new amount.
    coins -= shop_price(character);
    PR_SaveLoad::SaveCoin();
    PR_SaveLoad::UnlockCharacter(character.id);
    PR_SaveLoad::SaveCurrentCharId(character.id);
    Object& button = object().child(static_cast<int>(charIndex));
    ToogleShowInButton(button, false);
    button.need<Button>().renew();
    UpdateScoreText();
    hub::play("Unlock");
}

void PR_LevelManager::BackToPreviousScene() {
    // Goes to the play scene from either screen, wherever the player came from.
    Scenes::load(play_scene);
}

}  // namespace vt::twin_ball
