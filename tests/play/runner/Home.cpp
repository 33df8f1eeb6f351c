// The orders that take a script to where its own story begins.
#include "Script.h"
#include "engine/canvas/Input.h"
#include "engine/core/Clock.h"
#include "engine/scene/Scenes.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "protocol/GameModel.h"
#include "protocol/requests/Requests.h"
#include "standin/server/Server.h"
#include "story/StoryController.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"

using namespace engine;

namespace {

bool IsBusy() {
    return Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching() || PanelController::IsLongLoading() ||
           PanelController::IsGuard() || PanelController::IsSendApi() || PanelController::StackActionCount() > 0;
}

bool IsIn(ZQ::ESceneName scene) { return The<Scenes>().ActiveName() == ZQ::SceneName::GetSceneName(scene); }

// Nothing but the hub, if there is one, is in the list of screens.
bool IsAtHub() {
    const auto hub = The<ZQ::HubHooks>().panel;
    return PanelController::TransitionPanelCount() <= (hub && PanelController::Find(hub) ? 1 : 0) &&
           !Seen::HasPanel("LoginBonusPanel");  // it comes before the hub
}

// The only thing that a finger reaches, as where one taps to go on.
Seen::Target OnlyWay() {
    Seen::Target only;
    for (auto& button : Seen::Tappable())
        if (auto target = Seen::Reach(button); target.node) {
            if (only.node) return {};
            only = target;
        }
    return only;
}

}  // namespace

void Script::SkipStory() {
    constexpr int patience = 400;  // in steps of half a second
    auto isPlaying = [] { return ZQ::Story::StoryController::Instance().IsPlaying(); };
    for (int step = 0; step < 20 && !isPlaying(); ++step) client->Frames(30);
    if (!isPlaying()) throw ScriptError("no story plays");
    wasStory = true;
    for (int step = 0; isPlaying() && !PanelController::HasQuestion(); ++step) {
        if (step > patience) throw ScriptError("the story never ended");
        if (const auto target = Seen::Reach("スキップ"); target.node) client->Tap(target.pixel);
        client->Frames(30);
    }
}

// A drama closes the hub's book.
void Script::ReopenBook() {
    if (!std::exchange(wasStory, false) || Seen::Reach("Gacha").node) return;
    if (const auto book = Seen::Reach("Book"); book.node) client->Tap(book.pixel);
    client->Frames(60);
}

void Script::GoHome() {
    const bool isAbout = IsIn(ZQ::ESceneName::NELIA_ROOM) || IsIn(ZQ::ESceneName::NELIA_TOWN2D);
    if (!isAbout) Do({"wait", "for", "text", "タップして町へ", "within", "60"});
    std::vector<const char*> ways{"Start", "とじる", "Close"};
    if (isAbout) ways.insert(ways.begin(), {"とじる", "OK", "Back", "MyRoom"});
    ZQ::PersistentUserAuthInfo::DB().TarmsOfServiceVersion = MasterDataManage::Get<ZQ::MTerms>(1)->version;
    ZQ::PersistentUserAuthInfo::Save();
    const auto* model = ZQ::API::ZQGameModel::GetInstance();
    if (model && model->UpdateInfo && model->UpdateInfo->Player && model->UpdateInfo->Player->Name.empty()) {
        server->Command("set Name ミア");
        // The first login bonus would bring presents, the news and an event's story: they wait for tomorrow.
        server->Command("set LastLoginBonusAt " + std::to_string(std::int64_t(The<Clock>().Utc())));
        InScope in(The<Scenes>().scope);
        ZQ::API::ZQApiLogic::Get<ZQ::API::SystemInfoLogic>()->Send();  // its answer brings the name
    }

    constexpr int patience = 600, quietEnough = 4;  // in steps of a quarter of a second
    for (int step = 0, quiet = 0; quiet < quietEnough; ++step) {
        if (step > patience) throw ScriptError("never got home");
        client->Frames(15);
        if (ZQ::Story::StoryController::Instance().IsPlaying()) SkipStory();
        const bool isInRoom = IsIn(ZQ::ESceneName::NELIA_ROOM);
        quiet = isInRoom && !IsBusy() && IsAtHub() ? quiet + 1 : 0;
        if (isInRoom && IsAtHub()) continue;
        if (isAbout && step % 8 == 7 && !IsBusy() && !IsAtHub()) {  // some screens have a way out of their own
            The<Input>().Strike(Key::Back);
            continue;
        }
        for (const char* name : ways)
            if (const auto target = Seen::Reach(name); target.node) {
                client->Tap(target.pixel);
                break;
            }
    }
    ReopenBook();
}

void Script::Settle() {
    constexpr int patience = 400, quietEnough = 3;  // in steps of a second
    for (int step = 0, quiet = 0; quiet < quietEnough; ++step) {
        if (step > patience) throw ScriptError("never got home");
        client->Frames(60);
        if (ZQ::Story::StoryController::Instance().IsPlaying() && !PanelController::HasQuestion()) SkipStory();
        const bool isHome = IsIn(ZQ::ESceneName::NELIA_ROOM) && IsAtHub() && !PanelController::HasQuestion();
        quiet = isHome && !IsBusy() ? quiet + 1 : 0;
        if (isHome) continue;
        Seen::Target target;
        if (PanelController::HasQuestion()) target = Seen::Reach("もういちど");  // a draw is repeated by that word too
        for (const char* name :
             {"はじめにもどる", "Cancel", "Start", "MyRoom", "とじる", "Close", "divineButton", "受けとる"})
            if (!target.node) target = Seen::Reach(name);
        if (target.node)
            client->Tap(target.pixel);
        else if (IsIn(ZQ::ESceneName::DIVINATION) && step % 8 != 7)  // the only way out is to pick three cards
            Do({"touch", std::to_string(step * 430 % 1300 - 650), std::to_string(step * 270 % 700 - 350)});
        else if (const auto only = OnlyWay(); step % 4 == 3 && only.node)
            client->Tap(only.pixel);
        else
            The<Input>().Strike(Key::Back);
    }
    // A random tap may have hidden the hub.
    if (const auto eye = Seen::Reach("UIToggle"); eye.node && !Seen::Reach("Book").node) client->Tap(eye.pixel);
    client->Frames(60);
    ReopenBook();
}

void Script::OpenFromHub(const Words& words) {
    for (auto& name : NamesOf(ZQ::EMainMenuButton())) {
        if (words[1] != name.name) continue;
        auto& hub = The<ZQ::HubHooks>();
        const auto button = ZQ::EMainMenuButton(name.value);
        InScope in(The<Scenes>().scope);
        hub.OnMainMenuButton.Emit(button);
        if (hub.open.contains(button)) hub.open[button]();
        return client->Frames(2);
    }
    throw ScriptError("the hub has no button " + words[1]);
}

void Script::JumpTo(const Words& words) {
    for (auto& name : NamesOf(ZQ::EJump())) {
        if (words[1] != name.name) continue;
        InScope in(The<Scenes>().scope);
        const auto argument = [&](std::size_t n) { return words.size() > n ? std::stoi(words[n]) : 0; };
        ZQ::JumpController::Jump(ZQ::EJump(name.value), nullptr, argument(2), argument(3));
        return client->Frames(2);
    }
    throw ScriptError("there is no jump " + words[1]);
}
