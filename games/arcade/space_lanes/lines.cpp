/*
 * Sends lines of rocks, coins and fruit down the lanes and settles what happens when the rocket
 * touches them. The spawner takes its ranges from the chosen difficulty. Each line draws its own
 * content, falls from top to bottom and, once far enough down, asks the spawner for the next, so
 * the lines keep each other coming after a first call of SpawnLine. Touches change the score or
 * the wallet, or end the run through the level loader.
 */
#include "games/arcade/space_lanes/lines.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/animator.h"
#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/space_lanes/counters.h"
#include "games/arcade/space_lanes/level_loader.h"
#include "games/arcade/space_lanes/rocket.h"
#include "games/arcade/space_lanes/rules.h"
#include "games/common/capped_sum.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::space_lanes {
namespace {

constexpr float top = 7, bottom = -7;
constexpr int fruit_points = 10;

bool is_rocket(const Contact& contact) {
    // The rocket is touched through two objects, so one thing can report it twice; the flags in
    // the handlers below let only the first touch count.
    const std::string& name = contact.other.name();
    return name == "Front" || name == "Back";
}

void place(Object& thing, int lane) {
    const float above = SpaceAdventureObstacleLineSpawner::Instance()->randomizeObstaclesOffest;
    // The lane is the x position. The random height keeps the things of a line from standing
    // level: an offset of 2 puts them between 7 and 9.
    thing.transform().set_position({lane, top + Random::real(0, above), 0});
}

void sparkle(vec3 at, std::vector<Color> colors) {
    throw_particles(at, 14,
                    {.life = {0.25f, 0.5f},
                     .speed = {2, 5},
                     .size = {0.12f, 0.26f},
                     .colors = std::move(colors),
                     .gravity = vec3(0),
                     .drag = 3});
}

}  // namespace

void SpaceAdventureObstacleLineSpawner::on_created() {
    // Read once, so a later change of dif leaves this spawner as it is.
    const Difficulty& chosen = difficulties[dif];
    minObstacles = chosen.minObstacles;
    maxObstacles = chosen.maxObstacles;
    spawnPlace = chosen.spawnPlace;
}

void SpaceAdventureObstacleLineSpawner::SpawnLine() {
    Object::make("Line-" + std::to_string(lineIndex), object()).add<SpaceAdventureObstaclesLine>();
    // Line-0 and Line-1 give no point; from Line-2 on, each new line adds one.
    if (lineIndex > 1) IncreaseScore();
    ++lineIndex;
}

void SpaceAdventureObstacleLineSpawner::IncreaseScore() {
    SpaceAdventureScore::SetAmount(SpaceAdventureScore::GetAmount() + 1);
}

float SpaceAdventureObstaclesLine::fall() {
    // Units a second. The way of 14 takes 10 - speed seconds, so speed 3 needs 7 seconds and falls
    // 2 a second. Speed must stay below 10, and 0 means standing still.
    return speed == 0 ? 0 : (top - bottom) / (10 - speed);
}

void SpaceAdventureObstaclesLine::on_created() {
    const vec3 made = transform().position();
    transform().set_position({made.x, top, made.z});
}

void SpaceAdventureObstaclesLine::on_started() {
    SpawnLineOfObstacles();
    startPos = endPos = transform().position();
    endPos.y = bottom;
}

void SpaceAdventureObstaclesLine::on_frame() {
    // duration is clamped to 1, where mix gives endPos itself, so a plain comparison finds the
    // end, one frame after the line gets there.
    if (transform().position() == endPos) return destroy(object());
    // A halted line neither moves nor calls for another.
    if (speed == 0) return;
    duration += Time::step() / (10 - speed);
    transform().set_position(glm::mix(startPos, endPos, std::clamp(duration, 0.0f, 1.0f)));
    auto& spawner = *SpaceAdventureObstacleLineSpawner::Instance();
    // duration is the share of the way already fallen: a spawnPlace of 0.25 brings the next line
    // when this one has come down from 7 to 3.5. The flag keeps it to one.
    if (newLineSpawned || duration <= spawner.spawnPlace) return;
    spawner.SpawnLine();
    newLineSpawned = true;
}

void SpaceAdventureObstaclesLine::SpawnLineOfObstacles() {
    const auto& spawner = *SpaceAdventureObstacleLineSpawner::Instance();
    const LineContent content =
        draw_line(spawner.minObstacles, spawner.maxObstacles, spawner.coinSpawnRate, spawner.FruitSpawnRate);
    for (const int lane : content.obstacles) SpawnObstacle(lane);
    if (content.coin) SpawnCoin(*content.coin);
    if (content.fruit) SpawnFruit(*content.fruit);
}

void SpaceAdventureObstaclesLine::SpawnObstacle(int lane) {
    // The list holds makers, not rocks: the chosen one is called with the line as parent, so the
    // rock falls along with it.
    place(Random::pick(SpaceAdventureObstacleLineSpawner::Instance()->obstacles)(object()), lane);
}
void SpaceAdventureObstaclesLine::SpawnCoin(int lane) {
    place(SpaceAdventureObstacleLineSpawner::Instance()->coin(object()), lane);
}
void SpaceAdventureObstaclesLine::SpawnFruit(int lane) {
    place(SpaceAdventureObstacleLineSpawner::Instance()->Fruit(object()), lane);
}

void Tumbling::on_started() {
    speed = Random::real(-1, 1);
    spriteRenderer->picture = Random::pick(list);
}

void Tumbling::on_frame() {
    // At most 30 degrees a second either way, whatever the frame rate; a speed of 0.5 gives 15.
    spriteRenderer->transform().turn({0, 0, speed * 30 * Time::step()});
}

void SpaceAdventureObstacle::on_trigger_enter(const Contact& contact) {
    SpaceAdventureRocketController& rocket = *SpaceAdventureRocketController::Instance();
    // Between two lanes it can touch two rocks at once: the first one ends the run.
    if (!is_rocket(contact) || rocket.crashed()) return;
    hub::play("LanesCrash");
    speed = 0;
    rocket.Crashed();
    SpaceAdventureLevelLoader::Instance()->GameUI();
    log_info("游戏结束");
}

void SpaceAdventureCoin::on_trigger_enter(const Contact& contact) {
    if (!is_rocket(contact) || taken) return;
    SpaceAdventureWallet::SetAmount(capped_sum(SpaceAdventureWallet::GetAmount(), 1));
    need<Animator>().play(taken_clip);
    hub::play("CoinCollect");
    sparkle(transform().position(), {Color::hex(0xfff3b0), Color::hex(0xffd23f)});
    taken = true;
}

void SpaceAdventureFruit::on_trigger_enter(const Contact& contact) {
    if (!is_rocket(contact) || crashed) return;
    // Goes through SetAmount, so the ten points can also raise the best score: 32 becomes 42,
    // which replaces a best of 40.
    SpaceAdventureScore::SetAmount(SpaceAdventureScore::GetAmount() + fruit_points);
    hub::play("LanesFruit");
    need<Animator>().play(taken_clip);
    sparkle(transform().position(), {Color::white, Color::hex(0xbdf0ff), Color::hex(0xffd1e4)});
    // Below the rocks, which come next.
    raise_word(transform().position(), "+" + std::to_string(fruit_points),
               {.size = 0.5f, .seconds = 0.7f, .order_in_layer = 1});
    crashed = true;
}

}  // namespace vt::space_lanes
