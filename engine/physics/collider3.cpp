/*
 * Turns 3D collider components into Bullet shapes and keeps them in step with Transform and
 * fields. follow() draws a Form3, scales it, swaps forms that Bullet can't use there, and compares
 * form and place with the last ones; a changed form goes through build(), while a changed place
 * alone keeps the shape. The shape hangs on a probe in the space's view and, for a solid collider
 * without a body, on a static stand in the world. With a body, follow() sets the body's
 * rebuild_due instead of placing a stand.
 */
#include "engine/physics/collider3.h"

#include <BulletCollision/CollisionShapes/btShapeHull.h>

#include <cmath>

#include "engine/model/mesh.h"
#include "engine/physics/space3.h"

namespace vt {
namespace {

constexpr float smallest = 1e-5f;
constexpr float margin = 0.01f;
constexpr int most_hull_points = 60;

bool nearly_same(vec3 a, vec3 b, float tolerance) {
    return glm::all(glm::lessThanEqual(glm::abs(a - b), vec3(tolerance)));
}

// A quaternion and its negative are the same rotation, hence the absolute value. The bound lets
// about 0.16 degrees pass as equal.
bool nearly_same(const Pose3& a, const Pose3& b, float tolerance) {
    return nearly_same(a.position, b.position, tolerance) &&
           std::abs(glm::dot(a.rotation, b.rotation)) > 1 - 1e-6f;
}

bool nearly_same(const Form3& a, const Form3& b) {
    return a.kind == b.kind && a.axis == b.axis && a.mesh == b.mesh && nearly_same(a.size, b.size, 1e-4f);
}

// Boxes, balls and capsules look the same mirrored, so they take the scale without its sign. A
// capsule along y, 1 wide and 2 high, scaled by (2, 3, 1), becomes 2 wide, by the greater scale
// across, and 6 high.
void scale(Form3& form, vec3 by) {
    if (form.kind == Form3::Kind::ground) return;
    const vec3 size = glm::abs(by);
    if (form.kind == Form3::Kind::box) {
        form.size *= size;
        if (std::min({form.size.x, form.size.y, form.size.z}) < smallest) form.kind = Form3::Kind::none;
    } else if (form.kind == Form3::Kind::ball) {
        form.size.x *= std::max({size.x, size.y, size.z});
        if (form.size.x < smallest) form.kind = Form3::Kind::none;
    } else if (form.kind == Form3::Kind::capsule) {
        form.size.x *= std::max(size[(form.axis + 1) % 3], size[(form.axis + 2) % 3]);
        form.size.y *= size[form.axis];
        if (form.size.x < smallest) form.kind = Form3::Kind::none;
    } else if (form.kind != Form3::Kind::none) {
        // For hulls and surfaces the size is the scale itself, sign included. The vertices are
        // multiplied by it later, so a negative scale mirrors the mesh.
        form.size = by;
        if (std::min({size.x, size.y, size.z}) < smallest) form.kind = Form3::Kind::none;
    }
}

std::shared_ptr<btCollisionShape> make_hull(const Form3& form) {
    btConvexHullShape all;
    for (const MeshVertex& vertex : form.mesh->vertices())
        all.addPoint(to_bt(vertex.position * form.size), false);
    // Adding points with false put off this step, which would otherwise run for every vertex.
    all.recalcLocalAabb();
    if (all.getNumPoints() <= most_hull_points) {
        auto hull = std::make_shared<btConvexHullShape>(all);
        hull->setMargin(margin);
        return hull;
    }
    // btShapeHull approximates the hull with few points, since Bullet's work for a hull grows with
    // their number.
    btShapeHull smaller(&all);
    smaller.buildHull(0);
    auto hull = std::make_shared<btConvexHullShape>(&smaller.getVertexPointer()->x(), smaller.numVertices());
    hull->setMargin(margin);
    return hull;
}

// Bullet's mesh shape refers to the triangles without owning them. The returned pointer leads to
// the shape but shares ownership of the whole Surfaced, so the triangles last as long as the shape
// is used; declared last, the shape is destroyed first.
std::shared_ptr<btCollisionShape> make_surface(const Form3& form) {
    struct Surfaced {
        btTriangleMesh triangles;
        std::unique_ptr<btBvhTriangleMeshShape> shape;
    };
    const auto made = std::make_shared<Surfaced>();
    const auto& vertices = form.mesh->vertices();
    const auto& indices = form.mesh->indices();
    // Indices left over at the end are ignored: 7 make two triangles.
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3)
        made->triangles.addTriangle(to_bt(vertices[indices[i]].position * form.size),
                                    to_bt(vertices[indices[i + 1]].position * form.size),
                                    to_bt(vertices[indices[i + 2]].position * form.size));
    made->shape = std::make_unique<btBvhTriangleMeshShape>(&made->triangles, true);
    made->shape->setMargin(margin);
    return {made, made->shape.get()};
}

std::shared_ptr<btCollisionShape> make_shape(const Form3& form) {
    if (form.kind == Form3::Kind::box) {
        auto box = std::make_shared<btBoxShape>(to_bt(form.size / 2.0f));
        // Bullet's box includes its margin, which has to stay below half the size: a box 0.02
        // thick gets 0.005 against a half of 0.01.
        box->setMargin(std::min({margin, form.size.x / 4, form.size.y / 4, form.size.z / 4}));
        return box;
    }
    if (form.kind == Form3::Kind::ball) return std::make_shared<btSphereShape>(form.size.x / 2);
    if (form.kind == Form3::Kind::capsule) {
        const float radius = form.size.x / 2;
        // Bullet measures a capsule between the centres of its caps: height 2 and width 1 leave 1.
        // A height below the width gives a ball.
        const float straight = std::max(form.size.y - form.size.x, 0.0f);
        if (form.axis == 0) return std::make_shared<btCapsuleShapeX>(radius, straight);
        if (form.axis == 2) return std::make_shared<btCapsuleShapeZ>(radius, straight);
        return std::make_shared<btCapsuleShape>(radius, straight);
    }
    if (form.kind == Form3::Kind::ground) return std::make_shared<btStaticPlaneShape>(btVector3(0, 1, 0), 0);
    if (form.kind == Form3::Kind::hull) return make_hull(form);
    if (form.kind == Form3::Kind::surface) return make_surface(form);
    return nullptr;
}

}  // namespace

Collider3::Inner::Inner(Collider3& owner) : owner(owner) {
    Space3::mark(probe, owner);
}

Collider3::Collider3() : inner_(std::make_unique<Inner>(*this)) {}
Collider3::~Collider3() = default;

void Collider3::on_enabled() {
    inner_->lost = true;
    Space3::current().add(*this);
}
void Collider3::on_disabled() {
    Space3::current().remove(*this);
}
void Collider3::on_destroyed() {
    // The space may be null here, and then there are no contacts to forget.
    if (Space3* space = Space3::if_any()) space->contacts().forget(*this);
}

// While lost is set the remembered body may be out of date, so the parents are searched again.
Body3* Collider3::body() const {
    return inner_->lost ? inner_->nearest_body() : inner_->body.get();
}

Body3* Collider3::Inner::nearest_body() const {
    for (const Object* each = &owner.object(); each; each = each->parent())
        if (Body3* found = each->get<Body3>(); found && found->inner_->live) return found;
    return nullptr;
}

// A lost collider leaves even when it finds the same body again, so that its shape is built anew.
// The flag is cleared last because leave_body() sets it.
void Collider3::Inner::find_body() {
    Body3* found = nearest_body();
    if (lost || body != found) {
        leave_body();
        body = found;
    }
    lost = false;
}

// The order matters: the body is told before it is forgotten, what touches the stand is woken
// while the stand is still in the world, and probe and stand are taken out before the shape they
// point to is let go. The empty form makes the next follow() build again.
void Collider3::Inner::leave_body() {
    if (body) body->inner_->rebuild_due = true;
    if (stand) {
        Space3::current().wake_touching(*stand);
        Space3::current().world().removeRigidBody(stand.get());
        stand.reset();
    }
    if (shape) Space3::current().view().removeCollisionObject(&probe);
    body = nullptr;
    shape = nullptr;
    form = {};
    lost = true;
}

void Collider3::Inner::follow(bool fields_too) {
    const Transform& transform = owner.transform();
    const bool moved = transform.version() != version || lost;
    if (!moved && !fields_too) return;
    if (lost || (moved && !(body && &body->object() == &owner.object()))) find_body();
    version = transform.version();

    Form3 fresh;
    owner.draw(fresh);
    scale(fresh, transform.scale());
    // Bullet's triangle meshes are meant for things that stand still and don't collide with one
    // another, so triggers and dynamic bodies get the hull instead. An endless plane can't have a
    // weight, so on a dynamic body it becomes nothing.
    const bool needs_hull = owner.trigger || (body && body->type == BodyType::dynamic);
    if (fresh.kind == Form3::Kind::surface && needs_hull) fresh.kind = Form3::Kind::hull;
    if (fresh.kind == Form3::Kind::ground && body && body->type == BodyType::dynamic)
        fresh.kind = Form3::Kind::none;

    Pose3 place{transform.to_world(owner.offset), transform.rotation()};
    if (body) {
        const Pose3& frame = body->inner_->shown;
        // The conjugate undoes a rotation of length 1. With the body at (1, 0, 0), turned 90
        // degrees about y, a collider at (1, 0, -2) gets the place (2, 0, 0) in the body's frame.
        const quat back = glm::conjugate(frame.rotation);
        const bool own = &body->object() == &owner.object();
        place.position = own ? transform.scale() * owner.offset : back * (place.position - frame.position);
        place.rotation = own ? quat(1, 0, 0, 0) : back * place.rotation;
    }
    // Far out, rounding makes places against a body tremble.
    const float tolerance = body ? 1e-4f + 1e-6f * glm::length(body->inner_->shown.position) : 0;
    // Without a body the slightest move counts, as it merely shifts the stand. Against a body a
    // change asks for a rebuild, so rounding is let pass.
    const bool same_place = body ? nearly_same(place, pose, tolerance) : place == pose;
    const bool same_form = nearly_same(fresh, form) && trigger == owner.trigger &&
                           layer == owner.object().layer() && material == owner.material;
    if (same_form && same_place) return;
    pose = place;
    if (!same_form) {
        form = fresh;
        trigger = owner.trigger;
        layer = owner.object().layer();
        material = owner.material;
        // Removes the stand too, so that place_stand() makes a new one with the new layer and
        // material.
        build();
    }
    if (body)
        body->inner_->rebuild_due = true;
    else
        place_stand();
}

// Probe and stand hold bare pointers to the old shape, so both are taken out before it is
// replaced. Without a shape the probe stays out of the view; leave_body() relies on this when it
// tests shape.
void Collider3::Inner::build() {
    Space3& space = Space3::current();
    if (shape) space.view().removeCollisionObject(&probe);
    if (stand) {
        space.wake_touching(*stand);
        space.world().removeRigidBody(stand.get());
        stand.reset();
    }
    shape = make_shape(form);
    if (!shape) return;
    probe.setCollisionShape(shape.get());
    space.view().addCollisionObject(&probe);
}

// A trigger gets no stand, just its probe, so nothing bumps into it.
void Collider3::Inner::place_stand() {
    if (!shape || trigger) return;
    Space3& space = Space3::current();
    if (!stand) {
        // Mass 0 makes a body static in Bullet.
        stand = std::make_unique<btRigidBody>(0, nullptr, shape.get());
        Space3::mark(*stand, owner);
        stand->setUserIndex(layer);
        stand->setFriction(material.friction);
        stand->setRestitution(material.bounce);
        stand->setWorldTransform(pose.bullet());
        space.world().addRigidBody(stand.get());
        return;
    }
    stand->setWorldTransform(pose.bullet());
    space.world().updateSingleAabb(stand.get());
    // Bullet doesn't wake sleeping bodies when a static one is moved by hand.
    space.wake_touching(*stand);
}

// The box is read from the probe, so the space is brought up to date first. Without a shape both
// corners are the Transform's position.
Collider3::Bounds Collider3::bounds() const {
    Space3::current().show_to_queries();
    if (!inner_->shape) return {transform().position(), transform().position()};
    btVector3 low, high;
    inner_->shape->getAabb(inner_->probe.getWorldTransform(), low, high);
    return {from_bt(low), from_bt(high)};
}

void BoxCollider3::draw(Form3& form) const {
    form.kind = Form3::Kind::box;
    form.size = size;
}

void SphereCollider3::draw(Form3& form) const {
    form.kind = Form3::Kind::ball;
    form.size = vec3(radius * 2);
}

// Width and full height, caps included; the third number stays unused, and scale() doesn't test it
// for capsules.
void CapsuleCollider3::draw(Form3& form) const {
    form.kind = Form3::Kind::capsule;
    form.size = {radius * 2, height, 0};
    form.axis = axis;
}

void GroundCollider3::draw(Form3& form) const {
    form.kind = Form3::Kind::ground;
}

// Without triangles the kind stays none. A surface asked for here may still become a hull in
// follow().
void MeshCollider3::draw(Form3& form) const {
    if (!mesh || mesh->indices().empty()) return;
    form.kind = convex ? Form3::Kind::hull : Form3::Kind::surface;
    form.mesh = mesh;
}

void add_trigger(Object& object, vec3 size, vec3 offset) {
    object.add<BoxCollider3>([&](BoxCollider3& box) {
        box.size = size;
        box.offset = offset;
        box.trigger = true;
    });
}

void add_ball_trigger(Object& object, float radius, vec3 offset) {
    object.add<SphereCollider3>([&](SphereCollider3& ball) {
        ball.radius = radius;
        ball.offset = offset;
        ball.trigger = true;
    });
}

}  // namespace vt
