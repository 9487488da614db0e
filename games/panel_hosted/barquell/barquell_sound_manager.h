#pragma once

#include "engine/platform/log.h"
#include "engine/platform/type_name.h"
#include "engine/scene/object.h"
#include "engine/sound/sound_source.h"

namespace vt::barquell {

/// Base of a component of which a scene has one. The first one stays.
template <class T>
class Barquell_SingletonComponent : public Component {
  public:
    static T* Instance() {
        if (!instance) instance = first_of<T>();
        if (!instance)
            log_warning("[SingletonComponent] Returning null instance for component of type " +
                        type_name(typeid(T)) + ".");
        return instance.get();
    }
    static bool Exists() { return static_cast<bool>(instance); }

  protected:
    void on_waking() override { SetInstance(); }
    bool SetInstance() {
        if (instance && instance.get() != this) {
            log_warning("[SingletonComponent] Instance already set for type " + type_name(typeid(T)));
            return false;
        }
        instance = static_cast<T*>(this);
        return true;
    }

  private:
    static inline Ref<T> instance;
};

/// The game's sounds by their numbers, and its music.
class Barquell_SoundManager : public Barquell_SingletonComponent<Barquell_SoundManager> {
  public:
    Ref<SoundSource> BGAudioSource;

    void on_started() override;

    static void SystemSound(int num);
    static void GameSound(int num);
    /// A scale upwards.
    static void ComboSound(int num);
    /// One of the two sounds of breaking bars.
    static void break_sound();
    void SoundPower(float power);
    void SwitchMusicCallback();
};

}  // namespace vt::barquell
