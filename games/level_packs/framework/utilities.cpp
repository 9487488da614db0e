/*
 * Helpers without state of their own for the screen and its pointers, the scene, pictures, text
 * and files. The file searches read folders in sorted order and report errors as missing entries
 * instead of throwing. The text helpers that change or hash characters work on UTF-16 units, while
 * splitting and file patterns work on bytes.
 */
#include "games/level_packs/framework/utilities.h"

#include <cstdio>
#include <deque>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/platform/host.h"
#include "engine/platform/utf8.h"
#include "engine/scene/time.h"
#include "games/level_packs/framework/graphic.h"
#include "games/level_packs/framework/md5.h"

namespace vt::level_packs {
namespace {

constexpr vec2 reference_screen(1080, 1920);

/// What a folder holds, in the order of the names; nothing where it can't be read.
std::vector<std::filesystem::path> entries(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> found;
    std::error_code error;
    // A failure partway ends the loop and keeps the entries found so far.
    for (std::filesystem::directory_iterator entry(folder, error), end; !error && entry != end;
         entry.increment(error))
        found.push_back(entry->path());
    // The file system promises no order, and without sorting the searches could give different
    // results on different machines.
    std::sort(found.begin(), found.end());
    return found;
}

bool is_folder(const std::filesystem::path& path) {
    std::error_code error;
    // The status of the link itself, so linked folders aren't entered and a link to a parent can't
    // send a search round in circles. is_file does follow links.
    return std::filesystem::is_directory(std::filesystem::symlink_status(path, error));
}

bool is_file(const std::filesystem::path& path) {
    std::error_code error;
    return std::filesystem::is_regular_file(path, error);
}

// The whole name has to fit, and case counts. A star either stands for nothing and is dropped, or
// takes one byte and stays: for "a.png" and "*.png" it takes "a", then is dropped, and ".png"
// matches itself. A question mark takes exactly one byte.
bool matches(std::string_view name, std::string_view pattern) {
    if (pattern.empty()) return name.empty();
    if (pattern[0] == '*')
        return matches(name, pattern.substr(1)) || (!name.empty() && matches(name.substr(1), pattern));
    return !name.empty() && (pattern[0] == '?' || pattern[0] == name[0]) &&
           matches(name.substr(1), pattern.substr(1));
}

// Gives one part more than there are separators, empty ones included: "a,,b" gives "a", "" and
// "b", and an empty text gives one empty part.
std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (std::size_t end = text.find(separator); end != std::string_view::npos; end = text.find(separator)) {
        parts.emplace_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    parts.emplace_back(text);
    return parts;
}

}  // namespace

double Utilities::SystemTimeInMilliseconds() {
    return static_cast<double>(Time::utc_milliseconds());
}

// The camera's extent is measured from its middle, hence the doubling. It is 0 without a main
// camera, so check before dividing by it.
float Utilities::WorldWidth() {
    const Camera* camera = Camera::main();
    return camera ? 2 * camera->half_extent().x : 0;
}
float Utilities::WorldHeight() {
    const Camera* camera = Camera::main();
    return camera ? 2 * camera->half_extent().y : 0;
}
// The share of the reference width: a screen 540 pixels wide gives 0.5.
float Utilities::XScale() {
    return Surface::screen_size().x / reference_screen.x;
}
float Utilities::YScale() {
    return Surface::screen_size().y / reference_screen.y;
}

int Utilities::GCD(int a, int b) {
    // Tries each number downwards from the smaller one, so the first that fits is the greatest: 12
    // and 18 stop at 6. The time grows with the smaller number. If either is below 2, the loop
    // doesn't run and the result is 1.
    for (int n = std::min(a, b); n > 1; --n)
        if (a % n == 0 && b % n == 0) return n;
    return 1;
}

// Counterclockwise for positive degrees, with y upwards: (1, 0) by 90 becomes about (0, 1).
vec2 Utilities::Rotate(vec2 v, float degrees) {
    const float angle = degrees * 0.017453292f;
    return {std::cos(angle) * v.x - std::sin(angle) * v.y, std::sin(angle) * v.x + std::cos(angle) * v.y};
}

vec2 Utilities::MousePosition() {
    // Takes the first touch whose id isn't 0. The origin stands for none, which can't be told from
    // a touch at that very place.
    for (const Pointer& touch : Input::touches())
        if (touch.id != 0) return touch.position;
    return {0, 0};
}
bool Utilities::MouseDown() {
    return Input::pointer().pressed;
}
bool Utilities::MouseUp() {
    return Input::pointer().released;
}
bool Utilities::MouseNone() {
    return Input::touches().empty();
}

Camera* Utilities::GetCanvasCamera(const Rect& canvasChild) {
    const Canvas* canvas = GetCanvas(canvasChild);
    // Null both without a canvas and for a canvas that isn't in the world.
    return canvas && canvas->in_world ? Camera::main() : nullptr;
}

void Utilities::SetAlpha(UiPart& graphic, float alpha) {
    set_color_of(graphic, color_of(graphic).with_alpha(alpha));
}

void Utilities::SetLayer(Object& object, int layer, bool applyToChildren) {
    if (applyToChildren)
        object.set_layer_of_all(layer);
    else
        object.set_layer(layer);
}

void Utilities::DestroyAllChildren(Object& parent) {
    // Goes from last to first, so the indices still to come stay valid even if a child leaves the
    // list at once.
    for (int i = parent.child_count() - 1; i >= 0; --i) destroy(parent.child(i));
}

std::shared_ptr<const Picture> Utilities::CreateTexture(int width, int height, const Color& color) {
    Pixels pixels{width, height, {}};
    pixels.bytes.reserve(static_cast<std::size_t>(width) * height * 4);
    for (int i = 0; i < width * height; ++i)
        for (const float channel : {color.r, color.g, color.b, color.a})
            pixels.bytes.push_back(
                static_cast<std::uint8_t>(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255)));
    return Picture::from(pixels);
}

vec2 Utilities::SwitchToLayoutRect(const Rect& from, const Rect& to) {
    return vec2(to.transform().to_local(from.transform().position()));
}

std::string Utilities::CalculateMD5Hash(std::string_view input) {
    std::string ascii;
    for (const char16_t unit : to_utf16(input)) ascii += unit < 128 ? static_cast<char>(unit) : '?';
    return md5_text(ascii);
}

std::vector<std::vector<std::string>> Utilities::ParseCSVFile(std::string_view fileContents, char delimiter) {
    // Quotes have no special meaning, and a carriage return stays in the last field. A line break
    // at the end adds a row with one empty field: "a,b" and a break give two rows.
    return Map(split(fileContents, '\n'),
               [delimiter](const std::string& line) { return split(line, delimiter); });
}

std::optional<std::filesystem::path> Utilities::FindFile(std::string_view fileName,
                                                         const std::filesystem::path& directory) {
    const auto found = entries(directory);
    // Compares names without their last extension, so "level" finds "level.json". The files of a
    // folder come before those of its subfolders, which are then searched one by one to their full
    // depth.
    for (const auto& entry : found)
        if (is_file(entry) && entry.stem() == fileName) return entry;
    for (const auto& entry : found)
        if (is_folder(entry))
            if (auto file = FindFile(fileName, entry)) return file;
    return std::nullopt;
}

std::vector<std::filesystem::path> Utilities::GetFilesRecursively(const std::filesystem::path& path,
                                                                  std::string_view searchPattern) {
    std::vector<std::filesystem::path> files;
    // A queue makes the search go level by level. The pattern is tested on file names alone, so
    // folders are entered whatever they are called.
    std::deque<std::filesystem::path> folders{path};
    for (; !folders.empty(); folders.pop_front())
        for (const auto& entry : entries(folders.front())) {
            if (is_folder(entry)) folders.push_back(entry);
            if (is_file(entry) && matches(entry.filename().string(), searchPattern)) files.push_back(entry);
        }
    return files;
}

void Utilities::CallExternalAndroid(const std::string& methodname, const std::vector<std::string>& args) {
    Host::current().call(methodname, args);
}

std::string ShuntboxUtilities::EncryptDecrypt(std::string_view text, int key) {
    std::u16string units = to_utf16(text);
    // Applying the same key twice gives each unit back: 65 with key 1 becomes 64, then 65 again.
    // Only the low 16 bits of the key count.
    for (char16_t& unit : units) unit = static_cast<char16_t>(unit ^ key);
    return to_utf8(units);
}

std::string ShuntboxUtilities::FormatTimer(float elapsedTime) {
    // Fractions of a second are dropped: 125.7 gives 2 minutes and 5 seconds, "02:05". There are
    // no hours, so 3600 gives "60:00".
    const int minutes = static_cast<int>(std::floor(elapsedTime / 60));
    const int seconds = static_cast<int>(elapsedTime) - minutes * 60;
    char text[32];
    std::snprintf(text, sizeof text, "%02d:%02d", minutes, seconds);
    return text;
}

void ShuntboxUtilities::SetGridCellSize(Grid& grid) {
    const vec2 size = grid.need<Rect>().size();
    const bool columns = grid.columns > 0;
    const float extent =
        columns ? size.x - grid.padding.x - grid.padding.z : size.y - grid.padding.y - grid.padding.w;
    const int count = columns ? grid.columns : 1;
    const float spacing = columns ? grid.gap.x : grid.gap.y;
    // One number for both sides makes the cells square. With a width of 320, padding of 10 on each
    // side, 3 columns and gaps of 15, it is (300 - 30) / 3 = 90. Without a column count, a single
    // row fills the height.
    grid.cell = vec2((extent - spacing * static_cast<float>(count - 1)) / static_cast<float>(count));
}

}  // namespace vt::level_packs
