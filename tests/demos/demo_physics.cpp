// A box of toys: how bodies fall, bounce, hang on joints and are thrown with the pointer.

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/drawable.h"
#include "engine/draw/world_text.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/physics/physics2.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "hub/moving_pattern.h"

namespace vt::demo_physics {
namespace {

const Color wood = Color::hex(0xd99a5b), dark_wood = Color::hex(0x9c6238), cream = Color::hex(0xfff4dc);
const Color ink = Color::hex(0x3b3049), rope_color = Color::hex(0xf7e3bd);
const Color toy_colors[] = {Color::hex(0xff6f61), Color::hex(0xffc145), Color::hex(0x4cc9b0),
                            Color::hex(0x5b8def), Color::hex(0xb57bee), Color::hex(0xff9ecb),
                            Color::hex(0x8bd450), Color::hex(0xff9f45)};

// The turn is in radians and is applied before the move, so a shape spins about its own middle and
// not about the world's origin.
mat4 at(vec2 place, float turn = 0) {
    return glm::rotate(glm::translate(mat4(1), vec3(place, 0)), turn, vec3(0, 0, 1));
}

Color darker(const Color& color, float by) {
    return Color::lerp(color, ink, by);
}

/// Where the toys look.
vec2 point_of_interest{0, 1};

/// A soft toy with a face: it is squashed by what it hits, and can be picked up and thrown.
class Toy : public Drawable {
  public:
    vec2 size{1};
    bool round = true;
    Color color;

    // A random start keeps the toys from blinking all at once.
    void on_created() override { blink_ = Random::real(0, 5); }

    // Only the speed along the contact normal counts, so a toy that slides along a plank is not
    // squashed. Below 1.5 nothing happens, which keeps resting toys still. A hit at 4 adds 1.4 to
    // the squash speed, and anything from 12 upward adds 4.2.
    void on_contact_enter(const Contact& contact) override {
        const float hardness = std::abs(glm::dot(contact.relative_velocity, contact.normal));
        if (hardness < 1.5f) return;
        squash_speed_ += std::min(hardness, 12.0f) * 0.35f;
        squash_along_ = std::atan2(contact.normal.y, contact.normal.x);
    }

    // The held toy is drawn above the others, which have order 1. Following at once gives hand_ a
    // valid place before the next fixed step pulls the body there.
    void on_pointer_down(const PointerEvent& event) override {
        held_ = true;
        order_in_layer = 2;
        follow(event);
    }
    void on_drag(const PointerEvent& event) override { follow(event); }
    void on_pointer_up(const PointerEvent&) override {
        held_ = false;
        order_in_layer = 1;
    }

    // The held toy is steered by its velocity instead of being placed at the pointer, so it keeps
    // that velocity when let go, and this is the throw. One unit away it moves at 14, and from two
    // units on it stays at the limit of 28. The spin loses a tenth with each fixed step.
    void on_fixed_step() override {
        if (!held_) return;
        Body2& body = need<Body2>();
        const vec2 way = (hand_ - body.position()) * 14.0f;
        // Normalizing happens only above 28, so a toy exactly under the pointer never divides by a
        // zero length.
        body.set_velocity(glm::length(way) > 28 ? glm::normalize(way) * 28.0f : way);
        body.set_turn_speed(body.turn_speed() * 0.9f);
    }

    void on_frame() override {
        const float step = Time::step();
        // A damped spring pulls the squash back to zero. The speed is updated first and the new
        // speed then moves the squash; the other order would feed energy into the swing. The clamp
        // holds the scale along the hit, 1 - squash_, between 0.75 and 1.25 at its widest use,
        // with 0.7 as the lowest value.
        squash_speed_ -= (squash_ * 420 + squash_speed_ * 11) * step;
        squash_ = std::clamp(squash_ + squash_speed_ * step, -0.25f, 0.3f);
        blink_ -= step;
        // The timer runs down, the eyes are shut for its last 0.12 seconds, and a new wait of 2 to
        // 6 seconds begins below zero.
        if (blink_ < 0) blink_ = Random::real(2, 6);
        turn_face(step);
    }

    void draw(Batch& batch, const View&) override {
        const vec2 middle = vec2(transform().position());
        const float turn = glm::radians(transform().degrees().z);
        const float radius = round ? size.x / 2 : size.x * 0.24f;
        // Turning to the direction of the hit, scaling and turning back squashes the toy along
        // that world direction, whatever its own turn is. The toy's turn comes in only afterwards,
        // in place; shine and face use squashed alone, so they don't roll with the body.
        const mat4 squashed = at(middle) * at({}, squash_along_) *
                              glm::scale(mat4(1), vec3(1 - squash_, 1 + squash_ * 0.7f, 1)) *
                              at({}, -squash_along_);
        const mat4 place = squashed * at({}, turn);

        // The offset stands left of place and is therefore in world axes: the shadow falls to the
        // lower right even when the toy is upside down.
        batch.shape(at(vec2(0.06f, -0.1f)) * place, {.size = size + 0.16f,
                                                     .radius = radius + 0.08f,
                                                     .softness = 0.22f,
                                                     .top = ink.with_alpha(0.35f),
                                                     .bottom = ink.with_alpha(0.35f)});
        batch.shape(place, {.size = size, .radius = radius, .top = cream, .bottom = cream});
        // The coloured body is 0.09 smaller than the cream one, which leaves a rim of 0.045 on
        // each side. The radius shrinks by the same 0.045 so that the rim stays even round the
        // corners.
        batch.shape(
            place,
            {.size = size - 0.09f, .radius = radius - 0.045f, .top = color, .bottom = darker(color, 0.16f)});
        // The light comes from above, however the toy lies.
        const vec2 shine = vec2(size.x * 0.42f, size.y * 0.2f);
        if (round)
            batch.shape(squashed * at({-size.x * 0.1f, size.y * 0.3f}, 0.25f),
                        {.size = shine,
                         .radius = shine.y / 2,
                         .softness = 0.08f,
                         .top = Color::white.with_alpha(0.55f),
                         .bottom = Color::white.with_alpha(0.25f)});
        draw_face(batch, squashed);
    }

  private:
    // Besides pulling this toy, the pointer's world place becomes the point that the other toys
    // look at. It stays there after the toy is let go.
    void follow(const PointerEvent& event) {
        hand_ = vec2(Camera::main()->to_world(event.position));
        point_of_interest = hand_;
    }

    /// The face rolls along, then rights itself.
    void turn_face(float step) {
        const float turn = transform().degrees().z;
        // A round toy's face returns to zero, a square one's to the nearest position in line with
        // its sides: at a turn of 100 degrees the face settles at 10, not at 100.
        const float upright = round ? 0 : std::remainder(turn, 90.0f);
        // The remainder takes the short way round, so a step from 179 to -179 degrees counts as 2
        // and not as -358.
        face_ += std::remainder(turn - last_turn_, 360.0f);
        // The exponential makes the pace independent of the frame rate. At 60 frames a second the
        // face makes up about 8% of what is left in each frame.
        face_ += std::remainder(upright - face_, 360.0f) * (1 - std::exp(-5 * step));
        last_turn_ = turn;
    }

    void draw_face(Batch& batch, const mat4& squashed) const {
        const mat4 place = squashed * at({}, glm::radians(face_));
        const float eye = size.x * 0.25f;
        const vec2 away = point_of_interest - vec2(transform().position());
        // A held toy looks straight ahead, and so does one almost on the point of interest, where
        // normalizing a zero vector would give no valid direction.
        const bool stares = held_ || glm::length(away) < 0.1f;
        // The direction is turned back by the face's angle because place turns it forward again
        // when the pupils are drawn. The zero in w keeps it a direction that no translation can
        // shift.
        const vec2 gaze =
            stares ? vec2(0) : vec2(at({}, -glm::radians(face_)) * vec4(glm::normalize(away), 0, 0));
        // A blink comes before the wide eyes of a held toy, so even a held toy blinks.
        const float open = blink_ < 0.12f ? 0.15f : held_ ? 1.2f : 1;
        for (const float side : {-1.0f, 1.0f}) {
            const vec2 centre{side * eye * 0.62f, size.y * 0.08f};
            dot(batch, place * at(centre), {eye, eye * open}, Color::white);
            // The smaller of the two heights flattens the pupil with the lid during a blink, to
            // 0.15 of the eye, but does not let it grow when the eye opens to 1.2.
            dot(batch, place * at(centre + gaze * eye * 0.2f), {eye * 0.52f, eye * std::min(0.52f, open)},
                ink);
        }
        const mat4 mouth = place * at({0, -size.y * 0.15f});
        if (held_)
            dot(batch, mouth * at({0, -size.y * 0.05f}), vec2(eye * 0.6f), ink);
        else
            smile(batch, mouth, eye * 0.5f);
    }

    // Half the shorter side as radius gives a circle for equal sides and a pill with round ends
    // otherwise.
    static void dot(Batch& batch, const mat4& place, vec2 size, const Color& color) {
        batch.shape(place,
                    {.size = size, .radius = std::min(size.x, size.y) / 2, .top = color, .bottom = color});
    }

    // Six short pills lie on an arc of 1.9 radians around straight down. Their middles run from
    // about 0.79 radians on one side to 0.79 on the other, and the extra quarter turn lays each
    // pill along the arc.
    static void smile(Batch& batch, const mat4& place, float radius) {
        constexpr int pieces = 6;
        for (int i = 0; i < pieces; ++i) {
            const float angle = -1.5708f + 1.9f * ((static_cast<float>(i) + 0.5f) / pieces - 0.5f);
            const vec2 out{std::cos(angle), std::sin(angle)};
            dot(batch, place * at((out + vec2(0, 0.5f)) * radius, angle + 1.5708f),
                vec2(0.5f, 0.26f) * radius, ink);
        }
    }

    // Above zero the toy is shortened along squash_along_, below zero it is stretched.
    float squash_ = 0;
    float squash_speed_ = 0;
    // World direction of the last hard hit, in radians.
    float squash_along_ = 0;
    float blink_ = 0;
    float face_ = 0;  // degrees
    float last_turn_ = 0;
    bool held_ = false;
    // World place of the pointer, used only while held_ is set.
    vec2 hand_{0};
};

/// A piece of wood.
class Plank : public Drawable {
  public:
    vec2 size{1};
    Color color = wood;

    void draw(Batch& batch, const View&) override {
        const mat4 place = at(vec2(transform().position()), glm::radians(transform().degrees().z));
        // The radius never exceeds half the shorter side, so a bridge plank 0.24 high gets 0.12
        // and fully round ends, while thick planks stop at 0.16.
        const float radius = std::min({size.x / 2, size.y / 2, 0.16f});
        batch.shape(place, {.size = size, .radius = radius, .top = dark_wood, .bottom = dark_wood});
        batch.shape(
            place * at({0, 0.02f}),
            {.size = size - 0.08f, .radius = radius - 0.04f, .top = darker(color, -0.12f), .bottom = color});
    }
};

/// A rope from a fixed point to this object.
class Rope : public Drawable {
  public:
    vec2 hook{0};
    float anchor = 0;  // how far above the object's middle it holds

    void draw(Batch& batch, const View&) override {
        // Going through the transform makes the rope's end follow the toy as it turns, not just as
        // it moves.
        const vec2 end = vec2(transform().to_world({0, anchor, 0}));
        const vec2 way = end - hook;
        const mat4 place = at((hook + end) * 0.5f, std::atan2(way.y, way.x));
        // The extra 0.08 lets the rope reach slightly past both ends, so no gap shows at the hook
        // or the toy.
        const vec2 size{glm::length(way) + 0.08f, 0.1f};
        batch.shape(place, {.size = size, .radius = 0.05f, .top = dark_wood, .bottom = dark_wood});
        batch.shape(place, {.size = size - 0.05f, .radius = 0.025f, .top = rope_color, .bottom = rope_color});
        batch.shape(at(hook), {.size = vec2(0.26f), .radius = 0.13f, .top = cream, .bottom = wood});
    }
};

Object& make_toy(vec2 place, float width, bool round) {
    // The count outlives the scene, so names stay distinct and colours go on where the last build
    // stopped. The first toy takes colour 1, and the eighth takes colour 0.
    static int made = 0;
    Object& object = Object::make("Toy " + std::to_string(++made));
    object.transform().set_position(vec3(place, 0));
    if (round)
        object.add<CircleCollider2>([&](CircleCollider2& circle) {
            circle.radius = width / 2;
            circle.material = {.friction = 0.5f, .bounce = 0.65f};
        });
    else
        object.add<BoxCollider2>([&](BoxCollider2& box) {
            box.size = vec2(width);
            box.material = {.friction = 0.5f, .bounce = 0.3f};
        });
    // Mass grows with the area: a toy 0.6 wide weighs 0.36, one 1.05 wide about 1.1.
    object.add<Body2>([&](Body2& body) { body.mass = width * width; });
    object.add<Toy>([&](Toy& toy) {
        toy.size = vec2(width);
        toy.round = round;
        toy.color = toy_colors[made % std::size(toy_colors)];
        toy.order_in_layer = 1;
    });
    return object;
}

// No Body2 is added here. The bridge and the seesaw add their own to be movable, while the post
// and the foot go without.
Object& make_plank(const char* name, vec2 place, vec2 size, Color color = wood) {
    Object& object = Object::make(name);
    object.transform().set_position(vec3(place, 0));
    object.add<BoxCollider2>([&](BoxCollider2& box) {
        box.size = size;
        box.material.friction = 0.6f;
    });
    object.add<Plank>([&](Plank& plank) {
        plank.size = size;
        plank.color = color;
        plank.order_in_layer = -1;
    });
    return object;
}

void make_room(vec2 half) {
    Object& floor = Object::make("Floor");
    // The box is 1 high and its middle lies 0.1 above the lower edge, so toys rest at -half.y +
    // 0.6.
    floor.transform().set_position({0, -half.y + 0.1f, 0});
    floor.add<BoxCollider2>([&](BoxCollider2& box) { box.size = {half.x * 2 + 2, 1}; });
    // One more board than fits whole keeps each narrower than 1.9 and fills the room exactly: with
    // half.x at 8.9 there are 10 boards of 1.78.
    const int boards = static_cast<int>(half.x * 2 / 1.9f) + 1;
    const float width = half.x * 2 / static_cast<float>(boards);
    for (int i = 0; i < boards; ++i) {
        // The boards are only drawn. Toys roll on the floor's single box and can't catch on the
        // joins.
        Object& board = Object::make("Board", floor);
        board.transform().set_local_position({(static_cast<float>(i) + 0.5f) * width - half.x, -0.02f, 0});
        board.add<Plank>([&](Plank& plank) {
            plank.size = {width - 0.03f, 1.04f};
            plank.color = i % 2 ? wood : Color::hex(0xe8b06f);
        });
    }
    for (const float side : {-1.0f, 1.0f}) {
        Object& wall = Object::make("Wall");
        // The inner face of each wall lies exactly at the edge of the view. The walls reach up to
        // three times half.y because the toys start above the view.
        wall.transform().set_position({side * (half.x + 0.5f), 0, 0});
        wall.add<BoxCollider2>([&](BoxCollider2& box) { box.size = {1, half.y * 6}; });
    }
}

/// Planks tied to one another, from one post to the other.
void make_bridge(vec2 from, vec2 to) {
    constexpr int count = 9;
    const float length = glm::distance(from, to) / count;
    Ref<Body2> last;
    for (int i = 0; i < count; ++i) {
        // The half step puts each plank in the middle of its ninth, the first one 1/18 of the way
        // along.
        const vec2 place = glm::mix(from, to, (static_cast<float>(i) + 0.5f) / count);
        Object& plank =
            make_plank("Bridge", place, {length * 0.94f, 0.24f}, i % 2 ? wood : Color::hex(0xe8b06f));
        Body2& body = plank.add<Body2>([](Body2& body) { body.mass = 0.6f; });
        // The anchor is half a ninth from the middle, not half the plank's drawn length, so the
        // anchors of two neighbours meet in the gap between them.
        const auto tie = [&](Ref<Body2> other, float side) {
            plank.add<HingeJoint2>([&](HingeJoint2& hinge) {
                hinge.other = other;
                hinge.anchor = {side * length / 2, 0};
            });
        };
        // For the first plank last is still empty and its left end is tied to no other body, like
        // the right end of the last plank. Setting last before this call would tie a plank to
        // itself.
        tie(last, -1);
        if (i == count - 1) tie(nullptr, 1);
        last = body;
    }
}

void make_seesaw(vec2 place, float length) {
    // The foot is 0.9 high and set 0.45 down, so its top is exactly at place, where the board
    // rests.
    make_plank("Foot", place - vec2(0, 0.45f), {0.5f, 0.9f}, Color::hex(0xff8a5c));
    Object& board = make_plank("Seesaw", place + vec2(0, 0.1f), {length, 0.26f}, Color::hex(0xffc145));
    board.add<Body2>([](Body2& body) { body.mass = 1.5f; });
    board.add<HingeJoint2>([](HingeJoint2& hinge) {
        hinge.limited = true;
        hinge.lowest = -16;
        hinge.highest = 16;
    });
}

void hang(vec2 hook, float length, float width, bool springy) {
    // The toy's middle hangs half its width below the rope's end, so that the rope of the given
    // length meets the toy's top, where the joint and the drawn rope are also anchored.
    Object& toy = make_toy(hook - vec2(0, length + width / 2), width, true);
    toy.add<Rope>([&](Rope& rope) {
        rope.hook = hook;
        rope.anchor = width / 2;
    });
    // Both kinds of joint share these two fields, so one generic lambda serves them. No other body
    // is set, and the hook is given as a world place.
    const auto tie = [&](auto& joint) {
        joint.anchor = {0, width / 2};
        joint.other_anchor = hook;
    };
    if (springy)
        toy.add<SpringJoint2>([&](SpringJoint2& spring) {
            tie(spring);
            spring.frequency = 1.2f;
            spring.damping = 0.05f;
        });
    else
        toy.add<DistanceJoint2>([&](DistanceJoint2& rope) { tie(rope); });
}

void build_scene() {
    Object& eye = Object::make("Camera");
    eye.transform().set_position({0, 0, -10});
    eye.add<BackgroundRunning>();
    // The camera comes before the room because all that follows is placed by the size of its view.
    const vec2 half = eye.add<Camera>().half_extent();

    make_room(half);
    make_bridge({-half.x, 0.6f}, {-half.x * 0.12f, 0.6f});
    // Its middle at -2 and its height of 5 put the top at 0.5, just under the bridge's right end
    // at 0.6.
    make_plank("Post", {-half.x * 0.12f, -2.0f}, {0.34f, 5.0f}, Color::hex(0x4cc9b0));
    make_seesaw({half.x * 0.5f, -3.45f}, half.x * 0.62f);
    hang({half.x * 0.2f, half.y}, 1.6f, 1.1f, false);
    hang({half.x * 0.45f, half.y}, 2.6f, 1.3f, true);
    hang({half.x * 0.72f, half.y}, 1.2f, 0.9f, false);

    // Four rows of seven start above the view and fall in. Columns run from -0.85 to 0.85 of
    // half.x, and rows are 1.6 apart, more than the widest toy of 1.05, so none overlap at the
    // start. Every third toy, beginning with the first, is a box.
    for (int i = 0; i < 28; ++i) {
        const float column = static_cast<float>(i % 7) / 6 * 1.7f - 0.85f;
        const float row = static_cast<float>(i / 7);
        make_toy({column * half.x + Random::real(-0.1f, 0.1f), half.y + 1 + row * 1.6f},
                 Random::real(0.6f, 1.05f), i % 3 != 0);
    }

    Object& hint = Object::make("Hint");
    hint.transform().set_position({-half.x * 0.5f, half.y - 0.9f, 0});
    WorldText& text = hint.add<WorldText>([](WorldText& text) {
        text.text = "抓起来，扔出去！";
        text.style = {
            .size = 0.62f, .weight = Weight::bold, .color = cream, .outline = 0.07f, .outline_color = ink};
        text.order_in_layer = 3;
    });
    fade_to(text, 0, 1).delay(8);
}

const SceneEntry entry{"DemoPhysics", build_scene};

}  // namespace
}  // namespace vt::demo_physics
