/*
 * Keeps the score, the best score and the sound setting, and brings fish and bubbles into the
 * pond. A round goes from begin through add_point, called as fish reach the boat, to Endgame.
 * Supply refills the pond after a catch, while bubbles come on a timer of their own.
 */
#include "games/snake_merge/fishing/manage.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/preferences.h"
#include "games/snake_merge/fishing/templates.h"

namespace vt::fishing {
namespace {

constexpr int highest_score = 9999;
constexpr std::array black_scores{10, 20, 40};  // each brings another black fish

constexpr float new_fish_speed = 1.8f;
constexpr float new_fish_x = 5.5f;

constexpr int bubbles = 6;
constexpr float first_bubbles = 3;
constexpr float bubbles_every = 5;

constexpr float result_delay = 1;

}  // namespace

void FishingManage::on_started() {
    BestScore = Preferences::integer("BestScore");
    store_best();
    Sound = Preferences::integer("Sound");
    // A stored value other than 1 counts as on and is written back as 0.
    if (Sound != 1) Sound = 0;
    Preferences::set("Sound", Sound);
    play("Soundgame1");
    delay(
        "Globe", first_bubbles, [this] { Globe(); }, bubbles_every);
}

void FishingManage::begin() {
    Startgame = true;
    object().at("Soundgame1").need<SoundSource>().stop();
    play("Soundgame2");
    play("Bird");
}

void FishingManage::add_point() {
    play("Coin");
    Score = std::min(Score + 1, highest_score);
    store_best();
    // Black and black_scores are matched by index, so their lengths have to agree; at 20 points
    // the first two are in the water.
    for (std::size_t i = 0; i < Black.size(); ++i)
        if (Score >= black_scores[i]) Black[i]->set_active(true);
}

void FishingManage::store_best() {
    BestScore = std::max(BestScore, Score);
    Preferences::set("BestScore", BestScore);
}

void FishingManage::Supply() {
    // 5.5 lies beyond the turning point of 5, so the fish heads inward on its first frame.
    const float x = Random::chance(0.5f) ? -new_fish_x : new_fish_x;
    make_fish({x, Random::real(-5.2f, -0.5f)}, new_fish_speed);
}

void FishingManage::Globe() {
    for (int i = 0; i < bubbles; ++i) make_bubble({Random::real(-4, 4), -5}, Random::real(0.3f, 1));
    play("Globe");
}

void FishingManage::Endgame() {
    // Score is read when the delay is over, so a fish landed meanwhile still counts.
    delay(result_delay, [this] { settlement->passed(Score); });
}

void FishingManage::play(const char* name) {
    if (Sound == 0) object().at(name).need<SoundSource>().play();
}

}  // namespace vt::fishing
