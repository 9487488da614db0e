/*
 * Plays a fixed little level in an endless loop: the hand travels along each line of the solution,
 * the board is touched at each cell it reaches, and the view is redrawn from the board. This uses
 * the same board calls as a player's finger.
 */
#include "games/level_packs/line_puzzle_game/rule_picture.h"

#include "engine/motion/tween.h"

namespace vt::line_puzzle_game {
namespace {

constexpr float step_seconds = 0.24f;  // from cell to cell
// The lines have 5, 7 and 6 cells, which together cover all 18 of the 3 by 6 board.
constexpr const char* small_board = R"(rule
{"rows": 3, "cols": 6, "cells": [[0,0,0,0,0,0], [0,0,0,0,0,0], [0,0,0,0,0,0]],
 "line_coords": [[2,0, 1,0, 0,0, 0,1, 0,2], [2,3, 2,2, 2,1, 1,1, 1,2, 1,3, 0,3], [0,4, 0,5, 1,5, 1,4, 2,4, 2,5]]})";

}  // namespace

void RulePicture::on_started() {
    level_ = LinePuzzleGame_LevelData::from_text("the rule's picture", small_board);
    view->Initialize();
    view->SetupGrid(*level_);
    run(solve());
}

Sequence RulePicture::solve() {
    while (true) {
        saved_ = {};
        board_.emplace(*level_, saved_);
        view->DrawLines(*board_);
        hand->object().bring_to_front();
        co_await seconds(1);
        for (const CellPositions& line : level_->LinePositions()) co_await draw(line);
        view->light_up_from({1, 5});
        for (const PlacedLine& line : board_->lines()) view->cheer(line);
        co_await seconds(2.5f);
    }
}

Sequence RulePicture::draw(const CellPositions& line) {
    const auto place = [this](LinePuzzleGame_CellPos cell) { return vec3(view->place_of(cell), 0); };
    co_await move_to(hand->object(), place(line.front()), 0.5f).ease(ease::in_out_sine).wait();
    for (const LinePuzzleGame_CellPos cell : line) {
        // The hand already stands on the first cell, so a line of 5 cells takes 4 steps, or 0.96
        // seconds.
        if (cell != line.front()) co_await move_to(hand->object(), place(cell), step_seconds).wait();
        board_->touch(cell);
        view->DrawLines(*board_);
    }
    board_->lift();
    view->DrawLines(*board_);
}

}  // namespace vt::line_puzzle_game
