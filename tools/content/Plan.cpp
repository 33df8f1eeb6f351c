/*
 * Turns a plan into a picture and into a text that stands for it. ShowNamesake picks the thing,
 * Summary writes down fields together with the shapes behind the scene and the thing, and Draw
 * paints from back to front. Sizes in units are hundredths of the picture's height.
 */
#include "tools/content/Plan.h"

#include <cstdio>
#include <sstream>

#include "engine/core/App.h"
#include "tools/content/Lettering.h"
#include "tools/content/Photograph.h"

namespace art {

std::string Stem(std::string_view path) {
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path stays.
    path.remove_prefix(path.rfind('/') + 1);
    return std::string(path.substr(0, path.rfind('.')));
}

void Plan::ShowNamesake(const std::string& path, const Drawings& drawings, const std::string& name) {
    // Drops leading parts until a drawing fits: cook_apple_pie, then apple_pie, then pie. With no
    // underscore left the name becomes empty and the parcel takes over.
    for (thing = Stem(path); !thing.empty();) {
        if (drawings.Has(thing)) return;
        const auto cut = thing.find('_');
        thing = cut == thing.npos ? "" : thing.substr(cut + 1);
    }
    std::printf("nobody has drawn %s yet\n", path.c_str());
    thing = "parcel";
    text = name.empty() ? Stem(path) : name;
    textY = 84;
    textSize = 18;
}

std::string Plan::Summary(const Drawings& drawings) const {
    std::ostringstream all;
    all << width << ' ' << height << '|' << scene << '|' << tileTop << '|' << tileBottom << '|' << isRound << '|'
        << thing << '|' << scale << ' ' << x << ' ' << y << ' ' << isSticker << '|' << tint << '|' << text << '|'
        << textSize << ' ' << textY << textColor << textEdge;
    for (auto& name : {scene, thing})
        if (!name.empty()) all << '|' << drawings.MadeOf(name, settings);
    if (!model.empty()) all << '|' << RecipeText(model);
    return all.str();
}

Sketch Plan::Draw(const Drawings& drawings) const {
    Sketch picture(width, height);
    const float unit = float(height) / 100, middle = 50 * float(width) / float(height);
    if (!scene.empty()) {
        // In a picture narrower than one and a half times its height, the scene moves to bring its
        // focus to the middle: a focus of 30 moves it 20 units right.
        const float aside = width < height * 3 / 2 ? 50 - drawings.FocusOf(scene) : 0;
        drawings.Draw(picture, scene, {{middle + aside, 50}}, settings);
    }
    if (!tint.empty()) picture.Tint(drawings.ColorOf(tint), 0.45f);
    if (!tileTop.empty()) {
        const Color top = drawings.ColorOf(tileTop),
                    bottom = drawings.ColorOf(tileBottom.empty() ? tileTop : tileBottom);
        const Vec2 center{float(width) / 2, float(height) / 2}, size{float(width) - 2, float(height) - 2};
        picture.Fill(isRound ? Oval(center, size * 0.5f) : Block(center, size, unit * 12), {top, bottom});
    }
    if (!thing.empty() || !model.empty()) {
        // A layer of its own keeps rim, shadow and round cut away from the scene and the tile.
        Sketch layer(width, height);
        if (!thing.empty()) drawings.Draw(layer, thing, {{middle + x, 50 + y}, scale}, settings);
        if (!model.empty()) layer.Put(Photograph(model, width, height, thing.empty() ? scale : scale * 0.6f), {});
        if (isSticker) {
            layer.Rim(unit * 2.4f, {1, 1, 1, 1});
            layer.Shadow({0, unit * 1.2f}, unit * 1.4f, {0.25f, 0.2f, 0.3f, 0.45f});
        }
        if (isRound)
            layer.Within(Oval({float(width) / 2, float(height) / 2}, Vec2{float(width), float(height)} * 0.5f));
        picture.Put(layer, {});
    }
    if (!text.empty()) {
        auto& letters = engine::The<Lettering>();
        // The size at which the text takes nine tenths of the picture: 200 pixels and a Width of 6
        // give 30, which caps a larger textSize.
        const float widest = float(width) * 0.9f / letters.Width(text);
        const float size = std::min(textSize > 0 ? textSize * unit : float(height) * 0.6f, widest);
        letters.Write(picture, text, {float(width) / 2, textY * unit}, size, drawings.ColorOf(textColor),
                      drawings.ColorOf(textEdge));
    }
    return picture;
}

}  // namespace art
