/*
 * Stores the caught golden animals of each set as one integer in the preferences, a bit per
 * animal, and draws them as cards. An Album reads its integer once, when it is constructed, and
 * writes it back in add. The page and the button on the start panel build short-lived albums, so
 * they show what was stored at that moment.
 */
#include "games/panel_hosted/critterton/critterton_album.h"

#include <bit>
#include <string>

#include "engine/storage/preferences.h"
#include "games/panel_hosted/critterton/critterton_player.h"
#include "hub/game.h"
#include "hub/panel_hosted/ugui_canvas.h"

namespace vt::critterton {
namespace {

constexpr const char* sets[] = {"农场动物", "森林动物"};
constexpr int columns = 8;
constexpr float cell = 116;

// Set 0 is stored under "CrittertonGolden0". Another spelling would lose sight of what players
// have already collected.
std::string key(int set) {
    return "CrittertonGolden" + std::to_string(set);
}

std::string share(int count, int all) {
    return std::to_string(count) + "/" + std::to_string(all);
}

/// A page over the start panel, which shows again at the next tap.
void open_albums() {
    auto screen = ui::veil(ugui_canvas(), "AlbumPage");
    screen->tint = Color::clear;
    screen.click([&page = screen.object()] { destroy(page); });
    Object& page = ui::card(screen, "Page").size(1100, 960).at(ui::Corner::centre, {0, -30});
    // The card lets presses through to the veil, whose click destroys the whole page.
    page.need<RoundBox>().takes_presses = false;
    ui::banner(page, "Title", "金色图鉴");
    for (int set = 0; set < 2; ++set)
        Album(set).show(page, sets[set]).at(ui::Corner::centre, {0, set == 0 ? 150 : -240});
    ui::icon(page, "Close", "cross", look::quiet).size(90, 90).at(ui::Corner::top_right, {-30, -24});
    ui::pop_up(page);
}

}  // namespace

// The mask drops stored bits beyond the last animal, so count() can't exceed `animals`. With 3
// animals it would be 0b111.
Album::Album(int set) : set_(set), caught_(Preferences::integer(key(set)) & ((1 << animals) - 1)) {}

int Album::count() const {
    return std::popcount(static_cast<unsigned>(caught_));
}

// An animal that is already in the album causes no write. Animal 3 sets the bit of value 8.
void Album::add(int animal) {
    if (has(animal)) return;
    caught_ |= 1 << animal;
    Preferences::set(key(set_), caught_);
}

ui::Made<RoundBox> Album::show(Object& parent, const std::string& title) const {
    auto album = ui::card(parent, "Album").size(columns * cell + 60, 360);
    album->takes_presses = false;
    const char* all = count() == animals ? "，集齐啦！" : "";
    ui::text(album, "Words", title + " " + share(count(), animals) + all, look::text_size)
        .at(ui::Corner::top, {0, -14})
        .size(800, 70);
    for (int number = 0; number < animals; ++number) {
        // Columns are centred on the card: column 0 lies at -3.5 * 116 = -406, column 7 at 406.
        // The second row is at 28 - 116 - 6 = -94.
        const vec2 place{(static_cast<float>(number % columns) - (columns - 1) / 2.0f) * cell,
                         number < columns ? 28 : 28 - cell - 6};
        auto picture = ui::image(album, "Animal" + std::to_string(number), animal(set_, number).picture)
                           .at(ui::Corner::centre, place)
                           .size(cell - 12, cell - 12);
        picture->tint = has(number) ? gold : look::ink.with_alpha(0.22f);
        picture->takes_presses = false;
    }
    return album;
}

void add_album_button(UGUI_MainBase& panel) {
    auto button = ui::button(panel.object().at("MainPanelSet"), "Albums", "", ui::Style::plain)
                      .size(220, 270)
                      .floating()
                      .at(vec2(1, 0.5f), {150, 0})
                      .click(open_albums);
    ui::image(button, "Golden", animal(0, 12).picture).size(130, 130).at(ui::Corner::centre, {0, 22})->tint =
        gold;
    ui::image(button, "Crown", hub::picture("critterton", "crown"))
        .size(66, 66)
        .at(ui::Corner::centre, {0, 100});
    ui::text(button, "Count", share(Album(0).count() + Album(1).count(), 2 * animals), look::text_size)
        .size(220, 70)
        .at(ui::Corner::bottom, {0, 14});
    // The ornaments lie on top of the button and would otherwise catch presses meant for it.
    for (const char* ornament : {"Golden", "Crown"})
        button.object().at(ornament).need<Image>().takes_presses = false;
}

}  // namespace vt::critterton
