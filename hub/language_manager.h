#pragma once

#include <map>
#include <string>

namespace vt {

/// Texts by key from a built-in file of "key=text" lines, loaded at the first question.
class LanguageManager {
  public:
    /// The text of that name, or the name itself when there is none.
    static std::string GetText(const std::string& name);
    static void LoadTxt();

  private:
    static inline std::map<std::string, std::string> _dictLang;
    static inline bool _needLoad = true;
};

}  // namespace vt
