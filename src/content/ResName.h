// What a resource is called, and what is said about it, in the player's language. A missing row gives an empty text and
// a line in the log.
#pragma once
#include <string>

#include "master/Enums.h"

namespace ZQ {

class ResName {
  public:
    // A card is called by its level's title.
    static std::string Get(EResourceType mType, int mId, int level = 1);
    static std::string Get(int mType, int mId, int level = 1) { return Get(EResourceType(mType), mId, level); }

    // `isEvelution`: as it is called at its highest level.
    static std::string IllustCard(int mId, bool isEvelution, int level);
    static std::string MagicCard(int mId);
    static std::string Goods(int mId);
    static std::string Material(int mId);
    static std::string Recipe(int mId);
    static std::string Decoration(int mId);
    static std::string Effect(int mId);
    static std::string CostumeTicket(int mId);
    static std::string GachaTicket(int mId);
    static std::string Story(int mId);
    static std::string Diamond(int mId);
    static std::string Coin(int mId);
    static std::string EventItem(int mId);
    static std::string Character(int mId);
};

class ResDescription {
  public:
    static std::string Get(EResourceType mType, int mId, int level = 1);
    static std::string Get(int mType, int mId, int level = 1) { return Get(EResourceType(mType), mId, level); }

    static std::string IllustCard(int mId, bool isEvelution, int level);
    static std::string MagicCard(int mId);
    static std::string Goods(int mId);
    static std::string Material(int mId);
    static std::string Recipe(int mId);
    static std::string Effect(int mId);
    static std::string CostumeTicket(int mId);
    static std::string GachaTicket(int mId);
    static std::string Story(int mId);
    static std::string Diamond(int mId);
    static std::string Coin(int mId);
    static std::string MEventItem(int mId);
    static std::string Character(int mId) { return ResName::Character(mId); }
};

// How the player comes by goods, materials and recipes, and the jump that leads there.
class ResGetWayText {
  public:
    static std::string Get(EResourceType mType, int mId, int level = 1);
    static std::string Get(int mType, int mId, int level = 1) { return Get(EResourceType(mType), mId, level); }
    static std::string Goods(int mId);
    static std::string Material(int mId);
    static std::string Recipe(int mId);
};
class ResFunctionJumpId {
  public:
    static int Get(EResourceType mType, int mId, int level = 1);
    static int Get(int mType, int mId, int level = 1) { return Get(EResourceType(mType), mId, level); }
    static int Goods(int mId);
    static int Material(int mId);
    static int Recipe(int mId);
};

}  // namespace ZQ
