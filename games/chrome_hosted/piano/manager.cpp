/*
 * Drops a tune as falling notes onto a keyboard and scores key presses by how near the line the
 * matching note is. Init() lays the field and fills notes_; from then on each note moves itself
 * and leaves notes_ through judge() when its key is pressed, or through miss() when it sinks below
 * catcher. Both change Score: on_fixed_step() ends the run once that is below 1, end_after() when
 * the time is up. running_ gates movement, judging and both endings.
 */
#include "games/chrome_hosted/piano/manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::piano {
namespace {

constexpr float unit = 2.4f;                // on the canvas, of the piano's own heights
constexpr float first_height = 500 * unit;  // of the first note above its key
// Tied to the default speeds: 400 units a beat at 286 units a second are about 1.4 s.
constexpr float seconds_a_beat = 1.4f;
constexpr float last_seconds = 3;  // after the tune's beats
constexpr float replay_fade = 0.05f;
constexpr float dip_seconds = 10 / 30.0f;
constexpr int penalty = 5;
constexpr float fade_in_height = 92;

}  // namespace

void Piano_Item::on_started() {
    posInit = transform().local_position();
    top_ = need<RoundBox>().top;
    bottom_ = need<RoundBox>().bottom;
}

void Piano_Item::playTone() {
    if (Time::scale() == 0) return;
    sound();
    dip();
    melody->judge(object().name());
}

/// A tone that still sounds fades out first.
void Piano_Item::sound() {
    // Most keys are never pressed: to decode the tones of all would halt the start.
    if (!audioS) audioS = hub::add_sound(object(), "Piano" + object().name());
    SoundSource& tone = *audioS;
    if (!tone.playing()) return tone.play();
    // The fade keeps its slope: 0.05 s from full volume, 0.02 s from 0.4.
    change_value(
        tone, tone.volume(), 0, tone.volume() * replay_fade,
        [&tone](float volume) { tone.set_volume(volume); }, "volume")
        .then([&tone] {
            // The fade ends at 0, so without this the tone would start again unheard.
            tone.set_volume(1);
            tone.play();
        });
}

void Piano_Item::dip() {
    change_value(
        *this, 0, 3.14159265f, dip_seconds,
        [this](float turn) {
            const float depth = std::sin(turn);
            // Half a sine turn takes depth from 0 to 1 and back. Measured from posInit, not from
            // the present place, so that a press during a dip can't make the key drift.
            transform().set_local_position(posInit - vec3(0, depth * distKey, 0));
            auto& box = need<RoundBox>();
            box.top = Color::lerp(top_, color, depth * 0.6f);
            box.bottom = Color::lerp(bottom_, color, depth);
        },
        "dip");
}

void Piano_Note::on_fixed_step() {
    if (!melody->running()) return;
    const vec3 place = transform().local_position() - vec3(0, speed * Time::step(), 0);
    transform().set_local_position(place);
    // 0 at top and above, 0.5 at 46 units below it, 1 from 92 on.
    need<Group>().opacity = std::clamp((melody->top - place.y) / fade_in_height, 0.0f, 1.0f);
    if (place.y < melody->catcher) melody->miss(*this);
}

void Piano_Note::Particles(bool scored) {
    set_enabled(false);
    scale_to(object(), scored ? 1.7f : 0.6f, 0.18f).ease(ease::out_quad);
    fade_to(need<Group>(), 0, 0.18f).then([this] { destroy(object()); });
}

void Piano_Melody::on_started() {
    FGUI = add_chrome(object(), "PianoGame", [this] { Init(); });
    FGUI->has_music = false;
}

void Piano_Melody::Init() {
    running_ = true;
    // Must come first: it sets keys, canv and top, which the notes need.
    make_field();
    drop_notes();
}

/// The tune is played twice.
void Piano_Melody::drop_notes() {
    const std::vector<Note> tune = melody(FGUI->selectIndexs[0]);
    float beats = 0;
    for (int time = 0; time < 2; ++time)
        for (const Note& sound : tune) {
            const Piano_Item& key = *keys.at(sound.name);
            Piano_Note& note = note_prefab(*canv, sound.name, key.need<Rect>().size().x);
            note._name = sound.name;
            note.melody = this;
            // At 400 units a beat the first note starts 1200 above its key, the next after half a
            // beat at 1400. The beats run on into the second round, so notes_ stays ordered from
            // lowest to highest, as judge() needs.
            note.transform().set_local_position(key.transform().local_position() +
                                                vec3(0, first_height + beats * partitureSpeed, 0));
            note.need<Group>().opacity = 0;
            notes_.emplace_back(note);
            beats += sound.beats;
        }
    const std::string length = std::to_string(notes_.size());
    log_info(length + " notes, " + length + " durations");
    run(end_after(beats * seconds_a_beat));
}

Sequence Piano_Melody::end_after(float tune_seconds) {
    log_info(std::to_string(tune_seconds));
    // A last note of one beat meets the line about 2.1 s after the beats are over, so 3 s leave
    // time to play it.
    co_await seconds(tune_seconds + last_seconds);
    // Reads and clears the flag in one step: a run already lost is not passed as well.
    if (std::exchange(running_, false)) FGUI->passed(Score);
}

void Piano_Melody::on_fixed_step() {
    if (!running_) return;
    if (Score >= 1) return FGUI->SetGameValue(0, std::to_string(Score), false);
    running_ = false;
    // May be below zero, as 3 points less a miss are -2.
    FGUI->lost(Score == FGUIManager::none ? 0 : Score);
}

void Piano_Melody::judge(const std::string& name) {
    if (!running_) return;
    const auto next = std::find_if(notes_.begin(), notes_.end(),
                                   [&](const Ref<Piano_Note>& note) { return note->_name == name; });
    if (next == notes_.end()) return;
    Piano_Note& note = **next;
    // Only the list entry goes; the note itself lives on for its burst. A badly timed press uses
    // its note up too, but costs no points.
    notes_.erase(next);
    const vec3 place = note.transform().local_position();
    // 36 units above the line are 15 after the division, which brings 5 points.
    const int points = points_for((place.y - scoringLine->transform().local_position().y) / unit);
    Score += points;
    if (points > 0) say(place.x, "+" + std::to_string(points), points > 7 ? look::gold : Color::white);
    note.Particles(points > 0);
}

void Piano_Melody::miss(Piano_Note& note) {
    Score -= penalty;
    hub::play("HitSoft", 0.4f);
    say(note.transform().local_position().x, "-" + std::to_string(penalty), look::bad);
    // Out of the list before it is destroyed, or judge() could still find it.
    std::erase(notes_, Ref(note));
    destroy(note.object());
}

/// On the key: above it, the next notes are to be read.
void Piano_Melody::say(float key, const std::string& words, Color color) {
    ui::floating_text(*canv, {key, 0}, words, color, 76);
}

}  // namespace vt::piano
