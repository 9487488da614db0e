/*
 * Runs a round of the picture puzzle from the start panel to the result. Init shows the whole
 * picture and starts a sequence that mixes the tiles; from then on a pressed tile calls the grid,
 * which asks the board, changes it and lets the picture follow. IsStart tells that a round runs,
 * and isMoving locks the tiles during preview, mixing and slides, so a press counts only with the
 * first set and the second clear.
 */
#include "games/panel_hosted/sliding_picture/manager.h"

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::sliding_picture {
namespace {

constexpr float preview_seconds = 4.5f;
constexpr float shuffle_seconds = 0.5f;
constexpr float slide_seconds = 0.2f;

}  // namespace

void Merrypuzzle_Tile::on_pointer_down(const PointerEvent&) {
    grid->press(*this);
}

void Merrypuzzle_Grid::on_started() {
    mainBase->MyDelegate += [this] { Init(); };
    prepare();  // while the start panel shows
}

void Merrypuzzle_Grid::prepare() {
    const int chosen = StartChoice::get("Merrypuzzle", StartChoice::skin);
    // The exchange stores the new choice and returns the old one, so pictures are loaded only on a
    // change, and Init can call this again at little cost.
    if (std::exchange(chosen_, chosen) != chosen) skin_ = load_skin(chosen);
}

void Merrypuzzle_Grid::Init() {
    IsStart = true;
    isMoving = true;
    timeStart = Time::utc_milliseconds();
    prepare();
    preview->need<Sprite>().picture = tile_tip->picture = skin_.TitleSprite;
    for (std::size_t i = 0; i < tiles.size(); ++i) tiles[i]->need<Sprite>().picture = skin_.Sprites[i];
    plate->set_active(true);
    preview->set_active(true);
    run(begin());
}

Sequence Merrypuzzle_Grid::begin() {
    co_await seconds(preview_seconds);
    scale_to(*preview, 0, shuffle_seconds).ease(ease::in_back).then([this] { preview->set_active(false); });
    // The preview is gone after half of this second. Presses count 4.5 + 1 + 0.5 = 6 seconds after
    // Init, while the clock runs from Init on.
    co_await seconds(1);
    ShuffleTiles();
    co_await seconds(shuffle_seconds);
    isMoving = false;
}

void Merrypuzzle_Grid::ShuffleTiles() {
    hub::play("MerrypuzzleMix");
    board_.shuffle();
    for (int tile = 0; tile < cell_count; ++tile)
        move_to(tiles[tile]->object(), posistions[board_.cell_of(tile)], shuffle_seconds)
            .ease(ease::in_out_quad);
}

void Merrypuzzle_Grid::press(Merrypuzzle_Tile& tile) {
    if (!IsStart || isMoving) return;
    if (!board_.can_slide(tile.number)) {
        shake(tile.object(), 0.08f, 0.2f);
        return hub::play("MerrypuzzleStuck");
    }
    hub::play("MerrypuzzleSlide");
    isMoving = true;
    board_.slide(tile.number);
    // The board has already swapped the two, so the unseen blank tile jumps to the cell that the
    // pressed one leaves. That way it lies at home when finish shows it.
    tiles.back()->transform().set_local_position(posistions[board_.cell_of(blank)]);
    move_to(tile.object(), posistions[board_.cell_of(tile.number)], slide_seconds)
        .ease(ease::out_quad)
        .then([this] {
            isMoving = false;
            if (board_.solved()) finish();
        });
}

void Merrypuzzle_Grid::finish() {
    IsStart = false;
    tile_tip->object().set_active(false);
    hub::play("Win");
    // The missing piece comes home, and the picture is whole.
    Object& last = tiles.back()->object();
    last.transform().set_local_scale(0);
    last.need<Sprite>().set_color(Color::white);
    scale_to(last, 1, 0.3f).ease(ease::out_back);
    throw_particles(
        transform().position(), 90,
        {.life = {0.8f, 1.6f},
         .speed = {3, 9},
         .size = {0.15f, 0.4f},
         .colors = {look::spark, Color::hex(0xff6b8b), Color::hex(0x4dd4ff), Color::hex(0x7ee081)}});
    settlement->passed();
}

void Merrypuzzle_Grid::on_frame() {
    if (!IsStart) return;
    // Whole seconds: 1999 milliseconds count as 1, and the text is written only when this number
    // changes.
    const std::int64_t seconds = (Time::utc_milliseconds() - timeStart) / 1000;
    if (seconds == shown_seconds_) return;
    shown_seconds_ = seconds;
    gameBase->SetValueText(0, clock_text(static_cast<double>(seconds)), false);
}

}  // namespace vt::sliding_picture
