#include "engine/model/environment.h"

#include <vector>

namespace vt {
namespace {

std::vector<const Environment*> switched_on;

}  // namespace

const Environment& Environment::current() {
    static const Environment defaults;
    return switched_on.empty() ? defaults : *switched_on.back();
}

void Environment::on_enabled() {
    switched_on.push_back(this);
}
void Environment::on_disabled() {
    std::erase(switched_on, this);
}

}  // namespace vt
