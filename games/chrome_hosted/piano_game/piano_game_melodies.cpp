/*
 * Turns the tunes, written as strings of words such as "SOL4:.5", into lists of notes, and works
 * out what the game needs to know of a note or a run. A note's name is read in parts: the syllable
 * leads, an "s" marks a sharp and the octave's digit comes last. The place of the syllable, found
 * by degree_of, is the base for both the accompanying bass and the pitch. Points and stars are
 * plain sums over the constants in the header. Nothing here keeps state, so the functions can be
 * called in any order.
 */
#include "games/chrome_hosted/piano_game/piano_game_melodies.h"

#include <array>
#include <cmath>
#include <sstream>

#include "games/common/choice.h"

namespace vt::piano_game {
namespace {

// Each note with its beats.
// clang-format off
constexpr const char* melodies[] = {
    // 小星星
    "DO4:.5 DO4:.5 SOL4:.5 SOL4:.5 LA4:.5 LA4:.5 SOL4:1 FA4:.5 FA4:.5 MI4:.5 MI4:.5 RE4:.5 RE4:.5 "
    "DO4:1 SOL4:.5 SOL4:.5 FA4:.5 FA4:.5 MI4:.5 MI4:.5 RE4:1 SOL4:.5 SOL4:.5 FA4:.5 FA4:.5 MI4:.5 "
    "MI4:.5 RE4:1 DO4:.5 DO4:.5 SOL4:.5 SOL4:.5 LA4:.5 LA4:.5 SOL4:1 FA4:.5 FA4:.5 MI4:.5 MI4:.5 "
    "RE4:.5 RE4:.5 DO4:1",
    // 生日歌
    "SOL3:.25 SOL3:.25 LA3:.5 SOL3:.5 DO4:.5 SI3:1 SOL3:.25 SOL3:.25 LA3:.5 SOL3:.5 RE4:.5 DO4:1 "
    "SOL3:.25 SOL3:.25 SOL4:.5 MI4:.5 DO4:.5 SI3:1 LA3:1 FA4:.25 FA4:.25 MI4:.5 DO4:.5 RE4:1 DO4:1",
    // 两只老虎
    "DO4:.5 RE4:.5 MI4:.5 DO4:.5 DO4:.5 RE4:.5 MI4:.5 DO4:.5 MI4:.5 FA4:.5 SOL4:1 MI4:.5 FA4:.5 "
    "SOL4:1 SOL4:.25 LA4:.25 SOL4:.25 FA4:.25 MI4:.5 DO4:1 SOL4:.25 LA4:.25 SOL4:.25 FA4:.25 MI4:.5 "
    "DO4:1 DO4:.5 SOL3:.5 DO4:1 DO4:.5 SOL3:.5 DO4:1",
    // 克莱门汀
    "DO4:.25 DO4:.25 DO4:.5 SOL3:.5 MI4:.25 MI4:.25 MI4:.5 DO4:.5 DO4:.25 MI4:.25 SOL4:.5 SOL4:1 "
    "FA4:.25 MI4:.25 RE4:1 RE4:.25 MI4:.25 FA4:.5 FA4:1 MI4:.25 RE4:.25 MI4:.5 DO4:1 DO4:.25 MI4:.25 "
    "RE4:.5 SOL3:1 SI3:.25 RE4:.25 DO4:1",
    // 康城赛马
    "SOL4:.25 SOL4:.25 MI4:.25 SOL4:.25 LA4:.25 SOL4:.25 MI4:1 MI4:.5 RE4:1 MI4:.5 RE4:1 SOL4:.25 "
    "SOL4:.25 MI4:.25 SOL4:.25 LA4:.25 SOL4:.25 MI4:1 RE4:.5 MI4:.25 RE4:.25 DO4:1 DO4:.5 DO4:.25 "
    "MI4:.25 SOL4:.25 DO5:1 LA4:.5 LA4:.25 DO5:.25 LA4:.25 SOL4:1 SOL4:.25 SOL4:.25 MI4:.25 SOL4:.25 "
    "LA4:.25 SOL4:.25 MI4:1 RE4:.5 MI4:.25 FA4:.5 RE4:.5 DO4:1",
    // 茉莉花
    "MI4:.5 MI4:.25 SOL4:.25 LA4:.25 DO5:.25 DO5:.25 LA4:.25 SOL4:.5 SOL4:.25 LA4:.25 SOL4:1 MI4:.5 "
    "MI4:.25 SOL4:.25 LA4:.25 DO5:.25 DO5:.25 LA4:.25 SOL4:.5 SOL4:.25 LA4:.25 SOL4:1 SOL4:.5 SOL4:.5 "
    "SOL4:.5 MI4:.25 SOL4:.25 LA4:.5 LA4:.5 SOL4:1 MI4:1 RE4:.25 MI4:.25 SOL4:1 MI4:.25 RE4:.25 DO4:1 "
    "DO4:.25 RE4:.25 DO4:1 MI4:.25 RE4:.25 DO4:.25 MI4:.25 RE4:1 MI4:.25 SOL4:1 LA4:.25 DO5:1 LA4:1 "
    "SOL4:1",
    // 王老先生有块地
    "FA4:.25 FA4:.25 FA4:.25 DO4:.25 RE4:.25 RE4:.25 DO4:.5 LA4:.25 LA4:.25 SOL4:.25 SOL4:.25 FA4:1 "
    "DO4:.25 FA4:.25 FA4:.25 FA4:.25 DO4:.25 RE4:.25 RE4:.25 DO4:.5 LA4:.25 LA4:.25 SOL4:.25 SOL4:.25 "
    "FA4:1 DO4:.25 DO4:.25 FA4:.25 FA4:.25 FA4:.5 DO4:.25 DO4:.25 FA4:.25 FA4:.25 FA4:.5 FA4:.25 "
    "FA4:.25 FA4:.25 FA4:.25 FA4:.25 FA4:.5 FA4:.25 FA4:.25 FA4:.25 DO4:.25 RE4:.25 RE4:.25 DO4:.5 "
    "DO5:.25 DO5:.25 LA4:.25 SOL4:.25 FA4:1",
    // 划船歌
    "DO4:.5 DO4:.5 DO4:.25 RE4:.25 MI4:.5 MI4:.25 RE4:.25 MI4:.25 FA4:.25 SOL4:1 DO5:.25 DO5:.25 "
    "DO5:.25 SOL4:.25 SOL4:.25 SOL4:.25 MI4:.25 MI4:.25 MI4:.25 DO4:.25 DO4:.25 DO4:1 SOL4:.25 "
    "FA4:.25 MI4:.25 RE4:.25 DO4:1 DO4:.5 DO4:.5 DO4:.25 RE4:.25 MI4:1 MI4:.25 RE4:.25 MI4:.25 "
    "FA4:.25 SOL4:1 DO5:.25 DO5:.25 SOL4:.25 SOL4:.25 MI4:.25 MI4:.25 DO4:.25 DO4:1 SOL4:.25 FA4:.25 "
    "MI4:.25 RE4:.25 DO4:1",
    // 故乡的亲人
    "MI4:1 RE4:.25 DO4:.25 MI4:.25 RE4:.25 DO4:.5 DO5:.5 LA4:.25 DO5:1 SOL4:.5 MI4:.25 DO4:.25 RE4:1 "
    "MI4:1 RE4:.25 DO4:.25 MI4:.25 RE4:.25 DO4:.5 DO5:.5 LA4:.25 DO5:1 SOL4:.5 MI4:.25 DO4:.25 RE4:.5 "
    "RE4:.25 DO4:1 LA3:.5 DO4:.25 MI4:.25 RE4:1 DO4:1",
};
// clang-format on

}  // namespace

std::vector<Note> melody(int number) {
    std::istringstream words(melodies[known_choice(number, melody_count)]);
    std::vector<Note> notes;
    // Words are split at blanks alone, so each piece of a tune's string must end with a blank
    // where another follows, or two notes would run together.
    for (std::string word; words >> word;) {
        const std::size_t colon = word.find(':');
        // In "SOL4:.5" the colon is at 4, which gives the name "SOL4" and 0.5 beats. A word
        // without a colon would be handed to stof whole and make it throw.
        notes.push_back({word.substr(0, colon), std::stof(word.substr(colon + 1))});
    }
    return notes;
}

int degree_of(const std::string& note) {
    // No syllable is the beginning of another, so the order of the tests doesn't matter. What
    // follows the syllable is ignored: "FAs3" gives 3, just as "FA4" does.
    for (int degree = 0; degree < static_cast<int>(std::size(syllables)); ++degree)
        if (note.starts_with(syllables[degree])) return degree;
    // An unknown name counts as "DO", so that the result can be used as an index without a check.
    return 0;
}

std::string bass_below(const std::string& note, const std::vector<Note>& tune) {
    // A tune ends on the note of its key.
    const bool in_f = !tune.empty() && tune.back().name.starts_with("FA");
    // Going through the degree strips octave and sharp, so "FAs4" gets the same bass as "FA3".
    const std::string syllable = syllables[degree_of(note)];
    if (syllable == "FA" || syllable == "LA") return "FA3";
    // In a tune that ends on FA, DO and RE go with FA3; elsewhere DO gets DO3 and RE gets SOL3.
    if (in_f && (syllable == "DO" || syllable == "RE")) return "FA3";
    return syllable == "RE" || syllable == "SI" ? "SOL3" : "DO3";
}

// Counts whole octaves from the fourth, then the steps within the octave: "FAs3" is 12 * -1 + 5 +
// 1 = -6, and "DO5" is 12. The name must not be empty and must end with its digit.
int halftones(const std::string& note) {
    constexpr int steps[] = {0, 2, 4, 5, 7, 9, 11};
    // Syllables are in capitals, so a small "s" can only be the sharp, even in "SOL4" or "SI3".
    const int sharp = note.find('s') != note.npos ? 1 : 0;
    return 12 * (note.back() - '4') + steps[degree_of(note)] + sharp;
}

int points_for(float above_line) {
    const float away = std::abs(above_line);
    // The fraction is cut off: 15 away brings 5 points, 28 away brings 0 although it is still
    // inside the window. Beyond the window the sum would turn negative, hence the test.
    return away > window ? 0 : static_cast<int>(10 - 10 * away / window);
}

int hits_for_star(int star, int notes) {
    // Rounded up, so that the share is really reached: of 42 notes the stars need 21, 30 and 38.
    return static_cast<int>(std::ceil(star_shares[star] * static_cast<float>(notes)));
}

int stars_for(int hits, int notes) {
    // The limit is tested first, since star_shares has no entry beyond the usual stars. With 30 of
    // 42 notes the loop stops at 2.
    int stars = 0;
    while (stars < usual_stars && hits >= hits_for_star(stars, notes)) ++stars;
    return hits == notes ? usual_stars + 1 : stars;
}

}  // namespace vt::piano_game
