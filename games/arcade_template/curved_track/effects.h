#pragma once

#include <vector>

#include "engine/model/model.h"

namespace vt::curved_track {

/// Pieces of one mesh and one colour that fly apart and shrink to nothing.
class Burst : public Component {
  public:
    int pieces = 10;
    float seconds = 0.45f;
    float speed = 30;  // at which the fastest fly off
    float size = 1;    // of a piece, when it begins

    /// `drift` takes all of them along, in units a second.
    void play(vec3 place, const MeshPtr& mesh, Color color, vec3 drift = vec3(0));

    void on_created() override;
    void on_frame() override;

  private:
    struct Piece {
        Ref<Model> model;
        vec3 way{0};
        vec3 spin{0};
    };
    std::vector<Piece> pieces_;
    vec3 drift_{0};
    float age_ = 1e9f;  // long over
};

/// A ring around what ended the run, that stays.
void ring_fatal(Object& ball, float radius);

}  // namespace vt::curved_track
