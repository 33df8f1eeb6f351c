// Knows the kinds of records of one family.
#pragma once
#include "story/bitstamp/Bitstamp.h"

class BitstampFactory {
  public:
    // A record of the kind that this first word names, not yet decoded. None for an unknown kind.
    virtual std::unique_ptr<Bitstamp> Create(Bitstamp::Word meta) const = 0;

  protected:
    ~BitstampFactory() = default;
};
