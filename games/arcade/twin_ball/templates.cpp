/*
 * Assembles the game's objects from components: sections, the finish, pickups, rails and balls. A
 * Section is unfolded into groups and these into pieces, with places relative to the parent, so a
 * moving group takes its pieces along. Pickups take a detour: the section holds a PR_ItemSpawner,
 * which calls make_pickup when it starts. Sections, finishes and pickups are put together inside
 * build_asleep and carry PR_DestroyAfterDistance.
 */
#include "games/arcade/twin_ball/templates.h"

#include <numeric>

#include "engine/motion/animator.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/arcade/twin_ball/behaviours.h"
#include "games/arcade/twin_ball/course.h"
#include "games/arcade/twin_ball/faces.h"
#include "games/arcade/twin_ball/pictures.h"
#include "games/arcade/twin_ball/pieces.h"

namespace vt::twin_ball {
namespace {

// The lowest of a ball's four layers: edge 10, rim 11, disc 12, base 13. A pickup's 1 and 2 lie
// below them.
constexpr int ball_order = 10;

// Face and trigger get the same size, so a ball touches exactly what is drawn.
void make_block(Object& object, const Piece& piece) {
    object.add<PR_Block>().colorIndex = piece.color;
    object.add<BlockFace>().size = piece.size();
    add_trigger(object, piece.size());
}

void make_obstacle(Object& object, vec2 size) {
    object.add<PR_ObstacleBlock>();
    object.add<ObstacleFace>().size = size;
    add_trigger(object, size);
}

void make_switcher(Object& object) {
    object.add<PR_ColorBall>([](PR_ColorBall& switcher) {
        // Becomes 0, 1, 2 and so on, one index for each entry of all_colors.
        switcher.possibleColors.resize(all_colors.size());
        std::iota(switcher.possibleColors.begin(), switcher.possibleColors.end(), 0);
    });
    object.add<PR_RorateScript>().speed = 90;
    object.add<SwitcherFace>();
    add_trigger(object, piece_width / 2);
}

void make_piece(const Piece& piece, Object& group) {
    // Indexed by the value of Kind, so the names must keep the order of the enumerators, and a new
    // kind needs an entry here and a case below.
    static constexpr const char* names[] = {"Block", "Obstacle", "Switcher", "Pickup"};
    Object& object = Object::make(names[static_cast<int>(piece.kind)], group);
    object.transform().set_local_position(vec3(piece.place, 0));
    switch (piece.kind) {
        case Piece::Kind::block:
            return make_block(object, piece);
        case Piece::Kind::obstacle:
            return make_obstacle(object, piece.size());
        case Piece::Kind::switcher:
            return make_switcher(object);
        case Piece::Kind::pickup:
            object.add<PR_ItemSpawner>();
    }
}

void make_group(const PieceGroup& group, Object& section) {
    Object& object = Object::make("Group", section);
    object.transform().set_local_position(vec3(group.place, 0));
    for (const Piece& piece : group.pieces) make_piece(piece, object);
    // A group that rests gets no PR_MovingObject and stays where the section puts it.
    if (!group.movement.rests()) object.add<PR_MovingObject>().movement = group.movement;
}

/// Something new on the course, at that height in the world.
Object& make_part(const char* name, Object& course, float place) {
    Object& part = Object::make(name);
    // Placed before it has a parent, so the height counts in the world, however far the course has
    // glided by then.
    part.transform().set_position({0, place, 0});
    part.set_parent(&course);
    part.add<PR_DestroyAfterDistance>();
    return part;
}

}  // namespace

Object& make_section(const Section& section, Object& course, float place) {
    return build_asleep([&]() -> Object& {
        Object& part = make_part("Section", course, place);
        for (const PieceGroup& group : section.groups) make_group(group, part);
        return part;
    });
}

Object& make_finish(Object& course, float place) {
    return build_asleep([&]() -> Object& {
        // Spans the whole way from rail to rail, so the balls cannot pass beside it.
        const vec2 size{2 * rail, 2 * finish_reach};
        Object& part = make_part("Finish", course, place);
        part.add<PR_FinishBlock>();
        part.add<FinishFace>().size = size;
        add_trigger(part, size);
        return part;
    });
}

Object& make_pickup() {
    // Both clips are made once and shared by the pickups. The first ends at scale 1, where the
    // second begins and ends, so neither the change nor the repeat makes a jump.
    static const auto come =
        std::make_shared<const Clip>(Clip(0.3f).scale({{0, 0}, {0.3f, 1, ease::out_back}}));
    static const auto idle =
        std::make_shared<const Clip>(Clip(1.2f, true).scale({{0, 1}, {0.6f, 1.12f}, {1.2f, 1}}));
    return build_asleep([]() -> Object& {
        Object& pickup = Object::make("Item");
        add_trigger(pickup, piece_width / 2);
        // Name and target keep their defaults: a touch calls ChangeScore with 1 on the object
        // tagged "GameController".
        pickup.add<PR_Item>().touchFunctions = {{.functionParameter = 1}};
        pickup.add<PR_DestroyAfterDistance>();
        Object& coin = Object::make("Coin", pickup);
        add_sprite(coin, ui::icon_picture("gold_coin"), 0.56f, 2);
        add_sprite(coin, "Edge", {0, 0}, picture("round"), 0.98f, 1).tint = look::ink;
        // Animates the child, so the trigger on the pickup itself keeps its size while the coin
        // grows and pulses.
        coin.add<Animator>()
            .state("Spawn", come)
            .state("Idle", idle)
            .at_end("Spawn", "Idle")
            .start_in("Spawn");
        return pickup;
    });
}

void make_rails() {
    // Reaches 9.3 / 2 = 4.65 from the middle, past the 4 that are seen, so the ends stay hidden.
    // The rails have no parent and stand still while the course glides.
    constexpr vec2 size{0.36f, 9.3f};
    for (const float x : {-rail, rail}) {
        Object& object = Object::make("Rail");
        object.transform().set_position({x, 0, 0});
        make_obstacle(object, size);
    }
}

void make_ball(PR_PlayerController& ball, float height) {
    Object& object = ball.object();
    object.set_tag(player_tag);
    object.transform().set_position({0, height, 0});
    object.add<Body2>([](Body2& body) {
        body.gravity_scale = 0;
        body.turns = false;
    });
    add_trigger(object, piece_width / 2);
    // Edge, rim and base start without a picture. The controller keeps the first two, so that
    // shape and tint can follow the ball's colour.
    ball.edge = add_sprite(object, "Edge", {0, 0}, nullptr, shape_width, ball_order);
    ball.coloredObject = add_sprite(object, "Rim", {0, 0}, nullptr, shape_width, ball_order + 1);
    add_sprite(object, "Disc", {0, 0}, picture("disc"), 0.55f, ball_order + 2);
    add_sprite(object, "Base", {0, 0}, nullptr, 0.44f, ball_order + 3);
    ball.trail = Object::make("Trail", object).add<Particles>([](Particles& trail) {
        // Without speed or gravity the particles stay where they appear. At 60 a second and 0.6
        // seconds of life, about 36 exist at once.
        trail.look = {.life = {0.6f, 0.6f}, .speed = {0, 0}, .size = {0.42f, 0.42f}, .gravity = vec3(0)};
        trail.rate = 60;
        trail.order_in_layer = -1;
    });
}

}  // namespace vt::twin_ball
