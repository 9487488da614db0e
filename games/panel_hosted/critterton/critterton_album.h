// The golden animals that were ever caught, kept from run to run.
#pragma once

#include "engine/ui/build.h"
#include "hub/panel_hosted/ugui_main_base.h"

namespace vt::critterton {

class Album {
  public:
    explicit Album(int set = 0);
    bool has(int animal) const { return caught_ >> animal & 1; }
    int count() const;
    void add(int animal);
    /// A card with all of the set, those that are still missing as shadows.
    ui::Made<RoundBox> show(Object& parent, const std::string& title) const;

  private:
    int set_;
    int caught_;
};

/// Puts a button beside the start panel's card that opens the albums of both sets.
void add_album_button(UGUI_MainBase& panel);

}  // namespace vt::critterton
