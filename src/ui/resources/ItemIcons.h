// The icons of single kinds of things. Screens that show any resource use ResIcon, which picks the right one.
#pragma once
#include "content/Kinds.h"
#include "content/Res.h"
#include "master/GoodsRows.h"
#include "master/Localized.h"
#include "master/Row.h"
#include "ui/resources/IconBase.h"

namespace ZQ {

// The frame below an item's picture: its colour tells food, furniture and clothes apart.
struct IconUtility {
    // The category sets the colour, and mType only tells goods from everything else. Things of no
    // listed category get the plain frame.
    static std::string FramePath(EResourceType mType, int mId);
};

// An icon with its data. TData has mAmount and Param.
template <class TIcon, class TData>
class ItemIcon : public IconBase {
  public:
    using Data = TData;
    // TIcon is the deriving class itself, so callers get the finished type and can call its own
    // Set without a cast.
    static Ref<TIcon> Create(Ref<Node> parent) { return Nuvo::Res::Instantiate<TIcon>(parent); }
    void OnClick() override {
        // Works on a copy, because the callback may call Set on this icon, which replaces data and
        // with it the function that is still running.
        if (const auto call = data.Param.callBack) call();
    }

  protected:
    // The last step of each Set. amountKey names the text into which the amount is put.
    void Show(TData shown, const char* amountKey) {
        // Must come first: shown is empty after the move, so the next line reads from data.
        data = std::move(shown);
        ShowParam(data.Param, Localized(amountKey, data.mAmount));
    }
    TData data{};
};

// ---- any picture ----

struct AnyIconData {
    // ItemIcon holds a TData from the start, so each data struct needs a constructor without
    // arguments.
    AnyIconData() = default;
    // Takes a path where the other kinds take an id, so ResIcon builds this one itself and not
    // through AddKind.
    AnyIconData(std::string mIconPath, int amount) : iconPath(std::move(mIconPath)), mAmount(amount) {}
    std::string iconPath;
    // ResIcon replaces it by the frame of the kind, but leaves it when the resource brings its own
    // iconPath.
    std::string framePath = "Images/Common/item_frame_others";
    int mAmount = 0;
    BaseResIconParam Param;
};
class AnyIcon final : public ItemIcon<AnyIcon, AnyIconData> {
  public:
    void Set(AnyIconData any);
    DESCRIBED
};

// ---- diamonds and coins ----

struct DiaIconData {
    DiaIconData() = default;
    // Id before amount, the order in which ResIcon::AddKind passes them. Swapped numbers would
    // still compile.
    DiaIconData(int id, int amount) : mId(id), mAmount(amount) {}
    int mId = 0;  // an EDiamondType
    int mAmount = 0;
    BaseResIconParam Param;
};
class DiaIcon final : public ItemIcon<DiaIcon, DiaIconData> {
  public:
    void Set(DiaIconData dia);
    void Set(int mAmount) { Set(0, mAmount); }
    void Set(int mId, int mAmount) { Set(DiaIconData(mId, mAmount)); }
    DESCRIBED
};

struct CoinIconData {
    CoinIconData() = default;
    // The id is the coin type itself, cast without a range check.
    CoinIconData(int mId, int amount) : mCoinType(ECoinType(mId)), mAmount(amount) {}
    ECoinType mCoinType{};
    int mAmount = 0;
    BaseResIconParam Param;
};
class CoinIcon final : public ItemIcon<CoinIcon, CoinIconData> {
  public:
    void Set(CoinIconData coin);
    void Set(int mId, int mAmount) { Set(CoinIconData(mId, mAmount)); }
    void Set(ECoinType coinType, int mAmount) { Set(int(coinType), mAmount); }
    DESCRIBED
};

// ---- experience ----

struct ExpIconData {
    ExpIconData() = default;
    // Has no id, so ResIcon::AddKind, which builds the data from id and amount, cannot take
    // ExpIcon.
    explicit ExpIconData(int amount) : mAmount(amount) {}
    int mAmount = 0;
    BaseResIconParam Param;
};
class ExpIcon final : public ItemIcon<ExpIcon, ExpIconData> {
  public:
    // Loads no picture; only the amount and the options change.
    void Set(ExpIconData exp) { Show(std::move(exp), "ExpAmount"); }
    void Set(int mAmount) { Set(ExpIconData(mAmount)); }
    DESCRIBED
};

// ---- things with a row of their own ----

struct EffectIconData {
    EffectIconData() = default;
    // Looks up the row at once; mEffect is null when the id has none, and EffectIcon::Set then
    // asks for no picture.
    EffectIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    Row<MEffect> mEffect;
    BaseResIconParam Param;
};
class EffectIcon final : public ItemIcon<EffectIcon, EffectIconData> {
  public:
    void Set(EffectIconData effect);
    void Set(int mId, int mAmount) { Set(EffectIconData(mId, mAmount)); }
    DESCRIBED
};

struct GoodsIconData {
    GoodsIconData() = default;
    // As with effects, mGoods may be null, but the frame is still chosen by the id.
    GoodsIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    Row<MGoods> mGoods;
    BaseResIconParam Param;
};
class GoodsIcon final : public ItemIcon<GoodsIcon, GoodsIconData> {
  public:
    void Set(GoodsIconData goods);
    void Set(int mId, int mAmount) { Set(GoodsIconData(mId, mAmount)); }
    DESCRIBED
};

}  // namespace ZQ
