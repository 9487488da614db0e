// The tunes that the falling notes play, and what a well-timed key is worth.
#pragma once

#include <string>
#include <vector>

namespace vt::piano_game {

constexpr int melody_count = 9;

/// A note by its key's name: "DO4", "FAs3" with a sharp.
struct Note {
    std::string name;
    float beats = 0;
};
/// Numbers outside the list count as the nearest.
std::vector<Note> melody(int number);

constexpr const char* syllables[] = {"DO", "RE", "MI", "FA", "SOL", "LA", "SI"};
/// The place of a note's syllable among them.
int degree_of(const std::string& note);
/// The low key that sounds well below a note of a tune.
std::string bass_below(const std::string& note, const std::vector<Note>& tune);
/// So many halftones a key lies above "DO4".
int halftones(const std::string& note);

/// So far from the line a note still brings points, either way.
constexpr float window = 30;
/// The points for a note that lies so far above the line when its key is pressed: 10 on the line.
int points_for(float above_line);

/// A tune earns a star for each of these shares of its notes; without one it isn't passed. Who played all of
/// them gets one more.
constexpr float star_shares[] = {0.5f, 0.7f, 0.9f};
constexpr int usual_stars = 3;
/// So many notes earn the star of that number, from 0.
int hits_for_star(int star, int notes);
int stars_for(int hits, int notes);

}  // namespace vt::piano_game
