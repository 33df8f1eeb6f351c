// What a dish cooked together has brought: skill, and with a friend affection. A stranger can be asked to become one.
#pragma once
#include "friends/dialogs/FriendAvatar.h"
#include "friends/loving/FriendLovingState.h"
#include "production/SkillState.h"
#include "production/icons/IconPlace.h"
#include "protocol/ProductionRecords.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::PairCooking {

class PairCookingResultSimpleChild final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void SetSkillInfo(const MPartyRecipe& recipe);
    void SetFriendInfo();
    void OnFriendRequest();

    Ref<engine::Label> userText, recipeText, skillPointText, skillNameText, lovingPointText, requestText;
    Ref<IconPlace> dishIcon;
    Ref<engine::Image> skillIcon;
    Ref<Friend::FriendAvatar> Avatar;
    Ref<Node> skillBlock, lovingBlock;
    Ref<UIMaskDisable> requestButton;
    Ref<SkillState> skillState;
    Ref<Friend::FriendLovingState> lovingState;
};

struct PairCookingResultChildData final : Nuvo::UI::ChildData<PairCookingResultSimpleChild> {
    // ---- around the request that collects a dish ----
    static void RememberBefore();
    // As soon as its answer has come. Ends when the new skills are known.
    static Task<> TakeAnswer();

    // Of the guest's production, or of the record in the host's kitchen. Either names the other cook.
    template <class TRecord>
    explicit PairCookingResultChildData(const TRecord& record)
        : PairCookingResultChildData(record.FriendId, record.FriendName, EPlayerAvatar(record.ProfilePhoto),
                                     record.MPartyRecipeId) {}

    std::string FriendId, FriendName;
    EPlayerAvatar Avatar;
    Row<MPartyRecipe> mPartyRecipe;  // none for an id that the tables don't know

  private:
    PairCookingResultChildData(std::string friendId, std::string name, EPlayerAvatar avatar, int mPartyRecipeId);
};

}  // namespace ZQ::PairCooking
