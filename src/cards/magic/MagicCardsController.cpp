/*
 * Runs the ring of magic cards: loads the pictures, fills a fixed number of places and turns them
 * by swipes and arrows. allCardsData, the list on display and the places share the card records,
 * so a picture loaded later is found through all three. Movement meets in Place, which sets offset
 * in pixels; swipeSpeedAdjust pixels make one full round. ChangeSeries leads to Sort, which locks
 * scrolling and starts a Renew for each place; scrolling opens again when the first of them ends.
 */
#include "cards/magic/MagicCardsController.h"

#include "cards/magic/MagicCardsPanel.h"
#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "engine/canvas/Screen.h"
#include "engine/scene/Copy.h"
#include "frame/lists/BaseExtensions.h"
#include "master/IMasterDataManager.h"
#include "ui/Hooks.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using engine::Tween;
using engine::Vec2;

DESCRIBE_LAYOUT(MagicCardsController, Component, FIELDS(magicCardTemplate, magicCardsContainer, MagicCardsCamera),
                ACTIONS())

// ---- coming and going ----

Task<> MagicCardsController::Begin() {
    RenderTexture();
    // After a story that was played from here, the panel is still in its place.
    auto panel = PanelController::Get<MagicCardsPanel>();
    if (!panel || !panel->node->IsActiveSelf()) panel = co_await PanelController::ShowTask<MagicCardsPanel>();
    if (!panel) co_return;
    panel->Init(this);

    for (auto& row : Lumeria::IMaster::IMasterDataManager::GetList<MMagicCard>())
        allCardsData.push_back(std::make_shared<MagicCardDisplayData>(MagicCardDisplayData{row, nullptr}));
    const ESeries first = panel->SelectSeries;
    // The panel's chosen series comes first, so the ring can start while the others are still
    // loading.
    co_await LoadSeries(first);
    // ChangeSeries ignores calls while there are no places, so they are made before it.
    MakeSlots();
    ChangeSeries(first);
    WatchSwipes(panel);
    for (auto series : {ESeries::Vessic, ESeries::Nelia, ESeries::Clear}) co_await LoadSeries(series);
}

Task<> MagicCardsController::LoadSeries(ESeries series) {
    if (loadEndSeries.contains(series)) co_return;
    for (auto& card : allCardsData)
        if (card->MMagicCard->series == series)
            card->CardSprite =
                co_await Nuvo::Res::LoadTask<engine::Sprite>(ImagePathFactory::GetMagicCardImage(card->MMagicCard->id));
    // Marked after the last picture, as Renew takes the mark to mean that the whole series can be
    // shown.
    loadEndSeries.insert(series);
}

engine::PicturePtr MagicCardsController::RenderTexture() {
    constexpr int width = 2560, height = 1080;  // as wide as a window may be
    if (!MagicCardsCamera->Target()) MagicCardsCamera->SetTarget(std::make_shared<engine::Picture>(width, height));
    return MagicCardsCamera->Target();
}

void MagicCardsController::MakeSlots() {
    for (int slot = 0; slot < SlotCount; ++slot) {
        const auto card = magicCards.emplace_back(engine::Instantiate(magicCardTemplate, *magicCardsContainer));
        card->node->SetActive(true);
        // With nine places they stand at 1/18, 3/18 and so on, and the fifth at 0.5, the middle.
        card->SetBasePosition((float(slot) + 0.5f) / SlotCount);
    }
}

void MagicCardsController::WatchSwipes(Ref<MagicCardsPanel> panel) {
    const auto fitWindow = [this] {
        const Vec2 screen = engine::The<engine::Screen>().Size();
        // A new width rescales offset so that the ring keeps its position: 192 pixels at width
        // 1920 become 128 at 1280.
        offset *= screen.x / std::exchange(swipeSpeedAdjust, screen.x);
        swipeDetector.SetSwipeArea({{0, screen.y * 0.15f}, {screen.x, screen.y * 0.7f}});
    };
    engine::The<engine::Screen>().changed.Connect(*this, fitWindow);
    fitWindow();
    swipeDetector.isOverInterface = [panel](Vec2 pixel) { return !panel || !panel->IsOnRing(pixel); };
    swipeDetector.ScrollMovementPx.Connect(*this, [this](Vec2 movement) { Scroll(movement.x); });
    swipeDetector.FinishedInertia.Connect(*this, [this](bool) { SnapToNearest(); });
    swipeDetector.IsSwiping.Connect(*this, [this](bool isOn) {
        isSwiping = isOn;
        // A snap in progress would pull against the finger.
        snapToNearest.Kill();
    });
    swipeDetector.Init(*this);
}

void MagicCardsController::OnBackBtn(int screen) {
    if (Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching()) return;
    SceneSwitch::Return()
        .OnStart([screen] { PanelController::Return({.record = screen}); })
        .OnComplete([] { engine::The<UiHooks>().playSound("bgm_home"); })
        .Play();
}

// ---- which cards the ring shows ----

void MagicCardsController::ChangeSeries(ESeries series) {
    if (series == Series.Value() || magicCards.empty()) return;
    displayingCardsData = allCardsData;
    std::erase_if(displayingCardsData, [series](auto& card) { return card->MMagicCard->series != series; });
    // Set before Sort, whose renewals wait for the pictures of Series.Value().
    Series.Set(series);
    Sort();
}

void MagicCardsController::Sort() {
    std::ranges::stable_sort(displayingCardsData, {}, [this](const MagicCard::Data& card) {
        const MMagicCard& row = *card->MMagicCard;
        return sortType == ESort::NameUp ? row.name_order : sortType == ESort::NameDown ? -row.name_order : row.id;
    });
    // Older renewals are cancelled, or two would drive the same place.
    for (auto& renewal : std::exchange(renewals, {})) renewal.Cancel();
    snapToNearest.Kill();
    internalScrollTween.Kill();
    allowScroll = false;
    // The numbers go back to zero at once; the places follow in Renew, after fading out.
    offset = buttonScrollPos = targetButtonScrollPos = 0;
    for (int slot = 0; slot < int(magicCards.size()); ++slot) renewals.push_back(Renew(slot));
}

// The place rises and fades, and comes down where it belongs with its new card.
Task<> MagicCardsController::Renew(int slot) {
    const auto card = magicCards[std::size_t(slot)];
    // The new card is handed over first; if it is of another series, its picture waits for
    // PlayInAnim.
    GiveCard(slot, 0);
    co_await card->PlayOutAnim();
    card->UpdateOffset(0);
    // With no cards to show, the place stays raised and does not unlock scrolling.
    if (displayingCardsData.empty()) co_return;
    co_await engine::Until([this] { return loadEndSeries.contains(Series.Value()); });
    co_await card->PlayInAnim();
    allowScroll = true;
}

// The middle place begins with the first card. One that has gone round shows the card that is a ring further on.
void MagicCardsController::GiveCard(int slot, int rounds) {
    if (displayingCardsData.empty()) return;
    // With nine places, slot 4 shows entry 0 and slot 0 entry -4; after one round to the left slot
    // 0 takes entry 5, next after slot 8's entry 4. LoopGet has to take numbers beyond both ends.
    const int entry = slot - SlotCount / 2 + rounds * SlotCount;
    magicCards[std::size_t(slot)]->SetCardData(BaseExtensions::LoopGet(displayingCardsData, entry));
}

int MagicCardsController::CenterSlot() const {
    const auto distance = [](auto& card) { return std::abs(card->CurrentScrollPosition() - 0.5f); };
    return int(std::ranges::min_element(magicCards, {}, distance) - magicCards.begin());
}

Ref<MagicCard> MagicCardsController::GetMagicCardData(ESelectCardType selectPos) const {
    // ChangeSeries fills the list once places exist, so this also covers an empty ring.
    if (displayingCardsData.empty()) return nullptr;
    const int side = selectPos == ESelectCardType::Left ? -1 : selectPos == ESelectCardType::Right ? 1 : 0;
    return BaseExtensions::LoopGet(magicCards, CenterSlot() + side);
}

// ---- turning it ----

void MagicCardsController::Scroll(float pixels) {
    // Swipes and arrows stop at this lock. A snap calls Place directly, so Sort has to kill it.
    if (allowScroll) Place(offset + pixels);
}

void MagicCardsController::Place(float pixels) {
    offset = pixels;
    for (int slot = 0; slot < int(magicCards.size()); ++slot) {
        const auto& card = magicCards[std::size_t(slot)];
        // Nonzero when the place has changed ends; its rounds then choose the new card.
        if (card->UpdateOffset(scrollOffset()) == 0) continue;
        GiveCard(slot, card->Rounds());
        PlayScrollSe();
    }
}

void MagicCardsController::PlayScrollSe() {
    // Several places may change ends together; further sounds are dropped for 0.25 seconds.
    if (std::exchange(isPlayScrollSe, true)) return;
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    engine::After(*this, 0.25, [this] { isPlayScrollSe = false; });
}

void MagicCardsController::SnapToNearest() {
    // While the ring is renewed its places find their rest by themselves, and an arrow snaps at its own end.
    const bool isRenewed = std::ranges::all_of(renewals, &Task<>::Done);
    if (magicCards.empty() || !isRenewed || internalScrollTween.IsPlaying()) return;
    // A middle card at 0.47 needs 0.03 of a round, which is 57.6 pixels at width 1920.
    const float rest = (0.5f - magicCards[std::size_t(CenterSlot())]->CurrentScrollPosition()) * swipeSpeedAdjust;
    snapToNearest.Kill();
    snapToNearest =
        Tween::Of<MagicCardsController, float>(*this, 0.2, offset, offset + rest, [this](float x) { Place(x); });
    snapToNearest.SetEase(engine::Ease::OutQuad);
}

void MagicCardsController::ScrollByButton(int amount) {
    snapToNearest.Kill();
    internalScrollTween.Kill();
    // Presses add up: at width 1800 with nine places one step is 200 pixels, and a second press
    // during the first aims at 400.
    targetButtonScrollPos += float(amount) * swipeSpeedAdjust / SlotCount;
    // Passes on the difference since the last step, so a swipe can move the ring at the same time.
    const auto move = [this](float x) { Scroll(x - std::exchange(buttonScrollPos, x)); };
    internalScrollTween =
        Tween::Of<MagicCardsController, float>(*this, 0.5, buttonScrollPos, targetButtonScrollPos, move);
    internalScrollTween.SetEase(engine::Ease::OutExpo).OnComplete([this] {
        // Cleared before SnapToNearest, which returns early while this tween is playing.
        internalScrollTween = {};
        buttonScrollPos = targetButtonScrollPos = 0;
        SnapToNearest();
    });
}

}  // namespace ZQ
