#include "games/chrome_hosted/piano_game/piano_game_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/common/praise.h"
#include "hub/game.h"

namespace vt::piano_game {
namespace {

constexpr float first_height = 870;    // of the first note above its key: just below the bar
constexpr float unit = 2.8f;           // the window's distances are measured in these
constexpr float longest_wait = 8;      // seconds that the tune waits for its first note
constexpr double same_seconds = 0.35;  // so soon after a note its key is still pressed for that one
constexpr int streak_goal = 10;
constexpr float streak_size = 80;
constexpr float replay_fade = 0.05f;
constexpr int dip_frames = 10;
constexpr float penalty = 5;
constexpr float fade_in_height = 92;
constexpr float glow_distance = 240;   // from the line, of the note that a key glows for
constexpr float end_seconds = 2.6f;    // so long the end is seen before its result
constexpr float star_seconds = 0.35f;  // between the stars that the end counts
constexpr float first_musician = 4;    // notes until he comes
const Color dim = Color::hex(0xc9d4e8);

/// Where the most stars of a tune are kept.
std::string stars_key(int tune) {
    return "PianoGame_Stars_" + std::to_string(tune);
}

/// An earned star is seen and heard.
void light(Object& star) {
    ui::light_stars(star, 1);
    punch_scale(star, 0.8f, 0.5f);
    hub::play("StarEarned");
}

}  // namespace

void Piano_Item::on_started() {
    posInit = transform().local_position();
    top_ = need<RoundBox>().top;
    bottom_ = need<RoundBox>().bottom;
}

void Piano_Item::playTone() {
    if (Time::scale() == 0) return;
    // Most keys are never pressed: to decode the tones of all would halt the start.
    if (!tones_[0])
        for (Ref<SoundSource>& tone : tones_) tone = hub::add_sound(object(), "Piano" + object().name());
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
    // Seen through glasses of any colour.
    if (sign) sign->transform().set_local_scale(1 + 0.3f * share);
}

void Piano_Note::on_fixed_step() {
    if (!melody->running() || melody->waiting()) return;
    const vec3 place = transform().local_position() - vec3(0, speed * Time::step(), 0);
    transform().set_local_position(place);
    need<Group>().opacity = std::clamp((melody->top - place.y) / fade_in_height, 0.0f, 1.0f);
    if (place.y < melody->catcher) melody->miss(*this);
}

void Band::grow(int hits, int notes) {
    if (playing_ == size || hits < first_musician + playing_ * (notes - first_musician) / (size + 0.5f))
        return;
    Object& musician = *places[playing_++];
    musician.set_active(true);
    ui::pop_up(musician);
    hub::play("StarEarned", 0.5f);
}

void Band::accompany(const std::string& note, const std::vector<Note>& tune, Color color) {
    const std::string bass = bass_below(note, tune);
    const auto pitch = [](int steps) { return std::exp2(steps / 12.0f); };
    if (playing_ > 0) hub::play("Piano" + bass, 0.35f);
    if (playing_ > 1) hub::play("BandMaracas", 0.3f);
    if (playing_ > 2) hub::play("BandBells", 0.25f, pitch(halftones(note)));
    if (playing_ > 3) hub::play("BandStrings", 0.3f, pitch((halftones(bass) + 17) % 12 - 5));
    if (playing_ > 4) hub::play("BandDrum", 0.35f);
    for (int i = 0; i < playing_; ++i) punch_scale(*places[i], i % 2 ? 0.08f : 0.14f, 0.3f);
    if (playing_ == 0) return;
    const Object& musician = *places[Random::range(0, playing_)];
    const vec2 head = musician.need<Rect>().position() + vec2(0, musician.need<Rect>().size().y * 0.45f);
    ui::floating_text(object(), head, "♪", color, 90);
}

void Piano_Melody::on_started() {
    FGUI = add_chrome(object(), "PianoGame", [this] { Init(); });
    FGUI->has_music = false;
    mark_tunes();
}

/// The list of tunes shows the stars of each.
void Piano_Melody::mark_tunes() {
    std::vector<std::string> marks;
    for (int tune = 0; tune < melody_count; ++tune) {
        const int earned = Preferences::integer(stars_key(tune));
        std::string stars;
        for (int star = 0; star < std::max(earned, usual_stars); ++star) stars += star < earned ? "★" : "☆";
        marks.push_back(stars);
    }
    FGUI->mark_choices(0, marks);
}

void Piano_Melody::Init() {
    running_ = true;
    number_ = FGUI->selectIndexs[0];
    tune_ = melody(number_);
    make_field();
    drop_notes();
}

/// The tune is played twice.
void Piano_Melody::drop_notes() {
    float beats = 0;
    for (int time = 0; time < 2; ++time)
        for (const Note& sound : tune_) {
            const Piano_Item& key = *keys.at(sound.name);
            Piano_Note& note = note_prefab(*canv, sound.name, key.need<Rect>().size().x);
            note._name = sound.name;
            note.melody = this;
            note.transform().set_local_position(key.transform().local_position() +
                                                vec3(0, first_height + beats * partitureSpeed, 0));
            note.need<Group>().opacity = 0;
            notes_.emplace_back(note);
            beats += sound.beats;
        }
    all_ = static_cast<int>(notes_.size());
}

void Piano_Melody::on_fixed_step() {
    if (!running_) return;
    Score = std::max(Score, 0);
    FGUI->SetGameValue(0, std::to_string(Score), false);
    FGUI->SetGameValue(1, std::to_string(streak_), false);
    close_gap();
    wait_for_player();
    light_keys();
    if (Score == 0 || notes_.empty()) end();
}

/// Only who played well enough for a star has passed: whoever bangs on the keys comes to the end, too.
void Piano_Melody::end() {
    running_ = false;
    const int stars = Score > 0 ? stars_for(hits_, all_) : 0;
    show_summary(stars);
    FGUI->wait = end_seconds;
    FGUI->feasts = stars > 0;
    stars > 0 ? FGUI->passed(Score) : FGUI->lost(Score);
    const int before = Preferences::integer(stars_key(number_));
    if (stars <= before) return;
    Preferences::set(stars_key(number_), stars);
    if (stars >= usual_stars && before < usual_stars) FGUI->choose_next_level();
}

/// Whoever bangs on the keys takes notes away that are still far up: those behind them come at once.
void Piano_Melody::close_gap() {
    if (notes_.empty()) return;
    const float gap = notes_.front()->transform().local_position().y - first_height;
    if (gap <= 0) return;
    for (const Ref<Piano_Note>& note : notes_)
        note->transform().set_local_position(note->transform().local_position() - vec3(0, gap, 0));
}

/// Until somebody plays, the next note stays on the line and a hand shows its key. Nobody loses while still
/// looking for it.
void Piano_Melody::wait_for_player() {
    waiting_ = hits_ == 0 && !notes_.empty() && waited_ < longest_wait &&
               notes_.front()->transform().local_position().y <= scoringLine->transform().local_position().y;
    if (waiting_) waited_ += Time::step();
    if (hand_.is_due(waiting_, 0))
        hand_ = show_hand(*canv, Gesture::tap,
                          vec2(keys.at(notes_.front()->_name)->transform().local_position()));
}

/// Each key glows while its next note nears the line, most when it lies on it.
void Piano_Melody::light_keys() {
    const float line = scoringLine->transform().local_position().y;
    for (const auto& [name, key] : keys) {
        const Piano_Note* note = next_note(name);
        const float distance = note ? std::abs(note->transform().local_position().y - line) : glow_distance;
        const float near = std::max(1 - distance / glow_distance, 0.0f);
        key->glow(near * near);
    }
}

Piano_Note* Piano_Melody::next_note(const std::string& name) const {
    const auto next = std::find_if(notes_.begin(), notes_.end(),
                                   [&](const Ref<Piano_Note>& note) { return note->_name == name; });
    return next == notes_.end() ? nullptr : next->get();
}

/// No tune uses the black keys: a finger on one means the white key beside it that is due.
std::string Piano_Melody::meant_key(const std::string& pressed) const {
    if (pressed.find('s') == std::string::npos) return pressed;
    const float place = keys.at(pressed)->transform().local_position().x;
    const float line = scoringLine->transform().local_position().y;
    for (const Ref<Piano_Note>& note : notes_) {
        const vec3 at = note->transform().local_position();
        if (std::abs(at.y - line) < window / 2 * unit && std::abs(at.x - place) < note->need<Rect>().size().x)
            return note->_name;
    }
    return pressed;
}

void Piano_Melody::judge(const std::string& pressed) {
    if (!running_) return;
    const std::string name = meant_key(pressed);
    Piano_Item& key = *keys.at(name);
    const bool just_judged = Time::now() - key.judged < same_seconds;
    Piano_Note* next = next_note(name);
    if (!next) {
        if (!just_judged) say(key.transform().local_position().x, "按错了", dim);
        return;
    }
    Piano_Note& note = *next;
    // One that waits lies on the line.
    const float height = note.transform().local_position().y - scoringLine->transform().local_position().y;
    const float above = waiting_ && next == notes_.front().get() ? 0 : height / unit;
    // Late for the note that has just fallen through, or a finger that bounced.
    if (above > window / 2 && just_judged) return;
    key.judged = Time::now();
    const int points = points_for(above);
    Score += points;
    std::erase(notes_, Ref(note));
    if (points > 0) {
        hit(key, points);
    } else {
        streak_ = 0;
        const bool in_view = note.transform().local_position().y < top;
        say(key.transform().local_position().x, !in_view ? "按错了" : above > 0 ? "早了" : "晚了", dim);
    }
    // Bursts like a bubble.
    scale_to(note.object(), points > 0 ? 1.7f : 0.6f, 0.18f).ease(ease::out_quad);
    Group& group = note.need<Group>();
    fade_to(group, 0, 0.18f).then([&group] { destroy(group.object()); });
    note.set_enabled(false);
}

void Piano_Melody::hit(const Piano_Item& key, int points) {
    say(key.transform().local_position().x, "+" + std::to_string(points),
        points > 7 ? look::gold : Color::white);
    ++hits_;
    longest_ = std::max(longest_, ++streak_);
    band->accompany(key.object().name(), tune_, key.color);
    band->grow(hits_, all_);
    star_bar->show(hits_, all_);
    if (streak_ % streak_goal == 0) show_streak();
}

void StarBar::show(int hits, int notes) {
    way->set_value(static_cast<float>(hits) / static_cast<float>(notes));
    if (lit_ == std::min(stars_for(hits, notes), usual_stars)) return;
    light(*stars[lit_++]);
}

/// Rises into the bar: below it are the notes, and the keys that are due.
void Piano_Melody::show_streak() {
    praise_aloud();
    ui::floating_text(star_bar->object(), {0, -160}, std::to_string(streak_) + "连击！", look::gold,
                      streak_size);
    punch_scale(*scoringLine, 0.5f, 0.5f);
}

void Piano_Melody::miss(Piano_Note& note) {
    Score -= static_cast<int>(penalty);
    streak_ = 0;
    keys.at(note._name)->judged = Time::now();
    hub::play("HitSoft", 0.4f);
    say(note.transform().local_position().x, "-5", look::bad);
    std::erase(notes_, Ref(note));
    destroy(note.object());
}

/// Where the notes fell: what was played, before the result comes.
void Piano_Melody::show_summary(int stars) {
    for (const Ref<Piano_Note>& note : notes_) fade_to(note->need<Group>(), 0.25f, 0.3f);
    const auto count = [](int number) { return std::to_string(number); };
    Object& plate = ui::plate(*canv, "Summary").size(1000, 480).at(vec2(0.5f), {0, 560});
    ui::text(plate, "Words",
             Score == 0      ? "漏掉的音太多了"
             : hits_ == all_ ? "全部弹中！"
                             : "弹完了！",
             92, Color::white)
        .size(960, 130)
        .at(vec2(0.5f), {0, 155});
    Object& row = ui::row(plate, "Stars", 24).size(900, 150).at(vec2(0.5f), {0, 20}).object();
    for (int i = 0; i < std::max(stars, usual_stars); ++i) {
        Object& star = ui::stars(row, "Star", 0, 1, 140).object();
        if (i < stars)
            delay("Star" + count(i), star_seconds * (i + 1),
                  [handle = Ref<Object>(star)] { light(*handle); });
    }
    ui::text(plate, "Played",
             "弹中 " + count(hits_) + " / " + count(all_) + "　" +
                 (stars > 0 ? "最长连击 " + count(longest_)
                            : "弹中 " + count(hits_for_star(0, all_)) + " 个就过关"),
             60, look::gold)
        .size(960, 100)
        .at(vec2(0.5f), {0, -140});
    ui::pop_up(plate);
    // The result comes in their place.
    for (Object* part : {&plate, &star_bar->object()}) scale_to(*part, 0, 0.2f).delay(end_seconds - 0.2f);
    if (stars >= usual_stars) ui::celebrate(*canv->parent());
}

/// On the key: above it, the next notes are to be read.
void Piano_Melody::say(float key, const std::string& words, Color color) {
    ui::floating_text(*canv, {key, 0}, words, color, 76);
}

}  // namespace vt::piano_game
