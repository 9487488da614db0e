/*
 * Reads lines of ABC notation into notes with a start and a length in ticks, and holds the small
 * readers for keys, dynamics and bars. read_notes cuts the text at its strokes and hands the bars
 * in order to one NoteReader, which must be finished at the end to give up its notes. The reader
 * moves a position through the bar's text and a tick through the whole line. Anything it can't
 * read, and a bar of the wrong length, ends in a std::runtime_error.
 */
#include "tools/sound/music/notes.h"

#include <algorithm>
#include <cctype>
#include <cstring>
#include <map>
#include <optional>
#include <sstream>
#include <stdexcept>

namespace content {
namespace {

[[noreturn]] void fail(const std::string& what) {
    throw std::runtime_error(what);
}

/// Reads ABC notation, a bar after the other.
class NoteReader {
  public:
    explicit NoteReader(const Measure& measure) : measure_(measure) {}

    void read_bar(const std::string& text) {
        text_ = text;
        at_ = 0;
        // An accidental holds until the end of its bar. Dynamic, tie, triplet and a pending ">"
        // run on into the next one.
        accidentals_.clear();
        const int start = tick_;
        while (skip_blanks(), at_ < text_.size()) read_item();
        const int length = tick_ - start;
        if (length != measure_.bar)
            fail("the bar |" + text + "| is " + std::to_string(length) + " ticks long, not " +
                 std::to_string(measure_.bar) + " (a quarter note has 960)");
    }

    std::vector<WrittenNote> finish() {
        if (tie_) fail("the last note is tied to nothing");
        // Moves the notes out, so the reader is used up after this.
        return std::move(notes_);
    }

  private:
    // At the end of the bar this is '\0', which matches no sign that take is asked for.
    char peek() const { return at_ < text_.size() ? text_[at_] : '\0'; }
    bool take(char wanted) { return peek() == wanted ? ++at_, true : false; }
    void skip_blanks() {
        while (at_ < text_.size() && std::isspace(static_cast<unsigned char>(text_[at_]))) ++at_;
    }

    void read_item() {
        if (take('!')) return read_dynamic();
        if (take('{')) return read_graces();
        if (take('(')) return read_tuplet();
        // Stays empty for a rest, for which add only moves the time on.
        std::vector<int> keys;
        // A missing "]" doesn't loop for ever: read_pitch finds no letter at the end of the bar
        // and fails.
        if (take('[')) {
            while (!take(']')) keys.push_back(read_pitch());
        } else if (!take('z')) {
            keys.push_back(read_pitch());
        }
        add(keys, read_length());
    }

    void read_dynamic() {
        const std::size_t end = text_.find('!', at_);
        if (end == std::string::npos) fail("a \"!\" is missing");
        // Holds for the notes that follow until another one is written.
        dynamic_ = dynamic_of(text_.substr(at_, end - at_));
        at_ = end + 1;
    }

    void read_graces() {
        while (!take('}')) {
            // A grace note stores how many came before it, the main note how many there are: in
            // "{ab}c" that is 0, 1 and 2, by which perform delays them. Its length of 0 keeps it
            // out of the bar's sum.
            notes_.push_back({tick_, 0, read_pitch(), dynamic_, -8, graces_++, true});
            skip_blanks();
        }
    }

    /// "(3" before three notes: they take the time of two.
    void read_tuplet() {
        if (!take('3')) fail("only triplets are known: (3abc");
        // Counted down by read_length, so a rest or a whole chord is one of the three as well.
        tuplet_left_ = 3;
    }

    int read_pitch() {
        // Empty without a sign. That differs from the 0 of "=", which has to cancel a sharp or
        // flat of the key.
        std::optional<int> change;
        // strchr also finds the '\0' that ends its string, so the end of the bar needs a check of
        // its own.
        while (std::strchr("^_=", peek()) && peek() != '\0') {
            const char sign = text_[at_++];
            change = change.value_or(0) + (sign == '^' ? 1 : sign == '_' ? -1 : 0);
        }
        const char letter = peek();
        const char name = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
        if (name < 'A' || name > 'G') fail("\"" + text_.substr(at_) + "\" doesn't begin with a note");
        ++at_;
        constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};
        // C is 60 and c is 72. With a comma "A," becomes 69 - 12 = 57.
        int key = 60 + steps[name - 'A'] + (letter == name ? 0 : 12);
        for (;; ++at_)
            if (peek() == '\'')
                key += 12;
            else if (peek() == ',')
                key -= 12;
            else
                break;
        // Stored by key and not by letter, so "^F" raises the later F of this bar but not the f an
        // octave higher.
        if (change) accidentals_[key] = *change;
        const auto set = accidentals_.find(key);
        return key + (set == accidentals_.end() ? signature(name) : set->second);
    }

    int signature(char name) const {
        // Sharps are added from the left of this row, flats from its right: 2 sharps raise places
        // 0 and 1, F and C, while -1 lowers only place 6, B.
        const auto place = static_cast<int>(std::strchr("FCGDAEB", name) - std::strchr("FCGDAEB", 'F'));
        return measure_.sharps > place ? 1 : measure_.sharps < place - 6 ? -1 : 0;
    }

    int read_number(int otherwise) {
        if (!std::isdigit(static_cast<unsigned char>(peek()))) return otherwise;
        int number = 0;
        // The limit is applied after each digit, so even a very long number can't overflow.
        while (std::isdigit(static_cast<unsigned char>(peek())))
            number = std::min(number * 10 + text_[at_++] - '0', 999);
        return number;
    }

    int read_length() {
        int length = measure_.unit * read_number(1);
        // With a unit of 480 "3/2" is 720 and a bare "/" halves. A written 0 counts as 1, so
        // nothing is divided by zero.
        if (take('/')) length /= std::max(read_number(2), 1);
        if (tuplet_left_ > 0) --tuplet_left_, length = length * 2 / 3;
        // In "c>d" with 480 each, c gets 720 and d 240, which still makes 960. The flag must be
        // used for this note before it is set for the next.
        if (halved_) length /= 2;
        halved_ = take('>');
        if (halved_) length = length * 3 / 2;
        return length;
    }

    void add(const std::vector<int>& keys, int length) {
        // The "-" after these keys is meant for the next item, so the tie from the item before is
        // saved first.
        const bool tied = tie_;
        tie_ = take('-');
        for (const int key : keys) {
            // Only a note of the same key that ends right here is lengthened. Other keys of a tied
            // chord begin as new notes.
            const auto before = std::find_if(notes_.rbegin(), notes_.rend(), [&](const WrittenNote& note) {
                return note.key == key && note.start + note.length == tick_;
            });
            if (tied && before != notes_.rend())
                before->length += length;
            else
                notes_.push_back({tick_, length, key, dynamic_, 0, graces_, false});
        }
        tick_ += length;
        graces_ = 0;
    }

    // Only referred to, so it has to outlive the reader.
    const Measure& measure_;
    std::vector<WrittenNote> notes_;
    std::map<int, int> accidentals_;
    std::string text_;
    std::size_t at_ = 0;
    int tick_ = 0;
    int dynamic_ = 0;
    int graces_ = 0;
    int tuplet_left_ = 0;
    bool halved_ = false;  // the note after a ">"
    bool tie_ = false;
};

}  // namespace

std::vector<std::string> bars_of(const std::string& text) {
    std::vector<std::string> bars;
    // Blank pieces are dropped, so strokes at either end or doubled ones add no bar. A silent bar
    // of notes therefore needs a written rest.
    std::istringstream stream(text);
    for (std::string bar; std::getline(stream, bar, '|');)
        if (bar.find_first_not_of(" \t\r") != std::string::npos) bars.push_back(bar);
    return bars;
}

std::vector<WrittenNote> read_notes(const std::string& text, const Measure& measure) {
    NoteReader reader(measure);
    for (const std::string& bar : bars_of(text)) reader.read_bar(bar);
    return reader.finish();
}

int sharps_of(const std::string& key) {
    const bool minor = key.ends_with('m');
    const std::string major = minor ? key.substr(0, key.size() - 1) : key;
    constexpr const char* circle[] = {"Cb", "Gb", "Db", "Ab", "Eb", "Bb", "F",  "C",  "G",
                                      "D",  "A",  "E",  "B",  "F#", "C#", "G#", "D#", "A#"};
    const auto* found = std::find(std::begin(circle), std::end(circle), major);
    // C stands at 7 and gives 0. A minor key has three sharps fewer than the major key of that
    // name: F#m is 13 - 7 - 3 = 3. G#, D# and A# are in the row for minor keys; as major keys they
    // exceed 7 and are refused.
    const int sharps = static_cast<int>(found - std::begin(circle)) - 7 - (minor ? 3 : 0);
    if (found == std::end(circle) || sharps < -7 || sharps > 7)
        fail("\"" + key + "\" is no key; keys are like G, Bb or F#m");
    return sharps;
}

int dynamic_of(const std::string& name) {
    const std::vector<std::string> names{"pp", "p", "mp", "mf", "f"};
    const auto found = std::find(names.begin(), names.end(), name);
    if (found == names.end()) fail("\"" + name + "\" is none of pp, p, mp, mf, f");
    // Begins at 1, because 0 says that no dynamic was written.
    return static_cast<int>(found - names.begin()) + 1;
}

}  // namespace content
