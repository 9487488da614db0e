// The list of levels, and the shop where the balls get another look.
#include "engine/draw/camera.h"
#include "engine/ui/build.h"
#include "games/arcade/twin_ball/character_manager.h"
#include "games/arcade/twin_ball/level_manager.h"
#include "games/arcade/twin_ball/scenes.h"
#include "hub/game.h"

namespace vt::twin_ball {
namespace {

using ui::Corner;

/// A card with a title and the way back.
Object& build_screen(const char* title, vec2 size) {
    // The shop's list takes its pictures from PR_CharacterManager::Instance(), so the manager has
    // to exist in the scene before that list starts.
    Object::make("CharacterManager").add<PR_CharacterManager>();
    add_camera();
    hub::add_music(Object::make("Music"), hub::random_music());
    Object& card = ui::card(ui::canvas("Screen"), "Card").size(size).at(Corner::centre, {0, -40});
    ui::banner(card, "Title", title);
    ui::icon_button(card, "Back", "back", ui::Style::quiet)
        .at(Corner::top_left, {28, -28})
        .click(PR_LevelManager::BackToPreviousScene);
    return card;
}

void build_levels() {
    Object& card = build_screen("难度关卡", {1400, 1060});
    Label& reached = ui::number(card, "LevelText", "", 64).at(Corner::top, {0, -92}).size(400, 90);
    Object& list = ui::scroll(card, "Levels").fill({40, 40, 40, 190});
    // The list manager is put on the grid itself, because it adds the level buttons to its own
    // object and the grid is what arranges them.
    Object& fields =
        ui::grid(ui::content(list), "Fields", {176, 196}, vec2(24)).with([](Grid& grid) { grid.hug = true; });
    fields.add<PR_LevelManager>([&](PR_LevelManager& manager) {
        // Without this the type would stay Character and the shop's buttons would be built. The
        // label and scroll view are needed too, as filling the list writes to both.
        manager.levelType = PR_LevelType::GamePlay;
        manager.levelText = reached;
        manager.scroll = list.need<ScrollView>();
    });
}

void build_shop() {
    Object& card = build_screen("换球", {1400, 1060});
    Object& coins = ui::counter(card, "Coins", "gold_coin").at(Corner::top_right, {-32, -40});
    // Renamed first, since the lookup at the end goes by the new name.
    coins.at("Value").set_name("CoinText");
    Object& goods = ui::grid(card, "Characters", {236, 196}, vec2(24), 5).fill({40, 40, 40, 190});
    // The level type keeps its default, Character, so the coin label is the only reference this
    // screen has to hand over.
    goods.add<PR_LevelManager>().CoinText = coins.at("CoinText").need<Label>();
}

// Namespace-scope constants, built as the program starts; each ties a scene name to the function
// that fills it.
const GameScene levels{level_scene, "The levels of the twin balls", build_levels};
const GameScene shop{shop_scene, "What the twin balls look like", build_shop};

}  // namespace
}  // namespace vt::twin_ball
