// Reads the answer to a HEAD request, whose body is the server's header lines.
#pragma once
#include "engine/device/Http.h"

namespace engine {

// The value of a header, however its name is written; none when there is no such header.
inline std::optional<std::string> HeaderOf(const HttpAnswer& head, std::string_view name) {
    const auto alike = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
    const auto found = std::ranges::search(head.body, "\n" + std::string(name) + ":", alike);
    if (found.empty()) return std::nullopt;
    const auto first = std::find_if(found.end(), head.body.end(), [](char c) { return c != ' ' && c != '\t'; });
    return std::string(first, std::find_if(first, head.body.end(), [](char c) { return c == '\r' || c == '\n'; }));
}

}  // namespace engine
