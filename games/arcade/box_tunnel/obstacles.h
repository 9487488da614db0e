#pragma once

#include <functional>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/scene/layers.h"
#include "games/arcade/box_tunnel/layouts.h"
#include "games/common/singleton_component.h"

namespace vt::box_tunnel {

/// What a free place for an item is free of.
inline constexpr int obstacle_layer = layers::first_free;

class zr_ObstacleRoot;

/// One layout of a set.
class zr_Obstacle : public Component {
  public:
    const Layout* layout = nullptr;
    Ref<zr_ObstacleRoot> m_Root;

    /// Puts an item on a free place of a wall; where none is found, there is none.
    void place_item();

  private:
    vec3 CalculatePosition() const;
    void take_back_item();

    Ref<Object> cacheObject;  // the item that it placed last
};

/// A set of layouts on its way through the tunnel, of which it shows one at a time.
class zr_ObstacleRoot : public Component {
  public:
    vec2 HorizontalLimit{0};  // of items
    vec2 VerticalLimit{0};
    ParticleLook explosion;
    Ref<Object> PickupEffect;
    std::vector<Ref<zr_Obstacle>> AllObstacles;

    void on_enabled() override;
    void on_frame() override;

    /// Something was picked up there.
    void OnPickUp(vec3 place);
    void DoExplosion(vec3 place) const;
};

/// Sends sets down the tunnel, sooner and sooner as the score grows.
class zr_ObstaclesManager : public SingletonComponent<zr_ObstaclesManager> {
  public:
    float SpeedMultiplier = 2;
    int SpaceBetweenSecuences = 4;          // in points, in mode Free
    int SpaceBetweenSecuencesInfinity = 4;  // and in the other one
    int maxObstacles = 5;
    float maxWaitBetweenObstacles = 2;          // seconds in mode PickUp
    float maxWaitBetweenObstaclesInfinity = 2;  // and in the other one
    int ProgresivePointsPerObstacles = 5;
    std::function<Object&(Object& parent)> ObstacleTemplate;
    std::function<Object&(Object& parent)> ItemTemplate;
    Ref<Object> SpawnObtacles;
    Ref<Object> ItemParent;

    void on_created() override;
    void on_started() override;

    /// The ID of the layout that follows.
    int SelectNext() { return choice_.SelectNext(layouts(), LastObstacle); }
    void SetLastObstacle(const Layout& layout) { LastObstacle = &layout; }
    Object& GetItem();

  private:
    void OnStartPlay();
    void RemoveAllObstacles();
    Sequence spawn();
    float wait() const;

    LayoutChoice choice_;
    const Layout* LastObstacle = nullptr;
    int Score = 0;
    std::vector<Ref<Object>> PoolArray;
    std::size_t CurrenPoolObject = 0;
    std::vector<Ref<Object>> PoolItemArray;
    std::size_t CurrenItemObject = 0;
};

/// What ends the run.
struct zr_ObstacleCollision : Component {
    void on_trigger_enter(const Contact& contact) override;
};

/// What gives a point. It lies on a layout.
struct zr_ItemPickUp : Component {
    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::box_tunnel
