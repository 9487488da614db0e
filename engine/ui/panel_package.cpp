/*
 * Turns a YAML list into a tree of UI objects and lets a program address them by name afterwards.
 * load() parses a package once and keeps its nodes by name; make() walks them, picks a builder
 * from kinds() for each entry, gives the result its place and goes on to its nested parts.
 * Mistakes travel as exceptions up to the list entry they belong to, where they are logged, so the
 * neighbours are still built. Changing texts and visibility works on the finished objects alone,
 * no longer on the YAML.
 */
#include "engine/ui/panel_package.h"

#include <yaml-cpp/yaml.h>

#include <functional>
#include <map>
#include <set>

#include "engine/assets/resources.h"
#include "engine/platform/log.h"
#include "engine/ui/build.h"

namespace vt {
namespace {

using ui::Corner;
using ui::Made;
using ui::Style;

/// A mistake in the file, with the place where it stands.
struct Mistake : std::runtime_error {
    // The parser counts lines from 0, people from 1.
    Mistake(const YAML::Node& node, const std::string& what)
        : std::runtime_error("line " + std::to_string(node.Mark().line + 1) + ": " + what) {}
};

// Looks a word up in the table of those allowed. A node that isn't a single word throws the
// parser's own exception, an unlisted word a Mistake; build_parts() catches both.
template <class T>
T chosen(const YAML::Node& node, const std::map<std::string, T>& words) {
    const auto found = words.find(node.as<std::string>());
    if (found == words.end()) throw Mistake(node, "unknown word " + node.as<std::string>());
    return found->second;
}

Corner corner(const YAML::Node& node) {
    return chosen<Corner>(node, {{"centre", Corner::centre},
                                 {"top", Corner::top},
                                 {"bottom", Corner::bottom},
                                 {"left", Corner::left},
                                 {"right", Corner::right},
                                 {"top_left", Corner::top_left},
                                 {"top_right", Corner::top_right},
                                 {"bottom_left", Corner::bottom_left},
                                 {"bottom_right", Corner::bottom_right}});
}

// A missing style is no mistake and means accent; a misspelt one is.
Style style(const YAML::Node& node) {
    if (!node) return Style::accent;
    return chosen<Style>(node, {{"accent", Style::accent},
                                {"good", Style::good},
                                {"warm", Style::warm},
                                {"bad", Style::bad},
                                {"quiet", Style::quiet},
                                {"plain", Style::plain}});
}

// Colours are given by name only, so panels keep to the common look; any other text, a hex value
// too, is a mistake.
Color color(const YAML::Node& node) {
    const std::map<std::string, Color> names = {
        {"ink", look::ink},       {"faint", look::faint_ink}, {"white", Color::white}, {"gold", look::gold},
        {"accent", look::accent}, {"good", look::good},       {"warm", look::warm},    {"bad", look::bad},
        {"quiet", look::quiet},   {"clear", Color::clear}};
    return chosen<Color>(node, names);
}

// A key that is absent gives an empty text, without a mistake.
std::string words(const YAML::Node& node, const char* key = "words") {
    return node[key] ? node[key].as<std::string>() : std::string();
}
float number(const YAML::Node& node, const char* key, float otherwise) {
    return node[key] ? node[key].as<float>() : otherwise;
}

using Build = std::function<Object&(Object& parent, const std::string& name, const YAML::Node& node)>;

template <class T>
Object& coloured(Made<T> made, const YAML::Node& node) {
    // Without the word the part keeps the colour its builder gave it.
    if (node["color"]) made->set_color(color(node["color"]));
    return made;
}

/// Gives a part's inner text the name by which a program finds it.
void rename(Object& part, const char* child, const YAML::Node& name) {
    // Without a name in the file the child keeps the one its builder gave it. Two such parts on
    // one panel then share that name, and find() stops at the first.
    if (name) part.at(child).set_name(name.as<std::string>());
}

vec4 edges(const YAML::Node& node) {
    // For a fill the order is left, bottom, right, top, as Rect::fill() takes it. With fewer than
    // four numbers the conversion of the absent one throws, and the entry is logged.
    return {node[0].as<float>(), node[1].as<float>(), node[2].as<float>(), node[3].as<float>()};
}

// The table from the word for a kind to its builder, made at the first call and kept, so iterators
// into it stay valid. A builder reads only the words special to its kind; place() reads those
// common to all. A new word also has to go into check_words(), or entries using it are refused.
const std::map<std::string, Build>& kinds() {
    static const std::map<std::string, Build> all = {
        {"box",
         [](Object& parent, const std::string& name, const YAML::Node&) -> Object& {
             return ui::box(parent, name).object();
         }},
        {"card",
         [](Object& parent, const std::string& name, const YAML::Node&) -> Object& {
             return ui::card(parent, name);
         }},
        {"plate",
         [](Object& parent, const std::string& name, const YAML::Node&) -> Object& {
             return ui::plate(parent, name);
         }},
        {"banner",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return ui::banner(parent, name, words(node), style(node["style"]));
         }},
        {"value",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             Object& made = ui::value(parent, name, words(node));
             rename(made, "Caption", node["caption"]);
             rename(made, "Value", node["shown"]);
             return made;
         }},
        {"well",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return coloured(ui::well(parent, name), node);
         }},
        {"veil",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return coloured(ui::veil(parent, name), node);
         }},
        {"icon",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return coloured(ui::icon(parent, name, words(node, "picture")), node);
         }},
        {"text",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             auto made = ui::text(parent, name, words(node), number(node, "font", look::text_size));
             if (node["bold"] && node["bold"].as<bool>()) made->style.weight = Weight::bold;
             if (node["align"])
                 made->style.align =
                     chosen<TextStyle::Align>(node["align"], {{"left", TextStyle::Align::left},
                                                              {"centre", TextStyle::Align::centre},
                                                              {"right", TextStyle::Align::right}});
             return coloured(made, node);
         }},
        {"title",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return coloured(ui::title(parent, name, words(node)), node);
         }},
        {"button",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return ui::button(parent, name, words(node), style(node["style"]));
         }},
        {"icon_button",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return ui::icon_button(parent, name, words(node, "picture"), style(node["style"]));
         }},
        {"drop_down",
         [](Object& parent, const std::string& name, const YAML::Node&) -> Object& {
             return ui::drop_down(parent, name, {});
         }},
        {"setting",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             Object& made = ui::setting(parent, name, words(node), {});
             rename(made, "Name", node["caption"]);
             return made;
         }},
        {"stars",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return ui::stars(parent, name, node["lit"] ? node["lit"].as<int>() : 0).object();
         }},
        {"row",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return ui::row(parent, name, number(node, "gap", look::gap));
         }},
        {"column",
         [](Object& parent, const std::string& name, const YAML::Node& node) -> Object& {
             return ui::column(parent, name, number(node, "gap", look::gap));
         }},
        {"choice",
         [](Object& parent, const std::string& name, const YAML::Node&) -> Object& {
             Object& object = ui::box(parent, name).object();
             // Nothing picks a child at this point: those from the entry's parts keep the state
             // they were built in until show() is called. Marking all but one as hidden gives the
             // panel a defined start.
             object.add<Choice>();
             return object;
         }},
    };
    return all;
}

/// Place and size, which every kind of part has.
void place(Object& object, const YAML::Node& node) {
    Made<Rect> part(object.need<Rect>());
    if (const YAML::Node size = node["size"]) part.size(size[0].as<float>(), size[1].as<float>());
    if (const YAML::Node at = node["at"]) {
        // Either a corner alone, as in "at: bottom", or a list with the way from it: [top, 0, -60]
        // gives Corner::top and the offset (0, -60).
        if (at.IsScalar())
            part.at(corner(at));
        else
            part.at(corner(at[0]), {at[1].as<float>(), at[2].as<float>()});
    }
    if (node["fill"]) part.fill(edges(node["fill"]));
    if (node["stacked"]) part.stacked(number(node, "gap", look::gap), edges(node["stacked"]));
    if (node["floating"] && node["floating"].as<bool>()) part.floating();
    if (const YAML::Node across = node["across"])
        part.across(corner(across[0]), across[1].as<float>(), across[2].as<float>(), across[3].as<float>());
    // Looked up after the builder and the stacked word have run, so that a Stack from either is
    // found. Both values are written even when the file doesn't mention them, which replaces
    // earlier ones by 0.5. The stack's align is called "cross" in the file, because "align"
    // belongs to texts.
    if (Stack* stack = object.get<Stack>()) {
        stack->justify = number(node, "justify", 0.5f);
        stack->align = number(node, "cross", 0.5f);
    }
    if (node["pops"] && node["pops"].as<bool>()) ui::pop_up(object);
    if (node["hidden"] && node["hidden"].as<bool>()) object.set_active(false);
}

// The parsed packages, shared by load() and make(). Entries are never removed, so each is parsed
// successfully once at most.
std::map<std::string, YAML::Node>& loaded() {
    static std::map<std::string, YAML::Node> packages;
    return packages;
}

/// What a part may say of itself after its kind and name.
void check_words(const YAML::Node& node) {
    static const std::set<std::string> known = {
        "align",    "at",    "across", "bold",    "caption", "color", "cross", "fill",
        "floating", "font",  "gap",    "hidden",  "justify", "lit",   "parts", "picture",
        "pops",     "shown", "size",   "stacked", "style",   "words"};
    // Starts behind the first pair, which is the kind and name; the caller has made sure that
    // there is one. The set is common to all kinds, so a known word that a kind doesn't read, such
    // as "lit" on a title, passes without effect.
    for (auto entry = std::next(node.begin()); entry != node.end(); ++entry)
        if (!known.contains(entry->first.as<std::string>()))
            throw Mistake(entry->first, "unknown word " + entry->first.as<std::string>());
}

// Declared ahead because build_part() and build_parts() call each other.
void build_parts(Object& parent, const YAML::Node& parts, const std::string& package);

void build_part(Object& parent, const YAML::Node& node, const std::string& package) {
    if (!node.IsMap() || node.size() == 0) throw Mistake(node, "a part needs its kind and name");
    // The kind has to be the first key of the entry. For "button: startGame" with words and style
    // below it, the first pair selects the builder "button" and names the object startGame; the
    // remaining pairs are its words.
    const auto first = node.begin();
    const auto kind = kinds().find(first->first.as<std::string>());
    if (kind == kinds().end())
        throw Mistake(first->first, "there is no kind of part " + first->first.as<std::string>());
    // Checked before anything is built, so an entry with an unknown word leaves no object behind.
    check_words(node);
    // From here on the object exists. A mistake in place() leaves it on the panel with what was
    // set until then, but without its nested parts.
    Object& object = kind->second(parent, first->second.as<std::string>(), node);
    place(object, node);
    if (node["parts"]) build_parts(object, node["parts"], package);
}

void build_parts(Object& parent, const YAML::Node& parts, const std::string& package) {
    for (const YAML::Node& node : parts) {
        // Caught for each entry, at each depth: a mistake in a nested part costs that part alone,
        // not its parent or siblings. A Mistake knows its own line; for the parser's exceptions
        // the line where the entry begins is logged.
        try {
            build_part(parent, node, package);
        } catch (const YAML::Exception& mistake) {
            log_error("panel " + package + ": line " + std::to_string(node.Mark().line + 1) +
                      " and on: " + mistake.msg);
        } catch (const Mistake& mistake) {
            log_error("panel " + package + ": " + mistake.what());
        }
    }
}

}  // namespace

bool PanelPackage::load(const std::string& package) {
    if (loaded().contains(package)) return true;
    const auto text = Resources::text("panels/" + package);
    if (!text) {
        log_error("there is no panel " + package);
        return false;
    }
    try {
        // The right side is evaluated first. Text that can't be parsed therefore leaves no entry,
        // and the next call tries again.
        loaded()[package] = YAML::Load(*text);
        return true;
    } catch (const YAML::Exception& mistake) {
        log_error("panel " + package + ": " + mistake.what());
        return false;
    }
}

Object& PanelPackage::make(const std::string& package, Object& parent) {
    // The result isn't needed, as the lookup below decides. When loading fails, the caller still
    // gets a root that fills the parent, only without parts.
    load(package);
    // The return type must be spelled out: a deduced one would drop the reference.
    return build_asleep([&]() -> Object& {
        Object& root = ui::box(parent, package).fill().object();
        if (const auto found = loaded().find(package); found != loaded().end())
            build_parts(root, found->second, package);
        return root;
    });
}

// Asks the object itself before going down into its children in order, and the first hit ends the
// search. Names should therefore be unique within a panel.
Object* PanelPackage::find(Object& root, std::string_view part) {
    if (Object* child = root.find(part)) return child;
    for (const auto& child : root.children())
        if (Object* found = find(*child, part)) return found;
    return nullptr;
}

void PanelPackage::set_text(Object& root, std::string_view part, const std::string& text) {
    Object* object = find(root, part);
    if (!object) return;
    // Asked before looking for a label, since a label may lie among the choice's own children. A
    // name that isn't found changes nothing.
    if (Choice* choice = object->get<Choice>()) return choice->show(text);
    if (Label* label = object->get_in_children<Label>(true)) label->text = text;
}

void PanelPackage::set_visible(Object& root, std::string_view part, bool visible) {
    if (Object* object = find(root, part)) object->set_active(visible);
}

void Choice::show(std::string_view child) {
    // Every child is set, so the one shown before goes out in the same pass. A name that no child
    // has hides them all.
    for (const auto& each : object().children()) each->set_active(each->name() == child);
}

}  // namespace vt
