/*
 * Gathers the paths by which configuration, asset bundles and landscape objects are found. Fixed
 * paths are constants; those below the data and asset folders are functions, because their roots
 * come from the engine's options, so an engine must be running when they are called. Folders end
 * in a slash and are meant to be joined with a name, while entries for a single item have none.
 * Changing a string here means renaming what it points to as well.
 */
#pragma once

#include <string>

namespace vt {

/// Every path, folder and name that the hub's loaders use.
struct ResourceConst {
    // Relative paths without a file extension, as in JSONCONFIG below.
    struct CONFIG {
        static constexpr const char* ABCONFIG = "Config/Common/AssetBundle/AssetBundleConfig";
        static constexpr const char* YAML = "Config/YAML/";
    };
    // Folder constants and the full paths of items inside them stand side by side. The full paths
    // are written out, not composed, so a change to DIFFICUITYDATE does not move StairvexConfig
    // and its neighbours.
    struct JSONCONFIG {
        static constexpr const char* JSON_ROOT = "Config/";
        static constexpr const char* JSON_CONFIG = "Config/Common/";
        static constexpr const char* ABDATE = "Config/Common/ABDate/";
        static constexpr const char* DIFFICUITYDATE = "Config/Common/DifficultyDate/";
        // The folder; MainListData below differs just in case and is the item inside it.
        static constexpr const char* MAINLISTDATA = "Config/Common/MainListData/";
        static constexpr const char* QuantitativeHyperopia = "Config/Common/ABDate/QuantitativeHyperopia";
        static constexpr const char* MainListData = "Config/Common/MainListData/MainListData";
        static constexpr const char* HowToPlay = "Config/Common/HowToPlay";
        static constexpr const char* StairvexConfig = "Config/Common/DifficultyDate/StairvexConfig";
        static constexpr const char* PopLevelConfig = "Config/Common/DifficultyDate/PopLevelConfig";
        static constexpr const char* ClickHappyConfig = "Config/Common/DifficultyDate/ClickHappyConfig";
        static constexpr const char* LainLianKanConfig = "Config/Common/DifficultyDate/LainLianKanConfig";
        static constexpr const char* CardGameConfig = "Config/Common/DifficultyDate/CardGameConfig";
        static constexpr const char* WhackMoleConfig = "Config/Common/DifficultyDate/WhackMoleConfig";
        static constexpr const char* HopscaleConfig = "Config/Common/DifficultyDate/HopscaleConfig";
    };
    /// Folders of the application's persistent data.
    struct PersistentDataPath {
        static std::string PERSISTENDATAPATH();
        // Below the persistent data folder, unlike CONFIG::YAML, which is a relative path of its
        // own.
        static std::string YAML() { return PERSISTENDATAPATH() + "YAML/"; }
    };
    /// Folders and files of the asset bundles.
    struct StreamingAssets {
        static std::string STREAMINGASSETS();
        static std::string AUDIOCLIP() { return STREAMINGASSETS() + "audioclip/"; }
        // This and SOUNDMUSIC name a bundle, not a folder, hence no closing slash. open_main_scene
        // opens SOUNDMUSIC as an archive.
        static std::string BACKGROUNDMUSIC() { return AUDIOCLIP() + "backgroundmusic"; }
        static std::string SOUNDMUSIC() { return AUDIOCLIP() + "soundmusic"; }
        // The spelling is part of the path, so it can change just together with the folder.
        static std::string GAMERESOURCES() { return STREAMINGASSETS() + "gameresourecs/"; }
        static std::string UIPREFABS() { return STREAMINGASSETS() + "uiprefabs/"; }
        // BackgroundRunning appends the texture name: the bundle and the texture in it share that
        // name.
        static std::string BACKGROUNDTEXTURES() { return STREAMINGASSETS() + "backgroundtextures/"; }
        static std::string SKINS() { return STREAMINGASSETS() + "skins/"; }
        static std::string QUANTITATIVEHYPEROPIA() { return STREAMINGASSETS() + "quantitativehyperopia/"; }
    };
    /// The scene that loads landscape objects, and the objects' paths in the bundle index.
    struct SCENE {
        // load_perfab.cpp registers its scene under this name.
        static constexpr const char* LODE_SCENE = "LoadPerfab";
        static constexpr const char* INIT_SCENE = "Assets/Perfabs/Landscape/";
        static constexpr const char* POP = "Assets/Perfabs/Landscape/Pop_Landscape.prefab";
        static constexpr const char* TWO = "Assets/Perfabs/Landscape/2048_Landscape.prefab";
        // LoadPerfab::template_of takes the object's name from the file name, here
        // "CardManager_Landscape". Renaming a file in this list therefore also changes which
        // template is asked for.
        static constexpr const char* CARDGAME = "Assets/Perfabs/Landscape/CardManager_Landscape.prefab";
        // Also the fallback for scene names that load_perfab.cpp does not list.
        static constexpr const char* CLICKHAPPY = "Assets/Perfabs/Landscape/ClickHappy_Landscape.prefab";
        static constexpr const char* HOPSCALE = "Assets/Perfabs/Landscape/Hopscale_Landscape.prefab";
        static constexpr const char* LAINLIANKAN = "Assets/Perfabs/Landscape/LainLianKan_Landscape.prefab";
        static constexpr const char* STAIRVEX = "Assets/Perfabs/Landscape/Stairvex_Landscape.prefab";
        static constexpr const char* WHACKMOLE = "Assets/Perfabs/Landscape/WhackMole_Landscape.prefab";
        static constexpr const char* ALPHABETBOARD =
            "Assets/Perfabs/Landscape/AlphabetBoard_Landscape.prefab";
        static constexpr const char* BRAKKLE = "Assets/Perfabs/Landscape/Brakkle_Landscape.prefab";
        // The file name differs from the constant: the object is "Helicopte_Landscape". Go by the
        // string, here and for PIANOGAME, when looking for a template.
        static constexpr const char* WHIRLMOND = "Assets/Perfabs/Landscape/Helicopte_Landscape.prefab";
        static constexpr const char* FLYINGBIRD = "Assets/Perfabs/Landscape/FlyingBird_Landscape.prefab";
        static constexpr const char* WENDROW = "Assets/Perfabs/Landscape/Wendrow_Landscape.prefab";
        static constexpr const char* PEBBLORN = "Assets/Perfabs/Landscape/Pebblorn_Landscape.prefab";
        static constexpr const char* HSGGAME = "Assets/Perfabs/Landscape/HSGGame_Landscape.prefab";
        static constexpr const char* MERRYPUZZLE = "Assets/Perfabs/Landscape/Merrypuzzle_Landscape.prefab";
        static constexpr const char* PIANOGAME = "Assets/Perfabs/Landscape/Piano_Landscape.prefab";
        static constexpr const char* COLORCHOOSE = "Assets/Perfabs/Landscape/ColorChoice_Landscape.prefab";
    };
};

}  // namespace vt
