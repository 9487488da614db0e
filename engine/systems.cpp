/*
 * Fills an engine with its systems; moving a line changes what a system finds done when its turn
 * comes.
 */
#include "engine/systems.h"

#include "engine/draw/drawable.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/input/pointer_targets.h"
#include "engine/model/model.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/physics/physics_system.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "engine/ui/canvas.h"

namespace vt {

void add_systems(Engine& engine) {
    // An engine that isn't visible goes without sound, drawing and models, while input, physics,
    // storage and the rest are still added.
    const bool visible = engine.options().visible;
    engine.add(make_input_system());
    engine.add(make_ui_system());
    engine.add(make_physics_system());
    engine.add(make_pointer_system());  // finds bodies where this frame shows them
    engine.add(make_motion_system());
    engine.add(make_animation_system());
    if (visible) engine.add(make_sound_system());
    engine.add(make_storage_system());
    if (visible) engine.add(make_draw_system());
    if (visible) engine.add(make_model_system());
}

}  // namespace vt
