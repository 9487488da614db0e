#include "games/common/goal_bar.h"

#include "engine/ui/build.h"

namespace vt {

void GoalBar::show(float share, const std::string& words, std::shared_ptr<const Picture> goal) {
    object().set_active(true);
    object().at("Way").need<Slider>().set_value(share);
    object().at("Words").need<Label>().text = words;
    object().at("Goal").need<Image>().picture = std::move(goal);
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
