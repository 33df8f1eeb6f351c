// Puts tags around a text that a label reads. Only for texts of our own.
#pragma once
#include <string>
#include <string_view>

#include "engine/canvas/Label.h"
#include "engine/canvas/Pointer.h"
#include "ui/widgets/UIComponent.h"

namespace Nuvo {

// The functions keep no state and return a new string, with the text inserted as it stands. Calls
// can therefore be nested: FontSize(RedColor(text), 30) puts the size tag around the color tag.
struct RichText {
    // The color goes into the tag unchanged, so it must be a name that the label knows or a value
    // that already starts with #.
    static std::string SystemColor(std::string_view text, std::string_view color);
    // Takes the digits without #, which is added before the call to SystemColor; a # passed here
    // would stand twice.
    static std::string HEXColor(std::string_view text, std::string_view hex);
    // The size is written as a plain number without a unit, so 30 gives size=30.
    static std::string FontSize(std::string_view text, int size);

    // From here to BlueColor the shade is fixed by its digits and does not depend on the names a
    // label knows.
    static std::string RedColor(std::string_view text) { return HEXColor(text, "ff0000"); }
    static std::string AliceblueColor(std::string_view text) { return HEXColor(text, "f0f8ff"); }
    static std::string AquaColor(std::string_view text) { return HEXColor(text, "00ffff"); }
    static std::string AquaMarineColor(std::string_view text) { return HEXColor(text, "7fffd4"); }
    static std::string BlueColor(std::string_view text) { return HEXColor(text, "0000FF"); }
    // From here on the tag carries the name itself, so the exact shade is up to whatever reads the
    // tag.
    static std::string YellowColor(std::string_view text) { return SystemColor(text, "yellow"); }
    static std::string GreenColor(std::string_view text) { return SystemColor(text, "green"); }
    static std::string BlackColor(std::string_view text) { return SystemColor(text, "black"); }
    static std::string BrownColor(std::string_view text) { return SystemColor(text, "brown"); }
    static std::string DarkblueColor(std::string_view text) { return SystemColor(text, "darkblue"); }
    static std::string GreyColor(std::string_view text) { return SystemColor(text, "grey"); }
    static std::string FuchsiaColor(std::string_view text) { return SystemColor(text, "fuchsia"); }
    static std::string LightblueColor(std::string_view text) { return SystemColor(text, "lightblue"); }
    static std::string LimeColor(std::string_view text) { return SystemColor(text, "lime"); }
    static std::string MagentaColor(std::string_view text) { return SystemColor(text, "magenta"); }
    static std::string MaroonColor(std::string_view text) { return SystemColor(text, "maroon"); }
    static std::string NavyColor(std::string_view text) { return SystemColor(text, "navy"); }
    static std::string OliveColor(std::string_view text) { return SystemColor(text, "olive"); }
    static std::string OrangeColor(std::string_view text) { return SystemColor(text, "orange"); }
    static std::string PurpleColor(std::string_view text) { return SystemColor(text, "purple"); }
    static std::string SilverColor(std::string_view text) { return SystemColor(text, "silver"); }
    static std::string TealColor(std::string_view text) { return SystemColor(text, "teal"); }
    static std::string WhiteColor(std::string_view text) { return SystemColor(text, "white"); }
};

// Opens the address of a link in the label that is tapped. Only web pages open.
class TextLinkComponent : public UI::UIComponent, public engine::ClickHandler {
  public:
    void OnCreate() override;
    // Looks the label up anew at each tap and asks it for the link at the tapped position. Without
    // a label, or with an empty address, nothing opens.
    void OnPointerClick(engine::PointerEvent& event) override;
    DESCRIBED
};

}  // namespace Nuvo
