/*
 * Cuts a list of 32-bit words into records and gives the helpers with which records read their bit
 * fields. CreateFromMeta lets the factory pick a record by its first word, asks it for its length,
 * and decodes it from just that slice before it goes on to the next.
 */
#include "story/bitstamp/Bitstamp.h"

#include <bit>

#include "engine/core/Format.h"
#include "story/bitstamp/BitstampFactory.h"

std::vector<std::unique_ptr<Bitstamp>> Bitstamp::CreateFromMeta(Words meta, const BitstampFactory& factory) {
    std::vector<std::unique_ptr<Bitstamp>> records;
    for (std::size_t at = 0; at < meta.size();) {
        auto record = factory.Create(meta[at]);
        if (!record) throw BitstampError(engine::Format("word {0} begins no known record", int(at)));
        const auto length = std::size_t(record->UintLength());
        if (length > meta.size() - at)
            throw BitstampError(engine::Format("the record at word {0} is cut off", int(at)));
        record->Init(meta.subspan(at, length));
        records.push_back(std::move(record));
        at += length;
    }
    return records;
}

short Bitstamp::countTrailingZeroBits(Word n) { return short(std::countr_zero(n)); }

// The remainder keeps a mask of 0, whose count is 32, from shifting by the full width, which is
// undefined.
Bitstamp::Word Bitstamp::ExtractUint(Word n, Word mask) { return (n & mask) >> (countTrailingZeroBits(mask) % 32); }

// For the mask 0xFF the maximum is 255 and half of it 127, so a stored 0 gives -127, 127 gives 0
// and 255 gives 128.
int Bitstamp::ExtractInt(Word n, Word mask) { return int(ExtractUint(n, mask) - (ExtractUint(mask, mask) >> 1)); }

float Bitstamp::ExtractFloat(Word n, Word mask, float min, float range) {
    const float share = float(ExtractUint(n, mask)) / float(ExtractUint(mask, mask));
    const float scaled = share * range;  // rounded by itself, never fused with the sum
    return scaled + min;
}

engine::Color Bitstamp::ExtractColor(Word n, Word) {
    const auto channel = [n](Word mask) { return ExtractFloat(n, mask, 0, 1); };
    return {channel(0xFF000000), channel(0x00FF0000), channel(0x0000FF00), channel(0x000000FF)};
}
