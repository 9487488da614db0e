// The frame that the endless games share, around the smallest game there is: a shape hops by itself, and each
// hop is a point. A tap catches a coin; the tenth hop fails. Each game's frame has a scene of its own.
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/motion/tween.h"
#include "games/arcade_template/template/brakkle.h"
#include "games/arcade_template/template/maglunt.h"
#include "games/arcade_template/template/spindrel.h"
#include "games/arcade_template/template/trailkin.h"
#include "games/arcade_template/template/wendrow.h"
#include "hub/background_running.h"

namespace vt::arcade {
namespace {

// Index 0 to 3 means the same shape in the meshes and colours of make_shape and in the goods of
// the shop below, so a new shape needs an entry in all three.
constexpr int shapes = 4;

Object& make_shape(int number) {
    using namespace solids;
    // Made on the first call and shared by all later shapes. Each body is lifted to stand on
    // height 0: the ball of radius 0.6 has its middle at 0.6, the box of side 1 at 0.5.
    static const MeshPtr meshes[shapes] = {
        ball(0.6f).at({0, 0.6f, 0}).mesh(), box(vec3(1)).at({0, 0.5f, 0}).mesh(),
        cone(0.6f, 1.2f).at({0, 0.6f, 0}).mesh(), ring(0.5f, 0.3f).at({0, 0.2f, 0}).mesh()};
    const Color colors[shapes] = {look::warm, look::accent, look::good, look::bad};
    Model& model = Model::make("Shape", meshes[number]);
    model.tint = colors[number];
    model.shadow = 1;
    return model.object();
}

template <const Copy& copy>
class DemoGame : public OwnGameManager<DemoGame<copy>, copy> {
  public:
    void on_created() override {
        stand_ready();
        // A new choice in the carousel swaps the waiting shape at once.
        Carousel<copy>::ChangeCharacter.tell(*this, [this](int) { stand_ready(); });
    }
    void on_frame() override {
        // Taps outside a run earn nothing.
        if (this->GameState() != RunState::Playing || !Input::pointer().pressed) return;
        CoinManager<copy>::Instance->AddCoins(5);
        SoundManager<copy>::Instance->PlaySound(SoundManager<copy>::Instance->coin);
    }

  protected:
    void start_run() override {
        this->begin_playing();
        this->run(hop());
    }

  private:
    void stand_ready() {
        // The old shape has to go first, or two would stand in one place. On the first call there
        // is none yet.
        if (player_) destroy(*player_);
        player_ = make_shape(CharacterManager<copy>::Instance->CurrentCharacterIndex());
    }
    Sequence hop() {
        for (int hops = 0; hops < 10; ++hops) {
            // A hop takes half a second, slowing as it rises and speeding up as it falls. Ten of
            // them end the run after about 5 seconds with 10 points.
            co_await move_y_to(*player_, 1.5f, 0.25f).ease(ease::out_quad).wait();
            co_await move_y_to(*player_, 0, 0.25f).ease(ease::in_quad).wait();
            ScoreManager<copy>::Instance->AddScore(1);
        }
        // Nothing waits for this turn, so the game is over while the shape is still tipping.
        turn_to(*player_, {0, 0, 90}, 0.2f);
        this->GameOver();
    }

    Ref<Object> player_;
};

template <const Copy& copy, class UI>
void build_scene() {
    Object::make("BackgroundRunning").add<BackgroundRunning>();
    Object& rig = Object::make("Camera");
    rig.transform().set_local_position({0, 3, -9});
    rig.transform().set_local_degrees({12, 0, 0});
    rig.add<Camera>().perspective = true;
    rig.add<Environment>();
    // The slab is 0.5 thick and centred at -0.25, which puts its top at height 0, where the shapes
    // land.
    Model::make("Ground", solids::box({5, 0.5f, 2.5f}).mesh(), nullptr, {0, -0.25f, 0}).tint =
        Color::hex(0x9bd27a);

    static const Shop shop(
        shop_table(copy, {{"DEMO_BALL"}, {"DEMO_BOX", 50}, {"DEMO_CONE", 150}, {"DEMO_RING", 400}}));
    Contents<copy> contents{.shop = shop, .music = "BGM_04"};
    for (int i = 0; i < shapes; ++i) {
        // Takes i by value, because the copies kept in contents are called after the loop has
        // moved on.
        const auto make = [i]() -> Object& { return make_shape(i); };
        contents.characters.push_back({make});
        contents.row.emplace_back(make);
    }
    add_frame<UI>(contents);
    // Comes after the frame, since DemoGame asks CharacterManager's Instance for the chosen shape
    // as soon as it is created.
    Object::make("GameManager").add<DemoGame<copy>>([](DemoGame<copy>& game) { game.targetFrameRate = 60; });
}

const SceneEntry scenes[] = {
    {"DemoArcadeTrailkin", build_scene<trailkin_copy, TK_UIManager>},
    {"DemoArcadeSpindrel", build_scene<spindrel_copy, SpindrelUIManager>},
    {"DemoArcadeWendrow", build_scene<wendrow_copy, Wendrow_UIManager>},
    {"DemoArcadeBrakkle", build_scene<brakkle_copy, BKL_UIManager>},
    {"DemoArcadeMaglunt", build_scene<maglunt_copy, MagluntUIManager>},
};

}  // namespace
}  // namespace vt::arcade
