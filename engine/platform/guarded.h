#pragma once

#include <exception>
#include <string>

#include "engine/platform/log.h"

namespace vt {

/// Runs an action; a failure is logged with what it was about, and ends that action alone.
template <class Action>
void guarded(const char* what, Action&& action) {
    try {
        action();
    } catch (const std::exception& failure) {
        log_error(std::string(what) + ": " + failure.what());
    }
}

}  // namespace vt
