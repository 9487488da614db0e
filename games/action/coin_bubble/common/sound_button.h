#pragma once

#include "engine/ui/build.h"

namespace vt::coin_bubble {

/// A button that switches effects and music together.
ui::Made<Button> add_sound_button(Object& parent);
/// The objects that it switches.
Object& make_effects_source();
Object& make_music();

}  // namespace vt::coin_bubble
