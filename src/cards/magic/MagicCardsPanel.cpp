/*
 * Lets the player pick a series and an order, turn the ring and tap one of three cards, and passes
 * all of it to the controller. OnInit joins the controls to their handlers; Init brings the
 * controller and its picture, and until then the handlers leave the ring alone, since they check
 * the controller first. Buttons and background follow the controller's Series signal, not the
 * press on a series button. The menu, the dialogs and the detail share one switch, allowScroll,
 * which is off while one of them is in front.
 */
#include "cards/magic/MagicCardsPanel.h"

#include "cards/magic/MagicCardDetail.h"
#include "cards/magic/MagicCardUtility.h"
#include "content/CardLookups.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "story/archive/MemorysPanel.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE(MagicSeriesInfo, series, color, button)
DESCRIBE_LAYOUT(MagicCardsPanel, Nuvo::UI::ViewPanel,
                FIELDS(background, MagicCardsLayer, seriesInfos, sortMenu, selectSe),
                ACTIONS(OnSelectCardBtn_Center, OnSelectCardBtn_Left, OnSelectCardBtn_Right, RightButton, LeftButton))

void MagicCardsPanel::OnInit() {
    for (auto& info : seriesInfos)
        info.button->onClick.AddListener(*this, [this, series = info.series] { ChangeSeries(series); });
    // An open menu holds the ring still. ChangeSeries closes the menu, so it does not stay open
    // over another series.
    sortMenu->isOpen.changed.Connect(*this, [this](bool isOpen) { AllowScroll(!isOpen); });
    sortMenu->chosen.Connect(*this, [this](int order) {
        if (!magicCardsController) return;
        // The entries given in Init stand in the order of ESort, so an order of 2 becomes
        // NameDown; the two lists must stay in step. sortType is set first, because Sort takes no
        // argument.
        magicCardsController->sortType = MagicCardsController::ESort(order);
        magicCardsController->Sort();
    });
}

void MagicCardsPanel::Init(Ref<MagicCardsController> controller) {
    magicCardsController = controller;
    if (!controller) return GDebug::Error.Log("couldn't find scene object");
    MagicCardsLayer->SetPicture(controller->RenderTexture());
    sortMenu->Set(
        {Localized("MagicCardSort_Default"), Localized("MagicCardSort_NameUp"), Localized("MagicCardSort_NameDown")},
        int(controller->sortType));
    // Paints the remembered series at once, since the signal joined below tells only of later
    // changes.
    ShowSeries(SelectSeries);
    controller->Series.changed.Connect(*this, [this](ESeries series) { ShowSeries(series); });
}

// However the dialog in front was closed, the ring turns again.
void MagicCardsPanel::OnShow() {
    if (isReturn()) AllowScroll(true);
}

bool MagicCardsPanel::IsOnRing(engine::Vec2 pixel) const {
    const auto hit = engine::The<engine::Pointers>().Hit(pixel);
    return hit && (hit.Get() == MagicCardsLayer->node || hit->IsBelow(*MagicCardsLayer->node));
}

void MagicCardsPanel::AllowScroll(bool isAllowed) {
    if (magicCardsController) magicCardsController->allowScroll = isAllowed;
}

void MagicCardsPanel::RightButton() {
    if (magicCardsController) magicCardsController->RightButton();
}

void MagicCardsPanel::LeftButton() {
    if (magicCardsController) magicCardsController->LeftButton();
}

// ---- series ----

void MagicCardsPanel::ChangeSeries(ESeries series) {
    sortMenu->Close();
    if (magicCardsController) magicCardsController->ChangeSeries(series);
}

void MagicCardsPanel::ShowSeries(ESeries series) {
    SelectSeries = series;
    for (auto& info : seriesInfos) {
        // The button of the shown series is switched off and the others are switched on again.
        info.button->SetInteractable(info.series != series);
        if (info.series != series) continue;
        // A fade still under way is ended first, or two would write the same colour. The new one
        // starts from the colour now on the screen.
        fading.Kill();
        fading = engine::Tween::Of<MagicCardsPanel, engine::Color>(*this, 0.2, background->color, info.color,
                                                                   [this](auto color) { background->color = color; });
        fading.SetDelay(0.1);
    }
}

// ---- a card is tapped ----

static std::string HowToGet(const MMagicCard& card) {
    // A card without a story has no episode to name, so it gets the unreleased text.
    if (!CsvClassExtensions::MStory(card)) return Localized("UNRELEASED_MAGIC_CARD");
    return Localized("MagicCardPanelEpsodeCondition", MagicCardDetail::EpisodeLine(card, "MagicCardPanelEpsodeTitle"));
}

void MagicCardsPanel::Select(Position position) {
    if (!magicCardsController || magicCardsController->IsSwiping()) return;
    const auto slot = magicCardsController->GetMagicCardData(position);
    if (!slot) return;
    selectSe->PlaySound();
    GDebug::Important.Log("MagicCardsPanel.onTappedMagicCard()");
    // Stays off until the detail's close callback or OnShow switches it on again.
    AllowScroll(false);
    const auto card = slot->CurrentCardData();
    // A card back opens the detail even when it is not owned. For other cards that are not owned,
    // the dialog tells how to get them.
    if (card->MMagicCard->is_card_back || MagicCards::MagicCardUtility::IsHave(card->MMagicCard))
        Go(ShowDetail(card));
    else
        DialogController::Simple::Show(HowToGet(*card->MMagicCard));
}

Task<> MagicCardsPanel::ShowDetail(MagicCard::Data card) {
    // The detail is opened without arguments, so picture and master are laid in the shared
    // instance before it is asked for.
    MagicCardDetailDC::Instance().cardSprite = card->CardSprite;
    MagicCardDetailDC::Instance().mMagicCard = card->MMagicCard;
    const auto detail = co_await PanelController::ShowTask<MagicCardDetail>();
    // Without a detail there is no close callback to come, so the ring is freed here.
    if (!detail) co_return AllowScroll(true);
    detail->OnCloseCallback = [self = Ref<MagicCardsPanel>(this)] {
        if (self) self->AllowScroll(true);
    };
    detail->OnTapOpenStoryCallback = [] { PanelController::Show<Memorys::MemorysPanel>(); };
}

}  // namespace ZQ
