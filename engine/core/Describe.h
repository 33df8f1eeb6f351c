// C++ cannot list a class's members, so a class lists them once. That list serves the server's JSON, the local records,
// the CSV tables and the layouts: their readers are ordinary code over the static table that it builds.
//
//     struct PlayerGoodsInfo {                            // in the header
//         int ID = 0;
//         DESCRIBED
//     };
//     DESCRIBE(PlayerGoodsInfo, ID)                       // in the source file; (member, setter) where a member has
//                                                         // effects, (member, , NotWritten) where it is only read
//     DESCRIBE_MORE(MGoods, IMData, name, price)          // for one that inherits
//     DESCRIBE_LAYOUT(ShopPanel, ViewPanel, FIELDS(list), ACTIONS(OnBuy))      // for a component
//
//     enum class EColor { Red, Green };                   // in the header
//     DESCRIBED_ENUM(EColor)
//     DESCRIBE_ENUM(EColor, Red, Green)                   // in the source file
#pragma once
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/List.h"
#include "engine/core/Macros.h"
#include "engine/core/Ref.h"

namespace engine {

enum class Kind : std::uint8_t { Bool, Int, Long, Float, Double, Text, Enum, Record, Shared, List, Reference, Event };

struct Description;
struct ValueType;
struct ComponentClass;
class EventBase;

struct EnumName {
    const char* name;
    int value;
};
using EnumNames = std::span<const EnumName>;

// How to fill and read a list of any kind. A new list is built apart and then put in place, so whoever holds the old
// one keeps it.
struct ListOps {
    void* (*begin)();
    void* (*add)(void* building);  // the place of a new item
    void (*finish)(void* place, void* building);
    void (*drop)(void* building);
    bool (*exists)(const void* place);
    std::size_t (*size)(const void* place);
    const void* (*at)(const void* place, std::size_t index);
};

struct ValueType {
    Kind kind;
    std::string_view name = {};                                  // of a scalar, for messages
    const ValueType* item = nullptr;                             // Shared, List; Event: of its live value
    const Description& (*record)() = nullptr;                    // Record
    bool (*read)(void* place, std::string_view text) = nullptr;  // Record: one that can be written as a text
    EnumNames (*names)() = nullptr;                              // Enum
    void* (*make)(void* place) = nullptr;                        // Shared: the pointee, made when there is none
    const void* (*pointee)(const void*) = nullptr;               // Shared: the pointee or null
    void (*clear)(void* place) = nullptr;                        // to none, or to the type's empty value
    void (*copy)(void* to, const void* from) = nullptr;
    const ListOps* list = nullptr;
    bool (*bind)(void* place, Object* object) = nullptr;  // Reference: false when the object does not fit
    Object* (*referred)(const void* place) = nullptr;     // Reference
    const ComponentClass* (*wanted)() = nullptr;          // Reference: the class that it asks for; none for a node
    EventBase* (*event)(void* place) = nullptr;           // Event
};

// The reader edits a copy of the member and hands it to the setter.
struct Editing {
    void (*read)(void* value, void* context);
    void* context;
};
template <class F>  // by a call that gets the place of the value; it must outlive the result
Editing EditBy(F& call) {
    return {[](void* value, void* context) { (*static_cast<F*>(context))(value); }, &call};
}

struct Field {
    const char* name;
    std::uint32_t offset;
    const ValueType* type;
    void (*set)(void* object, const Editing& editing) = nullptr;
    bool written = true;
};

// All members of a record and of those that it inherits from, its own first, found by name.
class FieldIndex {
  public:
    struct Entry {
        const Field* field;
        std::string_view name;
        std::uint32_t owner;  // where the part that declares the member begins in the whole object

        void* Owner(void* object) const { return static_cast<char*>(object) + owner; }
        void* Place(void* object) const { return static_cast<char*>(object) + owner + field->offset; }
        const void* Place(const void* object) const { return Place(const_cast<void*>(object)); }
    };
    explicit FieldIndex(const Description& description);
    const Entry* Find(std::string_view name) const {
        for (std::size_t i = Hash(name) & (slots.size() - 1); slots[i]; i = (i + 1) & (slots.size() - 1))
            if (entries[slots[i] - 1u].name == name) return &entries[slots[i] - 1u];
        return nullptr;
    }
    const std::vector<Entry>& Entries() const { return entries; }

  private:
    static std::size_t Hash(std::string_view name) {
        std::uint32_t hash = 2166136261u;
        for (char c : name) hash = (hash ^ (unsigned char)c) * 16777619u;
        return hash ^ hash >> 15;
    }
    std::vector<Entry> entries;
    std::vector<std::uint16_t> slots;
};

// A constant from a layout, or the live value of the control that calls.
struct Argument {
    Kind kind;
    std::string text = {};
    Ref<Object> object = {};  // of a reference
};

struct Action {
    const char* name;
    // False when the argument does not fit; then nothing was called.
    bool (*call)(void* object, const Argument* argument);
    bool wantsArgument;
    const ValueType* argument;
};

// How a component class is made, and which frame calls it overrides.
struct ComponentClass {
    const Description& (*describe)();
    std::unique_ptr<Component> (*create)();  // none for a class that cannot be made without arguments
    bool fixedUpdate, update, lateUpdate;
};

struct Description {
    const char* name;
    const Description* base = nullptr;
    void* (*toBase)(void*) = nullptr;
    std::span<const Field> fields = {};
    std::span<const Action> actions = {};
    // Of a component: the described part of an object, and its class.
    void* (*fromComponent)(Component*) = nullptr;
    const ComponentClass* component = nullptr;
    std::shared_ptr<const FieldIndex> index = {};  // made when the description is complete

    Description Complete() && {
        index = std::make_shared<FieldIndex>(*this);
        return std::move(*this);
    }
};

// The member of that name in the record or in one that it inherits from; `object` then points at its owner.
const Field* FindField(const Description& description, void*& object, std::string_view name);
const Action* FindAction(const Description& description, void*& object, std::string_view name);

// A CSV cell, a number in a layout, a constant argument. False when it does not fit; the place is then unchanged.
// Numbers are read the same way whatever the system's language. An enumeration takes its name or its number.
bool ReadText(const ValueType& type, void* place, std::string_view text);
bool ReadArgument(const ValueType& type, void* place, const Argument& argument);
// The opposite, for scalars: what ReadText reads back.
std::string WriteText(const ValueType& type, const void* place);

// The name of an enumeration's value; its number where it has none.
template <class E>
    requires std::is_enum_v<E>
std::string NameOf(E value) {
    for (auto& name : NamesOf(value))
        if (name.value == int(value)) return name.name;
    return std::to_string(int(value));
}

// ---- the types that members can have ----

template <class T>
struct Typing;
template <class T>
inline constexpr ValueType typeOf = Typing<T>::value;

// As the compiler writes it, with its namespace.
template <class T>
constexpr std::string_view TypeName() {
    constexpr std::string_view all = __PRETTY_FUNCTION__;
    const std::size_t from = all.find("T = ") + 4;
    return all.substr(from, all.size() - from - 1);
}

template <class T>
void ClearValue(void* place) {
    *static_cast<T*>(place) = T();
}
template <class T>
void CopyValue(void* to, const void* from) {
    *static_cast<T*>(to) = *static_cast<const T*>(from);
}

#define D_SCALAR(T, K, N)                                                                                           \
    template <>                                                                                                     \
    struct Typing<T> {                                                                                              \
        static constexpr ValueType value{.kind = Kind::K, .name = N, .clear = ClearValue<T>, .copy = CopyValue<T>}; \
    };
D_SCALAR(bool, Bool, "bool")
D_SCALAR(int, Int, "int")
D_SCALAR(std::int64_t, Long, "long")
D_SCALAR(float, Float, "float")
D_SCALAR(double, Double, "double")
D_SCALAR(std::string, Text, "string")
#undef D_SCALAR

template <class T>
    requires std::is_enum_v<T>
struct Typing<T> {
    static_assert(sizeof(T) == sizeof(int));
    static constexpr ValueType value{.kind = Kind::Enum,
                                     .name = TypeName<T>(),
                                     .names = [] { return NamesOf(T()); },
                                     .clear = ClearValue<T>,
                                     .copy = CopyValue<T>};
};

// A record that has a static Read(text, record) can be given as one text: a colour as "#rrggbb".
template <class T>
constexpr auto TextReaderOf() -> bool (*)(void*, std::string_view) {
    if constexpr (requires(std::string_view text, T& t) { T::Read(text, t); })
        return [](void* place, std::string_view text) { return T::Read(text, *static_cast<T*>(place)); };
    else
        return nullptr;
}
template <class T>
    requires requires { T::Describe(); }
struct Typing<T> {
    static constexpr ValueType value = [] {
        ValueType type{.kind = Kind::Record, .record = &T::Describe, .read = TextReaderOf<T>()};
        if constexpr (std::is_copy_assignable_v<T>) {  // others are only held by pointers
            type.clear = ClearValue<T>;
            type.copy = CopyValue<T>;
        }
        return type;
    }();
};

template <class T>
struct Typing<std::shared_ptr<T>> {
    using Pointer = std::shared_ptr<T>;
    static constexpr ValueType value{
        .kind = Kind::Shared,
        .item = &typeOf<T>,
        .make = [](void* p) -> void* {
            auto& s = *static_cast<Pointer*>(p);
            if (!s) s = std::make_shared<T>();
            return s.get();
        },
        .pointee = [](const void* p) -> const void* { return static_cast<const Pointer*>(p)->get(); },
        .clear = ClearValue<Pointer>,
        .copy = CopyValue<Pointer>};
};

template <class L, class T>
struct ListTyping {
    using Items = std::vector<T>;
    static const Items& In(const void* place) {
        if constexpr (std::is_same_v<L, Items>)
            return *static_cast<const Items*>(place);
        else
            return **static_cast<const L*>(place);
    }
    static constexpr ListOps ops{.begin = []() -> void* { return new Items; },
                                 .add = [](void* b) -> void* { return &static_cast<Items*>(b)->emplace_back(); },
                                 .finish =
                                     [](void* place, void* b) {
                                         std::unique_ptr<Items> items(static_cast<Items*>(b));
                                         *static_cast<L*>(place) = L(std::move(*items));
                                     },
                                 .drop = [](void* b) { delete static_cast<Items*>(b); },
                                 .exists =
                                     [](const void* place) {
                                         if constexpr (std::is_same_v<L, Items>)
                                             return true;
                                         else
                                             return bool(*static_cast<const L*>(place));
                                     },
                                 .size = [](const void* place) { return In(place).size(); },
                                 .at = [](const void* place, std::size_t i) -> const void* { return &In(place)[i]; }};
    static constexpr ValueType value{
        .kind = Kind::List, .item = &typeOf<T>, .clear = ClearValue<L>, .copy = CopyValue<L>, .list = &ops};
};
template <class T>
struct Typing<std::vector<T>> : ListTyping<std::vector<T>, T> {
    static_assert(!std::is_same_v<T, bool>, "a list of flags is a std::vector<int>");
};
template <class T>
struct Typing<List<T>> : ListTyping<List<T>, T> {};

Object* FirstComponent(Object* node, bool (*fits)(Object*));  // on the node itself, in order

template <class T>
struct ClassOf;  // of a component

template <class T>
struct Typing<Ref<T>> {  // a component, or the first fitting one on a node
    static constexpr ValueType value{.kind = Kind::Reference,
                                     .clear = ClearValue<Ref<T>>,
                                     .copy = CopyValue<Ref<T>>,
                                     .bind =
                                         [](void* place, Object* o) {
                                             auto fits = [](Object* x) { return dynamic_cast<T*>(x) != nullptr; };
                                             if (o && !fits(o)) o = FirstComponent(o, fits);
                                             if (!o) return false;
                                             *static_cast<Ref<T>*>(place) = Ref<T>(dynamic_cast<T*>(o), Ref<Object>(o));
                                             return true;
                                         },
                                     .referred = [](const void* place) -> Object* {
                                         return dynamic_cast<Object*>(static_cast<const Ref<T>*>(place)->Get());
                                     },
                                     .wanted = []() -> const ComponentClass* { return ClassOf<T>::Get(); }};
};

// ---- members with a setter, and actions ----

template <auto Member>
struct Via;
template <class Self, class V, V Self::*Member>
struct Via<Member> {
    template <auto Setter>
    static void Set(void* object, const Editing& editing) {
        auto& self = *static_cast<Self*>(object);
        V value = self.*Member;
        editing.read(&value, editing.context);
        (self.*Setter)(std::move(value));
    }
};

struct NotWritten {};
constexpr bool Written() { return true; }
constexpr bool Written(NotWritten) { return false; }
constexpr std::nullptr_t Last(std::nullptr_t) { return nullptr; }
template <class T>
constexpr T Last(std::nullptr_t, T last) {
    return last;
}

template <auto Method>
struct Calling;
template <class C, class R, R (C::*Method)()>
struct Calling<Method> {
    static constexpr const ValueType* argument = nullptr;
    static bool Call(void* o, const Argument* a) {  // an argument that nobody asked for is dropped
        static_cast<void>((static_cast<C*>(o)->*Method)());
        return true;
    }
};
template <class C, class R, class A, R (C::*Method)(A)>
struct Calling<Method> {
    static constexpr const ValueType* argument = &typeOf<std::decay_t<A>>;
    static bool Call(void* o, const Argument* a) {
        std::decay_t<A> value{};
        if (!a || !ReadArgument(*argument, &value, *a)) return false;
        static_cast<void>((static_cast<C*>(o)->*Method)(std::move(value)));
        return true;
    }
};

}  // namespace engine

#define DESCRIBED \
  public:         \
    static const engine::Description& Describe();

#define D_FIELD(x) D_CAT(D_FIELD_, D_IS_PAIR(x))(x)
#define D_FIELD_0(f) engine::Field{#f, offsetof(Self, f), &engine::typeOf<decltype(Self::f)>},
#define D_FIELD_1(p) D_FIELD_VIA p
#define D_FIELD_VIA(f, setter, ...)                                                               \
    engine::Field{#f, offsetof(Self, f), &engine::typeOf<decltype(Self::f)>, D_SETTER(f, setter), \
                  engine::Written(__VA_OPT__(engine::__VA_ARGS__{}))},
#define D_SETTER(f, ...) engine::Last(nullptr __VA_OPT__(, &engine::Via<&Self::f>::template Set<&Self::__VA_ARGS__>))
#define D_ACTION(f)                                                                                      \
    engine::Action{#f, &engine::Calling<&Self::f>::Call, engine::Calling<&Self::f>::argument != nullptr, \
                   engine::Calling<&Self::f>::argument},
#define FIELDS(...) \
    __VA_OPT__(static constexpr engine::Field fieldList[] = {D_EACH(D_FIELD, __VA_ARGS__)}; d.fields = fieldList;)
#define ACTIONS(...) \
    __VA_OPT__(static constexpr engine::Action actionList[] = {D_EACH(D_ACTION, __VA_ARGS__)}; d.actions = actionList;)

#define DESCRIBE(T, ...)                                    \
    const engine::Description& T::Describe() {              \
        using Self [[maybe_unused]] = T;                    \
        static const engine::Description description = [] { \
            engine::Description d{#T};                      \
            FIELDS(__VA_ARGS__)                             \
            return std::move(d).Complete();                 \
        }();                                                \
        return description;                                 \
    }
#define D_BASE(Base)            \
    d.base = &Base::Describe(); \
    d.toBase = [](void* o) -> void* { return static_cast<Base*>(static_cast<Self*>(o)); };
#define DESCRIBE_MORE(T, Base, ...)                         \
    const engine::Description& T::Describe() {              \
        using Self [[maybe_unused]] = T;                    \
        static const engine::Description description = [] { \
            engine::Description d{#T};                      \
            D_BASE(Base)                                    \
            FIELDS(__VA_ARGS__)                             \
            return std::move(d).Complete();                 \
        }();                                                \
        return description;                                 \
    }
#define DESCRIBE_LAYOUT(T, Base, Fields, Actions)                                                                 \
    const engine::Description& T::Describe() {                                                                    \
        using Self [[maybe_unused]] = T;                                                                          \
        static const engine::Description description = [] {                                                       \
            engine::Description d{#T};                                                                            \
            D_BASE(Base)                                                                                          \
            Fields Actions d.fromComponent = [](engine::Component* c) -> void* { return static_cast<Self*>(c); }; \
            d.component = &engine::classOf<Self>;                                                                 \
            return std::move(d).Complete();                                                                       \
        }();                                                                                                      \
        return description;                                                                                       \
    }

#define DESCRIBED_ENUM(E) engine::EnumNames NamesOf(E);
#define D_ENUM(v) engine::EnumName{#v, int(Self::v)},
#define DESCRIBE_ENUM(E, ...)                                                      \
    engine::EnumNames NamesOf(E) {                                                 \
        using Self = E;                                                            \
        static constexpr engine::EnumName names[] = {D_EACH(D_ENUM, __VA_ARGS__)}; \
        return names;                                                              \
    }
