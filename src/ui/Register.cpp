/*
 * Makes the shared parts of the interface known: components by their type in ComponentTypes,
 * dialogs and overlays by a path in TemplatePaths. RegisterUi does part of this itself and calls
 * the other registering functions in between. Two of those calls, RegisterWidgets and
 * ConnectApplication, also fill hooks that other code reads.
 */
#include "ui/Register.h"

#include "content/TemplatePaths.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogBase.h"
#include "ui/dialogs/RequestQuestions.h"
#include "ui/effects/SceneParts.h"
#include "ui/hub/BannerArea.h"
#include "ui/hub/PumoInfoAnimation.h"
#include "ui/loading/ApiLoading.h"
#include "ui/loading/SceneLoading.h"
#include "ui/movies/ZQCueMoviePlayer.h"
#include "ui/movies/ZQVideoPlayer.h"
#include "ui/notices/AutoDialog.h"
#include "ui/notices/Badge.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/resources/Resources.h"
#include "ui/touch/InputUtility.h"
#include "ui/touch/PressWidgets.h"
#include "ui/widgets/AffinityGauge.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/LovingGauge.h"

void RegisterUi() {
    ZQ::Sound::AddComponents();
    using namespace Nuvo::UI;
    // The types are template arguments, so a new widget needs both its header above and its name
    // in this list.
    engine::The<engine::ComponentTypes>()
        .Add<PoolComponent, Nuvo_Button, Nuvo_Toggle, LabelButton, PanelAnimationController, FadeAnimation,
             MoveAnimation, ScaleAnimation, ZQ::UIMaskDisable, ZQ::UIMaskDisableGroup, ZQ::DialogButton, ZQ::Badge,
             ZQ::HoldButton, ZQ::TapScaleAnim, ZQ::TouchEventPublisher, ZQ::PinchEventHandler, ZQ::MousePosConvate,
             ZQ::LongTapPublisher, ZQ::BannerScrollRect, ZQ::BannerArea, ZQ::PumoInfoAnimation, ZQ::AffinityGauge,
             ZQ::AffinityEffect, ZQ::LovingGauge>();
    // The compiler checks the class but not the path, so a mistyped path shows up only at run
    // time.
    ZQ::TemplatePaths::Add<ZQ::DefaultDialog>("Common/DefaultDialog", true);
    ZQ::TemplatePaths::Add<ZQ::SimpleDialog>("Common/SimpleDialog", true);
    RegisterWidgets();
    RegisterSceneParts();
    ZQ::ConnectRequests();
    // This assigns its hooks outright. Whatever was put into one of them before, such as
    // nextDayPopup, is replaced, so an override has to come later.
    ZQ::ConnectApplication();
    ZQ::TemplatePaths::Add<ZQ::AutoDialog>("Common/AutoDialog", true);
    ZQ::TemplatePaths::Add<ZQ::Loading::ApiLoading>("Common/ApiLoading", true);
    ZQ::TemplatePaths::Add<ZQ::Loading::LoadingBar>("Common/LoadingBar", true);
    ZQ::TemplatePaths::Add<ZQ::Loading::SceneLoading>("Common/SceneLoading", true);
    ZQ::TemplatePaths::Add<ZQ::ZQVideoPlayer>("Common/ZQVideoPlayer", true);
    ZQ::TemplatePaths::Add<ZQ::ZQCueMoviePlayer>("Common/ZQCueMoviePlayer", true);
    ZQ::TemplatePaths::Add<ZQ::Loading::SceneGachaSkipLoading>("Common/SceneGachaSkipLoading", true);
    ZQ::RegisterResources();
}
