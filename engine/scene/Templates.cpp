/*
 * Turns paths into template trees that are kept in a map, from which Instantiate makes copies. Get
 * looks in the map first, then for a document, and passes what it finds to Make. Make builds the
 * tree with LayoutReader, or without a usable document puts one component on a single node, its
 * class given by the caller or found by the last part of the path.
 */
#include "engine/scene/Templates.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/LayoutReader.h"

namespace engine {

Templates::Templates()
    : read([](const std::string& path) { return ReadFile(The<Folders>().resources + "/" + path + ".json"); }) {}

static std::string_view WithoutExtension(std::string_view path) {
    return path.ends_with(".prefab") ? path.substr(0, path.size() - 7) : path;
}

FileContent Templates::Document(const std::string& path) const {
    FileContent file = read(path);
    // `derive` is asked only when the file is missing, not when reading ended in another state.
    return file.state == FileState::Missing && derive ? derive(path) : file;
}

Ref<Node> Templates::Get(std::string_view path, const ComponentClass* type) {
    path = WithoutExtension(path);
    if (auto found = templates.find(path); found != templates.end()) {
        // An entry without a node means that Make is still building this path further up the call
        // stack.
        if (!found->second) Report(Severity::Error, "the template " + std::string(path) + " is a part of itself");
        return found->second.get();
    }
    const std::string name(path);
    const FileContent file = name.empty() ? FileContent{} : Document(name);
    return Make(name, file.state == FileState::There ? &file.text : nullptr, type);
}

bool Templates::Has(std::string_view path) const {
    path = WithoutExtension(path);
    return templates.contains(path) || Document(std::string(path)).state == FileState::There;
}

Ref<Node> Templates::Read(std::string_view path, std::string_view text) {
    const std::string name(WithoutExtension(path)), document(text);
    templates.erase(name);
    return Make(name, &document, nullptr);
}

Ref<Node> Templates::Instantiate(std::string_view path, Node& parent, const ComponentClass* type) {
    auto original = Get(path, type);
    return original ? engine::Instantiate(*original, parent) : nullptr;
}

Ref<Node> Templates::Make(const std::string& path, const std::string* text, const ComponentClass* type) {
    const std::string stem = path.substr(path.rfind('/') + 1);
    // The reference stays good while nested calls add other templates, as a std::map doesn't move
    // its elements.
    auto& place = templates[path];  // empty while it is built, so that it can't contain itself
    if (text) {
        try {
            const Json json = Json::Parse(*text);
            LayoutReader reader(*this, path + ".json");
            // Stored before Fill, so a field that refers to this same path finds the tree and not
            // the empty mark.
            place = reader.Build(json, stem);
            reader.Fill();
            return place.get();
        } catch (const JsonError&) {
            ReportFault(path + ".json", std::current_exception());
        }
    }
    if (!type) type = The<ComponentTypes>().Find(stem);
    auto node = std::make_unique<Node>(stem);
    auto component = type ? node->Add(*type) : nullptr;
    if (!component) {
        Report(Severity::Error, "no template " + path);
        // Takes the empty mark away, or the next Get would report a template that contains itself.
        templates.erase(path);
        return nullptr;
    }
    if (layOut) Guarded("layout", component->scope.state, [&] { layOut(*node, *component); });
    place = std::move(node);
    return place.get();
}

}  // namespace engine
