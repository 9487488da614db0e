#pragma once

#include <memory>

#include "engine/ui/build.h"

namespace vt::arcade_template {

/// A frame that fits the picture in it: one of its sides follows the picture's shape. Behind the picture
/// moves the pattern, and not the world as it has become since.
class ShareUIController : public Component {
  public:
    enum class ScaleMode { AutoHeight, AutoWidth };

    std::shared_ptr<const Picture> ImgTex;
    Ref<Image> staticImage;
    ScaleMode scaleMode = ScaleMode::AutoWidth;

    void on_enabled() override { LoadStaticImage(); }
    void on_late_frame() override;
    void on_disabled() override;

  private:
    void LoadStaticImage();
    void ScaleContainer(float aspect);
};

ShareUIController& add_share_ui(Object& parent);

}  // namespace vt::arcade_template
