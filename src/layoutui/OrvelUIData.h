// A layout document: panels, dialogs and templates, each a list of items. Its JSON keys are these names with a small
// first letter, and what is missing is empty or zero. The file's lengths are made for a screen 1080 pixels high; here
// they are pixels of the interface's camera.
#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "layoutui/Measures.h"

namespace OrvelUI {

enum class OrvelUIItemType { ATLAS = 1, IMAGE = 2, TEXT = 3, SLICE = 4, CUSTOM = 5, SCROLL = 6 };
enum class OrvelUIDialogFrameType { SLICE = 1, TILE = 2 };

struct OrvelUIItemPosition {
    short Anchor = 0;
    Vec2 Offset;
};
struct OrvelUIItemTextData {
    bool IsMasked = false;
};
struct OrvelUIItemSliceData {
    int W = 0, H = 0;
};
struct OrvelUIItemCustomData {
    int Id = 0, Param = 0;
    bool Option = false;
};
struct OrvelUIItemScrollData {
    int W = 0, H = 0;
    bool IsHorizontal = false;  // lists scroll vertically all the same
    int DataId = 0;
    Vec2 corner;  // lower left, of a window in the middle of the screen that is moved by the item's offset

    Vec2 Size() const { return {float(W), float(H)}; }
    engine::Box ViewRect() const { return {corner, Size()}; }
};

struct OrvelUIItemData;
using ItemDataPtr = std::shared_ptr<const OrvelUIItemData>;
using ItemDataList = std::vector<ItemDataPtr>;

struct OrvelUIItemData {
    std::string Name;  // also the sprite, the picture's file or the text
    OrvelUIItemType Type{};
    OrvelUIItemPosition Pos;
    std::vector<Uint> Meta;  // the records of its behaviours
    bool CanTouch = false;
    // Only that of the item's type is there.
    std::optional<OrvelUIItemSliceData> SliceData;
    std::optional<OrvelUIItemCustomData> CustomData;
    std::optional<OrvelUIItemScrollData> ScrollData;
    std::optional<OrvelUIItemTextData> TextData;
    CoordSpace DialogCoordSpace;

    Vec3 CalculateWorldPosition(Vec2 offset, const CoordSpace& coordSpace) const;
    static ItemDataPtr DummyTextData();
};

struct OrvelUIPanelData {
    Uint Id = 0;
    std::string Name;
    std::vector<Uint> Meta;
    ItemDataList Items;
};

struct OrvelUIDialogFrameData {
    std::string Atlas;
    Vec2 Size;
    OrvelUIDialogFrameType Type{};
};

struct OrvelUIDialogData {
    int Id = 0;
    std::string Name;
    bool IsOverlay = false, ShowHeader = false, HideUnderLayer = false;
    Uint OverlayTapCmd = 0;
    std::string BgPath;
    OrvelUI::CoordSpace CoordSpace;
    ItemDataList Items;
    std::vector<OrvelUIDialogFrameData> Frame;
};

struct OrvelUITemplateData {
    std::string Name;
    Vec2 Size;  // of a list's cell, as in the file
    ItemDataList Items;
};

struct OrvelUIData {
    std::string Atlas;
    std::vector<OrvelUIPanelData> Panels;
    std::vector<std::shared_ptr<const OrvelUIDialogData>> Dialogs;
    std::vector<std::shared_ptr<const OrvelUITemplateData>> Templates;
    std::vector<std::string> Strings;

    // Once the interface's camera is there. Throws an engine::JsonError.
    static OrvelUIData Read(std::string_view json);
};

}  // namespace OrvelUI
