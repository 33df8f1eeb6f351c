// Where items get their values from, and where they send their commands: both by the numbers that their behaviours'
// records name.
#pragma once
#include "engine/media/Sprite.h"
#include "engine/scene/Component.h"
#include "layoutui/ITextStyle.h"
#include "layoutui/Reactive.h"

namespace OrvelUI {

class OrvelUI_Item;
using engine::SpritePtr;

// A value, because whoever gets it may close the dialog of the item that has sent it.
struct IOrvelUICommand {
    Uint Id = 0, Param = 0;
    bool Option = false;
    Ref<OrvelUI_Item> AttachedElement;
};
using Commands = Signal<IOrvelUICommand>;

class ITemplateAgent {
  public:
    virtual ~ITemplateAgent() = default;
    virtual Reactive<std::string> STRING(Uint id, Uint param) = 0;
    virtual Reactive<int> INT(Uint id) = 0;
    virtual Reactive<float> FLOAT(Uint id) = 0;
    virtual Reactive<bool> BOOL(Uint id, Uint param) = 0;
    virtual Reactive<SpritePtr> SPRITE(Uint id, Uint param) = 0;
    virtual Commands& COMMAND() = 0;
    virtual Reactive<TextStylePtr> STYLE(Uint id, Uint param) = 0;
};

// What is answered where there is no value. Shared by all, so nobody writes to them.
struct Defaults {
    static Defaults& Get();
    static Reactive<SpritePtr> DEFAULT_SPRITE();  // the atlas's "clear"

    const Reactive<std::string> EMPTY_STRING = MakeReactive<std::string>();
    const Reactive<int> EMPTY_INT = MakeReactive(0);
    const Reactive<float> EMPTY_FLOAT = MakeReactive(0.f);
    const Reactive<bool> EMPTY_BOOL = MakeReactive(false);
    const Reactive<TextStylePtr> DEFAULT_STYLE =
        MakeReactive<TextStylePtr>(std::make_shared<OrvelUIDefaultTextStyle>());
    Commands ROOT_COMMAND;
};

}  // namespace OrvelUI
