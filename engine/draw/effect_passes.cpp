/*
 * Collects the world in a transparent picture and lays it over whatever was on the screen, with
 * bloom, colour, noise and fringe applied in one last pass. begin redirects drawing, the cameras
 * draw, and finish ends the redirection, blurs the bright parts in two small pictures if there is
 * bloom, and blends the result. finish relies on begin having been called in the same frame.
 * Shaders are built on first use and kept, while the pictures follow the size and samples of the
 * screen.
 */
#include "engine/draw/effect_passes.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/screen_effects.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

// Bloom is computed at a quarter of the width and height: 1920 by 1080 becomes 480 by 270.
constexpr int bloom_shrink = 4;

constexpr const char* whole_screen = R"(
out vec2 v_uv;
void main() {
    v_uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(v_uv * 2.0 - 1.0, 0.0, 1.0);
})";

// Blurs along one direction with 13 samples. Their weights add up to about 6.54, so dividing by
// 6.6 keeps roughly 99 percent of an even light. The threshold is scaled by opacity because the
// colours are multiplied with it.
constexpr const char* blur_fragment = R"(
uniform sampler2D picture;
uniform vec2 stride;
uniform float threshold;
in vec2 v_uv;
out vec4 result;
void main() {
    vec3 light = vec3(0.0);
    for (int i = -6; i <= 6; ++i) {
        vec4 color = texture(picture, v_uv + stride * float(i));
        light += max(color.rgb - threshold * color.a, 0.0) * exp(-float(i * i) / 14.0);
    }
    result = vec4(light / 6.6, 1.0);
})";

// The picture's opacity limits all of it: where nothing of the world is, nothing changes.
constexpr const char* finish_fragment = R"(
uniform sampler2D picture;
uniform sampler2D light;
uniform float bloom;
uniform float saturation;
uniform float noise;
uniform vec2 fringe;
uniform float time;
in vec2 v_uv;
out vec4 result;
float random(vec2 at) { return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453); }
void main() {
    vec4 color = texture(picture, v_uv);
    color.r = min(texture(picture, v_uv + fringe).r, color.a);
    color.b = min(texture(picture, v_uv - fringe).b, color.a);
    color.rgb += texture(light, v_uv).rgb * bloom * color.a;
    float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    color.rgb = mix(vec3(grey), color.rgb, saturation);
    float moment = floor(time * 20.0);
    float grain = random(floor(v_uv * 420.0) + moment) - 0.5;
    float line = random(vec2(floor(v_uv.x * 300.0), moment));
    float scratch = step(0.985, line) * step(0.4, random(vec2(line, floor(v_uv.y * 3.0))));
    color.rgb += (grain + scratch) * noise * color.a;
    result = vec4(clamp(color.rgb, 0.0, color.a), color.a);
})";

// The caller must have a shader in use and the empty vertex array bound; the corners come from
// gl_VertexID.
void draw_whole_screen(const Texture& texture) {
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, texture.id());
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

}  // namespace

struct EffectPasses::Shaders {
    ~Shaders() { glDeleteVertexArrays(1, &no_vertices); }
    Shader blur{whole_screen, blur_fragment};
    Shader finish{whole_screen, finish_fragment};
    GLuint no_vertices = 0;
    GpuPart part{[this] { glGenVertexArrays(1, &no_vertices); }};
};

// Defined here and not in the header, because destroying the unique_ptr needs the complete
// Shaders.
EffectPasses::EffectPasses() = default;
EffectPasses::~EffectPasses() = default;

bool EffectPasses::wanted() {
    const Bloom* bloom = Bloom::current();
    const ColorCorrection* correction = ColorCorrection::current();
    // Bloom of intensity 0 and saturation of 1 change nothing and do not count, while noise and
    // fringe count as soon as they exist.
    return (bloom && bloom->intensity > 0) || (correction && correction->saturation != 1) ||
           NoiseAndScratches::current() || ColorFringe::current();
}

void EffectPasses::begin(int width, int height) {
    GLint samples = 0;
    // Asks the framebuffer bound now, the one that finish will draw to, so that the world's edges
    // are smoothed just as they would be there.
    glGetIntegerv(GL_SAMPLES, &samples);
    if (!shaders_) shaders_ = std::make_unique<Shaders>();
    if (!world_ || world_->width() != width || world_->height() != height || world_->samples() != samples) {
        world_ = std::make_unique<DrawnPicture>(width, height, samples);
        for (auto& bright : bright_)
            bright = std::make_unique<DrawnPicture>(std::max(width / bloom_shrink, 1),
                                                    std::max(height / bloom_shrink, 1));
    }
    world_->clear();
    use_.emplace(*world_);
}

void EffectPasses::blur(const Texture& from, DrawnPicture& to, vec2 step, float threshold) {
    const DrawnPicture::Use use(to);
    shaders_->blur.use();
    Shader::set(shaders_->blur.uniform("stride"), step);
    Shader::set(shaders_->blur.uniform("threshold"), threshold);
    draw_whole_screen(from);
}

int EffectPasses::finish() {
    // Must come first: it binds the screen again and, with samples, fills the texture that is read
    // below.
    use_.reset();
    glDisable(GL_DEPTH_TEST);
    // The blur passes overwrite their targets completely, which is why those are not cleared.
    glDisable(GL_BLEND);
    glBindVertexArray(shaders_->no_vertices);
    int calls = 1;
    const Bloom* bloom = Bloom::current();
    if (bloom && bloom->intensity > 0) {
        const vec2 pixel = 1.0f / vec2(bright_[0]->width(), bright_[0]->height());
        // Across first, then up and down, which needs 26 samples instead of 169. A step is one
        // pixel of the small picture, or about four of the world. The threshold applies only here;
        // a second time would take light away again.
        blur(world_->picture()->texture(), *bright_[0], {pixel.x, 0}, bloom->threshold);
        blur(bright_[0]->picture()->texture(), *bright_[1], {0, pixel.y}, 0);
        calls += 2;
    }
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    const Shader& shader = shaders_->finish;
    shader.use();
    Shader::set(shader.uniform("light"), 1);
    // Without bloom the weight is 0, so whatever is left in bright_[1] does not show.
    Shader::set(shader.uniform("bloom"), bloom ? bloom->intensity : 0.0f);
    Shader::set(shader.uniform("saturation"),
                ColorCorrection::current() ? ColorCorrection::current()->saturation : 1.0f);
    Shader::set(shader.uniform("noise"),
                NoiseAndScratches::current() ? NoiseAndScratches::current()->intensity : 0.0f);
    const float offset = ColorFringe::current() ? ColorFringe::current()->offset : 0;
    Shader::set(shader.uniform("fringe"),
                vec2(offset * static_cast<float>(world_->height()) / static_cast<float>(world_->width()), 0));
    // Wrapped at 100 seconds, since a float that kept growing would lose the fine steps that the
    // noise needs.
    Shader::set(shader.uniform("time"), static_cast<float>(std::fmod(Time::now(), 100.0)));
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, bright_[1]->picture()->texture().id());
    draw_whole_screen(world_->picture()->texture());
    glBindVertexArray(0);
    return calls;
}

}  // namespace vt
