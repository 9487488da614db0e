/*
 * Passes the engine's frame steps on to the 2D and 3D physics spaces. The 2D space lives as long
 * as the system, while the 3D one is looked up in each call and passed over if there is none.
 */
#include "engine/physics/physics_system.h"

#include "engine/engine.h"
#include "engine/physics/space2.h"
#include "engine/physics/space3.h"
#include "engine/physics/under_pointer.h"
#include "engine/scene/clocks.h"

namespace vt {
namespace {

class PhysicsSystem : public System {
  public:
    PhysicsSystem() { PointerTargets::set_world(find_under_pointer); }
    ~PhysicsSystem() override {
        // Unhooked first, so that the pointer no longer asks spaces that are about to end.
        PointerTargets::set_world(nullptr);
        Space3::end();
    }
    void begin_frame() override {
        space2_.begin_frame();
        if (Space3* space3 = Space3::if_any()) space3->begin_frame();
    }
    void fixed_step() override {
        space2_.fixed_step();
        if (Space3* space3 = Space3::if_any()) space3->fixed_step();
    }
    void point() override {
        const Clocks& clocks = Clocks::current();
        // With 0.005 owed and a fixed step of 0.02 the share is 0.25; both spaces get the same
        // one.
        const float share = static_cast<float>(clocks.owed / clocks.fixed_step);
        space2_.show_between(share);
        if (Space3* space3 = Space3::if_any()) space3->show_between(share);
    }
    void reset_for_run() override {
        space2_.set_gravity(Space2::default_gravity);
        if (Space3* space3 = Space3::if_any()) space3->set_gravity(Space3::default_gravity);
        // The ignored pairs are global and would otherwise last into the next run.
        LayerPairs::reset();
    }

  private:
    Space2 space2_;
};

}  // namespace

std::unique_ptr<System> make_physics_system() {
    return std::make_unique<PhysicsSystem>();
}

}  // namespace vt
