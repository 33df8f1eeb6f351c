// Objects as bytes, to measure them, and as text, without a faulty conversion getting out.
#pragma once
#include "frame/json/Json.h"
#include "frame/log/GDebug.h"

namespace Nuvo::ObjectUtility {

// All that the object describes of itself; none for no object.
template <class T>
std::optional<std::string> ToByte(const T* obj) {
    return obj ? std::optional(GameEngine::GameJson::Json::ToJson(*obj)) : std::nullopt;
}

template <class T>
std::int64_t ToByteSize(const T* obj) {
    return std::int64_t(ToByte(obj).value_or("").size());
}

// By its own ToString, where it has one. Empty, and a line in the log, when that fails or there is no object.
template <class T>
std::string ToSafeString(const T* self) {
    try {
        if (!self) throw std::invalid_argument("there is no object to make a text of");
        if constexpr (requires { self->ToString(); })
            return self->ToString();
        else
            return engine::Format("{0}", *self);
    } catch (...) {
        GDebug::Exception.Log(std::current_exception());
        return {};
    }
}

}  // namespace Nuvo::ObjectUtility
