// The menu's screen.
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/loading.h"
#include "games/action/duel/menu.h"
#include "games/action/duel/roster.h"
#include "games/common/how_to_play_plate.h"
#include "games/common/parts.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

using ui::Corner;
using ui::Style;

constexpr const char* scene_name = "Duelmark";
/// Until the menu is seen, in seconds: in the first run the tutorial takes its place at once.
constexpr float screen_wait = 0.2f;

/// A panel comes with a spring, and goes when it is told to "Exit".
void let_spring(Object& panel) {
    // The manager's show and hide_later use the Group to allow or refuse presses, while its open
    // and close use the Animator with exactly these names.
    panel.add<Group>();
    // Static, so the clips are made once and shared by the panels.
    static const auto enter =
        std::make_shared<const Clip>(Clip(0.25f).scale({{0, 0.5f}, {0.25f, 1, ease::out_back}}));
    static const auto exit =
        std::make_shared<const Clip>(Clip(0.17f).scale({{0, 1}, {0.17f, 0, ease::in_quad}}));
    // The last name is the state that is left, so a second "Exit" doesn't start the shrinking
    // over.
    panel.add<Animator>()
        .state("Enter", enter)
        .state("Exit", exit)
        .start_in("Enter")
        .on_trigger("Exit", "Exit", "Enter");
}

/// The player's character and another one look at each other from both sides of the menu; they make room for
/// what is chosen there.
Object& add_heroes(Object& screen) {
    Object& heroes = Object::make("Heroes", screen);
    const DuelmarkPlayerMenuSettings& settings = *DuelmarkPlayerMenuSettings::Instance();
    const int chosen = settings.chosen_character();
    // Wraps round at the end of the roster: with four characters, the last one, 3, is faced by 0.
    // With a single character both sides show the same one.
    const int next = (chosen + 1) % static_cast<int>(settings.scriptableCharacters.size());
    constexpr float scale = 2;
    add_onlooker(Object::make("Left", heroes), chosen).transform().set_local_scale({scale, scale, 1});
    // The negative x scale mirrors the right one, so that it looks towards the middle.
    add_onlooker(Object::make("Right", heroes), next, true).transform().set_local_scale({-scale, scale, 1});
    constexpr float home = 7, away = 16;
    // Makes a clip that moves both in mirrored ways, "Left" with sign -1 and "Right" with 1. For
    // "First" they stand at 16 on either side until 0.2 seconds and reach 7 at 0.6; without a wait
    // the first two keys fall together at 0.
    const auto move = [](float from, float to, Ease ease, float wait = 0) {
        const auto side = [&](float sign) {
            return std::vector<Key>{{0, sign * from}, {wait, sign * from}, {wait + 0.4f, sign * to, ease}};
        };
        return std::make_shared<const Clip>(Clip(wait + 0.4f).x(side(-1), "Left").x(side(1), "Right"));
    };
    // "Come" repeats "First" without the wait, for returns from the difficulty menu. "Away" must
    // be able to leave either of them, hence the two lines that lead to "Go".
    heroes.add<Animator>()
        .state("First", move(away, home, ease::out_back, screen_wait))
        .state("Come", move(away, home, ease::out_back))
        .state("Go", move(home, away, ease::in_back))
        .start_in("First")
        .on_switch("Away", true, "Go", "First")
        .on_switch("Away", true, "Go", "Come")
        .on_switch("Away", false, "Come", "Go");
    return heroes;
}

void build_buttons(Object& main, DuelmarkPlayerUIManager& menu) {
    Object& buttons = ui::box(main, "Buttons").fill().keep(menu.buttons);
    // Needed by the manager, which refuses presses on the buttons while they wait to be hidden.
    buttons.add<Group>();
    const auto add = [&](const char* name, const char* words, Style style, vec2 size, vec2 place,
                         std::function<void()> act) {
        ui::button(buttons, name, words, style).size(size).at(Corner::centre, place).click(std::move(act));
    };
    // Two of these fill the width of the big button: centred at 180 on either side they reach from
    // 15 to 345, so 690 in all with a gap of 30.
    const vec2 half{330, 140};
    add("Fight", "开始决斗", Style::good, {690, 176}, {0, 90}, [&menu] { menu.LoadDifficultyMenu(); });
    add("Characters", "选择角色", Style::accent, half, {-180, -100},
        [&menu] { menu.LoadLevel("CharacterSelect"); });
    // The main panel is hidden here and comes back only through BackToMain, which both ways out of
    // the rules card call.
    add("Modes", "比赛规则", Style::accent, half, {180, -100}, [&menu] {
        menu.mainPanel->set_active(false);
        menu.SetGamemodesPanelActive(true);
    });
    add("TwoPlayers", "双人对战", Style::warm, half, {-180, -272}, [&menu] { menu.ComingSoonActiveTrue(); });
    add("Lessons", "教程", Style::warm, half, {180, -272}, [&menu] { menu.LoadLevel("Tutorial"); });
    ui::icon_button(buttons, "Leave", "home", Style::plain).at(Corner::top_left, {28, -24}).click([&menu] {
        menu.LoadLeavingPanel();
    });
    add_how_to_play(buttons, scene_name).at(Corner::bottom, {0, 30});
}

// Opened by LoadLeavingPanel, which hides the buttons behind it after a moment; staying brings
// them back, leaving quits the engine.
void build_leaving(Object& canvas, DuelmarkPlayerUIManager& menu) {
    Object& panel = ui::card(canvas, "LeavingPanel")
                        .size(860, 440)
                        .at(Corner::centre, {0, -60})
                        .hidden()
                        .keep(menu.leavingPanel);
    ui::text(panel, "Question", "要离开竞技场吗？", 64).size(780, 120).at(Corner::top, {0, -70});
    ui::button(panel, "Stay", "留下", Style::good)
        .size(360, 140)
        .at(Corner::bottom, {-200, 60})
        .click([&menu] { menu.FromLeavingToMenu(); });
    ui::button(panel, "Exit", "离开", Style::quiet)
        .size(360, 140)
        .at(Corner::bottom, {200, 60})
        .click([&menu] { menu.Exit(); });
    let_spring(panel);
}

// Has no button to close it: ComingSoonActiveTrue lets it go after a second.
void build_coming_soon(Object& canvas, DuelmarkPlayerUIManager& menu) {
    Object& panel = ui::plate(canvas, "ComingSoonPanel")
                        .size(620, 130)
                        .at(Corner::centre, {0, 283})
                        .hidden()
                        .keep(menu.comingSoonPanel);
    ui::text(panel, "Words", "敬请期待", 68, Color::white).fill();
    let_spring(panel);
}

// This panel has no spring and is switched on and off directly; being switched on is what makes
// its modes part read the settings into the toggles.
void build_modes(Object& canvas, DuelmarkPlayerUIManager& menu) {
    Object& panel = ui::box(canvas, "GamemodesPanel").fill().hidden().keep(menu.gamemodesPanel);
    ui::veil(panel);
    Object& card = ui::card(panel, "Card").size(1240, 1020).at(Corner::centre, {0, -40});
    ui::banner(card, "Title", "比赛规则");
    DuelmarkPlayerGameModesPanel& modes = panel.add<DuelmarkPlayerGameModesPanel>();
    // In the order of the settings list in the menu's code, because toggles and settings are
    // matched by index alone.
    const struct {
        const char* name;
        const char* words;
        const char* picture;
    } kinds[] = {
        {"noWalls", "没有墙壁", "event_open"},         {"randomWalls", "随机墙壁", "event_walls"},
        {"bouncyBullets", "弹性子弹", "event_bouncy"}, {"randomExplosions", "随机爆炸", "event_blasts"},
        {"volcano", "火山喷发", "event_volcano"},      {"increasedDamage", "伤害提升", "gift_damage"},
        {"healthRegen", "生命恢复", "gift_health"},    {"cooldownReduction", "冷却缩减", "gift_quick"},
        {"tripleBullet", "三重射击", "gift_triple"},   {"shield", "护盾", "gift_guard"}};
    // Five lines to a column: the entry with i = 7 gets row 2 of the right column, so x = 300 and
    // y = -114 - 280 = -394.
    for (std::size_t i = 0; i < std::size(kinds); ++i) {
        const auto row = static_cast<float>(i % 5);
        const float x = i < 5 ? -300 : 300;
        Object& line = ui::well(card, kinds[i].name).size(570, 126).at(Corner::top, {x, -114 - 140 * row});
        ui::image(line, "Picture", hub::picture("duel", kinds[i].picture))
            .size(96, 96)
            .at(Corner::left, {18, 0});
        ui::text(line, "Words", kinds[i].words, 48).fill({130, 0, 170, 0})->style.align =
            TextStyle::Align::left;
        // The initial "on" is only a placeholder, replaced by the stored setting when the panel
        // opens.
        modes.toggles.emplace_back(ui::toggle(line, "Switch", true).at(Corner::right, {-22, 0}).part());
    }
    // Shared by both buttons and copied into each handler, as this local is gone by the time they
    // are pressed.
    const auto close = [&menu] {
        menu.SetGamemodesPanelActive(false);
        menu.BackToMain();
    };
    ui::button(card, "Save", "确定", Style::good)
        .size(440, 130)
        .at(Corner::bottom, {0, 36})
        .click([&modes, close] {
            // Only this button stores the toggles; the cross closes without saving, and the next
            // opening shows the old values again.
            modes.SaveStatus();
            close();
        });
    ui::icon_button(card, "Close", "cross", Style::quiet).at(Corner::top_right, {40, 18}).click(close);
}

/// Three buttons that fan out in the world.
void build_difficulties(Object& screen, DuelmarkPlayerUIManager& menu) {
    Object& panel = Object::make("ChooseDifficultyPanel", screen);
    panel.set_active(false);
    menu.chooseDifficultyPanel = panel;
    let_spring(panel);
    Object& canvas = add_world_canvas(panel, "Canvas", {20, 10}, depth::burst);
    // Static because the click handlers keep a reference to their entry and run long after this
    // function has returned.
    static constexpr struct {
        const char* difficulty;
        const char* words;
        const char* picture;
        Style style;
    } kinds[] = {{"Easy", "简单", "level_easy", Style::good},
                 {"Medium", "普通", "level_medium", Style::warm},
                 {"Hard", "困难", "level_hard", Style::bad}};
    // The middle one lies over the others while they are closed.
    for (const std::size_t i : {0, 2, 1}) {
        // The building order differs from the index, but the index still tells the place: 0 is
        // left, 1 the middle and 2 right, as the manager's on_frame expects.
        const auto& kind = kinds[i];
        Object& button =
            ui::button(canvas, kind.difficulty, kind.words, kind.style).size(440, 460).click([&menu, &kind] {
                // The difficulty is stored before the match is asked for, so it is in the settings
                // when that screen is built.
                menu.ChangeDifficulty(kind.difficulty);
                menu.LoadLevel("Gameplay");
            });
        button.need<RoundBox>().radius = 70;
        // The large inset keeps the words under the picture, which ends 28 + 270 = 298 below the
        // button's top edge.
        button.at("Text").need<Rect>().fill({20, 30, 20, 330});
        ui::image(button, "Picture", hub::picture("duel", kind.picture))
            .size(270, 270)
            .at(Corner::top, {0, -28});
        // No place is set for the buttons here; the manager finds the outer two through this array
        // and moves them apart or together.
        menu.difficultyButtons[i] = button;
    }
    ui::button(canvas, "Return", "返回", Style::quiet)
        .size(330, 120)
        .at(Corner::centre, {0, -330})
        .click([&menu] { menu.BackFromDifficulty(); });
}

// Puts the heroes and the difficulty buttons into the world and the rest on a canvas. The manager
// sits on an object of its own, so its delays and on_frame go on while the panels it handles are
// switched off.
Object& build_menu() {
    Object& screen = Object::make("Menu");
    DuelmarkPlayerUIManager& menu = Object::make("UIManager", screen).add<DuelmarkPlayerUIManager>();
    // Makes the loading manager's start of the screen reach the menu's StartGame.
    screen.add<DuelmarkPlayerScriptStart>().startables.emplace_back(menu.object());
    menu.heroes = add_heroes(screen).need<Animator>();
    build_difficulties(screen, menu);

    Object& canvas = ui::canvas("Interface", 0, &screen);
    canvas.add<Group>();
    // Invisible up to 0.2 seconds and full at 0.4. Load removes the old screens 0.2 seconds after
    // a request, so in the first run the menu goes before it has faded in.
    canvas.add<Animator>()
        .state("Comes",
               std::make_shared<const Clip>(Clip(0.4f).alpha<Group>({{0, 0}, {screen_wait, 0}, {0.4f, 1}})))
        .start_in("Comes");
    Object& main = ui::box(canvas, "MainPanel").fill().keep(menu.mainPanel);
    ui::text(main, "Title", hub::title(scene_name), 150, Color::white)
        .size(1200, 200)
        .at(Corner::top, {0, -60})
        .with([](Label& label) { letter(label, 18); });
    build_buttons(main, menu);
    ui::icon_button(main, "Music", "music", Style::plain).at(Corner::top_right, {-28, -24}).click([] {
        DuelmarkPlayerLoadingManager::Instance()->Button_MusicOnClick();
    });
    // Built after the main panel so that these lie over it.
    build_coming_soon(canvas, menu);
    build_leaving(canvas, menu);
    build_modes(canvas, menu);
    return screen;
}

// The name must be "Duelmark" followed by the screen's own name, "Menu", as that is how the
// loading manager asks for it.
const TemplateEntry menu{"DuelmarkMenu", build_menu};

}  // namespace
}  // namespace vt::duel
