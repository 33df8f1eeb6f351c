// A list of numbered texts to pick from, as high as it needs to be: the player's titles.
#pragma once
#include "engine/canvas/GridGroup.h"
#include "startup/profile/PickItem.h"

namespace ZQ::UserProfile {

class UserProfileSelectItem : public PickLine {
  public:
    int Id = 0;
    DESCRIBED
};

class UserProfileItemSelector : public Nuvo::UI::UIComponent {
  public:
    void SetItemList(int id, const std::string& content, bool isShowLineImage);
    // Fits the back to the number of items. The list grows around its centre.
    void AdjustBackImage();
    // Highlights the chosen title only.
    void CheckCurrentItemColor(int chosen);
    void Close();

    Signal<int> ItemIdSubject;
    void OnCreate() override { initPosY = rectTransform().LocalPosition().y; }
    DESCRIBED

  private:
    static constexpr float backImageMaxHeight = 236, backImageMinHeight = 60;
    Ref<Node> parentTrans;
    Ref<engine::Image> contentsBackImage;
    Ref<engine::GridGroup> gridLayoutInfo;
    std::vector<Ref<UserProfileSelectItem>> itemList;
    float initPosY = 0;
};

}  // namespace ZQ::UserProfile
