#include "debug/Register.h"

#include "debug/demo/Demo.h"
#include "debug/market/Market.h"
#include "debug/playground/Playground.h"
#include "debug/townsfolk/Places.h"

void RegisterDebug() {
    ZQ::Demo::MarketScene::Register();
    ZQ::Demo::Playground::Register();
    ZQ::Demo::Register();
    ZQ::Demo::RegisterPlaces();
}
