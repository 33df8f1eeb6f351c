// Records of what the player holds: goods, materials and recipes, sundries, and what lies in the box shared with
// friends.
#pragma once
#include "master/GoodsRows.h"
#include "master/RecipeRows.h"
#include "master/Row.h"
#include "protocol/Enums.h"
#include "protocol/Records.h"

// An entry of the goods box.
class PlayerGoodsInfo {
  public:
    int ID = 0, Count = 0;
    bool IsFavourite = false;
    int MCharacterId = 0, MId = 0;
    std::int64_t CreatedAt = 0;
    int RemainderCount = 0;  // those of Count that are not in use

    const ZQ::Row<ZQ::MGoods>& MGoods() const;  // looked up once
    DESCRIBED

  private:
    mutable ZQ::Row<ZQ::MGoods> mGoods;
};

// An entry of the material box, which holds materials and recipes.
class PlayerMaterialBoxInfo {
  public:
    int ID = 0, MId = 0, Count = 0;
    std::int64_t CreatedAt = 0;
    ZQ::EResourceType MResourceId{};
    int SellPrice = 0;

    virtual ~PlayerMaterialBoxInfo() = default;
    virtual bool CanSell() const;
    virtual ZQ::EProductionCategory Category() const;
    const ZQ::Row<ZQ::MMaterial>& MMaterial() const;  // looked up once
    const ZQ::Row<ZQ::MRecipe>& MRecipe() const;
    void Copy(const PlayerMaterialBoxInfo& entry);
    void CopyGoods(const PlayerGoodsInfo& goods);
    DESCRIBED

  private:
    mutable ZQ::Row<ZQ::MMaterial> material;
    mutable ZQ::Row<ZQ::MRecipe> recipe;
};

// An entry together with its row in the tables, which answers for it from then on.
template <class T>
class BoxView : public PlayerMaterialBoxInfo {
  public:
    bool CanSell() const override { return row && row->can_sell; }
    ZQ::EProductionCategory Category() const override { return row ? row->category : ZQ::EProductionCategory::None; }

  protected:
    void Bind(ZQ::Row<T> r) {
        row = std::move(r);
        SellPrice = row ? row->sell_coin_price : 0;
    }
    ZQ::Row<T> row;
};

// A material of the material box.
struct PlayerMaterialInfo final : BoxView<ZQ::MMaterial> {
    explicit PlayerMaterialInfo(const PlayerMaterialBoxInfo& entry);
    const ZQ::Row<ZQ::MMaterial>& mMaterial() const { return row; }
};

// A recipe of the material box.
struct PlayerRecipeInfo final : BoxView<ZQ::MRecipe> {
    explicit PlayerRecipeInfo(const PlayerMaterialBoxInfo& entry);
    const ZQ::Row<ZQ::MRecipe>& mRecipe() const { return row; }
};

// Goods that are shown among materials.
struct PlayerBoxGoodsInfo final : BoxView<ZQ::MGoods> {
    explicit PlayerBoxGoodsInfo(const PlayerGoodsInfo& goods);
    const ZQ::Row<ZQ::MGoods>& mGoods() const { return row; }
};

// How many things of each kind the material box holds.
struct PlayerMaterialBoxCategoryInfo {
    int Cooking = 0, Furniture = 0, Costume = 0;
};

// An entry of the sundries box: effects and tickets.
struct PlayerSundriesBoxInfo {
    int ID = 0, MId = 0;
    ZQ::EResourceType MResourceId{};
    int Count = 0;
    std::int64_t CreatedAt = 0;
    DESCRIBED
};

// An item that is used up for an effect.
struct PlayerEffectItemInfo : PlayerSundriesBoxInfo {
    explicit PlayerEffectItemInfo(const PlayerSundriesBoxInfo& entry);
    ZQ::Row<ZQ::MEffect> mEffect;
};

// A ticket for costumes.
struct PlayerCostumeTicketInfo : PlayerSundriesBoxInfo {
    explicit PlayerCostumeTicketInfo(const PlayerSundriesBoxInfo& entry);
    ZQ::Row<ZQ::MClothingTicket> mCostumeTicket;
};

// A ticket for a gacha.
struct PlayerGachaTicketInfo : PlayerSundriesBoxInfo {
    explicit PlayerGachaTicketInfo(const PlayerSundriesBoxInfo& entry);
    ZQ::Row<ZQ::MGachaTicket> mGachaTicket;
};

// An entry of the box that the player shares with friends.
class PlayerShareBoxInfo {
  public:
    int ID = 0, MId = 0, Count = 0;
    int ResType = 0;  // an EResourceType: goods or a material
    std::int64_t CreatedAt = 0;

    const ZQ::Row<ZQ::IMData>& Master() const;  // looked up once
    DESCRIBED

  private:
    mutable ZQ::Row<ZQ::IMData> master;
};
