// What the Java class VisionTraining and SDL's activity call.
#include <SDL.h>

#include <exception>

#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/platform/log.h"
#include "engine/platform/real_time.h"
#include "hub/host_bridge.h"
#include "hub/main_scene.h"
#include "phone/inbox.h"
#include "phone/java_host.h"
#include "phone/java_text.h"
#include "visiontraining_VisionTraining.h"

namespace vt {
namespace {

/// Set by VisionTraining.start, before the system's thread begins.
struct Start {
    JavaVM* machine = nullptr;
    jclass entry = nullptr;
    std::filesystem::path content;
    std::filesystem::path data;
};

// Never destroyed: the app's threads go on while the process ends.
Start& start = *new Start;
Inbox& inbox = *new Inbox;

/// A phone shows what a program logs only when it comes this way; elsewhere it goes to standard error.
void log_through_sdl(LogLevel level, std::string_view text) {
    constexpr SDL_LogPriority priorities[] = {SDL_LOG_PRIORITY_INFO, SDL_LOG_PRIORITY_WARN,
                                              SDL_LOG_PRIORITY_ERROR};
    SDL_LogMessage(SDL_LOG_CATEGORY_APPLICATION, priorities[static_cast<int>(level)], "%.*s",
                   static_cast<int>(text.size()), text.data());
}

/// The system's whole life, in the thread that calls this.
void run(bool headless) {
    set_log_sink(log_through_sdl);
    try {
        void* java = nullptr;
        if (!start.machine || start.machine->GetEnv(&java, JNI_VERSION_1_6) != JNI_OK)
            throw std::logic_error("VisionTraining.start comes before the window");
        JavaHost host(*static_cast<JNIEnv*>(java), start.entry);
        Engine engine(
            {.headless = headless, .full_screen = true, .assets = start.content, .data = start.data});
        open_main_scene();
        run_in_real_time(
            engine, [&](double seconds) { engine.frame(seconds); }, [] { inbox.serve(); },
            [](double seconds) { inbox.wait(seconds); });
    } catch (const std::exception& failure) {
        log_error(std::string("the system can't run: ") + failure.what());
    }
}

void resize(int width, int height) {
    if (!Engine::current().options().headless) return;
    if (width <= 0 || height <= 0) return log_error("a surface has a size above 0");
    Surface::current().resize(width, height);
}

}  // namespace

extern "C" {

/// SDL's activity calls this in a thread of its own once its window is there.
JNIEXPORT int SDL_main(int, char**) {
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");  // take_window_events says whose it is
    SDL_SetHint(SDL_HINT_ANDROID_BLOCK_ON_PAUSE, "0");    // messages are answered in the background too
    run(false);
    return 0;
}

void Java_visiontraining_VisionTraining_prepare(JNIEnv* java, jclass entry, jstring content, jstring data) {
    if (!start.entry) {
        java->GetJavaVM(&start.machine);
        start.entry = static_cast<jclass>(java->NewGlobalRef(entry));
    }
    start.content = from_java(*java, content);
    start.data = from_java(*java, data);
    inbox.clear();
}

void Java_visiontraining_VisionTraining_run(JNIEnv*, jclass) {
    run(true);
}

void Java_visiontraining_VisionTraining_message(JNIEnv* java, jclass, jstring name, jstring text) {
    inbox.post([name = from_java(*java, name), text = from_java(*java, text)] {
        GantryOrAndroid::receive(name, text);
    });
}

void Java_visiontraining_VisionTraining_pause(JNIEnv*, jclass) {
    inbox.post([] { Engine::current().pause(true); });
}

void Java_visiontraining_VisionTraining_resume(JNIEnv*, jclass) {
    inbox.post([] { Engine::current().pause(false); });
}

void Java_visiontraining_VisionTraining_size(JNIEnv*, jclass, jint width, jint height) {
    inbox.post([=] { resize(width, height); });
}

void Java_visiontraining_VisionTraining_insets(JNIEnv*, jclass, jint left, jint bottom, jint right,
                                               jint top) {
    inbox.post([=] { Surface::current().set_insets({left, bottom, right, top}); });
}

void Java_visiontraining_VisionTraining_end(JNIEnv*, jclass) {
    inbox.post([] { Engine::current().quit(); });
}

}  // extern "C"

}  // namespace vt
