#pragma once

#include <string>
#include <string_view>

namespace vt::level_packs {

/// The MD5 digest as 32 lower-case hexadecimal digits. For telling texts apart, not for keeping secrets.
std::string md5_text(std::string_view bytes);

}  // namespace vt::level_packs
