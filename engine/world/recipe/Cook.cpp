/*
 * Turns a recipe's text into the Json of a template and fills `models` with the meshes to which it
 * refers. Make has the text read into lines and hands them to MakeNode, which gathers what they
 * say in a Piece and packs it up at the end. The two Follow methods carry the lines out and come
 * back to themselves through blocks, shapes and includes. On the way the Piece, `values`, `shapes`
 * and the two counters are changed in place, so the order of the lines matters.
 */
#include "engine/world/recipe/Cook.h"

#include "engine/core/Log.h"

namespace engine::recipe {

namespace {

// A recipe that uses itself, would never end or would fill the memory is given up as a whole.
constexpr int Deepest = 48, MostWork = 200'000;
// It is no std::runtime_error, so the catch in Follow lets it pass and Make stops it. A mistake
// ends one line, this ends the recipe.
struct Endless {
    std::string where;
};

const std::string& NameIn(const Line& line) {
    if (line.words.empty()) throw Mistake(line.verb + " needs a name");
    return line.words[0];
}

Json ToJson(Vec3 v) { return Json::Array({double(v.x), double(v.y), double(v.z)}); }

Vec3 ScaleOf(const Matrix& m) { return {m.x.Length(), m.y.Length(), m.z.Length()}; }

void SetPlace(Json& node, const Matrix& place) {
    node.Set("position", ToJson(place.at));
    node.Set("rotation", ToJson(LookRotation(place.z, place.y).Euler()));
    node.Set("scale", ToJson(ScaleOf(place)));
}

// Each type keeps an array, so a second box collider on a node is added to the first instead of
// replacing it.
void AddComponent(Json& node, const std::string& type, Json fields) {
    Json all = node.Has(type) ? node[type] : Json::Array();
    all.Items().push_back(std::move(fields));
    node.Set(type, std::move(all));
}

}  // namespace

// When the recipe is given up, `root` is still the empty object, so the caller gets one with
// nothing but `world` in it.
Json Cook::Make(std::string_view text) {
    Json root = Json::Object();
    try {
        root = MakeNode(files.emplace_back(ReadLines(path + ".model", text)), {}, {}, true);
    } catch (const Endless& endless) {
        Report(Severity::Error, endless.where + ": the recipe does not end");
    }
    root.Set("world", true);
    return root;
}

Json Cook::MakeNode(const std::vector<Line>& lines, Piece piece, Style style, bool isApart) {
    // The index is taken before the lines are followed, so a parent comes before its children and
    // the root is 0.
    const std::size_t index = models.size();
    models.emplace_back();
    // The node's own position, rotation and scale already hold this place; left in the style, it
    // would move the mesh and the children a second time.
    style.place = {};
    FollowBlock(lines, style, piece);

    // Taken only now: nodes inside these lines append to `models`, which may move its elements and
    // would leave an earlier reference dangling.
    Model& model = models[index];
    // With the path `house` the root's model is `house` and that of the next node `house#1`.
    model.path = index ? path + "#" + std::to_string(index) : path;
    if (!piece.builder.mesh.triangles.empty()) model.mesh = piece.builder.Take();
    model.materials = std::move(piece.materials);
    // A node without a mesh gets no renderer unless it is apart, as the root is.
    if (model.mesh || isApart)
        piece.fields.Set(
            "MeshRenderer",
            Json::Object(
                {{"model", model.path}, {"casts", piece.casts}, {"joined", !isApart}, {"seamless", style.joins}}));
    piece.fields.Set("layer", piece.layer);
    piece.fields.Set("children", std::move(piece.children));
    return std::move(piece.fields);
}

void Cook::Follow(const std::vector<Line>& lines, const Style& style, Piece& piece) {
    ++depth;
    for (const Line& line : lines) {
        // Depth stops what calls itself, work stops loops within loops. The 49th level is given up
        // at its first line.
        if (depth > Deepest || ++work > MostWork) throw Endless{line.where};
        try {
            Follow(line, style, piece);
        } catch (const std::runtime_error& mistake) {
            Report(Severity::Error, line.where + ": " + mistake.what());
        }
    }
    --depth;
}

void Cook::FollowBlock(const std::vector<Line>& lines, const Style& style, Piece& piece) {
    const std::size_t known = values.Count();
    Follow(lines, style, piece);
    values.DropTo(known);
}

void Cook::Follow(const Line& line, const Style& style, Piece& piece) {
    // Corners count as work too, one unit for eight, so a few lines with large shapes can also
    // reach the limit: 800 new corners add 100.
    if (const int corners = piece.builder.Begin(); AddShape(line, values, style, piece.builder, piece.materials)) {
        work += (piece.builder.Begin() - corners) / 8;
        return;
    }
    if (Repeat(line, style, piece) || Describe(line, style, piece)) return;
    if (line.verb == "let") {
        if (line.words.size() != 2) throw Mistake("let takes a name and a value");
        values.Set(line.words[0], values.Compute(line.words[1]));
    } else if (line.verb == "include") {
        // Not followed as a block, so what the other recipe lets stays known to the lines after
        // this one.
        Follow(Include(NameIn(line)), style, piece);
    } else if (line.verb == "shape") {
        // The pointer stays good because a deque does not move its elements when it grows at its
        // end. Unlike values, shapes outlive the block in which they stand, and a later one
        // replaces an earlier one of the same name.
        shapes[NameIn(line)] = &line;
    } else if (line.verb == "use") {
        Use(line, style, piece);
    } else if (line.verb == "group") {
        FollowBlock(line.body, style.With(line, values), piece);
    } else if (line.verb == "node") {
        const Style inner = style.With(line, values);
        // The child takes layer and casts as they are at this line; a `layer` further down in the
        // parent no longer reaches it.
        Piece child{.layer = piece.layer, .casts = piece.casts};
        if (inner.joins) child.builder.Part(piece.builder.Part());
        child.fields.Set("name", NameIn(line));
        // This place counts from the parent node, since MakeNode cleared the style's place when
        // that node began.
        SetPlace(child.fields, inner.place);
        piece.children.Items().push_back(MakeNode(line.body, std::move(child), inner, line.Option("apart")));
    } else if (line.verb == "put") {
        Json child = Json::Object({{"template", NameIn(line)}});
        if (const Words* name = line.Option("name"); name && !name->empty()) child.Set("name", name->front());
        SetPlace(child, style.With(line, values).place);
        piece.children.Items().push_back(std::move(child));
    } else {
        throw Mistake("unknown word " + line.verb);
    }
}

bool Cook::Repeat(const Line& line, const Style& style, Piece& piece) {
    std::vector<Value> rounds;
    if (line.verb == "if") {
        if (Numbers(line.words, values, {1})[0] != 0) FollowBlock(line.body, style, piece);
    } else if (line.verb == "for") {
        const int count = int(Numbers(line.words, values, {1}, 1)[0]);
        // Checked before the rounds are stored, so a count of 300000 is given up without taking
        // memory for them. A negative count gives no rounds and takes nothing off the work.
        if ((work += std::max(count, 0)) > MostWork) throw Endless{line.where};
        for (int i = 0; i < count; ++i) rounds.push_back({float(i)});
    } else if (line.verb == "each") {
        // All values are computed before the first round, so nothing the body lets can change the
        // list.
        for (std::size_t i = 1; i < line.words.size(); ++i) rounds.push_back(values.Compute(line.words[i]));
    } else {
        return false;
    }
    // An `if` arrives here without rounds, as its body has already been followed. For the others,
    // DropTo forgets the loop's name and what the body let after each round.
    const std::size_t known = values.Count();
    for (const Value& round : rounds) {
        values.Set(line.words[0], round);
        Follow(line.body, style, piece);
        values.DropTo(known);
    }
    return true;
}

// The lines that say something of the node in which they stand.
bool Cook::Describe(const Line& line, const Style& style, Piece& piece) {
    // `casts` and `layer` wait in the Piece until MakeNode writes them out, the rest goes into the
    // fields at once. ReadLine gives every `add` two words, so the second can be asked for even
    // when nothing follows the class.
    if (line.verb == "casts")
        piece.casts = true;
    else if (line.verb == "hidden")
        piece.fields.Set("active", false);
    else if (line.verb == "layer")
        piece.layer = int(Numbers(line.words, values, {1})[0]);
    else if (line.verb == "tag")
        piece.fields.Set("tag", NameIn(line));
    else if (line.verb == "add")
        AddComponent(piece.fields, line.words[0], line.words[1].empty() ? Json::Object() : Json::Parse(line.words[1]));
    else if (line.verb == "collider")
        AddCollider(line, style, piece);
    else
        return false;
    return true;
}

void Cook::AddCollider(const Line& line, const Style& style, Piece& piece) {
    const Matrix place = style.With(line, values).place;
    Json fields = Json::Object({{"center", ToJson(place.at)}});
    if (NameIn(line) == "box") {
        const auto n = Numbers(line.words, values, {3}, 1);
        fields.Set("size", ToJson(Bounds{{}, {n[0], n[1], n[2]}}.Placed(place).extents));
        AddComponent(piece.fields, "BoxCollider", std::move(fields));
    } else if (NameIn(line) == "capsule") {
        const auto n = Numbers(line.words, values, {2}, 1);
        // The radius follows the scale along x, the height that along y: `collider capsule 0.5 2
        // scale 2 3 1` in an unscaled style gives a radius of 1 and a height of 6.
        fields.Set("radius", double(n[0] * ScaleOf(place).x));
        fields.Set("height", double(n[1] * ScaleOf(place).y));
        AddComponent(piece.fields, "CapsuleCollider", std::move(fields));
    } else {
        throw Mistake("a collider is a box or a capsule");
    }
}

void Cook::Use(const Line& line, const Style& style, Piece& piece) {
    const auto found = shapes.find(NameIn(line));
    if (found == shapes.end()) throw Mistake("no shape " + NameIn(line));
    const Line& shape = *found->second;
    const Style inner = style.With(line, values);
    // Everything is computed before anything is set, so arguments and defaults see the caller's
    // values and not each other: after `shape leg h=1 w=h`, a default `w` takes the caller's `h`.
    std::map<std::string, Value> given;
    for (auto& [name, text] : line.named) {
        if (std::none_of(shape.named.begin(), shape.named.end(),
                         [&name = name](auto& own) { return own.first == name; }))
            throw Mistake(NameIn(line) + " has no " + name);
        given[name] = values.Compute(text);
    }
    for (auto& [name, text] : shape.named)
        if (!given.contains(name)) given[name] = values.Compute(text);
    const std::size_t known = values.Count();
    for (auto& [name, value] : given) values.Set(name, value);
    Follow(shape.body, inner, piece);
    values.DropTo(known);
}

const std::vector<Line>& Cook::Include(const std::string& other) {
    const FileContent file = read(other + ".model");
    if (file.state != FileState::There) throw Mistake("no recipe " + other);
    // The lines must outlive this call, as Follow walks through them and `shapes` may point into
    // them.
    return files.emplace_back(ReadLines(other + ".model", file.text));
}

}  // namespace engine::recipe
