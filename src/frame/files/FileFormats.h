// Where the asset framework keeps its files, and files as what they hold: pictures, digests, records.
#pragma once
#include "engine/core/Describe.h"
#include "engine/media/Sprite.h"

namespace GameEngine::IO::FileManage {

// In the player's folder, in its part for downloads, and among the files that came with the game.
std::string AssetsPathFormat(const std::string& relativePath);
std::string ResourcesPathFormat(const std::string& relativePath);
std::string StreamingPathFormat(const std::string& relativePath);
// Whether a path that came from outside stays within the folder that it is joined to.
bool StaysInside(std::string_view relativePath);

// None, and a line in the log, when the file cannot be read; none too when it holds no picture.
engine::PicturePtr ReadTexture2D(const std::string& filePath);

std::string SHA1(std::string_view text);  // in capitals
std::string SHAToBytes(std::string_view text);

// Calls `add` for each row after the first, which names the members. Throws std::runtime_error where one does not fit.
void ReadRecords(std::string_view csv, const engine::Description& description, const std::function<void*()>& add);
template <class T>
std::vector<T> CsvDecod(std::string_view data) {
    std::vector<T> records;
    ReadRecords(data, T::Describe(), [&] { return &records.emplace_back(); });
    return records;
}

}  // namespace GameEngine::IO::FileManage

namespace Nuvo::ByteUtility {

// None when the bytes are no picture.
inline engine::PicturePtr ToTexture2D(std::string_view bytes) { return engine::Picture::Decode(bytes); }
inline engine::SpritePtr ToSprite(std::string_view bytes) { return engine::MakeSprite(ToTexture2D(bytes)); }

}  // namespace Nuvo::ByteUtility
