// Downloaded tables. What provides them is plugged in by a later folder.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace Lumeria::IMaster {

class IMasterbase {
  public:
    virtual ~IMasterbase() = default;
    // The CSV text of a table by the name of its row class; none keeps the built-in one.
    virtual std::optional<std::string> GetList(const std::string& table) const = 0;
};

// The hook for the downloaded content.
struct MasterbaseSource {
    std::function<bool()> IsInstalled = [] { return false; };
    std::function<std::shared_ptr<const IMasterbase>(const std::string& path)> Load = [](auto&) { return nullptr; };
};

}  // namespace Lumeria::IMaster
