// What stands where in the tower game, how it looks, and its panels.

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/scene/random.h"
#include "engine/ui/build.h"
#include "games/board/towers/audio.h"
#include "games/board/towers/colors.h"
#include "games/board/towers/game_manager.h"
#include "games/board/towers/models.h"
#include "games/board/towers/show.h"
#include "games/board/towers/ui_manager.h"
#include "games/common/follow.h"
#include "games/common/models.h"
#include "games/common/pause_window.h"
#include "games/common/switch_icon.h"
#include "hub/game.h"
#include "hub/game_date_manager.h"
#include "hub/how_to_play.h"

namespace vt::towers {
namespace {

// RestartGame loads the scene by the same name written out as a literal, so the two must change
// together.
constexpr const char* scene_name = "Towers3D";

// Shared by the blocks and the bridge: full friction and no bounce help a dropped block to stay
// where it lands.
constexpr PhysicsMaterial rough{.friction = 1, .bounce = 0};

// Blocks are pale, so that they stand out from every pattern and are seen through coloured glasses too.
std::vector<TowersColorList> color_sets() {
    // The parameters are named for what the colours end up on: make_bridge gives the paint of
    // backgroundMain to the piers and that of backgroundSub to the rail. PlayerMain has no paint,
    // so it is simply white.
    const auto set = [](unsigned ground1, unsigned ground2, unsigned block, unsigned piers, unsigned rail) {
        return TowersColorList{Color::hex(ground1), Color::hex(ground2), Color::hex(block),
                               Color::white,        Color::hex(piers),   Color::hex(rail)};
    };
    // The last set serves as the starting colours in Paints, and next_index leaves it out of the
    // draw. A new set that should come up in play has to stand before it.
    return {
        set(0xc9dcf7, 0x6f8fd0, 0xffe2a6, 0x5876b8, 0xf4f7ff),
        set(0xddd0f5, 0x8d76c4, 0xffd0e4, 0x7460aa, 0xf8f2ff),
        set(0xf6d9c2, 0xc08a78, 0xd2ecff, 0xa57264, 0xfff6ee),
        set(0xc6e8ee, 0x5a9db4, 0xffd3bb, 0x4b869c, 0xf0fcff),
        set(0xf3e3b4, 0xb5985a, 0xe2d6ff, 0x9a8049, 0xfffaea),
        set(0xd3d9ea, 0x737ea8, 0xf6f3c0, 0x5f6990, 0xf6f8ff),
        set(0xe6e6f0, 0x8a8aa0, 0xffffff, 0x70708a, 0xffffff),
    };
}

/// The paints live on when the scene is loaded anew: the next fade starts from them.
struct Paints {
    PaintPtr background_main = make_paint(color_sets().back().backgroundMain);
    PaintPtr background_sub = make_paint(color_sets().back().backgroundSub);
    PaintPtr ground1 = make_paint(color_sets().back().Ground1);
    PaintPtr ground2 = make_paint(color_sets().back().Ground2);
    PaintPtr obstacle = make_paint(color_sets().back().Obstacle);
};

const Paints& paints() {
    // Made at the first call and kept from then on. The models and TowersColorManager hold these
    // same paints, which is how a fade reaches what is on screen.
    static const Paints paints;
    return paints;
}

// Makes a model that takes its colour from a shared paint, so a change to that paint recolours
// every model made with it.
Model& painted(const char* name, MeshPtr mesh, const PaintPtr& paint, Object* parent, vec3 place = vec3(0)) {
    Model& model = Model::make(name, std::move(mesh), parent, place);
    model.rim = 0;
    model.paint = paint;
    return model;
}

// TowersGameManager calls this as its obstaclePrefab and then places the block and sets it sliding
// through InitBlock. The tag matters to the rules: on_contact_enter takes a touch of an "Obstacle"
// as a landing, and ResetTower and GameOver find the blocks by it.
Object& make_block() {
    return build_asleep([]() -> Object& {
        Object& block = Object::make("Obstacle");
        block.set_tag("Obstacle");
        Body3& body = block.add<Body3>([](Body3& body) {
            body.type = BodyType::kinematic;  // until the drop nothing pushes it
            body.gravity_scale = 0;
            // Blocks move only across and up or down, and turn only within that plane, so a tower
            // can topple to the left or right but not towards the viewer.
            body.moves_along = {true, true, false};
            body.turns_about = {false, false, true};
        });
        block.add<BoxCollider3>([](BoxCollider3& box) {
            box.size = block_size;
            box.material = rough;
        });
        block.add<TowersObstacle>([&](TowersObstacle& obstacle) { obstacle.rigBody = body; });
        // A storey stands on its origin while the block's position is its middle, so the model is
        // lowered by half a height, 0.625, to fill the collider.
        painted("Storey", Random::pick(storeys()), paints().obstacle, &block, {0, -block_size.y / 2, 0})
            .shadow = 1;
        return block;
    });
}

void make_bridge() {
    Object& bridge = Object::make("Bridge");
    // A touch of this tag is a landing for the first block and a fall for later ones.
    bridge.set_tag("Floor");
    bridge.transform().set_local_position(ground);
    bridge.add<BoxCollider3>([](BoxCollider3& box) {
        // The box is 2 high and shifted down by 1, so its top lies exactly at the bridge's
        // surface. It is far larger than the visible bridge, 80 by 40 against about 66 by 4.8, so
        // a block that drops beside the deck still meets the floor and ends the game.
        box.size = {80, 2, 40};
        box.offset = {0, -1, 0};
        box.material = rough;
    });
    painted("Deck", bridge_deck(), paints().ground1, &bridge);
    painted("Side", bridge_side(), paints().ground2, &bridge);
    painted("Piers", bridge_piers(), paints().background_main, &bridge);
    painted("Rail", bridge_rail(), paints().background_sub, &bridge);
    for (const float x : {-17.0f, -6.0f, 6.0f, 17.0f}) {
        Model& lamp = Model::make("Lamp", mesh_of(models::lamp), &bridge, {x, 0, 2});
        // Lamps on the right are turned round, so that the two halves of the bridge mirror each
        // other.
        if (x > 0) lamp.transform().set_local_degrees({0, 180, 0});
    }
}

/// They show how high a tower has come.
void make_clouds() {
    constexpr struct {
        float x, y, size;
    } places[] = {{-6.2f, 10.6f, 1.3f}, {6.8f, 12.4f, 1.6f}, {-8.6f, 15, 1.8f},   {5.6f, 17.4f, 1.2f},
                  {-5.8f, 19.6f, 1.4f}, {9.6f, 7.4f, 1.1f},  {9.8f, 19.8f, 1.7f}, {-9.8f, 6.9f, 1.2f}};
    for (const auto& [x, y, size] : places) {
        // The clouds hang 3 behind the plane in which the blocks move, so they don't cover the
        // tower.
        Model& drifting = Model::make("Cloud", mesh_of(models::cloud), nullptr, {x, y, ground.z + 3});
        drifting.transform().set_local_scale(size);
        // Each cloud drifts 0.9 to the side and back without end. The larger ones take longer, 5.3
        // for size 1.3 and 5.8 for size 1.8, so they don't move in step.
        move_x_to(drifting.object(), x + 0.9f, 4 + size).ease(ease::in_out_sine).repeat(-1, true);
    }
}

/// Shadows fall on the tower from what is above it, and on the bridge from all else.
float height_below(vec3 place) {
    const TowersObstacle* top = TowersGameManager::Instance()->top();
    // A first block resting on the bridge has its middle at 3.825 and its upper face at 4.45. A
    // place at height 6 then gets 4.45, one at height 4 gets the bridge's 3.2. Without a top block
    // both cases give the bridge.
    const float height = top ? top->transform().position().y + block_size.y / 2 : ground.y;
    return place.y > height ? height : ground.y;
}

// The view hangs on nested objects that each do one thing: the rig follows the focus, the arm
// tilts by the pitch, and the lens carries the camera. TowersFocus also gets the lens, so it has
// to be made known once that exists.
void make_view() {
    constexpr float pitch = 8;
    auto& focus = Object::make("Focus").add<TowersFocus>();
    Object& rig = Object::make("Camera");
    rig.transform().set_local_position({0, ground.y + 1.5f, ground.z});
    rig.add<Follow>([&](Follow& follow) {
        follow.target = focus.object();
        follow.offset = vec3(0);
        // The rig follows across and upwards but keeps its depth.
        follow.axes = {1, 1, 0};
        follow.seconds = 0.4f;
        // The lowest height equals the rig's starting height, 4.7, so the view can rise with the
        // tower but not sink below the bridge's outlook; sideways it stays within 4 of the middle.
        follow.lowest = {-4, ground.y + 1.5f, ground.z};
        follow.highest = {4, 100, ground.z};
    });
    rig.add<Environment>([](Environment& air) {
        air.sky = Color::hex(0xdbe6ff);
        air.ground = Color::hex(0xb9a9b4);
        // The function is handed over rather than a height, because the answer changes as the
        // tower grows.
        air.ground_height = height_below;
    });
    Object& arm = Object::make("Arm", rig);
    arm.transform().set_local_degrees({pitch, 0, 0});
    Object& lens = Object::make("Lens", arm);
    focus.lens = lens;
    lens.add<Camera>([](Camera& camera) {
        camera.perspective = true;
        camera.field_of_view = 30;
    });
}

TowersAudioManager& make_sounds() {
    Object& sounds = Object::make("Sounds");
    const auto clip = [](const char* name) { return GameDateManager::GetSoundMusicDic(name); };
    return sounds.add<TowersAudioManager>([&](TowersAudioManager& audio) {
        // Music and effects have a source each, so stopping the music doesn't cut off an effect.
        audio.musicSource = hub::add_music(sounds);
        audio.efxSource = sounds.add<SoundSource>();
        audio.bgMusic = hub::music("BGM_09");
        audio.gameMusic = hub::music("BGM_07");
        audio.buttonClick = clip("ButtonClick");
        audio.blockDrop = clip("Swish");
        audio.blockHit = clip("Land");
    });
}

// Panels. Only buttons take presses: every other tap is meant for the game.

/// A button whose sound is the game's own.
template <class Click>
void answer(Object& button, Click click) {
    Button& part = button.need<Button>();
    part.sounds = false;
    part.on_click_do(click);
}

// The state is passed as a question, not as a value: it lives in TowersAudioManager, and the menu
// and the pause window each have a row of switches that can change it.
TowersAudioButton& add_switch(Object& row, const char* name, const char* icon, std::function<bool()> is_on) {
    Object& button = ui::icon_button(row, name, icon, ui::Style::plain);
    show_switch(button, icon, std::move(is_on));
    return button.add<TowersAudioButton>();
}

Object& add_switches(Object& parent) {
    using Audio = TowersAudioManager;
    Object& row = ui::row(parent, "Switches").size(320, look::touch);
    TowersAudioButton& music =
        add_switch(row, "Music", "music", [] { return !Audio::Instance->IsMusicMute(); });
    // The name music is itself a reference, so the lambda reaches the component on the button and
    // not a local that ends with this function.
    music.need<Button>().on_click_do([&music] { music.MusicButtonClicked(); });
    TowersAudioButton& effects =
        add_switch(row, "Effects", "sound", [] { return !Audio::Instance->IsEfxMute(); });
    effects.need<Button>().on_click_do([&effects] { effects.EfxButtonClicked(); });
    return row;
}

void make_menu(Object& screen, TowersUIManager& panels, TowersScoreManager& score) {
    Object& menu = ui::box(screen, "Menu").fill();
    panels.mainMenuGui = menu;
    ui::Made<RoundBox> card = ui::card(menu, "Card").size(900, 330).at(ui::Corner::top, {0, -40});
    card->takes_presses = false;
    ui::title(card, "Title", hub::title(scene_name)).size(860, 130).at(ui::Corner::top, {0, -24});
    ui::text(card, "Rule", how_to_play(scene_name).line).size(860, 70).at(ui::Corner::top, {0, -160});
    ui::text(card, "BestCaption", "最佳分数", 44, look::faint_ink)
        .size(260, 60)
        .at(ui::Corner::bottom, {-80, 28});
    // The 0 is a placeholder until TowersScoreManager::on_started writes the stored record through
    // this label.
    score.highScoreLabel =
        ui::number(card, "Best", "0", 66).size(220, 80).at(ui::Corner::bottom, {130, 20}).part();

    // This is a plate and not a button: it takes no presses, so a tap on it counts like a tap
    // beside it.
    ui::Made<RoundBox> start = ui::plate(menu, "Start").size(700, 160).at(ui::Corner::bottom, {0, 50});
    start->takes_presses = false;
    ui::icon(start, "Hand", "hand_tap").size(130, 130).at(ui::Corner::left, {50, 0})->takes_presses = false;
    ui::title(start, "Text", "点击开始", Color::white).fill({180, 0, 30, 0});
    scale_to(start, 1.06f, 0.7f).ease(ease::in_out_sine).repeat(-1, true);

    Object& switches = add_switches(menu);
    // With anchor and pivot both at the upper right corner, the position is measured from there.
    // It is the same offset that the pause button has during play.
    switches.need<Rect>().set_anchor({1, 1});
    switches.need<Rect>().set_pivot({1, 1});
    switches.need<Rect>().set_position({-28, -24});
}

void make_gameplay(Object& screen, TowersUIManager& panels, TowersScoreManager& score,
                   TowersGameManager& game) {
    Object& panel = ui::box(screen, "Gameplay").fill();
    panels.gameplayGui = panel;
    ui::Made<RoundBox> points = ui::value(panel, "Score", "得分", "0").at(ui::Corner::top_left, {28, -24});
    points->takes_presses = false;
    // The label is looked up by its name inside the box, so it depends on ui::value calling that
    // child "Value".
    score.currentScoreLabel = points.object().at("Value").need<Label>();

    ui::Made<RoundBox> tower = ui::card(panel, "Tower").size(560, look::touch).at(ui::Corner::top, {0, -24});
    tower->takes_presses = false;
    tower->radius = look::small_radius;
    // The five parts of the sentence are 442 wide together, which leaves 58 of the row's 500 for
    // the gaps. A longer caption needs a wider row.
    Object& words = ui::row(tower, "Words", 14).size(500, 70).at(ui::Corner::top, {0, -10});
    ui::text(words, "Before", "第", 46, look::faint_ink).size(56, 70);
    // This label, the tower size and the bar are written by show_progress each time a block is
    // added, so the zeros here are placeholders.
    game.currentBlockText = ui::number(words, "Block", "0", 60).size(80, 70).part();
    ui::text(words, "Between", "层 / 共", 46, look::faint_ink).size(170, 70);
    game.towerSizeText = ui::number(words, "Size", "0", 60).size(80, 70).part();
    ui::text(words, "After", "层", 46, look::faint_ink).size(56, 70);
    game.barFill = ui::progress(tower, "Progress", 0).size(480, 34).at(ui::Corner::bottom, {0, 16}).part();

    Object& pause =
        ui::icon_button(panel, "Pause", "pause", ui::Style::plain).at(ui::Corner::top_right, {-28, -24});
    answer(pause, [&panels] { panels.ShowPauseMenu(); });
}

void make_pause(Object& screen, TowersUIManager& panels, TowersGameManager& game) {
    PauseWindow& pause = add_pause_window(screen, {{"Restart", "重新开始", [&game] { game.RestartGame(); }},
                                                   {"Menu", "主菜单", [&panels] { panels.ShowMainMenu(); }}});
    pause.went_on = [&panels] { panels.HidePauseMenu(); };
    panels.pauseGui = pause.object();
    Object& card = pause.object().at("Card");
    // The loop runs before add_switches, so it silences the window's own buttons and leaves the
    // switches added below as they are.
    for (Button* button : card.all_in_children<Button>(true)) button->sounds = false;  // the game has its own
    add_switches(card);
}

void make_end(Object& screen, TowersUIManager& panels, TowersScoreManager& score, TowersGameManager& game) {
    Object& panel = ui::box(screen, "GameOver").fill();
    panels.gameOverGui = panel;
    // Wide and low: what ended the game stays in view below it.
    Object& card = ui::card(panel, "Card").size(1160, 330).at(ui::Corner::top, {0, -40});
    score.currentScoreGameOverLabel =
        ui::number(card, "Score", "0", 160).size(520, 180).at(ui::Corner::top_left, {50, -34}).part();
    // Starts out empty because UpdateScoreGameover writes the caption and the number together.
    score.highScoreGameOverLabel =
        ui::text(card, "Best", "").size(520, 70).at(ui::Corner::bottom_left, {50, 36}).part();
    Object& again = ui::button(card, "Restart", "再来一次", ui::Style::good)
                        .size(500, 160)
                        .at(ui::Corner::right, {-60, 0});
    answer(again, [&game] { game.RestartGame(); });
}

// The managers are added before the panels, since the panel functions store their labels in them
// and the buttons keep references to them. The managers' on_started methods already use the
// labels, the paints and obstaclePrefab, so everything here has to be wired before they run.
void build_scene() {
    make_bridge();
    make_clouds();
    make_view();
    make_sounds();
    Object& managers = Object::make("Managers");
    managers.add<TowersColorManager>([](TowersColorManager& colors) {
        colors.backgroundMainMat = paints().background_main;
        colors.backgroundSubMat = paints().background_sub;
        colors.ground1Mat = paints().ground1;
        colors.ground2Mat = paints().ground2;
        colors.obstacleMat = paints().obstacle;
        colors.colorSets = color_sets();
    });
    auto& score = managers.add<TowersScoreManager>();
    auto& game = managers.add<TowersGameManager>();
    // Set as a function, because add_block needs a new block each time.
    game.obstaclePrefab = make_block;
    auto& panels = managers.add<TowersUIManager>();

    Object& screen = ui::canvas("Screen");
    make_menu(screen, panels, score);
    make_gameplay(screen, panels, score, game);
    make_pause(screen, panels, game);
    make_end(screen, panels, score, game);
}

// RestartGame loads the scene again, so build_scene has to be able to run more than once; what
// should outlast a run is kept outside it, as the paints are.
const GameScene entry{scene_name, "Blocks are dropped on one another until the tower stands", build_scene};

}  // namespace
}  // namespace vt::towers
