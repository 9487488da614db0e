/*
 * Supplies the outlines that are later cut into fields, from two sources. drawn_outlines parses
 * the table of drawings below, one figure to a line, while turned_outlines makes up a random side
 * line, closes it across the mirror axis and keeps the results that pass can_be_drawn, a beauty
 * limit and a check for repeats. Both describe just a part of the shape and leave the rest to
 * Figure::add, so the symmetry has to be set before the first edge goes in.
 */
#include "tools/levels/one_stroke/outlines.h"

#include <algorithm>
#include <sstream>

#include "engine/scene/random.h"

namespace vt::one_stroke {
namespace {

/// A line each: a name, the mirroring ("|" left and right, "-" up and down, "+" both), and half or a quarter
/// of the outline as lines from dot to dot, parted by "/".
constexpr const char* drawings = R"(
house        | 0,4 3,1 3,-4 -3,-4 / 3,1 -3,1
hut          | 0,3 2,1 2,-3 -2,-3 / 2,1 -2,1
long_house   | 0,4 4,1 4,-3 -4,-3 / 4,1 -4,1
church       | 0,4 1,2 1,0 4,-1 4,-4 -4,-4
castle       | 4,4 4,-4 1,-4 1,-1 -1,-1 / 4,4 2,4 2,2 -2,2
tower        | 0,4 2,2 2,0 3,-4 -3,-4 / 2,2 -2,2
pagoda       | 0,4 3,2 1,1 4,-1 2,-2 2,-4 -2,-4
tent         | 0,4 4,-3 1,-3 0,0
mountains    | 2,4 0,1 / 2,4 4,-3 -4,-3
kite         | 0,4 3,1 0,-4
kite_cross   | 0,4 3,1 0,-4 / 3,1 0,1 / 0,4 0,1 0,-4
kite_tail    | 0,4 2,2 0,-1 1,-4 -1,-4
gem          | 2,3 4,1 0,-4 / 2,3 -2,3 / 4,1 -4,1
ring_gem     | 1,4 3,2 0,-1 / 1,4 -1,4 / 0,-1 3,-2 2,-4 -2,-4
heart        | 0,2 2,4 4,1 0,-4
heart_round  | 0,2 1,4 3,4 4,1 0,-4
pine         | 0,4 3,1 1,1 4,-2 1,-2 1,-4 -1,-4
fir          | 0,4 2,1 1,-1 4,-3 -4,-3
round_tree   | 1,4 3,2 3,0 1,-2 1,-4 -1,-4 / 1,4 -1,4
star         | 0,4 1,1 4,1 2,-1 3,-4 0,-2
arrow        | 0,4 4,0 1,0 1,-4 -1,-4
rocket       | 0,4 2,1 2,-1 4,-4 0,-3
rocket_slim  | 0,4 1,2 1,-1 3,-4 -3,-4
boat         | 0,4 2,-1 / 4,-1 2,-4 -2,-4 / 4,-1 2,-1 -2,-1
ship         | 0,4 3,0 0,0 0,4 / 4,-2 2,-4 -2,-4 / 4,-2 0,-2 0,0
crown        | 4,3 3,-3 -3,-3 / 4,3 2,0 0,4
crown_high   | 4,2 4,-3 -4,-3 / 4,2 2,0 0,3
lantern      | 1,4 3,2 3,-2 1,-4 -1,-4 / 1,4 -1,4
lantern_long | 1,4 2,2 2,-1 1,-3 -1,-3 / 1,4 -1,4
bell         | 0,4 2,2 2,-1 4,-3 -4,-3
balloon      | 1,4 3,2 3,0 1,-2 1,-4 -1,-4 / 1,4 -1,4 / 1,-2 -1,-2
mushroom     | 1,4 4,1 1,1 1,-3 -1,-3 / 1,4 -1,4 / 1,1 -1,1
toadstool    | 0,4 4,1 1,0 2,-4 -2,-4
ice_cream    | 0,-4 2,0 3,2 1,4 -1,4 / 2,0 -2,0
goblet       | 3,4 1,0 1,-2 3,-4 -3,-4 / 3,4 -3,4
hourglass    | 3,4 0,0 3,-4 -3,-4 / 3,4 -3,4
vase         | 2,4 1,2 3,-1 1,-4 -1,-4 / 2,4 -2,4
jar          | 1,4 1,2 3,0 3,-4 -3,-4 / 1,4 -1,4
bottle       | 1,4 1,1 2,-1 2,-4 -2,-4 / 1,4 -1,4
cat          | 3,4 1,2 -1,2 / 3,4 4,-1 1,-4 -1,-4
fox          | 4,4 1,2 -1,2 / 4,4 3,0 0,-4
owl          | 3,4 0,2 / 3,4 3,-2 0,-4
bat          | 0,1 1,3 4,3 3,-1 0,-3
rabbit       | 0,1 1,4 3,1 3,-1 1,-4 -1,-4
bull         | 4,4 3,1 1,1 -1,1 / 3,1 2,-4 -2,-4
butterfly    | 0,1 4,4 3,0 3,-4 0,-1 / 0,1 0,-1
moth         | 0,2 3,4 4,1 1,-1 2,-4 0,-3
fish         - -4,0 -1,3 2,0 4,3 / 4,3 4,-3
fish_long    - -4,0 -2,2 0,2 2,0 4,2 / 4,2 4,-2
whale        - -4,0 -3,3 0,3 3,0 4,2
squid        - -4,0 -1,2 1,2 4,3 / 1,2 4,0
plane        | 0,4 1,1 4,-1 1,-1 2,-4 0,-3
glider       | 0,4 1,2 4,0 1,-1 0,-4
swallow      | 0,2 4,4 2,0 1,-4 0,-2
crane        | 0,4 1,1 4,2 2,-1 0,-4
bow          + 4,3 0,0 / 4,3 4,-3
candy        + 0,2 2,0 4,2 / 4,2 4,-2
gift         | 0,1 1,4 3,3 0,1 3,1 3,-4 -3,-4
envelope     | 4,3 0,0 / 4,3 4,-3 -4,-3 / 4,3 -4,3
shield       | 3,4 3,0 0,-4 / 3,4 -3,4
crest        | 0,3 3,4 3,0 0,-4
apple        | 0,2 2,3 4,0 2,-4 0,-3
pear         | 0,4 1,1 3,-1 2,-4 -2,-4
padlock      | 1,1 1,4 -1,4 / 1,1 3,1 3,-4 -3,-4 / 1,1 -1,1
lamp         | 1,4 3,0 0,0 / 1,4 -1,4 / 0,0 2,-4 -2,-4
shirt        | 1,4 4,2 2,0 2,-4 -2,-4 / 1,4 -1,4
dress        | 1,4 1,1 3,-4 -3,-4 / 1,4 -1,4
trousers     | 2,4 3,-4 1,-4 0,0 / 2,4 -2,4
mask         | 0,2 4,3 3,-2 0,-1
glasses      | 1,0 2,3 4,1 4,-1 2,-3 1,0 -1,0
pawn         | 1,4 2,2 1,0 3,-4 -3,-4 / 1,4 -1,4 / 1,0 -1,0
snowman      | 1,4 2,2 1,0 3,-2 1,-4 -1,-4 / 1,4 -1,4 / 1,0 -1,0
trophy       | 3,4 2,1 0,-1 2,-4 -2,-4 / 3,4 -3,4
fan          | 0,4 3,3 4,0 0,-4
shell        | 0,3 2,4 4,1 1,-4 -1,-4
tulip        | 0,2 2,4 2,1 0,-1 0,-4 / 0,-1 3,-2 0,-4
lotus        | 0,4 1,1 4,2 3,-2 0,-4
leaf         | 0,4 2,2 1,0 3,-1 1,-3 -1,-3
drop         | 0,4 2,0 2,-2 0,-4
umbrella     | 0,4 4,0 2,-1 0,1 / 0,1 0,-4
spade        | 0,4 3,0 1,-1 2,-4 -2,-4
turtle       | 0,4 2,2 4,0 2,-3 0,-4
clover       | 0,0 1,3 4,1 / 4,1 0,0 / 0,0 1,-4 -1,-4
hexagon      + 0,4 3,2 3,-2
hexagon_wide + 4,0 2,3 -2,3
octagon      + 1,4 3,2 3,-2 / 1,4 -1,4
octagon_wide + 2,4 4,2 4,-2 / 2,4 -2,4
square       + 3,4 3,-4 / 3,4 -3,4
tile         + 2,3 2,-3 / 2,3 -2,3
pane         + 4,3 4,-3 / 4,3 -4,3
diamond      + 0,4 3,0
diamond_wide + 0,4 4,0
hexagram     + 0,4 1,2 3,2 2,0
cube         | 0,4 3,2 3,-2 0,-4 / 3,2 0,0 0,-4
plus         + 1,4 1,1 4,1 / 1,4 -1,4 / 4,1 4,-1
star_four    + 0,4 1,1 4,0
star_corners + 4,4 0,2 / 4,4 2,0
blossom      + 0,2 3,4 2,1 4,0
eye          + 4,0 0,3 / 0,3 0,-3
knot         + 0,0 2,3 4,0 / 4,0 2,-3
eight        + 0,0 3,2 0,4
tie          | 1,4 0,1 2,-2 0,-4 / 1,4 -1,4
medal        | 2,4 0,1 2,-1 0,-4 / 2,4 -2,4
candle       | 0,4 1,2 0,0 2,-4 -2,-4
wings        | 0,1 4,3 4,-3 0,-1 / 0,1 0,-1
letter       | 0,4 4,0 4,-4 -4,-4 / 4,0 0,-2
book         | 0,2 4,3 4,-2 0,-3 / 0,2 0,-3
pyramid      | 0,4 4,-2 0,-4 / 0,4 0,-4
paper_plane  | 0,4 4,-3 0,-1 / 0,4 0,-1
bud          | 0,2 2,4 2,1 0,-1 / 0,-1 0,-4
lollipop     | 0,4 2,3 2,1 0,0 / 0,0 0,-4
balloon_thin | 0,4 2,2 0,-1 / 0,-1 0,-4
signpost     - -4,0 0,0 0,3 4,0
lighthouse   | 0,4 1,2 2,-4 -2,-4 / 1,2 -1,2
acorn        | 1,4 3,1 0,-4 / 1,4 -1,4 / 3,1 -3,1
top          | 0,4 0,1 3,1 0,-4
bird         | 0,0 2,3 4,2 0,-4 / 0,0 0,-4
carrot       | 2,4 0,1 2,1 0,-4 / 2,4 -2,4
basket       | 0,4 3,0 2,-4 -2,-4 / 3,0 -3,0
flag_pair    | 0,4 3,2 0,0 / 0,4 0,0 0,-4
teepee       | 1,4 0,2 3,-4 -3,-4
minnow       - -4,0 0,3 4,0 / 0,3 0,-3
herring      - -4,0 -1,2 2,0 4,2 / -1,2 -1,-2
sailing      | 0,4 3,-1 0,-1 0,4 / 3,-1 2,-4 -2,-4
pot          | 3,2 2,-3 -2,-3 / 3,2 0,2 / 0,2 1,4 -1,4
temple       | 0,4 4,2 1,2 -1,2 / 4,2 4,-3 1,-3 -1,-3 / 1,2 1,-3
bridge       | 4,3 4,-3 2,-3 1,0 -1,0 / 4,3 -4,3
gatehouse    | 0,4 2,2 4,2 4,-4 1,-4 0,-1 / 2,2 -2,2
robot        | 1,4 1,2 3,1 3,-2 1,-2 2,-4 / 1,4 -1,4 / 1,2 -1,2 / 1,-2 -1,-2 / 3,-2 2,-4
saucer       | 1,4 2,1 4,-1 2,-3 -2,-3 / 1,4 -1,4 / 2,1 -2,1 / 4,-1 -4,-1
crab         | 2,1 2,4 4,3 2,1 -2,1 / 2,1 3,-1 1,-4 -1,-4
dragonfly    | 0,2 4,4 4,1 0,2 0,-1 4,-1 3,-4 0,-1
flower_pot   | 0,4 2,3 2,1 0,0 0,-2 2,-2 1,-4 -1,-4
scales       | 0,4 3,4 4,1 2,1 3,4 / 0,4 0,-1 2,-4 -2,-4
locomotive   | 2,4 3,1 3,-2 4,-4 -4,-4 / 2,4 -2,4 / 3,1 -3,1 / 3,-2 -3,-2
car          | 2,3 4,0 4,-3 -4,-3 / 2,3 -2,3 / 4,0 -4,0
frog         | 1,2 2,4 4,2 3,-2 1,-4 -1,-4 / 1,2 -1,2
mouse        | 1,2 2,4 4,4 4,1 3,-2 0,-4 / 1,2 -1,2
elephant     | 1,3 4,3 4,0 1,-1 1,-4 -1,-4 / 1,3 -1,3
double_arrow + 4,0 2,3 2,1 -2,1
iron_cross   + 0,0 1,4 -1,4 / 0,0 4,1 4,-1
ribbon       | 0,1 2,4 4,1 0,1 3,-2 1,-4 0,1
jellyfish    | 1,4 3,2 3,0 2,-3 1,0 0,-3 / 1,4 -1,4 / 3,0 1,0 -1,0
pineapple    | 0,2 2,4 2,0 3,-2 1,-4 -1,-4 / 2,0 -2,0
queen        | 0,4 1,1 3,4 2,-1 3,-4 -3,-4 / 2,-1 -2,-1
rook         | 0,2 1,4 3,4 2,0 2,-2 3,-4 -3,-4 / 2,0 -2,0
violin       | 1,4 1,1 3,0 2,-2 3,-4 -3,-4 / 1,4 -1,4
kimono       | 0,1 1,4 4,3 4,0 2,0 2,-4 -2,-4
sun          + 0,4 1,2 4,3 2,0
coach        + 2,4 4,2 4,0 / 2,4 0,4
scallop      + 0,3 2,4 4,2 3,0
round        + 0,4 3,3 4,0
sapphire     + 0,4 2,2 4,0
gem_tall     + 0,4 2,2 2,-2 / 2,2 -2,2
lantern_wide + 2,4 4,1 4,-1 / 2,4 -2,4
spindle      + 0,4 1,1 3,0
table_lamp   | 1,4 3,1 0,1 / 1,4 -1,4 / 0,1 0,-1 2,-4 -2,-4
angel_fish   - -4,0 -1,4 1,1 4,3 3,0
beaker       | 1,4 1,1 4,-3 -4,-3 / 1,4 -1,4 / 1,1 -1,1
tree_house   | 0,4 2,2 2,0 -2,0 / 2,2 -2,2 / 2,0 4,-2 1,-2 1,-4 -1,-4
chalice      | 3,4 2,1 0,0 2,-4 -2,-4 / 3,4 -3,4
)";

// Turns one line of the table into a figure. The kite, 0,4 3,1 0,-4, names two edges, and their
// images on the left make it four.
Figure read(const std::string& line) {
    std::istringstream words(line);
    Figure figure;
    std::string mirrored, word;
    words >> figure.name >> mirrored;
    // Any mark other than "+" and "-" counts as left and right, so a mistyped one isn't reported.
    figure.symmetry = mirrored == "+"   ? Symmetry::both
                      : mirrored == "-" ? Symmetry::up_down
                                        : Symmetry::left_right;
    // Tells whether last holds a dot to draw from. It is false at the start and after "/", so the
    // next dot begins a new line instead of being joined to the one before.
    bool follows = false;
    for (Dot last; words >> word;) {
        if (word == "/") {
            follows = false;
            continue;
        }
        // A dot has to be written without blanks, since words are split at them: "3,-4" is cut at
        // its comma into 3 and -4.
        const std::size_t comma = word.find(',');
        const Dot dot{std::stoi(word.substr(0, comma)), std::stoi(word.substr(comma + 1))};
        // A line across the axis, such as 3,1 -3,1, is its own image; Edge sorts its ends, so the
        // set holds it once.
        if (follows) figure.add(last, dot);
        last = dot;
        follows = true;
    }
    return figure;
}

}  // namespace

// Gives the outlines in the order of the table. They are not tested with can_be_drawn here, and
// their beauty stays 0.
std::vector<Figure> drawn_outlines() {
    std::vector<Figure> found;
    std::istringstream lines(drawings);
    for (std::string line; std::getline(lines, line);)
        if (!line.empty()) found.push_back(read(line));
    return found;
}

// Makes up to count outlines by trial. The limit on tries ends the search when good shapes run
// out, so the result can be shorter than asked for.
std::vector<Figure> turned_outlines(int count) {
    std::vector<Figure> found;
    std::set<std::string> known;
    for (int tries = 0; tries < 400000 && static_cast<int>(found.size()) < count; ++tries) {
        Figure figure;
        // The second chance is only taken when the first fails, so up_down comes up in about 0.65
        // * 0.2 = 13% of the tries, both in 35% and left_right in the remaining 52%.
        figure.symmetry = Random::chance(0.35f)  ? Symmetry::both
                          : Random::chance(0.2f) ? Symmetry::up_down
                                                 : Symmetry::left_right;
        const bool both = figure.symmetry == Symmetry::both;
        const int height = Random::range(3, 5);
        // Lets the rest of the loop think of an upright shape with its axis in the middle. For
        // up_down the two numbers change places, so across is the distance from the mirror axis in
        // either case: across 3, down 2 becomes the dot 2,3.
        const auto along = [&](int across, int down) -> Dot {
            return figure.symmetry == Symmetry::up_down ? Dot{down, across} : Dot{across, down};
        };
        // The side line starts at the top and stays on one side of the axis or on it; the other
        // side comes from the images.
        std::vector<Dot> side{along(Random::range(0, 4), height)};
        int down = height;
        // With both mirrorings the lower half is an image of the upper one, so the side line stops
        // at the middle row.
        const int last = both ? 0 : -height;
        while (down > last) {
            // Each step goes down by at least one row, so the loop ends and no two dots in a row
            // are the same. With height 4 and steps of 3, 2 and 4, the rows are 4, 1, -1 and then
            // -4, as -5 is held at the last row.
            down = std::max(down - Random::range(1, 5), last);
            side.push_back(along(Random::range(0, 5), down));
        }
        for (std::size_t i = 0; i + 1 < side.size(); ++i) figure.add(side[i], side[i + 1]);
        // Joins an end of the side line to its mirror image, which closes the outline there. An
        // end on the axis is its own image and already closed; without the test it would get an
        // edge of no length.
        const auto close = [&](Dot end) {
            const Dot image = figure.symmetry == Symmetry::up_down ? Dot{end.x, -end.y} : Dot{-end.x, end.y};
            if (image != end) figure.add(end, image);
        };
        close(side.front());
        // With both mirrorings the last dot lies on the middle row, where the side line runs on
        // into its image below. A closing line there would cut through the middle of the figure.
        if (!both) close(side.back());
        // The greatest distance from the mirror axis, in grid steps; below 2 the shape would be a
        // mere sliver.
        int width = 0;
        for (const Dot dot : figure.dots())
            width = std::max(width, std::abs(figure.symmetry == Symmetry::up_down ? dot.y : dot.x));
        // These tests come before beauty, so that the fields are worked out only for figures that
        // can be drawn.
        if (width < 2 || figure.dots().size() < 4 || !can_be_drawn(figure)) continue;
        figure.beauty = beauty(figure);
        // The key is only stored when the beauty is high enough, as the second half isn't
        // evaluated otherwise. Known therefore holds the keys of kept figures alone, and a shape
        // that is a mirrored copy of one of them is dropped.
        if (figure.beauty < 0.72f || !known.insert(figure.key()).second) continue;
        // The number is the place in the result, counted before the figure is added, so names run
        // from turned0 without gaps.
        figure.name = "turned" + std::to_string(found.size());
        found.push_back(std::move(figure));
    }
    return found;
}

}  // namespace vt::one_stroke
