#include "games/panel_hosted/plane_alliance/plane_alliance_manager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/choice.h"
#include "games/common/notice.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::plane_alliance {
namespace {

constexpr const char* skins[] = {"jet_", "prop_", "paper_"};
constexpr int pictures = 8;  // in each skin
constexpr Rims rims = {"rim_clouds", "rim_dusk", "rim_night"};

constexpr float above = 1.1f;             // so far above the view they begin at least
constexpr float margin = 0.2f;            // free at the sides, as a share of half the view
constexpr vec2 shown_margin{1.9f, 1.9f};  // that the odd plane keeps from the edges at the end
constexpr float bar = 1.3f;               // lies over the upper edge
constexpr float half_plane = plane_width / 2;
constexpr float cheer_seconds = 1.1f;
constexpr float beside_plane = 4.2f;  // where a word doesn't cover it
constexpr int wins_to_a_feast = 3;
constexpr float turns_a_second = 2.7f;  // of a propeller
constexpr float in_front = 0.7f;        // of its distance counts for the odd plane
constexpr float late_seconds = 0.08f;   // a finger meets the place where the plane was so long ago

/// Where the propellers of a picture turn, from the plane's middle, and how wide.
struct Propeller {
    vec2 place;
    float width;
};
std::vector<Propeller> propellers_of(int skin, int picture) {
    constexpr float unit = plane_width / 200;  // of the drawing
    const auto at_nose = [](float nose) {
        return std::vector<Propeller>{{vec2(0, nose - 100) * unit, 92 * unit}};
    };
    const auto at_wings = [](float x, float y) {
        return std::vector<Propeller>{{vec2(x - 100, y - 112) * unit, 52 * unit},
                                      {vec2(100 - x, y - 112) * unit, 52 * unit}};
    };
    static const std::vector<Propeller> all[pictures] = {at_nose(18), at_nose(22),      at_wings(50, 80),
                                                         at_nose(16), at_wings(52, 72), at_nose(20),
                                                         at_nose(16), at_nose(16)};
    return skin == 1 ? all[picture] : std::vector<Propeller>{};
}

/// A picture over a plane that says what it was.
void mark(Object& plane, const char* icon, float size) {
    ui::pop_up(add_sprite(plane, "Mark", {0, 0}, ui::icon_picture(icon), size, 40).object());
}

}  // namespace

/// Seen from above a turning blade grows and shrinks.
void PlaneAlliance_Item::on_frame() {
    const float turn = static_cast<float>(std::fmod(Time::now() * turns_a_second, 1.0)) * 6.2832f;
    for (const auto& each : propellers) each->transform().set_local_scale({std::cos(turn), 1, 1});
}

void PlaneAlliance_Item::on_fixed_step() {
    if (!gameManager->running() || transform().position().y > -gameManager->half_view().y - 1) return;
    if (IsPlaneAlliance)
        gameManager->GameOver(false, *this);
    else
        destroy(object());
}

void PlaneAlliance_Item::on_pointer_down(const PointerEvent& event) {
    gameManager->tap(vec2(event.world));
}

void PlaneAlliance_GameManager::on_started() {
    half_ = Camera::main()->half_extent();
    show_rim(*BgSpriteRenderer, rims, StartChoice::get("PlaneAlliance", StartChoice::difficulty));
    progress_ = Progress::load();
    mainBase->MyDelegate.push_back([this] { StartGame(); });
    gameBase->SetValueText(0, std::to_string(progress_.Score), true);
    if (progress_.Score > 0 && mainBase->waits()) offer_to_go_on();
    for (const char* way : {"Button_Refresh", "Button_SetMain"})
        gameBase->object().at("RightControl").at(way).need<Button>().on_click_do([this] { leave(); });
}

/// Whoever leaves a running round hasn't found its odd plane: the points stay, but the row of wins is over.
void PlaneAlliance_GameManager::leave() {
    if (!std::exchange(IsStartGame, false)) return;
    keep_wins(progress_.wins_in_row);
    progress_.wins_in_row = 0;
    progress_.save();
}

/// Only a loss ends the progress: the start panel says that it goes on.
void PlaneAlliance_GameManager::offer_to_go_on() {
    const Object& panel = mainBase->object().at("MainPanelSet");
    const int wins = progress_.wins_in_row;
    show_how_to_play(panel.at("HowToPlay"),
                     (wins > 0 ? "已连对 " + std::to_string(wins) + " 次，" : "") + "下一轮 " +
                         std::to_string(progress_.CreatCount) + " 架飞机",
                     "");
    panel.at("Button_StartGame").get_in_children<Label>()->set_text("继续");
}

void PlaneAlliance_GameManager::StartGame() {
    IsStartGame = true;
    progress_ = Progress::load();
    skin_ = StartChoice::get("PlaneAlliance", StartChoice::skin);
    dif = StartChoice::get("PlaneAlliance", StartChoice::difficulty);
    show_rim(*BgSpriteRenderer, rims, dif);

    const int odd_place = Random::range(0, progress_.CreatCount);
    const int common = Random::range(0, pictures);
    int odd = common;
    while (odd == common) odd = Random::range(0, pictures);
    // Below the score, where no plane passes.
    Object& plate =
        ui::plate(gameBase->object(), "Arrived").size(230, 100).at(ui::Corner::top_left, {28, -196});
    arrived_ = ui::text(plate, "Words", "", 56, Color::white).fill().part();
    plate.need<RoundBox>().takes_presses = arrived_->takes_presses = false;
    show_arrived(0);
    for (int i = 0; i < progress_.CreatCount; ++i)
        run(CreatItem(i, i == odd_place ? odd : common, i == odd_place, i));
}

void PlaneAlliance_GameManager::show_arrived(int planes) {
    if (arrived_)
        arrived_->set_text(std::to_string(planes) + "/" + std::to_string(progress_.CreatCount) + " 架");
}

/// Planes overlap: the one is meant whose middle is nearest, and rather the odd one, which lies in front.
void PlaneAlliance_GameManager::tap(vec2 place) {
    PlaneAlliance_Item* meant = nullptr;
    float nearest = 0;
    for (const auto& each : planes_) {
        if (!each) continue;
        const vec2 middle =
            vec2(each->transform().position()) - late_seconds * each->need<Body2>().velocity();
        const float far = glm::distance(middle, place) * (each->IsPlaneAlliance ? in_front : 1);
        if (meant && far >= nearest) continue;
        meant = each.get();
        nearest = far;
    }
    if (meant) GameOver(meant->IsPlaneAlliance, *meant);
}

/// Above the view, and of several places the one that leads farthest from the planes that are there.
vec2 PlaneAlliance_GameManager::free_place() const {
    constexpr int tries = 24;
    const float side = half_.x * (1 - margin);
    vec2 best{0};
    float most = -1;
    for (int i = 0; i < tries; ++i) {
        const vec2 place{Random::real(-side, side), Random::real(half_.y + above, 2 * half_.y)};
        float room = std::numeric_limits<float>::max();
        for (const auto& each : planes_)
            if (each)
                room = std::min(room, glm::distance(vec2(each->transform().position()),
                                                    vec2(place.x, half_.y - bar - half_plane)));
        if (room <= most) continue;
        most = room;
        best = place;
    }
    return best;
}

Sequence PlaneAlliance_GameManager::CreatItem(float time, int picture, bool odd, int number) {
    co_await seconds(time);
    if (!IsStartGame) co_return;
    PlaneAlliance_Item& plane = Item(odd ? most_planes : number);  // none hides the odd one
    plane.gameManager = this;
    plane.IsPlaneAlliance = odd;
    plane.object().set_name(odd ? "OddPlane" : "Plane");  // for scripts that play
    const std::string name = picked(skins, skin_) + std::to_string(picture);
    plane.RedSprite->picture = hub::picture("plane_alliance", name + "_red");
    plane.GreenSprite->picture = hub::picture("plane_alliance", name + "_green");
    for (const Propeller& each : propellers_of(skin_, picture))
        plane.propellers.emplace_back(add_sprite(plane.object(), "Propeller", each.place,
                                                 hub::picture("plane_alliance", "propeller"), each.width,
                                                 plane.RedSprite->order_in_layer)
                                          .object());
    show_arrived(number + 1);
    Body2& body = plane.need<Body2>();
    body.drag = progress_.Mass * drag_share(dif);
    const vec2 place = free_place();
    plane.transform().set_position(vec3(place, 0));
    // It swoops in: against the drag this speed takes it just below the bar, where all of it is seen.
    body.set_velocity({0, (half_.y - bar - half_plane - place.y) * body.drag});
    planes_.emplace_back(plane);
}

void PlaneAlliance_GameManager::GameOver(bool isOver, PlaneAlliance_Item& plane) {
    if (!std::exchange(IsStartGame, false)) return;
    show_odd_plane(isOver);
    const Progress before = progress_;
    if (isOver)
        progress_.win();
    else
        progress_.lose();
    progress_.save();
    UGUI_GameBase::IsMain = !isOver;
    if (isOver)
        won(plane.transform().position());
    else
        lost(plane, before);
}

void PlaneAlliance_GameManager::won(vec3 place) {
    const int wins = progress_.wins_in_row;
    const bool longest = wins == most_wins() + 1 && wins > 1;
    const bool feast = longest || wins % wins_to_a_feast == 0;
    hub::play(feast ? "LevelUp" : Random::chance(0.5f) ? "Great" : "Excellent");
    const vec3 beside = place + vec3(place.x > 0 ? -beside_plane : beside_plane, 0, 0);
    raise_word(beside, wins > 1 ? "连对 " + std::to_string(wins) + " 次！" : "找对了！",
               {.size = 1, .way = {0, 0.8f}, .seconds = cheer_seconds, .order_in_layer = 60});
    throw_particles(place, 40,
                    {.life = {0.5f, 0.9f},
                     .speed = {3, 8},
                     .size = {0.14f, 0.34f},
                     .colors = {look::spark, Color::white, Color::hex(0x7ee081)}});
    if (feast) ui::celebrate(gameBase->object());
    show_notice(gameBase->object(), longest ? "新纪录：连对 " + std::to_string(wins) + " 次！"
                                    : progress_.CreatCount == fewest_planes ? "下一轮：飞得更快！"
                                                                            : "下一轮：多一架飞机！");
    gameBase->SetValueText(0, std::to_string(progress_.Score), true);
    run(start_next_run());
}

void PlaneAlliance_GameManager::lost(PlaneAlliance_Item& plane, const Progress& before) {
    hub::play("Wrong1");
    shake(plane.object(), 0.15f, 0.4f);
    if (!plane.IsPlaneAlliance) mark(plane.object(), "wrong", 1.2f);
    const bool odd_came = std::any_of(planes_.begin(), planes_.end(),
                                      [](const auto& each) { return each && each->IsPlaneAlliance; });
    show_notice(gameBase->object(), plane.IsPlaneAlliance ? "不一样的那架飞走了"
                                    : odd_came            ? "点到了一样的飞机"
                                                          : "点早了，不一样的那架还没来");
    gameBase->SetValueText(0, std::to_string(progress_.Score), true);
    if (before.Score > 0) run(count_down(before.Score));
    settlement->lost(progress_.Score);
    show_wins(before.wins_in_row);
}

/// The score of a lost run is always 0: what the player did is the row of wins, and the longest one is kept.
void PlaneAlliance_GameManager::show_wins(int wins) {
    const bool longest = keep_wins(wins);
    const Object& result = settlement->object().at("Ground/Result");
    const Object& prompt = result.at("WithPrompt/FaillLevel");
    if (wins > 0) {
        prompt.at("Word").need<Label>().set_text((longest ? "新纪录：连对 " : "连对 ") +
                                                 std::to_string(wins) + " 次");
        prompt.at("Picture").need<Image>().picture =
            ui::icon_picture(longest ? "outcome_record" : "outcome_on");
    }
    if (longest) delay(settlement->wait, [this] { ui::celebrate(settlement->object()); });
    if (most_wins() > 0) settlement->show_beside_highest("MostWins", "最多连对", most_wins());
}

/// The bar comes down to what the result will say.
Sequence PlaneAlliance_GameManager::count_down(int score) {
    constexpr int steps = 12;
    gameBase->ShowChange(0, "-" + std::to_string(score), false);
    for (int left = steps; left >= 0; --left) {
        gameBase->SetValueText(0, std::to_string(score * left / steps), false);
        co_await seconds(0.07f);
    }
}

/// The odd plane shows itself; one that got away comes back into view. The others fly off when it was found,
/// and else stand still.
void PlaneAlliance_GameManager::show_odd_plane(bool won) {
    for (const auto& each : planes_) {
        if (!each) continue;
        each->need<Body2>().type = BodyType::fixed;
        vec3 place = each->transform().position();
        if (!each->IsPlaneAlliance) {
            if (won)
                move_to_world(each->object(), place - vec3(0, 2.5f * half_.y, 0), 1).ease(ease::in_cubic);
            else
                for (const auto& layer : {each->RedSprite, each->GreenSprite}) fade_to(*layer, 0.35f, 0.4f);
            continue;
        }
        place.x = std::clamp(place.x, shown_margin.x - half_.x, half_.x - shown_margin.x);
        place.y = std::clamp(place.y, shown_margin.y - half_.y, half_.y - shown_margin.y - bar);
        move_to_world(each->object(), place, 0.4f).ease(ease::out_cubic);
        scale_to(each->object(), 1.5f, 0.4f).ease(ease::out_back);
    }
}

Sequence PlaneAlliance_GameManager::start_next_run() {
    co_await seconds(cheer_seconds);
    Scenes::reload();
}

}  // namespace vt::plane_alliance
