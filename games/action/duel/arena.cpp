/*
 * Puts together the arena of a duel from nested rectangles around the origin: the room, its walls,
 * a strip that pushes back and, outermost, the triggers for teleporting. The power-up zone, the
 * volcano, the damage frame and the event sign are added to it. The builders only create objects
 * and set their fields; whatever has to begin with the screen is put into start.startables, in the
 * order walls, zone, random events. The returned Arena holds plain references, so it is valid only
 * as long as the screen's objects are.
 */
#include "games/action/duel/arena.h"

#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/ui/make_part.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/hazards.h"
#include "games/action/duel/layers.h"
#include "games/action/duel/power_ups.h"
#include "games/action/duel/random_events.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

// Half sizes, measured from the centre. To the right the room ends at 9.5, the wall at 9.9, and
// the teleport trigger begins at 10.6.
constexpr vec2 inside{9.5f, 5};  // half of the room between the walls
constexpr float thick = 0.4f;
constexpr vec2 outside{10.6f, 6.1f};  // where fighters are taken to the other side
// Twice the room's half size. A move by 19 from x = 10.6 to the left ends at -8.4, which is within
// the left wall's inner face at -9.5.
constexpr vec2 jump{19, 10};

std::shared_ptr<const Picture> arena_picture(const char* name) {
    return hub::picture("duel", name);
}

Object& object_at(std::string name, Object& parent, vec2 place) {
    Object& object = Object::make(std::move(name), parent);
    object.transform().set_local_position(vec3(place, 0));
    return object;
}

/// A wall whose outward direction is `side`: it stands where its object does.
void add_border_wall(Object& walls, const char* name, vec2 side) {
    // Half the thickness is added so that the inner face lies on the room's edge: the right wall
    // is centred at 9.7 and reaches from 9.5 to 9.9. The names given to the four walls matter,
    // because a bouncing bullet chooses its axis by them.
    Object& wall = object_at(name, walls, side * (inside + thick / 2));
    wall.set_tag("Wall");
    wall.set_layer(arena_layer);
    const bool upright = side.x != 0;
    const float length = 2 * (upright ? inside.y : inside.x);
    // One thickness more at either end closes the corners: the upper wall is 19 + 0.8 = 19.8 long,
    // while its rail is drawn only 19 long and the posts cover the rest.
    wall.add<BoxCollider2>().size =
        upright ? vec2(thick, length + 2 * thick) : vec2(length + 2 * thick, thick);
    Sprite& rail = add_sprite(wall, "Rail", {0, 0}, arena_picture("rail"), 0, depth::walls);
    rail.fill = Sprite::Fill::tiled;
    rail.size = {length, 0.5f};
    rail.tile = {1, 0.5f};
    // Turns the picture so that its upper edge points outward: 0 degrees at the top, 180 at the
    // bottom, 90 on the left and -90 on the right.
    rail.transform().set_local_degrees({0, 0, upright ? -90 * side.x : side.y > 0 ? 0.0f : 180.0f});
}

void add_walls(Object& screen, DuelmarkPlayerScriptStart& start) {
    Object& border = Object::make("BorderWalls", screen);
    add_border_wall(border, "TopCollider", {0, 1});
    add_border_wall(border, "BottomCollider", {0, -1});
    add_border_wall(border, "LeftCollider", {-1, 0});
    add_border_wall(border, "RightCollider", {1, 0});
    for (const vec2 corner : {vec2(-1, 1), vec2(1, 1), vec2(1, -1), vec2(-1, -1)})
        add_sprite(border, "Post", corner * (inside + thick / 2), arena_picture("post"), 0.95f,
                   depth::walls + 1);

    constexpr float reach = 2;  // how deep they are
    Object& pushing = Object::make("PostTeleportWalls", screen);
    for (const vec2 side : {vec2(0, 1), vec2(0, -1), vec2(-1, 0), vec2(1, 0)}) {
        const bool upright = side.x != 0;
        // The centre lies half the depth beyond the edge, so the right trigger covers x from 10.6
        // to 12.6.
        Object& beyond = object_at("TeleportWall", screen, side * (outside + reach / 2));
        beyond.set_tag("TeleportWall");
        // Full extent including the depth, 25.2 by 16.2, so that neighbouring triggers overlap at
        // the corners and leave no gap there.
        const vec2 whole = 2.0f * (outside + reach);
        add_trigger(beyond, upright ? vec2(reach, whole.y) : vec2(whole.x, reach));
        // Points back across the arena: the right side gets -19 in x, the upper side -10 in y.
        beyond.add<DuelmarkPlayerTeleportWalls>().maxTeleport = -side * jump;
        start.startables.emplace_back(beyond);

        // What remains between a wall's outer face and the teleport trigger, 10.6 - 9.5 - 0.4 =
        // 0.7 on both axes. The right push wall is centred at 10.25 and fills exactly 9.9 to 10.6,
        // pushing towards the room.
        const vec2 gap = outside - inside - thick;
        Object& push = object_at("PushWall", pushing, side * (outside - gap / 2.0f));
        push.set_tag("PushWalls");
        add_trigger(push, upright ? vec2(gap.x, 2 * outside.y) : vec2(2 * outside.x, gap.y));
        push.add<DuelmarkPlayerPushWalls>().pushDirection = -side;
        start.startables.emplace_back(push);
    }
}

DuelmarkPlayerPowerUpManager& add_zone(Object& screen) {
    Object& zone = Object::make("PowerUpManager", screen);
    DuelmarkPlayerPowerUpManager& manager = zone.add<DuelmarkPlayerPowerUpManager>();
    // The mark on the floor is as wide as the trigger, so what is seen is also what counts. Only
    // the ring is drawn 6% wider.
    const float width = 2 * manager.powerUpRadius;
    add_trigger(zone, manager.powerUpRadius);
    add_sprite(zone, "Mark", {0, 0}, arena_picture("zone_mark"), width, depth::floor);

    Object& shown = Object::make("Zone", zone);
    Sprite& ring = add_sprite(shown, "Ring", {0, 0}, arena_picture("zone"), width * 1.06f, depth::zone);
    turn_by(ring.object(), -360, 14).repeat(-1);
    // Scale 0 from the first state on keeps the zone unseen until "Spawn" is triggered.
    const auto gone = std::make_shared<const Clip>(Clip(0.1f).scale({{0, 0}}));
    const auto comes = std::make_shared<const Clip>(Clip(0.4f).scale({{0, 0.2f}, {0.4f, 1, ease::out_back}}));
    const auto goes = std::make_shared<const Clip>(Clip(0.25f).scale({{0, 1}, {0.25f, 0, ease::in_back}}));
    // Both may be asked for at once: the old one goes before the new one comes.
    manager.powerupZone = shown.add<Animator>()
                              .state("Gone", gone)
                              .state("Comes", comes)
                              .state("Goes", goes)
                              .start_in("Gone")
                              .on_trigger("Despawn", "Goes")
                              .on_trigger("Spawn", "Comes");
    // The icons hang on the manager's object and not on "Zone", so the clips that scale the ring
    // leave them alone. They start inactive, and their order here is their order in PowerupIcons.
    for (const char* name : {"health", "damage", "quick", "triple", "guard"}) {
        Sprite& icon = add_sprite(zone, name, {0, 0}, arena_picture((std::string("gift_") + name).c_str()),
                                  1.5f, depth::zone + 1);
        icon.object().set_active(false);
        manager.PowerupIcons.emplace_back(icon.object());
    }
    return manager;
}

void add_volcano(Object& screen) {
    // Above the upper wall, whose outer face is at 5.4. The area is 22 wide against 19 for the
    // room, so embers come down over its whole width.
    Object& object = object_at("Volcano", screen, {0, 7});
    Particles& embers = object.add<Particles>();
    embers.order_in_layer = depth::bullet;
    embers.look = {.life = {0.9f, 1.8f},
                   .speed = {1.5f, 4},
                   .size = {0.1f, 0.22f},
                   .colors = {look::spark, look::warm, Color::white},
                   .direction = -90,
                   .spread = 40,
                   .area = {22, 0.4f, 0},
                   .gravity = {0, -1.5f, 0},
                   .glow = 0.4f};
    object.add<DuelmarkPlayerVolcano>().embers = embers;
}

/// A frame around the screen that lights up when the player is hit. It leaves the middle as it is.
void add_damage_overlay(Object& canvas) {
    Object& overlay = ui::make<RoundBox>(canvas, "DamageOverlay").fill();
    RoundBox& frame = overlay.need<RoundBox>();
    // Only the border has a colour. Together with takes_presses off, the frame can cover the whole
    // canvas without hiding or blocking what lies below.
    frame.set_color(Color::clear);
    frame.border = 22;
    frame.border_color = Color::white;
    frame.radius = 60;
    frame.takes_presses = false;
    overlay.add<Group>().opacity = 0;
    const auto dark = std::make_shared<const Clip>(Clip(0.1f).alpha<Group>({{0, 0}}));
    // Ends at opacity 0, so the frame is unseen again after 0.35 s without a way back to "Dark".
    const auto flash = std::make_shared<const Clip>(Clip(0.35f).alpha<Group>({{0, 0.95f}, {0.35f, 0}}));
    overlay.add<Animator>()
        .state("Dark", dark)
        .state("Flash", flash)
        .start_in("Dark")
        .on_trigger("DamageOverlayTrigger", "Flash");
}

/// Says what happens in the arena, and is seen only then.
class EventSign : public Component {
  public:
    Ref<Label> words;

    void on_frame() override {
        // Stores the new text and compares the old one with it, so the rest runs only in a frame
        // where the text has changed. A new text shows the plate and lets it pop up; an empty one
        // hides it.
        if (std::exchange(shown_, words->text) == words->text) return;
        need<Group>().opacity = shown_.empty() ? 0 : 1;
        if (!shown_.empty()) ui::pop_up(object());
    }

  private:
    std::string shown_;
};

/// On the upper wall, behind the fighters.
Object& add_event_sign(Object& screen) {
    Object& canvas = add_world_canvas(screen, "EventSign", {4, 1}, depth::walls + 3);
    canvas.transform().set_local_position({0, 5.05f, 0});
    Object& plate = ui::plate(canvas, "Plate").size(380, 80).with([](RoundBox& box) {
        box.set_color(look::ink);
        box.border = 4;
        box.border_color = Color::white;
        box.takes_presses = false;
    });
    // Has to start hidden here: EventSign begins with an empty text too, sees no change and would
    // leave the plate visible.
    plate.add<Group>().opacity = 0;
    plate.add<EventSign>().words = ui::number(plate, "RandomEventText", "", 58, look::spark).fill().part();
    return canvas;
}

}  // namespace

Arena add_arena(Object& screen, DuelmarkPlayerScriptStart& start) {
    Object& canvas = ui::canvas("Interface", 0, &screen);
    add_damage_overlay(canvas);

    add_walls(screen, start);
    object_at("LeftSpawnPoint", screen, {-6, -1.5f});
    object_at("RightSpawnPoint", screen, {6, 1.5f});
    add_volcano(screen);
    DuelmarkPlayerPowerUpManager& zone = add_zone(screen);
    start.startables.emplace_back(zone.object());
    DuelmarkPlayerRandomEvents& events =
        Object::make("RandomEventsGenerator", screen).add<DuelmarkPlayerRandomEvents>();
    start.startables.emplace_back(events.object());
    return {canvas, add_event_sign(screen), events, zone};
}

}  // namespace vt::duel
