// The demo of the 3D pieces, through the real program.
#include "tests/app/script.h"

namespace vt {
namespace {

TEST(DriveDemo, SellsAColourThatIsThereAfterARestart) {
    const std::filesystem::path data = std::filesystem::path(testing::TempDir()) / "drive_demo";
    // The folder has a fixed name because two programs in turn use it, so what an earlier run of
    // the test saved has to go first.
    std::filesystem::remove_all(data);
    const std::vector<std::string> arguments{"DemoDrive", "--seed", "3", "--data", data.string()};
    {
        // The block ends the first program, through the destructor, before the second one opens
        // the same data.
        Script drive(arguments);
        for (int i = 0; i < 60 && drive.text("Coins/Text") != "金币 10"; ++i) drive.seconds(1);
        ASSERT_EQ(drive.text("Coins/Text"), "金币 10");
        drive.click("Coins");
        drive.frames(30);
        drive.click("Garage/Cars/Next");
        drive.frames(5);
        drive.click("Garage/Deal");
        drive.frames(30);
        EXPECT_FALSE(drive.shows("Garage/Deal"));
        EXPECT_EQ(drive.text("Coins/Text"), "金币 0");
        EXPECT_LT(drive.stats().cpu_ms_p50, 10) << "without optimisation, beside others";
    }
    Script again(arguments);
    again.frames(5);
    again.click("Coins");
    again.frames(30);
    EXPECT_EQ(again.text("Garage/Deal/Text"), "开车") << "the chosen colour stands there";
    again.click("Garage/Cars/Previous");
    again.frames(5);
    // One Next led to the bought colour, so the first Previous returns to where the garage began
    // and the second reaches a colour that still has its price.
    again.click("Garage/Cars/Previous");
    again.frames(5);
    EXPECT_EQ(again.text("Garage/Deal/Text"), "50 金币");
}

}  // namespace
}  // namespace vt
