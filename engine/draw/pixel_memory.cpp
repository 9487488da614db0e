/*
 * Hands out 64-byte-aligned memory with a small header in front, and keeps up to four freed blocks
 * per thread for later requests. A request gets the smallest spare block that is large enough, or
 * else a new one. A returned block goes to the spares of the thread that returns it, where the
 * largest ones stay.
 */
#include "engine/draw/pixel_memory.h"

#include <sys/mman.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <new>

namespace vt {
namespace {

/// What stands before each block.
struct alignas(64) Block {
    std::size_t room;
};

constexpr std::size_t least_kept = 1 << 15;  // smaller blocks are quick to have anyway
constexpr std::size_t large_page = 1 << 21;

Block* new_block(std::size_t size) {
    const std::size_t needed = size + sizeof(Block);
    // aligned_alloc needs a multiple of the alignment: 100 bytes become 164 with the header, then
    // 192; 3 MiB become 4 MiB.
    const std::size_t step = needed < large_page ? sizeof(Block) : large_page;
    const std::size_t whole = (needed + step - 1) / step * step;
    void* memory = std::aligned_alloc(step, whole);
    if (!memory) throw std::bad_alloc();
#ifdef MADV_HUGEPAGE
    if (step == large_page) madvise(memory, whole, MADV_HUGEPAGE);
#endif
    return new (memory) Block{whole - sizeof(Block)};
}

// A thread that ends frees its own.
struct Spare {
    std::array<Block*, 4> blocks{};
    ~Spare() { release(); }
    void release() {
        for (Block*& block : blocks) std::free(std::exchange(block, nullptr));
    }
};
thread_local Spare spare;

std::size_t room_of(const Block* block) {
    return block ? block->room : 0;
}

}  // namespace

void* PixelMemory::take(std::size_t size) {
    Block** best = nullptr;
    if (size >= least_kept)
        for (Block*& block : spare.blocks)
            if (room_of(block) >= size && (!best || block->room < (*best)->room)) best = &block;
    if (best) return std::exchange(*best, nullptr) + 1;
    return new_block(size) + 1;
}

void PixelMemory::give_back(void* memory) {
    Block* block = static_cast<Block*>(memory) - 1;
    if (block->room >= least_kept) {
        // An empty place counts as room 0 and is filled first. After the swap, `block` is what
        // must be freed, perhaps null.
        Block*& smallest = *std::min_element(spare.blocks.begin(), spare.blocks.end(),
                                             [](Block* a, Block* b) { return room_of(a) < room_of(b); });
        if (room_of(smallest) < block->room) std::swap(smallest, block);
    }
    std::free(block);
}

void PixelMemory::release() {
    spare.release();
}

}  // namespace vt
