// The thirteen tasks: what each is called, what it asks, and where its questions stand.
#pragma once

#include <span>

#include "games/brain/strings_for_tasks.h"
#include "games/brain/tasks/questions.h"

namespace vt::brain {

struct Task {
    const BrainGamesStringsForTasks::Task& texts;
    std::string_view title;
    std::string_view stem;    // of its stored keys and its icon
    int levels_with_keys;     // some have more than levels
    std::string_view layout;  // the field of its questions
    int levels;
    Question (*ask)(int level);
};

std::span<const Task> tasks();
/// The task of that name, to the letter; none otherwise.
const Task* find_task(std::string_view name);

constexpr int questions_in_level = 10;
constexpr int most_levels = 10;
constexpr int most_stars = 5;

}  // namespace vt::brain
