#pragma once

#include <functional>
#include <string>

#include "engine/scene/object.h"

namespace vt {

/// Keeps a button's icon as its switch stands, whoever turns it: "music" while it is on, else "music_off".
///
///     ui::icon_button(row, "Music", "music", ui::Style::plain).click([&audio] { audio.turn_music(); });
///     show_switch(row.at("Music"), "music", Sound::music_on);
void show_switch(Object& button, const std::string& icon, std::function<bool()> is_on);

}  // namespace vt
