/*
 * Keeps one process-wide pointer to the host, which starts at and falls back to a default whose
 * calls throw, so it is never null.
 */
#include "engine/platform/host.h"

#include <stdexcept>

namespace vt {
namespace {

struct NoHost : Host {
    void call(const std::string& method, const std::vector<std::string>&) override {
        throw std::runtime_error("there is no host to call " + method);
    }
};

NoHost no_host;
Host* current_host = &no_host;

}  // namespace

Host& Host::current() {
    return *current_host;
}
void Host::set_current(Host* host) {
    current_host = host ? host : &no_host;
}

}  // namespace vt
