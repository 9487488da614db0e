/*
 * Builds the buttons from which tools, contents and thicknesses are chosen. Each is a tile with a
 * hidden-or-shown ring, a ground and a child named "Picture", and carries a component that stands
 * for the choice. A click hands that component to the shared event handler, which passes it on.
 * Tools and contents show their choice through an animator, while a thickness switches its ring
 * and dot itself.
 */
#include "games/board/drawing/screen_parts.h"

#include "engine/ui/build.h"
#include "games/board/drawing/ui_events.h"

namespace vt::drawing {
namespace {

using Events = DrawingAndColoring_UIEvents;

/// A tile with a picture; the chosen one of a group stands out by a ring and its size.
Object& make_tile(Object& parent, const std::string& name) {
    Object& tile = ui::card(parent, name).size(vec2(look::touch)).with([](RoundBox& box) {
        box.radius = 40;
        box.shadow = 10;
        box.lip = 8;
        box.border = 3;
        box.border_color = look::ink.with_alpha(0.35f);
        box.takes_presses = true;
    });
    // The ring reaches 9 units beyond the tile and the ground stays 6 inside it. Their radii
    // follow from the tile's 40: 40 + 9 = 49 and 40 - 6 = 34, so change them together to keep the
    // corners parallel. Neither takes presses, which are left to the tile.
    ui::card(tile, "Ring").fill(vec4(-9)).with([](RoundBox& box) {
        box.radius = 49;
        box.shadow = box.lip = 0;
        box.set_color(look::gold);
        box.border = 5;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    ui::card(tile, "Ground").fill(vec4(6)).with([](RoundBox& box) {
        box.radius = 34;
        box.shadow = box.lip = 0;
        box.takes_presses = false;
    });
    return tile;
}

// The clips find their targets by name, so the tile needs children called "Ring" and "Picture".
// One pair of clips is made on the first call and shared by the tiles. Each clip starts at the
// scale where the other ends, 1 or 1.15, so a switch between finished clips doesn't jump.
void make_selectable(Object& tile) {
    static const auto rest = std::make_shared<const Clip>(
        Clip(0.15f).scale({{0, 1.15f}, {0.15f, 1}}, "Picture").shown({{0, 0}}, "Ring"));
    static const auto chosen = std::make_shared<const Clip>(
        Clip(0.3f).scale({{0, 1}, {0.12f, 1.32f}, {0.3f, 1.15f}}, "Picture").shown({{0, 1}}, "Ring"));
    tile.add<Animator>([](Animator& animator) {
        animator.state("Rest", rest).state("Chosen", chosen).start_in("Rest");
        animator.on_switch("RunScale", true, "Chosen", "Rest").on_switch("RunScale", false, "Rest", "Chosen");
    });
}

Image& add_picture(Object& tile, std::shared_ptr<const Picture> picture, float degrees) {
    // An upright picture gets 112 units, a turned one 124.
    Image& image = ui::image(tile, "Picture", std::move(picture)).size(vec2(degrees == 0 ? 112 : 124));
    image.keep_proportions = true;
    image.takes_presses = false;
    image.transform().set_local_degrees({0, 0, degrees});
    return image;
}

}  // namespace

DrawingAndColoring_Tool& make_tool(Object& parent, const std::string& name,
                                   std::shared_ptr<const Picture> picture, float degrees) {
    Object& tile = make_tile(parent, name);
    Image& image = add_picture(tile, std::move(picture), degrees);
    make_selectable(tile);
    auto& tool = tile.add<DrawingAndColoring_Tool>();
    tool.image = image;
    // The callback holds a reference to the component, so the two must stay on the tile together.
    tile.add<Button>().on_click_do([&tool] { Events::Instance()->ToolClickEvent(tool); });
    return tool;
}

DrawingAndColoring_ToolContent& make_content(Object& parent,
                                             const DrawingAndColoring_Tool::Template& made_from,
                                             float degrees) {
    Object& tile = make_tile(parent, made_from.name);
    // The image starts empty: the content gets only the picture's name, below.
    Image& image = add_picture(tile, nullptr, degrees);
    make_selectable(tile);
    auto& content = tile.add<DrawingAndColoring_ToolContent>();
    content.image = image;
    // These are copies, so the template needn't outlive the call.
    content.picture = made_from.picture;
    content.gradientColor = made_from.color;
    content.tile = made_from.tile;
    content.applyColor = made_from.applyColor;
    tile.add<Button>().on_click_do([&content] { Events::Instance()->ToolContentClickEvent(content); });
    return content;
}

DrawingAndColoring_ThicknessSize& make_thickness(Object& parent, float value, float dot) {
    Object& tile = make_tile(parent, "Thickness");
    RoundBox& image = ui::card(tile, "Picture").size(vec2(dot)).with([dot](RoundBox& box) {
        // Half the side as radius makes the square a circle: a dot of 40 gets 20.
        box.radius = dot / 2;
        box.shadow = box.lip = 0;
        box.border = 5;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    auto& thickness = tile.add<DrawingAndColoring_ThicknessSize>();
    thickness.value = value;
    thickness.image = image;
    // There is no animator here: the component keeps the ring and switches it in EnableSelection
    // and DisableSelection.
    thickness.ring = tile.at("Ring");
    tile.add<Button>().on_click_do([&thickness] { Events::Instance()->ThicknessSizeEvent(thickness); });
    return thickness;
}

}  // namespace vt::drawing
