/*
 * Makes the pieces and gives them their small movements. As the program starts, a template is
 * registered for each code and opponent; make_piece later copies the one that fits
 * GV_GameData::mapType. The picture hangs on a child of the piece, so that pulsing, breathing and
 * hopping act on the child while the board moves and scales the piece itself. An animal's child
 * also carries GV_MonsterAction, which asks GV_TouchGame for a step and then plays the movement
 * that suits its direction.
 */
#include "games/snake_merge/farm/pieces.h"

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "games/snake_merge/farm/game_data.h"
#include "games/snake_merge/farm/touch_game.h"
#include "hub/game.h"

namespace vt::farm {
namespace {

constexpr float picture_width = gridwidth * 1.25f;  // tall ones rise above their cell
constexpr float pulse_seconds = 0.5f;
constexpr float step_after = 0.2f;

std::string template_name(int code, int opponent) {
    // Code 3 for opponent 2 gives "j3_2". The same text names the template and the picture, so
    // both change together.
    return "j" + std::to_string(code) + "_" + std::to_string(opponent);
}

// Two hops in half a second. The body leans by turn at the top of the first and by -turn at the
// top of the second; a turn of 0 gives straight hops.
std::shared_ptr<const Clip> hop(float height, float turn) {
    return std::make_shared<const Clip>(
        Clip(0.5f)
            .y({{0, 0}, {0.12f, height}, {0.25f, 0}, {0.37f, height}, {0.5f, 0}})
            .turn({{0, 0}, {0.12f, turn}, {0.37f, -turn}, {0.5f, 0}}));
}

/// An animal breathes, hops from side to side as it walks, and higher when it goes away from the viewer.
void add_life(GV_Jew& jew) {
    static const auto idle = std::make_shared<const Clip>(
        Clip(1.6f, true).value({{0, 1}, {0.8f, 1.05f}, {1.6f, 1}}, [](Object& body, float height) {
            // Width and height add up to 2, so at a height of 1.05 the width is 0.95 and the body
            // seems to stretch, not to grow.
            body.transform().set_local_scale({2 - height, height, 1});
        }));
    static const auto walk = hop(0.07f, 9), back = hop(0.12f, 0);
    Object& body = jew.sp->object();
    // The action sits beside the Sprite on the child, which is why detectMove can ask its own
    // object for the Sprite. Both walks fall back to "idle" at their end, so a trigger is enough
    // to start one.
    body.add<GV_MonsterAction>().anim = body.add<Animator>()
                                            .state("idle", idle)
                                            .state("walk", walk)
                                            .state("back", back)
                                            .start_in("idle")
                                            .on_trigger("walk", "walk")
                                            .on_trigger("back", "back")
                                            .at_end("walk", "idle")
                                            .at_end("back", "idle");
}

Object& build_piece(int code, const std::string& name) {
    Object& piece = Object::make(name);
    GV_Jew& jew = piece.add<GV_Jew>();
    jew.sp = add_sprite(piece, "Picture", {0, 0}, hub::picture("farm", name), picture_width, 0);
    if (is_animal(code)) add_life(jew);
    return piece;
}

// Exists for its initialiser, which does the registering; the value itself says nothing.
const bool registered = [] {
    for (int opponent = 1; opponent <= opponents; ++opponent)
        for (const int code : all_codes) {
            const std::string name = template_name(code, opponent);
            // code and name are captured by value, because the function is called long after this
            // pass of the loop has ended.
            Templates::add(name, [code, name]() -> Object& { return build_piece(code, name); });
        }
    return true;
}();

}  // namespace

std::shared_ptr<const Picture> picture(const std::string& kind) {
    // With mapType 3 the kind "g1" becomes "g1_3".
    return hub::picture("farm", kind + "_" + std::to_string(GV_GameData::mapType));
}

Object& make_piece(int code, Object& parent, vec3 place, float scale) {
    // Only the codes in all_codes, for opponents 1 to opponents, have a template, so mapType must
    // be set to one of these before a piece is made.
    Object& piece = *Templates::make(template_name(code, GV_GameData::mapType), &parent);
    piece.transform().set_local_position(place);
    piece.transform().set_local_scale(scale);
    return piece;
}

void GV_Jew::setZoom(bool on) {
    Object& picture = sp->object();
    // A scaling of no length, completed at once, puts the picture back to full size. It comes
    // first in both cases, so that a pulse begins at 1 and an ended one leaves no shrunken
    // picture.
    scale_to(picture, 1, 0).complete();
    if (on) scale_to(picture, {0.7f, 0.7f, 1}, pulse_seconds).repeat(-1, true);
}

void GV_Jew::delayShow() {
    // Only the picture is hidden. The piece, which carries this component and its delay, stays
    // active. The 0.2 seconds match the flight of merging pieces in touch_game.cpp.
    sp->object().set_active(false);
    delay(0.2f, [this] {
        sp->object().set_active(true);
        punch_scale(sp->object(), 0.3f, 0.25f);
    });
}

void GV_MonsterAction::touched() {
    delay(step_after, [this] { detectMove(); });
}

void GV_MonsterAction::detectMove() {
    // stand sets touchGame, so an animal that is still held, kept or in the preview has none and
    // stays where it is.
    if (!touchGame) return;
    // A copy is needed, since move_animal writes the new cell into this component.
    const Cell from = cell;
    if (!touchGame->move_animal(*this)) return;
    // A smaller y lies farther from the viewer. Steps to the side or towards the viewer both play
    // "walk".
    anim->trigger(cell.y < from.y ? "back" : "walk");
    // A step straight up or down keeps the side the animal already faces.
    if (cell.x != from.x) need<Sprite>().flip_x = cell.x > from.x;  // the pictures look to the left
}

}  // namespace vt::farm
