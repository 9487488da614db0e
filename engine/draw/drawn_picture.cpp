/*
 * Makes a texture that can be drawn on, and redirects drawing to it for as long as a Use lives.
 * Without samples the texture is attached to frame_ directly; with samples frame_ has its own
 * multisampled colours, and the end of a Use resolves them into the texture through smoothed_. The
 * texture is therefore up to date only after the Use has ended. Each function here puts back the
 * framebuffer that it found bound.
 */
#include "engine/draw/drawn_picture.h"

#include <GLES3/gl3.h>

namespace vt {

DrawnPicture::DrawnPicture(int width, int height, int samples)
    : picture_(std::make_shared<Picture>(std::make_shared<Texture>(width, height))), samples_(samples) {
    // New storage has undefined contents, so the picture starts out transparent.
    clear();
}

void DrawnPicture::make() {
    GLint before = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
    glGenFramebuffers(1, &frame_);
    glGenRenderbuffers(2, buffers_);
    glBindFramebuffer(GL_FRAMEBUFFER, frame_);
    glBindRenderbuffer(GL_RENDERBUFFER, buffers_[0]);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples_, GL_DEPTH24_STENCIL8, width(), height());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, buffers_[0]);
    if (samples_ > 0) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffers_[1]);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples_, GL_RGBA8, width(), height());
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, buffers_[1]);
        glGenFramebuffers(1, &smoothed_);
        // Leaves smoothed_ bound, so that the texture below is attached to it and not to frame_.
        glBindFramebuffer(GL_FRAMEBUFFER, smoothed_);
    }
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture_->texture().id(), 0);
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before));
}

DrawnPicture::~DrawnPicture() {
    glDeleteFramebuffers(1, &frame_);
    if (smoothed_) glDeleteFramebuffers(1, &smoothed_);
    glDeleteRenderbuffers(2, buffers_);
}

/// Both pictures at once: to smooth an empty one would take as long as any other.
void DrawnPicture::clear(const Color& color) {
    GLint before = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
    glDepthMask(GL_TRUE);
    // Stored colours are multiplied with their opacity: red 1 at opacity 0.5 is cleared to (0.5,
    // 0, 0, 0.5).
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glBindFramebuffer(GL_FRAMEBUFFER, frame_);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    if (smoothed_) {
        glBindFramebuffer(GL_FRAMEBUFFER, smoothed_);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before));
}

// Uses may be nested as long as they end in reverse order, since each restores what it found.
DrawnPicture::Use::Use(DrawnPicture& picture) : picture_(picture) {
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before_);
    glGetIntegerv(GL_VIEWPORT, viewport_);
    glBindFramebuffer(GL_FRAMEBUFFER, picture.frame_);
    glViewport(0, 0, picture.width(), picture.height());
}

DrawnPicture::Use::~Use() {
    if (picture_.smoothed_) {
        const int wide = picture_.width();
        const int tall = picture_.height();
        // Only the drawing side is rebound: the blit reads from frame_, which must still be bound
        // from the constructor.
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, picture_.smoothed_);
        glBlitFramebuffer(0, 0, wide, tall, 0, 0, wide, tall, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before_));
    glViewport(viewport_[0], viewport_[1], viewport_[2], viewport_[3]);
}

}  // namespace vt
