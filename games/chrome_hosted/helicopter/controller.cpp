/*
 * Runs a level as a chain of sequences: a wait, one or more waves of enemies, then the bosses.
 * StartLevel picks the chain by mapLevel, which choose_level must have set before. Enemies are
 * kept in a pool for each kind and switched on and off instead of being made anew. The counters
 * are public and shared with the enemies, which add their bonuses and report their defeat through
 * KilledEnemy, BossDead_1, BossDead_2 and Victory. Victory stops whatever is still running, banks
 * the coins, gives the medals and ends the level.
 */
#include "games/chrome_hosted/helicopter/controller.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "games/chrome_hosted/helicopter/field.h"
#include "games/chrome_hosted/helicopter/player.h"
#include "games/chrome_hosted/helicopter/sounds.h"
#include "games/chrome_hosted/helicopter/ui_manager.h"

namespace vt::helicopter {
namespace {

constexpr int coin_worth = 5;
constexpr int rescue_worth = 10;
constexpr int most_rescues = 5;  // so many parachutists a wave brings
constexpr int last_two_levels = 5;
constexpr float upper_boss = 1.6f, lower_boss = -1.2f;  // when both come at once
constexpr double first_wait = 3, boss_check = 2, before_both_bosses = 6.5, until_end = 2;

void activate_all(const std::vector<Ref<Object>>& list) {
    for (auto each = list.rbegin(); each != list.rend(); ++each) (*each)->set_active(true);
}

}  // namespace

// One of each kind is made ahead, so spawn_first can rely on every pool having a front.
void Helicopter_HGameController::on_started() {
    for (int kind = 0; kind < enemy_kinds; ++kind) CreateNewEnemy(static_cast<EnemyKind>(kind));
}

/// It waits, switched off, for its turn.
Object& Helicopter_HGameController::CreateNewEnemy(EnemyKind kind) {
    Object& enemy = build_asleep([&]() -> Object& {
        Object& made = enemyPrefabs[kind]();
        made.set_parent(enemyHolder.get());
        made.set_active(false);
        return made;
    });
    enemies_[kind].emplace_back(enemy);
    return enemy;
}

/// When all are out, this turn only makes another, and does not count.
bool Helicopter_HGameController::spawn(EnemyKind kind) {
    // An enemy is free again once it has switched itself off, whether shot down or gone past the
    // edge. If the only one of its kind is still out, this turn makes a second, and the next turn
    // can send it.
    auto& pool = enemies_[kind];
    const auto free =
        std::find_if(pool.rbegin(), pool.rend(), [](const auto& enemy) { return !enemy->active_self(); });
    if (free == pool.rend()) {
        CreateNewEnemy(kind);
        return false;
    }
    (*free)->set_active(true);
    // Counted on the way out and compared with KilledEnemy in Victory, so whatever sends an enemy
    // must count it.
    ++enemyAmount;
    return true;
}

void Helicopter_HGameController::spawn_first(EnemyKind kind) {
    enemies_[kind].front()->set_active(true);
    ++enemyAmount;
}

/// Of what passes with the ground, it keeps as many as the level has.
void Helicopter_HGameController::choose_level(int number) {
    // The lists are cut to their first entries. A level must not ask for more than the scene put
    // in, since resize would then add empty references.
    mapLevel = number;
    bonusCoin.resize(static_cast<std::size_t>(level().coins));
    obstacles.resize(static_cast<std::size_t>(level().obstacles));
    belvedere.resize(static_cast<std::size_t>(level().towers));
}

void Helicopter_HGameController::StartLevel() {
    if (mapLevel > level_count) return;
    run(SetUpLevel(), "SetUpLevel_" + std::to_string(mapLevel));
}

// Levels 5 and the last have their own course. The others send one wave, leave time for the coins
// and send one boss: normalBoss in levels 1 and 2, normalBoss2 after that.
Sequence Helicopter_HGameController::SetUpLevel() {
    co_await seconds(first_wait);
    if (mapLevel == level_count) {
        co_await play_last_level();
    } else if (mapLevel == last_two_levels) {
        co_await play_fifth_level();
    } else {
        co_await send_wave();
        co_await seconds(level().bonus_seconds);
        send_boss(mapLevel <= 2 ? normalBoss : normalBoss2);
    }
}

/// Two waves, each with its boss; the second one comes when the first boss is beaten.
Sequence Helicopter_HGameController::play_fifth_level() {
    co_await send_wave();
    co_await seconds(level().bonus_seconds);
    send_boss(normalBoss);
    while (!BossDead_1) co_await seconds(boss_check);
    // BossDead_1 is looked at every 2 seconds, so this wave may begin up to 2 seconds after the
    // boss falls.
    co_await send_wave();
    co_await seconds(level().bonus_seconds);
    send_boss(normalBoss2);
}

/// Waves bring a boss each, until two are beaten; then both come at once, and after them the big one.
Sequence Helicopter_HGameController::play_last_level() {
    // The bosses come from the wave_boss actions inside the wave. The flags are read only between
    // waves, so a wave is played to its end even when the second boss has already fallen.
    do co_await send_wave();
    while (!BossDead_1 || !BossDead_2);
    // The same flags count the next pair. Left set, they would end the wait below at once and
    // bring the big boss too early.
    BossDead_1 = BossDead_2 = false;
    co_await seconds(before_both_bosses);
    // Placed before they are switched on, because a boss takes the height it flies to from where
    // it stands when enabled. This keeps the two apart.
    normalBoss->at("Boss").transform().set_local_position({0, upper_boss, 0});
    normalBoss2->at("Boss").transform().set_local_position({0, lower_boss, 0});
    send_boss(normalBoss);
    send_boss(normalBoss2);
    while (!BossDead_1 || !BossDead_2) co_await seconds(boss_check);
    send_boss(bigBoss);
    // Keeps sending enemies during the last fight; stop_all in Victory ends it.
    while (true) {
        spawn(T1);
        co_await seconds(level().main.wait);
    }
}

/// Ends with the coins that follow a wave.
Sequence Helicopter_HGameController::send_wave() {
    // Counts only enemies that really came out. A wave of length 10 thus takes more than ten turns
    // if the pool has to grow on the way.
    int count = 0;
    while (count < level().length) {
        if (spawn(level().main.kind)) ++count;
        // The actions are keyed by how many have come so far. The wave waits for each to finish,
        // so a burst holds back the main enemies until it is over.
        if (const auto at = level().wave.find(count); at != level().wave.end())
            for (const Action& action : at->second) co_await perform(action);
        co_await seconds(level().main.wait);
    }
    activate_all(bonusCoin);
}

Sequence Helicopter_HGameController::perform(Action action) {
    using What = Action::What;
    switch (action.what) {
        case What::parachutist:
            // From level 5 on waves repeat, so the parachutist stays away once five have been
            // rescued. Victory gives the medal for exactly five.
            if (mapLevel < last_two_levels || parachutistAmount < most_rescues) parachutist->set_active(true);
            break;
        case What::coins:
            bonusCoin.at(static_cast<std::size_t>(action.number))->set_active(true);
            break;
        case What::obstacles:
            activate_all(obstacles);
            break;
        case What::towers:
            activate_all(belvedere);
            // Towers don't go through spawn, so they are counted here, all at once.
            enemyAmount += static_cast<int>(belvedere.size());
            break;
        case What::burst:
            co_await send_burst();
            break;
        case What::first_of:
            spawn_first(static_cast<EnemyKind>(action.number));
            break;
        case What::wait_other:
            co_await seconds(level().other.wait);
            break;
        case What::wait_seconds:
            co_await seconds(action.number);
            break;
        case What::wave_boss:
            // The first boss comes until it is beaten, and the second after that.
            send_boss(BossDead_1 ? normalBoss2 : normalBoss);
            break;
    }
}

// Like a wave, it counts only enemies that came out, but it takes the level's other kind with its
// own wait.
Sequence Helicopter_HGameController::send_burst() {
    co_await seconds(level().other.wait);
    for (int count = 0; count < level().burst;) {
        if (spawn(level().other.kind)) ++count;
        co_await seconds(level().other.wait);
    }
}

void Helicopter_HGameController::send_boss(const Ref<Object>& boss) {
    boss->set_active(true);
    ++enemyAmount;
}

void Helicopter_HGameController::UpdateScore() {
    // With no level chosen there is no score to show.
    if (mapLevel == 0) return;
    // Worked out anew from the three bonuses each time, so points must be added to one of those
    // and not to GetDataScore.
    GetDataScore = EnemyBonus + BossBonus + RescueBonus;
    Helicopter_UIManager::Instance->show_score(GetDataScore);
}

void Helicopter_HGameController::UpdateCoin() {
    Coin += coin_worth;
    Helicopter_UIManager::Instance->show_coins(Coin);
}

void Helicopter_HGameController::Rescue() {
    ++parachutistAmount;
    RescueBonus += rescue_worth;
    UpdateScore();
}

/// A shot that is still in flight when the helicopter is lost wins nothing.
void Helicopter_HGameController::Victory() {
    // Win also keeps a second call from banking the coins twice.
    if (GameOver || Win) return;
    Helicopter_SoundManager::Instance->stop_chopping();
    Helicopter_SoundManager::play(Effect::victory);
    Win = true;
    // Must come before EndLevel is started below, or it would stop that too.
    stop_all();
    Helicopter_UIManager::Instance->bank_coins();
    const std::string number = std::to_string(mapLevel);
    // The key ends in the level's number, such as rescueLvl3 for level 3.
    if (parachutistAmount == most_rescues) Preferences::set(Helicopter_Const::RESCUE_MEDAL + number, 1);
    // An enemy that flew past stays in enemyAmount but never gets into KilledEnemy, so one that
    // escapes costs the medal.
    if (enemyAmount == KilledEnemy) Preferences::set(Helicopter_Const::KILL_ALL_ENEMY_MEDAL + number, 1);
    run(EndLevel(), "EndLevel");
}

// Leaves 2 seconds to see the last explosion. GameOver is set only then, and enemies that are
// still firing stop at their next shot.
Sequence Helicopter_HGameController::EndLevel() {
    co_await seconds(until_end);
    Helicopter_PlayerController::Instance->freeze();
    GameOver = true;
    Helicopter_UIManager::Instance->GameOver();
}

void Helicopter_HGameController::SpawnBounty(int amount, vec3 position) {
    for (int i = 0; i < amount; ++i) coins.take(position);
}

// One still picture of the blast with ten puffs around it. Size scales both: at 2 the picture
// starts at 4.4 and the puffs at 0.6 to 1.4, flying twice as fast.
void Helicopter_HGameController::explode(vec3 place, float size) const {
    throw_particles(place, 1,
                    {.picture = ui::icon_picture("explosion"),
                     .life = 0.32f,
                     .speed = 0,
                     .size = 2.2f * size,
                     .end_size = 1.35f,
                     .end_color = Color::white.with_alpha(0),
                     .gravity = vec3(0),
                     .spin = {-60, 60}});
    throw_particles(place, 10,
                    {.life = {0.5f, 1},
                     .speed = {1 * size, 4 * size},
                     .size = {0.3f * size, 0.7f * size},
                     .end_size = 1.6f,
                     .color = Color::hex(0xfff2d0).with_alpha(0.9f),
                     .end_color = Color::hex(0x4a4458).with_alpha(0),
                     .gravity = {0, 1, 0},
                     .drag = 2.5f},
                    49);
}

void Helicopter_HGameController::sparkle(vec3 place) const {
    throw_particles(place, 6,
                    {.picture = ui::icon_picture("star"),
                     .life = {0.3f, 0.6f},
                     .speed = {1.5f, 4},
                     .size = {0.2f, 0.4f},
                     .color = Color::hex(0xffe27a),
                     .end_color = Color::hex(0xffe27a).with_alpha(0),
                     .gravity = {0, -4, 0},
                     .spin = {-200, 200}});
}

}  // namespace vt::helicopter
