#pragma once

#include "engine/draw/world_text.h"
#include "engine/model/model.h"
#include "engine/scene/layers.h"
#include "games/snake_merge/snake/rules.h"

namespace vt::snake {

/// Who meets whom on the track.
namespace track_layers {
inline constexpr int solids =
    layers::first_free;                   // ground, walls, obstacles and blocks: what the snake's rays see
inline constexpr int goods = solids + 1;  // what the snake takes
inline constexpr int snake = solids + 2;
inline constexpr int clean_up = solids + 3;  // what goes behind the camera and takes all of it away
void arrange();
}  // namespace track_layers

/// The size of the smallest box around a model in the world.
vec3 seen_size(const Model& model);

/// Goes back to its pool when it meets the clean-up zone: obstacles, walls, and what is based on it.
class Cleared : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

/// What a tile is to carry.
struct TileFilling {
    int bodyPartAdderNumber = 0;
    int blockNumber = 0;
    int coinNumber = 0;
    int obstacleNumber = 0;
    bool isCreateShield = false;
    bool isCreateMagnet = false;
};

/// A tile of the track. Fills itself with one thing a frame, and asks for the next tile when it is left
/// behind.
class K_V_GroundController : public Component {
  public:
    void CreateObjects(const TileFilling& filling) { run(CRCreateObjects(filling)); }
    void on_trigger_enter(const Contact& contact) override;

  private:
    Sequence CRCreateObjects(TileFilling filling);
};

/// A numbered block: each hit counts it down and scores, the last one breaks it.
class K_V_BlockController : public Cleared {
  public:
    K_V_BlockType blockType = K_V_BlockType::EASY;
    Ref<WorldText> textMesh;

    void InitValues(int blockNumber);
    void CountDownBrokenNumber();

  private:
    int currentBrokenNumber = 0;
};

/// Makes the snake longer by the number that it shows.
class K_V_BodyPartAdder : public Cleared {
  public:
    Ref<WorldText> textMesh;

    void InitValues(int number);
    void on_trigger_enter(const Contact& contact) override;

  private:
    int bodyPartNumber = 0;
    bool isHitPlayer = false;
};

enum class K_V_ItemType { COIN, SHIELD, MAGNET };

/// A thing that spins until the snake takes it.
class K_V_ItemController : public Cleared {
  public:
    K_V_ItemType itemType = K_V_ItemType::COIN;
    float minRotatingSpeed = 150, maxRotatingSpeed = 350;  // degrees a second
    Ref<Model> meshRender;

    void InitValues();
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void take();
    Sequence CRWaitForMagnetMode();

    float rotatingSpeed = 0;
    bool isHitPlayer = false;
};

}  // namespace vt::snake
