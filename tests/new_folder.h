#pragma once

#include <stdlib.h>

#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <string>

namespace vt {

/// A folder of this test alone, below the temporary one. It goes with this object, so declare it before what
/// writes there.
class NewFolder {
  public:
    NewFolder() = default;
    /// The data folder of somebody who has played before.
    explicit NewFolder(const std::string& preferences) {
        std::ofstream(path / "preferences.json") << preferences;
    }
    ~NewFolder() {
        std::error_code gone_already;
        std::filesystem::remove_all(path, gone_already);
    }
    NewFolder(const NewFolder&) = delete;
    NewFolder& operator=(const NewFolder&) = delete;

    const std::filesystem::path path = make();

  private:
    static std::filesystem::path make() {
        std::string name = std::filesystem::temp_directory_path() / "vision-training-test-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("no new folder " + name);
        return name;
    }
};

}  // namespace vt
