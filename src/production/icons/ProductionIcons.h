// The icons of materials, recipes and costume tickets. ResIcon shows those kinds through them.
#pragma once
#include "master/RecipeRows.h"
#include "ui/resources/ItemIcons.h"

namespace ZQ {

// Carries the row along with the id, so Set needs no lookup of its own. Default-built, it has id 0
// and no row, and Set then passes an empty picture path.
struct MaterialIconData {
    MaterialIconData() = default;
    MaterialIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    BaseResIconParam Param;
    Row<MMaterial> mMaterial;
};

class MaterialIcon final : public ItemIcon<MaterialIcon, MaterialIconData> {
  public:
    void Set(MaterialIconData material);
    // Building the data does the lookup, and the Set above does the rest.
    void Set(int mMaterialId, int amount) { Set(MaterialIconData(mMaterialId, amount)); }
    const MaterialIconData& IconData() const { return data; }
    // Gives what the image shows at this moment, or null when the icon has no image.
    engine::SpritePtr GetSprite() const { return m_IconImg ? m_IconImg->Shown() : nullptr; }
    DESCRIBED
};

struct RecipeIconData {
    RecipeIconData() = default;
    RecipeIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    BaseResIconParam Param;
    Row<MRecipe> mRecipe;
};

class RecipeIcon final : public ItemIcon<RecipeIcon, RecipeIconData> {
  public:
    void Set(RecipeIconData recipe);
    void Set(int mId, int mAmount) { Set(RecipeIconData(mId, mAmount)); }
    DESCRIBED
};

struct CostumeTicketIconData {
    CostumeTicketIconData() = default;
    CostumeTicketIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    BaseResIconParam Param;
    Row<MClothingTicket> mClothingTicket;
};

// Takes only ready-made data, so a caller with an id and an amount builds the struct first.
class CostumeTicketIcon final : public ItemIcon<CostumeTicketIcon, CostumeTicketIconData> {
  public:
    void Set(CostumeTicketIconData ticket);
    DESCRIBED
};

}  // namespace ZQ
