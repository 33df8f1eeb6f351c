// Small parts that a layout of the friend screens may use.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::Friend {

// The look of a tab with a picture for each of its two states.
class FriendDialogTab : public Nuvo::UI::UIComponent {
  public:
    void AllUnSelectState();
    void SetSelectActive() { SelectImage->SetActive(true); }
    DESCRIBED

  private:
    Ref<Node> UnSelectImage, UnSelectText, SelectImage;
};

// A line for something that has been received. A tap on its button takes it away.
class PopUpFriendRecevieItem : public Nuvo::UI::UIComponent {
  public:
    void OnRecevieButton() { node->Destroy(); }
    Ref<engine::Image> PresentIcon;
    Ref<engine::Label> PresentNum;
    DESCRIBED
};

}  // namespace ZQ::Friend
