// A record that is packed into a fixed number of 32-bit words, the first of which carries its kind in its top bits.
// The commands of a drama and the behaviours of a layout's items are lists of them.
#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <stdexcept>
#include <vector>

#include "engine/core/Math.h"

class BitstampFactory;

// A list of words that names an unknown kind, or ends inside a record.
struct BitstampError : std::runtime_error {
    using runtime_error::runtime_error;
};

class Bitstamp {
  public:
    using Word = std::uint32_t;
    using Words = std::span<const Word>;

    virtual ~Bitstamp() = default;
    // The words that it takes, the first one included.
    virtual short UintLength() const = 0;
    // Decodes its fields from exactly so many words.
    virtual void Init(Words raw) = 0;

    // The records of a list, in order. Throws a BitstampError.
    static std::vector<std::unique_ptr<Bitstamp>> CreateFromMeta(Words meta, const BitstampFactory& factory);

    static Word ExtractUint(Word n, Word mask);
    // Stored with half the field's maximum added, not in two's complement.
    static int ExtractInt(Word n, Word mask);
    static bool ExtractBool(Word n, Word mask) { return ExtractUint(n, mask) != 0; }
    // From min, for a field of zeros, to min + range.
    static float ExtractFloat(Word n, Word mask, float min, float range);
    // The whole word as red, green, blue and alpha, whatever the mask.
    static engine::Color ExtractColor(Word n, Word mask);
    // 32 for 0.
    static short countTrailingZeroBits(Word n);
};

// A record of a family whose players derive from Player.
template <class Player>
class BitstampOf : public Bitstamp {
  public:
    // A new object of the class that plays this record.
    virtual std::unique_ptr<Player> ComponentClass() const = 0;
};
