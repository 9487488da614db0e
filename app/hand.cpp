#include "app/hand.h"

#include <algorithm>
#include <utility>

#include "engine/input/input.h"

namespace vt {

void Hand::press(vec2 position, int finger) {
    fingers_.at(finger) = {position, true};
    ask({Kind::press, finger, position});
}

void Hand::move(vec2 position, int finger) {
    fingers_.at(finger).position = position;
    ask({Kind::move, finger, position});
}

void Hand::release(int finger) {
    Finger& lifted = fingers_.at(finger);
    lifted.down = false;
    ask({Kind::release, finger, lifted.position});
}

void Hand::key(const std::string& name) {
    ask({Kind::key_down, 0, {}, name});
    ask({Kind::key_up, 0, {}, name});
}

bool Hand::busy(int finger) const {
    return std::any_of(actions_.begin(), actions_.end(),
                       [finger](const Action& action) { return action.finger == finger; });
}

void Hand::ask(Action action) {
    action.frame = frame_ + delay_;
    actions_.push_back(std::move(action));
}

void Hand::act() {
    std::array<bool, fingers> acted{};
    for (auto action = actions_.begin(); action != actions_.end();) {
        if (std::exchange(acted[action->finger], true) || action->frame > frame_) {
            ++action;
            continue;
        }
        hand_in(*action);
        action = actions_.erase(action);
    }
    ++frame_;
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
