// The game's dialog frames: a message or a content panel, and one row of buttons.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "ui/dialogs/ParentBtn.h"
#include "ui/panels/ParentPanel.h"
#include "ui/sound/ControlSounds.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

// How the buttons of one kind look.
struct BtnColorInfo {
    EBtnSprite spriteType = EBtnSprite::CLOSE;
    engine::Look look = engine::Look::Button;
    std::string sprite, soundName;
    engine::Color fontColor{0, 0, 0, 0};  // clear: as the look has it
    engine::Vec2 size;
    DESCRIBED
};

class DialogButton : public Nuvo::UI::UIComponent {
  public:
    void Set(const ParentBtn& info, const std::string& label, const BtnColorInfo* colors, std::function<void()> press);
    DESCRIBED

  private:
    Ref<UIMaskDisable> m_UIMaskDisable;
    Ref<LabelButton> m_LabelButton;
    Ref<engine::Label> m_SubText;
    Ref<Sound::SoundSe> mSoundSe;

    engine::Connection condition;
};

struct TextFieldSize {
    float Top = 63, Buttom = 140, Right = 63, Left = 63;
    bool IsIgnore = false;
};

class DlgBaseData;

class DialogBase : public Nuvo::UI::ParentPanel {
  public:
    void OnShow() override;
    // The back key presses the button that leads out of the dialog.
    void OnReturnBtn() override;
    DESCRIBED

  protected:
    Ref<engine::Label> m_DescriptionTxt;
    Ref<Node> m_BtnParent;
    Ref<DialogButton> m_Btn;
    Ref<Nuvo::UI::PoolComponent> m_Pool;
    std::vector<BtnColorInfo> m_BtnColors;

  private:
    void SetMsg();
    void SetBtns();
    std::shared_ptr<DlgBaseData> Shown() const;
    void OnPress(std::shared_ptr<DlgBaseData> data, ParentBtn info);
};

// What a frame shows.
class DlgBaseData : public Nuvo::UI::BaseParentData {
  public:
    DlgBaseData(std::string msg, std::vector<ParentBtn> btns) : Msg(std::move(msg)), m_BtnInfoAry(std::move(btns)) {
        Size = {1015, 630};
    }
    std::string Msg;
    std::vector<ParentBtn> m_BtnInfoAry;
    // Runs at a press before the button's own action: an error dialog lets go of the request that had failed.
    std::function<void()> onPressed;
};

class SimpleDialog : public DialogBase {
  public:
    DESCRIBED
};
class SimpleDlgData : public DlgBaseData {
  public:
    using DlgBaseData::DlgBaseData;
    Nuvo::UI::PanelId parentType() const override { return &Nuvo::UI::panelOf<SimpleDialog>; }
};

class DefaultDialog : public DialogBase {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Image> m_TitleImg;
    Ref<Node> m_DescriptRt;
    Ref<engine::Label> m_TitleTxt;
};
class DefaultDlgViewData : public DlgBaseData {
  public:
    DefaultDlgViewData(std::string title, std::string msg, std::vector<ParentBtn> btns)
        : DlgBaseData(std::move(msg), std::move(btns)), Title(std::move(title)) {}
    Nuvo::UI::PanelId parentType() const override { return &Nuvo::UI::panelOf<DefaultDialog>; }
    std::string Title;
    float TitleWidth = 672;  // 0 hides the title bar
    TextFieldSize FieldSize;
};

}  // namespace ZQ
