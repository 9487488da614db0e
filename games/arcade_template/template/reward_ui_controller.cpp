/*
 * Runs the gift feast as one sequence on a panel that add_reward_ui builds hidden. Reward pays the
 * coins out and starts unwrap, which waits in turn for the shaking, the burst and the count before
 * it offers the close button. The rewarding_ flag spans that time and keeps both Reward and Close
 * from acting; closing hides the panel and then tells the owner through closed.
 */
#include "games/arcade_template/template/reward_ui_controller.h"

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/make_part.h"
#include "games/common/parts.h"
#include "games/common/sunburst.h"

namespace vt::arcade_template {

void RewardUIController::Reward(int rewardValue) {
    if (rewarding_) return;
    add_coins(rewardValue);
    run(unwrap(rewardValue));
}

void RewardUIController::Close() {
    if (rewarding_) return;
    object().set_active(false);
    if (closed) closed();
}

// Being turned off in mid-feast would otherwise leave the flag set, and Reward and Close would
// refuse from then on.
void RewardUIController::on_disabled() {
    rewarding_ = false;
}

Sequence RewardUIController::unwrap(int coins) {
    rewarding_ = true;
    for (const Ref<Object>& part : {congratsText, reward, sunburst, closeButton}) part->set_active(false);
    animatedGiftBox->set_active(true);
    co_await shake_box();
    co_await burst_box();
    animatedGiftBox->set_active(false);
    reward->set_active(true);
    // Counts one coin per step, so the time grows with the gift: 20 coins take at least 0.6
    // seconds. With 0 the loop is skipped and the text stays as it was.
    for (int i = 1; i <= coins; ++i) {
        rewardText->set_text(std::to_string(i));
        play_tick();
        co_await seconds(0.03);
    }
    co_await seconds(0.2);
    play_rewarded();
    congratsText->set_active(true);
    sunburst->set_active(true);
    ui::pop_up(*congratsText);
    punch_scale(*reward, 0.35f, 0.5f);
    co_await seconds(3);
    // Cleared before the button appears, since Close ignores presses while the flag is set.
    rewarding_ = false;
    closeButton->set_active(true);
    ui::pop_up(*closeButton);
}

Sequence RewardUIController::shake_box() {
    Group& look = animatedGiftBox->need<Group>();
    // An earlier burst_box has faded the box out. Its scale needs no such reset, because each pose
    // below sets it outright.
    look.opacity = 1;
    const double end = Time::now() + 2;
    while (Time::now() < end) {
        Transform& box = animatedGiftBox->transform();
        box.set_local_degrees({0, 0, Random::real(-10, 10)});
        box.set_local_scale({Random::real(0.9f, 1.3f), Random::real(0.9f, 1.3f), 1});
        co_await seconds(0.07);
    }
}

// The growth aims at 20 over 0.2 seconds but is cut at 0.15, so it covers at most three quarters
// of the way. From scale 1, after 0.075 seconds, the scale is 1 + 19 * 0.375 = 8.125 and the
// opacity 0.5.
Sequence RewardUIController::burst_box() {
    constexpr float length = 0.15f, to_full_size = 0.2f, full_size = 20;
    const double begun = Time::now();
    const vec3 size = animatedGiftBox->transform().local_scale();
    for (float gone = 0; gone < length; gone = static_cast<float>(Time::now() - begun)) {
        animatedGiftBox->transform().set_local_scale(size + (vec3(full_size) - size) * (gone / to_full_size));
        animatedGiftBox->need<Group>().opacity = 1 - gone / length;
        co_await next_frame();
    }
}

RewardUIController& add_reward_ui(Object& canvas) {
    Object& panel = ui::veil(canvas, "RewardUI").hidden();
    return panel.add<RewardUIController>([&](RewardUIController& gift) {
        ui::make<Sunburst>(panel, "Sunburst", vec2(1500)).keep(gift.sunburst);
        ui::icon(panel, "GiftBox", "gift_red").size(460, 460).keep(gift.animatedGiftBox);
        gift.animatedGiftBox->add<Group>();

        Object& reward = ui::row(panel, "Reward", 40).size(900, 320).keep(gift.reward).object();
        ui::icon(reward, "Coin", "gold_coin").size(260, 260);
        ui::text(reward, "Amount", "", 280, Color::hex(0xffe9a0)).size(400, 320).keep(gift.rewardText);
        letter(*gift.rewardText, 20);

        ui::text(panel, "Congrats", "恭喜！", 200, Color::white)
            .size(1000, 280)
            .at(vec2(0.5f), {0, 330})
            .keep(gift.congratsText)
            .with([](Label& label) { letter(label, 16); });
        ui::icon_button(panel, "Close", "check", ui::Style::good)
            .at(ui::Corner::bottom, {0, 90})
            .keep(gift.closeButton)
            .click([&gift] { gift.Close(); });
        enlarge(*gift.closeButton, 230);
    });
}

}  // namespace vt::arcade_template
