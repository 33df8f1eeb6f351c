// On every node that the layout engine builds or lends. Items come from pools: all that one gathers while it is used
// (behaviours, children, subscriptions, components) goes at its clean-up.
#pragma once
#include <span>

#include "engine/scene/Node.h"
#include "layoutui/OrvelUIData.h"
#include "layoutui/items/ITemplateAgent.h"

namespace OrvelUI {

class ItemText;
class OrvelUI_Behaviour;

class OrvelUI_Item : public Component {
  public:
    ItemDataPtr Data;          // none for a mere holder
    bool IsConsigned = false;  // lent without a panel; its borrower gives it back
    bool IsMasked = false;
    std::vector<Ref<OrvelUI_Behaviour>> Behaviours;
    std::vector<Ref<OrvelUI_Item>> ChildItems;

    Signal<> OnStartInteract;  // a press begins on it
    Signal<> OnInteract;       // in each frame in which that press is over it
    Signal<> OnActivate;       // that press ends over it
    Signal<> OnDragOver;       // in each frame in which any press is over it

    // Builds the behaviours that these words describe. Words that cannot be decoded are logged, and give none.
    void Init(std::span<const Uint> meta);
    // Starts its behaviours, and after them those of its children.
    Task<> StartStream();
    virtual void Cleanup();
    const Scope& Disposables() const { return *disposables; }

    virtual int SortingOrder() const {
        return sortingOrder + (sortingOrderBoosts.empty() ? 0 : sortingOrderBoosts.back());
    }
    virtual void SortingOrder(int order) { sortingOrder = order; }
    void AddSortingOrder(int amount) { sortingOrder += amount; }
    // Lifts it with its children until RevertResort. Only the latest boost counts.
    void Resort(int sortOrderBoost);
    void RevertResort();

    // The nearest one up the tree; none outside dialogs and cells.
    Ref<ITemplateAgent> TemplateAgent() const;
    void SetTemplateAgent(Ref<ITemplateAgent> agent) { templateAgent = std::move(agent); }
    template <class T>
    Ref<T> AddTemplateAgent() {
        auto agent = node->Add<T>();
        RemoveOnCleanup.emplace_back(agent);
        templateData = agent;
        return agent;
    }

    Ref<OrvelUI_Item> ParentItem() const;
    // The item that it belongs to: its parent, unless another was named.
    Ref<OrvelUI_Item> LogicalParent() const { return logicalParent ? logicalParent : ParentItem(); }
    void LogicalParent(Ref<OrvelUI_Item> parent) { logicalParent = std::move(parent); }

    template <class T>
    Ref<T> GetOrAdd() {
        if (!node->Get<T>()) RemoveOnCleanup.push_back(node->Add(engine::classOf<T>, [](Component&) {}));
        return node->Get<T>();
    }
    template <class T>
    Ref<T> FindAttachedBehaviour(bool searchInChildren) const {
        auto found = node->Get<T>();
        for (auto& child : ChildItems)
            if (searchInChildren && !found) found = child->template FindAttachedBehaviour<T>(true);
        return found;
    }
    // The first text on it or below it.
    Ref<ItemText> Text() const;
    bool Is(OrvelUIItemType type) const { return Data && Data->Type == type; }

    // In pixels of the interface's camera, from the lower left corner.
    Vec2 ScreenPosition() const;
    float Depth() const;
    // Along its own axes, and along the world's.
    void Translate(Vec3 by);
    void MoveInWorld(Vec3 by);
    // Moves it by as much as something in the scene is seen away from the middle of the screen.
    void PlaceOver(const Node& target);
    // From now on it moves as that is seen to move.
    void PinTo(Ref<Node> target);

    std::string ToString() const { return node->name + " ( OrvelUI_Item ) "; }

  protected:
    void EndSubscriptions() { disposables = std::make_unique<Scope>(); }

  private:
    std::unique_ptr<Scope> disposables = std::make_unique<Scope>();
    std::vector<Ref<Component>> RemoveOnCleanup;
    int sortingOrder = 0;
    std::vector<int> sortingOrderBoosts;
    Ref<ITemplateAgent> templateAgent, templateData;
    Ref<OrvelUI_Item> logicalParent;
};

// What behaviours act on.
using IOrvelUIElement = OrvelUI_Item;

}  // namespace OrvelUI
