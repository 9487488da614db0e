#pragma once

#include <cstdint>
#include <stdexcept>
#include <type_traits>
#include <utility>

namespace vt {

/// Thrown when a handle that reads as none is followed; the engine logs it and ends only the callback it came
/// from.
class NoneError : public std::runtime_error {
  public:
    NoneError() : std::runtime_error("a handle was followed that holds nothing") {}
};

/// What outlives a managed thing, so that handles can tell that it is gone.
struct Life {
    bool alive = true;
    std::uint32_t holders = 0;

    /// One holder less; the last one frees it. Not inline: the compiler takes two handles to the same target
    /// that end together for a use after the end.
    [[gnu::noinline]] static void drop(Life* life) {
        if (--life->holders == 0) delete life;
    }
};

/// Base of everything that a Ref can point at: objects and components.
class Managed {
  public:
    Managed() : life_(new Life) { ++life_->holders; }
    Managed(const Managed&) = delete;
    Managed& operator=(const Managed&) = delete;
    virtual ~Managed() {
        end_life();
        Life::drop(life_);
    }

    Life* life() const { return life_; }

  protected:
    /// From here on every handle reads as none.
    void end_life() { life_->alive = false; }

  private:
    Life* life_;
};

/// A handle that reads as none once its target is destroyed. Hold this, never a bare pointer, across frames.
template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) { set(target, target ? life_of(target) : nullptr); }
    Ref(T& target) : Ref(&target) {}
    Ref(const Ref& other) { set(other.target_, other.life_); }
    Ref(Ref&& other) noexcept
        : target_(std::exchange(other.target_, nullptr)), life_(std::exchange(other.life_, nullptr)) {}
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : Ref(other.get()) {}
    ~Ref() { drop(); }

    Ref& operator=(Ref other) noexcept {
        std::swap(target_, other.target_);
        std::swap(life_, other.life_);
        return *this;
    }

    /// The target, or null when it is gone.
    T* get() const { return life_ && life_->alive ? target_ : nullptr; }
    explicit operator bool() const { return get() != nullptr; }
    /// Whether it held a target that is destroyed now.
    bool gone() const { return life_ && !life_->alive; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* target = get();
        if (!target) throw NoneError();
        return *target;
    }
    friend bool operator==(const Ref& a, const Ref& b) { return a.get() == b.get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.get() == b; }

  private:
    static Life* life_of(const T* target) { return target->life(); }
    void set(T* target, Life* life) {
        target_ = target;
        life_ = life;
        if (life_) ++life_->holders;
    }
    void drop() {
        if (life_) Life::drop(life_);
    }

    T* target_ = nullptr;
    Life* life_ = nullptr;
};

}  // namespace vt
