// What stands where in the game of the cart and the bouncing stones.
#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/world_text.h"
#include "games/common/gesture.h"
#include "games/panel_hosted/pebblorn/pebblorn_manager.h"
#include "hub/common_tool.h"
#include "hub/game.h"

namespace vt::pebblorn {
namespace {

// Builds the whole scene: build_scene creates the objects, hands the manager references to them
// and gives it makers for the stones and bullets it pools. The small makers fix only structure,
// sizes and drawing order; many pictures stay null and many parts start inactive, to be filled in
// or switched on while the game runs. The order of these values matters, since each sprite, line
// or text uses one as its order in the layer: a stone lies under its marks, those under its badge,
// and the number comes last of the four.
enum Order {
    scenery_order,
    floor_order,
    bullet_order,
    barrel_order,
    wheel_order,
    gun_order,
    gift_order,
    wings_order,
    stone_order,
    mark_order,
    badge_order,
    number_order,
    bubble_order
};

constexpr int scenery_things = 6;

/// A bar with round ends and a light rim.
void add_bar(Object& parent, float length, float height, Order order) {
    // The ink line is 0.07 thinner than the white one, so a rim of 0.035 stays on each side: a
    // height of 0.44 gives ink of 0.37. Both share one order, and white is made first. The init
    // captures are there because lambdas couldn't capture structured bindings directly before
    // C++20.
    for (const auto& [width, color] : {std::pair(height, Color::white), std::pair(height - 0.07f, look::ink)})
        Object::make("Ground", parent).add<Line>([&, width = width, color = color](Line& line) {
            line.points = {{-length / 2, 0, 0}, {length / 2, 0, 0}};
            line.width = width;
            line.tint = color;
            line.order_in_layer = order;
        });
}

/// A sweet with its hit points, white on a dark badge.
Object& make_stone() {
    Object& stone = Object::make("Stone");
    stone.set_tag("Stone");
    add_sprite(stone, "Picture", {0, 0}, nullptr, 1, stone_order);
    // The marks have a parent of their own, apart from the badge, so they can be scaled to a
    // stone's radius without changing the size of its number.
    Object& marks = Object::make("Marks", stone);  // for a radius of 1
    add_sprite(marks, "Wings", {0, 0.25f}, picture("wings"), 3.6f, wings_order).object().set_active(false);
    add_sprite(marks, "Weight", {0, 0}, picture("weight"), 2.2f, mark_order).object().set_active(false);
    add_sprite(marks, "Crown", {0, 1.05f}, picture("crown"), 1.1f, mark_order).object().set_active(false);
    Object& badge = Object::make("Badge", stone);
    add_bar(badge, 0.42f, 0.44f, badge_order);
    Object::make("Number", badge).add<WorldText>([](WorldText& text) {
        text.style.size = 0.31f;
        text.style.weight = Weight::bold;
        text.style.color = Color::white;
        text.order_in_layer = number_order;
    });
    return stone;
}

Object& make_bullet() {
    Object& bullet = Object::make("Bullet");
    bullet.set_tag("Bullet");
    bullet.add<Sprite>([](Sprite& sprite) {
        sprite.size = {0.2f, 0};
        sprite.order_in_layer = bullet_order;
    });
    return bullet;
}

Object& make_cart() {
    Object& cart = Object::make("Player");
    cart.set_active(false);
    Object& gun = add_sprite(cart, "Gun", {0, 0.1f}, nullptr, 1.5f, gun_order).object();
    // All barrels a gun can ever have are made at once, as children of the gun, so that a change
    // of power needs no new objects.
    for (int i = 0; i < most_barrels; ++i) add_sprite(gun, "Barrel", {0, 0}, nullptr, 0.19f, barrel_order);
    add_sprite(cart, "Bubble", {0, 0.1f}, picture("bubble"), 2.1f, bubble_order).object().set_active(false);
    add_sprite(cart, "WheelLeft", {-0.42f, -0.28f}, nullptr, 0.5f, wheel_order);
    add_sprite(cart, "WheelRight", {0.42f, -0.28f}, nullptr, 0.5f, wheel_order);
    return cart;
}

Object& make_scenery() {
    Object& scenery = Object::make("Scenery");
    for (int i = 0; i < scenery_things; ++i) {
        Sprite& thing = add_sprite(scenery, "Thing", {0, 0}, nullptr, 0.85f, scenery_order);
        // The pivot is the middle of the lower edge, so a thing placed at floor height stands on
        // it however tall its picture is.
        thing.pivot = {0.5f, 0};
    }
    return scenery;
}

// Level and price are output parameters: the shop keeps these labels, which start empty, to write
// the current values into them later.
void make_upgrade(Object& card, const char* name, const char* words, const char* part, Ref<Label>& level,
                  Ref<Label>& price, std::function<void()> buy) {
    Object& box = ui::column(card, name, 12).size(440, 330);
    ui::text(box, "Name", words, 54)->style.weight = Weight::bold;
    level = ui::text(box, "Level", "", 44, look::faint_ink).size(400, 60).part();
    level->style.align = TextStyle::Align::left;
    // What it brings, in the cart's own parts.
    ui::image(box, "Part", picture(part)).size(44, 66).floating().at(ui::Corner::top_right, {-150, -80});
    ui::text(box, "Brings", "", 40).size(140, 60).floating().at(ui::Corner::top_right, {0, -82});
    Object& button = ui::button(box, "Buy", "", ui::Style::accent).size(400, 170).click(std::move(buy));
    price = button.at("Text").need<Label>();
    price->style.size = 44;
}

/// Before the first press: the best score, the shop, and how to begin.
Object& make_home(UGUI_GameBase& bar, Ball_GameManager& game) {
    Object& canvas = ui::canvas("HomeScreen");
    Object& card = ui::card(canvas, "Card").size(1060, 520).at(ui::Corner::centre, {0, 190});
    // The score is read once, while the scene is built; no reference to this label is kept.
    ui::text(card, "BestScore", "最高分  " + Common_Tool::ToKMB(Ball_Data::GetBestScore()), 56)
        .at(ui::Corner::top_left, {50, -34})
        .size(480, 80);
    Object& coins = ui::row(card, "Coins", 16).size(420, 80).at(ui::Corner::top_right, {-50, -34});
    ui::icon(coins, "Icon", "gold_coin").size(72, 72);
    card.add<Ball_UpgradeManager>([&](Ball_UpgradeManager& shop) {
        shop.gameBase = bar;
        shop._GameManager = game;
        shop._coinsCountText = ui::text(coins, "Count", "", 56).size(260, 80).part();
        // Two boxes of 440 and the gap of 60 take 940 of the 1000 in width, and their height of
        // 330 fits into 340.
        Object& upgrades = ui::row(card, "Upgrades", 60).size(1000, 340).at(ui::Corner::bottom, {0, 24});
        // The click handlers hold a reference to the shop component itself. It sits on the card
        // that also contains the buttons, so they belong to the same object tree.
        make_upgrade(upgrades, "Speed", "开火速度", "bullet_0", shop._speedTab, shop._speedT,
                     [&shop] { shop.UpgradeSpeedAbility(); });
        make_upgrade(upgrades, "Power", "威力", "barrel_0", shop._powerTab, shop._powerT,
                     [&shop] { shop.UpgradePowerAbility(); });
    });
    // Under the floor, so that the cart stays in sight.
    Object& gesture = show_gesture(canvas, Gesture::drag, "按住屏幕开火，左右移动躲糖果");
    gesture.need<Rect>().set_anchor({0.5f, 0});
    gesture.need<Rect>().set_position({0, 100});
    gesture.transform().set_local_scale(0.85f);
    // Stays hidden until the start panel has been passed.
    canvas.set_active(false);
    return canvas;
}

void build_scene() {
    Object& camera = add_camera().object();
    Object& parent = Object::make("Things");
    Object::make("GameManager").add<Ball_GameManager>([&](Ball_GameManager& game) {
        game.camera = camera;
        game.Player = make_cart();
        game.Floor = Object::make("Floor");
        add_bar(*game.Floor, 40, 0.2f, floor_order);
        game.Scenery = make_scenery();
        game.Parachute = add_sprite(Object::make("Gift"), nullptr, 1.2f, gift_order).object();
        game.Parachute->set_active(false);
        game.stones = Pool(make_stone, &parent, 8);
        game.bullets = Pool(make_bullet, &parent, 60);
        game.gameBase = add_game_bar();
        game.goal = add_goal_bar(ui::canvas("Goal"));
        // Has to come after add_game_bar, because gameBase is dereferenced here to give the shop
        // its bar.
        game.HomeScreen = make_home(*game.gameBase, game);
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
        game.settlement->wait = 1;  // the crash is to be seen
    });
}

const GameScene scene{"Pebblorn", "A cannon on a cart shoots bouncing stones to pieces", build_scene};

}  // namespace
}  // namespace vt::pebblorn
