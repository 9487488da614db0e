/*
 * Turns a saved place on a way of eight stops into the list of tasks for a run, and draws that way
 * as a card. The place, the farthest stop and the trophies live in Preferences and are read afresh
 * on each call, so nothing here remembers them in between. levels_from teaches each stop ahead
 * with its two set levels and then fills up with shuffled mixes. A tap on an open stop stores it
 * through Journey::come_to, and mark_place then recolours the card from what is stored.
 */
#include "games/panel_hosted/critterton/critterton_journey.h"

#include <algorithm>
#include <string>

#include "engine/scene/random.h"
#include "engine/storage/preferences.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

// The index is the number that Preferences keep, so another order would change what saved places
// mean. The first stop has no news, so readers must test for null.
constexpr Stop all_stops[stops] = {
    {"草地", "window", nullptr},
    {"找朋友", "wanted_pig", "窗上画着谁，就去找谁"},
    {"躲猫猫", "bush", "躲猫猫：等它探出头来"},
    {"追一追", "dash", "它胆小会逃，追到它跑不动"},
    {"星夜", "lantern", "天黑了，用灯笼照一照是谁"},
    {"猜影子", "farm_8_shadow", "窗上是谁的影子？找到它"},
    {"排排队", "paws", "排好队，跟着纸窗回家"},
    {"大冒险", "success", "大冒险开始啦，什么都会遇到！"},
};

constexpr int levels_a_stop = 2;
constexpr int adventure = stops - 1;
constexpr Task first_levels[adventure][levels_a_stop] = {
    {{}, {}},
    {{.strangers = 1}, {.strangers = 2}},
    {{.hides = true}, {.strangers = 1, .hides = true}},
    {{.shy = true}, {.strangers = 1, .shy = true}},
    {{.strangers = 1, .night = true}, {.strangers = 2, .night = true}},
    {{.strangers = 2, .riddle = true}, {.strangers = 3, .riddle = true}},
    {{.follow = true}, {.strangers = 2, .follow = true}},
};

constexpr Task easy_mixes[] = {
    {.hides = true, .follow = true},  {.shy = true, .follow = true},
    {.strangers = 2, .hides = true},  {.strangers = 2, .shy = true},
    {.shy = true, .night = true},     {.strangers = 3},
    {.strangers = 3, .riddle = true}, {.strangers = 1, .hides = true, .night = true},
    {.strangers = 3, .follow = true},
};
constexpr Task hard_mixes[] = {
    {.strangers = 3, .night = true},
    {.strangers = 3, .hides = true},
    {.strangers = 3, .shy = true},
    {.strangers = 1, .shy = true, .follow = true},
    {.strangers = 2, .night = true, .follow = true},
    {.strangers = 2, .shy = true, .night = true},
    {.strangers = 2, .shy = true, .riddle = true},
    {.strangers = 2, .hides = true, .riddle = true},
    {.strangers = 3, .riddle = true, .follow = true},
};

constexpr const char* place_key = "CrittertonStop";
constexpr const char* farthest_key = "CrittertonFarthestStop";
constexpr const char* trophies_key = "CrittertonTrophies";

constexpr vec2 field_size{190, 160};
constexpr float field_gap = 12;
constexpr float field_margin = 24;
constexpr float title_height = 92;
constexpr float wider_left = 115;  // so that the start panel and what stands beside it lie in the middle

/// All of them in a new order.
template <class Mixes>
void add_mixes(std::vector<Task>& levels, const Mixes& mixes) {
    std::vector<Task> order(std::begin(mixes), std::end(mixes));
    // The tables leave stop at 0, which would give these levels the name of the first stop.
    for (Task& task : order) task.stop = adventure;
    Random::shuffle(order);
    levels.insert(levels.end(), order.begin(), order.end());
}

int stored(const char* key) {
    // The result is used as an index into all_stops, so a stored number outside 0 to 7 is pulled
    // to the nearer end.
    return std::clamp(Preferences::integer(key), 0, adventure);
}

void mark_place(Object& fields) {
    for (int number = 0; number < stops; ++number) {
        const bool here = number == Journey::place();
        // Relies on the grid's children being the stops in order, as Journey::show makes them.
        RoundBox& field = fields.child(number).need<RoundBox>();
        field.set_color(here ? look::gold : look::well);
        field.border = here ? 8 : 0;  // seen in one colour, too
        field.border_color = look::ink;
    }
}

}  // namespace

const Stop& stop_at(int number) {
    return all_stops[number];
}

// From stop 5, for example, come two levels each of stops 5 and 6, then the nine easy mixes, then
// the nine hard ones, and so on by turns until the run is full. From the last stop the first loop
// does nothing, and the run is all mixes.
std::vector<Task> levels_from(int stop) {
    std::vector<Task> levels;
    for (int number = stop; number < adventure; ++number)
        for (Task task : first_levels[number]) {
            task.stop = number;
            levels.push_back(task);
        }
    for (bool hard = false; levels.size() < critterton::levels; hard = !hard)
        hard ? add_mixes(levels, hard_mixes) : add_mixes(levels, easy_mixes);
    // A whole table is added at a time, so the list can overshoot, and the surplus is cut off.
    levels.resize(critterton::levels);
    return levels;
}

int Journey::place() {
    return stored(place_key);
}

int Journey::farthest() {
    return std::max(stored(farthest_key), place());
}

bool Journey::come_to(int stop) {
    // Asked before anything is written: farthest() takes in the place, so once the new place is
    // stored no stop would seem new.
    const bool is_new = stop > farthest();
    if (stop != place()) Preferences::set(place_key, stop);
    if (is_new) Preferences::set(farthest_key, stop);
    return is_new;
}

void Journey::win_trophy() {
    Preferences::set(trophies_key, Preferences::integer(trophies_key) + 1);
}

ui::Made<RoundBox> Journey::show(Object& parent, std::string_view title, int columns,
                                 std::function<void(int)> chosen) {
    // Columns must divide the eight stops evenly: 2 gives 4 rows and 4 gives 2, but 3 would give a
    // card with room for only 6 fields.
    const int rows = stops / columns;
    // There is one gap fewer than fields, and a margin at both ends: two columns take 2 * 202 - 12
    // + 48 = 440. The title's height stands in for the upper margin, so one margin is taken off
    // again below.
    const auto length = [](int count, float side) {
        return static_cast<float>(count) * (side + field_gap) - field_gap + 2 * field_margin;
    };
    auto card =
        ui::card(parent, "Journey")
            .size(length(columns, field_size.x), length(rows, field_size.y) + title_height - field_margin);
    card->takes_presses = false;
    ui::text(card, "Words", title, look::text_size).at(ui::Corner::top, {0, -14}).size(700, 70);
    auto grid = ui::grid(card, "Stops", field_size, vec2(field_gap), columns)
                    .fill({field_margin, field_margin, field_margin, title_height});
    for (int number = 0; number < stops; ++number) {
        const bool open = number <= farthest();
        auto field = ui::well(grid, "Stop" + std::to_string(number));
        field->takes_presses = false;
        // Without a callback the card only shows the way. Shadows get no click either, and that is
        // settled here, when the card is built.
        if (open && chosen) field.click([chosen, number] { chosen(number); });
        auto picture = ui::image(field, "Picture", hub::picture("critterton", stop_at(number).picture))
                           .size(100, 100)
                           .at(ui::Corner::top, {0, -8});
        picture->keep_proportions = true;
        picture->takes_presses = false;
        if (!open) picture->tint = look::ink.with_alpha(0.22f);
        ui::text(field, "Name", open ? stop_at(number).name : "?", look::small_size)
            .at(ui::Corner::bottom, {0, 4})
            .size(field_size.x, 50);
    }
    mark_place(grid);
    if (const int trophies = Preferences::integer(trophies_key); trophies > 0)
        ui::number(grid.object().child(adventure), "Trophies", "×" + std::to_string(trophies), 44)
            .at(ui::Corner::top_right, {-14, -10})
            .size(64, 50);
    return card;
}

void add_journey(UGUI_MainBase& panel) {
    Object& start_card = panel.object().at("MainPanelSet");
    Rect& place = start_card.need<Rect>();
    place.set_position(place.position() + vec2(wider_left, 0));
    Journey::show(start_card, "从哪里出发", 2,
                  [&start_card](int stop) {
                      Journey::come_to(stop);
                      hub::play("Tick");
                      mark_place(start_card.at("Journey/Stops"));
                  })
        .floating()
        .at(vec2(0, 0.5f), {-270, 0});
}

}  // namespace vt::critterton
