// The named values of a visual novel. The default part belongs to one game, the system part to all of them.
#pragma once
#include <map>

#include "engine/novel/Book.h"
#include "engine/novel/Bytes.h"

namespace engine::novel {

class Parameters {
  public:
    enum class Part { Default, System };

    // Only what the book declares, with its first values.
    void Reset(const Book& book);
    // What the book declares and is not here yet.
    void Complete(const Book& book);

    void Set(const std::string& name, std::string value) { values[name].text = std::move(value); }
    // False when there is none of that name.
    bool TrySet(const std::string& name, std::string value);
    std::string Get(const std::string& name) const;
    // Puts the values in place of each {name}, so that a label shows them letter for letter.
    std::string Fill(std::string_view text) const;

    void Write(ByteWriter& writer, Part part) const;
    void Read(ByteReader& reader, Part part);

  private:
    struct Value {
        std::string text;
        Part part = Part::Default;
    };
    std::map<std::string, Value> values;
};

}  // namespace engine::novel
