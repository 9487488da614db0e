#pragma once

#include <string>
#include <vector>

#include "engine/scene/callbacks.h"
#include "engine/ui/part.h"

namespace vt {

class Label;

/// One of several texts, chosen from a list that opens over everything. Its own child "Caption" shows the
/// choice.
class DropDown : public Component {
  public:
    Callbacks<int> changed;

    const std::vector<std::string>& options() const { return options_; }
    void set_options(std::vector<std::string> options);
    int value() const { return value_; }
    /// Tells its handlers only what the player does, not what is set here.
    void set_value(int value);
    /// The chosen text; empty without options.
    const std::string& caption() const;

    void open();
    void close();
    bool is_open() const { return static_cast<bool>(list_); }

    void on_started() override;
    void on_disabled() override { close(); }

  private:
    Label* caption_label() const;
    void show();
    void choose(int value);

    std::vector<std::string> options_;
    int value_ = 0;
    Ref<Object> list_;
};

}  // namespace vt
