#pragma once

#include <string>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "games/snake_merge/snake/rules.h"

namespace vt::snake {

/// Throws sparks where something happened on the track.
class K_V_EffectManager : public Component {
  public:
    static inline Ref<K_V_EffectManager> Instance;

    void CreateBlockExplode(K_V_BlockType type, vec3 pos);
    void CreateBodyPartExplode(vec3 pos) { bodyPartExplode->burst_at(pos, 16); }
    void CreateCoinCollectEffect(vec3 pos) { coinCollect->burst_at(pos, 9); }
    void CreateShieldCollectEffect(vec3 pos) { shieldCollect->burst_at(pos, 24); }

    void on_created() override;

  private:
    Particles& add(const char* name, const ParticleLook& look);

    std::vector<Ref<Particles>> blockExplode;  // by kind
    Ref<Particles> bodyPartExplode, coinCollect, shieldCollect;
};

/// A word that rises, fades, and goes back to its pool.
class K_V_FadingTextController : public Component {
  public:
    void SetTextAndMoveUp(const std::string& text, float movingUpSpeed, Color textColor);
};

/// Shows one mesh after another, again and again.
class K_V_MeshLooper : public Component {
  public:
    float delay = 0.2f;  // seconds that each shows
    std::vector<MeshPtr> meshs;

    void on_started() override { run(show_all()); }

  private:
    Sequence show_all();
};

}  // namespace vt::snake
