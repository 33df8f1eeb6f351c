#include "ui/panels/InputGuard.h"

#include <climits>

#include "engine/core/App.h"
#include "ui/panels/PanelController.h"

namespace Nuvo::UI {

namespace {
struct Guards {
    std::multiset<int> raised;  // with how many dialogs open
};
}  // namespace

InputGuard::InputGuard(Kind kind)
    : place(engine::The<Guards>().raised.insert(kind == System ? INT_MAX : PanelController::OpenDialogs())) {
    PanelController::UpdateGuard();
}

InputGuard::~InputGuard() {
    auto& raised = engine::The<Guards>().raised;
    if (raised.empty()) return;  // the app is ending, and the list has gone before the task that held this guard
    raised.erase(place);
    PanelController::UpdateGuard();
}

bool InputGuard::Stands() {
    if (PanelController::HasQuestion()) return !PanelController::IsQuestionStanding();
    auto& raised = engine::The<Guards>().raised;
    return !raised.empty() && *raised.rbegin() >= PanelController::OpenDialogs();
}

}  // namespace Nuvo::UI
