/*
 * Shows the table's picture and takes the player from picking to the gifts. OnShow finds the scene
 * controller, hands its picture to the view and starts loading the card pictures; the controller's
 * card count then shows or hides the button. DivineButton starts Divine, which locks the table,
 * waits for the pictures, has the cards turned and opens the dialog, whose button calls Leave.
 */
#include "cards/divination/DivinationPanel.h"

#include "cards/divination/CardService.h"
#include "cards/divination/DivinationEntry.h"
#include "cards/divination/DivinationRewardDialog.h"
#include "cards/divination/DivinationSceneController.h"
#include "cards/divination/DivineRecord.h"
#include "content/CardLookups.h"
#include "content/Res.h"
#include "engine/scene/Scenes.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using Table = DivinationSceneController;

DESCRIBE_LAYOUT(DivinationPanel, Nuvo::UI::ViewPanel,
                FIELDS(divineButton, sceneView, around, particleEffect, tipsButton, hint, resultEffect, soundSe,
                       textEffectSeKey, openResultSeKey, waitTimeTextEffSe),
                ACTIONS(DivineButton))

constexpr const char* DIVINATION_CAMERA_NAME = "DivinationCamera";

void DivinationPanel::OnInit() {
    divineButton->SetCallback([this](bool isPressed) {
        // The controller is found only in OnShow, so it is tested at each press and release.
        if (sceneController) sceneController->IsPressedUi = isPressed;
    });
}

void DivinationPanel::OnShow() {
    if (isReturn()) return;
    const auto camera = engine::The<engine::Scenes>().Active().FindDeep(DIVINATION_CAMERA_NAME);
    sceneController = camera ? camera->Get<Table>() : nullptr;
    if (!sceneController) return GDebug::Error.Log("Couldn't find scene object");
    sceneView->SetPicture(sceneController->renderTexture());
    sceneController->ObservableCardCount.Observe(*this,
                                                 [this](int count) { SetDispButton(count == Table::CardsToPick); });
    // Kept for the whole visit: the pictures and the shine both speak of this record.
    divineInfo = CardService::MostRecentDivineInfo();
    // Started now so that it overlaps the opening and the picking; Divine waits for what is left.
    loading = LoadPictures();
    resultEffect->Initalize();
    Go(Open());
}

Task<> DivinationPanel::Open() {
    tipsButton->SetActive(true);
    hint->SetActive(false);
    particleEffect->SetActive(true);
    engine::After(*this, waitTimeTextEffSe, [this] { Play(textEffectSeKey); });
    co_await engine::Seconds{Table::OpeningTime};
    particleEffect->SetActive(false);
    hint->SetActive(true);
}

Task<> DivinationPanel::LoadPictures() {
    if (!divineInfo) co_return;
    std::vector<engine::SpritePtr> pictures;
    const auto cards = DivineRecord::Cards(*divineInfo);
    // Loaded one by one, so the pictures keep the order of the cards, by which Reveal picks them.
    for (auto& card : cards)
        pictures.push_back(co_await Nuvo::Res::LoadTask<engine::Sprite>(
            CsvClassExtensions::GetIllustCardPath(card->Master().mCardBase)));
    if (sceneController) sceneController->SetResultCards(std::move(pictures));
}

bool DivinationPanel::IsOnTable(engine::Vec2 pixel) const {
    return engine::The<engine::Pointers>().Hit(pixel).Get() == sceneView->node;
}

void DivinationPanel::SetDispButton(bool isDisp) {
    // The count alone is not enough: once Divine has locked the table, the button stays hidden.
    divineButton->node->SetActive(isDisp && sceneController && sceneController->enableInteraction);
}

void DivinationPanel::Play(const std::string& soundName) {
    soundSe->SetSoundName(soundName);
    soundSe->PlaySound();
}

// ---- the fortune ----

void DivinationPanel::DivineButton() {
    if (IsShow() && sceneController && sceneController->enableInteraction) Go(Divine());
}

Task<> DivinationPanel::Divine() {
    sceneController->enableInteraction = false;
    tipsButton->SetActive(false);
    hint->SetActive(false);
    SetDispButton(false);
    engine::The<UiHooks>().playSound("se_common_positive");
    // It has a value here, since DivineButton needs a controller and OnShow starts loading once it
    // has one. Without the wait, Reveal could find no pictures and fall back to the card's back.
    co_await *loading;
    co_await sceneController->AnimateSelectedCards();
    resultEffect->Play(divineInfo ? DivineRecord::Result(*divineInfo) : nullptr);
    co_await engine::Seconds{3};
    // Holds a Ref that is tested on the press, because the panel may be gone by then.
    const auto leave = [self = Ref<DivinationPanel>(this)] {
        if (self) self->Leave();
    };
    DialogController::Simple::Show(std::make_shared<DivinationRewardDialogData>(true),
                                   {ParentBtn(EBtnSprite::PINK, Localized("DivinationPanelRecive"), leave)});
    Play(openResultSeKey);
}

void DivinationPanel::Leave() {
    // The gifts were asked for on the way here. When that failed, the player is not sent off without them.
    DivinationEntry::ReceiveIfDue();
    // The record is taken now, before the switch begins. The hub's panel, put away by the scene
    // controller's Begin, comes back at the end.
    SceneSwitch::Return()
        .OnStart([record = Record()] { PanelController::Return({.record = record}); })
        .OnComplete([] { engine::The<HubHooks>().setPanelActive(true); })
        .Play();
}

}  // namespace ZQ
