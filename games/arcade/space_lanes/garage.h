#pragma once

#include <string>

#include "engine/motion/animator.h"
#include "engine/ui/label.h"

namespace vt::space_lanes {

/// A rocket to buy. Its object's name is the rocket's number.
class SpaceAdventurePart : public Component {
  public:
    int price = 0;
    std::string name;
};

/// Shows the rockets one by one, sells them, and lets one that was bought fly.
class SpaceAdventureGarage : public Component {
  public:
    Ref<Object> buyButton, addButton;  // one of them shows
    Ref<Label> partName, partPrice;
    Ref<Object> rocket;  // its children are the looks of the chosen one, and "Base"
    Ref<Object> part;    // its children are the rockets to buy
    Ref<Animator> notEnough;

    void Previous();
    void Next();
    void Buy();
    /// Lets the shown one fly.
    void Add();

    void on_started() override;

  private:
    void LoadPart();
    void LoadButton();
    void DisplayButton(bool buy, bool add);
    static void ResetButtonRect(Object& button);
    /// The rocket to buy that shows.
    SpaceAdventurePart& shown() const { return part->child(partIndex).need<SpaceAdventurePart>(); }
    std::string bought_key() const;

    int partIndex = 0;
};

}  // namespace vt::space_lanes
