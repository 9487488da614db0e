/*
 * Holds the table of characters and turns it into settings: fighting values and pictures in one
 * list, idle and recoil movement in a second. Both lists are indexed by the same character number,
 * so their order has to agree. add_onlooker uses the two together to put up a figure that moves
 * but has no fighter component.
 */
#include "games/action/duel/roster.h"

#include "games/action/duel/figure.h"

namespace vt::duel {
namespace {

using Character = DuelmarkPlayerScriptableCharacter;

/// What a character is worth in a fight.
struct Worth {
    float health;
    float speed;
    float most_speed;  // on each axis
    float bullet_speed;
    float damage;
    float seconds_between_shots;
};

// The pictures' name also selects the bullet: "fox" gives "DuelmarkBullet_fox", so a template of
// that name is needed for a new character.
Character character(const char* name, const char* pictures, const Worth& worth, vec2 size, vec2 muzzle) {
    Character made;
    made.name = name;
    made.pictures = pictures;
    made.maxHealth = worth.health;
    made.speed = worth.speed;
    made.maxSpeedX = made.maxSpeedY = worth.most_speed;
    made.bulletSpeed = worth.bullet_speed;
    made.bulletDamage = worth.damage;
    made.fireRate = worth.seconds_between_shots;
    made.offset = {0, 0.05f};
    made.size = size;
    made.firePoint = muzzle;
    made.bulletPrefab = std::string("DuelmarkBullet_") + pictures;
    return made;
}

}  // namespace

void fill_roster(DuelmarkPlayerMenuSettings& settings) {
    // The position is the character's number, which the menu's choice refers to; number 0 is also
    // the tutorial's fighter. Assigning replaces the list, so filling twice leaves no duplicates.
    settings.scriptableCharacters = {
        character("狐狸队长", "fox", {100, 350, 8, 18, 9, 0.7f}, {1, 1.15f}, {0.97f, -0.17f}),
        character("大熊炮手", "bear", {140, 250, 6, 14, 10, 0.9f}, {1.2f, 1.2f}, {1, -0.19f}),
        character("闪电兔", "rabbit", {80, 450, 10, 20, 6, 0.5f}, {0.9f, 1.1f}, {0.88f, -0.25f}),
        character("神射猫头鹰", "owl", {90, 300, 7, 22, 15, 0.9f}, {0.95f, 1.15f}, {1, -0.22f}),
        character("刺猬快枪手", "hedgehog", {100, 300, 7, 16, 5, 0.55f}, {1.1f, 1.15f}, {1, -0.19f}),
        character("电光章鱼", "octopus", {110, 400, 9, 16, 8, 0.7f}, {1, 1.15f}, {1, -0.27f})};
    // Means the octopus by its place at the end. A character added behind it would take this over.
    settings.scriptableCharacters.back().additionalStuff = "PlazmaBall";
    // One entry for each character above, in the same order. The fox passes no values and so moves
    // with the defaults of add_states.
    settings.animators = {
        [](Animator& fox) { add_states(fox, {}); },
        [](Animator& bear) { add_states(bear, {.breath = 2.6f, .sway = 1.5f, .recoil = 0.2f, .kick = 3}); },
        [](Animator& rabbit) { add_states(rabbit, {.breath = 1.1f, .sway = 7, .recoil = 0.1f, .kick = 7}); },
        [](Animator& owl) { add_states(owl, {.breath = 2.2f, .sway = 6, .recoil = 0.2f, .kick = 9}); },
        [](Animator& hedgehog) {
            add_states(hedgehog, {.breath = 1.4f, .sway = 2, .recoil = 0.08f, .kick = 2});
        },
        [](Animator& octopus) { add_states(octopus, {.breath = 2, .sway = 9, .recoil = 0.12f, .kick = 6}); }};
}

Object& add_onlooker(Object& parent, int character, bool opponent) {
    const DuelmarkPlayerMenuSettings& settings = *DuelmarkPlayerMenuSettings::Instance();
    Object& onlooker = Object::make("Onlooker", parent);
    Figure& figure = Object::make("Figure", onlooker).add<Figure>();
    figure.build();
    figure.show(settings.scriptableCharacters.at(character).pictures, opponent);
    // Like the lookup above, at() throws for a number outside the list. The animator sits on the
    // onlooker, one level above the figure.
    settings.animators.at(character)(onlooker.add<Animator>());
    return onlooker;
}

}  // namespace vt::duel
