#pragma once

#include <functional>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "hub/singleton.h"

namespace vt::lane_runner {

/// The state of this run.
class GameAttribute : public MonoSingleton<GameAttribute> {
  public:
    float starterSpeed = 8;
    float starterLife = 1;

    float distance = 0;
    float coin = 0;
    float multiplyValue = 1;
    float speed = 0;  // units a second
    float lives = 0;  // the run ends at 0

    void on_created() override;
};

/// Leads through a run: shows how far the track is, brings the runner when it is laid, and makes him faster
/// with the way.
class GameController : public MonoSingleton<GameController> {
  public:
    float speedAddEveryDistance = 80;
    float speedAdd = 0.5f;
    float speedMax = 20;
    int countAddSpeed = 0;  // steps of speed in this run

    std::vector<std::function<Object&()>> playerPref;  // the characters
    vec3 posStart{0, 0, -5};
    Ref<Object> loading;  // is gone when the track is laid
    Ref<Slider> progressBar;
    Ref<Label> Cointext;

    void on_started() override { run(WaitLoading()); }
    void on_frame() override;

  private:
    Sequence WaitLoading();
    Sequence InitPlayer();
    Sequence UpdatePerDistance();
    void run_on(float way);

    float percentCount = 0;
    float distanceCheck = 0;  // since the last step of speed
};

}  // namespace vt::lane_runner
