// The stops on the way of a child: each brings something new, and the next run begins at the last one.
#pragma once

#include <vector>

#include "engine/ui/build.h"
#include "games/panel_hosted/critterton/critterton_rules.h"
#include "hub/panel_hosted/ugui_main_base.h"

namespace vt::critterton {

/// What a level asks for besides the drag.
struct Task {
    int strangers = 0;    // others who stand about; the window shows who is called for
    bool hides = false;   // they duck in one bush and come up in another
    bool shy = false;     // the animal runs from the window until it is out of breath
    bool night = false;   // all are shadows until the window's lantern is near
    bool riddle = false;  // the window shows no more than the shadow of who is called for
    bool follow = false;  // those who were caught walk behind the window
    int stop = 0;
};

struct Stop {
    const char* name;
    const char* picture;
    const char* news;  // what is new there
};

constexpr int stops = 8;
const Stop& stop_at(int number);

/// The levels of a run that begins at a stop. Behind the last stop all is mixed, anew for each run.
std::vector<Task> levels_from(int stop);

/// Kept from run to run.
class Journey {
  public:
    /// Where the next run begins.
    static int place();
    static int farthest();
    /// True when nobody has been there before.
    static bool come_to(int stop);
    /// At the end of a run. They are counted beside the last stop.
    static void win_trophy();

    /// A card with all stops; those ahead are shadows. `chosen` gets an open one.
    static ui::Made<RoundBox> show(Object& parent, std::string_view title, int columns,
                                   std::function<void(int)> chosen = {});
};

/// Puts a card beside the start panel's, where the next run's first stop can be chosen.
void add_journey(UGUI_MainBase& panel);

}  // namespace vt::critterton
