#pragma once

#include "games/action/basketball/baskets.h"

namespace vt::basketball {

/// Holds the points, and ends a game and begins the next.
class BKBGameManager : public SingletonComponent<BKBGameManager> {
  public:
    enum class GameState { Menu, Playing };
    GameState State = GameState::Menu;
    int Point = 0;
    Ref<BKBBasket> basket;

    void on_started() override;

    /// A ball fell through the basket there; a perfect one has touched nothing.
    void score(bool perfect, vec2 place);
    void GameOver();
    /// Rises with every game over.
    int game() const { return game_; }
    /// The best points in the mode that is played.
    int SavedPoints() const;

  private:
    void reset();

    // Perfect shots in a row are worth 2, 4, 6 and so on. It stays when the scene is loaded again.
    static inline int combo = 1;
    int game_ = 0;
};

}  // namespace vt::basketball
