/*
 * Collects the items that the player has seen, reports them to the server and builds the picture
 * book from its answer. SetSee puts a new mark into ResSeeCache, SendApi reports the marks by
 * kind, and a report's callback removes those it carried. UpdateInfo fills PictureBookInfoList,
 * against which SetSee tests whether an item is already known.
 */
#include "content/picturebook/PictureBookDataController.h"

#include <algorithm>
#include <unordered_set>

#include "engine/core/Clock.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"
#include "master/RecipeRows.h"
#include "protocol/GameModel.h"
#include "protocol/requests/Requests.h"

namespace ZQ::PictureBook {

static constexpr double SendInterval = 10;
static constexpr EResourceType BookTypes[] = {EResourceType::Goods, EResourceType::Material, EResourceType::Recipe};

bool PictureBookDataController::IsSeeResType(EResourceType resType) { return std::ranges::count(BookTypes, resType); }

// Takes every other type for a recipe, so IsSeeResType must have been asked first.
static bool HasRow(EResourceType resType, int resId) {
    if (resType == EResourceType::Goods) return bool(MasterDataManage::Get<MGoods>(resId));
    if (resType == EResourceType::Material) return bool(MasterDataManage::Get<MMaterial>(resId));
    return bool(MasterDataManage::Get<MRecipe>(resId));
}

void PictureBookDataController::SetSee(EResourceType resType, int resId) {
    const auto log = [&](const char* outcome) {
        GDebug::Important.LogFormat("{2} -  ResType: {0}, ResId: {1}", int(resType), resId, outcome);
    };
    // The status matters because UpdateInfo also lists items that were never seen; without this
    // test they would pass for known and could not be marked.
    const auto isKnown = [&](const PictureBookInfo& info) {
        return info.ResType == resType && info.ResId == resId && info.Status != EPictureStatus::None;
    };
    if (!IsSeeResType(resType)) return log("図鑑に登録しないアイテムです");
    if (std::ranges::any_of(PictureBookInfoList, isKnown)) return log("ステータスが存在します");
    if (std::ranges::any_of(ResSeeCache, isKnown)) return log("キャッシュ済です");
    if (!HasRow(resType, resId)) return log("マスターデータに存在しません");
    log("登録を行います");
    ResSeeCache.push_back({resType, resId});
}

// A call that comes too early is dropped, not postponed, and the marks wait for a later call.
// After a send at 100, a call at 104 logs 6 seconds to go.
void PictureBookDataController::SendApi(bool isShowWaitUI) {
    const double now = engine::The<engine::Clock>().Real();
    if (now < sendTime + SendInterval)
        return GDebug::Important.LogFormat("APIのコール回数が多いです : 次まであと{0}秒",
                                           sendTime + SendInterval - now);
    // Set even if there turns out to be nothing to report, so such a call also starts the
    // interval.
    sendTime = now;
    for (const auto resType : BookTypes) Report(resType, isShowWaitUI);
}

// The queue takes one report at a time; the kinds that it refuses keep their marks for a later one.
void PictureBookDataController::Report(EResourceType resType, bool isShowWaitUI) {
    std::vector<int> ids;
    for (auto& info : ResSeeCache)
        if (info.ResType == resType) ids.push_back(info.ResId);
    if (ids.empty()) return;
    const std::string joined = Nuvo::StringUtility::Join(ids, ",");
    GDebug::Important.LogFormat("送信を行います - ResType: {0}, ResIds: {1}", int(resType), joined);
    // Marks that are made while the report is under way stay.
    const auto forget = [this, resType, ids] {
        // Removes by kind and id instead of clearing the cache, where marks of the other kinds
        // wait for their own reports.
        std::erase_if(ResSeeCache,
                      [&](auto& info) { return info.ResType == resType && std::ranges::count(ids, info.ResId); });
    };
    const engine::InScope in(scope);  // the screen whose request set this off may close before the answer
    API::ZQApiLogic::Get<API::AddPictureBookLogic>(forget)->Send(isShowWaitUI, resType, joined);
}

// The master rows decide what is listed: an id from the server without a row, or whose row is not
// flagged for the book, is left out.
template <class T>
static void Append(std::vector<PictureBookInfo>& book, EResourceType resType, const List<int>& ownedIds,
                   const List<int>& seenIds) {
    if (!ownedIds || !seenIds) GDebug::Error.LogFormat("The picture book came without a list of {0}", int(resType));
    const std::unordered_set<int> owned(ownedIds.begin(), ownedIds.end()), seen(seenIds.begin(), seenIds.end());
    for (auto& row : MasterDataManage::GetList<T>()) {
        if (!row->is_picture_book) continue;
        // Owning outranks seeing: an id in both lists becomes Get. One in neither is still listed,
        // as None.
        book.push_back({resType, row->id,
                        owned.contains(row->id)  ? EPictureStatus::Get
                        : seen.contains(row->id) ? EPictureStatus::Seen
                                                 : EPictureStatus::None});
    }
}

// Rebuilds the whole list, so ApiInfo must already hold the answer. The order is recipes,
// materials, goods, each in the order of its master rows. ResSeeCache is not touched.
void PictureBookDataController::UpdateInfo() {
    const auto& answer = *API::ZQGameModel::GetInstance()->ApiInfo;
    PictureBookInfoList.clear();
    Append<MRecipe>(PictureBookInfoList, EResourceType::Recipe, answer.OwnedRecipes, answer.SeenRecipes);
    Append<MMaterial>(PictureBookInfoList, EResourceType::Material, answer.OwnedMaterials, answer.SeenMaterials);
    Append<MGoods>(PictureBookInfoList, EResourceType::Goods, answer.OwnedGoods, answer.SeenGoods);
}

}  // namespace ZQ::PictureBook
