// The screen on which a character is chosen.
#include "engine/physics/collider2.h"
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "games/action/duel/character_select.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/menu.h"
#include "games/action/duel/player.h"
#include "games/common/parts.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

using ui::Corner;
using ui::Style;

constexpr float belt_height = -0.55f;
// Long enough to slide: moved by off_screen to one side, its short end still reaches 32 - 16.8 =
// 15.2 from the middle.
constexpr float belt_length = 64;
constexpr vec2 slot_place{0, 1.35f};
// One piece is thus 1.4 long. A slide by whole pieces ends on the same pattern, so the belt looks
// unmoved when it is put back; a new belt picture with other proportions needs a new distance
// here.
constexpr float off_screen = 16.8f;  // as far as twelve pieces of the belt

/// A fighter that neither acts nor moves.
Object& add_model(Object& parent, const char* name, vec2 place) {
    // Uses the player's own template, so looks and shots are those of a match. What differs is set
    // on the copy below.
    Object& fighter = *Templates::make("DuelmarkPlayer", &parent);
    fighter.set_name(name);
    // A kinematic body doesn't answer to forces, so the recoil of its shots can't push the model
    // out of place.
    fighter.need<Body2>().type = BodyType::kinematic;
    fighter.transform().set_position(vec3(place, 0));
    return fighter;
}

void add_belt(Object& screen) {
    Object& canvas = add_world_canvas(screen, "Belt", {belt_length, 2}, depth::zone);
    canvas.transform().set_local_position({0, belt_height, 0});
    // The belt's measures are in world units, but an image on a canvas is sized in canvas units,
    // hence the division by canvas_unit.
    Object& belt = ui::image(canvas, "ConveyorBelt", hub::picture("duel", "belt"))
                       .size(vec2(belt_length, 0.9f) / canvas_unit);
    Image& image = belt.need<Image>();
    image.fill = Image::Fill::tiled;
    // Scales the tiles so that one is exactly as high as the belt: the belt's height in canvas
    // units, divided by the picture's height in pixels. Without it the belt could show several
    // rows, or part of one.
    image.pixel = 0.9f / canvas_unit / image.picture->size().y;
    image.takes_presses = false;
}

/// What ends the demo's bullets, all around and out of view.
void add_stops(Object& screen) {
    // The stops form a closed ring. Their centres lie 17 out and they are 2 thick, so each covers
    // 16 to 18; with a length of 36 they reach 18 to both sides and overlap at the corners,
    // leaving no gap for a slanting shot.
    for (const vec2 side : {vec2(-1, 0), vec2(1, 0), vec2(0, -1), vec2(0, 1)}) {
        Object& stop = Object::make("Stop", screen);
        stop.set_tag("Wall");
        stop.transform().set_local_position(vec3(side * 17.0f, 0));
        stop.add<BoxCollider2>().size = side.x != 0 ? vec2(2, 36) : vec2(36, 2);
    }
}

// Leaves the value empty and returns its label, so that the stats component can fill it in
// whenever the character changes.
Ref<Label> add_stat(Object& window, const char* name, const char* icon, const char* caption, float y) {
    Object& line = ui::well(window, name).size(390, 104).at(Corner::top, {0, y});
    ui::image(line, "Icon", hub::picture("duel", icon)).size(84, 84).at(Corner::left, {14, 0});
    ui::text(line, "Caption", caption, 36, look::faint_ink).fill({108, 0, 130, 0})->style.align =
        TextStyle::Align::left;
    Label& value = ui::number(line, "Value", "", 54).fill({220, 0, 22, 0});
    value.style.align = TextStyle::Align::right;
    return value;
}

void add_stats(Object& canvas) {
    // Its clip holds scale 0 until 1.15 s and reaches full size at 1.4 s, so the window is there
    // from the start but can't be seen at first.
    Object& window = ui::card(canvas, "StatsWindow").size(440, 560).at(Corner::right, {-36, 70});
    // It comes with the first character.
    window.add<Animator>()
        .state("Comes", std::make_shared<const Clip>(
                            Clip(1.4f).scale({{0, 0}, {1.15f, 0}, {1.4f, 1, ease::out_back}})))
        .start_in("Comes");
    window.add<DuelmarkPlayerCharacterSelectStats>([&](DuelmarkPlayerCharacterSelectStats& stats) {
        // Lines are 104 high and 120 apart, which leaves gaps of 16. A fifth one would need a
        // taller window.
        stats.healthText = add_stat(window, "Health", "gift_health", "生命", -56);
        stats.damageText = add_stat(window, "Damage", "gift_damage", "伤害", -176);
        // The speed is captioned as recoil, since it is the shot that moves a fighter; the help
        // window explains it in the same words.
        stats.speedText = add_stat(window, "Speed", "stat_recoil", "后坐力", -296);
        stats.bulSpeedText = add_stat(window, "BulletSpeed", "gift_quick", "弹速", -416);
    });
}

void add_help(Object& canvas, DuelmarkPlayerUIManager& menu) {
    // The click handlers keep a reference to menu, not a copy. It belongs to the same screen as
    // the buttons, so both go together.
    Object& question = ui::icon_button(canvas, "QuestionMark", "help", Style::plain)
                           .at(Corner::top_right, {-28, -24})
                           .keep(menu.questionMark)
                           .click([&menu] { menu.ExplainStatsWindow(); });
    question.set_active(true);
    // Starts hidden. The question mark and the window's cross both call ExplainStatsWindow, so
    // that one method has to serve for opening and for closing.
    Object& window =
        ui::card(canvas, "StatsExplainWindow").size(900, 560).at(Corner::centre, {0, 60}).hidden();
    menu.statsExplainWindow = window;
    ui::text(
        window, "Words",
        "<b>生命</b>  能承受多少伤害\n<b>伤害</b>  每颗子弹的威力\n<b>后坐力</b>  每次射击把自己推开多远\n"
        "<b>弹速</b>  子弹飞得多快",
        50)
        .fill({60, 60, 60, 90})
        .with([](Label& label) {
            label.style.align = TextStyle::Align::left;
            label.style.line_height = 1.8f;
        });
    ui::icon_button(window, "Close", "cross", Style::quiet).at(Corner::top_right, {40, 40}).click([&menu] {
        menu.ExplainStatsWindow();
    });
}

Object& build_select() {
    Object& screen = Object::make("CharacterSelect");
    DuelmarkPlayerScriptStart& start = screen.add<DuelmarkPlayerScriptStart>();
    add_belt(screen);
    add_stops(screen);
    Object& canvas = ui::canvas("Interface", 0, &screen);
    // Made before the buttons, because their handlers refer to it.
    DuelmarkPlayerUIManager& menu = Object::make("UIManager", screen).add<DuelmarkPlayerUIManager>();

    // Takes the swipes wherever nothing else lies.
    Object& select = ui::veil(canvas, "SelectCharacter");
    DuelmarkPlayerSelectCharacter& pages = select.add<DuelmarkPlayerSelectCharacter>();
    select.add<DuelmarkPlayerCharacterSelectSwipe>();
    // The page logic isn't started here: it is handed to the start script through this list.
    start.startables.emplace_back(select);

    Object& slots = Object::make("Slots", screen);
    // Set before the models are added. They take their size from this parent, while add_model
    // places them by world position, so slot_place needn't be divided by 1.75.
    slots.transform().set_local_scale({1.75f, 1.75f, 1});
    for (int i = 0; i < 3; ++i)
        pages.Characters.emplace_back(add_model(slots, "Slot", {off_screen, slot_place.y}));
    // Left, middle and right, in the order that the belt's points below follow too. The same index
    // has to mean the same side in both lists.
    pages.characterTransitionPoints = {{-off_screen, slot_place.y}, slot_place, {off_screen, slot_place.y}};
    // The same distances as for the models, but in canvas units. If the two differed, the figures
    // would slide over the belt instead of riding on it.
    pages.conveyorTransitionPoints = {{-off_screen / canvas_unit, 0}, {0, 0}, {off_screen / canvas_unit, 0}};

    // Not under the slots, so it keeps its normal size, and it stands below the belt.
    Object& demo = add_model(screen, "Demo", {0, -2.5f});
    pages.DemoCharacter = demo;
    demo.add<DuelmarkPlayerCharacterSelectShooting>().pl = demo.need<DuelmarkPlayerPlayer>();

    // One hidden title per character, in roster order, so a character's number also finds its
    // name. The label's place in the list is made and filled in the same statement, before the
    // list can grow again and move it.
    for (const auto& character : DuelmarkPlayerMenuSettings::Instance()->scriptableCharacters)
        ui::text(canvas, "Name", character.name, 110, Color::white)
            .size(900, 150)
            .at(Corner::centre, {0, 515})
            .with([](Label& label) { letter(label, 14); })
            .hidden()
            .keep(pages.Names.emplace_back());
    // Both arrows share one box, so the pages can show or hide them with a single reference.
    Object& arrows = ui::box(canvas, "ChangeButtons").fill().keep(pages.changeButtons);
    ui::icon_button(arrows, "Left", "arrow_left").at(Corner::centre, {-430, 150}).click([&pages] {
        pages.ChangeCharacterLeft();
    });
    ui::icon_button(arrows, "Right", "arrow_right").at(Corner::centre, {430, 150}).click([&pages] {
        pages.ChangeCharacterRight();
    });
    add_stats(canvas);
    // The choice has to be stored before the menu is loaded. The back button below skips that
    // step, so the earlier choice stands.
    ui::button(canvas, "Choose", "选择", Style::good).at(Corner::centre, {0, -510}).click([&pages, &menu] {
        pages.SelectCharacterButton();
        menu.LoadLevel("Menu");
    });
    ui::icon_button(canvas, "Back", "back", Style::plain).at(Corner::top_left, {28, -24}).click([&menu] {
        menu.LoadLevel("Menu");
    });
    add_help(canvas, menu);
    return screen;
}

// Passes the function without calling it. It must not run before the scene has made and filled the
// settings, which it reads for the names.
const TemplateEntry select{"DuelmarkCharacterSelect", build_select};

}  // namespace
}  // namespace vt::duel
