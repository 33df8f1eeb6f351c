/*
 * Turns enumeration values into text keys and looks them up in the player's language. Some keys
 * are spelled out in a switch, others are joined from a prefix and the enumerator's name, so
 * renaming such an enumerator changes its key. The last two functions give a picture's name and a
 * rank instead of a text.
 */
#include "ui/texts/EnumExtensions.h"

#include "frame/Bounded.h"
#include "master/CharacterRows.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"

namespace ZQ::EnumExtensions {

std::string SortBtnName(EDressupSortType sort) {
    switch (sort) {
        case EDressupSortType::MId:
            return ::Localized("DressupSortBtnIdText");
        case EDressupSortType::OrderBy:
            return ::Localized("DressupSortBtnOrderByText");
        case EDressupSortType::OrderByDescending:
            return ::Localized("DressupSortBtnOldText");
    }
    // Reached only by a number cast to the type that matches no enumerator.
    return {};
}

std::string FilterName(EDressupFilterType filter) {
    switch (filter) {
        case EDressupFilterType::All:
            return ::Localized("UI_CATEGORY_AllCooking");
        case EDressupFilterType::EveryDay:
            return ::Localized("UI_CATEGORY_Everyday");
        case EDressupFilterType::Uniform:
            return ::Localized("UI_CATEGORY_Uniform");
        case EDressupFilterType::Battle:
            return ::Localized("UI_CATEGORY_Battle");
    }
    return {};
}

std::string SortBtnName(EDeckSort sort) { return ::Localized("UserAppealDeck" + engine::NameOf(sort)); }
std::string SortBtnName(EAlbumSort sort) { return ::Localized("EAlbumSort" + engine::NameOf(sort)); }
std::string Localized(EHelpCategory category) { return ::Localized("HelpCategory_" + engine::NameOf(category)); }
// Padded to three digits: 7 gives PlayerComment_007.
std::string Text(EPlayerComment comment) { return ::Localized(engine::Format("PlayerComment_{0:D3}", int(comment))); }

std::string Localized(APIErrorCode code, const std::string& prefix) {
    // An underscore anywhere in the prefix stops another from being added: LOGIN and LOGIN_ give
    // the same key.
    const bool isJoined = prefix.find('_') != prefix.npos;
    return ::Localized(prefix + (isJoined ? "" : "_") + "ERROR_CODE_" + engine::NameOf(code));
}

std::string getItemFrameName(EProductionCategory category) {
    switch (category) {
        case EProductionCategory::Cooking:
            return "item200-cooking_icon_frame";
        case EProductionCategory::Costume:
            return "item200-clothes_icon_frame";
        // A category added later gets the furniture frame until it has a case here.
        default:
            return "item200-furniture_icon_frame";
    }
}

int GetUnlockRank(EPlayerAvatar avatar) {
    // Character ids lie one above the avatar values, so avatar 0 reads row 1; the sum is made in
    // 64 bits so that it cannot overflow.
    const auto character = Lumeria::IMaster::IMasterDataManager::Get<MCharacter>(Bounded(std::int64_t(avatar) + 1));
    // Without a row the rank is 0, and IsUnlockAvater then holds from rank 0 on.
    return character ? character->open_player_rank : 0;
}

}  // namespace ZQ::EnumExtensions
