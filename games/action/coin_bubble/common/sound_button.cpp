/*
 * Builds a button with two DBXToggleSound components on its icon, one for effects and one for
 * music, and makes the two tagged objects whose sources they find by tag.
 */
#include "games/action/coin_bubble/common/sound_button.h"

#include "engine/storage/preferences.h"
#include "games/action/coin_bubble/common/sounds.h"
#include "games/common/switch_icon.h"
#include "hub/game.h"

namespace vt::coin_bubble {

ui::Made<Button> add_sound_button(Object& parent) {
    auto button = ui::icon_button(parent, "ButtonSound", "sound", ui::Style::plain);
    Object& icon = button.object().at("Icon");
    // A click flips both toggles separately. They stay in step because both start from the same
    // stored setting, and each writes 0 or 1 under the key that the icon reads.
    for (const char* tag : {effects_tag, music_tag}) {
        DBXToggleSound& toggle =
            icon.add<DBXToggleSound>([tag](DBXToggleSound& it) { it.soundObjectTag = tag; });
        button.click([&toggle] { toggle.ToggleSound(); });
    }
    show_switch(button, "sound", [] { return Preferences::real(sound_key, 1) == 1; });
    return button;
}

Object& make_effects_source() {
    Object& object = Object::make(effects_tag);
    object.set_tag(effects_tag);
    object.add<SoundSource>();
    return object;
}

Object& make_music() {
    Object& object = Object::make(music_tag);
    object.set_tag(music_tag);
    hub::add_music(object, hub::random_music()).set_volume(1);
    object.add<DBXGlobalMusic>();
    return object;
}

}  // namespace vt::coin_bubble
