#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_book.h"

namespace vt::alphabet_board {

/// Both sides of the sheet: the book's pictures, and the characters whose picture is still to be won.
class Album : public Component {
  public:
    static constexpr float feast_seconds = 4;

    void open(bool digits);
    /// The one that is being written.
    void mark(int character);
    /// Its picture is won.
    void add(int character) { book_.add(character); }
    /// It comes with its word, large, beside the finished character.
    void show(int character);
    /// It goes to its place.
    void keep();
    bool full() const { return book_.full(); }
    /// All of them hop, and the next book is announced.
    void feast();

  private:
    struct Slot {
        Ref<Object> place, picture;
    };
    void make_slot(int character, vec2 place, float size);
    Object& add_picture(int character, float size);

    Book book_;
    int shown_ = 0;
    std::vector<Slot> slots_;
    Ref<Object> page_, picture_, word_;
};

}  // namespace vt::alphabet_board
