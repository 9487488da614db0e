// Draws the models of the world: those that share a mesh together, what fades into the fog after what
// doesn't.
#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <string>
#include <unordered_map>
#include <utility>

#include "engine/draw/batch.h"
#include "engine/draw/shader.h"
#include "engine/engine.h"
#include "engine/model/blob_shadows.h"
#include "engine/model/environment.h"
#include "engine/model/gpu_mesh.h"
#include "engine/model/model.h"
#include "engine/model/model_shaders.h"
#include "engine/scene/object.h"

namespace vt {
namespace {

// Every enabled model, whatever its scene layer or tint. The pointers own nothing: on_disabled()
// has to take them out.
std::vector<Model*> models;

vec3 squared(const Color& colour) {
    return vec3(colour.r, colour.g, colour.b) * vec3(colour.r, colour.g, colour.b);
}

/// The planes around what a camera sees, their normals pointing inwards.
std::array<vec4, 6> sides_of(const View& view) {
    // A place is in view while its clip x, y and z lie between -w and w. Each of these six limits
    // is a sum or difference of two rows of the matrix; glm stores columns, hence the transpose.
    const mat4 rows = glm::transpose(view.projection);
    std::array<vec4, 6> sides{rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1],
                              rows[3] - rows[1], rows[3] + rows[2], rows[3] - rows[2]};
    // With normals of length 1 the dot product is a distance in world units, which can be held
    // against a radius.
    for (vec4& side : sides) side /= glm::length(vec3(side));
    return sides;
}

// A ball around a model as it is shown, bend included, for cheap tests against the view and the
// fog.
struct Sphere {
    vec3 centre;
    float radius;

    Sphere(const Model& model, const Bend& bend) {
        const mat4& world = model.transform().world();
        const Mesh::Bounds& bounds = model.mesh->bounds();
        const glm::mat3 axes(world);
        // The longest axis decides, still squared here: a model scaled by 1, 2 and 3 whose box has
        // a diagonal of 2 gets a radius of 3.
        const float stretch =
            std::max({glm::dot(axes[0], axes[0]), glm::dot(axes[1], axes[1]), glm::dot(axes[2], axes[2])});
        centre = vec3(world * vec4(bounds.centre(), 1));
        radius = glm::length(bounds.size()) / 2 * std::sqrt(stretch);
        if (!bend) return;
        // Reckoned from the straight centre, so it has to come before the centre is moved.
        radius += bend.stretch(centre, radius);
        centre = bend(centre);
    }
    bool inside(const std::array<vec4, 6>& sides) const {
        // Dropped only when wholly beyond one plane. Near the corners of the view a ball may pass
        // though nothing of it shows, which costs a little but loses nothing.
        return std::all_of(sides.begin(), sides.end(),
                           [&](vec4 side) { return glm::dot(vec3(side), centre) + side.w > -radius; });
    }
};

ModelInstance instance_of(const Model& model) {
    // Transposed, the first three columns are the rows that the shader multiplies with; the fourth
    // isn't sent.
    const mat4 rows = glm::transpose(model.transform().world());
    const Color tint = model.shown_tint();
    return {{rows[0], rows[1], rows[2]},
            {to_byte(tint.r), to_byte(tint.g), to_byte(tint.b), to_byte(tint.a)},
            {model.gloss, model.glow, model.rim}};
}

bool mirrored(const Model& model) {
    // Mirroring along one axis or all three turns the corners of the triangles the other way
    // round, along two it doesn't; the sign tells.
    return glm::determinant(glm::mat3(model.transform().world())) < 0;
}

/// Fog as the shader reads it: where nothing is left, and 1 / the length of the fading.
vec2 fog_of(const Environment& air) {
    // An end so far off that the clamped share stays 1 and nothing is dropped for its distance.
    if (air.fog_end <= 0) return {1e9f, 1};
    return {air.fog_end, 1 / std::max(air.fog_end - air.fog_start, 1e-3f)};
}

std::string placed(const char* vertex) {
    return std::string(model_shaders::bend) + model_shaders::place + vertex;
}

/// What takes a place in the world to the screen.
struct PlaceUniforms {
    explicit PlaceUniforms(const Shader& shader)
        : to_clip(shader.uniform("to_clip")),
          ahead(shader.uniform("ahead")),
          shift(shader.uniform("shift")) {}
    GLint to_clip, ahead, shift;

    void set(const View& view) const {
        Shader::set(to_clip, view.projection);
        Shader::set(ahead, view.bend.ahead);
        Shader::set(shift, view.bend.shift);
    }
};

struct LitShader : Shader {
    LitShader() : Shader(placed(model_shaders::lit_vertex), model_shaders::lit_fragment) {}
    PlaceUniforms places{*this};
    GLint eye = uniform("eye"), sun_from = uniform("sun_from"), sun = uniform("sun");
    GLint upward = uniform("upward"), sky = uniform("sky"), ground = uniform("ground"), rim = uniform("rim");
    GLint fog_colour = uniform("fog_colour"), fog = uniform("fog");

    // Colours go in squared because the shader shows the root of their sum. Directions are brought
    // to length 1, as its dot products need. use() comes first, since uniforms go to the program
    // in use.
    void begin(const View& view, const Environment& air) const {
        use();
        places.set(view);
        set(eye, view.eye);
        set(sun_from, glm::normalize(air.sun_from));
        set(sun, squared(air.sun) * 1.35f);
        set(upward, glm::normalize(air.up));
        set(sky, squared(air.sky) * 0.55f);
        set(ground, squared(air.ground) * 0.55f);
        set(rim, squared(air.rim) * 0.35f);
        set(fog_colour, vec4(squared(air.fog), air.fog.a));
        set(fog, fog_of(air));
    }
};

struct DepthShader : Shader {
    DepthShader() : Shader(placed(model_shaders::depth_vertex), model_shaders::depth_fragment) {}
    PlaceUniforms places{*this};

    void begin(const View& view) const {
        use();
        places.set(view);
    }
};

// Models reach the screen in two ways. The solid pass collects and sorts the opaque ones for a
// view and draws them in runs that share a mesh; transparent ones come singly through
// Model::draw(), when their turn among the drawables has come. Both ways share the shaders, the
// instance buffer and the meshes on the GPU.
class ModelSystem : public System, public SolidPass {
  public:
    ModelSystem() {
        RenderQueue::add(*this);
        current_ = this;
    }
    ~ModelSystem() override {
        current_ = nullptr;
        RenderQueue::remove(*this);
        glDeleteBuffers(1, &instance_buffer_);
    }
    static ModelSystem* current() { return current_; }

    // Nothing happens here: the work is done by the other draw(), once for a view.
    void draw() override {}
    void end_frame() override {
        // Frees the buffers of meshes that nobody holds any more.
        std::erase_if(meshes_, [](const auto& entry) { return entry.second->dropped(); });
    }

    bool empty() const override { return models.empty(); }

    void draw(Batch& batch, const View& view) override {
        collect(view);
        // The uniforms stay in both programs after this pass, and draw_transparent() relies on
        // them.
        lit_.begin(view, Environment::current());
        depth_.begin(view);
        upload(instances_);
        begin_state();
        // Has to come before the first model is drawn, so that all of them can carry shadows.
        if (!shadows_.empty()) BlobShadows::begin_ground();
        // Solid ones come out with an opacity of 1, so blending would change nothing.
        glDisable(GL_BLEND);
        lit_.use();
        draw_group(batch, solid);
        glEnable(GL_BLEND);
        // Fading entries are sorted behind the solid ones, so the last entry tells whether there
        // are any.
        if (!entries_.empty() && entries_.back().group == fading) {
            depth_only([&] { draw_group(batch, fading); });
            draw_group(batch, fading);
        }
        end_state();
        if (shadows_.empty()) return;
        shadows_.draw(view);
        batch.count_draw_call();
    }

    /// One that is transparent, when its turn has come.
    void draw_transparent(const Model& model, Batch& batch) {
        // What the batch has gathered so far lies below this model and must be painted first.
        batch.flush();
        single_.assign(1, instance_of(model));
        // Overwrites the instances of the solid pass, which has finished with them by now.
        upload(single_);
        begin_state();
        const GpuMesh& mesh = on_gpu(model.mesh);
        const auto draw_it = [&] { draw_run(batch, mesh, mirrored(model), 0, 1); };
        depth_only(draw_it);
        draw_it();
        end_state();
        // begin_state() switched depth writing on; what comes after in the batch goes without it.
        glDepthMask(GL_FALSE);
    }

  private:
    // The order counts: entries are sorted by it, solid ones first.
    enum Group { solid, fading };

    struct Entry {
        const Model* model;
        GpuMesh* mesh;
        float distance;
        Group group;
        bool mirrored;

        bool joins(const Entry& other) const {
            // Mirrored ones need another front face, which can't change within a draw call.
            return group == other.group && mesh == other.mesh && mirrored == other.mirrored;
        }
        /// By group, and meshes from near to far, so that little is painted that others hide.
        bool operator<(const Entry& other) const {
            if (group != other.group) return group < other.group;
            if (mesh->nearest != other.mesh->nearest) return mesh->nearest < other.mesh->nearest;
            // Two meshes may be equally near; without this their entries would mix and break up
            // into many runs.
            if (mesh != other.mesh) return std::less<>()(mesh, other.mesh);
            if (mirrored != other.mirrored) return other.mirrored;
            return distance < other.distance;
        }
    };

    // Fills the entries, their instances and the shadows for one view. An instance has the same
    // index as its entry, which is what lets a run of entries be drawn as a range of the buffer.
    void collect(const View& view) {
        entries_.clear();
        instances_.clear();
        shadows_.clear();
        const Environment& air = Environment::current();
        const auto sides = sides_of(view);
        const vec2 fog = fog_of(air);
        for (const Model* model : models) {
            // The layer's bit in the mask: layer 3 is seen if the mask contains 8.
            if (!model->mesh || !(view.layers >> model->object().layer() & 1)) continue;
            const Sphere around(*model, view.bend);
            const float distance = glm::distance(around.centre, view.eye);
            if (distance - around.radius > fog.x) continue;
            // Comes before the tests below, because a model out of view may still throw its shadow
            // into it, and a transparent one has a shadow too.
            if (model->shadow > 0) shadows_.add(*model, air, air.left_at(distance));
            if (model->shown_tint().a < 1 || !around.inside(sides)) continue;
            GpuMesh& mesh = on_gpu(model->mesh);
            // Clears what the last view left. Later models may reset it again, so the minimum is
            // taken only after this loop.
            mesh.nearest = 1e30f;
            // Whether even the far side is untouched by the fog. With a fog from 80 to 100 and a
            // radius of 5, a distance of 70 gives 25 / 20, so solid; 78 gives 17 / 20, so fading.
            const bool whole = (fog.x - distance - around.radius) * fog.y >= 1;
            entries_.push_back({model, &mesh, distance, whole ? solid : fading, mirrored(*model)});
        }
        for (const Entry& entry : entries_)
            entry.mesh->nearest = std::min(entry.mesh->nearest, entry.distance);
        // Needs the final `nearest` of each mesh, as the comparison reads it.
        std::sort(entries_.begin(), entries_.end());
        for (const Entry& entry : entries_) instances_.push_back(instance_of(*entry.model));
    }

    GpuMesh& on_gpu(const MeshPtr& mesh) {
        // The map holds pointers, so a GpuMesh stays where it is when the map grows and entries
        // can point to it.
        std::unique_ptr<GpuMesh>& held = meshes_[mesh.get()];
        // A new mesh may lie where one was that is gone.
        if (!held || held->dropped()) held = std::make_unique<GpuMesh>(mesh);
        return *held;
    }

    void upload(const std::vector<ModelInstance>& instances) const {
        glBindBuffer(GL_ARRAY_BUFFER, instance_buffer_);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(instances.size() * sizeof(ModelInstance)),
                     instances.data(), GL_STREAM_DRAW);
    }

    static void begin_state() {
        glEnable(GL_CULL_FACE);
        // Equal depth has to pass: after depth_only() the painted surface lies exactly at the
        // depth already written.
        glDepthFunc(GL_LEQUAL);
        glDepthMask(GL_TRUE);
        // The shader has already multiplied the colour by its opacity.
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }
    static void end_state() {
        glBindVertexArray(0);
        glDisable(GL_CULL_FACE);
        glFrontFace(GL_CCW);
    }

    /// Lays models down in depth before they are painted: so only what is behind shows through them, never
    /// their own back or each other.
    template <class Draw>
    void depth_only(Draw draw) {
        glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
        depth_.use();
        draw();
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
        // The caller paints next and expects the lit shader.
        lit_.use();
    }

    void draw_group(Batch& batch, Group group) const {
        // Splits the entries into runs that join and draws those of the group. With meshes A, A, B
        // the runs start at 0 and 2.
        for (std::size_t first = 0; first < entries_.size();) {
            std::size_t end = first + 1;
            while (end < entries_.size() && entries_[end].joins(entries_[first])) ++end;
            if (entries_[first].group == group)
                draw_run(batch, *entries_[first].mesh, entries_[first].mirrored, first, end - first);
            first = end;
        }
    }

    void draw_run(Batch& batch, const GpuMesh& mesh, bool mirrored, std::size_t first,
                  std::size_t count) const {
        // Meshes run clockwise seen from outside; mirrored, they run the other way, and culling
        // would take their front.
        glFrontFace(mirrored ? GL_CCW : GL_CW);
        mesh.draw(instance_buffer_, first, count);
        batch.count_draw_call();
    }

    static inline ModelSystem* current_ = nullptr;
    LitShader lit_;
    DepthShader depth_;
    BlobShadows shadows_;
    GLuint instance_buffer_ = 0;
    GpuPart part_{[this] { glGenBuffers(1, &instance_buffer_); }};
    // The key doesn't keep a mesh alive; dropped() tells when it is gone.
    std::unordered_map<const Mesh*, std::unique_ptr<GpuMesh>> meshes_;
    std::vector<Entry> entries_;
    std::vector<ModelInstance> instances_;
    std::vector<ModelInstance> single_;
};

}  // namespace

Model& Model::make(std::string name, MeshPtr mesh, Object* parent, vec3 place) {
    Object& object = Object::make(std::move(name), parent);
    object.transform().set_local_position(place);
    return object.add<Model>([&](Model& model) { model.mesh = std::move(mesh); });
}

void Model::on_enabled() {
    Drawable::on_enabled();
    models.push_back(this);
}

void Model::on_disabled() {
    Drawable::on_disabled();
    // Without this the next pass would follow a pointer to a model that may no longer exist.
    std::erase(models, this);
}

Color Model::shown_tint() const {
    if (!paint) return tint;
    const Color& shared = paint->color();
    // Opacities multiply too: 0.8 under a paint of 0.5 gives 0.4, so a paint alone can turn its
    // models transparent.
    return {tint.r * shared.r, tint.g * shared.g, tint.b * shared.b, tint.a * shared.a};
}

void Model::draw(Batch& batch, const View&) {
    if (!mesh) return;
    // At 1 the solid pass draws it, at 0 there is nothing to see; so no model is drawn twice.
    if (const float alpha = shown_tint().a; alpha > 0 && alpha < 1)
        ModelSystem::current()->draw_transparent(*this, batch);
}

std::unique_ptr<System> make_model_system() {
    return std::make_unique<ModelSystem>();
}

}  // namespace vt
