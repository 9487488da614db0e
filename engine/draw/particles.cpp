/*
 * Moves particles on the CPU and draws each as a quad or a soft dot that faces the viewer. Each
 * frame ages and moves the living ones, removes those whose life is over and then throws what the
 * rate owes, through the same burst_at as single bursts. Size and colour aren't stored as they
 * change: `draw` derives them from the age. A thrown burst gets an object of its own that destroys
 * itself.
 */
#include "engine/draw/particles.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/scene/object.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

constexpr std::size_t most_particles = 4000;

float drawn(const Spread& spread) {
    return Random::real(spread.low, spread.high);
}

}  // namespace

void Particles::burst_at(vec3 place, int count) {
    // With no particle alive, `along_at_` may be old or never set; the next frame would carry the
    // new ones by the whole way since then.
    if (along && particles_.empty()) along_at_ = along->transform().position();
    // At the limit the rest of the burst is dropped, not put off.
    for (int i = 0; i < count && particles_.size() < most_particles; ++i) {
        // A direction of 90 and a spread of 60 give angles from 60 to 120 degrees.
        const float angle = glm::radians(look.direction + Random::real(-look.spread, look.spread) / 2);
        vec3 way(std::cos(angle), std::sin(angle), 0);
        if (look.deep) {
            // Turns the way about the vertical axis: its sideways part is shared between x and z,
            // its height stays.
            const float turn = Random::real(0, 6.2831853f);
            way = {way.x * std::cos(turn), way.y, way.x * std::sin(turn)};
        }
        const vec3 half = look.area * 0.5f;
        const vec3 offset(Random::real(-half.x, half.x), Random::real(-half.y, half.y),
                          Random::real(-half.z, half.z));
        // The least life of 0.01 keeps `age / life` in `draw` from dividing by 0. A `spin.high` of
        // 0 lets particles begin upright.
        particles_.push_back({.place = place + offset,
                              .velocity = way * drawn(look.speed),
                              .age = 0,
                              .life = std::max(drawn(look.life), 0.01f),
                              .size = drawn(look.size),
                              .turn = look.spin.high != 0 ? Random::real(0, 360) : 0,
                              .spin = drawn(look.spin),
                              .color = look.colors.empty() ? look.color : Random::pick(look.colors)});
    }
}

/// How far `along` has moved since the last frame.
vec3 Particles::carried() {
    if (!along) return vec3(0);
    const vec3 now = along->transform().position();
    return now - std::exchange(along_at_, now);
}

void Particles::on_frame() {
    const float step = Time::step();
    // Asked in every frame, even with no particles, so that `along_at_` keeps up.
    const vec3 carry = carried();
    // Fractions are carried over: at a rate of 100 and steps of 0.016 seconds, 1.6 throws one and
    // leaves 0.6, and the next frame's 2.2 throws two.
    owed_ += rate * step;
    const int due = static_cast<int>(owed_);
    owed_ -= static_cast<float>(due);
    // The exponential slows them alike at any frame rate: a drag of 1 leaves about 37 % of the
    // speed after a second, gravity aside.
    const float kept = std::exp(-look.drag * step);
    for (Particle& particle : particles_) {
        particle.age += step;
        particle.velocity = particle.velocity * kept + look.gravity * step;
        particle.place += particle.velocity * step + carry;
        particle.turn += particle.spin * step;
    }
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });
    // After the removal, which makes room below the limit, and after the movement, so that new
    // ones are first drawn where they begin.
    if (due > 0) burst(due);
}

void Particles::on_disabled() {
    Drawable::on_disabled();
    particles_.clear();
    owed_ = 0;
}

void Particles::draw(Batch& batch, const View& view) {
    // When the view points almost straight up or down, the usual hint is nearly parallel to it,
    // and their cross product would be too short to normalize.
    const vec3 up_hint = std::abs(view.forward.y) > 0.99f ? vec3(0, 0, 1) : vec3(0, 1, 0);
    const vec3 right = glm::normalize(glm::cross(up_hint, view.forward));
    const vec3 up = glm::cross(view.forward, right);
    for (const Particle& particle : particles_) {
        const float share = particle.age / particle.life;
        const float size = particle.size * (1 + (look.end_size - 1) * share);
        Color color = Color::lerp(particle.color, look.end_color, share);
        // With a clear end colour each keeps its own hue, and its opacity falls slowly at first:
        // at half its life 75 % are left.
        if (look.end_color.a == 0) color = particle.color.with_alpha(particle.color.a * (1 - share * share));
        if (size <= 0 || color.a <= 0) continue;
        const float turn = glm::radians(particle.turn);
        const vec3 x = (right * std::cos(turn) + up * std::sin(turn)) * (size / 2);
        const vec3 y = (up * std::cos(turn) - right * std::sin(turn)) * (size / 2);
        if (look.picture) {
            batch.quad(*look.picture,
                       {particle.place - x - y, particle.place + x - y, particle.place + x + y,
                        particle.place - x + y},
                       color, look.glow);
            continue;
        }
        // `x` and `y` are half a size long; this brings the axes back to length 1, as the shape
        // gets its size in units.
        const mat4 place(vec4(x * (2 / size), 0), vec4(y * (2 / size), 0), vec4(0, 0, 1, 0),
                         vec4(particle.place, 1));
        // A radius of half the side makes the square a circle.
        batch.shape(place, {.size = vec2(size * 0.8f),
                            .radius = size * 0.4f,
                            .softness = size * 0.1f,
                            .top = color,
                            .bottom = color});
    }
}

namespace {

/// Takes its object away when the last particle is gone.
struct GoneWhenDone : Component {
    void on_late_frame() override {
        // Destroys the whole object, and the particles' source with it.
        if (need<Particles>().alive() == 0) destroy(object());
    }
};

}  // namespace

void throw_particles(vec3 place, int count, const ParticleLook& look, int order_in_layer) {
    Object& object = Object::make("Particles");
    // Must come before the burst, which begins at the object's position.
    object.transform().set_local_position(place);
    Particles& particles = object.add<Particles>([&](Particles& made) {
        made.look = look;
        made.order_in_layer = order_in_layer;
    });
    // Fills the source before a late frame can find it empty and take the object away; a count of
    // 0 lets it go at the first one.
    particles.burst(count);
    object.add<GoneWhenDone>();
}

}  // namespace vt
