#pragma once

#include <memory>
#include <vector>

#include "engine/draw/picture.h"
#include "games/common/singleton_component.h"

namespace vt::twin_ball {

/// Holds the characters' pictures. Every scene of the game has one: it loads what the player has reached,
/// before all others wake.
class PR_CharacterManager : public SingletonComponent<PR_CharacterManager> {
  public:
    static constexpr int run_order = -1;
    std::vector<std::shared_ptr<const Picture>> characterSprites;
    void on_created() override;
};

}  // namespace vt::twin_ball
