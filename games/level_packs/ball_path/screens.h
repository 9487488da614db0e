#pragma once

#include "engine/ui/build.h"
#include "games/level_packs/ball_path/pictures.h"

namespace vt::ball_path {

/// The game's four scenes.
namespace scenes {
inline constexpr const char* home = "BallSlidingHome";
inline constexpr const char* packs = "BallSlidingSelectPack";
inline constexpr const char* levels = "BallSlidingSelectLevel";
inline constexpr const char* play = "BallSlidingLoadLevel";
inline constexpr const char* all[] = {home, packs, levels, play};
}  // namespace scenes

inline constexpr Color dark_wood = Color::hex(0x54280f);
inline constexpr Color light_wood = Color::hex(0xf0d3a8);

/// A piece of wood with round corners in any size, to hold things or to be pressed.
ui::Made<Image> plank(Object& parent, std::string name, const char* picture = "plank");
/// A round wooden button with an icon.
ui::Made<Button> round_button(Object& parent, std::string name, std::string_view icon);
/// Makes a button of a ground with all that lies on it.
ui::Made<Button> make_button(Object& ground, std::function<void()> clicked = {});

}  // namespace vt::ball_path
