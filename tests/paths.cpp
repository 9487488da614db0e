/*
 * Sets the test paths from macros that the build must define.
 */
#include "tests/paths.h"

namespace vt::paths {

const char* const assets = VT_ASSETS_DIR;
const char* const tests = VT_TESTS_DIR;
const char* const phone = VT_PHONE_DIR;
const char* const program = VT_PROGRAM;

}  // namespace vt::paths
