/*
 * Runs small units of work on a second thread and brings the outcome back to the game's own. A
 * worker loops until its stop flag is set or something throws, then marks itself stopped; the
 * behaviour polls that mark each frame, joins the thread and only then calls the game back. The
 * flags and the error share one lock, progress has another. Beside this, a locked queue of
 * callbacks is drained each frame, and a starter gives a sequence an object that is destroyed
 * after it.
 */
#include "games/level_packs/framework/worker.h"

namespace vt::level_packs {

bool ShuntboxWorker::Stopping() const {
    const std::lock_guard lock(stopLock);
    return stopping;
}
bool ShuntboxWorker::Stopped() const {
    const std::lock_guard lock(stopLock);
    return stopped;
}
std::string ShuntboxWorker::Error() const {
    const std::lock_guard lock(stopLock);
    return error;
}
float ShuntboxWorker::Progress() const {
    const std::lock_guard lock(progressLock);
    return progress;
}
void ShuntboxWorker::SetProgress(float value) {
    const std::lock_guard lock(progressLock);
    progress = value;
}

void ShuntboxWorker::StartWorker() {
    thread = std::thread([this] { Run(); });
}

void ShuntboxWorker::Stop() {
    const std::lock_guard lock(stopLock);
    stopping = true;
}

void ShuntboxWorker::Wait() {
    if (thread.joinable()) thread.join();
}

void ShuntboxWorker::Run() {
    try {
        // On the worker's thread like the units, so an exception here ends up in the error too,
        // and no unit is run.
        Begin();
        while (!Stopping()) DoWork();
    } catch (const std::exception& failure) {
        const std::lock_guard lock(stopLock);
        error = failure.what();
    }
    SetStopped();
}

void ShuntboxWorker::SetStopped() {
    {
        const std::lock_guard lock(stopLock);
        stopped = true;
    }
    // Called with the lock released: the mutex isn't recursive, so a callback that asks Stopped()
    // or Error() would otherwise lock it twice.
    if (OnStopped) OnStopped();
}

void ShuntboxWorkerBehaviour::StartWorker(std::shared_ptr<ShuntboxWorker> worker, Finished finishedCallback) {
    Object::make("worker").add<ShuntboxWorkerBehaviour>().Run(std::move(worker), std::move(finishedCallback));
}

void ShuntboxWorkerBehaviour::Run(std::shared_ptr<ShuntboxWorker> given, Finished callback) {
    worker = std::move(given);
    finishedCallback = std::move(callback);
    worker->StartWorker();
}

void ShuntboxWorkerBehaviour::on_frame() {
    if (!worker || !worker->Stopped()) return;
    // The member is emptied first, so that on_destroyed() and later frames find nothing to do; the
    // local pointer keeps the worker alive for the callback.
    const std::shared_ptr<ShuntboxWorker> ended = std::exchange(worker, nullptr);
    ended->Wait();
    destroy(object());
    if (finishedCallback) finishedCallback(*ended);
}

void ShuntboxWorkerBehaviour::on_destroyed() {
    if (!worker) return;
    // Holds up the game's thread until the unit in progress ends; finishedCallback is not called
    // on this way out.
    worker->Stop();
    worker->Wait();
}

void LinePuzzleGame_InvokeOnMainThread::CreateInstance() {
    if (instance) return;
    Object& object = Object::make("InvokeOnMainThread");
    object.survive_scenes();
    instance = object.add<LinePuzzleGame_InvokeOnMainThread>();
}

void LinePuzzleGame_InvokeOnMainThread::Action(Callback action, std::any arg) {
    instance->QueueAction(std::move(action), std::move(arg));
}

void LinePuzzleGame_InvokeOnMainThread::QueueAction(Callback action, std::any arg) {
    const std::lock_guard lock(lockObj);
    actions.push_back({std::move(action), std::move(arg)});
}

void LinePuzzleGame_InvokeOnMainThread::on_frame() {
    // Each is off the list, and the list free, before it runs: one that fails is not called again, and one
    // may ask for another.
    while (true) {
        Call next;
        {
            const std::lock_guard lock(lockObj);
            if (actions.empty()) return;
            next = std::move(actions.front());
            actions.erase(actions.begin());
        }
        next.action(next.arg);
    }
}

void LinePuzzleGame_StepStarter::Start(Sequence routine) {
    Object::make("routine").add<LinePuzzleGame_StepStarter>().RunStep(std::move(routine));
}

void LinePuzzleGame_StepStarter::RunStep(Sequence routine) {
    run(wrapped(std::move(routine)));
}

Sequence LinePuzzleGame_StepStarter::wrapped(Sequence routine) {
    co_await routine;
    destroy(object());
}

}  // namespace vt::level_packs
