// Which cards a draw yields, by the same tables whose odds the client shows.
#pragma once
#include <vector>

#include "engine/core/Random.h"
#include "standin/Tables.h"

namespace standin {

class GachaOdds {
  public:
    GachaOdds(const Tables& tables, const Row& settings);
    // Rows of the deck, in the order of the draw. The guaranteed cards of a multi draw are its last ones.
    std::vector<Row> Draw(engine::Random& random, bool isMulti) const;

  private:
    // One deck under one group of weights: first a tier is drawn, then a row of it.
    class Lot {
      public:
        Lot(const Tables& tables, int deckGroup, int wrapGroup);
        Row Draw(engine::Random& random) const;

      private:
        struct Entry {
            Row row;
            int weight;
        };
        struct Tier {
            std::vector<Entry> entries;
            int weight;
        };
        std::vector<Tier> tiers;
    };

    Lot regular, definite;
    int multiCount, definiteCount;
};

}  // namespace standin
