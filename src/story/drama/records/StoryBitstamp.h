// The record of one command of a drama. Each kind lists its fields once; that list decodes it here, and encodes it in
// the story compiler.
#pragma once
#include <functional>
#include <string_view>

#include "story/bitstamp/Bitstamp.h"
#include "story/drama/DramaEnums.h"

namespace ZQ::Story {

class StoryBehaviour;

struct StoryField {
    enum class Kind { Unsigned, Signed, Flag, Float, StringId };
    const char* name;
    int word;
    Bitstamp::Word mask;
    Kind kind = Kind::Unsigned;
    float min = 0, range = 0;  // of a float
    // Of an enumeration: the value that has this name, or -1.
    int (*valueOf)(std::string_view name) = nullptr;
};

// Is shown every field of a record with its value, and may change the value.
class StoryFields {
  public:
    using Visit = std::function<void(const StoryField& field, double& value)>;
    explicit StoryFields(Visit call) : visit(std::move(call)) {}

    template <class T>
    void operator()(T& member, StoryField field) const {
        if constexpr (std::is_same_v<T, bool>) field.kind = StoryField::Kind::Flag;
        double value;
        if constexpr (std::is_enum_v<T>) {
            field.valueOf = &ValueOf<T>;
            value = int(member);
            visit(field, value);
            member = T(int(value));
        } else {
            value = member;
            visit(field, value);
            member = T(value);
        }
    }

  private:
    template <class E>
    static int ValueOf(std::string_view name) {
        for (auto& known : NamesOf(E{}))
            if (name == known.name) return int(known.value);
        return -1;
    }
    Visit visit;
};

class StoryBitstamp : public BitstampOf<StoryBehaviour> {
  public:
    Story_BitstampType Type{};  // set by the factory

    std::unique_ptr<StoryBehaviour> ComponentClass() const override;
    short UintLength() const override;
    void Init(Words raw) override;
    // In the order in which a script gives them. Reserved bits have no field.
    virtual void Fields(const StoryFields& field) {}
};

}  // namespace ZQ::Story
