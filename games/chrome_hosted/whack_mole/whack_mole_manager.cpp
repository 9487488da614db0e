#include "games/chrome_hosted/whack_mole/whack_mole_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/ui/look.h"
#include "games/common/choice.h"
#include "games/common/praise.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::whack_mole {

BOOST_DESCRIBE_STRUCT(WhackMoleConfig, (), (Level, Score, PassScore, RandTimeRange, ClickWaitTime))

namespace {

constexpr const char* skins[] = {"animal", "sea", "monster", "toy"};

constexpr Color faint_red = Color::hex(0xffa0a0);  // seen through a red and a green glass

constexpr float climb_seconds = 0.5f;  // up, and down again
constexpr float strike_seconds = 0.15f;
constexpr float shortest_wait = 0.5f;
constexpr float end_seconds = 0.9f;    // so long the last stroke is seen before the result
constexpr float sunk = 1.1f;           // so far below its place a figure hides, as a share of its height
constexpr float dazed = 0.22f;         // a struck one hangs so deep
constexpr float all_open = 0.25f;      // the last burrow opens at this share of the way to the goal
constexpr int faces_a_golden = 5;      // in a row
constexpr float rain_seconds = 0.12f;  // from one hammer to the next

/// 0 at both ends of the stretch from `from` to `to`, 1 in its middle.
float bump(float at, float from, float to) {
    if (at <= from || at >= to) return 0;
    const float wave = std::sin((at - from) / (to - from) * 3.1416f);
    return wave * wave;
}

}  // namespace

void WhackMole_Item::on_created() {
    skin_ = picked(skins, WhackMole_GameManager::Instance->skin());
    sr = need<Sprite>();
    box = need<Collider2>();
    sink(1);
    box->set_enabled(false);
    for (const auto& child : object().children()) child->set_active(false);
}

void WhackMole_Item::on_started() {
    hammer_height_ = object().child(1).transform().local_position().y;
    Init();
}

void WhackMole_Item::Init() {
    timer = 0;
    randTime = Random::real(shortest_wait, WhackMole_GameManager::Instance->config().RandTimeRange);
    phase_ = Phase::waiting;
}

void WhackMole_Item::on_frame() {
    const WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    if (!game.IsStartGame()) return;
    timer += Time::step();
    if (phase_ == Phase::waiting && timer > randTime) SetOpenColorImage();
    if (phase_ == Phase::up) fidget();
    if ((phase_ == Phase::up || phase_ == Phase::struck) && timer > game.config().ClickWaitTime)
        SetCloseColorImage();
}

/// Each has its way of waiting. It can be hit all the time, also while it hides.
void WhackMole_Item::fidget() {
    const float stay = timer / WhackMole_GameManager::Instance->config().ClickWaitTime;
    switch (manner_) {
        case Manner::ducks:
            return sink(0.6f * bump(stay, 0.25f, 0.75f));
        case Manner::hops:
            return sink(-0.12f * (bump(stay, 0.1f, 0.4f) + bump(stay, 0.4f, 0.7f)));
        case Manner::sways:
            sr->pivot.x = 0.5f + 0.07f * std::sin(stay * 12.566f);
            return;
        case Manner::stands:
            return;
    }
}

void WhackMole_Item::SetOpenColorImage() {
    phase_ = Phase::opening;
    early_ = false;
    box->set_enabled(true);
    Id = Random::range(0, figures);
    manner_ = static_cast<Manner>(Random::range(0, 4));
    golden_ = Id < targets && WhackMole_GameManager::Instance->take_golden();
    show(skin_ + "_" + std::to_string(Id));
    if (golden_) {
        Object& rays = object().child(2);
        rays.set_active(true);
        rays.transform().set_local_scale(0);
        scale_to(rays, 1, climb_seconds).ease(ease::out_back);
        turn_by(rays, 360, 6).repeat(-1);
        hub::play("PowerUp");
    }
    // Quickly out at first: it can be aimed at from its first moment.
    change_value(*this, 1, 0, climb_seconds, [this](float depth) { sink(depth); })
        .ease(ease::out_cubic)
        .then([this] {
            // From now on it can be hit, and its hop says so.
            phase_ = Phase::up;
            timer = 0;
            if (early_) return hit();
            punch_scale(object(), 0.16f, 0.25f);
        });
}

/// 0: all of it looks out of the burrow; 1: nothing does.
void WhackMole_Item::sink(float depth) {
    sr->pivot.y = 0.5f + sunk * depth;
}

void WhackMole_Item::show(const std::string& figure) {
    object().set_name(figure);
    sr->picture = hub::picture("whack_mole", figure);
}

void WhackMole_Item::SetCloseColorImage() {
    const float depth = phase_ == Phase::struck ? dazed : 0;
    phase_ = Phase::closing;
    box->set_enabled(false);
    object().child(0).set_active(false);
    object().child(2).set_active(false);
    sr->pivot.x = 0.5f;
    change_value(*this, depth, 1, climb_seconds, [this](float depth) { sink(depth); })
        .ease(ease::in_cubic)
        .then([this] { Init(); });
}

void WhackMole_Item::on_pointer_down(const PointerEvent&) {
    WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    if (!game.IsStartGame() || Time::scale() == 0) return;
    if (phase_ == Phase::up) return hit();
    // Still rising: the hammer waits above it and strikes when it is up.
    early_ = true;
    lift_hammer();
}

void WhackMole_Item::rouse() {
    if (phase_ == Phase::waiting) randTime = shortest_wait;
    if (Id >= targets) return;
    if (phase_ == Phase::up) hit();
    if (phase_ != Phase::opening) return;
    early_ = true;
    lift_hammer();
}

void WhackMole_Item::hit() {
    WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    if (!game.IsStartGame()) return;
    const bool target = Id < targets;
    if (target)
        praise_aloud();
    else
        hub::play("Wrong1");
    show(object().name() + "_hit");
    phase_ = Phase::struck;
    timer = 0;
    box->set_enabled(false);
    sr->pivot.x = 0.5f;
    sink(0);
    change_value(*this, 0, dazed, 0.2f, [this](float depth) { sink(depth); }).delay(strike_seconds);
    strike();
    game.UpdateScore(target);
    tell(target);
    if (golden_) game.hammer_rain(*this);
}

/// Words beside the figure: its points, and how many it makes in a row.
void WhackMole_Item::tell(bool target) {
    WhackMole_GameManager& game = *WhackMole_GameManager::Instance;
    const vec3 place = transform().position();
    const Color color = target ? look::gold : faint_red;
    raise_word(place + vec3(0.9f, 0.3f, 0), target ? "+10" : "-10",
               {.size = 0.8f, .color = color, .outline = look::ink, .way = {0, 1.1f}});
    if (game.row() < 3) return;
    raise_word(place - vec3(0, 0.5f, 0), std::to_string(game.row()) + "连击",
               {.size = 0.6f, .outline = look::ink, .way = {0, 0.3f}, .seconds = 1.1f});
}

Object& WhackMole_Item::lift_hammer() {
    Object& hammer = object().child(1);
    hammer.set_active(true);
    hammer.transform().set_local_position({hammer.transform().local_position().x, hammer_height_, 0});
    hammer.transform().set_local_degrees({0, 0, -50});
    return hammer;
}

void WhackMole_Item::strike() {
    Object& hammer = lift_hammer();
    turn_to(hammer, {0, 0, 25}, strike_seconds).ease(ease::in_quad);
    move_y_to(hammer, 0, strike_seconds).ease(ease::in_quad).then([this, &hammer] {
        hammer.set_active(false);
        object().child(0).set_active(true);
        punch_scale(object().child(0), 0.4f, 0.25f);
        shake(object(), 0.012f, 0.25f);
    });
}

void WhackMole_GameManager::on_started() {
    whackMole_FGUI = add_chrome(object(), "WhackMole", [this] { Init(); });
}

/// A press beside the figures, or on one that isn't quite there yet, raises dust.
void WhackMole_GameManager::on_frame() {
    // The large picture of the chosen map is there before start is pressed.
    if (!isStartGame && whackMole_FGUI) hub::picture("whack_mole", map_of(whackMole_FGUI->chosen(0)).name());
    const bool hit = std::exchange(hit_, false);
    if (!isStartGame || hit || !Input::pointer().pressed) return;
    hub::play("HitSoft", 0.5f);
    throw_particles(Camera::main()->to_world(Input::pointer().position, 10), 8,
                    {.life = {0.2f, 0.4f}, .speed = {1, 2.5f}, .size = {0.12f, 0.3f}, .gravity = {0, -3, 0}});
}

void WhackMole_GameManager::Init() {
    config_ = hub::table_row<WhackMoleConfig>("WhackMoleConfig", whackMole_FGUI->selectIndexs[2]);
    score = gift_ = config_.Score;
    whackMole_FGUI->SetGameValue(0, "0", false);
    whackMole_FGUI->SetGameValue(1, std::to_string(config_.PassScore), false);
    isStartGame = true;
    OpenLevel(whackMole_FGUI->selectIndexs[0]);
}

Object& WhackMole_GameManager::map_of(int level) const {
    return *mapObjList[std::clamp(level, 0, static_cast<int>(mapObjList.size()) - 1)];
}

void WhackMole_GameManager::OpenLevel(int level) {
    for (const Ref<Object>& map : mapObjList) map->set_active(false);
    // Only the map that is played on loads its large picture.
    Object& map = map_of(level);
    map.need<Sprite>().picture = hub::picture("whack_mole", map.name());
    map.set_active(true);
    burrows_.clear();
    for (const auto& burrow : map.children()) burrows_.emplace_back(*burrow)->set_active(false);
    open_ = 0;
    while (open_ < first_burrows()) burrows_[open_++]->set_active(true);
}

int WhackMole_GameManager::first_burrows() const {
    return static_cast<int>(burrows_.size()) * 3 / 4;
}

void WhackMole_GameManager::dig() {
    const float way = static_cast<float>(score - config_.Score) /
                      (all_open * static_cast<float>(config_.PassScore - config_.Score));
    const int all = static_cast<int>(burrows_.size());
    const int due = first_burrows() + static_cast<int>(way * static_cast<float>(all - first_burrows()));
    if (open_ >= std::min(due, all)) return;
    Object& burrow = *burrows_[open_++];
    burrow.set_active(true);
    burrow.transform().set_local_scale(0);
    scale_to(burrow, 1, 0.35f).ease(ease::out_back);
    hub::play("HitSoft");
    throw_particles(burrow.transform().position(), 16,
                    {.life = {0.3f, 0.6f}, .speed = {1.5f, 4}, .size = {0.15f, 0.4f}, .gravity = {0, -5, 0}});
}

void WhackMole_GameManager::hammer_rain(const WhackMole_Item& golden) {
    hub::play("CoinShower");
    throw_particles(golden.transform().position(), 40,
                    {.life = {0.6f, 1.1f},
                     .speed = {3, 8},
                     .size = {0.15f, 0.4f},
                     .colors = {Color::white, look::gold, look::spark},
                     .gravity = {0, -6, 0}});
    float wait = 0;
    for (WhackMole_Item* item : all_of<WhackMole_Item>())
        if (item != &golden) delay(wait += rain_seconds, [item] { item->rouse(); });
}

void WhackMole_GameManager::UpdateScore(bool isAdd) {
    hit_ = true;
    score += isAdd ? points : -points;
    row_ = isAdd ? row_ + 1 : 0;
    if (row_ > 0 && row_ % faces_a_golden == 0) golden_due_ = true;
    if (row_ > 1) hub::play("Combo", 0.5f, Sound::pitch_of_note(std::min(row_ - 2, 9)));
    whackMole_FGUI->SetGameValue(0, std::to_string(score), true);
    // The bar said 0 so far: the first hit brings what the run began with, too.
    if (const int gift = std::exchange(gift_, 0)) whackMole_FGUI->ShowPoints(0, gift);
    isStartGame = score > 0 && score < config_.PassScore;
    if (isStartGame) return dig();
    whackMole_FGUI->wait = end_seconds;
    if (score > 0)
        whackMole_FGUI->passed(score);
    else
        whackMole_FGUI->lost(score);
}

}  // namespace vt::whack_mole
