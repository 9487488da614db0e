#pragma once

#include "engine/ui/build.h"

namespace vt::maglunt {

/// Below the craft, how much is left of the lasers' and of the magnet's time: the lasers' end over a hole is
/// a fall, so their last seconds are heard, too.
class ModeGauges : public Component {
  public:
    void on_created() override;
    void on_frame() override;

  private:
    struct Gauge {
        Ref<Object> plate;
        Ref<RoundBox> bar;
        float left = 0;  // seconds, in the last frame
    };
    Gauge add(const char* name, const char* words, Color color);
    static void show(Gauge& gauge, float left, float all);

    Gauge laser_, magnet_;
};

}  // namespace vt::maglunt
