// Templates: whole trees of nodes that are read once and copied whenever they are needed. A template is a document
// below resources/:
//
//     {
//         "ShopPanel": { "title": "Head/Title", "price": 120, "shade": "#ffe0d0", "cell": "Prefabs/Shop/Cell" },
//         "children": [
//             { "name": "Head", "anchor": "top wide", "size": [0, 80],
//               "children": [ { "name": "Title", "Label": { "text": "Shop" } } ] },
//             { "name": "Buy", "anchor": "bottom right", "size": [300, 90], "position": [-40, 40],
//               "Button": { "onClick": "OnBuy(3)" } },
//             { "template": "Prefabs/Common/Frame", "change": { "Text": { "Label": { "text": "Fine" } } } }
//         ]
//     }
//
// Words in capitals are component classes with their fields, the others are the node's own:
//   name, tag, layer, active
//   anchor     where it hangs on its parent: "fill", or of left, right, top, bottom, center, wide, tall; or [x, y] or
//              [x, y, x, y] as shares of the parent. Without one it fills the parent, with a size it is in the middle.
//   size, position, pivot, margin (a number, or left, bottom, right, top), scale, rotation (degrees)
//   world      true: no rectangles from here on, until false; position, rotation and scale have three numbers
//   children
//   template   a copy of another template, and in `change` what is different, by names or paths of its nodes
//
// A reference is the name or path of a node below, or else anywhere in the template, or the path of another template.
// A field that is not given refers to the node of its own name. An event names an action of the nearest component
// above, with a constant in brackets if it wants one: "OnBuy", "OnBuy(3)", "Head/Title.OnTap", or a list of them.
// Whatever is unknown or does not fit is reported with its place, and the rest is used.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Files.h"
#include "engine/scene/Copy.h"

namespace engine {

class Templates {
  public:
    Templates();

    // The template itself, outside the world: to be copied, never shown. Without a document it is laid out from the
    // description of `type`, or of the class that has the document's name. None, and a report, when there is neither.
    // "Prefabs/Shop/Cell.prefab" and "Prefabs/Shop/Cell" are the same.
    Ref<Node> Get(std::string_view path, const ComponentClass* type = nullptr);
    // Whether a document of that path is there.
    bool Has(std::string_view path) const;
    // A copy of it below the parent.
    Ref<Node> Instantiate(std::string_view path, Node& parent, const ComponentClass* type = nullptr);
    // Reads a document that came another way, in place of the one that was there.
    Ref<Node> Read(std::string_view path, std::string_view text);
    // Documents are read again when they are next asked for. Copies stay, and what they copy from.
    void Forget() { forgotten.push_back(std::exchange(templates, {})); }

    // Where documents come from: below resources/, unless the game brings others.
    std::function<FileContent(const std::string& path)> read;
    // Makes a document of something else that has the path, where none is written.
    std::function<FileContent(const std::string& path)> derive;
    // Gives a component without a document something to be seen and used by.
    std::function<void(Node& node, Component& component)> layOut;

  private:
    FileContent Document(const std::string& path) const;
    Ref<Node> Make(const std::string& path, const std::string* text, const ComponentClass* type);
    using Known = std::map<std::string, std::unique_ptr<Node>, std::less<>>;
    Known templates;
    std::vector<Known> forgotten;
};

}  // namespace engine
