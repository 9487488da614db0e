#include "phone/java_text.h"

#include "engine/platform/utf8.h"

namespace vt {

// Java's own UTF-8 functions know another UTF-8, without emoji: texts cross as UTF-16.
static_assert(sizeof(jchar) == sizeof(char16_t));

std::string from_java(JNIEnv& java, jstring text) {
    if (!text) return {};
    std::u16string units(java.GetStringLength(text), u'\0');
    java.GetStringRegion(text, 0, static_cast<jsize>(units.size()), reinterpret_cast<jchar*>(units.data()));
    return to_utf8(units);
}

jstring to_java(JNIEnv& java, const std::string& text) {
    const std::u16string units = to_utf16(text);
    return java.NewString(reinterpret_cast<const jchar*>(units.data()), static_cast<jsize>(units.size()));
}

}  // namespace vt
