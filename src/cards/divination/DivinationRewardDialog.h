// The latest fortune: its picture, its words and, when it has just been told, its gifts.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "protocol/EventRecords.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

class DivinationRewardDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void ShowIcons(const PlayerCardDivineInfo& divineInfo);

    Ref<engine::Image> hoeImage;
    Ref<engine::Label> nameTxt, message;
    Ref<Node> rewardIconsContainer;
    Ref<engine::Rect> padObject, emptyObject;
    float IconReferenceSizePx = 150;
    float padHeight = 20, padHeight_noIcon = 35;
    float fontSize = 30, fontSize_noIcon = 36;
    // In hundredths, of a letter and of a line.
    float characterSpacing = 0, characterSpacing_noIcon = 1.5f;
    float lineSpacing = -16, lineSpacing_noIcon = -18;
};

struct DivinationRewardDialogData : Nuvo::UI::ChildData<DivinationRewardDialog> {
    explicit DivinationRewardDialogData(bool showIcons) : ShowIcons(showIcons) {
        OverrideSize = {1100, showIcons ? 940.0f : 800.0f};
    }
    bool ShowIcons;
};

}  // namespace ZQ
