// How the cards of the appeal deck are shown: in a slot of the profile, in the editor's list, and large in a dialog.
#pragma once
#include "engine/canvas/Label.h"
#include "protocol/cards/MCardInfo.h"
#include "ui/lists/CellGrid.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::UserProfile {

// A card at the level whose picture is shown; an id below 1 is an empty place.
struct AppealDeckCardItemData : Nuvo::UI::ITableViewCellData {
    AppealDeckCardItemData(int cardId, int level, std::function<void()> callback, bool isSelecting);
    int MCardId;
    std::shared_ptr<MCardInfo> m_MCard;
    std::function<void()> ClickCallback;
    bool IsSelecting;
};

struct AppealDeckCardListItemData : AppealDeckCardItemData {
    AppealDeckCardListItemData(int cardId, int level, std::function<void()> callback, bool isSelecting, bool isDisable)
        : AppealDeckCardItemData(cardId, level, std::move(callback), isSelecting), IsDisable(cardId > 0 && isDisable) {}
    bool IsDisable;
};

// A slot.
class AppealDeckCardItem : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& row) override;
    DESCRIBED

  private:
    Ref<Node> setImgObj, notSetImgObj, SelectFrame;
    Ref<engine::Button> Btn;
};

// An entry of the editor's list.
class AppealDeckCardListItem : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& row) override;
    DESCRIBED

  private:
    Ref<engine::Image> m_imgObj;
    Ref<Node> NormalFrame, SSRFrame;
    Ref<engine::Button> Btn;
    Ref<UIMaskDisable> m_uiMask;
};

// The content of the dialog that asks whether to put a card up or take it down.
class AppealDeckCardDetail : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Task<> LoadCard(std::string path);
    Ref<engine::Image> Card;
    Ref<engine::Label> CardTitleText, description;
};

struct AppealDeckCardDetailData : Nuvo::UI::ChildData<AppealDeckCardDetail> {
    AppealDeckCardDetailData(int cardId, int level, std::string message)
        : m_MCard(cardId, 1, level), DecText(std::move(message)) {
        OverrideSize = {1095, 750};
    }
    MCardInfo m_MCard;
    std::string DecText;
};

}  // namespace ZQ::UserProfile
