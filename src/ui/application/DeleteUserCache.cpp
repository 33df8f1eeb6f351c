/*
 * Puts the tutorial back to step 0, in the manager and by request, then deletes the account record
 * and the other records kept for the user.
 */
#include "frame/records/PersistentUserAuthInfo.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "frame/records/PersistentUserNpcTime.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "frame/records/PersistentUserPresentCaution.h"
#include "protocol/PersistentUserTask.h"
#include "protocol/requests/Requests.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/application/AppSettingController.h"

namespace ZQ {

using engine::The;
using Tutorial::TutorialManager;

Task<> AppSettingController::DeleteUserCache() {
    TutorialManager::Instance().SetStep(0, true);
    co_await API::Send<API::UpdateTutorialStep>(0);  // while the account is still known
    // The answer to the request above is not looked at, so the records go whatever it says.
    PersistentUserAuthInfo::DeleteAccount();
    PersistentUserTask::Delete();
    PersistentUserBadgeInfo::Delete();
    PersistentUserNpcTime::Delete();
    PersistentUserOptionSetting::Delete();
    PersistentUserPresentCaution::Delete();
}

}  // namespace ZQ
