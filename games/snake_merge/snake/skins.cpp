/*
 * Models the snake's skins out of simple solids and turns them into finished meshes. For each skin
 * one function gives the head and one the body, with x to the side, y up and z forward; link_of
 * then brings either to a common length, draws the line around it and makes the shield's band from
 * the same body. skin_of does this when a skin is first asked for and keeps the result. What goes
 * into a form's body gets the line, what goes into its details doesn't.
 */
#include "games/snake_merge/snake/skins.h"

#include <array>
#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "games/snake_merge/snake/palette.h"
#include "games/snake_merge/snake/services.h"

namespace vt::snake {
namespace {

using namespace solids;

constexpr Color white = Color::white;

/// What a link is made of. The line that lets it stand out runs around its body alone.
struct Form {
    // Not explicit, so that a function can return a plain solid as a form without details.
    Form(Solid body, Solid details = {}) : body(std::move(body)), details(std::move(details)) {}
    Solid body;
    Solid details;
};

/// Round eyes that stand out of the head, so that they are seen from behind too.
Solid eyes(vec3 place, float radius) {
    // Each part stands out further than the one under it: the pupil reaches 0.52 + 0.6 = 1.12
    // radii forward, past the white at 1, or the white would cover it. The place is that of the
    // right eye.
    return both(
        (ball(radius, 2).coloured(white).glossy(0.6f) +
         ball(radius * 0.6f, 2).at({0.1f * radius, 0.12f * radius, 0.52f * radius}).coloured(ink).glossy(1) +
         ball(radius * 0.2f, 1)
             .at({0.3f * radius, 0.45f * radius, 0.98f * radius})
             .coloured(white)
             .glowing(1))
            .at(place));
}

/// A ball that is stretched to the size of a segment.
Solid bead(vec3 size, int detail = 2) {
    // A radius of a half makes the ball one unit wide, so that the size is the bead's full width,
    // height and length.
    return ball(0.5f, detail).scaled(size);
}

// ---- the green one

Solid green_skin(vec3 size) {
    const auto scales = [](vec3 place, vec3) {
        if (place.y < -0.18f) return cream;
        // The angle around the body, 0 on top. The sine is 0 there and grows to both sides, which
        // leaves a dark stripe along the back; its bound rises with z, from 0.17 at -0.5 to 0.67
        // at 0.5, so the stripe widens towards the front.
        const float around = std::atan2(place.x, place.y + 0.1f);
        return std::abs(std::sin(around * 2)) < 0.42f + 0.5f * place.z && place.y > 0.12f
                   ? Color::hex(0x2c8f4a)
                   : Color::hex(0x6ed35f);
    };
    return bead(size, 3).painted(scales).smooth().glossy(0.35f);
}
Form green_head() {
    const Solid tongue = (box({0.07f, 0.03f, 0.24f}, 0).at({0, -0.1f, 0.5f}) +
                          both(box({0.06f, 0.03f, 0.12f}, 0).turned({0, 30, 0}).at({0.04f, -0.1f, 0.65f})))
                             .coloured(Color::hex(0xe8384f));
    // The eyes belong to the body and get the line with it; the small dots and the thin tongue are
    // details.
    return {bead({1.12f, 0.92f, 1.08f}, 3)
                    .shaded(Color::hex(0x3da653), Color::hex(0x8ce873))
                    .smooth()
                    .glossy(0.35f) +
                eyes({0.3f, 0.36f, 0.2f}, 0.21f),
            both(ball(0.045f, 1).at({0.1f, 0.06f, 0.57f}).coloured(ink)) + tongue};
}
Form green_body() {
    return green_skin({1.04f, 0.84f, 1.1f});
}

// ---- the bee

Color stripes(vec3 place, vec3) {
    // The shift keeps the remainder positive for places behind the middle, and sets the bands: ink
    // runs from -0.425 to -0.175 and from 0.125 to 0.375. The body is 1.1 long, twice the 0.55 of
    // the pattern, so the stripes go on evenly from link to link.
    return std::fmod(place.z + 2.075f, 0.55f) < 0.25f ? ink : Color::hex(0xffc92e);
}
Form bee_head() {
    const Solid feeler =
        tube({{0.16f, 0.36f, 0.2f}, {0.24f, 0.62f, 0.3f}, {0.36f, 0.74f, 0.46f}}, 0.035f, 0.03f, 6) +
        ball(0.08f, 1).at({0.37f, 0.75f, 0.48f});
    return {bead({1.12f, 0.95f, 1.05f}, 3).coloured(Color::hex(0xffd23f)).smooth().glossy(0.3f) +
                eyes({0.32f, 0.24f, 0.3f}, 0.2f),
            both(feeler.coloured(ink)) + both(ball(0.09f, 1)
                                                  .scaled({1, 0.6f, 0.6f})
                                                  .at({0.36f, -0.08f, 0.42f})
                                                  .coloured(Color::hex(0xff9a8a)))};
}
Form bee_body() {
    // Flattened before it is turned; the other way round the scaling would skew the tilted wing.
    const Solid wing =
        ball(0.5f, 2).scaled({0.62f, 0.05f, 0.4f}).turned({0, 24, 22}).at({0.5f, 0.42f, -0.06f});
    return bead({1.02f, 0.88f, 1.1f}, 3).painted(stripes).smooth().glossy(0.3f) +
           both(wing.coloured(Color::hex(0xeaf6ff)).glowing(0.35f));
}

// ---- the ladybird

Form ladybird_head() {
    const Solid feeler = tube({{0.14f, 0.34f, 0.25f}, {0.3f, 0.6f, 0.42f}}, 0.035f, 0.03f, 6) +
                         ball(0.07f, 1).at({0.31f, 0.62f, 0.44f});
    return {bead({1.08f, 0.88f, 1.02f}, 3).coloured(Color::hex(0x3a3f58)).smooth().glossy(0.6f) +
                eyes({0.3f, 0.26f, 0.28f}, 0.22f),
            both(feeler.coloured(ink))};
}
Form ladybird_body() {
    const auto wings = [](vec3 place, vec3) { return place.y < -0.1f ? ink : Color::hex(0xf2463c); };
    Solid spots;
    // The further out a spot lies, the more it tilts, to follow the curve of the back: about 26
    // degrees at x 0.24 and 51 at 0.46.
    for (const vec3 place : {vec3(0.24f, 0.36f, 0.2f), vec3(0.3f, 0.31f, -0.2f), vec3(0.46f, 0.14f, 0.02f)})
        spots += ball(0.13f, 2).scaled({1, 0.55f, 1}).turned({0, 0, -place.x * 110}).at(place);
    // Slightly higher and longer than the body, 0.93 to 0.9 and 1.1 to 1.08, so that a thin edge
    // of it shows.
    const Solid seam = bead({0.06f, 0.93f, 1.1f}, 3).coloured(ink);
    return {bead({1.12f, 0.9f, 1.08f}, 3).painted(wings).smooth().glossy(0.7f) + both(spots.coloured(cream)),
            seam};
}

// ---- the train

Solid wheels(float z) {
    // The turn lays the upright cylinders on their side. The hub is 0.13 long and the wheel 0.1,
    // so it stands out by 0.015 on either face.
    const Solid wheel = cylinder(0.17f, 0.1f, 0.02f, 14).turned({0, 0, 90}).coloured(ink) +
                        cylinder(0.08f, 0.13f, 0.01f, 10).turned({0, 0, 90}).coloured(Color::hex(0xffc638));
    return both(wheel.at({0.46f, -0.3f, z}) + wheel.at({0.46f, -0.3f, -z}));
}
Form train_head() {
    const Color red = Color::hex(0xe0443e), gold = Color::hex(0xffc638);
    // Lies along z from -0.13 to 0.53 and so runs 0.04 into the cabin, whose front is at -0.09; no
    // gap opens between them.
    const Solid boiler =
        cylinder(0.36f, 0.66f, 0.04f, 18).turned({90, 0, 0}).at({0, 0.02f, 0.2f}).coloured(red);
    const Solid cabin =
        box({0.9f, 0.8f, 0.42f}, 0.05f).at({0, 0.12f, -0.3f}).coloured(Color::hex(0x2f62c8)) +
        box({1.06f, 0.09f, 0.56f}, 0.03f).at({0, 0.55f, -0.3f}).coloured(cream) +
        both(box({0.04f, 0.26f, 0.24f}, 0)
                 .at({0.45f, 0.24f, -0.3f})
                 .coloured(Color::hex(0xcdeeff))
                 .glowing(0.5f)) +
        box({0.56f, 0.26f, 0.04f}, 0).at({0, 0.24f, -0.5f}).coloured(Color::hex(0xcdeeff)).glowing(0.5f);
    const Solid chimney = lathe({{0.1f, 0}, {0.09f, 0.22f}, {0.17f, 0.36f}, {0.17f, 0.42f}}, 14)
                              .at({0, 0.3f, 0.34f})
                              .coloured(ink);
    return boiler + cabin + chimney +
           ring(0.36f, 0.07f, 18, 6).turned({90, 0, 0}).at({0, 0.02f, 0.1f}).coloured(gold) +
           ball(0.12f, 2).at({0, 0.06f, 0.52f}).coloured(cream).glowing(0.8f) +
           box({0.9f, 0.1f, 1.06f}, 0.02f).at({0, -0.3f, 0}).coloured(ink) + wheels(0.3f);
}
Form train_body() {
    const Solid coal = (ball(0.2f, 1).at({0.16f, 0.2f, 0.16f}) + ball(0.22f, 1).at({-0.14f, 0.2f, 0.1f}) +
                        ball(0.2f, 1).at({0.05f, 0.22f, -0.2f}) + ball(0.17f, 1).at({-0.2f, 0.18f, -0.22f}) +
                        ball(0.15f, 1).at({0.24f, 0.17f, -0.12f}))
                           .faceted()
                           .coloured(Color::hex(0xffd884));
    // The ink bar is the longest part: at 1.12 it reaches 0.05 beyond the cream edge at both ends,
    // towards the links before and behind.
    return box({0.88f, 0.46f, 0.94f}, 0.05f).coloured(Color::hex(0x2f62c8)) +
           box({0.98f, 0.09f, 1.02f}, 0.03f).at({0, 0.2f, 0}).coloured(cream) + coal +
           box({0.16f, 0.08f, 1.12f}, 0.01f).at({0, -0.3f, 0}).coloured(ink) + wheels(0.26f);
}

// ---- the robot

Form robot_head() {
    const Color steel = Color::hex(0xc3d3e6);
    // The dark plate ends at z 0.49, just in front of the box at 0.47, and the eyes stand out of
    // it to 0.61.
    return box({1.02f, 0.74f, 0.94f}, 0.12f).coloured(steel).glossy(0.9f) +
           box({0.84f, 0.36f, 0.1f}, 0.04f).at({0, 0.1f, 0.44f}).coloured(ink) +
           both(ball(0.11f, 2).at({0.2f, 0.1f, 0.5f}).coloured(Color::hex(0x6ff5ff)).glowing(1)) +
           both(cylinder(0.14f, 0.14f, 0.02f, 12)
                    .turned({0, 0, 90})
                    .at({0.56f, 0, 0})
                    .coloured(Color::hex(0xff9a2e))) +
           cylinder(0.035f, 0.3f, 0.01f, 8).at({0, 0.5f, -0.1f}).coloured(ink) +
           ball(0.12f, 2).at({0, 0.68f, -0.1f}).coloured(Color::hex(0xff5148)).glowing(0.7f) +
           box({0.6f, 0.03f, 0.5f}, 0).at({0, 0.37f, -0.05f}).coloured(Color::hex(0x7f93b0));
}
Form robot_body() {
    // The cylinder along z is 1.1 long and the box 0.78, so it shows 0.16 at either end like a
    // joint between the links.
    return box({0.9f, 0.62f, 0.78f}, 0.1f).coloured(Color::hex(0xc3d3e6)).glossy(0.9f) +
           cylinder(0.24f, 1.1f, 0.02f, 12).turned({90, 0, 0}).coloured(Color::hex(0x56647e)) +
           cylinder(0.2f, 0.06f, 0.01f, 16).at({0, 0.32f, 0}).coloured(ink) +
           cylinder(0.14f, 0.1f, 0.01f, 16).at({0, 0.32f, 0}).coloured(Color::hex(0x6ff5ff)).glowing(0.9f) +
           both(ball(0.07f, 1).at({0.44f, 0.12f, 0.24f}) + ball(0.07f, 1).at({0.44f, 0.12f, -0.24f}))
               .coloured(ink);
}

// ---- the dragon

Solid spike(float height) {
    return cone(0.13f, height, 0, 0.02f, 8).coloured(Color::hex(0xe8493a));
}
Form dragon_head() {
    const Color gold = Color::hex(0xffc22e);
    const Solid horn =
        tube({{0.2f, 0.34f, 0}, {0.3f, 0.62f, -0.14f}, {0.34f, 0.78f, -0.38f}}, 0.085f, 0.02f, 8)
            .coloured(cream);
    const Solid whisker =
        tube({{0.26f, -0.08f, 0.5f}, {0.52f, -0.02f, 0.56f}, {0.7f, 0.16f, 0.4f}}, 0.035f, 0.015f, 6)
            .coloured(Color::hex(0xe8493a));
    const Solid mane = both(cone(0.16f, 0.46f, 0, 0.02f, 8)
                                .turned({-70, 0, -46})
                                .at({0.46f, 0.06f, -0.3f})
                                .coloured(Color::hex(0xe8493a)));
    // Horns and mane are part of the body and get the line; the thin whiskers and the dots stay
    // without.
    return {
        bead({1.04f, 0.86f, 1.0f}, 3).shaded(Color::hex(0xe89a14), gold).smooth().glossy(0.7f) +
            bead({0.72f, 0.46f, 0.6f}, 2).at({0, -0.1f, 0.38f}).coloured(Color::hex(0xffdc7a)).glossy(0.5f) +
            eyes({0.28f, 0.28f, 0.24f}, 0.18f) + both(horn) + mane,
        both(whisker + ball(0.045f, 1).at({0.12f, 0.04f, 0.64f}).coloured(ink))};
}
Form dragon_body() {
    const auto belly = [](vec3 place, vec3) {
        return place.y < -0.16f ? cream
                                : Color::lerp(Color::hex(0xe89a14), Color::hex(0xffcf45), place.y + 0.5f);
    };
    return bead({0.98f, 0.84f, 1.1f}, 3).painted(belly).smooth().glossy(0.7f) +
           spike(0.4f).at({0, 0.52f, 0.22f}) + spike(0.34f).at({0, 0.5f, -0.22f});
}

/// As long as every other, and a head as wide: the snake feels with its size.
Link link_of(const Form& form) {
    // The line adds its width at both ends, so the form itself is fitted to 1.0 and comes out 1.1
    // long. The width is only ever reduced: a form 1.12 wide and 1.1 long is scaled by 0.89 across
    // and 0.91 along, while one 0.9 wide keeps its width. The height stays as it is.
    constexpr float line = 0.05f, length = 1.1f - 2 * line;
    const Mesh::Bounds bounds = (form.body + form.details).bounds();
    const vec3 size = bounds.size();
    // Both calls use the bounds of body and details together. With bounds of its own the body
    // would be moved and scaled differently, and its line would no longer fit the whole. It is
    // centred before the scaling, as the centre is measured in the unscaled form.
    const auto fitted = [&](const Solid& part) {
        return part.at({0, 0, -bounds.centre().z})
            .scaled({std::min(length / size.x, 1.0f), 1, length / size.z})
            .mesh();
    };
    const MeshPtr body = fitted(form.body);
    // Starts from an empty mesh, so the band holds the white shell alone, without the link, and
    // can be worn as a second model over it. The ink around it is 0.06 wider and leaves a dark
    // edge; both lie outside the link's own line of 0.05.
    const MeshPtr band = outlined(Mesh({}, {}), *body, 0.16f, white);
    return {outlined(*fitted(form.body + form.details), *body, line, ink),
            outlined(*band, *body, 0.22f, ink)};
}

}  // namespace

const Skin& skin_of(int number) {
    static constexpr std::array<std::array<Form (*)(), 2>, 6> forms{{{green_head, green_body},
                                                                     {bee_head, bee_body},
                                                                     {ladybird_head, ladybird_body},
                                                                     {train_head, train_body},
                                                                     {robot_head, robot_body},
                                                                     {dragon_head, dragon_body}}};
    static std::array<Skin, forms.size()> made;
    const auto index = static_cast<std::size_t>(number);
    Skin& skin = made.at(index);
    // A head without a mesh marks a skin that hasn't been made yet. The lookup with at() above
    // comes first and throws for a number out of range, a negative one too, before the unchecked
    // forms[index] is reached. The array is static, so the reference that is returned stays valid.
    if (!skin.head.mesh) skin = {link_of(forms[index][0]()), link_of(forms[index][1]())};
    return skin;
}

const Skin& chosen_skin() {
    return skin_of(skins.chosen());
}

std::vector<Ref<Model>> add_short_snake(Object& holder, const Skin& skin) {
    std::vector<Ref<Model>> links;
    for (int i = 0; i < 3; ++i) {
        // The links stand at z 1.08, 0 and -1.08, the head in front and the middle one on the
        // holder. As each is 1.1 long, they overlap by 0.02 and show no gap.
        Model& link = Model::make(i == 0 ? "Head" : "Body", (i == 0 ? skin.head : skin.body).mesh, &holder,
                                  {0, 0.56f, 1.08f * static_cast<float>(1 - i)});
        link.shadow = 0.9f;
        link.rim = 0;
        links.emplace_back(link);
    }
    return links;
}

}  // namespace vt::snake
