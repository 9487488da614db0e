#pragma once

#include "engine/draw/color.h"
#include "engine/model/mesh.h"

namespace vt {

/// The same mesh with a line of that width around it, wherever it is seen from: things that must be told
/// apart over any moving pattern need one. The line follows the outermost of the bodies that the mesh is made
/// of, `around`. Show it with a rim of 0, which would fall on the line too.
MeshPtr outlined(const Mesh& mesh, const Mesh& around, float width, Color colour);
inline MeshPtr outlined(const Mesh& mesh, float width, Color colour) {
    return outlined(mesh, mesh, width, colour);
}

}  // namespace vt
