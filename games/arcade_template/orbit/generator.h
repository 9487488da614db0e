#pragma once

#include <vector>

#include "games/arcade_template/orbit/food.h"

namespace vt::orbit {

/// Goes ahead of the creature, out of view, and leaves food and other things in its way. Plants
/// trees where it walks.
class SpindrelGeneratorManager : public Component {
  public:
    std::vector<Template> availableFoods;
    std::vector<Template> availableTrees;
    std::vector<Template> availableCoins;
    Template magnetItem;
    Template starItem;

    bool isPlayerDead = false;
    bool planted = false;  // trees are being planted

    void on_created() override;
    void on_started() override;

  private:
    Sequence GeneratorCheck();
    void GenerateIfRequired();
    void GenerateFood();
    void GenerateMagnet();
    void GenerateStar();
    void GenerateCoin();
    Object& place(const Template& thing, float lowest, float highest);
    Sequence PlantTree();
    void EPlantTree();
};

/// Stands on the planet where the creature was when it was planted.
class SpindrelTree : public Component {
  public:
    Ref<Object> cameras;

    void on_created() override;
    void on_started() override;
};

}  // namespace vt::orbit
