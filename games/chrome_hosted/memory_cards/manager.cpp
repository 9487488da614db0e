/*
 * Takes a run of the memory game from the player's choices to its result. Init starts the round
 * and deals the cards face up; on_frame counts the preview down, turns the cards over through
 * StartGaming, then counts the playing time. A pressed card turns up first and reports to
 * CardRevealed only when its face is seen; Round judges the pick, and the manager moves the cards
 * accordingly. Both the clock and a decided round lead to GameOver.
 */
#include "games/chrome_hosted/memory_cards/manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/common/cells.h"
#include "games/common/picture_sets.h"
#include "hub/game.h"

namespace vt::memory_cards {
// Boost.Describe knows only the fields listed here, so a new one in CardGameConfig must be added.
BOOST_DESCRIBE_STRUCT(CardGameConfig, (), (Score, PassScore, Level, CountDownTime, GamePlayTime))

namespace {

constexpr float turn_seconds = 0.5f;

// The places of the values on the bar.
enum Value { countdown, score_value };

/// How the cards of each level lie: columns, rows, and from one card's middle to the next one's.
constexpr Cells layouts[levels] = {{.columns = 6, .rows = 3, .size = {300, 300}},
                                   {.columns = 6, .rows = 4, .size = {300, 300}},
                                   {.columns = 6, .rows = 5, .size = {250, 250}},
                                   {.columns = 9, .rows = 4, .size = {215, 215}},
                                   {.columns = 7, .rows = 6, .size = {205, 205}}};
/// The same on long phones.
constexpr Cells wide_layouts[levels] = {{.columns = 6, .rows = 3, .size = {300, 300}},
                                        {.columns = 8, .rows = 3, .size = {300, 300}},
                                        {.columns = 10, .rows = 3, .size = {250, 250}},
                                        {.columns = 9, .rows = 4, .size = {215, 215}},
                                        {.columns = 11, .rows = 4, .size = {205, 205}}};
constexpr float wide_screen = 1.9f;
constexpr float card_share = 0.9f;  // of a card in its cell

}  // namespace

void CardGame_Card::on_started() {
    need<Button>().on_click_do([this] { OnClickCardBtu(); });
    fade_to(object().at("card_bg").need<Image>(), 0, 1).repeat(-1);
}

void CardGame_Card::SetSpriteOrIndex(int index, std::shared_ptr<const Picture> picture) {
    // Both cards of a pair get the same Id, and so the same object name; equal Ids are what makes
    // a pair.
    Id = index;
    object().set_name("Card" + std::to_string(index));  // for scripts that play
    object().at("caed_main/Picture").need<Image>().picture = std::move(picture);
    ShowCard();
}

void CardGame_Card::show(float turned) {
    turned_ = turned;
    // Seen from the front, a turning card grows narrow and wide again; it rises a little meanwhile.
    const float width = std::abs(std::cos(turned * 3.14159265f));
    const float lift = 1 + 0.12f * std::sin(turned * 3.14159265f);
    const vec3 seen(width * lift, lift, 1);
    // At half a turn the width is 0, so the change from back to face is not seen. At 0.25 the back
    // is about 0.77 wide and 1.08 high.
    const bool face_up = turned >= 0.5f;
    object().at("Back").transform().set_local_scale(face_up ? vec3(0) : seen);
    object().at("card_bg").transform().set_local_scale(face_up ? vec3(0) : seen);
    object().at("caed_main").transform().set_local_scale(face_up ? seen : vec3(0));
}

/// The face comes up early and goes late: so it is seen longer than it takes to turn.
void CardGame_Card::turn(bool face_up, std::function<void()> then) {
    // Only CloseCard's follow-up allows clicks again, so a card that is turning or face up cannot
    // be picked twice.
    takes_clicks_ = false;
    change_value(
        *this, turned_, face_up ? 1.0f : 0.0f, turn_seconds, [this](float turned) { show(turned); }, "turn")
        .ease(face_up ? ease::out_quad : ease::in_quad)
        .then(std::move(then));
}

void CardGame_Card::ShowCard() {
    turn(true, [] {});
}

void CardGame_Card::CloseCard() {
    turn(false, [this] { takes_clicks_ = true; });
}

void CardGame_Card::OnClickCardBtu() {
    if (!takes_clicks_) return;
    hub::play("Deal");
    // Several cards may be turning at once; they are judged in the order in which their turns end.
    // One that comes up after the round has ended gets Outcome::none.
    turn(true, [this] { manager->CardRevealed(*this); });
}

void CardGame_Card::settle() {
    punch_scale(object(), 0.12f, 0.3f);
    // Waits for the punch to end, as both work on the scale of the same object.
    scale_to(object(), 0.86f, 0.3f).delay(0.3f);
}

void CardGame_GameManager::on_started() {
    CardGame = add_chrome(object(), "CardGame", [this] { Init(); });
}

void CardGame_GameManager::Init() {
    const auto config = hub::table_row<CardGameConfig>("CardGameConfig", CardGame->selectIndexs[2]);
    const int level = CardGame->selectIndexs[0];
    play_seconds_ = config.GamePlayTime;
    left_ = config.CountDownTime;
    phase_ = Phase::preview;
    // show_score reads the score from round_, so the round starts first; likewise RandomCards
    // needs pictures_ to be loaded.
    round_.start(config, cards_of(level));
    show_score(false);
    pictures_ = load_picture_set(CardGame->selectIndexs[1]);
    RandomCards(level);
}

void CardGame_GameManager::RandomCards(int level) {
    const std::vector<int> dealt = deal(cards_of(level), pictures_.size());
    // A level outside the table has no cards; leaving here keeps it from indexing the layouts.
    if (dealt.empty()) return;
    const vec2 screen = Surface::screen_size();
    const Cells& layout = (screen.x > wide_screen * screen.y ? wide_layouts : layouts)[level];
    const float side = layout.size.x * card_share;
    GameLevel->need<Rect>().set_size(vec2(layout.columns, layout.rows) * layout.size);
    // Only the wide layout of level 4 has places to spare: 11 x 4 = 44 for 42 cards. Its last row
    // moves right by 205 * 2 / 2 = 205 and so lies in the middle.
    const auto missing = static_cast<float>(layout.count() - dealt.size());  // in the last row
    for (std::size_t i = 0; i < dealt.size(); ++i) {
        CardGame_Card& card = make_card(*GameLevel, side);
        const Cell cell = layout.cell(i);
        vec2 place = layout.place(cell);
        if (cell.y == layout.rows - 1) place.x += layout.size.x * missing / 2;
        card.transform().set_local_position(vec3(place, 0));
        card.manager = this;
        card.SetSpriteOrIndex(dealt[i], pictures_.at(dealt[i]));
        cards.emplace_back(card);
    }
}

void CardGame_GameManager::on_frame() {
    if (phase_ == Phase::none) return;
    left_ -= Time::step();
    // Rounded up, 0.2 seconds left still show as 1, and 0 appears only when the time is over.
    const int seconds = std::max(0, static_cast<int>(std::ceil(left_)));
    CardGame->SetGameValue(countdown, std::to_string(seconds), false);
    if (seconds > 0) return;
    if (phase_ == Phase::preview) return StartGaming();
    // Ends the round as well, so a card that is still turning up no longer counts.
    round_.run_out();
    GameOver();
}

void CardGame_GameManager::StartGaming() {
    hub::play("Flip1");
    for (const auto& card : cards) card->CloseCard();
    phase_ = Phase::play;
    left_ = play_seconds_;
}

void CardGame_GameManager::CardRevealed(CardGame_Card& card) {
    const Round::Outcome outcome = round_.reveal(card.Id);
    if (outcome == Round::Outcome::first) firstPick = card;
    if (outcome != Round::Outcome::pair && outcome != Round::Outcome::miss) return;

    // Emptied by the exchange, just as Round forgets its first picture, so the next card opens a
    // new pair.
    CardGame_Card& first = *std::exchange(firstPick, nullptr);
    const bool pair = outcome == Round::Outcome::pair;
    hub::play(pair ? "Good" : "Wrong1");
    show_score(true);
    CardGame->ShowPoints(score_value, pair ? points : -points);
    if (pair) {
        // Found cards leave the list, so GameOver does not turn them up again.
        std::erase(cards, Ref(first));
        std::erase(cards, Ref(card));
        first.settle();
        card.settle();
    } else {
        first.CloseCard();
        card.CloseCard();
    }
    // Comes last: after a losing miss GameOver turns up again the two cards just sent down.
    if (round_.ended() != Round::End::none) GameOver();
}

void CardGame_GameManager::GameOver() {
    phase_ = Phase::none;
    for (const auto& card : cards) card->ShowCard();
    if (round_.ended() == Round::End::won)
        CardGame->passed(round_.score());
    else
        CardGame->lost(round_.score());
}

void CardGame_GameManager::show_score(bool is_score) {
    CardGame->SetGameValue(score_value, std::to_string(round_.score()), is_score);
}

}  // namespace vt::memory_cards
