// The snake's main menu, and its shop of skins.
#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "games/snake_merge/snake/camera_controller.h"
#include "games/snake_merge/snake/character_view.h"
#include "games/snake_merge/snake/home_view.h"
#include "games/snake_merge/snake/landscapes.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"
#include "games/snake_merge/snake/skins.h"
#include "hub/game.h"

namespace vt::snake {
namespace {

// The fog is full at 75, well before the far plane at 200, so nothing is seen to be cut off there.
// In the menu the snake is about 24 away, in front of where the fog starts.
void add_eye(Object& holder, vec3 place, float pitch) {
    Object& camera = Object::make("Camera", holder);
    camera.transform().set_local_position(place);
    camera.transform().set_local_degrees({pitch, 0, 0});
    camera.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 45;
        lens.far = 200;
    });
    camera.add<Environment>([](Environment& air) {
        air.fog_start = 45;
        air.fog_end = 75;
    });
}

/// Shows the home view when all of it has woken.
class K_V_HomeManager : public Component {
  public:
    // Waits for the start rather than calling from build_home, because OnShow moves bars that
    // on_created must first have put out of sight.
    void on_started() override { first_of<K_V_HomeViewController>()->OnShow(); }
};

void build_home() {
    add_services();
    // Scenery and snake share this parent so that the home view can shrink both with one scale.
    // The camera's pivot stays outside it and keeps its distance.
    Object& stage = Object::make("Stage");
    Object& scenery = Object::make("Scenery", stage);
    scenery.transform().set_local_scale(0.65f);
    decorate(scenery, chosen_environment(), {vec3(0)});
    Object& snake = Object::make("Snake", stage);
    snake.transform().set_local_scale(2.2f);
    add_short_snake(snake, chosen_skin());
    // Stands at the origin with the eye as its child, so turning the pivot carries the eye round
    // the snake.
    Object& pivot = Object::make("CameraPivot");
    pivot.transform().set_local_degrees({0, 150, 0});
    pivot.add<K_V_CameraRotator>();
    add_eye(pivot, {0, 12.5f, -21}, 27);
    add_home_view(stage);
    Object::make("HomeManager").add<K_V_HomeManager>();
}

void build_shop() {
    add_services();
    // Three pieces, 15 apart, one behind the other. Seen from z = -12.5, the centre of the last is
    // 44.5 ahead, just short of where the fog starts.
    decorate(Object::make("Scenery"), chosen_environment(), {{0, 0, 2}, {0, 0, 17}, {0, 0, 32}});
    add_eye(Object::make("Eye"), {0, 5.4f, -12.5f}, 13.5f);
    K_V_CharacterController& row = Object::make("Skins").add<K_V_CharacterController>();
    row.view = add_character_view(row);
}

const GameScene home{home_scene, "A growing snake is led through numbered blocks", build_home};
const GameScene shop{character_scene, "The growing snake puts on another skin", build_shop};

}  // namespace
}  // namespace vt::snake
