// What happens when the player meets something, in the game's own scene without a display.
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/storage/preferences.h"
#include "games/arcade/shape_tunnel/game_manager.h"
#include "games/arcade/shape_tunnel/obstacles.h"
#include "games/arcade/shape_tunnel/player.h"
#include "hub/play_record.h"
#include "tests/engine/engine_fixture.h"

namespace vt::shape_tunnel {
namespace {

// Each test starts in a running game with the high score set to 0. Obstacles are then put right
// onto the player, so nothing depends on steering or on which rings come.
class ShapeTunnelContact : public EngineTest {
  protected:
    ShapeTunnelContact() {
        Preferences::set("ColorTunnelHighScore", 0);
        PlayerDatManager::GetInstance().InitGameDate();
        Scenes::load("ColorTunnel");
        frames(2);
        ColorTunnelGameManager::Instance->StartButton(1);
        frames(2);
    }

    Object& player() { return ColorTunnelCollision::Instance->object(); }
    int score() { return ColorTunnelGameManager::Instance->points->score(); }
    bool over() { return ColorTunnelCollision::Instance->gameIsOver; }
    std::string shape_of_player() {
        // Obstacle tags are the names of the player's parts with " Instance" added; the first part
        // that makes a known shape tag counts. The answer is empty if none does.
        for (const auto& part : player().child(0).children())
            if (is_shape(part->name() + " Instance")) return part->name() + " Instance";
        return {};
    }
    std::string another_shape() {
        // A cube meets a sphere, and any other player meets a cube, so the result always differs
        // from the player's shape.
        return shape_of_player() == tag_of(Shape::cube) ? tag_of(Shape::sphere) : tag_of(Shape::cube);
    }

    /// An obstacle that hangs where the player is.
    void hold_out(Object& ring, const std::string& tag) {
        build_asleep([&]() -> Object& {
            Object& obstacle = Object::make("Obstacle", ring);
            obstacle.set_tag(tag);
            obstacle.transform().set_position(player().transform().position());
            obstacle.add<Model>();
            // Without gravity the obstacle stays at the player's place for as many frames as a
            // test needs.
            obstacle.add<Body3>([](Body3& body) { body.gravity_scale = 0; });
            obstacle.add<SphereCollider3>([](SphereCollider3& collider) { collider.trigger = true; });
            obstacle.add<ColorTunnelObstacle>();
            return obstacle;
        });
    }
};

// All three obstacles hang on one ring, which shows that a point spends the single obstacle and
// not its whole ring.
TEST_F(ShapeTunnelContact, WhatGaveAPointCannotEndTheRunButItsNeighbourCan) {
    Object& ring = Object::make("Ring");
    hold_out(ring, shape_of_player());
    frames(3);
    EXPECT_EQ(score(), 1);
    // The player's collider is back after 0.1 s, and the obstacle still hangs there.
    frames(20);
    EXPECT_EQ(score(), 1);
    EXPECT_FALSE(over());

    // The shape is asked for anew, so the test holds even if the player has another one after the
    // first point.
    hold_out(ring, shape_of_player());
    frames(20);
    EXPECT_EQ(score(), 2);
    hold_out(ring, another_shape());
    frames(3);
    EXPECT_TRUE(over());
}

// The run first earns a point, so that a second recording would show up as a second "1" in the
// list.
TEST_F(ShapeTunnelContact, ARunEndsOnce) {
    hold_out(Object::make("Ring"), shape_of_player());
    frames(20);
    // Two at the same moment, and another point after the end.
    hold_out(Object::make("Ring"), another_shape());
    // This one hangs on a ring of its own, so two rings try to end the run in the same frames.
    hold_out(Object::make("Ring"), another_shape());
    frames(3);
    EXPECT_TRUE(over());
    hold_out(Object::make("Ring"), shape_of_player());
    // Asks for the end directly once more, besides the contacts.
    ColorTunnelGameManager::Instance->end_run();
    frames(60);
    EXPECT_EQ(score(), 1);
    // The closing bracket is part of the text sought, so a list with a second score doesn't match.
    EXPECT_THAT(PlayerDatManager::GetInstance().ReadGameDate(), testing::HasSubstr(R"("ScoresList":["1"])"));
    EXPECT_EQ(Preferences::integer("ColorTunnelHighScore"), 1);
}

}  // namespace
}  // namespace vt::shape_tunnel
