// The extensions of the layout engine's files. An extension may be given with or without its dot.
#pragma once
#include "frame/files/PathUtility.h"

namespace OrvelUI::FilePathUtility {

inline std::string ExtensionComplement(const std::string& extension) {
    return extension.starts_with('.') ? extension : '.' + extension;
}
inline std::string ToWithoutExtension(const std::string& path) {
    return Nuvo::IO::PathUtility::GetFilePathWithoutExtension(path);
}
inline std::string ToChangeExtension(const std::string& path, const std::string& extension) {
    return ToWithoutExtension(path) + ExtensionComplement(extension);
}
// A path that has an extension keeps its own.
inline std::string ToNotAddExtension(const std::string& path, const std::string& extension) {
    return Nuvo::IO::PathUtility::IfAddExtension(path, extension);
}
inline std::string ToNotExtensionAddPNG(const std::string& path) { return ToNotAddExtension(path, ".png"); }

}  // namespace OrvelUI::FilePathUtility
