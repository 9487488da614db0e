/*
 * Collects actions under a lock and runs them outside it, so an action may itself post; that one
 * waits for the next serving.
 */
#include "phone/inbox.h"

#include <chrono>
#include <utility>

#include "engine/platform/guarded.h"

namespace vt {

void Inbox::post(std::function<void()> action) {
    {
        const std::lock_guard lock(posting_);
        posted_.push_back(std::move(action));
    }
    asked_.notify_one();
}

void Inbox::wait(double seconds) {
    std::unique_lock lock(posting_);
    // The condition also catches what was posted before the wait began, whose notification nobody
    // heard.
    asked_.wait_for(lock, std::chrono::duration<double>(seconds), [this] { return !posted_.empty(); });
}

void Inbox::serve() {
    std::vector<std::function<void()>> posted;
    {
        const std::lock_guard lock(posting_);
        posted.swap(posted_);
    }
    for (const auto& action : posted) guarded("what the app asked for failed", action);
}

void Inbox::clear() {
    const std::lock_guard lock(posting_);
    posted_.clear();
}

}  // namespace vt
