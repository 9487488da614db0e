// A hole, and whoever looks out of it: those with a face want to be hit, things don't.
#pragma once

#include <string>

#include "engine/draw/sprite.h"
#include "engine/physics/collider2.h"

namespace vt::whack_mole {

constexpr int figures = 6;
constexpr int targets = 3;  // the first ones; the others are better left alone

/// One hole. Its children are the mark of a hit and the hammer; its own sprite shows the figure.
class WhackMole_Item : public Component {
  public:
    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_pointer_down(const PointerEvent&) override;

  private:
    enum class Phase { waiting, opening, up, closing };

    void Init();
    void SetOpenColorImage();
    void SetCloseColorImage();
    /// Shows a figure, whose name the hole bears meanwhile.
    void show(const std::string& figure);
    void strike();

    std::string skin_;  // the first part of its figures' names
    Ref<Sprite> sr;
    Ref<Collider2> box;
    Phase phase_ = Phase::waiting;
    int Id = 0;  // the figure shown
    float timer = 0;
    float randTime = 0;
    float figure_height_ = 0;
    float hammer_height_ = 0;
};

}  // namespace vt::whack_mole
