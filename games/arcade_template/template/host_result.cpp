/*
 * Makes the result panel in add and fills it in open, which therefore needs add to have run first.
 */
#include "games/arcade_template/template/host_result.h"

namespace vt::arcade_template {

void HostResult::add(std::function<void()> closed) {
    panel_ = add_result_panel();
    panel_->MyDelegate += std::move(closed);
}

void HostResult::open(int score, const std::string& title) {
    panel_->SetEndDate(score, title, false, UGUI_Settlement::GameType::Persevering, UGUI_Settlement::none);
}

}  // namespace vt::arcade_template
