/*
 * Makes the factories with which the spawner fills a lane: rocks, coins and fruit, each built as a
 * child of the line it is given. add_templates loads the rock and fruit pictures and keeps them in
 * the factories it hands over. Coins and fruit share one clip for being taken, which moves only
 * their child "Shown"; rocks have no animator.
 */
#include "games/arcade/space_lanes/templates.h"

#include "engine/motion/animator.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/arcade/space_lanes/pictures.h"
#include "hub/game.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt::space_lanes {
namespace {

// Steps of two leave a free order under each kind: the bubble of a fruit takes 4 - 1 = 3 and so
// falls between coins and fruit.
enum Order { coin_order = 2, fruit_order = 4, rock_order = 6 };

using Pictures = std::vector<std::shared_ptr<const Picture>>;

// The names run from rock_0 to rock_7, so a higher count needs more pictures in the set.
constexpr int rock_count = 8;
constexpr float width = 0.85f;  // of rocks and bubbles: a lane has 1
constexpr float rock_radius = 0.35f, good_radius = 0.38f;

/// Round and bright ones of the picture set: nobody takes them for a rock.
constexpr const char* fruits[] = {"red-apple", "tangerine",        "peach",           "apricot",
                                  "tomato",    "watermelon_whole", "pomegranate",     "persimmon",
                                  "lychee",    "kiwi-fruit",       "grapefruit_half", "orange_slices",
                                  "plums",     "passion_fruit"};

Pictures rock_pictures() {
    Pictures made;
    for (int i = 0; i < rock_count; ++i) made.push_back(picture("rock_" + std::to_string(i)));
    return made;
}

Pictures fruit_pictures() {
    Pictures made;
    for (const char* name : fruits)
        made.push_back(ResourceManager::GetInstance().loadAB<Picture>(
            ResourceConst::StreamingAssets::SKINS() + "fruits_easy", name));
    return made;
}

std::shared_ptr<const Clip> taken() {
    // Made at the first call and then shared. The scale goes from 1 to 1.25 in 0.06 s and to 0 at
    // 0.2 s, and "Shown" has to match the name of the child in make_coin and make_fruit.
    static const auto clip = std::make_shared<const Clip>(
        Clip(0.2f).scale({{0, 1}, {0.06f, 1.25f}, {0.2f, 0, ease::in_quad}}, "Shown"));
    return clip;
}

Object& make_rock(Object& line, const Pictures& pictures) {
    Object& rock = Object::make("Obstacle", line);
    Sprite& rock_sprite = add_sprite(rock, nullptr, width, rock_order);
    add_trigger(rock, rock_radius);
    rock.add<SpaceAdventureObstacle>([&](SpaceAdventureObstacle& made) {
        made.list = pictures;
        made.spriteRenderer = rock_sprite;
    });
    return rock;
}

Object& make_coin(Object& line) {
    Object& coin = Object::make("Coin", line);
    add_sprite(coin, "Shown", vec2(0), ui::icon_picture("gold_coin"), 0.74f, coin_order);
    add_trigger(coin, good_radius);
    coin.add<Animator>().state(taken_clip, taken());
    coin.add<SpaceAdventureCoin>();
    return coin;
}

Object& make_fruit(Object& line, const Pictures& pictures) {
    Object& fruit = Object::make("Fruit", line);
    // Picture and bubble hang under one child so that the clip shrinks both together, while the
    // trigger stays on the fruit itself and keeps its size.
    Object& shown = Object::make("Shown", fruit);
    Sprite& fruit_sprite = add_sprite(shown, "Picture", vec2(0), nullptr, 0.64f, fruit_order);
    add_sprite(shown, "Bubble", vec2(0), picture("bubble"), width, fruit_order - 1);
    add_trigger(fruit, good_radius);
    fruit.add<Animator>().state(taken_clip, taken());
    fruit.add<SpaceAdventureFruit>([&](SpaceAdventureFruit& made) {
        made.list = pictures;
        made.spriteRenderer = fruit_sprite;
    });
    return fruit;
}

}  // namespace

void add_templates(SpaceAdventureObstacleLineSpawner& spawner) {
    // The pictures are loaded here, when the lambda is made, and not again for each rock; they
    // live as long as the lambda does.
    spawner.obstacles = {
        [pictures = rock_pictures()](Object& line) -> Object& { return make_rock(line, pictures); }};
    spawner.coin = make_coin;
    spawner.Fruit = [pictures = fruit_pictures()](Object& line) -> Object& {
        return make_fruit(line, pictures);
    };
}

}  // namespace vt::space_lanes
