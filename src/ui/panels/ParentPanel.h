// Dialogs are a frame and a content panel in it. Data objects say what to open: the frame's names the frame class, the
// content's the content class. A return opens the same dialog anew from its data.
#pragma once
#include "ui/panels/PanelKinds.h"

namespace Nuvo::UI {

// What a content panel shows. A content's data derives from ChildData<ItsPanel>.
class BaseChildData {
  public:
    virtual ~BaseChildData() = default;
    virtual const engine::ComponentClass* childType() const = 0;
    // What the content wants of the frame's body; (0, 0) wants nothing.
    engine::Vec2 OverrideSize, OverridePosition;
};
template <class TPanel>
class ChildData : public BaseChildData {
  public:
    const engine::ComponentClass* childType() const override { return &engine::classOf<TPanel>; }
};

class BaseParentData {
  public:
    virtual ~BaseParentData() = default;
    virtual PanelId parentType() const = 0;
    std::shared_ptr<BaseChildData> childData;
    engine::Vec2 Size, Position;
    // It is one of the Questions: it opens at once and in front of everything, and stays until it is answered.
    bool isUrgent = false;
    // A button that closes the dialog was pressed: no other one counts any more.
    bool isAnswered = false;
};
template <class TPanel>
class ParentData : public BaseParentData {
  public:
    PanelId parentType() const override { return &panelOf<TPanel>; }
};

// The content of a frame. It lives for one opening.
class ChildPanel : public UIComponent {
  public:
    void Show(std::shared_ptr<BaseChildData> data) {
        childData = std::move(data);
        OnShow();
    }
    void Hide() { OnHide(); }
    virtual void OnShow() {}
    virtual void OnHide() {}
    DESCRIBED

  protected:
    // The data as the class that the panel was opened with.
    template <class TData>
    TData& Data() const {
        return dynamic_cast<TData&>(*childData);
    }
    std::shared_ptr<BaseChildData> childData;
};

class ParentPanel : public DialogPanel {
  public:
    // A new opening, or a hide, ends one that is still under way.
    void Open(std::shared_ptr<BaseParentData> data);
    Task<> Hide(bool isTransition) override;
    bool Has(const std::shared_ptr<BaseParentData>& data) const { return baseData == data; }
    bool IsOpening() const { return opening && !opening->Done(); }
    Ref<Node> childItem() const { return m_ChildItem; }
    DESCRIBED

  protected:
    std::shared_ptr<BaseParentData> baseData;
    Ref<ChildPanel> m_ChildPanel;
    Ref<Node> m_BodyRt, m_ChildItem;  // the frame's body, and the place of the content

  private:
    Task<> OpenTask();
    Task<> Fill();
    void PlaceBody();
    std::optional<Task<>> opening;
};

}  // namespace Nuvo::UI
