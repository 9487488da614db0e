/*
 * Builds one part that shows how a run ended. add_outcome looks the outcome up in the table and
 * puts that row's picture above its word; what differs between outcomes lives in the table alone.
 */
#include "hub/outcome.h"

#include "engine/ui/build.h"

namespace vt {
namespace {

struct Look {
    Outcome outcome;
    const char* picture;
    const char* word;
    Color color;
};
const Look table[] = {{Outcome::new_record, "outcome_record", "新纪录", look::warm_low},
                      {Outcome::passed, "outcome_passed", "完成啦", look::good_low},
                      {Outcome::lost, "outcome_lost", "再试一次", look::accent_low},
                      {Outcome::ended, "outcome_on", "继续加油", look::accent_low}};

// Height of the strip for the word, and the space the picture leaves free for it.
constexpr float word_height = 96;

}  // namespace

Object& add_outcome(Object& parent, const std::string& name, Outcome outcome) {
    Object& box = ui::box(parent, name).fill().object();
    for (const Look& look : table) {
        // An outcome without a row would give an empty box, so a new one needs its row in the
        // table.
        if (look.outcome != outcome) continue;
        ui::icon(box, "Picture", look.picture).fill({0, word_height, 0, 0});
        ui::title(box, "Word", look.word, look.color).across(ui::Corner::bottom, word_height, 0, 0);
    }
    return box;
}

}  // namespace vt
