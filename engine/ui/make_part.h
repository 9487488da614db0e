#pragma once

#include <string>
#include <utility>

#include "engine/ui/build.h"

namespace vt::ui {

/// A new object below the parent with a rectangle and that component: what all parts begin with.
template <class T>
Made<T> make(Object& parent, std::string name, vec2 size = vec2(100)) {
    Object& object = Object::make(std::move(name), parent);
    object.set_layer(parent.layer());
    object.add<Rect>().set_size_delta(size);
    if constexpr (std::is_same_v<T, Rect>)
        return Made<T>(object.need<Rect>());
    else
        return Made<T>(object.add<T>());
}

/// Paints a box as a thing to press, which stands out of its ground.
void raise(RoundBox& box, Style style);

}  // namespace vt::ui
