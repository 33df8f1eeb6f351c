// What a mission asks for, cut into the cells that its detail screen shows: plain data, one kind for each row widget.
#pragma once
#include <memory>
#include <string>
#include <variant>
#include <vector>

#include "master/Enums.h"

namespace ZQ {
struct ResIconData;
}

namespace ZQ::Mission {

struct ConditionBaseData {
    bool IsCheck = false;           // it is met
    bool IsShowEmptyImage = false;  // a placeholder stands where the check box would
    int FunctionJumpId = 0;         // leads to where it can be worked on
};

struct TextOnlyData : ConditionBaseData {
    std::string Txt;
};

struct ImgAndTextData : ConditionBaseData {
    std::string Txt;
    EResourceType mType{};
    int mId = 0;
    int useAmount = 0, amount = 0;  // needed, reached
};

struct GiveItemDetailData {
    EResourceType mType{};
    int mId = 0, mAmount = 0;
    bool isEnable = false;  // the player has that many
};

// Things to hand over, or to hold.
struct GiveItemsData : ConditionBaseData {
    std::vector<GiveItemDetailData> itemList;
    std::string Kana;  // the key of the label
};

struct ItemDetailData {
    EResourceType mType{};
    int mId = 0;
    int mAmount = 0, mUseAmount = 0;  // needed, reached
};

// Things to make, or to order.
struct ItemListData : ConditionBaseData {
    std::vector<ItemDetailData> itemList;
    std::string Kana;
};

struct MissionTwoColumnsData {
    EResourceType mType{};  // Error: no such column
    int mId = 0;
    int useAmount = 0, amount = 0;  // reached, needed
    bool IsCheck = false, isShowEmptyImage = false;
    int functionJumpId = 0;
};

struct TwoColumnsData : ConditionBaseData {
    TwoColumnsData(const MissionTwoColumnsData& one, const MissionTwoColumnsData& two) : first(one), second(two) {
        IsCheck = first.IsCheck && (!HasSecond() || second.IsCheck);
        IsShowEmptyImage = first.isShowEmptyImage;
        FunctionJumpId = first.functionJumpId;
    }
    bool HasSecond() const { return second.mType != EResourceType::Error; }

    MissionTwoColumnsData first, second;
};

using ConditionData = std::variant<TextOnlyData, ImgAndTextData, GiveItemsData, ItemListData, TwoColumnsData>;

inline const ConditionBaseData& BaseOf(const ConditionData& cell) {
    return std::visit([](const ConditionBaseData& base) -> const ConditionBaseData& { return base; }, cell);
}

struct MissionClearConditionProperty {
    ConditionData conditionData;
    bool isClear = false;
    std::shared_ptr<ResIconData> resIconData;  // what is still needed; may be none
};

}  // namespace ZQ::Mission
