// What stands where in the game of the cart and the bouncing stones.
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/world_text.h"
#include "games/panel_hosted/stone_cart/manager.h"
#include "hub/common_tool.h"
#include "hub/game.h"

namespace vt::stone_cart {
namespace {

// Handed out as the order in the layer, counting from 0, so the sequence here decides what covers
// what: barrel_order is 3 and gun_order 5, which puts the barrels behind the gun. A new entry
// belongs where it should be covered, not at the end.
enum Order {
    scenery_order,
    floor_order,
    bullet_order,
    barrel_order,
    wheel_order,
    gun_order,
    stone_order,
    badge_order,
    number_order
};

constexpr int scenery_things = 6;

/// A bar with round ends and a light rim.
void add_bar(Object& parent, vec2 from, vec2 to, float thickness, Order order) {
    // Two lines over the same points: white at full thickness, then ink 0.07 narrower, which
    // leaves a rim of 0.035 on each side. A bar of 0.44 gets an inner line of 0.37, so the
    // thickness has to stay above 0.07.
    for (const auto& [width, color] :
         {std::pair(thickness, Color::white), std::pair(thickness - 0.07f, look::ink)})
        Object::make("Bar", parent).add<Line>([&, width = width, color = color](Line& line) {
            line.points = {vec3(from, 0), vec3(to, 0)};
            line.width = width;
            line.tint = color;
            line.order_in_layer = order;
        });
}

/// A sweet with its hit points, white on a dark badge.
Object& make_stone() {
    // Pool takes this function as its maker and gives it no stone to show, so the picture stays
    // null and the number without text until a stone is assigned to the object.
    Object& stone = Object::make("Stone");
    stone.set_tag("Stone");
    add_sprite(stone, "Picture", {0, 0}, nullptr, 1, stone_order);
    Object& badge = Object::make("Badge", stone);
    // The points lie 0.42 apart and each round end adds half of the thickness, so the badge is
    // 0.42 + 0.44 = 0.86 wide and 0.44 high.
    add_bar(badge, {-0.21f, 0}, {0.21f, 0}, 0.44f, badge_order);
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
    add_sprite(bullet, nullptr, 0.2f, bullet_order);
    return bullet;
}

Object& make_cart() {
    Object& cart = Object::make("Player");
    // The cart starts hidden, so whoever begins a run has to activate it.
    cart.set_active(false);
    Object& gun = add_sprite(cart, "Gun", {0, 0.1f}, nullptr, 1.5f, gun_order).object();
    // The barrels are built from the same muzzles that say where bullets leave, so changing that
    // array moves both. The outer ones sit a little lower: 0.24 - 0.12 * 0.2 = 0.216 against 0.24
    // for the middle one.
    for (const float muzzle : muzzles)
        add_sprite(gun, "Barrel", {muzzle, 0.24f - 0.12f * std::abs(muzzle)}, nullptr, 0.19f, barrel_order);
    add_sprite(cart, "WheelLeft", {-0.42f, -0.28f}, nullptr, 0.5f, wheel_order);
    add_sprite(cart, "WheelRight", {0.42f, -0.28f}, nullptr, 0.5f, wheel_order);
    return cart;
}

Object& make_floor() {
    Object& floor = Object::make("Floor");
    add_bar(floor, {-20, 0}, {20, 0}, 0.2f, floor_order);
    return floor;
}

Object& make_walls() {
    Object& walls = Object::make("Walls");
    // Each wall is one unit high and starts at the origin of its own object, so it can be moved
    // and stretched as a whole without touching the points of its lines.
    for (const char* side : {"Left", "Right"})
        add_bar(Object::make(side, walls), {0, 0}, {0, 1}, wall_width, floor_order);
    return walls;
}

Object& make_scenery() {
    Object& scenery = Object::make("Scenery");
    for (int i = 0; i < scenery_things; ++i) {
        const char* name = i % 2 == 0 ? "deciduous-tree" : "house-with-garden";
        Sprite& thing = add_sprite(scenery, "Thing", {0, 0}, picture(name), 0.85f, scenery_order);
        // With the pivot at the middle of the lower edge, the position of a thing is the spot
        // where it stands, whatever its height.
        thing.pivot = {0.5f, 0};
    }
    return scenery;
}

void make_upgrade(Object& card, const char* name, const char* words, Ref<Label>& level, Ref<Label>& price,
                  std::function<void()> buy) {
    Object& box = ui::column(card, name, 12).size(440, 330);
    ui::text(box, "Name", words, 54)->style.weight = Weight::bold;
    // Level and price are results: the labels go back to the caller through the two references and
    // start empty, because the shop component writes their texts.
    level = ui::text(box, "Level", "", 44, look::faint_ink).size(430, 60).part();
    Object& button = ui::button(box, "Buy", "", ui::Style::accent).size(400, 170).click(std::move(buy));
    price = button.at("Text").need<Label>();
    price->style.size = 44;
}

/// Before the first press: the best score and the shop.
Object& make_home(UGUI_GameBase& bar) {
    Object& canvas = ui::canvas("HomeScreen");
    Object& card = ui::card(canvas, "Card").size(1060, 520).at(ui::Corner::centre, {0, 190});
    // The score is read once, while the scene is being built; this label does not follow a later
    // change by itself.
    ui::text(card, "BestScore", "最高分  " + Common_Tool::ToKMB(Ball_Data::GetBestScore()), 56)
        .at(ui::Corner::top_left, {50, -34})
        .size(480, 80);
    Object& coins = ui::row(card, "Coins", 16).size(480, 80).at(ui::Corner::top_right, {-50, -34});
    ui::icon(coins, "Icon", "gold_coin").size(72, 72);
    card.add<Ball_UpgradeManager>([&](Ball_UpgradeManager& shop) {
        shop.gameBase = bar;
        shop._coinsCountText = ui::text(coins, "Count", "", 56).size(170, 80).part();
        Object& upgrades = ui::row(card, "Upgrades", 60).size(1000, 340).at(ui::Corner::bottom, {0, 24});
        // The click handlers hold a reference to the shop, so the component must live as long as
        // the buttons. Both hang on the same card.
        make_upgrade(upgrades, "Speed", "开火速度", shop._speedTab, shop._speedT,
                     [&shop] { shop.UpgradeSpeedAbility(); });
        make_upgrade(upgrades, "Power", "威力", shop._powerTab, shop._powerT,
                     [&shop] { shop.UpgradePowerAbility(); });
    });
    canvas.set_active(false);
    return canvas;
}

void build_scene() {
    Object& camera = add_camera().object();
    Object& parent = Object::make("Things");
    Object::make("GameManager").add<Ball_GameManager>([&](Ball_GameManager& game) {
        game.camera = camera;
        game.Player = make_cart();
        game.Floor = make_floor();
        game.Walls = make_walls();
        game.Scenery = make_scenery();
        game.stones = Pool(make_stone, &parent, 8);
        game.bullets = Pool(make_bullet, &parent, 60);
        // The bar has to exist before the home screen, since make_home takes it by reference and
        // passes it on to the shop.
        game.gameBase = add_game_bar();
        game.HomeScreen = make_home(*game.gameBase);
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
    });
}

// build_scene is handed over as a function and is not run here.
const GameScene scene{"Pebblorn", "A cannon on a cart shoots bouncing stones to pieces", build_scene};

}  // namespace
}  // namespace vt::stone_cart
