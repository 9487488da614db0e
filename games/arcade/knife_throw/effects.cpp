/*
 * Throws the particles for hits, gifts and cut apples, and breaks a whole log into slices. The
 * chip effects differ in count, colours and ParticleLook and meet in one helper, which shares the
 * count among the colours; sparks and apple halves call throw_particles themselves. burst_log also
 * makes an object of its own: it copies the log's place to that object, adds a LogPieces that
 * moves and draws the slices in each frame, and throws chips along with it. LogPieces destroys its
 * object when its time is over, so callers have nothing to clear up.
 */
#include "games/arcade/knife_throw/effects.h"

#include <cmath>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

constexpr int front = 20;  // before log, knives and apples

std::shared_ptr<const Picture> picture(const char* name) {
    return hub::picture("knife_throw", name);
}

// Either set has three colours, so the counts of 12, 21 and 45 that are thrown with them divide
// evenly.
std::vector<Color> wood_colors(bool blue) {
    if (blue) return {Color::hex(0x8cc8ff), Color::hex(0x4b97e6), Color::hex(0xd6ecff)};
    return {Color::hex(0xf6d194), Color::hex(0xc98645), Color::hex(0xffe9c4)};
}

/// Chips in these colours, which shrink away and never fade: so they stay clear over the pattern.
void throw_chips(vec3 place, int count, const std::vector<Color>& colors, ParticleLook look,
                 int order = front) {
    look.picture = picture("chip");
    look.end_size = 0.3f;
    look.spin = {-500, 500};
    for (const Color& color : colors) {
        look.color = look.end_color = color;
        // Whole division: 12 chips in three colours make 4 of each. A remainder is dropped, so 13
        // would still throw 12.
        throw_particles(place, count / static_cast<int>(colors.size()), look, order);
    }
}

/// The pieces of a log, cut like a cake, on their way down.
class LogPieces : public Drawable {
  public:
    std::shared_ptr<const Picture> picture;

    void on_created() override {
        constexpr int count = 7;
        constexpr float around = 6.2831853f;
        // Cut i lies at i sevenths of the circle, moved by up to 0.22 of a seventh either way.
        // Neighbours so keep at least 0.56 of a seventh between them, about 29 degrees, and the
        // cuts stay in order.
        const auto cut = [](int i) {
            return around * (static_cast<float>(i) + Random::real(-0.22f, 0.22f)) / count;
        };
        const float first = cut(0);
        // The cuts are angles within the log, but velocities are in the world. With the object's
        // own turn added, a slice flies off to the side on which it is seen.
        const float facing = glm::radians(transform().degrees().z);
        float from = first;
        for (int i = 1; i <= count; ++i) {
            // The last slice ends at the first cut plus a whole turn instead of at a new random
            // cut. That closes the circle without gap or overlap.
            const float to = i < count ? cut(i) : first + around;
            const float middle = (from + to) / 2;
            const vec2 outwards(std::cos(middle + facing), std::sin(middle + facing));
            pieces_.push_back({from, to, vec2(0),
                               outwards * Random::real(3.5f, 6) + vec2(0, Random::real(2.5f, 5)), 0,
                               Random::real(-220, 220)});
            from = to;
        }
    }

    void on_frame() override {
        const float step = Time::step();
        age_ += step;
        if (age_ > life) return destroy(object());
        for (Piece& piece : pieces_) {
            piece.velocity.y -= 24 * step;
            piece.offset += piece.velocity * step;
            piece.turn += piece.turn_speed * step;
        }
    }

    void draw(Batch& batch, const View&) override {
        // Opaque for the first second, then alpha falls to 0 over the last half: at an age of 1.25
        // it is 0.25 / 0.5 = 0.5.
        const Color tint = Color::white.with_alpha(std::min(1.0f, (life - age_) / 0.5f));
        for (const Piece& piece : pieces_) draw_piece(batch, piece, tint);
    }

  private:
    static constexpr float life = 1.5f;
    struct Piece {
        float from, to;  // radians
        vec2 offset;     // against where it was, in the world
        vec2 velocity;
        float turn;
        float turn_speed;
    };

    void draw_piece(Batch& batch, const Piece& piece, const Color& tint) const {
        constexpr float radius = 2, heart = 0.55f;
        const float middle = (piece.from + piece.to) / 2;
        // Straight from corner to corner, just outside the round edge.
        const float reach = radius / std::cos((piece.to - piece.from) / 4);
        const auto at = [](float angle, float distance) {
            return vec2(std::cos(angle), std::sin(angle)) * distance;
        };
        // Centre, first cut, middle, second cut. Each outer edge spans half the slice and is
        // nearest to the centre a quarter of the slice in, where it just touches the radius. A
        // slice of 51.4 degrees gets a reach of 2 / cos(12.9 degrees), about 2.05.
        const vec2 corners[] = {vec2(0), at(piece.from, reach), at(middle, reach), at(piece.to, reach)};
        const vec2 pivot = at(middle, radius * heart);
        const quat turn = from_degrees({0, 0, piece.turn});
        std::array<vec3, 4> places;
        std::array<vec2, 4> uvs;
        for (std::size_t i = 0; i < 4; ++i) {
            // Turned about a point 1.1 from the centre, inside the slice, so that it tumbles in
            // place and does not swing round the middle of the log.
            const vec3 turned = turn * vec3(corners[i] - pivot, 0) + vec3(pivot, 0);
            // The offset is added after the transform because it is in world units: the log's turn
            // and scale must not act on it.
            places[i] = transform().to_world(turned) + vec3(piece.offset, 0);
            // Taken from the corners before they are turned, so a slice keeps its own part of the
            // picture. -2 to 2 across the log becomes 0 to 1 across the picture.
            uvs[i] = glm::mix(picture->uv_low(), picture->uv_high(), corners[i] / (2 * radius) + 0.5f);
        }
        batch.quad(picture->source(), places, uvs, tint);
    }

    std::vector<Piece> pieces_;
    float age_ = 0;
};

}  // namespace

void throw_chips(vec3 place, bool blue) {
    throw_chips(place, 12, wood_colors(blue),
                {.life = {0.35f, 0.6f},
                 .speed = {2.5f, 6},
                 .size = {0.2f, 0.42f},
                 .direction = -90,
                 .spread = 150,
                 .gravity = {0, -14, 0}});
}

void throw_splash(vec3 place, float scale, bool blue) {
    constexpr int behind = -1;
    // Speed and size follow the scale but life does not, so a larger scale carries the chips
    // farther in the same time.
    throw_chips(place, 21, wood_colors(blue),
                {.life = {0.3f, 0.45f},
                 .speed = {18 * scale, 26 * scale},
                 .size = {0.5f * scale, 0.9f * scale},
                 .gravity = vec3(0)},
                behind);
}

void throw_sparks(vec3 place) {
    throw_particles(place, 26,
                    {.life = {0.2f, 0.5f},
                     .speed = {4, 11},
                     .size = {0.1f, 0.24f},
                     .colors = {Color::white, Color::hex(0xffe45e), Color::hex(0xffb545)},
                     .gravity = {0, -10, 0},
                     .glow = 0.5f},
                    front);
}

void split_apple(vec3 place) {
    // The directions are 52 and 128, mirrored about 90, and the spins have opposite signs, so the
    // halves part and roll opposite ways.
    for (const float side : {-1.0f, 1.0f})
        throw_particles(place + vec3(0.1f * side, 0, 0), 1,
                        {.picture = picture("apple_half"),
                         .life = 0.9f,
                         .speed = {3.5f, 5},
                         .size = 0.62f,
                         .end_size = 0.9f,
                         .end_color = Color::white,
                         .direction = 90 - 38 * side,
                         .spread = 20,
                         .gravity = {0, -20, 0},
                         .spin = -360 * side},
                        front);
    throw_particles(place, 14,
                    {.life = {0.3f, 0.6f},
                     .speed = {2, 6},
                     .size = {0.1f, 0.22f},
                     .colors = {Color::hex(0xfffbe0), Color::hex(0xffe9a0)},
                     .gravity = {0, -12, 0}},
                    front);
}

void throw_confetti(vec3 place) {
    throw_chips(
        place, 90,
        {look::spark, Color::hex(0xff8fb0), Color::hex(0x6fc6ff), Color::hex(0xb79bff), Color::white},
        {.life = {0.9f, 1.9f}, .speed = {3, 11}, .size = {0.3f, 0.6f}, .gravity = {0, -8, 0}, .drag = 1});
}

void burst_log(const Sprite& log, bool blue) {
    const Transform& place = log.transform();
    Object& pieces = Object::make("LogPieces");
    // The place is set before LogPieces is added, since its on_created reads the rotation to aim
    // the slices.
    pieces.transform().set_position(place.position());
    pieces.transform().set_rotation(place.rotation());
    pieces.transform().set_local_scale(place.scale());
    pieces.add<LogPieces>([&](LogPieces& it) {
        // The slices share ownership of the picture, so they can still be drawn when the log
        // itself is gone.
        it.picture = log.picture;
        it.order_in_layer = log.order_in_layer;
    });
    throw_chips(place.position(), 45, wood_colors(blue),
                {.life = {0.6f, 1.2f},
                 .speed = {3, 12},
                 .size = {0.25f, 0.5f},
                 .area = {2, 2, 0},
                 .gravity = {0, -20, 0}});
}

}  // namespace vt::knife_throw
