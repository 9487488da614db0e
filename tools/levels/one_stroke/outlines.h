#pragma once

#include "tools/levels/one_stroke/figure.h"

namespace vt::one_stroke {

/// Things worth drawing, as bare outlines: houses, kites, fish, lanterns.
std::vector<Figure> drawn_outlines();
/// More of them by chance, with the same symmetry as cut gems and turned vases.
std::vector<Figure> turned_outlines(int count);

}  // namespace vt::one_stroke
