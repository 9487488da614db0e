/*
 * Colours an answer button by what it says and by how the answer turned out. set_text() starts
 * each question anew: it hides the mark and picks the colours that choose() and judge() later
 * paint over.
 */
#include "games/brain/answer_button.h"

#include <cctype>

#include "engine/motion/tween.h"
#include "engine/ui/build.h"

namespace vt::brain {
namespace {

/// Like signs look alike: some questions offer one several times.
const look::Paint& paint_of(std::string_view answer) {
    // Static, because the function returns references to them.
    constexpr static look::Paint minus{Color::hex(0x7b5ac8), Color::hex(0x5e3eaa), Color::hex(0x3f2680)};
    constexpr static look::Paint times{Color::hex(0x1aa4ae), Color::hex(0x0c7a84), Color::hex(0x075058)};
    constexpr static look::Paint over{Color::hex(0x4c629c), Color::hex(0x33477a), Color::hex(0x1d2b4a)};
    if (answer == " ") return ui::paint(ui::Style::quiet);
    return answer == "-"   ? minus
           : answer == "x" ? times
           : answer == "/" ? over
                           : ui::paint(ui::Style::accent);
}

}  // namespace

void AnswerButton::paint(const look::Paint& colors) {
    RoundBox& face = need<RoundBox>();
    face.top = colors.top;
    face.bottom = colors.bottom;
    face.lip_color = colors.lip;
    // The outline grows with the letters, so set_text() must set the size before it paints.
    label->style.outline = colors.outline * label->style.size;
}

void AnswerButton::set_text(std::string_view answer) {
    label->set_text(answer);
    // The answer must not be empty, for its first character decides; the cast is needed because
    // isdigit() takes no negative characters.
    const bool is_number = std::isdigit(static_cast<unsigned char>(answer.front()));
    label->style.size = is_number ? 120 : 150;  // signs are small
    mark->object().set_active(false);
    paint(paint_of(answer));
}

void AnswerButton::choose() {
    paint(ui::paint(ui::Style::warm));
}

void AnswerButton::judge(bool right) {
    mark->picture = ui::icon_picture(right ? "right" : "wrong");
    mark->object().set_active(true);
    mark->transform().set_local_scale(0.4f);
    scale_to(mark->object(), 1, 0.15f).ease(ease::out_back);
    paint(ui::paint(right ? ui::Style::good : ui::Style::bad));
}

}  // namespace vt::brain
