#pragma once

#include <vector>

#include "engine/draw/particles.h"
#include "engine/motion/animator.h"
#include "games/arcade/box_tunnel/events.h"
#include "games/common/singleton_component.h"

namespace vt::box_tunnel {

struct zr_SidesInfo {
    zr_LevelSides Side;
    zr_LevelSides Oposite;  // where a flip leads
    float YOffSet;          // the player's x on the left and right wall, its y on the others
};

/// Knows the wall that the player rides on. The fourth one is the first.
class zr_ChangerManager : public SingletonComponent<zr_ChangerManager> {
  public:
    std::vector<zr_SidesInfo> Sides;

    zr_LevelSides Side() const { return CurrentSide.Side; }
    const zr_SidesInfo& GetSideInfo() const { return CurrentSide; }
    bool IsVertical() const { return is_vertical(Side()); }
    static bool is_vertical(zr_LevelSides side) {
        return side == zr_LevelSides::Up || side == zr_LevelSides::Down;
    }

    void on_created() override { CurrentSide = Sides.at(3); }
    void Change(zr_LevelSides side, bool isFlip, bool smooth);
    void Flip() { Change(CurrentSide.Oposite, true, true); }

  private:
    const zr_SidesInfo& GetSide(zr_LevelSides side) const;

    zr_SidesInfo CurrentSide{};
};

/// Stretches the player for a while when it changes its wall.
struct zr_PlayerScale {
    enum class State { Idle, Change, Flip };

    vec3 FlipScaleVertical{1};
    vec3 FlipScaleHorizontal{1};
    vec3 OnChangeSide{1};
    float Lerp = 8;
    float TimeMaintain = 2.5f;
    vec3 DefaultScale{1};
    State m_State = State::Idle;

    void OnUpdate(Transform& player) const;
};

/// Moves the player: the left and the right third of the screen slide it along its wall, the middle one flips
/// it to the opposite wall.
class zr_PlayerController : public SingletonComponent<zr_PlayerController> {
  public:
    float MoveSpeed = 2;  // in 1/60 s
    float FlipLerp = 6;   // units a second
    vec2 HorizontalClamp{0};
    vec2 VerticalClamp{0};
    zr_PlayerScale m_Scale;
    Ref<Particles> dust;

    int MovementValue() const { return MoveDirection; }

    void on_created() override;
    void on_frame() override;

    /// Puts it on the current wall.
    void DoChanger(bool smooth);

  private:
    void OnStartPlay();
    void OnFailGame();
    void OnChangeSide(bool byFlip);
    Sequence begin();
    void read_touches();
    void Flip();
    void slide();
    void ChangeScaleState(zr_PlayerScale::State state);
    Sequence keep_scale();
    vec3 on_wall(float YOffSet) const;
    Sequence SetYOffSetSmooth(float value);

    int MoveDirection = 0;  // -1 or 1: as the player sees its wall, to the left or right
    bool CanControll = false;
    double buttonRate = 0;  // from then on a touch flips again
};

/// A corner of the tunnel, where the player rolls on to the next wall while the finger still says so.
class zr_SideLimitDetector : public Component {
  public:
    zr_LevelSides LeftChange{};   // the way to the right leads from here ...
    zr_LevelSides RightChange{};  // ... to here

    void on_trigger_stay(const Contact& contact) override;
};

}  // namespace vt::box_tunnel
