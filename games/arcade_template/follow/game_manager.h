#pragma once

#include "games/arcade_template/follow/session.h"
#include "games/arcade_template/follow/things.h"
#include "games/arcade_template/follow/variant.h"
#include "games/common/pool.h"

namespace vt::follow {

class TK_GameManager : public arcade_template::OwnGameManager<TK_GameManager, variant> {
  public:
    Ref<TK_GameSessionController> gameSession;
    float coinFrequency = 0.1f;  // how often the mother drops a coin after a jump

    /// Now and then.
    void drop_coin(vec3 place);
    /// Another family was chosen.
    void CreateNewCharacter();
    void StartNewSession();

    /// Which marks the sides of the meadow bear, and how far they have moved, in shares of their period.
    int picture() const { return picture_; }
    vec2 texture_offset() const { return offset_; }

    void PrepareGame() override;

    void on_created() override;
    void on_fixed_step() override;
    void on_enabled() override;
    void on_disabled() override;

  protected:
    void start_run() override { run(DelayStartGame(0.05f)); }

  private:
    /// One in each frame: the character selection shows all of them at once.
    Sequence form_animals();
    Sequence DelayStartGame(float delay);

    Pool coins_{make_coin};
    int picture_ = 0;
    int MaterialRandom_ = 0;  // to the right, left, up or down
    vec2 offset_{0};
};

}  // namespace vt::follow
