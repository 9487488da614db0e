/*
 * Puts the stone game on the screen: it measures the view, reads the finger, keeps score and
 * coins, and shows what `Field` works out. `on_started` sets the bounds, `Init` dresses the cart
 * and shows the home screen, and the first press calls `StartGame`. From then on `on_frame`
 * steers, fires, steps the field, reacts to its events and only then moves the objects for stones
 * and bullets. Coins, best score and gun live in `Preferences`, which the upgrade screen shares
 * with the game.
 */
#include "games/panel_hosted/stone_cart/manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/world_text.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "engine/ui/look.h"
#include "games/common/capped_sum.h"
#include "games/common/picture_sets.h"
#include "games/common/rising_word.h"
#include "hub/common_tool.h"
#include "hub/game.h"

namespace vt::stone_cart {
namespace {

constexpr float cart_above_floor = 0.5f;
constexpr float widest_view = 17;        // in a long phone's all would be tiny
constexpr float view_above_cart = 0.8f;  // of half the view's height: the camera's middle
constexpr float camera_seconds = 0.6f;
constexpr float below_the_bar = 0.75f;  // of half the view's height: no sweet comes in unseen
constexpr float side_gap = 0.6f;        // that the cart keeps from the sides
constexpr float movement_speed = 8;     // how fast it follows the finger
constexpr float muzzle_height = 0.6f;
constexpr std::size_t most_bullets = 100;
constexpr float wheel_width = 0.5f;
constexpr int coin_value = 5;

// The places of the values on the bar.
enum Value { score_value, coin_value_place };

}  // namespace

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("stone_cart", name);
}

int Ball_Data::GetCoinsCount() {
    // A player without a saved count starts with 1000 coins.
    return Preferences::integer("Ball_CoinsCount", 1000);
}
void Ball_Data::SetCoinsCount(int coins) {
    Preferences::set("Ball_CoinsCount", coins);
}
int Ball_Data::GetBestScore() {
    return Preferences::integer("Ball_BestScore");
}
void Ball_Data::SetBestScore(int score) {
    Preferences::set("Ball_BestScore", score);
}
Gun Ball_Data::gun() {
    // The defaults match those of `Gun`: power 1 and 0.07 seconds, which both upgrades count as
    // level 0.
    return {Preferences::integer("Ball_Power", 1), Preferences::real("Ball_Speed", 0.07f)};
}
void Ball_Data::SetShootPower(int power) {
    Preferences::set("Ball_Power", power);
}
void Ball_Data::SetShootSpeed(float interval) {
    Preferences::set("Ball_Speed", interval);
}

void Ball_UpgradeManager::show(const Upgrade& upgrade, Label& level, Label& button) {
    level.text = upgrade.full ? "等级：Max" : "等级：" + std::to_string(upgrade.level);
    button.text = upgrade.full ? "无法升级\n等级最大" : "点击升级\n" + std::to_string(upgrade.price) + "金币";
    // The label sits inside its button, so the button is found on the parent. It is only shut at
    // the last level; too few coins are turned away by `pay`.
    button.object().parent()->need<Button>().set_interactable(!upgrade.full);
}

void Ball_UpgradeManager::on_started() {
    UpdateSpeedText();
    UpdatePowerText();
    _coinsCountText->text = Common_Tool::ToKMB(Ball_Data::GetCoinsCount());
}

void Ball_UpgradeManager::UpdateSpeedText() {
    const float interval = Ball_Data::gun().interval;
    const Upgrade upgrade = speed_upgrade(interval);
    char line[64];
    std::snprintf(line, sizeof line, "%g  dfsdfs :%d", interval, upgrade.level);
    log_info(line);
    show(upgrade, *_speedTab, *_speedT);
}

void Ball_UpgradeManager::UpdatePowerText() {
    show(power_upgrade(Ball_Data::gun().power), *_powerTab, *_powerT);
}

// Takes the price and returns true, or changes nothing and returns false. With 250 coins, level 3
// at 300 would leave -50 and is refused. Callers save the new level only after a true.
bool Ball_UpgradeManager::pay(const Upgrade& upgrade) {
    const int left = Ball_Data::GetCoinsCount() - upgrade.price;
    if (upgrade.full || left < 0) return false;
    hub::play("Upgrade");
    Ball_Data::SetCoinsCount(left);
    _coinsCountText->text = Common_Tool::ToKMB(left);
    // The game's own bar shows the same coins and would keep the old count.
    gameBase->SetValueText(coin_value_place, _coinsCountText->text, false);
    return true;
}

void Ball_UpgradeManager::UpgradeSpeedAbility() {
    log_info("开火速度");
    // Read once, so the price and the new interval start from the same value.
    const float interval = Ball_Data::gun().interval;
    if (!pay(speed_upgrade(interval))) return;
    Ball_Data::SetShootSpeed(interval - speed_step);
    UpdateSpeedText();
}

void Ball_UpgradeManager::UpgradePowerAbility() {
    log_info("威力");
    const int power = Ball_Data::gun().power;
    if (!pay(power_upgrade(power))) return;
    Ball_Data::SetShootPower(power + 1);
    UpdatePowerText();
}

void Ball_GameManager::on_started() {
    Camera& lens = *Camera::main();
    // `size` is half the view's height, so this caps the width at 17: with an aspect of 2, at most
    // 17 / 2 / 2 = 4.25.
    lens.size = std::min(lens.size, widest_view / 2 / lens.aspect());
    // Only after the size is set, since the width follows from it.
    half_width_ = lens.half_extent().x;
    const float wall = (wall_width / 2 + half_width_) * 0.9f;
    // Lower on tall screens, where there is more room above.
    const float height = 2 * lens.size / lens.aspect();
    log_info(std::to_string(height));
    PosY = height * -0.5f * 0.8f;
    Player->transform().set_position({0, PosY, 0});
    const float middle = PosY + view_above_cart * lens.size;
    view_ = {0, middle, -10};
    // `wall` is the middle of a wall, so half its width is taken off to get the face that stones
    // bounce from. `entry` is the view's edge, and `spawn` adds the radius, so a new stone begins
    // just out of sight.
    bounds_ = {.half_width = wall - wall_width / 2,
               .entry = half_width_,
               .floor = PosY - cart_above_floor,
               .ceiling = middle + below_the_bar * lens.size};
    // Reads `bounds_`, so it has to come after them.
    place_surroundings(wall);
    mainBase->MyDelegate += [this] { Init(); };
}

void Ball_GameManager::place_surroundings(float wall) {
    const float ground = bounds_.floor;
    Floor->transform().set_position({0, ground - 0.12f, 0});
    Walls->at("Left").transform().set_position({-wall, ground, 0});
    Walls->at("Right").transform().set_position({wall, ground, 0});
    // Only the last point is moved, to stretch the bar from the floor up to the ceiling.
    for (Line* bar : Walls->all_in_children<Line>()) bar->points.back().y = bounds_.ceiling - ground;
    const auto& things = Scenery->children();
    for (std::size_t i = 0; i < things.size(); ++i) {
        // The middle of equal shares from -1 to 1: four things stand at -0.75, -0.25, 0.25 and
        // 0.75 of the way to the wall.
        const float share = (static_cast<float>(i) + 0.5f) / static_cast<float>(things.size()) * 2 - 1;
        things[i]->transform().set_position({share * wall, ground, 0});
    }
}

void Ball_GameManager::Init() {
    // `make_visible` picks from these, so they have to be there before the first stone is shown.
    sprites = load_picture_set("sugarpop");
    skin_ = StartChoice::get("Pebblorn", StartChoice::skin);
    const std::string skin = std::to_string(skin_);
    Player->at("Gun").need<Sprite>().picture = picture("gun_" + skin);
    for (const auto& barrel : Player->at("Gun").children())
        barrel->need<Sprite>().picture = picture("barrel_" + skin);
    for (const char* wheel : {"WheelLeft", "WheelRight"})
        Player->at(wheel).need<Sprite>().picture = picture("wheel_" + skin);
    Player->set_active(true);
    gameBase->SetValueText(score_value, "0", false);
    gameBase->SetValueText(coin_value_place, std::to_string(Ball_Data::GetCoinsCount()), false);
    HomeScreen->set_active(true);
    phase_ = Phase::home;
}

void Ball_GameManager::StartGame() {
    phase_ = Phase::running;
    HomeScreen->set_active(false);
    // Read once for the run; `field_` gets the same gun below, so the pace of fire and the damage
    // belong together.
    gun_ = Ball_Data::gun();
    // A full interval counts as waited, so the press that starts the game also fires the first
    // volley in the same frame.
    since_shot_ = gun_.interval;
    // Level 0 lets another stone come when at most one is left, counting those still inside
    // others.
    const int most = StartChoice::get("Pebblorn", StartChoice::level) + 1;
    log_info("最多场景生成数量:" + std::to_string(most));
    move_to(*camera, view_, camera_seconds);
    field_.start(bounds_, gun_, most);
}

void Ball_GameManager::on_frame() {
    const Pointer& pointer = Input::pointer();
    if (phase_ == Phase::home && pointer.pressed) StartGame();
    // A finished run goes on here, so that the stones keep bouncing behind the result; only
    // steering and firing stop.
    if (Time::scale() == 0 || (phase_ != Phase::running && phase_ != Phase::finished)) return;
    if (phase_ == Phase::running) {
        // The frame of the release still counts, so the cart heads for where the finger left off.
        if (pointer.down || pointer.released) finger_ = Camera::main()->to_world(pointer.position).x;
        steer();
        since_shot_ += Time::step();
        // A press fires at once, and is owed nothing for the time before.
        if (!pointer.down || pointer.pressed) since_shot_ = std::min(since_shot_, gun_.interval);
        if (pointer.down && since_shot_ >= gun_.interval) shoot();
    }
    // After `steer`, so the cart is checked where it will be seen. `react` runs before
    // `show_stones`, while `shown_` still holds the objects of stones that have just broken.
    for (const Event& event : field_.step(Time::step(), vec2(Player->transform().position()))) react(event);
    show_stones();
    show_bullets();
}

void Ball_GameManager::steer() {
    vec3 place = Player->transform().position();
    // A share of the way that is left: at 60 frames a second about 13 percent. The cap at 1 keeps
    // a frame longer than 0.125 seconds from carrying the cart past the finger.
    place.x += (finger_ - place.x) * std::min(1.0f, movement_speed * Time::step());
    place.x = std::clamp(place.x, side_gap - half_width_, half_width_ - side_gap);
    Player->transform().set_position(place);
    // The way over the rim's length, in degrees; a rim 0.5 wide turns once in about 1.57. It is
    // negative because rolling to the right turns clockwise.
    const float turned = (place.x - last_x_) * -360 / (wheel_width * 3.1415927f);
    last_x_ = place.x;
    for (const char* wheel : {"WheelLeft", "WheelRight"}) {
        Transform& rim = Player->at(wheel).transform();
        rim.set_local_degrees({0, 0, rim.local_degrees().z + turned});
    }
}

/// What is left of the frame counts for the next volley, so that every upgrade is felt.
void Ball_GameManager::shoot() {
    // With an interval of 0.05 and 0.06 waited, 0.01 is kept and handed to `fire`, which starts
    // the bullets 0.18 higher. The cap keeps a long frame from saving up more than one further
    // volley.
    since_shot_ = std::min(since_shot_ - gun_.interval, gun_.interval);
    hub::play("Shot", 0.16f);
    // Whole volleys are dropped, so the field never holds more than 100 bullets.
    if (field_.bullets().size() + std::size(muzzles) > most_bullets) return log_error("生成的公告数太小了。");
    for (const float muzzle : muzzles)
        field_.fire(vec2(Player->transform().position()) + vec2(muzzle, muzzle_height), since_shot_);
    Object& gun = Player->at("Gun");
    // Squeezed at once and eased back to its size, as a recoil.
    gun.transform().set_local_scale({1.05f, 0.9f, 1});
    scale_to(gun, 1, 0.06f);
}

void Ball_GameManager::react(const Event& event) {
    const auto shown = shown_.find(event.stone);
    switch (event.kind) {
        case Event::Kind::hit:
            // The damage is what the stone really lost, so a strong gun gets no extra score from a
            // last hit.
            score_ += event.damage;
            gameBase->SetValueText(score_value, std::to_string(score_), true);
            // A stone may be hit before `show_stones` has given it an object.
            if (shown != shown_.end() && shown->second) punch_scale(*shown->second, 0.07f, 0.1f);
            throw_particles(vec3(event.place, 0), 1,
                            {.life = {0.15f, 0.3f}, .speed = {2, 4}, .size = {0.08f, 0.16f}});
            break;
        case Event::Kind::broken:
            hub::play("BreakStone");
            // The shake grows with the size of the stone: 0.03 for a small one with 2 coins, 0.09
            // for a big one with 6.
            shake(*camera, 0.015f * static_cast<float>(event.coins), 0.25f);
            throw_particles(
                vec3(event.place, 0), 22,
                {.life = {0.4f, 0.8f},
                 .speed = {2, 6},
                 .size = {0.12f, 0.34f},
                 .colors = {Color::white, look::spark, Color::hex(0xff8fbb), Color::hex(0x7fd0ff)}});
            throw_coins(event.place, event.coins);
            break;
        case Event::Kind::cart_hit:
            FinishGame();
    }
}

/// A coin counts the moment its stone breaks; what flies is for the eye.
void Ball_GameManager::throw_coins(vec2 place, int coins) {
    throw_particles(vec3(place, 0), coins,
                    {.picture = ui::icon_picture("gold_coin"),
                     .life = 2,
                     .speed = {3, 6},
                     .size = {0.4f, 0.5f},
                     .end_size = 0.8f,
                     .direction = 90,
                     .spread = 120,
                     .gravity = {0, -9, 0},
                     .spin = {-200, 200}});
    // Saved right away, so the coins stay even if the run is cut short. A big stone gives 6 * 5 =
    // 30.
    Ball_Data::SetCoinsCount(capped_sum(Ball_Data::GetCoinsCount(), coins * coin_value));
    gameBase->SetValueText(coin_value_place, std::to_string(Ball_Data::GetCoinsCount()), false);
    // Below the break: what was inside jumps up from there.
    raise_word(vec3(place.x, place.y - 0.7f, 0), "+" + std::to_string(coins * coin_value),
               {.size = 0.5f, .way = {0, -0.3f}, .seconds = 0.7f});
    hub::play("CoinCollect", 0.6f);
}

Object& Ball_GameManager::make_visible(const Stone& stone) {
    // The object may have shown a stone of another size before, so picture, size and badge are all
    // set anew.
    Object& object = stones.take(vec3(stone.place, 0));
    Sprite& sprite = object.at("Picture").need<Sprite>();
    sprite.picture = sprites.at(Random::range(0, static_cast<int>(sprites.size())));
    // A little more than the stone's width, 1.1 for a small one with radius 0.5, so pictures
    // overlap slightly where stones bounce.
    sprite.size = vec2(2.2f * stone.radius());
    Transform& badge = object.at("Badge").transform();
    badge.set_local_position({0, -0.6f * stone.radius(), 0});
    badge.set_local_scale(0.7f + 0.5f * stone.radius());
    return object;
}

void Ball_GameManager::show_stones() {
    // Collects the stones that are still there; what `shown_` holds beyond them is hidden below,
    // and then this takes its place.
    std::map<int, Ref<Object>> still;
    for (const Stone& stone : field_.stones()) {
        // Looking up a new number adds an empty entry, which is the sign to take an object for it.
        Ref<Object> object = shown_[stone.number];
        if (!object) object = make_visible(stone);
        object->transform().set_position(vec3(stone.place, 0));
        WorldText& number = object->at("Badge/Number").need<WorldText>();
        number.text = Common_Tool::ToKMB(std::max(stone.hp, 0));
        number.style.size = number.text.size() > 3 ? 0.24f : 0.31f;  // "1.8K" fits the badge too
        still[stone.number] = object;
    }
    for (const auto& [number, object] : shown_)
        if (object && !still.contains(number)) object->set_active(false);
    shown_ = std::move(still);
}

void Ball_GameManager::show_bullets() {
    // Objects go to bullets by their place in the list, not by identity. A bullet may change its
    // object from frame to frame, which does not show because they all look alike.
    const std::vector<Object*>& out = bullets.taken();
    const std::vector<Bullet>& flying = field_.bullets();
    for (std::size_t i = 0; i < flying.size(); ++i) {
        const vec3 place(flying[i].place, 0);
        if (i < out.size())
            out[i]->transform().set_position(place);
        else
            bullets.take(place).need<Sprite>().picture = picture("bullet_" + std::to_string(skin_));
    }
    // Fewer bullets than before: the objects left over are hidden.
    for (std::size_t i = flying.size(); i < out.size(); ++i) out[i]->set_active(false);
}

void Ball_GameManager::FinishGame() {
    // Sets the phase and asks for the old one in one go, so a second call does nothing and the
    // result is shown once.
    if (std::exchange(phase_, Phase::finished) == Phase::finished) return;
    hub::play("Explosion");
    hub::play("Lose");
    throw_particles(Player->transform().position(), 40,
                    {.life = {0.5f, 1},
                     .speed = {2, 7},
                     .size = {0.2f, 0.5f},
                     .colors = {look::spark, Color::hex(0xff8a3d), Color::white}});
    shake(*Player, 0.15f, 0.5f);
    // `SetBestScore` stores what it is given, so the comparison has to be made here.
    if (score_ > Ball_Data::GetBestScore()) Ball_Data::SetBestScore(score_);
    settlement->SetEndDate(score_, "彩虹求", true, UGUI_Settlement::GameType::Persevering, -1);
    log_info("游戏结束");
}

}  // namespace vt::stone_cart
