/*
 * Loads the pictures of drawn cards and plays their opening, for a single draw or a row of them. A
 * stage is a coroutine that switches nodes on, waits for times that depend on the rarity, and ends
 * when the next stage may begin. The stages of a multi draw share their progress through
 * DrawData(): PreOpen resets the index and sets WatchTap going, and OpenAnimaStart then names the
 * card being opened, which WatchTap reads when a tap comes.
 */
#include "gacha/animation/GachaOpenAnimations.h"

#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "engine/canvas/Input.h"
#include "engine/core/Workers.h"
#include "engine/media/Smaller.h"
#include "frame/log/GDebug.h"
#include "gacha/OpeningTimes.h"
#include "gacha/draw/GachaDataController.h"
#include "master/IConfig.h"
#include "master/Localized.h"

namespace ZQ {

using namespace EnumExtensions;
using engine::Seconds;

DESCRIBE_LAYOUT(GachaAnimeIllustCard, Component, FIELDS(animator, picture, cardBack, newMark, overlay),
                ACTIONS(ActiveIllustCard))
DESCRIBE_LAYOUT(GachaGetCardItem, Component, FIELDS(animator, picture, title, newMark), ACTIONS())
DESCRIBE_LAYOUT(GachaMultiOpenItem, Component, FIELDS(OpenRarityAnimeList), ACTIONS())
DESCRIBE_LAYOUT(GachaSingleOpenAnimation, Component,
                FIELDS(preOpenObj, openObj, rarityUp3DPumo, preRarityAnimeList, openRarityAnimeList), ACTIONS())
DESCRIBE_LAYOUT(GgchaMultiPreOpenItem, Component, FIELDS(PreOpenRarityList), ACTIONS())
DESCRIBE_LAYOUT(GachaMultiOpenAnimation, Component,
                FIELDS(preOpenObj, openObj, rarityUp3DPumo, preOpenItemList, openItemList), ACTIONS())

bool IsTapBegun() {
    // The first touch alone counts, so a second finger that comes down while the first is held is
    // no tap.
    const auto& touches = engine::The<engine::Input>().Touches();
    return !touches.empty() && touches.front().phase == engine::TouchPhase::Began;
}

// ---- pictures ----

void GachaAnimationSceneDC::Preload(const std::vector<GetCardInfo>& cards) {
    // The empty entry is made before the load starts, so a card that was drawn twice, or is
    // preloaded again, is loaded once. After a failed load the entry stays empty, and Find gives
    // empty pictures for it.
    for (auto& card : cards) {
        if (!card.mCardInfo)
            GDebug::Error.Log("Not data getCard.");
        else if (cardSpriteList.try_emplace(card.mCardInfo->mCardId).second)
            Go(Load(card.mCardInfo->mCardId));
    }
}

static engine::PicturePtr Quartered(const engine::Picture& whole) {
    auto small = std::make_shared<engine::Picture>(engine::Smaller().Of(whole, 2));
    small->isOpaque = whole.isOpaque;
    return small;
}

// The full sprite fills both places first, so that there is something to show while the small
// picture is being made. The work done beside holds its own pointers and touches neither this
// object nor the list. The entry is looked up again by its id afterwards, because the list may
// have changed during the wait.
Task<> GachaAnimationSceneDC::Load(int mCardId) {
    auto sprite = co_await Nuvo::Res::LoadTask<engine::Sprite>(ImagePathFactory::GetIllustCard(mCardId, false, 1));
    if (!sprite) co_return;
    cardSpriteList[mCardId] = {sprite, sprite};
    const auto small = std::make_shared<engine::PicturePtr>();
    co_await engine::Beside([whole = sprite->picture, small] { *small = Quartered(*whole); });
    cardSpriteList[mCardId].small = engine::MakeSprite(*small);
}

// Never adds an entry: a card without info, one that was not preloaded and one still loading all
// give empty pictures.
GachaAnimationSceneDC::Pictures GachaAnimationSceneDC::Find(const GetCardInfo& card) const {
    const auto found = card.mCardInfo ? cardSpriteList.find(card.mCardInfo->mCardId) : cardSpriteList.end();
    return found != cardSpriteList.end() ? found->second : Pictures();
}

// ---- one card ----

void GachaAnimeIllustCard::Set(engine::SpritePtr sprite, bool isNew) {
    picture->SetPicture(std::move(sprite));
    // The face stays hidden behind the back until ActiveIllustCard swaps the two.
    picture->node->SetActive(false);
    cardBack->SetActive(true);
    if (overlay) overlay->SetActive(true);
    ActiveIsNew(isNew);
}

// Changes the picture and the mark only; whichever side of the card is showing stays as it is.
void GachaAnimeIllustCard::SetIllustCard(const GetCardInfo& card) {
    picture->SetPicture(GachaAnimationSceneDC::Instance().SmallPictureOf(card));
    ActiveIsNew(card.isNew);
}

void GachaAnimeIllustCard::ActiveIllustCard() {
    picture->node->SetActive(true);
    cardBack->SetActive(false);
}

void GachaAnimeIllustCard::Open(float speed) {
    // The speed is set before the animator is enabled, so the animation runs at it from its start.
    animator->speed = speed;
    node->SetActive(true);
    animator->SetEnabled(true);
}

// Waits for a share of the animation, not for seconds, so a change of speed midway shortens the
// wait. With a share of 0.5, a clip of 4 seconds is awaited for 2 at speed 1, and for 1 at speed
// 2. Open has to come first to set the animation going.
Task<> GachaAnimeIllustCard::Opened(GetCardInfo card) {
    while (animator->NormalizedTime() < GetOpenRarityTime(card.rarity, float(animator->Length()), card.isRarityUp))
        co_await engine::Frames{1};
}

void GachaGetCardItem::Set(engine::SpritePtr sprite, const GetCardInfo& card) {
    picture->SetPicture(std::move(sprite));
    newMark->SetActive(card.isNew);
    title->text = card.mCardInfo && card.mCardInfo->mCardBase ? Localized(card.mCardInfo->mCardBase->title) : "";
}

Task<> GachaGetCardItem::Play() {
    node->SetActive(true);
    while (animator->NormalizedTime() < 1) co_await engine::Frames{1};
}

Ref<GachaAnimeIllustCard> GachaMultiOpenItem::LookOf(const GetCardInfo& card) const {
    // A card with isRarityUp takes the last look whatever its rarity; the others go by the number
    // of their rarity.
    return card.isRarityUp ? OpenRarityAnimeList.back() : LookOf(card.rarity);
}

// The cards appear while the hint is still running.
static Task<> Hint(EGachaRarity rarity, Ref<Node> cards) {
    // The two waits add up to the finish time: with times of 2 and 3 seconds the cards appear at 2
    // and the hint ends at 3.
    co_await Seconds{GetPreOpenRarityTime(rarity)};
    cards->SetActive(true);
    co_await Seconds{GetFinishPreOpenAnimeTime(rarity) - GetPreOpenRarityTime(rarity)};
}

// ---- a single draw ----

Task<> GachaSingleOpenAnimation::PreOpenAnimeStart(GetCardInfo card) {
    DrawData().selectGachaRarity = card.rarity;
    preOpenObj->SetActive(true);
    preRarityAnimeList.at(GetSelectNum(card.rarity))->SetActive(true);
    // The look is switched on before Hint shows openObj, so it is in place when the cards appear.
    openRarityAnimeList->LookOf(card)->node->SetActive(true);
    co_await Hint(card.rarity, openObj);
}

Task<> GachaSingleOpenAnimation::OpenAnimaStart(GetCardInfo card) {
    const auto look = openRarityAnimeList->LookOf(card);
    look->Open();
    rarityUp3DPumo->SetActive(card.isRarityUp);
    co_await look->Opened(card);
    if (card.isRarityUp) openObj->SetActive(false);
    look->SetIllustCard(card);
}

// ---- a multi draw ----

void GgchaMultiPreOpenItem::Show(std::size_t cards) {
    // With 3 cards the lights 0 to 2 go on and the rest go off; more cards than lights simply
    // light them all.
    for (std::size_t i = 0; auto& light : PreOpenRarityList) light->SetActive(i++ < cards);
    node->SetActive(true);
}

int GachaMultiOpenAnimation::Count() const {
    // The smaller of the two sizes, so an index below it is valid in both lists.
    return int(std::min(openItemList.size(), DrawData().GetCardInfoList.size()));
}

void GachaMultiOpenAnimation::SetIllustCardList() {
    for (int i = 0; i < int(openItemList.size()); ++i) {
        openItemList[i]->node->SetActive(i < Count());
        // The other looks of the place are not switched off here, so this counts on them being off
        // already.
        if (i < Count()) openItemList[i]->LookOf(DrawData().GetCardInfoList[i])->node->SetActive(true);
    }
}

Task<> GachaMultiOpenAnimation::PreOpen() {
    DrawData().State = EGachaAnimeState::PREOPEN;
    DrawData().CurrentMultiIndex = 0;
    // The rarity of the hint is not worked out here: selectGachaRarity must be set before PreOpen
    // is called.
    preOpenItemList.at(GetSelectNum(DrawData().selectGachaRarity))->Show(Count());
    preOpenObj->SetActive(true);
    co_await Hint(DrawData().selectGachaRarity, openObj);
    DrawData().State = EGachaAnimeState::OPEN_PREPARATION;
    // Not awaited: it runs alongside the OpenAnimaStart calls that follow.
    Go(WatchTap());
}

float GachaMultiOpenAnimation::HurriedSpeed() {
    // At least 1, because a speed of 0 would halt the animation whose progress Opened waits for.
    return float(std::max(1, ClientConfig("GachaPart2SkipAnimationMagnification").ToInt(2)));
}

// The first tap while a card is being opened hurries it and all that follow.
Task<> GachaMultiOpenAnimation::WatchTap() {
    while (DrawData().State != EGachaAnimeState::OPEN || !IsTapBegun()) co_await engine::Frames{1};
    // OpenAnimaStart sets the index and the rarity without a wait before the state becomes OPEN,
    // so they belong to the card being opened. Taps in other states are passed over.
    openItemList[DrawData().CurrentMultiIndex]->LookOf(DrawData().selectGachaRarity)->animator->speed = HurriedSpeed();
    DrawData().IsSkipPart2 = true;
    SetSkipFrame();
}

Task<bool> GachaMultiOpenAnimation::OpenAnimaStart(int index) {
    const GetCardInfo card = DrawData().GetCardInfoList.at(index);
    // Asked anew each time, since a tap can set the flag while the card opens. A known card that
    // started at normal speed and was tapped midway therefore ends as hurried, while a new one is
    // still presented.
    const auto isHurried = [&] { return DrawData().IsSkipPart2 && !card.isNew && !card.isRarityUp; };
    DrawData().CurrentMultiIndex = index;
    DrawData().selectGachaRarity = card.rarity;
    DrawData().State = EGachaAnimeState::OPEN;

    const auto look = openItemList.at(index)->LookOf(card);
    isHurried() ? SetSkipFrame() : SetNotSkipFrame();
    look->Open(isHurried() ? HurriedSpeed() : 1);
    rarityUp3DPumo->SetActive(card.isRarityUp);
    co_await look->Opened(card);
    rarityUp3DPumo->SetActive(false);

    look->SetIllustCard(card);
    // A hurried card leaves the state at OPEN, and the result tells the caller to pass over its
    // presentation.
    if (!isHurried()) DrawData().State = EGachaAnimeState::GET;
    co_return !isHurried();
}

}  // namespace ZQ
