/*
 * Turns a call by name into a JNI call on the current activity, with strings as arguments and no
 * result. Each call opens a frame for its local references, and a Java exception is cleared and
 * thrown on as a C++ one.
 */
#include "phone/java_host.h"

#include <stdexcept>

#include "phone/java_text.h"

namespace vt {
namespace {

/// Releases all references that are taken while it lives. The system's thread never returns to Java, which
/// would do it.
class LocalReferences {
  public:
    LocalReferences(JNIEnv& java, std::size_t count) : java_(java) {
        // A failed push leaves a Java exception pending. As the constructor then throws, the
        // destructor doesn't run and pops no frame that isn't there.
        if (java_.PushLocalFrame(static_cast<jint>(count)) == 0) return;
        java_.ExceptionClear();
        throw std::runtime_error("Java has no memory left for a call");
    }
    ~LocalReferences() { java_.PopLocalFrame(nullptr); }
    LocalReferences(const LocalReferences&) = delete;
    LocalReferences& operator=(const LocalReferences&) = delete;

  private:
    JNIEnv& java_;
};

}  // namespace

JavaHost::JavaHost(JNIEnv& java, jclass entry)
    : java_(java),
      entry_(entry),
      current_activity_(java.GetStaticFieldID(entry, "currentActivity", "Ljava/lang/Object;")) {
    // A missing field gives a null ID and a pending exception, which would spoil later JNI calls.
    // call() reports the null ID.
    java_.ExceptionClear();
    set_current(this);
}

void JavaHost::call(const std::string& method, const std::vector<std::string>& arguments) {
    if (!current_activity_)
        throw std::runtime_error(
            "VisionTraining has no field currentActivity: was the app shrunk without its rules?");
    // One reference for each argument, and a few for the activity, the classes and a thrown
    // exception with its text.
    const LocalReferences released(java_, arguments.size() + 8);
    const jobject activity = java_.GetStaticObjectField(entry_, current_activity_);
    if (!activity) throw std::runtime_error("there is no current activity to call " + method);

    std::string signature;
    std::vector<jvalue> texts(arguments.size());
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        // Two arguments give "(Ljava/lang/String;Ljava/lang/String;)V", so the activity's method
        // must take just as many strings and return void.
        signature += "Ljava/lang/String;";
        texts[i].l = to_java(java_, arguments[i]);
        throw_what_java_threw();
    }
    const jmethodID found =
        java_.GetMethodID(java_.GetObjectClass(activity), method.c_str(), ("(" + signature + ")V").c_str());
    // An unknown method leaves its ID null with an exception pending, so this must come before the
    // call.
    throw_what_java_threw();
    java_.CallVoidMethodA(activity, found, texts.data());
    throw_what_java_threw();
}

void JavaHost::throw_what_java_threw() {
    const jthrowable thrown = java_.ExceptionOccurred();
    if (!thrown) return;
    // Cleared before the lookups below, since JNI allows hardly any call while an exception is
    // pending.
    java_.ExceptionClear();
    const jmethodID to_string =
        java_.GetMethodID(java_.GetObjectClass(thrown), "toString", "()Ljava/lang/String;");
    const auto text = static_cast<jstring>(java_.CallObjectMethod(thrown, to_string));
    // toString can throw as well; its text mustn't be read then.
    if (java_.ExceptionCheck()) {
        java_.ExceptionClear();
        throw std::runtime_error("the host threw something that can't say what it is");
    }
    throw std::runtime_error(from_java(java_, text));
}

}  // namespace vt
