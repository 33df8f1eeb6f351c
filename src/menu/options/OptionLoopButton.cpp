/*
 * Keeps one option of the list chosen, writes its text on the button and tells the listeners, at
 * the start as at each press.
 */
#include "menu/options/OptionLoopButton.h"

#include "frame/log/GDebug.h"

namespace ZQ {

DESCRIBE_ENUM(OptionLoopButtonOption, SORT_BY_CARD_NUMBER_ASC, SORT_BY_CARD_NUMER_DESC, SORT_BY_GET_DATE_NEWEST,
              SORT_BY_GET_DATE_OLDEST)
DESCRIBE(OptionLoopButtonTuple, option, buttonText)
DESCRIBE_LAYOUT(OptionLoopButton, Component, FIELDS(options), ACTIONS(NextOption))

void OptionLoopButton::setOption(std::size_t index) {
    const auto label = node->GetInChildren<engine::Label>();
    if (options.empty() || !label) return GDebug::Error.Log("Error changing option: no options, or no label");
    // Goes round: with 4 options, the index 4 after the last becomes 0. The check above keeps an
    // empty list from dividing by zero.
    optionIndex = index % options.size();
    currentOption = options[optionIndex].option;
    label->text = options[optionIndex].buttonText;
    OptionChanges.Emit(currentOption);
}

}  // namespace ZQ
