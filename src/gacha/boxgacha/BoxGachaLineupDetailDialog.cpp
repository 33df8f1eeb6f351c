/*
 * Shows what the boxes of an event contain, with a tab for each box. Show leaves the event and the
 * wanted box in shared data and opens the panel; OnShow reads them, collects the boxes, builds the
 * tabs in the same order and selects one. From then on a box is known by its index in that list.
 * Each selection hands the cells back to the pool and builds the list anew, and the arrows move
 * the strip of tabs.
 */
#include "gacha/boxgacha/BoxGachaLineupDetailDialog.h"

#include "content/ImagePathFactory.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "gacha/boxgacha/BoxGachaDataController.h"
#include "gacha/parts/Manners.h"
#include "master/MasterDataManage.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Event::BoxGacha {

using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(BoxGachaLineupListHeaderCell, UIComponent, FIELDS(subtitle, totalText), ACTIONS())
DESCRIBE_LAYOUT(BoxGachaLineupDetailCell, UIComponent,
                FIELDS(cardPart, iconPart, cardImage, icon, rarityText, cardName, resName, amountText), ACTIONS())
DESCRIBE_LAYOUT(BoxGachaLineupDetailDialog, Nuvo::UI::DialogPanel,
                FIELDS(descriptionTitle, descriptionText, listScroll, tabScroll, arrows, localizer, tabTemplate,
                       headerTemplate, cellTemplate, pool),
                ACTIONS(OnLeftButton, OnRightButton))

// ---- cells; their texts are the same for every event ----

void BoxGachaLineupListHeaderCell::Set(bool isSpecial, int totalCount) {
    subtitle->text =
        Localized(isSpecial ? "Event_000002_BoxLinupSpecialRewardTxt" : "Event_000002_BoxLineupNormalRewardTxt");
    totalText->text = Localized("Event_000002_BoxLineupTotalTxt", totalCount);
}

void BoxGachaLineupDetailCell::Set(const EventBoxGachaDeckGroup& group) {
    const bool isCard = group.res_type == EResourceType::IllustCard;
    const auto card = isCard ? MasterDataManage::Get<MCard>(group.res_id) : nullptr;
    // Both parts are set each time, since a cell from the pool may have shown the other kind
    // before. A card without a row hides both, and the return below leaves the texts untouched.
    cardPart->SetActive(bool(card));
    iconPart->SetActive(!isCard);
    if (isCard && !card) return GDebug::Error.LogFormat("Not Find Master -- MCard.id {0}", group.res_id);

    (isCard ? cardName : resName)->text =
        Localized("Event_000002_BoxLineupNameAmountTxt", ResName::Get(group.res_type, group.res_id), group.res_amount);
    // The number of such prizes in the box, while the name carries the amount in each: 3 prizes of
    // 10 put the 10 beside the name and the 3 here.
    amountText->text = Localized("Event_000002_BoxLineupAmountTxt", group.groupCount);
    if (!isCard) return icon->Show(group.res_type, group.res_id);
    Manners::Load(cardImage, ImagePathFactory::GetIllustCardThumb(card->id, false, 1));
    const auto rarity = MasterDataManage::Get<MCardRarity>(card->m_card_rarity_id);
    rarityText->text = rarity ? Localized("EventCardRarityStar_" + engine::NameOf(rarity->rarity), "") : "";
}

// ---- the dialog ----

bool BoxGachaLineupDetailDialog::Show(int mEventId, int mBoxId) {
    // Checked here because OnShow uses the event's row without asking whether it exists.
    if (!MasterDataManage::Get<MEvent>(mEventId)) {
        GDebug::Error.LogFormat("Not Find MEvent.id == {0}", mEventId);
        return false;
    }
    // Filled before the panel is shown, since OnShow reads it.
    auto& data = BoxGachaLineupDetailDialogData::Instance();
    data.mEventId = mEventId;
    data.mInitBoxId = mBoxId;
    PanelController::Show<BoxGachaLineupDetailDialog>();
    return true;
}

void BoxGachaLineupDetailDialog::OnShow() {
    // Coming back to the dialog keeps the selected tab and the list as they were.
    if (isReturn()) return;
    const auto& data = BoxGachaLineupDetailDialogData::Instance();
    localizer->Localize(data.mEventId);
    mEventBoxGachas = BoxGachaDataController::Instance().ShownBoxes(*MasterDataManage::Get<MEvent>(data.mEventId));
    mSetBoxTab();
    // ShownBoxes leaves some boxes out, so the wanted one may be missing. With boxes 11, 12 and
    // 13, box 12 gives index 1 and an unknown id gives 0, as does an empty list.
    const auto wanted = std::ranges::find_if(mEventBoxGachas, [&](auto& box) { return box->id == data.mInitBoxId; });
    onSelectedBox(wanted != mEventBoxGachas.end() ? int(wanted - mEventBoxGachas.begin()) : 0);
}

// One box alone needs no tab.
void BoxGachaLineupDetailDialog::mSetBoxTab() {
    pool->Clean<SegmentBtn>(true);
    boxCells.clear();
    for (int no = 0; auto& box : mEventBoxGachas) {
        const auto tab = boxCells.emplace_back(pool->Get(tabTemplate, tabScroll->content->node));
        tab->SetText(Localized(box->short_name));
        // Each listener keeps its own copy of the number: the first tab gets 0, the next 1, the
        // same as the index in mEventBoxGachas.
        tab->onClick.AddListener(*this, [this, tab, no = no++] {
            // A tap on the tab that is already on would only rebuild the same list and lose its
            // scroll position.
            if (!tab->isOn()) onSelectedBox(no);
        });
    }
    tabScroll->node->SetActive(boxCells.size() > 1);
    // With 5 tabs all are in view and the arrows stay away; with 6 they appear.
    arrows->SetActive(int(boxCells.size()) > TabsInView);
}

void BoxGachaLineupDetailDialog::onSelectedBox(int no) {
    for (int i = 0; auto& tab : boxCells) tab->isOn(i++ == no);
    pool->Clean<BoxGachaLineupListHeaderCell>(true);
    pool->Clean<BoxGachaLineupDetailCell>(true);
    // Without any boxes, index 0 is out of range; the box is then null and the texts become empty.
    const auto box = no < int(mEventBoxGachas.size()) ? mEventBoxGachas[no] : nullptr;
    descriptionTitle->text = box ? Localized(box->description_title) : "";
    descriptionText->text = box ? Localized(box->description) : "";
    if (const auto settings = CsvClassExtensions::GetBoxGachaSetting(box, 0)) {
        AddPrizes(*settings, EventBoxGachaDeckGroupType::ATTENTION);
        AddPrizes(*settings, EventBoxGachaDeckGroupType::NORMAL);
    }
    Manners::ScrollToTop(*listScroll);
}

void BoxGachaLineupDetailDialog::AddPrizes(const MEventBoxGachaSettings& settings, EventBoxGachaDeckGroupType kind) {
    const auto groups = CsvClassExtensions::GetBoxGachaDeckGroupList(settings, kind);
    // A kind without prizes gets no header either.
    if (groups.empty()) return;
    int total = 0;
    // The header tells the number of prizes, not of cells: groups of 1, 4 and 20 make 25 above
    // three cells.
    for (auto& group : groups) total += group.groupCount;
    pool->Get(headerTemplate, listScroll->content->node)->Set(kind == EventBoxGachaDeckGroupType::ATTENTION, total);
    for (auto& group : groups) pool->Get(cellTemplate, listScroll->content->node)->Set(group);
}

void BoxGachaLineupDetailDialog::moveTabScroll(int direction) {
    // The tabs out of view are also the steps that the strip can take: 8 tabs leave 3, with rests
    // at 0, 1/3, 2/3 and 1.
    const int hidden = int(boxCells.size()) - TabsInView;
    const float from = tabScroll->NormalizedPosition().x;
    // The first test also keeps the division below from dividing by zero. A press during a move or
    // at the end of the strip does nothing, not even a sound.
    if (hidden < 1 || tabMove.IsActive() || (direction < 0 ? from <= 0 : from >= 1)) return;
    Manners::PlaySound("se_common_switchingTab");
    constexpr float slack = 1e-3f;  // a strip that rests on a tab must not count as standing before it
    // With 3 hidden tabs, a rest at 0.33333 gives 0.99999, which the slack lifts to tab 1, and a
    // step right leads to 2/3. Without it the result would be 1/3, where the strip already stands.
    // From 0.5 a step right also leads to 2/3.
    const float to =
        std::clamp((std::trunc(from * float(hidden) + slack) + float(direction)) / float(hidden), 0.0f, 1.0f);
    tabMove = engine::Tween::Of(*this, 0.25, [this, from, to](float t) {
                  // Only x is moved; y is read at each step, so it is left as it is.
                  tabScroll->SetNormalizedPosition({std::lerp(from, to, t), tabScroll->NormalizedPosition().y});
              }).SetEase(engine::Ease::InOutSine);
}

}  // namespace ZQ::Event::BoxGacha
