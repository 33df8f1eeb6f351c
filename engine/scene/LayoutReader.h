// Builds nodes from a document. First all of them, then their fields, so that references may lead anywhere.
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/scene/ValueReader.h"

namespace engine {

class EventBase;
class Templates;

class LayoutReader : public ValueReader {
  public:
    LayoutReader(Templates& t, std::string f) : ValueReader(std::move(f)), templates(t) {}
    std::unique_ptr<Node> Build(const Json& json, std::string name);
    void Fill();

  private:
    // A component with the fields that the document gives it, in one piece or several.
    struct Filling {
        Component* component;
        const Json* fields;
    };
    std::unique_ptr<Node> BuildNode(const Json& json, std::string name, bool flat);
    void ReadNode(Node& node, const Json& json, bool flat);
    void ReadPlace(Node& node, const Json& json);
    void ReadRect(Rect& rect, const Json& json);
    void ReadComponent(Node& node, const std::string& name, const Json& json);
    void ReadChanges(Node& node, const Json& json);

    void FillComponent(const Filling& filling);
    void FillFromNames(const Filling& filling);
    void FillReference(const ValueType& type, void* place, const Json& json, const Spot& spot) override;
    void FillEvent(const ValueType& type, void* place, const Json& json, const Spot& spot) override;
    void Bind(const ValueType& type, EventBase& event, const Json& json, const Spot& spot);
    Node* FindNode(const Node& from, std::string_view path);
    Component* FindTarget(const Node& from, std::string_view where, const std::string& action);

    Templates& templates;
    Node* root = nullptr;
    std::vector<Filling> fillings;
};

}  // namespace engine
