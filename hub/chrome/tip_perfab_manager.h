#pragma once

#include <string>
#include <vector>

#include "hub/singleton.h"

namespace vt {

/// Short texts that rise over the screen and vanish; a vanished one is used again.
class TipPerfabManager : public MonoSingleton<TipPerfabManager> {
  public:
    void TipError(const std::string& tip);

  private:
    std::vector<Ref<Object>> TipPerfabOjb;
};

}  // namespace vt
