// The screen as a whole, and what presses on the sheet do.
#include "games/board/drawing/game_manager.h"

#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/physics2.h"
#include "engine/scene/random.h"
#include "engine/sound/sound.h"
#include "games/board/drawing/art.h"
#include "games/board/drawing/drawn_layers.h"
#include "hub/game.h"

namespace vt::drawing {
namespace {

using Element = DrawingAndColoring_History::Element;

constexpr float click_shrink = 1.2f;
constexpr float sticker_width = 1.7f;
constexpr int most_tilt = 15;  // degrees, of a sticker

bool has_ended(const Touch& touch) {
    return touch.phase == Touch::Phase::ended;
}

}  // namespace

float DrawingAndColoring_GameManager::own_pitch() {
    // The pitch repeats after eight contents: index 10 sounds like index 2.
    return Sound::pitch_of_note(DrawingAndColoring_Tool::selectedContentIndex % 8);
}

void DrawingAndColoring_GameManager::on_created() {
    InstantiateDrawingContents();
    mainBase->object().set_active(true);
}

void DrawingAndColoring_GameManager::on_started() {
    Button_MusicOnClick();
    // Both cursor sizes are derived from this one, so it has to be read before any press shrinks
    // the cursor.
    cursorDefaultSize = cursor->transform().local_scale();
    interactable = pointerInDrawArea = clickDownOnDrawArea = false;
    ChangeCursorToArrow();
    if (currentTool) {
        currentTool->EnableSelection();
        show_on_tools(DrawingAndColoring_Tool::selectedContentIndex);
    }
    InstantiateToolsContents();
    LoadCurrentToolContents();
    select_shared_content();  // its place may be one that another tool had in the last run
    LoadCurrentShape();
}

void DrawingAndColoring_GameManager::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

void DrawingAndColoring_GameManager::on_frame() {
    // Pictures left by an earlier run are let go only here, once on_started has had the chance to
    // take them up again.
    art::forget_left();
    follow_pointer();
    // The cursor has moved already, so it follows the pointer even while the tools are locked.
    if (!interactable || !currentTool) return;
    HandleInput();
    switch (currentTool->feature) {
        case DrawingAndColoring_Tool::ToolFeature::Line:
            return UseLineFeature();
        case DrawingAndColoring_Tool::ToolFeature::Stamp:
            return use_at_press(&DrawingAndColoring_GameManager::StampFeatureOnClickBegan);
        case DrawingAndColoring_Tool::ToolFeature::Fill:
            return use_at_press(&DrawingAndColoring_GameManager::FillFeatureOnClickBegan);
        case DrawingAndColoring_Tool::ToolFeature::Hand:
            // The hand draws nothing; DrawingAndColoring_CameraDrag moves the view.
            return;
    }
}

/// The cursor is at the first finger, or at the mouse over the sheet.
void DrawingAndColoring_GameManager::follow_pointer() {
    // A finger that slides off the sheet stays among the touches until it lifts, and keeps the
    // cursor visible until then.
    cursor->set_active(sheet->has_pointer() || !sheet->touches().empty());
    cursor->transform().set_position(vec3(vec2(cursorCamera->to_world(sheet->pointer())), 0));
}

void DrawingAndColoring_GameManager::HandleInput() {
    if (Input::pressed("right"))
        NextShape();
    else if (Input::pressed("left"))
        PreviousShape();
    const auto& touches = sheet->touches();
    // on_frame has already passed its check, so the tool still handles this release; from the next
    // frame on it rests until `interactable` is set again.
    if (!touches.empty() && has_ended(touches.front())) interactable = false;
}

void DrawingAndColoring_GameManager::UseLineFeature() {
    const auto& touches = sheet->touches();
    // A second finger ends the stroke, since two fingers zoom.
    if (touches.size() != 1) return end_stroke();
    const Touch& finger = touches.front();
    // The order matters: a press makes the line before its first point is added, and a release
    // clears `currentLine`, so that the place of lifting adds no point.
    if (finger.phase == Touch::Phase::began) LineFeatureOnClickBegan();
    if (has_ended(finger)) LineFeatureOnClickReleased();
    if (currentLine) currentLine->AddPoint(in_drawing(finger.position));
}

/// The first finger acts as soon as it presses.
void DrawingAndColoring_GameManager::use_at_press(void (DrawingAndColoring_GameManager::*action)(vec2)) {
    // Later fingers are ignored, and a finger that stays down acts once, because it is in its
    // first phase for a single frame.
    if (sheet->touches().empty()) return;
    const Touch& finger = sheet->touches().front();
    if (finger.phase == Touch::Phase::began) {
        SetCursorClickSize();
        (this->*action)(in_drawing(finger.position));
    }
    if (has_ended(finger)) SetCursorDefaultSize();
}

void DrawingAndColoring_GameManager::LineFeatureOnClickBegan() {
    SetCursorClickSize();
    const int order = contents().next_sorting_order();
    const DrawingAndColoring_Tool& tool = *currentTool;
    Object& stroke = Object::make("Line", contents().object());
    stroke.set_layer(drawn_layer);
    stroke.add<Line>([&](Line& line) {
        line.order_in_layer = order;
        line.round = !tool.repeatedTexture;
        // A repeated texture comes from the chosen content, which must then be set; other tools
        // bring their own material, and an empty name leaves the line without a picture.
        const std::string& tile = tool.repeatedTexture ? currentToolContent->tile : tool.drawMaterial;
        if (!tile.empty()) line.picture = art::tile(tile);
        if (currentToolContent && currentToolContent->applyColor) {
            line.tint = currentToolContent->first_color();
            line.colors = currentToolContent->gradientColor;
        }
        // Thickness is scaled by the tool, so one choice can give lines of different widths;
        // without a choice the line keeps its own default.
        if (currentThickness) line.width = currentThickness->value * tool.lineThicknessFactor;
    });
    currentLine = stroke.add<DrawingAndColoring_Line>([&](DrawingAndColoring_Line& line) {
        line.createPaintLines = tool.createPaintLines;
        line.roundedEdges = tool.roundedEdges;
    });
    // The stroke enters the history at the press, before it is known whether it will last;
    // discard_stroke takes it out again.
    shown_history().AddToPool({Element::EType::Object, stroke, {}, order});
}

void DrawingAndColoring_GameManager::LineFeatureOnClickReleased() {
    if (currentLine) {
        const int count = currentLine->GetPointsCount();
        // With one or two points there is no real line: a tool with rounded edges makes a dot of
        // it, another tool drops it. A stroke without points is dropped for both.
        if (count == 0 || (count <= 2 && !currentTool->roundedEdges)) {
            discard_stroke();
        } else {
            if (count <= 2) currentLine->become_dot();
            currentLine->finish();
        }
    }
    currentLine = nullptr;
    SetCursorDefaultSize();
}

void DrawingAndColoring_GameManager::end_stroke() {
    if (!currentLine) return;
    // So short a one was a finger that another one followed at once.
    if (currentLine->GetPointsCount() < 3)
        discard_stroke();
    else
        currentLine->finish();
    // The finger that stays after a zoom is no longer in its first phase, so it draws nothing
    // until it presses anew.
    currentLine = nullptr;
}

// Takes back what LineFeatureOnClickBegan did: the sorting order, the history entry and the
// object. The stroke must still be the newest element, as the last entry is the one removed.
// Callers clear `currentLine` afterwards.
void DrawingAndColoring_GameManager::discard_stroke() {
    --contents().currentSortingOrder;
    shown_history().RemoveLastElement();
    destroy(currentLine->object());
}

void DrawingAndColoring_GameManager::StampFeatureOnClickBegan(vec2 place) {
    const int order = contents().next_sorting_order();
    Sprite& sticker = add_sprite(contents().object(), "Stamp", place, currentToolContent->image->picture,
                                 sticker_width, order);
    if (currentToolContent->applyColor) sticker.tint = currentToolContent->first_color();
    Object& stamp = sticker.object();
    // The layer decides which camera shows the sticker; this one belongs to what lies on the
    // sheet.
    stamp.set_layer(drawn_layer);
    stamp.transform().set_degrees({0, 0, static_cast<float>(Random::range(-most_tilt, most_tilt))});
    shown_history().AddToPool({Element::EType::Object, stamp, {}, order});
    punch_scale(stamp, 0.3f, 0.3f);
    hub::play("Snap", 1, own_pitch());
}

void DrawingAndColoring_GameManager::FillFeatureOnClickBegan(vec2 place) {
    const Collider2* hit = Physics2::at(place);
    auto* part = hit ? hit->get<DrawingAndColoring_ShapePart>() : nullptr;
    // A press beside the picture's parts, or on a collider that is not one of them, leaves no
    // trace in the history.
    if (!part) return;
    const Color color = currentToolContent->first_color();
    const Element* last = shown_history().GetLastElement();
    // Filling a part again with the same colour would add an undo step that changes nothing. Only
    // the newest entry is compared: after red on A and red on B, red on A is recorded again.
    if (last && last->transform.get() == &part->object() && same_color(part->targetColor, color)) return;

    // The part goes one above the current order, 5 if that is 4; the counter itself stays, and the
    // value is kept in lastPartSortingOrder.
    const int order = contents().currentSortingOrder + 1;
    part->SetColor(color);
    part->need<Sprite>().order_in_layer = order;
    // Colour and order are stored by the object's name, so parts of one shape need different
    // names, or one would overwrite the other.
    contents().shapePartsColors[part->object().name()] = color;
    contents().shapePartsSortingOrder[part->object().name()] = order;
    contents().lastPartSortingOrder = order;
    shown_history().AddToPool({Element::EType::Color, part->object(), color, order});
    splash->look.color = color;
    // The drops keep their colour and only fade; another end colour would tint them on the way.
    splash->look.end_color = color.with_alpha(0);
    splash->burst_at(vec3(place, 0), 16);
    hub::play("Bubble", 1, own_pitch());
}

void DrawingAndColoring_GameManager::SetCursorClickSize() {
    // Dividing the stored size rather than the present one keeps repeated presses from shrinking
    // the cursor further: 1.2 becomes 1 each time.
    cursor->transform().set_local_scale(cursorDefaultSize / click_shrink);
}

void DrawingAndColoring_GameManager::SetCursorDefaultSize() {
    cursor->transform().set_local_scale(cursorDefaultSize);
}

}  // namespace vt::drawing
