// Base of the agents that show one record in the items below them, such as the goods of a list's cell. What a subclass
// does not answer is logged, and has its default.
#pragma once
#include "layoutui/items/ITemplateAgent.h"

namespace OrvelUI {

class TemplateAgentBase : public Component, public ITemplateAgent {
  public:
    Reactive<std::string> STRING(Uint id, Uint param) override;
    Reactive<int> INT(Uint id) override;
    Reactive<float> FLOAT(Uint id) override;
    Reactive<bool> BOOL(Uint id, Uint param) override;
    Reactive<SpritePtr> SPRITE(Uint id, Uint param) override;
    Commands& COMMAND() override;
    Reactive<TextStylePtr> STYLE(Uint id, Uint param) override;
};

template <class T>
class OrvelUI_TemplateAgent : public TemplateAgentBase {
  public:
    virtual void UpdateData(T record) = 0;
};

}  // namespace OrvelUI
