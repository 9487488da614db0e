// Box tunnel: what comes towards the player, and in which order.
#pragma once

#include <vector>

#include "engine/scene/transform.h"

namespace vt::box_tunnel {

/// The walls that the box can ride on. Up and Down are the vertical ones.
enum class zr_LevelSides { Left, Right, Up, Down };

/// Half of the tunnel's width and height, and of the box's.
inline constexpr float tunnel_half = 12;
inline constexpr float box_half = 1;
/// How far the middle of the box can be from the tunnel's.
inline constexpr float ride = tunnel_half - box_half;

/// A block in the tunnel's cross-section.
struct Block {
    enum class Motion {
        still,
        slide,  // to the place `to` and back
        grow,   // to `to` times its size and back
        swing,  // to `to.x` degrees and back
        spin    // by `to.x` times `Lerp` degrees in 1/60 s
    };
    vec2 middle{0};
    vec2 size{0};
    Motion motion = Motion::still;
    vec2 to{0};
    float Lerp = 1;
    float Delay = 0;
};

/// One arrangement of blocks, and what may follow it.
struct Layout {
    int ID = 0;
    std::vector<Block> blocks;
    int ExtraSpaceTime = 0;          // tenths of a second before the next one
    std::vector<int> Secuence = {};  // IDs that may follow in this order; the last one is always 0
    int Possibilities = 2;           // they do with a chance of 1 in so many
    std::vector<int> Rejects = {};   // IDs that never follow directly
};

/// Each leaves a third to a half of the walls open, near every place: no order of them is a trap.
const std::vector<Layout>& layouts();

/// Chooses what follows.
class LayoutChoice {
  public:
    /// A sequence may begin when so many points were made since the last one.
    explicit LayoutChoice(int SpaceBetweenSecuences = 4)
        : DefaultSpaceBetwwenSecuences(-SpaceBetweenSecuences) {}

    void count_point();
    /// The ID of one of these layouts; `last` is the one before it, if any.
    int SelectNext(const std::vector<Layout>& all, const Layout* last);

  private:
    bool CanSecuence() const { return CurrentSecuence <= DefaultSpaceBetwwenSecuences; }
    int GetNextSecuence();
    static int GetNextNormal(const std::vector<Layout>& all, const Layout* last);

    int DefaultSpaceBetwwenSecuences;
    int CurrentSecuence = 0;  // in a sequence its entry, else minus the points since the last one
    bool isInSecuence = false;
    std::vector<int> SecuenceArray;
};

}  // namespace vt::box_tunnel
