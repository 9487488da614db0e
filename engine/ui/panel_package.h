#pragma once

#include <string>
#include <string_view>

#include "engine/scene/object.h"

namespace vt {

/// A screen described in a file, made from the same parts as all others. The built-in text "panels/NAME" is a
/// YAML list:
///
///     - card: Ground             # what it is: its name
///       size: [900, 700]
///       at: [top, 0, -60]        # a corner or edge of the parent, and the way from there
///       parts:
///         - title: gameName
///           words: 快乐点击
///         - button: startGame
///           words: 开始
///           style: good
///
/// A mistake is logged with its line, and the rest is shown. content/README.md lists all kinds of parts and
/// their words.
class PanelPackage {
  public:
    /// Reads the file, so that building is quick later. False, and a log line, when it can't be read.
    static bool load(const std::string& package);
    /// Builds the screen, filling the parent, as an object of the package's name.
    static Object& make(const std::string& package, Object& parent);

    /// The part of that name, at any depth; null when there is none.
    static Object* find(Object& root, std::string_view part);
    /// Shows a text on a part: a label's words, a button's word, or, on a "choice", the child of that name
    /// alone.
    static void set_text(Object& root, std::string_view part, const std::string& text);
    static void set_visible(Object& root, std::string_view part, bool visible);
};

/// Shows one of its object's children at a time.
class Choice : public Component {
  public:
    void show(std::string_view child);
};

}  // namespace vt
