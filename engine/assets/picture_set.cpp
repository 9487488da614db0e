/*
 * Gives a bundle's pictures by their place in the byte order of names, opening each when it is
 * first asked for.
 */
#include "engine/assets/picture_set.h"

namespace vt {

PictureSet::PictureSet(std::shared_ptr<Bundle> bundle) : bundle_(std::move(bundle)) {
    for (std::string& name : bundle_->names<Picture>()) pictures_.push_back({std::move(name), nullptr});
}

std::shared_ptr<const Picture> PictureSet::at(int place, bool small) {
    auto& [name, picture] = pictures_.at(place);
    if (picture) return picture;
    // The first request settles the size: later ones get this picture whatever they pass as small.
    picture = Picture::open(bundle_->picture_file(name), small);
    return picture;
}

}  // namespace vt
