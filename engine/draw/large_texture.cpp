/*
 * Keeps one spare texture, so that `take` can hand it out instead of asking the driver for
 * storage, and `give_back` puts a returned one in its place. The static functions work through the
 * living LargeTexture; without one they simply create and delete.
 */
#include "engine/draw/large_texture.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <utility>

namespace vt {
namespace {

LargeTexture* current = nullptr;

}  // namespace

LargeTexture::LargeTexture() {
    current = this;
}

LargeTexture::~LargeTexture() {
    current = nullptr;
    glDeleteTextures(1, &waiting_);
}

unsigned LargeTexture::take(int width, int height) {
    GLuint texture = 0;
    // Both sides must match exactly, since the storage of a texture can't change its size.
    if (current && current->waiting_ && current->width_ == width && current->height_ == height) {
        texture = std::exchange(current->waiting_, 0);
        glBindTexture(GL_TEXTURE_2D, texture);
    } else {
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D, texture);
        const int levels = std::max(width, height) > 1 ? most_levels : 1;
        glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGB565, width, height);
    }
    return texture;
}

void LargeTexture::give_back(unsigned texture, int width, int height) {
    if (current && width >= current->width_) {
        // The swap leaves the former spare in `texture` to be deleted below; when there was none,
        // that is 0, which GL ignores.
        std::swap(texture, current->waiting_);
        current->width_ = width;
        current->height_ = height;
    }
    glDeleteTextures(1, &texture);
}

void LargeTexture::prepare(int side) {
    if (current) give_back(take(side, side), side, side);
}

}  // namespace vt
