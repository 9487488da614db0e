/*
 * Gives the physics tests a common record of contacts. Ears turns each callback into a line such
 * as "ground hits crate" and puts it into one list for all objects, so the order between objects
 * shows as well. PhysicsTest empties that list at the start, makes objects that carry Ears, and
 * hands the lines out through heard().
 */
#pragma once

#include <functional>

#include "engine/physics/contact.h"
#include "engine/scene/object.h"
#include "tests/engine/engine_fixture.h"

namespace vt {

/// Writes down all contacts that its object hears, and may do something about them.
class Ears : public Component {
  public:
    static inline std::vector<std::string> heard;
    std::function<void(const Contact&)> on_enter;

    void on_trigger_enter(const Contact& contact) override { note("meets", contact); }
    void on_trigger_stay(const Contact& contact) override { note("stays with", contact); }
    void on_trigger_exit(const Contact& contact) override { note("leaves", contact); }
    void on_contact_enter(const Contact& contact) override { note("hits", contact); }
    void on_contact_stay(const Contact& contact) override { note("rests on", contact); }
    void on_contact_exit(const Contact& contact) override { note("lets go of", contact); }

  private:
    void note(const std::string& what, const Contact& contact) {
        heard.push_back(object().name() + " " + what + " " + contact.other.name());
        // The line is written before the handler runs, so a handler may hide or destroy objects
        // without losing it.
        if (on_enter && (what == "meets" || what == "hits")) on_enter(contact);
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
    // Takes the lines out, so each call returns what came since the last one.
    static std::vector<std::string> heard() { return std::exchange(Ears::heard, {}); }
};

}  // namespace vt
