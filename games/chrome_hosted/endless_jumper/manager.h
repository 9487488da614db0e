#pragma once

#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "games/chrome_hosted/endless_jumper/course.h"
#include "games/common/pool.h"
#include "hub/chrome/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::endless_jumper {

/// One difficulty.
struct HopscaleConfig {
    int Score = 0;  // at the start
    int Coin = 0;
    int IncreaseDifficult = 0;  // seconds at least between two rises of the enemies' probability
};

enum class Hopscale_ObjectType { Tile, Item, Coin, Enemy, Bullet };
enum class Hopscale_GameState { PAUSED, RUNNING, GAMEOVER };

/// The kind of a platform, a power-up or an enemy, which bears its number as its name.
int kind_of(const Object& placed);

/// Runs the game: builds the course upwards, and counts.
class Hopscale_GameManager : public MonoSingleton<Hopscale_GameManager> {
  public:
    std::vector<Pool> pools;  // by object type
    Ref<Object> floor;        // at the lower edge of the view
    Ref<Object> Player;
    Ref<Sprite> rim;  // scenery beside the course
    Ref<Object> bulletSpawnPos;
    Hopscale_GameSetting Advance;

    void on_started() override;

    /// Begins a run with the player's choices.
    void Init();
    /// Fires a shot from the jumper.
    void shoot();
    /// Takes back what has left the view or is used up. A platform comes again at the top.
    void AddInActiveObjectToPool(Object& object, Hopscale_ObjectType type);
    /// Whether something has fallen out of the view.
    bool below_view(const Object& object) const;
    void EndGame();

    void add_score(int points);
    void add_coin();
    Hopscale_GameState gameState() const { return gameState_; }
    int skin() const { return FGUI->selectIndexs[1]; }

  private:
    static constexpr int initialSize = 30;

    Pool& pool(Hopscale_ObjectType type) { return pools[static_cast<std::size_t>(type)]; }
    Object& place(Hopscale_ObjectType type, const std::string& name, vec3 where);
    vec3 next_place() const;
    void GenerateTile(bool first);
    void GenerateItem();
    void GenerateCoin();
    void GenerateEnemy();
    void IncreaseDifficult();

    Ref<FGUIManager> FGUI;
    HopscaleConfig config_;
    Hopscale_GameState gameState_ = Hopscale_GameState::PAUSED;
    float currentY = 0;
    double lastTime = 0;
    int coin = 0;
    int score = 0;
};

}  // namespace vt::endless_jumper
