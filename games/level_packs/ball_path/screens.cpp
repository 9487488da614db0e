/*
 * Makes the wooden planks and buttons that the screens are put together from.
 */
#include "games/level_packs/ball_path/screens.h"

namespace vt::ball_path {

ui::Made<Image> plank(Object& parent, std::string name, const char* picture) {
    return ui::image(parent, std::move(name), game_picture(picture)).with([](Image& image) {
        // The border keeps its shape while the middle stretches, so the corners stay round in any
        // proportions.
        image.fill = Image::Fill::nine_slice;
        image.keep_proportions = false;
        image.border = vec4(80);
        image.pixel = 0.75f;
    });
}

ui::Made<Button> round_button(Object& parent, std::string name, std::string_view icon) {
    Object& button = ui::image(parent, std::move(name), game_picture("button")).size(150, 150);
    ui::icon(button, "Icon", icon, dark_wood).size(80, 80);
    return make_button(button);
}

ui::Made<Button> make_button(Object& ground, std::function<void()> clicked) {
    // Only the ground takes presses, so labels and icons on it don't catch them. Parts added later
    // are not covered.
    for (UiPart* part : ground.all_in_children<UiPart>(true))
        part->takes_presses = part == ground.get<UiPart>();
    auto made = ui::Made<Button>(ground.add<Button>([](Button& button) { button.sounds = true; }));
    // Without a function the caller can still attach one, as round_button's callers do.
    return clicked ? made.click(std::move(clicked)) : made;
}

}  // namespace vt::ball_path
