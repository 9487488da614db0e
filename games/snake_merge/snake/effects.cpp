/*
 * Builds the particle effects of a run once and fires them on demand, and drives two small effects
 * of single objects: a text that rises while it fades, and a model that steps through its meshes.
 * The emitters are children of the manager and are reused for each burst.
 */
#include "games/snake_merge/snake/effects.h"

#include "engine/draw/world_text.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"

namespace vt::snake {
namespace {

/// Pieces of a block fly up and fall; its colours, from light to dark.
ParticleLook pieces(Color light, Color dark) {
    return {.picture = ui::icon_picture("star"),
            .life = {0.4f, 0.8f},
            .speed = {3, 9},
            .size = {0.35f, 0.8f},
            .end_size = 0.3f,
            .end_color = Color(1, 1, 1, 0.3f),
            .colors = {light, light, dark, Color::hex(0xfffaea)},
            .direction = 90,
            .spread = 200,
            .area = {1.4f, 1.2f, 0.6f},
            .gravity = {0, -16, 0},
            .spin = {-400, 400},
            .deep = true};
}

// Lighter than the pieces of a block: a gravity of 5 instead of 16, and drag that slows them.
ParticleLook sparks(std::vector<Color> colors, Spread size, Spread speed) {
    return {.life = {0.3f, 0.6f},
            .speed = speed,
            .size = size,
            .colors = std::move(colors),
            .gravity = {0, -5, 0},
            .drag = 2,
            .deep = true};
}

}  // namespace

Particles& K_V_EffectManager::add(const char* name, const ParticleLook& look) {
    return Object::make(name, object()).add<Particles>([&](Particles& particles) { particles.look = look; });
}

void K_V_EffectManager::on_created() {
    Instance = this;
    const Color white = Color::white;
    // The order must match the values of K_V_BlockType, because CreateBlockExplode uses the type
    // as the index.
    blockExplode = {add("easyBlockExplode", pieces(Color::hex(0xf2f8ff), Color::hex(0x9fb8d8))),
                    add("normalBlockExplode", pieces(Color::hex(0xffd94e), Color::hex(0xd99a1c))),
                    add("mediumBlockExplode", pieces(Color::hex(0xff9a52), Color::hex(0xb04c1c))),
                    add("hardBlockExplode", pieces(Color::hex(0x6b86c4), Color::hex(0x283a66))),
                    add("evilBlockExplode", pieces(Color::hex(0x8a5cc8), Color::hex(0x2a1a44)))};
    bodyPartExplode = add("bodyPartExplode",
                          sparks({white, Color::hex(0xffb0a0), Color::hex(0xffe27a)}, {0.3f, 0.7f}, {3, 8}));
    coinCollect = add("coinCollect",
                      sparks({Color::hex(0xffe27a), Color::hex(0xffc638), white}, {0.1f, 0.26f}, {2, 5}));
    shieldCollect = add("shieldCollect", sparks({Color::hex(0xbfeaff), white}, {0.15f, 0.35f}, {3, 8}));
}

void K_V_EffectManager::CreateBlockExplode(K_V_BlockType type, vec3 pos) {
    // The burst starts 0.9 above the given place, with 26 pieces.
    blockExplode.at(static_cast<std::size_t>(type))->burst_at(pos + vec3(0, 0.9f, 0), 26);
}

void K_V_FadingTextController::SetTextAndMoveUp(const std::string& text, float movingUpSpeed,
                                                Color textColor) {
    constexpr float height = 5;
    WorldText& shown = need<WorldText>();
    shown.text = text;
    shown.set_color(textColor);
    // Rise and fade share this time so that they end together: at a speed of 2.5 the 5 units take
    // 2 seconds. The speed must be above 0.
    const float seconds = height / movingUpSpeed;
    move_to(object(), transform().local_position() + vec3(0, height, 0), seconds);
    // The object is switched off at the end, not destroyed.
    fade_to(shown, 0, seconds).then([this] { object().set_active(false); });
}

Sequence K_V_MeshLooper::show_all() {
    Model& shown = need<Model>();
    // Goes round without end, so three meshes give 0, 1, 2, 0. The list must not be empty, since
    // its first mesh is read at once and its size divides.
    for (std::size_t i = 0;; i = (i + 1) % meshs.size()) {
        shown.mesh = meshs[i];
        co_await seconds(delay);
    }
}

}  // namespace vt::snake
