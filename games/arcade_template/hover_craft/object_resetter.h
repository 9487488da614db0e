#pragma once

#include "engine/scene/object.h"

namespace vt::hover_craft {

/// Trails behind the craft and takes back all that it meets. Each pack of the path is a point, and another
/// one is laid at the far end. It sinks with a craft that falls, and is gone once the host has the score.
class MagluntObjectResetter : public Component {
  public:
    static constexpr int run_order = 1;  // after the craft

    Ref<Object> craft;
    float distance = 40;

    void on_created() override { follow(); }
    void on_frame() override { follow(); }
    void on_trigger_enter(const Contact& contact) override;

  private:
    void follow();
};

}  // namespace vt::hover_craft
