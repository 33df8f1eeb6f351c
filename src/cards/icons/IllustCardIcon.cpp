/*
 * Looks up the card's row when the data is made, and loads its picture by id, or an empty path
 * when there is no such row.
 */
#include "cards/icons/IllustCardIcon.h"

#include "content/ImagePathFactory.h"
#include "master/IMasterDataManager.h"

namespace ZQ {

DESCRIBE_LAYOUT(IllustCardIcon, IconBase, FIELDS(), ACTIONS())

IllustCardIconData::IllustCardIconData(int id, int amount)
    : mId(id), mAmount(amount), mCard(Lumeria::IMaster::IMasterDataManager::Get<MCard>(id)) {}

void IllustCardIcon::Set(IllustCardIconData card) {
    LoadIcon(card.mCard ? ImagePathFactory::IllustCardIcon(card.mId) : std::string());
    card.Param.IsAmount = false;
    Show(std::move(card), "IllustCardIconAmount");
}

}  // namespace ZQ
