// The first scene: it holds the bridge that the host speaks to, and waits for the host's first message.
#include "hub/main_scene.h"

#include "engine/assets/archive.h"
#include "engine/draw/camera.h"
#include "engine/draw/font.h"
#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "hub/first_draws.h"
#include "hub/game.h"
#include "hub/host_bridge.h"
#include "hub/resource_const.h"

namespace vt {
namespace {

const SceneEntry main_scene{"Main", [] {
                                Object::make("GantryOrAndroid").add<GantryOrAndroid>();
                                if (!Surface::exists()) return;
                                add_camera().object().add<FirstDraws>();
                            }};

/// What every run needs is there before the host asks for the first one.
void prepare() {
    static std::shared_ptr<Archive> effects;  // which stay open
    effects = Archive::open(ResourceConst::StreamingAssets::SOUNDMUSIC());
    for (const Weight weight : {Weight::regular, Weight::bold, Weight::title}) Font::of(weight);
}

}  // namespace

void open_main_scene() {
    Button::set_click_sound([] { hub::play("ButtonClick"); });
    Scenes::load("Main");
    Engine::current().frame(0);
    prepare();
}

}  // namespace vt
