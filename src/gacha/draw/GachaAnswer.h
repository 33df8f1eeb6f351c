// What one draw has brought, copied when its answer arrives: any later answer replaces the model's own.
#pragma once
#include "master/GachaRows.h"
#include "protocol/ApiInformation.h"
#include "protocol/cards/MCardInfo.h"
#include "ui/resources/CardSnapshot.h"

namespace ZQ {

struct GachaAnswer {
    // The marks of one drawn copy. One that is neither new nor raises the card was turned into items.
    struct IconSetting {
        bool IsNew = false, IsUpperLimit = false;
        int UpLimitCount = 0;  // the card's limit breaks after this copy
        bool IsConverted() const { return !IsNew && !IsUpperLimit; }
        bool operator==(const IconSetting&) const = default;
    };
    struct Copy {
        int mCardId = 0;
        IconSetting setting;
    };

    // `before`: the player's cards when the draw was sent.
    GachaAnswer(Row<MGachaCost> cost, const API::ZQAPIInformation& answer, const CardSnapshot& before);

    // The cards as the opening shows them. Whether one gets the great entrance is rolled here.
    std::vector<GetCardInfo> RollCards() const;
    // Whether the same draw can be offered once more.
    bool CanRepeat() const;
    bool HasConverted() const;
    std::string GachaName() const;

    Row<MGachaCost> cost;
    std::vector<Copy> copies;  // in the order of the draw
    Records<GachaStatus> statuses;
    bool hasBonus = false;
};

// By way of its settings; none where a row is missing.
Row<MGacha> GachaOf(const MGachaCost& cost);
std::string GachaNameOf(const MGachaCost& cost);

}  // namespace ZQ
