#pragma once

#include <string>

#include "games/level_packs/ball_path/ball.h"
#include "games/level_packs/ball_path/board.h"
#include "games/level_packs/ball_path/level_completed_dialog.h"

namespace vt::ball_path {

struct BS_Identifiers {
    static constexpr const char* hints = "Hints";
    static constexpr int first_hints = 10;
    static constexpr const char* sound = "SoundSettings";
};

/// Runs the game through its four scenes: what the player has chosen and reached, and the board of a level.
/// It lives until another game's scene comes.
class BS_GameManager : public Component {
  public:
    static constexpr const char* STANDART_MODE = "LP";
    static constexpr const char* ROTATION_MODE = "RP";
    static constexpr int StandartMode_maxLevels = 40, StandartMode_maxPacks = 4;
    static constexpr int RotationMode_maxLevels = 20, RotationMode_maxPacks = 2;

    inline static Ref<BS_GameManager> instance;
    inline static std::string levelMode = STANDART_MODE;
    inline static int currentMode_maxLevels = StandartMode_maxLevels;
    inline static int currentMode_maxPacks = StandartMode_maxPacks;
    inline static int currentPack = 1;
    inline static int currentLevel = 1;
    inline static int hintCount = 0;
    inline static bool soundEnabled = true;

    int stars = 0;  // picked up in this attempt
    bool goalAchieved = false;

    // Where buttons lead.
    void LoadStandartModePacks();
    void LoadRotationModePacks();
    void LoadSelectLevelPackScene();
    void LoadSelectLevelScene();
    void LoadHomeScene();
    void RestartLevel();
    void PlayNextLevel();

    // A level, from its set-up to its end.
    void LoadLevel();
    void UpdateLevel();
    void FinishLevel();
    void ShowLevelCompletedDialog(int stars);
    void SetHintCountText();
    /// Whether the track is whole: from then on nothing can be done but watch.
    bool finished() const { return goalAchieved || (ballScript && ballScript->move); }

    // Stored under these keys.
    static std::string pack_key(int pack);
    static std::string level_key(int level);  // of the current pack

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    enum BoardState { NO_MOVE, MOV_RIGHT, MOV_LEFT, MOV_UP, MOV_DOWN, ROTATE };

    void AdjustBoardSize();
    void take_press();
    void take_release();
    void drop_tile();
    BS_Tile* GetTileClicked() const;
    void CheckClickPosition();
    void MoveTile(BS_Tile& tile);
    void FinishMove();
    void CheckPathCompleted();

    BoardState boardState = NO_MOVE;
    bool startSwipe = false;  // the pointer has been over a free cell since its press
    Ref<BS_Tile> targetTile;
    Cell moveTo_;
    Board board_;  // as it stands after the last move
    Ref<BS_Board> tiles_;
    Ref<BS_Ball> ballScript;
    Ref<BS_LevelCompletedDialog> levelCompletedDialog;
};

}  // namespace vt::ball_path
