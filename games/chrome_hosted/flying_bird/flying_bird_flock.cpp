/*
 * Lets friends repeat the leader's flight with a delay. While the game is played, `on_late_frame`
 * stores the leader's place with its time in `way_`, and `place_at` finds where it was `late`
 * seconds ago for each friend. `join` adds friends up to `most` and then lets them roll instead;
 * `part` sends them off and forgets the way.
 */
#include "games/chrome_hosted/flying_bird/flying_bird_flock.h"

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/chrome_hosted/flying_bird/flying_bird_game_manager.h"
#include "hub/game.h"

namespace vt::flying_bird {
namespace {

constexpr std::size_t most = 6;
constexpr float apart = 0.36f;        // seconds
constexpr float join_seconds = 1.2f;  // from the edge of the view to its place
constexpr int beats_a_second = 10;
constexpr int flock_order = 4;  // behind the bird
constexpr float reach = 2.4f;

}  // namespace

void Bird_Flock::join() {
    if (friends_.size() == most) return roll();
    const std::vector<std::string>& looks = Bird_ResourcesManager::Instance->SkinList;
    Friend& joined = friends_.emplace_back();
    joined.sprite = Object::make("Friend", object()).add<Sprite>([](Sprite& sprite) {
        sprite.size = vec2(1.25f);
        sprite.order_in_layer = flock_order;
    });
    // The new friend is already counted, so the first one takes look 1; with four looks the order
    // is 1, 2, 3, 0, 1, 2. The list must not be empty.
    joined.look.set_main_texture(Bird_ResourcesManager::load(looks[friends_.size() % looks.size()]));
    joined.look.show(*joined.sprite);
    // The tween keeps the index, as a later `emplace_back` may move the friends in memory.
    const std::size_t index = friends_.size() - 1;
    // The first friend flies 0.61 seconds behind, the sixth 2.41. Each starts 4 seconds later than
    // that and catches up.
    const float place = 0.25f + apart * static_cast<float>(friends_.size());
    change_value(*this, place + 4, place, join_seconds, [this, index](float late) {
        friends_[index].late = late;
    }).ease(ease::out_quad);
    hub::play("StarEarned", 0.7f);
}

void Bird_Flock::roll() {
    hub::play("Cheer", 0.7f);
    for (std::size_t i = 0; i < friends_.size(); ++i)
        turn_by(friends_[i].sprite->object(), 360, 0.7f).delay(0.1f * static_cast<float>(i));
}

bool Bird_Flock::fetch(vec3 place) {
    for (const Friend& each : friends_) {
        Object& bird = each.sprite->object();
        if (glm::length(bird.transform().position() - place) > reach) continue;
        punch_scale(bird, 0.5f, 0.4f);
        return true;
    }
    return false;
}

void Bird_Flock::part() {
    for (Friend& each : friends_) {
        Object& bird = each.sprite->object();
        // This move holds only once the game is no longer being played, since `on_late_frame`
        // otherwise sets the places itself.
        move_to(bird, bird.transform().local_position() + vec3(9, 6, 0), 2.2f).ease(ease::in_quad);
    }
    way_.clear();
}

// Needs at least one moment, with times in rising order. Between x 5 at 10.0 and x 5.3 at 10.1,
// time 10.05 gives 5.15. A time before the first moment is continued backwards at 3 units a
// second, one after the last gives the last place.
vec3 Bird_Flock::place_at(double time) const {
    const auto after =
        std::find_if(way_.begin(), way_.end(), [&](const Moment& m) { return m.time >= time; });
    if (after == way_.end()) return way_.back().place;
    if (after == way_.begin()) return after->place - vec3(3 * (after->time - time), 0, 0);
    const Moment& before = *std::prev(after);
    const double share = (time - before.time) / (after->time - before.time);
    return before.place + (after->place - before.place) * static_cast<float>(share);
}

void Bird_Flock::on_late_frame() {
    const bool flying = Bird_GameManager::Instance->GameState == GAMESTATE_PLAYING;
    // A standing clock would fill the way with equal times and push out older places that are
    // still needed.
    if (flying && Time::step() > 0) {
        way_.push_back({Time::now(), leader->transform().position()});
        while (way_.size() > 300) way_.pop_front();
    }
    for (std::size_t i = 0; i < friends_.size(); ++i) {
        Friend& each = friends_[i];
        // Adding `i` keeps neighbours from beating their wings in step.
        each.look.show(*each.sprite, static_cast<int>(Time::now() * beats_a_second + i) % 3);
        if (flying) each.sprite->transform().set_position(place_at(Time::now() - each.late));
    }
}

}  // namespace vt::flying_bird
