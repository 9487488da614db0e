#pragma once

#include "engine/scene/object.h"

namespace vt::sky_hover {

/// Trails behind the ship and takes back each segment whose end it meets; another one is laid ahead.
class ZephraneObjectResetter : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;

  private:
    Ref<Object> currentObject;  // the last one that was taken back
};

}  // namespace vt::sky_hover
