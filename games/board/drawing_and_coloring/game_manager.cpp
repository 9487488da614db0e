// The screen as a whole, and what presses on the sheet do.
#include "games/board/drawing_and_coloring/game_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/physics2.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/board/drawing_and_coloring/art.h"
#include "games/board/drawing_and_coloring/camera_zoom.h"
#include "games/board/drawing_and_coloring/drawn_layers.h"
#include "games/board/drawing_and_coloring/sticker.h"
#include "hub/game.h"

namespace vt::drawing_and_coloring {
namespace {

using Element = DrawingAndColoring_History::Element;

// A divisor: the cursor shrinks to about 83 percent while pressed.
constexpr float click_shrink = 1.2f;
constexpr double pinch_seconds = 0.3;  // between its two fingers
constexpr float least_pinch = 0.5f;    // of the camera's size
constexpr int most_tilt = 15;          // degrees, of a sticker

bool has_ended(const Touch& touch) {
    return touch.phase == Touch::Phase::ended;
}

}  // namespace

// Eight notes, then again from the first: content 9 sounds like content 1.
float DrawingAndColoring_GameManager::own_pitch() {
    return Sound::pitch_of_note(DrawingAndColoring_Tool::selectedContentIndex % 8);
}

void DrawingAndColoring_GameManager::on_created() {
    InstantiateDrawingContents();
    mainBase->object().set_active(true);
}

void DrawingAndColoring_GameManager::on_started() {
    Button_MusicOnClick();
    // Has to be read before the first press, as both cursor sizes are derived from it.
    cursorDefaultSize = cursor->transform().local_scale();
    // While interactable is false, on_frame moves the cursor but passes nothing to the tools.
    interactable = pointerInDrawArea = clickDownOnDrawArea = false;
    ChangeCursorToArrow();
    if (currentTool) {
        currentTool->EnableSelection();
        show_on_tools(DrawingAndColoring_Tool::selectedContentIndex);
    }
    InstantiateToolsContents();
    LoadCurrentToolContents();
    LoadCurrentShape();
}

void DrawingAndColoring_GameManager::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

void DrawingAndColoring_GameManager::on_frame() {
    art::forget_left();
    follow_pointer();
    if (!interactable || !currentTool) return;
    // This may clear interactable when the last finger lifts. The tool below still runs in this
    // frame, and has to: it is the one in which the end of the touch is reported.
    HandleInput();
    switch (currentTool->feature) {
        case DrawingAndColoring_Tool::ToolFeature::Line:
            return UseLineFeature();
        case DrawingAndColoring_Tool::ToolFeature::Stamp:
            // Placing comes before carrying, so a new sticker is already at the finger in its
            // first frame.
            use_at_taps(&DrawingAndColoring_GameManager::StampFeatureOnClickBegan);
            return carry_sticker();
        case DrawingAndColoring_Tool::ToolFeature::Fill:
            return use_at_taps(&DrawingAndColoring_GameManager::FillFeatureOnClickBegan);
        case DrawingAndColoring_Tool::ToolFeature::Hand:
            return;
    }
}

/// The cursor is at the first finger, or at the mouse over the sheet.
void DrawingAndColoring_GameManager::follow_pointer() {
    cursor->set_active(sheet->has_pointer() || !sheet->touches().empty());
    cursor->transform().set_position(vec3(vec2(cursorCamera->to_world(sheet->pointer())), 0));
}

void DrawingAndColoring_GameManager::HandleInput() {
    if (Input::pressed("right"))
        NextShape();
    else if (Input::pressed("left"))
        PreviousShape();
    const auto& touches = sheet->touches();
    // Without the check for empty, all_of would be true with no finger at all and lock the drawing
    // at once.
    if (!touches.empty() && std::all_of(touches.begin(), touches.end(), has_ended)) interactable = false;
}

void DrawingAndColoring_GameManager::UseLineFeature() {
    const auto& touches = sheet->touches();
    // A second finger ends the stroke. When one of the two lifts, the other goes on without a
    // line, since it doesn't begin anew.
    if (touches.size() != 1) return end_stroke();
    const Touch& finger = touches.front();
    // The order matters: a new line gets its first point in the same frame, and a released one is
    // null by the time a point would be added.
    if (finger.phase == Touch::Phase::began) LineFeatureOnClickBegan();
    if (finger.phase == Touch::Phase::ended) LineFeatureOnClickReleased();
    if (currentLine) currentLine->AddPoint(in_drawing(finger.position));
}

/// A sticker goes along with the finger that placed it, until that lifts.
void DrawingAndColoring_GameManager::carry_sticker() {
    const auto& touches = sheet->touches();
    // Let go as soon as a second finger counts. A sticker from a later finger's tap isn't carried
    // either, as that finger isn't the first.
    if (touches.size() != 1 || !touches.front().first) carried_ = nullptr;
    if (!carried_) return;
    carried_->transform().set_position(vec3(in_drawing(touches.front().position), 0));
    if (has_ended(touches.front())) carried_ = nullptr;
}

/// The first finger acts as soon as it presses. Another one that comes before that has lifted may want to
/// zoom: it acts when it turns out to have been a tap.
void DrawingAndColoring_GameManager::use_at_taps(void (DrawingAndColoring_GameManager::*action)(vec2)) {
    for (const Touch& touch : sheet->touches()) {
        // For the first finger its beginning counts, for others the end of a tap; a later finger
        // that moved away or stayed too long does nothing.
        if (touch.first ? touch.phase == Touch::Phase::began : has_ended(touch) && touch.tap) {
            SetCursorClickSize();
            const int steps = shown_history().GetPointer();
            (this->*action)(in_drawing(touch.position));
            const int now = shown_history().GetPointer();
            // Remembers the step only if the first finger has changed the history, so that a fill
            // that hit nothing isn't taken back later. The action of another finger resets it to
            // -1. The zoom is kept to measure the pinch from here.
            first_step_ = {touch.first && now != steps ? now : -1, Time::real_now(),
                           DrawingAndColoring_CameraZoom::currentOrthographicSize};
        }
        if (has_ended(touch)) SetCursorDefaultSize();
    }
    take_back_when_zooming();
}

/// Two fingers that come to zoom leave neither paint nor a sticker.
void DrawingAndColoring_GameManager::take_back_when_zooming() {
    if (first_step_.number < 0) return;
    if (sheet->touches().size() < 2) {
        // The second finger of a pinch may still come within this time; after that the step stays
        // for good.
        if (Time::real_now() - first_step_.time > pinch_seconds) first_step_.number = -1;
        return;
    }
    const float zoomed = DrawingAndColoring_CameraZoom::currentOrthographicSize - first_step_.zoom;
    // From a size of 5, a change to 4.6 is too little, while one to 4.4 takes the step back.
    if (std::abs(zoomed) < least_pinch) return;
    // If the pointer has moved on or back since, the last step is another one and must stay.
    if (shown_history().GetPointer() == first_step_.number) shown_history().forget_last();
    first_step_.number = -1;
}

// Makes the line with the look of the current tool, content and thickness, but without points;
// UseLineFeature adds those. It is in the history from the start, which is why a stroke that comes
// to nothing has to be discarded and not just destroyed.
void DrawingAndColoring_GameManager::LineFeatureOnClickBegan() {
    end_stroke();
    SetCursorClickSize();
    const int order = contents().next_sorting_order();
    const DrawingAndColoring_Tool& tool = *currentTool;
    Object& stroke = Object::make("Line", contents().object());
    stroke.set_layer(drawn_layer);
    stroke.add<Line>([&](Line& line) {
        line.order_in_layer = order;
        line.round = !tool.repeatedTexture;
        // A tool with a repeated texture takes the tile from its content, so one has to be chosen;
        // the others use their own material, which may be empty.
        const std::string& tile = tool.repeatedTexture ? currentToolContent->tile : tool.drawMaterial;
        if (!tile.empty()) line.picture = art::tile(tile);
        if (currentToolContent && currentToolContent->applyColor) {
            line.tint = currentToolContent->first_color();
            line.colors = currentToolContent->gradientColor;
        }
        if (currentThickness) line.width = currentThickness->value * tool.lineThicknessFactor;
    });
    currentLine = stroke.add<DrawingAndColoring_Line>([&](DrawingAndColoring_Line& line) {
        line.createPaintLines = tool.createPaintLines;
        line.roundedEdges = tool.roundedEdges;
        line.erases = tool.useAsToolContent;
    });
    record({Element::EType::Object, stroke, {}, order});
}

void DrawingAndColoring_GameManager::LineFeatureOnClickReleased() {
    if (currentLine) {
        const int count = currentLine->GetPointsCount();
        // No point: discarded. One or two: a dot with a tool that has rounded edges, else
        // discarded. From three on it is a finished line.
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

// Settles whatever the finger holds, and may be called at any time: without a line it just lets
// the sticker go. Unlike a release, it never makes a dot.
void DrawingAndColoring_GameManager::end_stroke() {
    carried_ = nullptr;
    if (!currentLine) return;
    // So short a one was a finger that another one followed at once: nobody has seen it.
    if (currentLine->GetPointsCount() < 3)
        discard_stroke();
    else
        currentLine->finish();
    currentLine = nullptr;
    SetCursorDefaultSize();
}

// Takes back what LineFeatureOnClickBegan did: the sorting number, the step in the history and the
// object. The stroke has to be the newest of all three, and the callers clear currentLine right
// after.
void DrawingAndColoring_GameManager::discard_stroke() {
    --contents().currentSortingOrder;
    shown_history().RemoveLastElement();
    destroy(currentLine->object());
}

void DrawingAndColoring_GameManager::StampFeatureOnClickBegan(vec2 place) {
    const int order = contents().next_sorting_order();
    Object& stamp = Object::make("Stamp", contents().object());
    stamp.set_layer(drawn_layer);
    stamp.transform().set_position(vec3(place, 0));
    stamp.add<Sticker>([&](Sticker& sticker) {
        // Needs a chosen content that has an image; neither is checked here.
        sticker.picture = currentToolContent->image->picture;
        sticker.size = {Sticker::width, 0};
        // The outline, which the sticker draws again where a fill on top of it would hide it.
        sticker.lines = shown().instance->get<Sprite>();
        sticker.sorting_layer = outline_layer;
        sticker.order_in_layer = order;
        if (currentToolContent->applyColor) sticker.tint = currentToolContent->first_color();
    });
    stamp.transform().set_degrees({0, 0, static_cast<float>(Random::range(-most_tilt, most_tilt))});
    // From here carry_sticker moves it along with the finger.
    carried_ = stamp;
    record({Element::EType::Object, stamp, {}, order});
    punch_scale(stamp, 0.3f, 0.3f);
    hub::play("Snap", 1, own_pitch());
}

void DrawingAndColoring_GameManager::FillFeatureOnClickBegan(vec2 place) {
    const Collider2* hit = Physics2::at(place);
    auto* part = hit ? hit->get<DrawingAndColoring_ShapePart>() : nullptr;
    // A press beside the figure, or on something that is no part, leaves the history as it is.
    if (!part) return;
    const Color color = currentToolContent->first_color();
    // The same colour on the same part twice in a row makes no second step. Just the last step is
    // compared, so after a stroke elsewhere it is recorded again.
    const Element* last = shown_history().GetLastElement();
    if (last && last->transform.get() == &part->object() && same_color(part->targetColor, color)) return;

    // One above the current number, so the part comes to lie over what was drawn before, stickers
    // included.
    const int order = contents().currentSortingOrder + 1;
    part->SetColor(color);
    part->need<Sprite>().order_in_layer = order;
    // Kept by the part's name, beside the part itself, along with its sorting number.
    contents().shapePartsColors[part->object().name()] = color;
    contents().shapePartsSortingOrder[part->object().name()] = order;
    contents().lastPartSortingOrder = order;
    record({Element::EType::Color, part->object(), color, order});
    const vec2 centre(part->transform().position());
    const vec2 reach = part->need<Sprite>().drawn_size() / 2.0f;
    // Passes the part's bounding box: one of 4 by 2 around (1, 1) reaches from (-1, 0) to (3, 2).
    contents().cover_stickers(part->need<Sprite>(), centre - reach, centre + reach, true);
    splash->look.color = color;
    // The same colour without alpha, so the drops fade and don't change their hue.
    splash->look.end_color = color.with_alpha(0);
    splash->burst_at(vec3(place, 0), 16);
    hub::play("Bubble", 1, own_pitch());
    // Has to come after SetColor, since it looks at the colours of all parts.
    admire_whole_picture();
}

void DrawingAndColoring_GameManager::admire_whole_picture() {
    const auto parts = parts_of(shown());
    // A part counts as unpainted while its colour is white, so one filled with white holds the
    // praise back as well. The paper may stay white. The flag is kept with the contents, so each
    // of them is praised once.
    if (contents().admired || std::any_of(parts.begin(), parts.end(), [](const auto* part) {
            return part->object().name() != paper && same_color(part->targetColor, Color::white);
        }))
        return;
    contents().admired = true;
    ui::celebrate(*sheet->object().parent());
    praise->cheer();
}

void DrawingAndColoring_GameManager::record(const Element& element) {
    has_drawn_ = true;
    shown_history().AddToPool(element);
}

void DrawingAndColoring_GameManager::SetCursorClickSize() {
    // Derived from the default and not from the present size, so two presses in a row don't shrink
    // it twice.
    cursor->transform().set_local_scale(cursorDefaultSize / click_shrink);
}

void DrawingAndColoring_GameManager::SetCursorDefaultSize() {
    cursor->transform().set_local_scale(cursorDefaultSize);
}

}  // namespace vt::drawing_and_coloring
