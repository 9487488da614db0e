// What stands where in basketball.
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "games/action/basketball/ball.h"
#include "games/action/basketball/ball_shop.h"
#include "games/action/basketball/fans.h"
#include "games/action/basketball/game_manager.h"
#include "games/action/basketball/hoop.h"
#include "games/action/basketball/menus.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::basketball {
namespace {

using ui::Corner;
using ui::Style;

// BKBMenuManager::HomeScene() loads the scene by this name too, written out there, so the two must
// agree.
constexpr const char* scene_name = "BKBGame";

// In units: 3.2 above and below the middle are in view.
constexpr float view = 3.2f;
constexpr vec2 thrower_place{0, -2.2f};
// Also the centre that a Round returns to. That is compared with places in the world, while the
// hoop is placed within its parent, so the groups have to stand at the origin.
constexpr vec2 hoop_place{0, 0.1f};
constexpr float slide_end = 3.2f;  // on both sides, behind a banner

Object& make_at(std::string name, Object& parent, vec2 place) {
    Object& object = Object::make(std::move(name), parent);
    object.transform().set_local_position(vec3(place, 0));
    return object;
}

Object& add_hoop(Object& parent) {
    Object& hoop = make_at("Hoop", parent, hoop_place);
    hoop.add<Hoop>();
    return hoop;
}

Round round_of(std::array<vec2, 3> destinations, int limit) {
    return {.centerDes = hoop_place, .Destination = destinations, .limitDes = limit};
}

// A direction of -1 ends at x = -3.2 and begins anew at 3.2, so the hoop slides to the left; 1
// turns it round. The first pass starts in the middle, where add_hoop() puts it.
void add_sliding(Object& list, const char* name, float direction) {
    Object& kind = Object::make(name, list);
    add_hoop(kind).add<BKBBasketSliding>([direction](BKBBasketSliding& sliding) {
        sliding.des1 = hoop_place + vec2(direction * slide_end, 0);
        sliding.des2 = hoop_place - vec2(direction * slide_end, 0);
    });
    // They hang on kind and not on the hoop, so they stand still and hide its jump from one end to
    // the other: banner_order lies before all the hoop's layers.
    for (const float side : {-1.0f, 1.0f})
        add_sprite(kind, "Banner", hoop_place + vec2(side * slide_end, 0), picture("banner"), 3, banner_order)
            .pivot = {0.5f, 130 / 450.0f};
}

BKBBasketManager& build_baskets(BKBTimeDisplay& clock) {
    Object& baskets = Object::make("Baskets");
    Object& endless = Object::make("endless", baskets);
    // The third destination is left out until BKBBasket raises the limit to 3.
    add_hoop(endless).add<BKBBasket>().round =
        round_of({vec2(-1.1f, 0.1f), vec2(1.1f, 0), vec2(0, -0.3f)}, 2);

    Object& sliding = Object::make("sliding", baskets);
    add_sliding(sliding, "Left", -1);
    add_sliding(sliding, "Right", 1);
    // Counted from the hoop: on_started() makes them x = 0, 1.2 and -1.2 at a height of 0.1. The
    // hoop goes right, then across to the left, and back the same way.
    add_hoop(sliding).add<BKBNormalBasket>().way.waypoints = {{0, 0}, {1.2f, 0}, {-1.2f, 0}};
    // It picks among the direct children, here Left, Right and Hoop, so anything else put under
    // sliding could be picked as well.
    sliding.add<BKBBaskList>();

    Object& timed = Object::make("timechallenge", baskets);
    Object& timed_hoop = add_hoop(timed);
    BKBBasketTimeChallenge& challenge = timed_hoop.add<BKBBasketTimeChallenge>();
    challenge.round = round_of({vec2(1.2f, 0.1f), vec2(-1.2f, 0), vec2(0, -0.3f)}, 3);
    // A child of the hoop, so that the clock goes along when the hoop moves.
    clock.displayPos = make_at("displayPos", timed_hoop, {0, 1.56f});

    // Both are set in the callback and not afterwards, because on_created() calls show(), which
    // needs them.
    return baskets.add<BKBBasketManager>([&](BKBBasketManager& manager) {
        // In the order of BKBPlayMode, since show() compares the index with the mode.
        manager.groups = {endless, sliding, timed};
        manager.challenge = challenge;
    });
}

void build_court() {
    Object& court = Object::make("Court");
    add_sprite(court, "Spot", thrower_place - vec2(0, 0.54f), picture("spot"), 1.5f, spot_order);
    // At a height of -1.1, between the thrower at -2.2 and the hoop at 0.1, so a ball crosses it
    // on the way up as well. The 30 makes it reach far past both sides, for throws that go wide.
    Object& fail = make_at("Fail", court, thrower_place + vec2(0, 1.1f));
    fail.set_tag(tags::fail);
    add_trigger(fail, {30, 0.6f});
    Object::make("Fans", court).add<Fans>();
    make_at("Thrower", court, thrower_place).add<BKBTheBall>();
}

/// The game's name, what to do, and the button that begins: over the ball, which can't be thrown yet.
void build_start(Object& menu, BKBStartMenu& start) {
    Object& card = ui::card(menu, "PlayBut").size(960, 352).at(Corner::bottom, {0, 16}).keep(start.PlayBut);
    ui::banner(card, "Title", hub::title(scene_name)).size(600, 124);
    show_how_to_play(ui::row(card, "HowToPlay", 16).size(900, 84).at(Corner::bottom, {0, 178}), scene_name);
    // start is held by reference. It sits on the menu that holds this button, so it lasts as long
    // as the button does.
    ui::button(card, "Play", "开始", Style::good).at(Corner::bottom, {0, 22}).click([&start] {
        start.Play();
    });
}

void build_score(Object& menu, BKBStartMenu& start) {
    // This and the panel below take turns: HideMenu() shows the points in play, ShowMenu() the
    // panel. Until then both are hidden.
    ui::number(menu, "score1", "0", 130, Color::white)
        .size(500, 140)
        .at(Corner::top, {0, -112})
        .hidden()
        .keep(start.score1)
        ->style.outline = 10;
    Object& card = ui::card(menu, "ScorePanel").size(380, 400).at(Corner::centre, {-680, 100}).hidden();
    start.ScorePanel = card;
    ui::text(card, "Caption", "得分", 44, look::faint_ink).size(340, 60).at(Corner::top, {0, -26});
    ui::number(card, "score2", "", 150).size(340, 160).at(Corner::top, {0, -80}).keep(start.score2);
    ui::icon(card, "Trophy", "trophy", look::warm_low).size(64, 64).at(Corner::bottom, {-90, 52});
    ui::number(card, "best", "", 72).size(170, 90).at(Corner::bottom, {40, 38}).keep(start.best);
}

/// A window over a veil. It covers the start card.
Object& add_window(Object& canvas, const char* name, const char* title) {
    Object& window = ui::box(canvas, name).fill().hidden();
    ui::veil(window);
    Object& card = ui::card(window, "Card").size(960, 764).at(Corner::bottom, {0, 16});
    ui::banner(card, "Title", title);
    ui::icon_button(card, "Close", "cross", Style::quiet).at(Corner::top_right, {40, 18}).click([&window] {
        window.set_active(false);
    });
    return window;
}

void add_item(Object& grid, int id, Object& shop) {
    Object& cell = ui::well(grid, "Ball" + std::to_string(id));
    BKBItem& item = cell.add<BKBItem>();
    cell.add<Button>().on_click_do([&item] { item.Click(); });
    // BKBItem::on_started() reads ID, price and itemImage, so all three have to be set before the
    // item starts.
    item.ID = id;
    item.Shop = shop;
    Object& column = ui::column(cell, "Column", 4).fill();
    ui::image(column, "itemImage").size(122, 122).keep(item.itemImage);
    Object& price = ui::row(column, "Price", 10).size(220, 50).keep(item.price);
    ui::icon(price, "Star", "gold_star").size(48, 48);
    const std::string stars = std::to_string(ball_shop.price(id));
    // Thirty units a digit: a price of 100 gets a width of 90.
    ui::number(price, "Value", stars, 48).size(30.0f * static_cast<float>(stars.size()), 50);
}

void build_shop(Object& canvas, BKBMenuManager& manager) {
    Object& shop = add_window(canvas, "Shop", "商店");
    manager.Shop = shop;
    Object& grid = ui::grid(shop.at("Card"), "Balls", {276, 202}, {20, 18}, 3).fill({30, 24, 30, 98});
    for (int id = 0; id < ball_shop.count(); ++id) add_item(grid, id, shop);
}

void build_modes(Object& canvas, BKBMenuManager& manager, BKBBasketManager& baskets) {
    Object& window = add_window(canvas, "PlayMode", "模式");
    manager.PlayMode = window;
    Object& column = ui::column(window.at("Card"), "Modes", 20).fill({40, 30, 40, 100});
    // The buttons differ in choose, the manager's function that they call. The click handler
    // copies it, for the parameter is gone when the handler runs, while baskets and window live on
    // in the scene.
    const auto add = [&](const char* name, const char* image, const char* words, Style style,
                         void (BKBBasketManager::*choose)()) {
        Object& button = ui::button(column, name, words, style)
                             .size(860, 198)
                             .click([&baskets, &window, choose] {
                                 (baskets.*choose)();
                                 window.set_active(false);
                             })
                             .object();
        button.need<RoundBox>().radius = look::radius;
        button.at("Text").need<Rect>().fill({360, 0, 30, 0});
        ui::image(button, "Picture", picture(image)).size(250, 169).at(Corner::left, {50, 0});
    };
    add("Endless", "mode_0", "标准模式", Style::good, &BKBBasketManager::Endless);
    add("Sliding", "mode_1", "滑动模式", Style::accent, &BKBBasketManager::Sliding);
    add("TimeChallenge", "mode_2", "挑战模式", Style::warm, &BKBBasketManager::TimeChallenge);
}

void build_clock(Object& canvas, BKBTimeDisplay& clock) {
    // clock.Display has to be filled first, as the next line builds the text inside it. The plate
    // takes no presses, so that a drag which starts on it isn't held up.
    ui::plate(canvas, "Display").size(270, 100).keep(clock.Display)->takes_presses = false;
    ui::number(*clock.Display, "Time", "", 76, look::gold).fill().keep(clock.text);
}

void build_bar(Object& canvas, BKBMenuManager& manager) {
    Object& bar = ui::box(canvas, "GUI").fill();
    BKBUI& shown = bar.add<BKBUI>();
    Object& stars = ui::counter(bar, "Stars", "gold_star").at(Corner::top_left, {188, -36});
    manager.star_menu = stars.at("Icon");
    shown.stars = stars.at("Value").need<Label>();
    Object& mode = ui::plate(bar, "Mode").size(440, 84).at(Corner::top, {0, -24});
    ui::text(mode, "gameMode", "", 46, Color::white).fill({16, 0, 16, 0}).keep(shown.gameMode)->wraps = false;

    // Offsets count inwards from the corner, so x is positive on the left and negative on the
    // right. The right-hand buttons stand 156 apart: -28, -184, -340, -496.
    const auto add = [&](const char* name, const char* icon, Corner corner, float x,
                         std::function<void()> act) {
        ui::icon_button(bar, name, icon, Style::plain).at(corner, {x, -24}).click(std::move(act));
    };
    add("Home", "home", Corner::top_left, 28, [&manager] { manager.HomeScene(); });
    add("ShopButton", "shop", Corner::top_right, -28, [&manager] { manager.OpenShop(); });
    add("ModeButton", "list", Corner::top_right, -184, [&manager] { manager.OpenPlayMode(); });
    add("Restart", "retry", Corner::top_right, -340, [&manager] { manager.RestartGame(); });
    add("Music", "music", Corner::top_right, -496, [&manager] { manager.Button_MusicOnClick(); });
}

// The order matters: the baskets need the clock, the mode buttons need the baskets, and bar, start
// menu and windows need the manager. The windows are built after the start menu, which they have
// to cover.
void build_scene() {
    add_camera(nullptr, view);
    Object& canvas = ui::canvas("Canvas");
    BKBTimeDisplay& clock = canvas.add<BKBTimeDisplay>();
    BKBBasketManager& baskets = build_baskets(clock);
    build_clock(canvas, clock);

    BKBMenuManager& manager = canvas.add<BKBMenuManager>();
    manager.audioSource = hub::add_music(canvas);
    build_bar(canvas, manager);
    Object& menu = ui::box(canvas, "Startmenu").fill();
    BKBStartMenu& start = menu.add<BKBStartMenu>();
    manager.start_menu = start;
    build_start(menu, start);
    build_score(menu, start);
    build_shop(canvas, manager);
    build_modes(canvas, manager, baskets);

    // groups[0] is the endless group, the one with a BKBBasket. The manager needs that basket
    // whatever the mode, since reset() calls it after every game.
    Object::make("GameManager").add<BKBGameManager>().basket =
        *baskets.groups[0]->get_in_children<BKBBasket>(true);
    build_court();
}

// A static object, so the name and the builder are handed over as the program starts.
const GameScene scene{scene_name, "A ball is flicked into a basket, and a miss ends the game", build_scene};

}  // namespace
}  // namespace vt::basketball
