// A message with up to three buttons, and a title and an icon if it is given them:
//
//     layouts.CreateDialog<ZQDialog_Common>(ZQDialog::COMMON)->SetMessage("...").AddButton(...).Open()
#pragma once
#include "layoutui/dialogs/BuilderDialog.h"
#include "layoutui/dialogs/ZQDialogButtonDescription.h"

namespace ZQ {

struct MGoods;
struct MMaterial;

enum class ZQDialogButtonLocation { Left = 0, Center = 1, Right = 2 };

class ZQDialog_Common : public BuilderDialog {
  public:
    // The layout's ids. Except for flags, INDIRECT_ID stands for the one that the parameter names.
    static constexpr Uint MESSAGE_ID = 1, INDIRECT_ID = 100, LEFT_BUTTON_ID = 101, RIGHT_BUTTON_ID = 102,
                          CENTER_BUTTON_ID = 103, ICON_TEMPLATE_ID = 200, ICON_FRAME_TEMPLATE_ID = 201, TITLE_ID = 300;

    // Without an action, one that the place had before stays.
    ZQDialog_Common& AddButton(std::string buttonText, ZQDialogButtonStyle buttonStyle, std::function<void()> action,
                               ZQDialogButtonLocation buttonLocation);
    ZQDialog_Common& AddTitle(std::string title);
    // The first message stays.
    ZQDialog_Common& SetMessage(Reactive<std::string> message);
    ZQDialog_Common& SetMessage(std::string message) { return SetMessage(OrvelUI::MakeReactive(std::move(message))); }
    ZQDialog_Common& SetMessage(const TextStream& messages) { return SetMessage(Following(messages)); }
    // A material switches the icon's place on; neither gives it a picture.
    ZQDialog_Common& AddItemIcon(const MGoods&) { return *this; }
    ZQDialog_Common& AddItemIcon(const MMaterial& item);

    std::string Name() const override { return "COMMON"; }
    Reactive<bool> BOOL(Uint id, Uint param) override { return Find(bools, "bool", id); }
    Reactive<OrvelUI::TextStylePtr> STYLE(Uint id, Uint param) override;

  private:
    void BeforeInit() override;
    Uint KeyOf(Uint id, Uint param) const override { return id == INDIRECT_ID ? param : id; }
    void Trace(const OrvelUI::IOrvelUICommand& cmd) const override;

    Values<bool> bools;
    Values<OrvelUI::TextStylePtr> buttons;
};

}  // namespace ZQ
