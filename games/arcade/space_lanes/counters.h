#pragma once

#include "engine/ui/label.h"

namespace vt::space_lanes {

// What the player has, each shown by the text on whose object it sits. What is stored is read from the store
// each time, so that it counts before a text shows it and without one.

/// The coins.
class SpaceAdventureWallet : public Component {
  public:
    static int GetAmount();
    static void SetAmount(int amountToSet);
    static void DisplayAmount();

    void on_created() override;

  private:
    static inline Ref<Label> walletText;
};

/// The points of this run, which begins with the text.
class SpaceAdventureScore : public Component {
  public:
    static int GetAmount() { return amount; }
    static void SetAmount(int amountToSet);
    static void DisplayAmount();

    void on_created() override;

  private:
    static inline int amount = 0;
    static inline Ref<Label> scoreText;
};

/// The most points of all runs.
class SpaceAdventureHighscore : public Component {
  public:
    bool displayWithText = false;  // "最佳: 12" in place of "12"

    static int GetAmount();
    static void SetAmount(int amountToSet);
    static void DisplayAmount();

    void on_created() override;

  private:
    static inline bool displayWithTextStatic = false;
    static inline Ref<Label> highscoreText;
};

}  // namespace vt::space_lanes
