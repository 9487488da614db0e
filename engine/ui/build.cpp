// Grounds, pictures and texts.
#include "engine/ui/build.h"

#include <map>

#include "engine/assets/resources.h"
#include "engine/draw/surface.h"
#include "engine/platform/log.h"
#include "engine/scene/layers.h"
#include "engine/ui/make_part.h"

namespace vt::ui {
namespace {

// The transparent comparison lets a string_view be looked up without building a string. The
// pictures are shared with the images that show them.
std::map<std::string, std::shared_ptr<const Picture>, std::less<>> icons;

}  // namespace

// Only the cache lets go: an image keeps its own share of its picture. Names remembered as null
// are tried again after this.
void forget_icons() {
    icons.clear();
}

const look::Paint& paint(Style style) {
    switch (style) {
        case Style::accent:
            return look::accent_paint;
        case Style::good:
            return look::good_paint;
        case Style::warm:
            return look::warm_paint;
        case Style::bad:
            return look::bad_paint;
        case Style::quiet:
            return look::quiet_paint;
        case Style::plain:
            return look::plain_paint;
    }
    // Reached only by a value outside the enum's names. With no default in the switch, a compiler
    // can warn when a new style has no case.
    return look::accent_paint;
}

// Sets colours, lip and shadow alone; size, radius and border stay with the caller, which is why
// banner sets its radius itself.
void raise(RoundBox& box, Style style) {
    const look::Paint& colors = paint(style);
    box.top = colors.top;
    box.bottom = colors.bottom;
    box.lip = look::lip;
    box.lip_color = colors.lip;
    box.shadow = 18;
    box.shadow_offset = {0, -6};
    box.shadow_color = Color(0.03f, 0.06f, 0.16f, 0.3f);
}

Object& canvas(std::string name, int order, Object* parent) {
    Object& object = Object::make(std::move(name), parent);
    object.set_layer(layers::ui);
    object.add<Rect>();
    object.add<Canvas>([order](Canvas& canvas) { canvas.order = order; });
    return object;
}

Made<Rect> box(Object& parent, std::string name) {
    return make<Rect>(parent, std::move(name));
}

Made<RoundBox> card(Object& parent, std::string name) {
    return make<RoundBox>(parent, std::move(name), {900, 600}).with([](RoundBox& box) {
        box.top = look::card_top;
        box.bottom = look::card_bottom;
        box.radius = look::radius;
        box.lip = look::lip;
        box.lip_color = look::plain_paint.lip;
        box.border = 3;
        box.border_color = look::card_edge;
        box.shadow = 56;
        box.shadow_offset = {0, -16};
        box.shadow_color = Color(0.03f, 0.06f, 0.16f, 0.55f);
    });
}

Made<RoundBox> plate(Object& parent, std::string name) {
    return make<RoundBox>(parent, std::move(name), {400, look::touch}).with([](RoundBox& box) {
        box.set_color(look::bar);
        box.radius = look::small_radius;
    });
}

// Starts from a card and overrides it, so the order counts: radius, lip and shadow size are
// replaced, while colours and border stay the card's. The caption hangs 10 below the top edge and
// the number stands 4 above the bottom.
Made<RoundBox> value(Object& parent, std::string name, std::string_view caption, std::string_view shown) {
    auto made = card(parent, std::move(name)).size(272, look::touch).with([](RoundBox& box) {
        box.radius = look::small_radius;
        box.lip = look::lip / 2;
        box.shadow = 18;
        box.shadow_offset = {0, -6};
    });
    text(made, "Caption", caption, look::small_size, look::faint_ink)
        .at(Corner::top, {0, -10})
        .size(240, 48)
        ->wraps = false;
    number(made, "Value", shown, 66).at(Corner::bottom, {0, 4}).size(240, 78);
    return made;
}

Made<RoundBox> counter(Object& parent, std::string name, std::string_view icon_name, Color tint) {
    constexpr float height = 112, icon_size = 84, margin = 18;
    auto made = plate(parent, std::move(name)).size(270, height);
    // Half the height, 56, rounds the ends to half circles.
    made->radius = height / 2;
    made->takes_presses = false;
    icon(made, "Icon", icon_name, tint).size(icon_size, icon_size).at(Corner::left, {margin, 0});
    // The icon covers 18 to 102 from the left, and the number's inset there is 84 + 27 = 111,
    // which leaves a gap of 9. With 27 on the right, 270 - 111 - 27 = 132 remain for the digits.
    number(made, "Value", "0", 64, Color::white)
        .fill({icon_size + 1.5f * margin, 0, 1.5f * margin, 0})
        ->style.align = TextStyle::Align::left;
    return made;
}

Made<RoundBox> well(Object& parent, std::string name) {
    return make<RoundBox>(parent, std::move(name), {400, look::touch}).with([](RoundBox& box) {
        box.set_color(look::well);
        box.radius = look::small_radius;
    });
}

Made<Image> veil(Object& parent, std::string name) {
    return make<Image>(parent, std::move(name)).fill().with([](Image& image) {
        image.tint = Color::clear;
        image.covers_screen = true;
    });
}

Made<Image> image(Object& parent, std::string name, std::shared_ptr<const Picture> picture) {
    // The size has to be read before the move below empties the pointer; without a picture the
    // image is 100 by 100.
    const vec2 size = picture ? picture->size() : vec2(100);
    return make<Image>(parent, std::move(name), size).with([&](Image& image) {
        image.picture = std::move(picture);
        image.keep_proportions = true;
    });
}

std::shared_ptr<const Picture> icon_picture(std::string_view name) {
    const auto known = icons.find(name);
    if (known != icons.end()) return known->second;
    std::shared_ptr<const Picture> picture;
    // Without a surface nothing is opened and nothing logged, but the null is remembered like any
    // other result.
    if (Surface::exists()) {
        // The function owns its path, so it doesn't depend on how long the caller's name lives.
        picture = Picture::open(
            [path = "icons/" + std::string(name)] { return Resources::read(path, AssetKind::picture); });
        if (!picture) log_error("there is no icon " + std::string(name));
    }
    // A missing icon is kept as null too, so it is looked for and logged once, not at each call.
    return icons[std::string(name)] = picture;
}

Made<Image> icon(Object& parent, std::string name, std::string_view icon_name, Color tint) {
    return image(parent, std::move(name), icon_picture(icon_name)).size(72, 72).with([&](Image& image) {
        image.tint = tint;
        image.takes_presses = false;
    });
}

Made<Label> text(Object& parent, std::string name, std::string_view words, float size, Color color) {
    // The box is 1.4 times as high as the letter size: 50 gives 600 by 70.
    return make<Label>(parent, std::move(name), {600, size * 1.4f}).with([&](Label& label) {
        label.text = words;
        label.style.size = size;
        label.style.color = color;
    });
}

Made<Label> number(Object& parent, std::string name, std::string_view shown, float size, Color color) {
    return text(parent, std::move(name), shown, size, color).with([](Label& label) {
        label.style.weight = Weight::bold;
        label.wraps = false;
    });
}

Made<Label> title(Object& parent, std::string name, std::string_view words, Color color) {
    return text(parent, std::move(name), words, look::title_size, color)
        .size(900, look::title_size * 1.4f)
        .with([](Label& label) { label.style.weight = Weight::title; });
}

Made<RoundBox> banner(Object& card, std::string name, std::string_view words, Style style) {
    constexpr float height = 156;
    auto made = make<RoundBox>(card, std::move(name), {760, height}).with([style](RoundBox& box) {
        raise(box, style);
        box.radius = height / 2;
    });
    // Raised by half its height, 78, so that it sits astride the card's top edge.
    made.at(Corner::top, {0, height / 2}).floating();
    title(made, "Text", words, Color::white).fill({60, 6, 60, 6}).with([style](Label& label) {
        label.wraps = false;
        label.style.shadow = {0, -4};
        label.style.shadow_color = paint(style).lip.with_alpha(0.6f);
        // The paint gives its outline as a share of the letter size, which title has set by now:
        // 0.1 at size 60 would make 6.
        label.style.outline = paint(style).outline * label.style.size;
    });
    return made;
}

}  // namespace vt::ui
