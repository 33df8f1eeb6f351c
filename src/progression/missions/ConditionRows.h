// The rows in which a mission's detail screen shows its conditions, one class for each kind of cell. Every row ends in
// a spot with a check box, a placeholder, or a button that leads to where the work is done.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "progression/missions/ConditionData.h"
#include "protocol/Enums.h"
#include "ui/resources/ResDetailIcon.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Mission {

// How the boxes are ticked: never, when their cell is met, always.
enum class EConditionFlgType { None = 0, Self = 1, Force = 2 };
EConditionFlgType GetFlgType(ETaskStatus status);
inline bool IsOn(EConditionFlgType flg, bool input) {
    return flg == EConditionFlgType::Force || (flg == EConditionFlgType::Self && input);
}

class StatusSpot : public Nuvo::UI::UIComponent {
  public:
    // A mission that has ended shows only the box.
    void Set(bool isOn, bool isShowEmptyImage, int functionJumpId, bool isTaskEnd);
    DESCRIBED

  private:
    void ClickJumpButton();

    Ref<engine::Toggle> checkBox;
    Ref<Node> emptyImage, jumpButton;
    int jumpId = 0;
};

class ConditionBase : public Nuvo::UI::UIComponent {
  public:
    DESCRIBED

  protected:
    void ShowStatus(const ConditionBaseData& data, bool isOn, bool isTaskEnd) {
        spot->Set(isOn, data.IsShowEmptyImage, data.FunctionJumpId, isTaskEnd);
    }

    Ref<StatusSpot> spot;
    Ref<engine::Label> m_Txt;
};

class TextOnly : public ConditionBase {
  public:
    void Set(const TextOnlyData& data, EConditionFlgType flg, bool isTaskEnd);
    DESCRIBED
};

class ImgAndText : public ConditionBase {
  public:
    void Set(const ImgAndTextData& data, EConditionFlgType flg, bool isTaskEnd);
    DESCRIBED

  private:
    Ref<ResDetailIcon> icon;
};

// Base of the rows with a strip of icons.
class ItemStrip : public ConditionBase {
  public:
    DESCRIBED

  protected:
    void Begin(const std::string& labelKey);
    Ref<ResDetailIcon> AddIcon() { return m_Pool->Get(icon, itemRt); }

  private:
    Ref<Node> itemRt;
    Ref<ResDetailIcon> icon;  // the one that is copied
    Ref<Nuvo::UI::PoolComponent> m_Pool;
};

class GiveItems : public ItemStrip {
  public:
    void Set(const GiveItemsData& data, EConditionFlgType flg, bool isTaskEnd);
    // Whether the player has all of it just now.
    bool GetIsOn() const;
    DESCRIBED

  private:
    GiveItemsData giveItemsData;
};

class ImgListAndText : public ItemStrip {
  public:
    void Set(const ItemListData& data, EConditionFlgType flg, bool isTaskEnd);
    DESCRIBED
};

class TwoColumns : public ConditionBase {
  public:
    void Set(const TwoColumnsData& data, EConditionFlgType flg, bool isTaskEnd);
    static std::string getText(EResourceType type);
    DESCRIBED

  private:
    Ref<ResDetailIcon> icon, secondIcon;
    Ref<Node> secondColumnRect;
    Ref<engine::Label> m_secondTxt;
    Ref<StatusSpot> secondSpot;
};

}  // namespace ZQ::Mission
