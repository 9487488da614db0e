// What stands where in the menu of ball slicing: a ball for each mode, which opens it when it is cut.
#include <algorithm>

#include "games/action/ball_slicing/effects.h"
#include "games/action/ball_slicing/scenes.h"
#include "games/action/ball_slicing/screen.h"
#include "games/action/ball_slicing/things.h"
#include "games/common/how_to_play_plate.h"
#include "games/common/title_blocks.h"
#include "hub/game.h"

namespace vt::ball_slicing {
namespace {

/// Below a ball, in the world.
void add_caption(Object& parent, vec3 place, const char* words) {
    constexpr vec2 size{410, 108};
    Object& caption = Object::make("Caption", parent);
    caption.transform().set_local_position(place);
    caption.transform().set_local_scale(0.085f);
    caption.add<Rect>().set_size_delta(size);
    caption.add<Canvas>().in_world = true;
    Object& plate = ui::plate(caption, "Plate").size(size);
    ui::text(plate, "Text", words, 68, Color::white).fill({20, 0, 20, 0})->style.weight = Weight::bold;
}

/// The title comes down, and what to do comes out from behind it.
void add_title(Object& canvas) {
    constexpr float above = 700;
    Object& title = add_title_blocks(canvas, hub::title(scenes::menu)).at(vec2(0.5f, 1), {0, -168});
    title.transform().set_local_scale(1.1f);
    title.add<BallSlicingAnimationCurveMover>().slideFromDistance = {0, above, 0};
    Object& how = add_how_to_play(canvas, scenes::menu).at(ui::Corner::top, {0, -324 + above});
    how.add<BallSlicingObjectFollow>().target = title;
    title.bring_to_front();
}

void build_menu() {
    const float aside = std::min(add_field_camera().half_extent().x * 0.45f, 34.0f);
    Object& balls = Object::make("Balls");
    constexpr struct {
        const char* words;
        int look, scene;
        float side;
    } modes[] = {{"三次机会", 1, 2, -1}, {"轻松 90 秒", 0, 3, 1}};
    for (const auto& mode : modes) {
        const vec3 place(mode.side * aside, -9, 0);
        add_menu_ball(balls, mode.look, place, mode.scene);
        add_caption(balls, place + vec3(0, -20.5f, 20), mode.words);  // halves fall past in front
    }
    add_slicer();
    Object& canvas = ui::canvas("Canvas");
    add_title(canvas);
    add_settings_menu(canvas, false);
}

const GameScene menu_scene{scenes::menu, "Flying balls are cut in mid-air, and bombs are spared", build_menu};

}  // namespace
}  // namespace vt::ball_slicing
