#include "games/level_packs/one_line_selection/one_line_path_reader.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "hub/game.h"
#include "hub/resource_manager.h"

namespace vt::one_line {
namespace {

constexpr float fingertip = 0.1f;    // a dot is touched from so far beside its edge
constexpr float trace_step = 0.1f;   // a quick finger goes further in a frame
constexpr float free_around = 0.5f;  // the stroke's end a finger may turn
constexpr float beside_way = 0.3f;   // a finger still follows it
constexpr float open_way_bonus = 0.2f;
constexpr float refused_way_bonus = 0.1f;
constexpr float spring_seconds = 0.1f;
constexpr float notes = 9;  // that a figure's ticks climb from the first to the last

}  // namespace

void StretchingLine::on_frame() {
    reach_ = std::clamp(reach_ + (refused ? -1 : 1) * Time::step() / spring_seconds, 0.0f, 1.0f);
}

void StretchingLine::draw(Batch& batch, const View&) {
    if (shown && reach_ > 0)
        draw_band(batch, from, glm::mix(from, to, reach_), 0.14f,
                  OneLine_ThemeChanger::current.drawingLineColor);
}

void OneLine_PathReader::readJson() {
    stroke_ =
        Stroke(OneLine_LevelData::load(OneLine_LevelData::worldSelected, OneLine_LevelData::levelSelected));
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
    scale_to(knot, 1, 0.3f).ease(ease::out_back).delay(0.025f * static_cast<float>(dots_.size()));
    dots_[dot] = knot.add<Knot>([](Knot& made) { made.order_in_layer = dot_order; });
}

vec2 OneLine_PathReader::place_of(int dot) const {
    return OneLine_GridManager::GetGridManger().GetPosForGrid(dot);
}

int OneLine_PathReader::dot_at(vec2 place) const {
    for (const int dot : stroke_.dots())
        if (glm::distance(place, place_of(dot)) <= Knot::radius + fingertip) return dot;
    return 0;
}

void OneLine_PathReader::on_frame() {
    if (finished_) return;
    const Camera* camera = Camera::main();
    if (!camera) return;
    const auto in_world = [&](vec2 screen) { return vec2(camera->to_world(screen)); };
    for (const Pointer& touch : Input::touches())
        if (takes_over(touch, in_world(touch.pressed ? touch.press_position : touch.position)))
            finger_ = touch.id;
    if (!isLineStarted) return;
    const Pointer* finger = Input::touch(finger_);
    if (finger)
        MoveLine(in_world(finger->pressed ? finger->press_position : finger->previous),
                 in_world(finger->position));
    if (!finger || !finger->down) EndLine();
}

/// Whether a finger draws from now on: one that is put on a dot, or that slides onto the one where the stroke
/// goes on. While one draws, a palm on the screen or a second thumb elsewhere doesn't matter.
bool OneLine_PathReader::takes_over(const Pointer& touch, vec2 place) {
    if (!touch.pressed && (isLineStarted || !touch.down)) return false;
    if (touch.pressed && !isLineStarted && checkIfColliderCollider(place)) return true;
    const int dot = dot_at(place);
    if (finished_ || dot == 0 || !iSStatingFromRightPosition(dot)) return false;
    if (isLineStarted && dot != stroke_.dot()) return false;
    if (!isLineStarted) hub::play("OneLineTouch");
    canStartLine(dot);
    return true;
}

void OneLine_PathReader::canStartLine(int dot) {
    stroke_.begin_at(dot);
    isLineStarted = true;
    linePath->from = linePath->to = place_of(dot);
    refuse(0);
    show_targets();
}

void OneLine_PathReader::EndLine() {
    isLineStarted = false;
    linePath->shown = false;
    refuse(0);
}

void OneLine_PathReader::MoveLine(vec2 from, vec2 to) {
    const int steps = 1 + static_cast<int>(glm::distance(from, to) / trace_step);
    for (int i = 1; i <= steps && !finished_; ++i)
        checkIfColliderCollider(glm::mix(from, to, static_cast<float>(i) / static_cast<float>(steps)));
    if (finished_) return;
    linePath->to = to;
    linePath->shown = true;
    refuse(barred_way(to));
}

/// Crosses the edge to the dot at that place, if there is one to cross.
bool OneLine_PathReader::checkIfColliderCollider(vec2 place) {
    const int dot = dot_at(place), from = stroke_.dot();
    if (dot == 0 || dot == from || from == 0) return false;
    const auto edge = stroke_.reach(dot);
    if (!edge) return false;
    edges_[static_cast<std::size_t>(*edge)]->chageColor(from);
    marker->setEnableAtPosition(true, vec3(place_of(dot), 0));
    answer(*edges_[static_cast<std::size_t>(*edge)], dot);
    if (CheckForWins()) return true;
    canStartLine(dot);
    return true;
}

/// Each pass is felt at its dot, and heard as a tick that climbs with the figure.
void OneLine_PathReader::answer(const OneLine_WaysUI& edge, int dot) {
    int made = 0, all = 0;
    for (const auto& each : edges_) made += each->connectTime, all += each->way.pathTag;
    const float share = static_cast<float>(made) / static_cast<float>(all);
    hub::play(edge.isConnected ? "OneLineEdge" : "OneLinePass", 1,
              Sound::pitch_of_note(static_cast<int>(std::lround(share * notes))));
    punch_scale(dots_[dot]->object(), 0.45f, 0.25f);
    throw_particles(vec3(place_of(dot), 0), 7,
                    {.life = {0.25f, 0.45f},
                     .speed = {1, 2.2f},
                     .size = {0.06f, 0.13f},
                     .colors = {Color::white, OneLine_ThemeChanger::current.lineColor},
                     .gravity = vec3(0),
                     .drag = 2});
}

/// The dot that the finger goes for though no pass leads there: along an edge that is finished, against an
/// arrow, or straight to a dot that isn't joined. 0: its way is good.
int OneLine_PathReader::barred_way(vec2 finger) const {
    const int from = stroke_.dot(), touched = dot_at(finger);
    const vec2 start = place_of(from);
    if (glm::distance(finger, start) < free_around) return 0;
    int found = 0;
    float nearest = beside_way;
    for (const int dot : stroke_.dots()) {
        if (dot == from) continue;
        const bool open = stroke_.edge_between(from, dot).has_value();
        if (!open && dot != touched && dot != refused_ && !stroke_.joined(from, dot)) continue;
        const vec2 ahead = glm::normalize(place_of(dot) - start);
        const float along = std::max(glm::dot(finger - start, ahead), 0.0f);
        // In doubt the way is good; and a trembling finger isn't refused again and again.
        const float doubt = open ? open_way_bonus : dot == refused_ ? refused_way_bonus : 0;
        const float away = glm::distance(finger, start + ahead * along) - doubt;
        if (away >= nearest) continue;
        nearest = away;
        found = open ? 0 : dot;
    }
    return found;
}

/// Shows that the finger can't go there: the line springs back, and the way bears a cross. 0: it may.
void OneLine_PathReader::refuse(int dot) {
    linePath->refused = dot != 0;
    if (dot == refused_) return;
    refused_ = dot;
    if (dot == 0) return refusal->take_away();
    const int from = stroke_.dot();
    refusal->show((place_of(from) + place_of(dot)) / 2.0f);
    hub::play("OneLineRefused");
    for (const auto& edge : edges_) {
        const int a = edge->way.startingGridPosition, b = edge->way.endGridPositon;
        if ((a == from && b == dot) || (a == dot && b == from)) edge->refuse();
    }
}

bool OneLine_PathReader::CheckForWins() {
    if (!stroke_.complete()) return false;
    finished_ = true;
    EndLine();
    show_targets();
    if (completed) completed();
    return true;
}

void OneLine_PathReader::show_targets() {
    const std::vector<int> targets = finished_ ? std::vector<int>() : stroke_.targets();
    stuck_ = !finished_ && stroke_.started() && targets.empty();
    for (const auto& [position, dot] : dots_) {
        dot->wanted = std::count(targets.begin(), targets.end(), position) > 0;
        dot->dead_end = stuck_ && position == stroke_.dot();
    }
    for (const auto& edge : edges_) edge->calls = stuck_ && !edge->isConnected;
}

bool OneLine_PathReader::take_back() {
    if (finished_) return false;
    const auto edge = stroke_.undo();
    if (!edge) return false;
    EndLine();
    edges_[static_cast<std::size_t>(*edge)]->moveBack();
    const bool on = stroke_.started();
    marker->setEnableAtPosition(on, on ? vec3(place_of(stroke_.dot()), 0) : vec3(0));
    show_targets();
    return true;
}

void OneLine_PathReader::revertConnection() {
    if (take_back()) hub::play("OneLineUndo");
}

void OneLine_PathReader::return_to_solution() {
    const int astray = stroke_.astray();
    for (int passes = astray; passes > 0; --passes) take_back();
    if (astray > 0) hub::play("OneLineUndo");
    if (!stroke_.started())
        marker->setEnableAtPosition(true, vec3(place_of(solution(stroke_.ways()).front().from), 0));
}

void OneLine_PathReader::resetGame() {
    ResourceManager::GetInstance().LoadSceneAsync("OneLineGame", false);
}

}  // namespace vt::one_line
