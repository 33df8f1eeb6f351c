// A game that ends in the middle of a lesson leaves the server anywhere between a deed and the report about it. These
// bring the two together again, so that the player owns just what the next lesson expects.
#pragma once
#include "engine/core/Task.h"
#include "protocol/tutorial/ETutorialStep.h"

namespace ZQ::Tutorial::LessonRepairs {

// What the lessons make, wear and hand in.
constexpr int MaterialId = 230001, CostumeId = 3301004, ChallengeId = 300001;

// The step after the last deed that the server has begun, where that is later than the reported one.
ETutorialStep StepOfDeeds(ETutorialStep reported);
// Does all that comes before the step and is still undone, in the lessons' order. False when the server refuses.
Task<bool> Run(ETutorialStep step);

}  // namespace ZQ::Tutorial::LessonRepairs
