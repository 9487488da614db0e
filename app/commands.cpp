// What a script may ask of the program: one table, a function each.
#include "app/commands.h"

#include <cmath>
#include <iostream>
#include <stdexcept>
#include <vector>

#include "app/monkey.h"
#include "app/numbers.h"
#include "app/pictures.h"
#include "app/program.h"
#include "app/screen_place.h"
#include "app/tree.h"
#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/platform/keys.h"
#include "engine/platform/log.h"

namespace vt {
namespace {

/// Why a command can't be done.
struct Refusal : std::runtime_error {
    using std::runtime_error::runtime_error;
};

std::vector<std::string> words_of(const std::string& text) {
    std::vector<std::string> words;
    std::size_t begin = 0;
    while ((begin = text.find_first_not_of(" \t", begin)) != text.npos) {
        const std::size_t end = std::min(text.find_first_of(" \t", begin), text.size());
        words.push_back(text.substr(begin, end - begin));
        begin = end;
    }
    return words;
}

/// The finger that a command names last, or the first.
int finger_from(const std::vector<std::string>& words, std::size_t place) {
    if (words.size() <= place) return 0;
    const auto finger = to_number<int>(words[place]);
    if (!finger || *finger < 0 || *finger >= Hand::fingers)
        throw Refusal("there is no finger \"" + words[place] + "\", only 0 to 9");
    return *finger;
}

struct Touched {
    vec2 point;
    int finger;
};

/// A point that the user gives from the top left, as the engine counts: from the lower left.
Touched touch_from(const std::string& argument) {
    const std::vector<std::string> words = words_of(argument);
    const bool complete = words.size() == 2 || words.size() == 3;
    const auto x = complete ? to_number<float>(words[0]) : std::nullopt;
    const auto y = complete ? to_number<float>(words[1]) : std::nullopt;
    if (!x || !y) throw Refusal("expects X Y in pixels, not \"" + argument + "\"");
    const vec2 size = Surface::current().size();
    if (*x < 0 || *y < 0 || *x > size.x || *y > size.y)
        throw Refusal("the point " + argument + " is not on the screen");
    return {{*x, size.y - *y}, finger_from(words, 2)};
}

void expect_lifted(Program& program, int finger) {
    if (program.hand().down(finger)) throw Refusal("the pointer is already down");
}

void frames(Program& program, const std::string& argument) {
    const auto count = to_number<int>(argument);
    if (!count || *count < 0) throw Refusal("expects a number of frames, not \"" + argument + "\"");
    program.frames(*count);
}

void press(Program& program, const std::string& argument) {
    const Touched touched = touch_from(argument);
    expect_lifted(program, touched.finger);
    program.hand().press(touched.point, touched.finger);
}

void move(Program& program, const std::string& argument) {
    const Touched touched = touch_from(argument);
    program.hand().move(touched.point, touched.finger);
}

void release(Program& program, const std::string& argument) {
    const int finger = finger_from(words_of(argument), 0);
    if (!program.hand().down(finger)) throw Refusal("the pointer is not down");
    program.hand().release(finger);
}

void tap_at(Program& program, const Touched& touched) {
    expect_lifted(program, touched.finger);
    program.hand().press(touched.point, touched.finger);
    program.hand().release(touched.finger);
}

void tap(Program& program, const std::string& argument) {
    tap_at(program, touch_from(argument));
}

void click(Program& program, const std::string& argument) {
    Object* object = find_object(argument);
    if (!object) throw Refusal("there is no active object \"" + argument + "\"");
    const auto place = screen_place(*object);
    const vec2 middle = place ? (place->low + place->high) * 0.5f : vec2(-1);
    const vec2 size = Surface::current().size();
    if (middle.x < 0 || middle.y < 0 || middle.x > size.x || middle.y > size.y)
        throw Refusal("\"" + argument + "\" is not on the screen");
    tap_at(program, {middle, 0});
}

void key(Program& program, const std::string& argument) {
    const std::string name = key_called(argument);
    if (name.empty()) throw Refusal("there is no key \"" + argument + "\"");
    program.hand().key(name);
}

void wheel(Program&, const std::string& argument) {
    const auto notches = to_number<float>(argument);
    if (!notches) throw Refusal("expects a number of notches, not \"" + argument + "\"");
    InputFeed::wheel(*notches);
}

void right(Program& program, const std::string& argument) {
    const vec2 point = touch_from(argument).point;
    InputFeed::right_button(!Input::mouse().right_down, point);
    program.frames(1);
}

void tree(Program&, const std::string& argument) {
    describe_objects(argument, [](const std::string& line) { std::cout << ':' << line << '\n'; });
}

void shot(Program& program, const std::string& argument) {
    if (argument.empty()) throw Refusal("expects a file name");
    save_picture(take_picture(program), argument);
}

void film(Program& program, const std::string& argument) {
    const std::vector<std::string> words = words_of(argument);
    const auto number = [&](std::size_t place, int usual) {
        return words.size() > place ? to_number<int>(words[place]) : usual;
    };
    const auto count = number(1, 9), step = number(2, 6);
    if (words.empty() || words.size() > 3 || !count || !step || *count < 1 || *count > 64 || *step < 0)
        throw Refusal("expects a file, how many pictures and how many frames between two, not \"" + argument +
                      "\"");
    std::vector<Pixels> pictures{take_picture(program)};
    while (pictures.size() < static_cast<std::size_t>(*count)) {
        program.frames(*step);
        pictures.push_back(take_picture(program));
    }
    save_picture(contact_sheet(std::move(pictures)), words[0]);
}

void pattern(Program& program, const std::string&) {
    std::cout << ':' << std::lround(pattern_in_view(program) * 100) << '\n';
}

int frames_of_seconds(const Program& program, const std::string& argument) {
    const auto seconds = to_number<float>(argument);
    if (!seconds || *seconds < 0) throw Refusal("expects seconds, not \"" + argument + "\"");
    return static_cast<int>(std::lround(*seconds * static_cast<float>(program.frame_rate())));
}

void monkey(Program& program, const std::string& argument) {
    play_at_random(program, frames_of_seconds(program, argument));
}

void background(Program&, const std::string& argument) {
    if (argument != "on" && argument != "off") throw Refusal("expects on or off, not \"" + argument + "\"");
    Engine::current().pause(argument == "on");
}

void stats(Program& program, const std::string&) {
    std::cout << ':' << program.stats().report() << '\n';
}

void quit(Program& program, const std::string&) {
    program.quit();
}

struct Command {
    const char* name;
    bool takes_argument;
    void (*run)(Program&, const std::string& argument);
};

constexpr Command commands[] = {
    {":frames", true, frames},
    {":press", true, press},
    {":move", true, move},
    {":release", true, release},
    {":tap", true, tap},
    {":click", true, click},
    {":key", true, key},
    {":wheel", true, wheel},
    {":right", true, right},
    {":tree", true, tree},
    {":shot", true, shot},
    {":stats", false, stats},
    {":quit", false, quit},
    {":film", true, film},
    {":pattern", false, pattern},
    {":monkey", true, monkey},
    {":background", true, background},
};

void run_checked(Program& program, const std::string& name, const std::string& argument) {
    for (const Command& command : commands) {
        if (name != command.name) continue;
        if (!command.takes_argument && !argument.empty())
            throw Refusal("takes nothing, not \"" + argument + "\"");
        return command.run(program, argument);
    }
    throw Refusal("there is no such command");
}

}  // namespace

void run_command(Program& program, const std::string& line) {
    const std::size_t end = std::min(line.find_first_of(" \t"), line.size());
    const std::string name = line.substr(0, end);
    const std::size_t begin = line.find_first_not_of(" \t", end);
    const std::string argument =
        begin == line.npos ? std::string() : line.substr(begin, line.find_last_not_of(" \t") - begin + 1);
    try {
        run_checked(program, name, argument);
        std::cout << ":ok" << std::endl;
    } catch (const std::exception& refusal) {
        log_error(name + ": " + refusal.what());
        std::cout << ":error " << refusal.what() << std::endl;
    }
}

}  // namespace vt
