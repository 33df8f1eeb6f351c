/*
 * Shows a card's old picture, plays an effect for its rarity and turns the card over to the new
 * picture. Open hands over the old picture and shows the panel, whose OnShowTask loads it; Play
 * then runs the effect and the turn, closes the panel and ends once it is hidden. A caller can
 * therefore await Play and open the panel for the next card.
 */
#include "ui/resources/EvoCardEffPanel.h"

#include "content/CardLookups.h"
#include "content/ImagePathFactory.h"
#include "engine/scene/Copy.h"
#include "frame/single/DataController.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(EvoCardEffPanel, Nuvo::UI::DialogPanel,
                FIELDS(m_cardImg, m_nextCardImg, m_card, m_rCardEff, m_srCardEff, m_ssrCardEff, m_effectParent,
                       m_changeCardTime, m_effectTime),
                ACTIONS())

namespace {
// Handed over before the panel opens, which then waits for it.
struct Rising : Nuvo::DataController<Rising> {
    std::string picture;
};
}  // namespace

Task<Ref<EvoCardEffPanel>> EvoCardEffPanel::Open(Row<MCard> mCard, int prevLevel) {
    // Must be set before ShowTask, because OnShowTask reads it while the panel opens.
    Rising::Instance().picture = ImagePathFactory::GetIllustCard(mCard->id, false, prevLevel);
    return PanelController::ShowTask<EvoCardEffPanel>();
}

// Another dialog had come in front; the effect has long ended.
void EvoCardEffPanel::OnShow() {
    if (isReturn()) DialogPanel::OnReturnBtn();
}

Task<> EvoCardEffPanel::OnShowTask() {
    m_nextCardImg->node->SetActive(false);
    co_await ImageUtility::LoadTask(m_cardImg, Rising::Instance().picture, false, true);
}

Task<> EvoCardEffPanel::Play(Row<MCard> mCard, int nextLevel) {
    isOver = false;
    const auto rarity = CsvClassExtensions::MCardRarity(*mCard);
    ShowEffect(rarity ? rarity->rarity : ECardRarity::Error);
    const auto next = ImagePathFactory::GetIllustCard(mCard->id, false, nextLevel);
    // The turn starts without waiting for the picture to load. m_effectTime has to leave room for
    // this delay and the turn, since the timer is cut off when the wait below ends.
    turning = engine::After(*this, m_changeCardTime, [this, next] {
        ImageUtility::LoadAsync(m_nextCardImg, next, false, true);
        TurnOver();
    });
    // Counted in unscaled time, so a changed game speed does not stretch the wait; isOver ends it
    // early.
    for (double left = m_effectTime; left > 0 && !isOver; left -= engine::The<engine::Clock>().UnscaledDelta())
        co_await engine::Frames{1};
    turning.Disconnect();  // the next card has a time of its own
    DialogPanel::OnReturnBtn();
    while (!IsHide()) co_await engine::Frames{1};
}

void EvoCardEffPanel::ShowEffect(ECardRarity rarity) {
    const std::map<ECardRarity, std::pair<Ref<Node>, const char*>> effects{
        {ECardRarity::R, {m_rCardEff, "se_gacha_upperLimitBreach_r"}},
        {ECardRarity::SR, {m_srCardEff, "se_gacha_upperLimitBreach_sr"}},
        {ECardRarity::SSR, {m_ssrCardEff, "se_gacha_upperLimitBreach_ssr"}}};
    const auto wanted = effects.find(rarity);
    if (wanted != effects.end()) {
        // Each effect is created on first use and kept for later cards. The entry stays empty when
        // the layout has no node for it, hence the check in the loop below. A rarity outside the
        // map plays no sound and just switches the others off.
        auto& effect = m_createEff[rarity];
        if (!effect && wanted->second.first) effect = engine::Instantiate(*wanted->second.first, *m_effectParent);
        engine::The<UiHooks>().playSound(wanted->second.second);
    }
    for (auto& [kind, effect] : m_createEff)
        if (effect) {
            effect->SetActive(false);  // it begins anew
            effect->SetActive(kind == rarity);
        }
}

void EvoCardEffPanel::TurnOver() {
    // x runs from -1 to 1 and its absolute value is the width: 1 at the start, 0.5 at x = -0.5,
    // then full again. The floor of 0.02 keeps the scale from reaching zero in the middle.
    engine::Tween::Of<EvoCardEffPanel, float>(*this, 0.5, -1, 1, [this](float x) {
        m_card->SetLocalScale({std::max(std::abs(x), 0.02f), 1, 1});
    }).SetEase(engine::Ease::OutQuad);
}

}  // namespace ZQ
