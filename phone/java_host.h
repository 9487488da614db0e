#pragma once

#include <jni.h>

#include "engine/platform/host.h"

namespace vt {

/// The Java app around the system: calls go to the methods of its current activity. Lives in the system's
/// thread.
class JavaHost : public Host {
  public:
    /// `entry` is the class whose static field "currentActivity" holds the activity.
    JavaHost(JNIEnv& java, jclass entry);
    ~JavaHost() override { set_current(nullptr); }
    void call(const std::string& method, const std::vector<std::string>& arguments) override;

  private:
    void throw_what_java_threw();

    JNIEnv& java_;
    jclass entry_;
    jfieldID current_activity_;  // null: there is none
};

}  // namespace vt
