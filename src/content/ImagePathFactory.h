// The path of every picture that screens load, from an id or a kind. A missing row gives an empty path and a line in
// the log. What the paths look like is agreed with the art: change nothing here alone.
#pragma once
#include <optional>

#include "content/Kinds.h"
#include "master/Enums.h"
#include "protocol/Enums.h"

namespace ZQ {

// Holds no state: every function is static and returns a string of its own. The fixed paths are
// relative and carry .png. Res tries a path exactly as given before it tries the endings .png and
// .jpg, so the spelling must match the asset, folder included. An empty path loads nothing there
// and leaves only a warning, so the path of a missing row can be passed on.
class ImagePathFactory {
  public:
    // ---- always the same ----
    static std::string GetBackIllustCard() { return "Images/Photo/Thumb/00/back_00000_thumb.png"; }
    // The large back lies in a folder named after its own file, while the thumbnail lies in the
    // folder 00 and ends in _thumb, so neither path can be made from the other by changing one
    // part.
    static std::string GetBackIllustCardLarge() { return "Images/Photo/Illust/back_00000/back_00000.png"; }
    static std::string GetCloseCommentBtnImg() { return "Images/Profile/choose_base.png"; }
    // Takes no kind, so paid and free diamonds, which EDiamondType keeps apart, share this
    // picture.
    static std::string DiaIcon() { return "Images/Common/item_diamond.png"; }
    static std::string GetRankUpFriendIcon() { return "Images/RankUp/rankup_item_friendplus.png"; }
    static std::string GetRankUpLovingIcon() { return "Images/RankUp/rankup_item_intimacylimit.png"; }
    static std::string GetRankUpTrophyIcon() { return "Images/RankUp/rankup_item_mission.png"; }

    // ---- things that the player holds ----
    static std::string GoodsIcon(int mGoodsId);
    static std::string CreateGoodsPath(EProductionCategory category, const std::string& iconPath);
    static std::string MaterialIcon(int mMaterialId);
    static std::string RecipeIcon(int mRecipeId);
    static std::string EffectIcon(int mEffectId);
    static std::string CoinIcon(ECoinType coinType);
    static std::string GetGachaTicketIconPath(int mGachaTicketId);
    static std::string GetClothingTicketIconPath(int mClothingTicketId);
    static std::string EventItemIcon(int mEventItemId);
    static std::string EventItemHeaderIcon(int mEventItemId);
    static std::string CostumeDeteilImgPath(int mGoodsId);
    static std::string TasteIcon(int tasteId);

    // ---- cards ----
    static std::string IllustCardIcon(int mCardId);
    static std::string GetIllustCard(int mCardBaseId);
    // The number of arguments alone picks the overload: a card id passed without the other two
    // values still compiles and is read as a base id. The order matters as well, since int and
    // bool convert silently: (7, 5, true) arrives as isMaxUpperLevel = true and level = 1.
    static std::string GetIllustCard(int mCardId, bool isMaxUpperLevel, int level);
    static std::string GetIllustCardThumb(int mCardBaseId);
    // Chosen by the number of arguments as in GetIllustCard, with the same order: id, flag, level.
    static std::string GetIllustCardThumb(int mCardId, bool isMaxUpperLevel, int level);
    static std::string MagicCardIcon(int mMagicCardId);
    static std::string GetMagicCardImage(int mMagicCardId);
    static std::string GetCardSkillIconPath(ECardSkill cardSkill);
    static std::string GetSkillIcon(int mSkillId);
    static std::string GetSkillLevelBase(int mSkillId);
    static std::string DivineImgPath(int mDivineId);

    // ---- characters ----
    static std::string GetAvaterPath(EPlayerAvatar avatar);
    static std::string GetFriendAvaterPath(EPlayerAvatar avatar);
    static std::string GetTaskDetailImgPath(int mCharacterId);
    static std::string GetSelectingIconPath(int mCharacterId);
    static std::string GetTownSquareIconPath(int mCharacterId);
    static std::string GetCharaTachieImgPath(int mCharacterId);
    static std::string MotionIconPath(int mCharacterId);
    static std::string GetMissionNaviCharacterIcon(int mTaskCharacterId);
    static std::string DownloadingTachie(int mDownloadingId);
    static std::string FaceMaterialPath(int m_character_id, int faceId);
    // Text as the second argument lands here, a number in the overload above.
    static std::string FaceMaterialPath(int m_character_id, const std::string& material_path);
    template <class Character, class Face>
        requires std::is_enum_v<Character> && std::is_enum_v<Face>
    static std::string FaceMaterialPath(Character character, Face face) {
        // The casts pick the overload for two ints, which the template cannot match because int is
        // no enum, so the call does not recurse. The numeric values of both enums must therefore
        // equal the ids that the overload expects. Both arguments must be enums: a scoped enum
        // beside a plain int matches no overload.
        return FaceMaterialPath(int(character), int(face));
    }

    // ---- stories ----
    static std::string StoryIcon(int mStoryId);
    static std::string StoryTitleEpisodeName(int mStoryEpisodeId);
    static std::string StorySeriesNameImg(ESeries series);
    static std::string IFStorySeriesNameImg(ESeries series);
    static std::string SeriesIcon(ESeries series);
    static std::string IFStorySeriesIcon(ESeries series);
    static std::string MagicCircle(ESeries series);
    static std::string BookStoryIcon(ESeries series);
    static std::string MemorysChapterCellImg(int mStoryEpisodeId);
    // GetMemorysStoryChapterThumbPath passes 0 when it has no story row, so 0 must go the way of a
    // missing row.
    static std::string MemorysStoryChapterThumb(int mStoryId);

    // ---- gacha ----
    static std::string GetGachaDetailImagePath(int mGachaId);
    static std::string GetGachaCatchPhraseImagePath(int mGachaId);
    // Both arguments are int, so a swap compiles: (12, 3) asks for step 3 of gacha 12, (3, 12) for
    // step 12 of gacha 3.
    static std::string GetGachaCatchPhraseImagePath(int mGachaId, int step);
    static std::string GetStepNumberImagePath(int mGachaId, int step);
    static std::string GetStepupTipsImagePath(int mGachaId);
    static std::string GetGachaBtnAlertImagePath(int gachaAlertType);

    // ---- events ----
    static std::string ParceEventDirName(int mEventId);
    static std::string EventBackgroundPath(int mEventId);
    static std::string EventLogoPath(int mEventId);
    static std::string EventCharacterPath(int mEventId);
    static std::string EventBoxGachaPath(int mEventId);
    static std::string EventBoxGachaTop(int mEventId);
    // None when the event shows no such box.
    static std::optional<std::string> EventBoxGachaIcon(int mEventId, int mBoxGachaId);
    static std::string EventPickupRewardCategoryImage(int mEventId, int mEventPickupRewardCategoryId);
    static std::string EventHelpImage(int mEventId, int mEventHelpDescriptionId);
    static std::string EventTipsDetailImage(int mEventTipsDetailId);
    static std::string EventBannerPath(int mEventId);
    // Gives an empty path for every id, without a look-up or a line in the log.
    static std::string GetEventBannerPath(int) { return {}; }       // withdrawn: EventBannerPath has them
    static std::string GetEventDescriptionPath(int) { return {}; }  // withdrawn

    // ---- shop, production, login bonus, help ----
    static std::string GetShopIconPath(int mShopId);
    static std::string GetBannerImgPath(int mBannerId);
    static std::string CostumeRecipeBanner(int mCostumeRecipeCategoryId);
    static std::string CostumeRecipePackage(int mCostumeRecipeCategoryId);
    static std::string GetFurnitureTypeIconPath(EFurnitureType furnitureType, EFurnitureTypeIcon icon);
    static std::string GetFunitureIntermediateItemIconPath(EFurnitureTypeIcon icon);
    // CreatingItemCategory is a numbering of its own: finished things are 0 to 2 and their
    // materials follow in the same order at 3 to 5, so COSTUME = 1 pairs with COSTUME_MATERIAL =
    // 4.
    static std::string GetCreatingItemFramePath(CreatingItemCategory itemCategory);
    static std::string GetLoginBonusImgPath(int mLoginBonusDairyCharacterId);
    static std::string GetLoginBonusTitleLogoPath(int mLoginBonusId);
    static std::string GetLoginBonusDaildyIconPath(int mLoginBonusDailyId);
    static std::string TipsDetailImage(int mTipsDetailId);
    static std::string GetHelpDescriptionPath(int mHelpId);

    // ---- missions, ranks, friends ----
    static std::string MissionPopIcon(ETaskConditionType iconType, int id);
    static std::string GetRankUpMaterialIcon(EMaterialType m_Type);
    static std::string GetRankUpProductionCategoryIcon(EProductionCategory category);
    // GOLD to BROWN run from 0 to 3; MAX = 4 is one past the last crown.
    static std::string FriendRankingImgPath(EFriendRanking friendRanking);
};

}  // namespace ZQ
