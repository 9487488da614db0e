#include "engine/assets/bundle.h"

#include <algorithm>
#include <future>
#include <thread>

namespace vt {

void Bundle::load_pictures(const std::vector<std::string>& names) {
    // All cores decode, a few pictures at a time, so that little memory is held; only this thread speaks to
    // the graphics card.
    const std::size_t cores = std::clamp(std::thread::hardware_concurrency(), 1u, 8u);
    for (std::size_t first = 0; first < names.size(); first += cores) {
        std::vector<std::pair<const std::string*, std::future<Pixels>>> decoding;
        for (std::size_t i = first; i < std::min(first + cores, names.size()); ++i) {
            if (loaded_[{AssetKind::picture, names[i]}]) continue;
            auto file = archive_->read(names[i], AssetKind::picture);
            if (file)
                decoding.emplace_back(&names[i], std::async(std::launch::async, [file = std::move(*file)] {
                    return Pixels::decode(file);
                }));
        }
        for (auto& [name, decoded] : decoding) {
            const Pixels pixels = decoded.get();
            if (!pixels.bytes.empty()) loaded_[{AssetKind::picture, *name}] = Picture::from(pixels);
        }
    }
}

}  // namespace vt
