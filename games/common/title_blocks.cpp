/*
 * Builds a game's name as a row of tilted blocks, one for each character, and lets them pop up in
 * turn. The row is centred on a box without size, and the animation later walks over that box's
 * children, so it needs nothing but the title object.
 */
#include "games/common/title_blocks.h"

#include <iterator>
#include <string>
#include <vector>

#include "engine/motion/tween.h"
#include "engine/platform/utf8.h"
#include "engine/ui/make_part.h"
#include "games/common/parts.h"

namespace vt {
namespace {

/// Counts what a reader sees, not the bytes.
std::vector<std::string> letters_of(std::string_view words) {
    std::vector<std::string> letters;
    while (!words.empty()) {
        const std::string_view rest = words;
        next_character(words);
        // next_character has shortened `words` from the front; the difference in length is the
        // bytes it took, three for a sign such as "第" in UTF-8.
        letters.emplace_back(rest.substr(0, rest.size() - words.size()));
    }
    return letters;
}

}  // namespace

ui::Made<Rect> add_title_blocks(Object& parent, std::string_view words) {
    constexpr float side = 196, step = side + 18;
    constexpr ui::Style styles[] = {ui::Style::accent, ui::Style::warm, ui::Style::good};
    const auto title = ui::box(parent, "Title").size(0, 0);
    const std::vector<std::string> letters = letters_of(words);
    for (std::size_t i = 0; i < letters.size(); ++i) {
        // Neighbours stand 14 above and 14 below the line by turns, and tilt by 3.5 degrees in
        // opposite directions.
        const float up = i % 2 ? -14.0f : 14.0f;
        // Centres the row: with a step of 214, three letters stand at -214, 0 and 214.
        const float x = (static_cast<float>(i) - static_cast<float>(letters.size() - 1) / 2) * step;
        Object& block = ui::make<RoundBox>(title, "Block", vec2(side)).with([&](RoundBox& box) {
            ui::raise(box, styles[i % std::size(styles)]);
            box.radius = 44;
            box.takes_presses = false;
        });
        block.need<Rect>().set_position({x, up});
        block.transform().set_local_degrees({0, 0, up / 4});
        ui::text(block, "Letter", letters[i], 138, Color::white).fill({0, 10, 0, 0}).with([](Label& label) {
            letter(label, 9);
            label.style.shadow = {0, -5};
        });
    }
    return title;
}

void drop_in(Object& title_blocks) {
    float wait = 0.1f;
    for (const auto& block : title_blocks.children()) {
        // Set at once and not left to the tween, since a block would otherwise stand there in full
        // size until its delay is over.
        block->transform().set_local_scale(0);
        scale_to(*block, 1, 0.4f).ease(ease::out_back).delay(wait);
        // The starts lie closer together (0.08 s) than one tween lasts (0.4 s), so several blocks
        // grow at the same time.
        wait += 0.08f;
    }
}

}  // namespace vt
