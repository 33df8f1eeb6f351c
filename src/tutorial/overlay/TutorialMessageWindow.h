// The pages with which a step explains itself: their texts, what turns them, and the window that shows them.
#pragma once
#include <optional>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"

namespace ZQ::Tutorial {

struct TutorialMessageData {
    struct Element {
        std::string key, text;
    };
    std::vector<Element> elementList;

    // The game's texts whose keys begin with "TS" and a lesson's number, or with "TR_".
    static TutorialMessageData InCurrentLanguage();
    // The pages "key-1", "key-2" and so on, or else the one of the key itself.
    std::vector<std::string> GetText(const std::string& key) const;
};

// Each finger that is lifted, anywhere, turns a page.
class TutorialMessageController final : public Component {
  public:
    std::optional<TutorialMessageData> messageData;  // the game's own unless it is set
    Observable<bool> changeDispProperty;
    Observable<std::string> changeTextProperty;

    void RegistMessage(const std::vector<std::string>& keys);
    // Seconds until the window opens, and from then until a touch counts; both for the first page only.
    void SetDelayTime(float message, float tap);
    // False, and the window closes, after the last page.
    bool DispNextMessage();
    void OnButtonNext() { DispNextMessage(); }
    void Close();

    void OnUpdate() override;
    DESCRIBED

  private:
    Task<> CrOpen();
    static bool IsTap();

    std::vector<std::string> dispMessage;
    int dispMessageIndex = -1;
    float messageDelayTime = 0, tapDelayTime = 0;
    std::optional<Task<>> opening;
};

class TutorialMessageWindow final : public Component {
  public:
    std::function<void()> OnClosedOnce;
    bool IsOpen() const { return canvasGroup->alpha >= 0.9f; }
    // It stands at the bottom, where it hides no title, unless the target reaches down there.
    void KeepClearOf(engine::Box target);

    void OnCreate() override;
    DESCRIBED

  private:
    void Show(bool isOpen);
    void SetDispPagerIcon(bool disp) { pagerIcon->SetActive(disp); }

    Ref<engine::CanvasGroup> canvasGroup;
    Ref<engine::Label> novelText;
    Ref<Node> pagerIcon;
};

}  // namespace ZQ::Tutorial
