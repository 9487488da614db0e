#pragma once

#include <vector>

#include "games/arcade_template/racing/variant.h"
#include "games/common/pool.h"

namespace vt::racing {

class BKL_PlayerController;

/// Keeps the road going: the tile that lies behind the camera moves to the far end, and gets new trees, a
/// coin and a car. The score counts half seconds.
class BKL_GameManager : public arcade_template::OwnGameManager<BKL_GameManager, variant> {
  public:
    int initialPathNumber = 11;  // tiles after the first one
    float maxCarSpeed = 18, minCarSpeed = 8;
    // How likely each is: at each roadside point, on each tile, and for each car to come the other way.
    float treeAndRockFrequency = 0.5f;
    float carFrequency = 0.5f, reverseCarFrequency = 0.2f;
    float goldFrequency = 0.5f;

    // The player's car.
    float initialSpeed = 40;
    float increaseSpeedFactor = 150;
    float turnTime = 0.3f;                                             // seconds to the next lane
    float horizontalThresholdSwipe = 30, verticalThresholdSwipe = 50;  // shares of the screen
    float rotateAngle = 15;
    bool cameraAlwaysfollowPlayer = true;
    Ref<BKL_PlayerController> playerController;

    Ref<Object> firstPath;
    std::function<Object&()> pathPrefab;
    std::function<Object&()> leftLampPrefab, rightLampPrefab;
    std::function<Object&()> goldPrefab;
    std::vector<std::function<Object&()>> treeAndRockArray, carArray;

    void on_created() override;
    void on_started() override;
    void on_frame() override { CheckAndDisableMovePath(); }

  protected:
    void start_run() override;

  private:
    void CRStartGame();
    void CreateLamp(Object& thePath);
    void CreateTreeAndRock(Object& thePath);
    void CheckAndDisableMovePath();
    /// Clears a tile and lays out what is met next.
    void furnish(Object& thePath);
    void place_car(const std::vector<vec3>& lanes);
    void place_gold(Object& thePath, const std::vector<vec3>& lanes);
    Object& TheFarestPath() const;
    void ReplacePlayerMesh();
    Sequence CountScore();

    std::vector<Ref<Object>> listPath_;
    std::size_t listPathIndex_ = 0;  // the rearmost tile
    float zPathSize_ = 0;
    int lampCounter_ = 0;
    vec3 previousCarPos_{0};
    std::vector<Pool> treesAndRocks_, cars_;  // a pool for each kind
    Pool gold_;
};

}  // namespace vt::racing
