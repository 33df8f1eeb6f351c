/*
 * Unpacks the fields of each behaviour's record from its 32-bit words. A mask names the bits of
 * one field, and no field crosses from one word into the next, so a record whose first word is
 * full goes on in the second. The masks on the first word stay below bit 22, clear of the type.
 * The width of a mask limits what a layout can say, and float fields spread their steps over the
 * range given after the mask. The caller must pass at least as many words as the record's
 * UintLength.
 */
#include "layoutui/behaviours/Bitstamps.h"

namespace OrvelUI {

void OrvelUI_CmdBitstamp::Init(Words raw) {
    // As an example, a first word of 0x0040A801 is type 1 with id 5, isDialogCmd off, option on
    // and param 1.
    id = ExtractUint(raw[0], 0x003FE000);
    isDialogCmd = ExtractBool(raw[0], 0x00001000);
    option = ExtractBool(raw[0], 0x00000800);
    param = ExtractUint(raw[0], 0x000007FF);
    limiter = ExtractUint(raw[1], 0xFFC00000);
    // Six bits over 0 to 2 seconds give steps of about 0.03 seconds.
    longTapTime = ExtractFloat(raw[1], 0x003F0000, 0, 2);
}

void OrvelUI_BounceBitstamp::Init(Words raw) {
    // Nine bits, so a bounce lasts 511 ms at most.
    duration = ExtractUint(raw[0], 0x003FE000);
    minScale = ExtractFloat(raw[0], 0x00001FE0, 0, 1);
    scaleParent = ExtractBool(raw[0], 0x00000010);
    scaleSiblings = ExtractBool(raw[0], 0x00000008);
}

void OrvelUI_FadeBitstamp::Init(Words raw) {
    duration = ExtractUint(raw[0], 0x003FE000);
    // The delay has eleven bits and reaches 2047 ms, while the duration above stops at 511.
    delay = ExtractUint(raw[0], 0x00001FFC);
    isText = ExtractBool(raw[0], 0x00000002);
    exit = ExtractBool(raw[0], 0x00000001);
    // This single bit is why the record needs a second word.
    yoyo = ExtractBool(raw[1], 0x80000000);
}

void OrvelUI_PanelBitstamp::Init(Words raw) { panelId = ExtractUint(raw[0], 0x003F0000); }

void OrvelUI_SlideBitstamp::Init(Words raw) {
    // Both offsets are signed and have eleven bits, which allows about a thousand pixels either
    // way.
    x = ExtractInt(raw[0], 0x003FF800);
    y = ExtractInt(raw[0], 0x000007FF);
    duration = ExtractUint(raw[1], 0xFF800000);
    delay = ExtractUint(raw[1], 0x007FF000);
    yoyo = ExtractBool(raw[1], 0x00000002);
    exit = ExtractBool(raw[1], 0x00000001);
}

void OrvelUI_ZadjustBitstamp::Init(Words raw) {
    amount = ExtractInt(raw[0], 0x003FE000);
    // Twelve signed bits, about 2000 either way, against nine bits and about 255 for the amount.
    sortOrder = ExtractInt(raw[0], 0x00001FFE);
    onInit = ExtractBool(raw[0], 0x00000001);
}

void OrvelUI_VartextBitstamp::Init(Words raw) {
    id = ExtractUint(raw[0], 0x003FF800);
    isInt = ExtractBool(raw[0], 0x00000400);
    isFloat = ExtractBool(raw[0], 0x00000200);
    isTemplateVar = ExtractBool(raw[0], 0x00000100);
    param = ExtractUint(raw[0], 0x000000FF);
    templateStyle = ExtractBool(raw[1], 0x80000000);
}

void OrvelUI_TextstyleBitstamp::Init(Words raw) {
    styleId = ExtractUint(raw[0], 0x003FF800);
    // Seven bits, so 127 is the largest size.
    ptSize = ExtractUint(raw[0], 0x000007F0);
    align = ExtractUint(raw[0], 0x0000000F);
    // Width and height have twelve bits each and reach 4095.
    width = ExtractUint(raw[1], 0x7FF80000);
    height = ExtractUint(raw[1], 0x0007FF80);
    lineSpacing = ExtractInt(raw[1], 0x0000007E);
    outlineWidth = ExtractUint(raw[2], 0xF8000000);
    // Eight zero bits come out as -127 and not as 0, so a layout that means no extra spacing has
    // to pack another pattern.
    charSpacing = ExtractInt(raw[2], 0x07F80000);
    fontColor = ExtractColor(raw[3], 0xFFFFFFFF);
    outlineColor = ExtractColor(raw[4], 0xFFFFFFFF);
}

void OrvelUI_PlayseBitstamp::Init(Words raw) { id = ExtractUint(raw[0], 0x003FF800); }

void OrvelUI_ScaleBitstamp::Init(Words raw) {
    // Eleven bits per axis over 0 to 2: steps of about 0.001, and no growth beyond double size.
    x = ExtractFloat(raw[0], 0x003FF800, 0, 2);
    y = ExtractFloat(raw[0], 0x000007FF, 0, 2);
    z = ExtractFloat(raw[1], 0xFFE00000, 0, 2);
    colliderOnly = ExtractBool(raw[1], 0x00000200);
}

void OrvelUI_ScreencolorBitstamp::Init(Words raw) {
    r = ExtractUint(raw[0], 0x003FC000);
    g = ExtractUint(raw[0], 0x00003FC0);
    // Blue opens the second word because just six bits are left in the first.
    b = ExtractUint(raw[1], 0xFF000000);
    a = ExtractFloat(raw[1], 0x00FFE000, 0, 1);
}

void OrvelUI_ScaleinBitstamp::Init(Words raw) {
    startX = ExtractFloat(raw[0], 0x003FF800, 0, 10);
    startY = ExtractFloat(raw[0], 0x000007FF, 0, 10);
    // Depth has ten bits where the other axes have eleven, since toOne takes the bit below it. Its
    // steps are about 0.01 instead of 0.005.
    startZ = ExtractFloat(raw[1], 0xFFC00000, 0, 10);
    toOne = ExtractBool(raw[1], 0x00200000);
    x10 = ExtractBool(raw[1], 0x00100000);
    duration = ExtractUint(raw[1], 0x000FFC00);
    delay = ExtractUint(raw[1], 0x000003FF);
}

void OrvelUI_ScaleoutBitstamp::Init(Words raw) {
    endX = ExtractFloat(raw[0], 0x003FF800, 0, 10);
    endY = ExtractFloat(raw[0], 0x000007FF, 0, 10);
    // With no toOne here, depth has the full eleven bits. The fields from x10 down lie where the
    // scale-in record has them.
    endZ = ExtractFloat(raw[1], 0xFFE00000, 0, 10);
    x10 = ExtractBool(raw[1], 0x00100000);
    duration = ExtractUint(raw[1], 0x000FFC00);
    delay = ExtractUint(raw[1], 0x000003FF);
}

// Nine bits reach 511, enough for a full turn.
void OrvelUI_RotateBitstamp::Init(Words raw) { degrees = ExtractUint(raw[0], 0x003FE000); }

void OrvelUI_SrcolorBitstamp::Init(Words raw) {
    r = ExtractUint(raw[0], 0x003FC000);
    g = ExtractUint(raw[0], 0x00003FC0);
    b = ExtractUint(raw[1], 0xFF000000);
    a = ExtractFloat(raw[1], 0x00FFE000, 0, 1);
}

void OrvelUI_MagnifyBitstamp::Init(Words raw) {
    x = ExtractUint(raw[0], 0x003F8000);
    y = ExtractUint(raw[0], 0x00007F00);
    z = ExtractUint(raw[0], 0x000000FE);
}

void OrvelUI_MaskBitstamp::Init(Words raw) { layer = ExtractUint(raw[0], 0x003F8000); }

void OrvelUI_DlgdecorationBitstamp::Init(Words raw) { noScale = ExtractBool(raw[0], 0x00100000); }

void OrvelUI_EnableifBitstamp::Init(Words raw) {
    conditionId = ExtractUint(raw[0], 0x003FC000);
    startDisabled = ExtractBool(raw[0], 0x00001000);
    enableIfFalse = ExtractBool(raw[0], 0x00000800);
    colliderOnly = ExtractBool(raw[0], 0x00000400);
    // Six bits hold 0 to 63. A parameter taken over from a CUSTOM item is written after this and
    // may be larger.
    param = ExtractUint(raw[0], 0x0000003F);
}

void OrvelUI_InnerimgBitstamp::Init(Words raw) {
    imgId = ExtractUint(raw[0], 0x003FFF80);
    fromTemplateData = ExtractBool(raw[0], 0x00000040);
    param = ExtractUint(raw[0], 0x0000003F);
}

void OrvelUI_SpinBitstamp::Init(Words raw) { speed = ExtractUint(raw[0], 0x003FFF80); }

void OrvelUI_DraggableBitstamp::Init(Words raw) {
    isDestination = ExtractBool(raw[0], 0x00200000);
    cmdId = ExtractUint(raw[0], 0x001FF000);
    // Ten bits, up to 1023, which is half the range of a CMD record's param.
    param = ExtractUint(raw[0], 0x00000FFC);
    option = ExtractBool(raw[0], 0x00000002);
    condition = ExtractUint(raw[1], 0xFF000000);
}

void OrvelUI_ShaderBitstamp::Init(Words raw) {
    id = ExtractUint(raw[0], 0x003F0000);
    toggleCondition = ExtractUint(raw[0], 0x00003FC0);
    onHover = ExtractBool(raw[0], 0x00000001);
    param = ExtractUint(raw[1], 0xFF000000);
}

void OrvelUI_TemplateimgBitstamp::Init(Words raw) {
    imgId = ExtractUint(raw[0], 0x003FFF80);
    // Seven bits, one more than in an INNER_IMG record, which spends that bit on a flag. The image
    // id lies in the same place in both.
    param = ExtractUint(raw[0], 0x0000007F);
}

void OrvelUI_TooltipBitstamp::Init(Words raw) {
    offsetX = ExtractInt(raw[0], 0x003FF800);
    offsetY = ExtractInt(raw[0], 0x000007FF);
    // Ten bits here, but six in a PANEL record: a tooltip can name panels up to 1023, that record
    // up to 63.
    panelId = ExtractUint(raw[1], 0xFFC00000);
    delay = ExtractUint(raw[1], 0x003FF000);
    posAtCursor = ExtractBool(raw[1], 0x00000001);
    width = ExtractUint(raw[2], 0xFFE00000);
    height = ExtractUint(raw[2], 0x001FFC00);
}

}  // namespace OrvelUI
