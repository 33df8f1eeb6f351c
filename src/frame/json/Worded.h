// Dates and single characters, which JSON text gives as strings. Records can hold them.
#pragma once
#include "engine/core/Describe.h"
#include "frame/time/Date.h"

namespace GameEngine::GameJson::Worded {

const engine::Description& DescribeDate();
// The place must point to a DateTime, since the cast from void* checks nothing. False means that
// the text was no date and the place is unchanged.
bool ReadDate(void* place, std::string_view text);
const engine::Description& DescribeCharacter();
bool ReadCharacter(void* place, std::string_view text);

// Compares the addresses of the functions and calls neither, so no description is built for the
// question.
inline bool Is(const engine::ValueType& type) {
    return type.record == &DescribeDate || type.record == &DescribeCharacter;
}
std::string Write(const engine::ValueType& type, const void* value);

}  // namespace GameEngine::GameJson::Worded

// "05/10/2024 19:00:00", or any other form that ParseDate reads. Null gives MinDate.
template <>
struct engine::Typing<DateTime> {
    static constexpr ValueType value{.kind = Kind::Record,
                                     .record = &GameEngine::GameJson::Worded::DescribeDate,
                                     .read = &GameEngine::GameJson::Worded::ReadDate,
                                     .clear = [](void* place) { *static_cast<DateTime*>(place) = MinDate; },
                                     .copy = CopyValue<DateTime>};
};
// The language wants this specialization declared before anything instantiates Typing<char32_t>,
// and the one above before Typing<DateTime>; code that describes such members has to include this
// header first.
template <>
struct engine::Typing<char32_t> {
    static constexpr ValueType value{.kind = Kind::Record,
                                     .record = &GameEngine::GameJson::Worded::DescribeCharacter,
                                     .read = &GameEngine::GameJson::Worded::ReadCharacter,
                                     .clear = ClearValue<char32_t>,
                                     .copy = CopyValue<char32_t>};
};
