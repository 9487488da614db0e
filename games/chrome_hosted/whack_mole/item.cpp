/*
 * Plays one hole: a figure rises after a random wait, can be hit for a while and sinks again.
 * phase_ goes from waiting through opening and up to closing, and Init leads back to waiting.
 * on_frame ends the two timed phases, the finished fades end the other two. The collider is
 * enabled only while a figure is up and not yet hit, which keeps it to one hit each time.
 */
#include "games/chrome_hosted/whack_mole/item.h"

#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/chrome_hosted/whack_mole/manager.h"
#include "games/common/choice.h"
#include "games/common/praise.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::whack_mole {
namespace {

constexpr const char* skins[] = {"animal", "sea", "monster", "toy"};

constexpr Color faint_red = Color::hex(0xffa0a0);  // seen through a red and a green glass

constexpr float fade_seconds = 0.5f;
constexpr float strike_seconds = 0.15f;
constexpr float shortest_wait = 0.5f;
constexpr float sunk = 0.07f;  // so far below its place a figure begins to rise

// Indices of the hole's children, so they have to match the order in which the scene adds them.
enum Part { mark, hammer };

}  // namespace

// Needs the manager's instance with its chrome already there, since skin() reads the player's
// choice from it.
void WhackMole_Item::on_created() {
    skin_ = picked(skins, WhackMole_GameManager::Instance->skin());
    sr = need<Sprite>();
    box = need<Collider2>();
    sr->set_color(Color::white.with_alpha(0));
    box->set_enabled(false);
    for (const auto& child : object().children()) child->set_active(false);
}

void WhackMole_Item::on_started() {
    // Both heights are read once, before anything moves, and later moves start from them.
    figure_height_ = transform().local_position().y;
    hammer_height_ = object().child(hammer).transform().local_position().y;
    Init();
}

void WhackMole_Item::Init() {
    object().set_name("Item");
    timer = 0;
    // Drawn anew for every figure, so the holes don't keep in step.
    randTime = Random::real(shortest_wait, WhackMole_GameManager::Instance->config().RandTimeRange);
    phase_ = Phase::waiting;
}

void WhackMole_Item::on_frame() {
    const WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    if (!game.IsStartGame()) return;
    // One timer serves both phases. It counts from Init while waiting, and from the end of the
    // rise, or from a hit, while up. With a ClickWaitTime of 1, a figure hit after 0.8 seconds
    // begins to sink at 1.8.
    timer += Time::step();
    if (phase_ == Phase::waiting && timer > randTime) SetOpenColorImage();
    if (phase_ == Phase::up && timer > game.config().ClickWaitTime) SetCloseColorImage();
}

void WhackMole_Item::SetOpenColorImage() {
    // Changed at once, or on_frame would start the rise again during the fade.
    phase_ = Phase::opening;
    Id = Random::range(0, figures);
    show(skin_ + "_" + std::to_string(Id));
    transform().set_local_position({transform().local_position().x, figure_height_ - sunk, 0});
    move_y_to(object(), figure_height_, fade_seconds).ease(ease::out_cubic);
    fade_to(*sr, 1, fade_seconds).then([this] {
        // From now on it can be hit, and its hop says so.
        phase_ = Phase::up;
        timer = 0;
        box->set_enabled(true);
        punch_scale(object(), 0.16f, 0.25f);
    });
}

// The name is also the memory of what is shown: a press reads it back, so animal_2 becomes
// animal_2_hit.
void WhackMole_Item::show(const std::string& figure) {
    object().set_name(figure);
    sr->picture = hub::picture("whack_mole", figure);
}

void WhackMole_Item::SetCloseColorImage() {
    phase_ = Phase::closing;
    // Off before it sinks, so a fading figure can't be hit.
    box->set_enabled(false);
    object().child(mark).set_active(false);
    move_y_to(object(), figure_height_ - sunk, fade_seconds).ease(ease::in_cubic);
    // The next wait begins only when the hole is empty again.
    fade_to(*sr, 0, fade_seconds).then([this] { Init(); });
}

void WhackMole_Item::on_pointer_down(const PointerEvent&) {
    WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    // Presses may still come while time stands still, so a stopped clock is checked here too.
    if (!game.IsStartGame() || Time::scale() == 0) return;
    const bool target = Id < targets;
    // This may end the run. The rest still follows, so the last blow is seen as well.
    game.UpdateScore(target);
    if (target)
        praise_aloud();
    else
        hub::play("Wrong1");
    show(object().name() + "_hit");
    timer = 0;
    box->set_enabled(false);
    strike();
    raise_word(
        transform().position() + vec3(0.9f, 0.3f, 0), target ? "+10" : "-10",
        {.size = 0.8f, .color = target ? look::gold : faint_red, .outline = look::ink, .way = {0, 1.1f}});
}

void WhackMole_Item::strike() {
    Object& tool = object().child(hammer);
    tool.set_active(true);
    // The blow before left it down at 0, so it is put back up and tilted each time.
    tool.transform().set_local_position({tool.transform().local_position().x, hammer_height_, 0});
    tool.transform().set_local_degrees({0, 0, -50});
    turn_to(tool, {0, 0, 25}, strike_seconds).ease(ease::in_quad);
    // Falls as long as it turns, and the mark appears only when it lands.
    move_y_to(tool, 0, strike_seconds).ease(ease::in_quad).then([this, &tool] {
        tool.set_active(false);
        object().child(mark).set_active(true);
        punch_scale(object().child(mark), 0.4f, 0.25f);
        shake(object(), 0.012f, 0.25f);
    });
}

}  // namespace vt::whack_mole
