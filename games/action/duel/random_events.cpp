/*
 * Changes the arena for a while, undoes the change and rests, over and over. StartGame lists the
 * events that the settings allow, and GenerateRandomEvent draws one by name, which NamedOperations
 * resolves to the method bound in the constructor. Stop then undoes all kinds of event and
 * schedules the next break. Bouncing and teleporting are mere flags for others to read, while
 * walls, warnings and blasts are spawned objects.
 */
#include "games/action/duel/random_events.h"

#include "engine/scene/random.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/game_manager.h"
#include "games/action/duel/hazards.h"
#include "games/action/duel/settings.h"
#include "hub/game.h"

namespace vt::duel {

// These names must match the ones that StartGame lists, since a drawn event is called by its
// string.
DuelmarkPlayerRandomEvents::DuelmarkPlayerRandomEvents() {
    answer("TeleportWalls", &DuelmarkPlayerRandomEvents::TeleportWalls);
    answer("SpawnWalls", &DuelmarkPlayerRandomEvents::SpawnWalls);
    answer("BouncyBullets", &DuelmarkPlayerRandomEvents::BouncyBullets);
    answer("RandomExplosions", &DuelmarkPlayerRandomEvents::RandomExplosions);
    answer("Volcano", &DuelmarkPlayerRandomEvents::Volcano);
}

// Null if there is no such object, or if it lacks this component.
DuelmarkPlayerRandomEvents* DuelmarkPlayerRandomEvents::find() {
    Object* object = find_object("RandomEventsGenerator");
    return object ? object->get<DuelmarkPlayerRandomEvents>() : nullptr;
}

void DuelmarkPlayerRandomEvents::StartGame() {
    gameManager = first_of<DuelmarkPlayerGameManager>();
    randomEventText = find_object("RandomEventText")->need<Label>();
    borders = find_object("BorderWalls");
    postTeleport = find_object("PostTeleportWalls");
    const DuelmarkPlayerMenuSettings& settings = *DuelmarkPlayerMenuSettings::Instance();
    // Cleared first, so that a second start doesn't list events twice and make them likelier.
    RandomEventsNames.clear();
    if (settings.noWalls) RandomEventsNames.emplace_back("TeleportWalls");
    if (settings.randomWalls) RandomEventsNames.emplace_back("SpawnWalls");
    if (settings.bouncyBullets) RandomEventsNames.emplace_back("BouncyBullets");
    if (settings.randomExplosions) RandomEventsNames.emplace_back("RandomExplosions");
    if (settings.volcano) RandomEventsNames.emplace_back("Volcano");
    take_break();
}

void DuelmarkPlayerRandomEvents::take_break() {
    delay("GenerateRandomEvent", Random::real(minBreakDuration, maxBreakDuration),
          [this] { GenerateRandomEvent(); });
}

void DuelmarkPlayerRandomEvents::GenerateRandomEvent() {
    // Returning here breaks the chain: no Stop is scheduled, so no later event either.
    if (gameManager && gameManager->gameEnded) return;
    // Drawn before the event starts, because RandomExplosions plans its rounds from this length.
    randomEventTimer = Random::real(minEventDuration, maxEventDuration);
    if (!RandomEventsNames.empty()) {
        const std::string& name = Random::pick(RandomEventsNames);
        // The lambda holds its own copy of the name, so it doesn't depend on the list staying as
        // it is.
        delay(name, 0, [this, name] { call(name, 0); });
    }
    // Outside the check above: with an empty list the cycle goes on, and Stop finds nothing to
    // undo.
    delay("Stop", randomEventTimer, [this] { Stop(); });
}

void DuelmarkPlayerRandomEvents::Stop() {
    undo_all();
    take_break();
}

// Doesn't track which event ran, so each of the five must bear being undone without having begun.
void DuelmarkPlayerRandomEvents::undo_all() {
    DestroyTeleportWalls();
    DestroySpawnedWalls();
    DestroyBouncyBullets();
    DestroyRandomExplosions();
    DestroyVolcano();
}

void DuelmarkPlayerRandomEvents::StopEventsForTutorial() {
    undo_all();
    cancel("GenerateRandomEvent");
}

// The words and the sound come even after the match has ended; the result tells the caller whether
// to change the arena. Without a game manager it is true.
bool DuelmarkPlayerRandomEvents::announce(const char* words) {
    randomEventText->set_text(words);
    hub::play("Warning", 0.5f);
    return !gameManager || !gameManager->gameEnded;
}

void DuelmarkPlayerRandomEvents::TeleportWalls() {
    if (!announce("没有墙壁!")) return;
    CanTeleport = true;
    borders->set_active(false);
    postTeleport->set_active(false);
}

void DuelmarkPlayerRandomEvents::DestroyTeleportWalls() {
    randomEventText->set_text("");
    CanTeleport = false;
    borders->set_active(true);
    postTeleport->set_active(true);
}

void DuelmarkPlayerRandomEvents::SpawnWalls() {
    if (!announce("随机墙壁!")) return;
    // The upper bound is excluded: with 3 and 6 there come 3, 4 or 5 walls.
    for (int left = Random::range(minRandomWallsCount, maxRandomWallsCount); left > 0; --left) {
        const float x = Random::real(minPoint.x, maxPoint.x);
        const float y = Random::real(minPoint.y, maxPoint.y);
        spawn("DuelmarkWall", object(), {x, y}, Random::real(minRandomWallsRotation, maxRandomWallsRotation));
    }
}

void DuelmarkPlayerRandomEvents::DestroySpawnedWalls() {
    randomEventText->set_text("");
    // Finds walls by tag, not from a list, so a spawned wall has to carry this tag to be removed.
    for (Object* wall : all_tagged("SpawnedWalls")) destroy(*wall);
}

void DuelmarkPlayerRandomEvents::BouncyBullets() {
    if (announce("弹性子弹!")) IsBouncy = true;
}

void DuelmarkPlayerRandomEvents::DestroyBouncyBullets() {
    randomEventText->set_text("");
    IsBouncy = false;
}

void DuelmarkPlayerRandomEvents::RandomExplosions() {
    announce("随机爆炸!");
    bombsCount = randomEventTimer;
    // Stops 2 s short so that the last blast falls before the event ends. An event of 8 s gives
    // until = 6: rounds at 0, 2 and 4 s, nine blasts in all, the last at 5 s.
    schedule_explosions(bombsCount - 2);
}

void DuelmarkPlayerRandomEvents::RandomExplosionsForTutorial() {
    // Here bombsCount is a number of rounds: 3 gives until = 5, hence rounds at 0, 2 and 4 s.
    schedule_explosions(2 * bombsCount - 1);
}

void DuelmarkPlayerRandomEvents::schedule_explosions(float until) {
    for (float at = 0; at < until; at += 2)
        for (int i = 0; i < 3; ++i) delay("SpawnPreExplosion", at, [this] { SpawnPreExplosion(); });
}

void DuelmarkPlayerRandomEvents::DestroyRandomExplosions() {
    randomEventText->set_text("");
    // Stops warnings that are still to come. A blast whose warning already shows isn't under this
    // name and still falls.
    cancel("SpawnPreExplosion");
}

void DuelmarkPlayerRandomEvents::SpawnPreExplosion() {
    const float x = Random::real(-maxRandomExplosion.x, maxRandomExplosion.x);
    // The place is drawn once and handed to the delayed blast, so that it falls where the warning
    // stood.
    const vec2 place{x, Random::real(-maxRandomExplosion.y, maxRandomExplosion.y)};
    spawn("DuelmarkWarning", object(), place);
    delay(1, [this, place] { spawn("DuelmarkBlast", object(), place); });
}

void DuelmarkPlayerRandomEvents::Volcano() {
    if (announce("火山喷发!")) first_of<DuelmarkPlayerVolcano>()->StartVolcanoing();
}

void DuelmarkPlayerRandomEvents::DestroyVolcano() {
    randomEventText->set_text("");
    // Just clears the flag; winding down is left to the volcano itself.
    first_of<DuelmarkPlayerVolcano>()->isVolcanoing = false;
}

}  // namespace vt::duel
