#pragma once

#include "engine/draw/backdrop.h"
#include "engine/draw/surface.h"
#include "engine/scene/component.h"
#include "engine/scene/time.h"

namespace vt {

/// Red and green stripes that move behind a demo, as a game has them from its user's settings.
struct MovingPattern : Component {
    void on_started() override {
        if (!Surface::exists()) return;
        constexpr int side = 64;
        Pixels stripes{side, side, {}};
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x) {
                const bool red = (x + y) % side < side / 2;
                for (const int part : {red ? 225 : 20, red ? 30 : 165, red ? 30 : 45, 255})
                    stripes.bytes.push_back(static_cast<std::uint8_t>(part));
            }
        Backdrop::current() = {.kind = Backdrop::Kind::tiles,
                               .texture = std::make_shared<Texture>(stripes, Texture::Edge::repeat),
                               .tile_size = glm::dvec2(Surface::current().height() / 6.0)};
    }
    void on_frame() override { Backdrop::current().offset.x += 100 * Time::step(); }
};

}  // namespace vt
