/*
 * Wraps the base field's validator so that each letter must also pass a limit of its own, which
 * Accepts checks against the text so far.
 */
#include "ui/widgets/ZQInputField.h"

#include "engine/core/Utf8.h"

namespace ZQ {

DESCRIBE_LAYOUT(ZQInputField, engine::InputField, FIELDS(cashCharacterLimit), ACTIONS())

void ZQInputField::OnCreate() {
    InputField::OnCreate();
    // The earlier validator goes first because it may change the letter or refuse it with 0; the
    // limit then judges what it returned.
    validate = [this, own = validate](const std::string& now, int at, char32_t letter) -> char32_t {
        if (own) letter = own(now, at, letter);
        return letter && Accepts(now, letter) ? letter : 0;
    };
}

void ZQInputField::SetCharacterLimit(int limit) {
    cashCharacterLimit = limit;
    characterLimit = 0;
}

bool ZQInputField::Accepts(std::string_view now, char32_t letter) const {
    constexpr char32_t LastOfOneUnit = 0xffff;
    if (cashCharacterLimit < 1) return true;
    int units = 0;
    while (!now.empty()) {
        if (engine::TakeUtf8(now) > LastOfOneUnit) return false;
        ++units;
    }
    return units < cashCharacterLimit && letter <= LastOfOneUnit;
}

}  // namespace ZQ
