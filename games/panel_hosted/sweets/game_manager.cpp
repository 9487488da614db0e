/*
 * Runs one round of the sweets game from the start panel to the result. Init() sets time, target
 * and board from the chosen level; after that each frame takes off time, lets the shown score
 * climb towards the earned one and looks at the finger. The round is won when the shown score
 * reaches the target, so a win can come a little after the sweets that earned it. gameOver keeps
 * the frames idle before Init() and after end().
 */
#include "games/panel_hosted/sweets/game_manager.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/common/texts.h"
#include "hub/game.h"
#include "hub/start_choice.h"

namespace vt::sweets {

// Makes the fields known to reflection by name, so a field added to the struct has to be listed
// here as well.
BOOST_DESCRIBE_STRUCT(PopLevelConfig, (),
                      (poY, gameTime, xColumn, yRow, orthographicSize, leveScore, levelName))

namespace {

constexpr const char* scene_name = "Pop";
constexpr float seconds_a_point = 0.02f;  // of the score that counts up
constexpr int order_in_play = -1;         // of the panels
constexpr int order_of_result = 5;

constexpr float bar_share = 0.13f;  // of the screen's height, which the bar takes at the top

// What each step of the difficulty adds to a level's time and target.
constexpr float more_time = 60;
constexpr int more_score = 100;

std::string whole(float number) {
    return std::to_string(std::lround(number));
}

}  // namespace

void Pop_GameManager::on_created() {
    UGUI_Main->MyDelegate += [this] { Init(); };
}

void Pop_GameManager::Init() {
    const auto levels = hub::table<PopLevelConfig>("PopLevelConfig");
    CanvasUI->order = order_in_play;
    const auto count = static_cast<int>(levels.size());
    const int level = StartChoice::get(scene_name, StartChoice::level);
    if (level >= count) return log_error("the sweets game has no level " + std::to_string(level + 1));
    const PopLevelConfig& row = levels[level];
    const int difficulty = StartChoice::get(scene_name, StartChoice::difficulty);
    // Difficulty 0 keeps the values of the row; difficulty 2 adds 120 to the time and 200 to the
    // target.
    gameTime.set(row.gameTime + more_time * difficulty);
    leveScore = row.leveScore + more_score * difficulty;

    Fgui->SetValueText(score_now, "0", false);
    Fgui->SetValueText(score_wanted, std::to_string(leveScore), false);
    Camera::main()->size = row.orthographicSize;
    // Has to come before build_board, which places the cells relative to this object.
    transform().set_position({0, -bar_share * row.orthographicSize, 0});
    Fgui->SetValueText(this_level, level_text(level + 1), false);
    Fgui->SetValueText(next_level, next_level_text(level + 1, count), false);
    skin_ = StartChoice::get(scene_name, StartChoice::skin);
    gameOver = false;
    build_board(row.xColumn, row.yRow);
}

void Pop_GameManager::on_frame() {
    if (gameOver || Time::scale() == 0) return;
    if (gameTime.pass(Time::step())) return OpenGameOverPanel();
    Fgui->SetValueText(time_left, whole(gameTime.seconds()), false);
    count_score_up();
    // Counting up may just have won the round, so gameOver is asked again.
    if (!gameOver) FindTouch1();
}

void Pop_GameManager::count_score_up() {
    // A point needs more than 0.02 seconds gathered first. At 60 frames a second that takes two
    // frames, and the third shows the point.
    if (addScoreTime <= seconds_a_point) {
        addScoreTime += Time::step();
        return;
    }
    if (currentScore >= PlayerScore) return;
    ++currentScore;
    addScoreTime = 0;
    Fgui->SetValueText(score_now, std::to_string(currentScore), true);
    if (currentScore >= leveScore) NextLevelPanel();
}

void Pop_GameManager::NextLevelPanel() {
    end();
    hub::play("Win");
    Settlement->passed(leveScore);
}
void Pop_GameManager::OpenGameOverPanel() {
    end();
    hub::play("Lose");
    Settlement->ended(currentScore);
}

void Pop_GameManager::end() {
    gameOver = true;
    // A sweet still held is put down, since no more swipes are followed once gameOver is set.
    let_go();
    CanvasUI->order = order_of_result;
}

}  // namespace vt::sweets
