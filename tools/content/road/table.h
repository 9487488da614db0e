#pragma once

#include <compare>
#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

namespace content {

/// Where something stands in a source file.
struct Place {
    std::filesystem::path file;
    int line = 0;

    auto operator<=>(const Place&) const = default;
    std::string text() const { return file.string() + ":" + std::to_string(line); }
};

/// A mistake in a source: what is wrong, and where.
class Mistake : public std::runtime_error {
  public:
    Mistake(Place place, const std::string& what)
        : std::runtime_error(place.text() + ": error: " + what), place_(std::move(place)) {}

    const Place& place() const { return place_; }

  private:
    Place place_;
};

/// Does a piece of work and reports what goes wrong in it with a place in the sources.
template <class Work>
auto at(const Place& place, Work work) {
    try {
        return work();
    } catch (const Mistake&) {
        throw;
    } catch (const std::exception& error) {
        throw Mistake(place, error.what());
    }
}

/// A line of a table: words, then options of the form key=value. A word in double quotes may hold blanks.
struct Line {
    Place place;
    std::vector<std::string> words;
    std::map<std::string, std::string> options;

    /// The option's value, or `otherwise`.
    std::string option(const std::string& key, const std::string& otherwise = {}) const;
    /// The option's number, or `otherwise`. A value that is no number is a mistake.
    double number(const std::string& key, double otherwise) const;
    /// The same within limits: one that lies outside is a mistake too.
    double number(const std::string& key, double otherwise, double least, double most) const;
};

/// The lines of a text table. Empty lines are left out, and all from a word that begins with '#'.
std::vector<Line> read_table(const std::filesystem::path& file);

/// All files of that name, or with that extension (".score"), below a folder, in byte order of their paths.
std::vector<std::filesystem::path> files_named(const std::filesystem::path& folder, const std::string& name);

/// A whole file. One that can't be read is an error.
std::string read_file(const std::filesystem::path& file);

}  // namespace content
