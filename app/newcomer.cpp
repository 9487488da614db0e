#include "app/newcomer.h"

#include <algorithm>
#include <array>
#include <iostream>
#include <string>
#include <vector>

#include "app/program.h"
#include "app/screen_place.h"
#include "engine/draw/surface.h"
#include "engine/scene/time.h"
#include "engine/storage/json.h"
#include "hub/play_record.h"

namespace vt {
namespace {

/// What begins a run, on the hub's panels, and what leads out of one.
constexpr std::array beginnings = {"startGame", "Button_StartGame", "continueGame", "Button_ContinueGame"};
constexpr std::array menus = {"refresh",        "chooseClose",    "switchMusic",
                              "Button_Refresh", "Button_SetMain", "Button_Music"};
constexpr float gestures = 0.3f;  // the share of what is no tap on a thing

template <class Names>
bool is_one_of(const Object& object, const Names& names) {
    return std::any_of(names.begin(), names.end(), [&](const char* name) { return object.name() == name; });
}

vec2 anywhere(Player& player, vec2 low, vec2 high) {
    return {player.real(low.x, high.x), player.real(low.y, high.y)};
}

/// Its middle, or any point of a large thing.
void tap(Player& player, Object& thing) {
    const auto place = screen_place(thing);
    if (!place) return;
    const vec2 wide = place->high - place->low;
    if (std::max(wide.x, wide.y) < 0.25f * Surface::screen_size().y) return player.tap(thing);
    player.tap(anywhere(player, place->low, place->high));
}

void drag(Player& player, vec2 from, vec2 to, float seconds) {
    const int steps = std::max(static_cast<int>(seconds * 60), 1);
    player.press(from);
    for (int i = 1; i <= steps; ++i) {
        player.wait(1.0f / 60);
        player.move(glm::mix(from, to, static_cast<float>(i) / static_cast<float>(steps)));
    }
    player.release();
    player.wait(player.kind().reaction + player.kind().pace);
}

/// A hold, a swipe or a drag, from a thing if there is one.
void gesture(Player& player, const std::vector<Ref<Object>>& things) {
    const vec2 size = Surface::screen_size();
    vec2 from = anywhere(player, size * 0.1f, size * 0.85f);
    if (!things.empty() && player.chance(0.7f))
        if (const auto place = screen_place(*player.pick(things))) from = (place->low + place->high) * 0.5f;
    if (player.chance(0.4f)) return drag(player, from, from, player.real(0.1f, 1.2f));
    if (player.chance(0.3f)) return drag(player, from, anywhere(player, vec2(0), size), 0.6f);
    const float far = size.y * player.real(0.1f, 0.4f) * (player.chance(0.5f) ? 1.0f : -1.0f);
    drag(player, from, from + (player.chance(0.5f) ? vec2(far, 0) : vec2(0, far)), 0.2f);
}

void begin_run(Program& program, Object& button) {
    if (!program.player().kind().blind) return program.player().tap(button);
    // Who taps blindly would never get into a game.
    const auto place = screen_place(button);
    program.frames(60);
    program.hand().press((place->low + place->high) * 0.5f, 5);
    program.hand().release(5);
    program.frames(3);
}

void play_on(Program& program) {
    Player& player = program.player();
    player.look();
    const std::vector<Object*> pressable = things_to_press();
    std::vector<Ref<Object>> things(pressable.begin(), pressable.end());
    const auto begins = std::find_if(things.begin(), things.end(),
                                     [](const auto& each) { return is_one_of(*each, beginnings); });
    if (begins != things.end()) return begin_run(program, **begins);
    std::erase_if(things, [](const auto& each) { return is_one_of(*each, menus); });
    if (player.kind().blind) return player.tap(vec2(0));
    if (things.empty() || player.chance(gestures)) return gesture(player, things);
    for (int planned = player.kind().thumbs; planned > 0; --planned)
        if (const Ref<Object> thing = player.pick(things)) tap(player, *thing);
}

/// The runs that have ended since then.
void tell_runs(std::size_t first) {
    const Json record = Json::parse(PlayerDatManager::GetInstance().ReadGameDate());
    const auto text = [&](const char* list, std::size_t i) {
        const Json& all = record.at(list);
        return i < all.size() ? all[i].get<std::string>() : "";
    };
    for (std::size_t i = first; i < record.at("ScoresList").size(); ++i) {
        const std::string start = text("StartGameTimeList", i), end = text("EndGameTimeList", i);
        std::cout << ":run " << i + 1 << '\t';
        if (!start.empty() && !end.empty())
            std::cout << (std::stoll(end) - std::stoll(start)) / 1000 << " s\t";
        std::cout << text("ScoresList", i) << " points\t" << text("LevelNameList", i) << '\n';
    }
}

}  // namespace

void play_like_a_newcomer(Program& program, int frames) {
    const auto runs = [] {
        return Json::parse(PlayerDatManager::GetInstance().ReadGameDate()).at("ScoresList").size();
    };
    const std::size_t before = runs();
    const double end = Time::real_now() + frames / 60.0;
    while (Time::real_now() < end && !program.quitting()) {
        const double begun = Time::real_now();
        play_on(program);
        if (Time::real_now() == begun) program.frames(1);  // exact hands take no time
    }
    tell_runs(before);
}

}  // namespace vt
