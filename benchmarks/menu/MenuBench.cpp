// Prints the longest frame, in milliseconds of this thread's work, while the hub opens and while the shop opens with
// 1,000 offers in one category. Nothing is drawn, and no server is asked.
#include <fstream>

#include "app/Game.h"
#include "benchmarks/Bench.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "protocol/GameModel.h"
#include "shop/ShopDataController.h"
#include "shop/ShopPanel.h"

using namespace engine;
using namespace ZQ;

namespace {

void AddOffers(const std::string& tables) {
    std::ofstream offers(tables + "m_zq_shop.csv", std::ios::app);
    std::ofstream items(tables + "m_zq_shop_items.csv", std::ios::app);
    for (int id = 900'000; id < 901'000; ++id) {
        offers << Format("{0},false,PumoCoin,1,Coin,1,60,,{0},2020-01-01 00:00:00,,3,0,false,,,{1}\n", id, -id);
        items << Format("{0},false,{0},Recipe,5101,1\n", id);
    }
}

// What a show does once its requests have been answered, and the frame after it.
template <class TPanel>
void Measure(const char* name, const std::function<void()>& prepare) {
    auto& root = *The<World>().Find<Nuvo::UI::PanelRoot>();
    const auto panel = Nuvo::Res::Instantiate<TPanel>(root.Layer(TPanel::Layer).node);
    const InScope in(panel->scope);
    for (const char* time : {"first", "again"}) {
        prepare();
        const double start = Worked();
        panel->OnShow();
        The<Loop>().Frame(1.0 / 60);
        std::printf("%s_%s_ms %.2f\n", name, time, Worked() - start);
        for (int i = 0; i < 60; ++i) The<Loop>().Frame(1.0 / 60);
    }
    panel->node->Destroy();
}

}  // namespace

int main() {
    App app;
    The<Game>().Start("Blank");
    for (int i = 0; i < 10; ++i) The<Loop>().Frame(1.0 / 60);
    LoadTables(AddOffers);
    if (!API::ZQGameModel::GetInstance()) API::ZQGameModel::Create();
    PanelController::Init();
    GameEngine::API::Model::ModelBase::Parse(
        R"({"ApiInfo":{},"SystemInfo":{"SystemParameter":{}},"UpdateInfo":{"Player":{"Rank":50,"TutorialStep":999}}})");
    Measure<ZQMainMenuPanel>("hub_show", [] {});
    Measure<Shop::ShopPanel>("shop_show", [] {
        Shop::ShopDataController::Instance().firstTab = {Shop::ShopType::PumoCoin, 1};
    });
}
