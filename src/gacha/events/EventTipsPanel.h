// Pages through the pictures that explain an event.
#pragma once
#include "engine/canvas/Label.h"
#include "frame/single/DataController.h"
#include "gacha/parts/GachaListPageController.h"
#include "master/EventRows.h"
#include "master/Row.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Event {

struct EventTipsDataController : Nuvo::DataController<EventTipsDataController> {
    int mEventTipsDetailGroupId = 0;
    std::function<void()> onComplete;  // once, when the panel is closed
};

class EventTipsPanel : public Nuvo::UI::DialogPanel {
  public:
    // False for a group without pages.
    static bool Show(int mEventTipsDetailGroupId, std::function<void()> onComplete = nullptr);
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void DrawPage();
    void OnLeftSlide() { Slide(-1); }
    void OnRightSlide() { Slide(1); }
    void Slide(int side);

    Ref<engine::Image> tipsImage;
    Ref<engine::Label> titleTxt, descriptionTxt;
    Ref<Node> SlideBtnArea;
    Ref<UIMaskDisable> LeftSlideMask, RightSlideMask;
    Ref<GachaListPageController> PochiArea;

    std::vector<Row<MEventTipsDetail>> mEventTipsDetailGroupList;
    int mCurrentId = 0;
};

// Writes the texts of one event, which its layout names.
class EventTextLocalizer : public Component {
  public:
    struct Entry {
        Ref<engine::Label> text;
        std::string LocalizeKey;  // {0} is the event's id
        DESCRIBED
    };
    void Setup();
    DESCRIBED

  private:
    int mEventId = 0;
    std::vector<Entry> eventTextAry;
};

}  // namespace ZQ::Event
