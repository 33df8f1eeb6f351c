// Where the asset framework finds the template of a component class.
#pragma once
#include "engine/core/App.h"
#include "engine/core/Describe.h"

namespace GameEngine::Res {

struct PrefabInfo {
    std::string path;
    bool isForceLocal = false, isAsync = true;
};

class GamePrefabPaths {
  public:
    // Both throw std::logic_error: for a class that is registered already, and for one that is not.
    template <class T>
    static void AddViewPath(std::string path, bool isForceLocal = false, bool isAsync = true) {
        if (!Paths().try_emplace(engine::TypeName<T>(), PrefabInfo{std::move(path), isForceLocal, isAsync}).second)
            throw std::logic_error(std::string(engine::TypeName<T>()) + " is registered already");
    }
    template <class T>
    static const PrefabInfo& GetPath() {
        const auto found = Paths().find(engine::TypeName<T>());
        if (found != Paths().end()) return found->second;
        throw std::logic_error(std::string(engine::TypeName<T>()) + " Prefab 没有注册，请在ViewPaths类里面先注册。");
    }

  private:
    static std::map<std::string_view, PrefabInfo>& Paths() { return engine::The<GamePrefabPaths>().viewPathDic; }
    std::map<std::string_view, PrefabInfo> viewPathDic;
};

}  // namespace GameEngine::Res
