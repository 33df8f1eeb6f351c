// Each screen of production is opened again and again, with 300 recipes and 200 kinds in the box. Prints the longest
// OnShow of each, from the second time on.
#include <fstream>

#include "benchmarks/Bench.h"
#include "cards/Register.h"
#include "production/Register.h"
#include "production/box/MaterialBoxPanel.h"
#include "production/cooking/CookingPanel.h"
#include "production/costume/CostumeProductionPanel.h"
#include "production/craft/CraftProductionPanel.h"
#include "production/manufacture/ManufactureNewPanel.h"
#include "production/manufacture/ManufacturePanel.h"
#include "protocol/UserService.h"

using namespace engine;
using namespace ZQ;

namespace {

constexpr int Recipes = 300, Kinds = 200, FirstId = 70000;

// Adds copies of one row to a table, with ids from `first` on.
void Multiply(const std::string& tables, const char* table, int id, int first, int count) {
    const std::string path = tables + "m_zq_" + table + ".csv", start = std::to_string(id) + ",";
    std::string row;
    for (std::ifstream file(path); std::getline(file, row) && !row.starts_with(start);) {
    }
    std::ofstream file(path, std::ios::app);
    for (int i = 0; i < count; ++i) file << first + i << "," << row.substr(start.size()) << "\n";
}

// So many recipes for each workshop, and so many materials of the tab that the box opens on.
void AddRows(const std::string& tables) {
    Multiply(tables, "goods_recipe", 101, FirstId, Recipes);
    Multiply(tables, "goods_recipe", 202, FirstId + Recipes, Recipes);
    Multiply(tables, "costume_recipe", 1, FirstId, Recipes);
    Multiply(tables, "material", 3001, FirstId, Kinds);
}

// Each answer empties what the look-ups have kept.
void Answer() {
    std::string box = R"({"MResourceId":32,"MId":5101,"Count":9},{"MResourceId":32,"MId":5202,"Count":9},
                         {"MResourceId":32,"MId":5310,"Count":9})";
    for (int i = 0; i < Kinds; ++i) box += R"(,{"MResourceId":31,"Count":3,"MId":)" + std::to_string(FirstId + i) + "}";
    GameEngine::API::Model::ModelBase::Parse(
        R"({"ApiInfo":{},"SystemInfo":{"SystemParameter":{"ProductionGridMaxGoodsCooking":6,
            "ProductionGridMaxGoodsFurniture":6,"ProductionGridMaxGoodsClothes":6,"ProductionGridMaxMaterialClothes":8}},
            "UpdateInfo":{"Player":{"Rank":50,"CookingGrid":6,"BuildingGrid":6,"ClothesGrid":6,"ClothesMaterialGrid":8},
            "PlayerMaterialBox":[)" +
        box + "]}}");
}

void Second() {
    for (int i = 0; i < 60; ++i) The<Loop>().Frame(1.0 / 60);
}

template <class TPanel>
void Measure(const char* name) {
    PanelController::Show<TPanel>();
    Second();
    const auto panel = PanelController::Get<TPanel>();
    double longest = 0;
    for (int i = 0; i < 10; ++i) {
        Answer();
        const InScope in(panel->scope);
        const double start = Worked();
        panel->OnShow();
        longest = std::max(longest, Worked() - start);
        Second();
    }
    PanelController::Return();
    Second();
    std::printf("production_%s_show_ms %.2f\n", name, longest);
}

}  // namespace

int main() {
    App app;
    LoadTables(AddRows);
    RegisterScreens({RegisterCards, RegisterProduction});
    API::ZQGameModel::Create();
    UserService::Instance().Init();
    PanelController::Init();
    Answer();
    ManufacturePanelDC::Instance().Category = EProductionCategory::Costume;

    Measure<CookingPanel>("cooking");
    Measure<CraftProductionPanel>("craft");
    Measure<CostumeProductionPanel>("costume");
    Measure<ManufactureNewPanel>("materials");
    Measure<ManufacturePanel>("material_list");
    Measure<MaterialBox::MaterialBoxPanel>("box");
}
