/*
 * Runs the look-ups for gacha, boxes and paths against small tables that each test writes out.
 * Load comes first: it insists that its own reports are only about absent tables, then clears
 * them. What app.reports holds afterwards therefore comes from the look-ups, and the counts
 * checked later depend on that. The box test also swaps callbacks in ContentHooks, the shared
 * place where the look-ups ask how far the player has come.
 */
#include "content/CardLookups.h"
#include "content/EventLookups.h"
#include "content/GachaLookups.h"
#include "content/Hooks.h"
#include "content/ImagePathFactory.h"
#include "content/LoadedTables.h"
#include "content/OtherLookups.h"
#include "content/OtherPathFactory.h"

using namespace ZQ;

struct LookupsTest : LoadedTables {};

TEST_F(LookupsTest, DrawsShareTheirTiersOdds) {
    Load({{"gacha_deck",
           "id,group_id,wrap,weight,res_type,res_id\n"
           "21,1,2,5,IllustCard,3\n11,1,1,1,IllustCard,1\n12,1,1,2,IllustCard,2\n31,1,3,9,IllustCard,4\n41,2,1,0,Coin,"
           "1"},
          {"gacha_wrap", "id,group_id,wrap,weight\n1,7,1,90\n2,7,2,10"}});
    using CsvClassExtensions::GachaDeckContentsWeight;
    // A card's odds are its tier's share times its own share within that tier. Tiers 1 and 2 weigh
    // 90 and 10, so card 12 gets 90/100 * 2/3 = 0.6, and card 21, alone in tier 2, gets the whole
    // 0.1. Card 31 is in tier 3, which group 7 doesn't list, yet it stays in the result with 0.
    const auto tiered = GachaDeckContentsWeight(1, 7);
    ASSERT_EQ(tiered.size(), 4u);
    EXPECT_FLOAT_EQ(tiered.at(11), 0.3f);
    EXPECT_FLOAT_EQ(tiered.at(12), 0.6f);
    EXPECT_FLOAT_EQ(tiered.at(21), 0.1f);
    EXPECT_EQ(tiered.at(31), 0) << "no share for its tier";
    // Wrap group 0 has no tiers, so the bare weights count: 9 out of 5 + 1 + 2 + 9 = 17.
    EXPECT_FLOAT_EQ(GachaDeckContentsWeight(1, 0).at(31), 9.f / 17);
    EXPECT_TRUE(GachaDeckContentsWeight(2, 0).empty());
    // The one report belongs to deck 2, whose only weight is 0. A tier without a share, as above,
    // is not reported.
    EXPECT_EQ(app.reports.size(), 1u) << "a deck without weights is an error";
}

TEST_F(LookupsTest, ABoxOpensOnceAllThatItAsksForIsMet) {
    // Box 1 asks for nothing. Box 2 asks, through condition group 9, that box 1 is used up and
    // that story 6 is read. Box 3 has no settings row. A 0 in a condition's column means that this
    // part isn't asked for.
    Load({{"event", "id,event_type,m_event_box_gacha_group_id\n1,BoxGacha,5"},
          {"event_box_gacha", "id,group_id,order_index\n1,5,2\n2,5,1\n3,5,3"},
          {"event_box_gacha_settings",
           "id,m_event_box_gacha_id,step,m_event_box_gacha_condition_group_id,m_event_box_gacha_deck_group_id\n"
           "1,1,0,0,4\n2,2,0,9,4"},
          {"event_box_gacha_condition", "id,group_id,m_evet_gacha_id,m_story_id\n1,9,1,0\n2,9,0,6"},
          {"event_box_gacha_deck",
           "id,group_id,res_type,res_id,res_amount,order_index,is_attention\n"
           "1,4,Coin,1,10,3,0\n2,4,Goods,8,1,1,1\n3,4,Coin,1,10,2,0\n4,4,Coin,1,20,4,0"},
          {"story", "id\n6"}});
    // Joins the ids in the order they came, so one comparison covers both the choice and the
    // order.
    auto ids = [](const auto& rows) {
        std::string text;
        for (auto& row : rows) text += std::to_string(row->id) + " ";
        return text;
    };
    const auto event = MasterDataManage::Get<MEvent>(1);
    auto& hooks = engine::The<ContentHooks>();
    using namespace CsvClassExtensions;
    // Without the filter all three boxes come, sorted by order_index and not by id.
    EXPECT_EQ(ids(GetBoxGachaList(*event, false)), "2 1 3 ");
    EXPECT_EQ(ids(GetBoxGachaList(*event, true)), "1 ") << "the first box is not empty yet, and the third has no step";
    // No more draws from a box counts as having emptied it, which meets the first half of what box
    // 2 asks for.
    hooks.IsEnableDrawBoxGacha = [](int) { return std::optional(false); };
    EXPECT_EQ(ids(GetBoxGachaList(*event, true)), "1 ") << "the story is still unread";
    hooks.IsReadStory = [](auto&) { return true; };
    EXPECT_EQ(ids(GetBoxGachaList(*event, true)), "2 1 ");
    // Box 1 is open as well, but it has no conditions and so isn't an extra one.
    EXPECT_EQ(ids(GetOpnedExtraBoxGachaList(*event)), "2 ");

    const auto setting = MasterDataManage::Get<ZQ::MEventBoxGachaSettings>(1);
    // NORMAL leaves out the attention row and merges equal prizes: rows 1 and 3 both give 10 of
    // coin 1 and become one entry with groupCount 2, while the 20 coins stay apart.
    const auto normal = GetBoxGachaDeckGroupList(*setting, EventBoxGachaDeckGroupType::NORMAL);
    ASSERT_EQ(normal.size(), 2u);
    EXPECT_EQ(normal[0].groupCount, 2);
    EXPECT_EQ(normal[1].res_amount, 20);
    EXPECT_EQ(GetBoxGachaDeckGroupList(*setting, EventBoxGachaDeckGroupType::ALL).front().res_id, 8);
}

TEST_F(LookupsTest, PathsAreWhatTheArtIsNamed) {
    Load({{"goods",
           "id,category,icon_path,object_path,m_goods_taste_id,m_character_id\n"
           "1,Cooking,pie.png,pie,0,0\n2,Furniture,sofa.png,sofa_a,1003,0\n3,Furniture,lamp.png,lamp,0,0\n"
           "4,Costume,dress.png,dress_b,0,4"},
          {"card", "id,m_card_rarity_id,m_card_base_group_id\n1,3,1"},
          {"card_rarity", "id,rarity\n3,SSR"},
          {"card_base",
           "id,group_id,level,thumb_resource_path,illustration_resource_path\n"
           "11,1,1,zq_ill_02_a_thumb.png,zq_ill_02_a.png\n12,1,5,plain.png,sub/late.png\n13,1,2,,"},
          {"character", "id,avatar_path\n1,first.png"},
          {"event", "id,event_type,logo_image_path\n301,Standard,logo.png"},
          {"gacha", "id\n45"},
          {"story_episode", "id,series,is_original,title_img_path\n1,Clear,0,t.png\n2,Clear,1,t.png"},
          {"kyarageki_item", "id,item,template_path\n1,WAND_CLEAR,staff\n2,SWORD_KESTIN,sword.mesh"},
          {"local_language", "id,key,japanese\n1,CraftCategoryIcon_005,wide"}});
    using F = ImagePathFactory;
    using O = OtherPathFactory;
    // Every path is built here, so all reports they cause are in before the check below. Padding
    // differs by kind: event 301 takes six digits, gacha 45 five. An illustration's folder is its
    // file name without the ending, so sub/late.png lands in late/sub/. A thumb's folder is the
    // number in its name, and without one it lies directly in Thumb.
    const std::pair<std::string, const char*> paths[] = {
        {F::GoodsIcon(1), "Images/Thumb/Goods/Cooking/pie.png"},
        {F::IllustCardIcon(1), "Images/Thumb/IllustCard/goods_illustcard_ssr.png"},
        {F::GetIllustCard(1, false, 1), "Images/Photo/Illust/zq_ill_02_a/zq_ill_02_a.png"},
        {F::GetIllustCard(1, true, 1), "Images/Photo/Illust/late/sub/late.png"},
        {F::GetIllustCardThumb(11), "Images/Photo/Thumb/02/zq_ill_02_a_thumb.png"},
        {F::GetIllustCardThumb(12), "Images/Photo/Thumb/plain.png"},
        {F::GetIllustCardThumb(13), "Images/Photo/Thumb"},
        {F::GetIllustCard(1, false, 3), ""},
        {F::GetAvaterPath(EPlayerAvatar(0)), "Images/Character/Friend/first.png"},
        {F::EventLogoPath(301), "Images/Event/000301/logo.png"},
        {F::EventCharacterPath(301), ""},
        {F::GetGachaDetailImagePath(45), "Images/Gacha/00045/GachaLogo.png"},
        {F::GetStepNumberImagePath(45, 2), "Images/Gacha/00045/Steps/GachaStep_2.png"},
        {F::GetGachaBtnAlertImagePath(3), "Images/Gacha/Common/gacha_txt_03.png"},
        {F::TasteIcon(1005), "Images/GoodsTaste/zq_fnt_05_icon.png"},
        {F::StoryTitleEpisodeName(1), "Images/StoryTitle/Clear/t.png"},
        {F::StoryTitleEpisodeName(2), "Images/StoryTitle/IF/t.png"},
        {F::SeriesIcon(ESeries::Clear), "Images/Common/decoration_icon_story_clear.png"},
        {F::GetFurnitureTypeIconPath(EFurnitureType::Sofa, EFurnitureTypeIcon::ON),
         "Images/ProductionFurniture/icon_furniture_category_wide_on.png"},
        {F::GetFurnitureTypeIconPath(EFurnitureType::Chair, EFurnitureTypeIcon::MISSION),
         "Images/Mission/icon_mission_cond_fnt_sofa.png"},
        {F::MissionPopIcon(ETaskConditionType::PlayerRank, 0), "Images/Mission"},
        {F::GetCreatingItemFramePath(CreatingItemCategory(6)), "Images/Town/frame_timer_.png"},
        {O::GoodsObjectPath(2), "furnitures/003/sofa_a"},
        {O::GoodsObjectPath(3), "lamp"},
        {O::GoodsObjectPath(4), "Character3D/04/dress_b"},
        {O::StoryItemPath(EStoryItem::WAND_CLEAR), "Character3D/staff.prefab"},
        {O::StoryItemPath(EStoryItem::SWORD_KESTIN), "Character3D/sword.mesh"},
    };
    for (auto& [path, expected] : paths) EXPECT_EQ(path, expected);
    // The message is only put together when the check fails, so front() is not called on an empty
    // list.
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();

    // Goods 1 does have a row, but its category is Cooking, and asking for its object gives an
    // empty path and a report too.
    for (auto& path : {F::GoodsIcon(9), F::GetAvaterPath(EPlayerAvatar(3)), O::GoodsObjectPath(1)}) EXPECT_EQ(path, "");
    EXPECT_EQ(app.reports.size(), 3u) << "each missing row is logged";
}
