// A scene that loads the sample layout document and offers each of the game's dialogs on the layout engine. It is the
// template agent of the document's panel MENU: a button's parameter is the kind of the dialog that it opens.
#pragma once
#include "layoutui/dialogs/ZQDialogFactory.h"
#include "layoutui/items/OrvelUI_TemplateAgent.h"

namespace ZQ::Demo {

class LayoutGallery : public OrvelUI::TemplateAgentBase {
  public:
    static void Register();
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

    OrvelUI::Reactive<std::string> STRING(OrvelUI::Uint id, OrvelUI::Uint param) override;
    OrvelUI::Reactive<engine::SpritePtr> SPRITE(OrvelUI::Uint id, OrvelUI::Uint param) override;
    OrvelUI::Reactive<OrvelUI::TextStylePtr> STYLE(OrvelUI::Uint id, OrvelUI::Uint param) override;
    OrvelUI::Commands& COMMAND() override { return command; }
    DESCRIBED

  private:
    Task<> Enter();
    Ref<OrvelUI::OrvelUI_Dialog> Create(ZQDialog kind);
    Ref<OrvelUI::OrvelUI_Dialog> CreateQuestion();

    OrvelUI::Commands command;
    OrvelUI::Reactive<std::string> speech = OrvelUI::MakeReactive<std::string>();
};

}  // namespace ZQ::Demo
