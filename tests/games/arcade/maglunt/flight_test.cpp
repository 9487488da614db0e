// Flies in the game's own scene without a display.
#include "engine/storage/preferences.h"
#include "games/arcade/maglunt/maglunt_game_manager.h"
#include "tests/engine/engine_fixture.h"
#include "tests/games/arcade/maglunt/pilot.h"

namespace vt::maglunt {
namespace {

// Opens runs at a chosen speed. The speed goes into the preferences before the scene is loaded,
// and a few frames pass before the game is started.
class Flight : public EngineTest {
  protected:
    void open(float speed) {
        Preferences::set(arcade::MagluntUIManager::speed_key, speed);
        Scenes::load("Maglunt");
        frames(3);
        game().StartGame();
    }
    static MagluntGameManager& game() { return *MagluntGameManager::Instance; }
    static bool playing() { return game().GameState() == MagluntGameState::Playing; }
    static int score() { return MagluntScoreManager::Instance->Score(); }
};

/// How long players last at each of the three speeds, and what ends their runs.
TEST_F(Flight, DISABLED_Careers) {
    // Prints a table and expects nothing; the prefix DISABLED_ makes GoogleTest skip it unless it
    // is asked to run such tests.
    const std::tuple<const char*, Pilot::Skill> players[] = {
        {"clumsy", {0.8f, 1.2f, 2.5f}}, {"average", {0.4f, 0.7f, 3}}, {"good", {0.25f, 0.4f, 4}}};
    for (const float speed : {15.0f, 30.0f, 45.0f})
        for (const auto& [name, skill] : players) {
            std::vector<float> lasted;
            std::map<std::string, int> ends;
            int coins = 0;
            for (unsigned run = 0; run < 24; ++run) {
                open(speed);
                // Coins are kept from run to run, so only the difference belongs to this one.
                const int before = MagluntCoinManager::Instance->Coins();
                // The same 24 numbers come back for each speed and skill, which keeps the rows of
                // the table comparable.
                Pilot pilot(skill, run);
                int count = 0;
                // Ends after 400 seconds of play at the latest, so a long-lived pilot cannot hold
                // up the table.
                for (; playing() && count < 60 * 400; ++count) {
                    pilot.steer();
                    frames(1);
                }
                // Ends the pilot's input, so that nothing held is carried into the next run.
                pilot.let_go();
                lasted.push_back(static_cast<float>(count) / 60);
                coins += MagluntCoinManager::Instance->Coins() - before;
                const vec3 place = game().playerController->transform().position();
                std::string end = "Bomb";  // which is gone
                // Names the block whose outline, widened by 2.5 along x and by 1 to the sides,
                // holds the place where the run ended. If none does, the name set above remains.
                for (const Pilot::Block& block : Pilot::look())
                    if (place.x > block.near - 2.5f && place.x < block.far + 2.5f &&
                        place.z > block.right - 1 && place.z < block.left + 1)
                        end = block.name;
                ++ends[end];
            }
            // The picks below need the order: of 24 runs, entry 12 serves as the median, and
            // entries 2 and 21 leave out the two extremes at each end.
            std::sort(lasted.begin(), lasted.end());
            std::printf("%2.0f %-8s median %5.1f s (%5.1f to %5.1f), %.1f coins:", speed, name,
                        lasted[lasted.size() / 2], lasted[2], lasted[lasted.size() - 3],
                        static_cast<float>(coins) / static_cast<float>(lasted.size()));
            for (const auto& [end, times] : ends) std::printf(" %s %d", end.c_str(), times);
            std::printf("\n");
            // Shows each row as soon as it is ready, as the whole table takes long.
            std::fflush(stdout);
        }
}

}  // namespace
}  // namespace vt::maglunt
