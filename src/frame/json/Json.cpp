/*
 * Turns JSON text into values and values into JSON text. Where the type is known, Read and
 * Overwrite leave the work to an ObjectReader. Where it is not, ToWrapper walks the tokens and
 * builds a tree of whatever objects the factory makes; ToObject does this with DataWrapper and
 * takes the JsonData out at the end. Write goes the other way, calling itself for each item and
 * member and choosing the form by the kind of the type.
 */
#include "frame/json/Json.h"

#include "frame/json/JsonReader.h"
#include "frame/json/ObjectReader.h"
#include "frame/json/Worded.h"

namespace GameEngine::GameJson {

using engine::Kind;
using engine::ValueType;

void Json::Read(std::string_view json, const ValueType& type, void* place) {
    ObjectReader reader(json, ObjectReader::Misfit::Refuse);
    reader.ReadValue(type, place);
}

void Json::Overwrite(std::string_view json, const engine::Description& description, void* object) {
    // Tested before any of the text is read.
    if (!object) throw JsonException("obj is null.");
    ObjectReader reader(json, ObjectReader::Misfit::Empty);
    reader.Overwrite(description, object);
}

// ---- a value of unknown type ----

using WrapperPtr = std::shared_ptr<IJsonWrapper>;

// Expects the reader on the first token of a value and leaves it on the last one. The loops below
// rely on this: their next Read then finds the following item or the end.
static WrapperPtr ReadValue(const WrapperFactory& factory, JsonReader& reader) {
    const Scalar& value = reader.Value();
    // Comes before the factory call, so a JSON null makes no wrapper, and Add and Set must accept
    // a null pointer.
    if (reader.Token() == JsonToken::Null) return nullptr;
    const WrapperPtr made = factory();
    switch (reader.Token()) {
        case JsonToken::Int:
        case JsonToken::Long:
            made->SetLong(value.whole);
            break;
        case JsonToken::Double:
            made->SetDouble(value.real);
            break;
        case JsonToken::Boolean:
            made->SetBoolean(value.whole != 0);
            break;
        case JsonToken::String:
            made->SetString(std::string(value.text));
            break;
        case JsonToken::ArrayStart:
            made->BeArray();
            while (reader.Read() && reader.Token() != JsonToken::ArrayEnd) made->Add(ReadValue(factory, reader));
            break;
        default:
            made->BeObject();
            while (reader.Read() && reader.Token() != JsonToken::ObjectEnd) {
                // Copied because the reader moves on to the value before the name is used.
                const std::string name(reader.Value().text);
                reader.Read();
                made->Set(name, ReadValue(factory, reader));
            }
    }
    return made;
}

WrapperPtr Json::ToWrapper(const WrapperFactory& factory, std::string_view json) {
    JsonReader reader(json);
    // A text without any token gives null, the same as the text "null".
    return reader.Read() ? ReadValue(factory, reader) : nullptr;
}

namespace {
// Collects one value as JsonData. Children are finished before Add or Set receives them, so their
// data can be moved into the parent instead of copied.
struct DataWrapper : IJsonWrapper {
    void SetLong(std::int64_t value) override { data = value; }
    void SetDouble(double value) override { data = value; }
    void SetBoolean(bool value) override { data = value; }
    void SetString(std::string value) override { data = std::move(value); }
    void BeArray() override { data = JsonData::Array(); }
    void BeObject() override { data = JsonData::Object(); }
    void Add(WrapperPtr item) override { data.Items().push_back(Take(item)); }
    void Set(const std::string& name, WrapperPtr value) override { data.Set(name, Take(value)); }
    static JsonData Take(const WrapperPtr& from) {
        // The cast holds because ToObject's factory makes nothing but DataWrapper. A null pointer
        // stands for JSON null and becomes a default JsonData. The wrapper is left emptied, so it
        // can be taken only once.
        return from ? std::move(static_cast<DataWrapper&>(*from).data) : JsonData();
    }
    JsonData data;
};
}  // namespace

JsonData Json::ToObject(std::string_view json) {
    return DataWrapper::Take(ToWrapper(std::make_shared<DataWrapper>, json));
}

// ---- writing ----

template <class T>
static const T& As(const void* place) {
    return *static_cast<const T*>(place);
}

void Json::Write(const ValueType& type, const void* place, JsonWriter& writer, int depth) {
    // Each list, dictionary or record adds one level: in a record at depth 0, a list member is at
    // 1 and its items are at 2. Records that lead back to themselves through shared pointers
    // therefore end in this exception instead of endless recursion.
    if (depth > max_nesting_depth)
        throw JsonException("Max allowed object depth reached while trying to export from type " +
                            ObjectReader::TypeText(type));
    // Asked at every level, so a registered exporter also serves items and members, and goes
    // before the built-in form of any kind. The lookup is by the address of the ValueType.
    if (auto* converters = Converters::Registered())
        if (auto exporter = converters->exporters.find(&type); exporter != converters->exporters.end())
            return exporter->second(place, writer);
    switch (type.kind) {
        case Kind::Bool:
            return writer.Write(As<bool>(place));
        case Kind::Int:
        case Kind::Enum:
            return writer.Write(As<int>(place));
        case Kind::Long:
            return writer.Write(As<std::int64_t>(place));
        case Kind::Float:
            return writer.Write(double(As<float>(place)));
        case Kind::Double:
            return writer.Write(As<double>(place));
        case Kind::Text:
            return writer.Write(As<std::string>(place));
        case Kind::Reference:
        case Kind::Event:
            // Neither kind has a form in JSON here, but the member's name still appears, with null
            // as its value.
            return writer.Write(nullptr);
        case Kind::Shared:
            // The pointer itself leaves no trace in the text: its target is written in its place,
            // at the same depth.
            if (const void* pointee = type.pointee(place)) return Write(*type.item, pointee, writer, depth);
            return writer.Write(nullptr);
        case Kind::List:
            // A list that does not exist becomes null, while an empty one becomes an empty array.
            if (!type.list->exists(place)) return writer.Write(nullptr);
            writer.WriteArrayStart();
            for (std::size_t i = 0, count = type.list->size(place); i < count; ++i)
                Write(*type.item, type.list->at(place, i), writer, depth + 1);
            return writer.WriteArrayEnd();
        case Kind::Record:
            // Has to come before the object is started, since these records are written as a
            // single value.
            if (Worded::Is(type)) return writer.Write(Worded::Write(type, place));
            writer.WriteObjectStart();
            // The entries of a dictionary become the members of the object, with their keys as
            // names.
            if (auto* dictionary = Dictionary::Of(type.record()))
                dictionary->each(place, [&](const std::string& key, const void* value) {
                    writer.WritePropertyName(key);
                    Write(*dictionary->item, value, writer, depth + 1);
                });
            for (auto& member : type.record().index->Entries()) {
                // Members not marked as written are left out entirely, name included.
                if (!member.field->written) continue;
                writer.WritePropertyName(member.name);
                Write(*member.field->type, member.Place(place), writer, depth + 1);
            }
            return writer.WriteObjectEnd();
    }
}

}  // namespace GameEngine::GameJson
