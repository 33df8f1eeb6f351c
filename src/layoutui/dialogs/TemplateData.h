// The template agents of the cells in the game's lists, and how such a list is filled.
#pragma once
#include "layoutui/LayoutEngine.h"
#include "layoutui/items/OrvelUI_TemplateAgent.h"
#include "layoutui/items/ScrollViewContentInjector.h"
#include "master/Row.h"

class PlayerGoodsInfo;

namespace ZQ {

struct MRecipe;

// A recipe: every sprite is its icon.
class MRecipeTemplateData : public OrvelUI::OrvelUI_TemplateAgent<Row<MRecipe>> {
  public:
    void UpdateData(Row<MRecipe> recipe) override { mRecipe = std::move(recipe); }
    // Is called with the recipe at each command of the cell.
    void SetCommand(std::function<void(const Row<MRecipe>&)> handler) { commandHandler = std::move(handler); }
    OrvelUI::Reactive<engine::SpritePtr> SPRITE(OrvelUI::Uint id, OrvelUI::Uint param) override;
    OrvelUI::Commands& COMMAND() override { return Command; }
    void OnCreate() override;

  private:
    Row<MRecipe> mRecipe;
    std::function<void(const Row<MRecipe>&)> commandHandler;
    OrvelUI::Commands Command;
};

// Goods of the player: every sprite is their icon.
class PlayerGoodsTemplateData : public OrvelUI::OrvelUI_TemplateAgent<std::shared_ptr<::PlayerGoodsInfo>> {
  public:
    void UpdateData(std::shared_ptr<::PlayerGoodsInfo> record) override { goods = std::move(record); }
    OrvelUI::Reactive<engine::SpritePtr> SPRITE(OrvelUI::Uint id, OrvelUI::Uint param) override;
    OrvelUI::Commands& COMMAND() override { return Command; }

  private:
    std::shared_ptr<::PlayerGoodsInfo> goods;
    OrvelUI::Commands Command;
};

// A cell for each record, each with an agent of its own that goes with the list. `chosen` hears a cell's commands.
template <class Agent, class Record, class Chosen>
void FillList(OrvelUI::OrvelUI_ScrollView& scrollView, const std::string& templateName,
              OrvelUI::ScrollViewContentInjector injector, const std::vector<Record>& records, Chosen chosen) {
    auto& layouts = OrvelUI::LayoutEngine::Current();
    const auto cell = layouts.FindTemplateData(templateName);
    if (!cell) return;
    for (const Record& record : records) {
        const auto holder = layouts.Consign();
        const auto agent = holder->AddTemplateAgent<Agent>();
        agent->UpdateData(record);
        agent->COMMAND().Connect(holder->Disposables(), [chosen, record](OrvelUI::IOrvelUICommand) { chosen(record); });
        scrollView.AddScrollItem(*holder);
        injector.Inject(cell->Items, scrollView, cell->Size, holder->node);
    }
}

}  // namespace ZQ
