#pragma once

#include "engine/ui/build.h"

namespace vt::maglunt {

/// Below the craft, how much is left of the lasers' and of the magnet's time.
class ModeGauges : public Component {
  public:
    void on_created() override;
    void on_frame() override;

  private:
    struct Gauge {
        Ref<Object> plate;
        Ref<Slider> bar;
    };
    Gauge add(const char* name, const char* words, Color color);
    static void show(Gauge& gauge, float left, float all);

    Gauge laser_, magnet_;
};

}  // namespace vt::maglunt
