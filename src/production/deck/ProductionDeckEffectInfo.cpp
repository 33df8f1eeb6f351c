#include "production/deck/ProductionDeckEffectInfo.h"

#include "cards/decks/DeckEffectItemData.h"
#include "cards/decks/DeckPanel.h"
#include "cards/decks/ECardSkillExtension.h"
#include "cards/decks/IllustCardUtility.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "production/SkillUtility.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(ProductionDeckEffectItem, Nuvo::UI::UIComponent, FIELDS(skillIconImg, skillNameText, skillValueText),
                ACTIONS())
DESCRIBE_LAYOUT(ProductionDeckEffectInfo, Nuvo::UI::PoolComponent, FIELDS(effectInfoItem, skillValues, notExecSkill),
                ACTIONS(OnDeckPanelButton))

void ProductionDeckEffectItem::Init(const std::string& name, const std::string& value, const std::string& iconPath) {
    skillNameText->text = name;
    skillValueText->text = value;
    Nuvo::UI::Utility::ImageUtility::LoadAsync(skillIconImg, iconPath, false, true);
}

void ProductionDeckEffectInfo::Begin(Ref<Nuvo::UI::BaseViewPanel> host, ShowAgain showHostAgain) {
    parentPanel = host;
    showParentAgain = std::move(showHostAgain);
    Clean<ProductionDeckEffectItem>();
    skillValues->SetActive(false);
    notExecSkill->SetActive(true);
}

void ProductionDeckEffectInfo::Add(const std::string& name, const std::string& value, const std::string& iconPath) {
    skillValues->SetActive(true);
    notExecSkill->SetActive(false);
    Get(effectInfoItem, skillValues)->Init(name, value, iconPath);
}

void ProductionDeckEffectInfo::Init(EProductionCategory category, Ref<Nuvo::UI::BaseViewPanel> host,
                                    ShowAgain showHostAgain) {
    Begin(host, std::move(showHostAgain));
    const auto skills = IllustCard::IllustCardUtility::EffectTownDeckSkillList(0);
    if (!skills) return;
    std::vector<ECardSkill> kinds;  // in the order in which they first appear
    std::map<ECardSkill, std::vector<MCardSkillInfo>> groups;
    for (auto& skill : *skills) {
        const ECardSkill kind = skill.mCardSkill->skill_target;
        if (!ECardSkillExtension::IsEnableCraftSkill(kind, category)) continue;
        if (!groups.contains(kind)) kinds.push_back(kind);
        groups[kind].push_back(skill);
    }
    for (const ECardSkill kind : kinds) {
        const DeckEffectItemData item(groups[kind]);
        Add(item.BuffName, item.ValueStr, item.IconPath);
    }
}

void ProductionDeckEffectInfo::InitForMaterials(EProductionCategory category, Ref<Nuvo::UI::BaseViewPanel> host,
                                                ShowAgain showHostAgain) {
    Begin(host, std::move(showHostAgain));
    const auto add = [this](ECardSkill skill, const std::string& value) {
        Add(Localized(engine::Format("IllustCardDeckBuffName_{0:D3}", int(skill))), value,
            ECardSkillExtension::GetIconPath(skill));
    };
    const ECardSkill amount = SkillUtility::GetAmountSkillType(category),
                     time = SkillUtility::GetTimeSkillType(category);
    if (const int more = SkillUtility::TotalSkillValue(amount, 0, 0)) add(amount, engine::Format("+{0}", more));
    if (const int faster = SkillUtility::TotalSkillValue(time, 0, 0))
        add(time, Localized("ProductionShorteningSkill", float(faster) / 100));
}

void ProductionDeckEffectInfo::OnDeckPanelButton() {
    if (!parentPanel) return;
    PanelController::Return({.record = parentPanel->Record()});
    PanelController::Show<Deck::DeckPanel>([showAgain = showParentAgain](Ref<Deck::DeckPanel> deck) {
        if (!deck) return;
        deck->OnBackCallBack([showAgain] {
            GDebug::Important.Log("HideComplete");
            Go(showAgain());
        });
    });
}

}  // namespace ZQ
