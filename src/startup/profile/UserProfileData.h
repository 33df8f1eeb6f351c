// What the profile shows of the player.
#pragma once
#include "engine/canvas/Label.h"
#include "startup/profile/AvaterColorUtility.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::UserProfile {

class UserProfileData : public Nuvo::UI::UIComponent {
  public:
    // Shows what the server has saved.
    void Set();
    void ShowAvatar(EPlayerAvatar avatar) { AvaterLayers{IconBase, IconPattern, icon}.Show(avatar); }
    // The name of a title; a dash for none.
    static std::string TitleName(int mPlayerTitleId);

    Ref<engine::Image> icon, IconBase, IconPattern;
    Ref<engine::Label> FriendId, RankNum, Name, LikeNum, Comment, MonthBirthDay, DayBirthDay, FreeDiaNum, PaidDiaNum,
        PlayerTitle;
    DESCRIBED
};

}  // namespace ZQ::UserProfile
