/*
 * Builds a ring and a finger under an empty root and plays a gesture with them in rounds.
 * show_hand makes the parts and their Groups, then gives the gesture and both places to a
 * component on the root. From the time since it was enabled, this works out position, scale and
 * opacity anew in each frame, so nothing but the starting time is carried along.
 */
#include "games/common/gesture.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"

namespace vt {
namespace {

/// When the finger does what, in seconds from the start of a round.
struct Course {
    float press, go, arrive, release, end;
};
Course course_of(Gesture gesture) {
    switch (gesture) {
        case Gesture::tap:
            return {0.35f, 0.35f, 0.35f, 0.5f, 1.3f};
        case Gesture::hold:
            return {0.35f, 0.35f, 0.35f, 1.5f, 2.1f};
        case Gesture::drag:
            return {0.35f, 0.5f, 1.5f, 1.7f, 2.3f};
        // The finger lifts the moment it arrives, at 0.7, where a drag rests for 0.2 s before it
        // lets go.
        case Gesture::swipe:
            return {0.3f, 0.35f, 0.7f, 0.7f, 1.5f};
    }
    return {};
}

class Hand : public Component {
  public:
    Gesture gesture = Gesture::drag;
    vec2 from{0};
    vec2 to{0};

    // Real time runs on while the game is slowed or stopped, and enabling the hand again starts a
    // new round.
    void on_enabled() override { begun_ = Time::real_now(); }
    void on_frame() override {
        constexpr float quick = 0.15f;
        const Course course = course_of(gesture);
        const float now = std::fmod(static_cast<float>(Time::real_now() - begun_), course.end);
        // Rises in the 0.15 s before the press and falls in the 0.15 s after the release: for a
        // tap, 0.2 to 0.35 and 0.5 to 0.65.
        const float pressed = share_between(course.press - quick, course.press, now) -
                              share_between(course.release, course.release + quick, now);
        const float way = ease::in_out_sine(share_between(course.go, course.arrive, now));
        need<Rect>().set_position(from + (to - from) * way);
        object().at("Finger").transform().set_local_scale(1 - 0.2f * pressed);
        object().at("Ring").transform().set_local_scale(0.4f + 0.6f * pressed);
        object().at("Ring").need<Group>().opacity = pressed;
        // It goes back unseen.
        const float gone = share_between(course.release + quick, course.release + 2 * quick, now);
        need<Group>().opacity = share_between(0, quick, now) - gone;
        if (Time::scale() == 0) need<Group>().opacity = 0;  // a pause lies over the game
    }

  private:
    double begun_ = 0;
};

}  // namespace

Object& show_hand(Object& canvas, Gesture gesture, vec2 from, vec2 to) {
    constexpr float ring_size = 100;
    constexpr vec2 fingertip{0.39f, 0.94f};  // in the picture
    Object& root = ui::box(canvas, "Hand").size(0, 0);
    root.need<Rect>().set_position(from);
    ui::well(root, "Ring").size(ring_size, ring_size).with([](RoundBox& ring) {
        ring.top = ring.bottom = Color::white.with_alpha(0.25f);
        ring.radius = ring_size / 2;
        ring.border = 8;
        ring.border_color = Color::white;
    });
    root.at("Ring").add<Group>().opacity = 0;
    // The pivot is the fingertip, so the tip stays on the spot while the finger shrinks to 0.8.
    ui::icon(root, "Finger", "hand").size(140, 140).rect().set_pivot(fingertip);
    root.at("Finger").need<Rect>().set_position({0, 0});
    root.add<Group>();
    root.add<Hand>([&](Hand& hand) {
        hand.gesture = gesture;
        hand.from = from;
        hand.to = to;
    });
    // Comes after ring and finger are made, since it reaches the parts that exist by now.
    for (UiPart* part : root.all_in_children<UiPart>(true)) part->takes_presses = false;
    return root;
}

vec2 place_on(const Object& canvas, vec3 world) {
    const Camera* camera = Camera::main();
    return camera ? vec2(canvas.transform().to_local(vec3(camera->to_screen(world), 0))) : vec2(0);
}

}  // namespace vt
