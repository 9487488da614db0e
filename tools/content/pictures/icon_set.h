#pragma once

#include <filesystem>
#include <string>

namespace content {

/// The vector icon set, installed by the build.
class IconSet {
  public:
    /// The folder of the installed package. Nothing is read before the first icon is asked for.
    explicit IconSet(std::filesystem::path folder) : folder_(std::move(folder)) {}

    /// Tells versions of the set apart.
    std::string version() const;
    /// The icon's drawing, in a square of 128 units. An unknown name is an error that names similar ones.
    std::string body(const std::string& name) const;

  private:
    std::filesystem::path folder_;
};

}  // namespace content
