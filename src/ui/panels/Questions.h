// What the player must answer before anything else goes on: the dialogs about failed requests. They stand one after
// another in a layer in front of all screens and loading panels, and do not wait for the queue of screens, which may
// itself be waiting for the answer. No clean-up reaches them, and one that is lost unanswered is asked again.
#pragma once
#include <deque>

#include "ui/panels/ParentPanel.h"

namespace Nuvo::UI {

class PanelRoot;

class Questions {
  public:
    using Callback = std::function<void(Ref<BaseViewPanel>)>;
    static constexpr EPanelLayerType Layer = EPanelLayerType::FrontDialog;

    explicit Questions(PanelRoot& root);

    // The callback gets the frame when its turn has come.
    void Ask(std::shared_ptr<BaseParentData> data, Callback shown);
    // A return names a question by a record that no screen has.
    static bool IsRecord(int record) { return record < 0; }
    void Close(int record);

    // From the call that asks until the last one has left the screen.
    bool IsOpen() const { return !open.empty(); }
    bool IsUnanswered() const;
    // The frame, as long as it is whole and waits for the player.
    Ref<ParentPanel> Standing() const;

    Scope& scope;  // the root's

  private:
    struct Question {
        std::shared_ptr<BaseParentData> data;
        Callback shown;
    };
    Task<> AskAll();
    Task<> AskFirst();

    PanelRoot& root;
    std::deque<Question> open;
    Ref<ParentPanel> frame;
    int record = 0;
    bool isClosing = false;
};

}  // namespace Nuvo::UI
