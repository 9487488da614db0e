/*
 * Fills a slider, a label and an image found by their names, and works out which goal a score is
 * heading for.
 */
#include "games/common/goal_bar.h"

#include "engine/ui/build.h"

namespace vt {

void GoalBar::show(float share, const std::string& words, std::shared_ptr<const Picture> goal) {
    object().set_active(true);
    object().at("Way").need<Slider>().set_value(share);
    object().at("Words").need<Label>().text = words;
    object().at("Goal").need<Image>().picture = std::move(goal);
}

void GoalBar::show_score(int score, int step, int best) {
    // Integer division drops the rest, so this is the last round score reached; step must not be
    // 0.
    const int stage = score / step * step;
    // At score 37, step 10 and best 38 the record lies before 40, so the goal is 39: 7/9 filled, 2
    // to go. With best 0 it is 40: 7/10 filled, 3 to go.
    const bool record = best > 0 && best >= score && best < stage + step;
    const int next = record ? best + 1 : stage + step;
    show(static_cast<float>(score - stage) / static_cast<float>(next - stage),
         (record ? "离新纪录" : "离" + std::to_string(next) + "分") + "还有" + std::to_string(next - score),
         ui::icon_picture(record ? "medal_gold" : "gold_star"));
}

GoalBar& add_goal_bar(Object& canvas) {
    Object& bar = ui::box(canvas, "GoalBar").size(620, 84).at(ui::Corner::top_left, {28, -178}).hidden();
    ui::progress(bar, "Way", 0, ui::Style::warm).size(520, 64).at(ui::Corner::left);
    ui::text(bar, "Words", "", 46).size(520, 64).at(ui::Corner::left);
    ui::image(bar, "Goal").size(96, 96).at(ui::Corner::right).with([](Image& image) {
        image.takes_presses = false;
    });
    return bar.add<GoalBar>();
}

}  // namespace vt
