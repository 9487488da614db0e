/*
 * Keeps the tunes as text and turns the chosen one into a list of notes, and rates how well a key
 * press was timed. A tune is a row of words parted by spaces, each a key's name, a colon and a
 * length in beats. melody() parses it anew at each call, and the game looks its names up among the
 * keys, so a name without a key makes that lookup throw. points_for() shares no state with it and
 * depends on its argument and window alone.
 */
#include "games/chrome_hosted/piano/melodies.h"

#include <array>
#include <cmath>
#include <sstream>

#include "games/common/choice.h"

namespace vt::piano {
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
    // The pieces of a tune are joined without a separator, so each piece but the last needs its
    // closing space. Without it, "RE4:.5" and "DO4:1" would become one word, read as RE4 with half
    // a beat, and the DO4 would be lost without an error.
    std::istringstream words(picked(melodies, number));
    std::vector<Note> notes;
    for (std::string word; words >> word;) {
        const std::size_t colon = word.find(':');
        // "DO4:.5" has its colon at 3, which gives the name "DO4" and 0.5 beats. In a word without
        // a colon, npos + 1 wraps to 0, so stof() gets the whole word and throws on its letters.
        notes.push_back({word.substr(0, colon), std::stof(word.substr(colon + 1))});
    }
    return notes;
}

int points_for(float above_line) {
    // Early and late count alike: 6 above the line and 6 below both bring 8 points.
    const float away = std::abs(above_line);
    // Falls evenly from 10 on the line, and the cast drops the fraction: 10 away gives 6.67 and so
    // 6 points. Beyond 27 away less than one point is left, which becomes 0 even inside the
    // window. The test before it keeps the result from going negative further out: 60 away would
    // give -10, and judge() adds the result to the score.
    return away > window ? 0 : static_cast<int>(10 - 10 * away / window);
}

}  // namespace vt::piano
