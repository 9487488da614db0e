/*
 * Holds the table of planes and the shop's list of goods, and builds a plane object from them. One
 * number ties everything together: plane 2 is the third row of planes(), the third mesh of
 * meshes() and the third of the shop's goods, so all three have to keep the same order and length.
 * Tables and meshes are made on first use and then shared, and each call of make_plane() only puts
 * a new object around them. The hangar's turntable takes make_plane() as its maker and the shop's
 * count as its length.
 */
#include "games/panel_hosted/plane_tunnel/planes.h"

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/scene/object.h"
#include "engine/scene/time.h"

namespace vt::plane_tunnel {
namespace {

const Color outline = Color::hex(0x1a2038);

// 900 degrees a second is two and a half turns, whatever the frame rate: at 60 frames a second
// each frame adds 15 degrees. It turns about its own z, the way the plane looks.
struct Propeller : Component {
    void on_frame() override { transform().turn({0, 0, 900 * Time::step()}); }
};

// One outlined mesh for each row of planes(), in the same order. They are built together at the
// first call; later calls hand out the same pointers, so a plane shown again costs no new mesh.
const std::vector<MeshPtr>& meshes() {
    static const std::vector<MeshPtr> made = [] {
        std::vector<MeshPtr> all;
        for (const Plane& plane : planes())
            all.push_back(outlined(*hull(plane.hull).mesh(), 0.035f, outline));
        return all;
    }();
    return made;
}

}  // namespace

// The table is static, so references into it stay valid. What a row leaves out keeps its default:
// the last three give no `propeller` and so count as jets, while the first two give its radius.
// Designated initialisers have to follow the order in which the fields are declared.
const std::vector<Plane>& planes() {
    static const std::vector<Plane> all{{.ammunition = 50,
                                         .hull = {.length = 1.9f,
                                                  .width = 0.5f,
                                                  .height = 0.5f,
                                                  .nose = 0.25f,
                                                  .span = 2,
                                                  .chord = 0.55f,
                                                  .sweep = 0,
                                                  .taper = 0.85f,
                                                  .paint = Color::hex(0xff9a3d)},
                                         .propeller = 0.48f},
                                        {.ammunition = 80,
                                         .hull = {.length = 1.8f,
                                                  .width = 0.5f,
                                                  .height = 0.52f,
                                                  .nose = 0.2f,
                                                  .span = 2.1f,
                                                  .chord = 0.5f,
                                                  .sweep = 0.05f,
                                                  .taper = 0.9f,
                                                  .decks = 2,
                                                  .paint = Color::hex(0x58c4f0)},
                                         .propeller = 0.5f},
                                        {.ammunition = 110,
                                         .hull = {.length = 2.3f,
                                                  .width = 0.42f,
                                                  .height = 0.42f,
                                                  .nose = 0.8f,
                                                  .span = 2,
                                                  .chord = 0.9f,
                                                  .sweep = 0.75f,
                                                  .taper = 0.3f,
                                                  .engines = 1,
                                                  .paint = Color::hex(0xffd84d)}},
                                        {.ammunition = 150,
                                         .hull = {.length = 2.2f,
                                                  .width = 0.5f,
                                                  .height = 0.4f,
                                                  .nose = 0.6f,
                                                  .span = 2.2f,
                                                  .chord = 0.6f,
                                                  .sweep = -0.45f,
                                                  .taper = 0.5f,
                                                  .fins = 2,
                                                  .engines = 2,
                                                  .paint = Color::hex(0xf28ac0)}},
                                        {.ammunition = 200,
                                         .hull = {.length = 2.5f,
                                                  .width = 0.6f,
                                                  .height = 0.38f,
                                                  .nose = 0.95f,
                                                  .tail = 0.7f,
                                                  .span = 2.3f,
                                                  .chord = 1.5f,
                                                  .sweep = 1,
                                                  .rise = 0.2f,
                                                  .taper = 0.15f,
                                                  .fins = 2,
                                                  .engines = 2,
                                                  .paint = Color::hex(0xc9b6ff),
                                                  .glow = Color::hex(0xfff2a0)}}};
    return all;
}

// Goods stand in the order of planes(), and a new plane needs a row in both. With more goods than
// planes the turntable would ask make_plane() for a number that it refuses. The first plane names
// no price and keeps the default. The `extern` declaration in the header is what lets other files
// see this constant.
const Shop shop{{.coins = coins_key,
                 .chosen = "planeNum",
                 .goods = {{"plane0"}, {"plane1", 100}, {"plane2", 250}, {"plane3", 500}, {"plane4", 1000}}}};

// Throws std::out_of_range for a number outside the table. A negative one is caught as well, since
// the cast turns it into a huge index. That check has to come before meshes() is indexed, which
// checks nothing.
Object& make_plane(int number) {
    // One mesh of radius 1 serves every propeller; the scale below brings it to the plane's own
    // radius, such as 0.48.
    static const MeshPtr blades = propeller(1).mesh();
    const Plane& plane = planes().at(static_cast<std::size_t>(number));
    Object& object =
        Model::make("plane_" + std::to_string(number), meshes()[static_cast<std::size_t>(number)]).object();
    // Jets are done here. The exact comparison is fine because 0 is the field's default and not
    // the result of a calculation.
    if (plane.propeller == 0) return object;
    // A child of the plane at the hull's tip, so it goes wherever the plane goes and adds only its
    // own spin.
    Model& turning = Model::make("Propeller", blades, &object, plane.hull.tip());
    turning.transform().set_local_scale(plane.propeller);
    turning.object().add<Propeller>();
    return object;
}

}  // namespace vt::plane_tunnel
