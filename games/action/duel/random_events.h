#pragma once

#include <string>
#include <vector>

#include "engine/ui/label.h"
#include "games/action/duel/startable.h"
#include "games/common/named_operations.h"

namespace vt::duel {

class DuelmarkPlayerGameManager;

/// Changes the arena now and then: draws an event, lets it run for a while, and undoes it.
class DuelmarkPlayerRandomEvents : public Component, public DuelmarkPlayerIStartable, public NamedOperations {
  public:
    DuelmarkPlayerRandomEvents();
    /// The one of the screen that shows.
    static DuelmarkPlayerRandomEvents* find();

    vec2 minPoint{-6, -3.5f};  // the area where walls appear
    vec2 maxPoint{6, 3.5f};
    float minEventDuration = 6;
    float maxEventDuration = 10;
    float minBreakDuration = 6;  // longer than a match's countdown, or no event ever comes
    float maxBreakDuration = 10;
    vec2 maxRandomExplosion{10.5f, 5.5f};  // half of the area where blasts fall
    int minRandomWallsCount = 3;
    int maxRandomWallsCount = 6;  // one more than there may be
    float minRandomWallsRotation = 20;
    float maxRandomWallsRotation = 160;

    bool IsBouncy = false;     // walls throw bullets back
    bool CanTeleport = false;  // there are no walls: who leaves comes in on the other side

    void StartGame() override;

    // The events. The first five names are also those that are drawn.
    void TeleportWalls();
    void SpawnWalls();
    void BouncyBullets();
    void RandomExplosions();
    void Volcano();
    void RandomExplosionsForTutorial();

    // What undoes them; harmless where there is nothing to undo.
    void DestroyTeleportWalls();
    void DestroySpawnedWalls();
    void DestroyBouncyBullets();
    void DestroyRandomExplosions();
    void DestroyVolcano();
    void StopEventsForTutorial();

  private:
    void GenerateRandomEvent();
    void Stop();
    void undo_all();
    void take_break();
    /// Shows what happens now; false where the match doesn't run.
    bool announce(const char* words);
    void schedule_explosions(float until);
    void SpawnPreExplosion();

    std::vector<std::string> RandomEventsNames;
    Ref<Label> randomEventText;
    Ref<DuelmarkPlayerGameManager> gameManager;  // none in the tutorial
    Ref<Object> borders;
    Ref<Object> postTeleport;
    float bombsCount = 3;
    float randomEventTimer = 0;
};

}  // namespace vt::duel
