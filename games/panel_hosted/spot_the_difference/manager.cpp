/*
 * Runs a timed series of picture pairs. on_started draws the run's pairs and prepares the first;
 * the start panel's delegate then starts the clock and shows it. Taps arrive through
 * FindingFaultItem: right ones lead to NetLevel once all differences are found, wrong ones cost
 * time. next_ must be prepared before show_pair builds from it, which the first find of each pair
 * sees to.
 */
#include "games/panel_hosted/spot_the_difference/manager.h"

#include <numeric>

#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "games/common/texts.h"
#include "hub/common_tool.h"
#include "hub/game.h"
#include "hub/resource_const.h"

namespace vt::spot_the_difference {
namespace {

constexpr float run_seconds = 180;
constexpr float solved_bonus = 7.5f;  // seconds
constexpr float badge_seconds = 1.5f;
constexpr float cross_seconds = 0.5f;
constexpr const char* WinSound[] = {"FindingFaultRight0", "FindingFaultRight1"};
constexpr const char* LoseSound[] = {"Wrong0", "Wrong1"};

// The places of the values on the bar.
enum Value { level_value, time_value, left_value };

}  // namespace

void FindingFaultItem::ChooseTrue(const std::vector<Ref<Object>>& marks) {
    if (!Manager->running()) return;
    hub::play(Random::pick(WinSound));
    for (const auto& mark : marks) {
        // The active mark is also what tells make_pair's handler that this difference is found, so
        // it must be set for the count to stay right.
        mark->set_active(true);
        ui::pop_up(*mark);
    }
    // At the first find the shown pair no longer needs next_, since its objects keep no reference
    // to it.
    if (++id == 1) Manager->prepare_next();
    Manager->show_left(Index - id);
    // Stays last, because NetLevel destroys the object that this component belongs to.
    if (id >= Index) Manager->NetLevel();
}

void FindingFaultItem::ChooseFalse(const PointerEvent& event) {
    if (Manager->running()) Manager->FalseAnim(event.position);
}

void FindingFaultManager::on_started() {
    std::vector<int> numbers(pair_count);
    std::iota(numbers.begin(), numbers.end(), 0);
    LevelPrefabs = Common_Tool::RandomSort(numbers);
    // Needs pairs_of_a_run to be no more than pair_count; a longer list would be filled up with
    // pair 0.
    LevelPrefabs.resize(pairs_of_a_run);
    prepare(0);
    mainBase->MyDelegate += [this] { StartGame(); };
}

void FindingFaultManager::prepare_next() {
    if (CurIevle + 1 < LevelPrefabs.size()) prepare(CurIevle + 1);
}

void FindingFaultManager::prepare(std::size_t place) {
    const int number = LevelPrefabs[place];
    next_ = {number, compose(number),
             Bundle::open(ResourceConst::StreamingAssets::GAMERESOURCES() + "spot_the_difference")};
    // The results are dropped: the calls are made for the reading, and make_half asks the same
    // bundle for these names later.
    for (const auto& half : next_.scene.halves)
        for (const Thing& thing : half) next_.picture(thing.icon);
    next_.picture(next_.scene.ground);
}

void FindingFaultManager::StartGame() {
    IsGame = true;
    Timer.set(run_seconds);
    show_pair();
}

void FindingFaultManager::show_pair() {
    Go = make_pair(*BG, next_, *this);
    ui::pop_up(Go->object());
    gameBase->SetValueText(level_value, level_text(static_cast<int>(CurIevle) + 1), false);
    show_left(Go->Index);
}

void FindingFaultManager::show_left(int differences) {
    gameBase->SetValueText(left_value, std::to_string(differences), false);
}

void FindingFaultManager::on_frame() {
    if (!IsGame) return;
    const bool over = Timer.pass(Time::step());
    gameBase->SetValueText(time_value, std::to_string(Timer.shown()), false);
    if (over) GameOver();
}

void FindingFaultManager::FalseAnim(vec2 screen) {
    // Taken off before the check below, so a tap costs its second even while the cross still shows
    // an earlier one.
    Timer.add(-1);
    gameBase->ShowChange(time_value, "-1", false);
    hub::play(Random::pick(LoseSound));
    if (std::exchange(IDOScale, true)) return;
    Canvas& canvas = *BG->get_in_parents<Canvas>();
    False->transform().set_local_position(vec3(canvas.point_on(canvas.object().need<Rect>(), screen), 0));
    False->set_active(true);
    False->transform().set_local_scale(0);
    scale_to(*False, 1, cross_seconds).ease(ease::out_back).then([this] {
        False->set_active(false);
        IDOScale = false;
    });
}

void FindingFaultManager::NetLevel() {
    Timer.add(solved_bonus);
    // The text is written out, so it has to change together with solved_bonus.
    gameBase->ShowChange(time_value, "+7.5", true);
    destroy(Go->object());
    ++CurIevle;
    if (CurIevle == LevelPrefabs.size()) {
        IsGame = false;
        return settlement->passed(static_cast<int>(CurIevle) + 1);
    }
    success->set_active(true);
    success->transform().set_local_scale(0);
    hub::play("LevelUp");
    // The clock runs on behind the badge: with 20 seconds left, the bonus makes 27.5 and the next
    // pair appears at about 26. If the time ends meanwhile, IsGame is false and no pair is shown.
    scale_to(*success, 1, badge_seconds).ease(ease::out_elastic).then([this] {
        success->set_active(false);
        if (IsGame) show_pair();
    });
}

void FindingFaultManager::GameOver() {
    IsGame = false;
    // The time may run out while the badge is still growing.
    success->set_active(false);
    BG->set_active(false);  // the pictures make room for the pattern around the card
    hub::play("Lose");
    settlement->ended(static_cast<int>(CurIevle) + 1);
}

}  // namespace vt::spot_the_difference
