/*
 * Passes each line to one replaceable function, which is never null.
 */
#include "engine/platform/log.h"

#include <cstdio>

namespace vt {
namespace {

void write_to_standard_error(LogLevel level, std::string_view text) {
    static constexpr const char* labels[] = {"info", "warning", "error"};
    // A string_view need not end in a zero byte, so its length goes along as the precision.
    std::fprintf(stderr, "%s: %.*s\n", labels[static_cast<int>(level)], static_cast<int>(text.size()),
                 text.data());
}

LogSink current_sink = write_to_standard_error;

}  // namespace

void log(LogLevel level, std::string_view text) {
    current_sink(level, text);
}

void set_log_sink(LogSink sink) {
    current_sink = sink ? sink : write_to_standard_error;
}

}  // namespace vt
