// How the board's sweets are shown, and what fingers do to them.
#include <cmath>
#include <utility>

#include "engine/input/input.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/sweets/game_manager.h"
#include "hub/game.h"

namespace vt::sweets {
namespace {

// Serves both as the length of a move and as the wait after it, so each step has ended on screen
// before the board takes the next one.
constexpr float fillTime = 0.15f;   // of every step of a sweet
constexpr float deal_seconds = 1;   // until the last sweet has turned round
constexpr float offsetTime = 0.1f;  // between two looks at the finger

constexpr const char* template_of(SweetsType type) {
    switch (type) {
        case SweetsType::BARRIER:
            return "Pop_Barrier";
        case SweetsType::RAINBOWCANDY:
            return "Pop_Rainbow";
        // ROW_CLEAR and COLUMN_CLEAR have no template of their own and come out as plain sweets.
        default:
            return "Pop_Normal";
    }
}

constexpr float SlidingDistance = 40;  // pixels that a swipe goes further along its way than across it

// One direction must lead the other by more than 40 pixels. A move of (70, 20) is a swipe to the
// right, as 70 > 20 + 40, while (50, 20) and the slanting (100, 70) count as none.
Way swipe(vec2 from, vec2 to) {
    const vec2 moved = to - from;
    const float across = std::abs(moved.x), along = std::abs(moved.y);
    if (across > along + SlidingDistance) return moved.x < 0 ? Way::left : Way::right;
    if (along > across + SlidingDistance) return moved.y < 0 ? Way::down : Way::up;
    return Way::none;
}

}  // namespace

void Pop_GameManager::build_board(int columns, int rows) {
    transform().set_local_scale({0.7f, 0.7f, 1});
    board_ = SweetsBoard(columns, rows);
    sweets.assign(board_.cells().count(), nullptr);
    for (const Cell cell : board_.cells()) {
        Templates::make("Pop_Grid", &object())->transform().set_position(CorrectPositon(cell.x, cell.y));
        // A new board holds nothing but barriers, so only they get objects here. The sweets come
        // in from above through AllFill.
        if (board_.at(cell).type == SweetsType::BARRIER)
            sweet(cell) = CreateNewSweet(cell.x, cell.y, SweetsType::BARRIER);
    }
    run(AllFill());
}

vec3 Pop_GameManager::CorrectPositon(int x, int y) const {
    return {vec2(transform().position()) + board_.cells().place({x, y}), 1};
}

Ref<Pop_GameSweet>& Pop_GameManager::sweet(Cell cell) {
    return sweets[board_.cells().index(cell)];
}

// Leaves `sweets` alone: the caller has to store the result in the right cell, which for an
// entering sweet is not the one it is created at.
Pop_GameSweet& Pop_GameManager::CreateNewSweet(int x, int y, SweetsType type) {
    Object& made = *Templates::make(template_of(type), &object());
    made.transform().set_position(CorrectPositon(x, y));
    auto& created = made.need<Pop_GameSweet>();
    created.x = x;
    created.y = y;
    created.gameManager = *this;
    return created;
}

Sequence Pop_GameManager::AllFill() {
    // Set for the whole sequence, as takes_presses refuses fingers while it holds and the board
    // must not be swapped in mid-fall.
    needFill = true;
    while (needFill) {
        co_await seconds(fillTime);
        for (bool moved = true; moved;) {
            moved = board_.fill();
            // Also needed in the last pass, where nothing moved: it raises fall_step_, and that
            // lets land_sweets find the sweets of the step before.
            show_changes();
            land_sweets();
            if (moved) co_await seconds(fillTime);
        }
        const bool cleared = board_.clear_matches();
        show_changes();
        needFill = IsRefresh = cleared;
    }
    // At rest with a swap left, the player goes on. Otherwise the sweets are dealt anew, and
    // presses stay blocked until they have turned round.
    if (board_.has_swap()) co_return;
    needFill = true;
    hub::play("SweetDeal");
    board_.deal_anew();
    show_changes();
    co_await seconds(deal_seconds);
    needFill = false;
}

void Pop_GameManager::show_changes() {
    // One number for each call, given to all sweets that fall in it; land_sweets compares against
    // it.
    ++fall_step_;
    for (const Change& change : board_.changes) {
        Ref<Pop_GameSweet>& at = sweet(change.to);
        // Read from the board as it stands after all the changes, not as it was at this one. That
        // fits for entered and dealt sweets, whose cells no later change in the same list touches.
        const ColorType color = board_.at(change.to).color;
        switch (change.kind) {
            case Change::Kind::moved:
                // Taking the object out of its old cell leaves that cell free for the next sweet
                // in the list, so the changes must be replayed in order.
                at = std::exchange(sweet(change.from), nullptr);
                fall(*at, change.to);
                break;
            case Change::Kind::entered:
                // Created at row -1, above the board, so that it is seen falling into the top row.
                at = CreateNewSweet(change.from.x, change.from.y, SweetsType::NORMAL);
                at->colorSweet->SetColor(color);
                at->moveSweet->appear(fillTime);
                fall(*at, change.to);
                break;
            case Change::Kind::cleared:
                // The cell lets go of the object first; a rainbow made in the same place follows
                // later in the list.
                clear(*std::exchange(at, nullptr));
                break;
            case Change::Kind::made:
                at = CreateNewSweet(change.to.x, change.to.y, SweetsType::RAINBOWCANDY);
                at->colorSweet->SetColor(ColorType::ANY);
                at->moveSweet->appear(0.3f);
                hub::play("SweetRainbow");
                break;
            case Change::Kind::dealt:
                at->colorSweet->turn_to_color(color);
                break;
        }
    }
    board_.changes.clear();
}

void Pop_GameManager::fall(Pop_GameSweet& sweet, Cell to) {
    sweet.moveSweet->Move(to.x, to.y, fillTime);
    sweet.moveSweet->last_fall = fall_step_;
}

/// Those that fell in the step before and did not fall on have come to rest.
void Pop_GameManager::land_sweets() {
    for (const Ref<Pop_GameSweet>& each : sweets)
        if (each && each->moveSweet && each->moveSweet->last_fall == fall_step_ - 1) each->moveSweet->land();
}

void Pop_GameManager::clear(Pop_GameSweet& sweet) {
    sweet.clearSweet->Clear();
    if (IsRefresh) return;
    // One point for each cleared object, barriers included. It goes to PlayerScore, and the shown
    // score catches up frame by frame.
    ++PlayerScore;
    hub::play("SweetPop", 0.8f);
}

void Pop_GameManager::sparkle(vec3 place, const std::vector<Color>& colors) {
    sparks->look.colors = colors;
    sparks->burst_at(place, 8);
    // Takes the first colour, so the list must not be empty.
    rings->look.color = colors.front();
    rings->burst_at(place, 1);
}

bool Pop_GameManager::takes_presses() const {
    return !gameOver && !needFill && !sliding_back_ && Time::scale() != 0;
}

void Pop_GameManager::PressSweet(Pop_GameSweet& sweet, const PointerEvent& event) {
    // Only the finger that Input::pointer() follows counts; further fingers neither pick up a
    // sweet nor release one.
    if (!takes_presses() || event.id != Input::pointer().id) return;
    pressedSweet = sweet;
    touchFirst = event.position;
    sweet.moveSweet->lift(true);
}

void Pop_GameManager::EnterSweet(Pop_GameSweet& sweet, const PointerEvent& event) {
    if (takes_presses() && event.id == Input::pointer().id) enteredSweet = sweet;
}

void Pop_GameManager::ReleaseSweet(const PointerEvent& event) {
    if (!pressedSweet || event.id != Input::pointer().id) return;
    // If the board has begun to move or the touch was cancelled, nothing is swapped, but the sweet
    // is still put down below.
    if (takes_presses() && !event.cancelled) {
        // A flick may be over before the next look at the finger.
        if (enteredSweet && neighbours(pressedSweet->cell(), enteredSweet->cell()))
            ExChangeSweets(*pressedSweet, *enteredSweet);
        else if (const Way swiped = swipe(touchFirst, event.position); swiped != Way::none)
            swap_towards(swiped);
    }
    let_go();
}

void Pop_GameManager::let_go() {
    if (pressedSweet) pressedSweet->moveSweet->lift(false);
    pressedSweet = enteredSweet = nullptr;
}

void Pop_GameManager::FindTouch1() {
    const Pointer& finger = Input::pointer();
    if (finger.released) currentVector = Way::none;
    if (!pressedSweet || !finger.down) return;
    // Time gathers only while a pressed sweet is held. Each look that finds no swipe moves the
    // starting point to the finger, so a slow drag that gains less than the sliding distance
    // between two looks does not count.
    timer += Time::step();
    if (timer <= offsetTime) return;
    const Way swiped = swipe(touchFirst, finger.position);
    if (swiped != Way::none) {
        // The same way again is ignored until the finger is released, so one long swipe asks for
        // one swap.
        if (currentVector == swiped) return;
        swap_towards(swiped);
        currentVector = swiped;
    }
    timer = 0;
    touchFirst = finger.position;
}

void Pop_GameManager::swap_towards(Way way) {
    log_info(way == Way::left ? "left" : way == Way::right ? "right" : way == Way::down ? "Down" : "up");
    const Cell neighbour = pressedSweet->cell() + step(way);
    // A free cell has no object, so a swipe towards it, or off the board, does nothing and costs
    // no time.
    if (board_.cells().has(neighbour) && sweet(neighbour)) ExChangeSweets(*pressedSweet, *sweet(neighbour));
}

void Pop_GameManager::ExChangeSweets(Pop_GameSweet& sweet1, Pop_GameSweet& sweet2) {
    if (!sweet1.CanMove() || !sweet2.CanMove()) return;
    const Cell first = sweet1.cell(), second = sweet2.cell();
    // Clears pressedSweet, so the finger has to press anew before it can swap again. Both
    // parameters refer to the sweets themselves and stay usable.
    let_go();
    if (!board_.accepts_swap(first, second)) {
        // A refused swap costs one second. A barrier never gets this far, because CanMove has
        // already turned it away.
        gameTime.add(-1);
        Fgui->ShowChange(time_left, "-1", false);
        run(WaitPopSweetTime(sweet1, sweet2));
        return;
    }
    hub::play("SweetSwap");
    // The board keeps no record of the exchange itself, so the objects are swapped by hand. This
    // must happen before show_changes, which looks them up by their new cells and would otherwise
    // clear the wrong ones.
    std::swap(sweet(first), sweet(second));
    sweet1.moveSweet->Move(second.x, second.y, fillTime);
    sweet2.moveSweet->Move(first.x, first.y, fillTime);
    board_.swap(first, second);
    show_changes();
    run(AllFill());
}

// Takes Refs by value because the sequence goes on after its caller has returned.
Sequence Pop_GameManager::WaitPopSweetTime(Ref<Pop_GameSweet> sweet1, Ref<Pop_GameSweet> sweet2) {
    sliding_back_ = true;
    // Both cells are noted before the first move, so the second pair of moves can bring the sweets
    // back. Neither board_ nor `sweets` is touched, as the exchange is only shown.
    const Cell first = sweet1->cell(), second = sweet2->cell();
    hub::play("SweetBack");
    sweet1->moveSweet->Move(second.x, second.y, fillTime);
    sweet2->moveSweet->Move(first.x, first.y, fillTime);
    co_await seconds(fillTime);
    sweet1->moveSweet->Move(first.x, first.y, fillTime);
    sweet2->moveSweet->Move(second.x, second.y, fillTime);
    co_await seconds(fillTime);
    // Presses are taken again only now, after two moves of 0.15 seconds each.
    sliding_back_ = false;
}

}  // namespace vt::sweets
