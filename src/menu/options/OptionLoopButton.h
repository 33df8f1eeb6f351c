// A button that goes round a list of orders, and shows the one that is chosen.
#pragma once
#include "engine/canvas/Label.h"

namespace ZQ {

enum class OptionLoopButtonOption {
    SORT_BY_CARD_NUMBER_ASC,
    SORT_BY_CARD_NUMER_DESC,
    SORT_BY_GET_DATE_NEWEST,
    SORT_BY_GET_DATE_OLDEST,
};
DESCRIBED_ENUM(OptionLoopButtonOption)

struct OptionLoopButtonTuple {
    OptionLoopButtonOption option{};
    std::string buttonText;
    DESCRIBED
};

class OptionLoopButton : public Component {
  public:
    std::vector<OptionLoopButtonTuple> options;
    Signal<OptionLoopButtonOption> OptionChanges;
    OptionLoopButtonOption CurrentOption() const { return currentOption; }

    void OnStart() override { setOption(optionIndex); }
    void NextOption() { setOption(optionIndex + 1); }
    DESCRIBED

  private:
    void setOption(std::size_t index);
    std::size_t optionIndex = 0;
    OptionLoopButtonOption currentOption{};
};

}  // namespace ZQ
