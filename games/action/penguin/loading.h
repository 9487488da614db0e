#pragma once

#include "engine/ui/build.h"

namespace vt::penguin {

/// Lies over all else while a scene is loaded.
inline Object& add_loading(Object& canvas) {
    Object& loading = ui::veil(canvas, "Loading").hidden();
    ui::text(ui::plate(loading, "Plate").size(520, 140), "Words", "加载中…", 64, Color::white).fill();
    return loading;
}

}  // namespace vt::penguin
