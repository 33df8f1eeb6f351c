/*
 * Sums the added productions per material and per category, so that a further one is tested
 * against both limits together with them.
 */
#include "production/BoxRoom.h"

#include "content/ResUpperLimit.h"

namespace ZQ {

template <class TKey>
static int Added(const std::map<TKey, int>& sums, TKey key) {
    const auto found = sums.find(key);
    return found != sums.end() ? found->second : 0;
}

bool BoxRoom::Fits(const PlayerProductionInfo& production) const {
    // With 5 of a material added and a Count of 3, the limit is asked about 8.
    return ResUpperLimit::Material(production.MMaterialId,
                                   Added(ofMaterial, production.MMaterialId) + production.Count) &&
           ResUpperLimit::MaterialBox(production.Category, Added(ofCategory, production.Category) + production.Count);
}

void BoxRoom::Add(const PlayerProductionInfo& production) {
    ofMaterial[production.MMaterialId] += production.Count;
    ofCategory[production.Category] += production.Count;
}

}  // namespace ZQ
