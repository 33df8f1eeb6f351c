/*
 * Walks a parsed JSON tree and a type's description side by side and writes the values to the
 * memory that the description lays out. FillRecord and FillList take containers apart, FillField
 * finds where a member goes, and FillValue chooses by kind, so they call each other down to the
 * plain values. The spot handed along grows into a path such as "Clip.calls[2]" for the reports. A
 * misfit is reported with its line and column and the walk goes on, while text that fails to parse
 * makes ReadDocument return false.
 */
#include "engine/scene/ValueReader.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/scene/Templates.h"

namespace engine {

void ValueReader::Error(const Json& at, const std::string& what) {
    ReportFault(file + ":" + std::to_string(at.Line()) + ":" + std::to_string(at.Column()),
                std::make_exception_ptr(std::runtime_error(what)));
}

void ValueReader::FillField(const Field& field, void* object, const Json& json, const Spot& spot) {
    // Without a setter the value is written in place, at the field's offset from the object.
    if (!field.set) return FillValue(*field.type, static_cast<char*>(object) + field.offset, json, spot);
    auto read = [&](void* value) { FillValue(*field.type, value, json, spot); };
    if (spot.component)
        Guarded(spot.name, spot.component->scope.state, [&] { field.set(object, EditBy(read)); });
    else
        field.set(object, EditBy(read));
}

void ValueReader::FillValue(const ValueType& type, void* place, const Json& json, const Spot& spot) {
    // Null is dealt with before the kind, so it clears a list or a reference as well as a number.
    if (json.IsNull()) return type.clear(place);
    switch (type.kind) {
        case Kind::Record:
            return FillRecord(type, place, json, spot);
        case Kind::Shared:
            // The same JSON is read again as the inner type, so a document doesn't show that a
            // value is shared.
            return FillValue(*type.item, type.make(place), json, spot);
        case Kind::List:
            return FillList(type, place, json, spot);
        case Kind::Reference:
            return FillReference(type, place, json, spot);
        case Kind::Event:
            return FillEvent(type, place, json, spot);
        default:
            if (json.IsArray() || json.IsObject() || !ReadText(type, place, json.Text()))
                Error(json, spot.name + " can't be " + json.Write(false));
    }
}

void ValueReader::FillRecord(const ValueType& type, void* place, const Json& json, const Spot& spot) {
    const Description& record = type.record();
    if (json.IsArray()) {  // a short form: the members in their order
        // Too long an array is refused before any member is written. A shorter one leaves the
        // later members as they were.
        if (json.Items().size() > record.fields.size())
            return Error(json, spot.name + " has only " + std::to_string(record.fields.size()) + " members");
        for (std::size_t i = 0; i < json.Items().size(); ++i)
            FillField(record.fields[i], place, json.Items()[i],
                      {spot.name + "." + record.fields[i].name, spot.component});
    } else if (json.IsObject()) {
        for (auto& [name, value] : json.Members()) {
            // Starts again at the record for each member, because FindField gets this variable and
            // the field's offset counts from what it then holds.
            void* object = place;
            if (const Field* field = FindField(record, object, name))
                FillField(*field, object, value, {spot.name + "." + name, spot.component});
            else
                Error(value, spot.name + " has no member " + name);
        }
    } else if (!type.read || !type.read(place, json.Text())) {
        Error(json, spot.name + " can't be " + json.Write(false));
    }
}

void ValueReader::FillList(const ValueType& type, void* place, const Json& json, const Spot& spot) {
    if (!json.IsArray()) return Error(json, spot.name + " is a list");
    // Items reach the place only through finish. One that doesn't fit has been added by then, so
    // the later ones keep their index.
    void* items = type.list->begin();
    for (std::size_t i = 0; i < json.Items().size(); ++i)
        FillValue(*type.item, type.list->add(items), json.Items()[i],
                  {spot.name + "[" + std::to_string(i) + "]", spot.component});
    type.list->finish(place, items);
}

void ValueReader::FillReference(const ValueType&, void*, const Json& json, const Spot& spot) {
    Error(json, spot.name + " can't refer to anything here");
}

void ValueReader::FillEvent(const ValueType&, void*, const Json& json, const Spot& spot) {
    Error(json, spot.name + " can't call anything here");
}

bool ReadDocument(std::string_view path, const ValueType& type, void* record) {
    const std::string name = std::string(path) + ".json";
    // The lookup takes the path without ".json"; the longer name serves the reports.
    const FileContent file = The<Templates>().read(std::string(path));
    if (file.state != FileState::There) {
        Report(Severity::Error, "no document " + name);
        return false;
    }
    try {
        // Parsing is over before the filling begins, so broken JSON leaves the record untouched.
        // Misfits inside the record still give true.
        ValueReader(name).FillRecord(type, record, Json::Parse(file.text), {type.record().name});
        return true;
    } catch (const JsonError&) {
        ReportFault(name, std::current_exception());
        return false;
    }
}

}  // namespace engine
