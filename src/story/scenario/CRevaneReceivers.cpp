/*
 * Turns named scenario messages into actions: logging, typing a value for a parameter, and
 * choosing which figures are not grayed out. For typing, OnDoCommand shows the field and OnWait
 * holds the scenario while its node is active; the end of editing stores the text and hides the
 * node, which ends the wait.
 */
#include "story/scenario/CRevaneReceivers.h"

#include <sstream>

#include "frame/log/GDebug.h"

namespace RevaneCustom {

DESCRIBE_LAYOUT(CRevaneReceiveSendMessage, CRevaneBase, FIELDS(inputField), ACTIONS())

static constexpr std::string_view Input = "InputFileld";

void CRevaneReceiveSendMessage::OnDoCommand(Message& command) {
    if (command.name == "DebugLog")
        GDebug::Log(command.arg2);
    else if (command.name == Input)
        InputFileld(command);
    else
        GDebug::Log("Unknown Message:" + command.name);
}

void CRevaneReceiveSendMessage::InputFileld(const Message& command) {
    // The listener of an earlier input would otherwise also store this text, under its own
    // parameter name.
    inputField->onEndEdit.RemoveAllListeners();
    inputField->node->SetActive(true);
    inputField->SetText({});
    inputField->Activate();
    // The name is copied into the listener because editing ends long after the reference to the
    // command is gone.
    inputField->onEndEdit.AddListener(
        *this, [this, name = command.arg2](std::string text) { OnEndEditinputField(name, text); });
}

void CRevaneReceiveSendMessage::OnEndEditinputField(const std::string& paramName, const std::string& text) {
    if (!advEngine().parameters.TrySet(paramName, text)) GDebug::Log(paramName + "is not found");
    inputField->node->SetActive(false);
}

void CRevaneReceiveSendMessage::OnWait(Message& command) {
    command.isWait = command.name == "AutoLoad" || (command.name == Input && inputField->node->IsActiveSelf());
}

void CRevaneReceiveSendMessage::OnAgingInput(Message& command) {
    // Hiding the node is enough to release the scenario, since OnWait looks at nothing else for
    // this message.
    if (command.name == Input) inputField->node->SetActive(false);
}

}  // namespace RevaneCustom

namespace CRevane {

DESCRIBE_LAYOUT(CCharacterGrayOutControllerRecieveMessage, Component, FIELDS(), ACTIONS())

void CCharacterGrayOutControllerRecieveMessage::OnDoCommand(engine::novel::Message& command) {
    if (command.name == "ChangeNoGrayoutCharancter") ChangeNoGrayoutCharancter(command);
}

void CCharacterGrayOutControllerRecieveMessage::ChangeNoGrayoutCharancter(const engine::novel::Message& message) {
    auto& lit = node->Get<engine::novel::NovelStage>()->noGrayOut;
    // The new list replaces the old one: "a,b" followed by "c" leaves just c, and an empty text
    // leaves none. Spaces are kept, so "a, b" gives "a" and " b".
    lit.clear();
    std::istringstream names(message.arg3);
    for (std::string name; std::getline(names, name, ',');) lit.push_back(name);
}

}  // namespace CRevane
