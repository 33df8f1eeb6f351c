/*
 * Describes the developer components for layouts; a DebugComponent joins one shared list on
 * creation and then switches off its own node, while DebugIP switches off that of its label.
 */
#include "debug/DebugComponent.h"

#include "ui/widgets/Display.h"

namespace ZQ {

DESCRIBE_LAYOUT(DebugComponent, Nuvo::UI::UIComponent, FIELDS(), ACTIONS(Refresh))
DESCRIBE_LAYOUT(DebugiPhoneX, DebugComponent, FIELDS(txt), ACTIONS())
DESCRIBE_LAYOUT(DebugSettings, DebugComponent, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ZQDebugStageSwitch, DebugComponent, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ZQUIDebug, Component, FIELDS(), ACTIONS())

std::vector<Ref<DebugComponent>>& DebugComponent::DebugComponentList() {
    return engine::The<std::vector<Ref<DebugComponent>>>();
}

void DebugComponent::OnCreate() {
    DebugComponentList().emplace_back(this);
    mDebugActive();
}

void DebugiPhoneX::OnCreate() {
    DebugComponent::OnCreate();
    txt->text = "iPhoneX\nON";
}

// The base has already hidden the node during OnCreate, so this is true even without a notch until
// something shows the node.
bool DebugiPhoneX::IsDebugActive() const { return Nuvo::SafeArea::IsNotch() || !node->IsActive(); }

namespace DEV {

DESCRIBE_LAYOUT(DebugIP, Component, FIELDS(m_Txt), ACTIONS())

void DebugIP::OnCreate() {
    if (m_Txt) m_Txt->node->SetActive(false);
}

}  // namespace DEV
}  // namespace ZQ
