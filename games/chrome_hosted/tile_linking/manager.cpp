/*
 * Runs a round of linking: builds the tiles from a dealt board, takes presses, keeps the score and
 * decides when the round is over. A press on a tile reaches SelectTile, which changes the choice
 * in tileA or asks the board for a way between the two tiles; refuse or link then settles it. link
 * empties the cells at once and starts follow, which shows the way and afterwards looks for a win
 * or a dead end. isStartGame gates presses, blinking and that last look, and it is cleared before
 * a result is shown.
 */
#include "games/chrome_hosted/tile_linking/manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/picture_sets.h"
#include "games/common/praise.h"
#include "hub/game.h"

namespace vt::tile_linking {

// A field added to the struct stays unknown to Boost.Describe until it is listed here too.
BOOST_DESCRIBE_STRUCT(LainLianKanConfig, (), (X, Y, SpawnCount, Size))

namespace {

constexpr int points = 10;
constexpr float frame_size = 1.1380835f;

}  // namespace

void LainLianKan_Tile::on_started() {
    // The manager is read at the press, not here, so StartInit can set it after the tile has been
    // made.
    need<Button>().on_click_do([this] { lainLianKan_GameManager->SelectTile(*this); });
}

void LainLianKan_Tile::SetTileTexture(bool lit) {
    object().at("Mask").transform().set_local_scale(lit ? frame_size : 0);
}

// Calls have to alternate, beginning with up. Down restores the colours that up has saved; a
// second up in a row would save the yellow as the resting colours. choose keeps to this.
void LainLianKan_Tile::lift(bool up) {
    scale_to(object(), up ? 1.12f : 1.0f, 0.12f).ease(ease::out_back);
    RoundBox& face = need<RoundBox>();
    if (up) resting_ = {face.top, face.bottom};
    face.top = up ? Color::hex(0xfff3c0) : resting_.top;
    face.bottom = up ? Color::hex(0xffd75e) : resting_.bottom;
}

void LainLianKan_Tile::vanish() {
    // Off at once, since the tile can still be seen while it shrinks and its cell is already
    // empty.
    need<Group>().takes_presses = false;
    SetTileTexture(false);
    scale_to(object(), 0, 0.22f).ease(ease::in_back);
}

// A leg runs along a row or a column, so one part of size is 0. Adding the thickness to both parts
// lets the bar reach half of it past each end, and bars meet at a corner without a notch. With
// width 100, a leg from (0, 0) to (200, 0) is 213 by 13 around (100, 0).
void LainLianKan_DrawLine::draw_leg(vec2 from, vec2 to, float seconds) {
    const vec2 low = glm::min(from, to);
    const vec2 size = glm::max(from, to) - low;
    const float thick = width * 0.13f;
    auto leg = ui::plate(*object().parent(), "Leg").size(size + thick).with([thick](RoundBox& box) {
        box.set_color(Color::white);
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

// Takes its own copy of the waypoints, as a coroutine must keep them over each co_await. There has
// to be at least one, because front() is read.
Sequence LainLianKan_DrawLine::MoveToWaypoint(std::vector<vec2> waypoints) {
    need<RoundBox>().set_color({Random::real(0, 1), Random::real(0, 1), Random::real(0, 1)});
    // The whole way is seen at once, for as long as the marker runs.
    for (std::size_t i = 1; i < waypoints.size(); ++i)
        draw_leg(waypoints[i - 1], waypoints[i], rate * static_cast<float>(waypoints.size()));
    // The legs were just added beside it under the same parent, so it has to be raised above them.
    object().bring_to_front();
    transform().set_local_scale(1);
    transform().set_local_position(vec3(waypoints.front(), 0));
    // The first waypoint is where it already stands, so it rests there for one rate. A way of two
    // points thus takes 0.3 seconds, the same as the delay of its legs.
    for (const vec2 next : waypoints) {
        move_to(object(), vec3(next, 0), rate);
        co_await seconds(rate);
    }
    transform().set_local_scale(0);
}

void LLK_GameManager::on_started() {
    FGUI = add_chrome(object(), "LainLianKan", [this] { StartInit(); });
}

void LLK_GameManager::StartInit() {
    isStartGame = true;
    auto config = hub::table_row<LainLianKanConfig>("LainLianKanConfig", FGUI->selectIndexs[0]);
    PictureSet pictures = load_picture_set(FGUI->selectIndexs[1]);
    // The board knows pictures only as numbers from 0; the shuffled order decides which of the set
    // each one stands for in this round.
    std::vector<int> order(pictures.size());
    for (int i = 0; i < pictures.size(); ++i) order[i] = i;
    Random::shuffle(order);
    // Capped by the size of the set, so that a number from the board always finds its entry in
    // order: a SpawnCount of 30 with 24 pictures deals from 24.
    board_ = Board(config.X, config.Y, std::min(config.SpawnCount, pictures.size()));
    // Halved the same way as in Board, so an odd cell that stays empty isn't counted.
    pairs_left_ = config.X * config.Y / 2;

    const float side = config.Size;
    const Cells& cells = board_.cells();
    // The ring takes half a cell on each side.
    TilePrefabSpown->need<Rect>().set_size(vec2(cells.columns - 1, cells.rows - 1) * side);
    // Has to be set before the tiles are placed, since place_of scales by it.
    drawLine->width = side;
    drawLine->need<Rect>().set_size(vec2(side));
    drawLine->need<RoundBox>().radius = side / 2;
    for (std::size_t i = 0; i < cells.count(); ++i) {
        const Cell cell = cells.cell(i);
        if (board_.at(cell) == empty) continue;
        LainLianKan_Tile& tile = TilePrefab(*TilePrefabSpown, side);
        tile.lainLianKan_GameManager = this;
        tile.pos = cell;
        tile.object().set_name(std::to_string(i));
        Image& picture = tile.object().at("Picture").need<Image>();
        picture.picture = pictures.at(order[board_.at(cell)]);
        picture.object().set_name("Picture" + std::to_string(board_.at(cell)));  // for scripts that play
        tile.transform().set_local_position(vec3(place_of(cell), 0));
        tile.transform().set_local_scale(0);
        // The tiles pop up in a wave from one corner: cell (1, 1) after 0.04 seconds, cell (5, 3)
        // after 0.16.
        scale_to(tile.object(), 1, 0.25f).ease(ease::out_back).delay(0.02f * (cell.x + cell.y));
    }
    FGUI->SetGameValue(0, std::to_string(score), true);
}

vec2 LLK_GameManager::place_of(Cell cell) const {
    const Cells& cells = board_.cells();
    vec2 place = cells.place(cell);
    constexpr float inwards = 0.25f;
    // Pulls a ring cell towards the middle: a place of 5.5 becomes 5.25, the centre of the half
    // cell that the ring has there. The two axes are shifted apart from each other, so cells in
    // one row or column stay in line and legs stay straight.
    if (cell.x == 0 || cell.x == cells.columns - 1) place.x -= std::copysign(inwards, place.x);
    if (cell.y == 0 || cell.y == cells.rows - 1) place.y -= std::copysign(inwards, place.y);
    return place * drawLine->width;
}

void LLK_GameManager::on_frame() {
    if (!isStartGame || !tileA) return;
    calTime += Time::step();
    // Shown during the last 0.3 of every 0.8 seconds.
    tileA->SetTileTexture(std::fmod(calTime, 0.8f) > 0.5f);
}

// Null puts the choice down. The old tile is reset before tileA changes, because on_frame blinks
// only tileA and would leave the old frame as it was.
void LLK_GameManager::choose(LainLianKan_Tile* tile) {
    if (tileA) {
        tileA->SetTileTexture(false);
        tileA->lift(false);
    }
    tileA = tile;
    if (!tile) return;
    tile->SetTileTexture(true);
    tile->lift(true);
}

void LLK_GameManager::SelectTile(LainLianKan_Tile& Cur) {
    if (!isStartGame) return;
    if (!tileA || tileA == &Cur) {
        hub::play("Flip1");
        // Here tileA is either null or the pressed tile itself, so a second press on a tile puts
        // it down.
        return choose(tileA ? nullptr : &Cur);
    }
    const std::vector<Cell> way = board_.link(tileA->pos, Cur.pos);
    // Different pictures and equal ones without a short way both end here and cost the same.
    if (way.empty())
        refuse(Cur);
    else
        link(*tileA, Cur, way);
}

void LLK_GameManager::refuse(LainLianKan_Tile& tile) {
    hub::play("Wrong1");
    change_score(-points);
    // Both are shaken before choose, which makes the second tile the first of the next try.
    shake(tileA->object(), 12, 0.3f);
    shake(tile.object(), 12, 0.3f);
    choose(&tile);
    // From 100 points, ten wrong pairs without a right one come to 0 and lose.
    if (score >= 1) return;
    isStartGame = false;
    hub::play("Lose");
    FGUI->lost(score);
}

void LLK_GameManager::link(LainLianKan_Tile& a, LainLianKan_Tile& b, const std::vector<Cell>& way) {
    praise_aloud();
    change_score(points);
    // Comes before vanish, as it scales the chosen tile back to full size and vanish then shrinks
    // it. a still refers to the tile after tileA is cleared.
    choose(nullptr);
    for (LainLianKan_Tile* tile : {&a, &b}) {
        board_.put(tile->pos, empty);
        tile->vanish();
    }
    --pairs_left_;
    // A newer way replaces the one still running along with its final look at the board. Nothing
    // is missed, because cells and pairs_left_ are already up to date when the new one starts.
    stop("Way");
    run(follow(way), "Way");
}

Sequence LLK_GameManager::follow(std::vector<Cell> way) {
    std::vector<vec2> waypoints;
    for (const Cell cell : way) waypoints.push_back(place_of(cell));
    co_await drawLine->MoveToWaypoint(std::move(waypoints));
    // A wrong pair may have ended the round while the marker ran.
    if (!isStartGame) co_return;
    const bool won = pairs_left_ == 0;
    // Goes on as long as tiles are left and some two of them can be linked.
    if (!won && !board_.find_link().empty()) co_return;
    isStartGame = false;
    hub::play(won ? "Win" : "Lose");
    won ? FGUI->passed(score) : FGUI->ended(score);
}

void LLK_GameManager::change_score(int by) {
    score += by;
    FGUI->SetGameValue(0, std::to_string(score), true);
    FGUI->ShowPoints(0, by);
}

}  // namespace vt::tile_linking
