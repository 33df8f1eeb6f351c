// Knows the 26 kinds of commands of a drama: their records, their lengths, and who plays them.
#pragma once
#include "story/bitstamp/BitstampFactory.h"
#include "story/drama/records/StoryBitstamp.h"

namespace ZQ::Story {

class Story_BitstampFactory final : public BitstampFactory {
  public:
    static constexpr Bitstamp::Word cmdMask = 0xFFC00000;

    std::unique_ptr<Bitstamp> Create(Bitstamp::Word meta) const override;
    static std::unique_ptr<StoryBitstamp> Create(Story_BitstampType type);
};

}  // namespace ZQ::Story
