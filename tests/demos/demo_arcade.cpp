// The frame that the endless games share, around the smallest game there is: a ball hops by itself, and each
// hop is a point. A tap catches a coin; the tenth hop fails.
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/motion/tween.h"
#include "games/arcade/template/frame.h"
#include "hub/background_running.h"

namespace vt::arcade {
namespace {

constexpr Copy demo_copy{
    .scene = "Trailkin",
    .high_score = "DEMO_HIGHSCORE",
    .coins = "DEMO_COINS",
    .next_gift = "DEMO_NEXT_GIFT",
    .character = "DEMO_CHARACTER",
    .gift_countdown = "奖励在 {}",
};

const Shop demo_shop(shop_table(demo_copy,
                                {{"DEMO_BALL"}, {"DEMO_BOX", 50}, {"DEMO_CONE", 150}, {"DEMO_RING", 400}}));

MeshPtr mesh_of(int character) {
    using namespace solids;
    static const MeshPtr meshes[] = {ball(0.6f).mesh(), box(vec3(1)).mesh(), cone(0.6f, 1.2f).mesh(),
                                     ring(0.5f, 0.3f).mesh()};
    return meshes[character];
}

Object& make_player(int character) {
    const Color colors[] = {look::warm, look::accent, look::good, look::bad};
    Model& model = Model::make("Player", mesh_of(character), nullptr, {0, 0.6f, 0});
    model.tint = colors[character];
    model.shadow = 1;
    return model.object();
}

class DemoGame : public OwnGameManager<DemoGame, demo_copy> {
  public:
    void on_frame() override {
        if (GameState() == RunState::Playing && Input::pointer().pressed) {
            CoinManager<demo_copy>::Instance->AddCoins(5);
            SoundManager<demo_copy>::Instance->PlaySound(SoundManager<demo_copy>::Instance->coin);
        }
    }

  protected:
    void start_run() override {
        begin_playing();
        run(hop());
    }

  private:
    Sequence hop() {
        Object& player = CharacterManager<demo_copy>::Instance->current()();
        for (int hops = 0; hops < 10; ++hops) {
            co_await move_y_to(player, 2, 0.25f).ease(ease::out_quad).wait();
            co_await move_y_to(player, 0.6f, 0.25f).ease(ease::in_quad).wait();
            ScoreManager<demo_copy>::Instance->AddScore(1);
        }
        GameOver();
    }
};

void build_scene() {
    Object::make("BackgroundRunning").add<BackgroundRunning>();
    Object& rig = Object::make("Camera");
    rig.transform().set_local_position({0, 3, -9});
    rig.transform().set_local_degrees({12, 0, 0});
    rig.add<Camera>().perspective = true;
    rig.add<Environment>();
    Model::make("Ground", solids::box({6, 0.5f, 3}).mesh(), nullptr, {0, -0.25f, 0}).tint =
        Color::hex(0x9bd27a);

    Contents<demo_copy> contents{.shop = demo_shop, .music = "BGM_04"};
    for (int i = 0; i < demo_shop.count(); ++i) {
        contents.characters.emplace_back([i]() -> Object& { return make_player(i); });
        contents.row.push_back(contents.characters.back());
    }
    add_frame<UIManager<demo_copy>>(contents);
    Object::make("GameManager").add<DemoGame>([](DemoGame& game) { game.targetFrameRate = 60; });
}

const SceneEntry scene{"DemoArcade", build_scene};

}  // namespace
}  // namespace vt::arcade
