/*
 * Compares a finished run with the best numbers stored so far and shows the outcome as a row of
 * boxes. remember_run makes the feats and stores new bests right away, while show_feats draws what
 * it is given. remember_run therefore belongs once to each run: a second call would meet the run's
 * own numbers and no longer find a record.
 */
#include "games/chrome_hosted/whack_mole/whack_mole_feats.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::whack_mole {
namespace {

/// A number of this run beside the best so far, which it may replace.
template <class Better>
Feat compare(const char* caption, const std::string& key, int now, const std::string& unit, Better better) {
    Feat feat{caption, std::to_string(now) + unit, ""};
    // Without a stored best the number is saved, but it isn't called a record and best stays
    // empty.
    if (Preferences::has(key)) {
        const int best = Preferences::integer(key);
        // Strict for both comparisons in use, so equalling the best is no record. With a longest
        // row of 12 stored, 15 replaces it and 12 does not.
        feat.record = better(now, best);
        feat.best = feat.record ? "新纪录！" : "最好 " + std::to_string(best) + unit;
        // Leaves before the number is stored, which keeps the better one.
        if (!feat.record) return feat;
    }
    Preferences::set(key, now);
    return feat;
}

void add_feat(Object& row, const Feat& feat, vec2 size) {
    constexpr float margin = 30, line = 50;
    Object& well = ui::well(row, feat.caption).size(size);
    const auto write = [&](const char* name, const std::string& words, float font, Color color,
                           float height) {
        ui::text(well, name, words, font, color)
            .at(ui::Corner::left, {margin, height})
            .size(220, line)
            ->style.align = TextStyle::Align::left;
    };
    // Alone, the caption stands at middle height; with a second line it moves up 25 and that line
    // down 25.
    write("Caption", feat.caption, look::small_size, look::ink, feat.best.empty() ? 0 : line / 2);
    write("Best", feat.best, look::small_size, look::warm_low, -line / 2);
    ui::text(well, "Now", feat.now, 66)
        .at(ui::Corner::right, {-margin, 0})
        .size(200, 80)
        .with([](Label& now) {
            now.style.align = TextStyle::Align::right;
            now.style.weight = Weight::bold;
        });
}

}  // namespace

// The choices are part of each key, so every combination of them has its own bests. A row of 0 is
// left out.
std::vector<Feat> remember_run(const std::string& choices, int longest_row, bool won, float seconds) {
    std::vector<Feat> feats;
    if (longest_row > 0)
        feats.push_back(compare("最长连击", "WhackMole_Row" + choices, longest_row, "", std::greater()));
    // Rounded up to whole seconds before comparing: 41.2 counts as 42 and doesn't beat a stored
    // 42.
    const int time = static_cast<int>(std::ceil(seconds));
    // Only for a win, or a quick defeat would become the best time.
    if (won) feats.push_back(compare("用时", "WhackMole_Seconds" + choices, time, "秒", std::less()));
    return feats;
}

void show_feats(Object& screen, const std::vector<Feat>& feats) {
    constexpr float width = 880, height = 120, gap = 20;
    // The width without the gaps, shared equally: two feats get 430 each, and 430 + 20 + 430 fills
    // the 880.
    const float share = (width + gap) / static_cast<float>(feats.size()) - gap;
    Object& scores = screen.at("PanelResult/Ground/highestScoreTitle");
    Object& row = ui::row(*scores.parent(), "Feats", gap).size(width, height);
    // Directly after the title among its siblings.
    row.set_index_in_parent(scores.index_in_parent() + 1);
    for (const Feat& feat : feats) add_feat(row, feat, {share, height});
    // Played once, however many records there are.
    if (std::any_of(feats.begin(), feats.end(), [](const Feat& feat) { return feat.record; }))
        hub::play("NewRecord");
}

}  // namespace vt::whack_mole
