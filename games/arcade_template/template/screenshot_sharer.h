#pragma once

#include <memory>

#include "engine/draw/camera.h"
#include "games/arcade_template/template/game_manager.h"

namespace vt::arcade_template {

/// What a camera shows, for as long as this component lives: clear where nothing stands, so that the moving
/// pattern shows through.
class Snapshot : public Component {
  public:
    /// Begins to take it; it is there two frames later.
    std::shared_ptr<const Picture> take(Camera& camera);

  private:
    Sequence develop(Ref<Object> eye);

    std::shared_ptr<DrawnPicture> picture_;
};

/// Takes a picture of the moment in which a run ends.
template <const Variant& variant>
class ScreenshotSharer : public Manager<ScreenshotSharer<variant>, variant.other_managers> {
  public:
    const std::shared_ptr<const Picture>& CapturedScreenshot() const { return captured_; }

    void on_created() override {
        Snapshot& snapshot = this->object().template add<Snapshot>();
        GameManager<variant>::GameStateChanged.tell(*this, [this, &snapshot](RunState state, RunState) {
            if (state == RunState::GameOver) captured_ = snapshot.take(*Camera::main());
        });
    }

  private:
    std::shared_ptr<const Picture> captured_;
};

}  // namespace vt::arcade_template
