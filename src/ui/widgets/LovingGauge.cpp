/*
 * Sets a slider at once, or fills it over a fixed time in a task that holds an input guard and
 * plays a sound. A new update cancels a fill that still runs. Only a fill that reaches its end
 * resets PrevValue and emits OnFinish.
 */
#include "ui/widgets/LovingGauge.h"

#include <algorithm>

#include "engine/core/Loop.h"
#include "frame/log/GDebug.h"
#include "ui/panels/InputGuard.h"
#include "ui/sound/SoundVariants.h"

namespace ZQ {

DESCRIBE_LAYOUT(LovingGauge, Nuvo::UI::UIComponent, FIELDS(GaugeSlide, LovingRankTxt, LockIcon, m_SoundGaugeSe),
                ACTIONS())

static constexpr double FillSeconds = 1.5;

void LovingGauge::UpdateGauge(std::int64_t exp, std::int64_t max_exp, bool animation) {
    GDebug::LogFormat("exp {0} :: long max_exp {1}", exp, max_exp);
    GDebug::LogFormat("this.PrevValue {0} :: long max_exp {1}", PrevValue, max_exp);
    if (filling && !filling->Done()) {
        // A cancelled fill doesn't get to its own StopSound, so the sound is ended here.
        filling->Cancel();
        if (m_SoundGaugeSe) m_SoundGaugeSe->StopSound();
    }
    PrevValue = std::max(PrevValue, 0.0f);
    GaugeSlide->SetValue(animation ? PrevValue : float(exp));
    GDebug::LogFormat("GaugeSlide.value {0}", GaugeSlide->Value());
    if (animation) filling = Fill(float(exp));
}

// The guard goes with the task: also when the gauge is destroyed half-way.
Task<> LovingGauge::Fill(float to) {
    {
        GDebug::Log("OnStart!");
        const InputGuard guard;
        if (m_SoundGaugeSe) m_SoundGaugeSe->OnPlaySe();
        const float from = GaugeSlide->Value();
        for (double time = 0; time < FillSeconds;) {
            co_await engine::Frames{1};
            time += engine::The<engine::Clock>().Delta();
            // The cap makes the last step land on the target: 1.54 of 1.5 seconds counts as 1.
            GaugeSlide->SetValue(engine::Mix(from, to, float(std::min(time / FillSeconds, 1.0))));
        }
        GDebug::Log("OnComplete!");
        if (m_SoundGaugeSe) m_SoundGaugeSe->StopSound();
    }
    // The guard's block has ended, so listeners find the input free. The owner must set PrevValue
    // again before the next animated update.
    PrevValue = 0;
    filling.reset();  // a listener may begin the next fill
    OnFinish.Emit();
}

}  // namespace ZQ
