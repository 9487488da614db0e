#pragma once

#include <array>

#include "games/common/pool.h"
#include "games/snake_merge/snake/rules.h"

namespace vt::snake {

/// All that comes and goes on the track, in the chosen landscape and skin.
class K_V_PoolManager : public Component {
  public:
    static inline Ref<K_V_PoolManager> Instance;

    Pool grounds, leftWalls, rightWalls;
    std::vector<Pool> obstacles;  // a pool for each look, so that all come equally often
    Pool bodyParts, bodyPartAdders, coins, shields, magnets, fadingTexts;
    Pool& blocks_of(K_V_BlockType type) { return blocks_.at(static_cast<std::size_t>(type)); }

    void on_created() override;

  private:
    std::array<Pool, block_types> blocks_;
};

}  // namespace vt::snake
