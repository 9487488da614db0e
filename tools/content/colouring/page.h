#pragma once

#include <filesystem>
#include <polyclipping/clipper.hpp>
#include <string>
#include <vector>

#include "tools/content/road/table.h"

namespace content {

/// Points and outlines of a page are whole numbers: so many are a unit of the game's sheet, which is
/// `sheet_units` wide and high. In the source a unit is 100 wide.
constexpr double unit = 10000;
constexpr double sheet_units = 10;
constexpr double source_scale = unit / 100;

/// A path of a picture to colour, in the order in which it is painted.
struct Stroke {
    enum class Kind {
        area,  ///< closed, to be filled by the player: it has a name
        line,  ///< drawn with the pen
        spot,  ///< filled by us, and part of the outline
    };

    Kind kind = Kind::area;
    Place place;
    std::string name;
    std::vector<std::string> over;  ///< the areas on which an area lies: it is cut out of them
    std::string colour;             ///< of a spot
    double pen = 0;                 ///< the pen's width; 0: none
    ClipperLib::Paths paths;
};

/// A picture to colour, as its vector source has it.
struct Page {
    std::string name;
    std::string ink;  ///< the pen's colour, as SVG has it
    std::vector<Stroke> strokes;
};

/// The areas within both, either or the first alone, as the type says.
ClipperLib::Paths combined(ClipperLib::ClipType type, const ClipperLib::Paths& first,
                           const ClipperLib::Paths& second);

Page read_page(const std::filesystem::path& file);

}  // namespace content
