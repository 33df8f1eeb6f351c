/*
 * Turns configuration documents into running machines. InitFSM takes the table of all
 * configurations, reading it if there is none yet, and Build fills the machine from one entry:
 * conditions first, then states with their actions, then transitions, then the machines nested in
 * the states, for which Build calls itself. Names are resolved through Parse, which logs what it
 * cannot read, so callers just skip an empty result.
 */
#include "ai/fsm/FiniteStateMachineLoader.h"

#include <charconv>

#include "ai/fsm/FSMActionTypes.h"
#include "ai/fsm/FiniteStateMachine.h"
#include "engine/scene/ValueReader.h"
#include "frame/log/GDebug.h"

namespace Graywick::AI::FSM {

using engine::The;
using Loader = FiniteStateMachineLoader;

namespace {

// Names are tried first, then a whole number: "SitDownSubRotate" and "3001" give the same
// constant. Text with a rest, such as "12a", or without digits is logged and gives nothing.
template <class Constant>
std::optional<Constant> Parse(std::string_view text) {
    for (const auto& [name, value] : NamesOf(Constant()))
        if (name == text) return Constant(value);
    int number = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    if (error == std::errc() && end == text.end()) return Constant(number);
    GDebug::Error.LogFormat("no state or condition is called \"{0}\"", text);
    return std::nullopt;
}

template <class Param>
void Assign(FSMAction& action, const std::string& actionName, const std::vector<Param>& params) {
    // The action hands out pointers to its parameters by name; writing through them sets it up.
    auto known = action.Parameters();
    for (const auto& [name, value] : params) {
        // The kind must fit as well as the name: get_if gives null if the parameter holds another
        // type than Param does. The contains test keeps operator[] from inserting an empty entry.
        auto** place = known.contains(name) ? std::get_if<decltype(Param::paramValue)*>(&known[name]) : nullptr;
        if (place)
            **place = value;
        else
            GDebug::Error.LogFormat("{0} has no parameter {1} of that kind", actionName, name);
    }
}

std::shared_ptr<FSMAction> CreateAction(const ActionWithParams& config) {
    const auto action = The<FSMActionTypes>().Create(config.action);
    // The null goes on to AddAction, which ignores it, so the state just lacks this action.
    if (!action) return GDebug::Error.LogFormat("no action is called \"{0}\"", config.action), nullptr;
    Assign(*action, config.action, config.stringParams);
    Assign(*action, config.action, config.intParams);
    Assign(*action, config.action, config.vectorArrayParams);
    Assign(*action, config.action, config.intArrayParams);
    Assign(*action, config.action, config.stringArrayParams);
    return action;
}

// Conditions must be declared in the machine before this runs, since they are looked up there.
// Without a readable target the whole transition is left out.
void AddTransition(FiniteStateMachine& machine, const TransitionConfig& config) {
    const auto to = Loader::ParseFiniteStateConstant(config.toStateId);
    if (!to) return;
    FSMTransition transition(*to);
    for (const auto& [name, value] : config.conditionIdValues) {
        const auto condition = Loader::ParseFiniteConditionConstant(name);
        const auto variable = condition ? machine.GetCondition(*condition) : nullptr;
        // A name that cannot be parsed has been logged already, so only undeclared conditions are
        // reported here.
        if (condition && !variable) GDebug::Error.LogFormat("machine {0} does not declare {1}", machine.FSMId, name);
        transition.AddCondition(variable, value != 0);
    }
    // Tested before parsing, because Parse would log an empty name as an error.
    if (config.fromStateId.empty())
        machine.AddCommonTransition(std::move(transition));
    else if (const auto from = Loader::ParseFiniteStateConstant(config.fromStateId))
        machine.AddTransition(*from, std::move(transition));
}

// `outer`: the machines in which this one lies.
void Build(FiniteStateMachine& machine, const FiniteStateMachineConfig& config, const Loader::Table& table,
           std::vector<int> outer) {
    machine.FSMId = config.id;
    machine.name = config.name;
    for (const auto& name : config.conditions)
        if (const auto condition = Loader::ParseFiniteConditionConstant(name)) machine.AddCondition(*condition);

    // States come into being by their actions, then by their transitions; that order decides where a sub-machine
    // begins.
    std::vector<std::pair<FiniteStateConstant, const StateConfig*>> listed;
    for (const auto& state : config.states) {
        const auto id = Loader::ParseFiniteStateConstant(state.stateId);
        if (!id) continue;
        // Points into the table's entry, which must not be reloaded while Build runs.
        listed.emplace_back(*id, &state);
        for (const auto& name : state.actions) machine.AddAction(*id, The<FSMActionTypes>().Create(name));
        for (const auto& action : state.actionWithParams) machine.AddAction(*id, CreateAction(action));
    }
    for (const auto& transition : config.transitions) AddTransition(machine, transition);

    // `outer` is a copy for each call, so it holds just the path down to this machine. Two states
    // side by side may use the same sub-machine, but none may lie within itself: if 1 holds 5 and
    // a state of 5 names 1, the path is {1, 5} and that state gets no sub-machine.
    outer.push_back(config.id);
    for (const auto& [id, state] : listed) {
        // Also makes listed states that got neither actions nor transitions; they come last in
        // stateNameList.
        FSMState& built = machine.TryAddState(id);
        built.statePosition = state->position;
        const auto sub = table.find(state->subFSMId);
        if (sub == table.end()) continue;
        if (!std::ranges::count(outer, sub->first))
            Build(built.SubFiniteStateMachine(), sub->second, table, outer);
        else if (sub->first != 0)  // which a state gets by saying nothing
            GDebug::Error.LogFormat("machine {0} lies within itself", sub->first);
    }
}

}  // namespace

std::optional<FiniteConditionConstant> Loader::ParseFiniteConditionConstant(std::string_view condition) {
    return Parse<FiniteConditionConstant>(condition);
}

std::optional<FiniteStateConstant> Loader::ParseFiniteStateConstant(std::string_view state) {
    return Parse<FiniteStateConstant>(state);
}

std::vector<FiniteStateMachineConfig> Loader::LoadFiniteStateMachineConfig(std::string_view configPath) {
    FiniteStateMachineConfigs document;
    engine::ReadDocument(configPath, document);
    return std::move(document.finiteStateMachineArray);
}

const Loader::Table& Loader::LoadAIConfig() {
    // Drops the previous table, so references from an earlier call are no longer valid.
    Table& table = The<std::optional<Table>>().emplace();
    for (const char* path : {"configs/fsms/j_fsm", "configs/fsms/j_fsm_town_nelia", "configs/fsms/j_fsm_town_others"})
        for (auto& config : LoadFiniteStateMachineConfig(path))
            if (const int id = config.id; !table.try_emplace(id, std::move(config)).second)
                GDebug::Error.LogFormat("{0} is existing.", id);
    return table;
}

void Loader::InitFSM(FiniteStateMachine& finiteStateMachine, int configId) {
    const auto& loaded = The<std::optional<Table>>();
    const Table& table = loaded ? *loaded : LoadAIConfig();
    if (!table.contains(configId)) return GDebug::Error.LogFormat("no state machine has the id {0}", configId);
    // The path starts empty; Build adds the id of each machine it enters.
    Build(finiteStateMachine, table.at(configId), table, {});
}

}  // namespace Graywick::AI::FSM
