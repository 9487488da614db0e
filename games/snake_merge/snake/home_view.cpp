/*
 * Runs the main menu: bars slide in when it shows, and out again to make room for a panel. A press
 * opens the landscapes, while the buttons lead to the reward, the settings, the results and the
 * skins. The flag isLocked ties these together: opening the landscapes, the reward or the settings
 * sets it, and their closing calls clear it. add_home_view builds the canvas and fills in the
 * references, which have to be there before on_created and the first frame use them.
 */
#include "games/snake_merge/snake/home_view.h"

#include "engine/input/ignore_presses.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "games/common/how_to_play_plate.h"
#include "games/common/switch_icon.h"
#include "games/snake_merge/snake/daily_reward_view.h"
#include "games/snake_merge/snake/environment_view.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"

namespace vt::snake {

using namespace K_V_ViewManager;

// Starts the bars and the settings card beyond the edges, so that the first slide has somewhere to
// come from. The offsets are the same ones used later to send them away; change them together.
void K_V_HomeViewController::on_created() {
    put_y(*topBarTrans, out_of_sight(*topBarTrans, 150));
    put_y(*bottomBarTrans, out_of_sight(*bottomBarTrans, -150));
    put_y(*settingBtnsViewTrans, out_of_sight(*settingBtnsViewTrans, -350));
}

void K_V_HomeViewController::OnShow() {
    bestScoreTxt->text = std::to_string(services().ScoreManager.BestScore());
    MoveRectY(*topBarTrans, 0, 0.5f);
    MoveRectY(*bottomBarTrans, 0, 0.5f);
    // As long as the bars take to slide in, so the warning is decided once its button is in place.
    delay(0.5f, [this] { CheckAndEnableWarning(); });
}

void K_V_HomeViewController::on_frame() {
    // Read afresh each frame, so the label follows the shown total without being told of changes.
    totalCoinsTxt->text = std::to_string(services().CoinManager.shown_total());
    gameNameTrans->set_active(!settlement->object().active());  // it would stand out behind that panel
    if (Input::pointer().pressed && !isLocked) open_environments();
}

void K_V_HomeViewController::open_environments() {
    // Set before anything moves, so that on_frame can't open the landscapes a second time.
    isLocked = true;
    ignore_presses(0.5f);  // the cards fly past the finger, and a second tap would buy one
    PlayClickButtonSound();
    environmentViewController->show();
    // The stage shrinks to nothing instead of being switched off, so closing can grow the same
    // objects back.
    scale_to(*stage, 0, 0.3f);
    MoveRectY(*topBarTrans, out_of_sight(*topBarTrans, 150), 0.5f);
    MoveRectY(*bottomBarTrans, out_of_sight(*bottomBarTrans, -150), 0.5f);
}

void K_V_HomeViewController::OnEnvironmentViewClose() {
    scale_to(*stage, 1, 0.3f);
    MoveRectY(*topBarTrans, 0, 0.5f);
    // The lock, the lower bar and the warning need the same care as after the reward, so that path
    // is shared. It also sends the title to 0, where it already rests after the landscapes.
    OnDailyRewardViewClose();
}

void K_V_HomeViewController::RewardBtn() {
    if (isLocked) return;  // pressed while its bar still made way for another panel
    isLocked = true;
    MoveRectY(*bottomBarTrans, out_of_sight(*bottomBarTrans, -150), 0.5f);
    // The title hangs 130 below the upper edge, so 100 up leaves 30. The upper bar isn't moved and
    // its numbers stay in view.
    MoveRectY(*gameNameTrans, 100, 0.5f);
    dailyRewardViewController->show();
    warning->set_active(false);
}

void K_V_HomeViewController::OnDailyRewardViewClose() {
    // The lock goes at once, while the bars are still on their way back.
    isLocked = false;
    MoveRectY(*gameNameTrans, 0, 0.5f);
    MoveRectY(*bottomBarTrans, 0, 0.5f);
    CheckAndEnableWarning();
}

void K_V_HomeViewController::CheckAndEnableWarning() {
    warning->set_active(dailyRewardViewController->object().active() &&
                        dailyRewardViewController->IsRewardAvailable());
}

void K_V_HomeViewController::Settlement() {
    if (isLocked) return;  // as above
    show_result(*settlement, Score);
}

void K_V_HomeViewController::SettingBtn() {
    if (isLocked) return;
    isLocked = true;
    // The lower bar isn't sent away here, since the card rises over it. The lock keeps a press
    // beside the card from opening the landscapes.
    MoveRectY(*settingBtnsViewTrans, 10, 0.5f);
}
void K_V_HomeViewController::CloseSettingViewBtn() {
    isLocked = false;
    MoveRectY(*settingBtnsViewTrans, out_of_sight(*settingBtnsViewTrans, -350), 0.5f);
}

void K_V_HomeViewController::CharacterBtn() {
    K_V_SceneLoader::load(character_scene);
}

// ---- what stands where

namespace {

using ui::Corner;

void add_title(K_V_HomeViewController& view) {
    // Rests below the upper bar; lifted, it stands between that bar's numbers.
    Object& place = ui::box(view.object(), "Title").size(1100, 300).at(Corner::top, {0, -130});
    Object& name = ui::box(place, "GameName").size(1100, 300).keep(view.gameNameTrans);
    // The title lets presses through, so that tapping it still counts as tapping the menu.
    ui::banner(name, "Banner", "贪吃蛇大冒险").at(Corner::top)->takes_presses = false;
    add_how_to_play(name, home_scene).at(Corner::top, {0, -176})->takes_presses = false;
}

void add_bars(K_V_HomeViewController& view) {
    Object& top = add_bar(view.object(), "TopBar", Corner::top);
    view.topBarTrans = top;
    view.bestScoreTxt = add_counter(top, "BestScore", "trophy", Corner::top_left, look::gold);
    view.totalCoinsTxt = add_counter(top, "TotalCoins", "gold_coin", Corner::top_right);

    Object& bottom = add_bar(view.object(), "BottomBar", Corner::bottom);
    view.bottomBarTrans = bottom;
    Object& buttons = ui::row(bottom, "Buttons", 44).size(900, 140).at(Corner::bottom, {0, 10});
    ui::icon_button(buttons, "Character", "shop", ui::Style::accent).click([&view] { view.CharacterBtn(); });
    Object& reward =
        ui::icon_button(buttons, "Reward", "gift_red", ui::Style::warm).click([&view] { view.RewardBtn(); });
    // A white tint leaves the gift in the picture's own colours.
    reward.at("Icon").need<Image>().tint = Color::white;
    // Stays hidden until CheckAndEnableWarning decides otherwise.
    ui::icon(reward, "Warning", "gold_star")
        .size(72, 72)
        .at(Corner::top_right, {14, 14})
        .hidden()
        .keep(view.warning);
    ui::icon_button(buttons, "Settlement", "trophy", ui::Style::good)
        .with([](Button& button) { button.sounds = false; })
        .click([&view] { view.Settlement(); });
    ui::icon_button(buttons, "Setting", "settings", ui::Style::quiet).click([&view] { view.SettingBtn(); });
}

/// Rises over the lower bar, whose buttons it covers.
void add_settings(K_V_HomeViewController& view) {
    Object& card = ui::card(view.object(), "Settings")
                       .size(1000, 330)
                       .at(Corner::bottom)
                       .keep(view.settingBtnsViewTrans);
    Object& row = ui::row(card, "Switches", 90).size(900, 200).at(Corner::centre, {0, 10});
    ui::icon_button(row, "Sound", "sound", ui::Style::accent).click([] {
        services().SoundManager.ToggleSound();
    });
    // Given a question instead of a value, so the icon can ask again after each toggle. The sound
    // manager answers whether it is off, hence the negation.
    show_switch(row.at("Sound"), "sound", [] { return !services().SoundManager.IsSoundOff(); });
    ui::icon_button(row, "Music", "music", ui::Style::accent).click([] {
        services().SoundManager.ToggleMusic();
    });
    show_switch(row.at("Music"), "music", [] { return !services().SoundManager.IsMusicOff(); });
    ui::icon_button(row, "Close", "cross", ui::Style::plain).click([&view] { view.CloseSettingViewBtn(); });
}

}  // namespace

void add_home_view(Object& stage) {
    Object& canvas = ui::canvas("HomeView");
    // Added first, because the builders below store their parts in it. The landscape and reward
    // panels also take it, so that they can report their closing.
    K_V_HomeViewController& view = canvas.add<K_V_HomeViewController>();
    view.stage = stage;
    add_title(view);
    add_bars(view);
    view.environmentViewController = add_environment_view(view);
    view.dailyRewardViewController = add_daily_reward_view(view);
    add_settings(view);
    view.settlement = add_result_panel();
}

}  // namespace vt::snake
