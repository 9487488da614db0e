/*
 * Turns text tables into lines that remember where they stand. read_table takes the file in whole,
 * cuts it into rows and has next_word split these into words, which become plain words or options.
 * Values stay text until number is called, so a bad number is reported only when a caller asks for
 * it, with the place kept in the line.
 */
#include "tools/content/road/table.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fstream>
#include <iterator>
#include <sstream>

namespace content {
namespace {

// The flag tells an empty word in quotes from the end of the line, and keeps an equals sign in a
// quoted word from making it an option.
struct Word {
    std::string text;
    bool quoted = false;
};

/// The next word from `at` on; empty and unquoted at the end of the line.
Word next_word(const std::string& text, std::size_t& at, const Place& place) {
    at = text.find_first_not_of(" \t\r", at);
    // A '#' counts only where a word begins: a#b is one word, and so is "#b" in quotes.
    if (at == std::string::npos || text[at] == '#') return at = text.size(), Word{};
    Word word;
    bool inside = false;
    for (; at < text.size(); ++at) {
        const char c = text[at];
        if (c == '"') {
            inside = !inside;
            // Only a quote ahead of the first character marks the word. So key="two words" remains
            // an option, with the value two words.
            if (word.text.empty()) word.quoted = true;
        } else if (!inside && (c == ' ' || c == '\t' || c == '\r')) {
            break;
        } else {
            word.text += c;
        }
    }
    if (inside) throw Mistake(place, "a double quote is missing");
    return word;
}

}  // namespace

std::string Line::option(const std::string& key, const std::string& otherwise) const {
    const auto found = options.find(key);
    return found == options.end() ? otherwise : found->second;
}

double Line::number(const std::string& key, double otherwise) const {
    const auto found = options.find(key);
    if (found == options.end()) return otherwise;
    const std::string& text = found->second;
    double value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // from_chars stops at the first character that doesn't fit, so 12px is caught by its end. It
    // also accepts inf and nan, which the last test refuses.
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(value))
        throw Mistake(place, key + " is a number, not \"" + text + "\"");
    return value;
}

double Line::number(const std::string& key, double otherwise, double least, double most) const {
    const double value = number(key, otherwise);
    if (value >= least && value <= most) return value;
    std::ostringstream what;
    what << key << " is from " << least << " to " << most << ", not " << option(key);
    throw Mistake(place, what.str());
}

std::vector<Line> read_table(const std::filesystem::path& file) {
    std::istringstream text(read_file(file));
    std::vector<Line> lines;
    std::string row;
    // Rows that are left out below count too, so that the number is the one an editor shows.
    for (int number = 1; std::getline(text, row); ++number) {
        Line line{{file, number}, {}, {}};
        std::size_t at = 0;
        for (Word word = next_word(row, at, line.place); word.quoted || !word.text.empty();
             word = next_word(row, at, line.place)) {
            const auto equals = word.text.find('=');
            // The first equals sign divides: a=b=c gives the key a and the value b=c. With nothing
            // before the sign there is no key, and =b stays a word.
            if (word.quoted || equals == std::string::npos || equals == 0)
                line.words.push_back(word.text);
            else if (!line.options.emplace(word.text.substr(0, equals), word.text.substr(equals + 1)).second)
                throw Mistake(line.place, word.text.substr(0, equals) + " is given twice");
        }
        if (!line.words.empty() || !line.options.empty()) lines.push_back(std::move(line));
    }
    return lines;
}

std::vector<std::filesystem::path> files_named(const std::filesystem::path& folder, const std::string& name) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && (entry.path().filename() == name || entry.path().extension() == name))
            files.push_back(entry.path());
    // The file system lists entries in no particular order; sorting makes the result the same on
    // every machine.
    std::sort(files.begin(), files.end());
    return files;
}

std::string read_file(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw std::runtime_error(file.string() + ": error: can't be read");
    return {std::istreambuf_iterator<char>(stream), std::istreambuf_iterator<char>()};
}

}  // namespace content
