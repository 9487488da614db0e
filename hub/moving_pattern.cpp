/*
 * Moves a pattern behind the game, either as tiles that slide or as a spiral that turns.
 * on_started checks the configured motion, name and speed, loads the texture and shows it;
 * on_frame adds to the distance moved and shows it again. show writes the whole state into the
 * current Backdrop and computes pixels from the present screen size, so a resized screen is
 * followed at the next frame.
 */
#include "hub/moving_pattern.h"

#include "engine/draw/backdrop.h"
#include "engine/draw/surface.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "hub/game_configuration.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr int last_motion = 5;
constexpr float largest_speed = 400;
constexpr float usual_speed = 150;
constexpr float least_speed = 200;     // comes on top of what the host asks for
constexpr double screen_height = 768;  // in units
constexpr float smallest_spiral = 1.2f;
constexpr float largest_spiral = 1.7f;
constexpr std::string_view fine_prefix = "blockette_";

/// What lies around a spiral.
Color field_of(const std::string& name) {
    // "_blackandwhite" must be asked before "_black", which it contains. A name with
    // "_blackandred" falls through to black, and one without a known part gets white.
    const auto has = [&](const char* part) { return name.find(part) != name.npos; };
    if (has("_blackandwhite")) return Color::white;
    if (has("_blue")) return Color(0, 0, 1);
    if (has("_green")) return Color(0, 1, 0);
    if (has("_black")) return Color::black;
    return Color::white;
}

}  // namespace

void BackgroundRunning::on_started() {
    const ReceiveLocalData& game = ReceiveLocalDataManager::GetInstance().GetReceiveLocalData();
    int motion = game.RasterTypeID;
    if (motion < 0 || motion > last_motion) {
        log_info("游戏背景光栅数据出错，请检查！");
        motion = 0;
    }
    // The host counts motions from 0 and BGType has None at 0, so 0 becomes Top and 5 becomes
    // Reverse. A value out of range was set to 0 and moves as Top.
    gType = static_cast<BGType>(motion + 1);

    TextureName = game.RasterName;
    if (TextureName.find(fine_prefix) != TextureName.npos) {
        TextureName.erase(0, fine_prefix.size());
        // Fine patterns use the same texture at half size, so the prefix has to go before the name
        // is used for loading.
        tile_scale_ = 0.5;
    }

    BGSpeed = game.RasterSpeed;
    // Written as a negated range so that NaN, which fails both comparisons, is refused too.
    if (!(BGSpeed >= 0 && BGSpeed <= largest_speed)) {
        log_info("游戏背景光栅速度出错，请检查！");
        BGSpeed = usual_speed;
    }
    // Added after the check: the host's 0 to 400 become 200 to 600, and a refused value becomes
    // 150 + 200 = 350.
    BGSpeed += least_speed;

    if (gType >= BGType::Forward) spiral_scale_ = Random::real(smallest_spiral, largest_spiral);
    // Needs gType and the shortened TextureName from above; show needs the texture and the
    // spiral's scale.
    load_texture();
    show();
}

void BackgroundRunning::load_texture() {
    if (!Surface::exists()) return;
    // Tiles repeat across the screen, while a spiral is drawn as a single picture.
    const Texture::Kind kind{.repeats = gType < BGType::Forward};
    const bool is_large = TextureName.starts_with("spiral_");
    // The bundle keeps it for the whole run: a game that starts anew must not halt.
    const auto bundle = ResourceManager::GetInstance().loadAB(
        ResourceConst::StreamingAssets::BACKGROUNDTEXTURES() + TextureName);
    if (bundle)
        texture_ = bundle->texture(TextureName, kind, is_large ? Pixels::decode_flat : Pixels::decode);
    has_pattern_ = texture_ != nullptr;
    if (has_pattern_) return;
    log_error("there is no pattern " + TextureName);
    // One grey pixel keeps texture_ set, so show still works; has_pattern_ stays false and turns
    // pure_colors off.
    texture_ = std::make_shared<const Texture>(Pixels{1, 1, {128, 128, 128, 255}}, kind);
}

void BackgroundRunning::on_frame() {
    // Kept in units or degrees, not pixels: at speed 350 a step of 0.02 s adds 7.
    moved_ += static_cast<double>(BGSpeed) * static_cast<double>(Time::step());
    show();
}

void BackgroundRunning::show() const {
    if (!texture_) return;
    const glm::dvec2 screen = Surface::current().size();
    // Pixels in a unit: 2 on a screen 1536 pixels high, where 7 units are 14 pixels.
    const double unit = screen.y / screen_height;
    Backdrop& backdrop = Backdrop::current();
    backdrop.texture = texture_;
    backdrop.pure_colors = has_pattern_;
    if (gType >= BGType::Forward) {
        backdrop.kind = Backdrop::Kind::turning;
        // The smallest spiral just reaches the corners of the screen, however it is turned.
        backdrop.side = glm::length(screen) * spiral_scale_ / smallest_spiral;
        // The two spirals differ just in the sign of the angle.
        backdrop.degrees = gType == BGType::Forward ? -moved_ : moved_;
        backdrop.field = field_of(TextureName);
        return;
    }
    backdrop.kind = Backdrop::Kind::tiles;
    // A texture 256 pixels wide at tile_scale_ 0.5 and unit 2 is drawn 256 pixels wide.
    const glm::dvec2 tile = glm::dvec2(texture_->width(), texture_->height()) * tile_scale_ * unit;
    // Upwards it lies on its head, to the right it is mirrored.
    const bool turned = gType == BGType::Top;
    // A negative side flips the tile along that axis.
    backdrop.tile_size = {turned || gType == BGType::Right ? -tile.x : tile.x, turned ? -tile.y : tile.y};
    // Indexed by BGType from None to Right. It has no entry for the spirals, which have returned
    // above.
    static constexpr glm::dvec2 ways[] = {{0, 0}, {0, 1}, {0, -1}, {-1, 0}, {1, 0}};
    backdrop.offset = ways[static_cast<int>(gType)] * moved_ * unit;
}

}  // namespace vt
