#pragma once

#include <string>

#include "engine/draw/drawable.h"
#include "engine/model/mesh.h"
#include "engine/model/paint.h"

namespace vt {

/// Shows a mesh where its object stands. Models that share a mesh are drawn together: hundreds cost little
/// more than one. One whose tint is transparent takes its turn among sprites and texts, by its sorting layer
/// and order.
class Model : public Drawable {
  public:
    MeshPtr mesh;
    Color tint;       // times the mesh's colours
    PaintPtr paint;   // times those again, when it has one; see engine/model/paint.h
    float gloss = 1;  // times the mesh's own
    float glow = 0;   // added to the mesh's own: 1 shows the colours without any shade, for a flash or a lamp
    float rim = 1;    // how much light its upper edges catch
    float shadow = 0;  // strength of the soft shadow on the ground below it, to 1; 0: none

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }
    /// The tint and the paint together: what the mesh's colours are multiplied with.
    Color shown_tint() const;

    /// A new object that shows a mesh; its place is against the parent's.
    static Model& make(std::string name, MeshPtr mesh, Object* parent = nullptr, vec3 place = vec3(0));

    void draw(Batch& batch, const View& view) override;
    void on_enabled() override;
    void on_disabled() override;
};

std::unique_ptr<System> make_model_system();

}  // namespace vt
