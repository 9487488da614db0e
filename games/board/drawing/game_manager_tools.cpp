// Which tool, which of its contents and which thickness are chosen, and how that is shown.
#include <algorithm>

#include "engine/platform/log.h"
#include "games/board/drawing/art.h"
#include "games/board/drawing/camera_drag.h"
#include "games/board/drawing/game_manager.h"
#include "games/board/drawing/screen_parts.h"

namespace vt::drawing {
namespace {

using Tool = DrawingAndColoring_Tool;

// Not 0, so set_cursor puts the arrow's pivot at its left edge, as for a turned tool.
constexpr float arrow_degrees = 300;

// A hidden content holds no picture. Whoever takes the cursor's picture from a content must
// therefore have shown it first.
void show_contents(const Tool& tool, bool shown) {
    for (const auto& content : tool.contents) {
        content->image->picture = shown ? art::brief_picture(content->picture) : nullptr;
        content->object().set_active(shown);
    }
}

}  // namespace

void DrawingAndColoring_GameManager::InstantiateToolsContents() {
    if (!toolContentsParent) return log_info("toolContentsParent is undefined");
    for (const auto& tool : tools) {
        for (const Tool::Template& made_from : tool->templates)
            tool->contents.push_back(
                make_content(toolContentsParent->object(), made_from, tool->contentRotation));
        show_contents(*tool, tool.get() == currentTool.get());
    }
}

void DrawingAndColoring_GameManager::LoadCurrentToolContents() {
    if (!currentTool) return log_info("Current tool is undefined");
    if (!toolContentsParent) return;
    // A thickness means something to strokes alone.
    for (const auto& thickness : thicknessSizeImages)
        thickness->object().set_active(currentTool->feature == Tool::ToolFeature::Line);
    toolContentsParent->cell = currentTool->sliderContentsCellSize;
    toolContentsParent->gap = currentTool->sliderContentsSpacing;
    toolContentsParent->columns = currentTool->columns;
    show_contents(*currentTool, true);
    const auto index = static_cast<std::size_t>(Tool::selectedContentIndex);
    // The shared index may lie beyond a tool with fewer contents. Then the earlier content stays
    // chosen here, and select_tool settles it through select_shared_content.
    if (index < currentTool->contents.size()) {
        currentToolContent = currentTool->contents[index];
        currentToolContent->EnableSelection();
        if (!currentTool->useAsCursor) currentCursorSprite = currentToolContent->image->picture;
    }
    ChangeThicknessSizeColor();
}

/// All tools of colours show the chosen one.
void DrawingAndColoring_GameManager::show_on_tools(int index) {
    for (const auto& tool : tools)
        if (!tool->useAsCursor && index < static_cast<int>(tool->templates.size()))
            tool->image->picture =
                art::brief_picture(tool->templates[static_cast<std::size_t>(index)].picture);
}

void DrawingAndColoring_GameManager::SelectToolContent(DrawingAndColoring_ToolContent& content) {
    if (currentToolContent && currentToolContent->get<Animator>()) currentToolContent->DisableSelection();
    currentToolContent = content;
    if (!currentTool->useAsCursor) currentCursorSprite = content.image->picture;
    const auto& contents = currentTool->contents;
    // The place is found by name and then shared by all tools, so the third paint of one tool
    // leads to the third of the next. A content outside the list, such as the eraser's own, leaves
    // the index as it was.
    const auto found = std::find_if(contents.begin(), contents.end(), [&](const auto& each) {
        return each->object().name() == content.object().name();
    });
    if (found != contents.end()) {
        Tool::selectedContentIndex = static_cast<int>(found - contents.begin());
        show_on_tools(Tool::selectedContentIndex);
    }
    // This and the next call read currentToolContent, so they come after it has been replaced.
    SetShapeOrderColor();
    ChangeThicknessSizeColor();
    content.EnableSelection();
}

/// The one at the place that all tools share, or the last one.
void DrawingAndColoring_GameManager::select_shared_content() {
    const auto& contents = currentTool->contents;
    if (contents.empty()) return;
    // With index 9 and 4 contents this selects place 3. SelectToolContent then stores 3 as the
    // shared index, so the next tool starts from 3 and not from 9.
    SelectToolContent(
        *contents[std::min(static_cast<std::size_t>(Tool::selectedContentIndex), contents.size() - 1)]);
}

// Changes tools in a fixed order: the stroke ends while the old tool is still current, the old
// contents are hidden before the new ones load, and the shared place is selected last.
void DrawingAndColoring_GameManager::select_tool(Tool& tool) {
    end_stroke();
    if (currentToolContent) currentToolContent->DisableSelection();
    // Such a tool has no list to choose from; select_shared_content returns early for it, and this
    // content stays chosen.
    if (tool.useAsToolContent) currentToolContent = tool.need<DrawingAndColoring_ToolContent>();
    if (tool.useAsCursor) currentCursorSprite = tool.image->picture;
    // Off before on: when the current tool is pressed again, both calls reach the same tool and it
    // has to end up selected. Hiding before loading works the same way for its contents.
    currentTool->DisableSelection();
    tool.EnableSelection();
    show_contents(*currentTool, false);
    currentTool = tool;
    LoadCurrentToolContents();
    select_shared_content();
    // The camera follows drags just while a hand tool is chosen, and any other choice stops it.
    DrawingAndColoring_CameraDrag::isRunning = tool.feature == Tool::ToolFeature::Hand;
}

void DrawingAndColoring_GameManager::select_thickness(DrawingAndColoring_ThicknessSize& thickness) {
    if (!currentTool || currentTool->feature != Tool::ToolFeature::Line) return;
    currentThickness = thickness;
    ChangeThicknessSizeColor();
}

void DrawingAndColoring_GameManager::ChangeThicknessSizeColor() {
    if (!currentToolContent) return log_info("currentToolContent is undefined");
    const Color& color = currentToolContent->first_color();
    for (const auto& thickness : thicknessSizeImages) {
        // Full opacity keeps the dots solid even if the chosen colour is translucent.
        thickness->image->set_color(color.with_alpha(1));
        thickness.get() == currentThickness.get() ? thickness->EnableSelection()
                                                  : thickness->DisableSelection();
    }
}

void DrawingAndColoring_GameManager::ChangeCursorToArrow() {
    set_cursor(arrowSprite, arrow_degrees);
}

void DrawingAndColoring_GameManager::ChangeCursorToCurrentSprite() {
    if (currentTool) set_cursor(currentCursorSprite, currentTool->cursorRotation);
}

void DrawingAndColoring_GameManager::set_cursor(const std::shared_ptr<const Picture>& picture,
                                                float degrees) {
    // What isn't turned is held in its middle; a tool works with its tip.
    const vec2 pivot = degrees == 0 ? vec2(0.5f) : vec2(0, 0.5f);
    // The shadow gets the same picture and pivot, or it would no longer match the outline of what
    // is held.
    for (Object* object : {cursor.get(), &cursor->at("Shadow")}) {
        Sprite& sprite = object->need<Sprite>();
        sprite.picture = picture;
        sprite.pivot = pivot;
    }
    // Turning the cursor turns its shadow too, which is its child.
    cursor->transform().set_local_degrees({0, 0, degrees});
}

}  // namespace vt::drawing
