// The ways out of a run: a restart, the store, and the end of the game.
#include "content/Res.h"
#include "content/io/Downloader.h"
#include "engine/device/Device.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/Application.h"
#include "frame/texts/StringUtility.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "protocol/requests/APIManager.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using engine::The;

void AppSettingController::ReStart() {
    // The exchange sets the flag and gives its old value, so a second call before the posted work
    // has run does nothing.
    if (std::exchange(The<Life>().isEnding, true)) return;
    GameEngine::API::APIManager::Instance().Stop();
    // The teardown runs from the loop and not inside the caller, which may itself belong to the
    // scene that is destroyed here.
    The<engine::Loop>().Post([] {
        The<Life>().isEnding = false;
        The<Life>().Ending.Emit();
        // The old scene goes at once: nobody may touch it, or wait for something of the run, while that ends.
        The<engine::Scenes>().Active().Destroy();
        The<engine::World>().EndFrame();
        Run::End<GameEngine::API::APIManager>();
        PanelController::Destroy();
        The<engine::World>().EndFrame();
        Run::Restart();
        Nuvo::Res::UnloadCache();
        Nuvo::IO::Downloader::Dispose();
        auto& scenes = The<engine::Scenes>();
        // The load of the start scene is begun within the scope of the scenes, not that of the run
        // that has just ended.
        engine::InScope in(scenes.scope);
        Go(scenes.Load(Nuvo::SceneManagement::SceneSwitcher::startScene));
    });
}

std::string AppSettingController::GetStoreUrl() {
    std::string address = ClientConfig("StoreAndroid").ToString();
    if (Nuvo::StringUtility::IsBlank(address)) address = "https://saltmeadow.example/store/<BundleId>";
    // Replaces the marker wherever it stands, 10 being its length: with the identifier "a.b",
    // "/store/<BundleId>" becomes "/store/a.b". The search begins anew each time, so an identifier
    // that held the marker would keep the loop going.
    for (std::size_t at; (at = address.find("<BundleId>")) != address.npos;)
        address.replace(at, 10, The<Application>().identifier);
    return address;
}

void AppSettingController::Store() {
    GameEngine::API::APIManager::Instance().Stop();
    The<engine::Device>().OpenAddress(GetStoreUrl());
    // The restart follows half a second after the store was asked for, and is tied to the current
    // run's scope.
    engine::After(Run::Current().scope, 0.5, ReStart);
}

void AppSettingController::AppQuit() {
    // The first button has no action and so only closes the dialog.
    DialogController::Simple::Show(Localized("ApplicationEndConfirmationTxt"),
                                   {ParentBtn(EBtnSprite::GOLD, Localized("ApplicationEndConfirmationCancel")),
                                    ParentBtn(EBtnSprite::PINK, Localized("ApplicationEndConfirmationEnd"),
                                              [] { The<engine::Device>().Quit(); })});
}

}  // namespace ZQ
