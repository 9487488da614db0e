/*
 * Builds the canvas of a run and drives the two views on it, one for the running game and one for
 * its end. add_ingame_view makes both of them hidden; a listener on the run's state then switches
 * one off and shows the other. Each view puts its bars at an offset when it is created or
 * disabled, so that OnShow has a way to move them in. Scores and coins stay with services() and
 * are read from there into the labels, while the buttons hand their work to the ingame manager or
 * the coin services.
 */
#include "games/snake_merge/snake/ingame_view.h"

#include "engine/scene/time.h"
#include "games/common/bar_value.h"
#include "games/snake_merge/snake/home_view.h"
#include "games/snake_merge/snake/player_controller.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"

namespace vt::snake {

using namespace K_V_ViewManager;

// ---- while it runs

void K_V_PlayingViewController::OnShow() {
    // A pause or a magnet from before may have left these on, so each showing starts without them.
    unPauseBtnView->set_active(false);
    unPauseCountDownTxt->object().set_active(false);
    magnetBar->set_active(false);
    MoveRectY(*topBarTrans, 0, 1);
    MoveRectY(*bottomBarTrans, 20, 1);
}

void K_V_PlayingViewController::on_created() {
    // on_created needs both bar references, so they have to be set by the time it runs.
    Instance = this;
    put_away();
}

void K_V_PlayingViewController::put_away() {
    // These are the starting points for OnShow, which moves the top bar from 80 to 0 and the
    // bottom bar from -85 to 20.
    put_y(*topBarTrans, 80);
    put_y(*bottomBarTrans, -85);
}

void K_V_PlayingViewController::on_frame() {
    currentScoreTxt->text = std::to_string(services().ScoreManager.CurrentScore);
    collectedCoinsTxt->text = std::to_string(services().CoinManager.CollectedCoins);
    // The distance is simply the player's z, as the track runs along that axis.
    currentDistanceTxt->text =
        K_V_Utilities::FloatToMeters(K_V_PlayerController::Instance->transform().position().z);
}

void K_V_PlayingViewController::PauseBtn() {
    // The two buttons change places before the game is paused. The state listener ignores
    // Ingame_Pause, so this view stays up behind the button.
    unPauseBtnView->set_active(true);
    pauseBtnView->set_active(false);
    K_V_IngameManager::Instance->PauseGame();
}

void K_V_PlayingViewController::UnPauseBtn() {
    // Hidden first, so that a second click can't start a second count. The game itself stays
    // paused until the count is through.
    unPauseBtnView->set_active(false);
    run(count_down_to_go_on());
}

Sequence K_V_PlayingViewController::count_down_to_go_on() {
    unPauseCountDownTxt->object().set_active(true);
    // Shows 3, 2 and 1 for a second each, so play goes on three seconds after the click. The waits
    // have to pass while the game is paused, because UnPauseGame comes after them.
    for (int left = 3; left > 0; --left) {
        unPauseCountDownTxt->text = std::to_string(left);
        ui::pop_up(unPauseCountDownTxt->object());
        co_await seconds(1);
    }
    unPauseCountDownTxt->object().set_active(false);
    // The pause button returns together with the run, so no new pause can begin during the count.
    pauseBtnView->set_active(true);
    K_V_IngameManager::Instance->UnPauseGame();
}

void K_V_PlayingViewController::CountDownMagnetMode(float time) {
    magnetBar->set_active(true);
    run(count_down_magnet(time));
}

Sequence K_V_PlayingViewController::count_down_magnet(float time) {
    // The bar shows the share that is left: with a time of 10, it stands at 0.75 once 2.5 have
    // passed. A time of 0 skips the loop, so there is no division by it and the magnet ends at
    // once.
    for (float elapsed = 0; elapsed < time; elapsed += Time::step()) {
        magnetSliderImg->amount = 1 - elapsed / time;
        co_await next_frame();
    }
    magnetBar->set_active(false);
    // This count is also what ends the magnet, so the bar and the effect go together.
    K_V_PlayerController::Instance->SetMagetMode(false);
}

// ---- when it is over

void K_V_GameOverViewController::OnShow() {
    const K_V_ScoreManager& score = services().ScoreManager;
    // CollectCoinsBtn hides this button, so it has to come back for the next result.
    collectCoinsBtnView->set_active(true);
    ScaleRect(*inforViewTrans, 1);
    MoveRectY(*topBarTrans, 0, 1);
    MoveRectY(*bottomBarTrans, 0, 1);
    currentScoreTxt->text = std::to_string(score.CurrentScore);
    bestScoreTxt->text = std::to_string(score.BestScore());
    // Compares for equality, so the best score must already include this run; a run that ties with
    // the best shows the ribbon too.
    newBestScoreImg->set_active(score.CurrentScore == score.BestScore());
    // Left with the home view's class, where it can still be read once this scene is gone.
    K_V_HomeViewController::Score = score.CurrentScore;
    show_result(*settlement, score.CurrentScore);
    bestDistanceTxt->text = K_V_Utilities::FloatToMeters(K_V_PlayerController::GetBestDistance());
}

void K_V_GameOverViewController::put_away() {
    // Width and height of 0 let the card grow from nothing when OnShow scales it to 1.
    inforViewTrans->transform().set_local_scale({0, 0, 1});
    put_y(*topBarTrans, 100);
    put_y(*bottomBarTrans, -100);
}

void K_V_GameOverViewController::on_frame() {
    // Read again on each frame, because the coins change while this view is open, once
    // CollectCoinsBtn pays them out.
    const K_V_CoinManager& coins = services().CoinManager;
    collectedCoinsTxt->text = "收集金币: " + std::to_string(coins.CollectedCoins);
    totalCoinsTxt->text = std::to_string(coins.shown_total());
    // Opacity leaves the object active, so on_frame goes on running and can bring the view back
    // when the panel has closed.
    need<Group>().opacity = settlement->object().active() ? 0 : 1;  // it lies over buttons that stick out
}

void K_V_GameOverViewController::CollectCoinsBtn() {
    // Hidden before the payout, so that the same coins can't be claimed by a second click.
    collectCoinsBtnView->set_active(false);
    K_V_ServicesManager& here = services();
    // The amount is taken here, before the next call removes the collected coins.
    here.RewardCoinManager.RewardTotalCoins(here.CoinManager.CollectedCoins, 0.3f);
    here.RewardCoinManager.RemoveCollectedCoins(0.3f);
}

void K_V_GameOverViewController::RestartBtn() {
    K_V_IngameManager::Instance->LoadScene(ingame_scene, 0.2f);
}
void K_V_GameOverViewController::HomeBtn() {
    K_V_IngameManager::Instance->LoadScene(home_scene, 0.2f);
}

void K_V_IngameViewController::OnShow() {
    K_V_IngameManager::GameStateChanged.tell(*this, [this](K_V_IngameState state) {
        // A pause changes neither view. Of the other states, game over leads to the result and all
        // the rest lead to the playing view; the first choice below picks the view to switch off,
        // the second the one to show.
        if (state == K_V_IngameState::Ingame_Pause) return;
        const bool over = state == K_V_IngameState::Ingame_GameOver;
        (over ? playingViewControl : gameOverViewControl)->object().set_active(false);
        (over ? gameOverViewControl : playingViewControl)->show();
    });
}

// ---- what stands where

namespace {

using ui::Corner;

void add_playing_view(K_V_IngameViewController& all) {
    // Hidden before the component is added, as on_created moves bars whose references are filled
    // in further down.
    Object& object = ui::box(all.object(), "PlayingView").fill().hidden();
    K_V_PlayingViewController& view = object.add<K_V_PlayingViewController>();
    all.playingViewControl = view;

    Object& top = add_bar(object, "TopBar", Corner::top);
    view.topBarTrans = top;
    view.currentScoreTxt = add_bar_value(top, "得分", "currentScoreTxt", 0);
    view.collectedCoinsTxt = add_bar_value(top, "金币", "collectedCoinsTxt", 1);
    view.currentDistanceTxt = add_bar_value(top, "距离", "currentDistanceTxt", 2);
    ui::icon_button(top, "Pause", "pause", ui::Style::plain)
        .at(Corner::top_right, {-28, -24})
        .keep(view.pauseBtnView)
        .click([&view] { view.PauseBtn(); });

    Object& bottom = add_bar(object, "BottomBar", Corner::bottom);
    view.bottomBarTrans = bottom;
    Object& bar = ui::plate(bottom, "Magnet").size(760, 92).at(Corner::bottom, {0, 10}).keep(view.magnetBar);
    ui::text(bar, "Words", "磁铁", 48, Color::white).at(Corner::left, {24, 0}).size(130, 80);
    // The margin of 170 on the left clears the caption, which ends at 24 + 130 = 154. Of the
    // plate's 760 by 92, the track keeps 560 by 40.
    Object& left = ui::well(bar, "Left").fill({170, 26, 30, 26}).with([](RoundBox& track) {
        track.set_color(Color::black.with_alpha(0.5f));
    });
    view.magnetSliderImg = ui::image(left, "Bar")
                               .fill()
                               .with([](Image& shown) {
                                   shown.tint = look::gold;
                                   // Makes the amount that count_down_magnet sets cut the bar
                                   // along its width.
                                   shown.fill = Image::Fill::horizontal;
                               })
                               .part();

    ui::button(object, "GoOn", "继续", ui::Style::good)
        .size(600, 190)
        .keep(view.unPauseBtnView)
        .click([&view] { view.UnPauseBtn(); });
    // Starts empty, since count_down_to_go_on writes the digits.
    view.unPauseCountDownTxt = ui::title(object, "Countdown", "", Color::white)
                                   .size(400, 320)
                                   .at(Corner::centre, {0, 260})
                                   .with([](Label& label) {
                                       label.style.size = 260;
                                       label.style.outline = 16;
                                   })
                                   .part();
}

Label& add_line(Object& card, const char* name, const char* caption, float y) {
    // The caption also names the row's object. Rows are 104 high and their callers place them 120
    // apart, which leaves 16 between them.
    Object& row = ui::well(card, caption).size(760, 104).at(Corner::top, {0, y});
    ui::text(row, "Caption", caption, 46, look::faint_ink)
        .at(Corner::left, {40, 0})
        .size(300, 90)
        ->style.align = TextStyle::Align::left;
    return ui::number(row, name, "", 62).at(Corner::right, {-40, 0}).size(360, 90).with([](Label& label) {
        label.style.align = TextStyle::Align::right;
    });
}

void add_game_over_view(K_V_IngameViewController& all) {
    Object& object = ui::box(all.object(), "GameOverView").fill().hidden();
    // on_frame asks for this Group to fade the whole view at once.
    object.add<Group>();
    K_V_GameOverViewController& view = object.add<K_V_GameOverViewController>();
    all.gameOverViewControl = view;

    Object& top = add_bar(object, "TopBar", Corner::top);
    view.topBarTrans = top;
    view.totalCoinsTxt = add_counter(top, "TotalCoins", "gold_coin", Corner::top_right);

    Object& card = ui::card(object, "Information").size(880, 800).at(Corner::centre, {0, 20});
    view.inforViewTrans = card;
    ui::banner(card, "Title", "游戏结束");
    view.currentScoreTxt =
        ui::number(card, "currentScoreTxt", "0", 180).at(Corner::top, {0, -108}).size(700, 200).part();
    ui::icon(card, "NewBest", "ribbon_gold")
        .size(170, 170)
        .at(Corner::top_right, {-60, -112})
        .keep(view.newBestScoreImg);
    view.bestScoreTxt = add_line(card, "bestScoreTxt", "最高分", -330);
    view.bestDistanceTxt = add_line(card, "bestDistanceTxt", "最远距离", -450);
    Object& coins = ui::well(card, "Coins").size(760, 170).at(Corner::top, {0, -570});
    view.collectedCoinsTxt =
        ui::text(coins, "collectedCoinsTxt", "", 50).at(Corner::left, {30, 0}).size(390, 90).part();
    // In the well of 760 the text ends at 420 and this button begins at 760 - 24 - 290 = 446, so
    // they don't touch.
    ui::button(coins, "CollectCoins", "收下", ui::Style::warm)
        .size(290, 130)
        .at(Corner::right, {-24, 4})
        .keep(view.collectCoinsBtnView)
        .click([&view] { view.CollectCoinsBtn(); });

    Object& bottom = add_bar(object, "BottomBar", Corner::bottom);
    view.bottomBarTrans = bottom;
    Object& buttons = ui::row(bottom, "Buttons", 60).size(1100, 150).at(Corner::bottom, {0, 30});
    ui::button(buttons, "Home", "主页", ui::Style::quiet).click([&view] { view.HomeBtn(); });
    ui::button(buttons, "Restart", "再来一次", ui::Style::good).click([&view] { view.RestartBtn(); });
    // OnShow fills this panel with the score, and on_frame hides the view for as long as the panel
    // is active.
    view.settlement = add_result_panel();
}

}  // namespace

void add_ingame_view() {
    Object& canvas = ui::canvas("IngameView");
    // Has to exist before the two builders run, as each stores its view in it.
    K_V_IngameViewController& view = canvas.add<K_V_IngameViewController>();
    add_playing_view(view);
    add_game_over_view(view);
}

}  // namespace vt::snake
