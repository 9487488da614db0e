// What stands where around the farm's board.
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "games/snake_merge/farm/screens.h"
#include "games/snake_merge/farm/touch_game.h"
#include "hub/game.h"

namespace vt::farm {
namespace {

constexpr float view_size = 2.4f;
// 6 * 0.64 = 3.84. The 6 has to agree with the columns and rows of layout.
constexpr float board_side = 6 * gridwidth;
constexpr float frame_width = 0.09f;
constexpr int back_order = -20;  // behind all that moves

/// A part of the land in any size: a "plate", an "opening", or the board's "frame".
Object& add_slot(Object& parent, const char* name, const char* kind, vec2 place, vec2 size) {
    Sprite& slot = add_sprite(parent, name, place, picture(kind), 0, back_order);
    slot.size = size;
    // Nine slices stretch the middle of the picture and keep its corners, which lets one picture
    // serve slots of any size. The width of 0 above is only a placeholder, as size is set
    // directly.
    slot.fill = Sprite::Fill::nine_slice;
    slot.border = vec4(40);
    slot.border_scale = 0.004f;
    return slot.object();
}

/// An opening to be tapped.
Object& add_tapped(Object& parent, const char* name, vec2 place, float side) {
    Object& slot = add_slot(parent, name, "opening", place, vec2(side));
    // The collider gets the same side as the picture, so the slot can be tapped exactly where it
    // is seen.
    slot.add<BoxCollider2>().size = vec2(side);
    return slot;
}

WorldText& add_text(Object& parent, const char* name, vec2 place, float size, const char* words = "") {
    Object& object = Object::make(name, parent);
    object.transform().set_local_position(vec3(place, 0));
    return object.add<WorldText>([&](WorldText& text) {
        text.text = words;
        text.style = {
            .size = size, .weight = Weight::bold, .outline = size * 0.1f, .outline_color = look::ink};
        // One order above the slots, so that words stand on their plate and not behind it.
        text.order_in_layer = back_order + 1;
    });
}

void build_board(Object& root, GV_TouchGame& game) {
    Sprite& cells = add_sprite(root, "cells", {0, 0}, hub::picture("farm", "cell"), 0, back_order);
    cells.size = vec2(board_side);
    // The tile is as large as a cell, so one picture repeats 6 times each way over the 3.84 units
    // and lines up with the grid.
    cells.fill = Sprite::Fill::tiled;
    cells.tile = vec2(gridwidth);
    // The frame goes around the cells: 3.84 + 2 * 0.09 = 4.02 on each side.
    add_slot(root, "frame", "frame", {0, 0}, vec2(board_side + 2 * frame_width));
    game.grid = Object::make("grideage", root);
    game.container = Object::make("jcontainer", root);
    Sprite& selected = add_sprite(root, "selected", {0, 0}, hub::picture("farm", "selected"), gridwidth, 1);
    // Hidden until there is a cell to mark. Order 1 puts it over the ground at -20.
    selected.object().set_active(false);
    game.selected = selected.object();
}

/// Left of the board: the score, the next piece, the held one and those that are kept.
void build_hand(Object& side, GV_TouchGame& game) {
    add_slot(side, "score", "plate", {0, 2.06f}, {1.1f, 0.54f});
    add_text(side, "scoreTxtTitle", {0, 2.19f}, 0.14f, "Game Score: ");
    game.lb_scoreTxt = add_text(side, "scoreTxt", {0, 1.97f}, 0.26f);
    game.preview = add_slot(side, "preview", "plate", {0, 1.43f}, vec2(0.5f));
    // The index is the number that touchReady takes: 0 for the held piece, which is drawn larger,
    // 1 and 2 for the storage slots.
    game.ready = {add_tapped(side, "ready0", {0, 0.63f}, 0.96f),
                  add_tapped(side, "ready1", {0, -0.4f}, 0.76f),
                  add_tapped(side, "ready2", {0, -1.26f}, 0.76f)};
}

/// Right of it: the coins, and what they buy.
void build_items(Object& side, GV_TouchGame& game) {
    Object& money = add_slot(side, "moneyC", "plate", {0, 1.38f}, {1.1f, 0.4f});
    add_sprite(money, "coin", {-0.37f, 0}, ui::icon_picture("gold_coin"), 0.26f, back_order + 1);
    game.moneyC = money;
    game.lb_coin = add_text(money, "money", {0.12f, 0}, 0.2f);
    float height = 0.66f;
    for (const Item& item : items) {
        Object& slot = add_tapped(side, item.name, {0, height}, 0.86f);
        // The picture is named after the code, so the wildcard shows "j101".
        add_sprite(slot, "Picture", {0, 0}, picture("j" + std::to_string(item.code)), 0.8f, back_order + 1);
        Sprite& plus =
            add_sprite(slot, item.plus, {0.34f, -0.34f}, hub::picture("farm", "plus"), 0.3f, back_order + 2);
        // item refers into the array itself, so the difference of addresses is its index, and
        // redplus keeps the order of items. With a copy in the loop this would not work.
        game.redplus[&item - items] = plus.object();
        // The slots stand at 0.66, -0.32 and -1.30. The step of 0.98 is more than their side of
        // 0.86, so their tap areas stay 0.12 apart.
        height -= 0.98f;
    }
}

/// The sign that comes down over the board at the end. It hangs above the score board.
Object& build_sign(Object& root) {
    constexpr float height = 2.48f;
    constexpr int order = 1003;
    // The parent stays at the origin and its parts hang at 2.48, so moving the parent brings down
    // the board and the word together.
    Object& sign = Object::make("gameover", root);
    add_sprite(sign, "Sign", {0, height}, hub::picture("farm", "sign"), 2.6f, order).pivot = {0.5f, 0.26f};
    WorldText& word = add_text(sign, "Text", {0, height}, 0.46f, "游戏结束");
    word.order_in_layer = order + 1;
    sign.set_active(false);
    return sign;
}

void build_screen(GV_TouchGame& game) {
    Object& canvas = ui::canvas("Canvas");
    GV_MainScript& script = canvas.add<GV_MainScript>();
    const auto press = [&script](const char* name) {
        // The name is copied, since the parameter is gone when the click comes; it must be a
        // literal or live as long as the button. The script is held by reference and has to
        // outlive the buttons too.
        return [&script, name] { script.buttonHandler(name); };
    };
    ui::icon_button(canvas, "btnPause", "pause", ui::Style::plain)
        .at(ui::Corner::top_right, {-30, -26})
        .click(press("btnPause"));
    game.panelBuyItem = add_item_panel(canvas);
    game.panelBuyItem->touchGame = game;
    game.panelScoreBoard = add_score_board(canvas);
    script.pause = add_pause_window(canvas, {{"btnRestart", "重新载入", press("btnRestart")},
                                             {"btnLevel", "选择对手", press("btnLevel")},
                                             {"btnMain", "返回首页", press("btnMain")}});
    // The button is looked up under the name it has in the new window, so this can only follow
    // add_pause_window.
    script.pause->object().at("Card/Resume").set_name("btnPauseClose");
}

void build_level() {
    // The data outlives the scene. Without this the isFail of a finished game, or an isLock left
    // at 1, would make the new board refuse each tap.
    GV_GameData::getInstance().resetData();
    const Camera& camera = add_camera(nullptr, view_size);
    hub::add_music(camera.object(), hub::music("BGM_10"));
    Object& board = Object::make("gridbg");
    board.transform().set_local_position({0, -gridwidth, 0});
    board.add<BoxCollider2>([](BoxCollider2& box) {
        box.size = vec2(board_side);
        // The object sits one cell below the centre, and the offset lifts its box by the same
        // 0.64, so the tap area covers the cells, which are drawn around the origin.
        box.offset = {0, gridwidth};
    });
    board.add<GV_TouchGame>([&](GV_TouchGame& game) {
        Object& root = Object::make("Board");
        build_board(root, game);
        // In the middle of the room beside the board, but never far from it.
        const float room = camera.half_extent().x - board_side / 2;
        // With a half view width of 3.2 the room is 3.2 - 1.92 = 1.28, and the columns stand at
        // 1.92 + 0.64 = 2.56. From a room of 1.8 on they stay at 2.82.
        const float aside = board_side / 2 + std::min(room / 2, 0.9f);
        Object& left = Object::make("Left");
        left.transform().set_local_position({-aside, 0, 0});
        Object& right = Object::make("Right");
        right.transform().set_local_position({aside, 0, 0});
        build_hand(left, game);
        build_items(right, game);
        game.gameover = build_sign(root);
        build_screen(game);
    });
}

const GameScene scene{scenes::board, "The merge farm's board", build_level};

}  // namespace
}  // namespace vt::farm
