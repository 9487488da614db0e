/*
 * Compares a run's numbers with the best ones kept in the preferences and shows them in a row.
 * remember_most and remember_fewest differ only in the comparison they hand to compare, which also
 * stores a better number. show_feats then works from the finished Feats alone and reads no
 * preferences.
 */
#include "games/common/feats.h"

#include <algorithm>
#include <functional>

#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt {
namespace {

// A first run is stored but is no record, and its best stays empty. After that only a strictly
// better number replaces the old one: with 12 kept and greater as the comparison, 15 is a record,
// while another 12 is not.
template <class Better>
Feat compare(const char* caption, const std::string& key, int now, FeatWords words, Better better) {
    Feat feat{caption, words(now), ""};
    if (Preferences::has(key)) {
        const int best = Preferences::integer(key);
        feat.record = better(now, best);
        feat.best = feat.record ? "新纪录！" : "最好 " + words(best);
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
    // With no best to show, the caption moves to the middle of the height.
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

std::string plain_number(double number) {
    // Cuts off the fraction: 3.9 becomes 3.
    return std::to_string(static_cast<int>(number));
}

Feat remember_most(const char* caption, const std::string& key, int now, FeatWords words) {
    return compare(caption, key, now, words, std::greater());
}

Feat remember_fewest(const char* caption, const std::string& key, int now, FeatWords words) {
    return compare(caption, key, now, words, std::less());
}

void show_feats(Object& above, const std::vector<Feat>& feats, float width) {
    constexpr float height = 120, gap = 20;
    // Shares and the gaps between them fill the width: three feats in 640 get 660 / 3 - 20 = 200
    // each, and 3 * 200 + 2 * 20 = 640.
    const float share = (width + gap) / static_cast<float>(feats.size()) - gap;
    Object& row = ui::row(*above.parent(), "Feats", gap).size(width, height);
    // Made under the same parent, then moved to directly behind the part above.
    row.set_index_in_parent(above.index_in_parent() + 1);
    for (const Feat& feat : feats) add_feat(row, feat, {share, height});
    // One sound, however many records there are.
    if (std::any_of(feats.begin(), feats.end(), [](const Feat& feat) { return feat.record; }))
        hub::play("NewRecord");
}

}  // namespace vt
