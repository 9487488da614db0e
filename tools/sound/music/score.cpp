/*
 * Reads a score file row by row and then plays its sections, in the order of the form, into one
 * list of notes for each part. Rows before the first section set up key, metre, parts and form;
 * rows after it are stored as text with their place. That text is read only when its section is
 * played, with chords first, since figures, copies and ringing notes depend on them. Within a
 * section ticks count from its start, and play moves them by the score's length so far. Mistakes
 * carry the place where the row was written.
 */
#include "tools/sound/music/score.h"

#include <algorithm>
#include <set>
#include <sstream>

#include "tools/content/road/table.h"
#include "tools/sound/instruments.h"
#include "tools/sound/pitch.h"

namespace content {
namespace {

/// A line of what a part plays in a section.
struct Text {
    // Kept with the text because it is read long after its row, when place_ has moved on.
    Place place;
    std::string text;
};

struct Section {
    Place place;
    int dynamic = 0;
    // By the name of the part, or "chords" for the section's harmony.
    std::map<std::string, std::vector<Text>> lines;
};

std::vector<std::string> words_of(const std::string& text) {
    std::istringstream stream(text);
    std::vector<std::string> words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

class ScoreReader {
  public:
    explicit ScoreReader(const std::filesystem::path& file) : place_{file, 0} {}

    Score read() {
        std::istringstream stream(read_file(place_.file));
        for (std::string row; std::getline(stream, row);) {
            ++place_.line;
            // Within a row a "#" begins a comment only after a blank, so "F#m" and "C#" stay
            // whole.
            const std::size_t comment = row[0] == '#' ? 0 : row.find(" #");
            if (comment != std::string::npos) row.resize(comment);
            if (!words_of(row).empty()) at(place_, [&] { read_row(row); });
        }
        if (form_.empty())
            throw Mistake(place_, "the line \"form\" is missing, which names the sections in their order");
        // Runs after the last row, so the form may name sections that are written below it. A
        // section named twice is played twice, one after the other.
        for (const std::string& name : form_) {
            const auto section = sections_.find(name);
            if (section == sections_.end()) throw Mistake(form_place_, "there is no section " + name);
            play(section->second);
        }
        return std::move(score_);
    }

  private:
    void read_row(const std::string& row) {
        const std::vector<std::string> words = words_of(row);
        const std::string& first = words[0];
        const std::size_t rest = row.find(first) + first.size();
        if (first == "section") return read_section(words);
        // Once a section has begun, every row that doesn't open another is a part's line.
        // Settings, parts and the form therefore have to stand before the first section.
        if (section_) return add_line(first, row.substr(rest));
        if (words.size() < 2) throw Mistake(place_, "\"" + first + "\" needs a value");
        if (first == "part") {
            read_part(words);
        } else if (first == "form") {
            form_.assign(words.begin() + 1, words.end());
            // Remembered because a missing section is noticed only at the end, when place_ is at
            // the last row.
            form_place_ = place_;
        } else if (first == "key") {
            score_.measure.sharps = sharps_of(words[1]);
        } else if (first == "metre") {
            score_.measure.bar = fraction(words[1]);
        } else if (first == "unit") {
            score_.measure.unit = fraction(words[1]);
        } else if (first == "tempo") {
            score_.tempo = number(words[1], 20, 300);
        } else if (first == "transpose") {
            transpose_ = static_cast<int>(number(words[1], -12, 12));
        } else if (first == "swing") {
            score_.swing = number(words[1], 0.5, 0.75);
        } else if (first == "room") {
            score_.room = number(words[1], 0, 1);
        } else {
            throw Mistake(
                place_,
                "\"" + first +
                    "\" is none of key, transpose, tempo, metre, unit, swing, room, form, part, section");
        }
    }

    double number(const std::string& text, double least, double most) const {
        std::istringstream stream(text);
        double value = 0;
        // The whole word has to be used up: "12x" stops before its end and is refused. Both limits
        // are allowed values.
        if (!(stream >> value) || !stream.eof() || value < least || value > most) {
            std::ostringstream what;
            what << "\"" << text << "\" is no number from " << least << " to " << most;
            throw Mistake(place_, what.str());
        }
        return value;
    }

    /// Ticks from "3/4" or "1/8".
    int fraction(const std::string& text) const {
        const std::size_t slash = text.find('/');
        if (slash == std::string::npos) throw Mistake(place_, "\"" + text + "\" is not like 3/4");
        // "3/4" gives 3840 * 3 / 4 = 2880 ticks and "1/8" gives 480. The least value of 1 also
        // keeps the divisor from being zero.
        return static_cast<int>(4 * ticks_a_quarter * number(text.substr(0, slash), 1, 32) /
                                number(text.substr(slash + 1), 1, 32));
    }

    void read_part(const std::vector<std::string>& words) {
        if (words.size() < 3) throw Mistake(place_, "a part has a name and an instrument");
        Part part{words[1], words[2]};
        if (!Instruments::knows(part.instrument))
            throw Mistake(place_, "there is no instrument \"" + part.instrument + "\"");
        // Options are set and the name is checked before the part is added, so a part in the score
        // is complete.
        for (std::size_t i = 3; i < words.size(); ++i) set_option(part, words[i]);
        if (find(part.name)) throw Mistake(place_, "there is a part " + part.name + " already");
        score_.parts.push_back(part);
    }

    void set_option(Part& part, const std::string& option) const {
        const std::size_t equals = std::min(option.find('='), option.size());
        const std::string key = option.substr(0, equals);
        // Without "=" the value is empty. That suits ring, which ignores it, while number refuses
        // an empty value.
        const std::string value = equals < option.size() ? option.substr(equals + 1) : "";
        if (key == "ring")
            part.ring = true;
        else if (key == "from")
            part.lowest = key_of(value);
        else if (key == "level")
            part.level = number(value, -40, 10);
        else if (key == "pan")
            part.pan = number(value, -1, 1);
        else if (key == "octave")
            part.octave = static_cast<int>(number(value, -3, 3));
        else if (key == "roll")
            part.roll = number(value, 0, 0.2);
        else if (key == "hold")
            part.hold = number(value, 0.05, 2);
        else if (key == "low")
            part.low = number(value, 100, 20000);
        else
            throw Mistake(place_, "a part has no option " + key);
    }

    /// "section B like A mp"
    void read_section(const std::vector<std::string>& words) {
        if (words.size() < 2) throw Mistake(place_, "a section has a name");
        if (sections_.contains(words[1]))
            throw Mistake(place_, "there is a section " + words[1] + " already");
        // Begins at 3, which is mp. After "like" this holds too: only the lines are taken over,
        // not the model's dynamic.
        Section section{place_, 3, {}};
        for (std::size_t i = 2; i < words.size(); ++i) {
            if (words[i] != "like") {
                section.dynamic = dynamic_of(words[i]);
                continue;
            }
            // Moves on to the word after "like", so that the loop doesn't take it for a dynamic.
            // The model must stand higher up in the file.
            const auto model = ++i < words.size() ? sections_.find(words[i]) : sections_.end();
            if (model == sections_.end()) throw Mistake(place_, "like which section?");
            // A copy, so lines changed in this section leave the model as it was.
            section.lines = model->second.lines;
        }
        // Elements of a std::map stay in place when others are added, so the pointer stays good
        // while further sections are read.
        section_ = &sections_.emplace(words[1], std::move(section)).first->second;
        fresh_.clear();
    }

    /// A part's line; several in a row belong together.
    void add_line(const std::string& name, const std::string& text) {
        if (name != "chords" && !find(name)) throw Mistake(place_, "there is no part " + name);
        // The first line of a part in this section replaces what came from the model, and further
        // ones are added to it. After "section B like A" a new line for one part drops A's line
        // for it, while the other parts keep theirs.
        if (fresh_.insert(name).second) section_->lines[name].clear();
        // The list is never left empty, which notes_of and play rely on when they take its first
        // line.
        section_->lines[name].push_back({place_, text});
    }

    Part* find(const std::string& name) {
        const auto part = std::find_if(score_.parts.begin(), score_.parts.end(),
                                       [&](const Part& part) { return part.name == name; });
        // Points into the list of parts, where adding another may move them all, so it is not to
        // be kept across read_part.
        return part == score_.parts.end() ? nullptr : &*part;
    }

    /// Adds a section's notes to all parts.
    void play(const Section& section) {
        const auto chords = section.lines.find("chords");
        if (chords == section.lines.end()) throw Mistake(section.place, "the section has no chords");
        std::string text;
        // The stroke added here ends the last bar of a line that lacks one. Where one is written
        // already, the blank piece between them is no bar.
        for (const Text& line : chords->second) text += line.text + "|";
        const Harmony harmony =
            at(chords->second[0].place, [&] { return read_chords(text, score_.measure); });
        const int length = harmony.bars * score_.measure.bar;
        for (Part& part : score_.parts) {
            for (WrittenNote note : notes_of(part, section, harmony, 0)) {
                // Notes of figures, and those before the first dynamic of a line, carry 0 and take
                // the section's.
                if (note.dynamic == 0) note.dynamic = section.dynamic;
                // Has to come before the start is moved, as ring compares it with chords that
                // count from the section's start. The larger value is kept, so ringing never
                // shortens a note.
                if (part.ring && !note.grace)
                    note.length = std::max(note.length, ring(note, harmony, length));
                // After four bars of 3840 ticks the notes of the next section move by 15360.
                note.start += score_.length;
                note.key += 12 * part.octave + transpose_;
                part.notes.push_back(note);
            }
        }
        // Figures and "under" have used the chords as written, and their notes were moved
        // afterwards. The chords kept in the score move by the same steps to fit them.
        for (const auto& [tick, chord] : harmony.chords)
            score_.chords.emplace(score_.length + tick, chord.transposed(transpose_));
        // Only now, since all parts and the chords above need the same starting point.
        score_.length += length;
    }

    /// How long a note sounds that ends with its chord.
    static int ring(const WrittenNote& note, const Harmony& harmony, int end) {
        // A note at 960 whose chord ends at 3840 sounds for 2880 ticks. Under the last chord
        // next_change is INT_MAX, and the section's end decides.
        return std::min(harmony.next_change(note.start), end) - note.start;
    }

    std::vector<WrittenNote> notes_of(const Part& part, const Section& section, const Harmony& harmony,
                                      int depth) {
        const auto found = section.lines.find(part.name);
        // A part that isn't mentioned in the section is silent there.
        if (found == section.lines.end()) return {};
        const std::vector<Text>& lines = found->second;
        const auto& [place, text] = lines[0];
        const std::vector<std::string> words = words_of(text);
        // A name with nothing after it counts as a rest, which also makes sure that there is a
        // first character to look at.
        const std::string first = words.empty() ? "rest" : words[0];
        const bool figure = first[0] == '~', copy = first == "copy" || first == "under";
        // Any other first word is taken for written notes, which alone may run over several lines.
        if (!figure && !copy && first != "rest") return written_notes(part, lines, harmony.bars);

        // A figure, a copy or a rest fills the whole section, so a second line would contradict
        // it.
        if (lines.size() > 1) throw Mistake(lines[1].place, part.name + " plays something else here already");
        if (copy) return copied_notes(place, words, section, harmony, depth);
        if (!figure) return {};
        // The errors of read_figure name no place, so the call goes through at together with the
        // line's.
        return at(place, [&] {
            return read_figure(text.substr(text.find('~') + 1), score_.measure, harmony, part.lowest);
        });
    }

    /// "copy tune", or "under tune": the nearest notes of the chords below it.
    std::vector<WrittenNote> copied_notes(const Place& place, const std::vector<std::string>& words,
                                          const Section& section, const Harmony& harmony, int depth) {
        const Part* other = words.size() == 2 ? find(words[1]) : nullptr;
        if (!other) throw Mistake(place, words[0] + " which part?");
        // Two parts that copy each other would call notes_of and this without end. The limit stops
        // them, and also an honest chain of more than nine copies.
        if (depth > 8) throw Mistake(place, "the parts copy each other in a circle");
        // Looks in the section being played, so a copy follows a tune that was changed there.
        // Octave, ringing and the section's dynamic are still missing from these notes; play adds
        // them with the copying part's own settings.
        std::vector<WrittenNote> notes = notes_of(*other, section, harmony, depth + 1);
        // For a key of 76 over a C chord the search begins at 73 and finds 72.
        if (words[0] == "under")
            for (WrittenNote& note : notes) note.key = harmony.at(note.start).tone_below(note.key, 3);
        return notes;
    }

    std::vector<WrittenNote> written_notes(const Part& part, const std::vector<Text>& lines,
                                           int wanted) const {
        std::vector<WrittenNote> notes;
        int bars = 0;
        for (const auto& [place, text] : lines) {
            // Each line has its own reader, so a dynamic ends with its line, and a tie at the end
            // of a line is an error.
            for (WrittenNote note : at(place, [&] { return read_notes(text, score_.measure); })) {
                note.start += bars * score_.measure.bar;
                notes.push_back(note);
            }
            // Counted with the function that read_notes cuts its text by, so the next line begins
            // right where this one ended.
            bars += static_cast<int>(bars_of(text).size());
        }
        // Without this check a part that is too short would leave a hole, and one that is too long
        // would run into the next section.
        if (bars != wanted)
            throw Mistake(lines[0].place, part.name + " has " + std::to_string(bars) +
                                              " bars, but the chords have " + std::to_string(wanted));
        return notes;
    }

    // Moves on with each row while the file is read. Errors found later use the places stored with
    // the texts, the sections or the form.
    Place place_;
    Place form_place_;
    Score score_;
    int transpose_ = 0;
    std::vector<std::string> form_;
    std::map<std::string, Section> sections_;
    // Null until the first section, by which read_row tells settings from part lines.
    Section* section_ = nullptr;
    std::set<std::string> fresh_;  // parts whose line in this section has begun
};

}  // namespace

Score read_score(const std::filesystem::path& file) {
    return ScoreReader(file).read();
}

}  // namespace content
