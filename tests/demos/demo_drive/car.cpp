/*
 * Builds a car from a single plan as two models: the bare part is the root, and the painted part
 * hangs below it with the caller's paint. Whoever keeps that paint can recolour the car later by
 * changing it.
 */
#include "tests/demos/demo_drive/car.h"

#include "games/common/cars.h"
#include "games/common/models.h"

namespace vt::demo_drive {
namespace {

const Car plan{.body = {{-1.5f, 0.45f}, {-1.5f, 0.92f}, {0.75f, 0.9f}, {1.5f, 0.74f}, {1.55f, 0.42f}},
               .cabin = {{-1.25f, 0.88f}, {-0.9f, 1.38f}, {0.1f, 1.38f}, {0.7f, 0.88f}},
               .width = 1.6f,
               .cabin_width = 1.3f,
               .axles = {-0.92f, 0.95f},
               .wheel = 0.34f};

}  // namespace

Object& make_car(const PaintPtr& paint) {
    Model& car = Model::make("Car", mesh_of([] { return bare_part(plan); }));
    Model& body = Model::make("Body", mesh_of([] { return painted_part(plan); }), &car.object());
    body.paint = paint;
    body.shadow = 1;
    return car.object();
}

}  // namespace vt::demo_drive
