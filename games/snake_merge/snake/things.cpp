/*
 * Builds from simple solids the shapes that stand on and beside the track: numbered blocks, a
 * plus, a coin, a magnet, a bird in four wing positions, the bank and what drifts on it. Each
 * shape function returns a Solid, and the public functions below turn these into meshes and hand
 * them out by reference. The five blocks share one body and differ in colours and in what sits on
 * top. The same lean is used for the face of a block and for text made by add_text, so a number
 * lies parallel to its block.
 */
#include "games/snake_merge/snake/things.h"

#include <array>
#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "games/common/models.h"
#include "games/snake_merge/snake/landscapes.h"
#include "games/snake_merge/snake/palette.h"

namespace vt::snake {
namespace {

using namespace solids;

// ---- blocks

/// The body that all kinds have: its front leans back like the screen.
Solid lectern(Color low, Color high) {
    constexpr float foot = 0.45f, top = 1.7f, front = -0.85f;
    // How far the front moves back between foot and top: 1.25 * tan(30°) is about 0.72, so the
    // upper front edge lies at z = -0.13. The bright face is centred halfway, at y = 1.075 and z =
    // -0.49. block_number_place in the header lies about 0.05 in front of that centre, just clear
    // of the face's half thickness of 0.04. Change foot, top or front and that constant has to
    // follow.
    const float slant = (top - foot) * std::tan(glm::radians(lean));
    const std::vector<vec2> side{{front, 0}, {0.85f, 0}, {0.85f, top}, {front + slant, top}, {front, foot}};
    const Solid face =
        box({1.48f, 1.26f, 0.08f}, 0.02f).turned({lean, 0, 0}).at({0, (top + foot) / 2, front + slant / 2});
    // The profile is drawn with depth as its x. The quarter turn about y takes x to z, so front =
    // -0.85 ends up at z = -0.85.
    return extrude(side, 1.8f, 0.09f).turned({0, -90, 0}).shaded(low, high).glossy(0.2f) +
           face.coloured(cream).glowing(0.35f);
}

Solid easy_block() {
    return lectern(Color::hex(0x6fa9dc), Color::hex(0xc9e8ff));
}
Solid normal_block() {
    const Solid ear =
        ball(0.3f, 2).at({0.52f, 1.78f, 0.45f}) + ball(0.17f, 2).at({0.52f, 1.86f, 0.26f}).coloured(cream);
    return lectern(Color::hex(0xd99a1c), Color::hex(0xffd94e)) + both(ear.coloured(Color::hex(0xffd94e)));
}
Solid medium_block() {
    const Solid merlon = box({0.42f, 0.34f, 0.5f}, 0.05f).at({0, 1.84f, 0.5f}).coloured(Color::hex(0xff9a52));
    // One merlon in the middle and one 0.66 to either side make three in a row.
    return lectern(Color::hex(0xb04c1c), Color::hex(0xff9a52)) + merlon + both(merlon.at({0.66f, 0, 0}));
}
Solid hard_block() {
    const Solid tooth =
        cone(0.24f, 0.6f, 0, 0.02f, 4).turned({0, 45, 0}).at({0, 1.94f, 0.5f}).coloured(cream);
    return lectern(Color::hex(0x283a66), Color::hex(0x6b86c4)) + tooth.at({0.25f, 0, 0}) +
           tooth.at({-0.25f, 0, 0}) + both(tooth.at({0.7f, 0, 0}));
}
Solid evil_block() {
    const Solid horn = tube(
        {{0.45f, 1.6f, 0.5f}, {0.72f, 2, 0.5f}, {0.78f, 2.4f, 0.4f}, {0.6f, 2.72f, 0.25f}}, 0.2f, 0.03f, 8);
    return lectern(Color::hex(0x1c1230), Color::hex(0x51307c)) + both(horn.coloured(cream)) +
           both(ball(0.15f, 1).at({0.22f, 1.78f, 0.24f}).coloured(Color::hex(0xffe14a)).glowing(1));
}

// ---- things

Solid plus() {
    return (box({0.5f, 0.16f, 0.12f}, 0.03f) + box({0.16f, 0.5f, 0.12f}, 0.03f)).coloured(cream).glowing(1);
}

// lift is the angle of the wing in degrees, positive for raised. The wing is moved out by its half
// length of 0.5 before it is turned, so it swings about its root and not about its middle.
Solid bird(float lift) {
    const Solid wing =
        ball(1, 1).scaled({0.5f, 0.045f, 0.24f}).at({0.5f, 0, 0}).turned({0, 0, lift}).at({0.08f, 0.06f, 0});
    // The tip bends the other way by 0.4 of the lift and is set 0.92 along the wing, which is 1
    // long, so the two overlap. With a lift of 38 it tilts by -15.2 degrees and is placed at x =
    // 0.72, y = 0.63. The cosine and sine here must follow the wing's own turn, or the tip comes
    // off.
    const Solid tip =
        ball(1, 1)
            .scaled({0.36f, 0.035f, 0.17f})
            .at({0.32f, 0, -0.05f})
            .turned({0, 0, -lift * 0.4f})
            .at({0.92f * std::cos(glm::radians(lift)), 0.06f + 0.92f * std::sin(glm::radians(lift)), 0});
    return ball(1, 2).scaled({0.17f, 0.16f, 0.42f}).coloured(Color::white) +
           ball(0.15f, 2).at({0, 0.07f, 0.36f}).coloured(Color::white) +
           cone(0.05f, 0.18f, 0, 0, 6)
               .turned({90, 0, 0})
               .at({0, 0.05f, 0.56f})
               .coloured(Color::hex(0xff9a2e)) +
           box({0.2f, 0.03f, 0.26f}, 0.01f).at({0, 0.02f, -0.48f}).coloured(Color::hex(0x4a5a86)) +
           both(wing.coloured(Color::hex(0xf3f7ff)) + tip.coloured(Color::hex(0x4a5a86)));
}

// ---- the bank beside the track

constexpr float bank_length = 180;
// The height on which the drifting pieces lie. Bed and kerb are placed relative to it: the bed's
// top comes to 0.40, just below the pieces, and the kerb's to 0.52, high enough to cover them.
constexpr float drift_height = 0.42f;
constexpr float drift_column =
    tile_width / 2 + 0.3f;  // hidden by the wall; the one after the next by the kerb

Solid bank() {
    const Solid bed = box({1.5f, 0.9f, bank_length}, 0)
                          .at({tile_width / 2 + 1.1f, drift_height - 0.47f, 0})
                          .coloured(Color::hex(0x8088a0));
    const Solid kerb = box({0.42f, 1.1f, bank_length}, 0)
                           .at({tile_width / 2 + 1.83f, drift_height - 0.45f, 0})
                           .coloured(Color::white);
    // Moves the middle to z = 60, so the bank reaches from -30 to 150. The loop in drift() covers
    // the same stretch and must change with it.
    return both((bed + kerb).glossy(0)).at({0, 0, bank_length / 2 - 30}).cut({0, 0, 30});
}

Solid drift_of(int picture) {
    switch (picture) {
        case 0:
            return ball(1, 1).scaled({0.11f, 0.02f, 0.3f}).turned({0, 28, 0});
        case 1:
            return ring(0.12f, 0.06f, 10, 4).scaled({1, 0.4f, 1});
        // Picture 2 comes here, and so does any number outside 0 to 2.
        default:
            return box({0.09f, 0.03f, 0.7f}, 0);
    }
}
Solid drift(int picture) {
    const Solid one = drift_of(picture).coloured(Color::hex(0xcfe6ff)).glossy(0).glowing(0.5f);
    Solid all;
    // Rows stand at z = -30, -27 and so on up to 144. The last period is left empty, so pieces
    // moved on by up to 3 still end before the bank does at 150.
    for (float z = -30; z < bank_length - 30 - drift_period.z; z += drift_period.z)
        for (const float side : {-1.0f, 1.0f})
            for (int column = 0; column < 2; ++column) {
                // From the left wall it drifts outwards to the right, so the left bank begins at its kerb.
                const float first = side > 0 ? drift_column : -drift_column - 2 * drift_period.x;
                // The second column is set back by half a period, 1.5, so that the pieces are
                // staggered. On the right the columns stand 0.3 and 1.05 beyond the tile's edge,
                // on the left 1.8 and 1.05. The kerb covers 1.62 to 2.04, which hides the
                // outermost place.
                all += one.at({first + static_cast<float>(column) * drift_period.x, drift_height,
                               z + (column == 0 ? 0.0f : drift_period.z / 2)});
            }
    return all;
}

}  // namespace

const MeshPtr& block_mesh(K_V_BlockType type) {
    // The value of the block type is the index, so the order here must be that of K_V_BlockType. A
    // value beyond the array makes at() throw.
    static constexpr std::array<Solid (*)(), block_types> forms{easy_block, normal_block, medium_block,
                                                                hard_block, evil_block};
    return mesh_of(forms.at(static_cast<std::size_t>(type)));
}

const MeshPtr& plus_mesh() {
    // Built on the first call and kept, so later calls return the same mesh.
    static const MeshPtr mesh = outlined(*plus().mesh(), 0.05f, ink);
    return mesh;
}
const MeshPtr& coin_mesh() {
    // The outline is added after scaling, so its 0.06 is not enlarged by the 2.4 as well.
    static const MeshPtr mesh = outlined(*models::coin().scaled(2.4f).mesh(), 0.06f, ink);
    return mesh;
}
const MeshPtr& magnet_mesh() {
    static const MeshPtr mesh = outlined(*models::magnet().scaled(1.8f).mesh(), 0.06f, ink);
    return mesh;
}
const std::vector<MeshPtr>& bird_meshes() {
    // Up, middle, down, middle: played in a ring, the wing moves by 30 to 32 degrees at each step,
    // without a jump from the last picture to the first.
    static const std::vector<MeshPtr> meshes{bird(38).mesh(), bird(8).mesh(), bird(-24).mesh(),
                                             bird(8).mesh()};
    return meshes;
}
const MeshPtr& bank_mesh() {
    return mesh_of(bank);
}
const MeshPtr& drift_mesh(int picture) {
    return mesh_of(drift, picture);
}

WorldText& add_text(Object& object, float size, Color colour, Color edge) {
    // Replaces the local rotation of the whole object, so the text needs an object of its own if
    // something else there is to keep its angle.
    object.transform().set_local_degrees({lean, 0, 0});
    return object.add<WorldText>([&](WorldText& text) {
        // The outline grows with the letters: a size of 1.5 gets one of 0.12.
        text.style = {.size = size,
                      .weight = Weight::title,
                      .color = colour,
                      .outline = size * 0.08f,
                      .outline_color = edge};
    });
}

}  // namespace vt::snake
