#pragma once

namespace vt {

/// What the last frame cost to draw.
struct DrawStats {
    int draw_calls = 0;
    static DrawStats& last();
};

}  // namespace vt
