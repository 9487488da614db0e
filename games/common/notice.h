#pragma once

#include <memory>
#include <string_view>

#include "engine/ui/build.h"

namespace vt {

/// A few words on a plate that fits them, with a picture before them: it pops up at the top of a canvas,
/// between the values and the buttons of the bar, where it covers nothing of the game, and takes no presses.
/// The one before goes at once, and each by itself after so many seconds, or else with the canvas.
///
///     show_notice(gameBase->object(), "护盾挡住了！", 2.5f, picture("bubble"));
ui::Made<RoundBox> show_notice(Object& canvas, std::string_view words, float seconds = 0,
                               std::shared_ptr<const Picture> picture = nullptr);

}  // namespace vt
