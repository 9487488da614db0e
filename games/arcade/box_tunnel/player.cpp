/*
 * Turns touches into the player's movement and keeps track of the wall it rides on. The controller
 * reads the touches each frame and slides the player along the wall, or asks zr_ChangerManager for
 * a flip; the corner detectors ask it for the next wall. Either way Change stores the new wall,
 * tells the listeners and has the controller put the player there, at once or smoothly. Sliding,
 * placing and stretching all depend on the current wall.
 */
#include "games/arcade/box_tunnel/player.h"

#include <algorithm>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/motion/easing.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/arcade/box_tunnel/movers.h"
#include "hub/game.h"

namespace vt::box_tunnel {
namespace {

enum class Third { left, middle, right };

Third third_of(const Pointer& touch) {
    // In whole pixels: a width of 1000 gives 333, so 332 is left, 333 to 665 middle and 666 right.
    const int third = static_cast<int>(Surface::screen_size().x) / 3;
    const auto x = static_cast<int>(touch.position.x);
    return x < third ? Third::left : x < 2 * third ? Third::middle : Third::right;
}

}  // namespace

const zr_SidesInfo& zr_ChangerManager::GetSide(zr_LevelSides side) const {
    const auto found = std::find_if(Sides.begin(), Sides.end(),
                                    [side](const zr_SidesInfo& each) { return each.Side == side; });
    // An unlisted side falls back to the first entry, so Sides must not be empty.
    return found == Sides.end() ? Sides.front() : *found;
}

void zr_ChangerManager::Change(zr_LevelSides side, bool isFlip, bool smooth) {
    // Set first, because DoChanger reads the new wall's offset and direction from here.
    CurrentSide = GetSide(side);
    zr_GlobalEvents::OnChangeSide(side, isFlip);
    zr_PlayerController::Instance()->DoChanger(smooth);
}

void zr_PlayerScale::OnUpdate(Transform& player) const {
    const bool vertical = zr_ChangerManager::Instance()->IsVertical();
    const vec3 target = m_State == State::Change ? OnChangeSide
                        : m_State == State::Flip ? (vertical ? FlipScaleVertical : FlipScaleHorizontal)
                                                 : DefaultScale;
    // A Lerp of 8 and a step of 1/60 s cover about 0.13 of the remaining difference.
    const float share = std::clamp(Time::step() * EaseLerp(Lerp), 0.0f, 1.0f);
    player.set_local_scale(glm::mix(player.scale(), target, share));
}

void zr_PlayerController::on_created() {
    zr_GlobalEvents::OnStartPlay.tell(*this, [this] { OnStartPlay(); });
    zr_GlobalEvents::OnFailGame.tell(*this, [this] { OnFailGame(); });
    zr_GlobalEvents::OnChangeSide.tell(*this, [this](zr_LevelSides, bool byFlip) { OnChangeSide(byFlip); });
}

void zr_PlayerController::OnStartPlay() {
    stop_all();
    CanControll = false;
    need<Animator>().set_enabled(true);
    run(begin());
}

Sequence zr_PlayerController::begin() {
    co_await seconds(0.5);
    need<Animator>().play("InitGame");
    co_await seconds(1);
    // From here on the position belongs to slide and the wall changes, so the animator must let go
    // of it. Control begins 1.5 seconds after the start.
    need<Animator>().set_enabled(false);
    CanControll = true;
}

void zr_PlayerController::OnFailGame() {
    CanControll = false;
    MoveDirection = 0;
    object().set_active(false);
}

void zr_PlayerController::OnChangeSide(bool byFlip) {
    if (!byFlip) ChangeScaleState(zr_PlayerScale::State::Change);
    if (CanControll) hub::play(byFlip ? "BoxFlip" : "BoxCorner");
}

void zr_PlayerController::on_frame() {
    if (CanControll) {
        // Touches come first, so that a press already moves the player in its own frame.
        read_touches();
        slide();
    } else {
        MoveDirection = 0;
    }
    m_Scale.OnUpdate(transform());
}

void zr_PlayerController::read_touches() {
    for (const Pointer& touch : Input::touches()) {
        // A tap may begin and end in the same frame.
        if (touch.down || touch.pressed) {
            const Third third = third_of(touch);
            if (third != Third::middle)
                MoveDirection = third == Third::left ? -1 : 1;
            else if (buttonRate < Time::now())
                Flip();
        }
        // A tap on a side that ends in its first frame thus moves nothing, while one in the middle
        // has already flipped.
        if (touch.released) MoveDirection = 0;
    }
}

void zr_PlayerController::Flip() {
    // Without this pause a finger held in the middle would flip the player every frame.
    buttonRate = Time::now() + 0.2;
    zr_ChangerManager::Instance()->Flip();
    // Must follow the flip: DoChanger stops all sequences there, which would also end the one that
    // takes the stretch back.
    ChangeScaleState(zr_PlayerScale::State::Flip);
}

void zr_PlayerController::slide() {
    vec3 place = transform().position();
    // MoveSpeed 2 makes 2 units in a step of 1/60 s. The signs below differ by wall, so that
    // holding right leads on from Down to Right, Up and Left.
    const float way = static_cast<float>(MoveDirection) * MoveSpeed * 60 * Time::step();
    switch (zr_ChangerManager::Instance()->Side()) {
        case zr_LevelSides::Left:
            place.y -= way;
            break;
        case zr_LevelSides::Right:
            place.y += way;
            break;
        case zr_LevelSides::Up:
            place.x -= way;
            break;
        case zr_LevelSides::Down:
            place.x += way;
            break;
    }
    // Both axes are clamped, so each wall's YOffSet has to lie within these limits, or sliding
    // would pull the player off the wall.
    place.x = std::clamp(place.x, HorizontalClamp.x, HorizontalClamp.y);
    place.y = std::clamp(place.y, VerticalClamp.x, VerticalClamp.y);
    transform().set_position(place);
}

void zr_PlayerController::ChangeScaleState(zr_PlayerScale::State state) {
    // An older wait would otherwise end the new state too early.
    stop("Scale");
    m_Scale.m_State = state;
    run(keep_scale(), "Scale");
}

Sequence zr_PlayerController::keep_scale() {
    co_await seconds(m_Scale.TimeMaintain);
    m_Scale.m_State = zr_PlayerScale::State::Idle;
}

void zr_PlayerController::DoChanger(bool smooth) {
    const float value = zr_ChangerManager::Instance()->GetSideInfo().YOffSet;
    if (smooth) {
        stop_all();
        run(SetYOffSetSmooth(value), "Flip");
    } else {
        stop("Flip");  // it would lead away from the new wall
        transform().set_position(on_wall(value));
    }
}

vec3 zr_PlayerController::on_wall(float YOffSet) const {
    // Only the axis across the wall changes; the place along it is kept.
    vec3 place = transform().position();
    (zr_ChangerManager::Instance()->IsVertical() ? place.y : place.x) = YOffSet;
    return place;
}

Sequence zr_PlayerController::SetYOffSetSmooth(float value) {
    constexpr float near = 0.005f;
    const vec3 target = on_wall(value);
    while (glm::distance(transform().position(), target) > near) {
        transform().set_position(move_towards(transform().position(), target, Time::step() * FlipLerp));
        co_await next_frame();
    }
    // Takes up the last 0.005 units, so that the player sits exactly on the wall. A flip that is
    // stopped on the way raises no dust.
    transform().set_position(target);
    dust->burst(14);
}

void zr_SideLimitDetector::on_trigger_stay(const Contact& contact) {
    if (contact.other.tag() != "Player") return;
    zr_ChangerManager& walls = *zr_ChangerManager::Instance();
    for (const Pointer& touch : Input::touches()) {
        if (!touch.down || touch.pressed) continue;  // a new press may still turn out to be one on a button
        const Third third = third_of(touch);
        // With LeftChange Down and RightChange Right, a finger held on the right third takes the
        // player from Down to Right, and one on the left third takes it back. On other walls
        // nothing happens.
        if (walls.Side() == LeftChange && third == Third::right)
            walls.Change(RightChange, false, false);
        else if (walls.Side() == RightChange && third == Third::left)
            walls.Change(LeftChange, false, false);
    }
}

}  // namespace vt::box_tunnel
