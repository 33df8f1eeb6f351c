// What one record of an item's words makes the item do. It is a component on the item's node; its scope ends with the
// item's clean-up, and with it all that it listens to and waits for.
#pragma once
#include "layoutui/behaviours/Bitstamps.h"
#include "layoutui/items/OrvelUI_Item.h"

namespace OrvelUI {

class OrvelUI_Behaviour : public Component {
  public:
    Ref<IOrvelUIElement> UIElement;

    // In the order of a life.
    virtual void ApplyStamp(const Bitstamp& record) = 0;
    virtual void Init() {}
    // An opening panel or dialog waits for the first, a closing panel for the second.
    virtual Task<> StartStream() { return engine::Finished(); }
    virtual Task<> StopStream() { return engine::Finished(); }
    virtual void Cleanup() {}

  protected:
    // A parameter of 0 becomes that of the parent, where that is a CUSTOM item.
    static void FillFromCustom(Uint& param, const Ref<OrvelUI_Item>& parent) {
        if (param == 0 && parent && parent->Is(OrvelUIItemType::CUSTOM)) param = Uint(parent->Data->CustomData->Param);
    }
    // Hears the value and each change of it. None is never heard of.
    template <class T, class Call>
    void Follow(const Reactive<T>& value, Call call) {
        if (!value) return;
        followed.push_back(value);
        value->Observe(*this, call);
    }
    // Asks the item's template agent. There is none when a dialog has gone before its panel.
    template <class T, class... Ids>
    Reactive<T> Ask(Reactive<T> (ITemplateAgent::*question)(Ids...), Ids... ids) const {
        const auto agent = UIElement->TemplateAgent();
        return agent ? (agent.Get()->*question)(ids...) : nullptr;
    }

  private:
    std::vector<std::shared_ptr<void>> followed;  // an agent may have made them for this one question
};

template <class Record>
class BehaviourOf : public OrvelUI_Behaviour {
  public:
    using Stamp = Record;
    void ApplyStamp(const Bitstamp& record) final { stamp = static_cast<const Stamp&>(record); }

  protected:
    Stamp stamp;
};

}  // namespace OrvelUI
