// Follows a recipe, line by line, and makes of it the meshes and the document of a template.
#pragma once
#include <deque>
#include <functional>
#include <map>

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/recipe/Shapes.h"

namespace engine::recipe {

class Cook {
  public:
    using Reader = std::function<FileContent(const std::string& file)>;
    Cook(std::string path, Reader read) : path(std::move(path)), read(std::move(read)) {}

    Json Make(std::string_view text);
    std::vector<Model> models;  // of its nodes, in the order in which they begin

  private:
    // A node while it is being made.
    struct Piece {
        Json fields = Json::Object(), children = Json::Array();
        MeshBuilder builder;
        std::vector<MaterialPtr> materials;
        int layer = 0;
        bool casts = false;
    };
    Json MakeNode(const std::vector<Line>& lines, Piece piece, Style style, bool isApart);
    void Follow(const std::vector<Line>& lines, const Style& style, Piece& piece);
    void Follow(const Line& line, const Style& style, Piece& piece);
    // What a block names is forgotten at its end.
    void FollowBlock(const std::vector<Line>& lines, const Style& style, Piece& piece);
    bool Repeat(const Line& line, const Style& style, Piece& piece);
    bool Describe(const Line& line, const Style& style, Piece& piece);
    void Use(const Line& line, const Style& style, Piece& piece);
    void AddCollider(const Line& line, const Style& style, Piece& piece);
    const std::vector<Line>& Include(const std::string& other);

    const std::string path;
    const Reader read;
    Values values;
    std::deque<std::vector<Line>> files;
    std::map<std::string, const Line*> shapes;
    int depth = 0, work = 0;
};

}  // namespace engine::recipe
