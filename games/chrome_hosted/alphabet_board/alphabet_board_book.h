// The pictures that were won by writing, kept from run to run: a book for the letters and one for the digits.
// After a full one comes the next, with other pictures; from the third on they bear a golden star.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/picture.h"

namespace vt::alphabet_board {

class Book {
  public:
    explicit Book(bool digits = false);

    int size() const { return size_; }
    /// "A", or "0".
    const std::string& name(int character) const;
    int count() const;
    bool full() const { return count() == size_; }
    bool has(int character) const { return won_ >> character & 1; }
    void add(int character);

    bool first() const { return number_ == 0; }
    bool golden() const { return number_ >= editions; }
    std::shared_ptr<const Picture> picture(int character) const { return picture(character, number_); }
    /// From the book before this one.
    std::shared_ptr<const Picture> last_picture(int character) const {
        return picture(character, number_ - 1);
    }
    /// "Aa Apple 苹果": the small letter is seen too.
    std::string word(int character) const;

  private:
    static constexpr int editions = 2;
    std::shared_ptr<const Picture> picture(int character, int number) const;
    std::string key() const;

    bool digits_;
    int size_;
    int number_ = 0;  // how many were filled before it
    int won_ = 0;     // a bit for each character
};

}  // namespace vt::alphabet_board
