/*
 * Follows the finger from dot to dot and turns its way into passes over the edges of the figure.
 * While a line is out, on_frame has its path tested in short steps; the stroke decides whether a
 * dot can be reached, and the edge, the marker and the loose line are then brought into step with
 * it. readJson has to come first, as it builds the edges and dots. After a win the input and the
 * undo are closed.
 */
#include "games/level_packs/one_stroke/path_reader.h"

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "hub/game.h"
#include "hub/resource_manager.h"

namespace vt::one_stroke {
namespace {

constexpr float fingertip = 0.1f;   // a dot is touched from so far beside its edge
constexpr float trace_step = 0.1f;  // a quick finger goes further in a frame

}  // namespace

void StretchingLine::draw(Batch& batch, const View&) {
    if (shown) draw_band(batch, from, to, 0.14f, OneLine_ThemeChanger::current.drawingLineColor);
}

void OneLine_PathReader::readJson() {
    stroke_ =
        Stroke(OneLine_LevelData::load(OneLine_LevelData::worldSelected, OneLine_LevelData::levelSelected));
    // One edge is made for each way, in the same order: reach() and undo() give an index into the
    // ways, and it is used on edges_ as it is.
    for (const OneLine_Ways& way : stroke_.ways()) add_edge(way);
    for (const int dot : stroke_.dots()) add_dot(dot);
}

void OneLine_PathReader::add_edge(const OneLine_Ways& way) {
    OneLine_WaysUI& edge = Object::make("Way", object()).add<OneLine_WaysUI>([&](OneLine_WaysUI& made) {
        made.way = way;
        made.createUI();
    });
    // Where two edges cross in the middle, the pips stand aside.
    for (const auto& other : edges_)
        if (glm::distance(edge.start() + edge.end(), other->start() + other->end()) < 0.1f)
            edge.pips_at = other->pips_at = 0.3f;
    // Added after the loop, or the edge would find its own middle and set its pips aside.
    edges_.emplace_back(edge);
    if (!way.one_way() && !way.repeated()) return;
    Object::make("Marks", object()).add<Marks>([&](Marks& marks) {
        marks.edge = edge;
        marks.order_in_layer = mark_order;
    });
}

/// The dots pop up one after another.
void OneLine_PathReader::add_dot(int dot) {
    Object& knot = Object::make("Dot" + std::to_string(dot), object());
    knot.transform().set_position(vec3(place_of(dot), 0));
    knot.transform().set_local_scale(0);
    // The delay grows by the number of dots made so far: none for the first, 0.225 seconds for the
    // tenth.
    scale_to(knot, 1, 0.3f).ease(ease::out_back).delay(0.025f * static_cast<float>(dots_.size()));
    dots_[dot] = knot.add<Knot>([](Knot& made) { made.order_in_layer = dot_order; });
}

vec2 OneLine_PathReader::place_of(int dot) const {
    return OneLine_GridManager::GetGridManger().GetPosForGrid(dot);
}

// Measures to the dot's place on the grid, not to its drawn size, so a dot that is still popping
// up can be touched already. 0 means none.
int OneLine_PathReader::dot_at(vec2 place) const {
    for (const int dot : stroke_.dots())
        if (glm::distance(place, place_of(dot)) <= Knot::radius + fingertip) return dot;
    return 0;
}

void OneLine_PathReader::on_frame() {
    const Camera* camera = Camera::main();
    if (finished_ || !camera) return;
    const Pointer& finger = Input::pointer();
    const auto in_world = [camera](vec2 screen) { return vec2(camera->to_world(screen)); };
    if (finger.pressed) press(in_world(finger.press_position));
    // In the frame of the press the path starts where the finger came down, not at its previous
    // place, which may be far off. The path is followed before the release is looked at, so a
    // quick swipe still counts.
    if (isLineStarted)
        MoveLine(in_world(finger.pressed ? finger.press_position : finger.previous),
                 in_world(finger.position));
    if (isLineStarted && !finger.down) EndLine();
}

/// On a dot that can be reached it makes the pass at once; else the line begins where it may.
void OneLine_PathReader::press(vec2 place) {
    if (checkIfColliderCollider(place)) return;
    const int dot = dot_at(place);
    if (dot == 0 || !iSStatingFromRightPosition(dot)) return;
    hub::play("OneLineTouch");
    canStartLine(dot);
}

// Also called after each pass, so that the loose line hangs from the dot just reached.
void OneLine_PathReader::canStartLine(int dot) {
    stroke_.begin_at(dot);
    isLineStarted = true;
    linePath->from = linePath->to = place_of(dot);
}

// Takes back the loose line alone. The passes made so far stay, and a later press can go on from
// them.
void OneLine_PathReader::EndLine() {
    isLineStarted = false;
    linePath->shown = false;
}

// A way of 0.35 is tested at 4 places, 0.0875 apart, so no gap is wider than trace_step. A finger
// at rest still gets one test. The starting place is left out, as the press or the frame before
// has tested it.
void OneLine_PathReader::MoveLine(vec2 from, vec2 to) {
    const int steps = 1 + static_cast<int>(glm::distance(from, to) / trace_step);
    for (int i = 1; i <= steps && !finished_; ++i)
        checkIfColliderCollider(glm::mix(from, to, static_cast<float>(i) / static_cast<float>(steps)));
    // The win has hidden the line; going on would show it again.
    if (finished_) return;
    linePath->to = to;
    linePath->shown = true;
}

/// Crosses the edge to the dot at that place, if there is one to cross.
bool OneLine_PathReader::checkIfColliderCollider(vec2 place) {
    // The dot being left is read before reach(), because the edge is coloured from that end.
    const int dot = dot_at(place), from = stroke_.dot();
    if (dot == 0 || dot == from || from == 0) return false;
    const auto edge = stroke_.reach(dot);
    if (!edge) return false;
    edges_[static_cast<std::size_t>(*edge)]->chageColor(from);
    marker->setEnableAtPosition(true, vec3(place_of(dot), 0));
    answer(*edges_[static_cast<std::size_t>(*edge)], dot);
    // Stops here on a win, as canStartLine would begin a new line on a finished figure.
    if (CheckForWins()) return true;
    canStartLine(dot);
    return true;
}

/// Each pass is felt at its dot and heard.
void OneLine_PathReader::answer(const OneLine_WaysUI& edge, int dot) {
    hub::play(edge.isConnected ? "OneLineEdge" : "OneLinePass");
    punch_scale(dots_[dot]->object(), 0.45f, 0.25f);
    throw_particles(vec3(place_of(dot), 0), 7,
                    {.life = {0.25f, 0.45f},
                     .speed = {1, 2.2f},
                     .size = {0.06f, 0.13f},
                     .colors = {Color::white, OneLine_ThemeChanger::current.lineColor},
                     .gravity = vec3(0),
                     .drag = 2});
}

bool OneLine_PathReader::CheckForWins() {
    if (!stroke_.complete()) return false;
    // Set before the callback runs, so that input is closed already whatever completed does.
    finished_ = true;
    EndLine();
    if (completed) completed();
    return true;
}

void OneLine_PathReader::revertConnection() {
    if (finished_) return;
    const auto edge = stroke_.undo();
    if (!edge) return;
    // A line still held would hang from the dot that has just been given up.
    EndLine();
    edges_[static_cast<std::size_t>(*edge)]->moveBack();
    const bool on = stroke_.started();
    // With no stroke left there is no dot to mark, so the marker is switched off.
    marker->setEnableAtPosition(on, on ? vec3(place_of(stroke_.dot()), 0) : vec3(0));
    hub::play("OneLineUndo");
}

// Starting over loads the scene again instead of taking back each pass, so a finished figure can
// be restarted too, although its undo is closed.
void OneLine_PathReader::resetGame() {
    ResourceManager::GetInstance().LoadSceneAsync("OneLineGame", false);
}

}  // namespace vt::one_stroke
