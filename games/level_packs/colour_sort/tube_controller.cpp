/*
 * Moves a tube through lifting, flying, pouring and receiving, and shapes its liquid on the way.
 * PourColor() links the two tubes and starts a flight; on arrival fly() hands over to
 * RotateTube(), and pour_on() then passes on one layer after another through AddColor() of the
 * receiver, until end_pour() cuts the link and sends the tube home. The count in layers_ doubles
 * as an index into ColorObjects, so the two must change together. The tilt set by flight or
 * pouring decides where lay_liquid_level() puts the liquid and where the stream begins.
 */
#include "games/level_packs/colour_sort/tube_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "games/level_packs/colour_sort/game_manager.h"
#include "hub/game.h"

namespace vt::colour_sort {
namespace {

constexpr vec3 over_other{2.5f, 7, 0};  // where a tube pours from
constexpr float layer_share = 1.0f / Layers::most;
constexpr float received_width = 1.8375f;
constexpr float flight_seconds = 0.26f;
constexpr int in_front = 20;  // a raised tube lies before the others

}  // namespace

// The name "7" gives liquid 7, while "0" and "10" change nothing. The tube reads the number back
// from the image in on_started().
void ColorSortPuzzle_LiquiDPivot::on_created() {
    const std::string& name = object().name();
    if (name.size() == 1 && name[0] >= '1' && name[0] <= '9')
        object().child(0).need<LiquidImage>().liquid = name[0] - '0';
}

void ColorSortPuzzleTubeController::on_started() {
    // With both ends equal and no duration the flight counts as finished, so fly() does nothing
    // until the first fly_to().
    Pos = flight_.from = flight_.to = transform().position();
    last_x_ = Pos.x;
    GM->tubesInGame.emplace_back(*this);
    // Active layers must lie at the bottom without gaps, because their count later serves as the
    // index of the next free one.
    for (int i = 0; i < Layers::most; ++i)
        if (ColorObjects[i]->active_self()) layers_.add(image(i).liquid);
    lay_liquid_level();
    if (layers_.empty()) GM->AddEmpty();
    if (layers_.full()) GM->AddFull();
}

// The order matters: fly() may start a pour that pour_on() continues in the same frame, and the
// level is laid after tilt and layer heights have changed. sway() comes last, as it measures how
// far the tube has moved.
void ColorSortPuzzleTubeController::on_frame() {
    fly();
    if (isrotating) pour_on();
    if (isAddingColor) grow_layer();
    if (isFull()) grow_when_full();
    lay_liquid_level();
    sway();
}

void ColorSortPuzzleTubeController::lift(bool up) {
    if (up) hub::play("ColorLift");
    show_in_front(up);
    fly_to(up ? Pos + vec3(0, lifted, 0) : Pos, 0, 0.14f);
}

void ColorSortPuzzleTubeController::PourColor(ColorSortPuzzleTubeController& OtherTube) {
    // The whole run of equal layers must fit, or nothing is poured. That is why pour_on() can hand
    // over layer after layer without asking again.
    if (layers_.empty() || !OtherTube.CheckCapacity(layers_.run(), layers_.top())) {
        hub::play("ColorRefuse");
        shake(OtherTube.object(), 0.14f, 0.25f);
        lift(false);
        return;
    }
    NextTube = OtherTube;
    OtherTube.source_ = *this;
    // It arrives tilted just far enough for its top layer to start flowing: 65 degrees with three
    // layers, 84 with one.
    fly_to(OtherTube.Pos + over_other, ColorSortPuzzleRotationData::SAngle4[layers_.count() - 1],
           flight_seconds);
}

void ColorSortPuzzleTubeController::RotateTube() {
    isrotating = true;
    PourSprite->begin(layers_.top());
    begin_layer();
}

// Needs the count after the previous layer was removed. The end angle of one layer is the start
// angle of the one below it, so the tilt runs on without a jump: three layers go from 65 to 75,
// then two from 75 to 84.
void ColorSortPuzzleTubeController::begin_layer() {
    rotationLerp = 0;
    IsAddColor = true;
    RotStart = ColorSortPuzzleRotationData::SAngle4[layers_.count() - 1];
    RotEnd = ColorSortPuzzleRotationData::EAngle4[layers_.count() - 1];
}

void ColorSortPuzzleTubeController::pour_on() {
    // A layer takes half a second, the same as in grow_layer(), so one tube fills as fast as the
    // other empties.
    rotationLerp = std::min(rotationLerp + 2 * Time::step(), 1.0f);
    // First of all: a long frame must not lose a layer.
    if (std::exchange(IsAddColor, false)) NextTube->AddColor(layers_.top());
    set_tilt(std::lerp(RotStart, RotEnd, rotationLerp));
    if (rotationLerp < 1) {
        // The layer shrinks with the tilt that remains: between 55 and 65 degrees, a tilt of 60
        // leaves half of its height.
        ColorObjects[layers_.count() - 1]->transform().set_local_scale(
            {1, layer_share * (RotEnd - tilt_) / (RotEnd - RotStart), 1});
        return;
    }
    // Asked before RemoveColor(), which shortens the run by the layer that has just flowed out.
    const bool goes_on = layers_.run() > 1;
    RemoveColor();
    goes_on ? begin_layer() : end_pour();
}

// The link is cleared before the flight home; otherwise fly() would take the landing for an
// arrival over the receiver and pour again. The receiver stays in motion until its own layer has
// grown.
void ColorSortPuzzleTubeController::end_pour() {
    isrotating = false;
    PourSprite->end();
    NextTube->source_ = nullptr;
    NextTube = nullptr;
    fly_to(Pos, 0, flight_seconds);
    if (layers_.empty()) GM->AddEmpty();
}

void ColorSortPuzzleTubeController::RemoveColor() {
    layers_.remove();
    // After the removal the count is the index of the layer that went: from three layers it drops
    // to 2, and object 2 is hidden.
    ColorObjects[layers_.count()]->set_active(false);
}

// Until layers_.add() the count is the index of the new layer, so sound, scale and image come
// before it. The layer counts as present from the start, although it still has no height.
void ColorSortPuzzleTubeController::AddColor(Liquid liquid) {
    if (layers_.empty())
        GM->RemoveEmpty();
    else  // the one before it may lack a frame
        ColorObjects[layers_.count() - 1]->transform().set_local_scale({received_width, layer_share, 1});
    hub::play("ColorPour", 1, Sound::pitch_of_note(layers_.count()));
    Object& layer = *ColorObjects[layers_.count()];
    layer.transform().set_local_scale({received_width, 0, 1});
    image(layers_.count()).liquid = liquid;
    layer.set_active(true);
    layers_.add(liquid);
    isAddingColor = true;
    ColorLerp = 0;
    sway_speed_ += Random::chance(0.5f) ? 1.2f : -1.2f;
    if (layers_.full()) GM->AddFull();
}

void ColorSortPuzzleTubeController::grow_layer() {
    ColorLerp = std::min(ColorLerp + 2 * Time::step(), 1.0f);
    isAddingColor = ColorLerp < 1;
    ColorObjects[layers_.count() - 1]->transform().set_local_scale(
        {received_width, layer_share * ColorLerp, 1});
    // This runs once for a full tube: isAddingColor is now false, so on_frame() does not come back
    // here.
    if (isFull() && !isAddingColor) delay(0.15f, [this] { close(); });  // the stream has ended by then
}

void ColorSortPuzzleTubeController::close() {
    hub::play("ColorFull");
    const Color color = color_of(layers_.top());
    const vec3 mouth = transform().position() + vec3(0, glass::rim + 0.4f, 0);
    throw_particles(mouth, 30,
                    {.life = {0.5f, 1.1f},
                     .speed = {3, 9},
                     .size = {0.18f, 0.5f},
                     .colors = {color, Color::lerp(color, Color::white, 0.6f)},
                     .spread = 130,
                     .gravity = {0, -12, 0}});
    cork->set_active(true);
    // The resting place is read before the cork is raised, so that it drops back to exactly there.
    const vec3 place = cork->transform().local_position();
    cork->transform().set_local_position(place + vec3(0, 2.4f, 0));
    move_to(*cork, place, 0.45f).ease(ease::out_bounce);
}

// Scaling about the tube's origin would move its foot, so the position makes up for it: at 1.1 it
// shifts by -0.1 times glass::foot. It is set from Pos after fly() and so overrides a flight.
void ColorSortPuzzleTubeController::grow_when_full() {
    constexpr float grown = 1.1f;
    const float scale = std::min(transform().local_scale().x + Time::step(), grown);
    transform().set_local_scale(scale);
    transform().set_position(Pos + vec3(0, (1 - scale) * glass::foot, 0));  // it stays on the counter
}

// Starts from the present place and tilt, so a new flight can replace an unfinished one without a
// jump.
void ColorSortPuzzleTubeController::fly_to(vec3 place, float tilt, float seconds) {
    flight_ = {transform().position(), place, tilt_, tilt, seconds, 0};
}

void ColorSortPuzzleTubeController::fly() {
    // A finished flight stops here, so what follows the last step happens once for each flight.
    if (flight_.passed >= flight_.seconds) return;
    flight_.passed += Time::step();
    const float share = std::min(flight_.passed / flight_.seconds, 1.0f);
    const bool up = flight_.to.y > flight_.from.y;
    const float height = up ? ease::out_quad(share) : ease::in_out_quad(share);
    transform().set_position({std::lerp(flight_.from.x, flight_.to.x, ease::in_out_sine(share)),
                              std::lerp(flight_.from.y, flight_.to.y, height), 0});
    set_tilt(std::lerp(flight_.tilt_from, flight_.tilt_to, up ? share : ease::out_quad(share)));
    if (share < 1) return;
    if (NextTube) return RotateTube();
    // A tube that has only been lifted ends above Pos, and stays in front without the sound of
    // standing down.
    if (flight_.to != Pos) return;
    hub::play("ColorStand", 0.5f);
    show_in_front(false);
}

// The pivot turns back by the same angle to keep the layers level, and is widened so that they
// still span the tilted glass. Its height shrinks to half at 90 degrees, which lay_liquid_level()
// takes into account. A flight ends on exactly its target tilt, so the comparison with 0 holds
// after landing.
void ColorSortPuzzleTubeController::set_tilt(float tilt) {
    tilt_ = tilt;
    transform().set_local_degrees({0, 0, tilt});
    Transform& pivot = ColorsPivot->transform();
    pivot.set_local_degrees({0, 0, -tilt});
    pivot.set_local_scale({tilt == 0 ? 1.0f : 10.0f, 1 - tilt / 180, 1});
}

/// The deeper a glass tilts, the closer the liquid comes to its lip; while it flows, it stands there.
void ColorSortPuzzleTubeController::lay_liquid_level() {
    if (layers_.empty()) return;
    const int count = layers_.count();
    const float angle = glm::radians(tilt_);
    float height = 0;
    for (int i = 0; i < count; ++i) height += ColorObjects[i]->transform().local_scale().y * glass::filled;
    height *= ColorsPivot->transform().local_scale().y;
    // Both are heights above the tube's origin: where the surface would stand by the number of
    // layers, and where the left corner of the rim is after the turn. The tilt blends from the
    // first to the second, reaching the lip at the angle where the top layer starts to flow.
    const float resting = (glass::ground + static_cast<float>(count) * glass::layer) * std::cos(angle);
    const float lip = glass::rim * std::cos(angle) - glass::half_width * std::sin(angle);
    const float near = glm::smoothstep(0.0f, ColorSortPuzzleRotationData::SAngle4[count - 1], tilt_);
    const float foot = tilt_ == 0 ? glass::ground : std::lerp(resting, lip, near) - height;
    // In the axes of the tilted tube, sine and cosine of the tilt point straight up, so the
    // liquid's foot moves vertically on screen.
    ColorsPivot->transform().set_local_position({foot * std::sin(angle), foot * std::cos(angle), 0});
    // NextTube is set as long as isrotating holds; end_pour() clears both.
    if (!isrotating) return;
    const vec3 edge = transform().to_world({-glass::half_width, glass::rim, 0});
    PourSprite->follow(vec2(edge), NextTube->surface());
}

// Includes the layer that is still growing, so the stream's end rises with it. The pivot's own
// scale is left out, which fits an upright tube, where it is 1.
float ColorSortPuzzleTubeController::surface() const {
    float height = glass::ground;
    for (int i = 0; i < layers_.count(); ++i)
        height += ColorObjects[i]->transform().local_scale().y * glass::filled;
    return transform().to_world({0, height, 0}).y;
}

/// The surface lags behind what the glass does, and comes to rest a while after it.
void ColorSortPuzzleTubeController::sway() {
    constexpr float stiffness = 170, drag = 4.5f, inertia = 0.03f, highest = 0.32f;
    const float step = std::min(Time::step(), 0.03f);
    // Without this a frame of no length would divide by zero below.
    if (step == 0) return;
    const float speed = (transform().position().x - last_x_) / step;
    last_x_ = transform().position().x;
    sway_speed_ += (speed - std::exchange(speed_, speed)) * inertia * 4;
    sway_speed_ -= (stiffness * sway_ + drag * sway_speed_) * step;
    sway_ = std::clamp(sway_ + sway_speed_ * step, -highest, highest);
    // At the lip it stands still.
    float rise = sway_ * std::max(0.0f, 1 - tilt_ / ColorSortPuzzleRotationData::SAngle4[Layers::most - 1]);
    // From the top down, each boundary takes 0.4 of the sway above it: 0.3, then 0.12, then 0.048.
    // The lower edge of a layer gets the same value as the surface of the next, so no gap opens
    // between them.
    for (int i = layers_.count() - 1; i >= 0; --i) {
        LiquidImage& layer = image(i);
        layer.highest = i == layers_.count() - 1;
        layer.sway = rise;
        rise *= 0.4f;
        layer.sway_below = rise;
    }
}

void ColorSortPuzzleTubeController::show_in_front(bool front) {
    // The comparison keeps a part from being raised or lowered twice: 3 becomes 23 and then 3
    // again. It needs resting orders from 0 to 19.
    for (Drawable* part : object().all_in_children<Drawable>(true))
        if ((part->order_in_layer >= in_front) != front) part->order_in_layer += front ? in_front : -in_front;
}

LiquidImage& ColorSortPuzzleTubeController::image(int layer) const {
    return ColorObjects[layer]->child(0).need<LiquidImage>();
}

}  // namespace vt::colour_sort
