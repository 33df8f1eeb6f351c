// The sample behind the scene Kitchen: somebody to greet, and what can be cooked today. `./play --scene Kitchen` opens
// it.
#pragma once
#include "engine/canvas/Widgets.h"
#include "master/GoodsRows.h"
#include "master/Row.h"

namespace ZQ {

class KitchenSample : public Component {
  public:
    void OnStart() override;

  private:
    void OnGreet();
    void OnName(std::string name);

    Ref<engine::Label> message;
    Ref<engine::InputField> nameField;
    Ref<engine::Button> greet;
    Ref<Node> dishes, dish;
    DESCRIBED
};

// One dish in the list.
class DishCell : public Component {
  public:
    void Show(const MGoods& goods);
    Ref<engine::Button> button;

  private:
    Ref<engine::Image> icon;
    Ref<engine::Label> title, description, price;
    DESCRIBED
};

}  // namespace ZQ
