/*
 * Plans every picture that the master tables call for, without drawing any. PlanPictures starts
 * from the hand-written lists and then lets a Planner go through the tables, one subject at a
 * time; each step asks the path factories where the game looks for a picture and adds a plan under
 * that path. All steps share one map in which the first plan for a path stays, so the lists come
 * before the tables and an earlier step before a later one. Rows that refer to something absent
 * stop the planning with an exception that names both.
 */
#include "tools/content/Pictures.h"

#include "content/ImagePathFactory.h"
#include "content/OtherPathFactory.h"
#include "frame/files/PathUtility.h"
#include "master/CardRows.h"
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
#include "master/StoryRows.h"
#include "master/SystemRows.h"
#include "tools/content/Listed.h"

namespace art {

using namespace ZQ;
using engine::Format;
using Lumeria::IMaster::IMasterDataManager;
using Paths = ImagePathFactory;

namespace {

constexpr const char* series[] = {"vessic", "nelia", "clear"};

// The row that `row` names.
template <class T, class TRow>
auto Need(const TRow& row, int id) {
    // Never returns null, so callers can use the row at once. The exception gives type and id of
    // both the row that refers and the one it misses.
    if (auto named = IMasterDataManager::Get<T>(id)) return named;
    throw std::runtime_error(Format("{0} {1} names {2} {3}, which is not there", engine::typeOf<TRow>.record().name,
                                    row.id, engine::typeOf<T>.record().name, id));
}

template <class TIngredient, class TRow>
void NeedIngredients(const TRow& row, int group) {
    // A group without rows is an error too, since a recipe would then need nothing.
    const auto ingredients = RowsBy<TIngredient>(group);
    if (ingredients.empty())
        throw std::runtime_error(Format("{0} {1} names ingredients {2}, which are not there",
                                        engine::typeOf<TRow>.record().name, row.id, group));
    // Whatever is not goods is looked up as a material. The ingredient itself is passed as the
    // referring row, so the message points at its line in the table. The casts to void give both
    // branches one type.
    for (auto& one : ingredients)
        one->res_type == EResourceType::Goods ? void(Need<MGoods>(*one, one->res_id))
                                              : void(Need<MMaterial>(*one, one->res_id));
}

// Holds the map that all steps add to. It keeps only a reference to the drawings, which must
// outlive it.
class Planner {
  public:
    explicit Planner(const Drawings& d) : drawings(d) {}
    std::map<std::string, Plan> plans;

    void Things();
    void Recipes();
    void Characters();
    void Cards();
    void Stories();
    void Gachas();
    void Events();
    void Notices();
    void Missions();
    void Furniture();
    void Emblems();

  private:
    template <class T, class F>
    void Each(F plan) {
        for (auto& row : IMasterDataManager::GetList<T>()) plan(*row);
    }
    void Add(const std::string& path, Plan plan) {
        // Does not overwrite: a path that is already planned keeps its plan. The plan comes by
        // value, so callers can change theirs and add it again under another path.
        if (path.ends_with(".png")) plans.emplace(path, std::move(plan));  // else it is only a folder
    }
    // A square picture of the drawing that is called like the last part of `path`. That may be a
    // real picture path or just the name of a drawing, as several callers pass.
    Plan Thing(const std::string& path, const std::string& name = {}, int size = 200) {
        Plan plan{.width = size, .height = size};
        plan.ShowNamesake(path, drawings, name);
        return plan;
    }
    // Furniture looks in its icon as it does in the room.
    static Plan Piece(const MGoods& row) {
        return {.model = Nuvo::IO::PathUtility::GetFilePathWithoutExtension(OtherPathFactory::GoodsObjectPath(row.id))};
    }
    // A caption over a scene, used where a picture has to say what it is about, such as logos,
    // banners and cards without a drawing of their own.
    Plan Named(const std::string& text, const std::string& scene, int width, int height) {
        return {.width = width, .height = height, .scene = scene, .text = text, .textY = 52};
    }
    // The id is filled to two digits, so 3 shows person_03; the mood goes along as a setting of
    // that drawing.
    Plan Person(int id, const char* mood, int width, int height) {
        return {.width = width, .height = height, .thing = Format("person_{0:D2}", id), .settings = {{"mood", mood}}};
    }

    const Drawings& drawings;
};

void Planner::Things() {
    Each<MGoods>([&](auto& row) {
        const std::string name = Localized(row.name), path = Paths::GoodsIcon(row.id);
        Add(path, row.category == EProductionCategory::Furniture ? Piece(row) : Thing(path, name));
        // The large costume picture takes its drawing by the icon's path, so that both show the
        // same thing.
        if (row.category == EProductionCategory::Costume)
            Add(Paths::CostumeDeteilImgPath(row.id), Thing(path, name, 512));
    });
    Each<MRecipe>([&](auto& row) {
        // A slip of paper with what comes out of it.
        const auto recipe = IMasterDataManager::Get<MGoodsRecipe>([&](auto& r) { return r.m_recipe_id == row.id; });
        // Null when no goods recipe uses this recipe, as can be for costumes and parties; the slip
        // then shows the drawing found by the recipe's own path and name. A goods recipe whose
        // goods are absent throws.
        const auto goods = recipe ? Need<MGoods>(*recipe, recipe->m_goods_id) : nullptr;
        const bool isPiece = goods && row.category == EProductionCategory::Furniture;
        Plan plan = isPiece ? Piece(*goods) : Thing(Paths::RecipeIcon(row.id), Localized(row.name));
        static constexpr const char* papers[] = {"#FFF3D8", "#FFE9D0", "#E6F0E0", "#F6E3F0"};
        // `what` must be read before the next line replaces the thing: the drawing found so far
        // becomes the motif, and the slip of paper becomes the thing. Furniture carries its motif
        // as a model instead and so needs another slip.
        plan.settings = {{"paper", papers[int(row.category) % 4]}, {"what", plan.thing}};
        plan.thing = isPiece ? "recipe" : "recipe_of";
        Add(Paths::RecipeIcon(row.id), plan);
    });
    // The drawing is chosen by the id, taste_3 for row 3, and not by the icon's path.
    Each<MGoodsTaste>(
        [&](auto& row) { Add(Paths::TasteIcon(row.id), Thing(Format("taste_{0}", row.id), Localized(row.name), 96)); });
    Add(Paths::DiaIcon(), Thing("seaglass"));
    Add(Paths::CoinIcon(ECoinType::PumoCoin), Thing("coin"));
    Add(Paths::CoinIcon(ECoinType::GachaPoint), Thing("key"));
}

// They have no pictures of their own, but whoever adds one hears here what it lacks.
void Planner::Recipes() {
    // Adds no plan; the looked-up rows are dropped, and only the exceptions matter.
    Each<MGoodsRecipe>([](auto& row) {
        Need<MRecipe>(row, row.m_recipe_id);
        Need<MGoods>(row, row.m_goods_id);
        NeedIngredients<MGoodsRecipeIngredient>(row, row.m_goods_recipe_ingredient_group_id);
    });
    Each<MCostumeRecipe>([](auto& row) {
        Need<MRecipe>(row, row.m_recipe_id);
        Need<MCostumeRecipeCategory>(row, row.m_costume_recipe_category_id);
        NeedIngredients<MCostumeRecipeIngredient>(row, row.m_costume_recipe_ingredient_group_id);
        // A costume column of 0 is an unused place in the set and is skipped.
        for (int costume : {row.costume_1, row.costume_2, row.costume_3, row.costume_4, row.costume_5, row.costume_6})
            if (costume) Need<MGoods>(row, costume);
    });
    Each<MPartyRecipe>([](auto& row) {
        Need<MRecipe>(row, row.m_recipe_id);
        Need<MGoods>(row, row.goods_id);
        NeedIngredients<MPartyRecipeIngredient>(row, row.m_party_recipe_ingredient_group_id);
    });
}

void Planner::Characters() {
    Each<MCharacter>([&](auto& row) {
        const int id = row.id;
        // All portraits share cut, place and upper colour; they differ in mood, size, lower colour
        // and shape. Passing the friend colour as the lower one gives a plain ground instead of a
        // gradient.
        auto portrait = [&](const char* mood, int size, const std::string& color, bool isRound) {
            Plan plan = Person(id, mood, size, size);
            plan.tileTop = row.friend_avatar_background_color;
            plan.tileBottom = color;
            plan.isRound = isRound;
            plan.isSticker = false;
            plan.scale = 0.86f;
            plan.y = 8;
            return plan;
        };
        // Characters count from 1, avatars from 0: character 1 has avatar 0.
        Add(Paths::GetAvaterPath(EPlayerAvatar(id - 1)), portrait("smile_a", 256, row.avatar_background_color, true));
        Add(Paths::GetFriendAvaterPath(EPlayerAvatar(id - 1)),
            portrait("normal", 256, row.friend_avatar_background_color, true));
        Add(Paths::GetSelectingIconPath(id), portrait("normal", 200, row.avatar_background_color, false));
        Add(Paths::GetTownSquareIconPath(id), portrait("smile_a", 200, row.avatar_background_color, false));
        Add(Paths::GetTaskDetailImgPath(id), Person(id, "trouble", 400, 400));
        Add(Paths::GetCharaTachieImgPath(id), Person(id, "smile_a", 600, 600));
        Add(Paths::MotionIconPath(id), Person(id, "smile_b", 160, 160));
    });
    Each<MCharacterFace>([&](auto& row) {
        // The drawings know their moods by lower-case names, so the name of the enum value is
        // converted, Normal to normal.
        std::string mood = engine::NameOf(row.face_type);
        std::ranges::transform(mood, mood.begin(), [](char c) { return char(std::tolower(c)); });
        const int id = row.m_character_id;
        Plan plan = Person(id, mood.c_str(), 128, 128);
        // Only the thing is replaced; the mood that Person has set stays and shapes the mask.
        plan.thing = Format("mask_{0:D2}", id);
        plan.scale = 100.0f / 60, plan.y = -18;  // the head, 60 units wide, fills the picture
        plan.isSticker = false;
        Add(Paths::FaceMaterialPath(id, row.material_path), plan);
        // The same face is needed under a second name built from character and face number, and
        // the normal one under a third, for the costume.
        Add(Format("character_faces/zq_mc_{0:D2}/zq_mc_{0:D2}_face{1:D2}_tex.png", id, int(row.face_type)), plan);
        if (row.face_type == ECharacterFace::Normal)
            Add(Format("character_faces/zq_cos_{0:D2}0001_face01_tex.png", id), plan);
    });
    Each<MTaskCharacter>([&](auto& row) {  // the hundreds tell the mood
        static constexpr const char* moods[] = {"normal", "smile_b", "sad", "normal"};
        // Id 203 is character 3 with moods[2], sad. The remainder keeps the index within the four
        // moods, so 403 is normal again.
        Add(Paths::GetMissionNaviCharacterIcon(row.id), Person(row.id % 100, moods[row.id / 100 % 4], 160, 160));
    });
    Each<MLoginBonusDailyCharacter>(
        [&](auto& row) { Add(Paths::GetLoginBonusImgPath(row.id), Person(row.id, "smile_a", 600, 600)); });
    Each<MDownloading>([&](auto& row) {
        const std::string stem = Stem(row.tachie_image_path);
        // The character's number is the last two characters of the image's name: a stem ending in
        // 07 shows person_07. Any other ending makes stoi throw.
        Add(Paths::DownloadingTachie(row.id), Person(std::stoi(stem.substr(stem.size() - 2)), "smile_a", 800, 800));
    });
}

void Planner::Cards() {
    static constexpr const char* frames[] = {"frame", "frame_r", "frame_sr", "frame_ssr"};
    // Collected first because a card base does not hold its rarity, which only the cards of its
    // group tell. If they differ, the last card read counts.
    std::map<int, int> rarities;
    Each<MCard>([&](auto& row) { rarities[row.m_card_base_group_id] = row.m_card_rarity_id; });
    Each<MCardBase>([&](auto& row) {
        Plan plan{.width = 1280, .height = 720, .scene = Format("card_{0:D4}", row.group_id)};
        // Without a drawing of its own, the card shows its title over the town.
        if (!drawings.Has(plan.scene)) plan = Named(Localized(row.title), "place_town", 1280, 720);
        // Variants share the drawing of their group and differ by tint alone: an ending of _b is
        // warm, one of _c is blue.
        if (Stem(row.illustration_resource_path).ends_with("_b")) plan.tint = "#FF9C7A";
        if (Stem(row.illustration_resource_path).ends_with("_c")) plan.tint = "#6F7FD8";
        Add(Paths::GetIllustCard(row.id), plan);
        // The thumbnail goes on from the large picture's plan, so scene, tint and any title stay;
        // only size and border are new.
        plan.width = plan.height = 256;
        // A group without any card reads as 0 and gets the plain frame. The clamp keeps other
        // rarities inside the array: 5 gives frame_ssr.
        plan.thing = std::string("border_") + frames[std::clamp(rarities[row.group_id], 0, 3)];
        plan.isSticker = false;
        plan.scale = 1;
        Add(Paths::GetIllustCardThumb(row.id), plan);
    });
    for (int r : {1, 2, 3}) {
        // These stand for a rarity and not for one card. The album is only a start that supplies
        // the size; card_of takes its place with the frame as a setting.
        Plan plan = Thing("album");
        plan.tileTop = drawings.Has(frames[r]) ? "#FFFFFF00" : "";
        plan.thing = "card_of";
        plan.settings = {{"frame", frames[r]}};
        static constexpr const char* names[] = {"", "r", "sr", "ssr"};
        Add(Format("Images/Thumb/IllustCard/goods_illustcard_{0}.png", names[r]), plan);
    }
    Add(Paths::GetBackIllustCard(), {.width = 256, .height = 256, .scene = "card_back"});
    Add(Paths::GetBackIllustCardLarge(), {.width = 1280, .height = 720, .scene = "card_back"});
    Each<MMagicCard>(
        [&](auto& row) { Add(Paths::MagicCardIcon(row.id), Thing("charm_of_" + engine::NameOf(row.series))); });
}

void Planner::Stories() {
    for (int i = 0; i < 3; ++i) {
        // The enum counts the series from 1, the arrays here from 0.
        const auto s = ESeries(i + 1);
        const std::string emblem = std::string("series_") + series[i],
                          name = Localized("SeriesName_" + std::to_string(i + 1));
        // An if-story shows the emblem of its series inside another drawing: if_of takes the
        // emblem's name as `what`.
        Plan dream = Thing(emblem);
        dream.thing = "if_of";
        dream.settings = {{"what", emblem}};
        Add(Paths::SeriesIcon(s), Thing(emblem, {}, 96));
        Add(Paths::IFStorySeriesIcon(s), dream);
        Add(Format("Images/Thumb/Story/goods_story_{0}.png", series[i]), Thing(emblem));
        Add(Format("Images/Thumb/Story/goods_ifstory_{0}.png", series[i]), dream);
        Add(Paths::StorySeriesNameImg(s), {.width = 600, .height = 120, .text = name});
        Add(Paths::IFStorySeriesNameImg(s), {.width = 600, .height = 120, .text = Localized("SeriesName_If", name)});
        static constexpr const char* colors[] = {"#6EC1CF", "#F2A07A", "#6B6FC0"};
        Plan circle{.width = 700,
                    .height = 700,
                    .thing = "circle_of_light",
                    .settings = {{"color", colors[i]}},
                    .isSticker = false};
        Add(Paths::MagicCircle(s), circle);
        Plan book = Thing("book", {}, 96);
        book.settings = {{"cover", colors[i]}};
        Add(Paths::BookStoryIcon(s), book);
    }
    static constexpr const char* places[] = {"place_town", "place_beach", "place_town", "place_night"};
    Each<MStoryEpisode>([&](auto& row) {
        // The series picks the place, and the clamp sends any number outside 0 to 3 to the nearest
        // end.
        const std::string title = Localized(row.title), place = places[std::clamp(int(row.series), 0, 3)];
        // Episodes above 1000 belong to a card: 1012 looks for card_0012. Others ask for card_0000
        // and fall back on the place of their series when there is no such drawing.
        const std::string card = Format("card_{0:D4}", row.id > 1000 ? row.id - 1000 : 0);
        Add(Paths::MemorysChapterCellImg(row.id),
            {.width = 256, .height = 144, .scene = drawings.Has(card) ? card : place});
        Add(Paths::StoryTitleEpisodeName(row.id), {.width = 900, .height = 160, .text = title});
    });
    Each<MStory>([&](auto& row) {
        const auto episode = IMasterDataManager::Get<MStoryEpisode>(row.m_story_episode_id);
        // A postcard's story has the postcard's picture.
        const std::string card = Format("card_{0:D4}", row.id - 1000);
        // The id is tested as well because, for an ordinary story, id - 1000 is no card number.
        const bool ofCard = row.id > 1000 && drawings.Has(card);
        // A story whose episode is not found is shown in the first place, the town, and is not
        // treated as an error.
        Plan plan{.width = 400,
                  .height = 225,
                  .scene = ofCard ? card : places[episode ? std::clamp(int(episode->series), 0, 3) : 0]};
        Add(Paths::MemorysStoryChapterThumb(row.id), plan);
    });
}

void Planner::Gachas() {
    Each<MGacha>([&](auto& row) {
        const std::string name = Localized(row.name);
        // The bottle stays a square of 480 in a canvas widened to 800; smaller and moved up, it
        // leaves the lower part to the name.
        Plan logo = Thing("bottle", {}, 480);
        logo.width = 800;
        logo.text = name;
        logo.textY = 78;
        logo.textSize = 24;
        logo.scale = 0.8f;
        logo.y = -8;
        Add(Paths::GetGachaDetailImagePath(row.id), logo);
        Add(Paths::GetGachaCatchPhraseImagePath(row.id),
            {.width = 800, .height = 120, .text = Localized("GachaWord_" + std::to_string(row.id))});
        Add(Paths::GetStepupTipsImagePath(row.id), Named(name, "place_beach", 800, 300));
    });
    Each<MGachaSettings>([&](auto& row) {
        // Settings with a step below 1 do not belong to a stepped gacha and have no pictures of
        // steps.
        if (row.step < 1) return;
        Add(Paths::GetGachaCatchPhraseImagePath(row.m_gacha_id, row.step),
            {.width = 800, .height = 120, .text = Localized("GachaWord_Step", row.step)});
        Plan number = Thing("disc", {}, 120);
        number.settings = {{"color", "#F2877D"}};
        number.text = std::to_string(row.step);
        Add(Paths::GetStepNumberImagePath(row.m_gacha_id, row.step), number);
    });
    for (int alert = 1; alert <= 4; ++alert)
        Add(Paths::GetGachaBtnAlertImagePath(alert), {.width = 240,
                                                      .height = 60,
                                                      .tileTop = "#F2877D",
                                                      .text = Localized("GachaAlert_" + std::to_string(alert))});
}

void Planner::Events() {
    Each<MEvent>([&](auto& row) {
        const std::string name = Localized(row.name), place = Format("event_{0}", row.id);
        // The event's own scene if it is drawn, else the beach. Everything below that shows a
        // scene uses this choice, so an event keeps one look.
        const std::string scene = drawings.Has(place) ? place : "place_beach";
        Add(Paths::EventBackgroundPath(row.id), {.width = 1280, .height = 720, .scene = scene});
        Add(Paths::EventLogoPath(row.id), {.width = 800, .height = 240, .text = name, .textColor = "#FFE9A0"});
        // Only events that name a character image get one. The table does not say who it is: event
        // 2 shows person 2, all others person 5.
        if (!row.character_image_path.empty())
            Add(Paths::EventCharacterPath(row.id), Person(row.id == 2 ? 2 : 5, "smile_b", 600, 600));
        Add(Paths::EventBoxGachaPath(row.id), Thing("box_open", {}, 400));
        Add(Paths::EventBoxGachaTop(row.id), Named(name, scene, 1280, 720));
        for (auto& item : RowsBy<MEventPickupRewardCategory>(row.m_event_pickup_reward_category_group_id))
            Add(Paths::EventPickupRewardCategoryImage(row.id, item->id),
                Named(Localized(item->title), scene, 640, 200));
        // Two steps lead from the event to its help texts: its group of help pages, then each
        // page's group of descriptions. Only descriptions that are images need a picture.
        for (auto& help : RowsBy<MEventHelp>(row.m_event_help_group_id))
            for (auto& text : RowsBy<MEventHelpDescription>(help->m_event_help_description_group_id))
                if (text->text_type == EHelpTextType::UrlImage)
                    Add(Paths::EventHelpImage(row.id, text->id), Named(name, scene, 800, 450));
    });
    Each<MEventBoxGacha>(
        [&](auto& row) { Add("Images/Event/Common/BoxGacha/Icon/" + row.icon_path, Thing("box_open")); });
    Each<MEventTipsDetail>([&](auto& row) {
        Add(Paths::EventTipsDetailImage(row.id), Named(Localized(row.name), "place_beach", 800, 450));
    });
}

void Planner::Notices() {
    static constexpr const char* places[] = {"place_town", "place_beach", "place_meadow", "place_night"};
    Each<MBanner>([&](auto& row) {
        // The id chooses the place by its remainder: banner 6 gets places[2], the meadow, and
        // neighbouring ids differ.
        Add(Paths::GetBannerImgPath(row.id), Named(Localized(row.name), places[row.id % 4], 640, 200));
    });
    Each<MTipsDetail>([&](auto& row) {
        // Need also checks that the tips exist, before the flag is read.
        if (!Need<MTips>(row, row.m_tips_id)->is_loading) return;  // those of the features are listed
        // From Thing only the name of the drawing is taken; size, scene and scale are set here.
        Plan plan{.width = 800,
                  .height = 450,
                  .scene = places[row.id % 4],
                  .thing = Thing(row.image_path).thing,
                  .scale = 0.6f};
        Add(Paths::TipsDetailImage(row.id), plan);
    });
    Each<MLoginBonus>([&](auto& row) {
        Add(Paths::GetLoginBonusTitleLogoPath(row.id),
            {.width = 800, .height = 160, .text = Localized(row.title), .textColor = "#FFE9A0"});
    });
    Each<MShop>([&](auto& row) { Add(Paths::GetShopIconPath(row.id), Thing("shop_basket")); });
    Each<MShopProduct>([&](auto& row) {
        Plan plan = Thing("seaglass");
        // Dearer-looking packs by position: order 1 is drawn at 0.6, order 5 at full size.
        plan.scale = 0.5f + 0.1f * float(row.order_index);
        Add("Images/Thumb/Shop/" + row.icon_path, plan);
    });
    Each<MCostumeRecipeCategory>([&](auto& row) {
        Plan plan = Thing(Format("costumeset{0}", row.id), {}, 200);
        plan.tileTop = "#FCE6EE";
        plan.tileBottom = "#F2B8CE";
        Add(Paths::CostumeRecipePackage(row.id), plan);
        plan.width = 640;  // its name stands below it, in the player's language
        Add(Paths::CostumeRecipeBanner(row.id), plan);
    });
}

void Planner::Missions() {
    for (auto& [name, value] : NamesOf(ETaskConditionType())) {
        const auto type = ETaskConditionType(value);
        const std::string path =
            Paths::MissionPopIcon(type, type == ETaskConditionType::FurnitureTypeMyRoom ? 1 : 1001);
        // A bare folder means that the condition has no icon. The map is asked beforehand because
        // Thing would look for a drawing even if Add then dropped the plan; several conditions can
        // share an icon, and others may be planned already.
        if (path != "Images/Mission" && !plans.contains(path)) Add(path, Thing(path, {}, 96));
    }
    for (auto& path : {Paths::GetRankUpFriendIcon(), Paths::GetRankUpLovingIcon(), Paths::GetRankUpTrophyIcon()})
        Add(path, Thing(path));
    for (int category : {1, 2, 3}) {
        const std::string made = Paths::GetRankUpProductionCategoryIcon(EProductionCategory(category));
        Add(made, Thing(made));
        // The material type is built from the category: 1, 2 and 3 give 103, 203 and 303.
        const std::string material = Paths::GetRankUpMaterialIcon(EMaterialType(category * 100 + 3));
        Add(material, Thing(material));
    }
    static constexpr const char* metals[] = {"#F3C25A", "#C9D3DA", "#D99A6A", "#A8806A"};
    for (int place = 0; place < 4; ++place) {
        Plan plan = Thing("crown", {}, 96);
        // All places share the crown and differ only in its colour; the array needs an entry for
        // each place of the loop.
        plan.settings = {{"color", metals[place]}};
        Add(Paths::FriendRankingImgPath(EFriendRanking(place)), plan);
    }
}

void Planner::Furniture() {
    // The piece that stands for each kind.
    std::map<EFurnitureType, std::string> pieces;
    Each<MGoods>([&](auto& row) {
        // emplace keeps the first piece of each kind, so the order of the goods table decides
        // which one stands for it.
        if (row.furniture_type != EFurnitureType::None) pieces.emplace(row.furniture_type, Piece(row).model);
    });
    for (auto& [name, value] : NamesOf(EFurnitureType())) {
        const auto type = EFurnitureType(value);
        // Looking up a kind without any piece yields an empty model. The next line then gives it a
        // drawing instead, the house for None and the hammer for the rest.
        Plan plan{.width = 96, .height = 96, .model = pieces[type], .scale = 0.66f};
        if (plan.model.empty()) plan.thing = type == EFurnitureType::None ? "house" : "hammer";
        plan.isRound = true;
        // The mission icon is added before a tile is set and so has none of its own. OFF and ON
        // then differ from it by the tile colour alone, which makes the order of these lines
        // matter.
        Add(Paths::GetFurnitureTypeIconPath(type, EFurnitureTypeIcon::MISSION), plan);
        plan.tileTop = "#F4EBDD";
        Add(Paths::GetFurnitureTypeIconPath(type, EFurnitureTypeIcon::OFF), plan);
        plan.tileTop = "#F9C98A";
        Add(Paths::GetFurnitureTypeIconPath(type, EFurnitureTypeIcon::ON), plan);
    }
    Plan half{.width = 96, .height = 96, .tileTop = "#F4EBDD", .isRound = true, .thing = "oak", .scale = 0.66f};
    Add(Paths::GetFunitureIntermediateItemIconPath(EFurnitureTypeIcon::OFF), half);
    half.tileTop = "#F9C98A";
    Add(Paths::GetFunitureIntermediateItemIconPath(EFurnitureTypeIcon::ON), half);
    for (int kind = 0; kind < 6; ++kind) {
        static constexpr const char* colors[] = {"#F2A07A", "#C98AC0", "#B98A55", "#F8C98A", "#E6B8DA", "#D9BE98"};
        // The number of the kind is both the enum value and the index of its colour, so the loop's
        // end and the array must stay the same length.
        Plan plan{.width = 160, .height = 160, .thing = "bubble", .settings = {{"color", colors[kind]}}};
        Add(Paths::GetCreatingItemFramePath(CreatingItemCategory(kind)), plan);
    }
}

void Planner::Emblems() {
    const std::pair<const char*, const char*> frames[] = {{"cook_object", "#F6C79A"},
                                                          {"cook_material", "#FBE0B8"},
                                                          {"furniture_object", "#C9A98A"},
                                                          {"furniture_material", "#E6D3BC"},
                                                          {"costume_object", "#E6A8CC"},
                                                          {"costume_material", "#F6D6E8"},
                                                          {"others", "#BFDDE0"}};
    // These frames fill their picture at full scale and have no sticker rim.
    for (auto& [name, color] : frames)
        Add(Format("Images/Common/item_frame_{0}.png", name),
            {.thing = "frame", .settings = {{"color", color}}, .scale = 1, .isSticker = false});
    Add(Paths::GetCloseCommentBtnImg(),
        {.width = 700, .height = 92, .thing = "choose_base", .scale = 1, .isSticker = false});
    for (auto* place : {"town", "beach", "meadow", "night", "room"})
        Add(Format("Images/Background/{0}.png", place),
            {.width = 1920, .height = 1080, .scene = std::string("place_") + place});
    Each<MLoginBonus>([&](auto& row) {
        static constexpr const char* places[] = {"place_town", "place_meadow", "place_room", "place_beach"};
        // Bonuses may name the same background file; the first row then decides its place.
        Add("Images/Background/" + row.bg_img_path, {.width = 1280, .height = 720, .scene = places[row.id % 4]});
    });
    for (auto* sign : {"diamond", "crystal", "coin", "ticket", "heart", "key", "star", "star2", "infinity", "triangle",
                       "arrow_right"})
        Add(Format("Images/Text/{0}.png", sign), Thing(std::string("text_") + sign, {}, 64));
    for (auto* bubble :
         {"base_charageki_speechbubble", "base_charageki_speechbubble_monologue", "base_charageki_speechbubble_phone"})
        Add(Format("Images/Common/{0}.png", bubble),
            {.width = 520, .height = 200, .thing = bubble, .scale = 1, .isSticker = false});
    for (auto* tip : {"icon_speechbubble_left", "icon_speechbubble_right"})
        Add(Format("Images/Common/{0}.png", tip),
            {.width = 48, .height = 48, .thing = tip, .scale = 1, .isSticker = false});
}

}  // namespace

std::map<std::string, Plan> PlanPictures(const Drawings& drawings) {
    Planner planner(drawings);
    // Has to come first, for two reasons: the assignment replaces the whole map, and a path from
    // the lists then wins over what the tables would suggest.
    planner.plans = ListedPictures("tools/content/pictures", drawings);
    planner.Things();
    planner.Recipes();
    planner.Characters();
    planner.Cards();
    planner.Stories();
    planner.Gachas();
    planner.Events();
    planner.Notices();
    // Comes before Missions, which passes over icons that are already planned, so a furniture icon
    // planned here is the one that stays.
    planner.Furniture();
    planner.Missions();
    planner.Emblems();
    // A member is not moved out by a plain return; without std::move the whole map would be
    // copied.
    return std::move(planner.plans);
}

}  // namespace art
