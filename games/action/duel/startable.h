#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace vt::duel {

/// What has to begin when its screen is created.
class DuelmarkPlayerIStartable {
  public:
    virtual ~DuelmarkPlayerIStartable() = default;
    virtual void StartGame() = 0;
};

/// Stands on the root of every screen and begins what it lists, in that order.
class DuelmarkPlayerScriptStart : public Component, public DuelmarkPlayerIStartable {
  public:
    std::vector<Ref<Object>> startables;

    void StartGame() override {
        for (const Ref<Object>& object : startables) {
            const auto& components = object->components();
            for (std::size_t i = 0; i < components.size(); ++i)  // by index: a start may add some
                if (auto* startable = dynamic_cast<DuelmarkPlayerIStartable*>(components[i].get()))
                    startable->StartGame();
        }
    }
};

}  // namespace vt::duel
