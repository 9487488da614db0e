/*
 * Builds the row of landscape cards and runs it: each card shows a drawn island, with a lock over
 * the ones not owned yet. add_environment_view makes the hidden panel, hangs the cards in one
 * content rect and gives the snap that rect, the card spacing and the count. A drag moves the
 * content, and letting go slides it to the nearest card. A card either buys its landscape through
 * the shared landscapes table or stores its index for the run and loads the scene. Closing reports
 * to the home view, which brings its own parts back.
 */
#include "games/snake_merge/snake/environment_view.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/input/pointer_event.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "games/common/models.h"
#include "games/snake_merge/snake/home_view.h"
#include "games/snake_merge/snake/ingame_manager.h"
#include "games/snake_merge/snake/landscapes.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"
#include "games/snake_merge/snake/skins.h"

namespace vt::snake {

// ---- a card

void K_V_EnvironmentItemController::on_started() {
    const bool open = landscapes.owns(environmentIndex);
    lockPanel->set_active(!open);
    if (!open) run(check_price());
}

/// Ends when the panel closes, and doesn't begin again before the scene does.
Sequence K_V_EnvironmentItemController::check_price() {
    // Asks again every frame, so the button follows the player's means while the lock is up. Once
    // the landscape is owned the loop ends without hiding the name again, which is why UnlockBtn
    // can show it for good.
    for (; !landscapes.owns(environmentIndex); co_await next_frame()) {
        const bool can_pay = landscapes.can_pay(environmentIndex);
        environmentNameTxt->object().set_active(false);
        unlockBtn->set_interactable(can_pay);
        unlockPriceTxt->object().set_active(can_pay);
    }
}

void K_V_EnvironmentItemController::UnlockBtn() {
    // A purchase that fails changes nothing: no sound, and the lock stays.
    if (!landscapes.buy(environmentIndex)) return;
    services().SoundManager.PlayOneSound(K_V_SoundManager::unlock);
    lockPanel->set_active(false);
    environmentNameTxt->object().set_active(true);
}

void K_V_EnvironmentItemController::SelectBtn() {
    K_V_ViewManager::PlayClickButtonSound();
    // The index is static, so it outlives this scene. It has to be set before the load, as the
    // card itself goes with the scene.
    K_V_IngameManager::EnvironmentIndex = environmentIndex;
    K_V_SceneLoader::load(ingame_scene, background->picture);
}

// ---- the row

void K_V_ScrollviewSnap::on_drag_begin(const PointerEvent&) {
    // A snap still under way would keep writing x and pull the row from under the finger.
    Tweens::stop(*content);
}

void K_V_ScrollviewSnap::on_drag(const PointerEvent& event) {
    const Canvas& canvas = *object().get_in_parents<Canvas>();
    const Rect& own = need<Rect>();
    // Both ends of the movement are turned into canvas units before they are subtracted, so the
    // row keeps up with the finger whatever the screen's scale. Only x counts; a slanted drag
    // doesn't lift the row.
    const float moved =
        canvas.point_on(own, event.position).x - canvas.point_on(own, event.position - event.delta).x;
    content->set_position(content->position() + vec2(moved, 0));
}

void K_V_ScrollviewSnap::on_drag_end(const PointerEvent&) {
    const float from = content->position().x;
    // With a step of 610 and five cards, letting go at x = -900 gives 1.48, so cell 1 and a rest
    // at -610. At +200 it gives cell 0, and at -3000 it gives 5, held to 4, so -2440. The count
    // must be at least 1, or the clamp's limits would cross.
    const float cell = std::clamp(std::nearbyint(-from / step), 0.0f, static_cast<float>(count - 1));
    change_value(*content, from, -step * cell, snapTime, [rect = content](float x) {
        rect->set_position({x, 0});
    }).then([] { services().SoundManager.PlayOneSound(K_V_SoundManager::tick); });
}

// ---- the panel

void K_V_EnvironmentViewController::OnShow() {
    // Slides down from 500, where put_away leaves the list when it is created and after each
    // closing.
    K_V_ViewManager::MoveRectY(*environmentItemScrollView, 0, 0.75f);
}

void K_V_EnvironmentViewController::CloseEnvironmentViewBtn() {
    home->OnEnvironmentViewClose();
    // Hiding comes last; it also triggers on_disabled, which lifts the list again for the next
    // opening.
    object().set_active(false);
}

// ---- what stands where

namespace {

using ui::Corner;

constexpr vec2 card_size{560, 720};
constexpr float gap = 50;

/// A piece of the landscape with the snake on it.
void build_island(Object& stage, const K_V_EnvironmentPack& pack) {
    Object& island = Object::make("Island", stage);
    island.transform().set_local_degrees({0, 45, 0});
    decorate(island, pack, {vec3(0)});
    // Places are in the island's own space and turn with its 45 degrees. The pack needs at least
    // three obstacle templates, one for each place.
    constexpr std::array<vec3, 3> places{vec3(-4, 0, 3.5f), vec3(4, 0, -3), vec3(3.5f, 0, 4)};
    for (std::size_t i = 0; i < places.size(); ++i)
        Model::make("Obstacle", mesh_of(pack.listObstacleTemplate[i]), &island, places[i])
            .transform()
            .set_local_scale(1.8f);
    Object& snake = Object::make("Snake", island);
    // Adds to the island's turn: 45 + 150 leaves the snake at 195 degrees.
    snake.transform().set_local_degrees({0, 150, 0});
    snake.transform().set_local_scale(2.4f);
    add_short_snake(snake, chosen_skin());
}

/// Lets its showcase's camera rest once the picture is drawn.
class DrawnOnce : public Component {
  public:
    void on_enabled() override { run(rest()); }

  private:
    Sequence rest() {
        Showcase& view = need<Showcase>();
        co_await until([&view] { return view.picture != nullptr; });
        // The camera stays on for two more frames after the picture exists, so that there is
        // something in it before drawing stops.
        for (int i = 0; i < 2; ++i) co_await next_frame();
        view.camera().set_enabled(false);
    }
};

void add_card(Object& row, int index) {
    Object& card = ui::card(row, "Card" + std::to_string(index))
                       .size(card_size)
                       .at(Corner::centre, {(card_size.x + gap) * static_cast<float>(index), 0});
    K_V_EnvironmentItemController& item = card.add<K_V_EnvironmentItemController>(
        [&](K_V_EnvironmentItemController& it) { it.environmentIndex = index; });
    // Beside the lock, not around it: a press on that one is none on the card.
    Object& face =
        ui::image(card, "Select").fill().with([](Image& area) { area.tint = Color::clear; }).click([&item] {
            item.SelectBtn();
        });
    Showcase& picture = add_showcase(face, "Background").fill({20, 150, 20, 20});
    // Lets a press on the picture count for the face around it, which selects the card.
    picture.takes_presses = false;
    picture.camera().size = 10.4f;
    picture.look_down(46, {0, 0.8f, 0}, 30);
    build_island(picture.stage(), environment_pack(index));
    picture.object().add<DrawnOnce>();
    item.background = picture;
    item.environmentNameTxt =
        ui::title(face, "Name", landscapes.table().goods[static_cast<std::size_t>(index)].name)
            .size(500, 110)
            .at(Corner::bottom, {0, 26})
            .part();

    Object& lock = ui::plate(card, "Lock").fill().keep(item.lockPanel);
    lock.need<RoundBox>().set_color(Color(0.07f, 0.1f, 0.2f, 0.45f));
    lock.need<RoundBox>().radius = look::radius;
    ui::icon(lock, "Icon", "lock").size(150, 150).at(Corner::centre, {0, 130});
    Object& buy =
        ui::button(lock, "Unlock", "解锁", ui::Style::warm).size(440, 150).at(Corner::bottom, {0, 40});
    item.unlockBtn = buy.need<Button>();
    // UnlockBtn plays its own sound, and only when the purchase succeeds.
    item.unlockBtn->sounds = false;
    item.unlockBtn->on_click_do([&item] { item.UnlockBtn(); });
    item.unlockPriceTxt = ui::number(lock, "Price", std::to_string(landscapes.price(index)), 84, Color::white)
                              .size(300, 100)
                              .at(Corner::centre, {46, -30})
                              .part();
    ui::icon(item.unlockPriceTxt->object(), "Coin", "gold_coin").size(84, 84).at(Corner::left, {-20, 0});
}

}  // namespace

K_V_EnvironmentViewController& add_environment_view(K_V_HomeViewController& home) {
    Object& panel = ui::box(home.object(), "Environments").fill().hidden();
    K_V_EnvironmentViewController& view = panel.add<K_V_EnvironmentViewController>();
    view.home = home;
    Object& place = ui::box(panel, "Place").fill({0, 50, 0, 440});
    Object& list = ui::image(place, "List").fill().with([](Image& area) { area.tint = Color::clear; });
    view.environmentItemScrollView = list;
    Object& row = ui::box(list, "Content").size(0, 0);
    // The step and the count here must match what add_card lays out below; otherwise the row would
    // rest between cards or past the last one.
    list.add<K_V_ScrollviewSnap>([&](K_V_ScrollviewSnap& snap) {
        snap.step = card_size.x + gap;
        snap.count = landscapes.count();
        snap.content = row.need<Rect>();
    });
    for (int i = 0; i < landscapes.count(); ++i) add_card(row, i);
    ui::icon_button(panel, "Close", "cross", ui::Style::plain)
        .at(Corner::top_right, {-28, -24})
        .click([&view] { view.CloseEnvironmentViewBtn(); });
    return view;
}

}  // namespace vt::snake
