#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/scene/object.h"

namespace vt {

/// What a component can be asked to do by name, with a number, where a table says what happens:
///
///     class Purse : public Component, public NamedOperations {
///         Purse() { answer("ChangeScore", &Purse::ChangeScore); }  // void ChangeScore(int by)
///     };
///     call_operation(purse, "ChangeScore", 10);
///
/// An operation without a number ignores it, one that takes whole numbers loses the fraction.
class NamedOperations {
  public:
    virtual ~NamedOperations() = default;
    /// Nothing happens where it has none of that name.
    void call(const std::string& operation, float number);

  protected:
    template <class T, class... Number>
    void answer(std::string name, void (T::*operation)(Number...)) {
        operations_[std::move(name)] = [this, operation]([[maybe_unused]] float number) {
            (static_cast<T*>(this)->*operation)(static_cast<Number>(number)...);
        };
    }

  private:
    std::map<std::string, std::function<void(float)>> operations_;
};

/// Calls it on every component of the object that has one of that name.
void call_operation(const Object& object, const std::string& operation, float number = 0);

}  // namespace vt
