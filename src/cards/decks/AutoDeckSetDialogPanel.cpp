/*
 * Offers one button for each skill category that is set up and available, and passes the tapped
 * one to whoever opened the dialog. OnAwake copies the original button for each entry and gives
 * the copy a callback into Choose. Choose runs OnDeckSetCallback and then closes the dialog.
 */
#include "cards/decks/AutoDeckSetDialogPanel.h"

#include "cards/decks/ECardSkillExtension.h"
#include "cards/events/EventUtility.h"
#include "engine/scene/Copy.h"
#include "master/Localized.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Deck {

DESCRIBE(AutoDeckSetButtonInfo, category, icon, langugeTbKey)
DESCRIBE_LAYOUT(AutoDeckSetButton, Component, FIELDS(iconImg, nameTxt), ACTIONS(OnClick))
DESCRIBE_LAYOUT(AutoDeckSetDialogPanel, Nuvo::UI::DialogPanel, FIELDS(buttonInfos, buttonOriginal, buttonParent),
                ACTIONS())

void AutoDeckSetButton::Init(EDeckSkillCategory shown, std::string text, const std::string& icon,
                             CategoryAction onTap) {
    category = shown;
    callback = std::move(onTap);
    nameTxt->text = std::move(text);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(iconImg, icon, false, true);
}

// A kind without a target row counts as switched on; only a row that says so turns it off.
static bool IsSwitchedOff(ECardSkill kind) {
    const auto target = ECardSkillExtension::MCardSkillTarget(kind);
    return target && !target->is_enable;
}

static bool IsOffered(EDeckSkillCategory category) {
    switch (category) {
        case EDeckSkillCategory::Event:
            return EventUtility::GetOpenEventIds().empty();
        case EDeckSkillCategory::Exp:
            return !IsSwitchedOff(ECardSkill::Exp);
        case EDeckSkillCategory::Coin:
            return !IsSwitchedOff(ECardSkill::Coin);
        default:
            return true;
    }
}

void AutoDeckSetDialogPanel::OnAwake() {
    for (auto& info : buttonInfos) {
        if (!IsOffered(info.category)) continue;
        const auto button = engine::Instantiate(buttonOriginal, *buttonParent);
        button->node->name = engine::NameOf(info.category);
        // The copy is switched on here, so the original may stay inactive in the layout.
        button->node->SetActive(true);
        button->Init(info.category, Localized(info.langugeTbKey), info.icon, [this](auto chosen) { Choose(chosen); });
    }
}

void AutoDeckSetDialogPanel::Choose(EDeckSkillCategory category) {
    // The exchange empties the callback before it runs, so a second tap while the dialog closes
    // fills nothing. Without a callback the dialog just closes.
    if (const auto fill = std::exchange(OnDeckSetCallback, nullptr)) fill(category);
    OnReturnBtn();
}

}  // namespace ZQ::Deck
