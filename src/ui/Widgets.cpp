// The widgets that layouts of every feature use.
#include "content/TemplatePaths.h"
#include "ui/Hooks.h"
#include "ui/Register.h"
#include "ui/header/NormalHeader.h"
#include "ui/hub/DeckEffectTimer.h"
#include "ui/lists/SnapScrollView.h"
#include "ui/lists/SortTableViewBtn.h"
#include "ui/lists/TableView.h"
#include "ui/lists/VariableTableView.h"
#include "ui/movies/VideoPlayerOnUI.h"
#include "ui/texts/RichText.h"
#include "ui/widgets/Checkbox.h"
#include "ui/widgets/DTController.h"
#include "ui/widgets/DragButton.h"
#include "ui/widgets/DragThreshold.h"
#include "ui/widgets/DrumRoll.h"
#include "ui/widgets/ExtendsSlotEffect.h"
#include "ui/widgets/OutCanvasScaler.h"
#include "ui/widgets/RangeSlider.h"
#include "ui/widgets/SegmentController.h"
#include "ui/widgets/TouchAreas.h"
#include "ui/widgets/UIDisable.h"
#include "ui/widgets/UIGridLayout.h"
#include "ui/widgets/ZQInputField.h"

// Called by RegisterUi after its own components and its first two dialogs. It adds component
// types, ties two templates to their classes and names the header panel.
void RegisterWidgets() {
    using namespace Nuvo::UI;
    // A type in this list must be complete, which is why each widget's header is included above,
    // though nothing else here uses most of them.
    engine::The<engine::ComponentTypes>()
        .Add<TableView, VariableTableView, SnapScrollView, SortTableViewBtn, SegmentBtn, SegmentInnerImgBtn,
             SegmentController, DrumRollScroll, DrumRollItem, UIGridLayout, DTController, ShowAndHideMenu,
             ManufactureOrderIconButton, RangeSlider, OutCanvasScaler, Nuvo::CanvasScalerSetting,
             Nuvo::TextLinkComponent, ZQ::Checkbox, ToggleObjectChange, CallBackAfterAnimation, ZQ::UIDisable,
             ZQ::ZQInputField, ZQ::DeckEffectTimer>();
    ZQ::TemplatePaths::Add<ZQ::Header::NormalHeader>("Common/NormalHeader", true);
    // Leaves out the second argument that the header passes, so the default of Add applies.
    ZQ::TemplatePaths::Add<ZQ::ExtendsSlotEffect>("Common/ExtendsSlotEffect");
    // The hook keeps the address and no copy. That holds because panelOf is a variable with static
    // lifetime. Until this line has run the hook is null, so code that shows a header depends on
    // this registration.
    engine::The<UiHooks>().header = &panelOf<ZQ::Header::NormalHeader>;
    engine::The<engine::ComponentTypes>().Add<VideoPlayerOnUI>();
    EventSystemConfigurator::load();
}
