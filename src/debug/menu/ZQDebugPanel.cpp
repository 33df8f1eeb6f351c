/*
 * Drives a debug menu whose sections list master data and let a chosen row grant presents or
 * recipes or play a story, while others show clocks and mission timers. Going deeper pushes a
 * closure on mReturn, which OnReturn runs and then removes, and menuTextStack holds the titles for
 * the same way. Both ways of granting raise IsHideSignInFlg, and OnHide then sends one sign-in for
 * all that was granted. The information clock restarts itself through updateTw until a section is
 * opened.
 */
#include "debug/menu/ZQDebugPanel.h"

#include "content/PlayerState.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "debug/TestRequests.h"
#include "debug/profiler/ZQDebugProfiler.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "frame/time/DOUtility.h"
#include "master/GoodsRows.h"
#include "master/Localized.h"
#include "master/RecipeRows.h"
#include "master/RowsBy.h"
#include "progression/missions/MissionUtility.h"
#include "progression/missions/TaskInfo.h"
#include "protocol/GameTimeUtility.h"
#include "protocol/PersistentUserTask.h"
#include "story/StoryController.h"
#include "ui/application/AppSettingController.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"
#include "ui/panels/PanelRoot.h"

namespace ZQ {

using engine::Format;
using GameEngine::GameTime;
using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(ZQDebugPanel, Nuvo::UI::DebugPanel,
                FIELDS(view, returnBtn, menuRt, sections, menuText, nowTimeTxt, lastApiTimeTxt, GameInTimeTxt,
                       presentTypeField, presentIdField, presentAmountField, presentList, taskCacheList,
                       goodsRecipeList, costumeRecipeList, storyList, publisherList, rank, taskComplete, effectPanel,
                       illustCardEnhance, mZQDebugMissionPanel),
                ACTIONS(OnShowPanel, OnReturn, OnPost, ShowInformation, ShowProfiler, TaskClear, ViewTaskCache,
                        GoodsRecipeList, OnCostumeRecipeList, OnStoryEpisodeList, OnPublisher, OnOutLineMaterial,
                        OnRank, OnTask, OnEffectPanel, OnIllustCardEnhance, OnMission, ReStart, HideThisPanel))

using Nuvo::StringUtility::IsBlank;
using Nuvo::StringUtility::Join;

void ZQDebugPanel::OnAwake() {
    menuTextStack.push_back("Debug Menu");
    updateMenuText();
}

// The flag is lowered at each opening, so the sign-in on closing answers only for grants made
// since then. The amount field keeps its text.
void ZQDebugPanel::OnShow() {
    presentTypeField->SetText("");
    presentIdField->SetText("");
    IsHideSignInFlg = false;
    SetResEnumList();
}

void ZQDebugPanel::OnHide() {
    if (IsHideSignInFlg) API::ZQApiLogic::Get<API::SignInAPI>()->Send();
}

// What it causes opens on the layers below it, so it cannot be seen or touched until that has gone.
void ZQDebugPanel::OnUpdate() {
    using enum Nuvo::UI::EPanelLayerType;
    const auto isShown = [](const Ref<Nuvo::UI::BaseViewPanel>& panel) { return panel->node->IsActive(); };
    // The panel has to sit somewhere below a PanelRoot, since the result is dereferenced here.
    auto& root = *node->GetInParents<Nuvo::UI::PanelRoot>();
    bool isAside = false;
    for (const auto layer : {Dialog, Effect, FrontDialog})
        isAside |= std::ranges::any_of(root.Layer(layer).GetEach<Nuvo::UI::BaseViewPanel>(), isShown);
    // Only transparency and raycasts change, not the active state of the node. Both are worked out
    // anew in each update, so the menu comes back as soon as no panel on the three layers is
    // active.
    view->alpha = isAside ? 0 : 1;
    view->blocksRaycasts = !isAside;
}

void ZQDebugPanel::ShowProfiler() {
    // A missing profiler counts as hidden, so the first press opens it and the next one hides it.
    const auto profiler = PanelController::Get<ZQDebugProfiler>();
    PanelController::Toggle<ZQDebugProfiler>(!profiler || profiler->IsHide());
}

void ZQDebugPanel::ReStart() { AppSettingController::ReStart(); }

void ZQDebugPanel::HideThisPanel() { PanelController::Toggle<ZQDebugPanel>(false); }

// ---- the way through the sections ----

void ZQDebugPanel::OnShowPanel(std::string section) {
    // The node is looked up once and kept in the closure, so the return step closes the same
    // section that was opened.
    const auto show = [this, view = sections->Find(section)](bool isOpen) {
        menuRt->SetActive(!isOpen);
        view->SetActive(isOpen);
    };
    // Stops the clock that ShowInformation started. An action that opens a section and also starts
    // the clock has to do so in this order, or the clock ends here.
    updateTw.Kill();
    show(true);
    AddReturn([show] { show(false); });
    updateMenuText();
}

// Steps are undone newest first. A step may fill a list again but must not call AddReturn:
// OnReturn removes the last entry after running it, and would then remove the new step and keep
// the old one.
void ZQDebugPanel::AddReturn(std::function<void()> back) {
    mReturn.push_back(std::move(back));
    returnBtn->SetActive(true);
}

void ZQDebugPanel::OnReturn() {
    if (mReturn.empty()) return;
    // The closure runs in its place in the vector and is removed afterwards; removing it first
    // would destroy it before the call.
    mReturn.back()();
    mReturn.pop_back();
    returnBtn->SetActive(!mReturn.empty());
    // Not each step has a title: choosing a present type adds a step but no text. The first entry
    // therefore has to stay, whatever is undone.
    if (menuTextStack.size() > 1) menuTextStack.pop_back();
    updateMenuText();
}

void ZQDebugPanel::updateMenuText() { menuText->text = Join(menuTextStack, " - "); }

// Adds a title only while the stack holds fewer than level entries, so a list that is filled again
// does not repeat its name. With "Debug Menu - Episode - Story" and level 2, 3 >= 2 holds and
// nothing is added; OnReturn then drops "Story".
void ZQDebugPanel::pushMenuText(std::size_t level, std::string text) {
    if (text.empty() || menuTextStack.size() >= level) return;
    menuTextStack.push_back(std::move(text));
    updateMenuText();
}

// ---- presents and recipes ----

void ZQDebugPanel::SetResEnumList() {
    using enum EResourceType;
    // Types and ids take turns in one list: a type opens its ids here, and the return step calls
    // this method to bring the types back.
    presentList->Clear();
    for (auto& [name, value] : NamesOf(EResourceType()))
        if (const auto type = EResourceType(value); type != Error && type != TownDecoration && type != Story)
            presentList->Add(Format("Type : {0}\n{1}", value, name), [this, type] { SetSelectedResItemList(type); });
}

// Decides which ids are listed and joined for ALL. Of the coins GachaPoint is left out, goods need
// a master row with an icon path, and other types pass whole.
static bool IsOffered(EResourceType type, int id) {
    if (type == EResourceType::Coin) return id != int(ECoinType::GachaPoint);
    if (type != EResourceType::Goods) return true;
    const auto goods = IMasterDataManager::Get<MGoods>(id);
    return goods && !IsBlank(goods->icon_path);
}

void ZQDebugPanel::SetSelectedResItemList(EResourceType type) {
    presentList->Clear();
    AddReturn([this] { SetResEnumList(); });
    // The type field is filled before sending, because mOnPost reads the type from there and not
    // from an argument. The two texts differ for ALL, where the id field is left empty.
    const auto post = [this, type](const std::string& shown, const std::string& ids) {
        presentTypeField->SetText(std::to_string(int(type)));
        presentIdField->SetText(shown);
        mOnPost(ids);
    };
    std::vector<int> ids = ResId::Get(type);
    std::erase_if(ids, [type](int id) { return !IsOffered(type, id); });
    // For the ids 3, 5 and 8 one request carries "3,5,8". If the filter leaves no id there is no
    // such button, as mOnPost would turn an empty text away.
    if (!ids.empty()) presentList->Add("ALL", [=] { post("", Join(ids, ",")); });
    for (const int id : ids)
        presentList->Add(Format("ID : {0}\n{1}", id, Localized(ResName::Get(type, id))),
                         [post, text = std::to_string(id)] { post(text, text); });
}

// Serves the buttons of the list as well as OnPost, which passes what stands in the id field.
// Without a type or an id nothing is sent, and a blank amount counts as 1.
void ZQDebugPanel::mOnPost(std::string ids) {
    const std::string &type = presentTypeField->Text(), &amount = presentAmountField->Text();
    if (type.empty() || ids.empty()) return;
    API::ZQApiLogic::Get<APIDebug::AddPlayerPresent>()->Send(type, ids, IsBlank(amount) ? "1" : amount, 1);
    IsHideSignInFlg = true;
}

// Turns the rows of one ingredient table into rows of a common kind, so that GrantRecipe can treat
// goods and costumes alike.
template <class Ingredient>
static std::vector<Row<MGroupedResource>> IngredientsOf(int groupId) {
    const auto rows = RowsBy<Ingredient>(groupId);
    return {rows.begin(), rows.end()};
}

void ZQDebugPanel::GoodsRecipeList() {
    goodsRecipeList->Clear();
    // Each button keeps its own copy of the row, since it is pressed after the loop variable is
    // gone.
    for (auto& row : RowsById<MGoodsRecipe>())
        goodsRecipeList->Add(Format("ID : {0}\n{1}", row->id, ResName::Goods(row->m_goods_id)), [this, row] {
            Go(GrantRecipe(row->m_recipe_id, row->recipe_amount,
                           IngredientsOf<MGoodsRecipeIngredient>(row->m_goods_recipe_ingredient_group_id)));
        });
}

void ZQDebugPanel::OnCostumeRecipeList() {
    costumeRecipeList->Clear();
    for (auto& row : RowsById<MCostumeRecipe>())
        costumeRecipeList->Add(
            Format("ID : {0}\nRecipeId: {1}\nName: {2}", row->id, row->m_recipe_id, ResName::Recipe(row->m_recipe_id)),
            [this, row] {
                Go(GrantRecipe(row->m_recipe_id, row->recipe_amount,
                               IngredientsOf<MCostumeRecipeIngredient>(row->m_costume_recipe_ingredient_group_id)));
            });
}

// Grants the recipe first and then its ingredients, each request awaited before the next one
// leaves. The ingredients come by value because the caller's temporary does not live as long as
// the coroutine.
Task<> ZQDebugPanel::GrantRecipe(int mRecipeId, int amount, std::vector<Row<MGroupedResource>> ingredients) {
    co_await API::Send<APIDebug::AddPlayerPresent>(EResourceType::Recipe, mRecipeId, amount, 1);
    for (auto& row : ingredients)
        co_await API::Send<APIDebug::AddPlayerPresent>(row->res_type, row->res_id, row->res_amount, 1);
    IsHideSignInFlg = true;
}

// ---- clocks and the timers of missions ----

static std::string TextOf(DateTime time) { return Format("{0:yyyy/MM/dd HH:mm:ss}", time); }
static std::string TextOf(std::int64_t timestamp) { return TextOf(GameTime::TimestampToDateTime(timestamp)); }

void ZQDebugPanel::ShowInformation() {
    // Runs for 60 seconds with UpdateInformation as its step; OnComplete then starts the next run.
    // Going back to the menu does not end this, only the Kill in OnShowPanel does.
    updateTw = Nuvo::VZ::TweenUtility::DOUtility::DOEndTimer(*this, GameTime::Timestamp() + 60,
                                                             [this](std::int64_t) { UpdateInformation(); });
    updateTw.OnComplete([this] { ShowInformation(); });
}

void ZQDebugPanel::UpdateInformation() {
    nowTimeTxt->text = "現在時刻 : " + TextOf(GameTime::Now());
    // SystemInfo can still be empty, and the label then stands without a time.
    const auto& system = API::ZQGameModel::GetInstance()->SystemInfo;
    lastApiTimeTxt->text = "最終通信時間 : " + (system ? TextOf(system->CurrentDateTime()) : "");
    GameInTimeTxt->text =
        Format("ゲーム内時間 : 状態: {0}  Progress: {1:N2}", engine::NameOf(GameTimeUtility::GetTimeScaleNow()),
               GameTimeUtility::GetTimeScaleProgress());
}

// Builds the text of one mission, whose mTask must be set; ViewTaskCache checks that first. Where
// the mission has an info, its RetryEndAt goes before the saved retry time.
static std::string TimersOf(const TaskInfo& mission) {
    const MTask& task = *mission.mTask;
    const auto& record = PersistentUserTask::DB();
    const std::int64_t view = record.GetViewTime(task.id),
                       retry = mission.info ? mission.info->RetryEndAt : record.GetRetryTime(task.id);
    const int clears = Mission::MissionUtility::ClearCount(task.id), limit = task.clear_limit_count;
    const bool isView = mission.IsViewCondition(), isPlay = mission.IsPlayCondition();
    // All of it has to hold: the retry time has passed, both conditions are met and clears remain.
    // A limit of 3 with 3 clears hides the mission, while a limit below 1 sets no bound and is
    // printed as "-".
    const bool isShown = retry < GameTime::Timestamp() && isView && isPlay && (limit < 1 || clears < limit);

    std::string text = Format("ID: {0}  {1}", task.id, Localized(task.name));
    if (!task.start_at.empty() || !task.end_at.empty()) text += Format("  ({0} ~ {1})", task.start_at, task.end_at);
    text += Format("\n制限回数: {0}, クリア回数: {1:N0}", limit < 1 ? "-" : Format("{0:N0}", limit), clears);
    text += Format("\n条件 - 表示: {0}, 開始: {1}, クリア: {2}", isView, isPlay,
                   Mission::MissionUtility::IsClear({task.id}));
    // A time below 1 stands for none. With a view time of 1000 and destroy_minutes of 5, the hide
    // time is 1000 + 5 * 60 = 1300 seconds; the LL makes the product at least 64 bits wide, like
    // the timestamps.
    text += Format("\n表示: {0},  非表示: {1}\n再表示: {2}  -- {3}", view < 1 ? "未表示" : TextOf(view),
                   view < 1 || task.destroy_minutes < 1 ? "------" : TextOf(view + task.destroy_minutes * 60LL),
                   retry < 1 ? "------" : TextOf(retry), isShown ? "表示" : "非表示");
    return text;
}

void ZQDebugPanel::ViewTaskCache() {
    taskCacheList->Clear();
    const auto tasks = RowsById<MTask>();
    // Counts the whole table, while the list takes only enabled rows whose TaskInfo has an mTask,
    // so the two numbers can differ.
    GDebug::Editor.LogFormat("MTaskCount : {0}", tasks.size());
    for (auto& task : tasks)
        if (const TaskInfo mission(task->id); mission.mTask && task->is_enable)
            taskCacheList->AddLine(TimersOf(mission));
}

void ZQDebugPanel::TaskClear() {
    // The list is built from these records, so they have to go before it is filled again.
    PersistentUserTask::Delete();
    ViewTaskCache();
}

// ---- stories ----

void PlayFromDebugMenu(int mStoryId) {
    // The end callback takes nothing from the menu, which is closed right after this and may be
    // gone when the story ends.
    Story::StoryController::Play(mStoryId, [] { engine::The<HubHooks>().setPanelActive(true); });
    if (PanelController::Get<ZQDebugPanel>()) PanelController::Toggle<ZQDebugPanel>(false);
}

// Fills a list with the stories that pass the filter. The pattern is given {0} the id, {1} the
// title of the episode, {2} the chapter and {3} the series, and may leave some of them out.
static void ListStories(DebugList& list, std::string_view pattern, std::function<bool(const MStory&)> fits) {
    list.Clear();
    for (auto& story : RowsById<MStory>(std::move(fits))) {
        // A story whose episode is not found is still listed, with title and series empty.
        const auto episode = IMasterDataManager::Get<MStoryEpisode>(story->m_story_episode_id);
        list.Add(Format(pattern, story->id, episode ? Localized(episode->title) : "", story->chapter,
                        episode ? engine::NameOf(episode->series) : ""),
                 [id = story->id] { PlayFromDebugMenu(id); });
    }
}

constexpr const char* StoryWithSeries = "ID : {0} - {3}\n{1}\n{2}";

// Runs as an action and again as the return step of OnStoryList; level 2 keeps the second run from
// adding "Episode" twice.
void ZQDebugPanel::OnStoryEpisodeList() {
    pushMenuText(2, "Episode");
    storyList->Clear();
    for (auto& row : RowsById<MStoryEpisode>())
        storyList->Add(Format("{0} - {1}\n{2}", engine::NameOf(row->series), row->id, Localized(row->title)),
                       [this, row] { OnStoryList(row); });
}

// Stories take the place of the episodes in storyList, which is why the return step has to fill
// that list again.
void ZQDebugPanel::OnStoryList(Row<MStoryEpisode> episode) {
    pushMenuText(3, "Story");
    AddReturn([this] { OnStoryEpisodeList(); });
    // An empty episode row lets all stories through.
    ListStories(*storyList, StoryWithSeries,
                [&](const MStory& story) { return !episode || story.m_story_episode_id == episode->id; });
}

// The pointer to member is the filter itself: std::function applies it to each story.
void ZQDebugPanel::OnPublisher() { ListStories(*publisherList, StoryWithSeries, &MStory::is_publisher_ok); }

// Lists all stories without their series. It adds neither a title nor a return step, so OnReturn
// undoes whatever step came before.
void ZQDebugPanel::OnOutLineMaterial() {
    ListStories(*storyList, "ID : {0}\n{1}\n{2}", [](const MStory&) { return true; });
}

}  // namespace ZQ
