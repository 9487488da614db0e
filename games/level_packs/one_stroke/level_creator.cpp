// Draws new figures for the one-stroke puzzle: its solution, stroke by stroke, becomes a level. Start it in
// the project's folder: ./play OneLineLevelCreator
#include <algorithm>
#include <filesystem>

#include "engine/draw/camera.h"
#include "engine/draw/world_text.h"
#include "engine/input/input.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/storage/safe_file.h"
#include "engine/ui/build.h"
#include "games/level_packs/one_stroke/figure.h"
#include "hub/moving_pattern.h"

namespace vt::one_stroke {
namespace {

using ui::Corner;
using ui::Style;

constexpr int positions = 140;
constexpr float reach = Knot::radius + 0.1f;
constexpr const char* package_key = "level_editor_package";
constexpr const char* level_key = "level_editor_level";

vec2 place_of(int position) {
    return OneLine_GridManager::GetGridManger().GetPosForGrid(position);
}

// Returns the lowest position within reach, or 0 for none. Positions count from 1, so 0 is free to
// mean "no dot" here and in the creator's from.
int position_at(vec2 place) {
    for (int position = 1; position <= positions; ++position)
        if (glm::distance(place, place_of(position)) <= reach) return position;
    return 0;
}

/// A level's file in the project, from its folder.
std::string file_of(int package, int level) {
    // Package 2, level 3 becomes Package_2/level_3.txt; OneLine_LevelData::load builds the same
    // folder and file name, so both must change together.
    return "content/one_stroke/resources/Package_" + std::to_string(package) + "/level_" +
           std::to_string(level) + ".txt";
}

class OneLine_LevelCreator : public Drawable {
  public:
    Ref<Object> canvas;
    // on_started writes into both labels without a test, so build_scene must have filled them by
    // then.
    Ref<Label> packageInput, levelInput;

    void on_started() override {
        packageNumber = Preferences::integer(package_key, 1);
        levelNumber = Preferences::integer(level_key, 1);
        show_numbers();
    }

    void on_frame() override {
        const Pointer& pointer = Input::pointer();
        // The place is brought up to date first, since both calls below look for a dot under it.
        // The press comes before the release, so that a press and release in one frame leave no
        // stroke half begun.
        pointer_ = Camera::main()->to_world(pointer.position);
        if (pointer.pressed) CanStartLine();
        if (pointer.released) EndLine();
    }

    // Strokes are drawn first, then the one being dragged, then the dots, which cover the ends of
    // the bands.
    void draw(Batch& batch, const View&) override {
        for (const OneLine_Ways& way : ways) {
            const vec2 from = place_of(way.startingGridPosition), to = place_of(way.endGridPositon);
            draw_band(batch, from, to, 0.12f, Color::hex(0xffd56b), 0.03f);
            if (!way.one_way()) continue;
            const vec2 ahead = glm::normalize(to - from);
            // The arrow is a short mark from 0.25 to 0.5 units past the starting dot, so its place
            // tells the direction.
            draw_band(batch, from + ahead * 0.25f, from + ahead * 0.5f, 0.2f, Color::hex(0xff5a3c), 0.03f);
        }
        if (from != 0) draw_band(batch, place_of(from), pointer_, 0.1f, Color::white, 0.03f);
        for (int position = 1; position <= positions; ++position) {
            draw_disc(batch, place_of(position), Knot::radius + 0.03f, Color::hex(0x0b1430));
            draw_disc(batch, place_of(position), Knot::radius, color_of(position));
        }
    }

    void Undo() {
        if (!ways.empty()) ways.pop_back();
    }

    /// The last stroke's arrow, on or off; none against an earlier stroke.
    void SetOneWay() {
        if (ways.empty()) return;
        OneLine_Ways& last = ways.back();
        // A figure drawn 1 to 2 and then 2 to 1 crosses the same edge both ways, so the second
        // stroke cannot be made one-way. Switching an arrow off needs no such test.
        if (!last.one_way() && runs(last.endGridPositon, last.startingGridPosition, false)) return;
        last.direction = last.one_way() ? 1 : 2;
    }

    // The numbers are stored before anything can be refused, so the editor opens at the same level
    // next time even if nothing was written. A level file that exists is left alone: to draw it
    // anew, its file has to be removed first.
    void ExportLevel() {
        Preferences::set(package_key, packageNumber);
        Preferences::set(level_key, levelNumber);
        const std::string file = file_of(packageNumber, levelNumber);
        log_info(file);
        if (ways.empty()) return ui::toast(*canvas, "还没有线");
        if (std::filesystem::exists(file)) return ui::toast(*canvas, "这一关已经有了");
        // Strokes over the same pair of dots are joined into one edge before writing. The closing
        // newline does no harm, as read_ways trims the text.
        const bool written = SafeFile::write(file, write_ways(join_strokes(ways)) + "\n");
        ui::toast(*canvas, written ? "保存好了" : "保存不了");
    }

    // Neither number goes below 1; there is no upper limit here, even beyond the worlds and levels
    // that the game knows.
    void change_numbers(int packages, int levels) {
        packageNumber = std::max(packageNumber + packages, 1);
        levelNumber = std::max(levelNumber + levels, 1);
        show_numbers();
    }

  private:
    void show_numbers() {
        packageInput->text = std::to_string(packageNumber);
        levelInput->text = std::to_string(levelNumber);
    }

    /// Whether a stroke runs from there to there.
    bool runs(int start, int end, bool only_one_way) const {
        return std::any_of(ways.begin(), ways.end(), [&](const OneLine_Ways& way) {
            return way.startingGridPosition == start && way.endGridPositon == end &&
                   (way.one_way() || !only_one_way);
        });
    }

    /// Every stroke begins where the last one ended.
    void CanStartLine() {
        const int position = position_at(pointer_);
        if (ways.empty() || position == ways.back().endGridPositon) from = position;
    }

    // A stroke counts when it joins two different dots and does not run against an arrow; going
    // over an edge again is allowed.
    void EndLine() {
        const int to = position_at(pointer_);
        if (from != 0 && to != 0 && to != from && !runs(to, from, true))
            ways.push_back({from, to, static_cast<int>(ways.size()) + 1});
        // Cleared after a refused stroke too, or the loose band would go on following the pointer.
        from = 0;
    }

    // The end of the last stroke is tested first, because that dot is also a used one and would
    // otherwise turn yellow. It is where the next stroke must begin.
    Color color_of(int position) const {
        if (!ways.empty() && ways.back().endGridPositon == position) return Color::hex(0x52a8ff);
        for (const OneLine_Ways& way : ways)
            if (way.startingGridPosition == position || way.endGridPositon == position)
                return Color::hex(0xffdd15);
        return Color::white;
    }

    std::vector<OneLine_Ways> ways;  // a stroke each, in drawing order
    int from = 0;                    // where the stroke being made begins
    vec2 pointer_{0};
    int packageNumber = 1, levelNumber = 1;
};

// The label goes out through shown, which keep() fills. The clicks happen long after this call, so
// they copy change; a reference to it would dangle, since the callers pass a temporary.
void add_number(Object& canvas, const char* name, const char* words, float y, Ref<Label>& shown,
                const std::function<void(int)>& change) {
    Object& plate = ui::plate(canvas, name).size(330, 210).at(Corner::top_left, {20, y});
    ui::text(plate, "Words", words, 44, Color::white).across(Corner::top, 70);
    ui::text(plate, "Number", "", 64, look::gold).size(100, 100).at(Corner::bottom, {0, 24}).keep(shown);
    ui::icon_button(plate, "Less", "minus", Style::plain)
        .size(96, 96)
        .at(Corner::bottom_left, {14, 24})
        .click([change] { change(-1); });
    ui::icon_button(plate, "More", "plus", Style::plain)
        .size(96, 96)
        .at(Corner::bottom_right, {-14, 24})
        .click([change] { change(1); });
}

void build_scene() {
    Camera& camera = Object::make("Camera").add<Camera>();
    camera.size = 4.05f;
    // The middle of the 140 positions: x runs from -2.67 to 3.33 and y from 3.7 down to -2.37.
    // Another grid needs another centre.
    camera.transform().set_local_position({0.33f, 0.67f, -10});
    Object::make("Pattern").add<BackgroundRunning>();
    auto& creator = Object::make("LevelCreator").add<OneLine_LevelCreator>();
    for (int position = 1; position <= positions; ++position)
        Object::make("Dot" + std::to_string(position)).add<WorldText>([&](WorldText& number) {
            number.text = std::to_string(position);
            number.style = {.size = 0.17f, .weight = Weight::bold, .color = look::ink};
            // The numbers lie a layer up, so that the dots painted by the creator do not hide
            // them.
            number.order_in_layer = 1;
            number.transform().set_position(vec3(place_of(position), 0));
        });
    Object& canvas = ui::canvas("Canvas");
    creator.canvas = canvas;
    add_number(canvas, "Package", "世界", -20, creator.packageInput,
               [&](int by) { creator.change_numbers(by, 0); });
    // The plate above begins at -20 and is 210 high, so -250 leaves a gap of 20.
    add_number(canvas, "Level", "关卡", -250, creator.levelInput,
               [&](int by) { creator.change_numbers(0, by); });
    Object& buttons = ui::column(canvas, "Buttons", 26).size(330, 700).at(Corner::right, {-20, 0});
    ui::button(buttons, "Undo", "退一步").size(320, 130).click([&] { creator.Undo(); });
    ui::button(buttons, "OneWay", "单向", Style::warm).size(320, 130).click([&] { creator.SetOneWay(); });
    ui::button(buttons, "Export", "保存", Style::good).size(320, 130).click([&] { creator.ExportLevel(); });
}

const SceneEntry scene{"OneLineLevelCreator", build_scene};

}  // namespace
}  // namespace vt::one_stroke
