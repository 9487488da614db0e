/*
 * Puts the stone field on the screen and runs the shop before it. The start panel leads to Init(),
 * which opens the shop; a press there leads to StartGame(), and a hit on the cart to FinishGame().
 * In a run each frame steers the cart, fires if the finger is down, steps the field, answers its
 * events, and then matches the shown objects to its stones, bullets and gift. Coins and gun are
 * kept in the preferences, which shop and run both read, while gun_ is the copy that a run shoots
 * with.
 */
#include "games/panel_hosted/pebblorn/pebblorn_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/draw/world_text.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "engine/ui/look.h"
#include "games/common/notice.h"
#include "games/common/picture_sets.h"
#include "games/common/praise.h"
#include "games/common/rising_word.h"
#include "hub/common_tool.h"
#include "hub/game.h"

namespace vt::pebblorn {
namespace {

constexpr double shop_seconds = 0.7;  // at least
constexpr float cart_above_floor = 0.5f;
constexpr float widest_view = 17;        // in a long phone's all would be tiny
constexpr float view_above_cart = 0.8f;  // of half the view's height: the camera's middle
constexpr float camera_seconds = 0.6f;
constexpr float below_the_bar = 0.75f;  // of half the view's height: no sweet comes in unseen
constexpr float side_gap = 0.6f;        // that the cart keeps from the sides
constexpr float movement_speed = 14;    // how fast it follows the finger
constexpr float muzzle_height = 0.6f;
constexpr std::size_t most_bullets = 250;
constexpr float bullet_width = 0.2f;
constexpr vec2 gun_size{1.5f, 1};
constexpr float wheel_width = 0.5f;
constexpr int coin_value = 5;
constexpr int shots_to_try = 5;  // after an upgrade
constexpr float rest_seconds = 2;
constexpr float hand_way = 360;
constexpr float above_cart = 1.6f;  // where the hand shows

constexpr const char* scenery[][2] = {{"deciduous-tree", "house-with-garden"},
                                      {"evergreen-tree", "castle"},
                                      {"palm-tree", "ferris-wheel"},
                                      {"cactus", "rocket"}};

// The places of the values on the bar.
enum Value { score_value, coin_value_place };

/// Barrels and bullets grow with the power.
float thickness(int power) {
    // Grows by 4 percent for each level and stops at 1.48 from power 13 on.
    return 1 + 0.04f * static_cast<float>(std::min(power - 1, 12));
}

}  // namespace

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("pebblorn", name);
}

int Ball_Data::GetCoinsCount() {
    // A player with nothing stored begins with 1000 coins.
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
    // The default interval is the one from which speed_upgrade() counts its levels; the two have
    // to agree.
    return {Preferences::integer("Ball_Power", 1), Preferences::real("Ball_Speed", 0.07f)};
}
void Ball_Data::SetShootPower(int power) {
    Preferences::set("Ball_Power", power);
}
void Ball_Data::SetShootSpeed(float interval) {
    Preferences::set("Ball_Speed", interval);
}

/// What is bought and what it brings: "威力 1 → 2".
void Ball_UpgradeManager::show(const std::string& what, const Upgrade& upgrade, Label& level, Label& button) {
    // Levels count from zero, but the name line shows them from one: level 0 reads "1 → 2".
    const int now = upgrade.level + 1;
    // The other labels are found through the parent, so a tab needs children named "Name" and
    // "Brings" next to its level label.
    level.object().parent()->at("Name").need<Label>().text =
        what + " " + std::to_string(now) + (upgrade.full ? "" : " → " + std::to_string(now + 1));
    level.text = upgrade.full ? "等级：Max" : "等级：" + std::to_string(upgrade.level);
    button.text = upgrade.full ? "无法升级\n等级最大" : "点击升级\n" + std::to_string(upgrade.price) + "金币";
    // The button is the parent of its own label, and can be pressed only while the coins suffice.
    button.object().parent()->need<Button>().set_interactable(!upgrade.full &&
                                                              Ball_Data::GetCoinsCount() >= upgrade.price);
}

void Ball_UpgradeManager::refresh() {
    const Gun gun = Ball_Data::gun();
    show("开火速度", speed_upgrade(gun.interval), *_speedTab, *_speedT);
    show("威力", power_upgrade(gun.power), *_powerTab, *_powerT);
    // Shots a second, and what each of them takes off.
    char shots[16];
    std::snprintf(shots, sizeof shots, "%.1f/秒", 1 / gun.interval);
    _speedTab->object().parent()->at("Brings").need<Label>().text = shots;
    _powerTab->object().parent()->at("Brings").need<Label>().text = "每发" + std::to_string(gun.power);
    _coinsCountText->text = Common_Tool::ToKMB(Ball_Data::GetCoinsCount());
    // More power may bring another barrel, so the gun on the cart is drawn again as well.
    _GameManager->show_gun(false);
}

bool Ball_UpgradeManager::pay(const Upgrade& upgrade) {
    // A refusal changes nothing that is stored; the callers raise the gun's level only when this
    // returns true.
    if (upgrade.full || Ball_Data::GetCoinsCount() < upgrade.price) {
        hub::play("Denied");
        return false;
    }
    // The coins are stored before the bar is set, which reads them back from there.
    Ball_Data::SetCoinsCount(Ball_Data::GetCoinsCount() - upgrade.price);
    gameBase->SetValueText(coin_value_place, Common_Tool::ToKMB(Ball_Data::GetCoinsCount()), false);
    hub::play("Upgrade");
    return true;
}

void Ball_UpgradeManager::UpgradeSpeedAbility() {
    log_info("开火速度");
    const float interval = Ball_Data::gun().interval;
    const bool paid = pay(speed_upgrade(interval));
    if (paid) Ball_Data::SetShootSpeed(interval - speed_step);
    refresh();
    // Comes after the new interval is stored, because try_gun() reads the gun from the
    // preferences.
    if (paid) _GameManager->try_gun();
}

void Ball_UpgradeManager::UpgradePowerAbility() {
    log_info("威力");
    const int power = Ball_Data::gun().power;
    const bool paid = pay(power_upgrade(power));
    // Stored before refresh(), so that the labels and the barrels already show the new power.
    if (paid) Ball_Data::SetShootPower(power + 1);
    refresh();
    if (paid) _GameManager->try_gun();
}

void Ball_GameManager::on_started() {
    Camera& lens = *Camera::main();
    // The size is half the view's height. At an aspect of 2 it is held to 17 / 2 / 2 = 4.25, so
    // that the view is at most 17 wide.
    lens.size = std::min(lens.size, widest_view / 2 / lens.aspect());
    // Has to follow the change of size, as the cart's limits and the field's walls are taken from
    // it.
    half_width_ = lens.half_extent().x;
    // Lower on tall screens, where there is more room above.
    PosY = 2 * lens.size / lens.aspect() * -0.5f * 0.8f;
    // Cart, floor, scenery and camera are all placed from PosY, so they move together if it
    // changes.
    Player->transform().set_position({0, PosY, 0});
    Floor->transform().set_position({0, PosY - cart_above_floor - 0.12f, 0});
    mainBase->MyDelegate.push_back([this] { Init(); });
}

void Ball_GameManager::Init() {
    sprites = load_picture_set("sugarpop");
    // Set before show_gun(), which picks the barrels' picture by it.
    skin_ = StartChoice::get("Pebblorn", StartChoice::skin);
    const std::string skin = std::to_string(skin_);
    Player->at("Gun").need<Sprite>().picture = picture("gun_" + skin);
    for (const char* wheel : {"WheelLeft", "WheelRight"})
        Player->at(wheel).need<Sprite>().picture = picture("wheel_" + skin);
    Player->set_active(true);
    show_gun(false);
    show_scenery();
    gameBase->SetValueText(score_value, "0", false);
    gameBase->SetValueText(coin_value_place, std::to_string(Ball_Data::GetCoinsCount()), false);
    HomeScreen->set_active(true);
    phase_ = Phase::home;
    // Lets on_frame() ignore presses in the first 0.7 seconds of the shop.
    opened_ = Time::now();
}

void Ball_GameManager::show_gun(bool wide) {
    const int power = Ball_Data::gun().power;
    const std::vector<float> places = muzzles(power, wide);
    Object& gun = Player->at("Gun");
    // The last place is the outermost barrel. Three barrels would need 1.15 and keep the usual
    // 1.5; nine stand out to 0.8 and widen the gun to 2.35.
    gun.need<Sprite>().size = {std::max(gun_size.x, 2 * places.back() + 0.75f), gun_size.y};
    const auto& barrels = gun.children();
    for (std::size_t i = 0; i < barrels.size(); ++i) {
        // Barrels are children made beforehand and switched on as needed, so fewer children than
        // places would show fewer barrels.
        barrels[i]->set_active(i < places.size());
        if (i >= places.size()) continue;
        // The row is curved: the middle barrel sits at 0.24, and one at 0.8 to the side at 0.144.
        barrels[i]->transform().set_local_position({places[i], 0.24f - 0.12f * std::abs(places[i]), 0});
        barrels[i]->transform().set_local_scale({thickness(power), 1, 1});
        barrels[i]->need<Sprite>().picture = picture("barrel_" + std::to_string(skin_));
    }
}

void Ball_GameManager::try_gun() {
    const Gun gun = Ball_Data::gun();
    const vec3 cart = Player->transform().position();
    // Shots follow one another at the real interval, 0.07 seconds apart at first, so that a faster
    // gun can be seen. They are mere particles and don't enter the field.
    for (int shot = 0; shot < shots_to_try; ++shot)
        delay("Try", gun.interval * static_cast<float>(shot), [this, cart, gun] {
            // Cart and gun were captured by value, so all five shots leave from the same place
            // with the same gun.
            for (const float muzzle : muzzles(gun.power, false))
                throw_particles(cart + vec3(muzzle, muzzle_height, 0), 1,
                                {.picture = picture("bullet_" + std::to_string(skin_)),
                                 .life = 0.8f,
                                 .speed = 12,
                                 .size = 2 * bullet_width * thickness(gun.power),
                                 .end_size = 1,
                                 .spread = 0,
                                 .gravity = vec3(0)},
                                -1);
        });
    throw_particles(cart, 24,
                    {.life = {0.4f, 0.8f}, .speed = {2, 5}, .size = {0.15f, 0.3f}, .color = look::spark});
    punch_scale(Player->at("Gun"), 0.3f, 0.3f);
}

/// Another pair of pictures after each giant.
void Ball_GameManager::show_scenery() {
    const auto& things = Scenery->children();
    for (std::size_t i = 0; i < things.size(); ++i) {
        // The middle of each equal part, from -1 to 1: four things stand at -0.75, -0.25, 0.25 and
        // 0.75 of half the width.
        const float share = (static_cast<float>(i) + 0.5f) / static_cast<float>(things.size()) * 2 - 1;
        Object& thing = *things[i];
        thing.transform().set_position({share * half_width_, PosY - cart_above_floor, 0});
        // Neighbours take turns between the two pictures of a pair, and the pairs begin again
        // after the fourth.
        thing.need<Sprite>().picture = picture(scenery[giants_ % std::size(scenery)][i % 2]);
        // Flat at first, so that each grows up from the ground, a little after the one before.
        thing.transform().set_local_scale({1, 0, 1});
        scale_to(thing, 1, 0.5f).ease(ease::out_back).delay(0.08f * static_cast<float>(i));
    }
}

void Ball_GameManager::StartGame() {
    phase_ = Phase::running;
    settlement->begin_run();
    HomeScreen->set_active(false);
    // Taken once for the run; the volleys and the field's hit points both go by this copy.
    gun_ = Ball_Data::gun();
    // Level 0 lets a new stone come when at most one is left, counting those still inside others.
    const int most = StartChoice::get("Pebblorn", StartChoice::level) + 1;
    log_info("最多场景生成数量:" + std::to_string(most));
    const float half_height = Camera::main()->size;
    // Puts the cart at 0.8 of half the view's height below the camera's middle.
    const float middle = PosY + view_above_cart * half_height;
    move_to(*camera, {0, middle, -10}, camera_seconds).ease(ease::in_out_quad);
    // With a half height of 5 and PosY at -4 the middle is 0, the floor -4.5 and the ceiling 3.75.
    field_.start({half_width_, PosY - cart_above_floor, middle + below_the_bar * half_height}, gun_, most);
    show_goal();
}

/// How far the coins go towards the cheaper upgrade, which the shop offers before the next run.
void Ball_GameManager::show_goal() {
    const Gun gun = Ball_Data::gun();
    const Upgrade speed = speed_upgrade(gun.interval), power = power_upgrade(gun.power);
    if (speed.full && power.full) return;
    // An upgrade that is full drops out of the choice; otherwise the lower price wins.
    const int price = speed.full || (!power.full && power.price <= speed.price) ? power.price : speed.price;
    const int coins = Ball_Data::GetCoinsCount();
    // Also covers a price of zero, which the first level of each upgrade has, so the division
    // below isn't reached with it.
    const bool enough = coins >= price;
    goal->show(enough ? 1 : static_cast<float>(coins) / static_cast<float>(price),
               enough ? "可以升级了" : "离升级还差" + std::to_string(price - coins),
               ui::icon_picture("gold_coin"));
}

void Ball_GameManager::on_frame() {
    const Pointer& pointer = Input::pointer();
    // Quick fingers that pressed start don't skip the shop.
    if (phase_ == Phase::home && pointer.pressed && Time::now() - opened_ > shop_seconds) StartGame();
    // Nothing moves in a pause or in the shop. After the end the field still steps, so stones
    // bounce on behind the result.
    if (Time::scale() == 0 || (phase_ != Phase::running && phase_ != Phase::finished)) return;
    if (phase_ == Phase::running) {
        // Keeps its value when the finger lifts, so the cart still glides to where it was last.
        if (pointer.down) finger_ = Camera::main()->to_world(pointer.position).x;
        if (hand_.is_due(!pointer.down, rest_seconds)) show_how_to_shoot();
        steer();
        since_shot_ += Time::step();
        // Time without a finger counts for one volley at most: the next press fires at once, but
        // not a burst for the whole rest.
        if (!pointer.down)
            since_shot_ = std::min(since_shot_, gun_.interval);
        else if (since_shot_ >= gun_.interval)
            shoot();
    }
    // Comes after steer() and shoot(), so the field sees the new place and volley. Events are
    // answered before show_stones(), while a stone that just broke is still found in shown_.
    for (const Event& event : field_.step(Time::step(), vec2(Player->transform().position()))) react(event);
    show_stones();
    show_bullets();
    show_gift();
}

/// For whoever has let go.
void Ball_GameManager::show_how_to_shoot() {
    Object& canvas = *goal->object().parent();
    const vec2 cart = place_on(canvas, Player->transform().position() + vec3(0, above_cart, 0));
    // Points to the side with more room: left if the cart stands right of the middle.
    hand_ = show_hand(canvas, Gesture::drag, cart, cart + vec2(cart.x > 0 ? -hand_way : hand_way, 0));
}

void Ball_GameManager::steer() {
    vec3 place = Player->transform().position();
    // Covers a share of the way that is left, about 23 percent at 60 frames a second. The limit of
    // 1 keeps a long frame from overshooting.
    place.x += (finger_ - place.x) * std::min(1.0f, movement_speed * Time::step());
    place.x = std::clamp(place.x, side_gap - half_width_, half_width_ - side_gap);
    Player->transform().set_position(place);
    // Rolling without slipping: the wheel's rim measures about 1.57, so that much to the right is
    // one full turn clockwise.
    const float turned = (place.x - last_x_) * -360 / (wheel_width * 3.1415927f);
    last_x_ = place.x;
    for (const char* wheel : {"WheelLeft", "WheelRight"}) {
        Transform& rim = Player->at(wheel).transform();
        rim.set_local_degrees({0, 0, rim.local_degrees().z + turned});
    }
}

/// What is left of the frame counts for the next volley, so that every upgrade is felt.
void Ball_GameManager::shoot() {
    // At an interval of 0.07, a count of 0.08 leaves 0.01, by which fire() puts the bullets 0.18
    // higher. The limit keeps a long frame from piling up volleys.
    since_shot_ = std::min(since_shot_ - gun_.interval, gun_.interval);
    const bool wide = field_.left_of(Gift::Kind::wide_shot) > 0;
    const std::vector<float> places = muzzles(gun_.power, wide);
    // A volley that would go beyond 250 bullets is dropped as a whole and its time is spent.
    if (field_.bullets().size() + places.size() > most_bullets) return log_error("生成的公告数太小了。");
    for (const float muzzle : places)
        field_.fire(vec2(Player->transform().position()) + vec2(muzzle, muzzle_height), since_shot_);
    hub::play("Shot", 0.16f, 1 + 0.006f * static_cast<float>(speed_upgrade(gun_.interval).level));
    Object& gun = Player->at("Gun");
    gun.transform().set_local_scale({1.05f, 0.9f, 1});
    scale_to(gun, 1, 0.06f);
}

void Ball_GameManager::react(const Event& event) {
    // May find nothing: a caught gift carries the number -1, and a stone may be hit before it was
    // first drawn.
    const auto shown = shown_.find(event.stone);
    switch (event.kind) {
        case Event::Kind::hit:
            // The field limits the damage to what the stone had left, so the score gains nothing
            // from excess power.
            score_ += event.damage;
            gameBase->SetValueText(score_value, std::to_string(score_), true);
            if (shown != shown_.end() && shown->second) punch_scale(*shown->second, 0.07f, 0.1f);
            throw_particles(vec3(event.place, 0), 1,
                            {.life = {0.15f, 0.3f}, .speed = {2, 4}, .size = {0.08f, 0.16f}});
            break;
        case Event::Kind::broken:
            hub::play("BreakStone");
            // Grows with the coins up to twelve, which gives 0.18, so that a rich stone doesn't
            // throw the view about.
            shake(*camera, 0.015f * static_cast<float>(std::min(event.coins, 12)), 0.25f);
            throw_particles(
                vec3(event.place, 0), 22,
                {.life = {0.4f, 0.8f},
                 .speed = {2, 6},
                 .size = {0.12f, 0.34f},
                 .colors = {Color::white, look::spark, Color::hex(0xff8fbb), Color::hex(0x7fd0ff)}});
            throw_coins(event.place, event.coins);
            if (event.was_giant) burst_giant(event.place);
            break;
        case Event::Kind::caught:
            catch_gift(event);
            break;
        case Event::Kind::shield_broken:
            hub::play("BreakGlass");
            shake(*camera, 0.12f, 0.3f);
            throw_particles(vec3(event.place, 0), 30,
                            {.life = {0.4f, 0.7f}, .speed = {3, 7}, .size = {0.15f, 0.3f}});
            tell("护盾挡住了！", picture("bubble"));
            break;
        case Event::Kind::cart_hit:
            FinishGame();
    }
}

/// A feast: a rain of coins, slow sweets, and the next scenery.
void Ball_GameManager::burst_giant(vec2 place) {
    praise_aloud();
    hub::play("CoinShower", 0.7f);
    throw_particles(vec3(place, 0), 50,
                    {.life = {0.8f, 1.4f},
                     .speed = {4, 9},
                     .size = {0.2f, 0.45f},
                     .colors = {Color::white, look::spark, Color::hex(0xff8fbb), Color::hex(0x7fd0ff)},
                     .spin = {-300, 300}});
    // Raised before show_scenery(), which picks the pair by this count.
    ++giants_;
    show_scenery();
    tell("打败糖果大王！", picture("crown"));
}

void Ball_GameManager::catch_gift(const Event& event) {
    // In the order of Gift::Kind, as are the pictures' numbers; a new kind needs both.
    static constexpr const char* words[] = {"炮管变多了！", "糖果变慢了！", "有护盾了！"};
    const int kind = static_cast<int>(event.gift);
    hub::play("PowerUp");
    throw_particles(vec3(event.place, 0), 24,
                    {.life = {0.4f, 0.8f}, .speed = {2, 5}, .size = {0.15f, 0.3f}, .color = look::spark});
    tell(words[kind], picture("gift_" + std::to_string(kind)));
}

void Ball_GameManager::tell(const std::string& words, std::shared_ptr<const Picture> picture) {
    show_notice(gameBase->object(), words, 2.5f, std::move(picture));
}

/// The first of its kind in a run is announced.
void Ball_GameManager::introduce(const Stone& stone) {
    // A giant is announced each time, unlike the odd bounces below.
    if (stone.kind == giant) {
        hub::play("Bell");
        return tell("糖果大王来了！", picture("crown"));
    }
    // Stones from inside a giant are light too, but they don't glide in. They are turned away
    // before the insert, so they don't use up the announcement.
    if (stone.bounce == Bounce::plain || !stone.gliding || !known_.insert(stone.bounce).second) return;
    if (stone.bounce == Bounce::light)
        tell("有翅膀的飘得慢", picture("wings"));
    else
        tell("戴铁圈的落得快", picture("weight"));
}

/// A coin counts the moment its stone breaks; what flies is for the eye.
void Ball_GameManager::throw_coins(vec2 place, int coins) {
    // At most 30 coins fly, but all of them are counted below.
    throw_particles(vec3(place, 0), std::min(coins, 30),
                    {.picture = ui::icon_picture("gold_coin"),
                     .life = {0.9f, 1.3f},
                     .speed = {3, 6},
                     .size = {0.4f, 0.5f},
                     .end_size = 0.8f,
                     .direction = 90,
                     .spread = 120,
                     .gravity = {0, -9, 0},
                     .spin = {-200, 200}});
    // A giant's least 40 coins add 200. The sum is stored at once, so it is kept even if the run
    // ends right after.
    Ball_Data::SetCoinsCount(Ball_Data::GetCoinsCount() + coins * coin_value);
    gameBase->SetValueText(coin_value_place, std::to_string(Ball_Data::GetCoinsCount()), false);
    // Below the break: what was inside jumps up from there.
    raise_word(vec3(place.x, place.y - 0.7f, 0), "+" + std::to_string(coins * coin_value),
               {.size = 0.5f, .way = {0, -0.3f}, .seconds = 0.7f});
    show_goal();
    hub::play("CoinCollect", 0.6f);
}

Object& Ball_GameManager::make_visible(const Stone& stone) {
    Object& object = stones.take(vec3(stone.place, 0));
    Sprite& sprite = object.at("Picture").need<Sprite>();
    sprite.picture = sprites.at(Random::range(0, static_cast<int>(sprites.size())));
    // A tenth wider than the circle that the field reckons with.
    sprite.size = vec2(2.2f * stone.radius());
    Transform& badge = object.at("Badge").transform();
    badge.set_local_position({0, -0.6f * stone.radius(), 0});
    badge.set_local_scale(0.7f + 0.5f * stone.radius());
    Object& marks = object.at("Marks");
    marks.transform().set_local_scale(stone.radius());
    // Objects are taken from a pool, so each mark is set both ways; one left on from an earlier
    // stone would otherwise stay.
    marks.at("Wings").set_active(stone.bounce == Bounce::light);
    marks.at("Weight").set_active(stone.bounce == Bounce::heavy);
    marks.at("Crown").set_active(stone.kind == giant);
    introduce(stone);
    return object;
}

void Ball_GameManager::show_gift() {
    const std::optional<Gift>& gift = field_.gift();
    // The gun is drawn again only when the wide shot begins or ends, not in each frame.
    if (const bool wide = field_.left_of(Gift::Kind::wide_shot) > 0; wide != wide_) show_gun(wide_ = wide);
    Player->at("Bubble").set_active(field_.shielded());
    // A parachute that is still hidden means that this gift is new, so its picture is chosen once.
    if (gift && !Parachute->active()) {
        Parachute->need<Sprite>().picture = picture("gift_" + std::to_string(static_cast<int>(gift->kind)));
        if (!std::exchange(gift_told_, true)) tell("用车接住礼物！", Parachute->need<Sprite>().picture);
    }
    Parachute->set_active(gift.has_value());
    if (!gift) return;
    Parachute->transform().set_position(vec3(gift->place, 0));
    // Swings by up to 8 degrees with the height and not with time, so it hangs straight and still
    // on the floor.
    const float swing = gift->lain > 0 ? 0 : 8 * std::sin(3 * gift->place.y);
    Parachute->transform().set_local_degrees({0, 0, swing});
}

void Ball_GameManager::show_stones() {
    // Collects the objects whose stones are still there; whatever is left over in shown_
    // afterwards has no stone any more.
    std::map<int, Ref<Object>> still;
    for (const Stone& stone : field_.stones()) {
        // A new number gets an empty entry here, which the next line fills.
        Ref<Object> object = shown_[stone.number];
        if (!object) object = make_visible(stone);
        object->transform().set_position(vec3(stone.place, 0));
        WorldText& number = object->at("Badge/Number").need<WorldText>();
        number.text = Common_Tool::ToKMB(std::max(stone.hp, 0));
        number.style.size = number.text.size() > 3 ? 0.24f : 0.31f;  // "1.8K" fits the badge too
        still[stone.number] = object;
    }
    // Runs before the swap, as it needs the objects of the last frame to hide those that are gone.
    for (const auto& [number, object] : shown_)
        if (object && !still.contains(number)) object->set_active(false);
    shown_ = std::move(still);
}

void Ball_GameManager::show_bullet(Sprite& bullet) const {
    bullet.picture = picture("bullet_" + std::to_string(skin_));
    bullet.size = {bullet_width * thickness(gun_.power), 0};
}

void Ball_GameManager::show_bullets() {
    const std::vector<Object*>& out = bullets.taken();
    const std::vector<Bullet>& flying = field_.bullets();
    for (std::size_t i = 0; i < flying.size(); ++i) {
        const vec3 place(flying[i].place, 0);
        // Bullets are matched by position in the list and not by identity. They all look alike in
        // a run, so it doesn't show when one is removed and the rest move up.
        if (i < out.size())
            out[i]->transform().set_position(place);
        else
            show_bullet(bullets.take(place).need<Sprite>());
    }
    // Fewer bullets than last time leave objects over, which are switched off.
    for (std::size_t i = flying.size(); i < out.size(); ++i) out[i]->set_active(false);
}

void Ball_GameManager::keep_best() const {
    // Just a higher score is written; an equal one changes nothing.
    if (score_ > Ball_Data::GetBestScore()) Ball_Data::SetBestScore(score_);
    UGUI_Settlement::reach(score_);  // the panel's own
}

void Ball_GameManager::FinishGame() {
    // Sets the phase and tests the old one in one go, so a second call can't show the result
    // again. From here on_frame() no longer steers or shoots.
    if (std::exchange(phase_, Phase::finished) == Phase::finished) return;
    log_info("游戏结束");
    hub::play("Explosion");
    hub::play("Lose");
    throw_particles(Player->transform().position(), 40,
                    {.life = {0.5f, 1},
                     .speed = {2, 7},
                     .size = {0.2f, 0.5f},
                     .colors = {look::spark, Color::hex(0xff8a3d), Color::white}});
    shake(*Player, 0.15f, 0.5f);
    // Comes before the result panel opens, so that the best score already includes this run.
    keep_best();
    UGUI_GameBase::IsMain = false;  // on to the shop and the next run, without the start panel
    settlement->SetEndDate(score_, "彩虹求", true, UGUI_Settlement::GameType::Persevering, -1);
}

}  // namespace vt::pebblorn
