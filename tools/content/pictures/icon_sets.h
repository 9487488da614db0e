#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <nlohmann/json.hpp>
#include <string>

namespace content {

/// The vector icon sets, installed by the build. An icon's name is "SET:NAME", or the name alone in the set
/// "noto".
class IconSets {
  public:
    /// The folder of the installed sets. A set is read when its first icon is asked for.
    explicit IconSets(std::filesystem::path folder) : folder_(std::move(folder)) {}

    /// Tells versions of the installed sets apart.
    std::string version() const;
    /// The icon's shapes. An unknown name is an error that names similar ones.
    std::string shapes(const std::string& name) const;
    /// The icon as a whole SVG document.
    std::string drawing(const std::string& name) const;

  private:
    struct Icon {
        std::string shapes;
        double width, height;
    };

    Icon find(const std::string& name) const;
    const nlohmann::json& set(const std::string& name) const;

    std::filesystem::path folder_;
    mutable std::mutex lock_;
    mutable std::map<std::string, nlohmann::json> sets_;
};

}  // namespace content
