/*
 * Takes the clicks and presses of the screen's controls and passes them to the game manager, the
 * album, the trash dialog or the camera, mostly with a sound. Handlers for undo, redo and trash
 * end a running stroke before they go on. Whether the drawing reacts is held in the manager's
 * static interactable, and zooming and dragging are steered by static flags that a press sets and
 * its release sets back.
 */
#include "games/board/drawing/ui_events.h"

#include "engine/platform/log.h"
#include "games/board/drawing/camera_drag.h"
#include "games/board/drawing/camera_zoom.h"
#include "hub/game.h"

namespace vt::drawing {
namespace {

using Manager = DrawingAndColoring_GameManager;

// Needs a current tool. It is asked at the press and again at the release, so the tool at that
// moment counts.
bool has_hand() {
    return Manager::Instance()->currentTool->feature == DrawingAndColoring_Tool::ToolFeature::Hand;
}

}  // namespace

void DrawingAndColoring_UIEvents::PointerButtonEvent(const DrawingAndColoring_Pointer& pointer) {
    if (pointer.group) album->slider->go_to(pointer.group->Index);
}

void DrawingAndColoring_UIEvents::AlbumShapeEvent(DrawingAndColoring_TableShape& tableShape) {
    DrawingAndColoring_TableShape::selectedShape = tableShape;
    // IDs count from 1 and pages from 0: the shape with ID 3 is on page 2.
    album->slider->go_to(tableShape.ID - 1);
    album->Close();
}

void DrawingAndColoring_UIEvents::ToolClickEvent(DrawingAndColoring_Tool& tool) {
    manager().select_tool(tool);
    hub::play("Select");
}

void DrawingAndColoring_UIEvents::ToolContentClickEvent(DrawingAndColoring_ToolContent& content) {
    manager().SelectToolContent(content);
    hub::play("Combo", 0.6f, Manager::own_pitch());
}

void DrawingAndColoring_UIEvents::ThicknessSizeEvent(DrawingAndColoring_ThicknessSize& thicknessSize) {
    manager().select_thickness(thicknessSize);
    hub::play("Select");
}

void DrawingAndColoring_UIEvents::UndoClickEvent() {
    // The stroke has to end first, so that the step back isn't taken in the middle of drawing.
    manager().end_stroke();
    manager().shown_history().UnDo();
    hub::play("Release");
}

void DrawingAndColoring_UIEvents::RedoClickEvent() {
    manager().end_stroke();
    Manager::interactable = false;
    manager().shown_history().Redo();
    hub::play("Select");
}

void DrawingAndColoring_UIEvents::NextButtonClickEvent() {
    // With the album open the button turns its pages instead. The slider plays the sound itself,
    // so the return keeps it from being heard twice.
    if (album->object().active()) return album->slider->NextGroup();
    manager().NextShape();
    hub::play("Flip2");
}

void DrawingAndColoring_UIEvents::PreviousButtonClickEvent() {
    if (album->object().active()) return album->slider->PreviousGroup();
    manager().PreviousShape();
    hub::play("Flip1");
}

void DrawingAndColoring_UIEvents::ShowTrashConfirmDialog() {
    manager().end_stroke();
    DisableGameManager();
    trashConfirmDialog->Show();
}

void DrawingAndColoring_UIEvents::TrashConfirmDialogEvent(const Object& value) {
    // The buttons are told apart by their object's name, so renaming one in the scene changes what
    // it does. Any name other than "YesButton" leaves the picture as it is and just closes the
    // dialog.
    if (value.name() == "YesButton") {
        log_info("Trash Confirm Dialog : Yes button clicked");
        manager().CleanCurrentShapeScreen();
        hub::play("Rub");
    } else if (value.name() == "NoButton") {
        log_info("Trash Confirm Dialog : No button clicked");
    }
    trashConfirmDialog->Hide();
    // Drawing stays off while the album is still open.
    Manager::interactable = !album->object().active();
}

void DrawingAndColoring_UIEvents::DisableGameManager() {
    // A press that began on the drawing area keeps the manager interactable.
    if (!Manager::clickDownOnDrawArea) Manager::interactable = false;
}

void DrawingAndColoring_UIEvents::OnZoomInPress() {
    DrawingAndColoring_CameraZoom::zoomInPress = true;
    // With the hand, dragging rests while the zoom button is held, and the release lets it go on.
    // Other tools leave the flag alone here.
    if (has_hand()) DrawingAndColoring_CameraDrag::isRunning = false;
}

void DrawingAndColoring_UIEvents::OnZoomOutPress() {
    DrawingAndColoring_CameraZoom::zoomOutPress = true;
    // Zooming out stops dragging with whatever tool, but its release starts it again only for the
    // hand.
    DrawingAndColoring_CameraDrag::isRunning = false;
}

void DrawingAndColoring_UIEvents::OnZoomInPressRelease() {
    DrawingAndColoring_CameraZoom::zoomInPress = false;
    if (has_hand()) DrawingAndColoring_CameraDrag::isRunning = true;
}

void DrawingAndColoring_UIEvents::OnZoomOutPressRelease() {
    DrawingAndColoring_CameraZoom::zoomOutPress = false;
    if (has_hand()) DrawingAndColoring_CameraDrag::isRunning = true;
}

}  // namespace vt::drawing
