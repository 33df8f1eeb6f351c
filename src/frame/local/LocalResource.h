// Lists of names that are kept on the device, a line each, in a file for each class.
#pragma once
#include <set>
#include <string>

#include "engine/core/App.h"

namespace Nuvo {

class LocalResourceBase {
  public:
    static constexpr const char* ROOT = "Local/";

    const std::string& ClassName() const { return className; }
    std::string PATH() const;
    // What the file lists; nothing when it cannot be read.
    std::set<std::string> Load() const;
    void LoadCache() { mAssets = Load(); }
    const std::set<std::string>& Assets() const { return mAssets; }

  protected:
    explicit LocalResourceBase(std::string name) : className(std::move(name)) { LoadCache(); }
    bool mWrite(const std::string& path, const std::string& contents) const;

  private:
    std::string className;
    std::set<std::string> mAssets;
};

struct LocalResource : LocalResourceBase {
    LocalResource() : LocalResourceBase("LocalResource") {}
    static LocalResource& Ins() { return engine::The<LocalResource>(); }
};

struct LocalSound : LocalResourceBase {
    LocalSound() : LocalResourceBase("LocalSound") {}
    static LocalSound& Ins() { return engine::The<LocalSound>(); }
};

}  // namespace Nuvo
