#pragma once

/// Where tests find things. No macros: their objects are the same in every work tree, so ccache shares them.
namespace vt::paths {

extern const char* const assets;   // the built content
extern const char* const tests;    // this folder
extern const char* const phone;    // what an Android app takes
extern const char* const program;  // the desktop program

}  // namespace vt::paths
