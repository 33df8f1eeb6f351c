/*
 * Runs the cycle from OnUpdate: the first frame after `delayStart` is set checks the settings and
 * switches the components off, and later frames switch on those whose delay has passed. `isInited`
 * tells the two apart.
 */
#include "frame/components/DelayTime.h"

#include "engine/world/Animator.h"
#include "frame/log/GDebug.h"

DESCRIBE_LAYOUT(DelayTime, Component, FIELDS(delayStart, single, time, animator, animatorTime, scripts, scriptsTime),
                ACTIONS())

static double Now() { return engine::The<engine::Clock>().Scaled(); }

void DelayTime::OnUpdate() {
    if (!delayStart) {
        isInited = false;
        return;
    }
    if (!isInited) return Prepare();
    const double thisTime = Now() - startTime;
    // The list is rebuilt from those not yet due. With delays of 1 and 3, at 1.5 the first goes on
    // and the second is kept.
    for (auto& item : std::exchange(waiting, {}))
        if (thisTime < item.delay)
            waiting.push_back(item);
        else if (item.component)
            item.component->SetEnabled(true);
    // With a shared time the cycle lasts that long even when the list is empty.
    if (!waiting.empty() || (!single && thisTime < time)) return;
    delayStart = isInited = false;
    if (!single) return;
    animator = false;
    scripts.clear();
    scriptsTime.clear();
}

// Empty when the settings make sense.
std::string DelayTime::Objection() const {
    if (animator && !node->Get<engine::Animator>()) return node->name + " have no Animator Component.";
    if (!single) return time > 0 ? "" : "delay time must bigger than 0";
    if (animator && animatorTime <= 0) return "Animator time must bigger than 0";
    if (scriptsTime.empty() && !scripts.empty()) return "Dont have script time.";
    // Prepare reads both lists by one index and relies on this.
    if (scriptsTime.size() != scripts.size()) return "scripts and scripts time must be pair";
    for (float delay : scriptsTime)
        if (delay <= 0) return "Scripts time must bigger than 0";
    return {};
}

void DelayTime::Prepare() {
    if (const std::string objection = Objection(); !objection.empty()) {
        GDebug::Warning.Log(objection);
        // Unsets the flag if there is no Animator; clearing `delayStart` as well keeps the warning
        // from coming again on the next frame.
        animator = animator && node->Get<engine::Animator>();
        delayStart = false;
        return;
    }
    waiting.clear();
    if (animator) waiting.push_back({node->Get<engine::Animator>(), single ? animatorTime : time});
    for (std::size_t i = 0; i < scripts.size(); ++i) waiting.push_back({scripts[i], single ? scriptsTime[i] : time});
    if (single) GDebug::LogFormat("{0} single time", waiting.size());
    for (auto& item : waiting)
        if (item.component) item.component->SetEnabled(false);
    startTime = Now();
    isInited = true;
}
