// Draws a frame: the backdrop, the world through its cameras, and what lies over it.
#include <GLES3/gl3.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <functional>
#include <optional>
#include <utility>

#include "engine/draw/backdrop.h"
#include "engine/draw/camera.h"
#include "engine/draw/draw_stats.h"
#include "engine/draw/drawable.h"
#include "engine/draw/effect_passes.h"
#include "engine/draw/font.h"
#include "engine/draw/screenshot.h"
#include "engine/draw/sheet.h"
#include "engine/draw/smooth_picture.h"
#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/scene/object.h"
#include "engine/scene/scenes.h"
#include "engine/scene/world.h"

namespace vt {
namespace {

// One drawable with its sorting keys copied out, so that comparing does not go back to the object.
// Depth is measured along the camera's view direction, not as a straight distance.
struct Item {
    Drawable* drawable;
    int layer;
    int order;
    float depth;
};

constexpr int spare_milliseconds = 3;

// Not owned. A drawable is in here from on_enabled to on_disabled, and the order of enabling
// settles ties in sorting.
std::vector<Drawable*> drawables;
std::vector<SolidPass*> solid_passes;
Overlay* overlay = nullptr;
Backdrop backdrop;
DrawStats last_stats;
std::function<void(Pixels)> wanted_screenshot;

// Needs no vertex buffer: gl_VertexID 0 to 3 gives the corners (0,0), (1,0), (0,1) and (1,1),
// which a triangle strip joins to a rectangle over the whole viewport.
constexpr const char* backdrop_vertex = R"(
uniform vec2 low;   // texture coordinates of the lower left corner
uniform vec2 right; // from there to the lower right one
uniform vec2 up;    // and to the upper left one
out vec2 v_uv;
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    v_uv = low + right * corner.x + up * corner.y;
    gl_Position = vec4(corner * 2.0 - 1.0, 1.0, 1.0);
})";

constexpr const char* backdrop_fragment = R"(
uniform sampler2D picture;
uniform vec4 field;
uniform float whole; // 1: the picture repeats; 0: beyond its edge lies the field
uniform float pure;
in vec2 v_uv;
out vec4 result;
void main() {
    vec4 color = texture(picture, v_uv);
    if (pure > 0.0) {
        // Where it hangs in the balance, one pixel of the picture decides for red, green and blue: the one a
        // little to the side, since that never hangs between two itself.
        vec3 balance = abs(color.rgb - 0.5);
        vec2 size = vec2(textureSize(picture, 0));
        if (min(balance.r, min(balance.g, balance.b)) < 0.02)
            color.rgb = texelFetch(picture, ivec2(fract(v_uv + 0.25 / size) * size), 0).rgb;
        color.rgb = step(0.5, color.rgb);
    }
    vec2 inside = step(vec2(0.0), v_uv) * step(v_uv, vec2(1.0));
    color *= max(whole, inside.x * inside.y);
    result = vec4(color.rgb + field.rgb * (1.0 - color.a), 1.0);
})";

class DrawSystem : public System {
  public:
    explicit DrawSystem(const EngineOptions& options)
        : headless_(options.headless),
          draws_unseen_(options.draw_unseen),
          draw_every_(options.draw_every),
          surface_(options.width, options.height, options.headless),
          backdrop_shader_(backdrop_vertex, backdrop_fragment) {
        // A static, so the callback is registered once however many draw systems are made. It
        // captures no system and touches only globals, so it may outlive this one.
        static const bool once = [] {
            Scenes::on_loaded([](const std::string&) {
                backdrop = {};  // the new scene's own is set by what starts in it
                Font::forget_characters();
                if (Sheet::current()) Sheet::current()->trim();
            });
            return true;
        }();
        (void)once;
    }
    // The body runs before the members are destroyed, so the surface and the sheet still exist
    // while the backdrop lets go of its texture and the characters give back their places.
    ~DrawSystem() override {
        backdrop = {};
        wanted_screenshot = nullptr;
        Font::forget_characters();
    }

    void begin_frame() override {
        surface_.update_size();
        GpuPart::drop_copies();
        Font::begin_frame();
    }

    void draw() override {
        // Without a display only frames of which a picture is taken are worth their pixels.
        const bool unseen = headless_ && !draws_unseen_ && !wanted_screenshot;
        batch_.reset_counters();
        // unseen_ advances only in unseen frames, since the left side decides for the others. With
        // draw_every_ at 3, the unseen frames 0, 3, 6 go through drawing and the rest stop below.
        // draw_every_ must not be 0.
        drawn_ = !unseen || unseen_++ % draw_every_ == 0;
        // Comes before both the early return and the rasterizer discard, so that cameras with a
        // target still get real pixels in a frame that is otherwise unseen.
        draw_all_aside();
        if (!drawn_) return;
        // The calls still run and are counted, but no primitive reaches a pixel, and clears are
        // ignored too. It has to be switched off again at the end, or the pictures drawn aside in
        // the next frame would stay empty.
        if (unseen) glEnable(GL_RASTERIZER_DISCARD);
        const bool smooth = headless_ && wanted_screenshot;
        if (smooth) begin_smooth();
        glViewport(0, 0, surface_.width(), surface_.height());
        // glClear obeys the depth mask, and the last frame ended with it off; without this line
        // the depth would not be cleared.
        glDepthMask(GL_TRUE);
        glClearColor(0, 0, 0, 1);
        // Flat scenes compare no depth, and masks clear the stencil themselves. Solid bodies need both:
        // nobody knows what the last frame has left in them.
        glClear(is_flat() ? GL_COLOR_BUFFER_BIT
                          : GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        depth_is_clear_ = true;
        draw_backdrop();
        // Asked only after the backdrop is on the screen, which keeps the backdrop out of the
        // effects. From begin to finish the cameras draw into a transparent picture that is then
        // laid over it.
        const bool aside = EffectPasses::wanted();
        if (aside)
            effects_.begin(surface_.width(), surface_.height());
        else
            effects_.rest();
        for (const Camera* camera : Camera::all())
            if (!camera->target) draw_world(*camera);
        // The last camera may have left the viewport on its own part of the screen; what follows
        // covers all of it.
        glViewport(0, 0, surface_.width(), surface_.height());
        if (aside) batch_.count_draw_calls(effects_.finish());
        // The backdrop is drawn a second time, now over the world, but clipped to this window.
        if (backdrop.window) {
            batch_.set_clip(backdrop.window);
            draw_backdrop();
            batch_.set_clip(std::nullopt);
        }
        glDepthMask(GL_FALSE);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        if (overlay) overlay->draw(batch_);
        batch_.set_clip(std::nullopt);
        // Includes the cameras drawn aside, because the counters were reset before them. A skipped
        // frame returns earlier and leaves the previous number in place.
        last_stats.draw_calls = batch_.draw_calls();
        if (smooth) smooth_->finish();
        // The request is emptied before the receiver is called, so a receiver that asks for
        // another screenshot does not have its new request wiped. The pixels are read after
        // smoothing has finished and before the surface is shown.
        if (wanted_screenshot) std::exchange(wanted_screenshot, nullptr)(surface_.pixels());
        if (unseen) glDisable(GL_RASTERIZER_DISCARD);
    }

    void end_frame() override {
        if (drawn_) surface_.show();
        read_ahead();
    }

  private:
    /// Reads pictures that nobody has seen yet, as long as the frame has time to spare.
    static void read_ahead() {
        using Clock = std::chrono::steady_clock;
        // The clock is looked at after each picture, so at least one waiting picture is read per
        // frame, and a slow one can overrun the limit.
        const auto end = Clock::now() + std::chrono::milliseconds(spare_milliseconds);
        while (Texture::read_waiting())
            if (Clock::now() >= end) return;
    }

    void begin_smooth() {
        const int width = surface_.width(), height = surface_.height();
        if (!smooth_ || !smooth_->fits(width, height)) smooth_.emplace(width, height);
        smooth_->begin();
    }

    // Also true when no pass is registered at all, since all_of holds for an empty list.
    static bool is_flat() {
        return std::all_of(solid_passes.begin(), solid_passes.end(),
                           [](const SolidPass* pass) { return pass->empty(); });
    }

    void draw_backdrop() {
        if (backdrop.kind == Backdrop::Kind::none || !backdrop.texture) return;
        const glm::dvec2 screen = surface_.size();
        glm::dvec2 low, right, up;
        if (backdrop.kind == Backdrop::Kind::tiles) {
            // Only the part within one tile counts: whole tiles taken off keep it exact for hours.
            const glm::dvec2 moved = backdrop.offset / backdrop.tile_size;
            // An offset of 250 with tiles of 100 is 2.5 tiles, of which 0.5 counts: low becomes
            // (-0.5, 0.5) if both axes moved alike. The signs differ because texture rows run
            // downwards while the screen runs upwards, which is also why up is negative.
            low = {-(moved.x - std::floor(moved.x)), moved.y - std::floor(moved.y)};
            right = {screen.x / backdrop.tile_size.x, 0};
            up = {0, -screen.y / backdrop.tile_size.y};
        } else {
            const double turn = glm::radians(-backdrop.degrees);
            const glm::dvec2 across = glm::dvec2(std::cos(turn), -std::sin(turn)) / backdrop.side;
            const glm::dvec2 upward = glm::dvec2(-std::sin(turn), -std::cos(turn)) / backdrop.side;
            right = across * screen.x;
            up = upward * screen.y;
            // Puts the middle of the picture in the middle of the screen at any angle. Unturned, a
            // side of 1000 on a screen of 800 by 600 gives right (0.8, 0), up (0, -0.6) and so low
            // (0.1, 0.8).
            low = glm::dvec2(0.5) - (right + up) * 0.5;
        }
        backdrop_shader_.use();
        Shader::set(backdrop_shader_.uniform("low"), vec2(low));
        Shader::set(backdrop_shader_.uniform("right"), vec2(right));
        Shader::set(backdrop_shader_.uniform("up"), vec2(up));
        Shader::set(backdrop_shader_.uniform("field"), backdrop.field);
        Shader::set(backdrop_shader_.uniform("whole"), backdrop.kind == Backdrop::Kind::tiles ? 1.0f : 0.0f);
        Shader::set(backdrop_shader_.uniform("pure"), backdrop.pure_colors ? 1.0f : 0.0f);
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, backdrop.texture->id());
        // The shader mixes the picture with the field itself and writes full opacity, so blending
        // has nothing to add.
        glDisable(GL_BLEND);
        glDisable(GL_DEPTH_TEST);
        glBindVertexArray(no_vertices_);
        glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
        glBindVertexArray(0);
        batch_.count_draw_call();
    }

    /// What is drawn aside may be seen later, so no camera goes without a picture.
    void draw_all_aside() {
        // Keeps last frame's cameras for comparison and reuses both lists' memory. In a skipped
        // frame only a camera that was not in the last list is drawn; the others keep the picture
        // they have.
        aside_before_.swap(aside_);
        aside_.clear();
        for (const Camera* camera : Camera::all()) {
            if (!camera->target) continue;
            aside_.push_back(camera);
            if (drawn_ ||
                std::find(aside_before_.begin(), aside_before_.end(), camera) == aside_before_.end())
                draw_aside(*camera);
        }
    }

    void draw_aside(const Camera& camera) {
        camera.target->clear();
        // Clearing the target has cleared its depth as well, so draw_world need not do it again.
        depth_is_clear_ = true;
        // Has to live until draw_world is done: its end puts back the framebuffer and viewport
        // and, with samples, copies the smoothed result into the texture.
        const DrawnPicture::Use use(*camera.target);
        draw_world(camera);
    }

    void draw_world(const Camera& camera) {
        const View view = camera.view();
        const vec2 screen = camera.screen_size();
        // The viewport is given in shares of the screen: (0.5, 0, 0.5, 1) on 800 by 600 becomes a
        // part at 400, 0 that is 400 wide and 600 high.
        const vec4 part = camera.viewport * vec4(screen, screen);
        glViewport(static_cast<GLint>(part.x), static_cast<GLint>(part.y), static_cast<GLsizei>(part.z),
                   static_cast<GLsizei>(part.w));
        // The first camera uses up the clear already made for this target; each later one clears
        // for itself. glClear ignores the viewport, so the depth of the whole target goes.
        if (!is_flat() && !std::exchange(depth_is_clear_, false)) {
            glDepthMask(GL_TRUE);
            glClear(GL_DEPTH_BUFFER_BIT);  // this camera draws over the one before
        }
        for (SolidPass* pass : solid_passes) {
            if (pass->empty()) continue;
            glEnable(GL_DEPTH_TEST);
            glDepthMask(GL_TRUE);
            glDisable(GL_BLEND);
            pass->draw(batch_, view);
        }
        // Solid bodies still hide what is behind them, but transparent things leave no depth and
        // so cannot cut holes into one another. Colours arrive multiplied with their opacity,
        // hence GL_ONE.
        glDepthMask(GL_FALSE);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        sort(view);
        batch_.begin(view.projection, view.unit_of_pixel, view.bend);
        for (const Item& item : items_) {
            Drawable& drawable = *item.drawable;
            // The stencil is redrawn only when the mask or the side of it changes, so neighbours
            // in the sorted order share it. Without a mask the side does not matter.
            if (drawable.mask.get() != mask_ || (mask_ && drawable.outside_mask != outside_mask_))
                use_mask(drawable);
            World::guarded(drawable, "draw", [&] { drawable.draw(batch_, view); });
        }
        // What the batch still holds must be drawn while the mask and the depth test of this
        // camera are in force.
        batch_.flush();
        if (mask_) use_no_mask();
        glDisable(GL_DEPTH_TEST);
    }

    void use_mask(const Drawable& drawable) {
        if (!drawable.mask) return use_no_mask();
        mask_ = drawable.mask.get();
        outside_mask_ = drawable.outside_mask;
        batch_.begin_stencil();
        // A mask that is not active adds no shape, yet its drawables are still held against the
        // stencil.
        if (mask_->active()) mask_->draw(batch_);
        batch_.end_stencil(!outside_mask_);
    }
    void use_no_mask() {
        mask_ = nullptr;
        batch_.end_stencil(std::nullopt);
    }

    void sort(const View& view) {
        items_.clear();
        for (Drawable* drawable : drawables) {
            // Bit n of view.layers stands for object layer n: with 0b101, layers 0 and 2 are drawn
            // and layer 1 is left out.
            if (!(view.layers >> drawable->object().layer() & 1)) continue;
            const float depth =
                glm::dot(vec3(drawable->object().transform().world()[3]) - view.eye, view.forward);
            items_.push_back({drawable, drawable->sorting_layer, drawable->order_in_layer, depth});
        }
        const auto before = [](const Item& a, const Item& b) {
            if (a.layer != b.layer) return a.layer < b.layer;
            if (a.order != b.order) return a.order < b.order;
            return a.depth > b.depth;
        };
        // Most of the work is saved when the order already holds. Equal items count as sorted and
        // keep their order, just as they do in stable_sort below.
        if (!std::is_sorted(items_.begin(), items_.end(), before)) stable_sort(before);
    }

    /// Like std::stable_sort, without its memory.
    template <class Before>
    void stable_sort(const Before& before) {
        order_.resize(items_.size());
        for (std::size_t i = 0; i < order_.size(); ++i) order_[i] = static_cast<std::uint32_t>(i);
        // Sorts indices instead of items. Where neither item comes before the other, the lower
        // index wins, so equal items 4 and 7 stay in that order and do not flicker from frame to
        // frame.
        std::sort(order_.begin(), order_.end(), [&](std::uint32_t a, std::uint32_t b) {
            if (before(items_[a], items_[b])) return true;
            return !before(items_[b], items_[a]) && a < b;
        });
        sorted_.clear();
        for (const std::uint32_t index : order_) sorted_.push_back(items_[index]);
        items_.swap(sorted_);
    }

    bool headless_;
    bool draws_unseen_;
    int draw_every_, unseen_ = 0;
    bool drawn_ = false;
    std::vector<const Camera*> aside_, aside_before_;  // those with a picture of their own
    // Declared ahead of the members that use the graphics context, so it is made before them and
    // destroyed after them.
    Surface surface_;
    Sheet sheet_;
    std::optional<SmoothPicture> smooth_;          // kept: its memory costs more than what is drawn
    GpuPart characters_{Font::forget_characters};  // a new sheet has none: they are drawn again
    Batch batch_;
    EffectPasses effects_;
    const Mask* mask_ = nullptr;  // the one in the stencil
    bool outside_mask_ = false;
    // Whether the depth of the current target is still untouched since its last clear; draw_world
    // uses it up.
    bool depth_is_clear_ = false;
    Shader backdrop_shader_;
    GLuint no_vertices_ = 0;
    // Stands after no_vertices_, so that the field's initial 0 cannot overwrite the name that this
    // function puts there.
    GpuPart part_{[this] { glGenVertexArrays(1, &no_vertices_); }};
    std::vector<Item> items_, sorted_;
    std::vector<std::uint32_t> order_;
};

}  // namespace

void Drawable::on_enabled() {
    drawables.push_back(this);
}
void Drawable::on_disabled() {
    std::erase(drawables, this);
}
// The pass is not owned and must be removed before it dies. Passes are drawn in the order they
// were added.
void RenderQueue::add(SolidPass& pass) {
    solid_passes.push_back(&pass);
}
void RenderQueue::remove(SolidPass& pass) {
    std::erase(solid_passes, &pass);
}
// Not owned; null takes the overlay away.
void RenderQueue::set_overlay(Overlay* given) {
    overlay = given;
}
Backdrop& Backdrop::current() {
    return backdrop;
}
DrawStats& DrawStats::last() {
    return last_stats;
}
// Holds one request: a second call before the next draw replaces the first. Having one also makes
// a headless frame count as seen.
void take_screenshot(std::function<void(Pixels)> receive) {
    wanted_screenshot = std::move(receive);
}

std::unique_ptr<System> make_draw_system() {
    return std::make_unique<DrawSystem>(Engine::current().options());
}

}  // namespace vt
