/*
 * Collects in one component what a press sets off: pages, tools, history, the trash question and
 * zooming. The rest of the screen reaches it through its Instance, while it reaches the drawing
 * through manager() and the static flag interactable.
 */
#pragma once

#include "games/board/drawing/album.h"
#include "games/board/drawing/dialogs.h"
#include "games/board/drawing/game_manager.h"

namespace vt::drawing {

/// What the screen's buttons and the sheet call.
class DrawingAndColoring_UIEvents : public SingletonComponent<DrawingAndColoring_UIEvents> {
  public:
    Ref<Album> album;
    Ref<DrawingAndColoring_ConfirmDialog> trashConfirmDialog;

    void PointerButtonEvent(const DrawingAndColoring_Pointer& pointer);
    void AlbumShapeEvent(DrawingAndColoring_TableShape& tableShape);

    void ToolClickEvent(DrawingAndColoring_Tool& tool);
    void ToolContentClickEvent(DrawingAndColoring_ToolContent& content);
    void ThicknessSizeEvent(DrawingAndColoring_ThicknessSize& thicknessSize);

    void UndoClickEvent();
    void RedoClickEvent();
    void NextButtonClickEvent();
    void PreviousButtonClickEvent();

    void ShowTrashConfirmDialog();
    void TrashConfirmDialogEvent(const Object& value);
    void DisableGameManager();
    // Sets a static flag, so no instance of the game manager is needed here.
    void EnableGameManager() { DrawingAndColoring_GameManager::interactable = true; }

    void OnZoomInPress();
    void OnZoomOutPress();
    void OnZoomInPressRelease();
    void OnZoomOutPressRelease();

    // Dereferences Instance() at once, so a game manager has to exist before a handler goes
    // through here.
    static DrawingAndColoring_GameManager& manager() { return *DrawingAndColoring_GameManager::Instance(); }
};

}  // namespace vt::drawing
