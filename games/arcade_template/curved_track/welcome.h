#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace vt::curved_track {

/// A ball of each colour hops below the title, and is gone when a run begins.
class Welcome : public Component {
  public:
    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    std::vector<Ref<Object>> balls_;
};

}  // namespace vt::curved_track
