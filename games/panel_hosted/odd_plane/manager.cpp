/*
 * Runs one round in which planes fall one after another and the one with a different picture has
 * to be tapped. The manager waits for the start panel, reads the stored progress and choices, and
 * starts one delayed sequence for each plane. Each plane then watches its own height and taps, and
 * reports the outcome to GameOver, which stores the progress and either reloads the scene or shows
 * the result panel. The manager's running flag is shared by all planes and closes the round at the
 * first decision.
 */
#include "games/panel_hosted/odd_plane/manager.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/common/choice.h"
#include "games/common/rim.h"
#include "hub/game.h"

namespace vt::odd_plane {
namespace {

constexpr const char* skins[] = {"jet_", "prop_", "paper_"};
constexpr int pictures = 8;  // in each skin
constexpr Rims rims = {"rim_clouds", "rim_dusk", "rim_night"};

constexpr float above = 1.1f;           // so far above the view they begin at least
constexpr float below = 1;              // so far below it they are gone
constexpr float margin = 0.2f;          // free at the sides, as a share of half the view
constexpr float turns_a_second = 2.7f;  // of a propeller

/// Seen from above a turning blade grows and shrinks.
class Blade : public Component {
  public:
    void on_frame() override {
        // Just the fraction of a turn reaches the cosine, so the angle stays below a full circle
        // however long the game runs. After one second 2.7 turns leave 0.7, or 252 degrees, and a
        // width of about -0.31: the blade is mirrored.
        const float turn = static_cast<float>(std::fmod(Time::now() * turns_a_second, 1.0)) * 6.2832f;
        transform().set_local_scale({std::cos(turn), 1, 1});
    }
};

/// Where the propellers of a picture turn, from the plane's middle, and how wide.
struct Propeller {
    vec2 place;
    float width;
};
std::vector<Propeller> propellers_of(int skin, int picture) {
    // The drawing is 200 units wide, so one unit is 2.3 / 200 = 0.0115 in the world.
    constexpr float unit = plane_width / 200;  // of the drawing
    const auto at_nose = [](float nose) {
        // Negative y lies towards the ground, where the nose points: at_nose(18) gives -82 units,
        // or about 0.94 below the middle.
        return std::vector<Propeller>{{vec2(0, nose - 100) * unit, 92 * unit}};
    };
    const auto at_wings = [](float x, float y) {
        // The second propeller mirrors the first across the plane's middle: at_wings(50, 80) gives
        // x of -0.575 and 0.575, both at y -0.368.
        return std::vector<Propeller>{{vec2(x - 100, y - 112) * unit, 52 * unit},
                                      {vec2(100 - x, y - 112) * unit, 52 * unit}};
    };
    // The order follows the picture numbers, so a new or moved picture needs its entry at the same
    // index.
    static const std::vector<Propeller> all[pictures] = {at_nose(18), at_nose(22),      at_wings(50, 80),
                                                         at_nose(16), at_wings(52, 72), at_nose(20),
                                                         at_nose(16), at_nose(16)};
    return skin == 1 ? all[picture] : std::vector<Propeller>{};
}

}  // namespace

void PlaneAlliance_Item::SetItem(std::shared_ptr<const Picture> green, std::shared_ptr<const Picture> red,
                                 bool isPlane, float drag) {
    // gameManager has to be set before this call, since the view's size comes from it.
    GreenSprite->picture = std::move(green);
    RedSprite->picture = std::move(red);
    IsPlaneAlliance = isPlane;
    need<Body2>().drag = drag;
    const vec2 half = gameManager->half_view();
    const float side = half.x * (1 - margin);
    // With half a view of 5 units in height, a plane begins between 6.1 and 10, so planes don't
    // enter at even intervals.
    transform().set_position({Random::real(-side, side), Random::real(half.y + above, 2 * half.y), 0});
}

void PlaneAlliance_Item::on_fixed_step() {
    if (transform().position().y > -gameManager->half_view().y - below) return;
    // Once the run is decided, planes that are still falling just vanish; so do the ordinary ones
    // at any time.
    if (IsPlaneAlliance && gameManager->running()) {
        hub::play("Wrong1");
        gameManager->GameOver(false);
    }
    destroy(object());
}

void PlaneAlliance_Item::on_pointer_down(const PointerEvent&) {
    // Without this a second tap would count another win or loss into the stored progress.
    if (!gameManager->running()) return;
    if (IsPlaneAlliance) {
        fly_off();
    } else {
        hub::play("Wrong1");
        shake(object(), 0.15f, 0.4f);
    }
    // The plane's own flag is also the result: the odd one wins, any other loses.
    gameManager->GameOver(IsPlaneAlliance);
}

/// The plane that was found loops upwards out of the view, while the scene of the next run already loads.
void PlaneAlliance_Item::fly_off() {
    constexpr float off_seconds = 0.9f;
    hub::play("LevelUp");
    // This has to happen before GameOver reloads the scene, or the plane would go with it.
    object().survive_scenes();
    // Physics must let go of the body, or the fall would work against the tween.
    need<Body2>().type = BodyType::fixed;
    object()
        .add<Particles>([](Particles& sparks) {
            sparks.look = {.life = {0.5f, 0.9f},
                           .speed = {3, 8},
                           .size = {0.14f, 0.34f},
                           .colors = {look::spark, Color::white, Color::hex(0x7ee081)}};
        })
        .burst(40);
    turn_by(object(), 180, 0.4f).ease(ease::in_out_quad);
    // Far enough from any height in view: with half a height of 5 the way is 12.3, so even from
    // the lower edge at -5 it ends at 7.3.
    const vec3 away{0, 2 * gameManager->half_view().y + plane_width, 0};
    move_to_world(object(), transform().position() + away, off_seconds).ease(ease::in_back);
    destroy(object(), off_seconds);
    // Just the component goes at once, which ends the falling check and the taps; the object
    // follows when its flight is over.
    destroy(*this);
}

void PlaneAlliance_GameManager::on_started() {
    half_ = Camera::main()->half_extent();
    show_rim(*BgSpriteRenderer, rims, StartChoice::get("PlaneAlliance", StartChoice::difficulty));
    mainBase->MyDelegate += [this] { StartGame(); };
    gameBase->SetValueText(0, std::to_string(Progress::load().Score), true);
}

void PlaneAlliance_GameManager::StartGame() {
    IsStartGame = true;
    progress_ = Progress::load();
    skin_ = StartChoice::get("PlaneAlliance", StartChoice::skin);
    dif = StartChoice::get("PlaneAlliance", StartChoice::difficulty);
    // The difficulty may have been changed on the start panel since on_started drew the rim.
    show_rim(*BgSpriteRenderer, rims, dif);

    const int odd_place = Random::range(0, progress_.CreatCount);
    const int common = Random::range(0, pictures);
    // Beginning with the common picture makes the loop draw at least once, and again until the two
    // differ.
    int odd = common;
    while (odd == common) odd = Random::range(0, pictures);
    // The index serves as delay and as number: plane 0 comes at once and plane 3 after three
    // seconds, in front of the earlier ones.
    for (int i = 0; i < progress_.CreatCount; ++i)
        run(CreatItem(i, i == odd_place ? odd : common, i == odd_place, i));
}

Sequence PlaneAlliance_GameManager::CreatItem(float time, int picture, bool odd, int number) {
    co_await seconds(time);
    PlaneAlliance_Item& plane = Item(number);
    plane.gameManager = this;
    plane.object().set_name(odd ? "OddPlane" : "Plane");  // for scripts that play
    const std::string name = picked(skins, skin_) + std::to_string(picture);
    // At the first drag of 10, difficulty 1 gives 7 and difficulty 2 gives 3, which falls fastest.
    plane.SetItem(hub::picture("odd_plane", name + "_green"), hub::picture("odd_plane", name + "_red"), odd,
                  progress_.Mass * drag_share(dif));
    // Propellers share the order of their plane's red layer, so that the next plane, whose layers
    // are both higher, covers them too.
    for (const Propeller& each : propellers_of(skin_, picture))
        add_sprite(plane.object(), "Propeller", each.place, hub::picture("odd_plane", "propeller"),
                   each.width, plane.RedSprite->order_in_layer)
            .object()
            .add<Blade>();
}

void PlaneAlliance_GameManager::GameOver(bool isOver) {
    // Cleared first, so that no other plane can decide the run again.
    IsStartGame = false;
    if (isOver)
        progress_.win();
    else
        progress_.lose();
    // The reloaded scene reads its progress from storage, so saving has to come before the reload.
    progress_.save();
    UGUI_GameBase::IsMain = !isOver;
    if (isOver) return Scenes::reload();
    scale_to(BgSpriteRenderer->object(), 1.4f, 0.8f);  // the clouds make room for the pattern around the card
    settlement->lost(progress_.Score);
}

}  // namespace vt::odd_plane
