#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/scene/random.h"

namespace vt {

/// Short number texts, list membership and list shuffles.
struct Common_Tool {
    static bool IsConfigName(std::string_view name, const std::vector<std::string>& vs) {
        return std::find(vs.begin(), vs.end(), name) != vs.end();
    }

    /// 999, 1K, 12.3K, 1.23M, 2.147B.
    static std::string ToKMB(int number);

    template <class T>
    static std::vector<T> RandomSort(std::vector<T> ts) {
        Random::shuffle(ts);
        return ts;
    }
    /// The same, and empties the given list.
    template <class T>
    static std::vector<T> RandomSortA(std::vector<T>& ts) {
        return RandomSort(std::exchange(ts, {}));
    }
};

}  // namespace vt
