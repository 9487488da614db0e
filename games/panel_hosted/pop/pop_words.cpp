// What the player is told: which swap there is, and what the last one brought.
#include <algorithm>
#include <map>

#include "engine/motion/tween.h"
#include "engine/storage/preferences.h"
#include "games/common/rising_word.h"
#include "games/panel_hosted/pop/pop_game_manager.h"

namespace vt::pop {
namespace {

// Seconds without a touch.
constexpr float until_first_hand = 0.4f;  // to who never made a swap
constexpr float until_hint = 5;
constexpr float between_hints = 2.5f;
constexpr float until_hand = until_hint + 2 * between_hints;

constexpr std::size_t cheered = 5;  // sweets that go together

}  // namespace

void Pop_GameManager::help() {
    if (!takes_presses() || pressedSweet) return end_help();
    const bool beginner = !Preferences::integer(knows_swaps);
    const bool hand_is_due = hand_.is_due(true, beginner ? until_first_hand : until_hand);
    const float until_first = beginner ? until_first_hand : until_hint;
    if (hand_.waited < until_first + between_hints * static_cast<float>(hints_)) return;
    const std::optional<Swap> swap = board_.best_swap();
    if (!swap) return;
    streak_ = 0;
    show_swap(*swap);
    ++hints_;
    if (hand_is_due)
        hand_ = show_hand(CanvasUI->object(), Gesture::swipe, sweet(swap->from)->object(),
                          sweet(swap->to)->object());
}

/// The sweet leans over to where it could go, and those that would go with it stir.
void Pop_GameManager::show_swap(const Swap& swap) {
    sweet(swap.from)->moveSweet->lean(board_.cells().place(swap.to) - board_.cells().place(swap.from));
    for (const Cell cell : swap.goes)
        if (cell != swap.to) punch_scale(sweet(cell)->object(), 0.18f, 1.1f);
}

void Pop_GameManager::end_help() {
    hints_ = 0;
    hand_.end();
}

void Pop_GameManager::praise_cleared() {
    if (chain_ == 0 || gameOver) return;
    std::map<int, std::vector<Cell>> groups;
    for (const Change& change : board_.changes)
        if (change.kind == Change::Kind::cleared) groups[change.group].push_back(change.to);
    if (groups.empty()) return;
    std::size_t most = 0;
    for (const auto& [group, cells] : groups) {
        most = std::max(most, cells.size());
        if (!IsRefresh)
            say("+" + std::to_string(cells.size()), middle_of(cells),
                0.3f + 0.12f * static_cast<float>(cells.size()));
    }
    if (chain_ > 1)
        say(std::to_string(chain_) + "连消！", middle_of(groups.begin()->second) - vec3(0, 0.8f, 0),
            0.4f + 0.08f * static_cast<float>(chain_));
    ++chain_;
    if (!IsRefresh && most >= cheered) praise->cheer();
}

vec3 Pop_GameManager::middle_of(const std::vector<Cell>& cells) const {
    vec3 sum{0};
    for (const Cell cell : cells) sum += CorrectPositon(cell.x, cell.y);
    return sum / static_cast<float>(cells.size());
}

/// A word rises from there, and stays below the bar.
void Pop_GameManager::say(const std::string& words, vec3 place, float size, float seconds) const {
    constexpr float largest = 1.2f, way = 0.7f;
    place.y = std::min(place.y, CorrectPositon(0, 0).y - way);
    raise_word(place, words,
               {.size = std::min(size, largest), .way = {0, way}, .seconds = seconds, .order_in_layer = 50});
}

}  // namespace vt::pop
