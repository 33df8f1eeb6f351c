// Fills described records from a document, and reports what does not fit with its place; the rest is used.
#pragma once
#include <string>
#include <string_view>

#include "engine/core/Json.h"
#include "engine/scene/Component.h"

namespace engine {

class ValueReader {
  public:
    // `file` stands before each report.
    explicit ValueReader(std::string f) : file(std::move(f)) {}
    virtual ~ValueReader() = default;

    // What is being filled, for reports, and the component that it belongs to, if any.
    struct Spot {
        std::string name;
        Component* component = nullptr;
    };
    // A short array stands for the members in their order, a text for what the record reads from it.
    void FillRecord(const ValueType& type, void* place, const Json& json, const Spot& spot);

  protected:
    void FillField(const Field& field, void* object, const Json& json, const Spot& spot);
    void FillValue(const ValueType& type, void* place, const Json& json, const Spot& spot);
    void FillList(const ValueType& type, void* place, const Json& json, const Spot& spot);
    virtual void FillReference(const ValueType& type, void* place, const Json& json, const Spot& spot);
    virtual void FillEvent(const ValueType& type, void* place, const Json& json, const Spot& spot);
    void Error(const Json& at, const std::string& what);

    std::string file;
};

// Reads a document below resources/ into a record. False, and a report, when there is none.
bool ReadDocument(std::string_view path, const ValueType& type, void* record);
template <class T>
bool ReadDocument(std::string_view path, T& record) {
    return ReadDocument(path, typeOf<T>, &record);
}

}  // namespace engine
