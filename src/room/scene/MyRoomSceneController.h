// The screens of the player's own room: first the day's bonus, then the hub, and from there edit mode and the wardrobe.
// Each mode is one task from its start to the hub's return, so it is wound up however its screen has left.
#pragma once
#include "frame/single/Singletons.h"

class Furniture;
namespace Nuvo::UI {
class PanelRoot;
}
namespace ZQ {
class MyroomDecoratePanel;
enum class EMainMenuButton;
}  // namespace ZQ

class MyRoomSceneController : public SimpleSingleComponent<MyRoomSceneController> {
  public:
    // On a piece or a tile that was pressed long, or on nothing. Neither begins while one of them is open.
    Task<> startEditMode(Ref<Furniture> selectedFurniture = nullptr);
    Task<> enterDressingRoomMode();
    void mainmenuButtonListener(ZQ::EMainMenuButton button);
    bool CanOpenEditModeUseLongPress();
    static bool IsGetLoginBonus();

    Ref<ZQ::MyroomDecoratePanel> decoratePanel;  // while edit mode is open

    void OnStart() override;
    DESCRIBED

  private:
    enum class Mode { Hub, Edit, DressingRoom };
    // From now to its end the hub is away.
    class Away;

    Task<> Welcome();
    Task<bool> SettleLoginBonus();
    bool MayLeaveHub() const;
    void OpenEdit(Ref<Furniture> selected);
    void CloseEdit();
    bool IsHubOnTop();
    bool IsListed(int record);
    Ref<Nuvo::UI::PanelRoot> Screens();

    Mode mode = Mode::Hub;
    Ref<Nuvo::UI::PanelRoot> screens;
};
