/*
 * Lets the player leaf through the roster of characters and shows each one's figure, name and
 * numbers. Buttons, swipes and the opening spin all end in bring_next, which moves the indices,
 * puts the next figure at its starting point and calls UpdateUI; on_frame then slides the figures
 * and the belt. StartGame must run before any change, since it fills in the roster's size and the
 * objects that bring_next uses. A separate component lets a figure shoot to alternating sides.
 */
#include "games/action/duel/character_select.h"

#include <algorithm>
#include <cstdio>

#include "engine/draw/camera.h"
#include "engine/input/pointer_event.h"
#include "engine/scene/time.h"
#include "engine/ui/rect.h"
#include "games/action/duel/player.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

std::string plain_number(float value) {
    // Seven significant digits without trailing zeros: 1.5 stays "1.5" and 100 becomes "100".
    char text[32];
    std::snprintf(text, sizeof text, "%.7g", value);
    return text;
}

int wrapped(int index, int count) {
    // Adding count first keeps a step below zero positive: -1 of 5 gives 4, and 5 of 5 gives 0.
    // The count must not be zero.
    return (index + count) % count;
}

vec2 in_world(vec2 screen) {
    return vec2(Camera::main()->to_world(screen));
}

}  // namespace

void DuelmarkPlayerCharacterSelectStats::ChangeTexts(int index) {
    const auto& character = DuelmarkPlayerMenuSettings::Instance()->scriptableCharacters.at(index);
    healthText->set_text(plain_number(character.maxHealth));
    damageText->set_text(plain_number(character.bulletDamage));
    speedText->set_text(plain_number(character.speed));
    bulSpeedText->set_text(plain_number(character.bulletSpeed));
}

void DuelmarkPlayerSelectCharacter::StartGame() {
    changeButtons->set_active(false);
    charactersCount = static_cast<int>(DuelmarkPlayerMenuSettings::Instance()->scriptableCharacters.size());
    for (const Ref<Object>& slot : Characters)
        slot->transform().set_position(vec3(characterTransitionPoints.right, 0));
    conveyorBelt = find_object("ConveyorBelt");
    characterSelectStats = find_object("StatsWindow")->need<DuelmarkPlayerCharacterSelectStats>();
    // An opening spin through the roster.
    for (int i = 0; i < 6; ++i)
        delay(1.15f + 0.2f * static_cast<float>(i), [this] { ChangeCharacterRight(); });
    delay(2.15f, [this] { changeButtons->set_active(true); });
}

void DuelmarkPlayerSelectCharacter::ChangeCharacterRight() {
    bring_next(1);
}
void DuelmarkPlayerSelectCharacter::ChangeCharacterLeft() {
    bring_next(-1);
}

void DuelmarkPlayerSelectCharacter::bring_next(int step) {
    direction_ = step;
    prevID = characterID;
    characterID = wrapped(characterID + step, charactersCount);
    // A few figures take turns for the whole roster, so they are counted separately. With 6
    // characters and 2 figures, a step right from character 5 on figure 1 leads to character 0 on
    // figure 0.
    convCharacterID = wrapped(convCharacterID + step, static_cast<int>(Characters.size()));
    // The new figure enters from the side opposite to the one where the old one leaves: on a step
    // right it comes from the left.
    const auto start = [&](const TransitionPoints& points) { return step > 0 ? points.left : points.right; };
    Characters[convCharacterID]->transform().set_position(vec3(start(characterTransitionPoints), 0));
    conveyorBelt->need<Rect>().set_position(start(conveyorTransitionPoints));
    hub::play("Slide", 0.6f);
    UpdateUI();
}

void DuelmarkPlayerSelectCharacter::UpdateUI() {
    Characters[convCharacterID]->need<DuelmarkPlayerPlayer>().SetNewCharacter(characterID);
    DemoCharacter->need<DuelmarkPlayerPlayer>().SetNewCharacter(characterID);
    // Hidden before the new name is shown, so that a roster of one, where both are the same, still
    // shows its name.
    Names[prevID]->set_active(false);
    Names[characterID]->set_active(true);
    characterSelectStats->ChangeTexts(characterID);
}

void DuelmarkPlayerSelectCharacter::on_frame() {
    if (direction_ == 0) return;
    // Each frame covers this share of the way that is left: a speed of 10 and a step of 0.02 s
    // give a fifth. The limit of 1 keeps a long frame from overshooting.
    const float share = std::clamp(characterChangeSpeed * Time::step(), 0.0f, 1.0f);
    const auto slide = [share](Object& slot, vec2 to) {
        slot.transform().set_position(glm::mix(slot.transform().position(), vec3(to, 0), share));
    };
    slide(*Characters[convCharacterID], characterTransitionPoints.middle);
    Rect& belt = conveyorBelt->need<Rect>();
    belt.set_position(glm::mix(belt.position(), conveyorTransitionPoints.middle, share));
    // One step back from the current figure is the one that was in the middle before.
    const int leaving = wrapped(convCharacterID - direction_, static_cast<int>(Characters.size()));
    slide(*Characters[leaving],
          direction_ > 0 ? characterTransitionPoints.right : characterTransitionPoints.left);
}

void DuelmarkPlayerSelectCharacter::SelectCharacterButton() {
    DuelmarkPlayerMenuSettings::Instance()->choose_character(characterID);
}

void DuelmarkPlayerCharacterSelectSwipe::StartGame() {
    cs = need<DuelmarkPlayerSelectCharacter>();
}

void DuelmarkPlayerCharacterSelectSwipe::on_drag_begin(const PointerEvent& event) {
    StartPos = in_world(event.press_position);
}

void DuelmarkPlayerCharacterSelectSwipe::on_drag_end(const PointerEvent& event) {
    // Measured in world units, like the threshold. A swipe no longer than that changes nothing.
    const float way = in_world(event.position).x - StartPos.x;
    if (way > threshold) cs->ChangeCharacterRight();
    if (way < -threshold) cs->ChangeCharacterLeft();
}

void DuelmarkPlayerCharacterSelectShooting::on_started() {
    // No sequence: in a long frame that would run before the first character has come.
    delay(
        "ShootIt", 1.2f, [this] { ShootIt(); }, 1.2f);
}

void DuelmarkPlayerCharacterSelectShooting::ShootIt() {
    pl->RotateToShoot(current);
    const vec2 place = vec2(transform().position());
    const vec2 left = place + vec2(100, 0);
    const vec2 right = place - vec2(100, 0);
    // Swaps the target between two points 100 units to either side. Any other value, such as the
    // one it starts with, is followed by the point at -100.
    current = current == right ? left : right;
}

}  // namespace vt::duel
