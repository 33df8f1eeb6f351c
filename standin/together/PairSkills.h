// The skills that are learnt by cooking together: what a dish teaches, and what they are worth.
#pragma once
#include "standin/Call.h"

namespace standin {

// What the recipe teaches `cook` beside `partner`. `share` is the cook's part of the ingredients by their weights, in
// parts of 10,000; `fondness` the rate that their friendship adds.
int SkillPointsFor(const Call& cook, const Call& partner, const Row& recipe, int share, int fondness);
// That rate; 0 between strangers.
int FondnessRate(const Call& guest, const Call& host);

// The points stop at the end of a level that the player's rank has not opened, and at the end of the last.
void Learn(Call& call, int skill, int points);
// What the level reached adds to the card skill of the same number.
int PairSkillRate(const Call& call, int skill);
// As "TogetherSkillInfo" lists them.
Json SkillList(const Call& call);

}  // namespace standin
