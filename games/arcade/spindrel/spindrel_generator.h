#pragma once

#include <vector>

#include "games/arcade/spindrel/spindrel_food.h"

namespace vt::spindrel {

/// Goes ahead of the creature, out of view, and leaves food and other things in its way, a bow of coins for
/// whoever misses none. Plants trees where it walks.
class SpindrelGeneratorManager : public Component {
  public:
    std::vector<Template> availableFoods;
    std::vector<Template> availableTrees;
    std::vector<Template> availableCoins;
    Template magnetItem;
    Template starItem;

    bool isPlayerDead = false;
    bool planted = false;  // trees are being planted

    /// A bow of coins between the next two foods.
    void lay_feast() { lay_bow(36); }

    void on_created() override;
    void on_started() override;

  private:
    /// A run begins with something to eat that nobody misses, and a bow that shows how to hop.
    void lay_welcome();
    /// So many degrees ahead of the creature: one hop takes all of its coins.
    void lay_bow(float ahead);
    Sequence GeneratorCheck();
    void GenerateIfRequired();
    void GenerateFood();
    void GenerateMagnet();
    void GenerateStar();
    void GenerateCoin();
    Object& place(const Template& thing, float lowest, float highest);
    float free_height(float lowest, float highest);
    Sequence PlantTree();
    void EPlantTree();

    std::vector<float> taken_;  // heights of what comes at the same time
};

/// Stands on the planet where the creature was when it was planted.
class SpindrelTree : public Component {
  public:
    Ref<Object> cameras;

    void on_created() override;
    void on_started() override;
};

}  // namespace vt::spindrel
