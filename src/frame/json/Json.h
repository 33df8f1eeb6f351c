// Maps JSON text onto described records and back. The server's answers, files beside the game and the texts that some
// requests carry all go through here.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Describe.h"
#include "engine/core/Json.h"
#include "frame/json/Converters.h"
#include "frame/json/Dictionary.h"
#include "frame/json/JsonWriter.h"

namespace GameEngine::GameJson {

// A value whose type only the text knows.
using JsonData = engine::Json;

// Takes such a value over as it is read, for whoever keeps it in another form. An item that is null comes as none.
class IJsonWrapper {
  public:
    virtual ~IJsonWrapper() = default;
    virtual void SetLong(std::int64_t value) = 0;
    virtual void SetDouble(double value) = 0;
    virtual void SetBoolean(bool value) = 0;
    virtual void SetString(std::string value) = 0;
    // Its items follow.
    virtual void BeArray() = 0;
    virtual void Add(std::shared_ptr<IJsonWrapper> item) = 0;
    virtual void BeObject() = 0;
    virtual void Set(const std::string& name, std::shared_ptr<IJsonWrapper> value) = 0;
};
using WrapperFactory = std::function<std::shared_ptr<IJsonWrapper>()>;

class Json {
  public:
    static constexpr int max_nesting_depth = 100;  // of what is written
    static constexpr int max_reading_depth = 512;  // protects the call stack

    // Compact text.
    template <class T>
    static std::string ToJson(const T& value) {
        JsonWriter writer;
        ToJson(value, writer);
        return writer.ToString();
    }
    template <class T>
    static void ToJson(const T& value, JsonWriter& writer) {
        Write(engine::typeOf<T>, &value, writer, 0);
    }

    // A new T; none for a text without a value. Every value must fit its member.
    template <class T>
    static std::shared_ptr<T> ToObject(std::string_view json) {
        std::shared_ptr<T> made;
        Read(json, engine::typeOf<std::shared_ptr<T>>, &made);
        return made;
    }
    static JsonData ToObject(std::string_view json);
    // The factory makes an empty wrapper for each value. None for a text without a value.
    static std::shared_ptr<IJsonWrapper> ToWrapper(const WrapperFactory& factory, std::string_view json);

    // Fills an object that exists: members that the text does not name keep their values, records that it names are
    // filled in place, lists are replaced whole. The whole text is read before the object changes: when this throws,
    // it is as it was. A scalar that its member cannot hold leaves the member empty, and is reported.
    template <class T>
    static void FromJsonOverwrite(std::string_view json, T* obj) {
        Overwrite(json, engine::typeOf<T>.record(), obj);
    }
    template <class T>
    static void FromJsonOverwrite(std::string_view json, const std::shared_ptr<T>& obj) {
        FromJsonOverwrite(json, obj.get());
    }

    template <class T>
    static void RegisterExporter(std::function<void(const T&, JsonWriter&)> exporter) {
        engine::The<Converters>().exporters[&engine::typeOf<T>] = [exporter](const void* value, JsonWriter& writer) {
            exporter(*static_cast<const T*>(value), writer);
        };
    }
    template <class TJson, class TValue>
    static void RegisterImporter(std::function<TValue(TJson)> importer) {
        engine::The<Converters>().importers[{FromScalar<TJson>::token, &engine::typeOf<TValue>}] =
            [importer](const Scalar& scalar, void* place) {
                *static_cast<TValue*>(place) = importer(FromScalar<TJson>::Get(scalar));
            };
    }
    static void UnregisterExporters() { engine::The<Converters>().exporters.clear(); }
    static void UnregisterImporters() { engine::The<Converters>().importers.clear(); }

  private:
    static void Write(const engine::ValueType& type, const void* place, JsonWriter& writer, int depth);
    static void Read(std::string_view json, const engine::ValueType& type, void* place);
    static void Overwrite(std::string_view json, const engine::Description& description, void* object);
};

}  // namespace GameEngine::GameJson
