#pragma once

#include <array>

#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace vt::tilt_maze {

/// The seconds that are left, on the countdown's text.
class FindHoleTimerCountDown : public Component {
  public:
    void on_frame() override;
};

/// Counts up to the time that was left, and lights the stars that it passes.
class FindHoleScoreCounting : public Component {
  public:
    Ref<Label> text;
    std::array<Ref<Image>, 3> stars;
    std::array<Ref<Object>, 3> starFrames;

    void on_frame() override;

  private:
    void light(std::size_t star);

    float timer_ = 0;
    int count_ = 0;
    std::size_t lit_ = 0;
};

/// A frame that flashes around a star and is gone.
class FindHoleStarFrame : public Component {
  public:
    void on_started() override { scale_ = transform().local_scale().x; }
    void on_frame() override;

  private:
    void tick();

    float timer_ = 0;
    float alpha_ = 0;
    float scale_ = 1;
    bool rising_ = true;
};

/// The title breathes.
class FindHoleTittleAnimation : public Component {
  public:
    void on_frame() override;

  private:
    float timer_ = 0;
    float scale_ = 1;
    bool growing_ = true;
};

}  // namespace vt::tilt_maze
