// The three panels that explain a gacha before the player spends on it.
#include "content/CardLookups.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "gacha/details/GachaBonusDetailPanel.h"
#include "gacha/details/GachaCardDetailPanel.h"
#include "gacha/details/GachaDetailNewCardCell.h"
#include "gacha/details/GachaDetailPanel.h"
#include "gacha/draw/GachaService.h"
#include "gacha/parts/Manners.h"
#include "ui/texts/Ellipsis.h"

namespace ZQ {

using Nuvo::UI::DialogPanel;
using Nuvo::UI::UIComponent;
namespace Csv = CsvClassExtensions;

DESCRIBE_LAYOUT(GachaDetailPanel, DialogPanel,
                FIELDS(detailText, precautionsText, detailScroll, precautionsScroll, tabSegment), ACTIONS())
DESCRIBE_LAYOUT(GachaCardProbabilityCell, UIComponent, FIELDS(cardName, probability), ACTIONS())
DESCRIBE_LAYOUT(GachaRarityList, UIComponent, FIELDS(cellParent, countText, shareText), ACTIONS())
DESCRIBE_LAYOUT(GachaCardDetailPanel, DialogPanel,
                FIELDS(tabSegment, gachaTypeSegment, newCardDialog, probabilityDialog, fixedGachaTab, newCardList,
                       regularGachaText, fixedGachaText, ssrCardList, srCardList, rCardList, cellBase, cells,
                       probabilityScroll),
                ACTIONS())
DESCRIBE_LAYOUT(GachaBonusDetailItem, UIComponent, FIELDS(icon, descriptionText), ACTIONS())
DESCRIBE_LAYOUT(GachaBonusArea, UIComponent, FIELDS(list, emptyText, itemTemplate, pool), ACTIONS())
DESCRIBE_LAYOUT(GachaBonusDetailPanel, DialogPanel,
                FIELDS(tabSegment, singleNumText, multiNumText, singleArea, multiArea), ACTIONS())

// Texts about a gacha are kept by its first settings in force.
static std::string TextOf(const char* key, const MGacha& gacha, const char* logged) {
    // The id of the first settings completes the key: with id 12, GACHA_DETAIL_TEXT_{0} becomes
    // GACHA_DETAIL_TEXT_12. Without settings in force the text is empty and nothing is looked up.
    const auto settings = GachaService::Instance().SettingsInForce(gacha);
    const std::string text = settings.empty() ? "" : Localized(engine::Format(key, settings.front()->id));
    GDebug::Important.Log(logged + text);
    return text;
}

// ---- in words ----

void GachaDetailPanel::OnInit() {
    tabSegment->OnEvent = [this](int index) { ChangeTab(ETab(index)); };
}

void GachaDetailPanel::OnShow() {
    // On return from another panel the texts and the chosen tab stay as they were left.
    if (isReturn()) return;
    const MGacha& gacha = *GachaDetailPanelDC::Instance().MGacha;
    detailText->text = TextOf("GACHA_DETAIL_TEXT_{0}", gacha, "gachaDetail: ");
    precautionsText->text = TextOf("GACHA_PRECAUTIONS_TEXT_{0}", gacha, "gachaPrecautions: ");
    tabSegment->SelectedFirst(true);
}

void GachaDetailPanel::ChangeTab(ETab tab) {
    detailScroll->node->SetActive(tab == ETab::Detail);
    precautionsScroll->node->SetActive(tab == ETab::Precautions);
    Manners::ScrollToTop(tab == ETab::Detail ? *detailScroll : *precautionsScroll);
}

// ---- its cards ----

static std::string Rate(float share) { return Localized("GachaCardDetailCardListRate", share * 100); }

void GachaCardProbabilityCell::Setup(const std::string& name, float share, ECardRarity rarity) {
    cardName->text = Manners::WithStars(rarity, name);
    // The share is a fraction, and Rate multiplies it by 100: 0.015 is shown as 1.5.
    probability->text = Rate(share);
}

void GachaRarityList::Set(ECardRarity rarity, int count, float share) {
    // Also brings the heading back when the next list has cards of this rarity again.
    node->SetActive(count > 0);
    countText->text = Manners::WithStars(rarity, Localized("GachaCardDetailCardListRarityText", count));
    shareText->text = Rate(share);
}

void GachaCardDetailPanel::OnInit() {
    tabSegment->OnEvent = [this](int index) { ChangeTab(ETab(index)); };
    // The only place that calls updateList, so the probabilities are filled through this segment's
    // event alone.
    gachaTypeSegment->OnEvent = [this](int index) { updateList(EGachaType(index)); };
}

void GachaCardDetailPanel::OnShow() {
    if (isReturn()) return;
    const MGacha& gacha = *GachaCardDetailPanelDC::Instance().MGacha;
    // Must come before a tab is selected, because updateList reads the contents gathered here.
    ReadContents(gacha);
    tabSegment->SelectedFirst(true);
    // The cards put forward may include empty rows, which are left out.
    std::vector<std::shared_ptr<GachaDetailNewCardCellData>> newCards;
    for (auto& card : Csv::PickupCards(gacha))
        if (card) newCards.push_back(std::make_shared<GachaDetailNewCardCellData>(card->id));
    newCardList->SetData(newCards, true);
}

void GachaCardDetailPanel::ReadContents(const MGacha& gacha) {
    regularGachaText->text = TextOf("GACHA_NORMAL_TAB_{0}", gacha, "normalTabText: ");
    fixedGachaText->text = Manners::WithSecondStar(TextOf("GACHA_FIXED_TAB_{0}", gacha, "fixedTabText: "));

    // References into a std::map stay valid when the second entry is added. Both lists are
    // assigned in either branch below, so nothing of the gacha shown before remains.
    auto &regular = gachaContentList[EGachaType::Regular], &fixed = gachaContentList[EGachaType::Fixed];
    // With several settings in force, the first gives the regular list and the second the fixed
    // one. Otherwise both lists come from the gacha itself.
    if (GachaService::Instance().SettingsInForce(gacha).size() > 1) {
        auto bySettings = *Csv::MultiContentList(gacha);
        regular = bySettings[0];
        fixed = bySettings[1];
    } else {
        const auto settings = GachaService::Instance().SettingsInForce(gacha);
        // A group id of 0 means that there are no fixed contents, and the list is then not asked
        // for.
        const bool hasFixed = !settings.empty() && settings.front()->definite_m_gacha_deck_group_id != 0;
        regular = Csv::RegularContentList(gacha).value_or(std::vector<GachaContent>());
        fixed = hasFixed ? *Csv::FixedContentList(gacha) : std::vector<GachaContent>();
    }
    // Without fixed contents there is nothing to choose, so that tab is hidden.
    fixedGachaTab->SetActive(!fixed.empty());
}

void GachaCardDetailPanel::ChangeTab(ETab tab) {
    newCardDialog->SetActive(tab == ETab::NewCard);
    probabilityDialog->SetActive(tab == ETab::Probability);
    // Entering the probabilities starts again from the first kind of contents, whichever was
    // chosen before.
    if (tab == ETab::NewCard)
        newCardList->Refresh(true);
    else
        gachaTypeSegment->SelectedFirst(true);
}

void GachaCardDetailPanel::updateList(EGachaType type) {
    // The cells of all three rarities share one pool, so it is emptied once here and not inside
    // the loop.
    cells->CleanAll();
    using enum ECardRarity;
    // Goes through all the contents once per rarity, which groups the cells under their headings
    // whatever order the contents have.
    for (auto& [rarity, list] : {std::pair{SSR, ssrCardList}, {SR, srCardList}, {R, rCardList}}) {
        int count = 0;
        float share = 0;
        for (auto& content : gachaContentList[type]) {
            const auto card = Csv::MCard(*content.Card);
            // Cards that are unknown, of another rarity or without a chance are skipped before
            // counting, so the heading agrees with the cells below it.
            if (!card || card->m_card_rarity_id != int(rarity) || content.Probability <= 0) continue;
            cells->Get(cellBase, list->cellParent)
                ->Setup(ResName::Get(EResourceType::IllustCard, card->id), content.Probability, rarity);
            ++count;
            share += content.Probability;
        }
        // Two SSR cards with 0.015 and 0.005 give a count of 2 and a share of 0.02, shown as 2.
        // With no cards the count of 0 hides the heading.
        list->Set(rarity, count, share);
    }
    Manners::ScrollToTop(*probabilityScroll);
}

// ---- its bonuses ----

void GachaBonusDetailItem::Setup(const MGachaBasicBonus& bonus) {
    icon->Show(bonus.res_type, bonus.res_id);
    // Only the name is shortened; the amount is added after the cut and so stays whole.
    descriptionText->text = StringUtility::ToEllipsis(ResName::Get(bonus.res_type, bonus.res_id), 10, "...") + " " +
                            ResUnit::Get(bonus.res_type, bonus.res_id, bonus.res_amount);
}

void GachaBonusArea::Set(const std::vector<Row<MGachaBasicBonus>>& rows) {
    // Set runs at least once per showing, so the items of the former call have to go first.
    pool->CleanAll();
    // Exactly one of the list and the empty text is on, and HasItems later reads this switch.
    list->node->SetActive(!rows.empty());
    emptyText->SetActive(rows.empty());
    for (auto& row : rows) pool->Get(itemTemplate, list->content->node)->Setup(*row);
}

void GachaBonusArea::Show(bool isShown) {
    node->SetActive(isShown);
    Manners::ScrollToTop(*list);
}

void GachaBonusDetailPanel::OnInit() {
    tabSegment->OnEvent = [this](int index) { ChangeTab(ETab(index)); };
}

void GachaBonusDetailPanel::OnShow() {
    if (isReturn()) return;
    const MGacha& gacha = *GachaCardDetailPanelDC::Instance().MGacha;
    // Both areas are emptied first, since the gacha may have no bonuses or only those for one kind
    // of draw, and the items of the former gacha would stay.
    singleArea->Set({});
    multiArea->Set({});
    // The number of draws picks the area: 1 goes to the single one, 10 to the multi one.
    if (const auto gachaBonusList = Csv::BasicBonus(gacha))
        for (auto& [count, rows] : *gachaBonusList) {
            (count < 2 ? singleNumText : multiNumText)->text = Localized("GachaBonusTabTxt", count);
            (count < 2 ? singleArea : multiArea)->Set(rows);
        }

    auto& service = GachaService::Instance();
    // The tabs are offered only if there is more than one cost to draw with.
    const bool hasChoice = service.AvailableGachaCosts(service.SettingsInForce(gacha)).size() > 1;
    tabSegment->node->SetActive(hasChoice);
    tabSegment->SelectedFirst(true);
    // Without tabs the player could not reach the multi bonuses, so they are opened directly. This
    // has to follow SelectedFirst, which selects the first tab.
    if (!hasChoice && multiArea->HasItems()) ChangeTab(ETab::Multi);
}

void GachaBonusDetailPanel::ChangeTab(ETab tab) {
    singleArea->Show(tab == ETab::Single);
    multiArea->Show(tab == ETab::Multi);
}

}  // namespace ZQ
