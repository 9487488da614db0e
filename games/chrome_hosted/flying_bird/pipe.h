#pragma once

#include "engine/physics/collider2.h"
#include "engine/sound/sound_source.h"

namespace vt::flying_bird {

/// A pair of pillars. The trigger box between them fills the gap.
class Bird_Pipe : public Component {
  public:
    Ref<Object> pipe_up;
    Ref<Object> pipe_down;
    Ref<BoxCollider2> boxCollider;

    /// Fits the gap to a difficulty.
    void SetUpOrDown(int index);
    void RandomGeneratePosition();
    /// From one of its ends to the other, and on for ever.
    void MoveGeneratePosition();

    void on_created() override;
    /// The bird has passed.
    void on_trigger_exit(const Contact& contact) override;
};

/// One of its pillars: touching it ends the run.
class Bird_PipeUpOrDown : public Component {
  public:
    Ref<SoundSource> hitMusic;
    Ref<SoundSource> dieMusic;

    void on_contact_enter(const Contact& contact) override;

  private:
    Sequence end_run();
};

/// Lies so far behind its segment that nobody sees the segment go when the bird gets there: it becomes the
/// furthest one.
class Bird_MoveTrigger : public Component {
  public:
    Ref<Object> currentBg;
    Ref<Bird_Pipe> pipe1;
    Ref<Bird_Pipe> pipe2;

    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::flying_bird
