#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace vt {

/// What an asset is, told by its file's extension.
enum class AssetKind { text, picture, sound };

/// A folder or zip file of assets, addressed by path without extension. Paths can't leave it.
class Archive {
  public:
    /// None when there is no readable folder or zip file at that path.
    static std::shared_ptr<Archive> open(const std::filesystem::path& path);
    ~Archive();
    Archive(const Archive&) = delete;
    Archive& operator=(const Archive&) = delete;

    /// The content of the asset of that kind, or none.
    std::optional<std::string> read(std::string_view path, AssetKind kind) const;
    /// The paths of all assets of that kind in a folder of the archive, without extension, in byte order.
    std::vector<std::string> list(AssetKind kind, std::string_view folder = {}) const;

  private:
    explicit Archive(std::string mount, std::filesystem::path path)
        : mount_(std::move(mount)), path_(std::move(path)) {}

    std::string mount_;
    std::filesystem::path path_;
};

}  // namespace vt
