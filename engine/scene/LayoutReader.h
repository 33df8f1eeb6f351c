// Builds nodes from a document. First all of them, then their fields, so that references may lead anywhere.
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "engine/scene/Node.h"

namespace engine {

class EventBase;
class Templates;

class LayoutReader {
  public:
    // `file` stands before each report.
    LayoutReader(Templates& t, std::string f) : templates(t), file(std::move(f)) {}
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
    // Where a value stands: the component that gets it, and what to call the place in a report.
    struct Spot {
        Component& component;
        std::string name;
    };
    void FillField(const Field& field, void* object, const Json& json, const Spot& spot);
    void FillValue(const ValueType& type, void* place, const Json& json, const Spot& spot);
    void FillRecord(const ValueType& type, void* place, const Json& json, const Spot& spot);
    void FillList(const ValueType& type, void* place, const Json& json, const Spot& spot);
    void FillReference(const ValueType& type, void* place, const Json& json, const Spot& spot);
    void FillEvent(const ValueType& type, void* place, const Json& json, const Spot& spot);
    void Bind(const ValueType& type, EventBase& event, const Json& json, const Spot& spot);
    Node* FindNode(const Node& from, std::string_view path);
    Component* FindTarget(const Node& from, std::string_view where, const std::string& action);
    void Error(const Json& at, const std::string& what);

    Templates& templates;
    std::string file;
    Node* root = nullptr;
    std::vector<Filling> fillings;
};

}  // namespace engine
