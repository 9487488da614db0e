#pragma once

namespace vt::penguin {

/// What outlives a level's scene, but not the process.
struct PA_GlobalValue {
    static inline int levelPlaying = 1;
    static inline int worldPlaying = 1;
    static inline bool checkpoint = false;
    static inline bool isUsingJetpack = false;
    static inline int checkpointstars = 0;
    static inline int checkpointbullet = 0;
    static inline int checkpointscore = 0;

    /// The next run begins at the level's start.
    static void forget_checkpoint() { checkpoint = isUsingJetpack = false; }
};

}  // namespace vt::penguin
