// The duel's scene: what stays while its screens come and go.
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/ui/build.h"
#include "games/action/duel/loading.h"
#include "games/action/duel/roster.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

/// Keeps the whole arena in view.
class ShowsArena : public Component {
  public:
    // Sets the size at once, so the view doesn't wait for the first frame.
    void on_created() override { on_frame(); }
    void on_frame() override {
        constexpr float half_height = 5.5f, half_width = 10;
        Camera& camera = need<Camera>();
        // The larger need wins. At 16:9 the width decides, 10 / 1.78 = 5.63; at 2:1 it would need
        // just 5, so the height's 5.5 holds. Worked out per frame, it follows a window that
        // changes shape.
        camera.size = std::max(half_height, half_width / camera.aspect());
    }
};

/// A target that turns while the screens change. It leaves the pattern in view.
Animator& add_overlay() {
    Object& canvas = ui::canvas("Loading", 10);
    Object& sign = ui::image(canvas, "Sign", hub::picture("duel", "loading")).size(240, 240);
    // The sign lies over the screens, so presses have to pass through it.
    sign.need<Image>().takes_presses = false;
    const auto turns = std::make_shared<const Clip>(
        Clip(0.8f, true).scale({{0, 1}}).turn({{0, 0}, {0.8f, -180, ease::linear}}));
    // Ends at full size and angle 0, just where Turns begins, so the change between them doesn't
    // jump.
    const auto comes = std::make_shared<const Clip>(
        Clip(0.15f).scale({{0, 0}, {0.15f, 1, ease::out_back}}).turn({{0, 90}, {0.15f, 0}}));
    const auto goes = std::make_shared<const Clip>(
        Clip(0.2f).scale({{0, 1}, {0.2f, 0, ease::in_back}}).turn({{0, 0}, {0.2f, -90}}));
    // Loading is answered from Gone and from Goes, so a load that starts while the sign is still
    // shrinking brings it back.
    return sign.add<Animator>()
        .state("Gone", std::make_shared<const Clip>(Clip(0.1f).scale({{0, 0}})))
        .state("Comes", comes)
        .state("Turns", turns)
        .state("Goes", goes)
        .start_in("Gone")
        .on_switch("Loading", true, "Comes", "Gone")
        .on_switch("Loading", true, "Comes", "Goes")
        .at_end("Comes", "Turns")
        .on_trigger("LoadEnded", "Goes");
}

void build_scene() {
    add_camera().object().add<ShowsArena>();
    // The roster has to be filled before a screen is built: the character select reads it to make
    // its names.
    fill_roster(Object::make("MenuSettings").add<DuelmarkPlayerMenuSettings>());
    Animator& overlay = add_overlay();
    DuelmarkPlayerLoadingManager& loading =
        Object::make("LoadingManager").add<DuelmarkPlayerLoadingManager>();
    loading.overlay = overlay;
    loading.audioSource = hub::add_music(loading.object());
}

const GameScene scene{"Duelmark", "Two fighters duel in an arena, and every shot throws its shooter back",
                      build_scene};

}  // namespace
}  // namespace vt::duel
