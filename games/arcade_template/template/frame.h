#pragma once

#include "games/arcade_template/template/carousel.h"
#include "games/arcade_template/template/character_manager.h"
#include "games/arcade_template/template/coin_controller.h"
#include "games/arcade_template/template/ui_manager.h"
#include "games/common/character_selection.h"

namespace vt::arcade_template {

/// What a game's shop is made of: its goods are the characters, the first of them free.
inline Shop::Table shop_table(const Variant& variant, std::vector<Good> goods) {
    return {.coins = std::string(variant.coins),
            .chosen = std::string(variant.character),
            .goods = std::move(goods)};
}

/// What a game puts into the frame.
template <const Variant& variant>
struct Contents {
    const Shop& shop;
    std::vector<typename CharacterOf<variant>::Type> characters;
    std::vector<CharacterScroller::Copy> row;  // the same as they stand in the shop's row
    std::string music;                         // "BGM_00" to "BGM_10"
    std::string characters_title = "选择伙伴";
    Object* parent = nullptr;  // a landscape object holds all of it

    /// Characters that are made by their number, from 0 on, and how each stands in the row.
    void add_characters(int count, Object& (*make)(int), Object& (*make_portrait)(int)) {
        for (int i = 0; i < count; ++i) {
            characters.emplace_back([=]() -> Object& { return make(i); });
            row.emplace_back([=]() -> Object& { return make_portrait(i); });
        }
    }
};

/// Each stands on an object of its own, since the older or the younger of two goes with its object.
template <class T>
void add_manager(const char* name, Object* parent, const std::function<void(T&)>& set_up = {}) {
    Object::make(name, parent).add<T>(set_up);
}

/// Adds all managers but the game's own, and the screens:
///
///     Contents<variant> contents{.shop = animals, .characters = families(), .music = "BGM_04"};
///     TK_UIManager& screens = add_frame<TK_UIManager>(contents);
///     Object::make("GameManager").add<TK_GameManager>();
template <class UI, const Variant& variant>
UI& add_frame(const Contents<variant>& contents) {
    Object* const parent = contents.parent;
    add_manager<CharacterManager<variant>>("CharacterManager", parent,
                                           [&](CharacterManager<variant>& characters) {
                                               characters.shop = &contents.shop;
                                               characters.characters = contents.characters;
                                           });
    add_manager<CoinManager<variant>>("CoinManager", parent,
                                      [&](CoinManager<variant>& coins) { coins.shop = &contents.shop; });
    add_manager<ScoreManager<variant>>("ScoreManager", parent);
    add_manager<SoundManager<variant>>(
        "SoundManager", parent, [&](SoundManager<variant>& sounds) { sounds.background = contents.music; });
    add_manager<DailyRewardController<variant>>("DailyRewardController", parent);
    if constexpr (variant.shows_picture) add_manager<ScreenshotSharer<variant>>("ScreenshotSharer", parent);

    Object& ui = Object::make("UIManager", parent);
    return ui.add<UI>([&](UI& screens) {
        build_screens(screens, variant, &ui);
        Object& characters = ui::canvas("CharacterSelection", 20, &ui);
        characters.set_active(false);
        add_character_selection<Carousel<variant>>(characters, contents.characters_title, contents.shop,
                                                   contents.row,
                                                   [&screens] { screens.CloseCharacterSelectionScene(); });
        screens.characterSelectionUI = characters;
    });
}

}  // namespace vt::arcade_template
