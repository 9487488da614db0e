#pragma once

#include <string>

namespace vt {

class Program;

/// Runs a bench command, a line that begins with a colon. Answers on standard output, in lines that begin
/// with a colon; the last one is ":ok", or ":error" and why (which standard error hears too, and nothing has
/// changed).
void run_command(Program& program, const std::string& line);

}  // namespace vt
