/*
 * Leads a press on a hub button to the action that a feature has put into the map, or to a dialog.
 */
#include "ui/hub/Hub.h"

#include "master/Localized.h"
#include "ui/notices/AutoDialog.h"

namespace ZQ {

DESCRIBE_ENUM(EMainMenuButton, Configuration, Screenshot, Remodeling, Information, Present, Shop, Trophy, Mission,
              Gacha, ItemBox, Divination, Friend, Collection, DressUp, Town, CollectionPhoto, CollectionMagic,
              CollectionStory, CollectionPicture, ProductionCooking, ProductionFurniture, ProductionCostume, Coin,
              Diamond, FriendCooking, MyRoom, Deck, Avatar, UIToggle, Book, CharacterChange, Event, SocialConnect,
              DEV_Story, DEV_ModelScene)

void HubHooks::Open(EMainMenuButton button) const {
    // Looked up with find, since operator[] would add an empty function for a button that nobody
    // has taken, and calling that throws.
    if (const auto found = open.find(button); found != open.end())
        found->second();
    else
        AutoDialog::Show(Localized("JumpPlaceClosed"));
}

}  // namespace ZQ
