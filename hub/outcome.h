#pragma once

#include <string>

#include "engine/scene/object.h"

namespace vt {

/// How a run ended. The table in outcome.cpp holds the picture, the word and the colour of each, for both
/// result panels.
enum class Outcome { new_record, passed, lost, ended };

/// A part that fills its parent with the outcome's picture and its word below.
Object& add_outcome(Object& parent, const std::string& name, Outcome outcome);

}  // namespace vt
