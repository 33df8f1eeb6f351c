/*
 * Holds what a few requests do beyond sending their fields: sign-up and sign-in check the merged
 * model after an answer, two others shape their parameters, and DeckApiUtility turns lists of
 * cards into comma-joined text.
 */
#include "protocol/requests/Requests.h"

#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"

namespace ZQ::API {

bool SignUpAPI::OnSuccess() {
    const auto& state = ZQGameModel::GetInstance()->UpdateInfo;
    // No player, an empty id or the known id leave nothing to store.
    if (!state || !state->Player) return true;
    const std::string& uuid = state->Player->Uuid;
    if (uuid.empty() || uuid == PersistentUserAuthInfo::DB().Uuid) return true;
    GDebug::Important.Log("Updating Uuid");  // which stays out of the log: it signs the player in
    if (PersistentUserAuthInfo::NewAccount(uuid)) return true;
    GDebug::Error.Log("The new account could not be stored");
    auto& hooks = engine::The<ProtocolHooks>();
    hooks.AskAboutError({.msg = Localized("AccountNotStored"),
                         .buttons = {{EBtnSprite::GOLD, Localized("ReStart"), [&hooks] { hooks.ReStart(); }}}});
    return false;
}

bool SignInAPI::OnSuccess() {
    auto& model = *ZQGameModel::GetInstance();
    // Assigned on failure too, so an earlier sign-in does not stay set.
    model.isSignedIn = model.UpdateInfo && model.UpdateInfo->Player;
    if (model.isSignedIn) return true;
    OnError(long(GameEngine::API::ENetworkStatus::BrokenAnswer), "the answer has no player");
    return false;
}

void ProductionMaterialApiLogic::InitParams(const ApiArgs& args) {
    ZQApiLogic::InitParams(args);
    // With one argument no productionCount is sent at all.
    if (args.size() == 2) AddParameter("productionCount", args[1].text);
}

void AddPictureBookLogic::InitParams(const ApiArgs& args) {
    ZQApiLogic::InitParams(args);
    std::string shows = args[0].text;
    // Sets the bit that makes ASCII letters small: True and TRUE both become true.
    for (char& c : shows) c |= 0x20;
    isShowWaitUI = shows == "true";
}

static std::string Joined(const std::vector<int>& numbers) {
    std::string text;
    // The comma goes in front of all but the first: 3, 0 and 7 give "3,0,7", and an empty list
    // gives an empty text.
    for (int number : numbers) text += (text.empty() ? "" : ",") + std::to_string(number);
    return text;
}

DeckApiUtility::Deck DeckApiUtility::Format(int deckId, const std::vector<int>& mCardIds,
                                            const std::vector<int>& showLevels) {
    std::vector<int> owned;
    for (int mCardId : mCardIds) owned.push_back(engine::The<ProtocolHooks>().ToCardInfoId(mCardId));
    return {deckId, Joined(owned), Joined(showLevels)};
}

}  // namespace ZQ::API
