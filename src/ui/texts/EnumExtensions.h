// What enumerations are called, in the player's language.
#pragma once
#include "master/Enums.h"
#include "protocol/APIErrorCode.h"
#include "protocol/Enums.h"
#include "ui/sort/SortKinds.h"

namespace ZQ::EnumExtensions {

std::string SortBtnName(EDressupSortType sort);
std::string SortBtnName(EDeckSort sort);
std::string SortBtnName(EAlbumSort sort);
std::string FilterName(EDressupFilterType filter);
std::string Localized(EHelpCategory category);
std::string Text(EPlayerComment comment);
// What went wrong, as one feature puts it: "LOGIN" gives the text LOGIN_ERROR_CODE_<name>.
std::string Localized(APIErrorCode code, const std::string& prefix);

// A picture, not a text: the frame around what is made.
std::string getItemFrameName(EProductionCategory category);

// The player's rank from which a portrait can be chosen.
int GetUnlockRank(EPlayerAvatar avatar);
inline bool IsUnlockAvater(EPlayerAvatar avatar, int rank) { return rank >= GetUnlockRank(avatar); }

}  // namespace ZQ::EnumExtensions
