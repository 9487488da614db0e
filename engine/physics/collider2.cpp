/*
 * Keeps Box2D fixtures in step with 2D collider components. follow() compares the Transform's
 * version and the fields with what was last built, finds the b2Body to hold the fixtures, draws
 * the outline against it and calls build() when something differs. The holder is the nearest
 * body's b2Body or, without such a body, one of the collider's own; holder_ set with body_ null
 * means the latter and decides what gets destroyed. While lost_ is set, this pairing is out of
 * date and must be looked up again.
 */
#include "engine/physics/collider2.h"

#include <cmath>
#include <span>

#include "engine/model/triangles.h"
#include "engine/physics/space2.h"

namespace vt {
namespace {

// Box2D can't make areas of corners that lie closer together.
constexpr float thinnest = 0.005f;
// Serves as a length and, in simplify(), as the mean width below which an area vanishes.
constexpr float nothing = 1e-5f;
constexpr float farthest = 1e6f;
constexpr std::size_t most_corners = b2_maxPolygonVertices;

vec2 turned(vec2 v, float angle) {
    const float c = std::cos(angle);
    const float s = std::sin(angle);
    return {c * v.x - s * v.y, s * v.x + c * v.y};
}

bool nearly_same(const Outline2& a, const Outline2& b, float tolerance) {
    if (a.kind != b.kind || a.points.size() != b.points.size() || std::abs(a.radius - b.radius) > tolerance)
        return false;
    for (std::size_t i = 0; i < a.points.size(); ++i)
        if (glm::any(glm::greaterThan(glm::abs(a.points[i] - b.points[i]), vec2(tolerance)))) return false;
    return true;
}

// Counts the side from the last point back to the first, for open lines too. A single point gives
// 0.
float longest_side(const std::vector<vec2>& points) {
    float longest = 0;
    for (std::size_t i = 0; i < points.size(); ++i)
        longest = std::max(longest, glm::distance(points[i], points[(i + 1) % points.size()]));
    return longest;
}

/// How wide an area of that length must be: rounding leaves nothing of narrower ones.
float least_width(float length) {
    // Up to a length of 500 the fixed 0.005 holds; at 1000 the width must be 0.01.
    return std::max(thinnest, length * 1e-5f);
}

/// Whether there is something to touch, within what can be reckoned with.
bool is_something(const Outline2& outline) {
    // Negated so that NaN, which fails both comparisons, is turned away as well.
    for (const vec2 point : outline.points)
        if (!(std::abs(point.x) < farthest && std::abs(point.y) < farthest)) return false;
    const float size = outline.kind == Outline2::Kind::circle ? outline.radius : longest_side(outline.points);
    return size >= nothing && size < farthest;
}

/// What is left of an outline after scaling: thin areas become lines, and what has no size becomes nothing.
void simplify(Outline2& outline) {
    if (!is_something(outline)) outline.kind = Outline2::Kind::none;
    if (outline.kind != Outline2::Kind::area) return;
    // Area over longest side gives a mean width. An area of 10 by 0.001 has 0.001, below 0.005,
    // and becomes a loop; one of 10 by 0.000001 is below 0.00001 and becomes nothing.
    const float area = std::abs(double_area(outline.points)) / 2;
    const float length = longest_side(outline.points);
    if (area < length * nothing)
        outline.kind = Outline2::Kind::none;
    else if (area < length * least_width(length))
        outline.kind = Outline2::Kind::loop;
}

}  // namespace

void Collider2::on_enabled() {
    lost_ = true;
    Space2::current().add(*this);
}

void Collider2::on_disabled() {
    Space2::current().remove(*this);
    leave_holder();
}

void Collider2::on_destroyed() {
    Space2::current().contacts().forget(*this);
}

Body2* Collider2::body() const {
    return lost_ ? nearest_body() : body_.get();
}

Body2* Collider2::nearest_body() const {
    for (const Object* each = &object(); each; each = each->parent())
        if (Body2* body = each->get<Body2>(); body && body->body_) return body;
    return nullptr;
}

// Destroys nothing itself, as Box2D frees fixtures together with their b2Body. With the outline
// back at none, the next follow() sees a difference and builds again.
void Collider2::let_go() {
    holder_ = nullptr;
    body_ = nullptr;
    outline_.kind = Outline2::Kind::none;
    lost_ = true;
}

// A b2Body of its own goes with its fixtures; from a body's, just this collider's fixtures are
// taken, since others may share it. The test needs body_ as it was, so let_go() comes last.
void Collider2::leave_holder() {
    if (holder_ && !body_)
        Space2::current().world().DestroyBody(holder_);
    else
        clear_fixtures();
    let_go();
}

void Collider2::find_holder() {
    Body2* body = nearest_body();
    if (!holder_ || body_ != body) {
        leave_holder();
        body_ = body;
        holder_ = body ? body->body_ : nullptr;
    }
    // Comes last because leave_holder() sets lost_ through let_go().
    lost_ = false;
}

void Collider2::stand_alone() {
    const Pose2 pose = pose_of(transform());
    // One NaN or infinity spoils the sum, so this tests three numbers at once. A holder then stays
    // where it was, or isn't made, and follow() ends early without one.
    if (!std::isfinite(pose.position.x + pose.position.y + pose.angle)) return;
    if (!holder_) {
        holder_ = Space2::current().add_holder(pose);
    } else if (pose != pose_) {
        holder_->SetTransform(to_b2(pose.position), pose.angle);
        // SetTransform doesn't wake what sleeps against the holder.
        Space2::wake_touching(*holder_);
    }
    pose_ = pose;
}

// The columns of the world matrix, turned into the frame, scale and turn the points. For an object
// at (5, 0) scaled by 2 and an unturned frame at (3, 0), the corner (0.5, 0.5) becomes (1, 1) and,
// shifted by (2, 0), ends at (3, 1). In the object's own frame the shift is zero, which keeps
// rounding out of it. The offset is added first, so it is scaled and turned along.
void Collider2::draw_against(const Pose2& frame, bool own_frame, Outline2& outline) const {
    outline.kind = Outline2::Kind::none;
    outline.points.clear();
    outline.radius = 0;
    draw(outline);
    const mat4& world = transform().world();
    const vec2 x = turned(vec2(world[0]), -frame.angle);
    const vec2 y = turned(vec2(world[1]), -frame.angle);
    const vec2 shift = own_frame ? vec2(0) : turned(vec2(world[3]) - frame.position, -frame.angle);
    for (vec2& point : outline.points) {
        point += offset;
        point = x * point.x + y * point.y + shift;
    }
    const float width = glm::length(x);
    const float height = glm::length(y);
    // A circle stays a circle: radius 0.5 under a scale of (2, 3) gives 1.5. Flattened in one
    // direction it gets 0, and simplify() drops it.
    outline.radius *= std::min(width, height) < nothing ? 0 : std::max(width, height);
    simplify(outline);
}

void Collider2::follow(bool fields_too) {
    const std::uint32_t version = transform().version();
    const bool moved = version != version_ || lost_;
    if (!moved && !fields_too) return;
    // No body can be nearer than one on the same object, so with that one a move alone needs no
    // new search.
    if (lost_ || (moved && !(body_ && &body_->object() == &object()))) find_holder();
    version_ = version;
    // Must come before the drawing, which takes pose_ as its frame. A holder that couldn't be made
    // earlier is tried again here.
    if (!body_ && (moved || !holder_)) stand_alone();
    if (!holder_) return;

    // Static so that the points keep their memory between calls; two calls must not overlap.
    static Outline2 fresh;
    const Pose2& frame = body_ ? body_->shown_ : pose_;
    draw_against(frame, !body_ || &body_->object() == &object(), fresh);
    const Built built{trigger, object().layer(), material.friction, material.bounce};
    // Far out, rounding makes outlines tremble.
    const float tolerance = 1e-4f + 1e-6f * (std::abs(frame.position.x) + std::abs(frame.position.y));
    // Compares with the outline last built, not last drawn, so slow drift adds up until it counts.
    // At (1000, 1000) the tolerance is 0.0021.
    if (built == built_ && nearly_same(fresh, outline_, tolerance)) return;
    built_ = built;
    outline_ = fresh;
    build();
}

// A body's b2Body can hold fixtures of several colliders, hence the check of the owner. Ends at
// the first fixture for which visit returns true.
template <class Visit>
bool Collider2::any_fixture(Visit visit) const {
    if (!holder_) return false;
    for (b2Fixture* fixture = holder_->GetFixtureList(); fixture; fixture = fixture->GetNext())
        if (&Space2::collider_of(*fixture) == this && visit(*fixture)) return true;
    return false;
}

void Collider2::clear_fixtures() {
    if (!holder_) return;
    for (b2Fixture* fixture = holder_->GetFixtureList(); fixture;) {
        // Read before DestroyFixture frees the fixture.
        b2Fixture* next = fixture->GetNext();
        if (&Space2::collider_of(*fixture) == this) holder_->DestroyFixture(fixture);
        fixture = next;
    }
    if (body_) body_->weighed_ = false;
}

void Collider2::build() {
    clear_fixtures();
    b2FixtureDef def;
    def.userData.pointer = reinterpret_cast<uintptr_t>(this);
    def.isSensor = built_.trigger;
    def.friction = built_.friction;
    def.restitution = built_.bounce;
    // CreateFixture clones the shape, so the local shapes below may go out of scope.
    const auto add = [&](const b2Shape& shape) {
        def.shape = &shape;
        holder_->CreateFixture(&def);
    };
    // Takes no more corners than the array holds; larger outlines must be cut up first.
    const auto add_area = [&](std::span<const vec2> corners) {
        b2Vec2 points[most_corners];
        for (std::size_t i = 0; i < corners.size(); ++i) points[i] = to_b2(corners[i]);
        b2PolygonShape shape;
        shape.Set(points, static_cast<int>(corners.size()));
        add(shape);
    };
    const std::vector<vec2>& points = outline_.points;

    if (outline_.kind == Outline2::Kind::circle) {
        b2CircleShape shape;
        shape.m_p = to_b2(points[0]);
        shape.m_radius = outline_.radius;
        add(shape);
    } else if (outline_.kind == Outline2::Kind::area && points.size() <= most_corners && is_convex(points)) {
        add_area(points);
    } else if (outline_.kind == Outline2::Kind::area) {
        for (const auto& corners : cut_into_triangles(points)) {
            std::vector<vec2> triangle;
            for (const int corner : corners) triangle.push_back(points[corner]);
            const float length = longest_side(triangle);
            // Double area over longest side is the triangle's height. A longest side of 2 and a
            // double area of 0.008 give 0.004, under 0.005, so that triangle is left out.
            if (double_area(triangle) > length * least_width(length)) add_area(triangle);
        }
    } else if (outline_.kind != Outline2::Kind::none) {
        // A loop has as many sides as points, a line one fewer: four points give four or three.
        const std::size_t last = outline_.kind == Outline2::Kind::loop ? points.size() : points.size() - 1;
        for (std::size_t i = 0; i < last; ++i) {
            const vec2 end = points[(i + 1) % points.size()];
            if (glm::distance(points[i], end) < thinnest) continue;
            b2EdgeShape shape;
            shape.SetTwoSided(to_b2(points[i]), to_b2(end));
            add(shape);
        }
    }
}

// Draws afresh against the world's origin instead of asking the fixtures, so changed fields count
// at once and no holder is needed.
Collider2::Bounds Collider2::bounds() const {
    Outline2 outline;
    draw_against({}, false, outline);
    if (outline.kind == Outline2::Kind::none)
        return {vec2(transform().position()), vec2(transform().position())};
    Bounds bounds{outline.points[0], outline.points[0]};
    for (const vec2 point : outline.points) {
        bounds.min = glm::min(bounds.min, point - outline.radius);
        bounds.max = glm::max(bounds.max, point + outline.radius);
    }
    return bounds;
}

// Tries pairs of fixtures until two overlap; a collider without fixtures touches nothing.
bool Collider2::touches(const Collider2& other) const {
    Space2::current().show_to_queries();
    return any_fixture([&](b2Fixture& own) {
        return other.any_fixture([&](b2Fixture& its) {
            return b2TestOverlap(own.GetShape(), 0, its.GetShape(), 0, own.GetBody()->GetTransform(),
                                 its.GetBody()->GetTransform());
        });
    });
}

void BoxCollider2::draw(Outline2& outline) const {
    const vec2 half = size * 0.5f;
    outline.kind = Outline2::Kind::area;
    outline.points.assign({{-half.x, -half.y}, {half.x, -half.y}, {half.x, half.y}, {-half.x, half.y}});
}

// The centre is kept as a point, so offset and frame move it just as they move corners.
void CircleCollider2::draw(Outline2& outline) const {
    outline.kind = Outline2::Kind::circle;
    outline.points.assign({vec2(0)});
    outline.radius = radius;
}

// Too few points leave the kind at none, as draw_against() set it.
void PolygonCollider2::draw(Outline2& outline) const {
    if (points.size() < 3) return;
    outline.kind = Outline2::Kind::area;
    outline.points.assign(points.begin(), points.end());
}

void EdgeCollider2::draw(Outline2& outline) const {
    if (points.size() < 2) return;
    outline.kind = closed ? Outline2::Kind::loop : Outline2::Kind::line;
    outline.points.assign(points.begin(), points.end());
}

void add_trigger(Object& object, vec2 size, vec2 offset) {
    object.add<BoxCollider2>([&](BoxCollider2& box) {
        box.size = size;
        box.offset = offset;
        box.trigger = true;
    });
}

void add_trigger(Object& object, float radius) {
    object.add<CircleCollider2>([radius](CircleCollider2& circle) {
        circle.radius = radius;
        circle.trigger = true;
    });
}

}  // namespace vt
