// The help of an event: a list of questions that unfold their answers.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Toggle.h"
#include "frame/single/DataController.h"
#include "master/EventRows.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Event {

struct EventHelpDataController : Nuvo::DataController<EventHelpDataController> {
    int OpenGroupId = 0;
    int OpenHelpId = 0;  // the entry that is unfolded and scrolled to, if any
};

// The paragraphs and pictures of one entry.
class EventHelpDescription : public Nuvo::UI::UIComponent {
  public:
    void SetParam(const MEventHelp& help);
    DESCRIBED

  private:
    Ref<engine::Label> textTemplate;
    Ref<engine::Image> imageTemplate;
    std::vector<Ref<Node>> CreateObjList;
};

class EventHelpCell : public Nuvo::UI::UIComponent {
  public:
    void SetParam(const MEventHelp& help, bool isOpen);
    DESCRIBED

  private:
    void OnChangeToggle(bool isOn);  // by a tap
    void Unfold(bool isOn);

    Ref<engine::Label> title;
    Ref<Node> openIcon, closeIcon;
    Ref<EventHelpDescription> description;
    Ref<engine::Toggle> toggle;
};

class EventHelpPanel : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Task<> ScrollTo(Ref<EventHelpCell> cell);

    Ref<EventHelpCell> cellTemplate;
    Ref<engine::ScrollView> scroll;
    Ref<Nuvo::UI::PoolComponent> pool;
};

}  // namespace ZQ::Event
