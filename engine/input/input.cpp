#include "engine/input/input.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/draw/millimetres.h"
#include "engine/engine.h"
#include "engine/input/ignore_presses.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

struct Key {
    std::string name;
    bool held = false;
    bool pressed = false;
    bool released = false;
};

struct KeyChange {
    std::string name;
    bool down;
};

/// A press that wasn't heard, while it may become more than a tap.
struct Unheard {
    int id;
    vec2 press_position;
    vec2 position;    // where the finger is now
    double came;      // in real time, as is the next
    double tap_ends;  // a finger that stays for longer is heard
    bool may_swipe;   // what lies there stands already
    bool lifted = false;

    bool swipes() const {
        return may_swipe && glm::distance(position, press_position) > screen_length(Input::widest_tap);
    }
};

struct State {
    std::vector<PointerInput> fed, events;
    std::vector<Unheard> unheard;
    double hears_from = 0;  // in real time
    std::vector<KeyChange> fed_keys;
    bool paused = false;            // the time scale was 0 when the frame began
    std::vector<Pointer> pointers;  // all that are down, or whose release the game has not seen yet
    std::vector<Pointer> touches;   // those that games may poll
    Pointer first;
    Mouse mouse;
    float fed_wheel = 0;
    std::vector<bool> fed_right;  // whether the mouse's right button went down or up
    std::vector<Key> keys;
    std::int64_t escape_asked = -2;  // the last frame in which a game asked for it
};

State state;

Pointer* find_pointer(int id) {
    const auto found =
        std::find_if(state.pointers.begin(), state.pointers.end(),
                     [id](const Pointer& pointer) { return pointer.id == id && pointer.down; });
    return found == state.pointers.end() ? nullptr : &*found;
}

const Key* find_key(std::string_view name) {
    if (name == "escape") state.escape_asked = Time::frame();
    const auto found =
        std::find_if(state.keys.begin(), state.keys.end(), [&](const Key& key) { return key.name == name; });
    return found == state.keys.end() ? nullptr : &*found;
}

void follow_unheard(const PointerInput& event) {
    using Kind = PointerInput::Kind;
    std::erase_if(state.unheard, [&](Unheard& finger) {
        if (finger.id != event.id) return false;
        if (event.kind == Kind::press || event.kind == Kind::cancel) return true;
        finger.position = event.position;
        finger.lifted = event.kind == Kind::release;
        return finger.lifted && !finger.swipes();
    });
}

/// A swipe counts from where it began, a finger that stays from where it is.
void hear_more_than_taps() {
    std::erase_if(state.unheard, [](const Unheard& finger) {
        using Kind = PointerInput::Kind;
        if (!hears_presses()) return finger.lifted;
        const bool swipes = finger.swipes();
        if (!swipes && Time::real_now() < finger.tap_ends) return false;
        std::vector<PointerInput> heard{
            {Kind::press, finger.id, swipes ? finger.press_position : finger.position, finger.came},
            {Kind::move, finger.id, finger.position}};
        if (finger.lifted) heard.push_back({Kind::release, finger.id, finger.position});
        state.fed.insert(state.fed.begin(), heard.begin(), heard.end());
        return true;
    });
}

/// Applies an event to the pointers; false when it makes no sense (a release without a press) and is dropped.
bool apply(PointerInput& event) {
    Pointer* pointer = find_pointer(event.id);
    if (event.kind == PointerInput::Kind::press) {
        if (pointer) return false;
        follow_unheard(event);
        state.pointers.push_back({.id = event.id,
                                  .position = event.position,
                                  .previous = event.position,
                                  .press_position = event.position,
                                  .down = true,
                                  .pressed = true,
                                  // A press in a pause stays unknown to the game when time goes on.
                                  .on_ui = state.paused});
        return true;
    }
    if (!pointer) {
        follow_unheard(event);
        return false;
    }
    if (event.kind == PointerInput::Kind::cancel) event.position = pointer->position;
    pointer->position = event.position;
    if (event.kind == PointerInput::Kind::move) return true;
    pointer->down = false;
    pointer->released = true;
    return true;
}

void apply(const KeyChange& change) {
    auto key = std::find_if(state.keys.begin(), state.keys.end(),
                            [&](const Key& each) { return each.name == change.name; });
    if (key == state.keys.end()) key = state.keys.insert(key, {change.name});
    if (key->held == change.down) return;  // a held key repeats itself
    key->held = change.down;
    (change.down ? key->pressed : key->released) = true;
}

/// Pointer 0 is the mouse: where it goes counts without a press too.
void follow_mouse() {
    for (const PointerInput& event : state.events) {
        if (event.id != 0 || event.kind == PointerInput::Kind::cancel) continue;
        state.mouse.present = true;
        state.mouse.position = event.position;
    }
    state.mouse.wheel = std::exchange(state.fed_wheel, 0.0f);
    for (const bool down : state.fed_right) {
        if (down == state.mouse.right_down) continue;
        state.mouse.right_down = down;
        (down ? state.mouse.right_pressed : state.mouse.right_released) = true;
    }
    state.fed_right.clear();
}

/// The pointers that games may see: none that began on the UI, none in a pause.
void choose_touches() {
    state.touches.clear();
    if (!state.paused)
        for (const Pointer& pointer : state.pointers)
            if (!pointer.on_ui) state.touches.push_back(pointer);
    if (state.touches.empty())
        state.first = {
            .id = state.first.id, .position = state.first.position, .previous = state.first.position};
    else
        state.first = state.touches.front();
}

class InputSystem : public System {
  public:
    ~InputSystem() override { state = {}; }

    void begin_frame() override {
        state.paused = Time::scale() == 0;
        hear_more_than_taps();
        state.events.clear();
        state.events.swap(state.fed);
        follow_mouse();
        std::erase_if(state.events, [](PointerInput& event) { return !apply(event); });
        for (const KeyChange& change : state.fed_keys) apply(change);
        state.fed_keys.clear();
        choose_touches();
    }

    void end_frame() override {
        // A finger that is lifted in a pause is released for the game when time goes on.
        std::erase_if(state.pointers, [](const Pointer& pointer) {
            return !pointer.down && (pointer.on_ui || !state.paused);
        });
        for (Pointer& pointer : state.pointers) {
            pointer.pressed = false;
            pointer.previous = pointer.position;
        }
        for (Key& key : state.keys) key.pressed = key.released = false;
        state.mouse.right_pressed = state.mouse.right_released = false;
    }

    /// The next game hears nothing of what the last one was played with.
    void reset_for_run() override {
        let_go();
        state.hears_from = 0;
        state.fed_keys.clear();
        state.keys.clear();
        state.escape_asked = -2;
        for (Pointer& pointer : state.pointers) pointer.on_ui = true;
    }
    /// What is lifted while the application is in the background, nobody tells.
    void pause(bool paused) override {
        if (paused) let_go();
    }

  private:
    static void let_go() {
        // A press that no frame has seen never was.
        std::erase_if(state.fed,
                      [](const PointerInput& input) { return input.kind == PointerInput::Kind::press; });
        std::erase_if(state.fed_keys, [](const KeyChange& change) { return change.down; });
        state.unheard.clear();
        state.fed_wheel = 0;
        state.fed_right = {false};
        for (const Pointer& pointer : state.pointers)
            if (pointer.down) InputFeed::cancel(pointer.id);
        for (const Key& key : state.keys)
            if (key.held) InputFeed::key_up(key.name);
    }
};

}  // namespace

bool Input::pressed(std::string_view key) {
    return find_key(key) && find_key(key)->pressed;
}
bool Input::held(std::string_view key) {
    return find_key(key) && find_key(key)->held;
}
bool Input::released(std::string_view key) {
    return find_key(key) && find_key(key)->released;
}
bool Input::anything_pressed() {
    const auto is_press = [](const PointerInput& event) { return event.kind == PointerInput::Kind::press; };
    return state.mouse.right_pressed || std::any_of(state.events.begin(), state.events.end(), is_press) ||
           std::any_of(state.keys.begin(), state.keys.end(), [](const Key& key) { return key.pressed; });
}
bool Input::takes_escape() {
    return Time::frame() - state.escape_asked <= 1;
}
const Pointer& Input::pointer() {
    return state.first;
}
const std::vector<Pointer>& Input::touches() {
    return state.touches;
}
const Mouse& Input::mouse() {
    return state.mouse;
}
const std::vector<PointerInput>& Input::events() {
    return state.events;
}

void Input::claim_for_ui(int id) {
    // One that was lifted in a pause still waits for its release: it is another press of that finger.
    for (Pointer& pointer : state.pointers)
        if (pointer.id == id && (pointer.down || pointer.pressed)) pointer.on_ui = true;
    choose_touches();
}

void Input::put_off(int id, double seconds) {
    double came = Time::real_now();
    for (PointerInput& event : state.events) {
        if (event.id != id || event.kind != PointerInput::Kind::press) continue;
        came = event.came.value_or(came);
        event.kind = PointerInput::Kind::move;  // it only went there
    }
    if (const Pointer* pointer = find_pointer(id))
        state.unheard.push_back({id, pointer->press_position, pointer->position, came,
                                 Time::real_now() + seconds, hears_presses()});
    std::erase_if(state.pointers,
                  [id](const Pointer& pointer) { return pointer.id == id && pointer.pressed; });
    choose_touches();
}

void ignore_presses(float seconds) {
    state.hears_from = std::max(state.hears_from, Time::real_now() + seconds);
}
bool hears_presses() {
    return Time::real_now() >= state.hears_from;
}

void InputFeed::add(PointerInput input) {
    state.fed.push_back(input);
}
void InputFeed::wheel(float notches) {
    state.fed_wheel += notches;
}
void InputFeed::right_button(bool down, vec2 position) {
    move(0, position);
    state.fed_right.push_back(down);
}
void InputFeed::key_down(std::string_view key) {
    state.fed_keys.push_back({std::string(key), true});
}
void InputFeed::key_up(std::string_view key) {
    state.fed_keys.push_back({std::string(key), false});
}

std::unique_ptr<System> make_input_system() {
    return std::make_unique<InputSystem>();
}

}  // namespace vt
