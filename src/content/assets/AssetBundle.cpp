/*
 * Packs named files into one string of bytes and reads them back from a ByteSource. Open checks
 * the head and loads the index, from which ReadIndex works out where each content lies; contents
 * are fetched only by Read. The bundle therefore owns its source for as long as it lives.
 */
#include "content/assets/AssetBundle.h"

#include <charconv>

namespace Nuvo {

static constexpr std::string_view mark = "HBN1";
static constexpr std::size_t headLength = 8;

std::string AssetBundle::Pack(const std::map<std::string, std::string>& files) {
    std::string index, contents;
    for (auto& [name, content] : files) {
        // The map's order fixes both the index and the contents, which is why no positions need
        // storing.
        index += std::to_string(content.size()) + ' ' + name + '\n';
        contents += content;
    }
    std::string bundle(mark);
    // Lowest byte first: an index of 300 bytes is written as 44, 1, 0, 0.
    for (int shift = 0; shift < 32; shift += 8) bundle += char(index.size() >> shift & 255);
    return bundle + index + contents;
}

std::shared_ptr<AssetBundle> AssetBundle::Open(std::unique_ptr<ByteSource> source) {
    char head[headLength];
    if (!source || !source->Read(0, head, headLength) || !std::string_view(head, headLength).starts_with(mark))
        return nullptr;
    std::uint32_t length = 0;
    // Without the unsigned cast, a byte above 127 could be sign-extended and spoil the higher
    // bits.
    for (int i = 0; i < 4; ++i) length |= std::uint32_t((unsigned char)head[4 + i]) << (8 * i);
    // Tested before the string is allocated, so a damaged length cannot demand gigabytes.
    if (length > source->Length()) return nullptr;
    std::string index(length, 0);
    auto bundle = std::make_shared<AssetBundle>();
    if (!source->Read(headLength, index.data(), length)) return nullptr;
    bundle->source = std::move(source);
    return bundle->ReadIndex(index, headLength + length) ? bundle : nullptr;
}

bool AssetBundle::ReadIndex(std::string_view index, std::uint64_t position) {
    const std::uint64_t end = source->Length();
    while (!index.empty()) {
        const std::size_t line = index.find('\n');
        if (line == index.npos) return false;
        std::uint64_t size = 0;
        const auto [rest, error] = std::from_chars(index.data(), index.data() + line, size);
        const auto digits = std::size_t(rest - index.data());
        // An empty name is refused as well. The size is compared with what remains, because
        // position + size could wrap around.
        if (error != std::errc() || digits + 1 >= line || *rest != ' ' || size > end - position) return false;
        files.emplace(index.substr(digits + 1, line - digits - 1), Place{position, size});
        position += size;
        index.remove_prefix(line + 1);
    }
    // The contents must end exactly where the source ends; a cut or lengthened file is rejected.
    return position == end;
}

std::vector<std::string> AssetBundle::Names() const {
    std::vector<std::string> names;
    for (auto& [name, place] : files) names.push_back(name);
    return names;
}

std::optional<std::string> AssetBundle::Read(std::string_view name) const {
    const auto found = files.find(name);
    if (found == files.end()) return std::nullopt;
    std::string content(found->second.size, 0);
    if (!source->Read(found->second.position, content.data(), content.size())) return std::nullopt;
    return content;
}

}  // namespace Nuvo
