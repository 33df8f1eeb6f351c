// Where the template of a screen or widget lies. Each feature registers its own classes, one line each; with that the
// class can also stand in layout documents, and can be opened before it has a document of its own.
#pragma once
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/scene/ComponentTypes.h"

namespace ZQ {

class TemplatePaths {
  public:
    // Add<CookingPanel>("Production/Cooking/CookingPanel"). A local one is always taken from the built-in content, also
    // when downloaded content is installed: what the player sees before any download.
    template <class T>
    static void Add(std::string_view path, bool isForceLocal = false) {
        Current().Register(T::Describe().name, engine::classOf<T>, path, isForceLocal);
    }

    template <class T>
    static std::string GetPath() {
        return GetPath(engine::classOf<T>);
    }
    // Empty, with a line in the log, when the class is not registered.
    static std::string GetPath(const engine::ComponentClass& type);
    static bool HasPath(const engine::ComponentClass& type) { return Current().paths.contains(&type); }
    static bool IsLocal(const engine::ComponentClass& type);
    // The class whose template that is.
    static const engine::ComponentClass* ClassOf(std::string_view path);

  private:
    struct Info {
        std::string path;
        bool isForceLocal;
    };
    static TemplatePaths& Current();
    void Register(const char* name, const engine::ComponentClass& type, std::string_view path, bool isForceLocal);
    std::unordered_map<const engine::ComponentClass*, Info> paths;
    std::unordered_map<std::string, const engine::ComponentClass*> classes;
};

}  // namespace ZQ
