// Between two scenes of the snake's.
#include "engine/draw/camera.h"
#include "engine/scene/scenes.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "hub/game.h"

namespace vt::snake {

void K_V_SceneLoader::load(const char* scene, std::shared_ptr<const Picture> picture) {
    // The target is stored before the scene changes, because the loader that reads it in
    // on_started is made anew by the loading scene.
    targetScene = scene;
    targetPicture = std::move(picture);
    Scenes::load(loading_scene);
}

void K_V_SceneLoader::on_started() {
    // Taking the picture out empties the target, so it isn't held for longer than this scene.
    // Without a picture the image is hidden.
    loadingImg->picture = std::exchange(targetPicture, nullptr);
    loadingImg->object().set_active(loadingImg->picture != nullptr);
    Scenes::load(targetScene);
    run(show_loading());
}

Sequence K_V_SceneLoader::show_loading() {
    // Goes 1, 2, 3 and back to 1 and has no end of its own; it runs until the loader goes with its
    // scene.
    for (int dots = 1;; dots = dots % 3 + 1) {
        loadingTxt->text = "LOADING" + std::string(static_cast<std::size_t>(dots), '.');
        co_await seconds(0.1f);
    }
}

namespace {

void build_loading() {
    add_camera();
    Object& view = ui::canvas("LoadingView");
    // on_started uses both references, so they are filled in while the loader is being added.
    view.add<K_V_SceneLoader>([&](K_V_SceneLoader& loader) {
        loader.loadingImg =
            ui::image(view, "loadingImg").size(560, 560).at(ui::Corner::centre, {0, 60}).part();
        loader.loadingTxt = ui::title(view, "loadingTxt", "", Color::white)
                                .at(ui::Corner::bottom, {0, 200})
                                .size(900, 120)
                                .part();
    });
}

const GameScene loading{loading_scene, "The growing snake is on its way to another place", build_loading};

}  // namespace
}  // namespace vt::snake
