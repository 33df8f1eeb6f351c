// An app with all panels and widgets, for tests that open dialogs and press their buttons.
#pragma once
#include "engine/canvas/Widgets.h"
#include "engine/scene/World.h"
#include "master/MasterDataManage.h"
#include "support/TestApp.h"
#include "ui/Register.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

struct DialogsApp : TestApp {
    DialogsApp() {
        engine::AddWidgets(engine::The<engine::ComponentTypes>());
        MasterDataManage::InitAllCSV(true);
        RegisterUi();
        PanelController::Init();
    }
    // Waits a second first, so that panels which are coming or going can finish. A panel that
    // exists but is hidden counts as absent, so a null result also serves to show that a dialog
    // has not opened.
    template <class T>
    Ref<T> Open() {
        Seconds(1);
        auto dialog = PanelController::Get<T>();
        return dialog && dialog->IsShow() ? dialog : nullptr;
    }
    std::string Texts(Ref<Node> below) {
        std::string all;
        // The bar follows the last text too: "no" and "yes" give "no|yes|".
        for (auto& label : below->GetAllInChildren<engine::Label>()) all += label->text + "|";
        return all;
    }
    // Presses the Button above the first label with exactly this text, without going through the
    // input. It then waits a second for what follows.
    void Press(Ref<Node> dialog, const std::string& text) {
        for (auto& label : dialog->GetAllInChildren<engine::Label>())
            if (label->text == text) {
                label->node->GetInParents<engine::Button>()->Press();
                Seconds(1);
                return;
            }
        FAIL() << text << " is not there: " << Texts(dialog);
    }
};
