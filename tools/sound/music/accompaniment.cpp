/*
 * Turns chord names into a map from ticks to chords, and a short figure into notes that follow
 * those chords. read_chords has to run first, since read_figure takes its Harmony and repeats the
 * figure for as many bars as that counts. steps_of cuts a bar into steps, read_figure joins held
 * steps into events, and add_tone splits an event again where the chord changes. Ticks count from
 * the start of the section here, and errors are thrown as std::runtime_error without a place.
 */
#include "tools/sound/music/accompaniment.h"

#include <algorithm>
#include <cctype>
#include <climits>
#include <cstring>
#include <sstream>
#include <stdexcept>

namespace content {
namespace {

/// One step of a figure: what begins there. "-" goes on with what was before.
struct Step {
    // Empty for a rest and for a held step; more than one character when they stood in brackets.
    std::string tones;
    bool goes_on = false;
};

std::vector<Step> steps_of(const std::string& bar) {
    std::vector<Step> steps;
    bool together = false;
    for (const char c : bar) {
        if (std::isspace(static_cast<unsigned char>(c))) continue;
        if (c == '(') {
            together = true;
            steps.push_back({});
        } else if (c == ')') {
            together = false;
        } else if (!std::strchr("123456789bfoxX-.", c)) {
            throw std::runtime_error(std::string("a figure has no \"") + c + "\"");
        } else if (c == '-' || c == '.') {
            steps.push_back({"", c == '-'});
        } else if (together) {
            // The "(" has already added the step, so "b(13)" is two steps and not three.
            steps.back().tones += c;
        } else {
            steps.push_back({std::string(1, c), false});
        }
    }
    return steps;
}

int key_of_tone(char tone, const Chord& chord, int lowest) {
    // The bass lies in the octave under the other tones: with lowest at 60 and G in the bass it is
    // 55.
    const int bass = key_above(lowest - 12, chord.bass);
    switch (tone) {
        case 'b':
            return bass;
        case 'o':
            return bass + 12;
        case 'f':
            // Over a C chord with its root in the bass this finds the G: the search begins six
            // half steps up and stops at the seventh.
            return chord.tone_above(bass + 6, 1);
        case 'x':
        case 'X':
            return lowest;
        default:
            return chord.tone_above(lowest, tone - '0');
    }
}

/// A tone that lasts while chords change under it moves with them, and stays where they share it.
void add_tone(std::vector<WrittenNote>& notes, char tone, int start, int end, const Harmony& harmony,
              int lowest) {
    const int accent = tone == 'X' ? 12 : tone == 'x' ? -6 : 0;
    for (int from = start; from < end;) {
        const int to = std::min(end, harmony.next_change(from));
        const int key = key_of_tone(tone, harmony.at(from), lowest);
        // The first piece is always pushed, so past the start the last note is this tone's own
        // earlier piece.
        if (from > start && notes.back().key == key)
            notes.back().length += to - from;
        else
            notes.push_back({from, to - from, key, 0, accent});
        from = to;
    }
}

}  // namespace

const Chord& Harmony::at(int tick) const {
    // Needs a chord at or before the tick. read_chords sees to that by demanding one at 0.
    return std::prev(chords.upper_bound(tick))->second;
}

int Harmony::next_change(int tick) const {
    const auto next = chords.upper_bound(tick);
    // INT_MAX after the last chord, so callers take the smaller of this and their own end.
    return next == chords.end() ? INT_MAX : next->first;
}

Harmony read_chords(const std::string& text, const Measure& measure) {
    Harmony harmony;
    for (const std::string& bar : bars_of(text)) {
        std::istringstream stream(bar);
        std::vector<std::string> names;
        for (std::string name; stream >> name;) names.push_back(name);
        // With a bar of 3840 ticks "C . . G" gives 960 to each: C begins at 0 and G at 2880, and
        // the dots let C go on.
        const int length = measure.bar / static_cast<int>(names.size());
        for (std::size_t i = 0; i < names.size(); ++i)
            if (names[i] != ".")
                harmony.chords.emplace(harmony.bars * measure.bar + static_cast<int>(i) * length,
                                       Chord(names[i]));
        ++harmony.bars;
    }
    if (harmony.chords.empty() || harmony.chords.begin()->first != 0)
        throw std::runtime_error("the first bar needs a chord");
    return harmony;
}

std::vector<WrittenNote> read_figure(const std::string& text, const Measure& measure, const Harmony& harmony,
                                     int lowest) {
    struct Event {
        std::string tones;
        int start, end;
    };
    std::vector<Event> events;
    const std::vector<std::string> bars = bars_of(text);
    if (bars.empty()) throw std::runtime_error("the figure is empty");
    for (int bar = 0; bar < harmony.bars; ++bar) {
        const std::vector<Step> steps = steps_of(bars[static_cast<std::size_t>(bar) % bars.size()]);
        const int count = static_cast<int>(steps.size());
        // Eight steps in 3840 ticks are 480 each. Seven would leave a remainder, and the last step
        // would end before the bar does.
        if (count == 0 || measure.bar % count != 0)
            throw std::runtime_error("a figure of " + std::to_string(count) +
                                     " steps doesn't fit into a bar");
        for (int i = 0; i < count; ++i) {
            const int start = bar * measure.bar + i * (measure.bar / count),
                      end = start + measure.bar / count;
            // A held step may cross the bar line, as it lengthens the last event of the bar
            // before. A rest is an event without tones, so it ends what sounded. At the very start
            // there is nothing to hold, and the step stays silent.
            const Step& step = steps[i];
            if (!step.goes_on)
                events.push_back({step.tones, start, end});
            else if (!events.empty())
                events.back().end = end;
        }
    }
    std::vector<WrittenNote> notes;
    for (const Event& event : events)
        for (const char tone : event.tones) add_tone(notes, tone, event.start, event.end, harmony, lowest);
    return notes;
}

}  // namespace content
