/*
 * Keeps two maps in step, from component class to template path and from path back to class.
 * Register fills both and makes the class known by name to the component types; the lookups go
 * through the one shared instance.
 */
#include "content/TemplatePaths.h"

#include "engine/core/App.h"
#include "frame/log/GDebug.h"

namespace ZQ {

TemplatePaths& TemplatePaths::Current() { return engine::The<TemplatePaths>(); }

void TemplatePaths::Register(const char* name, const engine::ComponentClass& type, std::string_view path,
                             bool isForceLocal) {
    // "Production/Cooking/CookingPanel" becomes "Prefabs/Production/Cooking/CookingPanel.prefab",
    // and ClassOf expects this whole form.
    std::string whole = "Prefabs/" + std::string(path) + ".prefab";
    // The first registration of a class stays; a second one is logged and changes neither map.
    if (!paths.try_emplace(&type, Info{whole, isForceLocal}).second) {
        GDebug::Error.LogFormat("A template is registered twice: {0}, {1}", name, path);
        return;
    }
    classes[std::move(whole)] = &type;
    auto& types = engine::The<engine::ComponentTypes>();
    // A name that is already taken keeps its class.
    if (!types.Find(name)) types.Add(name, type);
}

std::string TemplatePaths::GetPath(const engine::ComponentClass& type) {
    auto& paths = Current().paths;
    if (auto found = paths.find(&type); found != paths.end()) return found->second.path;
    GDebug::Fatal.LogFormat("指定のTagは登録されていません。 Tag : {0}", type.describe().name);
    return {};
}

bool TemplatePaths::IsLocal(const engine::ComponentClass& type) {
    auto& paths = Current().paths;
    auto found = paths.find(&type);
    return found != paths.end() && found->second.isForceLocal;
}

const engine::ComponentClass* TemplatePaths::ClassOf(std::string_view path) {
    auto& classes = Current().classes;
    auto found = classes.find(std::string(path));
    return found != classes.end() ? found->second : nullptr;
}

}  // namespace ZQ
