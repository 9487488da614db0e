#pragma once

#include "engine/scene/object.h"
#include "engine/sound/sound_source.h"
#include "games/common/shop.h"

namespace vt::snake {

/// What coins buy: the snake's skins, in the order of `skin_of`, and the landscapes.
extern const Shop skins, landscapes;

/// The points of this run and the best ones.
class K_V_ScoreManager {
  public:
    int CurrentScore = 0;
    int BestScore() const;
    void AddCurrentScore(int amount);
};

/// The player's coins, and those that lie in this run's bag. What is paid is stored at once; the numbers on
/// the screen count after it.
class K_V_CoinManager {
  public:
    int CollectedCoins = 0;
    int uncounted = 0;  // paid, and still to be counted up

    int TotalCoins() const { return skins.coins(); }
    int shown_total() const { return TotalCoins() - uncounted; }
};

/// The game's sounds and its two switches, which are kept.
class K_V_SoundManager {
  public:
    static constexpr const char *button = "ButtonClick", *collectBody = "SnakeGrow",
                                *collectCoin = "CoinCollect", *enableShield = "PowerUp",
                                *enableMagnetMode = "Magnet", *destroyBlock = "SnakeBreak",
                                *destroyBody = "SnakeLoss", *playerDead = "SnakeEnd",
                                *rewarded = "CoinShower", *tick = "Tick", *unlock = "Unlock";

    /// A place for the music, and the switches as they were left.
    void begin(Object& holder);

    bool IsSoundOff() const;
    bool IsMusicOff() const;
    void ToggleSound();
    void ToggleMusic();

    void PlayOneSound(const char* clip) const;
    /// Begins a piece of the hub's, from silence up to its volume. Nothing while music is off.
    void PlayMusic(const char* piece, float volumeUpTime);
    void StopMusic() { musicSource->stop(); }
    void PauseMusic() { musicSource->pause(); }
    void ResumeMusic() { musicSource->resume(); }

  private:
    void apply() const;
    Ref<SoundSource> musicSource;
};

/// Coins never jump: what is paid counts up, or down, on the screen.
class K_V_RewardCoinManager {
  public:
    void RewardTotalCoins(int amount, float delay);
    void RemoveCollectedCoins(float delay);
};

/// Where all parts of a scene find these; one a scene.
class K_V_ServicesManager : public Component {
  public:
    static constexpr int run_order = -3;  // the others ask it when they start
    static inline Ref<K_V_ServicesManager> Instance;

    K_V_ScoreManager ScoreManager;
    K_V_CoinManager CoinManager;
    K_V_SoundManager SoundManager;
    K_V_RewardCoinManager RewardCoinManager;

    void on_created() override;
};
inline K_V_ServicesManager& services() {
    return *K_V_ServicesManager::Instance;
}
void add_services();

}  // namespace vt::snake
