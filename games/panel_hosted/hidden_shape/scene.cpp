// What stands where in the game of shadows.
#include "engine/draw/camera.h"
#include "engine/motion/animator.h"
#include "games/panel_hosted/hidden_shape/controller.h"
#include "hub/game.h"

namespace vt::hidden_shape {
namespace {

constexpr int answers = 4;
// The row in build_scene is 4 * (450 + 28) = 1912 wide, one gap more than the four buttons and the
// three gaps between them need (1884).
constexpr vec2 answer_size{450, 190};
constexpr float gap = 28;
constexpr float card_side = 760;
constexpr float shape_side = 600;

// Makes a clip immutable and shared, so that one copy can serve several animators.
std::shared_ptr<const Clip> clip(Clip&& made) {
    return std::make_shared<const Clip>(std::move(made));
}

// The clips are function-local statics: built at the first call and shared by later ones. The
// state names are the keys by which play() finds a clip, so a name changed here must change there
// too.
void animate_shape(Object& shape) {
    static const auto show = clip(Clip(0.35f).scale({{0, 0}, {0.35f, 1, ease::out_back}}));
    static const auto hide = clip(Clip(0.4f).scale({{0, 1}, {0.4f, 0, ease::in_back}}));
    // Swells to 1.18 in the first 0.15 seconds and settles back to 1 by 0.5, while the turn swings
    // from -8 to 6 and ends at 0, so the shape finishes upright and at its own size.
    static const auto reveal = clip(Clip(0.5f)
                                        .scale({{0, 1}, {0.15f, 1.18f, ease::out_quad}, {0.5f, 1}})
                                        .turn({{0, 0}, {0.15f, -8}, {0.32f, 6}, {0.5f, 0}}));
    shape.add<Animator>().state("ObjectShow", show).state("ObjectHide", hide).state("ObjectReveal", reveal);
}

void animate_answer(Object& button) {
    static const auto show = clip(Clip(0.3f).scale({{0, 0}, {0.3f, 1, ease::out_back}}));
    static const auto hide = clip(Clip(0.3f).scale({{0, 1}, {0.3f, 0, ease::in_back}}));
    // Ends at 1.06 and the wrong one at 0.9, not at 1, so the end of the clip still tells the two
    // outcomes apart.
    static const auto right = clip(Clip(0.5f).scale({{0, 1}, {0.15f, 1.14f, ease::out_quad}, {0.5f, 1.06f}}));
    static const auto wrong =
        clip(Clip(0.4f)
                 .turn({{0, 0}, {0.08f, -5}, {0.16f, 5}, {0.24f, -4}, {0.32f, 3}, {0.4f, 0}})
                 .scale({{0, 1}, {0.4f, 0.9f}}));
    button.add<Animator>()
        .state("ButtonShow", show)
        .state("ButtonHide", hide)
        .state("ButtonCorrect", right)
        .state("ButtonWrong", wrong);
}

// Builds one button with two hidden badges. The child names "Text", "Right" and "Wrong" are what
// at() looks them up by, so they must stay as they are.
void make_answer(Object& answers_holder, int number, HSGGameController& game) {
    Object& button =
        ui::button(answers_holder, "Answer" + std::to_string(number), "", ui::Style::plain).size(answer_size);
    Label& text = button.at("Text").need<Label>();
    text.style.size = 96;
    text.style.weight = Weight::bold;
    for (const auto& [name, icon, style] :
         {std::tuple("Right", "check", look::good), std::tuple("Wrong", "cross", look::bad_low)}) {
        Object& mark = ui::well(button, name)
                           .size(96, 96)
                           .at(ui::Corner::top_right, {20, 20})
                           .hidden()
                           .with([style = style](RoundBox& box) {
                               box.set_color(style);
                               // Half of the badge's 96, which makes the rounded box a circle.
                               box.radius = 48;
                               box.border = 7;
                               box.border_color = Color::white;
                               // The badge overlaps a corner of the button; neither it nor its
                               // icon may take a press meant for the button.
                               box.takes_presses = false;
                           });
        ui::icon(mark, "Icon", icon).size(60, 60)->takes_presses = false;
    }
    button.add<Group>();
    animate_answer(button);
    // The handler keeps plain references, so the controller must outlive the last click on the
    // button.
    button.need<Button>().on_click_do([&game, &button] { game.ChooseAnswer(button); });
}

void build_scene() {
    add_camera();
    Object& canvas = ui::canvas("Canvas");
    Object::make("GameController").add<HSGGameController>([&](HSGGameController& game) {
        Object& panel = ui::card(canvas, "ShapeHolderPanel")
                            .size(vec2(card_side))
                            .at(ui::Corner::centre, {0, 40})
                            .hidden();
        game.ShapeHolderPanel = panel;
        game.shapeHolder = ui::image(panel, "Shape").size(vec2(shape_side)).object();
        animate_shape(*game.shapeHolder);
        game.answersHolder = ui::row(canvas, "Answers", gap)
                                 .size(answers * (answer_size.x + gap), answer_size.y)
                                 .at(ui::Corner::bottom, {0, 50})
                                 .hidden()
                                 .object();
        // answersHolder has to be set before this loop, since the buttons are built as its
        // children.
        for (int i = 0; i < answers; ++i) make_answer(*game.answersHolder, i, game);
        game.gameBase = add_game_bar();
        game.mainBase = add_start_panel();
        game.settlement = add_result_panel();
    });
}

const GameScene scene{"HSGGame", "A shadow shows a thing, whose picture is to be chosen", build_scene};

}  // namespace
}  // namespace vt::hidden_shape
