#pragma once

#include "engine/ui/build.h"

namespace vt {

/// A number with its caption, where the bar of other games has it: the `place`th from the left, from 0 on.
/// The label that shows it bears the name.
inline Label& add_bar_value(Object& parent, const char* caption, const char* name, int place) {
    constexpr float step = 288;
    Object& card =
        ui::value(parent, caption, caption, "0").at(ui::Corner::top_left, {28 + step * place, -24});
    Object& shown = card.at("Value");
    shown.set_name(name);
    return shown.need<Label>();
}

}  // namespace vt
