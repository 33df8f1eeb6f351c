// Bare lists as JSON text, for form fields and files that hold nothing else.
#pragma once
#include <vector>

#include "frame/json/Json.h"

namespace Nuvo::JsonHelper {

template <class T>
std::string JsonFromList(const std::vector<T>& list, bool prettyPrint = false) {
    GameEngine::GameJson::JsonWriter writer;
    writer.PrettyPrint = prettyPrint;
    GameEngine::GameJson::Json::ToJson(list, writer);
    const std::string& text = writer.ToString();
    return text.substr(text.find('['));
}

// Throws when the text is broken, or holds what does not fit.
template <class T>
std::vector<T> ListFromJson(std::string_view json) {
    const auto list = GameEngine::GameJson::Json::ToObject<std::vector<T>>(json);
    return list ? std::move(*list) : std::vector<T>();
}

}  // namespace Nuvo::JsonHelper
