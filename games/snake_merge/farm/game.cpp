/*
 * Applies the rules to each tap: it changes the board, the held piece and the counters, and queues
 * a step for whatever is to be seen. The tap functions end in take_steps, which hands the queue
 * over and leaves it empty. begin has to run first, as it loads the stored state. A placement
 * takes two taps on the same cell: the first works out the group in combineObjects, the second
 * uses it, and syncCJew drops such a pending choice whenever it no longer holds.
 */
#include "games/snake_merge/farm/game.h"

#include <numeric>

#include "engine/scene/random.h"
#include "games/snake_merge/farm/stored.h"

namespace vt::farm {
namespace {

constexpr int first_pieces = 6;
constexpr int chest_coins = 200;

/// A piece as it was stored; what is none counts as missing.
int stored_piece(const char* key) {
    // Wildcards and tools pass as well, since they may be held or kept though they never stand on
    // the board.
    const int code = Preferences::integer(key);
    return is_piece(code) ? code : nothing;
}

}  // namespace

int Game::getRnd(int animals) {
    // 30 to 49 gives a 2, 50 to 59 an animal, 60 to 62 a higher plant, 63 an item and the rest a
    // 1. Each animal already on the board is one more chance that a drawn animal becomes a 1
    // instead, which keeps their number down.
    const int drawn = Random::range(1, 100);
    if (drawn >= 30 && drawn < 50) return 2;
    if (drawn >= 50 && drawn < 60) {
        for (int i = 0; i < animals; ++i)
            if (Random::range(0, 3) == 0) return 1;
        return animal;
    }
    if (drawn >= 60 && drawn < 63) return Random::range(3, 6);
    if (drawn == 63) return Random::range(allfit, shove);
    return 1;
}

std::vector<int>& Game::ListRandomInt(std::vector<int>& list) {
    const int count = static_cast<int>(list.size());
    for (int& entry : list) std::swap(entry, list[static_cast<std::size_t>(Random::range(0, count - 1))]);
    return list;
}

Steps Game::begin() {
    data.initData();
    // The board is read before any piece is drawn, because draw counts its animals. A text that
    // can't be read gives an empty board, which createJews then fills.
    mapData = Board::read(Preferences::text("jewMap")).value_or(Board());
    cJewNo = stored_piece("cjew");
    cPreviewNo = stored_piece("cpreview");
    slots = {stored_piece("ready1"), stored_piece("ready2")};
    if (cJewNo == nothing) generateNew();
    // Needed only where a held piece was stored without a preview; generateNew has already drawn
    // one otherwise.
    if (cPreviewNo == nothing) cPreviewNo = draw();
    if (mapData.empty()) createJews();
    end_if_full();  // it may have been left in the moment of its end
    return take_steps();
}

void Game::generateNew() {
    cJewNo = cPreviewNo != nothing ? cPreviewNo : draw();
    cPreviewNo = draw();
    steps.push_back(Dealt{});
}

void Game::createJews() {
    std::vector<int> places(layout.count());
    std::iota(places.begin(), places.end(), 0);
    // Shuffling all the cell numbers and keeping the first six yields six different cells without
    // retries.
    ListRandomInt(places).resize(first_pieces);
    Laid laid;
    for (const int place : places) {
        laid.cells.push_back(layout.cell(static_cast<std::size_t>(place)));
        mapData.set(laid.cells.back(), Random::range(1, 4));
    }
    steps.push_back(laid);
    saveAllJew();
}

Steps Game::On_TouchStart(Cell cell) {
    if (data.isFail || data.isLock != 0 || !layout.has(cell)) return {};
    if (mapData[cell] == nothing)
        touch_free(cell);
    else
        touch_taken(cell);
    saveAllJew();
    return take_steps();
}

void Game::touch_free(Cell cell) {
    cJew = cell;
    // A tap on another cell counts as a first tap again and replaces the group. Animals never
    // merge, so they get an empty one.
    if (std::exchange(cBlock, cell) != cell) {
        combineObjects = is_animal(cJewNo) ? Group() : mapData.checkCombine(cell, cJewNo);
    } else if (is_tool(cJewNo)) {
        syncCJew();
    } else {
        place(cell);
    }
}

void Game::place(Cell cell) {
    const Group group = std::exchange(combineObjects, {});
    if (group) {
        merge(group, cell, false);
    } else {
        // A wildcard that completes nothing becomes a plant of level 1; its own code may not stand
        // on a board.
        if (cJewNo == allfit) cJewNo = 1;
        mapData.set(cell, cJewNo);
        data.addJewNo(cJewNo);
        data.addStep();
        steps.push_back(Placed{cell, cJewNo});
    }
    steps.push_back(Touched{});
    generateNew();
    checkMonster();
    // Fullness is judged last, because trapped animals may become tombs that merge and free cells
    // again.
    end_if_full();
}

void Game::end_if_full() {
    if (!mapData.full()) return;
    data.isFail = true;
    steps.push_back(Ended{});
}

void Game::merge(Group group, Cell into, bool tombs) {
    // The target is usually one of the cells, so all are cleared before the result is written; the
    // other way round would wipe it.
    for (const Cell cell : group.cells) mapData.set(cell, nothing);
    mapData.set(into, group.cCombineResult);
    data.addJewNo(group.cCombineResult);
    data.cScore += group.combineScore;
    steps.push_back(Merged{std::move(group.cells), into, group.cCombineResult, group.combineScore, tombs});
}

void Game::touch_taken(Cell cell) {
    if (mapData[cell] == chest) open(cell);
    if (!is_tool(cJewNo)) {
        // A tool needs two taps on the same cell: the first only marks it in cJew, the second uses
        // the tool there.
        syncCJew();
    } else if (std::exchange(cJew, cell) == cell) {
        use_item(cell);
    } else {
        combineObjects = {};
    }
}

void Game::open(Cell cell) {
    mapData.set(cell, nothing);
    data.cCoin += chest_coins;
    steps.push_back(Opened{cell, chest_coins});
}

void Game::use_item(Cell cell) {
    syncCJew();
    data.addStep();
    data.addItemUse();
    // The code is read before either branch clears the cell, as both still need it.
    const int code = mapData[cell];
    if (cJewNo == shove) {
        // The dug-up piece takes the tool's place in the hand, so nothing is dealt and the preview
        // stays.
        cJewNo = code;
        mapData.set(cell, nothing);
        steps.push_back(DugUp{cell});
    } else {
        steps.push_back(Bombed{cell});
        generateNew();
        mapData.set(cell, nothing);
        if (is_animal(code)) bomb_animal(cell);
    }
    if (mapData.empty()) createJews();
}

void Game::bomb_animal(Cell cell) {
    data.addKill(animal, 1);
    bury({cell});
    merge_tombs(cell);
    // The tomb can block the way out for animals that had relied on this one's free neighbour, so
    // the rest are checked again.
    checkMonster();
}

void Game::bury(const std::vector<Cell>& cells) {
    for (const Cell cell : cells) {
        mapData.set(cell, small_tomb);
        data.addJewNo(small_tomb);
    }
    steps.push_back(Buried{cells});
}

void Game::merge_tombs(Cell cell) {
    if (const Group group = mapData.checkCombine(cell, small_tomb)) merge(group, cell, true);
}

void Game::checkMonster() {
    for (const Cell cell : mapData.animals()) {
        if (!is_animal(mapData[cell])) continue;  // buried with another one
        const std::vector<Cell> herd = mapData.trapped(cell);
        if (herd.empty()) continue;
        data.addKill(animal, static_cast<int>(herd.size()));
        bury(herd);
        // The start cell is last in a herd, so with two or more animals the tombs gather at the
        // first neighbour found. Three trapped animals become three small tombs and at once a big
        // one, for 300 points.
        merge_tombs(herd.front());
    }
    syncCJew();
}

std::optional<Cell> Game::detectMove(Cell from) {
    const std::vector<Cell> free = mapData.beside(from, nothing);
    if (free.empty()) return std::nullopt;
    const Cell to = Random::pick(free);
    mapData.set(from, nothing);
    mapData.set(to, animal);
    // The board has changed, so the next tap must count as a first one and work out its group
    // anew.
    cBlock.reset();
    saveAllJew();
    return to;
}

Steps Game::touchReady(int type) {
    // Type 0 looks for a free slot, 1 before 2. When both are taken it ends at slot 2, and nothing
    // moves, since only a tap on the slot itself exchanges pieces.
    const int slot = type != 0 ? type : slots[0] == nothing ? 1 : 2;
    int& kept = slots[static_cast<std::size_t>(slot - 1)];
    if (kept == nothing) {
        kept = cJewNo;
        steps.push_back(Kept{slot});
        syncCJew();
        generateNew();
    } else if (type != 0) {
        std::swap(kept, cJewNo);
        steps.push_back(Exchanged{slot});
        syncCJew();
    }
    saveReadyJew();
    return take_steps();
}

Steps Game::generateSpecial(int itemNo) {
    cJewNo = itemNo;
    syncCJew();
    saveReadyJew();
    steps.push_back(Taken{});
    return take_steps();
}

void Game::syncCJew() {
    cJew.reset();
    cBlock.reset();
    combineObjects = {};
}

void Game::saveReadyJew() const {
    Preferences::set("cpreview", cPreviewNo);
    Preferences::set("cjew", cJewNo);
    Preferences::set("ready1", slots[0]);
    Preferences::set("ready2", slots[1]);
}

void Game::saveAllJew() const {
    saveReadyJew();
    data.saveOthers();
    Preferences::set("jewMap", mapData.text());
}

}  // namespace vt::farm
