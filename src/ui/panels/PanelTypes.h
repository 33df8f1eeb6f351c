// What a panel is to the framework: its layer, its mask, what it wants of the header, and its class as a value.
#pragma once
#include "engine/scene/Component.h"

namespace Nuvo::UI {

// The value is also the drawing order.
enum class EPanelLayerType {
    None = 0,
    View = 10,
    Navigation = 20,
    Dialog = 30,
    FrontNavigation = 40,  // the header of dialogs and of higher panels
    Effect = 85,
    Kyarageki = 90,
    Loading = 100,
    FrontDialog = 110,
    Debug = 199,
};
DESCRIBED_ENUM(EPanelLayerType)

enum class EPanelMaskType { None = 0, MaskBlack = 2, MaskClear = 3 };
DESCRIBED_ENUM(EPanelMaskType)
namespace EPanelMaskTypeUtility {
// Black for all of them: how dark a mask is lies in its opacity.
constexpr engine::Color GetColor(EPanelMaskType, float alpha = 1) { return {0, 0, 0, alpha}; }
}  // namespace EPanelMaskTypeUtility

enum class EHeaderType { Hide = 0, Normal = 1, ForceNormal = 11, Stay = 99 };
DESCRIBED_ENUM(EHeaderType)

// A class of panels at run time: what the queue, the return list and the layers go by.
struct PanelClass {
    const engine::ComponentClass* component;
    EPanelLayerType layer;  // follows from the kind that the class derives from
    bool isMaster;          // a plain return never hides or forgets it: the hub, the start panels
    const char* Name() const { return component->describe().name; }
};
template <class TPanel>
inline constexpr PanelClass panelOf{&engine::classOf<TPanel>, TPanel::Layer, TPanel::IsMasterPanel};
using PanelId = const PanelClass*;

}  // namespace Nuvo::UI
