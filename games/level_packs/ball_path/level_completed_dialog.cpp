/*
 * Builds the hidden card that ends a level and plays its entrance. ShowStars first moves the
 * camera and the card so that the board and the card fit together, then starts one coroutine for
 * each star won. The coroutines run side by side and are spaced by their own waits. They find the
 * stars by tags that the builder has set, so the card must be complete before ShowStars is called.
 */
#include "games/level_packs/ball_path/level_completed_dialog.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "games/level_packs/ball_path/screens.h"
#include "games/level_packs/ball_path/sound_manager.h"

namespace vt::ball_path {
namespace {

using ui::Corner;

constexpr const char* star_tags[] = {"ui-star-1", "ui-star-2", "ui-star-3"};

/// Sparks that fly from a star in all directions.
void throw_sparks(Object& star) {
    constexpr int sparks = 10;
    for (int i = 0; i < sparks; ++i) {
        Image& spark = ui::icon(star, "Spark", "star", look::gold).size(44, 44).part();
        // Ten sparks lie 36 degrees apart, so spark 3 leaves at 108 degrees.
        const float angle = glm::radians(360.0f * static_cast<float>(i) / sparks);
        move_to(spark.object(), vec3(std::cos(angle), std::sin(angle), 0) * 210.0f, 0.6f)
            .ease(ease::out_cubic);
        scale_to(spark.object(), 0.3f, 0.6f);
        // All three motions last 0.6 seconds, so the spark is destroyed as its flight ends.
        // Nothing else may destroy it earlier, since the callback holds a plain reference.
        fade_to(spark, 0, 0.6f).then([&spark] { destroy(spark.object()); });
    }
}

}  // namespace

/// The finished track stays in view: beside the card where the screen is wide, else above it.
void BS_LevelCompletedDialog::show_track_beside(Rect& card) const {
    constexpr float gap = 60, above_board = 200, stars_above_card = 70;
    Camera& camera = *Camera::main();
    const vec2 screen = Surface::screen_size() / object().parent()->need<Canvas>().scale();
    // The camera's size is half the height it sees: with a size of 5 and a canvas 1000 high, one
    // canvas unit is 0.01 in the world.
    const float unit = 2 * camera.size / screen.y;  // of the canvas, in the world
    const vec2 board = find_object("board-image")->need<Sprite>().size / unit;
    float shrink = 1;
    vec2 board_at(0);
    // Three gaps are needed: one between the two and one at each side. A board of 900 and a card
    // of 1120 then stand at -590 and 480, which leaves 60 between them and centres the pair.
    if (board.x + card.size().x + 3 * gap <= screen.x) {
        board_at.x = -(card.size().x + gap) / 2;
        card.set_position({(board.x + gap) / 2, 0});
    } else {
        // The card will stand 30 above the lower edge, and the stars reach over its top. On a
        // canvas 1920 high with a card of 700 this gives -160, and board_top is 760, so a board of
        // 1000 shrinks to 0.92 and its centre goes to 300.
        const float card_top = gap / 2 + card.size().y + stars_above_card - screen.y / 2;
        const float board_top = screen.y / 2 - above_board;
        shrink = std::min(1.0f, (board_top - card_top) / board.y);
        board_at.y = (board_top + card_top) / 2;
        card.set_position({0, (gap + card.size().y - screen.y) / 2});
    }
    // The board itself is not touched: a larger view makes it look smaller, and a camera that
    // moves left makes it appear further right, hence the minus sign below.
    const float size = camera.size, new_size = size / shrink;
    const vec2 place = -board_at * unit / shrink;
    change_value(camera, 0, 1, 0.5f, [&camera, size, new_size, place](float share) {
        camera.size = std::lerp(size, new_size, share);
        camera.transform().set_position(vec3(place * share, camera.transform().position().z));
    }).ease(ease::in_out_sine);
}

void BS_LevelCompletedDialog::ShowStars(int count) {
    show_track_beside(object().at("Card").need<Rect>());
    // The count must not exceed three, the number of tags that light can index.
    for (int i = 0; i < count; ++i) run(light(i));
}

Sequence BS_LevelCompletedDialog::light(int index) {
    // The stars start together, so each waits for its own turn: the third, index 2, waits one
    // second.
    if (index > 0) co_await seconds(timeStep * static_cast<float>(index));
    BS_SoundManager& sounds = *BS_SoundManager::instance;
    Image& image = find_tagged(star_tags[index])->need<Image>();
    // A star that is lit already makes no second sound, but it still jumps and throws sparks.
    if (image.picture != star) {
        image.picture = star;
        const Ref<SoundSource> rising[] = {sounds.star1Sound, sounds.star2Sound, sounds.star3Sound};
        sounds.PlaySound(*rising[index]);
    }
    punch_scale(image.object(), 0.4f, 0.4f);
    throw_sparks(image.object());
}

namespace {

void build_stars(Object& card) {
    // The middle star is larger and stands 70 higher than its neighbours, which are 300 to either
    // side.
    constexpr float sizes[] = {250, 300, 250};
    for (int i = 0; i < 3; ++i)
        ui::image(card, "Star" + std::to_string(i + 1), game_picture("star_empty"))
            .size(sizes[i], sizes[i])
            .at(Corner::top, {static_cast<float>(i - 1) * 300, i == 1 ? 60 : -10})
            .object()
            .set_tag(star_tags[i]);
}

/// Of dark wood, so that the next level stands out.
void build_quiet_button(Object& parent, const char* name, const char* words, float width,
                        std::function<void()> clicked) {
    Object& button = plank(parent, name, "plank_dark").size(width, 150);
    ui::text(button, "Text", words, 60, Color::white).fill({20, 0, 20, 8}).with([](Label& label) {
        label.style.weight = Weight::bold;
        label.wraps = false;
    });
    // This comes after the text, because make_button changes just the parts that are on the button
    // by then.
    make_button(button, std::move(clicked));
}

void build_buttons(Object& card, BS_GameManager& game) {
    Object& buttons = ui::row(card, "Buttons", 40).size(1000, 170).at(Corner::bottom, {0, 52});
    build_quiet_button(buttons, "Again", "再玩一次", 310, [&game] { game.RestartLevel(); });
    build_quiet_button(buttons, "Levels", "选关", 250, [&game] { game.LoadSelectLevelScene(); });
    ui::button(buttons, "Next", "下一关", ui::Style::good).size(350, 150).click([&game] {
        game.PlayNextLevel();
    });
}

}  // namespace

BS_LevelCompletedDialog& build_level_completed_dialog(Object& canvas) {
    Object& dialog = ui::box(canvas, "LevelCompletedDialog").fill().hidden();
    // ShowStars looks the card up by this name.
    Object& card = ui::image(dialog, "Card", game_picture("panel")).size(1120, 700);
    build_stars(card);
    ui::text(card, "Title", "小球到家了！", 84, dark_wood)
        .size(900, 120)
        .at(Corner::centre, {0, -20})
        .with([](Label& label) { label.style.weight = Weight::title; });
    build_buttons(card, *BS_GameManager::instance);
    auto& script = dialog.add<BS_LevelCompletedDialog>();
    script.star = game_picture("star");
    return script;
}

}  // namespace vt::ball_path
