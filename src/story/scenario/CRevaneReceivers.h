// Those who answer the messages that a scenario sends.
#pragma once
#include "engine/canvas/InputField.h"
#include "story/scenario/CRevaneBase.h"

namespace RevaneCustom {

// "DebugLog text"; "InputFileld parameter", which lets the reader type its value; "AutoLoad", which waits for a skip.
class CRevaneReceiveSendMessage : public CRevaneBase, public engine::novel::MessageReceiver {
  public:
    using Message = engine::novel::Message;
    void OnDoCommand(Message& command) override;
    void OnWait(Message& command) override;
    void OnAgingInput(Message& command) override;
    DESCRIBED

  private:
    void InputFileld(const Message& command);
    void OnEndEditinputField(const std::string& paramName, const std::string& text);
    Ref<engine::InputField> inputField;
};

}  // namespace RevaneCustom

namespace CRevane {

// "ChangeNoGrayoutCharancter - a,b": these figures of its stage stay lit whoever speaks.
class CCharacterGrayOutControllerRecieveMessage : public Component, public engine::novel::MessageReceiver {
  public:
    void OnDoCommand(engine::novel::Message& command) override;
    void ChangeNoGrayoutCharancter(const engine::novel::Message& message);
    DESCRIBED
};

}  // namespace CRevane
