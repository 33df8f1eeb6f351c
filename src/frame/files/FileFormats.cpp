/*
 * Joins relative paths to the game's folders and turns raw bytes into pictures, digests and
 * records. The path functions take their folders from the app's shared Folders, while the picture
 * and digest functions build on ReadBytes and GetDataHash. ReadRecords knows no record type
 * itself: `add` gives it a place for each row, and the description leads it to the members.
 */
#include "frame/files/FileFormats.h"

#include "engine/core/Csv.h"
#include "engine/core/Files.h"
#include "frame/files/Digest.h"
#include "frame/files/FileManage.h"

namespace GameEngine::IO::FileManage {

using engine::Folders;
using engine::The;

std::string AssetsPathFormat(const std::string& relativePath) { return The<Folders>().data + "/" + relativePath; }

std::string ResourcesPathFormat(const std::string& relativePath) {
    return AssetsPathFormat("Resources/" + relativePath);
}

std::string StreamingPathFormat(const std::string& relativePath) {
    return The<Folders>().resources + "/" + relativePath;
}

bool StaysInside(std::string_view relativePath) {
    // With the added slashes one search finds the step up anywhere: "..", "../a" and "a/.." all
    // hold "/../" now, while "a..b" passes.
    const std::string path = "/" + std::string(relativePath) + "/";
    return !relativePath.empty() && path.find("/../") == path.npos && path.find('\0') == path.npos;
}

engine::PicturePtr ReadTexture2D(const std::string& filePath) {
    const auto bytes = ReadBytes(filePath);
    return bytes ? engine::Picture::Decode(*bytes) : nullptr;
}

std::string SHA1(std::string_view text) {
    std::string digits = GetDataHash(text);
    for (char& digit : digits) digit = char(std::toupper(digit));
    return digits;
}

std::string SHAToBytes(std::string_view text) {
    const std::string digits = GetDataHash(text);
    std::string bytes;
    // Two digits make one byte: "a9" becomes 0xA9, and the 40 digits of a SHA-1 give 20 bytes.
    for (std::size_t i = 0; i < digits.size(); i += 2) bytes += char(std::stoi(digits.substr(i, 2), nullptr, 16));
    return bytes;
}

void ReadRecords(std::string_view csv, const engine::Description& description, const std::function<void*()>& add) {
    engine::CsvReader reader(csv);
    std::vector<std::string_view> cells;
    // Holds null for a column that the description does not know; its cells are skipped below.
    std::vector<const engine::FieldIndex::Entry*> columns;
    if (reader.Next(cells))
        for (auto name : cells) columns.push_back(description.index->Find(name));
    while (reader.Next(cells)) {
        if (cells.size() < columns.size())
            throw std::runtime_error(engine::Format("line {0} has too few cells", reader.Line()));
        // Added before its cells are read, so a throw leaves a partly filled record with the
        // caller.
        void* record = add();
        for (std::size_t i = 0; i < columns.size(); ++i)
            if (columns[i] && !engine::ReadText(*columns[i]->field->type, columns[i]->Place(record), cells[i]))
                throw std::runtime_error(
                    engine::Format("line {0}: \"{1}\" does not fit {2}", reader.Line(), cells[i], columns[i]->name));
    }
}

}  // namespace GameEngine::IO::FileManage
