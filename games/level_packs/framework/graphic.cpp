/*
 * Finds the coloured part of an object and reads or sets its colour without the caller knowing its
 * class. The three functions rest on visit_colored, which tries four part types in turn and calls
 * the visitor with the first that fits.
 */
#include "games/level_packs/framework/graphic.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/level_packs/framework/ui_line.h"

namespace vt::level_packs {
namespace {

/// Hands over the part as what it is; false for one without a colour.
template <class Visit>
bool visit_colored(UiPart& graphic, const Visit& visit) {
    const auto as = [&]<class T>(T* part) {
        if (part) visit(*part);
        return part != nullptr;
    };
    return as(dynamic_cast<Image*>(&graphic)) || as(dynamic_cast<Label*>(&graphic)) ||
           as(dynamic_cast<RoundBox*>(&graphic)) || as(dynamic_cast<ShuntboxUILine*>(&graphic));
}

}  // namespace

UiPart* graphic_of(Object& object) {
    for (const auto& component : object.components())
        if (auto* part = dynamic_cast<UiPart*>(component.get()))
            if (visit_colored(*part, [](auto&) {})) return part;
    return nullptr;
}

Color color_of(const UiPart& graphic) {
    Color color;
    // The const_cast is needed because visit_colored takes a mutable part; this visitor just reads
    // the colour.
    visit_colored(const_cast<UiPart&>(graphic), [&color](auto& part) { color = part.color(); });
    return color;
}

void set_color_of(UiPart& graphic, const Color& color) {
    visit_colored(graphic, [&color](auto& part) { part.set_color(color); });
}

}  // namespace vt::level_packs
