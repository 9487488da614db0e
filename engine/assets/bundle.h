#pragma once

#include <map>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/assets/archive.h"
#include "engine/draw/picture.h"

namespace vt {

/// An asset bundle: pictures, sounds and texts by name. What it has loaded stays loaded as long as the bundle
/// or a user holds it. T is std::string for texts, Picture, Pixels, or SoundClip.
class Bundle {
  public:
    /// None when there is no readable bundle at that path.
    static std::shared_ptr<Bundle> open(const std::filesystem::path& path) {
        auto archive = Archive::open(path);
        return archive ? std::shared_ptr<Bundle>(new Bundle(std::move(archive))) : nullptr;
    }

    /// The asset of that kind and name, or none.
    template <class T>
    std::shared_ptr<const T> load(const std::string& name) {
        // Pixels are large, and on their way to the GPU.
        if constexpr (std::is_same_v<T, Pixels>) {
            auto file = archive_->read(name, kind<T>());
            return file ? decode<T>(std::move(*file)) : nullptr;
        }
        std::shared_ptr<const void>& kept = loaded_[{kind<T>(), name}];
        if constexpr (std::is_same_v<T, Picture>) {
            if (!kept) kept = Picture::open(picture_file(name));
        } else if (!kept) {
            if (auto file = archive_->read(name, kind<T>())) kept = decode<T>(std::move(*file));
        }
        return std::static_pointer_cast<const T>(kept);
    }

    PictureFile picture_file(const std::string& name) const {
        return [archive = archive_, name] { return archive->read(name, AssetKind::picture); };
    }
    /// The picture of that name as a texture of its own, or none.
    std::shared_ptr<const Texture> texture(const std::string& name, const Texture::Kind& kind,
                                           Pixels (*decode)(std::string_view) = Pixels::decode) {
        std::shared_ptr<const Texture>& kept = textures_[name];
        if (kept) return kept;
        const PixelSource source = [file = picture_file(name), decode] {
            const auto content = file();
            return content ? decode(*content) : Pixels();
        };
        if (Pixels found = source(); !found.bytes.empty())
            kept = std::make_shared<const Texture>(std::move(found), kind, source);
        return kept;
    }

    /// Holds a picture that it wouldn't hold by itself, until it lets go of all of these.
    void hold(std::shared_ptr<const Picture> picture) { held_.push_back(std::move(picture)); }
    void release_held() { held_.clear(); }

    /// The names of all assets of that kind, in byte order.
    template <class T>
    std::vector<std::string> names() const {
        return archive_->list(kind<T>());
    }

  private:
    explicit Bundle(std::shared_ptr<Archive> archive) : archive_(std::move(archive)) {}

    template <class T>
    static constexpr AssetKind kind() {
        if constexpr (std::is_same_v<T, std::string>)
            return AssetKind::text;
        else if constexpr (std::is_same_v<T, Picture> || std::is_same_v<T, Pixels>)
            return AssetKind::picture;
        else
            return AssetKind::sound;
    }
    template <class T>
    static std::shared_ptr<const T> decode(std::string file) {
        if constexpr (std::is_same_v<T, std::string>)
            return std::make_shared<const std::string>(std::move(file));
        else if constexpr (std::is_same_v<T, Pixels>) {
            Pixels pixels = Pixels::decode(file);
            return pixels.bytes.empty() ? nullptr : std::make_shared<const Pixels>(std::move(pixels));
        } else
            return T::decode(std::move(file));
    }

    std::shared_ptr<Archive> archive_;
    std::map<std::pair<AssetKind, std::string>, std::shared_ptr<const void>> loaded_;
    std::map<std::string, std::shared_ptr<const Texture>> textures_;
    std::vector<std::shared_ptr<const Picture>> held_;
};

}  // namespace vt
