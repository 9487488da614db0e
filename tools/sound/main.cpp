// Makes the sound effects of all tables and the music of all scores.

#include <cstdio>

#include "tools/content/road/workshop.h"
#include "tools/sound/effects/effect.h"
#include "tools/sound/music/performance.h"
#include "tools/sound/vorbis.h"

namespace content {
namespace {

constexpr float effect_quality = 0.5f, music_quality = 0.3f;

// Each effect becomes an order of its own, placed at its first layer, so every effect needs at
// least one.
void order_effects(Workshop& shop, const std::filesystem::path& folder, const Instruments& instruments) {
    for (const auto& file : files_named(folder, "sounds.txt"))
        for (const Effect& effect : read_effects(file))
            shop.order(effect.layers[0].place, "streaming/audioclip/soundmusic/" + effect.name + ".ogg",
                       effect.recipe(), [effect, &instruments] {
                           // The effect is copied because the loop's own is gone after its turn.
                           // The instruments are only referred to and must live until the work is
                           // done.
                           return encode_vorbis(render_effect(effect, instruments), effect_quality);
                       });
}

// Here a whole file is one piece: its text stands where an effect has its recipe, and its stem
// names the sound.
void order_music(Workshop& shop, const std::filesystem::path& folder, const Instruments& instruments) {
    for (const auto& file : files_named(folder, ".score"))
        shop.order({file, 1}, "streaming/audioclip/backgroundmusic/" + file.stem().string() + ".ogg",
                   read_file(file), [file, &instruments] {
                       return encode_vorbis(render_score(read_score(file), instruments), music_quality);
                   });
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    if (count != 4) {
        std::fprintf(stderr, "usage: build-sounds CONTENT FOLDER SOUNDFONT\n");
        return 2;
    }
    return content::run_tool([&] {
        // Declared before the shop, and so destroyed after it, because the orders refer to it.
        const content::Instruments instruments(arguments[3]);
        content::Workshop shop(arguments[2]);
        content::order_effects(shop, arguments[1], instruments);
        content::order_music(shop, arguments[1], instruments);
        return shop.finish();
    });
}
