/*
 * Builds the rails and four walls of repeating marks, and lists the palettes. Each wall is one
 * moving object with its parts spaced along z, turned to its side. The caller gets the walls, to
 * drive them, and the floor's and ceiling's models, to change their marks.
 */
#include "games/arcade/box_tunnel/tunnel.h"

#include <algorithm>

#include "games/arcade/box_tunnel/camera.h"
#include "games/arcade/box_tunnel/models.h"
#include "games/arcade/box_tunnel/player.h"

namespace vt::box_tunnel {

namespace {

/// Lets the nearest marks of a wall go softly: they end at the box, before they fill the screen.
struct EndsAtBox : Component {
    // Has to run after Repeating, or it would read where the wall was a frame ago.
    static constexpr int run_order = Repeating::run_order + 1;
    void on_late_frame() override {
        constexpr float seen_whole_from = 7;
        const float ahead = object().parent()->transform().local_position().z;
        // Alpha follows the wall's z: 3.5 gives 0.5, and from 7 on the marks are whole.
        need<Model>().tint.a = std::min(ahead / seen_whole_from, 1.0f);
    }
};

}  // namespace

Tunnel make_tunnel() {
    static const MeshPtr rails = rails_mesh(), on_sides = side_marks_mesh();
    Tunnel tunnel;
    Model::make("Rails", rails).rim = 0;
    for (const zr_LevelSides side :
         {zr_LevelSides::Left, zr_LevelSides::Right, zr_LevelSides::Up, zr_LevelSides::Down}) {
        Object& wall = Object::make("Marks");
        wall.transform().set_local_degrees({0, 0, roll_of(side)});
        tunnel.marks.emplace_back(wall.add<Repeating>([](Repeating& it) {
            // Equal to the spacing of the parts below, so a shift by one period puts each part
            // where its neighbour was.
            it.period = {0, 0, mark_period};
        }));
        for (float z = 0; z < far_end; z += mark_period) {
            Model& marks = Model::make("Part", on_sides, &wall, {0, 0, z});
            marks.rim = 0;
            // Just the nearest part fades.
            if (z == 0) marks.object().add<EndsAtBox>();
            if (zr_ChangerManager::is_vertical(side)) tunnel.floor_and_ceiling.emplace_back(marks);
        }
    }
    return tunnel;
}

std::vector<Palette> palettes() {
    // The arguments follow the order of Palette's fields; change both together.
    const auto palette = [](std::uint32_t player, std::uint32_t rim, std::uint32_t obstacles,
                            std::uint32_t items, std::uint32_t text, std::uint32_t bar,
                            std::uint32_t bar_bottom) -> Palette {
        return {Color::hex(player), Color::hex(rim), Color::hex(obstacles), Color::hex(items),
                Color::hex(text),   Color::hex(bar), Color::hex(bar_bottom)};
    };
    return {
        palette(0xff9a3d, 0xfff4d6, 0x9fd4ff, 0xffe14d, 0xffffff, 0x8fd0ff, 0x3f8ce0),
        palette(0xff7f9f, 0xffffff, 0x9cf2e2, 0xfff2a0, 0xd6fff6, 0x7ff0dc, 0x2a9f90),
        palette(0x7fc8ff, 0xf2fbff, 0xffb3d4, 0xfff07a, 0xffe3f0, 0xffb8d6, 0xe0609c),
        palette(0x6fe0c0, 0xfafff0, 0xffcb7d, 0xffffff, 0xfff0c8, 0xffd27a, 0xd98a2a),
        palette(0xffc24a, 0xfff8e0, 0xb7a2ff, 0xc8ffb0, 0xeae0ff, 0xc9b8ff, 0x7f62e0),
        palette(0xff8a70, 0xffe8e0, 0xe8eefc, 0xffd84d, 0xffffff, 0xffffff, 0x9fb0d8),
    };
}

}  // namespace vt::box_tunnel
