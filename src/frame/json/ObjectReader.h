// Reads JSON text into described objects, in one pass over the text. New objects and lists are filled as they are read,
// because nobody sees them yet; what an existing object is to take over is kept until the text proved to be right.
#pragma once
#include <array>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Describe.h"
#include "frame/json/Converters.h"
#include "frame/json/Dictionary.h"
#include "frame/json/Lexer.h"

namespace GameEngine::GameJson {

class ObjectReader {
  public:
    // What to do with a scalar that a member cannot hold: throw, or leave the member empty and report it.
    enum class Misfit { Refuse, Empty };
    ObjectReader(std::string_view json, Misfit m) : lexer(json), misfit(m) {}

    void ReadValue(const engine::ValueType& type, void* place);
    void Overwrite(const engine::Description& description, void* object);

    // For messages.
    static std::string TypeText(const engine::ValueType& type);

  private:
    using ValueType = engine::ValueType;
    using Member = engine::FieldIndex::Entry;

    // The members of the object before, in their order: a list's objects mostly look alike.
    struct Order {
        std::array<const Member*, 64> members;
        std::size_t known = 0;
    };
    // Puts a member's new value in its place, once.
    using Putting = std::function<void(void* place)>;
    struct Change {
        const Member* member;  // none for the entries of a dictionary
        Putting put;
    };
    using Changes = std::vector<Change>;

    bool AtTopLevel();
    void AfterTopLevel();

    void Value(const ValueType& type, void* place, const Member* member, Order* order = nullptr);
    void Object(const engine::Description& description, void* object, Order& order);
    void List(const ValueType& type, void* place, const Member* member);
    void Entry(const Dictionary& dictionary, void* object);
    void MustBeList(const ValueType& type, const Member* member) const;
    void Items(const ValueType& type, void* building, const Member* member);
    const Member* Name(const engine::FieldIndex& index, Order& order, std::size_t position);
    void Skip();

    Changes Plan(const engine::Description& description);
    Putting PlanMember(const Member& member);
    static void Apply(const Changes& changes, void* object);

    void Assign(const ValueType& type, void* place, const Scalar& scalar, const Member* member);
    void AssignNull(const ValueType& type, void* place, const Member* member);
    bool AssignWhole(const ValueType& type, void* place, std::int64_t whole);
    bool AssignReal(const ValueType& type, void* place, double real);
    void DoesNotFit(const ValueType& type, const Scalar& scalar, const Member* member);
    void ReportOnce(const ValueType& type, const Scalar& scalar, const Member* member);

    struct Deeper;
    Lexer lexer;
    Misfit misfit;
    const Converters* converters = Converters::Registered();
    std::string_view unknown;  // the last name that was no member's, until the next string
    int depth = 0;
    std::vector<const Member*> reported;
};

}  // namespace GameEngine::GameJson
