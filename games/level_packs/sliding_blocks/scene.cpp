// What stands where in the sliding-block puzzle.
#include "games/level_packs/framework/currencies.h"
#include "games/level_packs/framework/sounds.h"
#include "games/level_packs/sliding_blocks/build.h"
#include "games/level_packs/sliding_blocks/game_manager.h"
#include "hub/game.h"

namespace vt::sliding_blocks {

using namespace level_packs;
using ui::Corner;

namespace {

// What lies over what.
enum Order { screens_order, bar_order = 10, popups_order = 50, counters_order = 60 };

// The first name of an effect is the id by which the game asks for it: "click", for instance, is
// the one that heard gives to every button it wraps. Renaming an id here means renaming it there.
void add_sounds(Object& managers) {
    managers.add<ShuntboxSoundManager>([&](ShuntboxSoundManager& sounds) {
        sounds.soundInfos = {effect("block-moved", "ShuntboxKnock"),
                             effect("level-completed", "ShuntboxFree"),
                             effect("coins_rewarded", "CoinShower", 0.6f),
                             effect("coin", "ShuntboxCoin", 0.35f),
                             effect("click", "ButtonClick"),
                             random_music()};
    });
}

void build_top_bar(Object& root) {
    // Order 10 puts the bar over the screens and below the popups, so an open popup covers the
    // back button.
    Object& bar = ui::canvas("TopBar", bar_order, &root);
    ShuntboxTopBar& top = bar.add<ShuntboxTopBar>();
    Object& back =
        heard(
            ui::icon_button(bar, "Back", "back", ui::Style::plain).at(Corner::top_left, {28, -20}).click([] {
                ShuntboxScreenManager::Instance()->Back();
            }))
            .object();
    // Sits on the button's own object, so that the top bar can fade the button as a whole.
    top.backButton = back.add<Group>();
    top.headerText =
        ui::text(bar, "Header", "", 84, Color::white).size(700, 130).at(Corner::top, {0, -20}).part();
    top.headerText->style.weight = Weight::bold;
    top.headerText->style.outline = 7;
}

/// A balance in the upper right corner.
ShuntboxCurrencyManager::CurrencyInfo add_counter(Object& canvas, const char* id, const char* icon,
                                                  Color tint, int place, int amount) {
    // Places count from the right edge inwards: place 0 lies at -28, place 1 at -28 - 290 = -318.
    Object& counter = ui::counter(canvas, id, icon, tint)
                          .at(Corner::top_right, {-28 - 290.0f * static_cast<float>(place), -32});
    // Looks the label up by its name among the children that ui::counter has made.
    return {id, amount, {.currencyText = counter.at("Value").need<Label>()}};
}

/// The counters lie above the popups: coins fly to them.
ShuntboxCoinAnimationController& build_counters(Object& root, ShuntboxCurrencyManager& currencies) {
    Object& canvas = ui::canvas("Counters", counters_order, &root);
    currencies.currencyInfos = {add_counter(canvas, coins_id, "gold_coin", Color::white, 0, 100),
                                add_counter(canvas, stars_id, "gold_star", Color::white, 1, 0)};
    // Entry 0 is the coins, by the order of the list above. Their number must not jump to the new
    // balance while coins are still flying to it; the popup after a level refreshes it on closing.
    currencies.currencyInfos[0].settings.autoUpdateCurrencyText = false;
    Object& flight = ui::box(canvas, "CoinFlight").fill();
    return flight.add<ShuntboxCoinAnimationController>([&](ShuntboxCoinAnimationController& coins) {
        // The path works because add_counter names the counter by its currency id. The counters
        // therefore have to be built before this lookup.
        coins.animateToMarker = canvas.at(std::string(coins_id) + "/Icon").need<Rect>();
        coins.coinAnimationContainer = flight.need<Rect>();
    });
}

// Builds the whole game from the managers outwards. The order follows what each step needs: the
// counters take the currency manager, the popups take the coin animation made with the counters,
// and the screens come last.
void build_scene() {
    // All below one root: they end together, and the last save can still read them all.
    Object& root = Object::make("Game");
    root.add<ShuntboxGameEventManager>();
    root.add<ShuntboxSaveManager>();
    add_sounds(root);
    // What is bought is saved before its price.
    ShuntboxGameManager& game = root.add<ShuntboxGameManager>();
    ShuntboxCurrencyManager& currencies = root.add<ShuntboxCurrencyManager>();
    game.bundleInfos = make_bundles();
    // Needs at least two bundles from make_bundles and goes by their order: the first gets the
    // good style for its emblems, the second the accent style. A further bundle would need a
    // template here too.
    game.bundleInfos[0].packListItemTemplate = [](Object& parent) -> Object& {
        return make_pack_item(parent, ui::Style::good);
    };
    game.bundleInfos[1].packListItemTemplate = [](Object& parent) -> Object& {
        return make_pack_item(parent, ui::Style::accent);
    };

    build_top_bar(root);
    ShuntboxCoinAnimationController& coins = build_counters(root, currencies);
    ShuntboxPopupManager& popups = root.add<ShuntboxPopupManager>();
    // Created after the counters but still drawn below them, since the canvas order decides and
    // not the order of creation.
    build_popups(ui::canvas("Popups", popups_order, &root), popups, coins);
    Object& canvas = ui::canvas("Screens", screens_order, &root);
    ShuntboxScreenManager& screens = root.add<ShuntboxScreenManager>();
    // Braces evaluate from left to right, so the screens are built in the order in which they are
    // listed.
    screens.screens = {build_home(canvas), build_bundles(canvas), build_levels(canvas), build_game(canvas)};
}

// Nothing here uses this object by name; constructing it is what hands over build_scene, which
// isn't run at this point. The name is the key that build_home also passes to hub::title and
// how_to_play, so they have to agree.
const GameScene scene{"Shuntbox", "Blocks are slid aside until one can leave the tray", build_scene};

}  // namespace
}  // namespace vt::sliding_blocks
