/*
 * Runs the actions bound to an event: each is looked up by name in its target's description and
 * called with the binding's constant or else with the live value.
 */
#include "engine/scene/Event.h"

#include "engine/core/Log.h"

namespace engine {

void EventBase::CallBindings(const Argument* live) const {
    for (auto& binding : std::vector(bindings)) {
        Component* target = binding.target.Get();
        // Targets that are gone or dying are passed over without a report.
        if (!target || target->IsDying()) continue;
        void* self = target->Described();
        const Action* action = FindAction(target->Type(), self, binding.action);
        const Argument* argument = binding.constant ? &*binding.constant : live;
        bool fits = action != nullptr;
        if (action) Guarded(binding.action, target->scope.state, [&] { fits = action->call(self, argument); });
        if (!fits)
            ReportFault(target->Type().name,
                        std::make_exception_ptr(std::runtime_error("no fitting action " + binding.action)));
    }
}

}  // namespace engine
