/*
 * Plays a round of the sliding puzzle. Init shows the whole picture, begin shuffles the tiles and
 * opens the board, press slides tiles, and the slide that solves it leads to finish. board_ holds
 * the true order and changes at once, while the tweens on the tile objects only catch up with it.
 * IsStart keeps the clock and the round going; isMoving shuts out presses and the helping hand
 * during the preview, the shuffle and the last slide.
 */
#include "games/panel_hosted/merrypuzzle/merrypuzzle_manager.h"

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/common/feats.h"
#include "games/common/texts.h"
#include "games/panel_hosted/merrypuzzle/merrypuzzle_skins.h"
#include "hub/game.h"
#include "hub/panel_hosted/ugui_canvas.h"

namespace vt::merrypuzzle {
namespace {

constexpr float preview_seconds = 4.5f;
constexpr float shuffle_seconds = 0.5f;
constexpr float slide_seconds = 0.2f;
constexpr float rest_seconds = 10;      // then a hand shows the next tile
constexpr float lost_seconds = 30;      // the same for who slides tiles and gets nowhere
constexpr float follow_seconds = 1.5f;  // who did what the hand showed sees it again so soon

/// A tile that lies where it belongs says so.
void come_home(const Merrypuzzle_Tile& tile) {
    hub::play("Select", 0.6f);
    punch_scale(tile.object(), 0.08f, 0.25f);
    throw_particles(tile.transform().position(), 16,
                    {.life = {0.4f, 0.8f},
                     .speed = {2.5f, 5},
                     .size = {0.2f, 0.45f},
                     .colors = {Color::white, look::spark},
                     .gravity = {0, -3, 0}});
}

}  // namespace

void Merrypuzzle_Tile::on_pointer_down(const PointerEvent&) {
    grid->press(*this);
}

void Merrypuzzle_Grid::on_started() {
    mainBase->MyDelegate.push_back([this] { Init(); });
    prepare();  // while the start panel shows
}

void Merrypuzzle_Grid::prepare() {
    const int chosen = StartChoice::get("Merrypuzzle", StartChoice::skin);
    // Stores the new choice and compares it with the old one, so the call from Init cuts the
    // picture again only if the player changed it on the start panel.
    if (std::exchange(chosen_, chosen) != chosen) skin_ = load_skin(chosen);
}

void Merrypuzzle_Grid::Init() {
    IsStart = true;
    isMoving = true;
    // The clock starts with the preview, so the 4.5 + 1 + 0.5 = 6 seconds before the first
    // possible move count towards the time.
    timeStart = Time::utc_milliseconds();
    prepare();
    preview->need<Sprite>().picture = tile_tip->picture = skin_.TitleSprite;
    for (std::size_t i = 0; i < tiles.size(); ++i) tiles[i]->need<Sprite>().picture = skin_.Sprites[i];
    plate->set_active(true);
    preview->set_active(true);
    run(begin());
}

// The preview starts to shrink after 4.5 seconds and is gone half a second later; the shuffle
// begins another half second after that. Presses are let in only once the tiles have arrived.
Sequence Merrypuzzle_Grid::begin() {
    co_await seconds(preview_seconds);
    scale_to(*preview, 0, shuffle_seconds).ease(ease::in_back).then([this] { preview->set_active(false); });
    co_await seconds(1);
    ShuffleTiles();
    co_await seconds(shuffle_seconds);
    isMoving = false;
    mark_home(true);
}

void Merrypuzzle_Grid::ShuffleTiles() {
    hub::play("MerrypuzzleMix");
    board_.shuffle();
    // Includes the blank, whose object has to lie in its cell as well, since the missing piece
    // appears there at the end.
    for (int tile = 0; tile < cells; ++tile)
        move_to(tiles[tile]->object(), posistions[board_.cell_of(tile)], shuffle_seconds)
            .ease(ease::in_out_quad);
}

void Merrypuzzle_Grid::press(Merrypuzzle_Tile& tile) {
    // Others may follow while one slides: quick fingers plan ahead. A double tap doesn't take it back.
    if (!IsStart || isMoving || tile.slide.running()) return;
    if (!board_.can_slide(tile.number)) {
        shake(tile.object(), 0.14f, 0.35f);
        for (const auto& other : tiles)  // these can
            if (board_.can_slide(other->number)) punch_scale(other->object(), 0.1f, 0.4f);
        return hub::play("MerrypuzzleStuck");
    }
    hub::play("MerrypuzzleSlide");
    // Must be asked before the board changes, because next() answers for the present order.
    const bool follows = hand_ && tile.number == board_.next();
    if (hand_) lost_ = 0;
    hand_.end();
    // Leaves 10 - 8.5 = 1.5 seconds of the usual rest, so a player who follows the hand is soon
    // led on.
    if (follows) hand_.waited = rest_seconds - follow_seconds;
    ++moves_;
    board_.slide(tile.number);
    mark_home(true);
    // The blank's object jumps to the freed cell without a tween. The slide is kept in the tile,
    // where the check at the top finds it running.
    tiles.back()->transform().set_local_position(posistions[board_.cell_of(blank)]);
    tile.slide = move_to(tile.object(), posistions[board_.cell_of(tile.number)], slide_seconds);
    tile.slide.ease(ease::out_quad);
    if (!board_.solved()) {
        if (board_.cell_of(tile.number) == tile.number) tile.slide.then([&tile] { come_home(tile); });
        return;
    }
    // Closes the board while the last tile is still under way; finish waits for it to arrive.
    isMoving = true;
    tile.slide.then([this] { finish(); });
}

// Sets the ticks and measures progress by the most tiles ever home at once. Going from 6 home to 4
// and back to 6 is no progress and leaves lost_ running; a seventh sets it to 0.
void Merrypuzzle_Grid::mark_home(bool playing) {
    int home = 0;
    for (int tile = 0; tile < blank; ++tile) {
        const bool lies_right = board_.cell_of(tile) == tile;
        home += lies_right;
        tiles[tile]->tick->set_active(playing && lies_right);
    }
    if (home <= most_home_) return;
    most_home_ = home;
    lost_ = 0;
}

void Merrypuzzle_Grid::help() {
    if (isMoving) return;
    lost_ += Time::step();
    // After 30 seconds without progress the rest drops from 10 seconds to 0, so the hand comes
    // without a pause.
    if (!hand_.is_due(true, lost_ < lost_seconds ? rest_seconds : 0)) return;
    Object& next = tiles[board_.next()]->object();
    hand_ = show_hand(ugui_canvas(), Gesture::tap, next, next);
    hand_->transform().set_local_scale(1.6f);
    punch_scale(next, 0.15f, 0.6f);
}

void Merrypuzzle_Grid::remember_run() {
    // Best time and fewest moves are kept for each picture apart, as its number is part of the
    // key.
    const std::string picture = std::to_string(chosen_);
    const Feat time = remember_fewest("用时", "Merrypuzzle_Seconds_" + picture,
                                      static_cast<int>(shown_seconds_), clock_text);
    const Feat moves = remember_fewest("步数", "Merrypuzzle_Moves_" + picture, moves_);
    // When the result is there.
    delay(settlement->wait + 0.02f, [this, time, moves] {
        constexpr float width = 760;
        Object& above = settlement->object().at("Ground/Result/Current");
        show_feats(above, {moves}, width);
        show_feats(above, {time}, width);
    });
    // The next round proposes the next picture; after the last one comes the first.
    StartChoice::set("Merrypuzzle", StartChoice::skin, chosen_ + 1);
}

void Merrypuzzle_Grid::finish() {
    IsStart = false;
    mark_home(false);
    hub::play("Win");
    // The missing piece comes home, and the picture is whole.
    Object& last = tiles.back()->object();
    last.transform().set_local_scale(0);
    last.need<Sprite>().set_color(Color::white);
    scale_to(last, 1, 0.4f).ease(ease::out_back);
    preview->set_active(true);
    // The shrinking in begin left the preview at scale 0, so it has to be restored before it can
    // fade in.
    preview->transform().set_local_scale(1);
    auto& whole = preview->need<Sprite>();
    whole.set_color(Color::white.with_alpha(0));
    // Starts when the missing piece has finished growing, which also takes 0.4 seconds, and then
    // covers the tiles with the undivided picture.
    fade_to(whole, 1, 0.4f).delay(0.4f);
    throw_particles(
        transform().position(), 90,
        {.life = {0.8f, 1.6f},
         .speed = {3, 9},
         .size = {0.15f, 0.4f},
         .colors = {look::spark, Color::hex(0xff6b8b), Color::hex(0x4dd4ff), Color::hex(0x7ee081)}});
    settlement->passed();
    remember_run();
}

void Merrypuzzle_Grid::on_frame() {
    if (!IsStart) return;
    help();
    const std::int64_t seconds = (Time::utc_milliseconds() - timeStart) / 1000;
    // The text is written only when the whole second changes: 2999 milliseconds still count as 2.
    if (seconds == shown_seconds_) return;
    shown_seconds_ = seconds;
    gameBase->SetValueText(0, clock_text(static_cast<double>(seconds)), false);
}

}  // namespace vt::merrypuzzle
