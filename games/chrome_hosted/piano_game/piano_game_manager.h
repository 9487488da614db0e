#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/ui/build.h"
#include "games/chrome_hosted/piano_game/piano_game_melodies.h"
#include "games/common/gesture.h"
#include "hub/chrome_hosted/fgui_manager.h"

namespace vt::piano_game {

class Piano_Melody;

/// One key; its object bears the note's name.
class Piano_Item : public Component {
  public:
    Ref<Piano_Melody> melody;
    float distKey = 16;  // so deep it dips
    Color color;         // of its notes
    Ref<Object> sign;    // their number; black keys have none
    double judged = -1;  // when its last note was played or fell through

    void on_started() override;
    void on_pointer_down(const PointerEvent&) override { playTone(); }
    void playTone();
    /// Takes on its notes' colour, from not at all to wholly.
    void glow(float share);

  private:
    /// Two sources by turns: the new tone sounds at once while the old one fades.
    Ref<SoundSource> tones_[2];
    int sounding_ = 0;
    vec3 posInit{0};
    Color top_, bottom_;  // at rest
};

/// One falling note.
class Piano_Note : public Component {
  public:
    std::string _name;
    float speed = 286;  // units a second
    Ref<Piano_Melody> melody;

    void on_fixed_step() override;
};

/// The musicians who join in, one after the other, for notes well played: each makes the tune richer.
class Band : public Component {
  public:
    static constexpr int size = 6;

    std::vector<Ref<Object>> places;

    /// For so many good notes of all.
    void grow(int hits, int notes);
    /// Plays along with a note of a tune.
    void accompany(const std::string& note, const std::vector<Note>& tune, Color color);
    int playing() const { return playing_; }

  private:
    int playing_ = 0;
};

/// How much of the tune was played well, with the stars that this earns.
class StarBar : public Component {
  public:
    Ref<Slider> way;
    std::vector<Ref<Object>> stars;

    void show(int hits, int notes);

  private:
    int lit_ = 0;
};

/// Runs the game.
class Piano_Melody : public Component {
  public:
    std::function<Piano_Note&(Object& parent, const std::string& name, float width)> note_prefab;
    std::function<void()> make_field;  // builds the keyboard and the line
    Ref<Object> canv;                  // what the notes fall on
    std::map<std::string, Ref<Piano_Item>> keys;
    Ref<Object> scoringLine;
    Ref<Band> band;
    Ref<StarBar> star_bar;
    float partitureSpeed = 400;  // units between notes that are a beat apart
    float catcher = 0;           // the height at which a note is missed
    float top = 0;               // the height at which it comes out below the bar

    void on_started() override;
    void on_fixed_step() override;

    /// Begins a run with the player's choice.
    void Init();
    /// Judges the next note of that name against the line.
    void judge(const std::string& name);
    void miss(Piano_Note& note);
    bool running() const { return running_; }
    const std::vector<Note>& tune() const { return tune_; }
    /// The tune waits on the line for the first note that is played.
    bool waiting() const { return waiting_; }

  private:
    void mark_tunes();
    void drop_notes();
    /// The next note of that name; none when all have gone.
    Piano_Note* next_note(const std::string& name) const;
    std::string meant_key(const std::string& pressed) const;
    void light_keys();
    void close_gap();
    void wait_for_player();
    void hit(const Piano_Item& key, int points);
    void show_streak();
    void end();
    void show_summary(int stars);
    void say(float key, const std::string& words, Color color);

    Ref<FGUIManager> FGUI;
    std::vector<Ref<Piano_Note>> notes_;  // still falling, the next ones first
    std::vector<Note> tune_;
    int number_ = 0;    // of the tune
    HelpingHand hand_;  // that shows the first key
    bool waiting_ = false;
    float waited_ = 0;  // seconds
    int hits_ = 0, streak_ = 0, longest_ = 0, all_ = 0;
    int Score = 100;
    bool running_ = false;
};

}  // namespace vt::piano_game
