// Brings a mission into view by force: clears, one after the other, all that its view condition depends on.
#pragma once
#include "debug/DebugList.h"
#include "engine/canvas/InputField.h"
#include "master/MissionRows.h"

namespace ZQ {

class ZQDebugMissionPanel : public Nuvo::UI::UIComponent {
  public:
    void Set();
    DESCRIBED

  private:
    Task<> CompleteChain(Row<MTask> mission);
    Task<> Complete(int mTaskId);

    Ref<DebugList> list;
    Ref<engine::InputField> mInputField;
};

}  // namespace ZQ
