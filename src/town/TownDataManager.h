// Where the town gets its data from: always the server.
#pragma once
#include <string>

namespace ZQ::Town {

class TownDataManagerBase {
  public:
    virtual ~TownDataManagerBase() = default;
    // The model of the main character.
    virtual std::string GetNeliaResourcePath() const = 0;
};

class RemoteTownDataManager final : public TownDataManagerBase {
  public:
    // In the costume that she wears.
    std::string GetNeliaResourcePath() const override;
};

class LocalTownDataManager final : public TownDataManagerBase {
  public:
    // Throws: there is no town without a server.
    std::string GetNeliaResourcePath() const override;
};

}  // namespace ZQ::Town
