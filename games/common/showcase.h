#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/build.h"

namespace vt {

/// Models on a card. They stand on a stage far behind the world, where no other camera looks, and are shown
/// in this picture, clear where nothing stands:
///
///     Showcase& cars = add_showcase(card, "Cars").fill({40, 220, 40, 40});
///     Model::make("Car", car_mesh(), &cars.stage()).shadow = 1;
///     cars.camera().size = 2;
///
/// Shadows fall on what lies on the stage: a podium, a piece of road.
class Showcase : public Image {
  public:
    Showcase();

    /// Its origin stands in the middle of the view, on the ground. Asleep while the card is hidden.
    Object& stage() const { return *stage_; }
    /// Looks at the origin from `distance` away, turned by those degrees about the stage's x axis: from
    /// above.
    void look_down(float degrees, vec3 at = vec3(0), float distance = 12);
    /// Orthographic unless told otherwise.
    Camera& camera() const { return *camera_; }
    /// Its size on the screen.
    vec2 pixels() const;

    void on_enabled() override;
    void on_disabled() override;
    void on_late_frame() override;
    void on_destroyed() override;

  private:
    Ref<Object> stage_;
    Ref<Camera> camera_;
    bool begun_ = false;  // it has been in view for a frame
};

ui::Made<Showcase> add_showcase(Object& parent, std::string name);

/// One model at a time between two arrows, slowly turning:
///
///     Turntable& table = add_turntable(card, "Planes");
///     table.count = 5;
///     table.make = make_plane;
///     table.changed = [this](int plane) { show_price(plane); };
///     table.show(0);
class Turntable : public Component {
  public:
    int count = 1;
    std::function<Object&(int number)> make;
    std::function<void(int number)> changed;  // called whenever one is shown
    float turn_speed = 30;                    // degrees a second

    int number() const { return number_; }
    /// The model that stands there; none before the first one.
    Object* shown() const { return shown_.get(); }
    void show(int number);
    /// The one before or after it; from one end of the row to the other.
    void previous() { show((number_ + count - 1) % count); }
    void next() { show((number_ + 1) % count); }

    void on_frame() override;

  private:
    int number_ = 0;
    Ref<Object> shown_;
};

/// A showcase with an arrow at either side.
ui::Made<Turntable> add_turntable(Object& parent, std::string name);

}  // namespace vt
