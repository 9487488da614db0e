// Who comes along on the stairs: at every station somebody from the air joins and flies beside the character.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/object.h"

namespace vt::stairvex {

class Stairvex_Friends : public Component {
  public:
    Ref<Object> leader;

    /// Comes from the edge of the view; `picture` says who. When there is no more room, one makes place.
    void join(const std::string& picture);
    /// They hop for joy.
    void cheer();

    void on_late_frame() override;

  private:
    std::vector<Ref<Object>> friends_;
    int joined_ = 0;
};

}  // namespace vt::stairvex
