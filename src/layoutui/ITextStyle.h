// The colours of a text, as a template agent hands them to the item that shows it.
#pragma once
#include <memory>

#include "layoutui/Measures.h"

namespace OrvelUI {

struct ITextStyle {
    virtual ~ITextStyle() = default;
    virtual Color FontColor() const = 0;
    virtual Color OutlineColor() const = 0;
    virtual float OutlineWidth() const = 0;  // 0 to 1
};
using TextStylePtr = std::shared_ptr<const ITextStyle>;

struct OrvelUIDefaultTextStyle : ITextStyle {
    Color FontColor() const override { return {0, 0, 0, 1}; }
    Color OutlineColor() const override { return {}; }
    float OutlineWidth() const override { return 0; }
};

}  // namespace OrvelUI
