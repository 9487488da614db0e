/*
 * Builds an endless course out of pooled objects. on_started lays the first platforms and what
 * stands among them, and Init starts the run once the player has chosen. From then on the course
 * feeds itself: each platform handed back to AddInActiveObjectToPool brings a new one at the top,
 * a chance of an item, an enemy and a coin, and a point. currentY is the shared height at which
 * the next platform will lie.
 */
#include "games/chrome_hosted/endless_jumper/manager.h"

#include <utility>

#include "engine/draw/particles.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/common/rim.h"
#include "hub/game.h"

namespace vt::endless_jumper {

BOOST_DESCRIBE_STRUCT(HopscaleConfig, (), (Score, Coin, IncreaseDifficult))

namespace {

constexpr float course_half_width = 5.5f;
constexpr float thing_half_width = 4.5f;  // of where coins and enemies stand
constexpr float lowest_item = 5;
constexpr vec3 above_platform{0, 0.6f, 0};
constexpr int item_kinds = 2, enemy_kinds = 3;
constexpr Rims rims = {"rim_clouds", "rim_dusk", "rim_night"};

// The places of the values on the bar.
enum Value { score_value, coin_value };

}  // namespace

// Reads one digit, so "3" gives 3 and kinds must stay below 10. Coins are named "Coin" and have no
// kind to read.
int kind_of(const Object& placed) {
    return placed.name()[0] - '0';
}

void Hopscale_GameManager::on_started() {
    // Platforms come first, since GenerateItem chooses among those already laid.
    for (int i = 0; i < initialSize; ++i) GenerateTile(true);
    for (int i = 0; i < initialSize; ++i) GenerateItem();
    for (int i = 0; i < initialSize; ++i) GenerateCoin();
    for (int i = 0; i < initialSize; ++i) GenerateEnemy();
    FGUI = add_chrome(object(), "Hopscale", [this] { Init(); });
    show_rim(*rim, rims, FGUI->selectIndexs[2]);
}

void Hopscale_GameManager::Init() {
    config_ = hub::table_row<HopscaleConfig>("HopscaleConfig", FGUI->selectIndexs[2]);
    coin = config_.Coin;
    score = config_.Score;
    FGUI->SetGameValue(score_value, std::to_string(score), true);
    FGUI->SetGameValue(score_value, "0", false);
    FGUI->SetGameValue(coin_value, "0", false);
    show_rim(*rim, rims, FGUI->selectIndexs[2]);
    Player->set_active(true);
    gameState_ = Hopscale_GameState::RUNNING;
}

/// What is placed bears its kind as its name, and reads it when it wakes.
Object& Hopscale_GameManager::place(Hopscale_ObjectType type, const std::string& name, vec3 where) {
    return pool(type).take(where, [&name](Object& object) { object.set_name(name); });
}

void Hopscale_GameManager::GenerateTile(bool first) {
    const int kind = Advance.draw(first);
    const float x = Random::real(-course_half_width, course_half_width);
    place(Hopscale_ObjectType::Tile, std::to_string(kind), {x, currentY, 0});
    // The gap belongs to the platform just placed: above a normal one at 10 the next lies between
    // 11 and 11.8.
    currentY += Advance.gap(kind);
}

void Hopscale_GameManager::GenerateItem() {
    if (Random::real(0, 1) >= Advance.itemProbabillity) return;
    // Kinds up to spring stand still. The two moving kinds are left out, as an item is placed by
    // where its platform is at this moment. Early in the course there may be no platform high
    // enough, and then no item comes.
    std::vector<Object*> fitting;
    for (Object* tile : pool(Hopscale_ObjectType::Tile).taken())
        if (kind_of(*tile) <= spring && tile->transform().position().y > lowest_item) fitting.push_back(tile);
    if (fitting.empty()) return;
    place(Hopscale_ObjectType::Item, std::to_string(Random::range(0, item_kinds)),
          Random::pick(fitting)->transform().position() + above_platform);
}

/// Of a coin or an enemy: at the height of the next platform.
vec3 Hopscale_GameManager::next_place() const {
    return {Random::real(-thing_half_width, thing_half_width), currentY, 0};
}

void Hopscale_GameManager::GenerateCoin() {
    if (Random::real(0, 1) < Advance.coinProbabillity) place(Hopscale_ObjectType::Coin, "Coin", next_place());
}

void Hopscale_GameManager::GenerateEnemy() {
    if (Random::real(0, 1) < Advance.enemyProbabillity)
        place(Hopscale_ObjectType::Enemy, std::to_string(Random::range(0, enemy_kinds)), next_place());
}

// Asked only when a platform comes back, so a rise can be later than the set interval but not
// earlier. Each adds one percentage point: 0.02 becomes 0.03.
void Hopscale_GameManager::IncreaseDifficult() {
    if (Time::now() - lastTime <= config_.IncreaseDifficult) return;
    lastTime = Time::now();
    Advance.enemyProbabillity += 0.01f;
}

void Hopscale_GameManager::shoot() {
    pool(Hopscale_ObjectType::Bullet).take(bulletSpawnPos->transform().position());
}

bool Hopscale_GameManager::below_view(const Object& object) const {
    // The margin of 1 lets an object sink wholly out of sight before it counts as gone.
    return floor->transform().position().y > object.transform().position().y + 1;
}

void Hopscale_GameManager::AddInActiveObjectToPool(Object& object, Hopscale_ObjectType type) {
    object.set_active(false);
    // Only platforms drive the course on; a used coin or a spent bullet is just switched off.
    // After the end nothing more is built or counted.
    if (type != Hopscale_ObjectType::Tile || gameState_ == Hopscale_GameState::GAMEOVER) return;
    // This raises currentY first, so an enemy or a coin made below stands at the height of the
    // platform after this one.
    GenerateTile(false);
    GenerateItem();
    GenerateEnemy();
    GenerateCoin();
    IncreaseDifficult();
    add_score(1);
}

void Hopscale_GameManager::add_score(int points) {
    score += points;
    FGUI->SetGameValue(score_value, std::to_string(score), true);
}

void Hopscale_GameManager::add_coin() {
    FGUI->SetGameValue(coin_value, std::to_string(++coin), false);
}

void Hopscale_GameManager::EndGame() {
    // The exchange sets the state and tells the former one in a single step, so a second call
    // returns here and the result is reported once.
    if (std::exchange(gameState_, Hopscale_GameState::GAMEOVER) == Hopscale_GameState::GAMEOVER) return;
    hub::play("Wrong1");
    throw_particles(Player->transform().position(), 18,
                    {.speed = {2, 7}, .size = {0.15f, 0.4f}, .colors = {Color::white, look::spark}});
    Player->set_active(false);
    FGUI->ended(score);
}

}  // namespace vt::endless_jumper
