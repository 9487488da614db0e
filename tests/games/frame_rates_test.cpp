// What goes on by itself goes as fast on slow phones and on fast displays. (What meets is in the games' own
// tests.)
#include <cmath>

#include "engine/input/input.h"
#include "engine/storage/preferences.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/menu_manager.h"
#include "games/arcade/box_tunnel/game_manager.h"
#include "games/arcade/box_tunnel/movers.h"
#include "games/arcade/box_tunnel/player.h"
#include "games/brain/tasks/fields.h"
#include "games/snake_merge/fishing/home.h"
#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

// Each measure brings up its own scene, lets time pass at `rate_` and returns one number, which
// must come out the same at all rates.
class FrameRates : public EngineTest {
  public:
    void pass(double seconds) {
        // Rounding gives whole frames: 0.2 seconds are 6, 12 or 18 of them at 30, 60 and 90.
        for (long left = std::lround(seconds * rate_); left > 0; --left) engine_.frame(1.0 / rate_);
    }
    void enter(const char* scene) {
        Scenes::load(scene);
        pass(0.2);
    }

    float time_left_after_ten_seconds_of_fishing() {
        enter("FishingPlay");
        fishing::FishingHome& home = *first_of<fishing::FishingHome>();
        // The bar is measured from the start of play. A full one is expected to last 46.15
        // seconds, so about 0.783 is left after ten.
        home.Buttonplay();
        pass(10);
        return home.Imagebarlife->value();
    }

    float way_of_the_box_in_a_short_hold() {
        enter("zr_Game");
        box_tunnel::zr_GameManager::Instance()->StartGame();
        pass(1.8);
        InputFeed::press(0, {1000, 300});
        pass(0.2);
        // No frame runs between the release and the reading, so the way is that of the 0.2 seconds
        // alone: 0.2 * 60 * 0.35 = 4.2.
        InputFeed::release(0, {});
        return box_tunnel::zr_PlayerController::Instance()->transform().position().x;
    }

    float turn_of_a_spinning_blade() {
        load([] {
            Object& blade = Object::make("Blade");
            box_tunnel::zr_DynamicInfo info{.part = blade};
            info.Rotation.Enable = info.Rotation.AutoRotate = true;
            info.Rotation.To = {0, 0, 1};
            // The expected 72 degrees are 1.2 for each sixtieth of a second, however many frames
            // the second has.
            info.Rotation.Lerp = 1.2f;
            Object::make("Movers").add<box_tunnel::zr_ObstacleDynamic>().Objects = {info};
        });
        pass(1);
        return find_object("Blade")->transform().local_degrees().z;
    }

    float way_of_a_moving_number() {
        Object* text = nullptr;
        load([&] {
            Object& field = ui::box(ui::canvas("Canvas"), "Field").size(1000, 1000);
            text = &ui::box(field, "Text").size(10, 10).object();
            Label& label = ui::text(*text, "Label", "", 10, Color::white);
            auto& numbers = field.add<brain::BrainGamesMovingNumbersInterfacePlaceholder>();
            numbers.cells = {label};
            numbers.shown = [] {};
        });
        first_of<brain::BrainGamesMovingNumbersInterfacePlaceholder>()->StartWork({.cells = {{"7"}}});
        // Starting from zero makes the position itself the way gone. The larger of its two parts
        // is taken without its sign, so the direction doesn't matter.
        text->transform().set_local_position(vec3(0));
        pass(1);
        const vec3 way = glm::abs(text->transform().local_position());
        return std::max(way.x, way.y);
    }

    float count_of_the_penguin_after_half_a_second() {
        enter("W1-1");
        penguin::PA_GameManager& game = *first_of<penguin::PA_GameManager>();
        game.score = 9000;
        game.GameSuccess();
        // Read while the number still counts up: about 3600 of the 9000 are expected by now.
        pass(1.6);
        return std::stof(first_of<penguin::PA_Menu_Complete>()->Score->text);
    }

    double rate_ = 60;
};

TEST_F(FrameRates, GamesKeepTheirPace) {
    const struct {
        const char* what;
        float (FrameRates::*measure)();
        float expected, tolerance;
    } cases[] = {
        {"fishing", &FrameRates::time_left_after_ten_seconds_of_fishing, 1 - 10 / 46.15f, 0.002f},
        {"box", &FrameRates::way_of_the_box_in_a_short_hold, 0.2f * 60 * 0.35f, 0.01f},
        {"blade", &FrameRates::turn_of_a_spinning_blade, 72, 0.1f},
        {"number", &FrameRates::way_of_a_moving_number, 114, 0.1f},
        {"penguin", &FrameRates::count_of_the_penguin_after_half_a_second, 3600, 400},
    };
    for (const auto& each : cases)
        for (const double rate : {30, 60, 90}) {
            // All fifteen runs share one process, so what one run has saved must be gone before
            // the next, or it would start from another state.
            Preferences::remove_all();
            rate_ = rate;
            EXPECT_NEAR((this->*each.measure)(), each.expected, each.tolerance)
                << each.what << " at " << rate;
        }
}

}  // namespace
}  // namespace vt
