#include "games/board/towers3d/towers3d_show.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/motion/easing.h"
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
constexpr float usual_height = 10.2f;              // that the view shows
const Color dust_color = Color::hex(0xfff8ee, 0.9f);

Model& model_of(TowersObstacle& block) {
    return *block.object().get_in_children<Model>();
}

void add_bands(Model& storey) {
    Model::make("Bands", golden_bands(), &storey.object()).rim = 0;
}

/// The picture of a block, without its body.
Model& copy_of(TowersObstacle& block, Object* parent) {
    const Model& model = model_of(block);
    Model& copy = Model::make("Gone", model.mesh, parent);
    copy.transform().set_local_scale({block.width / block_size.x, 1, 1});
    copy.tint = model.shown_tint();
    copy.rim = 0;
    if (block.straight) add_bands(copy);
    return copy;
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

/// A ring of light runs outwards.
void send_ring(vec3 place, float after) {
    static const MeshPtr mesh =
        solids::ring(1, 0.07f, 40, 6).coloured(Color::hex(0xfff2b0)).glowing(1).mesh();
    Model& ring = Model::make("Light", mesh, nullptr, place);
    ring.rim = 0;
    ring.tint = Color::white.with_alpha(0.95f);
    ring.transform().set_local_scale(0);
    scale_to(ring.object(), 3.6f, 0.55f).ease(ease::out_cubic).delay(after);
    fade_to(ring, 0, 0.3f).delay(after + 0.25f);
    destroy(ring.object(), after + 0.6f);
}

/// The longer the row, the higher the note and the more light there is.
void praise_straight(TowersObstacle& block, vec3 word_place) {
    const int straight = TowersGameManager::Instance()->straight;
    add_bands(model_of(block));
    const vec3 bottom = block.transform().position() - vec3(0, block_size.y / 2 - 0.1f, 0);
    flash(model_of(block), 0.9f, 0.5f);
    for (int i = 0; i < std::min(straight, 3); ++i) send_ring(bottom, 0.12f * static_cast<float>(i));
    sparkle(bottom + vec3(0, 0, front), {3, 0, 0}, 6 + 3 * std::min(straight, 6));
    const bool earned = TowersGameManager::Instance()->stars == TowersGameManager::full_stars;
    const std::string words = earned ? "加宽！" : straight > 1 ? "完美 ×" + std::to_string(straight) : "完美";
    raise_word(word_place, words, {.size = 0.95f, .way = {0.3f, 1}, .seconds = 1.2f});
    hub::play("Combo", 0.8f, Sound::pitch_of_note(std::min(straight - 1, 9)));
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

/// A finished tower stands small at the back of the bridge, to the left and to the right by turns.
void add_to_town(const std::vector<Object*>& from_top, float after) {
    constexpr float size = 0.33f, first = 5.2f, distance = 1.35f;
    const int number = TowersGameManager::Instance()->towers;
    const float x = first + distance * static_cast<float>(number / 2);
    Object& house = Object::make("House");
    house.transform().set_position({number % 2 ? -x : x, ground.y, 11.9f});
    for (Object* block : from_top) {
        auto& obstacle = block->need<TowersObstacle>();
        Model& storey = copy_of(obstacle, &house);
        storey.transform().set_local_position({0, block_size.y * static_cast<float>(obstacle.index), 0});
        if (block == from_top.front()) add_flag(storey.object());
    }
    house.transform().set_local_scale(0);
    scale_to(house, size, 0.5f).ease(ease::out_back).delay(after);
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

void dress(TowersObstacle& block) {
    if (block.grand) model_of(block).mesh = grand_storey();
}

void show_new_block(TowersObstacle& block, float after) {
    Object& storey = model_of(block).object();
    storey.transform().set_local_scale(0);
    scale_to(storey, 1, 0.22f).ease(ease::out_back).delay(after);
}

void show_last_block(TowersObstacle& block) {
    add_flag(model_of(block).object());
}

void show_landing(TowersObstacle& block, Landing landing) {
    const vec3 place = block.transform().position();
    const float bottom = place.y - block_size.y / 2 + 0.1f;
    for (const float side : {-1.0f, 1.0f})
        puff({place.x + side * block.width / 2, bottom, place.z - 0.5f}, side < 0 ? 170 : 10, 9);

    Model& model = model_of(block);
    if (landing != Landing::on_floor) model.shadow = 0;  // it would lie inside the tower
    model.transform().set_local_scale({1.05f, 0.86f, 1.05f});
    scale_to(model.object(), 1, 0.28f).ease(ease::out_back);
    shake(Camera::main()->object(), 0.05f, 0.12f);

    // Words stand on the side with more room.
    const float side = place.x > Camera::main()->transform().position().x ? -1.0f : 1.0f;
    const vec3 word_place = place + vec3(side * (block.width / 2 + 0.5f), 0.1f, front);
    const vec3 long_place = word_place + vec3(0.9f * side, 0, 0);
    if (landing == Landing::straight) return praise_straight(block, long_place);
    const bool slips = landing == Landing::slipping;  // its touch counts all the same
    raise_word(slips ? long_place : word_place, slips ? "擦边 +1" : "+1",
               {.size = 0.8f, .way = {0.3f, 0.9f}});
}

float show_finished_tower() {
    constexpr float wait = 0.12f, step = 0.06f;
    std::vector<Object*> blocks = all_tagged("Obstacle");
    std::reverse(blocks.begin(), blocks.end());
    int from_top = 0;
    for (Object* block : blocks) {
        // The blocks themselves go at once: the next one may stand in their place.
        auto& obstacle = block->need<TowersObstacle>();
        Model& last = copy_of(obstacle, nullptr);
        last.transform().set_position(model_of(obstacle).transform().position());
        last.transform().set_rotation(model_of(obstacle).transform().rotation());
        if (from_top == 0) add_flag(last.object());
        const float when = wait + step * static_cast<float>(from_top);
        change_value(
            last, 0, 1, when, [&last](float glow) { last.glow = glow; }, "glow");
        last.delay(when, [&last, from_top] { burst(last.object(), from_top); });
        ++from_top;
    }
    first_of<Praise>()->cheer();
    const float seconds = wait + step * static_cast<float>(from_top);
    add_to_town(blocks, seconds);
    return seconds;
}

void show_new_tower(float after, bool narrower) {
    TowersGameManager& game = *TowersGameManager::Instance();
    const std::string words = "第 " + std::to_string(game.towers + 1) + " 座" + (narrower ? "：更窄了" : "");
    game.delay(after + 0.5f, [words] {
        raise_word({0, ground.y + 4, 8}, words, {.size = 0.8f, .way = {0, 0.4f}, .seconds = 1.6f});
    });
}

void show_record_mark(int blocks) {
    if (Object* old = find_object("Record mark")) destroy(*old);
    const TowersScoreManager& score = *TowersScoreManager::Instance();
    const int missing = score.best() - score.current();
    if (score.best() == 0 || missing < 0 || missing >= blocks) return;
    const float height = std::max(block_size.y * static_cast<float>(missing), 1.2f);
    Model& mark = Model::make("Record mark", bunting(), nullptr, {0, ground.y + height, 11.8f});
    Object& words = Object::make("Words", mark.object());
    words.transform().set_local_position({-3.1f, 0.5f, -0.4f});
    words.add<WorldText>([&](WorldText& text) {
        text.text = "最佳 " + std::to_string(score.best());
        text.style = {.size = 0.6f,
                      .weight = Weight::title,
                      .color = Color::hex(0xffe695),
                      .outline = 0.06f,
                      .outline_color = Color::hex(0x5a3210)};
    });
}

void show_record_passed() {
    Object* mark = find_object("Record mark");
    if (!mark) return;
    const vec3 place = mark->transform().position();
    mark->at("Words").need<WorldText>().text = "新纪录！";
    move_to(*mark, place + vec3(0, 8, 0), 2.4f);
    destroy(*mark, 2.4f);
    sparkle(place, {8, 0, 0}, 30);
    praise_aloud();
}

void show_reason(const TowersObstacle& block) {
    const TowersGameManager& game = *TowersGameManager::Instance();
    Object& card = TowersUIManager::Instance()->gameOverGui->at("Card");
    card.at("Reason").need<Label>().set_text(block.down ? "碰到塔得了 1 分，可惜没站稳" : "方块掉到地上了");
    if (game.towers == 0 && game.straight_blocks == 0) return;
    card.at("Built").need<Label>().set_text("建成 " + std::to_string(game.towers) + " 座塔，完美 " +
                                            std::to_string(game.straight_blocks) + " 次");
}

void TowersStars::on_frame() {
    const int stars = TowersGameManager::Instance()->stars;
    if (stars == shown_) return;
    for (int i = 0; i < static_cast<int>(icons.size()); ++i) {
        Image& icon = *icons[static_cast<std::size_t>(i)];
        icon.set_color(i < stars ? look::gold : look::quiet_low);
        if (i < shown_ || i >= stars) continue;
        icon.transform().set_local_scale(1.8f);
        scale_to(icon.object(), 1, 0.4f).ease(ease::out_back);
    }
    shown_ = stars;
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

TowersFocus::Shot TowersFocus::wanted() const {
    constexpr float below_waiting = 1.4f;
    constexpr float fallen = 0.7f;  // so far below its place, a block won't stay there
    const TowersGameManager& game = *TowersGameManager::Instance();
    const TowersObstacle& moving = *game.moving();
    const auto between = [](float low, float high, float top, float bottom) {
        const float height = std::max((high - low) / (1 - top - bottom), usual_height);
        return Shot{{0, (low + high + (top - bottom) * height) / 2, 0}, height};
    };
    switch (TowersUIManager::Instance()->gameState) {
        case TowersGameState::MENU:
            return between(moving.yPos - 3.2f, moving.yPos + 1, 0.29f, 0.17f);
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
            const float way = moving.yPos - moving.transform().position().y;
            const float lost = std::max(way - block_size.y - fallen, 0.0f);
            return {{0, moving.yPos - lost - below_waiting, 0}, usual_height};
    }
}

void TowersFocus::on_late_frame() {
    const Shot shot = wanted();
    transform().set_position(shot.middle);
    height_ = height_ == 0 ? shot.height : smooth_damp(height_, shot.height, zooming_, 0.4f, Time::step());
    const float half_angle = glm::radians(Camera::main()->field_of_view / 2);
    lens->transform().set_local_position({0, 0, -height_ / 2 / std::tan(half_angle)});
}

}  // namespace vt::towers3d
