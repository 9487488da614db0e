/*
 * Registers the clips as animator states, then lets one sequence play the intro, go over to idle
 * and start a randomly chosen extra clip after each pause.
 */
#include "games/action/coin_bubble/coins/idle_animation.h"

#include "engine/motion/animator.h"
#include "engine/scene/random.h"

namespace vt::coin_bubble {

void DBXIdleAnimation::on_started() {
    Animator& animator = need<Animator>();
    animator.state("First", firstAnimation).state("Idle", idleAnimation);
    for (std::size_t i = 0; i < randomAnimations.size(); ++i)
        animator.state("Random" + std::to_string(i), randomAnimations[i]);
    run(play_all());
}

Sequence DBXIdleAnimation::play_all() {
    Animator& animator = need<Animator>();
    animator.play("First");
    co_await seconds(firstAnimation->seconds());
    animator.play("Idle");
    // Without extra clips the sequence ends here, with Idle as the last state asked for.
    while (!randomAnimations.empty()) {
        co_await seconds(Random::real(randomAnimationDelay.x, randomAnimationDelay.y));
        // The number serves both as index and as part of the state name, so it must match the
        // names given in on_started.
        const int chosen = Random::range(0, static_cast<int>(randomAnimations.size()));
        animator.play("Random" + std::to_string(chosen));
        co_await seconds(randomAnimations[chosen]->seconds());
    }
}

}  // namespace vt::coin_bubble
