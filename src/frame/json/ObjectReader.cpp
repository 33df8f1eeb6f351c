/*
 * Fills described records from JSON text, pulling tokens from the lexer as the type at hand calls
 * for them. ReadValue writes into its place while it reads. Overwrite first turns the text into a
 * list of changes and applies them when all of it has been read, so a broken text costs nothing.
 * Both ways share Value, Items and Assign for the parts, and misfit decides whether most scalars
 * of the wrong type throw or are reported and leave their place cleared.
 */
#include "frame/json/ObjectReader.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Scope.h"
#include "frame/json/Json.h"
#include "frame/json/Worded.h"

namespace GameEngine::GameJson {

using engine::Description;
using engine::FieldIndex;
using engine::Kind;

// Shared pointers do not show: a list of shared records named Item gives List<Item>.
std::string ObjectReader::TypeText(const ValueType& type) {
    switch (type.kind) {
        case Kind::Record:
            return type.record().name;
        case Kind::Shared:
            return TypeText(*type.item);
        case Kind::List:
            return "List<" + TypeText(*type.item) + ">";
        default:
            return std::string(type.name);
    }
}

// Looks through shared pointers; none for a type that holds no record, such as a number or a list.
static const Description* RecordIn(const engine::ValueType& type) {
    if (type.kind == Kind::Record) return &type.record();
    return type.kind == Kind::Shared ? RecordIn(*type.item) : nullptr;
}

// Counts one level for as long as the enclosing call runs, also when it leaves by an exception.
// Objects, lists and skipped values draw on the same count, of which 512 levels pass.
struct ObjectReader::Deeper {
    explicit Deeper(ObjectReader& r) : reader(r) {
        if (++reader.depth > Json::max_reading_depth) throw JsonException("The text is nested too deeply");
    }
    ~Deeper() { --reader.depth; }
    ObjectReader& reader;
};

// ---- the top level ----

void ObjectReader::ReadValue(const ValueType& type, void* place) {
    // Without a value the place is not touched, which is how the caller's pointer stays empty.
    if (!AtTopLevel()) return;
    Value(type, place, nullptr);
    AfterTopLevel();
}

void ObjectReader::Overwrite(const Description& description, void* object) {
    if (!AtTopLevel()) return;
    if (lexer.Peek() == '[')
        throw JsonException(std::string("Type ") + description.name +
                            " can't act as an array,PropertyName:" + description.name);
    const Changes changes = Plan(description);
    // Comes before Apply, so that rubbish after the closing bracket still leaves the object
    // unchanged.
    AfterTopLevel();
    Apply(changes, object);
}

// An object or a list. A text without any value is no failure, and a last number that nothing follows is no value.
bool ObjectReader::AtTopLevel() {
    // Peek leaves the bracket in the text for the method that reads the object or list.
    const char c = lexer.Peek();
    if (c == '{' || c == '[') return true;
    ParserToken token;
    Scalar scalar;
    try {
        if (!lexer.NextToken(token, scalar)) return false;
    } catch (const Lexer::Ended&) {
        return false;
    }
    throw JsonException(token);
}

// The token after the value must be one; what it says does not matter.
void ObjectReader::AfterTopLevel() {
    ParserToken token;
    Scalar scalar;
    try {
        lexer.NextToken(token, scalar);
    } catch (const Lexer::Ended&) {
    }
}

// ---- into new objects ----

void ObjectReader::Value(const ValueType& type, void* place, const Member* member, Order* order) {
    const char c = lexer.Peek();
    if (c != '{' && c != '[') {
        Scalar scalar;
        // Also catches a stray symbol, such as the ']' after the comma in [1,].
        if (!lexer.Read(scalar)) lexer.Unexpected();
        return Assign(type, place, scalar, member);
    }
    // The pointer's record is made first and then read like a plain one; order goes along, so that
    // records in a list share it.
    if (type.kind == Kind::Shared) return Value(*type.item, type.make(place), member, order);
    // A list for a type that is none throws in there, whereas an object for such a type is passed
    // over below.
    if (c == '[') return List(type, place, member);
    if (type.kind != Kind::Record) return Skip();  // none of its names can be a member
    Order own;
    Object(type.record(), place, order ? *order : own);
}

void ObjectReader::Object(const Description& description, void* object, Order& order) {
    Deeper deeper(*this);
    const Dictionary* const dictionary = Dictionary::Of(description);
    lexer.Take('{');
    if (lexer.Take('}')) return;
    std::size_t position = 0;
    do {
        // The position counts unknown names too, so that the slots of order match the places in
        // the text.
        const Member* member = Name(*description.index, order, position++);
        if (dictionary) {
            Entry(*dictionary, object);
            // In a do loop this goes to the condition, so the comma is still taken.
            continue;
        }
        if (!lexer.Take(':')) lexer.Unexpected();
        if (!member) {
            Skip();
        } else if (!member->field->set) {
            Value(*member->field->type, member->Place(object), member);
        } else {
            // A member with a setter has no place to read into, so the reading itself is handed
            // over as a function and a pointer to this lambda. The lambda lives in this block: the
            // pair must not be kept after set returns.
            auto read = [&](void* value) { Value(*member->field->type, value, member); };
            member->field->set(member->Owner(object),
                               {[](void* value, void* r) { (*static_cast<decltype(read)*>(r))(value); }, &read});
        }
    } while (lexer.Take(','));
    if (!lexer.Take('}')) lexer.Unexpected();
}

const ObjectReader::Member* ObjectReader::Name(const FieldIndex& index, Order& order, std::size_t position) {
    if (!lexer.AtString()) lexer.Unexpected();
    // Records in a list tend to name their members in the same order. The first record fills the
    // slots; in the next one the name at position 1 is compared with slot 1 and, when equal, needs
    // no search in the index.
    if (position < order.known && order.members[position] && lexer.TakeName(order.members[position]->name))
        return order.members[position];
    unknown = lexer.String();
    // An unknown name is remembered as none, and the next record looks up its name at that
    // position again.
    const Member* member = index.Find(unknown);
    // Names beyond the slots are looked up each time. A name that differs from the remembered one
    // replaces it.
    if (position < order.members.size()) {
        order.members[position] = member;
        order.known = std::max(order.known, position + 1);
    }
    return member;
}

void ObjectReader::Entry(const Dictionary& dictionary, void* object) {
    const std::string key(unknown);
    if (!lexer.Take(':')) lexer.Unexpected();
    // The entry is added before its value is read, which then goes straight to the new place. No
    // place means that the key is there already: {"a":1,"a":2} throws at the second "a".
    void* place = dictionary.add(object, key);
    if (!place) throw JsonException("An item with the same key has already been added. Key: " + key);
    Value(*dictionary.item, place, nullptr);
}

namespace {
// A list that is being built; it is dropped unless it is put in place.
struct Building {
    // Not copyable, because two owners would drop the same items twice.
    explicit Building(const engine::ListOps& o) : ops(o), items(o.begin()) {}
    Building(const Building&) = delete;
    ~Building() {
        if (items) ops.drop(items);
    }
    // The exchange leaves no items behind, so the destructor does not drop what the list now owns.
    // It can be put in place once.
    void PutInto(void* place) { ops.finish(place, std::exchange(items, nullptr)); }

    const engine::ListOps& ops;
    void* items;
};
}  // namespace

void ObjectReader::MustBeList(const ValueType& type, const Member* member) const {
    // Throws whatever misfit says; only the end of the message differs.
    if (type.kind == Kind::List) return;
    const std::string where =
        misfit == Misfit::Refuse ? " - " : ",PropertyName:" + std::string(member ? member->name : "");
    throw JsonException("Type " + TypeText(type) + " can't act as an array" + where);
}

void ObjectReader::Items(const ValueType& type, void* building, const Member* member) {
    Deeper deeper(*this);
    lexer.Take('[');
    if (lexer.Take(']')) return;
    // One order for all items: what the first record teaches, the others use.
    Order order;
    do {
        const char c = lexer.Peek();
        // Other items, and records with a bracket, get a slot. A scalar in place of a shared
        // record gets none: [{"id":1},null,{"id":2}] makes two records and a report.
        if (type.item->kind != Kind::Shared || c == '{' || c == '[') {
            Value(*type.item, type.list->add(building), member, &order);
            continue;
        }
        // Nobody expects a record that is none in a list.
        Scalar scalar;
        if (!lexer.Read(scalar)) lexer.Unexpected();
        if (scalar.type == JsonToken::Null)
            ReportOnce(type, scalar, member);
        else
            DoesNotFit(type, scalar, member);
    } while (lexer.Take(','));
    if (!lexer.Take(']')) lexer.Unexpected();
}

void ObjectReader::List(const ValueType& type, void* place, const Member* member) {
    MustBeList(type, member);
    // Built apart from the member, so a failure halfway leaves the old list standing.
    Building list(*type.list);
    Items(type, list.items, member);
    list.PutInto(place);
}

void ObjectReader::Skip() {
    // What is passed over is still checked for grammar and depth; a broken part throws although
    // nobody wants its value.
    Deeper deeper(*this);
    Scalar scalar;
    if (lexer.Take('{')) {
        if (lexer.Take('}')) return;
        do {
            if (!lexer.AtString()) lexer.Unexpected();
            lexer.String();
            if (!lexer.Take(':')) lexer.Unexpected();
            Skip();
        } while (lexer.Take(','));
        if (!lexer.Take('}')) lexer.Unexpected();
    } else if (lexer.Take('[')) {
        if (lexer.Take(']')) return;
        do Skip();
        while (lexer.Take(','));
        if (!lexer.Take(']')) lexer.Unexpected();
    } else if (!lexer.Read(scalar)) {
        lexer.Unexpected();
    }
}

// ---- into an object that exists ----

ObjectReader::Changes ObjectReader::Plan(const Description& description) {
    if (auto* dictionary = Dictionary::Of(description)) {
        Order order;
        // The entries go into a dictionary of their own and are merged when applied. The change
        // has no member, which tells Apply to hand it the whole object.
        const auto entries = dictionary->make();
        Object(description, entries.get(), order);
        return {{nullptr, [dictionary, entries](void* held) { dictionary->merge(held, entries.get()); }}};
    }
    Deeper deeper(*this);
    Changes changes;
    Order order;
    lexer.Take('{');
    if (lexer.Take('}')) return changes;
    do {
        // A position past the last slot turns the remembering off: a single object has no
        // successor to profit, so each name is looked up.
        const Member* member = Name(*description.index, order, order.members.size());
        if (!lexer.Take(':')) lexer.Unexpected();
        if (!member)
            Skip();
        else if (auto put = PlanMember(*member))
            changes.push_back({member, std::move(put)});
    } while (lexer.Take(','));
    if (!lexer.Take('}')) lexer.Unexpected();
    // What setters do then depends on the order of the description, not on that of the text.
    std::stable_sort(changes.begin(), changes.end(), [](auto& a, auto& b) { return a.member < b.member; });
    return changes;
}

// How the member gets its new value; nothing when it keeps what it has.
ObjectReader::Putting ObjectReader::PlanMember(const Member& member) {
    const ValueType& type = *member.field->type;
    const char c = lexer.Peek();
    if (c == '{') {
        const Description* record = RecordIn(type);
        // An object for a member that holds no record is read past, and the empty result means no
        // change.
        if (!record) return Skip(), nullptr;
        // The nested text is read now and its changes are carried along; the record they go into
        // is asked for when they are applied.
        return [&type, changes = Plan(*record)](void* place) {
            Apply(changes, type.kind == Kind::Shared ? type.make(place) : place);
        };
    }
    if (c == '[') {
        MustBeList(type, &member);
        // Shared because the returned function must be copyable and a Building is not. If the plan
        // is given up, the last copy drops the items.
        auto list = std::make_shared<Building>(*type.list);
        Items(type, list->items, &member);
        return [list](void* place) { list->PutInto(place); };
    }
    if (type.kind == Kind::Text) {
        std::string text;
        Value(type, &text, &member);
        return [text = std::move(text)](void* place) { *static_cast<std::string*>(place) = text; };
    }
    // These can take nothing from a scalar. Null clears the member quietly; anything else throws
    // or is reported and then clears it too.
    if (type.kind == Kind::Shared || type.kind == Kind::List || (type.kind == Kind::Record && !Worded::Is(type))) {
        Scalar scalar;
        if (!lexer.Read(scalar)) lexer.Unexpected();
        if (scalar.type != JsonToken::Null) DoesNotFit(type, scalar, &member);
        return type.clear;
    }
    // Converts the scalar into a local value at once, so that whatever can throw does so before
    // the object changes. Only the copy waits for Apply.
    const auto plan = [&](auto value) -> Putting {
        Value(type, &value, &member);
        return [value, &type](void* place) { type.copy(place, &value); };
    };
    // The sample fixes the C++ type of the local value. It must be the one that Assign stores for
    // this kind, since that writes through an untyped pointer.
    switch (type.kind) {
        case Kind::Bool:
            return plan(false);
        case Kind::Float:
            return plan(0.0f);
        case Kind::Double:
            return plan(0.0);
        case Kind::Int:
        case Kind::Enum:
            return plan(0);
        // Long, and records that are read from a word. Those are read into the same eight bytes
        // and have to fit them.
        default:
            return plan(std::int64_t());
    }
}

void ObjectReader::Apply(const Changes& changes, void* object) {
    for (auto& [member, put] : changes) {
        // The merge of a dictionary, the one change of its plan.
        if (!member) {
            put(object);
            continue;
        }
        if (!member->field->set) {
            put(member->Place(object));
            continue;
        }
        try {
            // The setter's context is an untyped pointer without const; the function behind it is
            // called, not altered.
            auto context = const_cast<Putting*>(&put);
            member->field->set(member->Owner(object),
                               {[](void* value, void* p) { (*static_cast<Putting*>(p))(value); }, context});
        } catch (...) {  // it costs this member, not those after it
            engine::ReportFault(member->name, std::current_exception());
        }
    }
}

// ---- scalars ----

template <class T>
static bool Store(void* place, T value) {
    *static_cast<T*>(place) = value;
    return true;
}

// False for float, enum, records and lists, and for null with every type, so importers are asked
// first in those cases.
static bool IsOfType(const engine::ValueType& type, JsonToken token) {
    switch (type.kind) {
        case Kind::Int:
            return token == JsonToken::Int;
        case Kind::Long:
            return token == JsonToken::Long;
        case Kind::Double:
            return token == JsonToken::Double;
        case Kind::Text:
            return token == JsonToken::String;
        case Kind::Bool:
            return token == JsonToken::Boolean;
        default:
            return false;
    }
}

void ObjectReader::Assign(const ValueType& type, void* place, const Scalar& scalar, const Member* member) {
    // An importer goes before the built-in conversions, but not where the scalar already has the
    // member's own type.
    if (converters && !IsOfType(type, scalar.type))
        if (auto importer = converters->importers.find({scalar.type, &type}); importer != converters->importers.end())
            return importer->second(scalar, place);
    switch (scalar.type) {
        case JsonToken::Int:
            if (AssignWhole(type, place, scalar.whole)) return;
            break;
        case JsonToken::String:
            if (type.kind == Kind::Text) {
                static_cast<std::string*>(place)->assign(scalar.text);
                return;
            }
            // A word that cannot be read goes on to DoesNotFit, which throws for it in either
            // mode.
            if (Worded::Is(type) && type.read(place, scalar.text)) return;
            break;
        case JsonToken::Long:
            // A number of this size is not squeezed into an int, nor turned into a float or
            // double: for those it is a misfit.
            if (type.kind == Kind::Long) return void(Store(place, scalar.whole));
            if (type.kind == Kind::Text) return void(Store(place, std::to_string(scalar.whole)));
            break;
        case JsonToken::Double:
            if (AssignReal(type, place, scalar.real)) return;
            break;
        case JsonToken::Boolean:
            if (type.kind == Kind::Bool) return void(Store(place, scalar.whole != 0));
            break;
        default:
            return AssignNull(type, place, member);
    }
    // Reached by whatever found no conversion. If this returns instead of throwing, the place is
    // cleared.
    DoesNotFit(type, scalar, member);
    type.clear(place);
}

void ObjectReader::AssignNull(const ValueType& type, void* place, const Member* member) {
    // An enum has no empty state to fall back on here, so null throws in either mode; other types
    // are cleared.
    if (type.kind == Kind::Enum)
        throw JsonException("Can't assign null to an instance of type " + std::string(type.name) +
                            (misfit == Misfit::Empty && member ? ",PropertyName:" + std::string(member->name) : ""));
    type.clear(place);
}

bool ObjectReader::AssignWhole(const ValueType& type, void* place, std::int64_t whole) {
    switch (type.kind) {
        case Kind::Int:
        case Kind::Enum:
            // An enum takes the number as it is, without a check that one of its names has it.
            return Store(place, int(whole));
        case Kind::Long:
            return Store(place, whole);
        case Kind::Bool:
            // Any number but 0 is true.
            return Store(place, whole != 0);
        case Kind::Float:
            return Store(place, float(whole));
        case Kind::Double:
            return Store(place, double(whole));
        case Kind::Text:
            return Store(place, std::to_string(whole));
        default:
            return false;
    }
}

bool ObjectReader::AssignReal(const ValueType& type, void* place, double real) {
    switch (type.kind) {
        case Kind::Int: {
            // 2.5 gives 2 and 3.5 gives 4. The range is checked after rounding and before the
            // cast, which is undefined outside it: 2147483647.4 passes, 2147483647.5 rounds up and
            // throws.
            const double rounded = std::nearbyint(real);  // halves to the even neighbour
            if (rounded < INT32_MIN || rounded > INT32_MAX)
                throw JsonException("The number " + GeneralText(real) + " is too large for an int");
            return Store(place, int(rounded));
        }
        case Kind::Float:
            return Store(place, float(real));
        case Kind::Double:
            return Store(place, real);
        case Kind::Text:
            return Store(place, GeneralText(real));
        // Long, enum and bool take no real number, not even a whole one like 2.0.
        default:
            return false;
    }
}

// Texts may be secrets; only one that is a number is shown.
static std::string Shown(const Scalar& scalar) {
    switch (scalar.type) {
        case JsonToken::Int:
        case JsonToken::Long:
            return std::to_string(scalar.whole);
        case JsonToken::Double:
            return GeneralText(scalar.real);
        case JsonToken::Boolean:
            return scalar.whole ? "true" : "false";
        case JsonToken::Null:
            return "null";
        default:
            // Judged by characters alone: at most 11 of them, all digits, signs or points. "12.5"
            // is shown, "abc" becomes three dots.
            return scalar.text.size() < 12 && scalar.text.find_first_not_of("0123456789+-.") == scalar.text.npos
                       ? std::string(scalar.text)
                       : "...";
    }
}

void ObjectReader::DoesNotFit(const ValueType& type, const Scalar& scalar, const Member* member) {
    // Indexed by the number of the token, so it must follow the order of JsonToken; the first six
    // are no scalars.
    static constexpr const char* names[] = {"", "", "", "", "", "", "int", "long", "double", "string", "bool", "null"};
    // Wrong in either mode: a word that its type does not know, and for an enum everything but a
    // Long, which is merely reported when misfit allows it.
    const bool isWrong =
        type.kind == Kind::Enum ? scalar.type != JsonToken::Long : Worded::Is(type) && scalar.type == JsonToken::String;
    if (misfit == Misfit::Refuse || isWrong)
        throw JsonException("Can't assign value '" + Shown(scalar) + "' (type " + names[int(scalar.type)] +
                            ") to type " + TypeText(type));
    ReportOnce(type, scalar, member);
}

void ObjectReader::ReportOnce(const ValueType& type, const Scalar& scalar, const Member* member) {
    // One report for each member, so a bad field in a thousand records gives one line. Values
    // without a member, such as dictionary entries, share the empty pointer and thus a single
    // report.
    if (std::find(reported.begin(), reported.end(), member) != reported.end()) return;
    reported.push_back(member);
    engine::Report(engine::Severity::Error, "JSON: " + std::string(member ? member->name : "a value") + " (" +
                                                TypeText(type) + ") cannot hold '" + Shown(scalar) + "'");
}

}  // namespace GameEngine::GameJson
