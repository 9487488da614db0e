/*
 * Tests the acuity test from its sizes and drawing up to a whole session. The first two tests need
 * no scene; the others run on the hub fixture, where they step frames by hand and read the
 * preferences and the recorded host calls. The last one plays an examiner's session from the
 * choice of levels to the upload, so its steps depend on each other.
 */
#include "acuity/optotype.h"
#include "acuity/qh_config_panel.h"
#include "acuity/qh_tool.h"
#include "engine/storage/json.h"
#include "engine/storage/preferences.h"
#include "tests/hub/hub_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(QH_Tool, SizesFollowDistanceAndAcuity) {
    const auto side = [](const char* distance, const char* level) {
        return QH_Tool::GetEyeSizeTexture({.DistanceDropdown = distance, .PlanDropdown = level}).value_or(-1);
    };
    // The side grows with the distance and shrinks with the acuity: two thirds of the distance and
    // three times the acuity make 1300 * 2/3 / 3 = 288.9.
    EXPECT_NEAR(side("三米", "0.1（4.0）"), 1300, 0.1);
    EXPECT_NEAR(side("二米", "0.3（4.5）"), 288.9, 0.1);
    EXPECT_NEAR(side("一米", "1.5（5.2）"), 28.9, 0.1);
    // Without a distance the size is that of one metre: 1300 / 3 / 10 = 43.3.
    EXPECT_NEAR(side("", "1.0（5.0）"), 43.3, 0.1);
    // A level that isn't known has no size, which the helper turns into -1.
    EXPECT_EQ(side("一米", "2.0"), -1);
}

/// The strokes of a tumbling E must be a fifth of its side at any size, whole pixels or not.
TEST(Optotype, StrokesAndGapsKeepTheirWidthAtEverySize) {
    Pixels figure{500, 500, {}};
    for (int y = 0; y < 500; ++y)
        for (int x = 0; x < 500; ++x) {
            // Dark are the spine, x below 100, and the bands of y from 0, 200 and 400: three bars
            // with two gaps, each 100 wide.
            const std::uint8_t light = x < 100 || y / 100 % 2 == 0 ? 0 : 255;
            figure.bytes.insert(figure.bytes.end(), {light, light, light, 255});
        }
    for (const double side : {14.45, 28.9, 43.3, 650.0}) {
        // Leaves a light margin around the figure: a side of 14.45 gets a canvas of 16.
        const int canvas = static_cast<int>(side) + 2;
        const Pixels drawn = resample(figure, side, canvas);
        // A grey pixel counts as a part of a dark one, so the sums below measure widths in
        // fractions of a pixel.
        const auto dark = [&](int x, int y) { return 1 - drawn.bytes[(y * canvas + x) * 4] / 255.0; };
        double column = 0, row = 0;
        for (int i = 0; i < canvas; ++i) {
            column += dark(canvas * 3 / 4, i);               // across three bars
            row += dark(i, static_cast<int>(canvas * 0.3));  // across the spine, in a gap
        }
        // For a side of 28.9 the three bars add up to 17.34 and the spine to 5.78.
        EXPECT_NEAR(column, side * 3 / 5, 0.05) << side;
        EXPECT_NEAR(row, side / 5, 0.05) << side;
        // Where the two lines cross lies a gap, which must stay light: right sums alone would let
        // blur pass.
        EXPECT_LT(dark(canvas * 3 / 4, static_cast<int>(canvas * 0.3)), 0.01) << side;
    }
}

class AcuityTest : public HubTest {
  protected:
    // The number in TrueCount tells the records apart after they were stored.
    static std::vector<QH_Data> records(int count) {
        std::vector<QH_Data> all;
        for (int i = 0; i < count; ++i) all.push_back({.TrueCount = i});
        return all;
    }
};

TEST_F(AcuityTest, ABlinkDoesNotTellWhetherTheOptotypeChanged) {
    Optotype& optotype = ui::box(ui::canvas("Canvas"), "Optotype").object().add<Optotype>();
    // The second picture equals the first and the third differs; each must hide the optotype at
    // once and show it again within ten frames.
    for (const std::uint8_t light : {0, 0, 255}) {
        optotype.show(std::make_shared<Pixels>(Pixels{1, 1, {light, light, light, 255}}));
        EXPECT_FALSE(optotype.shown());
        frames(10);
        EXPECT_TRUE(optotype.shown());
    }
}

TEST_F(AcuityTest, TheHistoryKeepsTheNewestTwoHundred) {
    QH_Tool::SetPlayerPrefsData(records(198));
    // 198 and 3 make 201, one too many. The new ones go in front in their own order, so old record
    // 0 lands at index 3, 196 at the end, and 197 drops out.
    QH_Tool::SetPlayerPrefsData({{.PlanDropdown = "a"}, {.PlanDropdown = "b"}, {.PlanDropdown = "c"}});
    const auto history = QH_Tool::GetPlayerPrefsData();
    ASSERT_EQ(history.size(), 200u);
    EXPECT_EQ(history[0].PlanDropdown, "a");
    EXPECT_EQ(history[3].TrueCount, 0);
    EXPECT_EQ(history.back().TrueCount, 196);

    // A text cut off in the middle must read as an empty history.
    Preferences::set("QH_HistoryData", "{\"Datas\":[");
    EXPECT_TRUE(QH_Tool::GetPlayerPrefsData().empty());
}

TEST_F(AcuityTest, TheHistoryOpensAtItsNewestResult) {
    QH_Tool::SetPlayerPrefsData(records(100));
    Scenes::load("QuantitativeHyperopia");
    frames(2);
    Object& panel = find_object("Canvas")->at("HistoryPanel");
    panel.set_active(true);
    frames(2);
    ScrollView& list = panel.at("List").need<ScrollView>();
    // Scrolled away first, so that the 0 below can only come from opening the panel again.
    list.set_offset(3000);
    panel.set_active(false);
    QH_Tool::SetPlayerPrefsData({{.PlanDropdown = "new"}});
    panel.set_active(true);
    frames(2);
    EXPECT_EQ(list.offset(), 0);
    EXPECT_EQ(panel.at("List/Content").child(0).child(3).need<Label>().text, "new");
}

TEST_F(AcuityTest, ATestGivesTheHostWhatTheExaminerNoted) {
    write_resource(
        "Config/Common/ABDate/QuantitativeHyperopia.json",
        R"({"AssetBundleMessage":[{"ABName":"standard","AssetNameDate":[{"AssetName":"a"},{"AssetName":"b"},{"AssetName":"c"}]}]})");
    Scenes::load("QuantitativeHyperopia");
    frames(2);
    Object& canvas = *find_object("Canvas");
    QH_ConfigPanel& config = canvas.at("ConfigPanel").need<QH_ConfigPanel>();
    config.StartPlanDropdown->set_value(3);  // 0.2, three pictures a level
    // The end lies before the start, so the panel shows a tip and the drill doesn't open.
    config.EndPlanDropdown->set_value(1);
    config.But_Affirm();
    EXPECT_TRUE(config.Text_Tip->active());
    EXPECT_FALSE(canvas.at("DrillPanel").active());
    frames(70);
    EXPECT_FALSE(config.Text_Tip->active());
    config.But_Affirm();
    config.object().set_active(false);  // to the history, while the tip shows
    config.object().set_active(true);
    EXPECT_FALSE(config.Text_Tip->active());

    // Now the range is valid: 0.2 and 0.25 with three pictures each.
    config.EndPlanDropdown->set_value(4);
    config.But_Affirm();
    QH_DrillPanel& drill = canvas.at("DrillPanel").need<QH_DrillPanel>();
    EXPECT_FALSE(drill.But_True->active());
    frames(60 * 3 + 5);  // one step by itself, which doesn't count
    drill.ButtonSelfOnClick();
    // The step by itself used up the first picture of 0.2. The first two answers fall to its other
    // pictures, 1 right and 1 wrong; the last three go to 0.25, 2 right and 1 wrong.
    for (const bool right : {true, false, true, true, false}) drill.TrueOrFalseOnClick(right);
    drill.DownOrTopOnClick(false);  // round the end of the range and back
    // Only what closing the drill panel sends may be counted below.
    calls_.clear();
    drill.object().set_active(false);

    ASSERT_EQ(calls_.size(), 1u);
    const std::string expected = "gantryUploadAndroid user/add_hyperopia_quantitative_log post ";
    ASSERT_THAT(calls_[0], HasSubstr(expected));
    QH_Response response;
    ASSERT_TRUE(read_json(*parse_json(calls_[0].substr(expected.size())), response));
    ASSERT_EQ(response.Datas.size(), 2u);
    const auto counts = [](const QH_Data& record) {
        return std::vector<int>{record.TextureCount, record.TrueCount, record.FalseCount};
    };
    EXPECT_EQ(response.Datas[0].PlanDropdown, "0.2（4.3）");
    EXPECT_THAT(counts(response.Datas[0]), ElementsAre(3, 1, 1));
    EXPECT_EQ(response.Datas[1].PlanDropdown, "0.25（4.4）");
    EXPECT_THAT(counts(response.Datas[1]), ElementsAre(3, 2, 1));
    // The same two records also went into the history on this device.
    EXPECT_EQ(QH_Tool::GetPlayerPrefsData().size(), 2u);

    config.But_Affirm();  // the other eye goes on from the place of the last picture
    // The range starts anew at 0.2, but at its third picture, so one step on leads to the first of
    // 0.25.
    drill.DownOrTopOnClick(true);
    EXPECT_THAT(drill.Text_Tip->text, HasSubstr("图片序号：1       目前视力：0.25（"));
}

}  // namespace
}  // namespace vt
