/*
 * Shows one plane at a time with its price and ammunition, and sells it or starts a flight with
 * it. A new number from the turntable passes through show_plane to show_owned, which switches
 * button, price and tint together. A purchase calls show_owned again, as the number stays the
 * same.
 */
#include "games/panel_hosted/plane_tunnel/hangar.h"

#include "engine/input/input.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/ui/button.h"
#include "engine/ui/make_part.h"
#include "games/panel_hosted/plane_tunnel/models.h"
#include "hub/game.h"

namespace vt::plane_tunnel {

void gameManage_main::on_started() {
    if (Preferences::integer("plane0") == 0) Preferences::set("plane0", 1);
    // Set before the first plane is shown, so that a report from that call finds its receiver.
    planePoint->changed = [this](int number) { show_plane(number); };
    createPlane();
    coinCount = shop.coins();
    coinText->text = std::to_string(coinCount);
    run(prepare_models());
}

void gameManage_main::show_plane(int number) {
    planeNum = number;
    pieceText->text = std::to_string(shop.price(number));
    bulletCountText->text = std::to_string(planes()[static_cast<std::size_t>(number)].ammunition);
    show_owned(shop.owns(number));
}

void gameManage_main::show_owned(bool owned) {
    piece->set_active(!owned);
    btnPlayText->text = owned ? "开 始" : "购 买";
    // Dark until it is bought, and still to be seen.
    for (Model* model : planePoint->shown()->all_in_children<Model>())
        model->tint = owned ? Color::white : Color::hex(0xa0a5b8);
}

// Both coinCount and the shop must agree to a purchase, else the refusal is shown. With 300 in
// coinCount and a price of 500, shop.buy isn't even called.
void gameManage_main::btnPlay() {
    if (shop.owns(planeNum)) {
        // Chosen before the scene changes, because the flight asks the shop for its plane as it
        // starts.
        shop.choose(planeNum);
        Scenes::load(flight_scene);
    } else if (coinCount >= shop.price(planeNum) && shop.buy(planeNum)) {
        show_owned(true);
        btnPlayText->object().parent()->need<Button>().renew();
        coinCount = shop.coins();
        coinText->text = std::to_string(coinCount);
        show_purchase();
    } else {
        hub::play("Denied");
        noMoneyUI->set_active(true);
        ui::pop_up(noMoneyUI->at("Card"));
    }
}

void gameManage_main::show_purchase() {
    hub::play("Upgrade");
    // Off and on again, so that a message still up from the last purchase begins afresh.
    showText->set_active(false);
    showText->set_active(true);
    ui::pop_up(*showText);
    delay("showText", 1.8f, [this] { showText->set_active(false); });
}

void addMoneyInput::on_frame() {
#ifndef __ANDROID__
    if (Input::pressed("delete"))
        Preferences::remove_all();
    else if (Input::pressed("insert"))
        Preferences::set(coinName, Preferences::integer(coinName) + coinAddCount);
#endif
}

}  // namespace vt::plane_tunnel
