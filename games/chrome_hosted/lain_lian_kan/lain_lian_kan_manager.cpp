/*
 * Runs a tile-linking game in which two tiles with the same picture vanish when a way joins them.
 * The start callback given to the chrome builds the board and its tiles; from then on presses
 * reach SelectTile, which chooses a tile, puts it down or tries a second one against it. A try
 * ends in link or refuse, and both change the score. After a link a marker runs along the way, and
 * when it arrives follow decides whether the run goes on, is stuck or is won. isStartGame gates
 * presses, frames and delayed hints.
 */
#include "games/chrome_hosted/lain_lian_kan/lain_lian_kan_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "games/common/bar_word.h"
#include "games/common/board_end.h"
#include "games/common/board_room.h"
#include "games/common/near_miss.h"
#include "games/common/picture_sets.h"
#include "games/common/praise.h"
#include "hub/game.h"

namespace vt::lain_lian_kan {

BOOST_DESCRIBE_STRUCT(LainLianKanConfig, (), (X, Y, SpawnCount, Size))

namespace {

constexpr int points = 10;
constexpr float frame_size = 1.1380835f;
// What ended the run is seen before the result.
constexpr float end_seconds = 1;
constexpr float stuck_seconds = 2;
// Whoever finds no link for so long is shown one, and then again.
constexpr float first_hint_seconds = 12;
// Hints come after about 12, 18 and 24 seconds without a link, because on_frame takes this off
// searched_ instead of clearing it.
constexpr float next_hint_seconds = 6;
constexpr float row_seconds = 6;   // a link that comes so soon after the last one goes on with the row
constexpr int row_for_a_hint = 4;  // so many quick links show the next one
constexpr float blocked_seconds = 1.1f;
constexpr Color refusal = Color::hex(0xffc4b8);  // light through every glass

}  // namespace

void LainLianKan_Tile::on_started() {
    // The manager is looked up at the press, so StartInit may set it after the tile has been made.
    need<Button>().on_click_do([this] { lainLianKan_GameManager->SelectTile(*this); });
}

void LainLianKan_Tile::SetTileTexture(bool lit) {
    object().at("Mask").transform().set_local_scale(lit ? frame_size : 0);
}

void LainLianKan_Tile::lift(bool up) {
    scale_to(object(), up ? 1.12f : 1.0f, 0.12f).ease(ease::out_back);
    RoundBox& face = need<RoundBox>();
    // The colours are saved on the way up, so a second lift(true) without lift(false) between
    // would save the bright ones as resting. choose keeps the calls in pairs.
    if (up) resting_ = {face.top, face.bottom};
    face.top = up ? Color::hex(0xfff3c0) : resting_.top;
    face.bottom = up ? Color::hex(0xffd75e) : resting_.bottom;
}

void LainLianKan_Tile::vanish() {
    // Presses end before the shrinking starts, so a tile that is already off the board cannot be
    // chosen while it is still seen.
    need<Group>().takes_presses = false;
    SetTileTexture(false);
    scale_to(object(), 0, 0.22f).ease(ease::in_back);
}

void LainLianKan_Tile::stir() {
    object().bring_to_front();
    SetTileTexture(true);
    scale_to(object(), 1.14f, 0.3f).ease(ease::in_out_sine).repeat(4, true).then([this] {
        // The chosen tile keeps its frame, since on_frame is blinking it.
        if (lainLianKan_GameManager->chosen() != this) SetTileTexture(false);
    });
}

// Draws one straight leg as the box around its two ends, grown by the thickness. With a width of
// 100 the leg is 13 thick and reaches 6.5 past each end, so legs that meet at a bend overlap
// there. This fits level and upright legs; a slanting one would become a broad plate.
void LainLianKan_DrawLine::draw_leg(vec2 from, vec2 to, float seconds, Color color) {
    const vec2 low = glm::min(from, to);
    const vec2 size = glm::max(from, to) - low;
    const float thick = width * 0.13f;
    auto leg = ui::plate(*object().parent(), "Leg").size(size + thick).with([thick, color](RoundBox& box) {
        box.set_color(color);
        box.radius = thick / 2;
        box.border = thick * 0.22f;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    leg.rect().set_position(low + size / 2.0f);
    Object& object = leg.object();
    Group& group = object.add<Group>();
    fade_to(group, 0, 0.3f).delay(seconds).then([&object] { destroy(object); });
}

// Takes the waypoints by value, as the coroutine reads them again after each wait. There must be
// at least one.
Sequence LainLianKan_DrawLine::MoveToWaypoint(std::vector<vec2> waypoints) {
    need<RoundBox>().set_color({Random::real(0, 1), Random::real(0, 1), Random::real(0, 1)});
    // The whole way is seen at once, for as long as the marker runs.
    for (std::size_t i = 1; i < waypoints.size(); ++i)
        draw_leg(waypoints[i - 1], waypoints[i], rate * static_cast<float>(waypoints.size()), Color::white);
    object().bring_to_front();
    transform().set_local_scale(1);
    transform().set_local_position(vec3(waypoints.front(), 0));
    // The first step goes to where the marker already stands, so four waypoints take four times
    // rate, just as long as the legs stay before they fade.
    for (const vec2 next : waypoints) {
        move_to(object(), vec3(next, 0), rate);
        co_await seconds(rate);
    }
    transform().set_local_scale(0);
}

void LainLianKan_DrawLine::show_blocked(const std::vector<vec2>& waypoints) {
    for (std::size_t i = 1; i < waypoints.size(); ++i)
        draw_leg(waypoints[i - 1], waypoints[i], blocked_seconds, refusal);
    Object& cross = ui::icon(*object().parent(), "Cross", "wrong").size(vec2(width * 0.62f));
    cross.need<Rect>().set_position(waypoints.back());
    cross.need<Image>().takes_presses = false;
    cross.transform().set_local_scale(0);
    scale_to(cross, 1, 0.25f).ease(ease::out_back);
    destroy(cross, blocked_seconds);
}

void LLK_GameManager::on_started() {
    FGUI = add_chrome(object(), "LainLianKan", [this] { StartInit(); });
}

void LLK_GameManager::StartInit() {
    isStartGame = true;
    auto config = hub::table_row<LainLianKanConfig>("LainLianKanConfig", FGUI->selectIndexs[0]);
    PictureSet pictures = load_picture_set(FGUI->selectIndexs[1]);
    std::vector<int> order(pictures.size());
    for (int i = 0; i < pictures.size(); ++i) order[i] = i;
    Random::shuffle(order);
    // A kind is used as an index into order below, so there may not be more kinds than pictures: a
    // SpawnCount of 30 with 20 pictures gives 20.
    board_ = Board(config.X, config.Y, std::min(config.SpawnCount, pictures.size()));
    pairs_left_ = config.X * config.Y / 2;

    const float side = config.Size;
    // One entry for each cell, the ring included, so that a cell's index finds its tile. Entries
    // of empty cells stay without one.
    tiles_.assign(board_.cells().count(), {});
    const Cells& cells = board_.cells();
    // The ring takes half a cell on each side.
    TilePrefabSpown->need<Rect>().set_size(vec2(cells.columns - 1, cells.rows - 1) * side);
    // Must be set before the loop below, because place_of scales by it.
    drawLine->width = side;
    drawLine->need<Rect>().set_size(vec2(side));
    drawLine->need<RoundBox>().radius = side / 2;
    for (std::size_t i = 0; i < cells.count(); ++i) {
        const Cell cell = cells.cell(i);
        if (board_.at(cell) == empty) continue;
        LainLianKan_Tile& tile = TilePrefab(*TilePrefabSpown, side);
        tile.lainLianKan_GameManager = this;
        tile.pos = cell;
        tiles_[i] = tile;
        tile.object().set_name(std::to_string(i));
        Image& picture = tile.object().at("Picture").need<Image>();
        // The board knows kinds, and the shuffled order turns them into pictures: if order starts
        // 7, 2, then kind 0 shows picture 7 and kind 1 picture 2.
        picture.picture = pictures.at(order[board_.at(cell)]);
        picture.object().set_name("Picture" + std::to_string(board_.at(cell)));  // for scripts that play
        tile.transform().set_local_position(vec3(place_of(cell), 0));
        tile.transform().set_local_scale(0);
        // The tiles pop up in a wave along the diagonals: the one at 1,1 starts after 0.04
        // seconds, the one at 5,3 after 0.16.
        scale_to(tile.object(), 1, 0.25f).ease(ease::out_back).delay(0.02f * (cell.x + cell.y));
    }
    FGUI->SetGameValue(0, std::to_string(score), true);
}

vec2 LLK_GameManager::place_of(Cell cell) const {
    const Cells& cells = board_.cells();
    vec2 place = cells.place(cell);
    constexpr float inwards = 0.25f;
    // Ring cells are drawn a quarter cell towards the middle, which puts a way that goes around
    // the tiles in the centre of the half-cell strip left for it.
    if (cell.x == 0 || cell.x == cells.columns - 1) place.x -= std::copysign(inwards, place.x);
    if (cell.y == 0 || cell.y == cells.rows - 1) place.y -= std::copysign(inwards, place.y);
    return place * drawLine->width;
}

void LLK_GameManager::on_frame() {
    if (!isStartGame) return;
    searched_ += Time::step();
    if (searched_ > first_hint_seconds) {
        // What remains is still above row_seconds, so a link made after a hint starts a new row.
        // Changing one of these three times can break that.
        searched_ -= next_hint_seconds;
        show_link();
    }
    if (!tileA) return;
    calTime += Time::step();
    // Lit for 0.3 seconds, then dark for 0.5. choose starts the count at 0.5, where the lit part
    // begins.
    tileA->SetTileTexture(std::fmod(calTime, 0.8f) > 0.5f);
}

void LLK_GameManager::show_link() {
    for (const Cell cell : board_.find_link()) tiles_[board_.cells().index(cell)]->stir();
}

void LLK_GameManager::show_partners(const LainLianKan_Tile& tile) {
    bool any = false;
    for (std::size_t i = 0; i < tiles_.size(); ++i) {
        // Relies on link finding no way to an empty cell, as such a cell may have no tile in
        // tiles_.
        if (board_.link(tile.pos, board_.cells().cell(i)).empty()) continue;
        tiles_[i]->stir();
        any = true;
    }
    if (!any) say("再点它就放下", look::gold);
}

void LLK_GameManager::say(std::string_view words, Color color) {
    say_in_bar(*TilePrefabSpown->parent(), words, color, 84);
}

void LLK_GameManager::choose(LainLianKan_Tile* tile) {
    if (tileA) {
        tileA->SetTileTexture(false);
        tileA->lift(false);
    }
    tileA = tile;
    if (!tile) return;
    calTime = 0.5f;  // its frame is seen at once
    tile->SetTileTexture(true);
    tile->lift(true);
}

void LLK_GameManager::SelectTile(LainLianKan_Tile& Cur) {
    if (!isStartGame) return;
    if (!tileA || tileA == &Cur) {
        hub::play("Flip1");
        return choose(tileA ? nullptr : &Cur);
    }
    LainLianKan_Tile& second = meant(Cur);
    const std::vector<Cell> way = board_.link(tileA->pos, second.pos);
    if (way.empty())
        refuse(second);
    else
        link(*tileA, second, way);
}

// Gives the tile that the press was probably for. A pressed tile that links is taken as it is;
// otherwise a neighbour takes its place if it links and was barely missed, so a near miss costs no
// points.
LainLianKan_Tile& LLK_GameManager::meant(LainLianKan_Tile& pressed) {
    if (!board_.link(tileA->pos, pressed.pos).empty()) return pressed;
    for (const Way way : all_ways) {
        const Cell beside = pressed.pos + step(way);
        if (board_.link(tileA->pos, beside).empty()) continue;
        LainLianKan_Tile& tile = *tiles_[board_.cells().index(beside)];
        if (barely_missed(tile.object())) return tile;
    }
    return pressed;
}

void LLK_GameManager::refuse(LainLianKan_Tile& tile) {
    hub::play("Wrong1");
    change_score(-points);
    row_ = 0;
    flawless_ = false;
    shake(tileA->object(), 12, 0.3f);
    shake(tile.object(), 12, 0.3f);
    // Equal pictures failed for want of a way, so the attempt is drawn with a cross at its end;
    // for different ones the words are enough.
    if (board_.at(tileA->pos) == board_.at(tile.pos)) {
        say("路不通", refusal);
        drawLine->show_blocked(places_of(board_.way_towards(tileA->pos, tile.pos)));
    } else {
        say("图不一样", refusal);
    }
    // It stays chosen: what goes with it says so.
    choose(&tile);
    // The score is already lowered here: 20 has become 10 and the run goes on, 10 has become 0 and
    // the run is lost.
    if (score >= 1)
        return delay("Partners", 0.7f, [this, &tile] {
            // In the 0.7 seconds of waiting the player may have chosen another tile or the run may
            // have ended.
            if (isStartGame && tileA == &tile) show_partners(tile);
        });
    finish(end_seconds);
    FGUI->lost(score);
}

// Ends a run that was not won. The wait is set here, before the caller reports the result to the
// chrome.
void LLK_GameManager::finish(float seconds) {
    isStartGame = false;
    hub::play("Lose");
    FGUI->wait = seconds;
    put_away(*TilePrefabSpown, *FGUI);
}

void LLK_GameManager::link(LainLianKan_Tile& a, LainLianKan_Tile& b, const std::vector<Cell>& way) {
    // Comes before the pair is taken off pairs_left_, since count_row reads that number with this
    // pair still in it.
    count_row();
    praise_aloud();
    change_score(points);
    // Comes before vanish, because putting the tile down sends its scale back to 1, which would
    // work against shrinking it to 0.
    choose(nullptr);
    for (LainLianKan_Tile* tile : {&a, &b}) {
        board_.put(tile->pos, empty);
        tile->vanish();
    }
    --pairs_left_;
    // A new link cuts off the marker of the last one together with its check for the end. Nothing
    // is lost, as the new marker checks the newer board.
    stop("Way");
    run(follow(way), "Way");
}

/// Links that come quickly make a row: each sounds higher than the last, and a long one shows the next pair.
void LLK_GameManager::count_row() {
    row_ = searched_ < row_seconds ? row_ + 1 : 1;
    searched_ = 0;
    if (row_ < 2) return;
    // The second link in a row sounds note 0, the third note 1, and from the eleventh on it stays
    // at note 9.
    hub::play("Combo", 0.7f, Sound::pitch_of_note(std::min(row_ - 2, 9)));
    // The fourth, eighth and twelfth link earn a hint, unless this pair is the last and there is
    // nothing left to show.
    const bool full = row_ % row_for_a_hint == 0 && pairs_left_ > 1;
    say(std::to_string(row_) + (full ? "连！送你一对" : "连！"), look::gold);
    if (full)
        delay("Gift", 0.6f, [this] {
            // No hint for a player who has already chosen a tile again.
            if (isStartGame && !tileA) show_link();
        });
}

std::vector<vec2> LLK_GameManager::places_of(const std::vector<Cell>& way) const {
    std::vector<vec2> places;
    for (const Cell cell : way) places.push_back(place_of(cell));
    return places;
}

Sequence LLK_GameManager::follow(std::vector<Cell> way) {
    co_await drawLine->MoveToWaypoint(places_of(way));
    if (!isStartGame) co_return;
    // Pairs are left and one can be linked, so play goes on. Passing this line means the board is
    // either cleared or stuck.
    if (pairs_left_ > 0 && !board_.find_link().empty()) co_return;
    // Tiles can be chosen while the marker runs, so one may be up when the run ends.
    choose(nullptr);
    if (pairs_left_ > 0) {
        ui::toast(*TilePrefabSpown->parent(), "没有能连的图了", stuck_seconds - 0.3f);
        finish(stuck_seconds);
        FGUI->ended(score);
        co_return;
    }
    isStartGame = false;
    if (flawless_) {
        say("一次没错！", look::gold);
        ui::celebrate(*TilePrefabSpown->parent());
        FGUI->wait = end_seconds;
    }
    FGUI->passed(score);
    FGUI->choose_next_level();
    hub::play("Win");
}

void LLK_GameManager::change_score(int by) {
    score += by;
    FGUI->SetGameValue(0, std::to_string(score), true);
    FGUI->ShowPoints(0, by);
}

}  // namespace vt::lain_lian_kan
