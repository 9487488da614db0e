#pragma once

#include <vector>

#include "engine/model/environment.h"
#include "games/arcade_template/hover_craft/item_controller.h"
#include "games/arcade_template/hover_craft/obstacle_controller.h"
#include "games/arcade_template/hover_craft/variant.h"
#include "games/common/pool.h"

namespace vt::hover_craft {

class MagluntPlayerController;

/// What stands beside the path for a while: templates, and the pieces that are made of them.
struct MagluntEnvironment {
    std::vector<Pool::Make> left, right;
    Pool listLeftBG = {}, listRightBG = {};
};

/// Lays the path ahead of the craft, pack by pack, with traps and items on it and scenery beside it. All of
/// it comes out of pools.
class MagluntGameManager : public arcade_template::OwnGameManager<MagluntGameManager, variant> {
  public:
    int firstPathNumber = 5;  // packs without traps and items
    int initialPath = 10;     // those that are laid after them before the start
    int maxCoinPathNumber = 10;
    int minCoinPathNumber = 5;
    int changeEnvironmentScore = 30;
    float minCheckingDistance = 30, maxCheckingDistance = 40;  // at which obstacles begin to move
    float minObstacleHandlingTime = 0.8f, maxObstacleHandlingTime = 1.1f;
    float laserModeTime = 8;
    float magnetModeTime = 10;
    float magnetModeRadius = 10;
    float laserLength = 40;
    float minSkyColorLerpTime = 20, maxSkyColorLerpTime = 30;
    std::vector<Color> skyColors;
    float coinFrequency = 0.1f;
    float coinPathFrequency = 0.1f;
    float laserFrequency = 0.1f;
    float magnetFrequency = 0.1f;
    float distanceCamtoPlayer = 5.5f;

    Ref<MagluntPlayerController> playerController;
    Ref<Object> firstPathPack;
    Ref<Environment> skyBox;
    Pool::Make pathPackPrefab;
    Pool::Make blackHolePrefab;
    std::function<Object&(MagluntObstacleType)> obstaclePrefab;
    std::function<Object&(MagluntItemType)> itemPrefab;
    std::vector<MagluntEnvironment> environments;

    /// Lays the next pack; `createPathOnly`: without trap and item.
    void CreatePath(bool createPathOnly);

    void ItemExplore(vec3 position);
    void ObstacleExplore(vec3 position);
    void PlayerExplodes(vec3 position, float delay);

    void PrepareGame() override;
    void on_created() override;

  private:
    void create_pools();
    void fill(Object& pack);
    void CreateEnvironment(const Object& pack);
    void place_scenery(vec3 place);
    void add_item(const Object& pack);
    void CreateItem(const Object& tile, MagluntItemType type, float chance);
    void CreateCoinPath();
    void lay_coin_path(Object& pack);

    void CreateTrap(Object& pack);
    void HideGround(Object& pack);
    void CreateBarrier(const Object& pack);
    void CreatePyramid(const Object& pack);
    void CreateSpindle(const Object& pack);
    void CreateHinge(const Object& pack);
    void CreateBombs(const Object& pack);
    void CreateRollingBall(const Object& pack);
    Object& place(MagluntObstacleType type, vec3 position);
    /// The same place, as high as the craft flies.
    vec3 at_craft_height(vec3 position) const;

    void show_sky(Color color);
    Sequence change_sky();
    Sequence Exploding(Pool& listParticle, vec3 position, bool isPlayerDie, float delay);

    void show_depths(const Object& pack, Object& black_hole);

    Pool listPathPack, listBlackHole, listHitObstacle, listHitItem;
    std::vector<Pool> obstacles_;  // by their types
    std::vector<Pool> items_;      // by their types
    Ref<Object> currentPath;       // the far end
    int currentSkyColorIndex = 0;
    int environmentIndex = 0;
    int open_packs_ = 0;     // under which the depths are to be seen, from the next one on
    int coinPathNumber = 0;  // packs that are left of a path of coins
    int pathChildIndex = 0;  // its lane
};

}  // namespace vt::hover_craft
