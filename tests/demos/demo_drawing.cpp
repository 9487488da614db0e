// What can be drawn in a flat world: pictures in every fill, a line of thousands of points, trails,
// particles, a mask, a picture of the world in the world, and the full-screen effects, which change as you
// tap.

#include <cmath>
#include <functional>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/assets/bundle.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawn_picture.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/screen_effects.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "hub/moving_pattern.h"

namespace vt::demo_drawing {
namespace {

const Color ink = Color::hex(0x2b2f55), cream = Color::hex(0xfff6e0), gold = Color::hex(0xffc83d);
// The flier is put on this layer and the mirror's camera draws no other, so both must use the same
// number.
constexpr int seen_by_mirror = 9;

// Gives an empty list when the bundle does not open. The callers pick pictures by their place in
// the list, so build_scene checks its length first.
std::vector<std::shared_ptr<const Picture>> food() {
    const auto bundle = Bundle::open(Engine::current().options().assets / "streaming/skins/food");
    std::vector<std::shared_ptr<const Picture>> pictures;
    if (bundle)
        for (const std::string& name : bundle->names<Picture>())
            pictures.push_back(bundle->load<Picture>(name));
    return pictures;
}

/// A plain card with round corners, as the ground for a part of the demo.
class Card : public Drawable {
  public:
    vec2 size{2};
    Color color = cream;
    void draw(Batch& batch, const View&) override {
        const mat4& place = transform().world();
        // The shadow is the same card, slightly larger, soft at the edge and 0.08 lower. It is
        // drawn first so that the card covers all but its rim.
        const mat4 lower = glm::translate(place, vec3(0, -0.08f, 0));
        batch.shape(lower, {.size = size + 0.05f,
                            .radius = 0.3f,
                            .softness = 0.2f,
                            .top = ink.with_alpha(0.5f),
                            .bottom = ink.with_alpha(0.5f)});
        batch.shape(place,
                    {.size = size, .radius = 0.3f, .top = color, .bottom = Color::lerp(color, ink, 0.12f)});
    }
};

template <class T>
T& put(const char* name, vec2 place, int order, const std::function<void(T&)>& set_up) {
    Object& object = Object::make(name);
    object.transform().set_local_position(vec3(place, 0));
    // The order is set before set_up runs, so set_up may still replace it.
    return object.add<T>([&](T& made) {
        made.order_in_layer = order;
        set_up(made);
    });
}

/// Fills like a clock, again and again.
struct Clock : Component {
    // One round takes 3 seconds: at 7.5 seconds the quotient is 2.5 and the amount 0.5. The
    // remainder is taken before the cast to float, so that the hand does not begin to jerk when
    // the time grows large.
    void on_frame() override { need<Sprite>().amount = static_cast<float>(std::fmod(Time::now() / 3, 1.0)); }
};

/// Goes round in a figure of eight, with a trail and sparks.
struct Flier : Component {
    vec2 middle, reach;
    void on_frame() override {
        const float t = static_cast<float>(Time::now());
        // Up and down swings twice as fast as left and right, which crosses the path in the
        // middle. At t = 0.79 the flier is at 0.71 of its reach sideways and at its full reach
        // upwards; after about 6.3 seconds the path closes.
        transform().set_local_position(vec3(middle + reach * vec2(std::sin(t), std::sin(2 * t)), 0));
        transform().set_local_degrees({0, 0, 40 * std::sin(3 * t)});
    }
};

struct Rolling : Component {
    float speed = 90;
    // Speed is in degrees per second; multiplying by the step keeps it the same at any frame rate.
    void on_frame() override { transform().turn({0, 0, speed * Time::step()}); }
};

/// The next effect at each tap.
struct EffectChoice : Component {
    int chosen = 0;
    void on_frame() override {
        if (!Input::pointer().pressed) return;
        // 0 stands for no effect, so the fifth tap brings back the plain picture.
        chosen = (chosen + 1) % 5;
        // Each effect is set by comparison, which turns the last one off in the same pass. They
        // are looked up on this object, so all four must sit beside this component on the camera.
        need<Bloom>().set_enabled(chosen == 1);
        need<ColorCorrection>().set_enabled(chosen == 2);
        need<NoiseAndScratches>().set_enabled(chosen == 3);
        need<ColorFringe>().set_enabled(chosen == 4);
    }
};

void make_fills(const std::vector<std::shared_ptr<const Picture>>& pictures) {
    put<Card>("Fills", {-3.1f, 2.6f}, 0, [](Card& card) { card.size = {6.4f, 2.0f}; });
    for (int i = 0; i < 4; ++i) {
        // The four pictures stand at -5.3, -3.85, -2.4 and -0.95, which centres the row on its
        // card.
        Sprite& sprite =
            put<Sprite>("Fill", {-5.3f + 1.45f * static_cast<float>(i), 2.6f}, 1, [&](Sprite& made) {
                made.picture = pictures[i];
                made.size = vec2(1.3f);
            });
        // White keeps the picture's own colours; only the alpha makes it see-through.
        if (i == 1) sprite.tint = Color(1, 1, 1, 0.45f);
        if (i == 2) {
            sprite.fill = Sprite::Fill::tiled;
            // At 0.42 a tile, about three copies fit along a side of 1.3.
            sprite.tile = vec2(0.42f);
        }
        // Only the last picture gets the radial fill and the Clock that drives its amount.
        if (i != 3) continue;
        sprite.fill = Sprite::Fill::radial;
        sprite.object().add<Clock>();
    }
}

void make_spiral() {
    put<Card>("Paper", {3.3f, 2.6f}, 0, [](Card& card) { card.size = {5.6f, 2.0f}; });
    put<Line>("Spiral", {3.3f, 2.6f}, 1, [](Line& line) {
        constexpr int count = 4000;
        for (int i = 0; i < count; ++i) {
            // t runs from 0 to just under 1 along the line, while turn makes 30 rounds, so each
            // loop has about 133 points and looks smooth. The middle of the loops moves 4.6 to the
            // right, and the factor sin(t * pi) lets their height grow from 0 to 0.72 at half way
            // and shrink again. With the 0.35 sideways the line stays within 2.65 of the middle,
            // inside the card's 2.8.
            const float t = static_cast<float>(i) / count;
            const float turn = t * 60 * 3.14159f;
            line.points.push_back({(t - 0.5f) * 4.6f + 0.35f * std::cos(turn),
                                   0.72f * std::sin(turn) * std::sin(t * 3.14159f), 0});
        }
        line.width = 0.05f;
        line.tint = Color::hex(0x3a7bff);
        line.end_tint = Color::hex(0xff4f8b);
    });
}

void make_window(const std::vector<std::shared_ptr<const Picture>>& pictures) {
    // The radius is half the size, which rounds the square into a circle.
    Mask& hole = Object::make("Hole").add<Mask>([](Mask& mask) {
        mask.size = vec2(2.6f);
        mask.radius = 1.3f;
    });
    hole.transform().set_local_position({-4.6f, -2.2f, 0});
    put<Card>("Frame", {-4.6f, -2.2f}, 0, [](Card& card) {
        card.size = vec2(3.1f);
        card.color = gold;
    });
    // Larger than the hole on all sides, so the hole's edge and not the card's own is what shows.
    put<Card>("Sky", {-4.6f, -2.2f}, 1, [&](Card& card) {
        card.size = vec2(3);
        card.color = Color::hex(0x8fd8ff);
        card.mask = hole;
    });
    // Its middle lies 1 below the middle of the hole, so the hole cuts off the lower part and the
    // wheel seems to roll along the bottom.
    Sprite& wheel = put<Sprite>("Wheel", {-4.6f, -3.2f}, 2, [&](Sprite& sprite) {
        sprite.picture = pictures[5];
        sprite.size = vec2(2.4f);
        sprite.mask = hole;
    });
    wheel.object().add<Rolling>();
}

void make_flier(const std::vector<std::shared_ptr<const Picture>>& pictures) {
    Sprite& sprite = put<Sprite>("Flier", {0, -2}, 5, [&](Sprite& made) {
        made.picture = pictures[7];
        made.size = vec2(0.9f);
    });
    Object& object = sprite.object();
    // The trail and the sparks are added to this same object, so they come along into the mirror.
    object.set_layer(seen_by_mirror);
    object.add<Flier>([](Flier& flier) {
        flier.middle = {0.2f, -2.1f};
        flier.reach = {2.2f, 1.2f};
    });
    object.add<Trail>([](Trail& trail) {
        trail.tint = gold.with_alpha(0.8f);
        trail.width = 0.5f;
        trail.seconds = 0.8f;
        // Sparks have order 3, the trail 4 and the picture 5, which keeps the flier in front of
        // what it leaves behind.
        trail.order_in_layer = 4;
    });
    object.add<Particles>([](Particles& sparks) {
        sparks.rate = 40;
        sparks.order_in_layer = 3;
        sparks.look.colors = {gold, Color::hex(0xff7a59), Color::hex(0x7ee0ff)};
    });
}

void make_mirror() {
    // The link between the two halves: the camera below draws into it, and the Reflection sprite
    // shows its picture.
    const auto shown = std::make_shared<DrawnPicture>(320, 320);
    Object& eye = Object::make("Mirror's eye");
    // The same middle as in make_flier. Move one and the other must follow, or the flier leaves
    // the mirror.
    eye.transform().set_local_position({0.2f, -2.1f, -10});
    eye.add<Camera>([&](Camera& camera) {
        camera.target = shown;
        camera.size = 2.4f;
        camera.layers = 1u << seen_by_mirror;
    });
    put<Card>("Mirror frame", {4.7f, -2.2f}, 0, [](Card& card) { card.size = vec2(3.1f); });
    put<Card>("Mirror", {4.7f, -2.2f}, 1, [](Card& card) {
        card.size = vec2(2.7f);
        card.color = ink;
    });
    put<Sprite>("Reflection", {4.7f, -2.2f}, 2, [&](Sprite& sprite) {
        sprite.picture = shown->picture();
        sprite.size = vec2(2.6f);
        // Swaps left and right as a mirror does.
        sprite.flip_x = true;
    });
}

void build_scene() {
    Object& eye = Object::make("Camera");
    eye.transform().set_local_position({0, 0, -10});
    eye.add<BackgroundRunning>();
    eye.add<Camera>();
    // All effects start switched off, to agree with EffectChoice, which starts at 0.
    const auto off = [](Component& effect) { effect.set_enabled(false); };
    eye.add<Bloom>(off);
    eye.add<ColorCorrection>([&](ColorCorrection& correction) {
        correction.saturation = 0;
        off(correction);
    });
    eye.add<NoiseAndScratches>(off);
    eye.add<ColorFringe>(off);
    eye.add<EffectChoice>();

    put<WorldText>("Title", {0, 4.25f}, 9, [](WorldText& text) {
        text.text = "会画画的<color=#ffc83d>引擎</color>";
        text.style = {.size = 0.8f,
                      .weight = Weight::bold,
                      .color = cream,
                      .outline = 0.08f,
                      .outline_color = ink,
                      .shadow = {0, -0.08f}};
    });
    const auto pictures = food();
    // The highest index used below is 7, for the flier, so eight pictures are needed. With fewer,
    // the scene keeps just its camera, background and title.
    if (pictures.size() < 8) return;
    make_fills(pictures);
    make_spiral();
    make_window(pictures);
    make_flier(pictures);
    make_mirror();
}

const SceneEntry entry{"DemoDrawing", build_scene};

}  // namespace
}  // namespace vt::demo_drawing
