/*
 * Runs a search for differences between two pictures against a clock. The order of the pairs is
 * drawn and the first one prepared before the start panel lets StartGame show it. Taps reach the
 * item, which counts finds and passes the rest on to the manager; the last find of a pair leads to
 * NetLevel, and an empty clock to GameOver. IsGame guards taps, the clock and the change of pairs,
 * so it has to be cleared as soon as a run ends.
 */
#include "games/panel_hosted/finding_fault/finding_fault_manager.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/texts.h"
#include "hub/common_tool.h"
#include "hub/game.h"
#include "hub/resource_const.h"

namespace vt::finding_fault {
namespace {

constexpr float solved_bonus = 7.5f;  // seconds
constexpr float badge_seconds = 1.5f;
constexpr float cross_seconds = 0.5f;
constexpr float patience = 20;   // without a find, before a light helps
constexpr float hint_pause = 8;  // until it comes again
constexpr float hint_seconds = 1.6f;
constexpr float hint_margin = 70;  // around what a found mark would ring
constexpr int most_misses = 3;     // one after the other, before the pictures rest
constexpr float rest_seconds = 1.5f;
constexpr float run_seconds = 180;
constexpr const char* WinSound[] = {"FindingFaultRight0", "FindingFaultRight1"};
constexpr const char* LoseSound[] = {"Wrong0", "Wrong1"};

// The places of the values on the bar.
enum Value { level_value, time_value, left_value };

}  // namespace

// Expects to be called once for each difference, as every call raises id.
void FindingFaultItem::ChooseTrue(const std::vector<Ref<Object>>& marks) {
    if (!Manager->running()) return;
    hub::play(Random::pick(WinSound));
    for (const auto& mark : marks) {
        mark->set_active(true);
        ui::pop_up(*mark);
    }
    // Exactly the first find of a pair prepares the next one, so it is ready by the time NetLevel
    // shows it.
    if (++id == 1) Manager->prepare_next();
    Manager->begin_search();
    Manager->show_left(Index - id);
    // Comes last, since NetLevel moves on to the next pair and the bar should have shown 0 left
    // before.
    if (id >= Index) Manager->NetLevel();
}

void FindingFaultItem::ChooseFalse(const PointerEvent& event) {
    if (Manager->running()) Manager->FalseAnim(event.position);
}

void FindingFaultItem::reveal() {
    for (const auto& difference : marks)
        for (const auto& mark : difference) {
            // Found marks are already active and keep their colour; only the missing ones turn to
            // the bad one.
            if (mark->active_self()) continue;
            mark->set_active(true);
            mark->need<RoundBox>().border_color = look::bad;
            ui::pop_up(*mark);
        }
}

void FindingFaultItem::hint() {
    // Looking at the first mark is enough, because ChooseTrue switches on all marks of a
    // difference together.
    const auto hidden = std::find_if(marks.begin(), marks.end(),
                                     [](const auto& difference) { return !difference[0]->active_self(); });
    if (hidden == marks.end()) return;
    for (const auto& mark : *hidden) {
        const Rect& place = mark->need<Rect>();
        // The light is an object of its own beside the mark. The mark stays inactive, so the
        // difference still counts as hidden and can be hinted at again.
        auto light =
            ui::well(*mark->parent(), "Hint").size(place.size() + hint_margin).with([](RoundBox& box) {
                box.set_color(Color::white.with_alpha(0.3f));
                box.radius = 1000;
                box.border = 14;
                box.border_color = Color::white;
                box.takes_presses = false;
            });
        light.rect().set_position(place.position());
        Group& shine = light.object().add<Group>();
        shine.opacity = 0;
        // One pass takes 1.6 / 4 = 0.4 seconds, and the light is destroyed when the passes are
        // over.
        fade_to(shine, 1, hint_seconds / 4).repeat(3, true).then([&shine] { destroy(shine.object()); });
    }
}

// Called at each find, so only misses in a row add up and the wait for a hint begins anew.
void FindingFaultManager::begin_search() {
    since_found_ = 0;
    misses_ = 0;
}

void FindingFaultManager::on_started() {
    std::vector<int> numbers(pair_count);
    std::iota(numbers.begin(), numbers.end(), 0);
    // The order must stand before prepare(0), which looks up its number in it.
    LevelPrefabs = choose_pairs(Common_Tool::RandomSort(numbers));
    prepare(0);
    mainBase->MyDelegate.push_back([this] { StartGame(); });
}

void FindingFaultManager::prepare_next() {
    // After the last pair there is nothing to prepare. CurIevle still names the pair on show here,
    // as NetLevel raises it later.
    if (CurIevle + 1 < LevelPrefabs.size()) prepare(CurIevle + 1);
}

void FindingFaultManager::prepare(std::size_t place) {
    const int number = LevelPrefabs[place];
    next_ = {number, compose(number),
             Bundle::open(ResourceConst::StreamingAssets::GAMERESOURCES() + "finding_fault")};
    // The pictures are asked for ahead of show_pair, and the results are not used here.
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
    // Builds from next_ and not from CurIevle, so prepare must have run for this very place
    // before.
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
    since_found_ += Time::step();
    if (since_found_ > patience) {
        // Set back by 8 and not to 0: the first hint comes after 20 seconds, and as 12 are left on
        // the count, further ones follow every 8.
        since_found_ -= hint_pause;
        Go->hint();
        hub::play("StarEarned", 0.4f);
    }
    // Left to the end, so the bar has shown the final time before the run closes.
    if (over) GameOver();
}

void FindingFaultManager::FalseAnim(vec2 screen) {
    if (++misses_ >= most_misses) rest();
    Timer.add(-1);
    gameBase->ShowChange(time_value, "-1", false);
    hub::play(Random::pick(LoseSound));
    Canvas& canvas = *BG->get_in_parents<Canvas>();
    // The tap comes in screen coordinates; the text and the cross are placed in those of the
    // canvas.
    const vec2 place = canvas.point_on(canvas.object().need<Rect>(), screen);
    ui::floating_text(canvas.object(), place + vec2(0, 60), "-1", look::bad, 80);
    // While a cross still shows, another miss costs its second and shows its text, but the cross
    // is neither moved nor started again.
    if (std::exchange(IDOScale, true)) return;
    False->transform().set_local_position(vec3(place, 0));
    False->set_active(true);
    False->transform().set_local_scale(0);
    scale_to(*False, 1, cross_seconds).ease(ease::out_back).then([this] {
        False->set_active(false);
        IDOScale = false;
    });
}

/// The pictures take no taps for a moment.
void FindingFaultManager::rest() {
    misses_ = 0;
    Go->need<Group>().takes_presses = false;
    ui::toast(*BG->parent(), "先看仔细，再点", rest_seconds);
    delay("Rest", rest_seconds, [this] {
        // The pair may have been solved or be gone by now. A solved one has to stay closed to taps
        // behind its badge.
        if (Go && Go->id < Go->Index) Go->need<Group>().takes_presses = true;
    });
}

void FindingFaultManager::NetLevel() {
    Timer.add(solved_bonus);
    gameBase->ShowChange(time_value, "+7.5", true);
    ++CurIevle;
    if (CurIevle == LevelPrefabs.size()) {
        // Stops the clock and the taps before the celebration, so GameOver can't follow a run that
        // was won.
        IsGame = false;
        ui::floating_text(*BG->parent(), {0, 0}, "全部找到了！", look::gold, 170);
        ui::celebrate(*BG->parent());
        return settlement->passed(static_cast<int>(CurIevle) + 1);
    }
    // The solved pair is seen behind its badge, and takes no more taps.
    Go->need<Group>().takes_presses = false;
    success->set_active(true);
    success->transform().set_local_scale(0);
    hub::play("Great");
    scale_to(*success, 1, badge_seconds).ease(ease::out_elastic).then([this] {
        success->set_active(false);
        // The clock runs on behind the badge and may end the run there. The old pair then stays,
        // and no new one is shown.
        if (!IsGame) return;
        destroy(Go->object());
        show_pair();
    });
}

void FindingFaultManager::GameOver() {
    IsGame = false;
    // The time can run out while the badge is up, and it would cover the pictures.
    success->set_active(false);
    Go->reveal();
    hub::play("Lose");
    settlement->ended(static_cast<int>(CurIevle) + 1);
}

}  // namespace vt::finding_fault
