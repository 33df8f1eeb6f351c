// Looks into the game's tables:
//     look card ID [LEVEL]          a card with its skills, its training and its stories
//     look gacha ID                 what a draw can yield, and how likely
//     look recipe ID [ANSWER.json]  what goods are made of, and whether the player of that answer has it all
#include <cstdio>
#include <cstdlib>

#include "content/CardLookups.h"
#include "content/GachaLookups.h"
#include "content/GoodsLookups.h"
#include "content/ResName.h"
#include "engine/core/App.h"
#include "engine/core/Files.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"

using namespace ZQ;

namespace {

// Prints one formatted line. puts adds the line break, so patterns don't end in one.
template <class... A>
void Say(std::string_view pattern, const A&... args) {
    std::puts(engine::Format(pattern, args...).c_str());
}

// Throws for an unknown id, so callers may use the row without testing it for null. The catch of
// main prints the message.
template <class T>
Row<T> Find(int id) {
    auto row = MasterDataManage::Get<T>(id);
    if (!row) throw std::runtime_error("there is none with that id");
    return row;
}

void LookAtCard(int id, int level) {
    const MCardInfo card(id, level, level);
    // An unknown id or level shows only as a null base here, so this test must stay ahead of the
    // uses of mCardBase and mCardRarity below.
    if (!card.MaxUpperLevelCardBase) throw std::runtime_error("there is no such card, or no such level of it");
    Say("{0} ({1})\n{2}", Localized(card.mCardBase->title), engine::NameOf(card.mCardRarity->rarity),
        Localized(card.mCardBase->description));
    for (auto* skills : {&card.mCardSkillList, &card.mEventCardSkillList})
        for (auto& skill : *skills) Say("  skill: {0}", skill.description());
    // Only rewards of exactly the level asked for are printed, while the stories further down are
    // listed for every level.
    for (auto& reward : card.CardRewardList)
        if (reward.level == level)
            for (auto& [step, gifts] : reward.RewardList)
                for (auto& gift : gifts)
                    Say("  step {0}: {1} x{2}", step, ResName::Get(gift->res_type, gift->res_id), gift->res_amount);
    for (auto& story : card.StoryList)
        Say("  story from level {0}: {1}", story.Level, Localized(story.mStory->description));
}

void LookAtGacha(int id) {
    const auto gacha = Find<MGacha>(id);
    Say("{0}", Localized(gacha->name));
    float sum = 0;
    // A gacha with no content list is treated as an empty one, so only the closing line appears,
    // with 0.000 %.
    for (auto& content : CsvClassExtensions::RegularContentList(*gacha).value_or(std::vector<GachaContent>())) {
        // Probability is a fraction of one: 0.015 is printed as 1.500 %.
        Say("{0:F3} %  {1}", content.Probability * 100, ResName::Get(content.Card->res_type, content.Card->res_id));
        sum += content.Probability;
    }
    // Adds up the unrounded chances, so it can differ in the last digit from the sum of the
    // printed lines.
    Say("{0:F3} %  together", sum * 100);
}

void LookAtRecipe(int id) {
    const auto recipe = Find<MGoodsRecipe>(id);
    Say("{0}: {1} minutes", ResName::Goods(recipe->m_goods_id), recipe->production_time_minutes);
    auto line = [](const ZQResource& part) {
        Say("  {0}: {1} of {2}", ResName::Get(part.type, part.id), part.HaveAmount(), part.amount);
    };
    // The recipe itself is needed too, so it is shown as a part of its own, ahead of the
    // materials.
    line({EResourceType::Recipe, recipe->m_recipe_id, recipe->recipe_amount});
    for (auto& part : CsvClassExtensions::RequiredMaterials(*recipe)) line(part);
    Say(CsvClassExtensions::CanProduce(*recipe) ? "The player can make it." : "The player cannot make it.");
}

}  // namespace

// The try covers the whole body, so an exception from any lookup ends as one line on stderr and
// exit code 1.
int main(int argc, char** argv) try {
    // With fewer than two arguments this stays empty, matches no command and ends at the usage
    // message.
    const std::string what = argc > 2 ? argv[1] : "";
    const int id = argc > 2 ? std::atoi(argv[2]) : 0;
    engine::App app;
    MasterDataManage::InitAllCSV(true);
    if (what == "card") {
        LookAtCard(id, argc > 3 ? std::atoi(argv[3]) : 1);
    } else if (what == "gacha") {
        LookAtGacha(id);
    } else if (what == "recipe") {
        // The answer has to be parsed before LookAtRecipe, which compares the player's holdings
        // with what is needed.
        if (argc > 3) {
            const auto answer = engine::ReadFile(argv[3]);
            if (answer.state != engine::FileState::There)
                throw std::runtime_error(std::string("cannot read ") + argv[3]);
            API::ZQGameModel::Create();
            API::ZQGameModel::Parse(answer.text);
        }
        LookAtRecipe(id);
    } else {
        throw std::runtime_error("usage: look card ID [LEVEL] | gacha ID | recipe ID [ANSWER.json]");
    }
} catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
}
