// One value of the client configuration, read as the caller needs it, with the caller's default for a missing or
// unreadable one.
//
//     const int most = ClientConfig("CoinMax").ToInt(0);
#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "frame/time/Date.h"

namespace Lumeria::IMaster::Config {

class IConfig {
  public:
    // Takes the value now; later tables don't change it.
    explicit IConfig(const std::string& key);

    const std::string& ToString() const { return m_Value; }
    int ToInt(int otherwise = 0) const;
    std::int64_t ToLong(std::int64_t otherwise = 0) const;
    float ToFloat(float otherwise = 0) const;
    double ToDouble(double otherwise = 0) const;
    // "true" in any case and "1" are true, every other text is false; a blank one gives the default.
    bool ToBool(bool otherwise = false) const;
    DateTime ToDate() const;  // MinDate when it is none

    // A value may hold several, separated by "|".
    std::vector<std::string> ToArray() const;
    std::vector<int> ToIntArray(int otherwise = 0) const;
    std::vector<std::int64_t> ToLongArray(std::int64_t otherwise = 0) const;
    std::vector<float> ToFloatArray(float otherwise = 0) const;
    std::vector<double> ToDoubleArray() const;
    std::vector<bool> ToBoolArray() const;
    std::vector<DateTime> ToDateArray() const;
    // Missing parts are 0.
    engine::Vec3 ToVector3() const;
    engine::Vec2 ToVector2() const;
    // To whole numbers, halves to the even one.
    engine::Vec3 ToVector3Int() const;
    engine::Vec2 ToVector2Int() const;

  private:
    std::string m_Value;
};

inline IConfig ClientConfig(const std::string& key) { return IConfig(key); }

}  // namespace Lumeria::IMaster::Config

using Lumeria::IMaster::Config::ClientConfig;
