// The parts of the options screen. Each shows its values and tells of changes; the screen decides what they mean.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Toggle.h"

namespace ZQ::Option {

// The three volumes, each on a gauge of ten steps.
class OptionSound : public Component {
  public:
    enum class Type { BGM, SE, VOICE };
    static constexpr int MAX_GAUGE_VALUE = 10;
    struct VolumeParam {
        Ref<engine::Slider> Slider;
        Ref<engine::Label> Value;
        Ref<Node> OffIcon, OnIcon;
        DESCRIBED
    };

    void SetParam(Type type, int gauge);
    int GetParam(Type type) { return int(Of(type).Slider->Value()); }
    Signal<Type, int> changed;  // by the player

    void OnCreate() override;
    DESCRIBED

  private:
    VolumeParam& Of(Type type) {
        return type == Type::BGM ? m_bgmVolume : type == Type::SE ? m_seVolume : m_voiceVolume;
    }
    VolumeParam m_bgmVolume, m_seVolume, m_voiceVolume;
};

// Which notifications the player wants.
class OptionNotice : public Component {
  public:
    enum class Type { Craft, Production, Infomation, DeckCoolTime };

    void SetParam(Type type, bool on) { toggles.at(std::size_t(type))->Set(on, false); }
    bool GetParam(Type type) const { return toggles.at(std::size_t(type))->IsOn(); }
    DESCRIBED

  private:
    std::vector<Ref<engine::Toggle>> toggles;  // in the order of the types
};

// A slider for the speed of texts. Nothing keeps its value.
class OptionTextSpeed : public Component {
  public:
    void SetParam(int value);
    int Value() const { return int(m_slider->Value()); }
    void OnCreate() override;
    DESCRIBED

  private:
    Ref<engine::Slider> m_slider;
    Ref<engine::Label> m_valueText;
};

// Tells what to give the support about a purchase. It is there only where the client configuration wants it.
class OptionPaymentSupportBtn : public Component {
  public:
    void OnCreate() override;
    DESCRIBED

  private:
    void OnClick();
};

}  // namespace ZQ::Option
