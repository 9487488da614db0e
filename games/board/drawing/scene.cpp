// What stands where on the drawing screen, and which control does what.
#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "engine/ui/build.h"
#include "games/board/drawing/album.h"
#include "games/board/drawing/art.h"
#include "games/board/drawing/camera_drag.h"
#include "games/board/drawing/camera_zoom.h"
#include "games/board/drawing/desk.h"
#include "games/board/drawing/drawn_layers.h"
#include "games/board/drawing/screen_parts.h"
#include "games/board/drawing/ui_events.h"
#include "hub/game.h"

namespace vt::drawing {
namespace {

using Manager = DrawingAndColoring_GameManager;
using Events = DrawingAndColoring_UIEvents;
using Tool = DrawingAndColoring_Tool;
using Feature = Tool::ToolFeature;

constexpr float sheet_side = 2 * sheet_half;
constexpr int ground_order = -1000;  // below all that is ever drawn
constexpr float cursor_width = 1.9f;
constexpr float tool_degrees = 50;  // as in a right hand

// The world: pictures, cameras, cursor.

/// White and solid: the eraser paints white.
class Paper : public Drawable {
  public:
    void draw(Batch& batch, const View&) override {
        // A tenth farther out than the sheet on each side, so the sheet's edges lie well inside
        // the white.
        constexpr float far = sheet_half * 1.1f;
        batch.quad({vec3(-far, -far, 0), vec3(far, -far, 0), vec3(far, far, 0), vec3(-far, far, 0)},
                   Color::white);
    }
};

/// Loads its sprite's picture when it is shown, and lets go of it afterwards: all of them would fill a phone.
class BriefPicture : public Component {
  public:
    // Has to be set before the component is first enabled, since on_enabled looks the picture up
    // by it.
    std::string name;
    void on_enabled() override { need<Sprite>().picture = art::brief_picture(name); }
    // The sprite is emptied before art::leave is called, so it no longer holds a share of the
    // picture by then.
    void on_disabled() override { art::leave(std::exchange(need<Sprite>().picture, nullptr)); }
};

// The name is given inside add rather than after it, so that it is there when the picture is asked
// for.
void add_brief(Sprite& sprite, const std::string& name) {
    sprite.object().add<BriefPicture>([&](BriefPicture& picture) { picture.name = name; });
}

// Builds the outline with its areas as children under "Parts". The sprites start without pictures;
// BriefPicture fills them in when they are shown.
Object& build_picture(const art::Page& page) {
    Object& picture = Object::make(page.name);
    Sprite& outline = add_sprite(picture, nullptr, sheet_side, 0);
    add_brief(outline, page.name);
    // The outline has a sorting layer of its own, apart from the areas, whose order within their
    // layer changes as they are filled and undone.
    outline.sorting_layer = outline_layer;
    Object& parts = Object::make("Parts", picture);
    for (const art::Area& area : page.areas) {
        Sprite& sprite = add_sprite(parts, area.name, area.place, nullptr, area.width, 0);
        // The key joins both names: area "ear" of page "cat" is looked up as "cat_ear".
        add_brief(sprite, page.name + "_" + area.name);
        sprite.object().add<PolygonCollider2>([&](PolygonCollider2& collider) {
            // The polygon is given in the page's coordinates, but the collider sits on an object
            // at area.place. With place (2, 1), corner (3, 3) becomes (1, 2).
            for (const vec2 corner : area.polygon) collider.points.push_back(corner - area.place);
        });
        // History steps of the kind Color need this component on the area they refer to.
        sprite.object().add<DrawingAndColoring_ShapePart>();
    }
    // Comes last, when outline and areas all exist; the drawing camera sees nothing outside this
    // layer.
    picture.set_layer_of_all(drawn_layer);
    return picture;
}

void build_pictures() {
    auto& shapes = Object::make("ShapesManager").add<DrawingAndColoring_ShapesManager>().shapes;
    // Each maker keeps a reference to its page and builds the picture when it is called, so the
    // list behind art::pages() has to outlive this function.
    for (const art::Page& page : art::pages())
        shapes.push_back(
            {page.name, [&page]() -> Object& { return build_picture(page); }, {}, {}, page.name});
    // The last page has neither outline nor areas: just the paper, to draw on freely.
    shapes.push_back({"FreeArea", []() -> Object& { return Object::make("FreeArea"); }, {}, {}, ""});

    Object& canvas = Object::make("ShapesCanvas");
    canvas.set_layer(drawn_layer);
    canvas.add<Paper>().order_in_layer = ground_order;
    canvas.add<DrawingAndColoring_ShapesCanvas>([&](auto& made) { made.shapesContainer = canvas; });
}

Camera& build_draw_camera() {
    Camera& camera = add_camera(nullptr, sheet_half);
    // Leaves out the cursor, which has its own layer and camera.
    camera.layers = layers::mask(drawn_layer);
    return camera;
}

// Zooming and dragging move the drawing camera alone; through this one the cursor keeps its size
// and place on the screen meanwhile.
Camera& build_cursor_camera() {
    Camera& camera = add_camera();
    camera.object().set_name("CursorCamera");
    camera.layers = layers::mask(cursor_layer);
    camera.order = 1;
    return camera;
}

Object& build_cursor() {
    Object& cursor = Object::make("Cursor");
    // Order 1 against the shadow's 0 keeps the tool above its shadow. Both start without a picture
    // and get one from set_cursor.
    add_sprite(cursor, nullptr, cursor_width, 1);
    Sprite& shadow = add_sprite(cursor, "Shadow", {0, 0}, nullptr, cursor_width, 0);
    shadow.tint = Color(0, 0, 0, 0.25f);
    shadow.object().transform().set_local_position({0.04f, -0.08f, 0});
    cursor.set_layer_of_all(cursor_layer);
    return cursor;
}

/// Paint that sprays when an area is filled.
Particles& build_splash() {
    Object& splash = Object::make("Splash");
    splash.set_layer(drawn_layer);
    return splash.add<Particles>([](Particles& particles) {
        // One layer above the outline, so the drops fly over the lines too.
        particles.sorting_layer = outline_layer + 1;
        particles.look = {.life = {0.35f, 0.6f},
                          .speed = {2.5f, 5.5f},
                          .size = {0.18f, 0.42f},
                          .end_size = 0.3f,
                          .gravity = {0, -9, 0}};
    });
}

// The sheet.

/// A line around the sheet, whose outer edge lies so far outside.
void add_rim(Object& frame, const char* name, float reach, float width, const Color& color) {
    // The negative margin pushes the edge outwards. "Frame" runs from 14 outside the sheet to 4
    // inside it, "Edge" from 20 to 13 outside, so the two overlap by 1 and leave no gap.
    ui::card(frame, name).fill(vec4(-reach)).with([&](RoundBox& box) {
        box.set_color(Color::clear);
        box.shadow = box.lip = 0;
        // Grows with the reach, which keeps the rims parallel round the corners: 26 for "Frame"
        // and 32 for "Edge".
        box.radius = reach + 12;
        box.border = width;
        box.border_color = color;
        // The rim covers the sheet's whole surface and would otherwise catch the presses meant for
        // drawing.
        box.takes_presses = false;
    });
}

// Makes the sheet and ties its pointer events to the manager's static flags. The callbacks run
// later, so they may use events.album and the manager although both are set up after this.
DrawArea& build_sheet(Object& canvas, Camera& camera, Events& events) {
    Object& frame = ui::box(canvas, "Sheet");
    add_rim(frame, "Frame", 14, 18, Color::white);
    add_rim(frame, "Edge", 20, 7, look::ink);
    return frame.add<DrawArea>([&](DrawArea& area) {
        area.camera = camera;
        // What is pressed in the album, which lies on it, draws nothing.
        const auto enable = [&events] {
            // Reads events.album on each call, so build_album must have set it before the first
            // pointer event arrives.
            if (!events.album->object().active()) events.EnableGameManager();
        };
        area.entered = [&events, enable] {
            Manager::pointerInDrawArea = true;
            enable();
            events.manager().ChangeCursorToCurrentSprite();
        };
        // Enables drawing as well, because a press can follow mouse_left, which has switched it
        // off.
        area.pressed = [enable] {
            Manager::clickDownOnDrawArea = true;
            enable();
        };
        area.released = [] { Manager::clickDownOnDrawArea = false; };
        // Leaves clickDownOnDrawArea as it is: sliding off the sheet with the finger down does not
        // count as a release.
        area.left = [&events] {
            Manager::pointerInDrawArea = false;
            events.manager().ChangeCursorToArrow();
        };
        area.mouse_left = [&events] { events.DisableGameManager(); };
    });
}

// The tools and what they offer.

std::vector<Tool::Template> colors_for(const std::string& tool, const std::vector<art::Paint>& paints) {
    // Every tool of colours gets the same paints in the same order, so one shared index means the
    // same colour on each of them. The picture for tool "bucket" and paint "red" is "bucket_red".
    std::vector<Tool::Template> templates;
    for (const art::Paint& paint : paints)
        templates.push_back({.name = paint.name, .picture = tool + "_" + paint.name, .color = paint.colors});
    return templates;
}

Tool& add_tool(Object& column, Manager& manager, const std::string& name, Feature feature,
               std::vector<Tool::Template> templates, float degrees = tool_degrees) {
    // Without templates the tool's own name serves as its picture, as for "eraser" and "hand". The
    // reference may point into templates, so it has to be used before they are moved away below.
    const std::string& picture = templates.empty() ? name : templates.front().picture;
    Tool& tool = make_tool(column, name, art::brief_picture(picture), degrees);
    tool.feature = feature;
    // The same angle serves the button and the cursor. A tool at 50 degrees is held by its left
    // edge, one at 0 by its middle.
    tool.cursorRotation = degrees;
    tool.sliderContentsCellSize = vec2(look::touch);
    tool.sliderContentsSpacing = vec2(8);
    tool.templates = std::move(templates);
    // The list's order is also the order in the column.
    manager.tools.emplace_back(tool);
    return tool;
}

void build_tools(Object& column, Manager& manager) {
    const art::Supplies supplies = art::supplies();
    const std::vector<art::Paint>& paints = supplies.paints;
    // The first tool is set directly, since select_tool already needs a current one to switch away
    // from.
    manager.currentTool = add_tool(column, manager, "bucket", Feature::Fill, colors_for("bucket", paints));
    add_tool(column, manager, "pencil", Feature::Line, colors_for("pencil", paints));

    Tool& crayon = add_tool(column, manager, "crayon", Feature::Line, colors_for("crayon", paints));
    crayon.lineThicknessFactor = 2;
    crayon.drawMaterial = "grain";

    Tool& drip = add_tool(column, manager, "drip", Feature::Line, colors_for("drip", paints));
    drip.lineThicknessFactor = 3;
    drip.createPaintLines = true;

    std::vector<Tool::Template> patterns;
    // A pattern has two pictures: for "dots", "pattern_dots" is the one to choose and "tile_dots"
    // the one for the stroke. Neither is tinted, as applyColor is off.
    for (const std::string& name : supplies.patterns)
        patterns.push_back(
            {.name = name, .picture = "pattern_" + name, .tile = "tile_" + name, .applyColor = false});
    Tool& brush = add_tool(column, manager, "pattern", Feature::Line, std::move(patterns));
    brush.lineThicknessFactor = 4;
    brush.repeatedTexture = true;
    brush.roundedEdges = false;

    std::vector<Tool::Template> stickers;
    for (const std::string& name : supplies.stickers)
        stickers.push_back({.name = name, .picture = "sticker_" + name, .applyColor = false});
    // At 0 degrees a sticker is held upright by its middle.
    Tool& stamp = add_tool(column, manager, "stickers", Feature::Stamp, std::move(stickers), 0);
    stamp.contentRotation = 0;
    stamp.columns = 3;
    // Three cells of 124 with two gaps of 8 make a row of 388.
    stamp.sliderContentsCellSize = vec2(124);

    Tool& eraser = add_tool(column, manager, "eraser", Feature::Line, {});
    eraser.lineThicknessFactor = 4;
    // The eraser has no contents to offer, so it is its own: select_tool fetches the component
    // added below and would not find it otherwise. Its picture is also the cursor.
    eraser.useAsCursor = eraser.useAsToolContent = true;
    eraser.object().add<DrawingAndColoring_ToolContent>([&](auto& content) { content.image = eraser.image; });

    // Has no content of its own, so currentToolContent remains the earlier one, and the widths and
    // the page number keep their colour.
    add_tool(column, manager, "hand", Feature::Hand, {}, 0).useAsCursor = true;
}

void build_widths(Object& column, Manager& manager) {
    struct Width {
        float value, dot;
    };
    // The first number is the width handed to the stroke, the second the size of the dot that
    // stands for it.
    for (const auto& [value, dot] : {Width{0.08f, 34}, Width{0.13f, 50}, Width{0.2f, 70}, Width{0.3f, 92}})
        manager.thicknessSizeImages.emplace_back(make_thickness(column, value, dot));
    // Starts with the second width, 0.13.
    manager.currentThickness = manager.thicknessSizeImages[1];
}

// What is done with the sheet.

/// Calls while it is held.
class HeldButton : public Component {
  public:
    // Both have to be set, because calling an empty std::function throws.
    std::function<void()> pressed, released;
    void on_pointer_down(const PointerEvent&) override { pressed(); }
    void on_pointer_up(const PointerEvent&) override { released(); }
};

Object& add_action(Object& parent, const char* name, const char* icon, std::function<void()> action) {
    return ui::icon_button(parent, name, icon, ui::Style::plain)
        .click(std::move(action))
        .with([](Button& button) { button.sounds = false; });
}

void build_actions(Object& column, Events& events) {
    // DrawingAndColoring_History looks up "UndoButton" and "RedoButton" by these names. Under
    // others it would log an error and no longer switch them on and off.
    add_action(column, "UndoButton", "undo", [&events] { events.UndoClickEvent(); });
    add_action(column, "RedoButton", "redo", [&events] { events.RedoClickEvent(); });
    // The click does nothing, as the work hangs on pressing and releasing: HeldButton starts the
    // zoom and ends it.
    add_action(column, "ZoomIn", "zoom_in", [] {}).add<HeldButton>([&](HeldButton& button) {
        button.pressed = [&events] { events.OnZoomInPress(); };
        button.released = [&events] { events.OnZoomInPressRelease(); };
    });
    add_action(column, "ZoomOut", "zoom_out", [] {}).add<HeldButton>([&](HeldButton& button) {
        button.pressed = [&events] { events.OnZoomOutPress(); };
        button.released = [&events] { events.OnZoomOutPressRelease(); };
    });
    add_action(column, "ResetZoom", "whole", [] { DrawingAndColoring_CameraZoom::ResetZoom(); });
    // Only opens the question; the picture is wiped after a yes.
    add_action(column, "TrashButton", "bin", [&events] { events.ShowTrashConfirmDialog(); });
}

Label& build_pages(Object& pages, Events& events) {
    add_action(pages, "Previous", "arrow_left", [&events] { events.PreviousButtonClickEvent(); });
    Object& album = add_action(pages, "AlbumButton", "album", [&events] { events.album->toggle(); });
    // Wider than the other buttons, so that the icon, moved 88 to the left, leaves room for the
    // number on the right.
    album.need<Rect>().set_size({290, look::touch});
    album.at("Icon").need<Rect>().set_position({-88, 0});
    add_action(pages, "Next", "arrow_right", [&events] { events.NextButtonClickEvent(); });
    // Empty at first; SetShapeOrder writes the text, such as "3/12", and SetShapeOrderColor tints
    // it.
    Label& number = ui::text(album, "ShapeOrder", "", 54).size(180, 80).at(ui::Corner::right, {-14, 0});
    number.style.weight = Weight::bold;
    number.style.outline = 5;
    return number;
}

// Panels over the sheet.

Album& build_album(Object& sheet, Events& events) {
    // Reaches 20 beyond the sheet, as far as the "Edge" rim, and so covers both rims.
    Object& panel = ui::card(sheet, "Album").fill(vec4(-20)).with([](RoundBox& box) {
        // Keeps presses in the album from reaching the sheet underneath.
        box.takes_presses = true;
        box.top = Color::hex(0xdfe9fb);
        box.bottom = Color::hex(0xc9d8f4);
        box.border = 7;
        box.border_color = look::ink;
    });
    Album& album = panel.add<Album>();
    ui::title(panel, "Title", "选一幅画").size(800, 120).at(ui::Corner::top, {0, -40});
    Object& view = ui::box(panel, "Slider").fill({12, 190, 12, 170});
    // Cuts off the pictures that slide past the edge of the view.
    view.add<ClipMask>();
    Object& light = ui::card(view, "Bright").size(10, 10);
    Object& content = ui::box(view, "Content").size(10, 10);
    Object& row = ui::row(panel, "Pointers", 0).across(ui::Corner::bottom, 90, 200, 60);
    auto& slider = view.add<DrawingAndColoring_ScrollSlider>();
    slider.scrollContent = content.need<Rect>();
    slider.groupWidthRatio = 0.56f;
    slider.groupSpacingRatio = -0.1f;
    slider.changeGroupCallBack = DrawingAndColoring_ShapesTable::OnChangeGroup;
    // The buttons call the slider through a reference, so it has to exist before them.
    slider.previousButton = ui::icon_button(panel, "PreviousPage", "arrow_left")
                                .at(ui::Corner::bottom_left, {40, 40})
                                .click([&slider] { slider.PreviousGroup(); })
                                .part();
    slider.nextButton = ui::icon_button(panel, "NextPage", "arrow_right")
                            .at(ui::Corner::bottom_right, {-40, 40})
                            .click([&slider] { slider.NextGroup(); })
                            .part();
    auto& table = view.add<DrawingAndColoring_ShapesTable>();
    // One picture to a group, so turning one group moves on by one picture.
    table.shapesPerGroup = 1;
    table.groupsParent = content;
    table.pointersParent = row;
    table.shapeBright = light;
    table.slider = slider;
    ui::icon_button(panel, "CloseAlbum", "cross", ui::Style::quiet)
        .at(ui::Corner::top_right, {-24, -24})
        .click([&album] { album.Close(); });
    // The escape key closes the album just as the cross does.
    panel.add<DrawingAndColoring_EscapeEvent>().escapeEvent += [&album] { album.Close(); };
    album.slider = slider;
    // Hidden from the start, since the sheet does not enable drawing while the album is active.
    panel.set_active(false);
    events.album = album;
    return album;
}

// The size changes over 0.22 seconds, but visibility is set at time 0. Opening with (0.6, 1) shows
// the card at once and lets it grow; closing with (1, 0) hides it at once, so its shrinking is not
// seen.
std::shared_ptr<const Clip> appears(float from, float to) {
    return std::make_shared<const Clip>(
        Clip(0.22f).scale({{0, from}, {0.22f, to, ease::out_back}}, "Shown").shown({{0, to}}, "Shown"));
}

void build_trash_dialog(Object& canvas, Events& events) {
    Object& white = ui::box(canvas, "whiteArea").fill();
    // It keeps presses from the whole screen, but the moving pattern stays as it is.
    auto cover = ui::veil(white, "Shown");
    ui::card(cover, "White").size(1100, 600).with([](RoundBox& box) {
        box.set_color(Color::white.with_alpha(0.6f));
        box.shadow = box.lip = box.border = 0;
    });
    // The "Running" switch turns the cover on and off. The clips last 0.01 seconds, so it appears
    // and goes without a visible transition.
    white.add<Animator>([](Animator& animator) {
        const auto shown = [](float on) {
            return std::make_shared<const Clip>(Clip(0.01f).shown({{0, on}}, "Shown"));
        };
        animator.state("Hidden", shown(0)).state("Shown", shown(1)).start_in("Hidden");
        animator.on_switch("Running", true, "Shown", "Hidden").on_switch("Running", false, "Hidden", "Shown");
    });
    auto& white_area = white.add<DrawingAndColoring_WhiteArea>();

    // Made after the white area, so that the question lies above its cover.
    Object& dialog = ui::box(canvas, "TrashConfirmDialog").fill();
    // The name has to match the "Shown" that the clips from appears() act on.
    Object& card = ui::card(dialog, "Shown").size(1020, 520);
    ui::text(card, "Text", "把这幅画擦干净，重新开始吗？", 56).fill({80, 230, 80, 70});
    Object& answers = ui::row(card, "Answers", 60).across(ui::Corner::bottom, 150, 60, 70);
    for (const auto& [name, words, style] : {std::tuple("NoButton", "不擦", ui::Style::good),
                                             std::tuple("YesButton", "擦干净", ui::Style::bad)}) {
        auto button = ui::button(answers, name, words, style).size(380, 150);
        // The builder is local to the loop, so the callback holds the button's object instead. The
        // event is handed that object and can tell the two answers apart by it.
        button.click([&events, &object = button.object()] { events.TrashConfirmDialogEvent(object); });
    }
    // Escape counts as "NoButton", so leaving the question never wipes the picture.
    card.add<DrawingAndColoring_EscapeEvent>().escapeEvent +=
        [&events, &no = answers.at("NoButton")] { events.TrashConfirmDialogEvent(no); };
    dialog.add<Animator>([](Animator& animator) {
        animator.state("Hidden", appears(1, 0)).state("Open", appears(0.6f, 1)).start_in("Hidden");
        animator.on_switch("On", true, "Open", "Hidden").on_switch("On", false, "Hidden", "Open");
    });
    auto& confirm = dialog.add<DrawingAndColoring_ConfirmDialog>();
    confirm.whiteArea = white_area;
    events.trashConfirmDialog = confirm;
}

// The count has to match the buttons put in later: 8 tools, 4 widths and 6 actions. Each is given
// its own size and a gap of 12, which leaves one gap to spare.
Rect& column_of(Object& canvas, const char* name, int count) {
    Object& column =
        ui::column(canvas, name, 12).size(look::touch, static_cast<float>(count) * (look::touch + 12));
    return column.need<Rect>();
}

// Builds the world first, then the screen, then the manager with references to both. The columns
// are filled last, because the tools and widths enter themselves in the manager.
void build_scene() {
    Camera& draw_camera = build_draw_camera();
    Camera& cursor_camera = build_cursor_camera();
    build_pictures();

    Object& canvas = ui::canvas("Screen");
    Events& events = canvas.add<Events>();
    // Room for three cells of touch size with gaps of 8, which take 16 of the extra 28.
    Object& contents = ui::grid(canvas, "Contents", vec2(look::touch)).size(3 * look::touch + 28, 1200);
    contents.need<Grid>().align = 0;
    contents.need<Grid>().centre_rows = false;
    DrawArea& sheet = build_sheet(canvas, draw_camera, events);

    // Parent of the contents objects that InstantiateDrawingContents makes, and home of the two
    // components that steer the drawing camera.
    Object& drawing_area = Object::make("DrawingArea");
    drawing_area.add<DrawingAndColoring_CameraZoom>([&](auto& zoom) {
        zoom.targetCamera = draw_camera;
        zoom.sheet = sheet;
    });
    drawing_area.add<DrawingAndColoring_CameraDrag>([&](auto& drag) {
        drag.targetCamera = draw_camera;
        drag.sheet = sheet;
    });
    Object& cursor = build_cursor();

    Object& object = Object::make("GameManager");
    SoundSource& music = hub::add_music(object);
    Manager& manager = object.add<Manager>();
    manager.audioSource = music;
    manager.cursor = cursor;
    manager.splash = build_splash();
    manager.drawingArea = drawing_area;
    manager.sheet = sheet;
    manager.drawCamera = draw_camera;
    manager.cursorCamera = cursor_camera;
    manager.arrowSprite = art::picture("arrow");
    manager.toolContentsParent = contents.need<Grid>();

    Desk& desk = canvas.add<Desk>([&](Desk& made) {
        made.sheet = sheet.need<Rect>();
        made.contents = contents.need<Rect>();
        made.tools = column_of(canvas, "Tools", 8);
        made.widths = column_of(canvas, "Widths", 4);
        made.actions = column_of(canvas, "Actions", 6);
        made.pages = ui::box(canvas, "Pages").part();
        made.cursorCamera = cursor_camera;
    });
    build_tools(desk.tools->object(), manager);
    build_widths(desk.widths->object(), manager);
    build_actions(desk.actions->object(), events);
    manager.shapeOrder = build_pages(desk.pages->object(), events);
    // The album's slider writes into the same label as SetShapeOrder, so build_pages has to come
    // first.
    build_album(sheet.object(), events).slider->currentGroupText = manager.shapeOrder;
    // After the sheet and columns, so that the cover lies over them and holds back their presses.
    build_trash_dialog(canvas, events);
    manager.mainBase = add_start_panel();
}

const GameScene scene{"DrawingAndColoring", "Pictures are coloured, drawn on and decorated with stickers",
                      build_scene};

}  // namespace
}  // namespace vt::drawing
