#include "app/hand.h"

#include "engine/input/input.h"

namespace vt {

void Hand::press(vec2 position) {
    position_ = position;
    down_ = true;
    actions_.push_back({Kind::press, position, {}});
}

void Hand::move(vec2 position) {
    position_ = position;
    actions_.push_back({Kind::move, position, {}});
}

void Hand::release() {
    down_ = false;
    actions_.push_back({Kind::release, position_, {}});
}

void Hand::key(const std::string& name) {
    actions_.push_back({Kind::key_down, {}, name});
    actions_.push_back({Kind::key_up, {}, name});
}

void Hand::act() {
    if (actions_.empty()) return;
    const Action& action = actions_.front();
    switch (action.kind) {
        case Kind::press:
            InputFeed::press(0, action.position);
            break;
        case Kind::move:
            InputFeed::move(0, action.position);
            break;
        case Kind::release:
            InputFeed::release(0, action.position);
            break;
        case Kind::key_down:
            InputFeed::key_down(action.key);
            break;
        case Kind::key_up:
            InputFeed::key_up(action.key);
            break;
    }
    actions_.pop_front();
}

}  // namespace vt
