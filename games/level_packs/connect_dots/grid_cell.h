#pragma once

#include <array>
#include <bitset>
#include <memory>

#include "engine/ui/part.h"

namespace vt::connect_dots {

/// The look of one cell of the board: a few pictures in quarter turns, each on or off. Knows no game.
class LinePuzzleGame_GridCell : public UiPart {
  public:
    /// In the order in which they are drawn.
    enum Image {
        background,
        placed,
        topLine,
        bottomLine,
        leftLine,
        rightLine,
        topBorder,
        bottomBorder,
        leftBorder,
        rightBorder,
        topLeftCorner,
        topRightCorner,
        bottomLeftCorner,
        bottomRightCorner,
        block,
        endUnConnected,
        endTop,
        endBottom,
        endLeft,
        endRight,
        straightVertical,
        straightHorizontal,
        unconnectedTop,
        unconnectedBottom,
        unconnectedLeft,
        unconnectedRight,
        cornerTopLeft,
        cornerTopRight,
        cornerBottomLeft,
        cornerBottomRight,
        sign,
        hint,
        image_count
    };

    /// All that cells are drawn with.
    struct Pictures {
        std::array<std::shared_ptr<const Picture>, image_count> images;
        std::array<std::shared_ptr<const Picture>, image_count> shines;  // the light on lines
        std::vector<std::shared_ptr<const Picture>> signs;               // by line

        static std::shared_ptr<const Pictures> load(int lines);
    };
    std::shared_ptr<const Pictures> pictures;

    LinePuzzleGame_GridCell() { takes_presses = false; }

    /// The fixed look of a place, once a level. A side is blank where the board ends there.
    void Setup(bool isBlank, bool isBlock, bool topBlank, bool bottomBlank, bool leftBlank, bool rightBlank);
    void SetLineSegment(bool isLineEnd, bool top, bool bottom, bool left, bool right);
    void SetColor(const Color& color) { color_ = color; }
    /// The floor under a line that is at rest.
    void SetPlaced(const Color& color);
    void SetHint(bool isShownForHint) { shown_[hint] = isShownForHint; }
    /// On a dot: what tells its line from the others without their colours.
    void SetSign(int line);
    void ClearLineSegment();

    bool shows(Image image) const { return shown_[image]; }

    /// Lights up in a colour, at once or after some seconds, and soon no more.
    void flash(const Color& color, float after = 0);
    /// By what share a dot is drawn larger than it is.
    float swell = 0;

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;
    void on_frame() override;

  private:
    void draw_image(Batch& batch, const mat4& place, Image image) const;

    std::bitset<image_count> shown_;
    Color color_;
    Color placed_color_;
    int sign_ = 0;
    Color light_color_;
    float light_ = 0;  // above 1: it still waits
};

}  // namespace vt::connect_dots
