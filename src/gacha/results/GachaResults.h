// The cards of a draw side by side, each marked as new, as risen, or as turned into items. After a moment it tells what
// else the draw has brought.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "gacha/draw/GachaAnswer.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/EvoCardManager.h"
#include "ui/resources/GetPlayerTitleManager.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

class GachaResultViewer : public Nuvo::UI::UIComponent {
  public:
    void Set(const GachaAnswer::Copy& shown);
    DESCRIBED

  private:
    void OnCardBtn();

    Ref<engine::Image> resultImage;
    bool isThumbnail = false;
    Ref<Node> m_newIcon, m_upperLimitCount, m_upperLimitMaterial;
    Ref<engine::Label> m_upCountTxt, title;
    GachaAnswer::Copy copy;
};

class GachaResults : public Nuvo::UI::DialogPanel {
  public:
    // Either announcer may be none.
    void Setup(std::shared_ptr<const GachaAnswer> drawn, Ref<GetPlayerTitleManager> playerTitle,
               Ref<EvoCardManager> evoCard, std::function<void()> onBackBtn, std::function<void()> onRepeatBtn);
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override { OnBackToGachaButton(); }
    DESCRIBED

  private:
    void RefreshContent();
    Task<> PlayEffects();
    bool IsPlaying() const { return !effects || !effects->Done(); }
    void OnBackToGachaButton();
    void OnRepeatGachaButton();

    Ref<GachaResultViewer> singleResult, viewerTemplate;
    Ref<Node> multiResultsContainer, repeatButton;
    Ref<Nuvo::UI::PoolComponent> pool;

    std::shared_ptr<const GachaAnswer> answer;
    Ref<GetPlayerTitleManager> PlayerTitleManager;
    Ref<ZQ::EvoCardManager> EvoCardManager;
    std::function<void()> m_onBackBtnEvent, m_onRepeatBtnEvent;
    std::optional<Task<>> effects;
};

}  // namespace ZQ
