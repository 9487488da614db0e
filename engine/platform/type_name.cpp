/*
 * Demangles a type's name, or gives the raw one when that fails.
 */
#include "engine/platform/type_name.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace vt {

std::string type_name(const std::type_info& type) {
    // The demangler allocates with malloc, hence free.
    const std::unique_ptr<char, decltype(&std::free)> readable(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), &std::free);
    return readable ? readable.get() : type.name();
}

}  // namespace vt
