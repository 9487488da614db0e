/*
 * Holds the fixed names that the rest of the hub checks requests against, and picks a piece of
 * background music by name. The three name lists are constants behind functions, whereas the list
 * of music names is a public static vector that is filled when first needed.
 */
#include "hub/game_const.h"

#include "engine/scene/random.h"

namespace vt {

// clang-format off
const std::vector<std::string>& GameConst::SceneNameList() {
    // Made on the first call and kept until the program ends, so the reference stays good and
    // start-up code in other files may ask for it too. The other two lists work the same way.
    // IsConfigName compares whole strings, so spelling and case count.
    static const std::vector<std::string> names = {
        "Pop", "2048", "CardGame", "ClickHappy", "Hopscale", "LainLianKan", "Stairvex",
        "QuantitativeHyperopia", "WhackMole", "Parkour_GamePlay", "Plane_main",
        "Aerovane_GameCompletedScreen", "AlphabetBoard", "Brakkle", "Whirlmond", "FlyingBird", "Wendrow",
        "Pebblorn", "HSGGame", "Merrypuzzle", "PianoGame", "ColorChoice", "OneLineSelection", "Barquell",
        "Cindral", "PlaneWars", "PlaneAlliance", "DrawingAndColoring", "PR_GameSplit", "zr_Menu",
        "FZK_StartMenu", "LinePuzzleGame", "GobangStart", "BrainGames", "FindHoleMenu", "BKBGame",
        "ColorTunnel", "ChineseChess", "Critterton", "Duelmark", "BallSlicing_1_MainMenu", "JabwoodHome",
        "Spindrel", "Dablin", "FindingFault", "Towers3D", "ZephraneGameplay", "Maglunt", "ColorSortPuzzle",
        "Shuntbox", "SpaceAdventureMain", "VedivovAvurazereMenu", "Trailkin", "BallSlidingHome", "K_V_Home",
        "GV_MainMenu", "FishingPlay",
    };
    return names;
}

const std::vector<std::string>& GameConst::NoCommonSceneNameList() {
    // Each name here also stands in SceneNameList, and a new scene of its own belongs in both.
    // hub::about() tests this list to choose its key: "Pop" is here and is taken as a scene, while
    // "2048" isn't and goes through LoadPerfab::template_of. A scene left out here would be looked
    // up as a landscape object.
    static const std::vector<std::string> names = {
        "Pop", "Plane_main", "HSGGame", "Merrypuzzle", "zr_Menu", "Aerovane_GameCompletedScreen",
        "Parkour_GamePlay", "OneLineSelection", "Barquell", "Cindral", "PlaneWars", "PR_GameSplit",
        "PlaneAlliance", "DrawingAndColoring", "QuantitativeHyperopia", "FZK_StartMenu", "LinePuzzleGame",
        "GobangStart", "BrainGames", "FindHoleMenu", "BKBGame", "ColorTunnel", "ChineseChess", "Critterton",
        "Duelmark", "BallSlicing_1_MainMenu", "JabwoodHome", "Spindrel", "Dablin", "FindingFault",
        "Pebblorn", "Towers3D", "ZephraneGameplay", "Maglunt", "ColorSortPuzzle", "Shuntbox",
        "SpaceAdventureMain", "VedivovAvurazereMenu", "Trailkin", "BallSlidingHome", "K_V_Home",
        "GV_MainMenu", "FishingPlay",
    };
    return names;
}

const std::vector<std::string>& GameConst::RasterNameList() {
    // Each pattern except the spirals comes twice, plain and with "blockette_" in front, as
    // "across_redandblue" and "blockette_across_redandblue". Names that look alike are separate
    // entries: "spiral_red_blue" and "spiral_redandblue" are both here.
    static const std::vector<std::string> names = {
        "vertical_redandgreen", "vertical_redandblue", "vertical_blackandwhite", "thebigsquare_redandgreen",
        "thebigsquare_redandblue", "thebigsquare_blackandwhite", "thebigsquare_blackandred",
        "thebigsquare_redandwhiteandblack", "thebigsquare_redandwhiteandblue", "spiral_blackandwhite",
        "spiral_red_blue", "spiral_red_green", "spiral_redandblue_black", "spiral_redandblue",
        "outerglowball_whiteandblack", "outerglowball_redandgreen", "outerglowball_redandblue",
        "outerglowball_greenandred", "outerglowball_blueandred", "outerglowball_blackandwhite",
        "oblique_redandgreen", "oblique_redandblue", "oblique_blackandwhite", "oblique_redandblack",
        "across_redandgreen", "across_redandblue", "across_blackandwhite", "blockette_oblique_redandblack",
        "blockette_thebigsquare_blackandred", "blockette_thebigsquare_redandwhiteandblue",
        "blockette_thebigsquare_redandwhiteandblack", "blockette_across_redandblue",
        "blockette_across_blackandwhite", "blockette_across_redandgreen", "blockette_oblique_blackandwhite",
        "blockette_oblique_redandblue", "blockette_oblique_redandgreen",
        "blockette_outerglowball_blackandwhite", "blockette_outerglowball_blueandred",
        "blockette_outerglowball_redandgreen", "blockette_outerglowball_redandblue",
        "blockette_outerglowball_greenandred", "blockette_outerglowball_whiteandblack",
        "blockette_thebigsquare_blackandwhite", "blockette_thebigsquare_redandgreen",
        "blockette_thebigsquare_redandblue", "blockette_vertical_blackandwhite",
        "blockette_vertical_redandgreen", "blockette_vertical_redandblue",
    };
    return names;
}
// clang-format on

const std::string& GameConst::GameConfigDate::GetBackgroundMusicDicRandName() {
    // music() loads by the names made from this number, so each one below it needs a piece in the
    // background music bundle.
    constexpr int pieces = 11;
    // Fills the list once. Names that are already in the public vector are kept, and the pick is
    // then made among those alone.
    if (BackgroundMusicDicName.empty()) {
        // Numbers have two digits: 7 gives "BGM_07", and 10 gives "BGM_10".
        for (int i = 0; i < pieces; ++i)
            BackgroundMusicDicName.push_back((i < 10 ? "BGM_0" : "BGM_") + std::to_string(i));
    }
    // Handed out by reference, so the list must not change while a caller still uses the name.
    // random_music() passes it straight to music(), which keeps a copy.
    return Random::pick(BackgroundMusicDicName);
}

}  // namespace vt
