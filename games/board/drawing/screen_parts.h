#pragma once

#include "games/board/drawing/tool.h"

namespace vt::drawing {

/// The button of a tool.
DrawingAndColoring_Tool& make_tool(Object& parent, const std::string& name,
                                   std::shared_ptr<const Picture> picture, float degrees);
/// The button of a colour, a pattern or a sticker.
DrawingAndColoring_ToolContent& make_content(Object& parent,
                                             const DrawingAndColoring_Tool::Template& made_from,
                                             float degrees);
/// The button of a thickness: a dot of that size in units.
DrawingAndColoring_ThicknessSize& make_thickness(Object& parent, float value, float dot);

}  // namespace vt::drawing
