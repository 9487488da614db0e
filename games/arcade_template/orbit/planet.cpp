/*
 * Draws the planet's lands and seas, converts between points and angles, and builds the bodies and
 * triggers that the creature meets. Rim cuts the arc around the camera into one-degree pieces and
 * hands each to Land or Sea. water_at gives the depth for both the drawn surface and the trigger
 * outlines, so they agree apart from the ripple. make_planet puts it all together, with one Sea
 * behind the creature and another in front.
 */
#include "games/arcade_template/orbit/planet.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/motion/easing.h"
#include "engine/physics/collider2.h"
#include "engine/scene/time.h"
#include "games/arcade_template/orbit/layers.h"
#include "hub/game.h"

namespace vt::orbit {
namespace {

constexpr int lands = 3;
constexpr float land_width = 360.0f / lands;
constexpr float half_sea = 13;                               // degrees
constexpr float shore = 5;                                   // over which the water sinks to the ground
// Four pictures fit a land, and 30 is a multiple of Rim::width, so a piece doesn't run over a
// picture's edge. Keep both true when changing it.
constexpr float picture_width = 30;                          // degrees that a land's picture covers
constexpr float above_ground = 1.44f, below_ground = 9.03f;  // units of it
constexpr float seen_aside = 44;                             // degrees on each side of the camera

float middle_of_sea(int number) {
    return land_width * (static_cast<float>(number) + 0.5f);
}

/// From the middle of the nearest sea.
float from_sea(float angle) {
    // std::remainder gives -60 to 60, so 50 and 70 both lie 10 from the sea at 60.
    return std::abs(std::remainder(angle - land_width / 2, land_width));
}

/// A piece of a ring around the planet's middle.
std::array<vec3, 4> piece(float from, float to, float inner, float outer) {
    return {place_at(from, inner), place_at(to, inner), place_at(to, outer), place_at(from, outer)};
}

/// Draws what lies around the planet where the camera is, piece by piece.
class Rim : public Drawable {
  public:
    void draw(Batch& batch, const View& view) override {
        const float middle = polar_of(view.eye).angle;
        // Rounded down to a whole piece, so the edges stay at fixed angles while the camera moves:
        // with the camera at 10.5, the first piece starts at -34.
        const float first = std::floor((middle - seen_aside) / width) * width;
        for (float angle = first; angle < middle + seen_aside; angle += width)
            draw_piece(batch, angle, angle + width);
    }

  protected:
    static constexpr float width = 1;
    virtual void draw_piece(Batch& batch, float from, float to) = 0;
};

class Land : public Rim {
  public:
    std::array<std::shared_ptr<const Picture>, lands> pictures;
    std::array<Color, lands> cores;

    /// What has the same picture comes in one go: that is a handful of draw calls.
    void draw(Batch& batch, const View& view) override {
        // Cores come first and pictures over them; within each, the opaque land goes before the
        // one that fades in on top of it.
        for (const bool core : {true, false})
            for (const bool next : {false, true}) {
                core_ = core;
                next_ = next;
                Rim::draw(batch, view);
            }
    }

  protected:
    void draw_piece(Batch& batch, float from, float to) override {
        // One land goes over into the next under the sea, so finely that no steps are seen.
        constexpr int steps = 12;
        // Within 4 degrees of a sea's middle a piece is cut in twelve, so over the 8 degrees of
        // the fade the opacity rises by 1/96 a part.
        if (std::abs(std::remainder((from + to) / 2 - land_width / 2, land_width)) > fade)
            return draw_part(batch, from, to);
        for (int i = 0; i < steps; ++i) {
            const float step = (to - from) / steps;
            draw_part(batch, from + step * static_cast<float>(i), from + step * static_cast<float>(i + 1));
        }
    }

  private:
    static constexpr float fade = 4;  // degrees on each side

    void draw_part(Batch& batch, float from, float to) const {
        const float middle = (from + to) / 2;
        const float since_sea = std::remainder(middle - land_width / 2, land_width);
        // Land 0 is centred on 0 degrees, land 1 on 120. At 62 degrees since_sea is 2, here 1,
        // before 0 and share 0.75: land 0 is drawn opaque, and land 1 over it at 0.75.
        const int here = static_cast<int>(std::floor((middle + land_width / 2) / land_width));
        const int before = since_sea < 0 ? here : here - 1;
        const float share = std::abs(since_sea) < fade ? (since_sea + fade) / (2 * fade) : 1;
        if (!next_)
            draw_land(batch, share < 1 ? before : here, from, to, 1);
        else if (share < 1)
            draw_land(batch, before + 1, from, to, share);
    }

    void draw_land(Batch& batch, int number, float from, float to, float opacity) const {
        // The number is negative for angles below -60, and % keeps the sign in C++, so -1 has to
        // be lifted to 2.
        const auto land = static_cast<std::size_t>((number % lands + lands) % lands);
        // The core reaches 0.02 past the picture's lower edge, so that no gap shows between them.
        if (core_)
            return batch.quad(piece(from, to, 0, planet_radius - below_ground + 0.02f),
                              cores[land].with_alpha(opacity));
        const Picture& picture = *pictures[land];
        const vec2 low = picture.uv_low(), high = picture.uv_high();
        const float left = (from - std::floor(from / picture_width) * picture_width) / picture_width;
        const float right = left + (to - from) / picture_width;
        const auto u = [&](float share) { return low.x + (high.x - low.x) * share; };
        batch.quad(picture.source(),
                   piece(from, to, planet_radius - below_ground, planet_radius + above_ground),
                   {vec2(u(left), low.y), {u(right), low.y}, {u(right), high.y}, {u(left), high.y}},
                   Color::white.with_alpha(opacity));
    }

    bool core_ = false;  // now the planet's inside is drawn
    bool next_ = false;  // now the land that comes into view under a sea
};

/// The seas: behind whoever swims they hide the sky, in front of them they are clear.
class Sea : public Rim {
  public:
    Color top, bottom;
    float crest = 0;  // width of the light line on top

  protected:
    void draw_piece(Batch& batch, float from, float to) override {
        // The shorter ripple repeats about every 1.5 degrees, which one-degree pieces would be too
        // coarse to show.
        constexpr float finer = 0.25f;
        for (float angle = from; angle < to; angle += finer) draw_water(batch, angle, angle + finer);
    }

  private:
    static float surface(float angle) {
        const float water = water_at(angle);
        // 628.3185 is 100 turns of 2 pi, so the factors 2.6 and 2 both come to whole turns when
        // the clock wraps, and the ripple doesn't jump. A factor such as 2.655 would make it jump
        // by half a turn.
        const auto now = static_cast<float>(std::fmod(Time::now(), 628.3185));
        const float ripple =
            0.05f * std::sin(angle * 1.9f + now * 2.6f) + 0.03f * std::sin(angle * 4.1f - now * 2);
        // Where the water is lower than a third of a unit, the ripple shrinks with it, down to
        // none on land.
        return planet_radius + water + ripple * std::min(water * 3, 1.0f);
    }
    void draw_water(Batch& batch, float from, float to) const {
        if (water_at(from) <= 0 && water_at(to) <= 0) return;
        const float left = surface(from), right = surface(to);
        batch.quad({place_at(from, planet_radius - 0.05f), place_at(to, planet_radius - 0.05f),
                    place_at(to, right), place_at(from, left)},
                   {bottom, bottom, top, top});
        if (crest <= 0) return;
        batch.quad({place_at(from, left - crest), place_at(to, right - crest), place_at(to, right),
                    place_at(from, left)},
                   Color::white.with_alpha(0.9f));
    }
};

void add_sea_triggers(Object& planet) {
    for (int i = 0; i < lands; ++i) {
        Object& sea = Object::make("Sea", planet);
        sea.set_tag("Water");
        sea.add<PolygonCollider2>([i](PolygonCollider2& water) {
            water.trigger = true;
            const float middle = middle_of_sea(i);
            // The outline runs along the surface, then back 0.3 under the ground. half_sea is a
            // whole number, so steps of 1 reach both ends exactly.
            for (float angle = -half_sea; angle <= half_sea; angle += 1)
                water.points.emplace_back(
                    place_at(middle + angle, planet_radius + water_at(middle + angle) + 0.01f));
            for (float angle = half_sea; angle >= -half_sea; angle -= 1)
                water.points.emplace_back(place_at(middle + angle, planet_radius - 0.3f));
        });
    }
}

Sea& add_sea(Object& planet, const char* name, int order) {
    return Object::make(name, planet).add<Sea>([order](Sea& sea) { sea.order_in_layer = order; });
}

}  // namespace

Polar polar_of(vec3 place) {
    // x comes first in atan2, which puts 0 at the top and counts clockwise: (30, 0) is at 90. The
    // result runs from -180 to 180, and z is dropped.
    return {glm::degrees(std::atan2(place.x, place.y)), glm::length(vec2(place))};
}

vec3 place_at(float angle, float radius) {
    const float turn = glm::radians(angle);
    return vec3(std::sin(turn), std::cos(turn), 0) * radius;
}

float water_at(float angle) {
    // Full depth within 8 degrees of a sea's middle, nothing from 13 on. At 10.5 the share is 0.5,
    // and the sine of 45 degrees makes the water 0.85 deep.
    return sea_depth * ease::out_sine(share_between(half_sea, half_sea - shore, from_sea(angle)));
}

Object& make_planet() {
    Object& planet = Object::make("Land");
    planet.set_tag("Ground");
    planet.add<CircleCollider2>([](CircleCollider2& ball) {
        ball.radius = planet_radius;
        ball.material.friction = 0;
    });
    Object& surface = Object::make("Surface", planet);
    surface.set_tag("Ground");
    // A little larger than the solid ball, so the creature touches it while it stands on the
    // ground and leaves it on taking off.
    add_trigger(surface, planet_radius + 0.1f);
    add_sea_triggers(planet);

    planet.add<Land>([](Land& land) {
        land.order_in_layer = layers::land;
        land.pictures = {hub::picture("orbit", "land_meadow"), hub::picture("orbit", "land_desert"),
                         hub::picture("orbit", "land_snow")};
        land.cores = {Color::hex(0x6e4630), Color::hex(0x96582e), Color::hex(0x5470ac)};
    });
    Sea& depth = add_sea(planet, "Depth", layers::sea);
    depth.top = Color::hex(0x8fdcff);
    depth.bottom = Color::hex(0x2a7fd0);
    Sea& waves = add_sea(planet, "Waves", layers::waves);
    waves.top = Color::hex(0xa8ecff, 0.35f);
    waves.bottom = Color::hex(0x1f6fc4, 0.6f);
    waves.crest = 0.09f;
    return planet;
}

}  // namespace vt::orbit
