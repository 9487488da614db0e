#pragma once

#include <array>
#include <optional>

/// What comes on the track, piece after piece: rows of three balls, swinging balls, and gates that change the
/// player's colour. Colours are 1 to 3.
namespace vt::curved_track {

inline constexpr int colours = 3;

/// Lane 0 is the middle, 1 the right one, 2 the left one.
inline constexpr int lanes = 3;
inline constexpr std::array<float, lanes> side_of_lane{0, 1, -1};

struct Piece {
    enum class Kind { row, swinging_ball, gate };
    Kind kind = Kind::row;
    std::array<int, lanes> row{};  // the colour in each lane
    std::optional<int> coin;       // the lane of one that lies behind the row
    int colour = 0;                // of a swinging ball or a gate
    int lane = 0;                  // from which a ball swings
};

class Course {
  public:
    Piece next();

  private:
    Piece row();
    Piece swinging_ball();
    Piece gate();

    int since_gate_ = 0;  // rows and balls
    int until_gate_ = 10;
    int last_gate_ = 3;
    std::array<int, lanes> row_{3, 2, 1};
    std::optional<int> swinging_;  // until the next gate all that comes is one swinging ball of this colour
};

}  // namespace vt::curved_track
