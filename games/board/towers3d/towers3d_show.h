#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/object.h"
#include "engine/ui/image.h"

namespace vt::towers3d {

class TowersObstacle;
enum class Landing;

// What the player sees and hears beside the rules.

/// A new block gets its walls.
void dress(TowersObstacle& block);
/// A new block springs up, after a while.
void show_new_block(TowersObstacle& block, float after = 0);
/// The one that finishes the tower bears a flag.
void show_last_block(TowersObstacle& block);
void show_landing(TowersObstacle& block, Landing landing);
/// The tower's blocks burst one after another, from the top down, while the view sinks to the next tower.
/// It stays small beside the bridge's way, with all that it won.
/// Returns the seconds until the last is gone.
float show_finished_tower();
/// Says, after a while, which tower comes now, and whether its storeys are narrower.
void show_new_tower(float after, bool narrower);
/// Flags hang where the best score ends, if a tower of so many blocks reaches it.
void show_record_mark(int blocks);
/// They fly away: the tower is higher.
void show_record_passed();
/// Why the game ended, and what was built, on the end panel. The block hasn't been counted as down for its
/// fall yet.
void show_reason(const TowersObstacle& block);
/// A block lies on the floor, and ends the game.
void show_fall(TowersObstacle& block);
void show_new_best();

/// The stars of straight blocks, beside the tower's size.
class TowersStars : public Component {
  public:
    std::vector<Ref<Image>> icons;

    void on_frame() override;

  private:
    int shown_ = 0;
};

/// What the camera shows: the block that waits, or one that falls past its place. Below the panels of the
/// menu and of the end it shows all that matters, from farther off.
class TowersFocus : public Component {
  public:
    Ref<Object> lens;

    void on_late_frame() override;

  private:
    struct Shot {
        vec3 middle;
        float height;
    };
    Shot wanted() const;

    float height_ = 0;
    float zooming_ = 0;
};

}  // namespace vt::towers3d
