// The cards that one place may list, and those of them that pass its filter. It also serves without the dialog.
#pragma once
#include "cards/filter/IllustCardFilterDialog.h"
#include "master/CardRows.h"
#include "master/Row.h"

namespace ZQ::IllustCard::Filter {

enum EFilterFlg { IsNotInTwonDeck = 2, IsNotInAppealDeck = 4, IsHave = 8, IsNotInEventDeck = 16 };

class IllustCardFilterDialogData : public Nuvo::UI::ChildData<IllustCardFilterDialog> {
  public:
    IllustCardFilterDialogData(ECacheKey key, int flags, IllustCardFilterDataController::Callback callback);
    // Applies the toggles as they are now.
    const std::vector<int>& Filter();

    const ECacheKey mCacheKey;
    const int Flgs;
    IllustCardFilterDataController::Callback Callback;
    std::vector<Row<MCard>> mBaseIllustCardList;
    std::vector<int> mFilterIllustCardIdList;
    bool isShowFilterNumber = true;
};

}  // namespace ZQ::IllustCard::Filter
