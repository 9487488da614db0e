#include "phone/inbox.h"

#include <exception>
#include <string>
#include <utility>

#include "engine/platform/log.h"

namespace vt {

void Inbox::post(std::function<void()> action) {
    const std::lock_guard lock(posting_);
    posted_.push_back(std::move(action));
}

void Inbox::serve() {
    std::vector<std::function<void()>> posted;
    {
        const std::lock_guard lock(posting_);
        posted.swap(posted_);
    }
    for (const auto& action : posted) {
        try {
            action();
        } catch (const std::exception& failure) {
            log_error(std::string("what the app asked for failed: ") + failure.what());
        }
    }
}

void Inbox::clear() {
    const std::lock_guard lock(posting_);
    posted_.clear();
}

}  // namespace vt
