/*
 * Supplies icons to list cells and passes a recipe cell's commands on to its handler.
 */
#include "layoutui/dialogs/TemplateData.h"

#include "content/GoodsLookups.h"
#include "layoutui/dialogs/GameLayout.h"

namespace ZQ {

using namespace OrvelUI;
using CsvClassExtensions::GetIconPath;

void MRecipeTemplateData::OnCreate() {
    Command.Connect(*this, [this](IOrvelUICommand) {
        if (commandHandler) commandHandler(mRecipe);
    });
}

// The icon is looked up at the call; a value handed out earlier doesn't follow a later UpdateData.
// Without a recipe it is null.
Reactive<SpritePtr> MRecipeTemplateData::SPRITE(Uint, Uint) {
    return MakeReactive(mRecipe ? LayoutIcon(GetIconPath(mRecipe)) : nullptr);
}

Reactive<SpritePtr> PlayerGoodsTemplateData::SPRITE(Uint, Uint) {
    return MakeReactive(goods && goods->MGoods() ? LayoutIcon(GetIconPath(goods->MGoods())) : nullptr);
}

}  // namespace ZQ
