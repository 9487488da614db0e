/*
 * Shows a random word of praise with the matching voice, on one label that is used again each
 * time. Between two cheers the label is hidden by a scale of 0 and not switched off. The voice
 * alone can also be played, without any label.
 */
#include "games/common/praise.h"

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/build.h"
#include "hub/game.h"
#include "hub/game_date_manager.h"

namespace vt {
namespace {

struct Kind {
    const char* words;
    Color edge;
    const char* voice;
};
// The order matters: cheer() draws from the front of this list, so a smaller choice leaves out the
// later entries.
constexpr Kind all_kinds[Praise::kinds] = {{"真好", Color::hex(0x0a6b3c), "Good"},
                                           {"真棒", Color::hex(0x1c3f96), "Great"},
                                           {"太棒了", Color::hex(0x5a2a9c), "Excellent"},
                                           {"了不起", Color::hex(0x98280c), "Amazing"},
                                           {"不可思议", Color::hex(0x86185c), "Unbelievable"}};

}  // namespace

void Praise::cheer(int choice) {
    // The upper end is excluded: a choice of 3 gives index 0, 1 or 2. It should lie between 1 and
    // `kinds`, or the index could leave the table.
    const Kind& kind = all_kinds[Random::range(0, choice)];
    Label& label = need<Label>();
    label.text = kind.words;
    label.style.outline_color = kind.edge;
    need<SoundSource>().play(GameDateManager::GetSoundMusicDic(kind.voice));
    transform().set_local_scale(0);
    // Grows from nothing, a little beyond full size and back, within half a second, and vanishes
    // as soon as that ends.
    scale_to(object(), 1, 0.5f).ease(ease::out_back).then([this] { transform().set_local_scale(0); });
}

void praise_aloud() {
    hub::play(Random::pick(all_kinds).voice);
}

Praise& add_praise(Object& canvas, vec2 place) {
    Object& praise = ui::title(canvas, "Praise", "", Color::white)
                         .size(1200, 320)
                         .at(ui::Corner::centre, place)
                         .with([](Label& label) {
                             label.style.size = 160;  // larger ones would hide what comes next
                             label.style.outline = 14;
                             label.style.shadow = {0, -12};
                         });
    praise.transform().set_local_scale(0);
    praise.add<SoundSource>();
    // Goes on the same object as the label and the sound source, since cheer() looks for both
    // there.
    return praise.add<Praise>();
}

}  // namespace vt
