#pragma once

#include <functional>
#include <vector>

#include "engine/assets/picture_set.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/memory_cards/rules.h"
#include "hub/chrome/fgui_manager.h"

namespace vt::memory_cards {

class CardGame_GameManager;

/// One card: a picture on its face, a calm back.
class CardGame_Card : public Component {
  public:
    Ref<CardGame_GameManager> manager;
    int Id = -1;  // its picture's place in the set

    void on_started() override;
    void SetSpriteOrIndex(int index, std::shared_ptr<const Picture> picture);
    void ShowCard();
    /// Turns the face down; it can be pressed from then on.
    void CloseCard();
    void OnClickCardBtu();
    /// Its pair was found.
    void settle();

  private:
    void turn(bool face_up, std::function<void()> then);
    void show(float turned);

    bool takes_clicks_ = false;
    float turned_ = 0;  // 0 shows the back, 1 the face
};

/// Runs the game.
class CardGame_GameManager : public Component {
  public:
    std::function<CardGame_Card&(Object& table, float side)> make_card;
    Ref<Object> GameLevel;  // the table on which the cards lie

    void on_started() override;
    void on_frame() override;

    /// Begins a run with the player's choices.
    void Init();
    /// A card's face has come up.
    void CardRevealed(CardGame_Card& card);

  private:
    enum class Phase { none, preview, play };

    void RandomCards(int level);
    void StartGaming();
    void GameOver();
    void show_score(bool is_score);

    Ref<FGUIManager> CardGame;
    PictureSet pictures_;
    std::vector<Ref<CardGame_Card>> cards;  // still in play
    Ref<CardGame_Card> firstPick;
    Round round_;
    Phase phase_ = Phase::none;
    float play_seconds_ = 0;
    float left_ = 0;  // of the phase
};

}  // namespace vt::memory_cards
