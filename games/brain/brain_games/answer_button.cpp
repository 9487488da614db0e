/*
 * Shows an answer on a button, then whether it was right, by colours and a mark. set_text() undoes
 * what judge() left behind, so a button can serve question after question.
 */
#include "games/brain/brain_games/answer_button.h"

#include <cctype>

#include "engine/motion/tween.h"
#include "engine/ui/build.h"

namespace vt::brain_games {
namespace {

// Leaves the outline alone; set_text() and judge() set it themselves.
void paint(RoundBox& face, ui::Style style) {
    const look::Paint& colors = ui::paint(style);
    face.top = colors.top;
    face.bottom = colors.bottom;
    face.lip_color = colors.lip;
}

}  // namespace

void AnswerButton::set_text(std::string_view answer) {
    label->set_text(answer);
    // Needs at least one character; " " is no digit and gets the larger size.
    const bool is_number = std::isdigit(static_cast<unsigned char>(answer.front()));
    label->style.size = is_number ? 120 : 150;  // signs are small
    label->style.outline = 0;
    mark->object().set_active(false);
    paint(need<RoundBox>(), answer == " " ? ui::Style::quiet : ui::Style::accent);
}

void AnswerButton::choose() {
    paint(need<RoundBox>(), ui::Style::quiet);
}

void AnswerButton::judge(bool right) {
    mark->picture = ui::icon_picture(right ? "right" : "wrong");
    mark->object().set_active(true);
    // Starts small, so that the mark springs up to full size.
    mark->transform().set_local_scale(0.4f);
    scale_to(mark->object(), 1, 0.15f).ease(ease::out_back);
    paint(need<RoundBox>(), right ? ui::Style::good : ui::Style::bad);
    label->style.outline = right ? 0 : 6;  // white on red can't be read through red
}

}  // namespace vt::brain_games
