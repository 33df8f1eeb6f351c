/*
 * Fills the rows of the mission detail screen from finished cells. Each Set() writes the texts and
 * icons of its row, works out the tick from the mission's flag and the cell, and passes it to a
 * StatusSpot, which chooses between box, placeholder and jump button. GiveItems alone asks again
 * what the player holds, so its tick can differ from the one stored in the cell.
 */
#include "progression/missions/ConditionRows.h"

#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "progression/missions/PlayerFacts.h"
#include "ui/notices/JumpController.h"

namespace ZQ::Mission {

DESCRIBE_LAYOUT(StatusSpot, Nuvo::UI::UIComponent, FIELDS(checkBox, emptyImage, jumpButton), ACTIONS(ClickJumpButton))
DESCRIBE_LAYOUT(ConditionBase, Nuvo::UI::UIComponent, FIELDS(spot, m_Txt), ACTIONS())
DESCRIBE_LAYOUT(TextOnly, ConditionBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ImgAndText, ConditionBase, FIELDS(icon), ACTIONS())
DESCRIBE_LAYOUT(ItemStrip, ConditionBase, FIELDS(itemRt, icon, m_Pool), ACTIONS())
DESCRIBE_LAYOUT(GiveItems, ItemStrip, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ImgListAndText, ItemStrip, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TwoColumns, ConditionBase, FIELDS(icon, secondIcon, secondColumnRect, m_secondTxt, secondSpot),
                ACTIONS())

EConditionFlgType GetFlgType(ETaskStatus status) {
    using enum ETaskStatus;
    // A failed mission still shows which conditions were met, while a finished one has every box
    // ticked whatever the cells say. Any other status ticks nothing.
    if (status == Play || status == Fail) return EConditionFlgType::Self;
    return status == Complete || status == Received ? EConditionFlgType::Force : EConditionFlgType::None;
}

// The button takes the place of the placeholder: with the placeholder asked for, jump 12 shows
// only the button and jump 0 only the placeholder. Once the mission has ended both are off and the
// box remains.
void StatusSpot::Set(bool isOn, bool isShowEmptyImage, int functionJumpId, bool isTaskEnd) {
    const bool isEmpty = isShowEmptyImage && !isTaskEnd;
    jumpId = isTaskEnd ? 0 : functionJumpId;
    checkBox->SetIsOn(isOn);
    checkBox->node->SetActive(!isEmpty);
    emptyImage->SetActive(isEmpty && jumpId < 1);
    jumpButton->SetActive(jumpId > 0);
}

void StatusSpot::ClickJumpButton() {
    if (jumpId > 0 && JumpController::CanJump()) JumpController::Jump(jumpId);
}

void TextOnly::Set(const TextOnlyData& data, EConditionFlgType flg, bool isTaskEnd) {
    m_Txt->text = data.Txt;
    ShowStatus(data, IsOn(flg, data.IsCheck), isTaskEnd);
}

void ImgAndText::Set(const ImgAndTextData& data, EConditionFlgType flg, bool isTaskEnd) {
    m_Txt->text = data.Txt;
    icon->Set(data.mType, data.mId, data.useAmount, data.amount);
    ShowStatus(data, IsOn(flg, data.IsCheck), isTaskEnd);
}

void ItemStrip::Begin(const std::string& labelKey) {
    // The icons of the last cell go back before new ones are taken, so this has to run before
    // AddIcon().
    m_Pool->CleanAll();
    m_Txt->text = Localized(labelKey);
}

void GiveItems::Set(const GiveItemsData& data, EConditionFlgType flg, bool isTaskEnd) {
    // Stored first, because GetIsOn() below reads the member and not the parameter.
    giveItemsData = data;
    Begin(data.Kana);
    for (auto& item : data.itemList) {
        // While the flag is Self the icon shows the real stock. With Force it shows the full
        // amount, so things that were handed over do not look lacking; with None it shows 0.
        const int held = flg == EConditionFlgType::Self    ? PlayerFacts::Spare(item.mType, item.mId)
                         : flg == EConditionFlgType::Force ? item.mAmount
                                                           : 0;
        AddIcon()->Set(item.mType, item.mId, item.mAmount, held);
    }
    ShowStatus(data, IsOn(flg, GetIsOn()), isTaskEnd);
}

// Stops at the first thing that is short and logs it. An empty list counts as held.
bool GiveItems::GetIsOn() const {
    for (auto& item : giveItemsData.itemList) {
        if (PlayerFacts::Spare(item.mType, item.mId) >= item.mAmount) continue;
        GDebug::Editor.LogFormat("保持していません - {0}, Amount {1}", ResName::Get(item.mType, item.mId),
                                 item.mAmount);
        return false;
    }
    return true;
}

void ImgListAndText::Set(const ItemListData& data, EConditionFlgType flg, bool isTaskEnd) {
    Begin(data.Kana);
    for (auto& item : data.itemList) AddIcon()->Set(item.mType, item.mId, item.mAmount, item.mUseAmount);
    ShowStatus(data, IsOn(flg, data.IsCheck), isTaskEnd);
}

std::string TwoColumns::getText(EResourceType type) {
    if (type == EResourceType::Goods) return Localized("TaskDetailProductKana");
    return type == EResourceType::Material ? Localized("TaskDetailOrderKana") : std::string();
}

// Each column has its own tick and spot, so the combined status in the base part of `data` is not
// used here.
void TwoColumns::Set(const TwoColumnsData& data, EConditionFlgType flg, bool isTaskEnd) {
    constexpr float SpotOfTwoX = 186, SpotOfOneX = 686;
    const auto show = [&](const MissionTwoColumnsData& column, ResDetailIcon& thing, engine::Label& label,
                          StatusSpot& status) {
        // A column keeps the needed number in `amount`, so that goes first, as the icon takes
        // needed before reached.
        thing.Set(column.mType, column.mId, column.amount, column.useAmount);
        label.text = getText(column.mType);
        status.Set(IsOn(flg, column.IsCheck), column.isShowEmptyImage, column.functionJumpId, isTaskEnd);
    };
    show(data.first, *icon, *m_Txt, *spot);
    // With one column the first spot moves right, from 186 to 686. It is set each time because the
    // row may have shown two columns before.
    spot->node->SetLocalPosition({data.HasSecond() ? SpotOfTwoX : SpotOfOneX, 0, 0});
    secondColumnRect->SetActive(data.HasSecond());
    if (data.HasSecond()) show(data.second, *secondIcon, *m_secondTxt, *secondSpot);
}

}  // namespace ZQ::Mission
