// Knows which record, and which behaviour, a type number stands for.
#pragma once
#include "story/bitstamp/BitstampFactory.h"

namespace OrvelUI {

class OrvelUI_BitstampFactory final : public BitstampFactory {
  public:
    static constexpr Bitstamp::Word cmdMask = 0xFFC00000;
    std::unique_ptr<Bitstamp> Create(Bitstamp::Word meta) const override;

  private:
    template <class Behaviour>
    static std::unique_ptr<Bitstamp> RecordOf();
};

}  // namespace OrvelUI
