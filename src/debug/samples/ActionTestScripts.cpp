/*
 * Runs a fixed table of steps against one signal and logs what comes of each. A step may first
 * replace the signal with a fresh one, may then add a listener, and fires the signal at its end,
 * so the log shows which listeners have piled up and which are gone.
 */
#include "debug/samples/ActionTestScripts.h"

#include "frame/log/GDebug.h"

DESCRIBE_LAYOUT(ActionTestScripts, Component, FIELDS(), ACTIONS(OnTest))
DESCRIBE_LAYOUT(sat, engine::StateBehaviour, FIELDS(), ACTIONS())

void ActionTestScripts::Append(const char* line) {
    if (line) onTest->Connect(*this, [line] { GDebug::Log(line); });
}

void ActionTestScripts::OnTest() {
    if (onTest->HasListeners())
        onTest->Emit();
    else
        GDebug::Error.Log("--- Null ---");
}

void ActionTestScripts::OnStart() {
    struct Step {
        bool empties;
        const char* line;
    };
    // The second step does not empty, so the line of the first is logged again with its own; a
    // null line adds no listener.
    static constexpr Step steps[] = {{true, "Test---1"}, {false, "Test ----- 2"}, {true, "Test ----- 3"},
                                     {true, nullptr},    {false, "Test ----- 4"}, {false, nullptr},
                                     {true, nullptr}};
    GDebug::Log("-------- ActionTestScripts Start --------");
    for (auto& step : steps) {
        if (step.empties) Empty();
        Append(step.line);
        OnTest();
    }
}
