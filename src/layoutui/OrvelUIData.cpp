/*
 * Turns a layout's JSON text into records. Read parses the text once and walks from panels,
 * dialogs and templates down to their items, and the first value out of range throws, so a bad
 * document gives no half-filled result. Lengths are scaled to camera pixels on the way, which is
 * why the camera's size must be known first; a later change of it does not reach what was already
 * read.
 */
#include "layoutui/OrvelUIData.h"

#include <climits>
#include <cmath>

#include "engine/core/Json.h"

namespace OrvelUI {

using engine::Json;

namespace {

Uint Unsigned(const Json& raw) {
    const double number = raw.Number();
    // The negated range refuses NaN too, and it comes before the cast, as converting a double out
    // of range is undefined. A fraction is cut: 3.7 gives 3.
    if (!(number >= 0 && number <= 0xFFFFFFFF)) throw raw.Error("expected a number of 32 bits without a sign");
    return Uint(number);
}

// There must be an end to the tiles that cover it.
float Length(const Json& raw) {
    const double pixels = raw.Number();
    if (!(std::abs(pixels) <= SHRT_MAX)) throw raw.Error("no screen is that large");
    return float(pixels);
}

Vec2 Pair(const Json& raw, const char* x = "x", const char* y = "y") { return {Length(raw[x]), Length(raw[y])}; }

// Cuts to whole layout pixels, scales, then cuts again towards zero: 100.9 at a camera height of
// 720 gives 100 * 720 / 1080 = 66.67, so 66.
int WholePixels(const Json& raw) { return int(std::trunc(Length(raw)) * double(CameraSize().y) / 1080); }

template <class Read>
auto Each(const Json& list, Read read) {
    // A missing list passes and gives an empty result; a value of another kind throws.
    if (list && !list.IsArray()) throw list.Error("expected a list");
    std::vector<decltype(read(list))> all;
    for (auto& raw : list.Items()) all.push_back(read(raw));
    return all;
}

OrvelUIItemScrollData ReadScroll(const Json& raw, const OrvelUIItemPosition& pos) {
    OrvelUIItemScrollData scroll{WholePixels(raw["w"]), WholePixels(raw["h"]), raw["isHorizontal"].Bool(),
                                 raw["dataId"].Int()};
    // The window is centred and then moved, and the item's anchor plays no part. A 400 by 300
    // window on a 1920 by 1080 camera with offset (10, 20) gets the corner (760 + 10, 390 + 20) =
    // (770, 410).
    scroll.corner = (CameraSize() - scroll.Size()) * 0.5f + pos.Offset;
    return scroll;
}

ItemDataPtr ReadItem(const Json& raw, const CoordSpace& dialogCoordSpace) {
    auto item = std::make_shared<OrvelUIItemData>();
    item->Name = raw["name"].Text();
    item->Type = OrvelUIItemType(raw["type"].Int());
    // Set before the switch, because ReadScroll adds this scaled offset to its corner.
    item->Pos = {short(raw["pos"]["anchor"].Int()), Pair(raw["pos"]["offset"]) * ScreenSizeFactor()};
    item->Meta = Each(raw["meta"], Unsigned);
    item->CanTouch = raw["canTouch"].Bool();
    item->DialogCoordSpace = dialogCoordSpace;
    const Json &slice = raw["sliceData"], &custom = raw["customData"];
    // A type outside the enum is kept as well, with none of the optional parts.
    switch (item->Type) {
        case OrvelUIItemType::TEXT:
            item->TextData = {raw["textData"]["isMasked"].Bool()};
            break;
        case OrvelUIItemType::SLICE:
            item->SliceData = {WholePixels(slice["w"]), WholePixels(slice["h"])};
            break;
        case OrvelUIItemType::CUSTOM:
            item->CustomData = {custom["id"].Int(), custom["param"].Int(), custom["option"].Bool()};
            break;
        case OrvelUIItemType::SCROLL:
            item->ScrollData = ReadScroll(raw["scrollData"], item->Pos);
            break;
        default:
            break;
    }
    return item;
}

// Panels and templates pass no space, so their items carry an empty one; each item of a dialog
// gets a copy of the dialog's box.
ItemDataList ReadItems(const Json& owner, const CoordSpace& dialogCoordSpace = {}) {
    return Each(owner["items"], [&](const Json& raw) { return ReadItem(raw, dialogCoordSpace); });
}

OrvelUIPanelData ReadPanel(const Json& raw) {
    return {Unsigned(raw["id"]), raw["name"].Text(), Each(raw["meta"], Unsigned), ReadItems(raw)};
}

OrvelUIDialogFrameData ReadFrame(const Json& raw) {
    return {raw["atlas"].Text(), Pair(raw["size"]) * ScreenSizeFactor(), OrvelUIDialogFrameType(raw["type"].Int())};
}

std::shared_ptr<const OrvelUIDialogData> ReadDialog(const Json& raw) {
    // One object holds the whole box: x and y move its middle, z and w are its width and height.
    const CoordSpace box{Pair(raw["coordSpace"]) * ScreenSizeFactor(),
                         Pair(raw["coordSpace"], "z", "w") * ScreenSizeFactor()};
    return std::make_shared<OrvelUIDialogData>(OrvelUIDialogData{.Id = raw["id"].Int(),
                                                                 .Name = raw["name"].Text(),
                                                                 .IsOverlay = raw["isOverlay"].Bool(),
                                                                 .ShowHeader = raw["showHeader"].Bool(),
                                                                 .HideUnderLayer = raw["hideUnderLayer"].Bool(),
                                                                 .OverlayTapCmd = Unsigned(raw["overlayTapCmd"]),
                                                                 .BgPath = raw["bgPath"].Text(),
                                                                 .CoordSpace = box,
                                                                 .Items = ReadItems(raw, box),
                                                                 .Frame = Each(raw["frame"], ReadFrame)});
}

std::shared_ptr<const OrvelUITemplateData> ReadTemplate(const Json& raw) {
    return std::make_shared<OrvelUITemplateData>(
        OrvelUITemplateData{raw["name"].Text(), Pair(raw["size"]), ReadItems(raw)});
}

}  // namespace

OrvelUIData OrvelUIData::Read(std::string_view json) {
    const Json raw = Json::Parse(json);
    if (!raw.IsObject()) throw raw.Error("expected an object");
    return {raw["atlas"].Text(), Each(raw["panels"], ReadPanel), Each(raw["dialogs"], ReadDialog),
            Each(raw["templates"], ReadTemplate), Each(raw["strings"], [](const Json& text) { return text.Text(); })};
}

Vec3 OrvelUIItemData::CalculateWorldPosition(Vec2 offset, const CoordSpace& coordSpace) const {
    constexpr int bottomLeft = 7;
    // An anchor outside 1 to 9 counts as lower left here, while AnchorPoint alone would take the
    // middle. In a 1920 by 1080 space, anchor 7 gives (-1, -1) * size * 0.5 = (-960, -540), and
    // the offsets are added to that.
    const int anchor = Pos.Anchor >= 1 && Pos.Anchor <= 9 ? Pos.Anchor : bottomLeft;
    return PxToWorldOffset(coordSpace.offset + AnchorPoint(anchor, coordSpace.size) + offset + Pos.Offset);
}

ItemDataPtr OrvelUIItemData::DummyTextData() {
    return std::make_shared<OrvelUIItemData>(
        OrvelUIItemData{.Type = OrvelUIItemType::TEXT, .TextData = OrvelUIItemTextData{}});
}

}  // namespace OrvelUI
