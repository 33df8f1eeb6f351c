// Asks what a deck that is filled automatically shall be good at.
#pragma once
#include "cards/decks/AutoDeckSet.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Deck {

using CategoryAction = std::function<void(EDeckSkillCategory)>;

// What the layout supplies for one button: the category it stands for, its icon and the key of its
// localized text.
struct AutoDeckSetButtonInfo {
    EDeckSkillCategory category{};
    std::string icon, langugeTbKey;
    DESCRIBED
};

class AutoDeckSetButton : public Component {
  public:
    void Init(EDeckSkillCategory shown, std::string text, const std::string& icon, CategoryAction onTap);
    DESCRIBED

  private:
    // Init must have set the callback before a tap can arrive, since it is called without a check.
    void OnClick() { callback(category); }
    Ref<engine::Image> iconImg;
    Ref<engine::Label> nameTxt;
    EDeckSkillCategory category{};
    CategoryAction callback;
};

class AutoDeckSetDialogPanel : public Nuvo::UI::DialogPanel {
  public:
    // The opener sets this; Choose empties it on the first tap.
    CategoryAction OnDeckSetCallback;  // runs at most once
    void OnAwake() override;
    DESCRIBED

  private:
    void Choose(EDeckSkillCategory category);
    std::vector<AutoDeckSetButtonInfo> buttonInfos;
    // The pattern that OnAwake copies under buttonParent, once for each offered category.
    Ref<AutoDeckSetButton> buttonOriginal;
    Ref<Node> buttonParent;
};

}  // namespace ZQ::Deck
