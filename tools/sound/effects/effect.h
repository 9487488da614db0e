#pragma once

#include "tools/content/road/table.h"
#include "tools/sound/instruments.h"

namespace content {

/// A sound effect as a table describes it: its first line names it, each further one adds a layer.
struct Effect {
    std::string name;
    std::vector<Line> layers;

    /// All that the sound depends on, as text.
    std::string recipe() const;
};

/// The effects of a table of sounds.
std::vector<Effect> read_effects(const std::filesystem::path& file);

/// Plays all layers together, at the level that all effects share.
Audio render_effect(const Effect& effect, const Instruments& instruments);

}  // namespace content
