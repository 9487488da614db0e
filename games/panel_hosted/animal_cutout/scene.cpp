// What stands where in the game of animals and a paper window.
#include "engine/draw/camera.h"
#include "games/panel_hosted/animal_cutout/manager.h"
#include "hub/game.h"

namespace vt::animal_cutout {
namespace {

// Drawing order from back to front. The level's number lies behind the animal, and the window
// above the animal it is dragged onto.
enum Order { ground_order, level_order, animal_order, window_order, success_order };

constexpr float picture_side = 2.3f;
constexpr float animal_reach = 0.42f;  // of its face, as a share of its side

/// Something that is there once the game has begun.
Object& make_later(const char* name, vec2 place) {
    // It is made inactive, so it stays out of sight until something activates it. The place is
    // relative to the parent.
    Object& object = Object::make(name);
    object.transform().set_local_position(vec3(place, 0));
    object.set_active(false);
    return object;
}

/// Hops from one foot to the other.
std::shared_ptr<const Clip> hopping() {
    // Made once and shared by whoever asks. The tilt swings from -14 to 14 and back in 1.2
    // seconds, with a hop in each half: up at 0.3 and 0.9, down at 0.6 and 1.2. First and last
    // keys are equal, so a repeat shows no jump.
    static const auto clip =
        std::make_shared<const Clip>(Clip(1.2f, true)
                                         .turn({{0, -14}, {0.6f, 14}, {1.2f, -14}}, "Picture")
                                         .y({{0, 0},
                                             {0.3f, 0.3f, ease::out_quad},
                                             {0.6f, 0, ease::in_quad},
                                             {0.9f, 0.3f, ease::out_quad},
                                             {1.2f, 0, ease::in_quad}},
                                            "Picture"));
    return clip;
}

// The picture is a child named "Picture", the name the clip turns and lifts. So hopping leaves the
// animal's own position alone, which MoveLevel moves at the same time.
CrittertonPlayer& add_animal(CrittertonGameManager& game) {
    Object& animal = make_later("Animal", {-3, 0});
    // 0.42 * 2.3 gives a reach of about 0.97, less than half the side of 1.15, so the window must
    // cover part of the face and not just an edge.
    add_trigger(animal, animal_reach * picture_side);
    return animal.add<CrittertonPlayer>([&](CrittertonPlayer& player) {
        player.Instance = game;
        player.sprite = add_sprite(animal, "Picture", {0, 0}, hub::picture("animal_cutout", "farm_8"),
                                   picture_side, animal_order);
        player.animator = animal.add<Animator>(
            [](Animator& animator) { animator.state("Hopping", hopping()).start_in("Hopping"); });
        // Stands still until AnimationLevel enables it.
        player.animator->set_enabled(false);
    });
}

CrittertonMove& add_window(CrittertonGameManager& game) {
    Object& window = make_later("Window", {3, -1});
    return window.add<CrittertonMove>([&](CrittertonMove& move) {
        move.Instance = game;
        move.sprite = add_sprite(window, hub::picture("animal_cutout", "window"), picture_side, window_order);
        // Gets no size here; fit_collider works it out from the sprite and the scale.
        move.BoxCollider = window.add<BoxCollider2>();
    });
}

/// Behind the pictures, so that it hides none.
WorldText& add_level(float top) {
    return make_later("Level", {0, top - 0.8f}).add<WorldText>([](WorldText& level) {
        level.style = {.size = 0.9f,
                       .weight = Weight::title,
                       .color = Color::white,
                       .outline = 0.1f,
                       .outline_color = look::ink};
        level.order_in_layer = level_order;
    });
}

// The camera comes first, because its size places the level's number. The game's object is made
// before the animal and the window, since both keep a reference to it.
void build_scene() {
    const Camera& camera = add_camera();
    Object::make("GameManager").add<CrittertonGameManager>([&](CrittertonGameManager& game) {
        // Starts without a picture; the ground gets one later through BgSpriteRenderer.
        game.BgSpriteRenderer = add_sprite(Object::make("Background"), nullptr, 1, ground_order);
        game.CurrentlevelText = add_level(camera.size);
        game.crittertonPlayer = add_animal(game);
        game.crittertonMove = add_window(game);
        Object& success = make_later("Success", {0, 0});
        add_sprite(success, hub::picture("animal_cutout", "success"), 4, success_order);
        game.SuccessSprite = success;
        game.mainBase = add_start_panel();
    });
}

const GameScene scene{"Critterton", "A paper window is laid over an animal, and the next one comes",
                      build_scene};

}  // namespace
}  // namespace vt::animal_cutout
