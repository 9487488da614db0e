/*
 * Lays food, coins, magnets and stars in the creature's way and plants trees behind the scenes of
 * its walk. The welcome and the bows are placed by angle around the planet; GeneratorCheck instead
 * drops a batch at this object's own spot every few seconds of play, at heights kept apart by
 * free_height. What is made goes into the static lists of SpindrelGameManager. Planting is a
 * second sequence, begun by the PlayerWalking signal, and each tree finds its own place when it
 * starts.
 */
#include "games/arcade/spindrel/spindrel_generator.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "games/arcade/spindrel/spindrel_game_manager.h"
#include "games/arcade/spindrel/spindrel_planet.h"
#include "games/arcade/spindrel/spindrel_player.h"

namespace vt::spindrel {
namespace {

/// One of them, upright above that place of the planet.
Object& lay(const std::vector<Template>& kinds, float angle, float radius) {
    Object& made = Random::pick(kinds)();
    made.transform().set_position(place_at(angle, radius));
    made.transform().set_degrees({0, 0, -angle});
    return made;
}

}  // namespace

void SpindrelGeneratorManager::on_created() {
    SpindrelPlayerController::PlayerDied.tell(*this, [this] { isPlayerDead = true; });
    SpindrelPlayerController::PlayerWalking.tell(*this, [this] { run(PlantTree()); });
}

void SpindrelGeneratorManager::on_started() {
    lay_welcome();
    run(GeneratorCheck());
}

void SpindrelGeneratorManager::lay_welcome() {
    // The food lies at 17 degrees of the planet itself, while the bow is counted from where the
    // parent is: its coins come 27, 31.5, 36, 40.5 and 45 degrees ahead.
    constexpr float first_food = 17, bow = 27, in_reach_of_walkers = planet_radius + 1.7f;
    SpindrelGameManager::foods.emplace_back(lay(availableFoods, first_food, in_reach_of_walkers));
    lay_bow(bow);
}

void SpindrelGeneratorManager::lay_bow(float ahead) {
    constexpr int count = 5;
    constexpr float apart = 4.5f, lowest = planet_radius + 1.6f, rise = 2.6f;
    const float here = polar_of(object().parent()->transform().position()).angle;
    for (int i = 0; i < count; ++i) {
        // For the five coins side is -1, -0.5, 0, 0.5 and 1, so they lie 0, 1.95, 2.6, 1.95 and 0
        // above the lowest: a parabola like a hop. The count must stay above 1, or this divides by
        // zero.
        const float side = 2 * static_cast<float>(i) / (count - 1) - 1;  // -1 to 1
        const float angle = here + ahead + apart * static_cast<float>(i);
        SpindrelGameManager::coins.emplace_back(
            lay(availableCoins, angle, lowest + rise * (1 - side * side)));
    }
}

Sequence SpindrelGeneratorManager::GeneratorCheck() {
    constexpr double from_food_to_food = 3;
    while (true) {
        while (!SpindrelGameManager::is_playing()) co_await next_frame();
        // Waiting comes before laying, so the welcome has the first three seconds of play to
        // itself.
        co_await seconds(from_food_to_food);
        GenerateIfRequired();
    }
}

void SpindrelGeneratorManager::GenerateIfRequired() {
    const SpindrelGameManager& game = *SpindrelGameManager::Instance;
    const bool with_magnet = Random::chance(game.magnetFrequency);
    // Only things of one batch can hide each other, so the heights of the last one are forgotten.
    // Food goes first and finds the list empty, so its height is never drawn again.
    taken_.clear();
    GenerateFood();
    if (with_magnet) GenerateMagnet();
    if (Random::chance(game.starFrequency())) GenerateStar();
    if (Random::chance(game.coinFrequency)) GenerateCoin();
}

float SpindrelGeneratorManager::free_height(float lowest, float highest) {
    // What lies on a food hides it.
    constexpr float room = 2.1f;
    // The limit keeps a crowded range from looping forever; after twelve new draws the last height
    // is taken even if it is too close. With food at -2, for example, a height between -4.1 and
    // 0.1 is drawn again, but 0.5 stays.
    constexpr int tries = 12;
    float height = Random::real(lowest, highest);
    // Holds height by reference, so each round tests the newest draw.
    const auto covers = [&](float other) { return std::abs(other - height) < room; };
    for (int i = 0; i < tries && std::any_of(taken_.begin(), taken_.end(), covers); ++i)
        height = Random::real(lowest, highest);
    return taken_.emplace_back(height);
}

Object& SpindrelGeneratorManager::place(const Template& thing, float lowest, float highest) {
    const vec3 here = transform().local_position();
    Object& made = thing();
    // The height replaces only the local y: x and z are the generator's own, and the parent's
    // transform carries the point into the world.
    made.transform().set_position(
        object().parent()->transform().to_world({here.x, free_height(lowest, highest), here.z}));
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
    // Asked after the delay, so of several signals within 0.2 s the first sequence to wake plants
    // and the others end here.
    if (planted) co_return;
    planted = true;
    do {
        while (!SpindrelGameManager::is_playing()) co_await next_frame();
        // Asked again because the creature may have taken off while the game was not being played.
        if (SpindrelGameManager::isPlayerWalking) EPlantTree();
        co_await seconds(0.8);
    } while (SpindrelGameManager::isPlayerWalking);
    // Without this, the next walk would find the flag set and plant nothing.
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
    // From the camera 3.75 towards the planet's centre, which is the origin. The camera must not
    // be right above that centre, since a zero vector has no direction.
    transform().set_position(vec3(middle - below * glm::normalize(middle), 0));
    // That is inside the planet: its picture grows out of the ground.
    Object& look = object().child(0);
    // Makes up the rest of the way to the surface: with the camera 12 from the centre the tree is
    // at 8.25, and its picture is raised by planet_radius - 8.25.
    look.transform().set_local_position({0, planet_radius - glm::length(middle) + below, 0});
    look.transform().set_local_scale(0.01f);
    scale_to(look, 1, 0.6f).ease(ease::out_back);
}

}  // namespace vt::spindrel
