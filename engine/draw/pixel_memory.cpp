#include "engine/draw/pixel_memory.h"

#include <sys/mman.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <new>

namespace vt {
namespace {

/// What stands before each block.
struct alignas(64) Head {
    std::size_t room;
};

constexpr std::size_t least_kept = 1 << 15;  // smaller blocks are quick to have anyway
constexpr std::size_t large_page = 1 << 21;

Head* new_block(std::size_t size) {
    const std::size_t needed = size + sizeof(Head);
    const std::size_t step = needed < large_page ? sizeof(Head) : large_page;
    const std::size_t whole = (needed + step - 1) / step * step;
    void* memory = std::aligned_alloc(step, whole);
    if (!memory) throw std::bad_alloc();
#ifdef MADV_HUGEPAGE
    if (step == large_page) madvise(memory, whole, MADV_HUGEPAGE);
#endif
    return new (memory) Head{whole - sizeof(Head)};
}

// A thread that ends frees its own.
struct Waiting {
    std::array<Head*, 4> blocks{};
    ~Waiting() { release(); }
    void release() {
        for (Head*& block : blocks) std::free(std::exchange(block, nullptr));
    }
};
thread_local Waiting waiting;

std::size_t room_of(const Head* block) {
    return block ? block->room : 0;
}

}  // namespace

void* PixelMemory::take(std::size_t size) {
    Head** best = nullptr;
    if (size >= least_kept)
        for (Head*& block : waiting.blocks)
            if (room_of(block) >= size && (!best || block->room < (*best)->room)) best = &block;
    if (best) return std::exchange(*best, nullptr) + 1;
    return new_block(size) + 1;
}

void PixelMemory::give_back(void* memory) {
    Head* block = static_cast<Head*>(memory) - 1;
    if (block->room >= least_kept) {
        Head*& smallest = *std::min_element(waiting.blocks.begin(), waiting.blocks.end(),
                                            [](Head* a, Head* b) { return room_of(a) < room_of(b); });
        if (room_of(smallest) < block->room) std::swap(smallest, block);
    }
    std::free(block);
}

void PixelMemory::release() {
    waiting.release();
}

}  // namespace vt
