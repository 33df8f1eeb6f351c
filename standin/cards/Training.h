// The training ladder of a card.
#pragma once
#include "standin/Call.h"

namespace standin {

// The steps of one level in their order; none when the card has no such level.
std::vector<Row> TrainingSteps(const Call& call, const Card& card, int level);
int PointsOf(const std::vector<Row>& steps);
// A complete level hands over to the next one as soon as further copies of the card have opened it.
void EnterNextLevel(const Call& call, Card& card);
// Opens the stories of a card up to that level; those of the first come with the card. Where a level has a mission, the
// story is its reward.
void OpenStories(Call& call, int mCardId, int level);

}  // namespace standin
