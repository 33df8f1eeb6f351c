// The records of the behaviours, as a layout packs them into an item's words. Bits 31 to 22 of a record's first word
// are its type; the source file has the place of every field. Durations and delays are milliseconds, lengths pixels.
// Where a `param` is 0, the behaviour takes that of the CUSTOM item which its item belongs to.
#pragma once
#include "layoutui/Measures.h"
#include "story/bitstamp/Bitstamp.h"

namespace OrvelUI {

// The numbers are stored in packed layouts, so they must not be renumbered; 5, 7 and 21 have no
// entry. A first word of 0x02800000 shifted right by 22 gives 10, a TEXT_STYLE.
enum class OrvelUI_BitstampType {
    CMD = 1,
    BOUNCE = 2,
    FADE = 3,
    PANEL = 4,
    SLIDE = 6,
    Z_ADJUST = 8,
    VAR_TEXT = 9,
    TEXT_STYLE = 10,
    PLAY_SE = 11,
    SCALE = 12,
    SCREEN_COLOR = 13,
    SCALE_IN = 14,
    SCALE_OUT = 15,
    ROTATE = 16,
    SR_COLOR = 17,
    MAGNIFY = 18,
    MASK = 19,
    DLG_DECORATION = 20,
    ENABLE_IF = 22,
    INNER_IMG = 23,
    SPIN = 24,
    DRAGGABLE = 25,
    SHADER = 26,
    TEMPLATE_IMG = 27,
    TOOLTIP = 28,
};

// Ties a record to the class of the component that carries it out. ComponentClass() dereferences
// the pointer without a check, so it may be called just on records whose behaviour has been set.
class OrvelUI_Bitstamp : public Bitstamp {
  public:
    // Of the behaviour that acts on it.
    const engine::ComponentClass& ComponentClass() const { return *behaviour; }

  private:
    // The pointer is private and has no setter, so this friend is the one outside class that can
    // fill it in.
    friend class OrvelUI_BitstampFactory;
    const engine::ComponentClass* behaviour = nullptr;
};

// Length counts 32-bit words and must cover the highest index that the record's Init reads:
// TEXT_STYLE reads raw[4] and so has 5. It is final, so a record cannot report another length.
template <short Length>
struct BitstampOfLength : OrvelUI_Bitstamp {
    short UintLength() const final { return Length; }
};

// The fields of all records start at zero, because a behaviour holds a default-made record until
// ApplyStamp copies the real one over it.
struct OrvelUI_CmdBitstamp : BitstampOfLength<2> {
    Word id = 0, param = 0, limiter = 0;
    bool isDialogCmd = false, option = false;
    float longTapTime = 0;  // seconds
    void Init(Words raw) override;
};

struct OrvelUI_BounceBitstamp : BitstampOfLength<1> {
    Word duration = 0;
    float minScale = 0;
    bool scaleParent = false, scaleSiblings = false;
    void Init(Words raw) override;
};

struct OrvelUI_FadeBitstamp : BitstampOfLength<2> {
    Word duration = 0, delay = 0;
    bool isText = false, exit = false, yoyo = false;
    void Init(Words raw) override;
};

struct OrvelUI_PanelBitstamp : BitstampOfLength<1> {
    Word panelId = 0;
    void Init(Words raw) override;
};

struct OrvelUI_SlideBitstamp : BitstampOfLength<2> {
    int x = 0, y = 0;
    Word duration = 0, delay = 0;
    bool yoyo = false, exit = false;
    void Init(Words raw) override;
};

struct OrvelUI_ZadjustBitstamp : BitstampOfLength<1> {
    int amount = 0, sortOrder = 0;
    bool onInit = false;
    void Init(Words raw) override;
};

// If isInt and isFloat are both set, isInt wins; with neither the value is a text. Word must
// remain the same type as Uint, since FillFromCustom takes `param` by a Uint reference.
struct OrvelUI_VartextBitstamp : BitstampOfLength<2> {
    Word id = 0, param = 0;
    bool isInt = false, isFloat = false, isTemplateVar = false, templateStyle = false;
    void Init(Words raw) override;
};

// outlineWidth, lineSpacing and charSpacing are hundredths: 25 becomes 0.25 on the text. A width
// of 0 turns wrapping off. The two colours count just for a styleId that is neither 0 nor a
// preset.
struct OrvelUI_TextstyleBitstamp : BitstampOfLength<5> {
    Word styleId = 0, ptSize = 0, align = 0, width = 0, height = 0, outlineWidth = 0;
    int lineSpacing = 0, charSpacing = 0;
    Color fontColor, outlineColor;
    void Init(Words raw) override;
};

struct OrvelUI_PlayseBitstamp : BitstampOfLength<1> {
    Word id = 0;
    void Init(Words raw) override;
};

struct OrvelUI_ScaleBitstamp : BitstampOfLength<2> {
    float x = 0, y = 0, z = 0;
    bool colliderOnly = false;
    void Init(Words raw) override;
};

// The three channels run from 0 to 255 but `a` from 0 to 1, so they must not be scaled alike.
struct OrvelUI_ScreencolorBitstamp : BitstampOfLength<2> {
    Word r = 0, g = 0, b = 0;
    float a = 0;
    void Init(Words raw) override;
};

// The start values are where the scale comes from. It ends at 1 on each axis with toOne, otherwise
// at the scale the item has when its behaviour's Init runs.
struct OrvelUI_ScaleinBitstamp : BitstampOfLength<2> {
    float startX = 0, startY = 0, startZ = 0;
    bool toOne = false, x10 = false;
    Word duration = 0, delay = 0;
    void Init(Words raw) override;
};

struct OrvelUI_ScaleoutBitstamp : BitstampOfLength<2> {
    float endX = 0, endY = 0, endZ = 0;
    bool x10 = false;
    Word duration = 0, delay = 0;
    void Init(Words raw) override;
};

struct OrvelUI_RotateBitstamp : BitstampOfLength<1> {
    Word degrees = 0;
    void Init(Words raw) override;
};

// Packed bit for bit like SCREEN_COLOR; the type alone tells them apart.
struct OrvelUI_SrcolorBitstamp : BitstampOfLength<2> {
    Word r = 0, g = 0, b = 0;
    float a = 0;
    void Init(Words raw) override;
};

struct OrvelUI_MagnifyBitstamp : BitstampOfLength<1> {
    Word x = 0, y = 0, z = 0;
    void Init(Words raw) override;
};

struct OrvelUI_MaskBitstamp : BitstampOfLength<1> {
    Word layer = 0;  // nothing reads it
    void Init(Words raw) override;
};

struct OrvelUI_DlgdecorationBitstamp : BitstampOfLength<1> {
    bool noScale = false;  // nothing reads it
    void Init(Words raw) override;
};

// startDisabled holds until the first answer to the condition arrives. From then on enableIfFalse
// decides which answer switches on, and colliderOnly limits the switching to the touch box.
struct OrvelUI_EnableifBitstamp : BitstampOfLength<1> {
    Word conditionId = 0, param = 0;
    bool startDisabled = false, enableIfFalse = false, colliderOnly = false;
    void Init(Words raw) override;
};

struct OrvelUI_InnerimgBitstamp : BitstampOfLength<1> {
    Word imgId = 0, param = 0;
    bool fromTemplateData = false;  // nothing reads it
    void Init(Words raw) override;
};

struct OrvelUI_SpinBitstamp : BitstampOfLength<1> {
    Word speed = 0;  // for one turn
    void Init(Words raw) override;
};

struct OrvelUI_DraggableBitstamp : BitstampOfLength<2> {
    bool isDestination = false, option = false;
    Word cmdId = 0, param = 0, condition = 0;
    void Init(Words raw) override;
};

// onHover goes before toggleCondition, and with neither the light is always on. Of the ids, 1 is
// the one that lights anything.
struct OrvelUI_ShaderBitstamp : BitstampOfLength<2> {
    Word id = 0, toggleCondition = 0, param = 0;
    bool onHover = false;
    void Init(Words raw) override;
};

struct OrvelUI_TemplateimgBitstamp : BitstampOfLength<1> {
    Word imgId = 0, param = 0;
    void Init(Words raw) override;
};

struct OrvelUI_TooltipBitstamp : BitstampOfLength<3> {
    int offsetX = 0, offsetY = 0;
    Word panelId = 0, delay = 0, width = 0, height = 0;
    bool posAtCursor = false;
    void Init(Words raw) override;
};

}  // namespace OrvelUI
