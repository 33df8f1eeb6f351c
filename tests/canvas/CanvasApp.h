// An app with one canvas, on which layouts are put and fingers play.
#pragma once
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

struct CanvasApp : TestApp {
    CanvasApp() {
        engine::AddWidgets(engine::The<engine::ComponentTypes>());
        root = &engine::The<engine::World>().Root().AddChild("Canvas");
        root->Add<engine::Rect>();
        canvas = root->Add<engine::Canvas>();
    }
    // A layout document, in place of what was there.
    Node& Show(const std::string& layout) {
        root->DestroyChildren();
        engine::The<engine::Templates>().Read("Test", layout);
        Node& shown = *engine::The<engine::Templates>().Instantiate("Test", *root);
        Seconds(0.5);  // a quick click would not be meant for something new
        return shown;
    }
    static engine::Vec2 MiddleOf(const Node& node) {
        return engine::Canvas::Where(node)(node.GetRect()->Local().Center());
    }
    void Tap(engine::Vec2 at) {
        engine::The<engine::Input>().Press(at);
        engine::The<engine::Input>().Release(at);
        Frames(2);
    }

    Node* root;
    Ref<engine::Canvas> canvas;
};
