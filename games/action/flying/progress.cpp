/*
 * Counts rings through PickupSphere's event and ends the level once the count reaches the number
 * found at the start. Fuel is then switched off, the failure controller is told to leave, and a
 * coroutine fades the music and slows time. When that is done, time runs again and
 * LevelCompleteController loads the next scene or repeats this one.
 */
#include "games/action/flying/progress.h"

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/action/flying/end_fades.h"
#include "games/action/flying/failure.h"
#include "games/action/flying/fuel.h"
#include "games/action/flying/music.h"
#include "games/action/flying/pickups.h"
#include "games/action/flying/scenes.h"

namespace vt::flying {
namespace {

// Gives null both when no object has the name and when the object lacks the part, so callers test
// the result before use.
template <class Part>
Part* part_named(const char* name) {
    Object* object = find_object(name);
    return object ? object->get<Part>() : nullptr;
}

}  // namespace

void GameProgressTracker::on_created() {
    PickupSphere::OnCollectEvent.tell(*this, [this] { count(); });
}

void GameProgressTracker::on_started() {
    if (!pickupsCurrentText) pickupsCurrentText = part_named<Label>("PickupsCurrent");
    if (!pickupsTotalText) pickupsTotalText = part_named<Label>("PickupsTotal");
    if (!pickupIconImage) pickupIconImage = part_named<Group>("PickupIcon");
    // Counted here and not in on_created, where Aerovane_PickUps is still choosing which rings to
    // switch on.
    num_pickups_total_ = static_cast<int>(all_of<PickupSphere>().size());
    if (pickupsTotalText) pickupsTotalText->set_text(std::to_string(num_pickups_total_));
}

void GameProgressTracker::on_disabled() {
    // If this part is switched off in the middle of complete(), time would otherwise stay slowed.
    let_time_run();
}

void GameProgressTracker::count() {
    // Tested before the increment, so the counter fades in with the first ring and not again.
    if (num_pickups_collected_ == 0) show_counter();
    ++num_pickups_collected_;
    log_info(std::to_string(num_pickups_collected_));
    if (pickupsCurrentText) pickupsCurrentText->set_text(std::to_string(num_pickups_collected_));
    if (num_pickups_collected_ >= num_pickups_total_) RegisterLevelComplete();
}

void GameProgressTracker::show_counter() {
    constexpr float length = 5;
    if (pickupIconImage) fade_to(*pickupIconImage, 1, length);
    if (pickupsCurrentText) fade_to(*pickupsCurrentText, 1, length);
    if (pickupsTotalText) fade_to(*pickupsTotalText, 1, length);
}

void GameProgressTracker::RegisterLevelComplete() {
    if (FuelController* fuel = first_of<FuelController>()) fuel->set_enabled(false);
    if (LevelFailController* failure = first_of<LevelFailController>()) failure->leave();
    run(complete());
}

Sequence GameProgressTracker::complete() {
    Ref<SoundSource> music;
    if (const MusicController* controller = first_of<MusicController>()) music = controller->gameplay;
    // Real time, because the scaled clock would slow down along with the scale that this loop
    // sets.
    double last = Time::real_now();
    float scale = 1;
    // What is left falls by half of itself per real second, so it goes from 1 to 0.1 in about 4.6
    // seconds. The scale shrinks by the same share and ends near a tenth, too.
    for (float left = 1; left > 0.1f; co_await end_of_frame()) {
        const float share = static_cast<float>(Time::real_now() - last) * 0.5f;
        // Moved on before the test for a stop, so a long halt isn't made up for in one leap. The
        // continue still waits for the end of the frame.
        last = Time::real_now();
        if (Time::own_scale() == 0) continue;  // the host has stopped it
        blend_bloom(2.3f, 0.4f, share);
        if (music) music->set_volume(music->volume() * (1 - share));
        scale -= scale * share;
        slow_time(scale);
        left -= left * share;
    }
    let_time_run();
    if (LevelCompleteController* controller = first_of<LevelCompleteController>())
        controller->HandleLevelComplete();
}

void LevelCompleteController::HandleLevelComplete() {
    if (restartCurrentScene) return Scenes::reload();
    const std::vector<std::string>& order = scenes::in_order();
    const auto active = std::find(order.begin(), order.end(), Scenes::active());
    // The last scene and a scene that isn't in the list both fail this test and are loaded again.
    // From Aerovane_Level3 the way leads to the completed screen.
    if (active != order.end() && active + 1 != order.end()) return Scenes::load(*(active + 1));
    Scenes::reload();
    log_error("AEROVANE: Trying to load next scene from the last scene.");
}

}  // namespace vt::flying
