/*
 * Builds the paths of pictures from master rows, ids and enum values. The usual path is that Find
 * gets the row and logs a miss, a column gives the file name, and JoinPath or Format puts the
 * folder in front; InFolder does all of this for the plain cases. A missing row gives an empty
 * string, and EventBoxGachaIcon can also give no value. Some methods build the name from their
 * arguments alone, so a path from them does not show that the id exists. No state is kept between
 * calls.
 */
#include "content/ImagePathFactory.h"

#include "content/CardLookups.h"
#include "content/EventLookups.h"
#include "content/Hooks.h"
#include "content/JoinPath.h"
#include "frame/Bounded.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/CharacterRows.h"
#include "master/EventRows.h"
#include "master/GachaRows.h"
#include "master/GoodsRows.h"
#include "master/Localized.h"
#include "master/MissionRows.h"
#include "master/PlayerRows.h"
#include "master/RecipeRows.h"
#include "master/RowsBy.h"
#include "master/ShopRows.h"
#include "master/SystemRows.h"

namespace ZQ {

using engine::Format;
using engine::NameOf;
using Lumeria::IMaster::IMasterDataManager;

namespace {

// The row, or none and a line in the log.
template <class T>
Row<T> Find(const Lumeria::IMaster::Key& id, std::string_view missing) {
    auto row = IMasterDataManager::Get<T>(id);
    // An empty message keeps a miss silent; the skill icons use that. Otherwise the message needs
    // a place {0} for the id.
    if (!row && !missing.empty()) GDebug::Error.LogFormat(missing, id.Text());
    return row;
}

// The picture that a column of the row names, in its folder.
template <class T>
std::string InFolder(std::string_view folder, std::string T::*column, int id, std::string_view missing) {
    auto row = Find<T>(id, missing);
    return row ? JoinPath({folder, (*row).*column}) : std::string();
}

// Only A to Z change, by adding 32 ('S' is 83, 's' is 115), so the result does not depend on the
// locale. File names are built from these words, so renaming an enum value changes the paths.
template <class E>
std::string LowerName(E value) {
    std::string name = NameOf(value);
    std::ranges::transform(name, name.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
    return name;
}

// A large picture lies in a folder of its own name.
std::string InOwnFolder(std::string_view folder, std::string_view file) {
    // rfind gives npos where there is no slash, and npos + 1 wraps to 0, so a bare file name is
    // taken whole. For "a/b.png" the name is "b", and the parts joined are the folder, "b" and
    // "a/b.png". A name without a dot stays whole too.
    const std::string_view name = file.substr(file.rfind('/') + 1);
    return JoinPath({folder, name.substr(0, name.rfind('.')), file});
}

// The id is padded to five digits: gacha 12 lies in Images/Gacha/00012. No row is looked up here,
// so a caller that must not name a missing gacha has to check first.
std::string GachaFile(int mGachaId, std::string_view file) {
    return JoinPath({Format("Images/Gacha/{0:D5}", mGachaId), file});
}

}  // namespace

// ---- things that the player holds ----

std::string ImagePathFactory::GoodsIcon(int mGoodsId) {
    auto row = Find<MGoods>(mGoodsId, "Not Find MGoods = {0}");
    return row ? CreateGoodsPath(row->category, row->icon_path) : std::string();
}
// The folder is the category's name as NameOf spells it, without the change to lower case that
// other names get. It can be called alone when category and path are already at hand.
std::string ImagePathFactory::CreateGoodsPath(EProductionCategory category, const std::string& iconPath) {
    return JoinPath({"Images/Thumb/Goods", NameOf(category), iconPath});
}
std::string ImagePathFactory::MaterialIcon(int mMaterialId) {
    return InFolder("Images/Thumb/Material", &MMaterial::icon_path, mMaterialId, "Not Find MMaterial = {0}");
}
std::string ImagePathFactory::RecipeIcon(int mRecipeId) {
    return InFolder("Images/Thumb/Recipe", &MRecipe::icon_path, mRecipeId, "Not Find MRecipe = {0}");
}
std::string ImagePathFactory::EffectIcon(int mEffectId) {
    return InFolder("Images/Thumb/Effect", &MEffect::icon_path, mEffectId, "Not Find MEffectId = {0}");
}
// Coins have no row here: two kinds have a fixed picture, and another kind gives an empty path
// without a log line.
std::string ImagePathFactory::CoinIcon(ECoinType coinType) {
    switch (coinType) {
        case ECoinType::PumoCoin:
            return "Images/Thumb/Coin/item_pumocoin.png";
        case ECoinType::GachaPoint:
            return "Images/Thumb/Coin/item_key.png";
        default:
            return {};
    }
}
std::string ImagePathFactory::GetGachaTicketIconPath(int mGachaTicketId) {
    return InFolder("Images/Thumb/GachaTicket", &MGachaTicket::icon_path, mGachaTicketId,
                    "Not Find MGachaTicket = {0}");
}
std::string ImagePathFactory::GetClothingTicketIconPath(int mClothingTicketId) {
    return InFolder("Images/Thumb/CostumeTicket", &MClothingTicket::icon_path, mClothingTicketId,
                    "Not Find MClothingTicket = {0}");
}
std::string ImagePathFactory::EventItemIcon(int mEventItemId) {
    return InFolder("Images/Thumb/EventItem", &MEventItem::img_path, mEventItemId, "Not Find MEventItem = {0}");
}
// The prefix goes in front of the column's value: "a.png" becomes "header_a.png", in the same
// folder as the plain icon.
std::string ImagePathFactory::EventItemHeaderIcon(int mEventItemId) {
    auto row = Find<MEventItem>(mEventItemId, "Not Find MEventItem = {0}");
    return row ? JoinPath({"Images/Thumb/EventItem", "header_" + row->img_path}) : std::string();
}
std::string ImagePathFactory::CostumeDeteilImgPath(int mGoodsId) {
    return InFolder("Images/CostumeDetail", &MGoods::detail_icon_path, mGoodsId, "Not Find MGoods = {0}");
}
// The number in the file is the id less 1000: id 1003 gives zq_fnt_03_icon.png. The id is not
// checked against a table.
std::string ImagePathFactory::TasteIcon(int tasteId) {
    return Format("Images/GoodsTaste/zq_fnt_{0:D2}_icon.png", tasteId - 1000);
}

// ---- cards ----

std::string ImagePathFactory::IllustCardIcon(int mCardId) {
    // Goes from card to rarity to name: the icon depends on the rarity alone, so cards of one
    // rarity share it. Each of the two look-ups logs its own miss.
    auto card = Find<MCard>(mCardId, "Not Find MCardId = {0}");
    if (!card) return {};
    auto row = Find<MCardRarity>(card->m_card_rarity_id, "Not Find MCardRarityId = {0}");
    return row ? Format("Images/Thumb/IllustCard/goods_illustcard_{0}.png", LowerName(row->rarity)) : std::string();
}

// Takes the id of an MCardBase row. The overload with a level takes an MCard id; both are ints, so
// the compiler does not catch a mix-up.
std::string ImagePathFactory::GetIllustCard(int mCardBaseId) {
    auto row = Find<MCardBase>(mCardBaseId, "Not Find MCardBaseId = {0}");
    return row ? InOwnFolder("Images/Photo/Illust", row->illustration_resource_path) : std::string();
}

std::string ImagePathFactory::GetIllustCardThumb(int mCardBaseId) {
    auto row = Find<MCardBase>(mCardBaseId, "Not Find MCardBaseId = {0}");
    if (!row) return {};
    const std::string_view path = row->thumb_resource_path, mark = "zq_ill_";
    // For "zq_ill_0102.png" the mark starts at 0 and is 7 long, so the folder is "01". Without the
    // mark the folder part is empty. substr cannot throw here, because the mark was found and its
    // end is at most the end of the path.
    const auto at = path.find(mark);  // two letters behind the mark name a folder
    return JoinPath({"Images/Photo/Thumb", at == path.npos ? "" : path.substr(at + mark.size(), 2), path});
}

// Picks the MCardBase row whose picture fits the card's state. With isMaxUpperLevel set, the level
// is ignored. The callers must test the result, since a missing card gives none.
static Row<MCardBase> CardBase(int mCardId, bool isMaxUpperLevel, int level) {
    auto card = Find<MCard>(mCardId, "Not Find MCardId = {0}");
    if (!card) return nullptr;
    return isMaxUpperLevel ? CsvClassExtensions::MaxUpperLevelCard(*card) : CsvClassExtensions::MCardBase(*card, level);
}
std::string ImagePathFactory::GetIllustCard(int mCardId, bool isMaxUpperLevel, int level) {
    auto row = CardBase(mCardId, isMaxUpperLevel, level);
    return row ? GetIllustCard(row->id) : std::string();
}
std::string ImagePathFactory::GetIllustCardThumb(int mCardId, bool isMaxUpperLevel, int level) {
    auto row = CardBase(mCardId, isMaxUpperLevel, level);
    return row ? GetIllustCardThumb(row->id) : std::string();
}

// The icon follows the series, so magic cards of one series share it; GetMagicCardImage goes by
// the card's own column.
std::string ImagePathFactory::MagicCardIcon(int mMagicCardId) {
    auto row = Find<MMagicCard>(mMagicCardId, "Not Find MMagicCardId = {0}");
    return row ? Format("Images/Thumb/MagicCard/goods_magicalcard_{0}.png", LowerName(row->series)) : std::string();
}
std::string ImagePathFactory::GetMagicCardImage(int mMagicCardId) {
    auto row = Find<MMagicCard>(mMagicCardId, "Not Find MMagicCardId = {0}");
    return row ? InOwnFolder("Images/MagicCardIllust", row->image_path) : std::string();
}
std::string ImagePathFactory::GetCardSkillIconPath(ECardSkill cardSkill) {
    if (auto row = IMasterDataManager::Get<MCardSkillTarget>(cardSkill))
        return JoinPath({"Images/Buff", row->icon_path});
    GDebug::Error.LogFormat("Not Find ECardSkill = {0}", NameOf(cardSkill));
    return {};
}
// The empty message lets a missing skill pass without a log line, here and in GetSkillLevelBase.
std::string ImagePathFactory::GetSkillIcon(int mSkillId) {
    return InFolder("Images/Buff", &MSkill::icon_path, mSkillId, "");
}
std::string ImagePathFactory::GetSkillLevelBase(int mSkillId) {
    return InFolder("Images/Buff", &MSkill::lv_base_path, mSkillId, "");
}
std::string ImagePathFactory::DivineImgPath(int mDivineId) {
    return InFolder("Images/Divination", &MDivine::image_path, mDivineId, "Not Find MDivine = {0}");
}

// ---- characters ----

// An avatar shows the character of the next number.
static std::string AvatarPath(EPlayerAvatar avatar, std::string MCharacter::*column) {
    // Widened to 64 bits before 1 is added, so the largest int value cannot overflow; Bounded then
    // makes the key. Avatar 0 shows character 1, avatar 1 character 2.
    if (auto row = IMasterDataManager::Get<MCharacter>(Bounded(std::int64_t(avatar) + 1)))
        return JoinPath({"Images/Character/Friend", (*row).*column});
    GDebug::Error.LogFormat("Not Find MCharacter = {0}", NameOf(avatar));
    return {};
}
std::string ImagePathFactory::GetAvaterPath(EPlayerAvatar avatar) {
    GDebug::Important.LogFormat("avatar {0}", NameOf(avatar));
    return AvatarPath(avatar, &MCharacter::avatar_path);
}
std::string ImagePathFactory::GetFriendAvaterPath(EPlayerAvatar avatar) {
    GDebug::Important.LogFormat("GetFriendAvaterPath {0}", NameOf(avatar));
    return AvatarPath(avatar, &MCharacter::friend_avatar_path);
}

static constexpr std::string_view noCharacter = "Not Find MCharacter = {0}";
std::string ImagePathFactory::GetTaskDetailImgPath(int mCharacterId) {
    return InFolder("Images/Character/MissionIcon_L", &MCharacter::task_detail_img_path, mCharacterId, noCharacter);
}
std::string ImagePathFactory::GetSelectingIconPath(int mCharacterId) {
    return InFolder("Images/Character/Call", &MCharacter::town_selecting_icon_path, mCharacterId, noCharacter);
}
std::string ImagePathFactory::GetTownSquareIconPath(int mCharacterId) {
    return InFolder("Images/Character/CallThum", &MCharacter::town_square_icon_path, mCharacterId, noCharacter);
}
std::string ImagePathFactory::GetCharaTachieImgPath(int mCharacterId) {
    return InFolder("Images/Character/CallThum", &MCharacter::chara_tachie_img_resource, mCharacterId, noCharacter);
}
// The row only proves that the character exists. The file name comes from the id: 7 gives
// zq_mc_07_3d_motion.png.
std::string ImagePathFactory::MotionIconPath(int mCharacterId) {
    return Find<MCharacter>(mCharacterId, noCharacter)
               ? Format("Images/Character/Motion/zq_mc_{0:D2}_3d_motion.png", mCharacterId)
               : std::string();
}
std::string ImagePathFactory::GetMissionNaviCharacterIcon(int mTaskCharacterId) {
    return InFolder("Images/Character/MissionIcon", &MTaskCharacter::icon_image_path, mTaskCharacterId,
                    "Not Find MTaskCharacter = {0}");
}
std::string ImagePathFactory::DownloadingTachie(int mDownloadingId) {
    return InFolder("Images/Character/LoadingIntro", &MDownloading::tachie_image_path, mDownloadingId,
                    "Not Find MDownloading = {0}");
}
std::string ImagePathFactory::FaceMaterialPath(int m_character_id, int faceId) {
    // faceId is compared with the number of face_type, not with the id of the face row. The first
    // match among the character's rows is used.
    for (auto& row : RowsBy<MCharacterFace, &MCharacterFace::m_character_id>(m_character_id))
        if (int(row->face_type) == faceId) return FaceMaterialPath(m_character_id, row->material_path);
    GDebug::Error.LogFormat("Not Find MCharacterFace. character_id = {0},faceId = {1}", m_character_id, faceId);
    return {};
}
// For callers that already have the material path: nothing is looked up, and the result is not
// under Images. Character 7 with "x" gives CharacterFaces/07/x.
std::string ImagePathFactory::FaceMaterialPath(int m_character_id, const std::string& material_path) {
    return Format("CharacterFaces/{0:D2}/{1}", m_character_id, material_path);
}

// ---- stories ----

static constexpr std::string_view noEpisode = "Not Find MStoryEpisode = {0}";
// Goes from the story to its episode, which holds the series and the is_original flag. If either
// row is missing, the path is empty.
std::string ImagePathFactory::StoryIcon(int mStoryId) {
    auto story = Find<MStory>(mStoryId, "Not Find MStory = {0}");
    if (!story) return {};
    auto episode = Find<MStoryEpisode>(story->m_story_episode_id, noEpisode);
    if (!episode) return {};
    return Format(
        episode->is_original ? "Images/Thumb/Story/goods_ifstory_{0}.png" : "Images/Thumb/Story/goods_story_{0}.png",
        LowerName(episode->series));
}
std::string ImagePathFactory::StoryTitleEpisodeName(int mStoryEpisodeId) {
    auto row = Find<MStoryEpisode>(mStoryEpisodeId, noEpisode);
    if (!row) return {};
    // Original episodes share the folder IF whatever their series. For the rest the folder is the
    // series name with its capitals kept, unlike in StoryIcon.
    return Format("Images/StoryTitle/{0}/{1}", row->is_original ? "IF" : NameOf(row->series), row->title_img_path);
}
// This and the series pictures down to BookStoryIcon come from the enum value alone, so they give
// no empty path and no log line.
std::string ImagePathFactory::StorySeriesNameImg(ESeries series) {
    return Format("Images/StoryTitle/Series/K03_{0}.png", LowerName(series));
}
std::string ImagePathFactory::IFStorySeriesNameImg(ESeries series) {
    return Format("Images/StoryTitle/Series/K03_{0}if_story.png", LowerName(series));
}
std::string ImagePathFactory::SeriesIcon(ESeries series) {
    return Format("Images/Common/decoration_icon_story_{0}.png", LowerName(series));
}
std::string ImagePathFactory::IFStorySeriesIcon(ESeries series) {
    return Format("Images/StoryTitle/Decoration/decoration_icon_story_if_{0}.png", LowerName(series));
}
std::string ImagePathFactory::MagicCircle(ESeries series) {
    return Format("Images/StoryTitle/MagicCircle/bg_adv_title_magiccircle_{0}.png", LowerName(series));
}
std::string ImagePathFactory::BookStoryIcon(ESeries series) {
    return Format("Images/Common/icon_book_{0}.png", LowerName(series));
}
// Missing rows pass without a log line, here and in MemorysStoryChapterThumb.
std::string ImagePathFactory::MemorysChapterCellImg(int mStoryEpisodeId) {
    auto row = IMasterDataManager::Get<MStoryEpisode>(mStoryEpisodeId);
    return row ? "Images/Memorys/Chapter/" + row->cell_img_path : std::string();
}
std::string ImagePathFactory::MemorysStoryChapterThumb(int mStoryId) {
    auto row = IMasterDataManager::Get<MStory>(mStoryId);
    if (!row) return {};
    // The folder is the episode's id without padding, 12 and not 00012, so the chapter pictures of
    // one episode lie together.
    return JoinPath({"Images/Memorys/ChapterThumb", std::to_string(row->m_story_episode_id), row->chapter_img_path});
}

// ---- gacha ----

std::string ImagePathFactory::GetGachaDetailImagePath(int mGachaId) {
    // Of the pictures in a gacha's own folder, only this one asks for the row first; the others
    // are built for any id.
    return Find<MGacha>(mGachaId, "Not Find MGacha = {0}") ? GachaFile(mGachaId, "GachaLogo.png") : std::string();
}
std::string ImagePathFactory::GetGachaCatchPhraseImagePath(int mGachaId) {
    return GachaFile(mGachaId, "GachaWord.png");
}
std::string ImagePathFactory::GetGachaCatchPhraseImagePath(int mGachaId, int step) {
    return GachaFile(mGachaId, Format("GachaWord_{0}.png", step));
}
std::string ImagePathFactory::GetStepNumberImagePath(int mGachaId, int step) {
    return GachaFile(mGachaId, Format("Steps/GachaStep_{0}.png", step));
}
std::string ImagePathFactory::GetStepupTipsImagePath(int mGachaId) { return GachaFile(mGachaId, "GachaTips.png"); }
std::string ImagePathFactory::GetGachaBtnAlertImagePath(int gachaAlertType) {
    return Format("Images/Gacha/Common/gacha_txt_{0:D2}.png", gachaAlertType);
}

// ---- events ----

static std::string EventFile(int mEventId, std::string_view file) {
    // Event 42 has the folder Images/Event/000042. This form takes a file name and checks nothing;
    // the next takes a column of MEvent and so needs the row.
    return JoinPath({"Images/Event", ImagePathFactory::ParceEventDirName(mEventId), file});
}
static std::string EventFile(int mEventId, std::string MEvent::*column) {
    auto row = Find<MEvent>(mEventId, "Not Find MEventId == {0}");
    return row ? EventFile(mEventId, (*row).*column) : std::string();
}
using Nuvo::StringUtility::IsBlank;

std::string ImagePathFactory::ParceEventDirName(int mEventId) { return Format("{0:D6}", mEventId); }
std::string ImagePathFactory::EventBackgroundPath(int mEventId) {
    return EventFile(mEventId, &MEvent::background_image_path);
}
std::string ImagePathFactory::EventLogoPath(int mEventId) { return EventFile(mEventId, &MEvent::logo_image_path); }
std::string ImagePathFactory::EventCharacterPath(int mEventId) {
    auto row = Find<MEvent>(mEventId, "Not Find MEventId == {0}");
    if (!row) return {};
    // A blank column is a normal case, hence only an Info line and an empty path below; a missing
    // row has already been logged as an error.
    if (!IsBlank(row->character_image_path)) return EventFile(mEventId, row->character_image_path);
    GDebug::Info.Log("Character Images is None");
    return {};
}
std::string ImagePathFactory::EventBoxGachaPath(int mEventId) {
    return EventFile(mEventId, &MEvent::box_gacha_image_path);
}
std::string ImagePathFactory::EventBoxGachaTop(int mEventId) {
    // The file has a fixed name; the row is looked up only to answer an unknown event with an
    // empty path.
    return Find<MEvent>(mEventId, "Not Find MEventId == {0}") ? EventFile(mEventId, "BoxGacha/box_gacha_top.png")
                                                              : std::string();
}
// Has three results: an empty string for an unknown event, no value when the box is not in the
// event's list, else the path. The list is asked for with the condition check on, so a box that
// this check leaves out gives no value as well. The icons lie in a folder common to the events.
std::optional<std::string> ImagePathFactory::EventBoxGachaIcon(int mEventId, int mBoxGachaId) {
    auto row = Find<MEvent>(mEventId, "Not Find MEventId == {0}");
    if (!row) return std::string();
    for (auto& box : CsvClassExtensions::GetBoxGachaList(*row, true))
        if (box->id == mBoxGachaId) return JoinPath({"Images/Event/Common/BoxGacha/Icon", box->icon_path});
    return std::nullopt;
}
std::string ImagePathFactory::EventPickupRewardCategoryImage(int mEventId, int mEventPickupRewardCategoryId) {
    auto row =
        Find<MEventPickupRewardCategory>(mEventPickupRewardCategoryId, "Not Find MEventPickupRewardCategory.id == {0}");
    return row ? EventFile(mEventId, row->image_path) : std::string();
}
std::string ImagePathFactory::EventHelpImage(int mEventId, int mEventHelpDescriptionId) {
    auto row = Find<MEventHelpDescription>(mEventHelpDescriptionId, "Not Find MEventHelpDescription.id == {0}");
    if (!row) return {};
    // The text column is used as a file name only for rows of type UrlImage; another type is
    // logged and gives no path.
    if (row->text_type == EHelpTextType::UrlImage)
        return JoinPath({"Images/EventHelp", ParceEventDirName(mEventId), row->text});
    GDebug::Error.LogFormat("画像パスではありません - MEventHelpDescription.id == {0}", mEventHelpDescriptionId);
    return {};
}
std::string ImagePathFactory::EventTipsDetailImage(int mEventTipsDetailId) {
    auto row = Find<MEventTipsDetail>(mEventTipsDetailId, "Not Find MEventTipsDetail = {0}");
    // Group 3 lies in Images/Tips/10003, next to the folders that TipsDetailImage uses, where tips
    // 3 is 00003. The offset keeps the two apart as long as their number ranges do not meet.
    return row ? JoinPath({Format("Images/Tips/{0:D5}", row->group_id + 10000), row->image_path}) : std::string();
}
std::string ImagePathFactory::EventBannerPath(int mEventId) {
    // Before a banner has begun the id is 0, which goes through the same look-up and, without such
    // a row, gives a log line and an empty path.
    return GetBannerImgPath(CsvClassExtensions::GetEventMBannerId(mEventId));
}

// ---- shop, production, login bonus, help ----

std::string ImagePathFactory::GetShopIconPath(int mShopId) {
    return InFolder("Images/Thumb/Shop", &MShop::icon_path, mShopId, "Not Find mShop = {0}");
}
std::string ImagePathFactory::GetBannerImgPath(int mBannerId) {
    return InFolder("Images/Banner", &MBanner::image_path, mBannerId, " Error ! Not Foud MBanner ID {0}");
}
static constexpr std::string_view noCategory = "Not Find MCostumeRecipeCategory.id == {0}";
std::string ImagePathFactory::CostumeRecipeBanner(int mCostumeRecipeCategoryId) {
    return InFolder("Images/CostumeBanner", &MCostumeRecipeCategory::banner_img_path, mCostumeRecipeCategoryId,
                    noCategory);
}
std::string ImagePathFactory::CostumeRecipePackage(int mCostumeRecipeCategoryId) {
    return InFolder("Images/CostumePackage", &MCostumeRecipeCategory::costume_package_img_path,
                    mCostumeRecipeCategoryId, noCategory);
}

// The words in the files are not the enum's names, so LowerName cannot be used: None stands for
// all types, a chair is "sofa", and the two tables share one word. A type without a word here
// takes it from the localized texts, by its number in three digits, so 12 reads
// CraftCategoryIcon_012; that text becomes part of a file name.
static std::string FurnitureWord(EFurnitureType type) {
    switch (type) {
        case EFurnitureType::None:
            return "all";
        case EFurnitureType::Floor:
            return "floor";
        case EFurnitureType::Wallpaper:
            return "wallpaper";
        case EFurnitureType::Bed:
            return "bed";
        case EFurnitureType::LowTable:
        case EFurnitureType::DiningTable:
            return "table";
        case EFurnitureType::Chair:
            return "sofa";
        case EFurnitureType::Chest:
            return "closet";
        case EFurnitureType::StationaryTV:
            return "tv";
        case EFurnitureType::PlushDoll:
            return "bear";
        default:
            return Localized(Format("CraftCategoryIcon_{0:D3}", int(type)));
    }
}
// The mission picture has its own folder and no on or off form; the other two differ only in their
// ending.
std::string ImagePathFactory::GetFurnitureTypeIconPath(EFurnitureType furnitureType, EFurnitureTypeIcon icon) {
    GDebug::ToDo.Log("画像名の追記");
    switch (icon) {
        case EFurnitureTypeIcon::ON:
            return Format("Images/ProductionFurniture/icon_furniture_category_{0}_on.png",
                          FurnitureWord(furnitureType));
        case EFurnitureTypeIcon::OFF:
            return Format("Images/ProductionFurniture/icon_furniture_category_{0}_off.png",
                          FurnitureWord(furnitureType));
        case EFurnitureTypeIcon::MISSION:
            return Format("Images/Mission/icon_mission_cond_fnt_{0}.png", FurnitureWord(furnitureType));
        default:
            return {};
    }
}
std::string ImagePathFactory::GetFunitureIntermediateItemIconPath(EFurnitureTypeIcon icon) {
    switch (icon) {
        case EFurnitureTypeIcon::ON:
            return "Images/ProductionFurniture/icon_furniture_category_half_on.png";
        case EFurnitureTypeIcon::OFF:
            return "Images/ProductionFurniture/icon_furniture_category_half_off.png";
        default:
            return {};
    }
}
std::string ImagePathFactory::GetCreatingItemFramePath(CreatingItemCategory itemCategory) {
    static constexpr std::string_view words[] = {"cook", "costume", "furniture", "cookM", "costumeM", "furnitureM"};
    // The table is indexed by the enum's number, so its order must follow CreatingItemCategory
    // from 0. A negative value turns into a very large size_t, so the one comparison guards both
    // ends; outside the table the word is empty.
    const auto at = std::size_t(itemCategory);
    return Format("Images/Town/frame_timer_{0}.png", at < std::size(words) ? words[at] : "");
}
std::string ImagePathFactory::GetLoginBonusImgPath(int mLoginBonusDairyCharacterId) {
    return InFolder("Images/Character/LoginBonus", &MLoginBonusDailyCharacter::image_path, mLoginBonusDairyCharacterId,
                    "Not Find MLoginBonusDailyCharacter = {0}");
}
std::string ImagePathFactory::GetLoginBonusTitleLogoPath(int mLoginBonusId) {
    return InFolder("Images/LoginBonus/Logo", &MLoginBonus::title_img_path, mLoginBonusId,
                    "Not Find MLoginBonus = {0}");
}
std::string ImagePathFactory::GetLoginBonusDaildyIconPath(int mLoginBonusDailyId) {
    auto row = Find<MLoginBonusDaily>(mLoginBonusDailyId, "Not Find MLoginBonusDaily = {0}");
    // This column is used as the whole path, so no folder is put in front.
    return row ? row->icon_img_path : std::string();
}
std::string ImagePathFactory::TipsDetailImage(int mTipsDetailId) {
    auto row = Find<MTipsDetail>(mTipsDetailId, "Not Find MTipsDetail = {0}");
    return row ? JoinPath({Format("Images/Tips/{0:D5}", row->m_tips_id), row->image_path}) : std::string();
}
std::string ImagePathFactory::GetHelpDescriptionPath(int mHelpId) {
    auto row = Find<MHelpDescription>(mHelpId, "Not Find MHelpDescription = {0}");
    if (!row) return {};
    if (row->text_type == EHelpTextType::UrlImage) return JoinPath({"Images/Help", row->text});
    GDebug::Error.LogFormat("Not EHelpTextType.UrlImage = {0}", mHelpId);
    return {};
}

// ---- missions, ranks, friends ----

std::string ImagePathFactory::MissionPopIcon(ETaskConditionType iconType, int id) {
    using enum ETaskConditionType;
    // The id matters only for two conditions: FurnitureTypeMyRoom reads it as a furniture type and
    // TasteFurnitureMyRoom as a taste id. The others ignore it.
    auto file = [](std::string_view name) { return JoinPath({"Images/Mission", name}); };
    switch (iconType) {
        case CallCharacter:
            return file("icon_common_intimacy.png");
        case VisitCharacterRoom:
            return "Images/Friend/btn_friend_visitfriend.png";
        case FurnitureTypeMyRoom:
            return GetFurnitureTypeIconPath(EFurnitureType(id), EFurnitureTypeIcon::MISSION);
        case TasteFurnitureMyRoom:
            return TasteIcon(id);
        case CreateCookingCount:
            return file("icon_mission_cond_cook.png");
        case CreateFurnitureCount:
            return file("icon_mission_cond_furniture.png");
        case CreateCostumeCount:
            return file("icon_mission_cond_costume.png");
        case CraftCookingMaterialCount:
            return file("icon_mission_cond_supermarket.png");
        case CraftFurnitureMaterialCount:
            return file("icon_mission_cond_homecenter.png");
        case CraftCostumeMaterialCount:
            return file("icon_mission_cond_craftcenter.png");
        case EnhancedCardSpecifiedRarity:
        case EnhancedCardSpecifiedCard:
            return file("icon_mission_cond_album.png");
        case VisitFriendRoom:
            return file("icon_mission_cond_visitfriend.png");
        case PresentItemCountCharacter:
        case PresentItemTimesCharacter:
        case PresentSpecifiedItemCountCharacter:
            return file("icon_mission_cond_favorite.png");
        default:
            return file("");
    }
}
std::string ImagePathFactory::GetRankUpMaterialIcon(EMaterialType m_Type) {
    // The material types are numbered in hundreds by production category: the whole-number
    // division turns 250 into 2, which is compared with the category's number. Types below 100
    // have no icon, and a hundred that is neither cooking nor furniture counts as costume. Neither
    // category named here may have the number 0, or its case would clash with the first and not
    // compile.
    switch (int(m_Type) / 100) {
        case 0:
            return {};
        case int(EProductionCategory::Cooking):
            return "Images/RankUp/rankup_item_cook_material.png";
        case int(EProductionCategory::Furniture):
            return "Images/RankUp/rankup_item_furniture_material.png";
        default:
            return "Images/RankUp/rankup_item_costume_material.png";
    }
}
std::string ImagePathFactory::GetRankUpProductionCategoryIcon(EProductionCategory category) {
    switch (category) {
        case EProductionCategory::Cooking:
            return "Images/RankUp/rankup_item_cook.png";
        case EProductionCategory::Furniture:
            return "Images/RankUp/rankup_item_furniture.png";
        case EProductionCategory::Costume:
            return "Images/RankUp/rankup_item_costume.png";
        default:
            return {};
    }
}
std::string ImagePathFactory::FriendRankingImgPath(EFriendRanking friendRanking) {
    switch (friendRanking) {
        case EFriendRanking::SILVER:
            return "Images/Friend/icon_friend_rank_02.png";
        case EFriendRanking::BRONZE:
            return "Images/Friend/icon_friend_rank_03.png";
        case EFriendRanking::BROWN:
            return "Images/Friend/icon_friend_rank_04.png";
        // A rank not named above shows picture 01, so a new rank needs a case of its own to look
        // different.
        default:
            return "Images/Friend/icon_friend_rank_01.png";
    }
}

}  // namespace ZQ
