#pragma once

#include <exception>
#include <string>
#include <type_traits>

#include "engine/platform/log.h"

namespace vt {

/// Runs an action; a failure is logged with what it was about, and ends that action alone. `what` is a text,
/// or a function that gives one: only a failure calls it.
template <class What, class Action>
void guarded(const What& what, Action&& action) {
    try {
        action();
    } catch (const std::exception& failure) {
        if constexpr (std::is_invocable_v<What>)
            log_error(what() + ": " + failure.what());
        else
            log_error(std::string(what) + ": " + failure.what());
    }
}

}  // namespace vt
