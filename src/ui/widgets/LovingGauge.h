// A level of affection or skill: a bar between the points at which the rank begins and ends, its number, and a lock. It
// knows nothing of ranks: the owner sets the bar's bounds and PrevValue, and then calls UpdateGauge.
#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "engine/canvas/Label.h"
#include "engine/canvas/Slider.h"
#include "engine/core/Signal.h"
#include "engine/core/Task.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

namespace Sound {
class SoundGaugeSe;
}

class LovingGauge : public Nuvo::UI::UIComponent {
  public:
    // From PrevValue to `exp`. An animated fill ticks, lets no touch through, and ends with OnFinish.
    void UpdateGauge(std::int64_t exp, std::int64_t max_exp, bool animation);
    void SetLovingRankTxt(std::string text) { LovingRankTxt->text = std::move(text); }
    void SetLockIcon(bool isLock) { LockIcon->SetActive(isLock); }

    Ref<engine::Slider> GaugeSlide;
    float PrevValue = 0;
    Signal<> OnFinish;
    DESCRIBED

  private:
    Task<> Fill(float to);

    Ref<engine::Label> LovingRankTxt;
    Ref<Node> LockIcon;
    Ref<Sound::SoundGaugeSe> m_SoundGaugeSe;  // may be none
    std::optional<Task<>> filling;
};

}  // namespace ZQ
