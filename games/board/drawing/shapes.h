#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/ui/label.h"
#include "games/common/singleton_component.h"

namespace vt::drawing {

/// What of a picture belongs to the player: its strokes and stickers, as children, and how its areas are
/// filled.
class DrawingAndColoring_DrawingContents : public Component {
  public:
    std::map<std::string, Color> shapePartsColors;
    std::map<std::string, int> shapePartsSortingOrder;
    int currentSortingOrder = 0;   // of the newest stroke or sticker
    int lastPartSortingOrder = 0;  // of the area that was filled last

    /// The order of what is drawn next: over everything so far.
    int next_sorting_order();
};

/// An area of a picture, which takes one colour.
class DrawingAndColoring_ShapePart : public Component {
  public:
    static constexpr float colorLerpSpeed = 7;

    Color targetColor;  // it fades to that

    void SetColor(const Color& color) { targetColor = color; }
    void ApplyInitialColor() { targetColor = Color::white; }
    void ApplyInitialSortingOrder();
    int initialSortingOrder() const { return initialSortingOrder_; }

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void hide_unpainted();

    Ref<Sprite> spriteRenderer;
    int initialSortingOrder_ = 0;
};

/// The pictures in their order.
class DrawingAndColoring_ShapesManager : public SingletonComponent<DrawingAndColoring_ShapesManager> {
  public:
    struct Shape {
        std::string name;
        std::function<Object&()> gamePrefab;  // makes the picture
        Ref<Object> instance;
        Ref<DrawingAndColoring_DrawingContents> contents;
        std::string outline;  // the name of its drawing; none: a blank sheet
    };
    std::vector<Shape> shapes;
    int lastSelectedShape = 0;  // the current one

    int count() const { return static_cast<int>(shapes.size()); }
    Shape& current() { return shapes.at(static_cast<std::size_t>(lastSelectedShape)); }
};

/// Makes all pictures, hidden, when it wakes.
class DrawingAndColoring_ShapesCanvas : public SingletonComponent<DrawingAndColoring_ShapesCanvas> {
  public:
    Ref<Object> shapesContainer;

    void on_created() override { InstantiateShapes(); }
    void InstantiateShapes();
};

/// The areas of a picture; none on the blank sheet.
std::vector<DrawingAndColoring_ShapePart*> parts_of(const DrawingAndColoring_ShapesManager::Shape& shape);

bool same_color(const Color& a, const Color& b);

}  // namespace vt::drawing
