#pragma once

#include <jni.h>

#include <string>

namespace vt {

/// A Java string's text; none gives an empty one.
std::string from_java(JNIEnv& java, jstring text);
/// A new Java string: a local reference. None when Java has no memory left, with its exception pending.
jstring to_java(JNIEnv& java, const std::string& text);

}  // namespace vt
