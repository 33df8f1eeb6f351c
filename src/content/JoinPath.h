// Joins the parts of a path with "/", however they end. An empty part is skipped; one that begins with "/" starts anew.
#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

namespace ZQ {

inline std::string JoinPath(std::initializer_list<std::string_view> parts) {
    std::string path;
    for (std::string_view part : parts) {
        if (part.starts_with('/')) path.clear();
        if (!part.empty() && !path.empty() && path.back() != '/') path += '/';
        path += part;
    }
    return path;
}

}  // namespace ZQ
