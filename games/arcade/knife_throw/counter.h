#pragma once

#include <vector>

#include "engine/ui/build.h"

namespace vt::knife_throw {

/// Shows an icon for each knife of the stage; those that were thrown are dark.
class JabwoodKnifeCounter : public Component {
  public:
    void setUpCounter(int totalKnife);
    void setHitedKnife(int val);

  private:
    std::vector<Ref<Image>> iconList;
};

}  // namespace vt::knife_throw
