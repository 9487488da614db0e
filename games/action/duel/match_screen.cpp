// The screen of a match.
#include "engine/ui/build.h"
#include "games/action/duel/arena.h"
#include "games/action/duel/game_manager.h"
#include "games/common/parts.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

using ui::Corner;
using ui::Style;

/// Three steps, and then the fight begins.
std::shared_ptr<const Clip> countdown() {
    // The label jumps up just after seconds 1, 2 and 3, when the events change the number, and
    // shrinks in between. The last 0.3 seconds let it vanish while the fight already runs.
    // "Countdown" is the name of the label's object, so the two must change together.
    Clip clip = Clip(3.3f)
                    .scale({{0, 0},
                            {0.2f, 1, ease::out_back},
                            {1, 0.8f},
                            {1.15f, 1.2f},
                            {2, 0.8f},
                            {2.15f, 1.2f},
                            {3, 0.8f},
                            {3.08f, 1.2f},
                            {3.3f, 0, ease::in_quad}},
                           "Countdown")
                    .event(1, "DecreaseCountdown")
                    .event(2, "DecreaseCountdown")
                    .event(3, "DecreaseCountdown")
                    .event(3, "StartingGame");
    return std::make_shared<const Clip>(std::move(clip));
}

// Makes one line of the end card and returns its value label, which stays empty until the score
// board fills it. The lines are 104 high and their y values 124 apart, which leaves gaps of 20.
Ref<Label> add_result(Object& card, const char* name, const char* caption, float y) {
    Object& line = ui::well(card, name).size(700, 104).at(Corner::top, {0, y});
    ui::text(line, "Caption", caption, look::small_size, look::faint_ink).fill({36, 0, 36, 0})->style.align =
        TextStyle::Align::left;
    Label& value = ui::number(line, "Value", "", 64).fill({200, 0, 36, 0});
    value.style.align = TextStyle::Align::right;
    return value;
}

// The card starts hidden and is turned on by the "End" clip. The handlers may hold the manager by
// reference because the card is a child of the manager's own object.
void build_end(Object& canvas, DuelmarkPlayerGameManager& manager, DuelmarkPlayerScoreCounter& board) {
    Object& card = ui::card(canvas, "EndScreen").size(860, 960).at(Corner::centre, {0, -90}).hidden();
    ui::image(card, "Picture").size(560, 420).at(Corner::top, {0, 190}).keep(manager.endScreen);
    board.scoreText = add_result(card, "Score", "得分", -250);
    board.difficultyText = add_result(card, "Difficulty", "难度", -374);
    board.timePlayedText = add_result(card, "Time", "时间", -498);
    ui::button(card, "Replay", "再来一局", Style::good)
        .size(700, 140)
        .at(Corner::bottom, {0, 196})
        .click([&manager] { manager.Replay(); });
    ui::button(card, "ExitToMenu", "返回菜单", Style::quiet)
        .size(700, 120)
        .at(Corner::bottom, {0, 48})
        .click([&manager] { manager.ExitToMenu(); });
}

// The arena comes first, since its canvas carries everything else here and its sign is handed to
// the manager.
Object& build_match() {
    Object& screen = Object::make("Gameplay");
    DuelmarkPlayerScriptStart& start = screen.add<DuelmarkPlayerScriptStart>();
    const Arena arena = add_arena(screen, start);

    // The countdown calls the manager, so it plays on the manager's own object.
    Object& shown = ui::box(arena.canvas, "GameManager").fill();
    DuelmarkPlayerScoreCounter& board = shown.add<DuelmarkPlayerScoreCounter>();
    DuelmarkPlayerGameManager& manager = shown.add<DuelmarkPlayerGameManager>();
    // The manager goes to the front of the list, ahead of whatever add_arena has entered there.
    start.startables.insert(start.startables.begin(), shown);
    manager.eventSign = arena.sign;
    manager.winScreenImage = hub::picture("duel", "won");
    manager.loseScreenImage = hub::picture("duel", "lost");
    const auto outlined = [](Label& label) { letter(label, 14); };
    ui::text(shown, "HowTo", "", 96, Color::white)
        .size(1000, 140)
        .at(Corner::centre, {0, 330})
        .with(outlined)
        .keep(manager.howToText);
    ui::number(shown, "Countdown", "3", 300, look::spark)
        .size(500, 380)
        .with(outlined)
        .keep(manager.countdownText);
    build_end(shown, manager, board);

    // The key at 0 shows the card in the same moment as its growth from 0.3 begins; its name must
    // stay that of the card in build_end.
    const auto end = std::make_shared<const Clip>(
        Clip(0.4f).shown({{0, 1}}, "EndScreen").scale({{0, 0.3f}, {0.4f, 1, ease::out_back}}, "EndScreen"));
    // The countdown needs no call, as the animator starts in it; the end is reached only through
    // the trigger "EndGame".
    manager.anim = shown.add<Animator>()
                       .state("Countdown", countdown())
                       .state("End", end)
                       .start_in("Countdown")
                       .on_trigger("EndGame", "End");
    return screen;
}

// The loading manager puts this name together from "Duelmark" and "Gameplay", and later finds the
// screen to remove by its object name "Gameplay".
const TemplateEntry match{"DuelmarkGameplay", build_match};

}  // namespace
}  // namespace vt::duel
