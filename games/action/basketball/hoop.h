#pragma once

#include <array>

#include "engine/draw/sprite.h"

namespace vt::basketball {

/// From back to front. A ball rises before the hoop and falls between its two nets.
enum Order {
    fan_order,
    rail_order,
    spot_order,
    board_order,
    back_net_order,
    falling_order,
    front_net_order,
    ring_order,
    banner_order,
    star_order,
    rising_order,
    caught_order
};

/// By these, what touches knows what it has touched.
namespace tags {
constexpr const char* ball = "Ball";
constexpr const char* success = "Success";
constexpr const char* fail = "Fail";
}  // namespace tags

std::shared_ptr<const Picture> picture(const std::string& name);

/// Board, ring and net, with the middle of the ring on the object; and the zone that a ball has to reach.
class Hoop : public Component {
  public:
    void on_created() override;
    /// A ball goes through: the net swings.
    void swish();

  private:
    std::array<Ref<Object>, 2> nets_;
};

}  // namespace vt::basketball
