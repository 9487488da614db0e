// A car on an endless road that bends, past trees and coins; the coins buy it a new colour. Hold one side of
// the screen to steer. Shows how the pieces of 3D games go together: ground, bend, surfaces, models, paint
// and shop.
#include <cmath>
#include <string>

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/motion/tween.h"
#include "engine/physics/body3.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/holds_time.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/common/follow.h"
#include "games/common/models.h"
#include "games/common/pool.h"
#include "games/common/shop.h"
#include "games/common/showcase.h"
#include "games/common/surfaces.h"
#include "games/common/swipe.h"
#include "hub/game.h"
#include "hub/moving_pattern.h"
#include "tests/demos/demo_drive/car.h"

namespace vt::demo_drive {
namespace {

// The car covers two rows a second. Rows are laid 190 ahead, beyond the end of the fog at 170, so
// that nothing is seen to pop up.
constexpr float speed = 24, row_gap = 12, view_length = 190;
const surfaces::Road road_plan{.length = 240};

const Shop colours{
    {.coins = "DemoDriveCoins",
     .chosen = "DemoDriveColour",
     .goods = {{"DEMO SKY CAR"}, {"DEMO SUN CAR", 10}, {"DEMO ROSE CAR", 25}, {"DEMO MINT CAR", 50}}}};
// In the order of the goods above: a good's number is also the index of its shade, so the two
// lists must grow together.
const Color shades[] = {Color::hex(0x5fb4f0), Color::hex(0xffc638), Color::hex(0xf07fa8),
                        Color::hex(0x7fdcb0)};

Color colour_of(int good) {
    return shades[good];
}

/// Drives by itself and leans into the turns.
struct Driver : Component {
    void on_fixed_step() override {
        const Way way = held_half();
        const float wanted = way == Way::left ? -1.0f : way == Way::right ? 1.0f : 0.0f;
        // Closes 12 percent of the gap at each fixed step, so the steering swings in softly: from
        // rest towards 1 it goes 0.12, 0.226, 0.319.
        steer_ += (wanted - steer_) * 0.12f;
        const float edge = road_plan.middle(road_plan.lanes - 1), x = transform().position().x;
        // The limit shrinks with the distance to the middle of the outermost lane. With 0.4 left
        // on the right, the car moves right at 2 at most, and so glides to a halt there instead of
        // hitting a wall. Beyond that line the upper limit turns negative and brings the car back.
        const float aside = std::clamp(steer_ * 9, (-edge - x) * 5, (edge - x) * 5);
        Body3& body = need<Body3>();
        // Height speed is passed through, so that falling still works; forward speed is set anew
        // at each step, so nothing slows the car for long.
        body.set_velocity({aside, body.velocity().y, speed});
        // Only the visible model turns and leans, since the body may not turn. At 9 sideways it
        // points 18 degrees into the turn and leans 6.3.
        model->transform().set_local_degrees({0, aside * 2, -aside * 0.7f});
    }
    Ref<Object> model;

  private:
    float steer_ = 0;
};

struct Coin : Component {
    std::function<void()> taken;
    void on_frame() override { transform().turn({0, 150 * Time::step(), 0}); }
    void on_trigger_enter(const Contact& contact) override {
        if (contact.other.tag() != "Player") return;
        // Switched off and not destroyed, because the object belongs to the pool and will be laid
        // again.
        object().set_active(false);
        taken();
    }
};

Object& make_coin(const std::function<void()>& taken) {
    Model& model = Model::make("Coin", mesh_of(models::coin));
    model.shadow = 1;
    model.transform().set_local_scale(3.5f);
    model.object().add<SphereCollider3>([](SphereCollider3& collider) {
        collider.radius = 0.25f;
        // A trigger reports the touch without pushing the car.
        collider.trigger = true;
    });
    model.object().add<Coin>([&](Coin& coin) { coin.taken = taken; });
    return model.object();
}

// Taking the thing as a template argument makes each combination a plain function with no
// captures, which can stand in the list in on_created and go to mesh_of.
template <Solid (*thing)()>
Solid on_islet() {
    return models::islet(1.1f) + thing();
}

/// Lays coins and scenery ahead of the car and takes back what lies behind it.
class Roadside : public Component {
  public:
    Ref<Object> car;
    std::function<void()> coin_taken;

    void on_created() override {
        // Coins copy coin_taken when they are made, so it has to be set before the first one.
        // build_scene does that in the set-up.
        coins_ = Pool([this]() -> Object& { return make_coin(coin_taken); }, nullptr, 30);
        // One pool for each kind of islet, so that an object taken again already has the right
        // mesh.
        for (const auto make : {on_islet<models::round_tree>, on_islet<models::fir_tree>,
                                on_islet<models::poplar>, on_islet<models::birch>, on_islet<models::crag>})
            scenery_.emplace_back([make]() -> Object& {
                Model& model = Model::make("Islet", mesh_of(make));
                model.transform().set_local_scale(3);
                return model.object();
            });
        lamps_ = Pool([]() -> Object& {
            Model& model = Model::make("Lamp", mesh_of(models::lamp));
            model.transform().set_local_scale(1.7f);
            return model.object();
        });
    }

    void on_frame() override {
        // The first frame fills the whole view, with 15 rows from 32 to 200. After that a row is
        // added whenever the car has gone another 12.
        const float here = car->transform().position().z;
        while (next_row_ < here + view_length) lay(next_row_ += row_gap);
        const auto take_back = [&](const Pool& pool) {
            for (Object* object : pool.taken())
                if (object->transform().position().z < here - 20) object->set_active(false);
        };
        take_back(coins_);
        take_back(lamps_);
        for (const Pool& pool : scenery_) take_back(pool);
    }

  private:
    void lay(float z) {
        // Rows are counted from the start of the road: 32 gives row 2, 44 gives row 3. The
        // patterns below rest on this number.
        const int row = static_cast<int>(z / row_gap);
        // Rows go in groups of six with one lane each: four rows with a coin, then two without,
        // which leaves time to change lanes.
        if (row % 6 == 0) lane_ = Random::range(0, road_plan.lanes);
        if (row % 6 < 4) coins_.take({road_plan.middle(lane_), 1.1f, z});
        const float side = row % 2 == 0 ? 1.0f : -1.0f, kerb = road_plan.width() / 2;
        Pool& kind = Random::pick(scenery_);
        // Scenery changes sides from row to row, 5 to 14 outside the kerb and 1 to 3 below the
        // road, clear of the lanes.
        const vec3 place(side * Random::real(kerb + 5, kerb + 14), Random::real(-3.0f, -1.0f), z);
        // The object may have been used before, so its turn is set again each time.
        kind.take(place).transform().set_local_degrees({0, Random::real(0.0f, 360.0f), 0});
        // Lamps come at every fourth row, 48 apart.
        if (row % 4 != 0) return;
        lamps_.take({side * (kerb - 0.2f), 0, z})
            .transform()
            .set_local_degrees({0, side > 0 ? 180.0f : 0.0f, 0});
    }

    Pool coins_, lamps_;
    std::vector<Pool> scenery_;
    // Where the last row was laid; lay gets the value after row_gap is added, so the first row is
    // at 32.
    float next_row_ = 20;
    // Serves the first coins, in rows 2 and 3; the first draw comes at row 6.
    int lane_ = 1;
};

/// Two slow waves, so that no two turns are alike.
struct Winding : Component {
    void on_frame() override {
        const auto now = static_cast<float>(Time::now());
        // Only the look is bent. Road, coins and car keep to a straight line along z, so steering
        // and laying need not know about the turns.
        need<Environment>().bend = {0.0011f * std::sin(now * 0.31f) + 0.0005f * std::sin(now * 0.73f),
                                    0.0005f * std::sin(now * 0.23f + 1) - 0.0002f};
    }
};

/// The button with the coins, and the card on which the colours are sold.
class Garage : public Component {
  public:
    PaintPtr paint;

    void on_created() override {
        Object& screen = ui::canvas("Screen");
        ui::button(screen, "Coins", "").at(ui::Corner::top_right, {-50, -50}).keep(balance_).click([this] {
            open();
        });
        Object& card = ui::card(screen, "Garage").size(1300, 900).hidden().keep(card_);
        card.add<HoldsTime>();
        ui::banner(card, "Title", "车库");
        ui::icon_button(card, "Close", "cross", ui::Style::quiet)
            .at(ui::Corner::top_right, {30, 30})
            .click([&card] { card.set_active(false); });
        Turntable& table = add_turntable(card, "Cars").fill({40, 240, 40, 110}).keep(table_);
        table.count = colours.count();
        // Each car on the turntable has its own paint, so looking through the colours leaves the
        // driven car as it is.
        table.make = [](int good) -> Object& { return make_car(make_paint(colour_of(good))); };
        table.changed = [this](int) { show_deal(); };
        table.need<Showcase>().camera().size = 1.5f;
        table.need<Showcase>().look_down(14, {0, 0.7f, 0});
        ui::button(card, "Deal", "", ui::Style::good)
            .at(ui::Corner::bottom, {0, 60})
            .keep(deal_)
            .click([this] { close_deal(); });
        // The button was made without words; this writes the first balance.
        show_balance();
    }

    void earn() {
        colours.earn(1);
        hub::play("CoinCollect");
        show_balance();
    }

  private:
    static void write(Button& button, const std::string& words) {
        // Relies on the button having a child named Text that carries the Label.
        button.object().at("Text").need<Label>().set_text(words);
    }
    void open() {
        ui::open_screen(*card_);
        table_->show(colours.chosen());
    }
    void show_balance() { write(*balance_, "金币 " + std::to_string(colours.coins())); }
    void show_deal() {
        const int good = table_->number();
        const bool owned = colours.owns(good);
        write(*deal_, owned ? "开车" : std::to_string(colours.price(good)) + " 金币");
        // An owned colour can always be taken. With 12 coins the car for 10 can be bought, while
        // the one for 25 shows its price on a button that does not respond.
        deal_->set_interactable(owned || colours.can_pay(good));
    }
    void close_deal() {
        const int good = table_->number();
        // Owned colours come through here as well as new ones; when buy refuses, the card stays
        // open and nothing changes.
        if (!colours.buy(good)) return;
        colours.choose(good);
        show_balance();
        card_->set_active(false);
        // This is the paint that the player's car wears, so blending it recolours the car on the
        // road without a new model.
        tint_to(*paint, colour_of(good), 0.6f);
    }

    Ref<Button> balance_, deal_;
    Ref<Object> card_;
    Ref<Turntable> table_;
};

Object& make_player(const PaintPtr& paint) {
    Object& player = Object::make("Player");
    player.set_tag("Player");
    player.transform().set_local_position({0, 0.7f, 0});
    player.add<CapsuleCollider3>([](CapsuleCollider3& collider) {
        collider.radius = 0.7f;
        collider.height = 3;
        // The capsule lies along z, 3 long like the car. With its middle at 0.7 and a radius of
        // 0.7 it just touches the road, and the model is hung 0.7 lower to put the wheels there.
        collider.axis = 2;
        // The capsule slides instead of rolling, so friction would work against the speed that
        // Driver sets.
        collider.material.friction = 0;
    });
    player.add<Body3>([](Body3& body) {
        body.turns_about = {false, false, false};
        body.interpolated = true;
    });
    Object& car = make_car(paint);
    car.set_parent(&player, false);
    car.transform().set_local_position({0, -0.7f, 0});
    player.add<Driver>([&](Driver& driver) { driver.model = car; });
    return player;
}

void build_scene() {
    Object::make("Pattern").add<BackgroundRunning>();
    Object& air = Object::make("Air");
    air.add<Environment>([](Environment& it) {
        it.fog_start = 110;
        it.fog_end = 170;
    });
    air.add<Winding>();

    const PaintPtr paint = make_paint(colour_of(colours.chosen()));
    Object& player = make_player(paint);
    Object& road = Model::make("Road", surfaces::road(road_plan).mesh(), nullptr, {0, 0, 80}).object();
    road.add<GroundCollider3>();
    // The road moves along with the player by its own period, so that 240 of road is enough for a
    // drive without end.
    road.add<Repeating>([&](Repeating& it) {
        it.period = {0, 0, road_plan.period};
        it.around = player;
    });

    Object& eye = Object::make("Camera");
    eye.transform().set_local_position({0, 6, -9});
    eye.transform().set_local_degrees({14, 0, 0});
    eye.add<Camera>([](Camera& lens) {
        lens.perspective = true;
        lens.field_of_view = 45;
    });
    eye.add<Follow>([&](Follow& follow) {
        follow.target = player;
        // Follows sideways and forwards but not in height, so the view stays level when the body
        // bounces.
        follow.axes = {1, 0, 1};
        follow.seconds = 0.2f;
    });

    // Made before Roadside, whose callback keeps a reference to it; the garage must therefore live
    // as long as coins can be caught. It gets the same paint as the player.
    Garage& garage = Object::make("Garage").add<Garage>([&](Garage& it) { it.paint = paint; });
    Object::make("Roadside").add<Roadside>([&](Roadside& it) {
        it.car = player;
        it.coin_taken = [&garage] { garage.earn(); };
    });
}

const SceneEntry entry{"DemoDrive", build_scene};

}  // namespace
}  // namespace vt::demo_drive
