#pragma once

#include <memory>
#include <vector>

#include "engine/draw/batch.h"
#include "engine/draw/mask.h"
#include "engine/draw/view.h"

namespace vt {

class System;

/// Base of everything in the world that lets something behind it show: sprites, lines, text, particles, world
/// canvases. All of it is drawn in one order: sorting layer, order in layer, then from far to near.
class Drawable : public Component {
  public:
    int sorting_layer = 0;
    int order_in_layer = 0;
    /// None: it shows everywhere.
    Ref<Mask> mask;
    bool outside_mask = false;  // shows where the mask is not

    virtual void draw(Batch& batch, const View& view) = 0;

    void on_enabled() override;
    void on_disabled() override;
};

/// Solid bodies of the world, drawn before all that is transparent; they hide one another by depth.
class SolidPass {
  public:
    virtual ~SolidPass() = default;
    /// Whether the scene has none: then nothing needs to be compared by depth.
    virtual bool empty() const = 0;
    /// `batch` counts the draw calls.
    virtual void draw(Batch& batch, const View& view) = 0;
};

/// What lies over the whole world, in pixels from the lower left corner: the screen canvases.
class Overlay {
  public:
    virtual ~Overlay() = default;
    virtual void draw(Batch& batch) = 0;
};

/// The order of a frame's picture: backdrop; for each camera its solid bodies and all that is transparent;
/// full-screen effects on all of that but the backdrop; overlay.
class RenderQueue {
  public:
    static void add(SolidPass& pass);
    static void remove(SolidPass& pass);
    static void set_overlay(Overlay* overlay);
};

std::unique_ptr<System> make_draw_system();

}  // namespace vt
