/*
 * Finds the display texts and jump ids of resources in the master data. Each Get picks a method by
 * resource type, and most methods only name a column, leaving the row look-up, the log line for a
 * missing row and the translation to the shared helpers at the top. Cards take a further step to
 * the row for their level, and a story's name comes from its episode. Diamonds and coins have no
 * table here: their texts come from fixed keys. Names and descriptions share one switch, so a kind
 * added there needs a method in both classes.
 */
#include "content/ResName.h"

#include "content/CardLookups.h"
#include "content/Kinds.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/EventRows.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "master/RecipeRows.h"
#include "master/RoomRows.h"

namespace ZQ {

namespace {

// Every table look-up here goes through this one, so a missing id is logged once with its table's
// name, and callers need only test the row.
template <class T>
Row<T> Named(int id) {
    auto row = Lumeria::IMaster::IMasterDataManager::Get<T>(id);
    if (!row) GDebug::Error.LogFormat("Not Find Master -- {0}.id {1}", T::Describe().name, id);
    return row;
}

// The table is deduced from the member pointer: &MGoods::name makes T MGoods, so the column alone
// decides where the id is looked up. A column inherited from a base would deduce the base instead.
template <class T>
std::string TextOf(int id, std::string T::*column) {
    auto row = Named<T>(id);
    return row ? Localized((*row).*column) : std::string();
}

// A missing row gives 0, the same value ResFunctionJumpId::Get returns for kinds without a jump.
template <class T>
int NumberOf(int id, int T::*column) {
    auto row = Named<T>(id);
    return row ? (*row).*column : 0;
}

// Two look-ups: the card by its id, then its MCardBase row, either the one for the highest level,
// where `level` is ignored, or the one for the given level. A missing card was already logged by
// Named, so only a missing level row is logged here.
std::string TextOfCard(int mId, bool isEvelution, int level, std::string MCardBase::*column) {
    auto card = Named<MCard>(mId);
    if (!card) return {};
    auto row = isEvelution ? CsvClassExtensions::MaxUpperLevelCard(*card) : CsvClassExtensions::MCardBase(*card, level);
    if (row) return Localized((*row).*column);
    GDebug::Error.LogFormat("Not Find Master -- MCard.id = {0}, MCardBase.id = {1}", mId, mId);
    return {};
}

}  // namespace

std::string ResName::IllustCard(int mId, bool isEvelution, int level) {
    return TextOfCard(mId, isEvelution, level, &MCardBase::title);
}
std::string ResName::MagicCard(int mId) { return TextOf(mId, &MMagicCard::name); }
std::string ResName::Goods(int mId) { return TextOf(mId, &MGoods::name); }
std::string ResName::Material(int mId) { return TextOf(mId, &MMaterial::name); }
std::string ResName::Recipe(int mId) { return TextOf(mId, &MRecipe::name); }
std::string ResName::Decoration(int mId) { return TextOf(mId, &MDecoration::name); }
std::string ResName::Effect(int mId) { return TextOf(mId, &MEffect::name); }
std::string ResName::CostumeTicket(int mId) { return TextOf(mId, &MClothingTicket::name); }
std::string ResName::GachaTicket(int mId) { return TextOf(mId, &MGachaTicket::name); }
// The title stands in the episode's row, not the story's, so two rows must exist; if either is
// missing the text is empty and the log names the table that lacked it.
std::string ResName::Story(int mId) {
    auto story = Named<MStory>(mId);
    return story ? TextOf(story->m_story_episode_id, &MStoryEpisode::title) : std::string();
}
// Any id other than Charge gets the free diamonds' name, without a log line.
std::string ResName::Diamond(int mId) {
    return Localized(mId == int(EDiamondType::Charge) ? "ChargeDiamondName" : "FreeDiamondName");
}
std::string ResName::Coin(int mId) {
    switch (ECoinType(mId)) {
        case ECoinType::PumoCoin:
            return Localized("PumoCoinName");
        case ECoinType::GachaPoint:
            return Localized("GachaPointName");
        default:
            return Localized("None");
    }
}
std::string ResName::EventItem(int mId) { return TextOf(mId, &MEventItem::name); }
std::string ResName::Character(int mId) { return TextOf(mId, &MCharacter::name); }

// The kinds that have both a name and a description.
template <class Texts>
static std::string TextOfKind(EResourceType mType, int mId, int level, const char* otherwise) {
    // `Texts` is ResName or ResDescription, which must offer these methods under the same names.
    // Cards are asked for with isEvelution false, so that `level` counts. `otherwise` becomes a
    // std::string and therefore must not be null.
    switch (mType) {
        case EResourceType::IllustCard:
            return Texts::IllustCard(mId, false, level);
        case EResourceType::MagicCard:
            return Texts::MagicCard(mId);
        case EResourceType::Goods:
            return Texts::Goods(mId);
        case EResourceType::Material:
            return Texts::Material(mId);
        case EResourceType::Recipe:
            return Texts::Recipe(mId);
        case EResourceType::Effect:
            return Texts::Effect(mId);
        case EResourceType::CostumeTicket:
            return Texts::CostumeTicket(mId);
        case EResourceType::GachaTicket:
            return Texts::GachaTicket(mId);
        case EResourceType::Story:
            return Texts::Story(mId);
        case EResourceType::Diamond:
            return Texts::Diamond(mId);
        case EResourceType::Coin:
            return Texts::Coin(mId);
        default:
            return otherwise;
    }
}

// Decorations and event items are settled before the shared switch, because ResDescription has no
// Decoration and calls its event item method MEventItem. Other kinds unknown to the switch give
// the untranslated "None".
std::string ResName::Get(EResourceType mType, int mId, int level) {
    if (mType == EResourceType::TownDecoration) return Decoration(mId);
    if (mType == EResourceType::EventItem) return EventItem(mId);
    return TextOfKind<ResName>(mType, mId, level, "None");
}

std::string ResDescription::IllustCard(int mId, bool isEvelution, int level) {
    return TextOfCard(mId, isEvelution, level, &MCardBase::description);
}
std::string ResDescription::MagicCard(int mId) { return TextOf(mId, &MMagicCard::description); }
std::string ResDescription::Goods(int mId) { return TextOf(mId, &MGoods::description); }
std::string ResDescription::Material(int mId) { return TextOf(mId, &MMaterial::description); }
std::string ResDescription::Recipe(int mId) { return TextOf(mId, &MRecipe::description); }
std::string ResDescription::Effect(int mId) { return TextOf(mId, &MEffect::description); }
std::string ResDescription::CostumeTicket(int mId) { return TextOf(mId, &MClothingTicket::description); }
std::string ResDescription::GachaTicket(int mId) { return TextOf(mId, &MGachaTicket::description); }
// Unlike the name, the description is read from the story's own row, so it needs no episode.
std::string ResDescription::Story(int mId) { return TextOf(mId, &MStory::description); }
std::string ResDescription::Diamond(int mId) {
    return Localized(mId == int(EDiamondType::Charge) ? "ChargeDiamondDescription" : "FreeDiamondDescription");
}
std::string ResDescription::Coin(int mId) {
    switch (ECoinType(mId)) {
        case ECoinType::PumoCoin:
            return Localized("PumoCoinDescription");
        case ECoinType::GachaPoint:
            return Localized("GachaPointDescription");
        // An unknown coin has no description, though ResName::Coin still gives it a name.
        default:
            return {};
    }
}
// The ZQ:: is needed: inside this class plain MEventItem means the method, not the table's row
// type.
std::string ResDescription::MEventItem(int mId) { return TextOf(mId, &ZQ::MEventItem::description); }

std::string ResDescription::Get(EResourceType mType, int mId, int level) {
    if (mType == EResourceType::EventItem) return MEventItem(mId);
    return TextOfKind<ResDescription>(mType, mId, level, "");
}

std::string ResGetWayText::Goods(int mId) { return TextOf(mId, &MGoods::get_way_text); }
std::string ResGetWayText::Material(int mId) { return TextOf(mId, &MMaterial::get_way_text); }
std::string ResGetWayText::Recipe(int mId) { return TextOf(mId, &MRecipe::get_way_text); }
// The level is accepted to match the other Get methods but has no effect. Kinds other than these
// three give "None" without any look-up.
std::string ResGetWayText::Get(EResourceType mType, int mId, int) {
    switch (mType) {
        case EResourceType::Goods:
            return Goods(mId);
        case EResourceType::Material:
            return Material(mId);
        case EResourceType::Recipe:
            return Recipe(mId);
        default:
            return "None";
    }
}

int ResFunctionJumpId::Goods(int mId) { return NumberOf(mId, &MGoods::m_function_jump_id); }
int ResFunctionJumpId::Material(int mId) { return NumberOf(mId, &MMaterial::m_function_jump_id); }
int ResFunctionJumpId::Recipe(int mId) { return NumberOf(mId, &MRecipe::m_function_jump_id); }
// A result of 0 can mean a kind without a jump, a missing row, or a 0 in the row itself; only the
// missing row leaves a log line.
int ResFunctionJumpId::Get(EResourceType mType, int mId, int) {
    switch (mType) {
        case EResourceType::Goods:
            return Goods(mId);
        case EResourceType::Material:
            return Material(mId);
        case EResourceType::Recipe:
            return Recipe(mId);
        default:
            return 0;
    }
}

}  // namespace ZQ
