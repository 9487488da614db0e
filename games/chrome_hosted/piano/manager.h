#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/ui/build.h"
#include "games/chrome_hosted/piano/melodies.h"
#include "hub/chrome/fgui_manager.h"

namespace vt::piano {

class Piano_Melody;

/// One key; its object bears the note's name.
class Piano_Item : public Component {
  public:
    Ref<Piano_Melody> melody;
    float distKey = 16;  // so deep it dips
    Color color;         // of its notes, and its own while it is down

    void on_started() override;
    void on_pointer_down(const PointerEvent&) override { playTone(); }
    void playTone();

  private:
    void sound();
    void dip();

    Ref<SoundSource> audioS;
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
    /// It was played: bursts like a bubble.
    void Particles(bool scored);
};

/// Runs the game.
class Piano_Melody : public Component {
  public:
    std::function<Piano_Note&(Object& parent, const std::string& name, float width)> note_prefab;
    std::function<void()> make_field;  // builds the keyboard and the line
    Ref<Object> canv;                  // what the notes fall on
    std::map<std::string, Ref<Piano_Item>> keys;
    Ref<Object> scoringLine;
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

  private:
    void drop_notes();
    Sequence end_after(float seconds);
    void say(float key, const std::string& words, Color color);

    Ref<FGUIManager> FGUI;
    std::vector<Ref<Piano_Note>> notes_;  // still falling, the next ones first
    int Score = 100;
    bool running_ = false;
};

}  // namespace vt::piano
