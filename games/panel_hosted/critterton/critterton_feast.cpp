#include "games/panel_hosted/critterton/critterton_feast.h"

#include <algorithm>
#include <bit>
#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

constexpr const char* names[] = {"farm_", "forest_"};
constexpr int columns = 8;
constexpr float cell = 116;
constexpr float between = 0.16f;     // seconds from one guest to the next
constexpr float level_line = -1.2f;  // where they stand, from the middle of the view
constexpr int feast_order = 12;

std::string key(int set) {
    return "CrittertonGolden" + std::to_string(set);
}

void jump(Object& guest, const Guest& who, float side, float wait) {
    const float below = -Camera::main()->half_extent().y - side;
    guest.transform().set_local_position({guest.transform().local_position().x, below, 0});
    move_y_to(guest, level_line, 0.4f).ease(ease::out_back).delay(wait).then([&guest, who] {
        hub::play(who.kind.call, 0.7f, who.kind.pitch);
        move_y_to(guest, level_line + 0.5f, 0.22f).ease(ease::out_quad).repeat(6, true).then([&guest] {
            move_y_to(guest, -2 * Camera::main()->half_extent().y, 0.6f).ease(ease::in_back);
        });
    });
}

}  // namespace

std::shared_ptr<const Picture> animal_picture(int set, int animal) {
    return hub::picture("critterton", names[set] + std::to_string(animal));
}

Album::Album(int set) : set_(set), caught_(Preferences::integer(key(set)) & ((1 << animals) - 1)) {}

int Album::count() const {
    return std::popcount(static_cast<unsigned>(caught_));
}

void Album::add(int animal) {
    if (has(animal)) return;
    caught_ |= 1 << animal;
    Preferences::set(key(set_), caught_);
}

Object& Album::show(Object& canvas) const {
    Object& album = ui::card(canvas, "Album").at(ui::Corner::top, {0, -28}).size(columns * cell + 60, 360);
    const std::string words = "金色小动物 " + std::to_string(count()) + "/" + std::to_string(animals);
    ui::text(album, "Words", words, look::text_size).at(ui::Corner::top, {0, -14}).size(800, 70);
    for (int animal = 0; animal < animals; ++animal) {
        const vec2 place{(static_cast<float>(animal % columns) - (columns - 1) / 2.0f) * cell,
                         animal < columns ? 28 : 28 - cell - 6};
        auto picture = ui::image(album, "Animal" + std::to_string(animal), animal_picture(set_, animal))
                           .at(ui::Corner::centre, place)
                           .size(cell - 12, cell - 12);
        picture.part().tint = has(animal) ? gold : look::ink.with_alpha(0.22f);
    }
    ui::pop_up(album);
    return album;
}

Object& add_crown(Object& wearer, float side, int order) {
    Object& crown =
        add_sprite(wearer, "Crown", {0, 0}, hub::picture("critterton", "crown"), 0.5f * side, order).object();
    crown.add<Particles>([side, order](Particles& sparks) {
        sparks.rate = 7;
        sparks.order_in_layer = order + 1;
        sparks.look = {.life = {0.6f, 1.1f},
                       .speed = {0.2f, 0.9f},
                       .size = {0.12f, 0.3f},
                       .colors = {look::spark, Color::white},
                       .area = {side, side, 0},
                       .gravity = vec3(0)};
    });
    return crown;
}

void hold_feast(const std::vector<Guest>& guests, float side) {
    const auto count = static_cast<float>(guests.size());
    const float gap = std::min(1.15f * side, 2 * Camera::main()->half_extent().x / (count + 0.2f));
    const float size = std::min(side, gap);
    for (int i = 0; const Guest& who : guests) {
        Object& guest = Object::make("Guest");
        destroy(guest, feast_seconds);
        add_sprite(guest, who.picture, size, feast_order).tint = who.golden ? gold : Color::white;
        if (who.golden) add_crown(guest, size, feast_order).transform().set_local_position({0, size / 2, 0});
        const float place = (static_cast<float>(i) - (count - 1) / 2) * gap;
        guest.transform().set_local_position({place, 0, 0});
        jump(guest, who, size, static_cast<float>(i++) * between);
    }
}

}  // namespace vt::critterton
