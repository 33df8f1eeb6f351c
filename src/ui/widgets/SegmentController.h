// A row of tabs: one segment is on, and a locked one cannot be chosen. Screens set OnEvent and show what it says.
#pragma once
#include "engine/canvas/Image.h"
#include "ui/panels/BaseViewPanel.h"
#include "ui/widgets/Buttons.h"

struct SegmentBtnRes {
    std::string m_Material;  // of the label; empty leaves it
    engine::Color m_TextColor;
    std::string m_Sprite;
    engine::Look look = engine::Look::None;  // where there is no sprite
    DESCRIBED
};

class SegmentBtn : public LabelButton {
  public:
    bool isOn() const { return m_IsOn; }
    void isOn(bool on);
    bool isLock = false;
    void OnCreate() override { m_ChangeRes(m_IsOn); }
    DESCRIBED

  protected:
    virtual void m_ChangeRes(bool on);
    void Show(const SegmentBtnRes& res);
    Ref<engine::Image> m_ChangeImg;  // the button's own unless it is set
    SegmentBtnRes m_On, m_Off;
    bool m_IsOn = false;
};

// A segment with a second picture inside.
class SegmentInnerImgBtn : public SegmentBtn {
  public:
    struct SegmentInnerImgBtnRes {
        std::string m_Sprite, m_InnerSprite;
        engine::Look look = engine::Look::None;
        DESCRIBED
    };
    void Initialize(bool on, std::string onInnerSprite, std::string offInnerSprite, std::function<void()> press);
    DESCRIBED

  protected:
    void m_ChangeRes(bool on) override;
    Ref<engine::Image> m_ChangeInnerImg;
    SegmentInnerImgBtnRes m_OnInnerImgRes, m_OffInnerImgRes;
};

class SegmentController : public Component {
  public:
    int Index() const { return m_Idx; }
    void Index(int value);
    // Makes it the selected one, and tells nobody.
    void Show(int index);
    Signal<int> SelectedIndex;
    std::function<void(int)> OnEvent;

    // Shows the selected segment and calls OnEvent for it.
    void Refresh();
    // With isForce the callback runs although the segment is selected already.
    void SelectedFirst(bool isForce = false) { Select(0, isForce); }
    void SelectedLast(bool isForce = false) { Select(int(Btns.size()) - 1, isForce); }
    void ShiftSelectedSegment(int indexChange) { Index(m_Idx + indexChange); }
    void OnSegment(Ref<SegmentBtn> button);
    // A further segment at the end of the row.
    void Add(Ref<SegmentBtn> button);
    const std::vector<Ref<SegmentBtn>>& Buttons() const { return Btns; }

    // For a row whose buttons are made at run time.
    void SetButtons(std::vector<Ref<SegmentBtn>> buttons) {
        Btns = std::move(buttons);
        OnCreate();
    }
    // Taps on its buttons come to OnSegment by themselves.
    void OnCreate() override;
    DESCRIBED

  private:
    void Select(int index, bool isForce);
    void ReleaseBtn();
    Ref<SegmentBtn> At(int index) const;
    bool LoopIndex = false;
    std::vector<Ref<SegmentBtn>> Btns;
    Ref<Nuvo::UI::UIPanelSound> SeSound;
    int m_Idx = 0;
};
