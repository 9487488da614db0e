// Entry and end in one: a view over the islands, from which the first level begins.
#include "engine/draw/camera.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/action/flying/landscape.h"
#include "games/action/flying/menu.h"
#include "games/action/flying/panels.h"
#include "games/action/flying/plane.h"
#include "games/action/flying/scenes.h"
#include "hub/game.h"

namespace vt::flying {
namespace {

/// The plane flies in a wide circle around the view's middle.
struct Circling : Component {
    // on_frame() reads this unchecked, so it has to be set as soon as the component is added.
    Ref<Object> propeller;
    void on_frame() override {
        // 20 degrees a second, so one round takes 18 seconds. The plane hangs on this object and
        // is carried along.
        transform().turn({0, -20 * Time::step(), 0});
        propeller->transform().turn({0, 1700 * Time::step(), 0});
    }
};

// The plane never moves by itself: it sits 20 units to the side of an empty middle, and the turn
// of that middle makes its circle. The 22 degrees bank it.
void add_circling_plane() {
    Object& middle = Object::make("Circle");
    middle.transform().set_position({0, 6, -32});
    Object& plane = Object::make("Plane", middle);
    plane.transform().set_local_position({20, 0, 0});
    plane.transform().set_local_degrees({0, 0, 22});
    middle.add<Circling>().propeller = add_plane_model(plane);
}

void build() {
    add_air();
    Object& camera = Object::make("Main Camera");
    camera.transform().set_position({0, 16, -90});
    camera.transform().set_degrees({4, 0, 0});
    camera.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 50;
        lens.far = 1600;
    });
    // The farthest island, at z 420, is 510 ahead of the camera at z -90, well within its far
    // limit of 1600.
    add_island({-66, -24, 60}, 38, 2);
    add_island({62, -30, 70}, 36, 3);
    add_island({150, 0, 260}, 60, 1);
    add_island({-210, 10, 330}, 60, 4);
    add_island({10, -10, 420}, 60, 0);
    add_circling_plane();
    hub::add_music(Object::make("Music"), hub::music("BGM_03"));

    Object& screen = ui::canvas("Screen");
    add_title(screen);
    auto begin =
        ui::button(screen, "Begin", "开始", ui::Style::good).size(560, 180).at(ui::Corner::bottom, {0, 90});
    LoadSceneButton& load = begin.object().add<LoadSceneButton>();
    // Needs at least one level in the order.
    load.sceneName = scenes::in_order().front();
    // The reference stays good as long as the button does, since the component sits on the
    // button's own object.
    begin.click([&load] { load.OnClick(); });
}

const GameScene scene{scenes::completed, "A small plane flies from light to light", build};

}  // namespace
}  // namespace vt::flying
