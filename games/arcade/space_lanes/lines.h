#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/draw/sprite.h"
#include "games/common/singleton_component.h"

namespace vt::space_lanes {

/// Hides a coin or a fruit that the rocket takes.
inline constexpr const char* taken_clip = "Coin-Destroy-Down";

/// Sends line after line of rocks, coins and fruit.
class SpaceAdventureObstacleLineSpawner : public SingletonComponent<SpaceAdventureObstacleLineSpawner> {
  public:
    /// Makes a thing below its line.
    using Template = std::function<Object&(Object& line)>;

    static inline int dif = 0;  // the difficulty of the next scene: lives as long as the process

    float randomizeObstaclesOffest = 0;   // so much higher than their line things lie at most
    float randomizeObstaclesXOffest = 0;  // the outermost lane
    float coinSpawnRate = 0;              // chances, 0 to 1
    float FruitSpawnRate = 0;
    std::vector<Template> obstacles;
    Template coin, Fruit;

    int minObstacles = 0;
    int maxObstacles = 0;
    float spawnPlace = 0;

    void SpawnLine();
    static void IncreaseScore();

    void on_created() override;
    void on_started() override { SpawnLine(); }

  private:
    int lineIndex = 0;
};

/// Falls from the top to the bottom with all that it brings.
class SpaceAdventureObstaclesLine : public Component {
  public:
    static inline float speed = 0;  // of all lines; 0 stops them
    /// The same in units a second.
    static float fall();

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void SpawnLineOfObstacles();
    void SpawnObstacle(int lane);
    void SpawnCoin(int lane);
    void SpawnFruit(int lane);

    float duration = 0;  // how far it has come: 0 to 1
    vec3 startPos{0}, endPos{0};
    bool newLineSpawned = false;
};

/// Turns slowly, with one picture of a list.
class Tumbling : public Component {
  public:
    std::vector<std::shared_ptr<const Picture>> list;
    Ref<Sprite> spriteRenderer;

    void on_started() override;
    void on_frame() override;

  protected:
    float speed = 0;  // degrees in 1/30 s
};

/// A rock: ends the run.
class SpaceAdventureObstacle : public Tumbling {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

class SpaceAdventureFruit : public Tumbling {
  public:
    void on_trigger_enter(const Contact& contact) override;

  private:
    bool crashed = false;
};

class SpaceAdventureCoin : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;

  private:
    bool taken = false;
};

}  // namespace vt::space_lanes
