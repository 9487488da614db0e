/*
 * Runs what is shown over a level: the counters that drain and redraw, the panels that open and
 * close, and the count of points after a win. PA_Menu_UI takes a heart at a steady pace while the
 * game is being played and ends the run when none are left. PA_MenuManager switches the panels and
 * sends each way out through leave_for, so that one scene load is begun at a time.
 * PA_Menu_Complete counts up to the score in steps that don't depend on the frame rate, lighting
 * stars on the way. Hearts, score and state are all read from PA_GameManager.
 */
#include "games/action/penguin/menu_manager.h"

#include <algorithm>
#include <charconv>

#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/global_value.h"
#include "games/action/penguin/progress.h"
#include "games/action/penguin/sound_manager.h"

namespace vt::penguin {

void PA_Menu_UI::on_started() {
    run(ReduceHeart(reduceHeartTime));
    CheckHeart();
}

// One wait, then it starts itself again, until the hearts are below 1 and the game is over.
// Outside of Playing the wait goes on but costs no heart.
Sequence PA_Menu_UI::ReduceHeart(float time) {
    co_await seconds(time);
    if (PA_GameManager::CurrentState() == GameState::Playing) lose_heart();
    if (PA_GameManager::Hearts() < 1)
        PA_GameManager::Instance()->GameOver();
    else
        run(ReduceHeart(reduceHeartTime));
}

/// It grows and fades where it was.
void PA_Menu_UI::lose_heart() {
    // The count goes down first, so the new count is the index of the lost heart: from 3 hearts to
    // 2, it is hearts[2].
    PA_GameManager::SetHearts(PA_GameManager::Hearts() - 1);
    const Object& lost = *hearts[static_cast<std::size_t>(PA_GameManager::Hearts())];
    const Rect& place = lost.need<Rect>();
    Image& ghost = ui::image(*lost.parent(), "LostHeart", lost.need<Image>().picture)
                       .size(place.size())
                       .at(ui::Corner::left, place.position());
    ghost.takes_presses = false;
    constexpr float seconds = 0.5f;
    scale_to(ghost.object(), 2.2f, seconds).ease(ease::out_quad);
    // The ghost is a copy, so CheckHeart can hide the real heart at once while this one fades; it
    // is destroyed when the fade ends.
    fade_to(ghost, 0, seconds).then([&ghost] { destroy(ghost.object()); });
}

void PA_Menu_UI::on_frame() {
    stars->text = std::to_string(PA_GameManager::Stars());
    bullets->text = std::to_string(PA_GameManager::Bullets());
    CheckHeart();
    if (Input::anything_pressed()) tutorial->set_active(false);
}

void PA_Menu_UI::CheckHeart() {
    for (int i = 0; i < static_cast<int>(hearts.size()); ++i) {
        Object& heart = *hearts[static_cast<std::size_t>(i)];
        const bool left = i < PA_GameManager::Hearts();
        // The pop is for a heart that was hidden and has come back. Without the check for
        // active_self it would start again in every frame.
        if (left && !heart.active_self()) ui::pop_up(heart);
        heart.set_active(left);
    }
}

void PA_MenuManager::on_created() {
    UI->set_active(true);
    Controller->set_active(true);
    LevelComplete->set_active(false);
    GamePause->object().set_active(false);
    Loading->set_active(false);
}

void PA_MenuManager::Pause() {
    if (GamePause->object().active_self())
        GamePause->go_on();
    else
        GamePause->open();
}

void PA_MenuManager::leave_for(const std::string& scene) {
    if (Loading->active_self()) return;  // another finger was first
    PA_GlobalValue::forget_checkpoint();
    Loading->set_active(true);
    Scenes::load(scene);
}

void PA_MenuManager::Restart() {
    leave_for(Scenes::active());
}

void PA_MenuManager::MainMenu() {
    leave_for(menu_scene_name);
}

void PA_MenuManager::NextLevel() {
    // Checked here as well as in leave_for, or a second press during loading would move
    // levelPlaying on once more.
    if (!Loading->active_self()) ++PA_GlobalValue::levelPlaying;
    leave_for(scene_after(Scenes::active()));
}

void PA_MenuManager::ShowLevelComplete() {
    run(ShowMenu(1, LevelComplete));
}

// The panel needs a child named "Card", which is what pops up.
Sequence PA_MenuManager::ShowMenu(float time, Ref<Object> Menu) {
    co_await seconds(time);
    // The panel stands alone: nothing below it can be used any more.
    UI->set_active(false);
    Controller->set_active(false);
    Menu->set_active(true);
    ui::pop_up(Menu->at("Card"));
}

std::string scene_after(const std::string& scene) {
    constexpr std::size_t world_length = 3;  // "W1-"
    const std::string world = scene.substr(0, world_length);
    int level = 0;
    // "W1-7" gives 7 and leads to "W1-8"; "W1-15" is the last of its world and leads to the menu.
    // The min keeps the start inside a name shorter than three letters.
    std::from_chars(scene.data() + std::min(world_length, scene.size()), scene.data() + scene.size(), level);
    const int last = world == "W1-" ? 15 : 3;
    return level < last ? world + std::to_string(level + 1) : menu_scene_name;
}

void PA_Menu_Complete::on_created() {
    for (const Ref<Object>& hidden : {Menu, Restart, Next}) hidden->set_active(false);
    for (const Ref<Object>& star : Stars) star->set_active(false);
}

void PA_Menu_Complete::on_started() {
    Best->text = std::to_string(progress::best(PA_GlobalValue::worldPlaying, PA_GlobalValue::levelPlaying));
    // A score of 4500 counts 50 a step and takes 90 steps, about a second and a half.
    scoreRunning = std::max(1, PA_GameManager::Score() / 90);  // few points would never be reached
}

void PA_Menu_Complete::on_frame() {
    if (finishCounting) return;
    // Counts 60 steps a second at any frame rate: a frame of 1/30 s adds 2 and so counts twice.
    // The limit of 0.5 rounds to the nearest step, and the rest is carried to the next frame.
    for (due_ += 60 * Time::step(); due_ > 0.5f && !finishCounting; due_ -= 1) count_on();
    Score->text = std::to_string(score);
}

void PA_Menu_Complete::count_on() {
    score += scoreRunning;
    show_stars();
    if (score >= PA_GameManager::Score()) finish();
}

void PA_Menu_Complete::show_stars() {
    const PA_GameManager& game = *PA_GameManager::Instance();
    const int needed[] = {game.star1, game.star2, game.star3};
    for (std::size_t i = 0; i < Stars.size(); ++i) {
        // A star needs more than its number of points, and one already lit is passed over, so it
        // pops and sounds once.
        if (needed[i] >= score || Stars[i]->active_self()) continue;
        Stars[i]->set_active(true);
        ui::pop_up(*Stars[i]);
        PA_SoundManager::PlaySfx("StarEarned", 0.8f);
    }
}

void PA_Menu_Complete::finish() {
    finishCounting = true;
    // The last step may overshoot: 1000 points are counted by 11 and reach 1001, so the true score
    // is put back.
    score = PA_GameManager::Score();
    Menu->set_active(true);
    Restart->set_active(true);
    if (!PA_GameManager::Instance()->isFinishWorld) Next->set_active(true);
}

}  // namespace vt::penguin
