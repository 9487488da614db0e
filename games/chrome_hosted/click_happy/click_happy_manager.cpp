/*
 * Runs a search game in which the player memorises a target picture and then taps it in a grid
 * that is mixed again and again. Init sets up the round, the grid and the deal from the menu's
 * choices and shows the target on a large card; StartCurrentLevelItemVoLists puts that card away,
 * fills the cells and confirms the round. From then on time from on_frame and taps from the cells
 * both go to round_, and the Outcome it returns passes through react, which updates score, sounds
 * and grid and calls finish at the end. The deal is shared by all these steps, so the grid must be
 * chosen before it is dealt.
 */
#include "games/chrome_hosted/click_happy/click_happy_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/choice.h"
#include "games/common/near_miss.h"
#include "games/common/picture_sets.h"
#include "games/common/praise.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::click_happy {

// Boost.Describe makes just the members in this list visible to generic code, so a new field must
// be added here too before such code can see it.
BOOST_DESCRIBE_STRUCT(ClickHappyConfig, (), (Level, Score, PassScore, ReshTime, DownTime))

namespace {

// The second choice of the menu is an index into this list, so a changed order changes which set a
// choice loads.
constexpr const char* skinNames[] = {"animalskin_easy",     "characterskin0_difficulty",
                                     "characterskin0_easy", "characterskin1_easy",
                                     "fruits_easy",         "sugarpop"};

constexpr float end_seconds = 1.4f;  // so long the last grid is seen

constexpr int praises = 4;  // the kinds that one hit can earn

// The places of the values on the bar.
enum Value { countdown, current_score, pass_score, this_level, next_level };

/// Objects that show a picture bear its number, so that scripts can tell them apart.
std::string item_name(int id) {
    return "Item" + std::to_string(id);
}

/// Tall screens have room for larger cells. The grid keeps its middle, the reminder its distance, and praise
/// stands beside the grid, where it hides no cell.
void fit_to_screen(Object& canvas) {
    constexpr float margin = 28;
    constexpr float largest = 1.23f;  // beyond it the reminder would leave the screen
    Object& grids = canvas.at("ClickHappyObj");
    Rect& reminder = canvas.at("Reminder").need<Rect>();
    const Rect& place = grids.need<Rect>();
    // The grid may stand above or below the middle, and the nearer screen edge limits it, hence
    // twice the offset. A canvas 1080 high with the grid at -40 leaves 1080 - 2 * (40 + 28) = 944;
    // a grid 800 high is then scaled by 1.18.
    const float room = canvas.need<Rect>().size().y - 2 * (std::abs(place.position().y) + margin);
    const float scale = std::clamp(room / place.size().y, 1.0f, largest);
    // Counts only the growth over the present scale, so a second call on the same screen gives 0
    // and does not push the reminder further. From 1 to 1.18 a grid 800 wide grows by 72 on each
    // side.
    const float grown = (scale - grids.transform().local_scale().x) * place.size().x / 2;
    grids.transform().set_local_scale(scale);
    reminder.set_position(reminder.position() - vec2(grown, 0));

    // Both edges are measured from the middle of the canvas, which counts on the grid standing
    // there horizontally. With edges at 480 and 960 the praise is 480 - 56 = 424 wide and centred
    // at 720.
    const float edge = place.size().x * scale / 2;
    const float screen_edge = canvas.need<Rect>().size().x / 2;
    Label& praise = canvas.at("Praise").need<Label>();
    praise.wraps = false;
    praise.rect().set_size({std::min(screen_edge - edge - 2 * margin, 700.0f), 320});
    praise.rect().set_position({(edge + screen_edge) / 2, place.position().y});
}

}  // namespace

void ClickHappy_ItemVo::on_started() {
    need<Button>().on_click_do([this] { ClickHappy_GameManager::Instance->ConfirmUI(*this); });
}

void ClickHappy_ItemVo::show(int id, std::shared_ptr<const Picture> picture) {
    // The former picture is remembered because a tap may land just after a mix; ConfirmUI tells
    // the round whether the cell held the target until then.
    ID_before = std::exchange(ID, id);
    object().set_name(item_name(id));
    Object& shown = object().at("Picture");
    shown.need<Image>().picture = std::move(picture);
    // The new pictures turn up one after the other, so that the eye sees that the grid was mixed.
    const float turn = object().index_in_parent() / static_cast<float>(object().parent()->child_count());
    shown.transform().set_local_scale(0);
    // The delay depends on the cell's share of the grid, not on its number alone: cell 18 of 36
    // waits 0.075 s, and even in a large grid the last one starts within 0.15 s.
    scale_to(shown, 1, 0.22f).ease(ease::out_back).delay(0.15f * turn);
}

void ClickHappy_ChooseImg::show(std::shared_ptr<const Picture> picture) {
    IsActive = true;
    object().at("Card/img_only").need<Image>().picture = std::move(picture);
    object().set_active(true);
    transform().set_local_scale(0);
    scale_to(object(), 1, 0.35f).ease(ease::out_back);
}

void ClickHappy_ChooseImg::hide(const Object& reminder) {
    // The flag falls at once although the card stays active for another second while it shrinks,
    // so a repeated call cannot start the movement again.
    if (!std::exchange(IsActive, false)) return;
    // Out of the way at once: the clock runs.
    need<Group>().takes_presses = false;
    move_to(object(), reminder.transform().local_position(), 0.5f).ease(ease::out_cubic);
    scale_to(object(), 0, 1).ease(ease::out_cubic).then([this] { object().set_active(false); });
}

void ClickHappy_GameManager::on_started() {
    ClickHappy = add_chrome(object(), "ClickHappy", [this] { Init(); });
}

void ClickHappy_GameManager::Init() {
    const std::vector<int>& chosen = ClickHappy->selectIndexs;
    // The three choices are, in order, the grid, the picture set and the row of this table.
    const auto config = hub::table_row<ClickHappyConfig>("ClickHappyConfig", chosen[2]);
    round_.start(config);

    const int level = chosen[0];
    ClickHappy->SetGameValue(this_level, level_text(level + smallest_side), false);
    ClickHappy->SetGameValue(next_level, next_level_text(level + smallest_side, largest_side), false);
    ClickHappy->SetGameValue(pass_score, std::to_string(config.PassScore), false);
    show_score(false);
    show_countdown();

    skin_ = load_picture_set(picked(skinNames, chosen[1]));

    fit_to_screen(object().at("Canvas"));
    // Empty cells would only draw the eye from the target.
    object().at("Canvas/ClickHappyObj").need<Group>().opacity = 0;
    // The order matters: choose_grid fills itemVos, whose size the deal needs, and picture_of
    // looks at both that size and the dealt target.
    choose_grid(level);
    deal_ = deal(skin_.size(), static_cast<int>(itemVos.size()));
    const auto target = picture_of(deal_.target);
    // Looked up by its type, since its name changes with the target.
    Image& reminder = *object().at("Canvas/Reminder").get_in_children<Image>(true);
    reminder.picture = target;
    reminder.object().set_name(item_name(deal_.target));
    object().at("Canvas/ChooseImg").need<ClickHappy_ChooseImg>().show(target);
    run(load_pictures());
}

/// The others come one by one while the player looks at the target, so that nothing halts.
Sequence ClickHappy_GameManager::load_pictures() {
    // The returned pictures are dropped on purpose, as the call is made for the loading alone. One
    // picture a frame spreads the work: 36 pictures take 36 frames.
    for (std::size_t i = 0; i < deal_.pictures.size(); ++i) {
        picture_of(deal_.pictures[i]);
        co_await next_frame();
    }
}

std::shared_ptr<const Picture> ClickHappy_GameManager::picture_of(int id) {
    constexpr std::size_t many = 36;  // they are small on the screen
    // The target is exempt even in a large grid, because the same picture also fills the card and
    // the reminder.
    return skin_.at(id, itemVos.size() >= many && id != deal_.target);
}

void ClickHappy_GameManager::choose_grid(int level) {
    const Object& grids = object().at("Canvas/ClickHappyObj");
    level = known_choice(level, grids.child_count());
    for (const auto& grid : grids.children()) grid->set_active(grid->index_in_parent() == level);
    itemVos.clear();
    for (ClickHappy_ItemVo* cell : grids.child(level).all_in_children<ClickHappy_ItemVo>()) {
        // Cells may still hold pictures of an earlier round. They are emptied and shrunk to
        // nothing until show() brings in the new ones.
        cell->object().at("Picture").need<Image>().picture = nullptr;
        cell->object().at("Picture").transform().set_local_scale(0);
        itemVos.emplace_back(cell);
    }
}

void ClickHappy_GameManager::StartCurrentLevelItemVoLists() {
    ClickHappy_ChooseImg& target = object().at("Canvas/ChooseImg").need<ClickHappy_ChooseImg>();
    // Lets a round be started just once: after the first call the card is no longer active, and
    // further calls would mix the grid and confirm again.
    if (!target.IsActive) return;
    Object& reminder = object().at("Canvas/Reminder");
    target.hide(reminder);
    reminder.set_active(true);
    reminder.transform().set_local_scale(0);
    scale_to(reminder, 1, 0.4f).ease(ease::out_back).delay(0.3f);
    object().at("Canvas/ClickHappyObj").need<Group>().opacity = 1;
    RefreshListSpriteUI();
    // Comes last, when the cells already bear their numbers, since taps are compared with those.
    round_.confirm();
}

void ClickHappy_GameManager::RefreshListSpriteUI() {
    // Only the order changes, never the set of pictures, so the target remains among them after
    // any number of mixes.
    Random::shuffle(deal_.pictures);
    for (std::size_t i = 0; i < itemVos.size() && i < deal_.pictures.size(); ++i)
        itemVos[i]->show(deal_.pictures[i], picture_of(deal_.pictures[i]));
}

void ClickHappy_GameManager::show_score(bool is_score) {
    ClickHappy->SetGameValue(current_score, std::to_string(round_.score()), is_score);
}

void ClickHappy_GameManager::show_countdown() {
    // Called on each frame, but the bar is touched only when the whole number of seconds has
    // changed.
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
    if (!round_.playing()) return;
    // A press just beside the target reaches another cell, or its neighbour's button, and still
    // counts as found if barely_missed says so.
    const bool found = cell.ID == deal_.target || barely_missed(target_cell().object());
    const Outcome outcome = round_.tap(found, cell.ID_before == deal_.target);
    // Takes the target's cell and not the tapped one, which may be a neighbour. It must run before
    // react(), which can mix the grid and so move the target elsewhere.
    if (outcome.hit) collect(target_cell().object());
    if (outcome.mistake) {
        show_loss(cell.object());
        shake(cell.object(), 14, 0.3f);
    }
    react(outcome);
}

void ClickHappy_GameManager::show_loss(const Object& place) {
    Object& canvas = object().at("Canvas");
    // The cell sits inside the scaled grid, so its world position is converted to the canvas on
    // which the text is placed.
    ui::floating_text(canvas, vec2(canvas.transform().to_local(place.transform().position())),
                      std::to_string(-points), look::bad, 90);
}

void ClickHappy_GameManager::show_points(int change) {
    floating_points(object().at("Canvas/Reminder"), {0, -370}, change);
}

void ClickHappy_GameManager::react(const Outcome& outcome) {
    // A winning tap leaves the grid as it is, since this last grid stays in view for a while.
    if (outcome.mixed && !outcome.won) RefreshListSpriteUI();
    if (outcome.hit || outcome.mistake) show_score(true);
    if (outcome.hit) show_points(points);
    if (outcome.too_slow) {
        Object& reminder = object().at("Canvas/Reminder");
        show_score(false);
        show_points(-points);
        shake(reminder, 14, 0.3f);
        // When the round is lost, finish() points at the target itself; doing it here as well
        // would start the movement twice.
        if (!outcome.lost) point_at_target();
    }
    if (outcome.hit) object().at("Canvas/Praise").need<Praise>().cheer(praises);
    if (outcome.mistake) hub::play("Wrong1");
    if (outcome.lost && outcome.mistake) hub::play("Lose");
    if (outcome.won) hub::play("Win");
    if (outcome.won || outcome.lost) finish(outcome.won);
}

ClickHappy_ItemVo& ClickHappy_GameManager::target_cell() {
    // Expects the target to lie in one of the cells, which holds once RefreshListSpriteUI has
    // filled them. The result is used without a test for the end of the list.
    return **std::find_if(itemVos.begin(), itemVos.end(),
                          [this](const Ref<ClickHappy_ItemVo>& cell) { return cell->ID == deal_.target; });
}

void ClickHappy_GameManager::collect(const Object& cell) {
    constexpr float seconds = 0.45f;
    Object& canvas = object().at("Canvas");
    Object& reminder = canvas.at("Reminder");
    const Object& reminded = reminder.get_in_children<Image>(true)->object();
    Object& grids = canvas.at("ClickHappyObj");
    const int place = cell.index_in_parent();
    // The flight begins at the start of the row, not at the cell: with 6 columns, cell 14 gives 14
    // - 14 % 6 = 12.
    const Object& first_of_row = cell.parent()->child(place - place % cell.parent()->need<Grid>().columns);
    // The flier hangs on the canvas and does not inherit the grid's scale, so that is multiplied
    // in: a cell of 100 at scale 1.2 gives 0.8 * 100 * 1.2 = 96.
    const float size = 0.8f * cell.need<Rect>().size().x * grids.transform().local_scale().x;
    Object& flier = ui::image(canvas, "Found", picture_of(deal_.target)).size(size, size);
    flier.need<Image>().takes_presses = false;
    flier.set_index_in_parent(grids.index_in_parent());
    flier.transform().set_position(first_of_row.transform().position());
    const float side = reminded.need<Rect>().size().x;
    // Ends at the width of the reminder's picture: from 96 to 240 is a scale of 2.5. It lasts as
    // long as the move, so size and place arrive together.
    scale_to(flier, side / size, seconds).ease(ease::out_quad);
    const vec3 foot = canvas.transform().to_local(reminded.transform().position());
    move_to(flier, foot + vec3(0, side / 2, 0), seconds).ease(ease::out_quad).then([&flier, &reminder] {
        destroy(flier);
        punch_scale(reminder, 0.18f, 0.25f);
    });
}

void ClickHappy_GameManager::point_at_target() {
    Object& cell = target_cell().object();
    punch_scale(cell, 0.35f, 0.6f);
    shake(cell, 10, 0.6f);
}

void ClickHappy_GameManager::finish(bool won) {
    Group& grids = object().at("Canvas/ClickHappyObj").need<Group>();
    // The grid stays visible after the end but must take no more taps.
    grids.takes_presses = false;
    if (!won) {
        point_at_target();
        // After a loss the target's cell is coloured, so that the player sees where it was.
        RoundBox& face = target_cell().need<RoundBox>();
        face.top = Color::hex(0xfff3c0);
        face.bottom = Color::hex(0xffc83c);
        face.border = face.radius * 0.4f;
        face.border_color = look::warm;
    }
    ClickHappy->wait = end_seconds;
    if (won) {
        ClickHappy->choose_next_level();
        ClickHappy->passed(round_.score());
    } else {
        ClickHappy->lost(round_.score());
    }
    // Waits for the same time as was given to the chrome above, then clears grid and reminder
    // together.
    delay("Clear", end_seconds, [this, &grids] {
        fade_to(grids, 0, 0.3f);
        scale_to(object().at("Canvas/Reminder"), 0, 0.3f).ease(ease::in_back);
    });
}

}  // namespace vt::click_happy
