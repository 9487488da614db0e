#pragma once

namespace vt {

/// The global volume, from 0 to 1.
class Sound {
  public:
    static float volume() { return volume_; }
    static void set_volume(float volume) { volume_ = volume; }

  private:
    static inline float volume_ = 1;
};

}  // namespace vt
