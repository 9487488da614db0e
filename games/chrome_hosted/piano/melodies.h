// The tunes that the falling notes play, and what a well-timed key is worth.
#pragma once

#include <string>
#include <vector>

namespace vt::piano {

constexpr int melody_count = 9;

/// A note by its key's name: "DO4", "FAs3" with a sharp.
struct Note {
    std::string name;
    float beats = 0;
};
/// Numbers outside the list count as the nearest.
std::vector<Note> melody(int number);

/// So far from the line a note still brings points, either way.
constexpr float window = 30;
/// The points for a note that lies so far above the line when its key is pressed: 10 on the line.
int points_for(float above_line);

}  // namespace vt::piano
