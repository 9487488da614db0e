#pragma once

#include "engine/model/solids.h"

/// What stands, lies and floats in more than one 3D game. All stand on height 0 around the origin and look
/// along z; a tree is about 1.4 units high. Put them together with others, or show them as they are:
///
///     Model::make("Tree", mesh_of(models::birch), &meadow, {2, 0, 5}).shadow = 1;
///     Solid lonely_fir() { return models::islet(0.8f) + models::fir_tree(); }
///     Model::make("Islet", mesh_of(lonely_fir));
///
/// Each has light and dark parts, so that it is known through a red or a green glass too.
namespace vt {

/// The mesh of such a function, made once a process. Asking for it again is cheap enough for every object.
const MeshPtr& mesh_of(Solid (*model)());
/// The same for one that has several looks: each is made when it is first asked for.
const MeshPtr& mesh_of(Solid (*model)(int), int look);

namespace models {

Solid round_tree();
Solid fir_tree();
Solid poplar();
Solid birch();
Solid bush();
Solid flowers(Color colour);

Solid rocks();
/// One large, steep rock.
Solid crag();
/// A small floating island around the origin, to stand a tree or a rock on.
Solid islet(float radius = 1);
Solid cloud();

/// Along x, from -length / 2 to length / 2, so that several join.
Solid fence(float length = 1);
/// A street lamp, 3 units high, whose light hangs 0.9 to the right of its post.
Solid lamp();

/// Upright, 0.4 units wide, around the origin.
Solid coin();
/// A horseshoe magnet, upright, 0.8 units wide, around the origin.
Solid magnet();

}  // namespace models
}  // namespace vt
