#pragma once

#include <memory>
#include <vector>

#include "engine/draw/drawable.h"
#include "engine/draw/picture.h"

namespace vt {

/// A value drawn anew for each particle.
struct Spread {
    float low = 0;
    float high = 0;
    Spread(float both) : low(both), high(both) {}
    Spread(float from, float to) : low(from), high(to) {}
};

/// How the particles of a source look and move. Lengths in units, times in seconds.
struct ParticleLook {
    std::shared_ptr<const Picture> picture;  // none: soft round dots
    Spread life = {0.5f, 0.9f};
    Spread speed = {2, 4};
    Spread size = {0.15f, 0.3f};
    float end_size = 0;  // as a share of the size
    Color color;
    Color end_color = Color(1, 1, 1, 0);
    /// More colours to begin with, one drawn for each particle; none: `color`.
    std::vector<Color> colors = {};
    float direction = 90;  // degrees: 0 right, 90 up
    float spread = 360;    // how wide they fan out, in degrees
    vec3 area{0};          // the box in which they begin
    vec3 gravity{0, -6, 0};
    float drag = 0;        // share of the speed that is lost a second
    Spread spin = {0, 0};  // degrees a second
    float glow = 0;        // 1: adds light to what lies behind
    bool deep = false;     // they fan out in all three dimensions
};

/// Throws particles: at a rate while it is enabled, and in bursts. They live in the world and don't follow
/// the object, unless they go `along` with one.
class Particles : public Drawable {
  public:
    ParticleLook look;
    float rate = 0;     // a second
    Ref<Object> along;  // moves them with it, say with a fast player or the camera

    void burst(int count) { burst_at(transform().position(), count); }
    void burst_at(vec3 place, int count);
    int alive() const { return static_cast<int>(particles_.size()); }

    void on_frame() override;
    void on_disabled() override;
    void draw(Batch& batch, const View& view) override;

  private:
    struct Particle {
        vec3 place;
        vec3 velocity;
        float age;
        float life;
        float size;
        float turn;
        float spin;
        Color color;
    };
    vec3 carried();

    std::vector<Particle> particles_;
    float owed_ = 0;
    vec3 along_at_{0};  // where `along` was
};

/// Throws a burst in the world and is gone when the last particle is.
void throw_particles(vec3 place, int count, const ParticleLook& look, int order_in_layer = 50);

}  // namespace vt
