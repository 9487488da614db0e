#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/scene/sequence.h"

namespace vt {

/// All running sequences. Inside the engine only; components use Component::run.
class Sequences {
  public:
    enum class Phase { frame, fixed_step, end_of_frame };

    Ref<SequenceRun> run(Component& owner, Sequence sequence, std::string name);
    /// Resumes those whose wait is over in this phase of the frame.
    void resume_due(Phase phase);
    void stop(SequenceRun& run);
    void stop_all(const Component& owner);
    void stop_named(const Component& owner, std::string_view name);
    /// Frees ended ones.
    void clean_up();

    static std::int64_t pass() { return pass_; }

  private:
    void resume(SequenceRun& run);
    void end(SequenceRun& run);
    template <class Meant>
    void stop_each(Meant meant);
    bool due(const SequenceRun& run, Phase phase) const;

    static inline std::int64_t pass_ = 0;
    std::vector<std::unique_ptr<SequenceRun>> runs_;
    bool untidy_ = false;
};

}  // namespace vt
