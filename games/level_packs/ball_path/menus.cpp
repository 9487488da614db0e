/*
 * Fills the lists of packs and levels from stored progress and runs the sound switch. Each
 * FillGrid reads an entry's keys, builds its button, shows either the open or the locked parts and
 * makes only open entries clickable. A click leaves the choice in static members and then loads
 * the next scene, which picks it up there. Parts are found by name, so the names in the builders
 * and in FillGrid must agree.
 */
#include "games/level_packs/ball_path/menus.h"

#include <algorithm>

#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "games/level_packs/ball_path/level_loader.h"
#include "games/level_packs/ball_path/screens.h"
#include "games/level_packs/ball_path/sound_manager.h"

namespace vt::ball_path {
namespace {

using ui::Corner;

/// Reads a key; one that isn't there yet is stored with its first value.
int stored(const std::string& key, int first) {
    // Reading therefore also writes: the first visit to a list leaves a full set of keys behind.
    if (!Preferences::has(key)) Preferences::set(key, first);
    return Preferences::integer(key);
}

Object& build_pack_button(Object& parent, int pack, bool open) {
    const Color ink = open ? dark_wood : light_wood;
    Object& button =
        plank(parent, "Pack" + std::to_string(pack), open ? "plank" : "plank_dark").size(430, 640);
    ui::text(button, "PackName", "关卡 " + std::to_string(pack), 84, ink)
        .size(400, 120)
        .at(Corner::top, {0, -36})
        .with([](Label& label) { label.style.weight = Weight::title; });
    // What belongs to an open pack lies in this one box, so the caller can show or hide it in one
    // step.
    Object& unlocked = ui::box(button, "Unlocked").fill();
    // The pack's last level serves as its picture. For a levelMode of LP, pack 2 and 20 levels,
    // the name is LP2_level-20. If it can't be loaded, the button merely goes without a board.
    const std::string last_level = BS_GameManager::levelMode + std::to_string(pack) + "_level-" +
                                   std::to_string(BS_GameManager::currentMode_maxLevels);
    if (const auto level = load_level(last_level)) draw_board(unlocked, level->start, 320);
    ui::image(unlocked, "Star", game_picture("star")).size(84, 84).at(Corner::bottom_left, {58, 56});
    ui::text(unlocked, "StarsCollectedText", "", 60, ink)
        .size(220, 90)
        .at(Corner::bottom_right, {-48, 50})
        .with([](Label& label) {
            label.style.weight = Weight::bold;
            label.wraps = false;
        });
    ui::icon(button, "Locked", "lock", ink).size(200, 200).at(Corner::centre, {0, -40});
    ui::image(button, "PackCompleted", game_picture("completed"))
        .size(150, 150)
        .at(Corner::top_right, {36, 36});
    return button;
}

Object& build_level_button(Object& parent, int level, float size) {
    // All measures inside are shares of the size, so one builder serves both grids: at 200 the
    // stars are 52 wide and their centres 54 apart.
    Object& button =
        ui::image(parent, "Level" + std::to_string(level), game_picture("level_locked")).size(size, size);
    ui::text(button, "Text", std::to_string(level), size * 0.42f, light_wood)
        .size(size, size * 0.55f)
        .at(Corner::top, {0, -size * 0.1f})
        .with([](Label& label) { label.style.weight = Weight::bold; });
    ui::icon(button, "LockImage", "lock", light_wood)
        .size(size * 0.3f, size * 0.3f)
        .at(Corner::bottom, {0, size * 0.12f});
    // This box takes the same place as the lock, and FillGrid shows one of the two.
    Object& unlocked =
        ui::box(button, "LevelUnlocked").size(size, size * 0.3f).at(Corner::bottom, {0, size * 0.11f});
    auto& script = button.add<BS_LevelButtonScript>();
    script.star = game_picture("star");
    script.levelUnlocked = game_picture("level_open");
    // The order matters, as SetStars fills the stars from the front.
    for (int i = 0; i < 3; ++i)
        script.stars.emplace_back(
            ui::image(unlocked, "Star" + std::to_string(i + 1), game_picture("star_empty"))
                .size(size * 0.26f, size * 0.26f)
                .at(Corner::centre, {static_cast<float>(i - 1) * size * 0.27f, 0})
                .part());
    return button;
}

}  // namespace

void BS_LevelButtonScript::SetStars(int count) {
    // More stars than there are pictures are cut off, and a count of zero or less changes nothing.
    // Stars are only ever filled here, not emptied.
    const int most = static_cast<int>(stars.size());
    for (int i = 0; i < std::min(count, most); ++i) stars[i]->picture = star;
}

void BS_SelectLevelPack::FillGrid() {
    Object& panel = *find_object("ButtonsPanel");
    ui::pop_up(panel);
    for (int pack = 1; pack <= BS_GameManager::currentMode_maxPacks; ++pack) {
        const std::string key = BS_GameManager::pack_key(pack);
        // The comparison turns into 1 or 0, so on a first visit only the first pack is open.
        const bool unlocked = stored(key, pack == 1) == 1;
        const bool completed = stored(key + "completed", 0) == 1;
        const int stars = stored(key + "stars", 0);
        Object& button = build_pack_button(panel, pack, unlocked);
        button.at("Unlocked").set_active(unlocked);
        button.at("Locked").set_active(!unlocked);
        button.at("PackCompleted").set_active(completed);
        // A level has up to three stars: seven won in a pack of 20 levels read 7/60.
        button.at("Unlocked/StarsCollectedText")
            .need<Label>()
            .set_text(std::to_string(stars) + "/" +
                      std::to_string(BS_GameManager::currentMode_maxLevels * 3));
        // A locked pack gets no Button at all, so there is nothing to press.
        if (!unlocked) continue;
        make_button(button, [this, pack] { LoadLevel(pack); });
    }
}

void BS_SelectLevelPack::LoadLevel(int pack) {
    // The pack has to be set before the load, because the next scene shows it in its heading.
    BS_GameManager::currentPack = pack;
    Scenes::load(scenes::levels);
}

void BS_SelectLevel::FillGrid() {
    Object& panel = *find_object("Buttons-Panel");
    ui::pop_up(panel);
    for (int level = 1; level <= BS_GameManager::currentMode_maxLevels; ++level) {
        const std::string key = BS_GameManager::level_key(level);
        const bool unlocked = stored(key, level == 1) == 1;
        const int stars = stored(key + "stars", 0);
        // The size comes from the grid's cell, so the buttons follow the layout that the scene has
        // chosen.
        Object& button = build_level_button(panel, level, panel.need<Grid>().cell.x);
        button.at("LockImage").set_active(!unlocked);
        button.at("LevelUnlocked").set_active(unlocked);
        if (unlocked) open(button, level, stars);
    }
}

void BS_SelectLevel::open(Object& button, int level, int stars) {
    auto& script = button.need<BS_LevelButtonScript>();
    script.SetStars(stars);
    button.need<Image>().picture = script.levelUnlocked;
    button.at("Text").need<Label>().set_color(txtUnclockedColor);
    make_button(button, [this, level] { LoadLevel(level); });
}

void BS_SelectLevel::LoadLevel(int level) {
    BS_GameManager::currentLevel = level;
    // The key under which progress is stored is also the level's name in the pack's text. It must
    // be set before the scene loads, since the level is built as soon as that scene is made.
    BS_LoadLevelTemplates::LevelName = BS_GameManager::level_key(level);
    Scenes::load(scenes::play);
}

void BS_SoundButton::on_started() {
    // Without a stored setting the sound starts switched on. A stored one is left as it is, and so
    // is the flag.
    if (!Preferences::has(soundSetting)) {
        Preferences::set(soundSetting, 1);
        BS_GameManager::soundEnabled = true;
    }
    LoadSoundButtonImage();
    BS_SoundManager::instance->follow_switch();
}

void BS_SoundButton::ToggleSoundButton() {
    BS_GameManager::soundEnabled = !BS_GameManager::soundEnabled;
    // The setting must be stored before the icon is chosen, because LoadSoundButtonImage reads the
    // stored value and not the flag.
    Preferences::set(soundSetting, BS_GameManager::soundEnabled ? 1 : 0);
    BS_SoundManager::instance->follow_switch();
    LoadSoundButtonImage();
}

void BS_SoundButton::LoadSoundButtonImage() {
    object().at("Icon").need<Image>().picture =
        Preferences::integer(soundSetting) == 1 ? soundButtonEnabled : soundButtonDisabled;
}

}  // namespace vt::ball_path
