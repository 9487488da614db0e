/*
 * Holds the GLSL of two passes over the same models: one that writes depth only and one that
 * paints them lit. A vertex shader is put together from `bend`, `place` and one of the two main
 * functions, in that order, as each piece calls the one before.
 */
#pragma once

/// The shaders that models are drawn with. All light is reckoned at the corners of the triangles: low-poly
/// bodies look the same, and the pixels cost next to nothing. Colours are squared before they are lit, which
/// comes close to how light adds up, and their root is shown.
namespace vt::model_shaders {

// `ahead` gives the distance in front of the camera; what lies behind counts as 0 and stays put.
// At a distance of 50, a shift of 0.001 moves a place by 2.5.
inline constexpr const char* bend = R"(
uniform vec4 ahead;
uniform vec3 shift;

vec3 bent(vec3 place) {
    float distance = max(dot(ahead, vec4(place, 1.0)), 0.0);
    return place + shift * (distance * distance);
}
)";

// Both passes must arrive at the very same depth, or the painted one would fail the depth test in
// spots; hence the shared place() and the invariant position.
inline constexpr const char* place = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal_gloss;
layout(location = 2) in vec4 colour_glow;
layout(location = 3) in vec4 row_x;
layout(location = 4) in vec4 row_y;
layout(location = 5) in vec4 row_z;
layout(location = 6) in vec4 tint;
layout(location = 7) in vec3 finish;  // gloss, glow, rim
uniform mat4 to_clip;
invariant gl_Position;

// Where a corner shows in the world.
vec3 place() {
    vec4 corner = vec4(position, 1.0);
    return bent(vec3(dot(row_x, corner), dot(row_y, corner), dot(row_z, corner)));
}
)";

inline constexpr const char* depth_vertex = R"(
void main() { gl_Position = to_clip * vec4(place(), 1.0); }
)";

inline constexpr const char* depth_fragment = R"(
void main() {}
)";

// The sun's light ends where the normal's dot product with its direction falls to -0.25, and is
// squared to fade softly. Four squarings raise the shine to the 16th power. A glow of 1 replaces
// the light by 1, so that square and root cancel out and the plain colour remains, with shine and
// rim still added. The result is multiplied by its opacity, as the blending with GL_ONE expects.
inline constexpr const char* lit_vertex = R"(
uniform vec3 eye;
uniform vec3 sun_from;
uniform vec3 sun;
uniform vec3 upward;
uniform vec3 sky;
uniform vec3 ground;
uniform vec3 rim;
uniform vec4 fog_colour;
uniform vec2 fog;  // the distance at which nothing is left, and 1 / the length of the fading
centroid out vec4 seen;  // never reckoned for a point beside the triangle, where smooth edges would sparkle

// Turned like the model. This is the inverse transpose but for its length, which keeps normals upright on stretched
// models; the sign keeps mirrored ones from turning inside out.
vec3 turned(vec3 direction) {
    vec3 x = cross(row_y.xyz, row_z.xyz), y = cross(row_z.xyz, row_x.xyz), z = cross(row_x.xyz, row_y.xyz);
    return normalize(vec3(dot(x, direction), dot(y, direction), dot(z, direction)) * sign(dot(row_x.xyz, x)));
}

void main() {
    vec3 world = place();
    gl_Position = to_clip * vec4(world, 1.0);
    vec3 normal = turned(normal_gloss.xyz);
    vec3 to_eye = eye - world;
    float distance = length(to_eye);
    to_eye /= distance;

    float up = dot(normal, upward) * 0.5 + 0.5;
    float lit = max(dot(normal, sun_from) * 0.8 + 0.2, 0.0);  // reaches a little around the edge
    vec3 light = mix(ground, sky, up) + sun * (lit * lit);
    light = mix(light, vec3(1.0), min(colour_glow.a + finish.y, 1.0));

    float shine = max(dot(normal, normalize(to_eye + sun_from)), 0.0);
    shine *= shine; shine *= shine; shine *= shine; shine *= shine;
    float edge = 1.0 - max(dot(normal, to_eye), 0.0);
    edge *= edge * edge;

    vec3 colour = colour_glow.rgb * tint.rgb;
    colour = colour * colour * light + sun * (shine * normal_gloss.w * finish.x) + rim * (edge * up * finish.z);
    float left = clamp((fog.x - distance) * fog.y, 0.0, 1.0);
    colour = mix(colour, fog_colour.rgb, fog_colour.a * (1.0 - left));
    seen = vec4(sqrt(colour), 1.0) * (tint.a * left);
}
)";

inline constexpr const char* lit_fragment = R"(
centroid in vec4 seen;
out vec4 colour;
void main() { colour = seen; }
)";

}  // namespace vt::model_shaders
