#pragma once

#include <string_view>

namespace vt {

enum class LogLevel { info, warning, error };

/// Writes one line to the log (standard error on a desktop).
void log(LogLevel level, std::string_view text);

inline void log_info(std::string_view text) {
    log(LogLevel::info, text);
}
inline void log_warning(std::string_view text) {
    log(LogLevel::warning, text);
}
inline void log_error(std::string_view text) {
    log(LogLevel::error, text);
}

/// Receives every line instead of standard error, until replaced; an empty one restores standard error.
using LogSink = void (*)(LogLevel level, std::string_view text);
void set_log_sink(LogSink sink);

}  // namespace vt
