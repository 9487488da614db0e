#include "games/chrome_hosted/piano_game/piano_game_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::piano_game {
namespace {

constexpr float first_height = 685;  // of the first note above its key: time to find it
constexpr float replay_fade = 0.05f;
constexpr int dip_frames = 10;
constexpr float penalty = 5;
constexpr float seconds_a_beat = 1.4f;
constexpr float last_seconds = 4;
constexpr float fade_in_seconds = 0.6f;
constexpr float glow_distance = 150;  // from the line, of the note that a key glows for
constexpr float end_seconds = 0.8f;   // so long a loss is seen before its result

}  // namespace

void Piano_Item::on_started() {
    posInit = transform().local_position();
    top_ = need<RoundBox>().top;
    bottom_ = need<RoundBox>().bottom;
    for (Ref<SoundSource>& tone : tones_) tone = hub::add_sound(object(), "Piano" + object().name());
}

void Piano_Item::playTone() {
    if (Time::scale() == 0) return;
    SoundSource& old = *tones_[sounding_];
    if (old.playing())
        change_value(
            old, old.volume(), 0, replay_fade, [&old](float volume) { old.set_volume(volume); }, "volume")
            .then([&old] { old.stop(); });
    sounding_ = 1 - sounding_;
    SoundSource& tone = *tones_[sounding_];
    change_value(
        tone, 1, 1, 0, [&tone](float volume) { tone.set_volume(volume); }, "volume");
    tone.set_volume(1);
    tone.play();

    change_value(
        *this, 0, 3.14159265f, dip_frames / 60.0f,
        [this](float turn) {
            transform().set_local_position(posInit - vec3(0, std::sin(turn) * distKey, 0));
        },
        "dip");
    melody->judge(object().name());
}

void Piano_Item::glow(float share) {
    auto& box = need<RoundBox>();
    box.top = Color::lerp(top_, color, share * 0.6f);
    box.bottom = Color::lerp(bottom_, color, share);
}

void Piano_Note::on_fixed_step() {
    if (!melody->running()) return;
    const vec3 place = transform().local_position() - vec3(0, speed * Time::step(), 0);
    transform().set_local_position(place);
    if (place.y < melody->catcher) melody->miss(*this);
}

void Piano_Melody::on_started() {
    FGUI = add_chrome(object(), "PianoGame", [this] { Init(); });
    FGUI->has_music = false;
}

void Piano_Melody::Init() {
    running_ = true;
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
            note.transform().set_local_position(key.transform().local_position() +
                                                vec3(0, first_height + beats * partitureSpeed, 0));
            // The first ones begin in view.
            Group& group = note.need<Group>();
            group.opacity = 0;
            fade_to(group, 1, fade_in_seconds);
            notes_.emplace_back(note);
            beats += sound.beats;
        }
    run(end_after(beats * seconds_a_beat + last_seconds));
}

Sequence Piano_Melody::end_after(float wait) {
    co_await seconds(wait);
    if (!std::exchange(running_, false)) co_return;
    FGUI->passed(Score);
}

void Piano_Melody::on_fixed_step() {
    if (!running_) return;
    Score = std::max(Score, 0);
    FGUI->SetGameValue(0, std::to_string(Score), false);
    light_keys();
    if (Score > 0) return;
    running_ = false;
    FGUI->wait = end_seconds;
    FGUI->lost(Score);
}

/// Each key glows while its next note nears the line, most when it lies on it.
void Piano_Melody::light_keys() {
    const float line = scoringLine->transform().local_position().y;
    for (const auto& [name, key] : keys) {
        const Piano_Note* note = next_note(name);
        const float distance = note ? std::abs(note->transform().local_position().y - line) : glow_distance;
        key->glow(std::max(1 - distance / glow_distance, 0.0f));
    }
}

Piano_Note* Piano_Melody::next_note(const std::string& name) const {
    const auto next = std::find_if(notes_.begin(), notes_.end(),
                                   [&](const Ref<Piano_Note>& note) { return note->_name == name; });
    return next == notes_.end() ? nullptr : next->get();
}

void Piano_Melody::judge(const std::string& name) {
    if (!running_) return;
    Piano_Note* next = next_note(name);
    if (!next) return;
    Piano_Note& note = *next;
    const vec3 place = note.transform().local_position();
    const float above = place.y - scoringLine->transform().local_position().y;
    const int points = points_for(above);
    Score += points;
    if (points > 0)
        say(place.x, "+" + std::to_string(points), points > 7 ? look::gold : Color::white);
    else
        say(place.x, above > 0 ? "早了" : "晚了", Color::hex(0xc9d4e8));
    std::erase(notes_, Ref(note));
    // Bursts like a bubble.
    scale_to(note.object(), points > 0 ? 1.7f : 0.6f, 0.18f).ease(ease::out_quad);
    Group& group = note.need<Group>();
    fade_to(group, 0, 0.18f).then([&group] { destroy(group.object()); });
    note.set_enabled(false);
}

void Piano_Melody::miss(Piano_Note& note) {
    Score -= static_cast<int>(penalty);
    hub::play("HitSoft", 0.4f);
    say(note.transform().local_position().x, "-5", look::bad);
    std::erase(notes_, Ref(note));
    destroy(note.object());
}

/// On the key: above it, the next notes are to be read.
void Piano_Melody::say(float key, const std::string& words, Color color) {
    ui::floating_text(*canv, {key, 0}, words, color, 76);
}

}  // namespace vt::piano_game
