/*
 * Moves the two balls, colours them and ends the game when one dies. Jump() pushes a ball out to
 * its side, and on_late_frame() pulls it back and stops it on the line at x = 0. A colour is an
 * index into the game controller's colorList, which SetColor() turns into name, tint, pictures and
 * trail. RandomColor() and Die() reach over to the twin as well.
 */
#include "games/arcade/twin_ball/balls.h"

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/twin_ball/effects.h"
#include "games/arcade/twin_ball/game_controller.h"
#include "games/arcade/twin_ball/pictures.h"
#include "hub/game.h"

namespace vt::twin_ball {

PR_PlayerController::PR_PlayerController() {
    answer("NextColor", &PR_PlayerController::NextColor);
    answer("Die", &PR_PlayerController::Die);
    answer("BallExplode", &PR_PlayerController::BallExplode);
}

void PR_PlayerController::on_started() {
    trail->along = PR_GameController::Instance()->obstacleBG;
    SetColor(0);
}

void PR_PlayerController::SetColor(int index) {
    color_index_ = index;
    const GameColor& look = PR_GameController::Instance()->colorList[index];
    coloredObject->object().set_name(look.shape);
    coloredObject->tint = look.color;
    coloredObject->picture = shape_picture(look);
    edge->picture = edge_picture(look);
    trail->look.color = look.color;
}

void PR_PlayerController::NextColor() {
    // Starts again after the last: with four colours, 3 is followed by 0.
    SetColor((color_index_ + 1) % static_cast<int>(PR_GameController::Instance()->colorList.size()));
}

void PR_PlayerController::RandomColor(const std::vector<int>& possible) {
    const int count = static_cast<int>(possible.size());
    int drawn = Random::range(0, count);
    // Takes the next entry instead of the present colour: from {0, 2, 3} with colour 2, a drawn 1
    // becomes 2, which is colour 3. A single entry stays as it is, and an empty list isn't
    // allowed.
    if (possible[drawn] == color_index_) drawn = (drawn + 1) % count;
    SetColor(possible[drawn]);
    if (twin && twin->color_index_ != color_index_) twin->SetColor(color_index_);
}

void PR_PlayerController::Jump() {
    is_jumping_ = true;
    need<Body2>().set_velocity({jumpPower * side, 0});
    punch_scale(object(), 0.2f, 0.25f);
    if (!soundJump.empty()) hub::play(soundJump);
}

void PR_PlayerController::on_late_frame() {
    Body2& body = need<Body2>();
    const vec3 place = transform().position();
    // Positive for either ball while it is out: the left one at -1.5 has side -1. With the default
    // numbers a ball leaves at speed 5, loses 8 a second and so turns back after about 0.6
    // seconds.
    if (place.x * side > 0) {
        body.set_velocity({body.velocity().x + velocityX * Time::step(), 0});
        is_jumping_ = false;
    } else if (!is_jumping_ && place.x != 0) {
        // Back over the line. Setting x to exactly 0 keeps this branch from running again, so the
        // punch comes once a landing.
        body.set_velocity({0, 0});
        transform().set_position({0, place.y, 0});
        punch_scale(object(), 0.2f, 0.2f);
    }
}

void PR_PlayerController::Die() {
    PR_GameController& game = *PR_GameController::Instance();
    if (is_dead_ || (game.gameState != PR_GameState::Running && game.gameState != PR_GameState::Finished))
        return;
    is_dead_ = true;
    game.GameOver(0.5f);
    burst();
    // Calls burst() and not Die(), so GameOver() is called once for both.
    if (twin) twin->burst();
}

void PR_PlayerController::burst() {
    // Before destroy(), as it reads the place and the tint.
    BallExplode();
    destroy(object());
}

void PR_PlayerController::BallExplode() {
    make_burst(transform().position(), coloredObject->tint);
}

}  // namespace vt::twin_ball
