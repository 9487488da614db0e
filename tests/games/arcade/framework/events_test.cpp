/*
 * Checks the order in which subscribers are called, and what happens when they leave or subscribe
 * twice. Listeners write their name and the number they got into one shared list, which the
 * fixture clears before each test, while the event itself outlives the tests.
 */
#include "games/arcade/framework/events.h"

#include "tests/engine/engine_fixture.h"

namespace vt::drift_car {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

Event<int> event{"TestEvent"};
std::vector<std::string> heard;

class Listener : public Component {
  public:
    void Hear(int number) { heard.push_back(object().name() + std::to_string(number)); }
    void HearOnce(int number) {
        Hear(number);
        // Unsubscribes from within the call, so the list of handlers changes while it is being
        // worked through; a, which comes after b, must still be heard.
        event -= handler<&Listener::HearOnce>(*this);
    }
};

class EventsTest : public EngineTest {
  protected:
    EventsTest() { heard.clear(); }

    Listener& a_ = Object::make("a").add<Listener>();
    Listener& b_ = Object::make("b").add<Listener>();
    Listener& c_ = Object::make("c").add<Listener>();
};

TEST_F(EventsTest, TheNewestHearsFirstAlsoWhereOneLeavesMeanwhile) {
    event += handler<&Listener::Hear>(a_);
    event += handler<&Listener::HearOnce>(b_);
    event += handler<&Listener::Hear>(c_);
    c_.object().set_active(false);
    event.Call(1);
    event.Call(2);
    EXPECT_THAT(heard, ElementsAre("c1", "b1", "a1", "c2", "a2")) << "hidden ones hear, too";

    heard.clear();
    destroy_now(a_.object());
    destroy_now(c_.object());
    event.Call(3);
    // Destroyed components are gone from the event without any unsubscribing.
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(EventsTest, ADoubleSubscriptionWorksTwiceAndIsLogged) {
    event += handler<&Listener::Hear>(a_);
    event += handler<&Listener::HearOnce>(a_);
    EXPECT_THAT(logged(), IsEmpty()) << "another operation of the same component";
    event += handler<&Listener::Hear>(a_);
    EXPECT_THAT(logged(), ElementsAre("Event duplicate subscription detected: TestEvent"));
    event.Call(1);
    event -= handler<&Listener::Hear>(a_);
    event.Call(2);
    // Two Hear and one HearOnce give three "a1". HearOnce has then left by itself and the removal
    // takes away one of the two Hear, so "a2" comes once.
    EXPECT_THAT(heard, ElementsAre("a1", "a1", "a1", "a2"));
}

}  // namespace
}  // namespace vt::drift_car
