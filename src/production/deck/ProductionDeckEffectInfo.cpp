/*
 * Lists the deck skills that bear on one production category and leads to the deck screen and
 * back. Init stores the slot line, the host panel and the way back, then List clears the rows and
 * refills them for either goods or materials. A change of the town decks' status runs List again,
 * so the rows follow the deck while the host is open.
 */
#include "production/deck/ProductionDeckEffectInfo.h"

#include "cards/decks/DeckEffectItemData.h"
#include "cards/decks/DeckPanel.h"
#include "cards/decks/ECardSkillExtension.h"
#include "cards/decks/IllustCardUtility.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "production/SkillUtility.h"
#include "ui/hub/TownDecks.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using IllustCard::IllustCardUtility;

DESCRIBE_LAYOUT(ProductionDeckEffectItem, Nuvo::UI::UIComponent, FIELDS(skillIconImg, skillNameText, skillValueText),
                ACTIONS())
DESCRIBE_LAYOUT(ProductionDeckEffectInfo, Nuvo::UI::PoolComponent, FIELDS(effectInfoItem, skillValues, notExecSkill),
                ACTIONS(OnDeckPanelButton, OnExecDeckEffectButton))

void ProductionDeckEffectItem::Init(const std::string& name, const std::string& value, const std::string& iconPath) {
    skillNameText->text = name;
    skillValueText->text = value;
    Nuvo::UI::Utility::ImageUtility::LoadAsync(skillIconImg, iconPath, false, true);
}

void ProductionDeckEffectInfo::OnCreate() {
    TownDecks::Instance().Status().changed.Connect(*this, [this](auto&) {
        // The signal is connected at creation and may fire before Init has given a host and a line
        // to show.
        if (parentPanel) List();
    });
}

void ProductionDeckEffectInfo::Init(SlotLine line, Ref<Nuvo::UI::BaseViewPanel> host, ShowAgain showHostAgain) {
    shown = line;
    parentPanel = host;
    showParentAgain = std::move(showHostAgain);
    List();
}

void ProductionDeckEffectInfo::List() {
    Clean<ProductionDeckEffectItem>();
    // Starts from the state without effects; the first Add switches it over, so a listing that
    // adds nothing leaves notExecSkill showing.
    skillValues->SetActive(false);
    notExecSkill->SetActive(true);
    shown.isMaterial ? AddForMaterials() : AddForGoods();
}

void ProductionDeckEffectInfo::Add(const std::string& name, const std::string& value, const std::string& iconPath) {
    skillValues->SetActive(true);
    notExecSkill->SetActive(false);
    Get(effectInfoItem, skillValues)->Init(name, value, iconPath);
}

void ProductionDeckEffectInfo::AddForGoods() {
    const auto skills = IllustCardUtility::EffectTownDeckSkillList(0);
    // Without a skill list the rows stay empty and the notice from List remains.
    if (!skills) return;
    std::vector<ECardSkill> kinds;  // in the order in which they first appear
    std::map<ECardSkill, std::vector<MCardSkillInfo>> groups;
    for (auto& skill : *skills) {
        const ECardSkill kind = skill.mCardSkill->skill_target;
        if (!ECardSkillExtension::IsEnableCraftSkill(kind, shown.category)) continue;
        // The test must come before groups[kind], which creates the entry; otherwise no kind would
        // be noted as new. Targets A, B, A give the kinds A, B, with two skills in A's group, and
        // so two rows.
        if (!groups.contains(kind)) kinds.push_back(kind);
        groups[kind].push_back(skill);
    }
    for (const ECardSkill kind : kinds) {
        const DeckEffectItemData item(groups[kind]);
        Add(item.BuffName, item.ValueStr, item.IconPath);
    }
}

void ProductionDeckEffectInfo::AddForMaterials() {
    const auto add = [this](ECardSkill skill, const std::string& value) {
        // The number is padded to three digits: skill 7 asks for IllustCardDeckBuffName_007.
        Add(Localized(engine::Format("IllustCardDeckBuffName_{0:D3}", int(skill))), value,
            ECardSkillExtension::GetIconPath(skill));
    };
    const ECardSkill amount = SkillUtility::GetAmountSkillType(shown.category),
                     time = SkillUtility::GetTimeSkillType(shown.category);
    // A total of 0 adds no row, so either, both or neither of the two effects may appear.
    if (const int more = SkillUtility::TotalSkillValue(amount, 0, 0)) add(amount, engine::Format("+{0}", more));
    // The total is divided by 100 before it goes into the text, so 25 is passed as 0.25.
    if (const int faster = SkillUtility::TotalSkillValue(time, 0, 0))
        add(time, Localized("ProductionShorteningSkill", float(faster) / 100));
}

void ProductionDeckEffectInfo::OnExecDeckEffectButton() { IllustCardUtility::ExecDeckEffect(); }

void ProductionDeckEffectInfo::OnDeckPanelButton() {
    if (!parentPanel) return;
    // The host's record is taken and handed to Return before the deck panel is asked for, while
    // parentPanel is still at hand.
    PanelController::Return({.record = parentPanel->Record()});
    // The way back is copied into the callbacks, which hold nothing of this component and so still
    // work once it is gone.
    PanelController::Show<Deck::DeckPanel>([showAgain = showParentAgain](Ref<Deck::DeckPanel> deck) {
        if (!deck) return;
        deck->OnBackCallBack([showAgain] {
            GDebug::Important.Log("HideComplete");
            Go(showAgain());
        });
    });
}

}  // namespace ZQ
