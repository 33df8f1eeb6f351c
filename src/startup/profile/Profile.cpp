/*
 * Makes the profile's components known to the engine by type, and ties the panels and list items
 * that are created on their own to the paths of their templates. It has to run before the first of
 * them is shown or instantiated.
 */
#include "content/TemplatePaths.h"
#include "startup/Register.h"
#include "startup/profile/AvatarController.h"
#include "startup/profile/EditAppealCardPanel.h"
#include "startup/profile/UserProfileBirthday.h"
#include "startup/profile/UserProfilePanel.h"
#include "startup/profile/UserProfileSkillDialog.h"
#include "startup/profile/UserRegistPanel.h"

void RegisterProfile() {
    using namespace ZQ::UserProfile;
    using ZQ::TemplatePaths;
    // None of these types has a template path below.
    engine::The<engine::ComponentTypes>()
        .Add<ZQ::AvatarController, UserProfileData, UserProfileCommentChoise, UserProfileItemSelector,
             UserProfileBdayBtn, UserProfileBirthday, UserProfileSelectIcon, AppealDeckCardItem, AppealDeckCardListItem,
             UserProfileSkillGrid, ZQ::SortCommonParts>();
    TemplatePaths::Add<ZQ::UserRegist::UserRegistPanel>("UserRegist/UserRegistPanel");
    TemplatePaths::Add<UserProfilePanel>("UserProfile/UserProfilePanel");
    // The comment and title lists create their rows through Res::Instantiate, which is given a
    // type and a parent but no path.
    TemplatePaths::Add<UserProfileCmtItem>("UserProfile/UserProfileCmtItem");
    TemplatePaths::Add<UserProfileSelectItem>("UserProfile/UserProfileSelectItem");
    TemplatePaths::Add<UserProfileSelectIconDialog>("UserProfile/UserProfileSelectIconDialog");
    TemplatePaths::Add<ProfileIconBtn>("UserProfile/ProfileIconBtn");
    TemplatePaths::Add<EditAppealCardPanel>("UserProfile/EditAppealCardPanel");
    TemplatePaths::Add<AppealDeckCardDetail>("UserProfile/AppealDeckCardDetail");
    TemplatePaths::Add<UserProfileSkillDialog>("UserProfile/UserProfileSkillDialog");
}
