/*
 * Fills a list with one cell for each goods row of the cooking category and lets a click on a cell
 * put its dish in the message. Beside it, a typed name can be greeted, and the greeting button can
 * be pressed only while the name is not empty.
 */
#include "debug/samples/Kitchen.h"

#include "content/ImagePathFactory.h"
#include "engine/scene/Copy.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(KitchenSample, Component, FIELDS(message, nameField, greet, dishes, dish), ACTIONS(OnGreet, OnName))
DESCRIBE_LAYOUT(DishCell, Component, FIELDS(button, icon, title, description, price), ACTIONS())

void KitchenSample::OnStart() {
    auto cooked = [](const MGoods& goods) { return goods.category == EProductionCategory::Cooking; };
    for (auto& goods : IMasterDataManager::GetList<MGoods>(cooked)) {
        auto cell = engine::Instantiate(*dish, *dishes)->Get<DishCell>();
        cell->Show(*goods);
        // The copy is switched on only after it has been filled.
        cell->node->SetActive(true);
        cell->button->onClick.AddListener(
            *this, [this, goods] { message->text = Localized("KitchenSampleDish", Localized(goods->name)); });
    }
    // The field may hold text from the start, so the button is brought in line with it once
    // without waiting for a change.
    OnName(nameField->Text());
}

void KitchenSample::OnName(std::string name) { greet->SetInteractable(!name.empty()); }

void KitchenSample::OnGreet() {
    message->text = Localized("KitchenSampleGreeting", engine::WithoutMarkup(nameField->Text()));
}

void DishCell::Show(const MGoods& goods) {
    node->name = "Dish" + std::to_string(goods.id);
    icon->SetSprite(ImagePathFactory::GoodsIcon(goods.id));
    title->text = Localized(goods.name);
    description->text = Localized(goods.description);
    price->text = engine::Format("{0:N0}", goods.sell_coin_price);
}

}  // namespace ZQ
