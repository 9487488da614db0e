#pragma once

#include "games/common/singleton_component.h"

namespace vt::level_packs {

/// The one component of its type in a scene, in the newer generation. OnInitialize runs once, when the scene
/// first knows it: as it wakes, or earlier for somebody who asks for it. From its destruction on there is
/// none, though the others that end with it are still there.
template <class T, class Base = Component>
class ShuntboxSingletonComponent : public SingletonComponent<T, Base> {
  public:
    void Initialize() {
        if (initialized) return;
        OnInitialize();
        initialized = true;
    }

    /// Subclasses that override it call it, too.
    void on_destroyed() override {
        Base::on_destroyed();
        this->clear_instance();
    }

  protected:
    virtual void OnInitialize() {}
    void became_instance() override { Initialize(); }

  private:
    bool initialized = false;
};

/// The same without either, in the older generation.
template <class T, class Base = Component>
class LinePuzzleGame_SingletonComponent : public SingletonComponent<T, Base> {};

}  // namespace vt::level_packs
