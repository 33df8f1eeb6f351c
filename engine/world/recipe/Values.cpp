/*
 * Computes a recipe's value straight from its text, with no tree in between: each method of the
 * reader takes what it understands off the front of the remaining text and returns the result.
 * Comparison calls Terms, Terms calls Factors and Factors calls Single, so the deeper a method,
 * the tighter its signs bind; Single goes back to Comparison inside brackets. Names are looked up
 * in the Values that Compute was called on. Whatever can't be read or doesn't fit ends the reading
 * with a Mistake.
 */
#include "engine/world/recipe/Values.h"

#include <cctype>
#include <charconv>

#include "engine/world/Geometry.h"
#include "engine/world/Material.h"

namespace engine::recipe {

float Value::Number() const {
    if (color) throw Mistake("a colour stands where a number belongs");
    return number;
}

Color Value::Colour() const {
    if (!color) throw Mistake("a number stands where a colour belongs");
    return *color;
}

// Searches from the back, so the latest value of a name wins. The pointer leads into the vector:
// Set and DropTo can leave it dangling.
const Value* Values::Find(std::string_view name) const {
    for (auto i = named.rbegin(); i != named.rend(); ++i)
        if (i->first == name) return &i->second;
    return nullptr;
}

namespace {

constexpr float Largest = 1e6f;

Value Checked(float number) {
    // Written as a negation so that NaN fails too. This is what stops 1/0, 0/0 and the root of a
    // negative number.
    if (!(std::abs(number) <= Largest)) throw Mistake("a number is out of range");
    return {number};
}

float Chance(float seed) {
    // The fraction is cut off, so 2 and 2.7 give the same chance. The way through a signed integer
    // lets negative seeds wrap round instead of being undefined.
    auto h = std::uint32_t(std::int64_t(seed)) * 2654435761u;
    h = (h ^ h >> 15) * 2246822519u;
    return float((h ^ h >> 13) & 0xffff) / 65535;
}

Value Call(std::string_view name, const std::vector<Value>& with) {
    auto is = [&](std::string_view word, std::size_t count) { return name == word && with.size() == count; };
    auto number = [&](std::size_t i) { return with[i].Number(); };
    if (is("sin", 1)) return {std::sin(number(0) * Degree)};
    if (is("cos", 1)) return {std::cos(number(0) * Degree)};
    if (is("abs", 1)) return {std::abs(number(0))};
    if (is("floor", 1)) return {std::floor(number(0))};
    if (is("sqrt", 1)) return Checked(std::sqrt(number(0)));
    if (is("chance", 1)) return {Chance(number(0))};
    if (is("pow", 2)) return Checked(std::pow(number(0), number(1)));
    if (is("min", 2)) return {std::min(number(0), number(1))};
    if (is("max", 2)) return {std::max(number(0), number(1))};
    if (is("tone", 2)) return {0, Tone(with[0].Colour(), number(1))};
    if (is("alpha", 2)) return {0, with[0].Colour().WithAlpha(number(1))};
    // The first value decides which mix is meant; a second one of the other kind then throws.
    if (is("mix", 3) && with[0].color) return {0, Mix(with[0].Colour(), with[1].Colour(), number(2))};
    if (is("mix", 3)) return Checked(Mix(number(0), number(1), number(2)));
    // The choice wraps round: pick(4,a,b,c) has three to choose from, 4 % 3 is 1, and b comes
    // back. Needing more than one value keeps the remainder from dividing by zero.
    if (name == "pick" && with.size() > 1) return with[1 + std::size_t(std::abs(number(0))) % (with.size() - 1)];
    throw Mistake("nothing is called " + std::string(name) + " and takes " + std::to_string(with.size()) + " values");
}

class Sum {
  public:
    Sum(const Values& v, std::string_view t) : values(v), rest(t) {}

    Value Whole() {
        const Value value = Comparison();
        // Spaces are not skipped, and a second comparison as in 1<2<3 is left over here as well.
        if (!rest.empty()) throw Mistake("can't read " + std::string(rest));
        return value;
    }

  private:
    bool Take(char sign) {
        if (!rest.starts_with(sign)) return false;
        rest.remove_prefix(1);
        return true;
    }

    // Gives 1 or 0, so that a condition can be a factor: (2<3)*5 is 5.
    Value Comparison() {
        const Value left = Terms();
        if (Take('<')) return {float(left.Number() < Terms().Number())};
        if (Take('>')) return {float(left.Number() > Terms().Number())};
        return left;
    }

    // Goes from left to right, so 8-3-2 is 3. A lone colour passes through, because Number is
    // asked for only once a sign follows.
    Value Terms() {
        for (Value value = Factors();;) {
            if (Take('+'))
                value = Checked(value.Number() + Factors().Number());
            else if (Take('-'))
                value = Checked(value.Number() - Factors().Number());
            else
                return value;
        }
    }

    Value Factors() {
        for (Value value = Single();;) {
            if (Take('*'))
                value = Checked(value.Number() * Single().Number());
            else if (Take('/'))
                value = Checked(value.Number() / Single().Number());
            else if (Take('%'))
                value = Checked(std::fmod(value.Number(), Single().Number()));
            else
                return value;
        }
    }

    Value Single() {
        // Calls itself, so a minus binds tighter than a product, and --2 is 2.
        if (Take('-')) return {-Single().Number()};
        if (Take('(')) return Closed(Comparison());
        const bool isColour = Take('#');
        const std::string_view word = Word();
        if (Color color; isColour) {
            if (!Color::Read(word, color)) throw Mistake("no colour: #" + std::string(word));
            return {0, color};
        }
        // Word never returns an empty text, so there is a first character. A sign ends a word, so
        // 1e3 can be read but 1e-3 can't.
        if (float number = 0; !std::isalpha(static_cast<unsigned char>(word[0]))) {
            const auto read = std::from_chars(word.data(), word.data() + word.size(), number);
            if (read.ptr != word.data() + word.size()) throw Mistake("no number: " + std::string(word));
            return Checked(number);
        }
        // Only a bracket makes a word a function, so a named value may share its name with one.
        // Empty brackets fail in Word.
        if (Take('(')) {
            std::vector<Value> with{Comparison()};
            while (Take(',')) with.push_back(Comparison());
            return Closed(Call(word, with));
        }
        if (const Value* found = values.Find(word)) return *found;
        throw Mistake("nothing is called " + std::string(word));
    }

    // The value is worked out before this runs, so the text then stands at the closing bracket.
    Value Closed(Value value) {
        if (!Take(')')) throw Mistake("a bracket is not closed");
        return value;
    }

    std::string_view Word() {
        const auto belongs = [](unsigned char c) { return std::isalnum(c) || c == '.' || c == '_'; };
        const auto word =
            rest.substr(0, std::size_t(std::find_if_not(rest.begin(), rest.end(), belongs) - rest.begin()));
        if (word.empty()) throw Mistake("a value is missing");
        rest.remove_prefix(word.size());
        return word;
    }

    const Values& values;
    std::string_view rest;
};

}  // namespace

Value Values::Compute(std::string_view text) const {
    if (text.size() > 400) throw Mistake("a value is too long");  // which also limits how deep its brackets go
    return Sum(*this, text).Whole();
}

}  // namespace engine::recipe
