#pragma once

#include <any>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "engine/scene/object.h"

namespace vt::level_packs {

/// Work on a thread of its own, in small units. Derive from it; let a ShuntboxWorkerBehaviour start it.
class ShuntboxWorker {
  public:
    ShuntboxWorker() = default;
    ShuntboxWorker(const ShuntboxWorker&) = delete;
    ShuntboxWorker& operator=(const ShuntboxWorker&) = delete;
    /// It must have been waited for: what it works with is gone by now.
    virtual ~ShuntboxWorker() { Wait(); }

    std::function<void()> OnStopped;  // on the worker's thread

    bool Stopping() const;
    bool Stopped() const;
    float Progress() const;
    /// What ended the work before its time; empty: nothing.
    std::string Error() const;

    virtual void StartWorker();
    /// Ends after the unit that it works on.
    void Stop();
    /// Until it has ended.
    void Wait();

  protected:
    virtual void Begin() = 0;
    virtual void DoWork() = 0;
    virtual void SetStopped();
    void SetProgress(float value);

  private:
    void Run();

    mutable std::mutex stopLock;
    mutable std::mutex progressLock;
    std::thread thread;
    std::string error;
    bool stopping = false;
    bool stopped = false;
    float progress = 0;
};

/// Tells the game in the first frame after a worker has ended. A worker whose object goes away is stopped.
class ShuntboxWorkerBehaviour : public Component {
  public:
    using Finished = std::function<void(ShuntboxWorker&)>;

    /// On an object of its own, which goes when the work is done.
    static void StartWorker(std::shared_ptr<ShuntboxWorker> worker, Finished finishedCallback);
    void Run(std::shared_ptr<ShuntboxWorker> worker, Finished finishedCallback);

    void on_frame() override;
    void on_destroyed() override;

  private:
    std::shared_ptr<ShuntboxWorker> worker;
    Finished finishedCallback;
};

/// Runs callbacks in the game's own thread, in the order in which any thread has asked for them.
class LinePuzzleGame_InvokeOnMainThread : public Component {
  public:
    using Callback = std::function<void(const std::any& arg)>;

    /// Before the first Action; its object outlives the scenes.
    static void CreateInstance();
    static void Action(Callback action, std::any arg = {});
    void QueueAction(Callback action, std::any arg);

    void on_frame() override;

  private:
    struct Call {
        Callback action;
        std::any arg;
    };

    static inline Ref<LinePuzzleGame_InvokeOnMainThread> instance;
    static inline std::mutex lockObj;
    std::vector<Call> actions;
};

/// Runs a sequence on an object of its own, which goes when that has ended.
class LinePuzzleGame_StepStarter : public Component {
  public:
    static void Start(Sequence routine);
    void RunStep(Sequence routine);

  private:
    Sequence wrapped(Sequence routine);
};

}  // namespace vt::level_packs
