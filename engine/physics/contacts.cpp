/*
 * Turns the touching pairs that add gathers into enter, stay and exit callbacks. tell sorts and
 * merges them, matches them against the pairs told last time, calls both sides, and then keeps
 * this step's pairs for the next comparison. forget cuts in when a collider goes, perhaps from
 * inside one of those callbacks. That is why entries are only marked, not erased, while telling_
 * is set, and why told records which pairs are still owed an exit.
 */
#include "engine/physics/contacts.h"

#include <algorithm>

#include "engine/scene/world.h"

namespace vt {
namespace {

struct Callback {
    void (Component::*call)(const Contact&);
    const char* name;
};

// Pair::trigger picks the row and Moment the column, so the order must stay enter, stay, exit: a
// trigger pair that ends reads callbacks[1][2].
constexpr Callback callbacks[2][3] = {{{&Component::on_contact_enter, "on_contact_enter"},
                                       {&Component::on_contact_stay, "on_contact_stay"},
                                       {&Component::on_contact_exit, "on_contact_exit"}},
                                      {{&Component::on_trigger_enter, "on_trigger_enter"},
                                       {&Component::on_trigger_stay, "on_trigger_stay"},
                                       {&Component::on_trigger_exit, "on_trigger_exit"}}};

void tell(const Object& object, const Callback& callback, const Contact& contact) {
    // By index: who hears it may add components.
    const auto& components = object.components();
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        if (component.wants(wants_contacts) && component.active())
            World::guarded(component, callback.name, [&] { (component.*callback.call)(contact); });
    }
}

bool hears(const Object& object) {
    for (const auto& component : object.components())
        if (component->wants(wants_contacts)) return true;
    return false;
}

}  // namespace

bool Contacts::anybody_hears(const Collider& collider) {
    const Body* body = collider.body();
    // The body's object is asked too, because tell_side passes on to it what its colliders on
    // other objects touch.
    return hears(collider.object()) ||
           (body && &body->object() != &collider.object() && hears(body->object()));
}

void Contacts::add(Collider& a, Collider& b, bool trigger, vec3 point, vec3 push, vec3 velocity) {
    const auto found = static_cast<std::uint32_t>(pairs_.size());
    // The lower number goes first, so a pair found as (7, 3) gets the same key as (3, 7). Changing
    // sides turns both vectors round, since they are kept as a sees them.
    if (a.number() < b.number())
        pairs_.push_back({&a, &b, trigger, found, point, push, velocity});
    else
        pairs_.push_back({&b, &a, trigger, found, point, -push, -velocity});
}

void Contacts::compare_with_last() {
    const auto same = [](const Pair& a, const Pair& b) { return a.key() == b.key(); };
    // Equal keys fall back to the order of adding. unique keeps the first of equals, so the point
    // found first survives.
    std::sort(pairs_.begin(), pairs_.end(), [](const Pair& a, const Pair& b) {
        return a.key() != b.key() ? a.key() < b.key() : a.found < b.found;
    });
    pairs_.erase(std::unique(pairs_.begin(), pairs_.end(), same), pairs_.end());

    auto last = last_.begin();
    // Both lists are sorted by key, so one walk is enough. With 1, 3, 5 last time and 3, 4 now, 1
    // has ended, 3 goes on, 4 stays fresh, and 5 is left for the insert below.
    for (Pair& pair : pairs_) {
        while (last != last_.end() && last->key() < pair.key()) ended_.push_back(*last++);
        if (last == last_.end() || !same(*last, pair)) continue;
        pair.fresh = false;
        // last_ holds only told pairs, so this one has had its enter and is owed an exit.
        pair.told = true;
        ++last;
    }
    ended_.insert(ended_.end(), last, last_.end());
    last_.clear();
}

void Contacts::tell() {
    // Whoever hears it may hide and destroy: a pair counts only while both are there.
    const auto here = [](const Collider& side) { return side.active() && !side.object().doomed(); };
    const auto both_here = [&](const Pair& pair) { return here(*pair.a) && here(*pair.b); };
    compare_with_last();
    telling_ = true;
    for (Pair& pair : pairs_) {
        if (!pair.fresh || !both_here(pair)) continue;
        // Set before the calls: if one of them destroys a collider, forget must find the pair told
        // to send its exit.
        pair.told = true;
        tell_both(pair, Moment::enter);
    }
    for (const Pair& pair : pairs_)
        if (!pair.fresh && both_here(pair)) tell_both(pair, Moment::stay);
    // No check that both are here: a side that was switched off is a reason for an exit. Pairs
    // that forget has dealt with are no longer told.
    for (const Pair& pair : ended_)
        if (pair.told) tell_both(pair, Moment::exit);
    telling_ = false;

    // A pair passed over above was never told. Dropped here, it counts as fresh if it is found
    // again next step, and gets its enter then.
    std::erase_if(pairs_, [](const Pair& pair) { return !pair.told; });
    last_.swap(pairs_);
    pairs_.clear();
    ended_.clear();
}

void Contacts::tell_both(const Pair& pair, Moment moment) {
    tell_side(pair, true, moment);
    tell_side(pair, false, moment);
}

void Contacts::tell_side(const Pair& pair, bool first, Moment moment) {
    Collider& own = first ? *pair.a : *pair.b;
    Collider& other = first ? *pair.b : *pair.a;
    const float sign = first ? 1.0f : -1.0f;
    const Contact contact{other.object(), own, other, pair.point, pair.push * sign, pair.velocity * sign};
    const Callback& callback = callbacks[pair.trigger][static_cast<int>(moment)];
    const Body* body = own.body();
    vt::tell(own.object(), callback, contact);
    // A body hears what its colliders on objects below it touch.
    if (body && &body->object() != &own.object()) vt::tell(body->object(), callback, contact);
}

void Contacts::forget(Collider& collider) {
    for (auto* list : {&last_, &pairs_, &ended_}) {
        for (std::size_t i = 0; i < list->size(); ++i) {
            Pair& pair = (*list)[i];
            if (!pair.told || !pair.involves(collider)) continue;
            // Cleared before the call, so that a callback that leads back here doesn't send the
            // same exit twice.
            pair.told = false;
            // Only the side that remains hears it: when b goes, first is true and a is told.
            if (!World::current().clearing()) tell_side(pair, pair.b == &collider, Moment::exit);
        }
        // The loops in tell still walk these lists while telling_ is set. The marked pairs then
        // fall out at the end of tell.
        if (!telling_) std::erase_if(*list, [&](const Pair& pair) { return pair.involves(collider); });
    }
}

}  // namespace vt
