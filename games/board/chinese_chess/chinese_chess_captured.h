#pragma once

#include <vector>

#include "engine/ui/build.h"

namespace vt::chinese_chess {

/// The pieces that each side has lost, in two rows: so one sees who leads.
class CapturedPieces : public Component {
  public:
    Ref<Object> rows[2];  // black ones, red ones

    /// Their ids, in any order.
    void show(const std::vector<int>& pieces);

  private:
    void show_row(Object& row, const std::vector<int>& pieces);
    std::vector<int> shown_;
};

/// At the lower edge of its parent, 600 by 190 units.
CapturedPieces& add_captured_pieces(Object& parent);

}  // namespace vt::chinese_chess
