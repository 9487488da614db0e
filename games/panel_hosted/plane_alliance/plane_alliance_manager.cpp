#include "games/panel_hosted/plane_alliance/plane_alliance_manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "games/common/choice.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::plane_alliance {
namespace {

constexpr const char* skins[] = {"jet_", "prop_", "paper_"};
constexpr int pictures = 8;  // in each skin
constexpr Rims rims = {"rim_clouds", "rim_dusk", "rim_night"};

constexpr float above = 1.1f;             // so far above the view they begin at least
constexpr float margin = 0.2f;            // free at the sides, as a share of half the view
constexpr vec2 shown_margin{1.9f, 1.9f};  // that the odd plane keeps from the edges at the end
constexpr float bar = 1.1f;               // lies over the upper edge
constexpr float cheer_seconds = 0.9f;
constexpr float in_front = 0.7f;       // of its distance counts for the odd plane
constexpr float late_seconds = 0.08f;  // a finger meets the place where the plane was so long ago

/// A picture over a plane that says what it was.
void mark(Object& plane, const char* icon, float size) {
    ui::pop_up(add_sprite(plane, "Mark", {0, 0}, ui::icon_picture(icon), size, 40).object());
}

}  // namespace

void PlaneAlliance_Item::on_fixed_step() {
    if (!gameManager->running() || transform().position().y > -gameManager->half_view().y - 1) return;
    if (IsPlaneAlliance)
        gameManager->GameOver(false, *this);
    else
        destroy(object());
}

void PlaneAlliance_Item::on_pointer_down(const PointerEvent& event) {
    gameManager->tap(vec2(event.world));
}

void PlaneAlliance_GameManager::on_started() {
    half_ = Camera::main()->half_extent();
    show_rim(*BgSpriteRenderer, rims, 0);
    progress_ = Progress::load();
    mainBase->MyDelegate.push_back([this] { StartGame(); });
    gameBase->SetValueText(0, std::to_string(progress_.Score), true);
}

void PlaneAlliance_GameManager::StartGame() {
    IsStartGame = true;
    progress_ = Progress::load();
    skin_ = StartChoice::get("PlaneAlliance", StartChoice::skin);
    dif = StartChoice::get("PlaneAlliance", StartChoice::difficulty);
    show_rim(*BgSpriteRenderer, rims, dif);

    const int odd_place = Random::range(0, progress_.CreatCount);
    const int common = Random::range(0, pictures);
    int odd = common;
    while (odd == common) odd = Random::range(0, pictures);
    for (int i = 0; i < progress_.CreatCount; ++i)
        run(CreatItem(i, i == odd_place ? odd : common, i == odd_place, i));
}

/// Planes overlap: the one is meant whose middle is nearest, and rather the odd one, which lies in front.
void PlaneAlliance_GameManager::tap(vec2 place) {
    PlaneAlliance_Item* meant = nullptr;
    float nearest = 0;
    for (const auto& each : planes_) {
        if (!each) continue;
        const vec2 middle =
            vec2(each->transform().position()) - late_seconds * each->need<Body2>().velocity();
        const float far = glm::distance(middle, place) * (each->IsPlaneAlliance ? in_front : 1);
        if (meant && far >= nearest) continue;
        meant = each.get();
        nearest = far;
    }
    if (meant) GameOver(meant->IsPlaneAlliance, *meant);
}

Sequence PlaneAlliance_GameManager::CreatItem(float time, int picture, bool odd, int number) {
    co_await seconds(time);
    if (!IsStartGame) co_return;
    PlaneAlliance_Item& plane = Item(odd ? most_planes : number);  // none hides the odd one
    plane.gameManager = this;
    plane.IsPlaneAlliance = odd;
    plane.object().set_name(odd ? "OddPlane" : "Plane");  // for scripts that play
    const std::string name = picked(skins, skin_) + std::to_string(picture);
    plane.RedSprite->picture = hub::picture("plane_alliance", name + "_red");
    plane.GreenSprite->picture = hub::picture("plane_alliance", name + "_green");
    plane.need<Body2>().drag = progress_.Mass * drag_share(dif);
    const float side = half_.x * (1 - margin);
    plane.transform().set_position(
        {Random::real(-side, side), Random::real(half_.y + above, 2 * half_.y), 0});
    planes_.emplace_back(plane);
}

void PlaneAlliance_GameManager::GameOver(bool isOver, const PlaneAlliance_Item& plane) {
    if (!std::exchange(IsStartGame, false)) return;
    show_odd_plane();
    const int score_before = progress_.Score;
    if (isOver)
        progress_.win();
    else
        progress_.lose();
    progress_.save();
    UGUI_GameBase::IsMain = !isOver;
    const vec3 place = plane.transform().position();
    if (isOver) {
        hub::play(Random::chance(0.5f) ? "Great" : "Excellent");
        raise_word(place, "+" + std::to_string(progress_.Score - score_before), {.size = 1.1f});
        throw_particles(place, 40,
                        {.life = {0.5f, 0.9f},
                         .speed = {3, 8},
                         .size = {0.14f, 0.34f},
                         .colors = {look::spark, Color::white, Color::hex(0x7ee081)}});
        gameBase->SetValueText(0, std::to_string(progress_.Score), true);
        run(start_next_run());
    } else {
        hub::play("Wrong1");
        shake(plane.object(), 0.15f, 0.4f);
        if (!plane.IsPlaneAlliance) mark(plane.object(), "wrong", 1.2f);
        settlement->lost(progress_.Score);
    }
}

/// All planes stand still, and the odd one shows itself; one that got away comes back into view.
void PlaneAlliance_GameManager::show_odd_plane() {
    for (const auto& each : planes_) {
        if (!each) continue;
        each->need<Body2>().type = BodyType::fixed;
        if (!each->IsPlaneAlliance) {
            for (const auto& layer : {each->RedSprite, each->GreenSprite}) fade_to(*layer, 0.35f, 0.4f);
            continue;
        }
        vec3 place = each->transform().position();
        place.x = std::clamp(place.x, shown_margin.x - half_.x, half_.x - shown_margin.x);
        place.y = std::clamp(place.y, shown_margin.y - half_.y, half_.y - shown_margin.y - bar);
        move_to_world(each->object(), place, 0.4f).ease(ease::out_cubic);
        scale_to(each->object(), 1.5f, 0.4f).ease(ease::out_back);
    }
}

Sequence PlaneAlliance_GameManager::start_next_run() {
    co_await seconds(cheer_seconds);
    Scenes::reload();
}

}  // namespace vt::plane_alliance
