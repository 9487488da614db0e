#include "games/board/towers/show.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "engine/motion/easing.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/board/towers/game_manager.h"
#include "games/board/towers/models.h"
#include "games/board/towers/ui_manager.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::towers {
namespace {

constexpr float front = -block_size.z / 2 - 0.3f;  // just before a block, as the camera sees it
constexpr float usual_height = 10.2f;              // that the view shows
const Color dust_color = Color::hex(0xfff8ee, 0.9f);

Model& model_of(TowersObstacle& block) {
    return *block.object().get_in_children<Model>();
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

}  // namespace

void show_new_block(TowersObstacle& block, float after) {
    Object& storey = model_of(block).object();
    storey.transform().set_local_scale(0);
    scale_to(storey, 1, 0.22f).ease(ease::out_back).delay(after);
}

bool is_in_view(TowersObstacle& block) {
    return model_of(block).transform().local_scale().x > 0;
}

void show_landing(TowersObstacle& block) {
    const vec3 place = block.transform().position();
    const float bottom = place.y - block_size.y / 2 + 0.1f;
    for (const float side : {-1.0f, 1.0f})
        puff({place.x + side * block_size.x / 2, bottom, place.z - 0.5f}, side < 0 ? 170 : 10, 9);

    Model& model = model_of(block);
    if (block.index > 0) model.shadow = 0;  // it would lie inside the tower
    model.transform().set_local_scale({1.05f, 0.86f, 1.05f});
    scale_to(model.object(), 1, 0.28f).ease(ease::out_back);
    shake(Camera::main()->object(), 0.05f, 0.12f);

    // On the side with more room.
    const float side = place.x > Camera::main()->transform().position().x ? -1.0f : 1.0f;
    raise_word(place + vec3(side * (block_size.x / 2 + 0.5f), 0.1f, front), "+1",
               {.size = 0.8f, .way = {0.3f, 0.9f}});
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
        const float when = wait + step * static_cast<float>(from_top);
        change_value(
            last, 0, 1, when, [&last](float glow) { last.glow = glow; }, "glow");
        last.delay(when, [&last, from_top] { burst(last.object(), from_top); });
        ++from_top;
    }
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
}

TowersFocus::Shot TowersFocus::wanted() const {
    constexpr float below_waiting = 1.4f;
    constexpr float fallen = 0.7f;  // so far below its place, a block won't stay there
    const TowersGameManager& game = *TowersGameManager::Instance();
    const TowersObstacle* moving = game.moving();
    const auto between = [](float low, float high, float top, float bottom) {
        const float height = std::max((high - low) / (1 - top - bottom), usual_height);
        return Shot{{0, (low + high + (top - bottom) * height) / 2, 0}, height};
    };
    switch (TowersUIManager::Instance()->gameState) {
        case TowersGameState::MENU:
            return between(moving->yPos - 3.2f, moving->yPos + 1, 0.29f, 0.17f);
        case TowersGameState::GAMEOVER: {
            const vec3 culprit = game.fallen()->transform().position();
            float high = culprit.y + 2.9f;
            for (const Object* block : all_tagged("Obstacle"))
                high = std::max(high, block->transform().position().y + 1);
            Shot shot = between(2.6f, high, 0.36f, 0.04f);
            shot.middle.x = culprit.x / 2;
            shot.height = std::max(shot.height, (std::abs(culprit.x) + 5) / Camera::main()->aspect());
            return shot;
        }
        default:
            const float way = moving->yPos - moving->transform().position().y;
            const float lost = std::max(way - block_size.y - fallen, 0.0f);
            return {{0, moving->yPos - lost - below_waiting, 0}, usual_height};
    }
}

void TowersFocus::on_late_frame() {
    const Shot shot = wanted();
    transform().set_position(shot.middle);
    height_ = height_ == 0 ? shot.height : smooth_damp(height_, shot.height, zooming_, 0.4f, Time::step());
    const float half_angle = glm::radians(Camera::main()->field_of_view / 2);
    lens->transform().set_local_position({0, 0, -height_ / 2 / std::tan(half_angle)});
}

}  // namespace vt::towers
