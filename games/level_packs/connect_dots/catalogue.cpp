#include "games/level_packs/connect_dots/catalogue.h"

#include "engine/assets/resources.h"

namespace vt::connect_dots {
namespace {

/// The levels are the texts in the folder of the pack's id. No stars: it is open from the start.
PackInfo pack(const std::string& id, std::string name, std::string description, int stars = 0) {
    return {.packId = id,
            .packName = std::move(name),
            .packDescription = std::move(description),
            .unlockType = stars > 0 ? PackUnlockType::Stars : PackUnlockType::None,
            .unlockStarsAmount = stars,
            .levelFiles = Resources::list(AssetKind::text, "LinePuzzleGame/" + id)};
}

}  // namespace

std::vector<BundleInfo> catalogue() {
    return {
        {"入门", {pack("5x5", "5×5", "小小棋盘，轻松上手"), pack("6x6", "6×6", "多一格，多一点思考")}},
        {"进阶", {pack("6x8", "6×8", "更宽的棋盘，更长的线", 30), pack("7x9", "7×9", "绕开石块和缺口", 50)}},
        {"大师", {pack("7x11", "7×11", "线少路长，步步推理", 70)}}};
}

}  // namespace vt::connect_dots
