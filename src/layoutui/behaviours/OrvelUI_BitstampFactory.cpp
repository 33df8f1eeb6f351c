/*
 * Turns a bitstamp's meta word into a new record of the matching kind. Create takes the type
 * number from the word's top ten bits and looks it up in a constant table; the entry found there
 * is an instance of RecordOf, which builds the record and notes the behaviour class that goes with
 * it. The rest of the word is not read here.
 */
#include "layoutui/behaviours/OrvelUI_BitstampFactory.h"

#include "layoutui/behaviours/AnimationBehaviours.h"
#include "layoutui/behaviours/AppearanceBehaviours.h"
#include "layoutui/behaviours/DataBehaviours.h"
#include "layoutui/behaviours/PlacementBehaviours.h"
#include "layoutui/behaviours/TouchBehaviours.h"

namespace OrvelUI {

// Stamp is the record type that the behaviour itself declares, so the two can't be paired wrongly
// in the table. The class pointer lets code that holds a plain Bitstamp find the behaviour to
// attach.
template <class Behaviour>
std::unique_ptr<Bitstamp> OrvelUI_BitstampFactory::RecordOf() {
    auto record = std::make_unique<typename Behaviour::Stamp>();
    record->behaviour = &engine::classOf<Behaviour>;
    return record;
}

std::unique_ptr<Bitstamp> OrvelUI_BitstampFactory::Create(Bitstamp::Word meta) const {
    using enum OrvelUI_BitstampType;
    // A behaviour without an entry here can't be made from a layout, even if its type number
    // exists in the enum.
    static constexpr std::pair<OrvelUI_BitstampType, std::unique_ptr<Bitstamp> (*)()> kinds[] = {
        {CMD, RecordOf<OrvelUI_CmdBehaviour>},
        {BOUNCE, RecordOf<OrvelUI_BounceBehaviour>},
        {FADE, RecordOf<OrvelUI_FadeBehaviour>},
        {PANEL, RecordOf<OrvelUI_PanelBehaviour>},
        {SLIDE, RecordOf<OrvelUI_SlideBehaviour>},
        {Z_ADJUST, RecordOf<OrvelUI_ZadjustBehaviour>},
        {VAR_TEXT, RecordOf<OrvelUI_VartextBehaviour>},
        {TEXT_STYLE, RecordOf<OrvelUI_TextstyleBehaviour>},
        {PLAY_SE, RecordOf<OrvelUI_PlayseBehaviour>},
        {SCALE, RecordOf<OrvelUI_ScaleBehaviour>},
        {SCREEN_COLOR, RecordOf<OrvelUI_ScreencolorBehaviour>},
        {SCALE_IN, RecordOf<OrvelUI_ScaleinBehaviour>},
        {SCALE_OUT, RecordOf<OrvelUI_ScaleoutBehaviour>},
        {ROTATE, RecordOf<OrvelUI_RotateBehaviour>},
        {SR_COLOR, RecordOf<OrvelUI_SrcolorBehaviour>},
        {MAGNIFY, RecordOf<OrvelUI_MagnifyBehaviour>},
        {MASK, RecordOf<OrvelUI_MaskBehaviour>},
        {DLG_DECORATION, RecordOf<OrvelUI_DlgdecorationBehaviour>},
        {ENABLE_IF, RecordOf<OrvelUI_EnableifBehaviour>},
        {INNER_IMG, RecordOf<OrvelUI_InnerimgBehaviour>},
        {SPIN, RecordOf<OrvelUI_SpinBehaviour>},
        {DRAGGABLE, RecordOf<OrvelUI_DraggableBehaviour>},
        {SHADER, RecordOf<OrvelUI_ShaderBehaviour>},
        {TEMPLATE_IMG, RecordOf<OrvelUI_TemplateimgBehaviour>},
        {TOOLTIP, RecordOf<OrvelUI_TooltipBehaviour>},
    };
    for (auto [type, create] : kinds)
        if (Bitstamp::Word(type) == Bitstamp::ExtractUint(meta, cmdMask)) return create();
    // An unknown type number is no error here; the caller has to expect null.
    return nullptr;
}

}  // namespace OrvelUI
