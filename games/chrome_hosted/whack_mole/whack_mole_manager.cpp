/*
 * Keeps the score and the state of a run while the holes look after their own figures. Init()
 * loads the chosen difficulty and opens the map; from then on each frame adds to the time, helps
 * those who hesitate and fills lulls. A press on a hole asks take_hammer() first; the hit that
 * follows reports to count_hit() and then to UpdateScore(). That order matters, since
 * UpdateScore() may end the run, and end_run() stores the longest row. The score decides when
 * burrows open, when the ground trembles and when isStartGame goes off, which stops the holes too.
 */
#include "games/chrome_hosted/whack_mole/whack_mole_manager.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/common/choice.h"
#include "games/common/feats.h"
#include "hub/game.h"

namespace vt::whack_mole {

// Boost.Describe knows only the members listed here, so a new field of the struct has to be added
// to this list as well.
BOOST_DESCRIBE_STRUCT(WhackMoleConfig, (), (Level, Score, PassScore, RandTimeRange, ClickWaitTime))

namespace {

constexpr float end_seconds = 0.9f;    // so long the last stroke is seen before the result
constexpr float all_open = 0.25f;      // the last burrow opens at this share of the way to the goal
constexpr float rain_seconds = 0.12f;  // from one hammer to the next
constexpr int parts_of_way = 3;        // the ground trembles between them
constexpr float longest_lull = 0.5f;   // without a face
constexpr float hesitation = 3;        // after so many seconds without a hit a hand shows one
constexpr float stuck_seconds[] = {0.25f, 0.6f, 1.2f, 2, 3};  // by slips

}  // namespace

void WhackMole_GameManager::on_started() {
    whackMole_FGUI = add_chrome(object(), "WhackMole", [this] { Init(); });
    lamps_ = add_lamps(ui::canvas("Streak", 0, &object()));
}

/// A press beside the burrows raises dust.
void WhackMole_GameManager::on_frame() {
    // Time, hand and lull stand still outside a run, so seconds_ holds the playing time alone.
    if (!isStartGame) return;
    seconds_ += Time::step();
    point_out();
    fill_lull();
    // The exchange stands first so that the flag is cleared in each frame of a run, pressed or
    // not. take_hammer() sets it even when the hammer is stuck, so such a press raises no dust
    // either.
    if (std::exchange(on_burrow_, false) || !Input::pointer().pressed) return;
    hub::play("HitSoft", 0.5f);
    throw_particles(Camera::main()->to_world(Input::pointer().position, 10), 8,
                    {.life = {0.2f, 0.4f}, .speed = {1, 2.5f}, .size = {0.12f, 0.3f}, .gravity = {0, -3, 0}});
}

void WhackMole_GameManager::Init() {
    // Loaded before OpenLevel() opens burrows, because their items draw their waits from this row.
    // Of the player's choices, 0 is the map, 1 the skin and 2 the difficulty.
    config_ = hub::table_row<WhackMoleConfig>("WhackMoleConfig", whackMole_FGUI->selectIndexs[2]);
    score = gift_ = config_.Score;
    whackMole_FGUI->SetGameValue(0, "0", false);
    whackMole_FGUI->SetGameValue(1, std::to_string(config_.PassScore), false);
    isStartGame = true;
    lamps_->object().set_active(true);
    OpenLevel(whackMole_FGUI->selectIndexs[0]);
}

void WhackMole_GameManager::OpenLevel(int level) {
    for (const Ref<Object>& map : mapObjList) map->set_active(false);
    Object& map = *mapObjList[known_choice(level, static_cast<int>(mapObjList.size()))];
    map.set_active(true);
    burrows_.clear();
    for (const auto& burrow : map.at("Burrows").children()) burrows_.emplace_back(*burrow)->set_active(false);
    open_ = 0;
    while (open_ < first_burrows()) burrows_[open_++]->set_active(true);
}

int WhackMole_GameManager::first_burrows() const {
    // Three quarters, rounded down: 6 of 8, 6 of 9, 9 of 12. dig() opens the rest.
    return static_cast<int>(burrows_.size()) * 3 / 4;
}

void WhackMole_GameManager::dig() {
    // With a start of 50 and a goal of 250, way reaches 1 at 100 points. At 80 it is 0.6, so of 8
    // burrows 6 + int(0.6 * 2) = 7 are due. PassScore must differ from Score, here and in
    // tremble().
    const float way = static_cast<float>(score - config_.Score) /
                      (all_open * static_cast<float>(config_.PassScore - config_.Score));
    const int all = static_cast<int>(burrows_.size());
    const int due = first_burrows() + static_cast<int>(way * static_cast<float>(all - first_burrows()));
    // Past the first quarter due exceeds the number of burrows, hence the min. A falling score
    // closes none, and one call opens at most one.
    if (open_ >= std::min(due, all)) return;
    Object& burrow = *burrows_[open_++];
    burrow.set_active(true);
    burrow.transform().set_local_scale(0);
    scale_to(burrow, 1, 0.35f).ease(ease::out_back);
    hub::play("HitSoft");
    throw_particles(burrow.transform().position(), 16,
                    {.life = {0.3f, 0.6f}, .speed = {1.5f, 4}, .size = {0.15f, 0.4f}, .gravity = {0, -5, 0}});
}

void WhackMole_GameManager::tremble() {
    // Whole-number division: from 50 to 350 points, part becomes 1 at 150 and 2 at 250. It would
    // be 3 at the goal, but by then UpdateScore() has ended the run.
    const int part = parts_of_way * (score - config_.Score) / (config_.PassScore - config_.Score);
    // The highest part reached is kept, so losing points and winning them back doesn't set off the
    // same tremble twice.
    if (part <= trembles_) return;
    trembles_ = part;
    hub::play("Upgrade");
    for (WhackMole_Item* item : all_of<WhackMole_Item>()) {
        // The wave follows the place: an item at x = 0 waits 0.4 seconds, one at the right end of
        // the half extent 0.8.
        const float share = item->transform().position().x / Camera::main()->half_extent().x;
        delay(0.4f * (1 + share), [item] {
            punch_scale(*item->object().parent(), 0.25f, 0.4f);
            item->call();
        });
    }
}

/// Whoever is quick never waits for long: a face comes when there is none.
void WhackMole_GameManager::fill_lull() {
    lull_ += Time::step();
    if (lull_ < longest_lull) return;
    auto burrows = all_of<WhackMole_Item>();
    const auto first = Random::range(0, static_cast<int>(burrows.size()));
    // A random start keeps the same hole from being favoured. any_of stops at the first that
    // accepts, so one face is invited; when all decline, lull_ stays high and the next frame asks
    // again.
    std::rotate(burrows.begin(), burrows.begin() + first, burrows.end());
    if (std::any_of(burrows.begin(), burrows.end(), [](WhackMole_Item* item) { return item->invite(); }))
        lull_ = 0;
}

void WhackMole_GameManager::point_out() {
    // Once its face is struck or sinks, the hand must go, or it would point at whatever comes out
    // there next.
    if (hand_ && !pointed_at_->wants_hit()) destroy(*hand_);
    if (!hand_.is_due(true, hesitation)) return;
    for (WhackMole_Item* item : all_of<WhackMole_Item>()) {
        if (!item->wants_hit()) continue;
        pointed_at_ = item;
        Object& canvas = *lamps_->object().parent();
        hand_ = show_hand(canvas, Gesture::tap, place_on(canvas, item->transform().position()));
        return;
    }
}

void WhackMole_GameManager::hammer_rain(const WhackMole_Item& golden) {
    hub::play("CoinShower");
    throw_particles(golden.transform().position(), 40,
                    {.life = {0.6f, 1.1f},
                     .speed = {3, 8},
                     .size = {0.15f, 0.4f},
                     .colors = {Color::white, look::gold, look::spark},
                     .gravity = {0, -6, 0}});
    float wait = 0;
    // The hammers follow one another at 0.12, 0.24, 0.36 seconds and so on. The run may be over
    // before they fall, which rain() checks for itself.
    for (WhackMole_Item* item : all_of<WhackMole_Item>())
        if (item != &golden) delay(wait += rain_seconds, [item] { item->rain(); });
}

bool WhackMole_GameManager::take_hammer() {
    on_burrow_ = true;
    if (stuck_in_) stuck_in_->quiver();
    return !stuck_in_;
}

float WhackMole_GameManager::lose_hammer(WhackMole_Item& where) {
    stuck_in_ = where;
    // Slips count from 1 to 5 and pick the time: the first costs 0.25 seconds, the second 0.6, the
    // fifth and later ones 3. Each entry must be above 0, because strike() takes 0 as not stuck
    // and then nobody calls free_hammer().
    slips_ = std::min(slips_ + 1, static_cast<int>(std::size(stuck_seconds)));
    return stuck_seconds[slips_ - 1];
}

void WhackMole_GameManager::count_hit(bool target) {
    row_ = target ? row_ + 1 : 0;
    longest_row_ = std::max(longest_row_, row_);
    if (target) slips_ = std::max(slips_ - 1, 0);
    // Due at 5, 10, 15 and so on. It is a flag, not a count: a second one earned before
    // take_golden() is asked adds nothing.
    if (row_ > 0 && row_ % faces_a_golden == 0) golden_due_ = true;
    // The pitch climbs from note 0 at a row of 2 to note 9 at 11, and stays there.
    if (row_ > 1) hub::play("Combo", 0.5f, Sound::pitch_of_note(std::min(row_ - 2, 9)));
    lamps_->show(row_);
}

void WhackMole_GameManager::UpdateScore(bool isAdd) {
    score += isAdd ? points : -points;
    hand_.end();
    whackMole_FGUI->SetGameValue(0, std::to_string(score), true);
    // The bar said 0 so far: the first hit brings what the run began with, too.
    if (const int gift = std::exchange(gift_, 0)) whackMole_FGUI->ShowPoints(0, gift);
    // Cleared before end_run(), so hammers still on their way find the run over and score nothing
    // more.
    isStartGame = score > 0 && score < config_.PassScore;
    if (!isStartGame) return end_run();
    dig();
    tremble();
}

void WhackMole_GameManager::end_run() {
    whackMole_FGUI->wait = end_seconds;
    // The run ends only at 0 or below, or at the goal, so a score above 0 means it was won.
    const bool won = score > 0;
    won ? whackMole_FGUI->passed(score) : whackMole_FGUI->lost(score);
    // The skin is left out, so runs with different figures share their records.
    const std::string choices = "_" + std::to_string(whackMole_FGUI->selectIndexs[0]) + "_" +
                                std::to_string(whackMole_FGUI->selectIndexs[2]);
    std::vector<Feat> feats;
    if (longest_row_ > 0) feats.push_back(remember_most("最长连击", "WhackMole_Row" + choices, longest_row_));
    if (won)
        feats.push_back(remember_fewest("用时", "WhackMole_Seconds" + choices,
                                        static_cast<int>(std::ceil(seconds_)),
                                        [](double time) { return plain_number(time) + "秒"; }));
    // When the result is there.
    delay(end_seconds + 0.02f, [this, feats] {
        lamps_->object().set_active(false);
        constexpr float width = 880;
        show_feats(whackMole_FGUI->uiPanel->ui()->at("PanelResult/Ground/highestScoreTitle"), feats, width);
    });
}

}  // namespace vt::whack_mole
