#pragma once

#include <vector>

#include "engine/draw/particles.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/layout.h"
#include "games/board/drawing/draw_area.h"
#include "games/board/drawing/history.h"
#include "games/board/drawing/shapes.h"
#include "games/board/drawing/tool.h"
#include "hub/chrome/ugui_main_base.h"

namespace vt::drawing {

/// Runs the drawing screen: follows the finger, and turns presses on the sheet into strokes, fills and
/// stickers of the current picture.
class DrawingAndColoring_GameManager : public SingletonComponent<DrawingAndColoring_GameManager> {
  public:
    // The scene's.
    Ref<Object> cursor;  // with a picture, and a "Shadow" below it
    Ref<Particles> splash;
    Ref<Object> drawingArea;
    Ref<DrawArea> sheet;
    Ref<Grid> toolContentsParent;
    Ref<Camera> drawCamera, cursorCamera;
    Ref<Label> shapeOrder;  // the number of the picture
    std::shared_ptr<const Picture> arrowSprite;
    Ref<DrawingAndColoring_Tool> currentTool;
    Ref<DrawingAndColoring_ThicknessSize> currentThickness;
    std::vector<Ref<DrawingAndColoring_ThicknessSize>> thicknessSizeImages;
    std::vector<Ref<DrawingAndColoring_Tool>> tools;
    Ref<UGUI_MainBase> mainBase;
    Ref<SoundSource> audioSource;

    static inline bool interactable = false;  // presses draw
    static inline bool pointerInDrawArea = false;
    static inline bool clickDownOnDrawArea = false;

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_destroyed() override;

    void Button_MusicOnClick();

    // Pictures.
    void LoadCurrentShape();
    void NextShape() { turn_page(1); }
    void PreviousShape() { turn_page(-1); }
    /// The album chose another one.
    void show_chosen_shape();
    void CleanCurrentShapeScreen();
    DrawingAndColoring_History& shown_history();

    // Tools.
    void select_tool(DrawingAndColoring_Tool& tool);
    void SelectToolContent(DrawingAndColoring_ToolContent& content);
    void select_thickness(DrawingAndColoring_ThicknessSize& thickness);
    void ChangeCursorToArrow();
    void ChangeCursorToCurrentSprite();
    /// Each colour has its own note: that of the chosen one.
    static float own_pitch();

    /// Ends the stroke that is being drawn where it stands.
    void end_stroke();

  private:
    using Contents = DrawingAndColoring_DrawingContents;

    void InstantiateDrawingContents();
    void turn_page(int step);
    void hide_shown();
    void SetShapeOrder();
    void SetShapeOrderColor();

    void InstantiateToolsContents();
    void LoadCurrentToolContents();
    void select_shared_content();
    void show_on_tools(int index);
    void ChangeThicknessSizeColor();
    void set_cursor(const std::shared_ptr<const Picture>& picture, float degrees);

    void follow_pointer();
    void HandleInput();
    void UseLineFeature();
    void use_at_press(void (DrawingAndColoring_GameManager::*action)(vec2 place));
    void LineFeatureOnClickBegan();
    void LineFeatureOnClickReleased();
    void discard_stroke();
    void StampFeatureOnClickBegan(vec2 place);
    void FillFeatureOnClickBegan(vec2 place);
    void SetCursorClickSize();
    void SetCursorDefaultSize();
    vec2 in_drawing(vec2 screen) const { return vec2(drawCamera->to_world(screen)); }
    DrawingAndColoring_ShapesManager::Shape& shown() const;
    Contents& contents() const;

    Ref<DrawingAndColoring_Line> currentLine;
    Ref<DrawingAndColoring_ToolContent> currentToolContent;
    std::shared_ptr<const Picture> currentCursorSprite;
    vec3 cursorDefaultSize{1};
    int shown_ = -1;  // the picture that is in view
};

}  // namespace vt::drawing
