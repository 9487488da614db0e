/*
 * Runs an endless climb: it lays out platforms, items, coins and enemies, keeps score and ends the
 * game. on_started builds the first stretch, and Init starts the run when the player has chosen.
 * From then on each platform that is put away through AddInActiveObjectToPool brings a new one on
 * top, perhaps with things around it, and a point. The height currentY, shared by the generators,
 * is that of the next platform. Once the state is GAMEOVER, neither the course nor the score
 * grows.
 */
#include "games/chrome_hosted/hopscale/hopscale_manager.h"

#include <algorithm>
#include <utility>

#include "engine/draw/particles.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/hopscale/hopscale_player.h"
#include "games/common/bar_word.h"
#include "games/common/rim.h"
#include "hub/game.h"

namespace vt::hopscale {

// Makes the listed members known by name to code that takes the struct as a type; a new member has
// to be added here to be seen by it.
BOOST_DESCRIBE_STRUCT(HopscaleConfig, (), (Score, Coin, IncreaseDifficult))

namespace {

constexpr float course_half_width = 5.5f;
constexpr float thing_half_width = 4.5f;  // of where coins and enemies stand
// The platforms up to this height, where the run begins, get no items.
constexpr float lowest_item = 5;
constexpr vec3 above_platform{0, 0.6f, 0};
constexpr int item_kinds = 2, enemy_kinds = 3;
constexpr float coin_width = 0.95f, enemy_room = 1.9f;  // what each keeps free around it
constexpr int places_tried = 20;                        // before a row counts as full
constexpr int stage_points = 100;
constexpr Rims rims = {"rim_clouds", "rim_dusk", "rim_night"};

// The places of the values on the bar.
enum Value { score_value, coin_value };

/// So large a picture halts the frame that shows it, unless others had time to read it.
void ask_for_rim(int stage) {
    // Called for its loading alone, the result is dropped. Stages go round the three rims: stage 4
    // asks for number 1.
    ui::icon_picture(rims[static_cast<std::size_t>(stage) % rims.size()]);
}

// Works only for objects named by place, and for kinds 0 to 9, as just the first character is
// read.
int kind_of(const Object& object) {
    return object.name()[0] - '0';
}

}  // namespace

void Hopscale_GameManager::on_started() {
    // The platforms come first: items need one to stand on, and coins and enemies take their
    // height from currentY, which only GenerateTile raises.
    for (int i = 0; i < initialSize; ++i) GenerateTile(true);
    for (int i = 0; i < initialSize; ++i) GenerateItem();
    for (int i = 0; i < initialSize; ++i) GenerateCoin();
    for (int i = 0; i < initialSize; ++i) GenerateEnemy();
    FGUI = add_chrome(object(), "Hopscale", [this] { Init(); });
    ask_for_rim(FGUI->selectIndexs[2]);
}

void Hopscale_GameManager::Init() {
    config_ = hub::table_row<HopscaleConfig>("HopscaleConfig", FGUI->selectIndexs[2]);
    coin = config_.Coin;
    score = config_.Score;
    FGUI->SetGameValue(score_value, std::to_string(score), true);
    FGUI->SetGameValue(score_value, "0", false);
    FGUI->SetGameValue(coin_value, "0", false);
    best_ = Preferences::integer("Hopscale_Score");
    show_stage();
    goal->show_score(score, stage_points, best_);
    Player->set_active(true);
    gameState_ = Hopscale_GameState::RUNNING;
}

/// What is placed bears its kind as its name, and reads it when it wakes.
Object& Hopscale_GameManager::place(Hopscale_ObjectType type, int kind, vec3 where) {
    return pool(type).take(where, [kind](Object& object) { object.set_name(std::to_string(kind)); });
}

void Hopscale_GameManager::GenerateTile(bool first) {
    const int kind = Advance.draw(first);
    const float x = Random::real(-course_half_width, course_half_width);
    place(Hopscale_ObjectType::Tile, kind, {x, currentY, 0});
    // Raised after placing, by a gap that depends on the kind just placed, so currentY points at
    // the platform still to come.
    currentY += Advance.gap(kind);
}

void Hopscale_GameManager::GenerateItem() {
    // The probability is the share of calls that go on: at 0.2 about one in five.
    if (Random::real(0, 1) >= Advance.itemProbabillity) return;
    std::vector<Object*> fitting;
    // Only kinds up to spring can carry an item; those after it in the enum are left out.
    for (Object* tile : pool(Hopscale_ObjectType::Tile).taken())
        if (kind_of(*tile) <= spring && tile->transform().position().y > lowest_item) fitting.push_back(tile);
    if (fitting.empty()) return;
    place(Hopscale_ObjectType::Item, Random::range(0, item_kinds),
          Random::pick(fitting)->transform().position() + above_platform);
}

/// At the height of the next platform, beside what stands there; when that row is full, in one above. All
/// that the course has at first comes to one height.
vec3 Hopscale_GameManager::free_place(float room) {
    // Ends only by finding a place: after 20 failed tries the row counts as full and the next is
    // 0.95 higher, so from 10 it goes to 10.95, then 11.9. The distance is measured between
    // centres, and only coins and enemies count, not items.
    for (float height = currentY;; height += coin_width)
        for (int i = 0; i < places_tried; ++i) {
            const vec3 where{Random::real(-thing_half_width, thing_half_width), height, 0};
            const auto near = [&](const Object* thing) {
                return glm::distance(thing->transform().position(), where) < room;
            };
            const auto& coins = pool(Hopscale_ObjectType::Coin).taken();
            const auto& enemies = pool(Hopscale_ObjectType::Enemy).taken();
            if (std::none_of(coins.begin(), coins.end(), near) &&
                std::none_of(enemies.begin(), enemies.end(), near))
                return where;
        }
}

void Hopscale_GameManager::GenerateCoin() {
    if (Random::real(0, 1) < Advance.coinProbabillity)
        place(Hopscale_ObjectType::Coin, 0, free_place(coin_width));
}

void Hopscale_GameManager::GenerateEnemy() {
    // An enemy keeps 1.9 from the coins already there, but a coin placed later may come as near as
    // 0.95 to it.
    if (Random::real(0, 1) < Advance.enemyProbabillity)
        place(Hopscale_ObjectType::Enemy, Random::range(0, enemy_kinds), free_place(enemy_room));
}

void Hopscale_GameManager::IncreaseDifficult() {
    // Checked only when a platform is put away, so the raise may come late, and the next wait
    // counts from then. With a wait of 10 and the last raise at 20, a call at 30.4 adds 0.01 and
    // the next can't before 40.4.
    if (Time::now() - lastTime <= config_.IncreaseDifficult) return;
    lastTime = Time::now();
    Advance.enemyProbabillity += 0.01f;
}

void Hopscale_GameManager::shoot() {
    pool(Hopscale_ObjectType::Bullet).take(bulletSpawnPos->transform().position());
}

bool Hopscale_GameManager::below_view(const Object& object) const {
    return floor->transform().position().y > object.transform().position().y + 1;
}

void Hopscale_GameManager::AddInActiveObjectToPool(Object& object, Hopscale_ObjectType type) {
    object.set_active(false);
    // Coins, enemies, items and bullets are just switched off; only a platform moves the course
    // on.
    if (type != Hopscale_ObjectType::Tile || gameState_ == Hopscale_GameState::GAMEOVER) return;
    // Has to precede the others, as they go by the platforms there are and by the new currentY.
    GenerateTile(false);
    GenerateItem();
    GenerateEnemy();
    GenerateCoin();
    IncreaseDifficult();
    add_score(1);
}

void Hopscale_GameManager::add_score(int points) {
    if (gameState_ == Hopscale_GameState::GAMEOVER) return;
    const int before = std::exchange(score, score + points);
    FGUI->SetGameValue(score_value, std::to_string(score), true);
    // Whole-number division, so a jump across the mark counts too: from 98 to 103 is 0 to 1, and
    // the cheer says 100. When a hundred and a new record fall together, only the hundred is
    // cheered. best_ stays as it was at the start, so the record is passed once a run, and without
    // an earlier score there is none.
    if (score / stage_points > before / stage_points) {
        show_stage();
        cheer(std::to_string(score / stage_points * stage_points) + "分！");
    } else if (best_ > 0 && before <= best_ && score > best_) {
        cheer("新纪录！");
    }
    // At 149 this still gives stage 1, at 150 stage 2, so the next scenery has fifty points' time
    // to load.
    ask_for_rim(FGUI->selectIndexs[2] + (score + stage_points / 2) / stage_points);  // halfway to the next
    goal->show_score(score, stage_points, best_);
}

/// The scenery changes with every hundred points.
void Hopscale_GameManager::show_stage() {
    // The chosen difficulty sets the first scenery: choice 2 begins with the night and at 100
    // points comes to 3 % 3 = 0, the clouds.
    show_rim(*rim, rims, (FGUI->selectIndexs[2] + score / stage_points) % static_cast<int>(rims.size()));
}

void Hopscale_GameManager::cheer(const std::string& words) {
    hub::play("StarEarned");
    // In the middle, the next platform is to be seen.
    say_in_bar(*goal->object().parent(), words, look::gold, 120);
    throw_particles(Player->transform().position(), 24,
                    {.speed = {2, 6}, .colors = {Color::white, look::spark, Color::hex(0x9ff0ff)}});
}

void Hopscale_GameManager::add_coin() {
    FGUI->SetGameValue(coin_value, std::to_string(++coin), false);
}

void Hopscale_GameManager::EndGame() {
    // Sets the state and tests the old one in a single step, so a second call, such as from
    // another hit during the fall, does nothing.
    if (std::exchange(gameState_, Hopscale_GameState::GAMEOVER) == Hopscale_GameState::GAMEOVER) return;
    hub::play("Wrong1");
    Player->need<Hopscale_Player>().tumble();
    FGUI->wait = end_seconds;
    FGUI->ended(score);
    // The player stays active until then, so that the tumble can be seen.
    delay("End", end_seconds, [this] { Player->set_active(false); });
}

}  // namespace vt::hopscale
