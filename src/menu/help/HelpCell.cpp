/*
 * Fills one help topic and folds it open or shut. SetParam discards the parts of the previous
 * topic, copies a text or picture template for each part of the new one, and sets the toggle and
 * arrows to match. Later taps arrive through OnChangeToggle.
 */
#include "menu/help/HelpCell.h"

#include "engine/scene/Copy.h"
#include "gacha/parts/Manners.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "ui/lists/Unfolding.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Help {

DESCRIBE_LAYOUT(HelpCell, Component,
                FIELDS(m_title, m_createBaseText, m_createBaseImage, m_iconOpen, m_iconClose, m_description, m_toggle),
                ACTIONS(OnChangeToggle))

void HelpCell::SetParam(const MHelp& topic, bool isOpen) {
    m_title->text = Localized(topic.title);
    // The list is emptied before Add refills it, so a cell taken from a pool shows no parts of its
    // former topic.
    for (auto& old : std::exchange(CreateObjList, {})) {
        old->SetActive(false);
        old->Destroy();
    }
    auto parts = MasterDataManage::GetList<MHelpDescription>(
        [&](const MHelpDescription& row) { return row.group_id == topic.m_help_description_group_id; });
    // Parts with the same order_index keep the order in which the master data gave them.
    std::ranges::stable_sort(parts, {}, [](auto& row) { return row->order_index; });
    for (auto& part : parts) Add(*part);
    m_toggle->Set(isOpen, false);
    // Called directly, not through OnChangeToggle, which would also scroll.
    Unfold(isOpen);
}

void HelpCell::Add(const MHelpDescription& part) {
    if (part.text_type == EHelpTextType::Text) {
        const auto paragraph = engine::Instantiate(m_createBaseText, *m_description);
        paragraph->text = Manners::WithSecondStar(Localized(part.text));
        CreateObjList.push_back(paragraph->node);
    } else if (part.text_type == EHelpTextType::UrlImage) {
        const auto picture = engine::Instantiate(m_createBaseImage, *m_description);
        Nuvo::UI::Utility::ImageUtility::LoadAsync(picture, part.text, true);
        CreateObjList.push_back(picture->node);
    } else {
        // Leaves before the last line, where back() would be an earlier part or, in an empty list,
        // nothing at all.
        return;
    }
    CreateObjList.back()->SetActive(true);
}

void HelpCell::OnChangeToggle(bool isOn) {
    Unfold(isOn);
    if (isOn) Nuvo::UI::BringIntoSight(*node->GetRect());
}

void HelpCell::Unfold(bool isOn) {
    m_description->SetActive(isOn);
    m_iconOpen->SetActive(!isOn);
    m_iconClose->SetActive(isOn);
}

}  // namespace ZQ::Help
