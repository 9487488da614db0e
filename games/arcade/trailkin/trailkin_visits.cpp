/*
 * Lets young animals hop about by themselves, outside the flock. go_off_to_play() and come_back()
 * work out place, way and number of hops, and add_visitor() makes a figure of the current family
 * with a Visitor on it. The visitor's sequence then does the rest: it waits, hops, turns round and
 * waves, and either stays or shrinks away and destroys its object.
 */
#include "games/arcade/trailkin/trailkin_visits.h"

#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "games/arcade/trailkin/trailkin_figure.h"
#include "games/arcade/trailkin/trailkin_game_manager.h"

namespace vt::trailkin {
namespace {

constexpr float hop_seconds = 1 / 6.0f, pause = 0.06f;

/// One of the young that nobody leads.
class Visitor : public Component {
  public:
    vec3 way{0};
    int hops = 0;
    float after = 0;
    bool stays = false;

    void on_started() override { run(go()); }

  private:
    Sequence go() {
        transform().set_local_scale(stays ? 0.0f : 1.0f);
        co_await seconds(after);
        // Not awaited, so it grows while it makes its first hop.
        if (stays) scale_to(object(), 1, hop_seconds);
        for (int i = 0; i < hops; ++i) {
            need<Animator>().trigger("Jump");
            co_await move_to(object(), transform().local_position() + way, hop_seconds).wait();
            co_await seconds(pause);
        }
        turn_to(object(), {0, 180, 0}, 0.15f);
        need<Animator>().trigger("Wave");
        if (stays) co_return;
        co_await seconds(1.1f);
        // This one is awaited, or the object would be gone before it had shrunk. The puff comes
        // before destroy() because it still needs the place.
        co_await scale_to(object(), 0, 0.2f).ease(ease::in_back).wait();
        make_step_effect(transform().position());
        destroy(object());
    }
};

// The way must not be zero, since it is normalized for the rotation. It is also the length of one
// hop.
Object& add_visitor(vec3 place, vec3 way, const std::function<void(Visitor&)>& set_up) {
    const auto chosen = static_cast<std::size_t>(TK_CharacterManager::Instance->CurrentCharacterIndex());
    return build_asleep([&]() -> Object& {
        Object& young = Object::make("Visitor");
        young.transform().set_position(place);
        young.transform().set_rotation(look_rotation(glm::normalize(way)));
        add_figure(young, families()[chosen].young());
        young.add<Visitor>([&](Visitor& visitor) {
            visitor.way = way;
            set_up(visitor);
        });
        return young;
    });
}

}  // namespace

// Only reads from the young one and puts a visitor in its place; removing the original is left to
// the caller.
void go_off_to_play(Object& young, const TK_EnvironmentManager& meadow) {
    const vec3 place = young.transform().position();
    const Cell way =
        TK_EnvironmentUnitToRealWorldConverter::NormalizeWorldVector(young.transform().forward());
    const Cell from(glm::round(vec2(place.x, place.z)));
    // Counts the walkable cells straight ahead, two at most, and stops at the first that is
    // blocked. With 0 the visitor just turns and waves where it is.
    int hops = 0;
    while (hops < 2 && meadow.IsWalkableCeil(from + (hops + 1) * way)) ++hops;
    add_visitor(place, place_of(way), [&](Visitor& visitor) { visitor.hops = hops; });
}

std::vector<vec3> come_back(Object& parent, Cell mother, int count, const TK_EnvironmentManager& meadow) {
    constexpr int hops = 2;
    std::vector<vec3> places;
    float after = 0;
    // In order of preference. Blocked cells are skipped, so there can be fewer places than count,
    // and there are nine at most: go by the size of the result.
    for (const Cell beside : {Cell(-1, -1), Cell(1, -1), Cell(0, -2), Cell(-1, 0), Cell(1, 0), Cell(-1, 1),
                              Cell(1, 1), Cell(0, 2), Cell(0, 1)}) {
        if (static_cast<int>(places.size()) == count) break;
        if (!meadow.IsWalkableCeil(mother + beside)) continue;
        const vec3 place = place_of(mother + beside);
        // Points to the mother, 0.8 a hop. For the cell {1, 0} beside her the visitor starts 1.6
        // farther out, at 2.6, and two hops bring it to 1.
        const vec3 way = -0.8f * glm::normalize(place_of(beside));
        places.push_back(place);
        add_visitor(place - way * static_cast<float>(hops), way, [&](Visitor& visitor) {
            visitor.hops = hops;
            // Adds up over the loop, so they set out at 0.12, 0.24, 0.36 seconds.
            visitor.after = after += 0.12f;
            visitor.stays = true;
        }).set_parent(&parent);
    }
    return places;
}

}  // namespace vt::trailkin
