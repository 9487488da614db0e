/*
 * Turns trigger contacts into events of the game: a piece first makes sure that a ball touched it,
 * then kills or recolours the ball, ends the level or runs a pickup's operations. Blocks, the
 * finish and the spawner reach the run through PR_GameController::Instance(), so the controller
 * has to exist before they start or are touched.
 */
#include "games/arcade/twin_ball/pieces.h"

#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "games/arcade/twin_ball/balls.h"
#include "games/arcade/twin_ball/effects.h"
#include "games/arcade/twin_ball/faces.h"
#include "games/arcade/twin_ball/game_controller.h"
#include "games/arcade/twin_ball/templates.h"
#include "hub/game.h"

namespace vt::twin_ball {
namespace {

PR_PlayerController* touching_ball(const Contact& contact) {
    return contact.other.tag() == player_tag ? contact.other.get<PR_PlayerController>() : nullptr;
}

std::string x_of(const Component& ball) {
    return std::to_string(ball.transform().position().x);
}

// An empty name or tag, or a tag that finds nothing, makes the call a no-op.
void call_touch_function(const PR_TouchFunction& function, const Object& ball) {
    if (function.functionName.empty() || function.targetTag.empty()) return;
    const Object* target = function.targetTag == "TouchTarget" ? &ball : find_tagged(function.targetTag);
    if (target) call_operation(*target, function.functionName, function.functionParameter);
}

}  // namespace

void PR_Block::on_started() {
    const GameColor& look = PR_GameController::Instance()->colorList[colorIndex];
    object().set_name(look.shape);
    need<BlockFace>().show(look);
}

void PR_Block::on_trigger_enter(const Contact& contact) {
    PR_PlayerController* ball = touching_ball(contact);
    const PR_GameController& game = *PR_GameController::Instance();
    if (!ball || !game.playerObject) return;
    // The colour is read from playerObject whichever ball touched, so this relies on both balls
    // having the same one.
    if (game.playerObject->colorIndex() == colorIndex) return need<BlockFace>().ring();
    log_info("Play 1 died at X:" + x_of(*game.playerObject));
    if (game.playerObject2) log_info("Play 2 at X:" + x_of(*game.playerObject2));
    ball->Die();
}

void PR_ObstacleBlock::on_trigger_enter(const Contact& contact) {
    if (PR_PlayerController* ball = touching_ball(contact)) ball->Die();
}

void PR_FinishBlock::on_trigger_enter(const Contact& contact) {
    PR_GameController& game = *PR_GameController::Instance();
    if (!touching_ball(contact) || game.gameState != PR_GameState::Running) return;
    // Set before Finish, so that the second ball, arriving later, no longer finds Running and
    // cannot finish the level again.
    game.gameState = PR_GameState::Finished;
    game.Finish(0.5f);
    find_tagged(player_tag)->need<PR_PlayerController>().BallExplode();
}

void PR_ColorBall::on_trigger_enter(const Contact& contact) {
    PR_PlayerController* ball = touching_ball(contact);
    if (!ball || is_touched_) return;
    // Marked first: the twin's contact then returns early instead of drawing another colour.
    is_touched_ = true;
    ball->RandomColor(possibleColors);
    object().set_active(false);
    make_color_splash(transform().position(), ball->coloredObject->tint);
}

void PR_Item::on_trigger_enter(const Contact& contact) {
    if (is_picked_up_ || !touching_ball(contact)) return;
    is_picked_up_ = true;
    for (const PR_TouchFunction& function : touchFunctions) call_touch_function(function, contact.other);
    make_sparkle(transform().position());
    destroy(object());
    hub::play("CoinCollect");
}

void PR_ItemSpawner::on_started() {
    Object& item = make_pickup();
    item.transform().set_position(transform().position());
    // The pickup hangs on the course, not on the spawner, so a moving group does not carry it
    // along.
    item.set_parent(PR_GameController::Instance()->obstacleBG.get());
}

}  // namespace vt::twin_ball
