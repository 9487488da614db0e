#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/picture.h"
#include "games/board/drawing/stroke.h"

namespace vt::drawing::art {

/// An area of a picture, in the sheet's units from its middle.
struct Area {
    std::string name;
    vec2 place{0};  // of its sprite's middle
    float width = 0;
    std::vector<vec2> polygon;
};

struct Page {
    std::string name;
    std::vector<Area> areas;
};

struct Paint {
    std::string name;
    Gradient colors;
};

/// What the tools work with.
struct Supplies {
    std::vector<Paint> paints;
    std::vector<std::string> stickers, patterns;
};

/// All that the content offers, in the order in which it is shown.
const std::vector<Page>& pages();
Supplies supplies();

std::shared_ptr<const Picture> picture(const std::string& name);
/// One that lives only as long as somebody shows it; or half as large.
std::shared_ptr<const Picture> brief_picture(const std::string& name, bool halved = false);
/// Nobody shows it any more, but the next run may begin with it: it lives until `forget_left`, or as long as
/// the game's bundle.
void leave(std::shared_ptr<const Picture> picture);
/// The same for all brief ones that still live.
void leave_all();
void forget_left();
/// One that repeats along a line.
std::shared_ptr<const Picture> tile(const std::string& name);

}  // namespace vt::drawing::art
