#pragma once

#include <functional>

#include "engine/physics/touch.h"
#include "engine/scene/object.h"
#include "tests/engine/engine_fixture.h"

namespace vt {

/// Writes down all touches that its object hears, and may do something about them.
class Ears : public Component {
  public:
    static inline std::vector<std::string> heard;
    std::function<void(const Touch&)> on_enter;

    void on_trigger_enter(const Touch& touch) override { note("meets", touch); }
    void on_trigger_stay(const Touch& touch) override { note("stays with", touch); }
    void on_trigger_exit(const Touch& touch) override { note("leaves", touch); }
    void on_contact_enter(const Touch& touch) override { note("hits", touch); }
    void on_contact_stay(const Touch& touch) override { note("rests on", touch); }
    void on_contact_exit(const Touch& touch) override { note("lets go of", touch); }

  private:
    void note(const std::string& what, const Touch& touch) {
        heard.push_back(object().name() + " " + what + " " + touch.other.name());
        if (on_enter && (what == "meets" || what == "hits")) on_enter(touch);
    }
};

class PhysicsTest : public EngineTest {
  protected:
    PhysicsTest() { Ears::heard.clear(); }

    Object& make(const std::string& name, vec3 position, Object* parent = nullptr) {
        Object& object = Object::make(name, parent);
        object.transform().set_local_position(position);
        object.add<Ears>();
        return object;
    }
    /// Exactly one fixed step.
    void step() { engine_.frame(Time::fixed_step()); }
    static std::vector<std::string> heard() { return std::exchange(Ears::heard, {}); }
};

}  // namespace vt
