/*
 * Moves the music from menu to flight by listening to events, and plays the tank's sounds. Play
 * fades the menu's piece out and the take-off starts the gameplay piece shortly after. A request
 * to revive fades that one out, and the grant ends the fade and makes sure that it plays.
 */
#include "games/action/flying/music.h"

#include <glm/glm.hpp>

#include "engine/scene/time.h"
#include "games/action/flying/failure.h"
#include "games/action/flying/fuel.h"
#include "games/action/flying/start.h"
#include "games/action/flying/take_off.h"

namespace vt::flying {
namespace {

/// What is left of a volume after so many real seconds of a fade.
float left_since(double start, float speed) {
    // The edges are swapped on purpose, so the curve falls from 1 to 0 as time times speed goes
    // from 0 to 1: at a speed of 0.5 it is 0.5 after one second and 0 after two. Real time lets
    // fades go on while the game's time stands still.
    return glm::smoothstep(1.0f, 0.0f, static_cast<float>(Time::real_now() - start) * speed);
}

}  // namespace

void MusicController::on_created() {
    if (menu) init_menu_volume_ = menu->volume();
    if (changeMusicOnTakeOff) {
        UIEventsPublisher::OnPlayEvent.tell(*this, [this] { run(fade_menu_out()); });
        TakeOffPublisher::OnTakeOffEvent.tell(
            *this, [this] { delay("StartGameplayCore", 0.5f, [this] { StartGameplayCore(); }); });
    }
    RevivePermissionProvider::OnReviveRequested.tell(*this, [this] { run(fade_gameplay_out()); });
    RevivePermissionProvider::OnReviveGranted.tell(*this, [this] {
        // Ends the fade begun by the request, which would otherwise go on and pause the piece
        // after the revival.
        stop_all();
        StartGameplayCore();
    });
}

void MusicController::on_started() {
    if (menu && playOnStart) menu->play();
}

Sequence MusicController::fade_menu_out() {
    const double start = Time::real_now();
    for (float left = 1; left > 0.01f; co_await end_of_frame()) {
        // At the default speed of 1 the fade spans 10 seconds, and the loop ends at about 9.4,
        // when 0.01 is left. The speed must be above zero, or the loop never ends.
        left = left_since(start, 0.1f * menuMusicFadeOutSpeed);
        menu->set_volume(init_menu_volume_ * left);
    }
    menu->stop();
    // Restored only after the stop, so the full volume isn't heard now but is there for the next
    // start.
    menu->set_volume(init_menu_volume_);
}

Sequence MusicController::fade_gameplay_out() {
    const float volume = gameplay->volume();
    const double start = Time::real_now();
    for (float left = 1; left > 0.01f; co_await end_of_frame()) {
        left = left_since(start, 0.5f);
        gameplay->set_volume(volume * left);
    }
    gameplay->pause();
    gameplay->set_volume(volume);
}

void MusicController::StartGameplayCore() {
    // Leaves a piece that already plays alone, so repeated calls don't start it again.
    if (gameplay && !gameplay->playing()) gameplay->play();
}

void MusicController::Pause() {
    for (const Ref<SoundSource>& source : {menu, gameplay})
        if (source && source->playing()) source->pause();
}

void MusicController::UnPause() {
    for (const Ref<SoundSource>& source : {menu, gameplay})
        if (source && !source->playing()) source->resume();
}

void SfxController::on_created() {
    const auto play = [this](const std::shared_ptr<const SoundClip>& clip) {
        // Holds its own copy of the clip, so a clip set after creation isn't heard; the source is
        // looked up only when the event comes.
        return [this, clip] { audioSource->play_once(clip); };
    };
    FuelController::OnFuelLowEvent.tell(*this, play(lowFuelSound));
    FuelController::OnFuelEmptyEvent.tell(*this, play(levelFailSound));
    RevivePermissionProvider::OnReviveGranted.tell(*this, play(userRevivedSound));
}

}  // namespace vt::flying
