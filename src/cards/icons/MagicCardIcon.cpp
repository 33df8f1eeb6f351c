/*
 * Shows a magic card's picture in an item icon with the amount switched off.
 */
#include "cards/icons/MagicCardIcon.h"

#include "content/ImagePathFactory.h"
#include "master/IMasterDataManager.h"

namespace ZQ {

DESCRIBE_LAYOUT(MagicCardIcon, IconBase, FIELDS(), ACTIONS())

MagicCardIconData::MagicCardIconData(int id, int amount)
    : mId(id), mAmount(amount), mMagicCard(Lumeria::IMaster::IMasterDataManager::Get<MMagicCard>(id)) {}

void MagicCardIcon::Set(MagicCardIconData card) {
    // An id without a row gives an empty path.
    LoadIcon(card.mMagicCard ? ImagePathFactory::MagicCardIcon(card.mId) : std::string());
    // Overrides what the caller put into Param, before data takes it over.
    card.Param.IsAmount = false;
    data = std::move(card);
    ShowParam(data.Param, engine::Format("{0:N0}", data.mAmount));
}

}  // namespace ZQ
