#include "hub/chrome/ugui_canvas.h"

#include "engine/ui/build.h"

namespace vt {

Object& ugui_canvas() {
    static Ref<Object> canvas;
    // Found by handle: while a scene is built, nothing in it is active yet.
    if (!canvas) canvas = ui::canvas("UGUI", 100);
    return *canvas;
}

}  // namespace vt
