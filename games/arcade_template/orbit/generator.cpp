/*
 * Leaves food ahead of the creature every three seconds of play, with magnets, stars and coins by
 * chance, and plants trees while it walks. One endless sequence paces the things; another is
 * started by PlayerWalking and ends itself when the walk is over. What is made goes into the
 * static lists of SpindrelGameManager, and PlayerDied stops the food. A tree places itself when it
 * starts, from the camera and the creature's rotation.
 */
#include "games/arcade_template/orbit/generator.h"

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/planet.h"
#include "games/arcade_template/orbit/player.h"

namespace vt::orbit {

void SpindrelGeneratorManager::on_created() {
    SpindrelPlayerController::PlayerDied.tell(*this, [this] { isPlayerDead = true; });
    SpindrelPlayerController::PlayerWalking.tell(*this, [this] { run(PlantTree()); });
}

void SpindrelGeneratorManager::on_started() {
    run(GeneratorCheck());
}

Sequence SpindrelGeneratorManager::GeneratorCheck() {
    constexpr double from_food_to_food = 3;
    while (true) {
        while (!SpindrelGameManager::is_playing()) co_await next_frame();
        co_await seconds(from_food_to_food);
        GenerateIfRequired();
    }
}

void SpindrelGeneratorManager::GenerateIfRequired() {
    const SpindrelGameManager& game = *SpindrelGameManager::Instance;
    // The magnet is drawn before the food is picked, so moving this line changes the order in
    // which random numbers are used.
    const bool with_magnet = Random::chance(game.magnetFrequency);
    GenerateFood();
    if (with_magnet) GenerateMagnet();
    if (Random::chance(game.starFrequency)) GenerateStar();
    if (Random::chance(game.coinFrequency)) GenerateCoin();
}

// The height is drawn in the frame of the generator's parent, while x and z are the generator's
// own: things appear where it is now, at varied heights.
Object& SpindrelGeneratorManager::place(const Template& thing, float lowest, float highest) {
    const vec3 here = transform().local_position();
    Object& made = thing();
    made.transform().set_position(
        object().parent()->transform().to_world({here.x, Random::real(lowest, highest), here.z}));
    constexpr float lean = -40;  // nearly upright when it reaches the creature
    made.transform().set_degrees(transform().degrees() + vec3(0, 0, lean));
    return made;
}

void SpindrelGeneratorManager::GenerateFood() {
    if (!isPlayerDead) SpindrelGameManager::foods.emplace_back(place(Random::pick(availableFoods), -5, 0));
}

void SpindrelGeneratorManager::GenerateMagnet() {
    SpindrelGameManager::items.emplace_back(place(magnetItem, -7, 1));
}
void SpindrelGeneratorManager::GenerateStar() {
    SpindrelGameManager::items.emplace_back(place(starItem, -7, 1));
}
void SpindrelGeneratorManager::GenerateCoin() {
    SpindrelGameManager::coins.emplace_back(place(Random::pick(availableCoins), -7, 1));
}

Sequence SpindrelGeneratorManager::PlantTree() {
    co_await seconds(0.2);
    // Each landing starts this sequence, and one that finds another planting leaves, so quick hops
    // don't double the trees. A hop that ends within the 0.8 s wait goes on in the same loop.
    if (planted) co_return;
    planted = true;
    do {
        while (!SpindrelGameManager::is_playing()) co_await next_frame();
        if (SpindrelGameManager::isPlayerWalking) EPlantTree();
        co_await seconds(0.8);
    } while (SpindrelGameManager::isPlayerWalking);
    planted = false;
}

void SpindrelGeneratorManager::EPlantTree() {
    SpindrelGameManager::trees.emplace_back(Random::pick(availableTrees)());
}

void SpindrelTree::on_created() {
    cameras = find_object("Main Camera");
}

void SpindrelTree::on_started() {
    constexpr float below = 3.75f;
    if (const auto& player = SpindrelGameManager::Instance->playerController)
        transform().set_rotation(player->transform().rotation());
    const vec2 middle(cameras->transform().position());
    transform().set_position(vec3(middle - below * glm::normalize(middle), 0));
    // That is inside the planet: its picture grows out of the ground.
    Object& look = object().child(0);
    // With the camera 32 from the planet's middle, the tree sits at 28.25 and its picture 1.75
    // further out, at 30: on the ground, whatever the camera's distance.
    look.transform().set_local_position({0, planet_radius - glm::length(middle) + below, 0});
    look.transform().set_local_scale(0.01f);
    scale_to(look, 1, 0.6f).ease(ease::out_back);
}

}  // namespace vt::orbit
