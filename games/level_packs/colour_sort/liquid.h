// Tubes with up to four layers of coloured liquid: one pours the run of one colour on its top into another,
// until each tube is empty or full of one colour.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

namespace vt::colour_sort {

/// A colour by its name in the levels, "1" to "9"; 0 is none.
using Liquid = int;
inline constexpr int liquids = 9;

/// What a tube holds, from the bottom up.
class Layers {
  public:
    static constexpr int most = 4;

    int count() const { return count_; }
    bool empty() const { return count_ == 0; }
    /// Four layers of one colour: the tube is out of play.
    bool full() const { return run() == most; }
    Liquid at(int layer) const { return layers_[layer]; }
    Liquid top() const { return empty() ? 0 : layers_[count_ - 1]; }
    /// How many layers on top have the colour of the uppermost; they flow together.
    int run() const;
    /// Whether a whole run fits, on its own colour or on the ground.
    bool accepts(int run, Liquid liquid) const;

    void add(Liquid liquid) { layers_[count_++] = liquid; }
    void remove() { layers_[--count_] = 0; }

  private:
    std::array<Liquid, most> layers_{};
    int count_ = 0;
};

using Tubes = std::vector<Layers>;

/// Whether the rules let one tube pour into another.
bool can_pour(const Layers& from, const Layers& to);
void pour(Layers& from, Layers& to);
/// Whether that brings the player anywhere: a single colour that moves into an empty tube does not.
bool changes_something(const Layers& from, const Layers& to);
bool sorted(const Tubes& tubes);
/// How many stretches of one colour there are in all; a pour joins two of them at most.
int runs(const Tubes& tubes);

/// A level a line, its tubes with the names of their layers, bottom first; "-" is empty: `4514 5541 1415 -
/// -`. Throws a LevelTextError that names the line and what is wrong with it.
std::vector<Tubes> read_levels(std::string_view text);
std::string write_level(const Tubes& tubes);

}  // namespace vt::colour_sort
