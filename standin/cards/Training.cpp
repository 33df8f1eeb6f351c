/*
 * Reads a card's ladder from the card_base table, where the rows of one group stand for its
 * levels, and moves the card up it. EnterNextLevel compares the card's points with the sum that
 * PointsOf makes of the steps from TrainingSteps, and changes the card in place. OpenStories walks
 * the same rows by itself and hands the stories to AddStory.
 */
#include "standin/cards/Training.h"

#include <algorithm>

#include "standin/story/Stories.h"

namespace standin {

std::vector<Row> TrainingSteps(const Call& call, const Card& card, int level) {
    const Row row = call.Need("card", card.MId);
    for (const Row& base : call.Rows("card_base").Where("group_id", row.Int("m_card_base_group_id"))) {
        if (base.Int("level") != level) continue;
        std::vector<Row> steps =
            call.Rows("card_training_step_cost").Where("group_id", base.Int("m_card_training_step_cost_group_id"));
        std::sort(steps.begin(), steps.end(), [](const Row& a, const Row& b) { return a.Int("step") < b.Int("step"); });
        return steps;
    }
    return {};
}

int PointsOf(const std::vector<Row>& steps) {
    int points = 0;
    for (const Row& step : steps) points += step.Int("value");
    return points;
}

void EnterNextLevel(const Call& call, Card& card) {
    if (card.TrainingLevel >= card.UpperLevel) return;
    // One call climbs one level at most, and points beyond the sum are not carried over: with
    // steps of 100 and 200, a card at 350 starts the next level at 0.
    if (card.TrainingExp < PointsOf(TrainingSteps(call, card, card.TrainingLevel))) return;
    // A next level without steps is not entered, and the card keeps its points.
    if (TrainingSteps(call, card, card.TrainingLevel + 1).empty()) return;
    ++card.TrainingLevel;
    card.TrainingExp = card.TrainingStep = 0;
}

void OpenStories(Call& call, int mCardId, int level) {
    const int group = call.Need("card", mCardId).Int("m_card_base_group_id");
    for (const Row& base : call.Rows("card_base").Where("group_id", group)) {
        const int story = base.Int("collection_m_story_id");
        if (story && !base.Int("m_task_id") && base.Int("level") <= std::max(level, 1)) AddStory(call, story);
    }
}

}  // namespace standin
