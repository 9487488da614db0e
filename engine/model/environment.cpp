/*
 * Keeps the enabled environments in the order they were switched on. The last one holds, and
 * switching it off brings back the one before it.
 */
#include "engine/model/environment.h"

#include <algorithm>
#include <vector>

namespace vt {
namespace {

std::vector<const Environment*> switched_on;

}  // namespace

const Environment& Environment::current() {
    static const Environment defaults;
    return switched_on.empty() ? defaults : *switched_on.back();
}

float Environment::left_at(float distance) const {
    // With a fog from 80 to 100, a distance of 90 leaves 0.5.
    if (fog_end <= 0) return 1;
    return std::clamp((fog_end - distance) / std::max(fog_end - fog_start, 1e-3f), 0.0f, 1.0f);
}

void Environment::on_enabled() {
    switched_on.push_back(this);
}
void Environment::on_disabled() {
    std::erase(switched_on, this);
}

}  // namespace vt
