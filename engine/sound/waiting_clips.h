#pragma once

namespace vt {

/// Short sounds that were loaded and not heard yet. Inside the engine only.
struct WaitingClips {
    /// Decodes one of them: the first play then costs no time.
    static void decode_one();
};

}  // namespace vt
