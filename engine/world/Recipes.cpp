/*
 * Cooks recipes into template documents and models, and keeps both by path until Forget.
 */
#include "engine/world/Recipes.h"

#include <charconv>

#include "engine/world/recipe/Cook.h"

namespace engine {

Recipes::Recipes() : read(&ReadResource) {}

const Recipes::Cooked* Recipes::Find(const std::string& path) {
    // Entries of the map stay where they are as others come, so the pointer holds until Forget. A
    // missing file is not remembered and is read again next time.
    if (auto found = known.find(path); found != known.end()) return &found->second;
    const FileContent file = read(path + ".model");
    if (file.state != FileState::There) return nullptr;
    recipe::Cook cook(path, read);
    std::string document = cook.Make(file.text).Write(false);
    return &(known[path] = {std::move(document), std::move(cook.models)});
}

FileContent Recipes::Document(const std::string& path) {
    const Cooked* cooked = Find(path);
    return cooked ? FileContent{FileState::There, cooked->document} : FileContent{};
}

std::optional<Model> Recipes::FindModel(std::string_view path) {
    const auto mark = path.find('#');
    // Without a readable number this stays 0, the root; an index past the last model gives
    // nothing.
    std::size_t index = 0;
    if (mark != path.npos) std::from_chars(path.data() + mark + 1, path.data() + path.size(), index);
    const Cooked* cooked = Find(std::string(path.substr(0, mark)));
    if (!cooked || index >= cooked->models.size()) return std::nullopt;
    return cooked->models[index];
}

}  // namespace engine
