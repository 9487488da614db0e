/*
 * Decides which section of the course comes next, when it is due and where it goes. Lists hold
 * pointers to sections and are narrowed down by difficulty and chance before one is drawn. The
 * places are reckoned from the newest section or the ball.
 */
#include "games/arcade/twin_ball/course.h"

#include <algorithm>

#include "engine/motion/easing.h"
#include "engine/scene/random.h"

namespace vt::twin_ball {
namespace {

// Below its middle: the next section is made out of sight, while the newest one still reaches far above the
// balls.
constexpr float radial = section_reach - 8;
constexpr float section_gap = section_reach + 11.2f;
constexpr float finish_gap = finish_reach + 10;

template <class Keep>
SectionList chosen(const SectionList& list, Keep keep) {
    SectionList kept;
    std::copy_if(list.begin(), list.end(), std::back_inserter(kept), keep);
    return kept;
}

}  // namespace

SectionList weighted_list(const std::vector<Section>& sections) {
    SectionList list;
    // A section with chance 3 is entered three times. The entries point into the given vector,
    // which must outlive the list and not be changed.
    for (const Section& section : sections) list.insert(list.end(), section.spawnChance, &section);
    return list;
}

SectionList GetSectionByDiffLevel(const SectionList& list, int difficultLevel) {
    return chosen(list, [&](const Section* each) { return each->difficultLevel == difficultLevel; });
}
SectionList GetSectionByChance(const SectionList& list, int chance) {
    return chosen(list, [&](const Section* each) { return each->spawnChance == chance; });
}

int tier_of(float drawn) {
    // A fifth of the draws each for 1 and 2, the rest for 3.
    return drawn <= 0.2f ? 1 : drawn <= 0.4f ? 2 : 3;
}

const Section* draw_section(const SectionList& list) {
    SectionList candidates = GetSectionByChance(list, tier_of(Random::real(0, 1)));
    // Where the drawn tier has no section, tier 1 steps in; if that is empty too, the caller gets
    // null.
    if (candidates.empty()) candidates = GetSectionByChance(list, 1);
    if (candidates.empty()) return nullptr;
    return candidates[Random::range(0,
                                    static_cast<int>(candidates.size()) - 1)];  // never the last of several
}

int section_count(int level) {
    // Whole division: 6 sections up to level 19, 7 from level 20.
    return level / 20 + 6;
}
int difficulty_of(int number) {
    // Numbers count from 1 and go round: 1, 2, 3, then 4 is 1 again.
    return (number - 1) % 3 + 1;
}

bool is_next_due(float newest, float ball) {
    return ball > newest + radial - 1;
}
float next_place(float newest, int level) {
    // Every ten levels bring the sections 0.1 closer together: level 25 takes off 0.3.
    return newest + radial + section_gap + 2.2f - static_cast<float>(level / 10 + 1) * 0.1f;
}
float finish_place(float ball) {
    return ball + finish_gap + 1;
}

float glide(float height, float& velocity, float step) {
    // The target keeps 0.25 below the present height, so it is never reached and the glide goes
    // on.
    return smooth_damp(height, height - 0.25f, velocity, 0.1f, step);
}

}  // namespace vt::twin_ball
