/*
 * Turns swipes into moves on the Board and plays back what they did as motion, sound and score.
 * The Board alone knows the rules and answers each move with an ordered list of changes; show()
 * walks that list and finds each tile's object by its number in tiles_. The chrome calls Init to
 * begin a run, and from then on on_frame takes at most one swipe a frame until EndGame clears
 * isStart. A tile looks after its own motion, and one that was merged away destroys itself when
 * its slide is done.
 */
#include "games/chrome_hosted/game_2048/manager.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "games/common/choice.h"
#include "hub/game.h"

namespace vt::game_2048 {
namespace {

constexpr float slide_seconds = 0.1f;
constexpr const char* latest_score = "maxscore";  // of the latest run that scored
constexpr const char* swipe_sounds[] = {"Flip1", "Flip2", "Flip3", "Flip4"};

/// From dark to light in each of the three colours, so that the order is seen through any glass.
constexpr std::uint32_t grounds[] = {0x26315c, 0x2b4878, 0x2f6088, 0x35798e, 0x409490, 0x62ae92,
                                     0x92c494, 0xc2d696, 0xe6de98, 0xf8e6a0, 0xfdeeb4, 0xfffbe0};
// Levels 0 to 4, worth 2 to 32, have white numbers; level 5, worth 64, is the first with a dark
// one.
constexpr int first_light = 5;  // from here on the number is dark

/// The skins' pictures in the game's bundle, each followed by the level; the first has numbers alone.
constexpr const char* skins[] = {"", "fruit_", "animal_"};

/// Why a full board isn't lost.
void log_neighbours(Way way) {
    if (way == Way::none) return;
    log_info(way == Way::down ? "Y轴有相邻" : "X轴有相邻");
}

}  // namespace

// The level is the index into grounds, whose 12 colours cover levels 0 to 11. A higher top_level
// in board.h needs more colours here.
void Two_Trellis::show(int level) {
    const Color ground = Color::hex(grounds[level]);
    RoundBox& box = need<RoundBox>();
    box.top = Color::lerp(ground, Color::white, 0.14f);
    box.bottom = ground;
    const std::string value = std::to_string(value_of(level));
    const bool pictured = presons && *presons;
    Label& number = object().at("Number").need<Label>();
    number.text = value;
    number.set_color(level < first_light ? Color::white : look::ink);
    // The number shrinks as it gets longer: 64 is drawn at 170, 128 at 140 and 2048 at 112. Beside
    // a picture it has one small size for all lengths.
    number.style.size = pictured ? 84 : value.size() < 3 ? 170 : value.size() == 3 ? 140 : 112;
    number.object().need<Rect>().set_offset_max({0, pictured ? -200 : 0});
    Image& picture = object().at("Picture").need<Image>();
    picture.object().set_active(pictured);
    if (pictured) picture.picture = hub::picture("2048", presons + std::to_string(level));
    object().set_name(std::to_string(level));
}

void Two_Trellis::appear_at(Cell cell) {
    transform().set_local_position(vec3(cells.place(cell), 0));
    // Scaled to nothing first, so that the new tile stays unseen during the delay, while the
    // others are still sliding.
    transform().set_local_scale(0);
    scale_to(object(), 1, 0.14f).ease(ease::out_back).delay(0.06f);
}

void Two_Trellis::slide_to(Cell cell) {
    move_to(object(), vec3(cells.place(cell), 0), slide_seconds).ease(ease::out_quad);
}

void Two_Trellis::vanish_at(Cell cell) {
    // The board's first 16 children are its cells, made in scene.cpp, so index 16 is the first
    // place above them.
    object().set_index_in_parent(cells.count());  // above the cells, below all other tiles
    move_to(object(), vec3(cells.place(cell), 0), slide_seconds).ease(ease::out_quad).then([this] {
        destroy(object());
    });
}

void Two_Trellis::grow(int level) {
    show(level);
    punch_scale(object(), 0.14f, 0.2f);
}

void Two_GameManager::on_started() {
    two_FGUI = add_chrome(object(), "2048", [this] { Init(); });
    if (!FGUIBase::IsMainPanel) two_FGUI->StartGameCallback();  // a retry plays on at once
}

// Also runs without a press when the main panel is skipped. The board is switched off until this
// point, and isStart lets on_frame take swipes.
void Two_GameManager::Init() {
    SetParent->set_active(true);
    ui::pop_up(*SetParent);
    isStart = true;
    show(board_.start());
    UpdateScore();
}

void Two_GameManager::on_frame() {
    if (!isStart || Time::scale() == 0) return;
    if (const Way way = swipes_.next(); way != Way::none) move(way);
}

void Two_GameManager::move(Way way) {
    // Kept to tell whether the move scored: one that didn't leaves the shown and the stored score
    // as they are.
    const int before = board_.score();
    show(board_.move(way));
    hub::play(Random::pick(swipe_sounds));
    if (board_.score() != before) {
        UpdateScore();
        Preferences::set(latest_score, board_.score());
    }
    if (board_.full()) log_neighbours(board_.way_to_equal());
    if (board_.state() != Board::State::playing) EndGame();
}

void Two_GameManager::show(const std::vector<Change>& changes) {
    int grown = -1;
    for (const Change& change : changes) {
        // For a new number this makes an empty entry, which the added case fills. The other two
        // kinds need a tile that was added earlier.
        Ref<Two_Trellis>& tile = tiles_[change.tile];
        switch (change.kind) {
            case Change::Kind::added:
                tile = itemPrefab(*SetParent);
                // The skin must be set before show(), which builds the picture's name from it.
                tile->presons = picked(skins, two_FGUI->selectIndexs[1]);
                tile->show(0);
                tile->appear_at(change.cell);
                break;
            case Change::Kind::slid:
                tile->slide_to(change.cell);
                break;
            case Change::Kind::merged:
                tile->vanish_at(change.cell);
                tiles_[change.into]->grow(change.level);
                // Last in its case, since tile refers to this very entry. The object lives on
                // until its slide ends.
                tiles_.erase(change.tile);
                grown = std::max(grown, change.level);
        }
    }
    // One sound for the whole move, pitched by its highest merge: merges to levels 1 and 3 play
    // note 2 once. With no merge, grown stays -1 and nothing sounds.
    if (grown > 0) hub::play("TileMerge", 1, Sound::pitch_of_note(grown - 1));
}

void Two_GameManager::UpdateScore() {
    two_FGUI->SetGameValue(0, std::to_string(board_.score()), true);
}

void Two_GameManager::EndGame() {
    isStart = false;
    if (board_.state() == Board::State::won)
        two_FGUI->passed(board_.score());
    else
        two_FGUI->lost(board_.score());
}

}  // namespace vt::game_2048
