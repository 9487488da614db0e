// What stands where in the game of the odd plane.
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "games/panel_hosted/odd_plane/manager.h"
#include "hub/game.h"

namespace vt::odd_plane {
namespace {

PlaneAlliance_Item& make_plane(int number) {
    Object& plane = Object::make("Plane");
    plane.add<Body2>([](Body2& body) { body.turns = false; });
    add_trigger(plane, plane_width * 0.42f);  // as far as the wings reach; planes fly through one another
    return plane.add<PlaneAlliance_Item>([&](PlaneAlliance_Item& item) {
        item.GreenSprite = add_sprite(plane, "Green", {0, 0}, nullptr, plane_width, 1 + 2 * number);
        item.RedSprite = add_sprite(plane, "Red", {0, 0}, nullptr, plane_width, 2 + 2 * number);
    });
}

void build_scene() {
    add_camera();
    Object::make("GameManager").add<PlaneAlliance_GameManager>([](PlaneAlliance_GameManager& game) {
        game.Item = make_plane;
        game.BgSpriteRenderer = Object::make("Background").add<Sprite>();
        game.gameBase = add_game_bar();
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
    });
}

const GameScene scene{"PlaneAlliance", "One of the falling planes differs, and is to be tapped", build_scene};

}  // namespace
}  // namespace vt::odd_plane
