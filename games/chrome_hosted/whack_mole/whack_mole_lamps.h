// The lamps beside the score: each face in a row lights one, and when all burn the next face is a golden one.
#pragma once

#include "engine/scene/component.h"

namespace vt::whack_mole {

constexpr int faces_a_golden = 5;  // in a row

class Lamps : public Component {
  public:
    /// So many faces in a row.
    void show(int row);
};

/// Hidden at first.
Lamps& add_lamps(Object& canvas);

}  // namespace vt::whack_mole
