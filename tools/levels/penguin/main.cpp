// Joins the penguin's 21 levels from the pieces in segments.txt, proves each by the presses that leave the
// most room, and lays fruit and stars along the way that they lead:
//
//     make-penguin-levels tools/levels/penguin/segments.txt
//     content/penguin/resources/Levels/VedivovAvurazereMenu
//         tests/games/action/penguin/presses.txt
#include <algorithm>
#include <cmath>
#include <fstream>
#include <iostream>
#include <random>
#include <set>
#include <sstream>

#include "tools/levels/penguin/players.h"

namespace vt::penguin {
namespace {

// A piece of a level, its rows from the top down. Only name and rows are read; read_segments works
// out the rest.
struct Segment {
    std::string name;
    std::vector<std::string> rows;
    int ground = 0;  // the row on which it begins
    int rise = 0;    // how much higher it ends
    int width = 0;
    // Without the blank, but with the gap sign if some column carries nothing. Joiner compares
    // these with what a plan allows.
    std::set<char> signs;
    bool quiet = false;  // it can be run through without a press

    bool has(char sign) const { return signs.contains(sign); }
};

// What one level is made from. Joiner turns the seconds into a length, and make also derives from
// them how many presses are wanted.
struct Plan {
    std::string name;
    float seconds;
    float room;
    std::string signs;  // what it is made of, besides what all are
    // Parted by semicolons, at least one. A name may stand twice, and these pieces needn't keep to
    // the signs above.
    std::string fresh;  // names of the pieces that it is about
    // That many columns are cut from the front of each piece, so they may hold nothing but flat
    // ground.
    int tight = 0;      // units by which pieces lie closer together
    bool boss = false;
    bool in_order = false;  // of nothing but its pieces, as they stand
};

constexpr const char* basic = "#*o";
constexpr char gap = '_';  // no sign of the maps: a place without ground

// Each level brings something new, and has more of what came before.
const std::vector<Plan> plans = {
    // The first two jumps can't go wrong: a step holds the penguin until it has got up.
    {"W1-1", 30, 0.25f, "x", "step up;step up;spikes;step down;step up", 0, false, true},
    {"W1-2", 32, 0.25f, "_xw", "step up;gap;walker;step down;gap;spikes", 1, false, true},
    {"W1-3", 34, 0.25f, "_xi", "slide;step up;slide;gap;long slide;spikes;gap", 1, false, true},
    {"W1-4", 36, 0.25f, "_xwiGvb", "giant;snowballs;giant and gap", 1},
    {"W1-5", 38, 0.25f, "_xwiGvb^", "spring to spikes;spring up and gap", 2},
    {"W1-6", 41, 0.2f, "_xwiGvb^=", "bridge;two bridges;bridge over a gap", 2},
    {"W1-7", 44, 0.2f, "_xwiGv=f~", "fish;puddle", 2},
    {"W1-8", 47, 0.2f, "_xwiGvb^=h?", "hanging;burrow;hanging and gap", 3},
    {"W1-9", 50, 0.2f, "_xwiGv=f?C", "cannon;cannon and spikes", 3},
    {"W1-10", 53, 0.2f, "_xwivb^=hfm", "magnet;magnet and gaps", 3},
    {"W1-11", 56, 0.2f, "_xwiGv=f?s~", "boost;boost over gaps;boost and slide", 3},
    {"W1-12", 58, 0.15f, "_xwiv^=hfp/\\", "hill;pipe;two hills", 3},
    {"W1-13", 60, 0.15f, "_xwivb=?p/\\jX-", "jetpack;jetpack far", 4},
    {"W1-14", 63, 0.15f, "_xwiGv^=hf?Cp/\\<", "bullet;two bullets;bullet and gap", 4},
    {"W1-15", 66, 0.15f, "_xwiGvb=hf?mps/\\<", "rest", 4, true},
    {"W2-1", 62, 0.15f, "_xwiv=h?pC", "slide twice;slide and jump;cannon;jump and slide", 3},
    {"W2-2", 66, 0.15f, "_xwiGvb^=h?/\\C", "long slide;two cannons;slide and gap", 4},
    {"W2-3", 70, 0.15f, "_xwiGv^=hf?mpsC<", "boost and slide;two cannons;two hanging", 4},
    {"W3-1", 66, 0.15f, "_xwiv=f?p/\\b~", "two bridges;bridge with spikes;bridge over a gap;two fish", 4},
    {"W3-2", 70, 0.15f, "_xwivb^=hf?ps/\\jX-<", "bridge with two spikes;jetpack far;jetpack twice up", 4},
    {"W3-3", 75, 0.15f, "_xwiGvb^=hf?mps/\\jX-C<", "stones in a row;jetpack;bridge over a gap", 4, true},
};

/// A level as it grows.
class Builder {
  public:
    // The height is the y just above the ground: at height 0 the ground lies at y = -1.
    explicit Builder(int height = 0) : height_(height) { rows_.resize(lowest + highest + 1); }

    /// Leaves out so many units of its flat beginning.
    void add(const Segment& segment, int left_out = 0) {
        // At width 50, a piece of 12 with 3 left out puts its columns 3 to 11 at 50 to 58, and the
        // width becomes 59.
        width_ -= left_out;
        for (int row = 0; row < static_cast<int>(segment.rows.size()); ++row) {
            const std::string& signs = segment.rows[static_cast<std::size_t>(row)];
            // The piece's ground row lands level with the ground so far, at height_ - 1. Blanks
            // are put as well and cover what already stands in their place.
            for (int column = left_out; column < static_cast<int>(signs.size()); ++column)
                put(width_ + column, height_ - 1 + segment.ground - row,
                    signs[static_cast<std::size_t>(column)]);
        }
        width_ += segment.width;
        height_ += segment.rise;
    }
    void put(int x, int y, char sign) {
        // Rows are stored from the top: y = 18 is row 0 and y = -3 row 21. Beyond these, at()
        // throws.
        std::string& row = rows_.at(static_cast<std::size_t>(highest - y));
        if (static_cast<int>(row.size()) <= x) row.resize(static_cast<std::size_t>(x) + 1, ' ');
        row[static_cast<std::size_t>(x)] = sign;
    }
    void add_ground(int length) {
        for (int i = 0; i < length; ++i) put(width_ + i, height_ - 1, sign::ground);
        width_ += length;
    }
    int width() const { return width_; }
    int height() const { return height_; }
    LevelMap map() const {
        LevelMap map;
        map.rows = rows_;
        map.find_start();
        return map;
    }

  private:
    static constexpr int lowest = 3, highest = 18;
    std::vector<std::string> rows_;
    int width_ = 0;
    int height_;
};

// first_mover has its own list of these signs, so a new one has to be added in both places.
bool moves(const Segment& segment) {
    return segment.has(sign::walker) || segment.has(sign::bullet) || segment.has(sign::fish) ||
           segment.has(sign::hanging);
}

/// The pieces of a level in their order, none of which breaks the flow of the ones before.
class Joiner {
  public:
    // Keeps pointers into all and a reference to the plan, so both must outlive the joiner and the
    // pieces mustn't move.
    Joiner(const std::vector<Segment>& all, const Plan& plan, unsigned seed) : plan_(plan), chance_(seed) {
        const std::string allowed = plan.signs + basic;
        std::istringstream names(plan.fresh);
        std::string name;
        while (std::getline(names, name, ';')) fresh_.push_back(&find(all, name));
        // A piece is usual if the plan allows each of its signs: one with '^' stays out of W1-2,
        // which has only \"_xw\" and the basic ones.
        for (const Segment& segment : all)
            if (std::all_of(segment.signs.begin(), segment.signs.end(),
                            [&](char sign) { return allowed.find(sign) != std::string::npos; }))
                usual_.push_back(&segment);
        rest_ = &find(all, "rest");
        drop_ = &find(all, "drop and spikes");
    }

    // Lays plain ground, then pieces until the length is nearly reached, then the end. The same
    // seed gives the same level; whether it can be won is only found out by solve_all.
    LevelMap join() {
        Builder level;
        level.add_ground(11);
        level.put(3, 0, sign::start);
        if (plan_.in_order) {
            // Nothing is rolled here, so the seed makes no difference.
            for (const Segment* segment : fresh_) level.add(*segment, plan_.tight);
            all_fresh_ = true;
            return finished(level);
        }
        quiet_until_ = 11 + 5;
        // The boss's 90 units are taken off the length first and laid after the pieces, so the
        // level still lasts as long as planned.
        const int boss_ground = plan_.boss ? 90 : 0;
        const int length = static_cast<int>(plan_.seconds * run_speed) - boss_ground;
        const bool has_checkpoint = plan_.name != "W1-1" && plan_.name != "W1-2" && plan_.name != "W1-3";
        bool checkpoint = !has_checkpoint;
        std::size_t next_fresh = 0;
        while (level.width() < length - 12) {
            // Once, at the first seam past 48 % of the length.
            if (!checkpoint && level.width() > length * 0.48) {
                checkpoint = true;
                level.put(level.width() + 3, level.height(), sign::checkpoint);
                level.add(*rest_);
                // Keeps moving things from setting out until the penguin is 6 units past the
                // resting piece.
                quiet_until_ = level.width() + 6;
                continue;
            }
            // New pieces stand at the start, and come again.
            const bool wants_fresh = next_fresh < 2 + fresh_.size() && roll(next_fresh == 0 ? 1 : 2) == 0;
            // roll(1) is always 0, so the first choice is a new piece; later it is one chance in
            // two. With three names, up to five are placed: 0, 1, 2, 0, 1.
            const Segment* next = wants_fresh ? fresh_[next_fresh % fresh_.size()] : any();
            if (!fits(*next, level, length, wants_fresh)) {
                // A new piece that doesn't fit keeps its turn. High up, the drop takes its place,
                // as it may be the height that is in the way.
                if (wants_fresh) next = level.height() > 2 ? drop_ : any();
                if (!fits(*next, level, length, next == drop_)) {
                    // After 61 refusals in a row, plain ground moves the level on. This leaves
                    // quiet stretches behind and makes sure that the loop ends.
                    if (++refused_ > 60) {
                        refused_ = 0;
                        level.add_ground(4);
                    }
                    continue;
                }
            } else if (wants_fresh) {
                // Counted only if the new piece itself is placed, not what stands in for it.
                ++next_fresh;
            }
            refused_ = 0;
            level.add(*next, plan_.tight);
            last_.push_back(next);
            // Nothing may set out while the penguin still flies over this piece.
            if (next->has(sign::cannon)) quiet_until_ = level.width();
        }
        all_fresh_ = next_fresh >= fresh_needed(length);
        if (plan_.boss) {
            // 16 units with the boss over the last one, then the other 74 to fight on.
            level.add_ground(16);
            level.put(level.width() - 1, level.height() + 3, sign::boss);
            level.add_ground(boss_ground - 16);
        }
        return finished(level);
    }

    /// Whether the last level has enough of what it is about.
    bool is_about_it() const { return all_fresh_; }

  private:
    static LevelMap finished(Builder& level) {
        level.add_ground(17);
        // make_all writes the castle's place as the width less 9, so the two numbers have to stay
        // alike.
        level.put(level.width() - 9, level.height(), sign::castle);
        return level.map();
    }
    /// Each of them once and two in all, unless they are long.
    std::size_t fresh_needed(int length) const {
        int width = 0;
        for (const Segment* segment : fresh_) width += segment->width;
        // As many as fill three fifths of the length at their average width. For 200 units and two
        // pieces of 100 each, that is 200 * 2 * 3 / 1000 = 1, so one is enough.
        const auto room =
            static_cast<std::size_t>(length * static_cast<int>(fresh_.size()) * 3 / (5 * width));
        return std::min(std::max<std::size_t>(2, fresh_.size()), room);
    }
    static const Segment& find(const std::vector<Segment>& all, const std::string& name) {
        const auto found =
            std::find_if(all.begin(), all.end(), [&](const Segment& it) { return it.name == name; });
        if (found == all.end()) throw std::runtime_error("no piece is called " + name);
        return *found;
    }
    // The standard fixes the numbers of mt19937 but not those of its distributions, so the
    // remainder gives the same level with any library. There must be at least one side.
    std::size_t roll(std::size_t sides) { return chance_() % sides; }

    /// Seldom one on which nothing is to be done.
    const Segment* any() {
        const Segment* chosen = usual_[roll(usual_.size())];
        // Up to three more draws. If half of the pieces were quiet, one in 16 choices would still
        // be.
        for (int i = 0; i < 3 && chosen->quiet; ++i) chosen = usual_[roll(usual_.size())];
        return chosen;
    }

    // Whether a piece may come next, by height, length, timing and repetition. It changes nothing,
    // so join can ask twice.
    bool fits(const Segment& segment, const Builder& level, int length, bool fresh) {
        const int height = level.height() + segment.rise;
        if (height < 0 || height > 4) return false;
        const bool high = segment.has(sign::jetpack) || segment.has(sign::cannon);
        // Jetpacks and cannons begin on the lowest ground only.
        if (high && level.height() > 0) return false;
        if (level.width() + segment.width > length + 8) return false;
        // What moves sets out 13 units before: not in a cannon's flight, and not before a checkpoint.
        if (moves(segment) && level.width() + first_mover(segment) - 14 < quiet_until_) return false;
        // Usually a piece may not be among the last five. For new ones, or with fewer than 13 to
        // choose from, it only may not follow itself, or too little would be left.
        const std::size_t memory = std::min<std::size_t>(last_.size(), fresh || usual_.size() < 13 ? 1 : 5);
        return std::find(last_.end() - static_cast<std::ptrdiff_t>(memory), last_.end(), &segment) ==
               last_.end();
    }
    static int first_mover(const Segment& segment) {
        // The width stands for none; fits asks only about pieces in which something moves.
        int first = segment.width;
        for (const std::string& row : segment.rows)
            if (const auto at = row.find_first_of("w<fh"); at != std::string::npos)
                first = std::min(first, static_cast<int>(at));
        return first;
    }

    const Plan& plan_;
    std::mt19937 chance_;
    std::vector<const Segment*> fresh_, usual_, last_;
    const Segment *rest_ = nullptr, *drop_ = nullptr;
    // The column before which nothing that moves may set out.
    int quiet_until_ = 0;
    int refused_ = 0;
    bool all_fresh_ = false;
};

// What solve_all found, put together from its parts; without a solution it holds what was reached.
struct Way {
    std::vector<Press> presses;
    std::vector<vec2> path;
    // In seconds, the least of all parts. It stays at 10 if nothing has to be pressed.
    float slack = 10;
    float end = 0;
    bool solved = false;
};

/// From cannon to cannon.
Way solve_all(const LevelMap& map, float room) {
    const Simulation level(map);
    Way way;
    Moment start;
    while (true) {
        // Each part starts where the last flight landed and ends at a cannon, at the castle, or
        // where no way leads on.
        const Solution part = solve(level, start, room);
        way.presses.insert(way.presses.end(), part.presses.begin(), part.presses.end());
        way.path.insert(way.path.end(), part.path.begin(), part.path.end());
        way.end = part.end;
        if (!part.presses.empty()) way.slack = std::min(way.slack, part.slack);
        if (!part.solved) return way;
        const float x = part.path.back().x;
        // A solved part that ends within 1.5 units of a cannon goes on with a shot; any other has
        // come to the end.
        const auto cannon =
            std::find_if(level.things().begin(), level.things().end(), [&](const Thing& thing) {
                return thing.sign == sign::cannon && std::abs(thing.middle.x - x) < 1.5f;
            });
        if (cannon == level.things().end()) {
            way.solved = true;
            return way;
        }
        way.presses.push_back({Deed::fire, cannon->middle.x, 0});
        Moment landed;
        // Each of the eleven angles has to land alive, or the whole way counts as unsolved. The
        // next part sets out from the farthest landing.
        for (float degrees = 38; degrees <= 58; degrees += 2) {
            const Moment here = level.fired_from(*cannon, degrees);
            if (!here.alive) return way;
            if (here.x > landed.x) landed = here;
        }
        start = landed;
        // Not the simulated flight but a plain arc, 3.5 units above the straight line at its
        // middle, for lay_out to follow.
        for (float t = 0; t < 1; t += 0.05f)
            way.path.push_back(glm::mix(cannon->middle, vec2(landed.x, landed.y), t) +
                               vec2(0, 14 * t * (1 - t)));
    }
}

/// A piece between plain ground.
Way solve_alone(const Segment& segment) {
    // A piece that falls by 3 begins at height 3, so that it ends on the lowest ground.
    Builder level(std::max(0, -segment.rise));
    level.add_ground(22);
    level.put(3, level.height(), sign::start);
    level.add(segment);
    level.add_ground(17);
    level.put(level.width() - 9, level.height(), sign::castle);
    return solve_all(level.map(), 0.15f);
}

// Needs the width. A row too short for the column counts as empty there, and a bridge carries as
// ground does.
bool has_gap(const Segment& segment) {
    for (std::size_t column = 0; column < static_cast<std::size_t>(segment.width); ++column) {
        const auto carries = [&](const std::string& row) {
            return column < row.size() && (is_ground(row[column]) || row[column] == sign::bridge);
        };
        if (std::none_of(segment.rows.begin(), segment.rows.end(), carries)) return true;
    }
    return false;
}

// A line \": name\" begins a piece and the lines up to the next are its rows; what stands before
// the first is skipped.
std::vector<Segment> read_segments(const char* file) {
    std::vector<Segment> segments;
    std::ifstream lines(file);
    std::string line;
    while (std::getline(lines, line)) {
        if (line.starts_with(": "))
            segments.push_back({line.substr(2), {}});
        else if (!segments.empty())
            segments.back().rows.push_back(line);
    }
    // Takes off the empty lines between pieces. Each piece needs a row that isn't empty, or there
    // would be no last one.
    for (Segment& it : segments) {
        while (it.rows.back().empty()) it.rows.pop_back();
        for (const std::string& row : it.rows) {
            it.width = std::max(it.width, static_cast<int>(row.size()));
            it.signs.insert(row.begin(), row.end());
        }
        // Of several rows with ground at an edge, the lowest counts, as later rows replace earlier
        // ones.
        int last = 0;
        for (int row = 0; row < static_cast<int>(it.rows.size()); ++row) {
            const std::string& signs = it.rows[static_cast<std::size_t>(row)];
            if (!signs.empty() && signs[0] == sign::ground) it.ground = row;
            if (static_cast<int>(signs.size()) == it.width && signs.back() == sign::ground) last = row;
        }
        // Rows count downwards: beginning on row 5 and ending on row 3 is a rise of 2.
        it.rise = it.ground - last;
        // No plan allows the blank, so pieces that kept it would never be usual.
        it.signs.erase(' ');
        if (has_gap(it)) it.signs.insert(gap);
        // Comes last, as building the trial level needs the width, ground and rise from above.
        it.quiet = solve_alone(it).presses.empty();
    }
    return segments;
}

// The place has to be blank, with nothing but blanks, stars or ground on both sides. So stars may
// stand in a row, but nothing is laid right beside a spike.
bool is_free(const LevelMap& map, int x, int y) {
    for (int dx = -1; dx <= 1; ++dx)
        if (const char sign = map.at(x + dx, y); sign != ' ' && sign != sign::star && !is_ground(sign))
            return false;
    return map.at(x, y) == ' ';
}

/// Fruit every seven units, and stars that show the way: above jumps, below what one slides under, and in
/// groups on the ground.
void lay_out(LevelMap& map, const Way& way) {
    // The height of the first point of the path close to this column, rounded. There is none where
    // the path has no point near enough.
    const auto height_at = [&](int x) -> std::optional<int> {
        for (const vec2 place : way.path)
            if (std::abs(place.x - static_cast<float>(x)) < 0.08f)
                return static_cast<int>(std::lround(place.y));
        return std::nullopt;
    };
    const int end = map.width() - 14;
    for (int x = 15; x < end; x += 7)
        for (const int aside : {0, -1, 1, -2, 2}) {
            // Tries the column itself, then its neighbours, the nearest first. If none of the five
            // is free, this fruit is left out.
            const auto y = height_at(x + aside);
            if (!y || !is_free(map, x + aside, *y)) continue;
            map.set(x + aside, *y, sign::fruit);
            break;
        }
    const auto slides = [&](int x) {
        return std::any_of(way.presses.begin(), way.presses.end(), [x](const Press& press) {
            const auto place = static_cast<float>(x);
            return press.deed == Deed::slide && press.from < place && place < press.to;
        });
    };
    // Nothing glitters where a boss drops what has to be seen.
    int last = end;
    for (const Thing& thing : map.things())
        if (thing.sign == sign::boss) last = static_cast<int>(thing.middle.x) - 8;
    // Stars come after the fruit and so never take its place.
    for (int x = 8; x < last; ++x) {
        const auto y = height_at(x);
        // A neighbour without a known height counts as a different one, so the ends of the path
        // are taken for jumps.
        const bool jumps = y && (height_at(x - 1) != y || height_at(x + 1) != y);
        // On flat ground, five stars and then eleven columns without, such as 16 to 20 and then 32
        // to 36.
        if (y && (jumps || slides(x) || x % 16 < 5) && is_free(map, x, *y)) map.set(x, *y, sign::star);
    }
}

/// The points for the stars: where the count on the panel and the stored rating agree for every score.
int threshold_near(int wanted) {
    // The count goes up in steps and may end above the score: 1000 has steps of 11 and ends at
    // 1001. For 100 points wanted, a score of 100 reaches them but 100 < 100 is false, so 99 is
    // taken.
    const auto agrees = [](int needed) {
        for (int score = 10; score < 6000; score += 10) {
            const int step = std::max(1, score / 90);
            const int counted = (score + step - 1) / step * step;
            if ((score >= needed) != (needed < counted)) return false;
        }
        return true;
    };
    // Goes outwards from the wanted number, the lower one first. For 0 it gives 1.
    for (int away = 0;; ++away)
        for (const int needed : {wanted - away, wanted + away})
            if (needed > 0 && agrees(needed)) return needed;
}

// Has to run after lay_out, as it counts the stars on the map.
void set_worth(LevelMap& map) {
    int most = 0;
    for (const Thing& thing : map.things()) {
        if (thing.sign == sign::star) most += 10;
        if (std::string_view("wvhf?<").find(thing.sign) != std::string_view::npos) most += 200;
    }
    // With 60 stars and 4 of the others, most is 600 + 800 = 1400, and the marks lie near 280, 700
    // and 1120.
    map.star1 = threshold_near(most / 5);
    map.star2 = threshold_near(most / 2);
    map.star3 = threshold_near(most * 4 / 5);
    // Ends as the greatest height that anything on the map asks for; ground at y = 3 asks for 5.
    map.up = 1;
    for (const Thing& thing : map.things()) {
        if (thing.sign == sign::spring) map.up = std::max(map.up, thing.middle.y + 9.5f);
        if (thing.sign == sign::cannon) map.up = std::max(map.up, 6.0f);
        if (thing.sign == sign::jetpack) map.up = std::max(map.up, 5.5f);
    }
    for (int x = 0; x < map.width(); ++x)
        for (int y = 0; y <= map.highest(); ++y)
            if (map.at(x, y) == sign::ground) map.up = std::max(map.up, static_cast<float>(y + 2));
}

const char* name_of(Deed deed) {
    // Has to follow the order of Deed, whose value is the index.
    constexpr const char* names[] = {"tap", "hold", "slide", "throw", "fly", "drop", "fire"};
    return names[static_cast<int>(deed)];
}

// Works on a copy, from which the empty rows at the top and bottom are cut. One row has to hold
// something, or the loops would run past the last.
void write(LevelMap map, const std::string& file) {
    const auto is_empty = [](const std::string& row) {
        return row.find_first_not_of(' ') == std::string::npos;
    };
    while (is_empty(map.rows.front())) map.rows.erase(map.rows.begin());
    while (is_empty(map.rows.back())) map.rows.pop_back();
    std::ofstream(file) << map.write();
}

struct Level {
    LevelMap map;
    Way way;
    float wins = 0;  // the share of players who win at once
};

/// Of many levels the one that is as hard and as busy as its place among the others asks for.
Level make(const std::vector<Segment>& segments, const Plan& plan, unsigned number) {
    // Builds up to 40 candidates from different seeds, solves them, lets simulated players try
    // them and keeps the one nearest to two aims: the share of wins and the number of presses.
    constexpr float ordinary = 0.22f;  // seconds by which an ordinary player's finger is off
    // Ten presses too many or too few weigh as much as 0.15 in the share of wins.
    constexpr float press_counts = 0.015f;
    const float late = static_cast<float>(number) / static_cast<float>(plans.size() - 1);
    constexpr float past_boss = 0.65f;  // of those who get to one; what it drops is not simulated
    // The first level aims at 0.88 and 30 / 4 = 7.5 presses; the last, with its boss, at 0.38 /
    // 0.65 = 0.58 and 75 / 2.5 = 30.
    const float wins = (0.88f - 0.5f * late) / (plan.boss ? past_boss : 1);
    const float presses = plan.seconds / (4 - 1.5f * late);
    std::optional<Level> best;
    const auto off = [&](const Level& it) {
        return std::abs(it.wins - wins) +
               press_counts * std::abs(static_cast<float>(it.way.presses.size()) - presses);
    };
    // Only levels with enough new pieces use up a try, whether they can be solved or not. Levels
    // in order come out the same for each seed, so one is enough.
    int left = plan.in_order ? 1 : 40;
    for (unsigned seed = 1; left > 0 && seed < 4000; ++seed) {
        // The number is far below 7919, so no two levels share a seed.
        Joiner joiner(segments, plan, seed * 7919 + number);
        Level tried{joiner.join(), {}};
        if (!joiner.is_about_it()) continue;
        --left;
        tried.way = solve_all(tried.map, plan.room);
        if (!tried.way.solved) {
            std::cerr << plan.name << " seed " << seed << " ends at " << tried.way.end << "\n";
            continue;
        }
        // The players run on the map with its fruit and stars, as it will be written.
        lay_out(tried.map, tried.way);
        tried.wins = share_that_wins(Simulation(tried.map), tried.way.presses, ordinary);
        if (!best || off(tried) < off(*best)) best = std::move(tried);
    }
    if (!best) throw std::runtime_error("no way through " + plan.name);
    set_worth(best->map);
    return std::move(*best);
}

// Makes all levels, or the one that is named. With \"pieces\" it only prints how each piece can be
// passed alone, and writes no file.
int make_all(const char* pieces, const std::string& levels, const char* presses_file,
             const std::string& only) {
    const std::vector<Segment> segments = read_segments(pieces);
    if (only == "pieces") {
        for (const Segment& segment : segments) {
            const Way way = solve_alone(segment);
            // Places are given less 19: the piece begins at 22 and so reads as 3.
            std::cout << (way.solved ? "ok     " : "FAILS  ") << segment.name << "  slack " << way.slack
                      << "  end " << way.end - 19 << "  ";
            for (const Press& press : way.presses)
                std::cout << name_of(press.deed) << ' ' << press.from - 19 << ' ';
            std::cout << '\n';
        }
        return 0;
    }
    // Empties the file, so after a run for a single level it holds the presses of that level
    // alone.
    std::ofstream presses(presses_file);
    presses << "# What leads through each level, after its name and the castle's place: what to do, where, "
               "and where the "
               "finger is lifted.\n";
    for (const Plan& plan : plans) {
        if (!only.empty() && plan.name != only) continue;
        // The index is found from the address, so plan has to stay a reference into plans.
        const auto level = static_cast<unsigned>(&plan - plans.data());
        const Level made = make(segments, plan, level);
        // The folder must exist already, as the stream doesn't create it.
        write(made.map, levels + "/" + plan.name + ".txt");
        presses << "\n: " << plan.name << ' ' << made.map.width() - 9 << '\n';
        for (const Press& press : made.way.presses)
            presses << name_of(press.deed) << ' ' << press.from << ' ' << press.to << '\n';
        std::cout << plan.name << ": " << made.map.width() << " units, " << made.way.presses.size()
                  << " presses, each " << made.way.slack << " s early or late; of ordinary players "
                  << std::lround(100 * made.wins) << " % win at once" << std::endl;
    }
    return 0;
}

}  // namespace
}  // namespace vt::penguin

int main(int count, char** arguments) {
    if (count < 4) {
        std::cerr << "usage: make-penguin-levels SEGMENTS LEVELS-FOLDER PRESSES-FILE [LEVEL]\n";
        return 2;
    }
    // The fourth argument is a level's name or \"pieces\"; without it all levels are made.
    return vt::penguin::make_all(arguments[1], arguments[2], arguments[3], count > 4 ? arguments[4] : "");
}
