/*
 * Signs the player in with requests sent one after another, stopping at the first that does not
 * end in OK. The sign-up goes out only while no Uuid is stored.
 */
#include "protocol/requests/SignIn.h"

#include "frame/Application.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ::API {

Task<bool> SignInWithoutTitle() {
    if (engine::The<Application>().server.empty() || PersistentUserAuthInfo::IsUnreadable()) co_return false;
    UserService::Instance().Init();
    if (co_await Send<SystemInfoLogic>() != EResponseStatus::OK) co_return false;
    if (PersistentUserAuthInfo::DB().Uuid.empty() && co_await Send<SignUpAPI>() != EResponseStatus::OK) co_return false;
    if (co_await Send<SignInAPI>() != EResponseStatus::OK) co_return false;
    // Comes last, so an attempt that fails earlier leaves the local step as it was.
    Tutorial::TutorialManager::InitStep(Tutorial::TutorialManager::TutorialStep());
    co_return true;
}

}  // namespace ZQ::API
