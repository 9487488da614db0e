/*
 * Splits bubbles that are shot, lets them break blocks, and ends the game when one falls too low.
 * A shot that touches a bubble takes itself out and calls Split(), which leaves two bubbles or
 * none. Splits and falls are reported to the FZKGameController, which on_started() looks up if it
 * isn't set, so a twin made during play finds it too.
 */
#include "games/action/coin_bubble/bubbles/bubble.h"

#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/physics/body2.h"
#include "engine/physics/contact.h"
#include "games/action/coin_bubble/bubbles/controller.h"
#include "games/action/coin_bubble/bubbles/things.h"
#include "games/action/coin_bubble/common/templates.h"

namespace vt::coin_bubble {

void FZKBubble::on_started() {
    choose_look(*sprite, *Glosssprite);
    if (!gameController) gameController = first_of<FZKGameController>();
}

void FZKBubble::on_frame() {
    const vec3 place = transform().position();
    if (place.y >= gameController->fallArea->transform().position().y) return;
    gameController->GameOver(0.5f);
    Transform& effect = create(make_fall_effect, place)->transform();
    effect.set_local_scale(effect.local_scale() + splitSizeChange);
    destroy(object());
}

void FZKBubble::Split() {
    const vec3 place = transform().position();
    // The step is added, not multiplied, so it is the same for large and small bubbles.
    const vec3 scale = transform().local_scale() + splitSizeChange;
    transform().set_local_scale(scale);
    create(make_pop_effect, place)->transform().set_local_scale(scale * 1.5f);
    // The new size is what counts: below the minimum the bubble goes without leaving a twin.
    if (scale.x < minimumSize) {
        destroy(object());
    } else {
        need<Animator>().play("BubbleSpawn");
        // The twin gets the same speed upwards and the opposite one sideways, so the two part.
        need<Body2>().set_velocity({bounceRight, bounceUp});
        Object& twin = *create(make_bubble, place);
        twin.transform().set_local_scale(scale);
        twin.need<Body2>().set_velocity({-bounceRight, bounceUp});
    }
    gameController->ChangeScore(1);
    // Called last, when the twin is already there.
    gameController->CheckBubbles();
}

void FZKBlock::on_enabled() {
    Object& picture = object().at("Picture");
    picture.transform().set_local_scale(0);
    scale_to(picture, 1, 0.3f).ease(ease::out_back);
}

void FZKBlock::on_contact_enter(const Contact& contact) {
    if (!contact.other.get<FZKBubble>()) return;
    contact.other.need<Animator>().play("BubbleBounce");
    create(make_break_effect, transform().position());
    // Switched off and not destroyed, so the block can come back, and on_enabled() then lets its
    // picture grow again.
    object().set_active(false);
}

void FZKShot::on_trigger_enter(const Contact& contact) {
    FZKBubble* bubble = contact.other.get<FZKBubble>();
    if (!bubble) return;
    object().set_active(false);  // at once: the twin comes where it stands
    destroy(object());
    contact.other.need<Animator>().play("BubbleBounce");
    bubble->Split();
}

}  // namespace vt::coin_bubble
