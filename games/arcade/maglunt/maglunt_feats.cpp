/*
 * Provides the rewards along the way: arches that show a score and greet the craft, and short
 * words with stars or a sound for feats. An arch is made once with make_gate, gets its score and
 * colour from label_gate, and then runs by itself: its Gate component watches the craft each
 * frame, keeps the number up to date and celebrates once. Enabling it again makes it ready for
 * another greeting. The show functions keep no state and act at once.
 */
#include "games/arcade/maglunt/maglunt_feats.h"

#include <iterator>
#include <string>
#include <utility>

#include "engine/draw/particles.h"
#include "engine/draw/world_text.h"
#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/ui/build.h"
#include "games/arcade/maglunt/maglunt_game_manager.h"
#include "games/arcade/maglunt/maglunt_models.h"
#include "games/arcade/maglunt/maglunt_path.h"
#include "games/arcade/maglunt/maglunt_player_controller.h"
#include "hub/game.h"

namespace vt::maglunt {
namespace {

constexpr float post_place = path_edge + 1.1f;  // clear of what stands at the edge
constexpr float gate_height = 8;

const Color gold = Color::hex(0xffd23f), light = Color::hex(0xfff6e2);

void throw_stars(vec3 place, vec3 area, int count) {
    throw_particles(place, count,
                    {.life = {0.5f, 1.1f},
                     .speed = {3, 9},
                     .size = {0.25f, 0.6f},
                     .color = gold,
                     .colors = {gold, light, Color::white},
                     .area = area,
                     .gravity = {0, -5, 0},
                     .drag = 1,
                     .glow = 0.5f,
                     .deep = true});
}

/// A word that flies along with the craft; its place is from the middle of the screen.
void say(vec2 place, std::string_view word, float size) {
    // The word is hung on the object called "Guide", which has to be in the scene, as the result
    // of the search is used unasked.
    ui::floating_text(*find_object("Guide"), place, word, look::gold, size);
}

/// Greets the craft once, as the point is made that it promises and before it is out of view.
class Gate : public Component {
  public:
    int packs = 0;

    // Undoes what a greeting leaves behind, so that one gate can serve again and again: the words
    // were faded to alpha 0, and greeted_ would keep on_frame from doing anything. With shown_ at
    // -1 the text is written afresh, even if the score is the one shown last time.
    void on_enabled() override {
        greeted_ = false;
        shown_ = -1;
        WorldText& words = object().at("Words").need<WorldText>();
        words.set_color(words.color().with_alpha(1));
    }
    void on_frame() override {
        constexpr float before = 18;
        const vec3 place = transform().position();
        const MagluntPlayerController& craft = *MagluntGameManager::Instance->playerController;
        if (greeted_ || !MagluntGameManager::is_playing()) return;
        WorldText& words = object().at("Words").need<WorldText>();
        // The lasers' share can still grow while the gate is in view, so the sum is taken each
        // frame, but the text is set only when it changes. With packs = 30 and 4 shot it reads 34;
        // if one more is shot it becomes 35. With packs = 0 the word for the start stands there
        // instead of a number.
        if (const int score = packs + craft.shot(); score != std::exchange(shown_, score))
            words.text = packs > 0 ? std::to_string(score) + " 分" : "出发！";
        // The greeting begins 18 units ahead of the arch: for a gate at x = 100, in the first
        // frame with the craft at 82 or beyond.
        if (craft.transform().position().x < place.x - before) return;
        greeted_ = true;
        fade_to(words, 0, 0.25f);  // or it would run into the score at the top
        for (const float side : {-1.0f, 1.0f})
            throw_stars(place + vec3(0, gate_height * 0.6f, side * post_place), {0.5f, 5, 0.5f}, 26);
        // The arch flashes at full glow and dies down to none. need<Model>() is asked for again at
        // each step of the change.
        change_value(
            need<Model>(), 1, 0, 0.8f, [this](float glow) { need<Model>().glow = glow; }, "glow");
        hub::play("LevelUp", 0.6f);
    }

  private:
    bool greeted_ = false;
    int shown_ = -1;
};

// Built once and shared by all gates; what differs between them, the tint and the words, is set on
// the object and not in the mesh.
const MeshPtr& gate_mesh() {
    using namespace solids;
    static const MeshPtr mesh = [] {
        Solid all = box({0.5f, 0.6f, 2 * post_place}, 0.1f).at({0, gate_height, 0}).coloured(light);
        for (const float side : {-1.0f, 1.0f}) {
            // Each post is 10 long with its middle at y = 3, so it reaches from -2, below the
            // path, up to the beam at 8. The ball on top sits at 8.5.
            const vec3 foot(0, 0, side * post_place);
            all +=
                cylinder(0.26f, gate_height + 2).at(foot + vec3(0, gate_height / 2 - 1, 0)).coloured(light);
            all += ball(0.6f).at(foot + vec3(0, gate_height + 0.5f, 0)).coloured(gold).glowing(0.7f);
        }
        // Eleven lights, 1.45 apart, from z = -7.25 to 7.25. They hang just under the beam and a
        // little towards the coming craft, which flies along x.
        for (int i = -5; i <= 5; ++i)
            all += ball(0.22f, 1)
                       .at({-0.3f, gate_height - 0.35f, 1.45f * static_cast<float>(i)})
                       .coloured(gold)
                       .glowing(1);
        return passed_by(*outlined(*all.mesh(), 0.07f, Color::hex(0x1a2038)), {-camera_aside, camera_aside});
    }();
    return mesh;
}

}  // namespace

Object& make_gate() {
    Model& gate = Model::make("Gate", gate_mesh());
    gate.rim = 0;
    add_trigger(gate.object(), vec3(0.5f));  // for what takes it back
    gate.object().add<Gate>();
    Object& words = Object::make("Words", gate.object());
    // Slightly before the arch as the craft comes, and below the beam, at y = 6.3. The turn about
    // y sets the text across the path instead of along it.
    words.transform().set_local_position({-0.4f, gate_height - 1.7f, 0});
    words.transform().set_local_degrees({0, 90, 0});
    words.add<WorldText>([](WorldText& text) {
        text.style = {.size = 2.9f,
                      .weight = Weight::title,
                      .color = Color::hex(0xffe695),
                      .outline = 0.2f,
                      .outline_color = Color::hex(0x3a2410)};
    });
    return gate.object();
}

// Sets only the number and the colour. The text follows in the gate's next frame in play, when
// on_frame finds a sum other than the one shown.
void label_gate(Object& gate, int packs, int number) {
    const Color colors[] = {Color::white, Color::hex(0xffe08a), Color::hex(0xffb3d1), Color::hex(0xa9e6ff)};
    gate.need<Gate>().packs = packs;
    // Goes round the four colours: number 6 gives 6 % 4 = 2, the third.
    gate.need<Model>().tint = colors[static_cast<std::size_t>(number) % std::size(colors)];
}

// side mirrors both effects: at -1 the word stands at x = -420 on the screen and the stars come
// from z - 0.8, one unit ahead of the craft.
void show_close_call(vec3 craft, float side) {
    say({420 * side, -200}, "好险！", 110);
    throw_stars(craft + vec3(1, 0, 0.8f * side), vec3(0.3f), 12);
    hub::play("Whoosh", 0.7f);
}

void show_faster(int score) {
    say({-560, 260}, std::to_string(score) + "分，加速！", 110);
    hub::play("TunnelFaster", 0.8f);
}

void show_row_of_coins(int count) {
    say({330, -330}, "连收" + std::to_string(count) + "枚！", 90);
}

}  // namespace vt::maglunt
