#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/motion/animator.h"
#include "engine/ui/image.h"
#include "games/board/drawing/stroke.h"

namespace vt::drawing {

/// A colour, a pattern or a sticker, on a button.
class DrawingAndColoring_ToolContent : public Component {
  public:
    Gradient gradientColor{Color::white};
    std::string tile;        // lies along strokes of tools with a repeated texture
    bool applyColor = true;  // strokes and stickers take on its colour
    std::string picture;     // the name of the button's picture, the cursor and the sticker
    Ref<Image> image;        // has it while the button can be seen

    const Color& first_color() const { return gradientColor.front(); }
    void EnableSelection() { need<Animator>().set_switch("RunScale", true); }
    void DisableSelection() { need<Animator>().set_switch("RunScale", false); }
};

class DrawingAndColoring_Tool : public Component {
  public:
    enum class ToolFeature { Line, Fill, Stamp, Hand };
    /// What one of its contents is made from.
    struct Template {
        std::string name;
        std::string picture;  // its name in the content
        Gradient color{Color::white};
        std::string tile;  // the name of what lies along its strokes
        bool applyColor = true;
    };

    ToolFeature feature = ToolFeature::Line;
    bool useAsCursor = false;       // the cursor shows the tool, whatever its content
    bool useAsToolContent = false;  // it is a content itself
    bool createPaintLines = false;  // paint runs down from its strokes
    bool roundedEdges = true;       // a tap leaves a dot
    bool repeatedTexture = false;   // the content's pattern lies along its strokes
    std::string drawMaterial;       // the name of what lies along them otherwise; none: plain
    float lineThicknessFactor = 1;
    vec2 sliderContentsCellSize{90, 115};
    vec2 sliderContentsSpacing{0, 10};
    int columns = 2;
    float contentRotation = 135;  // degrees, of the pictures of its contents
    float cursorRotation = 50;
    std::vector<Template> templates;
    std::vector<Ref<DrawingAndColoring_ToolContent>> contents;  // made from them
    Ref<Image> image;                                           // of its button

    static inline int selectedContentIndex = 0;  // the place of the chosen content, the same in all tools

    void EnableSelection() { need<Animator>().set_switch("RunScale", true); }
    void DisableSelection() { need<Animator>().set_switch("RunScale", false); }
};

/// How thick strokes are.
class DrawingAndColoring_ThicknessSize : public Component {
  public:
    float value = 0.025f;
    Ref<RoundBox> image;
    Ref<Object> ring;  // around the chosen one

    void EnableSelection() { show(0.5f); }
    void DisableSelection() { show(1); }

  private:
    void show(float alpha) {
        image->set_color(image->color().with_alpha(alpha));
        ring->set_active(alpha < 1);
    }
};

}  // namespace vt::drawing
