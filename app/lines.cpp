#include "app/lines.h"

#include <poll.h>
#include <unistd.h>

#include <cerrno>
#include <utility>

namespace vt {

std::optional<std::string> Lines::next(bool wait) {
    while (true) {
        if (const auto end = unread_.find('\n'); end != unread_.npos) {
            std::string line = unread_.substr(0, end);
            unread_.erase(0, end + 1);
            if (line.ends_with('\r')) line.pop_back();
            return line;
        }
        if (ended_) {
            if (unread_.empty()) return std::nullopt;
            return std::exchange(unread_, {});
        }
        pollfd input{STDIN_FILENO, POLLIN, 0};
        if (!wait && poll(&input, 1, 0) <= 0) return std::nullopt;
        char bytes[65536];
        const ssize_t count = read(STDIN_FILENO, bytes, sizeof bytes);
        if (count < 0 && errno == EINTR) continue;
        if (count <= 0)
            ended_ = true;
        else
            unread_.append(bytes, count);
    }
}

}  // namespace vt
