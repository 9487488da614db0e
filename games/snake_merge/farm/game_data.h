// What the farm keeps between visits: the score of a game in progress, the coins, the items and some
// counters.
#pragma once

#include <array>
#include <cstdint>
#include <string>

namespace vt::farm {

inline constexpr int opponents = 3;

/// One for the whole process. Its fields lead, and what changes is stored at once.
class GV_GameData {
  public:
    static GV_GameData& getInstance();

    std::int64_t cScore = 0;
    std::int64_t cCoin = 0;
    std::int64_t bestScore = 0;
    std::int64_t gameStep = 0;
    std::int64_t itemUsed = 0;
    std::array<std::int64_t, 11> nj{};  // plants made in this game, at the index of their level
    std::int64_t nj200 = 0;             // the same for small tombs, big tombs and chests
    std::int64_t nj201 = 0;
    std::int64_t nj202 = 0;
    int nAllFit = 0;  // 1 when the item is owned
    int nBomb = 0;
    int nShove = 0;
    std::string cBuyItem;  // the item that the panel offers
    int bestJew = 4;       // the highest plant ever made
    bool isFail = false;   // the game has ended
    int isLock = 0;        // 1 while the item panel is open
    static inline int mapType = 2;

    /// Begins a visit: nothing has ended, and the opponent and the counters are as stored.
    void resetData();
    /// The score, the coins and the items, as the board finds them.
    void initData();
    void saveOthers() const;

    void addJewNo(int type);
    void addKill(int type, int num) const;
    void addStep();
    void addItemUse();
    /// Whether a plant of that level was made, in this game or ever.
    bool reached(int level) const;
    /// Pays coins for the game that has ended, and gives its total score.
    std::int64_t settle();
    /// Ends the stored game.
    void clearGame() const;

  private:
    /// The counter of that piece; null where it has none.
    std::int64_t* made(int type);
};

/// Loads what the process needs once, and plays the sounds.
class GV_GameManager {
  public:
    static GV_GameManager& getInstance();
    void init();
    void playSfx(const std::string& str) const;

  private:
    static inline bool inited = false;
};

}  // namespace vt::farm
