/*
 * Looks up taste rows by id, with one shared helper that logs a missing row for both callers.
 */
#include "production/FurnitureUtility.h"

#include "frame/log/GDebug.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"

namespace ZQ {

static Row<MGoodsTaste> FindTaste(int id) {
    auto taste = MasterDataManage::Get<MGoodsTaste>(id);
    if (!taste) GDebug::Error.LogFormat("Not Find Id, MGoodsTaste id == {0}", id);
    return taste;
}

std::string FurnitureUtility::GetTasteName(int mGoodsTasteId) {
    const auto taste = FindTaste(mGoodsTasteId);
    return taste ? taste->name : std::string();
}

// Asking about an unknown id also writes the error line, not just returns false.
bool FurnitureUtility::IsTaste(int mGoodsTasteId) { return FindTaste(mGoodsTasteId) != nullptr; }

}  // namespace ZQ
