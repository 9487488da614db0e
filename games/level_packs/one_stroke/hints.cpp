/*
 * Turns one press of the hint button into numbers that appear on the dots one by one. showHints
 * picks the next steps of the solution and queues their numbers, each with the label of its dot.
 * The animation takes the lowest number from that queue, gives it to the label and grows a ring
 * there; when the ring is full, it takes the next. A label that has received several numbers shows
 * them by turns.
 */
#include "games/level_packs/one_stroke/hints.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/scene/time.h"
#include "games/level_packs/one_stroke/player_data.h"
#include "hub/game.h"

namespace vt::one_stroke {
namespace {

constexpr int steps_a_hint = 3;
constexpr float number_seconds = 0.8f;
constexpr float grow_speed = 1.5f;
constexpr float largest_ring = 1.7f;
constexpr Color ink = Color::hex(0x0b1430);

}  // namespace

void OneLine_TextM::addString(const std::string& number) {
    texts.push_back(number);
    changeText();
}

// Restarting the clock gives the number now chosen its full 0.8 seconds. With one text the index
// stays at (0 + 1) % 1 = 0; when a second arrives it becomes 1, the new one.
void OneLine_TextM::changeText() {
    startTime = Time::now();
    if (!texts.empty()) index = (index + 1) % texts.size();
}

void OneLine_TextM::on_frame() {
    if (Time::now() - startTime > static_cast<double>(number_seconds)) changeText();
}

void OneLine_TextM::draw(Batch& batch, const View& view) {
    if (texts.empty()) return;
    const vec2 place = transform().position();
    draw_disc(batch, place, 0.27f, ink);
    draw_disc(batch, place, 0.225f, Color::white);
    block_.set(texts[index], {.size = 0.3f, .weight = Weight::bold, .color = ink});
    block_.draw(batch, transform().world(), view.unit_at(transform().position()));
}

// An empty queue hides the ring, which ends the chain. A call while a ring still grows cuts that
// ring short and goes on to the next number.
void OneLine_AnimationHandler::runAnimationAtPosition() {
    isVisble = !waiting_.empty();
    if (!isVisble) return;
    // This is a copy, because the erase below destroys the map's own entry.
    const auto [number, label] = *waiting_.begin();
    waiting_.erase(waiting_.begin());
    label->addString(std::to_string(number));
    transform().set_position(label->transform().position());
    scale = 0.6f;
    hub::play("OneLineHint");
}

void OneLine_AnimationHandler::on_fixed_step() {
    if (!isVisble) return;
    scale += Time::step() * grow_speed;
    if (scale >= largest_ring) runAnimationAtPosition();
}

void OneLine_AnimationHandler::draw(Batch& batch, const View&) {
    if (!isVisble) return;
    // Fades from 1.1 / 1.7, about 0.65, at the starting scale of 0.6 down to nothing at 1.7, some
    // 0.73 seconds later.
    const float alpha = (largest_ring - scale) / largest_ring;
    const auto ring = [&](float side, float width, const Color& color) {
        batch.shape(transform().world(),
                    {.size = vec2(side), .radius = side / 2, .border = width, .top = color, .bottom = color});
    };
    ring(scale * 0.8f + 0.06f, 0.16f, Color::white.with_alpha(alpha));
    ring(scale * 0.8f, 0.1f, Color(0, 0, 1, alpha));
}

bool OneLine_TextManger::showHints() {
    OneLine_PlayerData& player = *OneLine_PlayerData::instance;
    if (player.NumberOfHints < 1) return false;
    // The first press gives last = 3 and so steps 1 to 3, the second gives steps 4 to 6. Past the
    // end of the solution no step matches, and the press costs nothing.
    const int last = ++showHint * steps_a_hint;
    bool any = false;
    for (const Step& step : solution(reader->stroke().ways())) {
        if (step.number > last || step.number <= last - steps_a_hint) continue;
        any = true;
        // A step's end carries the number of the step after it. Step 1 queues 1 and 2, step 2
        // queues 2 and 3; the second 2 is dropped while the first still waits.
        animation->addAnimationToRun(step.number, label_at(step.from));
        animation->addAnimationToRun(step.number + 1, label_at(step.to));
    }
    if (any) {
        --player.NumberOfHints;
        player.SaveData();
    }
    animation->runAnimationAtPosition();
    return any;
}

// A label is made when its dot is first needed and then reused, so that a dot crossed several
// times gathers its numbers in one place.
OneLine_TextM& OneLine_TextManger::label_at(int position) {
    Ref<OneLine_TextM>& label = labels_[position];
    if (!label)
        label = Object::make("Number" + std::to_string(position), object())
                    .add<OneLine_TextM>([&](OneLine_TextM& made) {
                        made.order_in_layer = label_order;
                        made.transform().set_position(
                            OneLine_GridManager::GetGridManger().GetPosForGrid(position));
                    });
    return *label;
}

}  // namespace vt::one_stroke
