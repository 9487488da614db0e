/*
 * Runs the skin shop: a row of snakes that slides along the z axis, and the screen that sells or
 * picks the one in front. An arrow calls MoveAllSkins, which starts the tweens and then settle;
 * when they are over, settle frees the arrows and hands the front skin to UpdateUI. The buttons
 * then act on that skin through currentSkinInfor. Buying and choosing go through the shared skins
 * object and are saved to Preferences at once.
 */
#include "games/snake_merge/snake/character_view.h"

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"
#include "games/snake_merge/snake/skins.h"

namespace vt::snake {

using namespace K_V_ViewManager;

// ---- a skin

void K_V_CharacterInfor::on_created() {
    if (skins.is_free(SequenceNumber)) {
        Preferences::set(skins.table().goods.at(static_cast<std::size_t>(SequenceNumber)).name, 1);
        Preferences::save();
    }
    paint();
}

void K_V_CharacterInfor::paint() {
    for (const Ref<Model>& render : renders) {
        render->tint = IsUnlocked() ? unlockedColor : lockedColor;
        render->rim = IsUnlocked() ? 0 : 1.6f;  // black shows its form by its edges
    }
}

bool K_V_CharacterInfor::IsUnlocked() const {
    return skins.owns(SequenceNumber);
}

void K_V_CharacterInfor::Unlock() {
    // A refused purchase leaves everything as it was: nothing is saved, no sound is played and the
    // skin stays black.
    if (!skins.buy(SequenceNumber)) return;
    Preferences::save();
    services().SoundManager.PlayOneSound(K_V_SoundManager::unlock);
    paint();
}

void K_V_CharacterInfor::on_frame() {
    if (rotating_ != 0) transform().turn({0, rotating_ * Time::step(), 0});
}

void K_V_CharacterInfor::StopRotateAndResetObject(float scaledownTime) {
    // The steady turn has to stop first, or on_frame would go on adding to the angle that the
    // tween sets.
    rotating_ = 0;
    const float angle = transform().local_degrees().y;
    // The time follows from the angle, at 180 degrees a second on average: from 90 degrees the way
    // back takes half a second.
    change_value(
        *this, angle, 0, angle / 180,
        [this](float y) {
            transform().set_local_degrees({0, y, 0});
        },
        "turn")
        .ease(ease::in_out_quart);
    ScaleThisObject(1, scaledownTime);
}

void K_V_CharacterInfor::MoveThisObject(vec3 dir, float distance, float movingTime) {
    // The goal is counted from where the skin is now, so a second call during a move would end off
    // the grid; isMoving in the row prevents that.
    move_to(object(), transform().local_position() + dir * distance, movingTime).ease(ease::in_out_quart);
}

void K_V_CharacterInfor::ScaleThisObject(float endScale, float scaleTime) {
    scale_to(object(), endScale, scaleTime).ease(ease::in_out_quart);
}

// ---- the row

void K_V_CharacterController::on_started() {
    view->show();
    currentCharacterIndex = skins.chosen();
    for (int i = 0; i < skins.count(); ++i) {
        Object& skin = Object::make("Skin" + std::to_string(i), object());
        // The chosen skin stands at 0 and the others around it: with 2 chosen and a space of 10,
        // skin 0 is at -20 and skin 3 at 10.
        skin.transform().set_local_position(
            {0, 0, characterSpace * static_cast<float>(i - currentCharacterIndex)});
        Object& facing = Object::make("Facing", skin);
        // The fixed angle sits on a child, so the skin itself can turn freely and come back to 0
        // while still facing the right way.
        facing.transform().set_local_degrees({0, 145, 0});  // to the camera
        const std::vector<Ref<Model>> links = add_short_snake(facing, skin_of(i));
        listCharacterInfor.emplace_back(skin.add<K_V_CharacterInfor>([&](K_V_CharacterInfor& it) {
            it.SequenceNumber = i;
            it.renders = links;
        }));
    }
    front().ScaleThisObject(maxCharacterScale, movingTime);
    run(settle());
}

Sequence K_V_CharacterController::settle() {
    // Waits a little longer than the tweens take. The arrows are dead until then, also after the
    // start, because isMoving begins as true.
    co_await seconds(movingTime + 0.1f);
    isMoving = false;
    front().RotateThisObject(rotatingSpeed);
    view->UpdateUI(front());
}

void K_V_CharacterController::MoveAllSkins(float dir) {
    // A dir of 1 pushes the row forward and so brings the lower index to the front: from skin 2 to
    // skin 1, which goes from -10 to 0. Past either end nothing happens.
    const int next = currentCharacterIndex - static_cast<int>(dir);
    if (isMoving || next < 0 || next >= skins.count()) return;
    isMoving = true;
    for (const auto& each : listCharacterInfor) each->MoveThisObject({0, 0, dir}, characterSpace, movingTime);
    // The old front must be reset before the index changes, since front() goes by the index.
    front().StopRotateAndResetObject(movingTime);
    currentCharacterIndex = next;
    front().ScaleThisObject(maxCharacterScale, movingTime);
    run(settle());
}

// ---- the view

void K_V_CharacterViewController::on_created() {
    // Bars and arrows begin 100 away from their places, and OnShow slides them to 0 within a
    // second.
    put_y(*topBarTrans, 100);
    put_y(*bottomBarTrans, -100);
    put_x(*scrollLeftBtnTrans, -100);
    put_x(*scrollRightBtnTrans, 100);
}

void K_V_CharacterViewController::OnShow() {
    MoveRectY(*topBarTrans, 0, 1);
    MoveRectY(*bottomBarTrans, 0, 1);
    MoveRectX(*scrollLeftBtnTrans, 0, 1);
    MoveRectX(*scrollRightBtnTrans, 0, 1);
}

void K_V_CharacterViewController::on_frame() {
    totalCoinsTxt->text = std::to_string(services().CoinManager.shown_total());
}

void K_V_CharacterViewController::UpdateUI(K_V_CharacterInfor& skinInfor) {
    currentSkinInfor = skinInfor;
    const int skin = skinInfor.SequenceNumber;
    // Just one of the two buttons is shown, and the one that buys can be pressed only while the
    // coins suffice.
    selectBtnView->set_active(skinInfor.IsUnlocked());
    unlockBtnView->set_active(!skinInfor.IsUnlocked());
    skinPriceTxt->text = std::to_string(skins.price(skin));
    unlockBtn->set_interactable(skins.can_pay(skin));
}

void K_V_CharacterViewController::UnlockBtn() {
    currentSkinInfor->Unlock();
    // Refreshes after a refused purchase too, so the buttons agree with what is owned and what can
    // be paid.
    UpdateUI(*currentSkinInfor);
}

void K_V_CharacterViewController::SelectBtn() {
    skins.choose(currentSkinInfor->SequenceNumber);
    // The choice is stored before the home scene is loaded.
    Preferences::save();
    BackBtn();
}

void K_V_CharacterViewController::BackBtn() {
    K_V_SceneLoader::load(home_scene);
}

// ---- what stands where

K_V_CharacterViewController& add_character_view(K_V_CharacterController& row) {
    using ui::Corner;
    Object& canvas = ui::canvas("CharacterView");
    Object& screen = ui::box(canvas, "Screen").fill().hidden();
    K_V_CharacterViewController& view = screen.add<K_V_CharacterViewController>();
    Object& top = add_bar(screen, "TopBar", Corner::top);
    view.topBarTrans = top;
    ui::icon_button(top, "Back", "back", ui::Style::plain).at(Corner::top_left, {28, -24}).click([&view] {
        view.BackBtn();
    });
    view.totalCoinsTxt = add_counter(top, "TotalCoins", "gold_coin", Corner::top_right);

    const auto arrow = [&](const char* name, const char* icon, Corner side, float shift, float dir) {
        // The box is what slides in and out; the button keeps its own shift within it. The click
        // holds a reference to the row, which isn't part of this screen and must outlive the
        // button.
        Object& place = ui::box(screen, name).size(200, 200).at(side);
        ui::icon_button(place, "Button", icon).at(side, {shift, 0}).click([&row, dir] {
            row.MoveAllSkins(dir);
        });
        return Ref<Object>(place);
    };
    view.scrollLeftBtnTrans = arrow("ScrollForward", "arrow_left", Corner::left, 40, 1);
    view.scrollRightBtnTrans = arrow("ScrollBack", "arrow_right", Corner::right, -40, -1);

    Object& bottom = add_bar(screen, "BottomBar", Corner::bottom);
    view.bottomBarTrans = bottom;
    ui::button(bottom, "Select", "选择", ui::Style::good)
        .at(Corner::bottom, {0, 40})
        .hidden()
        .keep(view.selectBtnView)
        .click([&view] { view.SelectBtn(); });
    Object& buy = ui::button(bottom, "Unlock", "", ui::Style::warm)
                      .at(Corner::bottom, {0, 40})
                      .hidden()
                      .keep(view.unlockBtnView);
    ui::icon(buy, "Coin", "gold_coin").size(92, 92).at(Corner::left, {90, 6});
    view.skinPriceTxt =
        ui::number(buy, "Price", "", 74, Color::white).size(220, 100).at(Corner::centre, {50, 6}).part();
    view.unlockBtn = buy.need<Button>();
    // Unlock plays a sound of its own when the purchase succeeds.
    view.unlockBtn->sounds = false;
    view.unlockBtn->on_click_do([&view] { view.UnlockBtn(); });
    return view;
}

}  // namespace vt::snake
