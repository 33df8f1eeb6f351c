/*
 * Checks how enum values become the keys of their texts: each case is turned into a string first
 * and then compared with the key it must show.
 */
#include "support/TestApp.h"
#include "ui/texts/EnumExtensions.h"

using namespace ZQ;

// Without tables each key shows itself.
TEST(EnumExtensions, KeysOfTexts) {
    TestApp app;
    // A prefix without an underscore gets one: LOGIN becomes LOGIN_ERROR_CODE. One that has it
    // anywhere, as A_B, is joined directly. An error code without a name shows its number, an
    // unknown filter nothing.
    const std::pair<std::string, const char*> texts[] = {
        {EnumExtensions::Localized(APIErrorCode::ErrorCodeLackCoin, "LOGIN"), "LOGIN_ERROR_CODE_ErrorCodeLackCoin"},
        {EnumExtensions::Localized(APIErrorCode::ErrorCodeLackCoin, "A_B"), "A_BERROR_CODE_ErrorCodeLackCoin"},
        {EnumExtensions::Localized(APIErrorCode(4242), "A_"), "A_ERROR_CODE_4242"},
        {EnumExtensions::Text(EPlayerComment::COMMENT_01), "PlayerComment_001"},
        {EnumExtensions::SortBtnName(EAlbumSort::PointOrder), "EAlbumSortPointOrder"},
        {EnumExtensions::FilterName(EDressupFilterType::Battle), "UI_CATEGORY_Battle"},
        {EnumExtensions::FilterName(EDressupFilterType(4)), ""},
    };
    for (auto& [text, key] : texts) EXPECT_EQ(text, key);
}
