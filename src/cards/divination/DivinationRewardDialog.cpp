/*
 * Fills the dialog from the latest divination. OnShow picks one of two sets of measures, by
 * whether icons are wanted, and the text is larger by default when they are not. With icons, it
 * has a cell built for each gift before the words are written.
 */
#include "cards/divination/DivinationRewardDialog.h"

#include "cards/divination/CardService.h"
#include "cards/divination/DivineRecord.h"
#include "content/ImagePathFactory.h"
#include "engine/scene/Copy.h"
#include "ui/resources/ResIcon.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(DivinationRewardDialog, Nuvo::UI::ChildPanel,
                FIELDS(hoeImage, nameTxt, message, rewardIconsContainer, padObject, emptyObject, IconReferenceSizePx,
                       padHeight, padHeight_noIcon, fontSize, fontSize_noIcon, characterSpacing,
                       characterSpacing_noIcon, lineSpacing, lineSpacing_noIcon),
                ACTIONS())

void DivinationRewardDialog::OnShow() {
    const auto divineInfo = CardService::MostRecentDivineInfo();
    if (!divineInfo) return;
    const bool hasIcons = Data<DivinationRewardDialogData>().ShowIcons;
    rewardIconsContainer->SetActive(hasIcons);
    if (hasIcons) ShowIcons(*divineInfo);
    // Without a row, picture and name keep what they had; the message is still written.
    if (const auto result = DivineRecord::Result(*divineInfo)) {
        Nuvo::UI::Utility::ImageUtility::LoadAsync(hoeImage, ImagePathFactory::DivineImgPath(result->id), true, true);
        nameTxt->text = Localized(result->name);
    }
    padObject->SetSize({padObject->Size().x, hasIcons ? padHeight : padHeight_noIcon});
    message->fontSize = hasIcons ? fontSize : fontSize_noIcon;
    // Hundredths become fractions: a line spacing of -18 gives -0.18.
    message->characterSpacing = (hasIcons ? characterSpacing : characterSpacing_noIcon) / 100;
    message->lineSpacing = (hasIcons ? lineSpacing : lineSpacing_noIcon) / 100;
    message->text = DivineRecord::Message(*divineInfo);
}

void DivinationRewardDialog::ShowIcons(const PlayerCardDivineInfo& divineInfo) {
    constexpr float IconSize = 200;
    // An icon is taken to be 200 wide, so 150 / 200 = 0.75 makes it fill its cell.
    const float scale = IconReferenceSizePx / IconSize;
    // Clears the cells of an earlier showing, which would otherwise stay beside the new ones.
    rewardIconsContainer->DestroyChildren();
    for (auto& reward : DivineRecord::Rewards(divineInfo)) {
        const auto cell = engine::Instantiate(*emptyObject->node, *rewardIconsContainer);
        cell->SetActive(true);
        cell->GetRect()->SetSize({IconReferenceSizePx, IconReferenceSizePx});
        const auto icon = ResIcon::Create(cell);
        icon->Set(std::make_shared<ResIconData>(reward.type, reward.id, reward.amount));
        icon->node->SetLocalScale({scale, scale, 1});
    }
}

}  // namespace ZQ
