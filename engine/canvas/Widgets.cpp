/*
 * Adds the widget classes to a ComponentTypes in one call; MovieImage has its own include because
 * Widgets.h does not name it.
 */
#include "engine/canvas/Widgets.h"

#include "engine/canvas/MovieImage.h"
#include "engine/scene/ComponentTypes.h"

namespace engine {

void AddWidgets(ComponentTypes& types) {
    types.Add<Canvas, CanvasGroup, Mask, Image, RawImage, MovieImage, Label, HitArea, Button, Toggle, Slider, ScrollBar,
              ScrollView, InputField, HorizontalGroup, VerticalGroup, GridGroup, LayoutElement, SizeFitter>();
}

}  // namespace engine
