/*
 * Keeps what outlasts a scene, coins, best score and the two sound switches, in the preferences,
 * and gives the rest of the game one place to ask for it. Changes are stored first; the coin
 * numbers on the screen then run after them by way of tweens that hang on the services component.
 */
#include "games/snake_merge/snake/services.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "hub/game.h"

namespace vt::snake {
namespace {

constexpr const char *total_coins = "K_V_TOTALCOINS", *best_score = "K_V_BESTSCORE",
                     *sound_key = "K_V_SOUND_KEY", *music_key = "K_V_MUSIC_KEY";
constexpr int first_coins = 500;
constexpr float music_volume = 0.3f;
constexpr float count_seconds = 0.5f;

void toggle(const char* key) {
    // A switch that was never stored counts as on, so its first toggle turns it off.
    Preferences::set(key, Preferences::integer(key, 1) == 0 ? 1 : 0);
}

}  // namespace

// A good's place in this list is the number that skin_of takes, so a new skin needs its pair of
// forms at the same place there.
const Shop skins{{.coins = total_coins,
                  .chosen = "K_V_PELLWORTH_CURRENT_SKIN",
                  .goods = {{"K_V_SKIN_GREEN"},
                            {"K_V_SKIN_BEE", 100},
                            {"K_V_SKIN_LADYBIRD", 150},
                            {"K_V_SKIN_TRAIN", 200},
                            {"K_V_SKIN_ROBOT", 300},
                            {"K_V_SKIN_DRAGON", 400}},
                  .first_coins = first_coins}};

// Pays from the same purse as the skins, since both shops name the same key for their coins.
const Shop landscapes{{.coins = total_coins,
                       .chosen = "",  // only kept while the process lives
                       .goods = {{"森林小径"}, {"金色沙漠", 500}, {"月光花园", 500}, {"冰雪王国", 500}},
                       .first_coins = first_coins}};

int K_V_ScoreManager::BestScore() const {
    return Preferences::integer(best_score);
}

void K_V_ScoreManager::AddCurrentScore(int amount) {
    CurrentScore += amount;
    // Stored as soon as it is passed, so the best score doesn't depend on how the run ends.
    if (BestScore() < CurrentScore) Preferences::set(best_score, CurrentScore);
}

void K_V_SoundManager::begin(Object& holder) {
    for (const char* key : {sound_key, music_key})
        if (!Preferences::has(key)) Preferences::set(key, 1);
    musicSource = hub::add_music(holder);
    apply();
}

void K_V_SoundManager::apply() const {
    Sound::set_effects_on(!IsSoundOff());
    Sound::set_music_on(!IsMusicOff());
}

bool K_V_SoundManager::IsSoundOff() const {
    return Preferences::integer(sound_key, 1) == 0;
}
bool K_V_SoundManager::IsMusicOff() const {
    return Preferences::integer(music_key, 1) == 0;
}

void K_V_SoundManager::ToggleSound() {
    toggle(sound_key);
    apply();
}
void K_V_SoundManager::ToggleMusic() {
    toggle(music_key);
    apply();
}

void K_V_SoundManager::PlayOneSound(const char* clip) const {
    hub::play(clip);
}

void K_V_SoundManager::PlayMusic(const char* piece, float volumeUpTime) {
    // Leaves before anything is started, so turning the music on later brings no piece by itself;
    // PlayMusic has to be called again.
    if (IsMusicOff()) return;
    musicSource->set_volume(0);
    musicSource->play(hub::music(piece));
    change_value(*musicSource, 0, music_volume, volumeUpTime,
                 [source = musicSource](float volume) { source->set_volume(volume); });
}

void K_V_RewardCoinManager::RewardTotalCoins(int amount, float delay) {
    K_V_ServicesManager& here = services();
    here.SoundManager.PlayOneSound(K_V_SoundManager::rewarded);
    skins.earn(amount);
    // Keeps the shown total where it was: with 500 coins and 100 earned, the total is 600,
    // uncounted 100 and the number still 500. When the tween has reached 40, uncounted is 60 and
    // the number 540.
    here.CoinManager.uncounted += amount;
    change_value(here, 0, static_cast<float>(amount), count_seconds,
                 [&coins = here.CoinManager, counted = 0](float value) mutable {
                     // Takes off only what is new since the last step, so two rewards that overlap
                     // can count down the same field without undoing each other.
                     coins.uncounted -= static_cast<int>(value) - counted;
                     counted = static_cast<int>(value);
                 })
        .ease(ease::out_quad)
        .delay(delay);
}

void K_V_RewardCoinManager::RemoveCollectedCoins(float delay) {
    K_V_ServicesManager& here = services();
    // The amount to start from is read now, not when the delay is over.
    change_value(here, static_cast<float>(here.CoinManager.CollectedCoins), 0, count_seconds,
                 [&coins = here.CoinManager](float value) { coins.CollectedCoins = static_cast<int>(value); })
        .ease(ease::out_quad)
        .delay(delay);
}

void K_V_ServicesManager::on_created() {
    Instance = this;
    SoundManager.begin(object());
}

void add_services() {
    Object::make("Services").add<K_V_ServicesManager>();
}

}  // namespace vt::snake
