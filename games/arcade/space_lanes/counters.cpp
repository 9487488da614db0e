/*
 * Keeps the coins and the best score in the preferences and the points of the run in a static
 * field. The setters write first and display afterwards, since displaying reads the value back.
 */
#include "games/arcade/space_lanes/counters.h"

#include "engine/motion/tween.h"
#include "engine/storage/preferences.h"

namespace vt::space_lanes {
namespace {

constexpr const char* wallet_key = "SpaceAdventureWalletAmount";
constexpr const char* best_key = "SpaceAdventureHighscoreAmount";

void show(const Ref<Label>& text, const std::string& amount) {
    // An unchanged text gets no punch: 12 coins set over 12 leave the label still.
    if (!text || text->text == amount) return;
    text->text = amount;
    punch_scale(text->object(), 0.2f, 0.25f);
}

}  // namespace

void SpaceAdventureWallet::on_created() {
    walletText = need<Label>();
    DisplayAmount();
}

int SpaceAdventureWallet::GetAmount() {
    return Preferences::integer(wallet_key);
}

void SpaceAdventureWallet::SetAmount(int amountToSet) {
    Preferences::set(wallet_key, amountToSet);
    DisplayAmount();
}

void SpaceAdventureWallet::DisplayAmount() {
    show(walletText, std::to_string(GetAmount()));
}

void SpaceAdventureScore::on_created() {
    // The static amount outlives the scene, so it must return to 0 before it is shown.
    amount = 0;
    scoreText = need<Label>();
    DisplayAmount();
}

void SpaceAdventureScore::SetAmount(int amountToSet) {
    amount = amountToSet;
    DisplayAmount();
    // With a best of 40, a score of 41 is stored at once, in the middle of the run.
    if (SpaceAdventureHighscore::GetAmount() < amount) SpaceAdventureHighscore::SetAmount(amount);
}

void SpaceAdventureScore::DisplayAmount() {
    show(scoreText, std::to_string(amount));
}

void SpaceAdventureHighscore::on_created() {
    // The static DisplayAmount can't reach a field of this object, hence the copy, made before the
    // first display.
    displayWithTextStatic = displayWithText;
    highscoreText = need<Label>();
    DisplayAmount();
}

int SpaceAdventureHighscore::GetAmount() {
    return Preferences::integer(best_key);
}

void SpaceAdventureHighscore::SetAmount(int amountToSet) {
    Preferences::set(best_key, amountToSet);
    DisplayAmount();
}

void SpaceAdventureHighscore::DisplayAmount() {
    show(highscoreText, (displayWithTextStatic ? "最佳: " : "") + std::to_string(GetAmount()));
}

}  // namespace vt::space_lanes
