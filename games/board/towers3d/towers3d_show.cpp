#include "games/board/towers3d/towers3d_show.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/board/towers3d/towers3d_game_manager.h"
#include "games/board/towers3d/towers3d_models.h"
#include "games/board/towers3d/towers3d_ui_manager.h"
#include "games/common/praise.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::towers3d {
namespace {

constexpr float front = -block_size.z / 2 - 0.3f;  // just before a block, as the camera sees it
const Color dust_color = Color::hex(0xfff8ee, 0.9f);

Model& model_of(TowersObstacle& block) {
    return *block.object().get_in_children<Model>();
}

void flash(Model& model, float strength, float seconds) {
    change_value(
        model, strength, 0, seconds, [&model](float glow) { model.glow = glow; }, "glow");
}

void puff(vec3 place, float direction, int count) {
    throw_particles(place, count,
                    {.life = {0.25f, 0.5f},
                     .speed = {1.5f, 4},
                     .size = {0.2f, 0.45f},
                     .end_size = 0.4f,
                     .color = dust_color,
                     .end_color = dust_color.with_alpha(0),
                     .direction = direction,
                     .spread = 50,
                     .area = {0.1f, 0.1f, 2},
                     .gravity = {0, 0, 0},
                     .drag = 4});
}

void sparkle(vec3 place, vec3 area, int count) {
    throw_particles(place, count,
                    {.picture = ui::icon_picture("star"),
                     .life = {0.4f, 0.8f},
                     .speed = {2, 6},
                     .size = {0.25f, 0.5f},
                     .color = Color::hex(0xfff2b0),
                     .end_color = Color::hex(0xffffff, 0),
                     .area = area,
                     .gravity = {0, -4, 0},
                     .drag = 2,
                     .spin = {-200, 200}});
}

void add_flag(Object& storey) {
    Model::make("Flag", flag(), &storey, {0, block_size.y, 0}).rim = 0;
}

/// How many blocks in a row have landed right above the one below.
int straight = 0;

void burst(Object& block, int from_top) {
    const vec3 place = block.transform().position();
    sparkle(place + vec3(0, 0, front), {3, 1, 0}, 12);
    throw_particles(place + vec3(0, 0, front), 16,
                    {.life = {0.4f, 0.8f},
                     .speed = {3, 9},
                     .size = {0.25f, 0.6f},
                     .color = block.need<Model>().tint,
                     .end_color = Color::hex(0xffffff, 0),
                     .area = {2.6f, 0.8f, 0},
                     .gravity = {0, -9, 0},
                     .drag = 1.5f});
    hub::play("Combo", 0.7f, Sound::pitch_of_note(from_top));
    destroy(block);
}

/// Stays above a block, wherever it tumbles.
class Sign : public Component {
  public:
    static constexpr int run_order = 2;  // after the camera

    Ref<TowersObstacle> block;

    void on_late_frame() override {
        const float lifted = std::sin(static_cast<float>(Time::now()) * 5) * 0.1f;
        transform().set_position(block->transform().position() + vec3(0, 1.9f + lifted, front));
        transform().set_rotation(Camera::main()->transform().rotation());
    }
};

}  // namespace

void show_new_block(TowersObstacle& block, float after) {
    Object& storey = model_of(block).object();
    storey.transform().set_local_scale(0);
    scale_to(storey, 1, 0.22f).ease(ease::out_back).delay(after);
}

void show_last_block(TowersObstacle& block) {
    add_flag(model_of(block).object());
}

void show_landing(TowersObstacle& block, const TowersObstacle* below) {
    const vec3 place = block.transform().position();
    const float bottom = place.y - block_size.y / 2 + 0.1f;
    for (const float side : {-1.0f, 1.0f})
        puff({place.x + side * block_size.x / 2, bottom, place.z - 0.5f}, side < 0 ? 170 : 10, 9);

    Model& model = model_of(block);
    if (below) model.shadow = 0;  // it would lie inside the tower
    model.transform().set_local_scale({1.05f, 0.86f, 1.05f});
    scale_to(model.object(), 1, 0.28f).ease(ease::out_back);
    shake(Camera::main()->object(), 0.05f, 0.12f);

    constexpr float right_above = 0.22f;
    const bool is_straight = below && std::abs(below->transform().position().x - place.x) < right_above;
    straight = is_straight ? straight + 1 : 0;
    raise_word(place + vec3(block_size.x / 2 + 0.5f, 0.1f, front), "+1", {.size = 0.8f, .way = {0.3f, 0.9f}});
    if (!is_straight) return;
    flash(model, 0.9f, 0.5f);
    sparkle({place.x, bottom, place.z + front}, {3, 0, 0}, 10);
    hub::play("Combo", 0.8f, Sound::pitch_of_note(std::min(straight - 1, 9)));
}

float show_finished_tower() {
    constexpr float wait = 0.12f, step = 0.06f;
    std::vector<Object*> blocks = all_tagged("Obstacle");
    std::reverse(blocks.begin(), blocks.end());
    int from_top = 0;
    for (Object* block : blocks) {
        // The blocks themselves go at once: the next one may stand in their place.
        const Model& model = model_of(block->need<TowersObstacle>());
        Model& last = Model::make("Gone", model.mesh);
        last.transform().set_position(model.transform().position());
        last.transform().set_rotation(model.transform().rotation());
        last.tint = model.shown_tint();
        last.rim = 0;
        if (from_top == 0) add_flag(last.object());
        const float when = wait + step * static_cast<float>(from_top);
        change_value(
            last, 0, 1, when, [&last](float glow) { last.glow = glow; }, "glow");
        last.delay(when, [&last, from_top] { burst(last.object(), from_top); });
        ++from_top;
    }
    straight = 0;
    first_of<Praise>()->cheer();
    return wait + step * static_cast<float>(from_top);
}

void show_fall(TowersObstacle& block) {
    const vec3 place = block.transform().position();
    shake(Camera::main()->object(), 0.25f, 0.35f);
    for (const float side : {-1.0f, 1.0f})
        puff({place.x + side, place.y - block_size.y / 2, place.z - 1}, side < 0 ? 160 : 20, 16);
    Model& model = model_of(block);
    change_value(
        model, 0, 1, 0.18f, [&model](float glow) { model.glow = glow; }, "glow")
        .repeat(6, true);
    hub::play("Wrong1");

    Object& sign = Object::make("Wrong");
    add_sprite(sign, ui::icon_picture("wrong"), 1.5f, 60);
    sign.add<Sign>([&](Sign& above) { above.block = block; });
    sign.transform().set_local_scale(0);
    scale_to(sign, 1, 0.35f).ease(ease::out_back);
}

void show_new_best() {
    TowersUIManager& panels = *TowersUIManager::Instance();
    panels.gameOverGui->at("Card/Record").set_active(true);
    panels.delay(ui::result_seconds, [] {
        ui::celebrate(*find_object("Screen"));
        praise_aloud();
    });
}

void TowersFocus::on_late_frame() {
    constexpr float fallen = 0.7f;  // so far below its place, a block won't stay there
    const TowersGameManager& game = *TowersGameManager::Instance();
    vec3 place = transform().position();
    if (const TowersObstacle* block = game.fallen()) {
        // Low in the view, below the panel, and not too far from its tower.
        place = block->transform().position() * vec3(0.5f, 1, 1) + vec3(0, 3.6f, 0);
    } else if (const TowersObstacle* moving = game.moving()) {
        const float way = moving->yPos - moving->transform().position().y;
        place = {0, moving->yPos - std::max(way - block_size.y - fallen, 0.0f), 0};
    }
    transform().set_position(place);
}

}  // namespace vt::towers3d
