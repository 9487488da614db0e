#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace vt {

/// Memory for pixels on their way to the GPU. It isn't cleared, and what was freed last is used again: fresh
/// pages cost more time than decoding a picture into them.
class PixelMemory {
  public:
    static void* take(std::size_t size);
    static void give_back(void* memory);
    /// Frees what waits to be used again.
    static void release();
};

template <class T>
struct PixelAllocator {
    using value_type = T;
    PixelAllocator() = default;
    template <class U>
    PixelAllocator(const PixelAllocator<U>&) {}

    T* allocate(std::size_t count) { return static_cast<T*>(PixelMemory::take(count * sizeof(T))); }
    void deallocate(T* memory, std::size_t) { PixelMemory::give_back(memory); }
    template <class U>
    void construct(U* place) {
        ::new (static_cast<void*>(place)) U;
    }
    template <class U, class... Arguments>
    void construct(U* place, Arguments&&... arguments) {
        std::construct_at(place, std::forward<Arguments>(arguments)...);
    }
    friend bool operator==(const PixelAllocator&, const PixelAllocator&) { return true; }
};

/// Bytes that begin with anything unless they are given a value.
using PixelBytes = std::vector<std::uint8_t, PixelAllocator<std::uint8_t>>;

}  // namespace vt
