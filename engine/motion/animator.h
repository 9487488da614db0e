#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/clip.h"

namespace vt {

class System;

/// Plays the clips of an object, one at a time, by the names of its states. Changes from state to state
/// follow triggers, switches and the ends of clips:
///
///     animator.state("Idle", idle).state("Jump", jump).start_in("Idle");
///     animator.on_trigger("Jump", "Jump").at_end("Jump", "Idle");
///     animator.trigger("Jump");
///
/// A finished clip stays at its end.
class Animator : public Component {
  public:
    Animator& state(std::string name, std::shared_ptr<const Clip> clip);
    /// The state that it plays whenever it is enabled.
    Animator& start_in(std::string state);
    /// Changes to a state when the trigger is raised; only from the state `from` where one is given.
    Animator& on_trigger(std::string trigger, std::string to, std::string from = {});
    /// Changes to a state while a switch stands so.
    Animator& on_switch(std::string name, bool on, std::string to, std::string from = {});
    /// Changes to a state when the clip of another has ended.
    Animator& at_end(std::string from, std::string to);

    /// Plays a state from its start, also when it is the current one. An unknown name is logged and changes
    /// nothing.
    void play(std::string_view state);
    /// Raises a trigger, which waits for a state that answers to it.
    void trigger(std::string_view name);
    void set_switch(std::string_view name, bool on);
    /// 2 plays twice as fast; 0 stands still.
    void set_speed(float speed) { speed_ = speed; }
    /// Goes on while the time scale is 0.
    void set_real_time(bool real_time) { real_time_ = real_time; }

    /// The current state; empty when it plays none.
    std::string_view current() const {
        return current_ ? std::string_view(current_->name) : std::string_view();
    }
    /// How far the current clip is: 0 to 1; a looping one counts on.
    float share() const;
    /// Whether the current clip has come to its end.
    bool finished() const;
    /// The length of a state's clip in seconds, or 0 when there is no such state.
    float seconds(std::string_view state) const;

    void on_enabled() override;
    void on_disabled() override;
    /// Moves the clip on by this frame's time.
    void advance();

  private:
    struct State {
        std::string name;
        std::shared_ptr<const Clip> clip;
    };
    enum class Cause { trigger, switched, end };
    struct Change {
        Cause cause;
        std::string name;  // of the trigger or the switch
        bool on;
        std::string from;  // empty: any state
        std::string to;
    };

    const State* find(std::string_view state) const;
    bool due(const Change& change) const;
    void change_state();
    void move_on(float seconds);

    std::vector<std::unique_ptr<State>> states_;
    std::vector<Change> changes_;
    std::vector<std::string> triggers_;  // raised and not yet answered
    std::vector<std::string> switches_;  // those that are on
    std::string start_;
    const State* current_ = nullptr;
    double at_ = 0;  // seconds since the state began: a looping one counts on for hours
    float speed_ = 1;
    bool real_time_ = false;
};

std::unique_ptr<System> make_animation_system();

}  // namespace vt
