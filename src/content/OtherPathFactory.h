// The paths of the object templates that are not screens: models, animators, items in the drama. A missing row gives an
// empty path and a line in the log.
#pragma once
#include <string>

#include "master/Enums.h"

namespace ZQ {

class OtherPathFactory {
  public:
    static constexpr const char* KYARAGEKI_HOLD_ITEM_ROOT_PATH = "Character3D";

    static std::string StoryItemPath(EStoryItem item);
    static std::string GoodsObjectPath(int m_goods_id);
    // Furniture lies in a folder for each taste; without a taste the row names the whole path.
    static std::string FutnitureObjectPath(int m_goods_id);
    // Costumes lie with the character who wears them.
    static std::string CostumeObjectPath(int m_goods_id);
    static std::string CharacterControllerPath(int m_character_id);
    static std::string CharacterDefaultModel(int m_character_id);
    static std::string LoginBonusTemplate(const std::string& name);
};

}  // namespace ZQ
