// The hangar's screen.

#include "engine/draw/camera.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "games/common/how_to_play_plate.h"
#include "games/panel_hosted/plane_tunnel/hangar.h"
#include "hub/game.h"

namespace vt::plane_tunnel {
namespace {

Turntable& add_planes(Object& card) {
    // Made once and kept, so coming back to the hangar reuses the mesh.
    static const MeshPtr podium = [] {
        using namespace solids;
        return (cylinder(1.1f, 0.16f, 0.05f, 40).coloured(Color::hex(0x4d63a6)) +
                cylinder(0.95f, 0.22f, 0.05f, 40).coloured(Color::hex(0x9fb2e6)))
            .mesh();
    }();
    // Made before the turntable, so that it lies behind, and 10 larger at top and bottom. It takes
    // no presses, which leaves them to the turntable.
    ui::well(card, "Sky").fill({36, 280, 36, 70}).with([](RoundBox& sky) {
        sky.top = Color::hex(0x9fd0ff);
        sky.bottom = Color::hex(0xe9f5ff);
        sky.takes_presses = false;
    });
    Turntable& table = add_turntable(card, "planePoint").fill({36, 290, 36, 80});
    // The turntable asks for planes by number, from 0 to one below the count, and make_plane()
    // reads the same number as a row of its table. Goods and planes therefore need equal lengths.
    table.count = shop.count();
    table.make = make_plane;
    Showcase& window = table.need<Showcase>();
    window.camera().perspective = true;
    window.camera().field_of_view = 9.6f;
    window.look_down(16, {0, -0.2f, 0});
    Model::make("Podium", podium, &window.stage(), {0, -0.78f, 0});
    return table;
}

// Builds the widgets and hands the manager those it has to change later: labels, the price box,
// the notices. Clicks go back to the manager by reference, so it has to live as long as the
// screen.
void build_hangar() {
    Object::make("Camera").add<Camera>();
    hub::add_music(Object::make("Music"), hub::random_music());
    Object& screen = ui::canvas("Screen");
    gameManage_main& game = Object::make("gameManage").add<gameManage_main>();
    game.object().add<addMoneyInput>();
    Object& coins =
        ui::counter(screen, "Coins", "gold_coin").size(310, 112).at(ui::Corner::top_right, {-28, -24});
    game.coinText = coins.at("Value").need<Label>();

    Object& card = ui::card(screen, "Card").size(1320, 980).at(ui::Corner::centre, {0, 20});
    ui::banner(card, "Title", hub::title(shop_scene));
    game.planePoint = add_planes(card);
    add_how_to_play(card, shop_scene).at(ui::Corner::bottom, {0, -150});

    Object& facts = ui::row(card, "Facts", 70).at(ui::Corner::bottom, {0, 186}).size(1100, 84);
    // The box is called after the label with "Box" added, and the label keeps the plain name.
    // Callers use that name to find the label in the box they get back.
    const auto fact = [&](const char* icon, const char* name, const char* caption) -> Object& {
        Object& box = ui::box(facts, std::string(name) + "Box").size(330, 84);
        // Compared as a string_view, since == on two char pointers would compare addresses and not
        // the words. The coin keeps its own colours under white.
        ui::icon(box, "Icon", icon, std::string_view(icon) == "gold_coin" ? Color::white : look::warm_low)
            .at(ui::Corner::left)
            .size(68, 68);
        ui::text(box, "Caption", caption, 44, look::faint_ink).at(ui::Corner::left, {76, 0}).size(110, 80);
        ui::text(box, name, "0", 60).at(ui::Corner::right).size(140, 84)->style.weight = Weight::bold;
        return box;
    };
    game.bulletCountText = fact("aim", "bulletCountText", "弹药").at("bulletCountText").need<Label>();
    // The whole box is kept besides its label, so that icon, caption and number can be switched
    // together.
    game.piece = fact("gold_coin", "pieceText", "价格");
    game.pieceText = game.piece->at("pieceText").need<Label>();

    Object& play = ui::button(card, "btnPlay", "开 始", ui::Style::good)
                       .at(ui::Corner::bottom, {0, 44})
                       .size(520, 136)
                       .click([&game] { game.btnPlay(); });
    // Dereferenced at once: the button has to have a label inside by now.
    game.btnPlayText = *play.get_in_children<Label>(true);

    // In place of the price that has just been paid.
    game.showText =
        ui::plate(card, "showText").at(ui::Corner::bottom, {0, 194}).size(700, 90).hidden().object();
    game.showText->need<RoundBox>().set_color(look::gold);
    ui::text(*game.showText, "Words", "新飞机到手！", 64).fill();

    // Starts hidden, and closing only hides it again, so the same notice can be shown any number
    // of times.
    Object& no_money = ui::veil(screen, "noMoneyUI").hidden();
    game.noMoneyUI = no_money;
    Object& notice = ui::card(no_money, "Card").size(820, 510);
    ui::icon(notice, "Coin", "gold_coin").at(ui::Corner::top, {0, -50}).size(130, 130);
    ui::text(notice, "Words", "金币不够", 64).at(ui::Corner::top, {0, -190}).size(700, 100);
    ui::button(notice, "Close", "好的").at(ui::Corner::bottom, {0, 44}).click([&no_money] {
        no_money.set_active(false);
    });
}

// Ties the shop scene's name to build_hangar(), which nothing outside this file can call directly.
const GameScene shop_entry{shop_scene, "A plane flies down a winding tunnel and shoots its way free",
                           build_hangar};

}  // namespace
}  // namespace vt::plane_tunnel
