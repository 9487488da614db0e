#pragma once

#include <vector>

#include "engine/draw/picture.h"
#include "engine/scene/component.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_letters.h"

namespace vt::alphabet_board {

/// Both sides of the sheet: the characters still to be written, and a picture in place of each that is.
class Album : public Component {
  public:
    /// For the characters from that one on.
    void open(bool digits, int first);
    /// The one that is being written.
    void mark(int letter);
    /// Its picture comes with its word, large, beside the finished character.
    void show(int letter);
    /// That picture goes to its place.
    void keep();

  private:
    void make_slot(const Letter& letter, vec2 place, float size);
    std::shared_ptr<const Picture> picture_of(int letter) const;
    std::string word_of(int letter) const;
    Object& slot(int letter) const { return *slots_[letter - first_]; }

    bool digits_ = false;
    int first_ = 0, shown_ = 0;
    std::vector<Ref<Object>> slots_;
    Ref<Object> picture_, word_;
};

}  // namespace vt::alphabet_board
