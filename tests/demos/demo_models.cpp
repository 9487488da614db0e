// All models that games share, side by side on a shelf that turns to show them from all sides.
#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/motion/animator.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/common/cars.h"
#include "games/common/figure.h"
#include "games/common/hulls.h"
#include "games/common/models.h"
#include "games/common/surfaces.h"
#include "hub/moving_pattern.h"

namespace vt::demo_models {
namespace {

// The hulls from here to bubble name only what sets them apart; fields left out keep the defaults
// of Hull. The racer, for example, gives neither length nor paint. Designated fields must stay in
// the order in which Hull declares them.
const Hull glider{.length = 1.9f,
                  .width = 0.3f,
                  .height = 0.34f,
                  .span = 2.7f,
                  .chord = 0.36f,
                  .propeller = true,
                  .paint = Color::hex(0xf2b632)};
const Hull racer{.span = 1.7f, .chord = 0.8f, .sweep = 0.7f, .taper = 0.4f, .fins = 2, .engines = 2};
const Hull biplane{.length = 1.6f,
                   .nose = 0.1f,
                   .span = 2,
                   .chord = 0.42f,
                   .sweep = 0,
                   .taper = 0.9f,
                   .decks = 2,
                   .propeller = true,
                   .paint = Color::hex(0xd9483b)};
const Hull dart{.length = 2.4f,
                .width = 0.36f,
                .nose = 1,
                .tail = 0.7f,
                .span = 1.3f,
                .chord = 1.3f,
                .sweep = 0.7f,
                .taper = 0.15f,
                .engines = 1,
                .paint = Color::hex(0x8a6be0)};
const Hull freighter{.width = 0.7f,
                     .height = 0.6f,
                     .nose = 0,
                     .tail = 0.25f,
                     .span = 2.5f,
                     .chord = 0.6f,
                     .engines = 2,
                     .paint = Color::hex(0x5fb87a)};
const Hull skimmer{.length = 1.7f,
                   .width = 0.8f,
                   .height = 0.36f,
                   .nose = 0.4f,
                   .tail = 0.8f,
                   .span = 0,
                   .fins = 2,
                   .engines = 2,
                   .pads = 2,
                   .paint = Color::hex(0xf28a3c)};
const Hull wedge{.length = 1.9f,
                 .width = 0.9f,
                 .height = 0.3f,
                 .nose = 1,
                 .tail = 0.9f,
                 .span = 1.2f,
                 .chord = 0.5f,
                 .sweep = 0.3f,
                 .engines = 1,
                 .pads = 2,
                 .paint = Color::hex(0x46b3c8)};
const Hull bubble{.length = 1.1f,
                  .width = 0.9f,
                  .height = 0.55f,
                  .nose = 0,
                  .tail = 0.6f,
                  .span = 0,
                  .fins = 1,
                  .pads = 1,
                  .paint = Color::hex(0xf07fa8)};

Solid small_islet() {
    return models::islet(0.6f);
}

// 45 degrees a second, so a model shows all its sides in 8 seconds.
struct Turning : Component {
    void on_frame() override { transform().turn({0, 45 * Time::step(), 0}); }
};

// One row of models. It is filled by position in build_scene, so the order of the fields matters;
// size may be left out and is then 1.
struct Shelf {
    float height;
    std::vector<MeshPtr> meshes;
    float gap;
    float size = 1;

    void show() const {
        // Centres the row on x = 0: six meshes with a gap of 1.4 start at -3.5 and end at 3.5, and
        // a single one stands at 0. An empty row gives a meaningless x, but then the loop makes
        // nothing.
        float x = -gap * static_cast<float>(meshes.size() - 1) / 2;
        for (const MeshPtr& mesh : meshes) {
            Model& model = Model::make("Model", mesh, nullptr, {x, height, 0});
            // Scales the model alone; gap is in world units and does not shrink with it.
            model.transform().set_local_scale(size);
            model.object().add<Turning>();
            x += gap;
        }
    }
};

/// Strolls or runs where it is.
void show_figure(float x, float effort, Color top) {
    // The figure hangs below a place of its own, which carries position, scale and turning, so
    // that the Animator can move the figure without disturbing them.
    Object& place = Object::make("Place");
    place.transform().set_local_position({x, 2.55f, 0});
    place.transform().set_local_scale(0.8f);
    place.add<Turning>();
    // More effort makes the cycle shorter: 0.4 gives 0.84 and 1 gives 0.6. The pose function keeps
    // its own copy of effort, as it is called long after this function has returned.
    add_figure(place, dressed({.top = top}))
        .add<Animator>()
        .state("Go", posed(
                         1 - 0.4f * effort, [effort](float share) { return stride(share, effort); }, true))
        .start_in("Go");
}

void build_scene() {
    Object::make("Pattern").add<BackgroundRunning>();
    Object& eye = Object::make("Camera");
    // From 15.5 away, 8 degrees down takes the middle of the view from height 2.2 to about 0 at
    // the shelves, close to half way between the top row at 2.55 and the bottom one at -3.1.
    eye.transform().set_local_position({0, 2.2f, -15.5f});
    eye.transform().set_local_degrees({8, 0, 0});
    eye.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 30;
    });
    Object::make("Light").add<Environment>();

    // The two figures stand at the ends of the top row, whose models reach only to 3.5 on either
    // side.
    show_figure(-4.7f, 0.4f, Color::hex(0x4f9de8));
    show_figure(4.7f, 1, Color::hex(0xf2b632));
    using namespace models;
    // Functions without arguments go through mesh_of; whatever needs arguments, such as flowers or
    // a hull, is built here and turned into a mesh directly.
    Shelf{2.55f,
          {mesh_of(round_tree), mesh_of(fir_tree), mesh_of(poplar), mesh_of(birch), mesh_of(bush),
           flowers(Color::white).mesh()},
          1.4f,
          0.8f}
        .show();
    // Seven models need the narrower gap: they reach from -3.9 to 3.9.
    Shelf{1.15f,
          {mesh_of(rocks), mesh_of(crag), mesh_of(small_islet), mesh_of(cloud), fence().mesh(), mesh_of(coin),
           mesh_of(magnet)},
          1.3f,
          0.8f}
        .show();
    // The hulls take two rows of four. The gap of 2.2 leaves room for wings, as the widest span
    // here, 2.7, shrinks to about 2 at this size.
    Shelf{-0.3f,
          {hull(glider).mesh(), hull(racer).mesh(), hull(biplane).mesh(), hull(dart).mesh()},
          2.2f,
          0.75f}
        .show();
    Shelf{-1.7f,
          {hull(freighter).mesh(), hull(skimmer).mesh(), hull(wedge).mesh(), hull(bubble).mesh()},
          2.2f,
          0.9f}
        .show();
    // These are large, so they are shown at 0.3 of their size: the tile of 3 becomes 0.9 wide and
    // the road of 5 becomes 1.5 long. The car is enlarged by 1.6 first and ends at 0.48, or it
    // would look tiny beside them.
    Shelf{-3.1f,
          {mesh_of(lamp), surfaces::tile({3, 0.6f, 3}, Color::hex(0x7a86b8)).mesh(),
           surfaces::road({.length = 5, .lane = 2, .period = 2.5f}).mesh(), propeller(2).mesh(),
           car({}).scaled(1.6f).mesh()},
          2.4f,
          0.3f}
        .show();
}

const SceneEntry entry{"DemoModels", build_scene};

}  // namespace
}  // namespace vt::demo_models
