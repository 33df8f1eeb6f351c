#include "master/TableFile.h"

#include "engine/core/App.h"

namespace ZQ {

// Texts are found by their keys, so the rows of the features have no ids of their own; they are numbered from here.
constexpr int FirstFeatureTextId = 100'000;

static void AppendFeatureTexts(std::string& table, const std::string& folder) {
    int id = FirstFeatureTextId;
    for (auto& name : engine::ListFiles(folder)) {
        if (!name.ends_with(".csv")) continue;
        const std::string text = engine::ReadFile(folder + "/" + name).text;
        // A row is a line: line breaks within a text are written as \n. The first line names the columns.
        for (std::size_t end = text.find('\n'); end != text.npos;) {
            const std::size_t begin = end + 1;
            end = text.find('\n', begin);
            const std::string_view row = std::string_view(text).substr(begin, end - begin);
            if (!row.empty()) table.append("\n").append(std::to_string(id++)).append(",false,").append(row);
        }
    }
}

engine::FileContent ReadTableFile(const std::string& path) {
    const std::string& resources = engine::The<engine::Folders>().resources;
    auto file = engine::ReadFile(resources + "/" + path);
    if (file.state == engine::FileState::There && path.ends_with("/m_zq_language.csv"))
        AppendFeatureTexts(file.text, resources + "/Texts");
    return file;
}

}  // namespace ZQ
