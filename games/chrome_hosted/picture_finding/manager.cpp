/*
 * Connects the rules of picture finding with the scene. The player's start leads to Init, which
 * sets up the round, the grid and the target; the clock stands still until the target is
 * confirmed. From then on frames and taps are passed to the round, and react turns each outcome
 * into pictures, sounds and score. The target stays the same for the whole run and only its place
 * changes. The list of pictures and the list of cells go together by index, so the first must be
 * at least as long as the second.
 */
#include "games/chrome_hosted/picture_finding/manager.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/choice.h"
#include "games/common/picture_sets.h"
#include "games/common/praise.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::picture_finding {

// Makes the members known by name to generic code at compile time. A field that is added to the
// struct must be added here too, or such code won't see it.
BOOST_DESCRIBE_STRUCT(ClickHappyConfig, (), (Level, Score, PassScore, ReshTime, DownTime))

namespace {

// The player's second choice is an index into this list, so the order matters.
constexpr const char* skinNames[] = {"animalskin_easy",     "characterskin0_difficulty",
                                     "characterskin0_easy", "characterskin1_easy",
                                     "fruits_easy",         "sugarpop"};

constexpr int praises = 4;  // the kinds that one hit can earn

// The places of the values on the bar.
enum Value { countdown, current_score, pass_score, this_level, next_level };

/// Objects that show a picture bear its number, so that scripts can tell them apart.
std::string item_name(int id) {
    return "Item" + std::to_string(id);
}

/// Praise stands beside the grid, where it hides no cell.
void place_praise(const Object& canvas) {
    constexpr float margin = 44, widest = 700;  // it grows beyond its size for a moment
    const Rect& grids = canvas.at("ClickHappyObj").need<Rect>();
    // Half the grid's width as it appears on the screen, since its scale may differ from 1.
    const float edge = grids.size().x * grids.transform().local_scale().x / 2;
    const float screen_edge = canvas.need<Rect>().size().x / 2;
    Rect& praise = canvas.at("Praise").need<Rect>();
    // The gap between grid and screen edge, less a margin on both sides. With a half grid of 450
    // and a half screen of 960 that is 510 - 88 = 422.
    praise.set_size({std::min(screen_edge - edge - 2 * margin, widest), praise.size().y});
    praise.set_position({(edge + screen_edge) / 2, grids.position().y});
}

}  // namespace

void ClickHappy_ItemVo::on_started() {
    need<Button>().on_click_do([this] { ClickHappy_GameManager::Instance->ConfirmUI(*this); });
}

void ClickHappy_ItemVo::show(int id, std::shared_ptr<const Picture> picture) {
    ID = id;
    need<Button>().renew();
    object().set_name(item_name(id));
    Object& shown = object().at("Picture");
    shown.need<Image>().picture = std::move(picture);
    // The new pictures turn up one after the other, so that the eye sees that the grid was mixed.
    const float turn = object().index_in_parent() / static_cast<float>(object().parent()->child_count());
    // At scale 0 the picture is unseen while it waits for its turn. The turn stays below 1, so the
    // last one is in place before 0.15 + 0.22 = 0.37.
    shown.transform().set_local_scale(0);
    scale_to(shown, 1, 0.22f).ease(ease::out_back).delay(0.15f * turn);
}

void ClickHappy_ChooseImg::show(int id, std::shared_ptr<const Picture> picture) {
    IsActive = true;
    img_only->picture = std::move(picture);
    img_only->object().set_name(item_name(id));
    object().set_active(true);
    transform().set_local_scale(0);
    scale_to(object(), 1, 0.35f).ease(ease::out_back);
}

// The flag falls at once, but the object stays active until it has shrunk. A second press on the
// button in the meantime is thus ignored by StartCurrentLevelItemVoLists.
void ClickHappy_ChooseImg::hide() {
    IsActive = false;
    scale_to(object(), 0, 1).ease(ease::out_cubic).then([this] { object().set_active(false); });
}

void ClickHappy_GameManager::on_started() {
    ClickHappy = add_chrome(object(), "ClickHappy", [this] { Init(); });
}

// The order counts: the cells must be collected before the pictures are drawn for them, and the
// target must be picked before fill_up, which repeats only the others. The choices are level, skin
// and difficulty, in this order.
void ClickHappy_GameManager::Init() {
    const std::vector<int>& chosen = ClickHappy->selectIndexs;
    const auto config = hub::table_row<ClickHappyConfig>("ClickHappyConfig", chosen[2]);
    // This leaves the round not playing, so frames and taps change nothing until the confirm
    // button.
    round_.start(config);

    const int level = chosen[0];
    // Level 0 is the grid with a side of 3, so the level is shown by its side.
    ClickHappy->SetGameValue(this_level, level_text(level + smallest_side), false);
    ClickHappy->SetGameValue(next_level, next_level_text(level + smallest_side, largest_side), false);
    ClickHappy->SetGameValue(pass_score, std::to_string(config.PassScore), false);
    show_score(false);
    show_countdown();

    skin_ = load_picture_set(picked(skinNames, chosen[1]));

    place_praise(object().at("Canvas"));
    choose_grid(level);
    const int cells = static_cast<int>(itemVos.size());
    LevelRandomItemVos = LevelRandom(skin_.size(), cells);
    currentID = Random::pick(LevelRandomItemVos);
    fill_up(LevelRandomItemVos, cells, currentID);
    object().at("Canvas/ChooseImg").need<ClickHappy_ChooseImg>().show(currentID, picture_of(currentID));
    run(load_pictures());
}

/// The others come one by one while the player looks at the target, so that nothing halts.
Sequence ClickHappy_GameManager::load_pictures() {
    // The list may be mixed or replaced between two frames, so it is read by index and its size is
    // asked again each time; an iterator could be left dangling.
    for (std::size_t i = 0; i < LevelRandomItemVos.size(); ++i) {
        picture_of(LevelRandomItemVos[i]);
        co_await next_frame();
    }
}

// The flag is set only in grids of 36 cells or more, and never for the target, which is also shown
// by itself. It reads itemVos and currentID, so both must be set before the first call.
std::shared_ptr<const Picture> ClickHappy_GameManager::picture_of(int id) {
    constexpr std::size_t many = 36;  // they are small on the screen
    return skin_.at(id, itemVos.size() >= many && id != currentID);
}

void ClickHappy_GameManager::choose_grid(int level) {
    const Object& grids = object().at("Canvas/ClickHappyObj");
    const auto& chosen = picked(grids.children(), level);
    for (const auto& grid : grids.children()) grid->set_active(grid == chosen);
    // Cells of an earlier run must go, since their number decides how many pictures are drawn.
    itemVos.clear();
    for (ClickHappy_ItemVo* cell : chosen->all_in_children<ClickHappy_ItemVo>()) {
        // Emptied and shrunk to nothing, so that no picture of an earlier run shows before the
        // grid is filled.
        cell->object().at("Picture").need<Image>().picture = nullptr;
        cell->object().at("Picture").transform().set_local_scale(0);
        itemVos.emplace_back(cell);
    }
}

void ClickHappy_GameManager::StartCurrentLevelItemVoLists() {
    ClickHappy_ChooseImg& target = object().at("Canvas/ChooseImg").need<ClickHappy_ChooseImg>();
    // Only a target that is still up can be confirmed, so further presses neither mix the grid nor
    // restart anything.
    if (!target.IsActive) return;
    target.hide();
    RefreshListSpriteUI();
    round_.confirm();
}

void ClickHappy_GameManager::RefreshListSpriteUI() {
    ListRandom(LevelRandomItemVos);
    // Goes by the number of cells; fill_up has made the list long enough for them.
    for (std::size_t i = 0; i < itemVos.size(); ++i)
        itemVos[i]->show(LevelRandomItemVos[i], picture_of(LevelRandomItemVos[i]));
}

void ClickHappy_GameManager::show_score(bool is_score) {
    ClickHappy->SetGameValue(current_score, std::to_string(round_.score()), is_score);
}

/// On the side of the grid where no praise stands.
void ClickHappy_GameManager::show_points(int change) {
    Object& canvas = object().at("Canvas");
    // Mirrors the praise's place: with praise at x = 705 the points float at -705, at the same
    // height.
    floating_points(canvas, canvas.at("Praise").need<Rect>().position() * vec2(-1, 1), change);
}

void ClickHappy_GameManager::show_countdown() {
    // Called on every frame, but the bar is touched only when the whole second changes. The first
    // value always differs, as -1 is never a number of seconds left.
    if (shown_seconds_ == round_.seconds_left()) return;
    shown_seconds_ = round_.seconds_left();
    ClickHappy->SetGameValue(countdown, std::to_string(shown_seconds_), false);
}

void ClickHappy_GameManager::on_frame() {
    if (!round_.playing()) return;
    react(round_.pass(Time::step()));
    show_countdown();
}

void ClickHappy_GameManager::ConfirmUI(ClickHappy_ItemVo& cell) {
    hub::play("Flip" + std::to_string(Random::range(1, 5)));
    // The flip has sounded by now, so a cell answers a tap even when the round doesn't count it.
    if (!round_.playing()) return;
    const Outcome outcome = round_.tap(cell.ID == currentID);
    if (outcome.mistake) shake(cell.object(), 14, 0.3f);
    react(outcome);
}

// Serves both time and taps, and one outcome may set several flags. A hit always mixes the grid,
// so the target moves away from where it was found.
void ClickHappy_GameManager::react(const Outcome& outcome) {
    if (outcome.mixed) RefreshListSpriteUI();
    if (outcome.hit || outcome.mistake || outcome.too_slow) {
        // A loss of points through slowness is passed on with false, one through a tap with true.
        show_score(!outcome.too_slow);
        show_points(outcome.hit ? points : -points);
    }
    if (outcome.hit) object().at("Canvas/Praise").need<Praise>().cheer(praises);
    if (outcome.mistake) hub::play("Wrong1");
    // Heard only when a wrong tap ends the run, not when time does.
    if (outcome.lost && outcome.mistake) hub::play("Lose");
    if (outcome.won || outcome.lost) object().at("Canvas/ClickHappyObj").set_active(false);
    if (outcome.won) ClickHappy->passed(round_.score());
    if (outcome.lost) ClickHappy->lost(round_.score());
}

}  // namespace vt::picture_finding
