/*
 * Makes a word in the world that pops up, drifts, fades and then destroys itself, so the caller
 * keeps nothing.
 */
#include "games/common/rising_word.h"

#include "engine/draw/camera.h"
#include "engine/draw/world_text.h"
#include "engine/motion/tween.h"

namespace vt {

void raise_word(vec3 place, std::string words, const RisingWord& look) {
    Object& word = Object::make("Word");
    word.transform().set_position(place);
    // Turned like the camera, so that the word faces the viewer.
    if (const Camera* camera = Camera::main()) word.transform().set_rotation(camera->transform().rotation());
    WorldText& text = word.add<WorldText>([&](WorldText& text) {
        text.text = std::move(words);
        text.style = {.size = look.size,
                      .weight = Weight::title,
                      .color = look.color,
                      .outline = look.size * 0.08f,
                      .outline_color = look.outline};
        text.order_in_layer = look.order_in_layer;
    });
    word.transform().set_local_scale(0.3f);
    scale_to(word, 1, 0.25f).ease(ease::out_back);
    // Turned with the word, so that `way` means right and up on the screen, not in the world.
    const vec3 way = word.transform().rotation() * vec3(look.way, 0);
    move_to(word, place + way, look.seconds).ease(ease::out_cubic);
    // The fade ends just as the word is destroyed: with 1 second it starts at 0.7. So `seconds`
    // should be at least 0.3.
    fade_to(text, 0, 0.3f).delay(look.seconds - 0.3f);
    destroy(word, look.seconds);
}

}  // namespace vt
