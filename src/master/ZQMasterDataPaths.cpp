/*
 * Fills the catalogue of the game's tables: LoadCsvs pairs each row type with the CSV file that
 * holds its rows. The types come from the headers included here, so a new table needs both a row
 * type and an entry in the list. The file names carry no folder; ROOT_PATH in the header gives it.
 * The tables of texts are listed in ZQLanguagePaths, under the same root.
 */
#include "master/ZQMasterDataPaths.h"

#include "master/AffectionRows.h"
#include "master/CardRows.h"
#include "master/CharacterRows.h"
#include "master/ConfigRows.h"
#include "master/EventRows.h"
#include "master/GachaRows.h"
#include "master/GoodsRows.h"
#include "master/MissionRows.h"
#include "master/PlayerRows.h"
#include "master/RecipeRows.h"
#include "master/RoomRows.h"
#include "master/ShopRows.h"
#include "master/StoryRows.h"
#include "master/SystemRows.h"

using namespace Lumeria::IMaster::IConfig;

namespace ZQ {

// A file is named after its type: m_zq_, then the words of the type without the leading M, in
// small letters and joined by underscores. MCardTrainingStepCost thus gives
// m_zq_card_training_step_cost.csv. The file is a plain string, so the compiler cannot notice when
// a type is paired with the wrong table.
void ZQMasterDataPaths::LoadCsvs() {
    AddCsv<MGameClientConfig>("m_zq_game_client_config.csv");
    AddCsv<MGameConfig>("m_zq_game_config.csv");
    AddCsv<MAchievement>("m_zq_achievement.csv");
    AddCsv<MAchievementRewards>("m_zq_achievement_rewards.csv");
    AddCsv<MAnimation>("m_zq_animation.csv");
    AddCsv<MAnimParameters>("m_zq_anim_parameters.csv");
    // A banner leads to a row of MFunctionJump through m_fuction_jump_id, so a jump cannot be
    // removed there while a banner still names it.
    AddCsv<MBanner>("m_zq_banner.csv");
    AddCsv<MCard>("m_zq_card.csv");
    // Cards refer to these rows by group: RowsBy<MCardBase> takes a card's m_card_base_group_id
    // and returns the rows with that group_id, or an empty list when there are none.
    AddCsv<MCardBase>("m_zq_card_base.csv");
    AddCsv<MCardRarity>("m_zq_card_rarity.csv");
    AddCsv<MCardSkill>("m_zq_card_skill.csv");
    AddCsv<MCardSkillTarget>("m_zq_card_skill_target.csv");
    AddCsv<MCardTrainingStepCost>("m_zq_card_training_step_cost.csv");
    AddCsv<MCardTrainingStepReward>("m_zq_card_training_step_reward.csv");
    AddCsv<MCardUpperLimitReward>("m_zq_card_upper_limit_reward.csv");
    AddCsv<MCharacter>("m_zq_character.csv");
    AddCsv<MCharacterBlendTree>("m_zq_character_blend_tree.csv");
    AddCsv<MCharacterFace>("m_zq_character_face.csv");
    AddCsv<MCharacterMotion>("m_zq_character_motion.csv");
    AddCsv<MCharacterRelation>("m_zq_character_relation.csv");
    AddCsv<MCharacterRoomAction>("m_zq_character_room_action.csv");
    AddCsv<MClothingTicket>("m_zq_clothing_ticket.csv");
    // The outcomes are pairs of columns, from costume_1 with costume_weight_1 to costume_6 with
    // costume_weight_6. A seventh outcome would need new fields in the type, not just a longer
    // file.
    AddCsv<MCostumeRecipe>("m_zq_costume_recipe.csv");
    AddCsv<MCostumeRecipeCategory>("m_zq_costume_recipe_category.csv");
    // This type has the same fields as MGoodsRecipeIngredient, as neither adds any to
    // MGroupedResource. They stay apart because GetList finds a table by its type, and group
    // numbers need only be distinct within one table.
    AddCsv<MCostumeRecipeIngredient>("m_zq_costume_recipe_ingredient.csv");
    // The rows are keyed by sound_name, and keyString throws on an empty one, so a row of this
    // table cannot do without a name.
    AddCsv<MSoundCue>("m_zq_sound_cue.csv");
    AddCsv<MDecoration>("m_zq_decoration.csv");
    // The rows point back to their decoration by m_decoration_id and have no group_id. RowsBy
    // therefore needs the column spelled out: RowsBy<MDecorationAlt,
    // &MDecorationAlt::m_decoration_id>(id).
    AddCsv<MDecorationAlt>("m_zq_decoration_alt.csv");
    AddCsv<MDivine>("m_zq_divine.csv");
    AddCsv<MDivineMessage>("m_zq_divine_message.csv");
    AddCsv<MDivineReward>("m_zq_divine_reward.csv");
    AddCsv<MDownloading>("m_zq_downloading.csv");
    AddCsv<MEffect>("m_zq_effect.csv");
    // The ids are the server's error codes, so they cannot be renumbered on this side alone.
    AddCsv<MErrorCode>("m_zq_error_code.csv");
    AddCsv<MEvent>("m_zq_event.csv");
    AddCsv<MEventBoxGacha>("m_zq_event_box_gacha.csv");
    AddCsv<MEventBoxGachaCondition>("m_zq_event_box_gacha_condition.csv");
    AddCsv<MEventBoxGachaCost>("m_zq_event_box_gacha_cost.csv");
    AddCsv<MEventBoxGachaDeck>("m_zq_event_box_gacha_deck.csv");
    AddCsv<MEventBoxGachaSettings>("m_zq_event_box_gacha_settings.csv");
    AddCsv<MEventBoxGachaWrap>("m_zq_event_box_gacha_wrap.csv");
    AddCsv<MEventHelp>("m_zq_event_help.csv");
    AddCsv<MEventHelpDescription>("m_zq_event_help_description.csv");
    AddCsv<MEventItem>("m_zq_event_item.csv");
    AddCsv<MEventPickupRewardCategory>("m_zq_event_pickup_reward_category.csv");
    AddCsv<MEventPickupRewardCategoryItems>("m_zq_event_pickup_reward_category_items.csv");
    AddCsv<MEventPrologue>("m_zq_event_prologue.csv");
    AddCsv<MEventReplace>("m_zq_event_replace.csv");
    AddCsv<MEventReplaceItem>("m_zq_event_replace_item.csv");
    AddCsv<MEventShop>("m_zq_event_shop.csv");
    AddCsv<MEventShopItem>("m_zq_event_shop_item.csv");
    AddCsv<MEventStep>("m_zq_event_step.csv");
    AddCsv<MEventStepReward>("m_zq_event_step_reward.csv");
    AddCsv<MEventTipsDetail>("m_zq_event_tips_detail.csv");
    AddCsv<MFriendRanking>("m_zq_friend_ranking.csv");
    AddCsv<MFriendRankingRewards>("m_zq_friend_ranking_rewards.csv");
    AddCsv<MFunctionJump>("m_zq_function_jump.csv");
    AddCsv<MFurnitureDetail>("m_zq_furniture_detail.csv");
    // Seats and up-set surfaces have a group_id, so that several rows can belong together.
    // MFurnitureDetail has none and cannot be asked for with the default column of RowsBy.
    AddCsv<MFurnitureSeat>("m_zq_furniture_seat.csv");
    AddCsv<MFurnitureUpSetDetail>("m_zq_furniture_up_set_detail.csv");
    AddCsv<MGacha>("m_zq_gacha.csv");
    AddCsv<MGachaBasicBonus>("m_zq_gacha_basic_bonus.csv");
    AddCsv<MGachaBeginnerDeck>("m_zq_gacha_beginner_deck.csv");
    AddCsv<MGachaBonusDeck>("m_zq_gacha_bonus_deck.csv");
    AddCsv<MGachaCost>("m_zq_gacha_cost.csv");
    AddCsv<MGachaDeck>("m_zq_gacha_deck.csv");
    AddCsv<MGachaPickupCard>("m_zq_gacha_pickup_card.csv");
    AddCsv<MGachaPointBase>("m_zq_gacha_point_base.csv");
    AddCsv<MGachaPointIncrement>("m_zq_gacha_point_increment.csv");
    AddCsv<MGachaSettings>("m_zq_gacha_settings.csv");
    AddCsv<MGachaTicket>("m_zq_gacha_ticket.csv");
    AddCsv<MGachaWrap>("m_zq_gacha_wrap.csv");
    AddCsv<MGoods>("m_zq_goods.csv");
    // A goods recipe draws on two more tables: m_recipe_id names the MRecipe to be held, and
    // m_goods_recipe_ingredient_group_id names a group of ingredient rows.
    AddCsv<MGoodsRecipe>("m_zq_goods_recipe.csv");
    AddCsv<MGoodsRecipeIngredient>("m_zq_goods_recipe_ingredient.csv");
    AddCsv<MGoodsTaste>("m_zq_goods_taste.csv");
    AddCsv<MHelp>("m_zq_help.csv");
    // Paragraphs are found by the group that their MHelp row names. RowsBy returns them in the
    // table's order; to have them by order_index they must go through Sorted, which leaves equal
    // ones as they were.
    AddCsv<MHelpDescription>("m_zq_help_description.csv");
    AddCsv<MKyaragekiCharacterMotion>("m_zq_kyarageki_character_motion.csv");
    AddCsv<MKyaragekiItem>("m_zq_kyarageki_item.csv");
    AddCsv<MKyaragekiMotion>("m_zq_kyarageki_motion.csv");
    AddCsv<MLoginBonus>("m_zq_login_bonus.csv");
    AddCsv<MLoginBonusDaily>("m_zq_login_bonus_daily.csv");
    AddCsv<MLoginBonusDailyCharacter>("m_zq_login_bonus_daily_character.csv");
    AddCsv<MLoginBonusRewards>("m_zq_login_bonus_rewards.csv");
    AddCsv<MLovingCharacter>("m_zq_loving_character.csv");
    AddCsv<MLovingCharacterGiveItem>("m_zq_loving_character_give_item.csv");
    AddCsv<MLovingCharacterRank>("m_zq_loving_character_rank.csv");
    AddCsv<MLovingCharacterReward>("m_zq_loving_character_reward.csv");
    AddCsv<MLovingFriend>("m_zq_loving_friend.csv");
    AddCsv<MLovingFriendReward>("m_zq_loving_friend_reward.csv");
    AddCsv<MMagicCard>("m_zq_magic_card.csv");
    AddCsv<MMaterial>("m_zq_material.csv");
    AddCsv<MNgWord>("m_zq_ng_word.csv");
    // The two bonus tables are built alike, with a group, a range of differences and a
    // skill_point_rate. MPartyRecipe names a group in each of them twice, once for friend and once
    // for other.
    AddCsv<MPartyDiffBonusPlayerRank>("m_zq_party_diff_bonus_player_rank.csv");
    AddCsv<MPartyDiffBonusUseItem>("m_zq_party_diff_bonus_use_item.csv");
    AddCsv<MPartyRecipe>("m_zq_party_recipe.csv");
    AddCsv<MPartyRecipeIngredient>("m_zq_party_recipe_ingredient.csv");
    AddCsv<MPlayerComment>("m_zq_player_comment.csv");
    AddCsv<MPlayerRank>("m_zq_player_rank.csv");
    AddCsv<MPlayerRankReward>("m_zq_player_rank_reward.csv");
    AddCsv<MPlayerTitle>("m_zq_player_title.csv");
    AddCsv<MProduct>("m_zq_product.csv");
    AddCsv<MQuiz>("m_zq_quiz.csv");
    AddCsv<MQuizReward>("m_zq_quiz_reward.csv");
    AddCsv<MRecipe>("m_zq_recipe.csv");
    AddCsv<MRoomCharacterAnimation>("m_zq_room_character_animation.csv");
    AddCsv<MRoomCharacterMoveConfig>("m_zq_room_character_move_config.csv");
    AddCsv<MRoomCharacterReactionAnimation>("m_zq_room_character_reaction_animation.csv");
    AddCsv<MRoomCharacterVoice>("m_zq_room_character_voice.csv");
    AddCsv<MRoomFloor>("m_zq_room_floor.csv");
    AddCsv<MShop>("m_zq_shop.csv");
    AddCsv<MShopItems>("m_zq_shop_items.csv");
    // Offers for money take this path: m_product_id names the MProduct of the store, and
    // m_shop_product_items_group_id names the contents. Offers paid for in the game use MShop and
    // MShopItems instead.
    AddCsv<MShopProduct>("m_zq_shop_product.csv");
    AddCsv<MShopProductItems>("m_zq_shop_product_items.csv");
    AddCsv<MSkill>("m_zq_skill.csv");
    AddCsv<MSkillRank>("m_zq_skill_rank.csv");
    AddCsv<MStory>("m_zq_story.csv");
    AddCsv<MStoryEpisode>("m_zq_story_episode.csv");
    AddCsv<MStoryRewards>("m_zq_story_rewards.csv");
    // Scenarios point to their story by m_story_id, so one story can have several, with
    // order_index giving their sequence.
    AddCsv<MStoryScenario>("m_zq_story_scenario.csv");
    AddCsv<MSysParameter>("m_zq_sys_parameter.csv");
    AddCsv<MTask>("m_zq_task.csv");
    AddCsv<MTaskBonusRewards>("m_zq_task_bonus_rewards.csv");
    AddCsv<MTaskCharacter>("m_zq_task_character.csv");
    AddCsv<MTaskCondition>("m_zq_task_condition.csv");
    AddCsv<MTaskGrade>("m_zq_task_grade.csv");
    AddCsv<MTaskJump>("m_zq_task_jump.csv");
    AddCsv<MTaskNotification>("m_zq_task_notification.csv");
    AddCsv<MTaskRewards>("m_zq_task_rewards.csv");
    AddCsv<MTaskWeeklyCalendar>("m_zq_task_weekly_calendar.csv");
    AddCsv<MTerms>("m_zq_terms.csv");
    AddCsv<MTips>("m_zq_tips.csv");
    AddCsv<MTipsDetail>("m_zq_tips_detail.csv");
    AddCsv<MTownCharacterAnimation>("m_zq_town_character_animation.csv");
    AddCsv<MTownCharacterMoveConfig>("m_zq_town_character_move_config.csv");
    AddCsv<MVip>("m_zq_vip.csv");
    AddCsv<MVipDaily>("m_zq_vip_daily.csv");
    AddCsv<MVipRewards>("m_zq_vip_rewards.csv");
}

}  // namespace ZQ
