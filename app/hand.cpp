#include "app/hand.h"

#include <utility>

#include "engine/input/input.h"

namespace vt {

void Hand::press(vec2 position, int finger) {
    fingers_.at(finger) = {position, true};
    actions_.push_back({Kind::press, finger, position});
}

void Hand::move(vec2 position, int finger) {
    fingers_.at(finger).position = position;
    actions_.push_back({Kind::move, finger, position});
}

void Hand::release(int finger) {
    Finger& lifted = fingers_.at(finger);
    lifted.down = false;
    actions_.push_back({Kind::release, finger, lifted.position});
}

void Hand::key(const std::string& name) {
    actions_.push_back({Kind::key_down, 0, {}, name});
    actions_.push_back({Kind::key_up, 0, {}, name});
}

void Hand::act() {
    std::array<bool, fingers> acted{};
    for (auto action = actions_.begin(); action != actions_.end();) {
        if (std::exchange(acted[action->finger], true)) {
            ++action;
            continue;
        }
        hand_in(*action);
        action = actions_.erase(action);
    }
}

void Hand::hand_in(const Action& action) {
    switch (action.kind) {
        case Kind::press:
            return InputFeed::press(action.finger, action.position);
        case Kind::move:
            return InputFeed::move(action.finger, action.position);
        case Kind::release:
            return InputFeed::release(action.finger, action.position);
        case Kind::key_down:
            return InputFeed::key_down(action.key);
        case Kind::key_up:
            return InputFeed::key_up(action.key);
    }
}

}  // namespace vt
