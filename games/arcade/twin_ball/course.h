// How the course grows: which section comes next, and where.
#pragma once

#include "games/arcade/twin_ball/sections.h"

namespace vt::twin_ball {

using SectionList = std::vector<const Section*>;

/// Each section as often as its chance says.
SectionList weighted_list(const std::vector<Section>& sections);
SectionList GetSectionByDiffLevel(const SectionList& list, int difficultLevel);
SectionList GetSectionByChance(const SectionList& list, int chance);
/// The tier that a number from 0 to 1 stands for.
int tier_of(float drawn);
/// One of a difficulty's list, none where it has nothing to offer.
const Section* draw_section(const SectionList& list);

/// The regular sections of a level.
int section_count(int level);
/// The difficulty of the section of that number, from 1 on.
int difficulty_of(int number);

// Half the height of a section and of the finish.
constexpr float section_reach = section_height / 2;
constexpr float finish_reach = 0.5f;

/// Whether the newest section has come down so far that the next one is due.
bool is_next_due(float newest, float ball);
float next_place(float newest, int level);
float finish_place(float ball);

/// One frame of the course's glide.
float glide(float height, float& velocity, float step);

}  // namespace vt::twin_ball
