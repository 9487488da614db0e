/*
 * Draws into a multisampled framebuffer and resolves it onto the surface. `begin` binds the
 * framebuffer, drawing follows, and `finish` copies the colours over and leaves the surface bound.
 */
#include "engine/draw/smooth_picture.h"

namespace vt {

SmoothPicture::SmoothPicture(int width, int height) : width_(width), height_(height) {}

void SmoothPicture::make() {
    constexpr GLsizei samples = 4;
    GLint alpha_bits = 0;  // the surface takes the picture only in its own format
    glGetIntegerv(GL_ALPHA_BITS, &alpha_bits);
    glGenFramebuffers(1, &frame_);
    glGenRenderbuffers(2, parts_);
    glBindFramebuffer(GL_FRAMEBUFFER, frame_);
    glBindRenderbuffer(GL_RENDERBUFFER, parts_[0]);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, alpha_bits ? GL_RGBA8 : GL_RGB8, width_,
                                     height_);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, parts_[0]);
    glBindRenderbuffer(GL_RENDERBUFFER, parts_[1]);
    // Both renderbuffers need the same number of samples, or the framebuffer is incomplete.
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH24_STENCIL8, width_, height_);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, parts_[1]);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

SmoothPicture::~SmoothPicture() {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &frame_);
    glDeleteRenderbuffers(2, parts_);
}

void SmoothPicture::finish() {
    // Only the target for drawing changes here; the blit reads from the framebuffer that `begin`
    // bound. Resolving samples allows no scaling, so the surface must have exactly this size,
    // which `fits` tells.
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

}  // namespace vt
