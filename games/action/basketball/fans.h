#pragma once

#include <array>

#include "games/common/singleton_component.h"

namespace vt::basketball {

/// Animals that look on behind a rail on both sides.
class Fans : public SingletonComponent<Fans> {
  public:
    void on_created() override;
    /// They jump one after another, from the middle outwards.
    void cheer();
    /// They sink behind the rail for a moment.
    void sink();

  private:
    void move(float height, float seconds, int times);

    std::array<Ref<Object>, 10> fans_;
};

}  // namespace vt::basketball
