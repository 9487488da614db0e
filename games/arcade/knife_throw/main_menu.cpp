/*
 * Once a second the home screen asks whether the gift is due, and either opens the button and
 * blinks the label or shows the time left. A press pays the apples at once and sets the next gift
 * time; the box, confetti and flying apples that follow are only for show. They hang under one
 * object, which is taken down after two seconds.
 */
#include "games/arcade/knife_throw/main_menu.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "games/arcade/knife_throw/effects.h"
#include "games/arcade/knife_throw/game_manager.h"
#include "games/arcade/knife_throw/knife_shop.h"
#include "games/common/parts.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

constexpr int minGiftApple = 40;
constexpr int maxGiftApple = 70;  // never reached

/// An apple springs out of the box and flies to where apples are counted.
void throw_apple(Object& gift, vec3 target, int number) {
    Object& apple = ui::icon(gift, "Apple", "apple").size(150, 150);
    // In radians, about 29 to 151 degrees, so the sine stays positive and the apple rises before
    // it flies off.
    const float way = Random::real(0.5f, 2.64f);  // upwards
    const float wait = 0.45f + 0.05f * static_cast<float>(number);
    apple.transform().set_local_scale(0);
    scale_to(apple, 1, 0.2f).delay(wait);
    move_to(apple, vec3(std::cos(way), std::sin(way), 0) * Random::real(260, 460), 0.35f)
        .ease(ease::out_cubic)
        .delay(wait)
        .then([&apple, target] {
            scale_to(apple, 0.5f, 0.4f);
            move_to_world(apple, target, 0.4f).ease(ease::in_quad).then([&apple] { destroy(apple); });
        });
}

}  // namespace

void JabwoodMainMenu::on_started() {
    updateGiftStatus();
    delay(
        "updateGiftStatus", 1, [this] { updateGiftStatus(); }, 1);
    JabwoodKnifeShop::Instance()->UpdateUI();
}

void JabwoodMainMenu::updateGiftStatus() {
    const bool due = JabwoodGameManager::GiftAvalible();
    giftButton->set_interactable(due);
    if (due) {
        // Out and in take 0.8 seconds together, so one blink is over before the next check starts
        // another.
        fade_to(*giftLableCanvasGroup, 0, 0.4f).then([this] { fade_to(*giftLableCanvasGroup, 1, 0.4f); });
        giftLable->set_text("惊喜礼包!");
    } else {
        giftLable->set_text(long_clock_text(JabwoodGameManager::RemendingTimeSpanForGift()));
    }
}

void JabwoodMainMenu::OnGiftClick() {
    const int count = Random::range(minGiftApple, maxGiftApple);
    log_info("You got " + std::to_string(count) + " Apples");
    knives.earn(count);
    // Set before the status is read again, so that the button follows the new time now and not at
    // the next check.
    JabwoodGameManager::SetNextGiftTime();
    updateGiftStatus();
    show_gift();
    hub::play("KnifeGift");
    // The last of the 14 apples waits 1.1 seconds and flies for 0.75, so it has arrived at 1.85,
    // before its parent is destroyed.
    delay("HideGiftParticle", 2, [this] { HideGiftParticle(); });
}

void JabwoodMainMenu::show_gift() {
    giftBlackScreen->set_active(true);
    Object& gift = ui::box(*giftBlackScreen, "Gift").size(0, 0);
    Object& box = ui::icon(gift, "Box", "gift_red").size(420, 420);
    ui::pop_up(box);
    rock(box);
    throw_confetti(vec3(0));
    const vec3 target = apples->transform().position();
    for (int i = 0; i < 14; ++i) throw_apple(gift, target, i);
}

void JabwoodMainMenu::HideGiftParticle() {
    destroy(giftBlackScreen->at("Gift"));
    giftBlackScreen->set_active(false);
}

}  // namespace vt::knife_throw
