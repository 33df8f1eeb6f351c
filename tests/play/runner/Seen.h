// What a player sees and can reach just now, found by name, path or text.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Node.h"

// A node as the runner speaks of it: its name, or as much of its path as is asked for.
struct Seen {
    // Active nodes that have this name or path, or show this text. The foremost come first.
    static std::vector<Ref<Node>> Find(std::string_view name);
    // One that a finger reaches; else `problem` says why there is none.
    struct Target {
        Ref<Node> node;
        engine::Vec2 pixel;
        std::string problem;
    };
    static Target Reach(std::string_view name);
    static Target Reach(const Ref<Node>& node);
    // Everything that answers to taps, unless it lies behind something that covers the whole screen.
    static std::vector<Ref<Node>> Tappable();

    // A number in it matches only as a whole: 9 is neither in 970 nor in 1,900.
    static bool HasText(std::string_view part);
    // An active component of that class or one derived from it, or a node of that name.
    static bool HasPanel(std::string_view name);
    // There is such a class, or a layout with such a node. Any other name is misspelt.
    static bool CanBePanel(std::string_view name);
    // How loud the music is heard, as a share of its own volume.
    static float MusicVolume();
    // For error messages: texts, and names of what can be tapped.
    static std::string Describe();
};
